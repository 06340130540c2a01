using System.Globalization;
using System.Runtime.InteropServices;

namespace Ferrowick.Cloud;

/// <summary>
/// A place in a database as it was at one moment: a value, or places below it, or nothing.
/// Nothing and an empty text are different things, and so are the text "true" and a true.
/// </summary>
public sealed class Node
{
    /// <summary>Most nodes are plain values, and a board has a hundred thousand of them: they go without a table.</summary>
    Dictionary<string, Node>? below;

    internal Node(string key) => Key = key;

    internal Node(string key, IEnumerable<Leaf> leaves)
        : this(key)
    {
        foreach (var (path, value) in leaves)
        {
            var at = this;
            if (path.Contains('/'))
                at = path.Split('/').Aggregate(this, (node, part) => node.MakeChild(part));
            else if (path.Length > 0)
                at = MakeChild(path);
            at.Value = value;
        }
    }

    public string Key { get; }

    /// <summary>
    /// A truth, a whole number (long), a number (double), a text or bytes.
    /// None: there is nothing here, or there is more below.
    /// </summary>
    public object? Value { get; private set; }
    public bool Exists => Value != null || below != null;

    /// <summary>What lies below, never none: what is missing doesn't exist.</summary>
    public Node this[string path] =>
        path.Contains('/') ? path.Split('/').Aggregate(this, (node, part) => node[part]) : below?.GetValueOrDefault(path) ?? new(path);

    /// <summary>By their keys: whole numbers first, by number, then the texts.</summary>
    public IReadOnlyList<Node> Children =>
        field ??= below == null ? [] : [.. below.Values.OrderBy(node => StoredPath.OfKey(node.Key), StringComparer.Ordinal)];

    public string? Text => Value as string;
    public bool? Truth => Value as bool?;
    public long? Whole => Value as long?;
    public double? Number => Value is long whole ? whole : Value as double?;
    public byte[]? Bytes => Value as byte[];

    /// <summary>The value in words, whatever its kind. Nothing is "".</summary>
    public override string ToString() => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

    Node MakeChild(string key) => CollectionsMarshal.GetValueRefOrAddDefault(below ??= [], key, out _) ??= new(key);
}
