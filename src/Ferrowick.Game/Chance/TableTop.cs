using System.Globalization;
using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The table under the dice: felt in a wooden rim, whatever shape the window has. Its light takes long to paint, so it is a picture with a
/// name, which is painted off the main thread and kept for the next die.
/// </summary>
/// <param name="behind">the height of the room that is seen over the far edge</param>
/// <param name="apron">the height of the wood before the felt, on which other things lie</param>
/// <param name="candles">how far the two candles stand from the middle</param>
public sealed class TableTop(bool dark, float behind, float apron, float candles)
{
    /// <summary>The width of its rim.</summary>
    public const float Rim = 47;
    const float WoodWidth = 40;
    const float WoodShadeHeight = 14;

    /// <summary>The line between the rim and the apron.</summary>
    const float BoardSeam = 6;
    const float RimShadowHeight = 15;
    const float FeltCorner = 64;
    const float StudInset = 62;
    const float StudRadius = 25;

    /// <summary>The pattern of crossed swords keeps so far from the window's edge.</summary>
    const float PatternInset = 150;

    // The embroidery
    const float SeamInset = 55;
    const float SeamCorner = 56;
    static readonly SKColor Thread = new(0xFF, 0xC8, 0x3D, 120);

    static readonly Vector2 PatternPitch = new(200, 196);

    // The room behind the table.
    const float PanelWidth = 240;
    const float PanelGroove = 6;
    const float PennantWidth = 44;
    const float PennantHeight = 30;
    const float PennantPitch = 50;
    static readonly SKColor[] pennants = [new(0x7E, 0x2E, 0x46), new(0x8C, 0x66, 0x38), new(0x3C, 0x5A, 0x5E), new(0x86, 0x70, 0x68)];
    static readonly SKColor RoomDark = new(0x3E, 0x26, 0x38);
    static readonly SKColor RoomLight = new(0x6E, 0x40, 0x38);

    /// <summary>So far the light of a candle reaches.</summary>
    const float LightRadius = 520;
    static readonly SKColor Glow = new(0xFF, 0xC0, 0x60, 0x60);

    static readonly SKColor Ink = Lettering.Ink;
    static readonly SKColor Wood = new(0x9A, 0x64, 0x40);
    static readonly SKColor WoodShade = new(0x6B, 0x3F, 0x2A);
    static readonly SKColor Brass = new(0xFF, 0xC8, 0x3D);
    static readonly SKColor BrassShade = new(0xD9, 0x8E, 0x1F);

    /// <summary>The name by which an <see cref="Image"/> asks for it. It says all measures, since any thread may paint it.</summary>
    public string Name => string.Create(CultureInfo.InvariantCulture, $"table {(dark ? "dark" : "red")} {behind} {apron} {candles}");

    /// <param name="what">the cloth and the measures, as <see cref="Name"/> writes them</param>
    public static Drawing Draw(string what)
    {
        var words = what.Split(' ');
        float Measure(int word) => float.Parse(words[word], CultureInfo.InvariantCulture);
        return new(1920, 1080, new TableTop(words[0] == "dark", Measure(1), Measure(2), Measure(3)).Paint);
    }

    void Paint(SKCanvas canvas, int width, int height, float scale)
    {
        canvas.Scale(scale);
        var size = new Vector2(width, height) / scale;
        PaintRoom(canvas, size.X);
        canvas.Translate(0, behind);
        PaintTable(canvas, size.X, size.Y - behind);
    }

    /// <summary>The dark panelling of the bar, with bunting under the ceiling.</summary>
    void PaintRoom(SKCanvas canvas, float width)
    {
        using var dusk = SKShader.CreateLinearGradient(new(0, 0), new(0, behind), [RoomDark, RoomLight], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = dusk };
        canvas.DrawRect(0, 0, width, behind, paint);
        paint.Shader = null;
        paint.Color = RoomDark;
        for (var x = PanelWidth / 2; x < width; x += PanelWidth)
            canvas.DrawRect(x, 0, PanelGroove, behind, paint);
        paint.IsAntialias = true;
        for (var i = 0; i * PennantPitch < width; i++)
            Pennant(canvas, paint, i * PennantPitch, pennants[i % pennants.Length]);
    }

    static void Pennant(SKCanvas canvas, SKPaint paint, float x, SKColor colour)
    {
        using var outline = new SKPathBuilder();
        outline.AddPoly([new(x, 0), new(x + PennantWidth, 0), new(x + PennantWidth / 2, PennantHeight)], close: true);
        using var path = outline.Detach();
        paint.Color = colour;
        canvas.DrawPath(path, paint);
    }

    void PaintTable(SKCanvas canvas, float width, float height)
    {
        var (light, deep, swords) = dark
            ? (new SKColor(0x45, 0x4A, 0x61), new SKColor(0x31, 0x34, 0x45), new SKColor(0x3A, 0x3E, 0x52))
            : (new(0xA4, 0x4B, 0x61), new(0x8A, 0x33, 0x48), new(0x97, 0x3F, 0x55));
        using var paint = new SKPaint { IsAntialias = true };
        void Box(SKColor colour, float inset, float top, float round)
        {
            paint.Color = colour;
            canvas.DrawRoundRect(inset, top, width - 2 * inset, height - inset - top, round, round, paint);
        }
        paint.Color = WoodShade;
        canvas.DrawRect(0, 0, width, height, paint);
        paint.Color = Wood;
        canvas.DrawRect(0, 0, width, height - WoodShadeHeight, paint);
        paint.Color = Ink;
        canvas.DrawRect(0, 0, width, BoardSeam, paint);
        height -= apron;
        paint.Color = WoodShade;
        canvas.DrawRect(0, height, width, BoardSeam, paint);
        Box(Ink, WoodWidth, WoodWidth, round: 70);
        Box(deep, Rim, Rim, FeltCorner);
        using var felt = SKShader.CreateRadialGradient(
            new(width / 2, height * 0.45f),
            Math.Max(width, height) * 0.7f,
            [light, deep],
            SKShaderTileMode.Clamp
        );
        paint.Shader = felt;
        Box(SKColors.White, Rim, Rim + RimShadowHeight, FeltCorner);
        paint.Shader = null;

        paint.Color = swords;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = 11;
        paint.StrokeCap = SKStrokeCap.Round;
        var pattern = new Vector2(width, height) - new Vector2(2 * PatternInset);
        var columns = (int)MathF.Round(pattern.X / PatternPitch.X);
        var rows = (int)MathF.Round(pattern.Y / PatternPitch.Y);
        for (var row = 0; row <= rows; row++)
        for (var column = 0; column <= columns - row % 2; column++)
            CrossedSwords(
                canvas,
                paint,
                PatternInset + (column + row % 2 / 2f) * pattern.X / columns,
                PatternInset + row * pattern.Y / rows
            );

        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            CandleLight(canvas, width / 2 + side * candles);
        Seam(canvas, paint, width, height);
        foreach (var x in (ReadOnlySpan<float>)[StudInset, width - StudInset])
        foreach (var y in (ReadOnlySpan<float>)[StudInset, height - StudInset])
            Stud(canvas, paint, x, y);
    }

    /// <summary>It falls on the wood and the cloth around a candle at the far edge.</summary>
    static void CandleLight(SKCanvas canvas, float x)
    {
        using var light = SKShader.CreateRadialGradient(new(x, 0), LightRadius, [Glow, Glow.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = light };
        canvas.DrawRect(x - LightRadius, 0, 2 * LightRadius, LightRadius, paint);
    }

    static void Seam(SKCanvas canvas, SKPaint paint, float width, float height)
    {
        paint.Color = Thread;
        paint.StrokeWidth = 6;
        using var stitches = SKPathEffect.CreateDash([26, 18], 0);
        paint.PathEffect = stitches;
        canvas.DrawRoundRect(SeamInset, SeamInset, width - 2 * SeamInset, height - 2 * SeamInset, SeamCorner, SeamCorner, paint);
        paint.PathEffect = null;
    }

    static void CrossedSwords(SKCanvas canvas, SKPaint paint, float x, float y)
    {
        foreach (var lean in (ReadOnlySpan<float>)[45, -45])
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(lean);
            canvas.DrawLine(0, -66, 0, 46, paint);
            canvas.DrawLine(-15, 26, 15, 26, paint);
            canvas.Restore();
        }
    }

    static void Stud(SKCanvas canvas, SKPaint paint, float x, float y)
    {
        paint.Style = SKPaintStyle.Fill;
        paint.Color = BrassShade;
        canvas.DrawCircle(x, y, StudRadius, paint);
        paint.Color = Brass;
        canvas.DrawCircle(x - 2, y - 2, 22, paint);
        paint.Style = SKPaintStyle.Stroke;
        paint.Color = Ink;
        paint.StrokeWidth = 6;
        canvas.DrawCircle(x, y, StudRadius, paint);
    }
}
