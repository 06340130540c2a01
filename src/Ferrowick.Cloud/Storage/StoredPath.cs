using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>
/// A path as the table holds it: written so that plain text order is the order of keys, whole numbers first and by their size.
/// Then all that lies at or below a path is one range of the primary key, and the last children of a list are the end of that range.
/// </summary>
static class StoredPath
{
    // Both sort before every character that a key may hold.
    public const char Separator = '\x01';
    const char NumberMark = '\x02';

    /// <summary>With this appended, a path sorts after all that lies below it and before all else that follows it.</summary>
    public const string End = "\x02";

    public static string Of(string path)
    {
        foreach (var key in path.AsSpan().Split('/'))
        {
            if (NumberOf(path.AsSpan(key)) != null)
                return string.Join(Separator, path.Split('/').Select(OfKey));
        }
        return path.Replace('/', Separator);
    }

    public static string OfKey(string key) =>
        NumberOf(key) is { } number ? NumberMark + ((long)number - int.MinValue).ToString("D10", CultureInfo.InvariantCulture) : key;

    /// <summary>The plain path from one stored path down to another.</summary>
    public static string Between(string above, string stored)
    {
        if (stored.Length == above.Length)
            return "";
        var rest = stored[(above.Length + 1)..];
        return rest.Contains(NumberMark) ? string.Join('/', rest.Split(Separator).Select(ToKey)) : rest.Replace(Separator, '/');
    }

    public static string Parent(string stored) => stored[..Math.Max(0, stored.LastIndexOf(Separator))];

    /// <summary>Only the plain way to write a number counts: "007" and "+7" are texts.</summary>
    static int? NumberOf(ReadOnlySpan<char> key) =>
        int.TryParse(key, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
        && key.SequenceEqual(number.ToString(CultureInfo.InvariantCulture))
            ? number
            : null;

    static string ToKey(string stored) =>
        stored[0] == NumberMark
            ? (long.Parse(stored.AsSpan(1), CultureInfo.InvariantCulture) + int.MinValue).ToString(CultureInfo.InvariantCulture)
            : stored;
}
