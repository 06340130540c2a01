using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>A value and where it stands, told from the place that was asked for.</summary>
readonly record struct Leaf(string Path, object Value)
{
    /// <summary>All values in what a caller wants to write: one value, or a map of values and maps. None: there is a path in it that must not be.</summary>
    public static List<Leaf>? All(object? value, DateTime now)
    {
        var leaves = new List<Leaf>();
        return Add("", value) ? leaves : null;

        bool Add(string path, object? value)
        {
            if (value is IEnumerable<KeyValuePair<string, object?>> map)
                return map.All(entry => IsPath(entry.Key) && Add(path.Length > 0 ? path + "/" + entry.Key : entry.Key, entry.Value));
            if (value != null)
                leaves.Add(new(path, Plain(value, now)));
            return true;
        }
    }

    /// <summary>An empty part would mean everybody's place in place of one player's.</summary>
    public static bool IsPath(string path) => path.Split('/').All(part => part.Length > 0);

    static object Plain(object value, DateTime now) =>
        value switch
        {
            bool or long or double or string or byte[] => value,
            int or short or byte or uint => Convert.ToInt64(value, CultureInfo.InvariantCulture),
            float number => (double)number,
            ServerTime => new DateTimeOffset(now).ToUnixTimeMilliseconds(),
            _ => throw new ArgumentException($"A {value.GetType().Name} cannot be stored."),
        };
}

/// <summary>Stands in a written value for the moment at which the cloud takes it: milliseconds since 1970.</summary>
public sealed class ServerTime
{
    ServerTime() { }

    public static readonly ServerTime Stamp = new();
}
