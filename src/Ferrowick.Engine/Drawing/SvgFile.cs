using System.Text.Json;
using Svg.Skia;

namespace Ferrowick.Engine;

/// <summary>
/// Drawings from SVG files: icons keep their shape, scenery covers its box, interface pieces stretch between their corners.
/// </summary>
public static class SvgFile
{
    public enum Fit
    {
        Keep,
        Cover,
        Stretch,
    }

    public static Drawing Load(string path, Fit fit = Fit.Keep) => From(Read(path), fit);

    public static Drawing From(SKPicture picture, Fit fit)
    {
        var box = picture.CullRect;
        return new(
            box.Width,
            box.Height,
            (canvas, width, height, _) =>
            {
                float across = width / box.Width,
                    down = height / box.Height;
                var scale = fit == Fit.Cover ? Math.Max(across, down) : Math.Min(across, down);
                if (fit == Fit.Stretch)
                    canvas.Scale(across, down);
                else
                {
                    canvas.Translate((width - box.Width * scale) / 2, (height - box.Height * scale) / 2);
                    canvas.Scale(scale);
                }
                canvas.DrawPicture(picture, -box.Left, -box.Top);
            }
        );
    }

    /// <summary>
    /// Corners keep their size, edges stretch.
    /// With <paramref name="wholeHeight"/> the piece is first scaled to the height it gets, as a pill is.
    /// </summary>
    public static Drawing Nine(string path, SKRect insets, bool wholeHeight = false)
    {
        var picture = Read(path);
        var box = picture.CullRect;
        return new(
            box.Width,
            box.Height,
            (canvas, width, height, scale) =>
            {
                if (wholeHeight)
                    scale = height / box.Height;
                scale = Math.Min(scale, Math.Min(width / (insets.Left + insets.Right), height / (insets.Top + insets.Bottom)));
                float[] fromX = [0, insets.Left, box.Width - insets.Right, box.Width],
                    fromY = [0, insets.Top, box.Height - insets.Bottom, box.Height];
                float[] toX = [0, MathF.Round(insets.Left * scale), width - MathF.Round(insets.Right * scale), width];
                float[] toY = [0, MathF.Round(insets.Top * scale), height - MathF.Round(insets.Bottom * scale), height];
                for (var y = 0; y < 3; y++)
                for (var x = 0; x < 3; x++)
                {
                    if (toX[x + 1] <= toX[x] || toY[y + 1] <= toY[y])
                        continue;
                    canvas.Save();
                    canvas.ClipRect(new(toX[x], toY[y], toX[x + 1], toY[y + 1]));
                    canvas.Translate(toX[x], toY[y]);
                    canvas.Scale((toX[x + 1] - toX[x]) / (fromX[x + 1] - fromX[x]), (toY[y + 1] - toY[y]) / (fromY[y + 1] - fromY[y]));
                    canvas.DrawPicture(picture, -fromX[x] - box.Left, -fromY[y] - box.Top);
                    canvas.Restore();
                }
            }
        );
    }

    /// <summary>The insets of a folder's pieces: a name, then left, top, right, bottom.</summary>
    public static Dictionary<string, SKRect> Insets(string path)
    {
        using var json = JsonDocument.Parse(System.IO.File.ReadAllText(path));
        return json
            .RootElement.EnumerateObject()
            .ToDictionary(
                p => p.Name,
                p =>
                {
                    var n = p.Value.EnumerateArray().Select(v => v.GetSingle()).ToArray();
                    return new SKRect(n[0], n[1], n[2], n[3]);
                }
            );
    }

    static SKPicture Read(string path)
    {
        // It is not disposed of, since that would take the picture with it.
        var svg = new SKSvg();
        return svg.Load(path) ?? throw new InvalidDataException("No picture in this file.");
    }
}
