using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>A single value, and its path from the place that is read or written. That path is empty for the place itself.</summary>
public readonly record struct Leaf(string Path, object Value);

/// <summary>Values that take the place of all that is at a full path. Without any, the place is removed.</summary>
public sealed record Write(string Path, IReadOnlyList<Leaf> Leaves)
{
    /// <param name="value">a single value, a map of values and maps, or null</param>
    public static Write Of(string path, object? value)
    {
        var leaves = new List<Leaf>();
        Collect(null, value);
        return new(path, leaves);

        void Collect(string? below, object? value)
        {
            if (value is IEnumerable<KeyValuePair<string, object?>> map)
            {
                // An empty key must not be mistaken for the place itself, so it gets a malformed path, which IsSound rejects.
                foreach (var (key, inner) in map)
                    Collect(below == null && key.Length > 0 ? key : $"{below}/{key}", inner);
            }
            else if (value != null)
                leaves.Add(new(below ?? "", Widen(value)));
        }
    }

    /// <summary>Whether all paths are well formed, and no value's path equals or lies below that of another.</summary>
    public bool IsSound =>
        Paths.IsSound(Path)
        && Leaves.All(leaf => leaf.Path.Length == 0 || Paths.IsSound(leaf.Path))
        && !Paths.Overlap([.. Leaves.Select(leaf => leaf.Path)]);

    /// <summary>What is written, if that is one value and no map.</summary>
    public object? SingleValue => Leaves is [{ Path: "" } only] ? only.Value : null;

    /// <summary>The same with the given moment in place of each <see cref="ServerTime.Stamp"/>.</summary>
    internal Write At(DateTime now)
    {
        if (!Leaves.Any(leaf => leaf.Value is ServerTime))
            return this;
        var stamp = new DateTimeOffset(now.Ticks, TimeSpan.Zero).ToUnixTimeMilliseconds();
        return this with { Leaves = [.. Leaves.Select(leaf => leaf.Value is ServerTime ? leaf with { Value = stamp } : leaf)] };
    }

    static object Widen(object value) =>
        value switch
        {
            bool or long or double or string or byte[] or ServerTime => value,
            int or short or byte or uint => Convert.ToInt64(value, CultureInfo.InvariantCulture),
            float number => (double)number,
            _ => throw new ArgumentException($"A {value.GetType().Name} cannot be stored."),
        };
}
