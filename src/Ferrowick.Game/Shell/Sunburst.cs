using SkiaSharp;

namespace Ferrowick;

/// <summary>A pale light in one colour behind a thing for sale.</summary>
public sealed class Sunburst(SKColor colour) : StillImage("Sunburst")
{
    const int RayCount = 14;
    const float Corner = 14;

    /// <summary>Where the rays meet, as a share of the height.</summary>
    const float MiddleDown = 0.55f;

    /// <summary>Where the rays meet, as a share of the width.</summary>
    public float Middle { private get; init; } = 0.5f;

    protected override void Paint(SKCanvas canvas, int width, int height, float scale)
    {
        var box = SKRect.Create(width, height);
        using var edge = new SKRoundRect(box, Corner * scale);
        using var rays = Rays.Path(new(width * Middle, height * MiddleDown), width, RayCount);
        using var paint = new SKPaint { Color = Pale(white: 0.68f), IsAntialias = true };
        canvas.ClipRoundRect(edge, antialias: true);
        canvas.Clear(Pale(white: 0.55f));
        canvas.DrawPath(rays, paint);
    }

    SKColor Pale(float white) => new(Mix(colour.Red, white), Mix(colour.Green, white), Mix(colour.Blue, white));

    static byte Mix(byte value, float white) => (byte)(value + (255 - value) * white);
}
