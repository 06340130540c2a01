namespace Ferrowick.Cloud;

/// <summary>Some of the places below a path, in an order: by their keys, by what they hold, or by what one place below each of them holds.</summary>
public sealed record Query(string Path)
{
    public bool ByValue { get; init; }
    public string? ByChild { get; init; }

    // Both ends belong to it. They count only where it isn't the keys that order
    public double? From { get; init; }
    public double? To { get; init; }

    // At most one of them
    public int? First { get; init; }
    public int? Last { get; init; }

    internal IReadOnlyList<Node> Order(Node node)
    {
        if (!ByValue && ByChild == null)
            return node.Children;
        return [.. node.Children.Where(Within).OrderBy(Measure, Node.ValueOrder)]; // equals stay in the order of their keys
    }

    internal IEnumerable<Node> Choose(Node node)
    {
        IEnumerable<Node> all = Order(node);
        return First is { } first ? all.Take(first)
            : Last is { } last ? all.TakeLast(last)
            : all;
    }

    Node Measure(Node node) => ByChild == null ? node : node[ByChild];

    internal bool Within(Node node) =>
        From == null && To == null || Measure(node).Number is { } number && !(number < From) && !(number > To);
}
