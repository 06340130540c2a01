namespace Ferrowick.Cloud;

/// <summary>
/// All databases in one SQL table, with a row for each value. It knows nothing of the game or of rights, does at once what it is asked,
/// on any thread, and raises what goes wrong. A subclass adds what differs between SQL engines.
/// </summary>
public abstract class Store : IDisposable
{
    /// <summary>
    /// With these two indexes a query by number reads only the rows that it returns. Rows without a number are in neither.
    /// </summary>
    protected const string CreateIndexes = """
        CREATE INDEX IF NOT EXISTS by_value ON record (parent, number, path) WHERE number IS NOT NULL;
        CREATE INDEX IF NOT EXISTS by_child ON record (list_field, number, parent) WHERE list_field IS NOT NULL;
        """;

    /// <summary>The end of the statement that stores rows. Changing a row where it lies is cheaper than removing and adding it.</summary>
    protected const string OrOverwrite =
        "ON CONFLICT (path) DO UPDATE SET parent = excluded.parent, list_field = excluded.list_field, "
        + "number = excluded.number, value = excluded.value";

    /// <summary>A guess at the number of rows in a child. It decides how many rows a query by key reads at first.</summary>
    const int UsualValuesInChild = 4;

    const int ChildrenReadTogether = 256;

    /// <summary>The paths that this thread's transaction has written, or null outside of one.</summary>
    readonly ThreadLocal<List<string>?> uncommitted = new();

    /// <summary>A value as the table holds it. The three columns before the value are filled only for numbers.</summary>
    /// <param name="ListField">the grandparent and the last key: what "timestamp" has in common in all lines of one chat</param>
    protected readonly record struct Row(string Path, string? Parent, string? ListField, double? Number, byte[] Value);

    /// <summary>What a statement has selected.</summary>
    protected sealed class Rows : List<(string Path, byte[] Value)>
    {
        long bytes;

        public Rows() { }

        public Rows(IEnumerable<(string Path, byte[] Value)> rows)
            : base(rows) { }

        /// <summary>Whether there were more rows, for which there were too many bytes.</summary>
        public bool IsCut { get; set; }

        /// <summary>Adds a row, unless it is one too many.</summary>
        public void AddUpTo(long mostBytes, string path, ReadOnlySpan<byte> value)
        {
            bytes += path.Length + value.Length;
            IsCut |= bytes > mostBytes;
            if (!IsCut || Count == 0)
                Add((path, value.ToArray()));
        }
    }

    /// <summary>What one write does to the table, in stored paths.</summary>
    /// <param name="Cleared">ranges of rows to delete, from the low path up to, but not including, the high one</param>
    /// <param name="Ancestors">single rows to delete, because a path that gets children can no longer hold a value</param>
    /// <param name="Rows">these are added, or take the place of the row with their path</param>
    protected sealed record Replacement((string Low, string High)[] Cleared, string[] Ancestors, Row[] Rows);

    /// <summary>For the lines that keepers and operators write.</summary>
    internal PushKeys Keys { get; } = new();

    /// <summary>Tells the full paths that were written, here or by another program, once they can be read. On any thread.</summary>
    public event Action<IReadOnlyList<string>>? Changed;

    /// <summary>The values that a query chooses. If there are more than wanted, the result says that it is cut short.</summary>
    public Reading Read(Query query, Portion most)
    {
        var path = StoredPath.Of(query.Path);
        var rows =
            query.IsWhole ? SelectRange(path, most, fromEnd: false)
            : query.After is { } after ? SelectPage(path, after, most)
            : query.IsByNumber ? SelectByNumber(query, path, most)
            : SelectByKey(query, path, most);
        return LeavesOf(path, rows, most);
    }

    public Reading Read(Query query) => Read(query, Portion.All);

    /// <summary>All that is at each of the paths, as <see cref="Read(Query, Portion)"/> would answer.</summary>
    public Reading[] ReadEach(IReadOnlyList<string> paths, Portion most)
    {
        var stored = paths.Select(StoredPath.Of).ToArray();
        return [.. stored.Zip(SelectRanges(stored, most), (path, rows) => LeavesOf(path, rows, most))];
    }

    /// <summary>Others see all of the writes or none. Where they overlap, the later one holds.</summary>
    public void Write(IReadOnlyList<Write> writes)
    {
        if (writes.Count == 0)
            return;
        var paths = writes.Select(write => write.Path).ToArray();
        if (Paths.Overlap(paths))
        {
            Holding(paths, () => writes.ToList().ForEach(write => Write([write])));
            return;
        }
        Replace(paths, ReplacementFor(writes));
        if (uncommitted.Value is { } written)
            written.AddRange(paths);
        else
            Committed(paths);
    }

    /// <summary>
    /// Does the work in one transaction, during which nobody else writes at, above or below the paths.
    /// The work may be done again after a deadlock, so it must change nothing but the store.
    /// </summary>
    public void Holding(IReadOnlyList<string> paths, Action work)
    {
        if (uncommitted.Value != null)
        {
            Transact(paths, work);
            return;
        }
        List<string> written = uncommitted.Value = [];
        try
        {
            Transact(paths, work);
        }
        finally
        {
            uncommitted.Value = null;
        }
        if (written.Count > 0)
            Committed(written);
    }

    /// <summary>Raises <see cref="Changed"/> if another program has written and cannot say so itself. Call it about every second.</summary>
    public virtual void LookForChanges() { }

    public abstract void Dispose();

    /// <summary>
    /// Runs a statement with the parameters $1, $2 and so on, which selects the columns path and value. It stops when it has read more than
    /// so many bytes.
    /// </summary>
    protected abstract Rows Select(string sql, long mostBytes, params object[] parameters);

    /// <summary>Changes the rows in one transaction, or as a part of the one that this thread is in.</summary>
    protected abstract void Replace(IReadOnlyList<string> paths, Replacement replacement);

    /// <summary>Begins a transaction, or joins the one that this thread is in, and holds the paths until it ends.</summary>
    protected abstract void Transact(IReadOnlyList<string> paths, Action work);

    protected virtual IEnumerable<Rows> SelectRanges(string[] paths, Portion mostOfEach) =>
        paths.Select(path => SelectRange(path, mostOfEach, fromEnd: false));

    /// <summary>This program has written the paths.</summary>
    protected virtual void Committed(IReadOnlyList<string> paths) => TellChanged(paths);

    protected void TellChanged(IReadOnlyList<string> paths) => Changed?.Invoke(paths);

    protected static string EndOf(string storedPath) => storedPath + StoredPath.End;

    protected static Replacement ReplacementFor(IReadOnlyList<Write> writes)
    {
        var parents = writes.Where(write => write.Leaves.Count > 0).Select(write => Paths.Parent(write.Path)).Distinct();
        var ancestors = parents.SelectMany(parent => Paths.Ancestors(parent).Prepend(parent)).Distinct();
        return new([.. writes.Select(RangeClearedBy)], [.. ancestors.Select(StoredPath.Of)], [.. writes.SelectMany(RowsOf)]);
    }

    /// <summary>A single value overwrites its own row, so only what lies below it has to go.</summary>
    static (string Low, string High) RangeClearedBy(Write write)
    {
        var path = StoredPath.Of(write.Path);
        return (write.SingleValue == null ? path : path + StoredPath.Separator, EndOf(path));
    }

    static IEnumerable<Row> RowsOf(Write write)
    {
        var top = StoredPath.Of(write.Path);
        foreach (var (below, value) in write.Leaves)
        {
            var path = below.Length == 0 ? top : $"{top}{StoredPath.Separator}{StoredPath.Of(below)}";
            var number = value is long whole ? whole : value as double?;
            if (number is not { } finite || !double.IsFinite(finite))
            {
                yield return new(path, null, null, null, Wire.PackValue(value));
                continue;
            }

            // The children of one long list share the text of their parent.
            var isChild = below.Length > 0 && !below.Contains('/');
            var parent = isChild ? top : StoredPath.Parent(path);
            var key = Paths.LastKey(below.Length == 0 ? write.Path : below);
            var listField = key.Length <= Query.LongestField ? ListField(StoredPath.Parent(parent), key) : null;
            yield return new(path, parent, listField, finite, Wire.PackValue(value));
        }
    }

    static string ListField(string list, string key) => list + StoredPath.Separator + key;

    static Reading LeavesOf(string path, Rows rows, Portion most)
    {
        var reading = new Reading(rows.Count) { IsCut = rows.IsCut || rows.Count > most.Values };
        foreach (var (stored, value) in rows)
            reading.Add(new(StoredPath.Between(path, stored), Wire.UnpackValue(value)));
        return reading;
    }

    /// <summary>One row more than wanted, so that a reader sees whether there are more.</summary>
    Rows SelectRange(string path, Portion most, bool fromEnd) => SelectRange(path, EndOf(path), most, fromEnd);

    Rows SelectRange(string low, string high, Portion most, bool fromEnd) =>
        Select(
            $"SELECT path, value FROM record WHERE path >= $1 AND path < $2 ORDER BY path {Direction(fromEnd)} LIMIT $3",
            most.Bytes,
            low,
            high,
            most.Values + 1L
        );

    /// <summary>
    /// A page ends with a whole child. Only a child that is too large for any page stands on one of its own, and is cut short there.
    /// </summary>
    Rows SelectPage(string path, string after, Portion most)
    {
        var low = path + StoredPath.Separator + (after.Length == 0 ? "" : EndOf(StoredPath.OfKey(after)));
        var rows = SelectRange(low, EndOf(path), most, fromEnd: false);
        if (rows.IsCut || rows.Count > most.Values)
        {
            var last = ChildOf(path, rows[^1].Path);
            var inWholeChildren = rows.FindLastIndex(row => ChildOf(path, row.Path) != last) + 1;
            var staying = inWholeChildren > 0 ? inWholeChildren : Math.Min(rows.Count, most.Values);
            rows.RemoveRange(staying, rows.Count - staying);
        }
        rows.IsCut = false;
        return rows;
    }

    static string ChildOf(string list, string stored) => StoredPath.Between(list, stored).Split('/')[0];

    Rows SelectByNumber(Query query, string path, Portion most)
    {
        var limit = most.Values + 1L;
        var direction = Direction(fromEnd: query.Last != null);
        var from = query.From ?? double.MinValue;
        var to = query.To ?? double.MaxValue;
        var children = Math.Min(query.First ?? query.Last ?? limit, limit);
        if (query.ByChild == null)
            return Select(
                $"""
                SELECT path, value FROM record WHERE parent = $1 AND number >= $2 AND number <= $3
                ORDER BY number {direction}, path {direction} LIMIT $4
                """,
                most.Bytes,
                path,
                from,
                to,
                children
            );
        var numbers = Select(
            $"""
            SELECT path, value FROM record WHERE list_field = $1 AND number >= $2 AND number <= $3
            ORDER BY number {direction}, parent {direction} LIMIT $4
            """,
            most.Bytes,
            ListField(path, query.ByChild),
            from,
            to,
            children
        );

        // In groups, so that the children of a list cannot fill the memory before they are counted.
        Rows rows = new() { IsCut = numbers.IsCut };
        foreach (var group in numbers.Select(row => StoredPath.Parent(row.Path)).Chunk(ChildrenReadTogether))
        {
            foreach (var child in SelectRanges(group, most))
            {
                foreach (var (valuePath, value) in child)
                    rows.AddUpTo(most.Bytes, valuePath, value);
                rows.IsCut |= child.IsCut;
            }
            if (rows.IsCut)
                break;
        }
        return rows;
    }

    /// <summary>
    /// The number of rows in a child is unknown, so this reads ever more rows until it reaches the child after the wanted ones.
    /// </summary>
    Rows SelectByKey(Query query, string path, Portion most)
    {
        var wanted = query.First ?? query.Last ?? 0;
        for (var count = (wanted + 1L) * UsualValuesInChild; ; count *= UsualValuesInChild)
        {
            var portion = most with { Values = (int)Math.Min(count, most.Values) };
            var rows = SelectRange(path, portion, fromEnd: query.Last != null);
            var children = rows.GroupBy(row => ChildOf(path, row.Path)).ToList();
            var hasAll = children.Count > wanted;
            if (hasAll || rows.IsCut || rows.Count <= portion.Values || portion == most)
                return new(children.Take(wanted).SelectMany(child => child)) { IsCut = rows.IsCut && !hasAll };
        }
    }

    static string Direction(bool fromEnd) => fromEnd ? "DESC" : "ASC";
}
