namespace Ferrowick.Cloud;

/// <summary>
/// One database as keepers and operators see it: straight on the store, without any check of rights.
/// It offers the steps of a <see cref="Database"/>, but does them at once and throws on an error. Listeners hear what it writes.
/// </summary>
/// <param name="now">the cloud's clock, in universal time</param>
public sealed class Records(Store store, Func<DateTime> now, string database = Databases.Default)
{
    /// <summary>Nothing is stored at this path. It is only locked, so that two calls of <see cref="Together"/> never run at once.</summary>
    const string TurnOfTogether = $"{Databases.Operators}/Together";

    static readonly Portion Page = new(Values: 20_000, Bytes: 1024 * 1024);

    public DateTime Now => now();

    /// <param name="other">one of the <see cref="Databases"/></param>
    public Records In(string other) => new(store, now, other);

    public Node Get(string path) => Read(new(path));

    public IReadOnlyList<Node> Get(Query query) => query.Choose(Read(query));

    /// <summary>The children of a path that are single values. For a long list this costs far less than its nodes would.</summary>
    internal IEnumerable<Leaf> Values(string path) => PagesOf(path).SelectMany(page => page.Where(leaf => !leaf.Path.Contains('/')));

    /// <summary>
    /// The children of a list of any length, in the order of their keys. They are read in pages, so only a few are in memory at a time.
    /// One that holds more than a page comes cut short.
    /// </summary>
    internal IEnumerable<Node> Walk(string path)
    {
        foreach (var page in PagesOf(path))
        foreach (var child in new Node("", page).Children)
            yield return child;
    }

    /// <summary>Whether a game can read all that is at a path at once, with the usual limits.</summary>
    public bool FitIntoAnswer(string path) => !store.Read(new Query(path).In(database), Page).IsCut;

    public void Set(string path, object? value) => store.Write([WriteOf(path, value)]);

    public void Remove(string path) => Set(path, null);

    public void Update(IReadOnlyDictionary<string, object?> values) =>
        store.Write([.. values.Select(entry => WriteOf(entry.Key, entry.Value))]);

    public string Push(string path, object value)
    {
        var key = NextKey();
        Set($"{path}/{key}", value);
        return key;
    }

    internal string NextKey() => store.Keys.Next(Now);

    public void Add(string path, long amount) => store.Add(WriteOf(path, amount).Path, amount);

    /// <summary>Sets the path only if nothing is there, and says whether it did.</summary>
    public bool Create(string path, object value) => store.Create(WriteOf(path, value));

    public Node Take(string path) => new(Paths.LastKey(path), store.Take(WriteOf(path, null).Path));

    /// <summary>
    /// Does the work in one transaction over all databases. No two of these run at once, not even on different servers.
    /// The work may be done again after a deadlock, so it must change nothing but records.
    /// </summary>
    public void Together(Action work) => store.Holding([TurnOfTogether], work);

    IEnumerable<Reading> PagesOf(string path)
    {
        for (var after = ""; ; )
        {
            var page = store.Read(new Query(path) { After = after }.In(database), Page);
            if (page.Count == 0)
                yield break;
            yield return page;
            after = page[^1].Path.Split('/')[0];
        }
    }

    Node Read(Query query) =>
        query.IsSound
            ? new(Paths.LastKey(query.Path), store.Read(query.In(database)))
            : throw new ArgumentException($"\"{query.Path}\" cannot be read: a key is empty, or the query contradicts itself.");

    Write WriteOf(string path, object? value) =>
        Write.Of($"{database}/{path}", value) is { IsSound: true } write
            ? write.At(Now)
            : throw new ArgumentException($"\"{path}\" cannot be written: a key is empty or holds a control character.");
}
