namespace Ferrowick.Cloud;

/// <summary>
/// Picks out the children that a listener has not met yet.
/// The cloud may tell him a child again, as after a dropped line.
/// </summary>
sealed class NewChildren(Query query)
{
    readonly HashSet<string> known = [];
    bool hasBegun;

    /// <summary>The oldest of the last so many that he began with. What comes before it is history, not news.</summary>
    Node? oldest;

    public List<Node> Among(Node node)
    {
        var children = hasBegun ? query.Order(node) : query.Choose(node);
        if (!hasBegun && children.Count == query.Last)
            oldest = children[0];
        hasBegun = true;

        var fresh = children.Where(child => !known.Contains(child.Key) && (oldest == null || !query.ComesBefore(child, oldest))).ToList();
        known.UnionWith(fresh.Select(child => child.Key));
        return fresh;
    }
}
