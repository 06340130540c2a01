using SkiaSharp;

namespace Ferrowick;

/// <summary>Light that breaks out behind a prize, over the whole screen.</summary>
public sealed class Rays(SKColor colour, int number = 18) : SceneObject("Rays")
{
    static readonly SKColor Night = new(0x1C, 0x15, 0x30, 245);

    /// <summary>Where across the screen they begin.</summary>
    public float Middle { private get; init; } = 0.5f;

    protected override void OnDraw(Painter painter)
    {
        var (size, opacity) = (painter.Size, painter.Opacity);
        var reach = size.Length();
        painter.Box(Night, 0, 0, size.X, size.Y);
        if (number == 0) return;
        var canvas = painter.Free();
        using var light = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new(size.X * Middle, size.Y * 0.42f), reach * 0.6f, [colour.WithAlpha((byte)(150 * opacity)), colour.WithAlpha((byte)(30 * opacity))], SKShaderTileMode.Clamp),
        };
        using var rays = new SKPathBuilder();
        for (var i = 0; i < number; i++)
        {
            var (from, to) = (MathF.Tau * (i - 0.25f) / number, MathF.Tau * (i + 0.25f) / number);
            rays.MoveTo(size.X * Middle, size.Y * 0.42f);
            rays.LineTo(size.X * Middle + reach * MathF.Cos(from), size.Y * 0.42f + reach * MathF.Sin(from));
            rays.LineTo(size.X * Middle + reach * MathF.Cos(to), size.Y * 0.42f + reach * MathF.Sin(to));
            rays.Close();
        }
        using var path = rays.Detach();
        canvas.DrawPath(path, light);
    }
}
