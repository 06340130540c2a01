using System.Collections.Concurrent;

namespace Ferrowick;

/// <summary>
/// The drawn files below assets/Images, each read once. Pieces of the interface stretch between their corners, scenery covers its box,
/// light and shadow fill theirs, and icons keep their shape.
/// </summary>
public sealed class PictureFiles(string folder)
{
    readonly Dictionary<string, SkiaSharp.SKRect> insets = SvgFile.Insets(Path.Combine(folder, "Kit", "nine.json"));
    readonly ConcurrentDictionary<string, Lazy<Drawing?>> read = [];

    public Drawing? Find(string name) => read.GetOrAdd(name, _ => new(() => Read(name))).Value;

    Drawing? Read(string name)
    {
        var path = Path.Combine(folder, name + ".svg");
        if (!File.Exists(path))
            return null;
        var piece = Path.GetFileName(name);
        if (name.StartsWith("Kit/", StringComparison.Ordinal) && insets.TryGetValue(piece, out var corners))
            return SvgFile.Nine(path, corners, wholeHeight: piece == "night-street" || piece.StartsWith("bar-", StringComparison.Ordinal));
        return SvgFile.Load(path, FitOf(name));
    }

    static SvgFile.Fit FitOf(string name) =>
        name switch
        {
            // A cropped shadow would end in straight edges, and the duellists could not stand in their light.
            "Art/shadow" or "Art/duel-versus" or "Art/duel-versus-tall" or "Art/duel-divider" or "Art/duel-divider-tall" => SvgFile
                .Fit
                .Stretch,
            // Dust and stars fly about in square boxes.
            _ when name.StartsWith("Art/fx-", StringComparison.Ordinal) => SvgFile.Fit.Keep,
            _ when name.StartsWith("Art/", StringComparison.Ordinal) => SvgFile.Fit.Cover,
            _ => SvgFile.Fit.Keep,
        };
}
