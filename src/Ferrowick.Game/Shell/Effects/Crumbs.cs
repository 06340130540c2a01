using SkiaSharp;

namespace Ferrowick;

/// <summary>Stone and ruby that a blow breaks off: they jump, bounce once on the floor of the mine and are gone.</summary>
public sealed class Crumbs : SceneObject
{
    const float Life = 0.75f;
    const float FadeSeconds = 0.2f;
    const float Gravity = 1900;

    /// <summary>What a bounce leaves of a crumb's speed, across and upwards.</summary>
    static readonly Vector2 Bounce = new(0.6f, -0.35f);
    static readonly SKColor[] colours = [new(0x9A, 0x96, 0xAB), new(0xE8, 0x2A, 0x4F), new(0x75, 0x70, 0x8B), new(0xFF, 0x6B, 0x80)];
    static readonly SKPath form = SKPath.ParseSvgPathData("M-9 1L-3 -8L7 -6L9 4L0 9Z")!;

    readonly (Vector2 At, Vector2 Speed, float Size, float Spin, SKColor Colour)[] crumbs;
    readonly SKPaint fill = new() { IsAntialias = true },
        line =
            new()
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 3,
                StrokeJoin = SKStrokeJoin.Round,
            };
    readonly float floor;
    float age;

    /// <param name="floor">the distance down to the ground</param>
    public Crumbs(int number, float floor)
        : base("Crumbs")
    {
        this.floor = floor;
        Touchable = false;
        crumbs = new (Vector2, Vector2, float, float, SKColor)[number];
        for (var i = 0; i < number; i++)
            crumbs[i] = (
                At: default,
                Speed: new(Between(-330, 240), Between(260, 620)),
                Size: Between(0.7f, 1.3f),
                Spin: Between(-700, 700),
                Colour: colours[i % colours.Length]
            );
    }

    static float Between(float least, float most) => least + (most - least) * Random.Shared.NextSingle();

    protected override void OnFrame()
    {
        var passed = World.Current.Game.Delta;
        age += passed;
        if (age >= Life)
        {
            Destroy();
            return;
        }
        foreach (ref var crumb in crumbs.AsSpan())
        {
            crumb.Speed.Y -= Gravity * passed;
            crumb.At += crumb.Speed * passed;
            if (crumb.At.Y > -floor || crumb.Speed.Y > 0)
                continue;
            crumb.At.Y = -floor;
            crumb.Speed *= Bounce;
        }
        Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        var canvas = painter.FreeCanvas();
        var alpha = (byte)(255 * painter.Opacity * Math.Min(1, (Life - age) / FadeSeconds));
        line.Color = Lettering.Ink.WithAlpha(alpha);
        foreach (var (at, _, size, spin, colour) in crumbs)
        {
            canvas.Save();
            canvas.Translate(at.X, -at.Y);
            canvas.RotateDegrees(spin * age);
            canvas.Scale(size);
            fill.Color = colour.WithAlpha(alpha);
            canvas.DrawPath(form, fill);
            canvas.DrawPath(form, line);
            canvas.Restore();
        }
    }
}
