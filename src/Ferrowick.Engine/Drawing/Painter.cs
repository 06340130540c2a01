using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// What a thing draws with, in its own box: units from its top left corner downwards.
/// Straight things land on whole pixels from pictures made for just that size; only what turns or grows is stretched.
/// </summary>
public sealed class Painter
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear),
        Exact = new(SKFilterMode.Nearest);
    readonly SKPaint paint = new() { IsAntialias = true },
        fade = new();
    Matrix3x2 matrix;
    float scale;

    public SKCanvas Canvas { get; private set; } = null!;
    public World World { get; private set; } = null!;
    public Vector2 Size { get; private set; }
    public float Opacity { get; private set; }

    /// <summary>Pixels a unit, for whatever stands still.</summary>
    public float Scale => scale;

    /// <summary>Neither turned nor grown at the moment.</summary>
    public bool Straight => matrix.M12 == 0 && matrix.M21 == 0 && matrix.M11 == 1 && matrix.M22 == 1;

    internal void Begin(SKCanvas canvas, World world, float scale)
    {
        Canvas = canvas;
        World = world;
        this.scale = scale;
    }

    internal void End() => Canvas.ResetMatrix();

    internal void Set(in Matrix3x2 matrix, Vector2 size, float opacity)
    {
        this.matrix = matrix;
        Size = size;
        Opacity = opacity;
    }

    internal SKPaint Fade(float opacity)
    {
        fade.Color = SKColors.White.WithAlpha(Alpha(opacity));
        return fade;
    }

    internal bool Clip(in Matrix3x2 at, Vector2 size)
    {
        Canvas.ResetMatrix();
        if (at.M12 == 0 && at.M21 == 0)
            Canvas.ClipRect(new(Pixel(at.M31), Pixel(at.M32), Pixel(at.M31 + size.X * at.M11), Pixel(at.M32 + size.Y * at.M22)));
        else
        {
            Canvas.SetMatrix(Matrix(at));
            Canvas.ClipRect(new(0, 0, size.X, size.Y), SKClipOperation.Intersect, true);
        }
        return !Canvas.IsClipEmpty;
    }

    /// <summary>A picture by its name in a box of this thing. Nothing appears before it is ready.</summary>
    public void Picture(ref Painted? kept, string name, float x, float y, float width, float height, in Ink ink = default)
    {
        if (name.Length == 0 || width <= 0 || height <= 0)
            return;
        var (w, h) = ((int)MathF.Round(width * scale), (int)MathF.Round(height * scale));
        if (kept is null || kept.Dropped || kept.Name != name || kept.Width != w || kept.Height != h || kept.Ink != ink)
        {
            var ready = World.Pictures.Get(name, w, h, scale, ink, World.Stage.Touch);
            if (ready.Image is null && kept is { Dropped: false, Image: not null } && kept.Name == name)
            {
                World.Pictures.Seen(kept);
                Image(kept.Image, x, y, width, height);
                return;
            }
            kept = ready;
        }
        World.Pictures.Seen(kept);
        if (kept.Image is { } image)
            Image(image, x, y, width, height);
    }

    /// <summary>An image into a box. At its real size and straight it is copied, pixel for pixel.</summary>
    public void Image(SKImage image, float x, float y, float width, float height, SKPaint? with = null)
    {
        var ink = with ?? paint;
        var faded = Opacity < 1; // most are not, and each call into the drawing library costs
        var before = faded ? ink.Color : default;
        if (faded)
            ink.Color = before.WithAlpha((byte)(before.Alpha * Math.Max(0, Opacity)));
        if (Straight)
        {
            Canvas.ResetMatrix();
            float left = Pixel(matrix.M31 + x),
                top = Pixel(matrix.M32 + y);
            if (image.Width == (int)MathF.Round(width * scale) && image.Height == (int)MathF.Round(height * scale))
                Canvas.DrawImage(image, left, top, Exact, faded || with != null ? ink : null);
            else
                Canvas.DrawImage(image, SKRect.Create(left, top, MathF.Round(width * scale), MathF.Round(height * scale)), Smooth, ink);
        }
        else
        {
            Canvas.SetMatrix(Matrix(matrix));
            Canvas.DrawImage(image, SKRect.Create(x, y, width, height), Smooth, ink);
        }
        if (faded)
            ink.Color = before;
    }

    /// <summary>An image at its own pixels, its corner at that point.</summary>
    public void Sprite(SKImage image, float x, float y) => Image(image, x, y, image.Width / scale, image.Height / scale);

    public void Text(TextLayout text, float x, float y)
    {
        Canvas.SetMatrix(
            Straight ? Matrix(matrix with { M31 = Pixel(matrix.M31) / scale, M32 = Pixel(matrix.M32) / scale }) : Matrix(matrix)
        );
        text.Draw(Canvas, x, y, Opacity);
    }

    public void Box(SKColor colour, float x, float y, float width, float height, float round = 0)
    {
        Free();
        paint.Color = colour.WithAlpha((byte)(colour.Alpha * Opacity));
        if (round > 0)
            Canvas.DrawRoundRect(x, y, width, height, round, round, paint);
        else
            Canvas.DrawRect(x, y, width, height, paint);
        paint.Color = SKColors.Black;
    }

    /// <summary>The bare canvas, set to this thing's box, for whoever draws lines and shapes of his own.</summary>
    public SKCanvas Free()
    {
        Canvas.SetMatrix(Matrix(matrix));
        return Canvas;
    }

    /// <summary>Everything until Restore stays inside that box.</summary>
    public void Clip(float x, float y, float width, float height)
    {
        Canvas.Save();
        Free();
        Canvas.ClipRect(SKRect.Create(x, y, width, height));
    }

    public void Restore() => Canvas.Restore();

    float Pixel(float units) => MathF.Round(units * scale);

    static byte Alpha(float opacity) => (byte)(255 * Math.Clamp(opacity, 0, 1));

    SKMatrix Matrix(in Matrix3x2 m) =>
        new(m.M11 * scale, m.M21 * scale, m.M31 * scale, m.M12 * scale, m.M22 * scale, m.M32 * scale, 0, 0, 1);
}
