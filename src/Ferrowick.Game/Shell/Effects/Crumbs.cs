using SkiaSharp;

namespace Ferrowick;

/// <summary>Stone and ruby that a blow breaks off: they jump, bounce once on the floor of the mine and are gone.</summary>
public sealed class Crumbs : SceneObject
{
    const float Life = 0.75f,
        Gravity = 1900,
        Fade = 0.2f;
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
                default,
                new(Between(-330, 240), Between(260, 620)),
                Between(0.7f, 1.3f),
                Between(-700, 700),
                colours[i % colours.Length]
            );
    }

    static float Between(float least, float most) => least + (most - least) * Random.Shared.NextSingle();

    protected override void OnFrame()
    {
        var passed = World.Current.Game.Delta;
        if ((age += passed) >= Life)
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
            crumb.Speed = new(crumb.Speed.X * 0.6f, crumb.Speed.Y * -0.35f);
        }
        Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        var canvas = painter.Free();
        var alpha = (byte)(255 * painter.Opacity * Math.Min(1, (Life - age) / Fade));
        line.Color = Type.Ink.WithAlpha(alpha);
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
