namespace Ferrowick.Cloud;

/// <summary>Things that are kept by their paths, so that a write finds those it touches without looking at the others.</summary>
sealed class PathTree<T>
{
    readonly Dictionary<string, PathTree<T>> branches = [];
    readonly List<T> here = [];

    public void Add(string path, T item)
    {
        var at = this;
        foreach (var key in path.Split('/'))
            at = at.branches.TryGetValue(key, out var branch) ? branch : at.branches[key] = new();
        at.here.Add(item);
    }

    public void Remove(string path, T item) => Remove(path.Split('/'), item);

    /// <summary>What is kept above, at and below a path.</summary>
    public List<T> Touching(string path)
    {
        List<T> found = [];
        var at = this;
        foreach (var key in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            found.AddRange(at.here);
            if (!at.branches.TryGetValue(key, out at))
                return found;
        }
        at.CollectAll(found);
        return found;
    }

    void Remove(ReadOnlySpan<string> keys, T item)
    {
        if (keys.IsEmpty)
        {
            here.Remove(item);
            return;
        }
        var branch = branches[keys[0]];
        branch.Remove(keys[1..], item);
        if (branch.here.Count == 0 && branch.branches.Count == 0)
            branches.Remove(keys[0]);
    }

    void CollectAll(List<T> found)
    {
        found.AddRange(here);
        foreach (var branch in branches.Values)
            branch.CollectAll(found);
    }
}
