using System.Collections.Concurrent;

namespace Ferrowick;

/// <summary>
/// The drawn files below assets/Images, each read once. Pieces of the interface stretch between their corners, scenery covers its box,
/// and icons keep their shape.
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
            return SvgFile.Nine(path, corners, piece.StartsWith("bar-", StringComparison.Ordinal));
        return SvgFile.Load(path, name.StartsWith("Art/", StringComparison.Ordinal) ? SvgFile.Fit.Cover : SvgFile.Fit.Keep);
    }
}
