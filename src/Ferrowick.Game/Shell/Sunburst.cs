using SkiaSharp;

namespace Ferrowick;

/// <summary>A pale light in one colour behind a thing for sale.</summary>
public sealed class Sunburst(SKColor colour) : SceneObject("Sunburst")
{
    const int Number = 14;
    const float Round = 14;

    protected override void OnDraw(Painter painter)
    {
        var size = painter.Size;
        painter.Box(Pale(0.55f), 0, 0, size.X, size.Y, Round);
        using var paint = new SKPaint { Color = Pale(0.68f), IsAntialias = true };
        using var rays = Rays.Path(new(size.X / 2, size.Y * 0.55f), size.X, Number);
        using var edge = new SKRoundRect(new(0, 0, size.X, size.Y), Round);
        var canvas = painter.Free();
        canvas.Save();
        canvas.ClipRoundRect(edge, SKClipOperation.Intersect, true);
        canvas.DrawPath(rays, paint);
        canvas.Restore();
    }

    SKColor Pale(float white) => new(Mix(colour.Red, white), Mix(colour.Green, white), Mix(colour.Blue, white));

    static byte Mix(byte value, float white) => (byte)(value + (255 - value) * white);
}
