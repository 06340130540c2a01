namespace Ferrowick.Cloud;

/// <summary>
/// One database of the cloud: a tree of values by paths such as "000-Social/a_123/name". A read answers with a node, which may not exist, or with none: then there was no answer.
/// A write answers whether it was done. A path with an empty part is refused.
/// </summary>
public sealed class Database(CloudService cloud, string place)
{
    static readonly Lock keys = new();
    static long lastKey;

    public void Get(string path, Action<Node?> answer)
    {
        var fine = Leaf.IsPath(path);
        cloud.Ask(store => fine ? Read(store, path) : null, null, answer);
    }

    /// <summary>Only what the query chooses, in its order.</summary>
    public void Get(Query query, Action<IReadOnlyList<Node>?> answer)
    {
        var fine = Leaf.IsPath(query.Path);
        cloud.Ask(store => fine ? query.Choose(Read(store, query.Path)).ToArray() : null, null, answer);
    }

    /// <param name="value">a truth, a number, a text, bytes, <see cref="ServerTime.Stamp"/> or a map of these and of maps; it takes the place of all that is there. None removes</param>
    public void Set(string path, object? value, Action<bool>? answer = null) =>
        Update(new Dictionary<string, object?> { [path] = value }, answer);

    public void Remove(string path, Action<bool>? answer = null) => Set(path, null, answer);

    /// <summary>Adds a place under a new key, which comes after all earlier ones.</summary>
    public string Push(string path, object value, Action<bool>? answer = null)
    {
        var key = NewKey();
        Set(path + "/" + key, value, answer);
        return key;
    }

    /// <summary>Sets several paths. Everybody else sees all of it or nothing.</summary>
    public void Update(IReadOnlyDictionary<string, object?> values, Action<bool>? answer = null)
    {
        var writes = values
            .Select(entry => (Path: entry.Key, Leaves: Leaf.IsPath(entry.Key) ? Leaf.All(entry.Value, cloud.Now) : null))
            .ToArray();
        cloud.Ask(
            store =>
            {
                if (writes.Any(write => write.Leaves == null))
                    return false;
                store.Together(() =>
                {
                    foreach (var (path, leaves) in writes)
                        store.Write(place, path, leaves!);
                });
                foreach (var (path, _) in writes)
                    cloud.Tell(store, place, path);
                return true;
            },
            false,
            done => answer?.Invoke(done)
        );
    }

    /// <summary>Makes a new value from the one that is there, and nobody comes between. Answers with the old one.</summary>
    /// <param name="change">runs on another thread and must touch nothing else; what it is given may not exist</param>
    public void Change(string path, Func<Node, object?> change, Action<Node?>? answer = null)
    {
        var (fine, now) = (Leaf.IsPath(path), cloud.Now);
        cloud.Ask(
            store =>
            {
                if (!fine)
                    return null;
                Node? before = null;
                store.Together(() =>
                {
                    before = Read(store, path);
                    store.Write(place, path, Leaf.All(change(before), now) ?? throw new ArgumentException("A key is empty."));
                });
                cloud.Tell(store, place, path);
                return before;
            },
            null,
            before => answer?.Invoke(before)
        );
    }

    /// <summary>Tells what is there, also when it is nothing, and from then on each change.</summary>
    public Listener Listen(string path, Action<Node> changed)
    {
        List<Leaf>? last = null;
        return Listen(
            path,
            (store, _) =>
            {
                var leaves = store.Read(place, path);
                if (last?.SequenceEqual(leaves) == true)
                    return null;
                last = leaves;
                var node = new Node(KeyOf(path), leaves);
                return () => changed(node);
            }
        );
    }

    /// <summary>Tells each place that the query chooses, in its order, and from then on each new one, once.</summary>
    public Listener ListenForNew(Query query, Action<Node> added)
    {
        HashSet<string>? known = null;
        return Listen(
            query.Path,
            (store, written) =>
            {
                if (known != null && written?.Length > query.Path.Length) // one place alone: the others need no look, however many they are
                {
                    var key = written[(query.Path.Length + 1)..].Split('/')[0];
                    var child = Read(store, query.Path + "/" + key);
                    if (!child.Exists)
                        known.Remove(key);
                    return child.Exists && known.Add(key) && query.Within(child) ? () => added(child) : null;
                }
                var node = Read(store, query.Path);
                var news = known == null ? query.Choose(node).ToArray() : [.. query.Order(node).Where(child => !known.Contains(child.Key))];
                known = [.. node.Children.Select(child => child.Key)];
                return news.Length == 0
                    ? null
                    : () =>
                    {
                        foreach (var child in news)
                            added(child);
                    };
            }
        );
    }

    Listener Listen(string path, Func<Store, string?, Action?> look)
    {
        var listener = new Listener(place, path, look);
        if (Leaf.IsPath(path))
            cloud.Listen(listener);
        return listener;
    }

    Node Read(Store store, string path) => new(KeyOf(path), store.Read(place, path));

    static string KeyOf(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Sorts by the moment; the end keeps two programs apart that add in the same one.</summary>
    string NewKey()
    {
        lock (keys)
            lastKey = Math.Max(lastKey + 1, cloud.Now.Ticks);
        return $"k{lastKey:x16}{Random.Shared.Next():x8}";
    }
}
