using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Light that breaks out behind a prize, over the whole screen. It is painted once: so large a gradient would hold up every frame.
/// </summary>
public sealed class Rays(SKColor colour, int number = 18) : StillImage("Rays")
{
    /// <summary>Where the rays meet, as a share of the height.</summary>
    const float MiddleDown = 0.42f;

    /// <summary>How far the light reaches, as a share of the diagonal.</summary>
    const float GlowReach = 0.6f;

    /// <summary>The place for rays on a board that zooms in: they cover the window even while the board is small.</summary>
    public static Place BeyondWindow => Place.Inside(-500);

    static readonly SKColor Night = new(0x1C, 0x15, 0x30);

    /// <summary>Where the rays meet, as a share of the width.</summary>
    public float Middle { private get; init; } = 0.5f;

    protected override void OnDraw(Painter painter)
    {
        if (number == 0)
            painter.Box(Night.WithAlpha(245), 0, 0, painter.Size.X, painter.Size.Y);
        else
            base.OnDraw(painter);
    }

    protected override void Paint(SKCanvas canvas, int width, int height, float scale)
    {
        var middle = new SKPoint(width * Middle, height * MiddleDown);
        var reach = MathF.Sqrt(width * width + height * height);
        using var glow = SKShader.CreateRadialGradient(
            middle,
            reach * GlowReach,
            [colour.WithAlpha(150), colour.WithAlpha(30)],
            SKShaderTileMode.Clamp
        );
        using var light = new SKPaint { IsAntialias = true, Shader = glow };
        using var path = Path(middle, reach, number);
        canvas.Clear(Night);
        canvas.DrawPath(path, light);
    }

    /// <summary>As many rays as gaps between them, all round a point.</summary>
    internal static SKPath Path(SKPoint middle, float reach, int number)
    {
        using var rays = new SKPathBuilder();
        for (var i = 0; i < number; i++)
        {
            rays.MoveTo(middle);
            foreach (var side in (ReadOnlySpan<float>)[-0.25f, 0.25f])
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (i + side) / number);
                rays.LineTo(middle.X + reach * cos, middle.Y + reach * sin);
            }
            rays.Close();
        }
        return rays.Detach();
    }
}
