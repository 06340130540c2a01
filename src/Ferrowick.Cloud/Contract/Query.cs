namespace Ferrowick.Cloud;

/// <summary>
/// Some of the children of a path, in an order: by their keys, by the number that each of them is, or by a number that each of them holds.
/// An order by number leaves out the children that have none, and equal numbers stand in the order of their keys.
/// </summary>
public sealed record Query(string Path)
{
    /// <summary>
    /// The longest key that <see cref="ByChild"/> may name.
    /// Longer keys are ids rather than names of fields, and the store does not index them.
    /// </summary>
    internal const int LongestField = 24;

    public bool ByValue { get; init; }

    /// <summary>The key under which each child holds its number: at most 24 letters.</summary>
    public string? ByChild { get; init; }

    /// <summary>The lowest number that is chosen.</summary>
    public double? From { get; init; }

    /// <summary>The highest number that is chosen.</summary>
    public double? To { get; init; }

    /// <summary>Chooses only this many children from the beginning. It cannot be combined with <see cref="Last"/>.</summary>
    public int? First { get; init; }

    /// <summary>Chooses only this many children from the end.</summary>
    public int? Last { get; init; }

    /// <summary>
    /// Asks for one page of a long list in the order of its keys: the children after this key, as many as fit into an answer. An empty key
    /// asks for the first page, and an empty page is the end of the list.
    /// </summary>
    public string? After { get; init; }

    internal bool IsByNumber => ByValue || ByChild != null;

    /// <summary>Whether it asks for all that is at its path.</summary>
    internal bool IsWhole => !IsByNumber && First == null && Last == null && After == null;

    internal bool IsSound =>
        Paths.IsSound(Path)
        && (ByChild == null || (!ByValue && ByChild.Length <= LongestField && Paths.IsSound(ByChild) && !ByChild.Contains('/')))
        && (IsByNumber || (From == null && To == null))
        && From is not double.NaN
        && To is not double.NaN
        && (First == null || Last == null)
        && (First ?? Last ?? 1) > 0
        && (
            After == null
            || (!IsByNumber && First == null && Last == null && (After.Length == 0 || (Paths.IsSound(After) && !After.Contains('/'))))
        );

    internal Query In(string database) => this with { Path = $"{database}/{Path}" };

    /// <summary>The children of the node that lie within the range, in order.</summary>
    internal IReadOnlyList<Node> Order(Node node) => IsByNumber ? [.. node.Children.Where(IsInRange).OrderBy(NumberOf)] : node.Children;

    internal IReadOnlyList<Node> Choose(Node node) =>
        First is { } first ? [.. Order(node).Take(first)]
        : Last is { } last ? [.. Order(node).TakeLast(last)]
        : Order(node);

    internal bool ComesBefore(Node child, Node other) =>
        IsByNumber && NumberOf(child) != NumberOf(other)
            ? NumberOf(child) < NumberOf(other)
            : string.CompareOrdinal(StoredPath.OfKey(child.Key), StoredPath.OfKey(other.Key)) < 0;

    double? NumberOf(Node child) => (ByChild == null ? child : child[ByChild]).Number;

    bool IsInRange(Node child) => NumberOf(child) is { } number && number >= (From ?? double.MinValue) && number <= (To ?? double.MaxValue);
}
