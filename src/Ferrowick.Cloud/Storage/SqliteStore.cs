using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Ferrowick.Cloud;

/// <summary>
/// The store in one SQLite file, which several programs may share.
/// It opens the file when it is needed, also after it was disposed.
/// </summary>
/// <param name="file">null keeps the records in memory only</param>
public sealed class SqliteStore(string? file) : Store
{
    const int SecondsToWaitForOthers = 5;
    const int LooksAtEmptyFile = 20;
    static readonly TimeSpan BetweenLooks = TimeSpan.FromMilliseconds(100);
    const int PlayerCacheKibibytes = 2 * 1024;

    /// <summary>Enough to renumber a board of 100,000 without writing the same pages over and over.</summary>
    const int ServerCacheKibibytes = 64 * 1024;

    readonly Lock gate = new();
    SqliteLine? line;

    readonly Lock readingGate = new();
    SqliteLine? readingLine;

    SQLitePCL.sqlite3_stmt? insert;
    bool inTransaction;
    long? seenVersion;

    /// <summary>
    /// Whether the file holds the records of many. Then a damaged one is left to the operator. A player's own file is set aside when it is
    /// damaged, and a new one is begun.
    /// </summary>
    public bool ServesMany { get; init; }

    /// <summary>
    /// The path of a value that every player's own file holds soon after it was begun. Until then the file counts as new: the program that
    /// began it may have ended, or had no room for more.
    /// </summary>
    public string? BeginsWith { get; init; }

    /// <summary>
    /// Is called when a player's own file is new, because there was none, or nothing in it, or nothing that could be read. Only what could
    /// not be read is kept, and then this hears true.
    /// </summary>
    public Action<bool>? Begun { get; init; }

    /// <summary>Whether the error says that the file, or the folder around it, is write-protected.</summary>
    public static bool IsWriteProtected(Exception error) =>
        error is UnauthorizedAccessException or SqliteException { SqliteErrorCode: SQLITE_READONLY or SQLITE_CANTOPEN };

    public override void LookForChanges()
    {
        var changed = false;
        Use(() =>
        {
            var version = DataVersion();
            changed = version != seenVersion;
            seenVersion = version;
        });
        if (changed)
            TellChanged([Paths.Everything]);
    }

    public override void Dispose()
    {
        lock (readingGate)
        {
            readingLine?.Dispose();
            readingLine = null;
        }
        lock (gate)
        {
            insert?.Dispose();
            insert = null;
            line?.Dispose();
            line = null;
        }
    }

    protected override Rows Select(string sql, long mostBytes, params object[] parameters)
    {
        Rows rows = [];
        ReadOn(line =>
        {
            rows = [];
            using var reader = line.Command(sql, parameters).ExecuteReader();
            var row = reader.Handle;
            while (!rows.IsCut && reader.Read())
                rows.AddUpTo(mostBytes, sqlite3_column_text(row, 0).utf8_to_string(), sqlite3_column_blob(row, 1));
        });
        return rows;
    }

    /// <summary>Hundreds of small reads in a row would else take the lock as often, and hardly let anybody else in.</summary>
    protected override IEnumerable<Rows> SelectRanges(string[] paths, Portion mostOfEach)
    {
        List<Rows> ranges = [];
        ReadOn(_ => ranges = [.. base.SelectRanges(paths, mostOfEach)]);
        return ranges;
    }

    /// <summary>
    /// A server reads on a connection of its own, so that nobody who reads waits until another's write is on the disk. What is read within
    /// a transaction is a part of it.
    /// </summary>
    void ReadOn(Action<SqliteLine> read)
    {
        if (!ServesMany || file == null || gate.IsHeldByCurrentThread)
        {
            Use(() => read(line!));
            return;
        }

        // The writing connection prepares the file first.
        if (Volatile.Read(ref readingLine) == null)
            Use(() => { });
        lock (readingGate)
        {
            readingLine ??= new(SettingsFor(file, SqliteOpenMode.ReadOnly));
            read(readingLine);
        }
    }

    protected override void Replace(IReadOnlyList<string> paths, Replacement replacement) => Transact(paths, () => Apply(replacement));

    /// <summary>SQLite has one writer at a time, so every transaction holds all paths.</summary>
    protected override void Transact(IReadOnlyList<string> paths, Action work) => Use(() => InTransaction(work));

    void Apply(Replacement replacement)
    {
        foreach (var (low, high) in replacement.Cleared)
            Run("DELETE FROM record WHERE path >= $1 AND path < $2", low, high);
        foreach (var path in replacement.Ancestors)
            Run("DELETE FROM record WHERE path = $1", path);
        foreach (var row in replacement.Rows)
            Insert(row);
    }

    /// <summary>Calls SQLite directly, because a <see cref="SqliteCommand"/> would cost more for each row than the insert itself.</summary>
    void Insert(Row row)
    {
        if (insert == null)
        {
            Check(sqlite3_prepare_v2(line!.Handle, $"INSERT INTO record VALUES (?, ?, ?, ?, ?) {OrOverwrite}", out var statement));
            insert = statement;
        }
        try
        {
            Check(sqlite3_bind_text(insert, 1, row.Path));
            Check(row.Parent == null ? sqlite3_bind_null(insert, 2) : sqlite3_bind_text(insert, 2, row.Parent));
            Check(row.ListField == null ? sqlite3_bind_null(insert, 3) : sqlite3_bind_text(insert, 3, row.ListField));
            Check(row.Number is { } number ? sqlite3_bind_double(insert, 4, number) : sqlite3_bind_null(insert, 4));
            Check(sqlite3_bind_blob(insert, 5, row.Value));
            Check(sqlite3_step(insert));
        }
        finally
        {
            sqlite3_reset(insert);
        }
    }

    void Check(int result)
    {
        if (result is not (SQLITE_OK or SQLITE_DONE))
            SqliteException.ThrowExceptionForRC(result, line!.Handle);
    }

    void InTransaction(Action work)
    {
        if (inTransaction)
        {
            work();
            return;
        }
        Run("BEGIN IMMEDIATE");
        inTransaction = true;
        try
        {
            work();
            Run("COMMIT");
        }
        finally
        {
            inTransaction = false;

            // After some errors SQLite has rolled back by itself.
            if (sqlite3_get_autocommit(line!.Handle) == 0)
                Run("ROLLBACK");
        }
    }

    /// <summary>Does the work with the file open. Damage may show anywhere in a file, not only when it is opened.</summary>
    void Use(Action work)
    {
        lock (gate)
        {
            try
            {
                Open();
                work();
            }
            catch (SqliteException error) when (error.SqliteErrorCode is (SQLITE_CORRUPT or SQLITE_NOTADB) && !ServesMany && !inTransaction)
            {
                SetAside();
                Open(replacesDamaged: true);
                work();
            }
            catch (SqliteException error) when (error.SqliteErrorCode == SQLITE_READONLY && !ServesMany)
            {
                // A connection that was opened while the file was write-protected never writes. The next call opens another one.
                if (!inTransaction)
                    Dispose();
                throw;
            }
        }
    }

    void Open(bool replacesDamaged = false)
    {
        if (line != null)
            return;
        if (file != null)
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        if (ServesMany && WasEmptied())
            throw new SqliteException($"{file} is empty, so its records are lost.", SQLITE_NOTADB);
        var isNew = file != null && IsMissingOrEmpty();
        if (file != null && !ServesMany)
            LiftWriteProtection();
        line = new(SettingsFor(file ?? ":memory:", SqliteOpenMode.ReadWriteCreate));
        try
        {
            // With a write-ahead log others may read while this connection writes. Each write is flushed before it is confirmed: the game
            // then forgets that a duel's points were on their way, and no power cut may take them.
            line.Run(
                $"""
                PRAGMA synchronous = FULL;
                PRAGMA journal_mode = WAL;
                PRAGMA cache_size = -{(ServesMany ? ServerCacheKibibytes : PlayerCacheKibibytes)};
                CREATE TABLE IF NOT EXISTS record (
                    path TEXT PRIMARY KEY, parent TEXT, list_field TEXT, number REAL, value BLOB
                ) WITHOUT ROWID;
                {CreateIndexes}
                """
            );
            if (HasEarlierTable())
                InTransaction(TakeOverEarlierTable);

            isNew |= file != null && BeginsWith is { } first && !Holds(first);
            seenVersion = DataVersion();
        }
        catch
        {
            Dispose();
            // A full disk leaves an empty file, which the next start of a server would take for an emptied one.
            if (ServesMany && isNew && IsMissingOrEmpty())
                File.Delete(file!);
            throw;
        }
        if (!isNew)
            return;
        TellChanged([Paths.Everything]);
        Begun?.Invoke(replacesDamaged);
    }

    static SqliteConnectionStringBuilder SettingsFor(string source, SqliteOpenMode mode) =>
        new()
        {
            DataSource = source,
            Mode = mode,
            Pooling = false,
            DefaultTimeout = SecondsToWaitForOthers,
        };

    bool IsMissingOrEmpty() => new FileInfo(file!) is not { Exists: true, Length: > 0 };

    /// <summary>
    /// SQLite takes an empty file for a new one. But a program that begins one fills it at once, so a file that stays empty was emptied.
    /// </summary>
    bool WasEmptied()
    {
        for (var look = 0; look < LooksAtEmptyFile; look++)
        {
            if (!File.Exists(file) || new FileInfo(file).Length > 0)
                return false;
            Thread.Sleep(BetweenLooks);
        }
        return true;
    }

    /// <summary>The damaged file is kept, in case somebody can still read it, and so are those that were damaged before.</summary>
    void SetAside()
    {
        Dispose();
        var aside = $"{file}.broken";
        for (var number = 2; File.Exists(aside); number++)
            aside = $"{file}.broken{number}";
        foreach (var ending in FileEndings)
            File.Move(file + ending, aside + ending, overwrite: true);
    }

    /// <summary>What a player has copied from a read-only disc is marked as read-only too. A file that is not his own stays as it is.</summary>
    void LiftWriteProtection()
    {
        foreach (var path in FileEndings.Select(ending => file + ending))
            try
            {
                if (File.GetAttributes(path) is var attributes && attributes.HasFlag(FileAttributes.ReadOnly))
                    File.SetAttributes(path, attributes & ~FileAttributes.ReadOnly);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>SQLite keeps up to two more files beside the one with the records.</summary>
    IEnumerable<string> FileEndings => new[] { "", "-wal", "-shm" }.Where(ending => File.Exists(file + ending));

    bool Holds(string path) => Command("SELECT 1 FROM record WHERE path = $1", StoredPath.Of(path)).ExecuteScalar() != null;

    bool HasEarlierTable() => Command("SELECT 1 FROM sqlite_schema WHERE name = 'leaf'").ExecuteScalar() != null;

    /// <summary>Earlier builds kept their values in a table without indexes. It holds copies of the player's save.</summary>
    void TakeOverEarlierTable()
    {
        // Another program may have done it while this one waited for its turn.
        if (!HasEarlierTable())
            return;
        List<Write> writes = [];
        using (var reader = Command("SELECT place || '/' || path, truth, value FROM leaf").ExecuteReader())
        {
            while (reader.Read())
                writes.Add(Cloud.Write.Of(reader.GetString(0), reader.IsDBNull(1) ? reader.GetValue(2) : reader.GetBoolean(1)));
        }
        Apply(ReplacementFor(writes.FindAll(write => write.IsSound)));
        Run("DROP TABLE leaf");
    }

    /// <summary>A number that changes when another program writes.</summary>
    long DataVersion() => (long)Command("PRAGMA data_version").ExecuteScalar()!;

    void Run(string sql, params object[] parameters) => Command(sql, parameters).ExecuteNonQuery();

    SqliteCommand Command(string sql, params object[] parameters) => line!.Command(sql, parameters);
}
