namespace Ferrowick.Server;

/// <summary>
/// The advisory locks of one transaction. Locks on rows are not enough, since a write also concerns rows that do not exist yet. A writer
/// locks his path exclusively and its ancestors shared, so two writers wait for each other only if one's path contains the other's.
/// </summary>
sealed class PathLocks
{
    /// <summary>
    /// PostgreSQL has room for a few thousand locks in all.
    /// A transaction that would need more locks the parents instead.
    /// </summary>
    public const int MostPathsAtOnce = 64;
    const int MostInTransaction = 512;

    readonly HashSet<string> heldAlone = [];

    /// <summary>
    /// The locks that the paths still need, each with whether it must be exclusive.
    /// They are sorted, so that all transactions take them in the same order and do not deadlock.
    /// </summary>
    public SortedList<string, bool> Take(IReadOnlyList<string> paths)
    {
        var wanted = new SortedList<string, bool>(StringComparer.Ordinal);
        foreach (var path in Paths.Coarsen(paths, heldAlone.Count < MostInTransaction ? MostPathsAtOnce : 0))
        {
            if (Paths.Ancestors(path).Any(heldAlone.Contains) || !heldAlone.Add(path))
                continue;
            wanted[path] = true;

            // Nobody writes a whole database, so that needs no lock.
            foreach (var ancestor in Paths.Ancestors(path).SkipLast(1))
                wanted.TryAdd(ancestor, false);
        }
        return wanted;
    }
}
