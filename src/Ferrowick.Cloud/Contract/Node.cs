using System.Globalization;
using System.Runtime.InteropServices;

namespace Ferrowick.Cloud;

/// <summary>
/// A place in a database as it was at one moment: a value, or places below it, or nothing.
/// Nothing and an empty text are different things, and so are the text "true" and a true.
/// </summary>
public sealed class Node
{
    /// <summary>Null for a plain value. That saves a dictionary for each of the hundred thousand entries of a board.</summary>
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

    /// <summary>A bool, a long, a double, a string or bytes. Null if nothing is here, or if this node has children.</summary>
    public object? Value { get; private set; }
    public bool Exists => Value != null || below != null;

    /// <summary>The node at a path below this one. It is never null: for a missing node <see cref="Exists"/> is false.</summary>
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

    /// <summary>The value as a text, whatever its kind; "" if there is none.</summary>
    public override string ToString() => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

    Node MakeChild(string key) => CollectionsMarshal.GetValueRefOrAddDefault(below ??= [], key, out _) ??= new(key);
}
