using System.Globalization;
using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The country behind the battle: a sky, what lies far, what stands near, the street, and at its side what the heroes have won.
/// Each layer is an endless row of pictures from assets/Images/Art. The nearer it is, the faster it passes.
/// </summary>
public static class Landscape
{
    public const float Across = 1240;
    public const float Down = 654;

    /// <summary>From one picture of a layer to the next. They overlap a little, or a seam would show.</summary>
    const float Step = Across - 2;

    static readonly string[] Lands = ["town", "forest", "snow"];

    /// <summary>Two pictures that take turns.</summary>
    /// <param name="Pace">how fast it passes, as a share of the heroes' speed</param>
    /// <param name="Second">without one, every second picture is the first one mirrored</param>
    public sealed record Layer(float Pace, string First, string? Second = null)
    {
        public (string Picture, bool Mirrored) Piece(bool isSecond) => isSecond ? (Second ?? First, Second is null) : (First, false);
    }

    /// <summary>
    /// The places of a layer's pictures that cover a stretch of so many units. It is a struct because each frame walks several.
    /// </summary>
    /// <param name="first">where the layer's first picture lies</param>
    public struct Pieces(float first, float length)
    {
        int number = (int)MathF.Floor(-first / Step) - 1;

        public readonly (float X, bool Second) Current => (first + number * Step, number % 2 != 0);

        public readonly Pieces GetEnumerator() => this;

        public bool MoveNext() => first + ++number * Step < length;
    }

    /// <summary>From back to front. The sky has a second picture because it has only one sun.</summary>
    public static Layer[] Layers(int land, int spoils)
    {
        var art = $"Art/{Lands[land]}";
        return
        [
            new(0.03f, $"{art}-sky", $"{art}-sky-2"),
            new(0.25f, $"{art}-far"),
            new(1, $"{art}-near", $"{art}-near-2"),
            new(1, $"{art}-street"),
            new(1, $"Art/spoils-{spoils}"),
        ];
    }

    /// <summary>The name of the whole country in one picture: it costs less to draw than its layers do.</summary>
    /// <param name="gone">how far the heroes have marched</param>
    /// <param name="first">where the first picture of each layer lay before that</param>
    public static string Name(int land, int spoils, int gone, int first) =>
        string.Create(CultureInfo.InvariantCulture, $"land {land} {spoils} {gone} {first}");

    /// <param name="numbers">those of a <see cref="Name"/></param>
    internal static Drawing Draw(string numbers, Func<string, Drawing?> find)
    {
        if (
            Array.ConvertAll(numbers.Split(' '), word => int.Parse(word, CultureInfo.InvariantCulture))
            is not [var land, var spoils, var gone, var first]
        )
            throw new FormatException($"'{numbers}' names no country.");
        return new(
            Across,
            Down,
            (canvas, width, height, _) =>
            {
                var scale = height / Down;
                canvas.Scale(scale);
                foreach (var layer in Layers(land, spoils))
                foreach (var (x, second) in new Pieces(first - gone * layer.Pace, width / scale))
                {
                    var (piece, mirrored) = layer.Piece(second);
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
