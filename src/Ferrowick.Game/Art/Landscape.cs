using System.Globalization;
using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The country behind the battle: a sky, what lies far, what stands near, the street, and at its side what the heroes have won.
/// Each layer is a picture of assets/Images/Art that goes on for ever, every second time mirrored, or another one in its place; the nearer one is, the faster it passes.
/// </summary>
public static class Landscape
{
    public const float Across = 1240,
        Down = 654,
        Step = Across - 2; // the pictures overlap a little, or a seam would show
    static readonly string[] lands = ["town", "forest", "snow"];
    static readonly float[] paces = [0.03f, 0.25f, 1, 1, 1];

    /// <summary>The pictures of a land from back to front, and how fast each passes.</summary>
    public static IEnumerable<(string Picture, float Pace)> Layers(int land, int spoils) =>
        new[] { $"{lands[land]}-sky", $"{lands[land]}-far", $"{lands[land]}-near", $"{lands[land]}-street", $"spoils-{spoils}" }.Zip(
            paces,
            (name, pace) => ("Art/" + name, pace)
        );

    /// <summary>The pieces of a layer that cover a stretch of so many units, when the first one lies at that place.</summary>
    public static IEnumerable<(float X, bool Second)> Pieces(float first, float length)
    {
        for (var i = (int)MathF.Floor(-first / Step); first + i * Step < length; i++)
            yield return (first + i * Step, i % 2 != 0);
    }

    /// <summary>What lies there: of the houses and trees there are two stretches, and the sky has one sun; everything else is mirrored.</summary>
    public static (string Picture, bool Mirrored) Piece(string picture, bool second) =>
        !second ? (picture, false)
        : picture.EndsWith("-near", StringComparison.Ordinal) || picture.EndsWith("-sky", StringComparison.Ordinal)
            ? (picture + "-2", false)
        : (picture, true);

    /// <summary>The name of the whole country in one picture: it costs less to draw than its layers do.</summary>
    public static string Name(int land, int spoils, int gone, int first) =>
        string.Create(CultureInfo.InvariantCulture, $"land {land} {spoils} {gone} {first}");

    internal static Drawing Draw(string what, Func<string, Drawing?> find)
    {
        var n = what.Split(' ').Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray();
        return new(
            Across,
            Down,
            (canvas, width, height, _) =>
            {
                var scale = height / Down;
                canvas.Scale(scale);
                foreach (var (picture, pace) in Layers(n[0], n[1]))
                foreach (var (x, second) in Pieces(n[3] - n[2] * pace, width / scale))
                {
                    var (piece, mirrored) = Piece(picture, second);
                    canvas.Save();
                    canvas.Translate(x, 0);
                    if (mirrored)
                        canvas.Scale(-1, 1, Across / 2, 0);
                    canvas.ClipRect(new SKRect(0, 0, Across, Down));
                    find(piece)?.Paint(canvas, (int)Across, (int)Down, 1);
                    canvas.Restore();
                }
            }
        );
    }
}
