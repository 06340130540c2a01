namespace Ferrowick.Cloud;

/// <summary>
/// Picks out the children that a listener has not been told of yet. The cloud may send a child twice, for example after a dropped line.
/// </summary>
sealed class NewChildren(Query query)
{
    readonly HashSet<string> known = [];
    bool hasBegun;

    /// <summary>
    /// The oldest child of the first answer, if the query's limit cut that answer short. Older children are never reported as new.
    /// </summary>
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
