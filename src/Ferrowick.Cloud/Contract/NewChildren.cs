namespace Ferrowick.Cloud;

/// <summary>
/// Picks out the children that a listener has not been told of yet. The cloud may send a child twice, for example after a dropped line.
/// </summary>
sealed class NewChildren(Query query, Func<DateTime> now)
{
    /// <summary>Far more than a cloud sends again after a dropped line.</summary>
    const int MostKnown = 1000;

    /// <summary>The clock of whoever writes a child is behind by what his line needs to tell him the cloud's time.</summary>
    static readonly TimeSpan LongestLag = TimeSpan.FromSeconds(10);

    readonly HashSet<string> known = [];
    readonly Queue<string> knownInTurn = [];

    /// <summary>When the first answer came, by the cloud's clock.</summary>
    DateTime? began;

    /// <summary>The oldest child of the first answer, if the query's limit cut that answer short.</summary>
    Node? oldest;

    public List<Node> Among(Node node)
    {
        var children = began != null ? query.Order(node) : query.Choose(node);
        if (began == null && children.Count == query.Last)
            oldest = children[0];
        began ??= now();

        var fresh = children.Where(child => !known.Contains(child.Key) && !WasLeftOut(child)).ToList();
        foreach (var child in fresh)
            Remember(child.Key);
        return fresh;
    }

    /// <summary>
    /// Whether a child was there at the beginning, but too old for the first answer. If that answer dates from an hour in which the cloud's
    /// clock was ahead, new children come before it too. Their own time tells them apart.
    /// </summary>
    bool WasLeftOut(Node child)
    {
        if (oldest == null || !query.ComesBefore(child, oldest))
            return false;
        var isOfNow =
            TimeOf(child) is { } time
            && time > began - (query.ByChild == null ? LongestLag : default)
            && time <= now() + Moment.ClockLeeway;
        return !isOfNow;
    }

    DateTime? TimeOf(Node child) => query.ByChild == null ? PushKeys.TimeOf(child.Key) : Moment.Parse(child[query.ByChild].ToString());

    void Remember(string key)
    {
        known.Add(key);
        knownInTurn.Enqueue(key);
        if (knownInTurn.Count > MostKnown)
            known.Remove(knownInTurn.Dequeue());
    }
}
