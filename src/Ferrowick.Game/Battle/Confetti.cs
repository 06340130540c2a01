/*
 * Draws a short victory effect in which scraps of paper fall over the street and, in its first
 * part, turning rays of light shine behind them. The constructor rolls random start values for
 * each scrap once. After that only the age changes: each frame adds game time to it, and the
 * drawing works out every position and angle from it. When the age reaches its limit, the object
 * destroys itself.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>Light and coloured paper over the street after a victory.</summary>
public sealed class Confetti : SceneObject
{
    const int Scraps = 70;
    const float Life = 2.6f;

    // A scrap is seen between these two heights.
    const float Top = 150;
    const float Bottom = 600;

    /// <summary>The scraps start up to this far above the top, so that they do not come as one line.</summary>
    const float StartSpread = 140;
    const float SwayDistance = 18;

    static readonly SKColor[] colours =
    [
        new(0xE0, 0x24, 0x4E),
        new(0xFF, 0xC8, 0x3D),
        new(0x4F, 0xC3, 0xF7),
        new(0x6C, 0xC0, 0x4A),
        new(0x8E, 0x55, 0xC9),
        SKColors.White,
    ];
    /// <summary>
    /// X is a share of the street's width from 0 to 1, Y and Speed are in units, and Sway is an
    /// angle in radians that sets each scrap's swing and turn apart.
    /// </summary>
    readonly (float X, float Y, float Speed, float Sway, float Size)[] scraps = new (float, float, float, float, float)[Scraps];
    readonly SKPaint paper = new() { IsAntialias = true };
    float age;

    public Confetti()
        : base("Confetti")
    {
        Place = Place.Fill;
        Touchable = false;
        for (var i = 0; i < Scraps; i++)
            scraps[i] = (
                X: RandomPart(),
                Y: Top - StartSpread * RandomPart(),
                Speed: Ease.Between(260, 420, RandomPart()),
                Sway: MathF.Tau * RandomPart(),
                Size: Ease.Between(10, 18, RandomPart())
            );
    }

    static float RandomPart() => Random.Shared.NextSingle();

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        if (age >= Life)
            Destroy();
        else
            Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        // The paper falls over all that the window shows of the street.
        var left = ToLocal(default).X;
        var width = painter.Size.X / 2 + Battle.Edge - left;
        // The rays come first, so that the paper falls in front of them.
        Rays(painter, left, width);
        var canvas = painter.FreeCanvas();
        for (var i = 0; i < Scraps; i++)
        {
            var (x, y, speed, sway, size) = scraps[i];
            // The slowest scrap starts just below 10 and falls 260 a second, so it passes 600
            // after about 2.3 seconds, before the effect ends. A shorter life or a lower speed
            // could make paper vanish in mid-air.
            var down = y + speed * age;
            if (down is < Top or > Bottom)
                continue;
            canvas.Save();
            // Moving before turning makes each scrap spin about its own middle.
            canvas.Translate(left + x * width + SwayDistance * MathF.Sin(3 * age + sway), down);
            canvas.RotateRadians(2 * age + sway);
            // A scrap looks thinner as it turns in the air.
            var thin = 0.2f + 0.4f * MathF.Abs(MathF.Cos(5 * age + sway));
            paper.Color = colours[i % colours.Length];
            canvas.DrawRect(-size / 2, -size * thin / 2, size, size * thin, paper);
            canvas.Restore();
        }
    }

    void Rays(Painter painter, float left, float width)
    {
        const int Number = 16;
        const float Bright = 0.28f;
        const float Far = 2200;
        const float FadeSeconds = 0.25f;
        const float RadiansPerSecond = 0.15f;
        const float RayRadians = 0.17f;
        const float SkyAboveStreet = 400;
        if (age >= BattleBehaviour.VictorySeconds)
            return;
        // Fades in and out over a quarter of a second: at age 0.1 the light is 0.4. The return
        // above keeps it from going below 0.
        var light = Math.Min(1, Math.Min(age, BattleBehaviour.VictorySeconds - age) / FadeSeconds);
        var middle = new SKPoint(painter.Size.X / 2, 300);
        var turn = RadiansPerSecond * age;
        using var rays = new SKPathBuilder();
        for (var i = 0; i < Number; i++)
        {
            // Rays start about 0.39 radians apart and are 0.17 wide, which leaves dark gaps
            // between them.
            var way = MathF.Tau * i / Number + turn;
            rays.MoveTo(middle);
            rays.LineTo(middle.X + Far * MathF.Cos(way), middle.Y + Far * MathF.Sin(way));
            rays.LineTo(middle.X + Far * MathF.Cos(way + RayRadians), middle.Y + Far * MathF.Sin(way + RayRadians));
            rays.Close();
        }
        using var path = rays.Detach();
        using var paint = new SKPaint { Color = new(0xFF, 0xF3, 0xC0, (byte)(255 * Bright * light)), IsAntialias = true };
        painter.Clip(left, -SkyAboveStreet, width, BattleField.Ground + SkyAboveStreet);
        painter.FreeCanvas().DrawPath(path, paint);
        painter.Restore();
    }
}
