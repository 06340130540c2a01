using SkiaSharp;

namespace Ferrowick;

/// <summary>A pale light in one colour behind a thing for sale.</summary>
public sealed class Sunburst(SKColor colour) : SceneObject("Sunburst")
{
    const int RayCount = 14;
    const float Corner = 14;

    /// <summary>Where the rays meet, as a share of the height.</summary>
    const float MiddleDown = 0.55f;

    protected override void OnDraw(Painter painter)
    {
        var size = painter.Size;
        painter.Box(Pale(white: 0.55f), 0, 0, size.X, size.Y, Corner);
        using var paint = new SKPaint { Color = Pale(white: 0.68f), IsAntialias = true };
        using var rays = Rays.Path(new(size.X / 2, size.Y * MiddleDown), size.X, RayCount);
        using var edge = new SKRoundRect(new(0, 0, size.X, size.Y), Corner);
        var canvas = painter.Free();
        canvas.Save();
        canvas.ClipRoundRect(edge, SKClipOperation.Intersect, true);
        canvas.DrawPath(rays, paint);
        canvas.Restore();
    }

    SKColor Pale(float white) => new(Mix(colour.Red, white), Mix(colour.Green, white), Mix(colour.Blue, white));

    static byte Mix(byte value, float white) => (byte)(value + (255 - value) * white);
}
