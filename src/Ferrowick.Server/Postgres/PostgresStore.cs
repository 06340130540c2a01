using Npgsql;

namespace Ferrowick.Server;

/// <summary>The store in PostgreSQL, which any number of servers can share.</summary>
public sealed class PostgresStore : Store
{
    const int MostTries = 5;

    // Servers that start at the same moment take turns. The "C" collation orders paths by their bytes, as the store needs.
    const string CreateTable = """
        SELECT pg_advisory_xact_lock(0);
        CREATE TABLE IF NOT EXISTS record (
            path text COLLATE "C" PRIMARY KEY, parent text COLLATE "C", list_field text COLLATE "C",
            number double precision, value bytea NOT NULL
        );
        """;

    // Every statement here is a walk along an index. A plan made while the table was small must stay right when it is large.
    // A server that hangs in a transaction must not hold its paths for ever.
    const string SetUpConnection = """
        SET enable_seqscan = off; SET enable_bitmapscan = off; SET enable_sort = off; SET jit = off;
        SET plan_cache_mode = force_generic_plan; SET idle_in_transaction_session_timeout = '60s'
        """;

    const string Lock = """
        SELECT CASE WHEN alone THEN pg_advisory_xact_lock(hashtextextended(path, 0))
                    ELSE pg_advisory_xact_lock_shared(hashtextextended(path, 0)) END
        FROM unnest($1, $2) AS wanted (path, alone)
        """;

    // The OFFSET keeps the planner from turning the search for each range into a walk through the whole table.
    const string Delete = """
        DELETE FROM record WHERE path = ANY ($3 || ARRAY(
            SELECT found.path FROM unnest($1, $2) AS range (low, high),
            LATERAL (SELECT path FROM record WHERE path >= low AND path < high OFFSET 0) AS found
        ))
        """;

    const string Insert = $"INSERT INTO record SELECT * FROM unnest($1, $2, $3, $4, $5) {OrOverwrite}";

    const string SelectEachRange = """
        SELECT found.path, found.value, range.place FROM unnest($1, $2) WITH ORDINALITY AS range (low, high, place),
        LATERAL (SELECT path, value FROM record WHERE path >= low AND path < high ORDER BY path LIMIT $3) AS found
        """;

    readonly NpgsqlDataSource source;
    readonly ChangeNotices notices;
    readonly ThreadLocal<Transaction?> current = new();

    sealed record Transaction(NpgsqlConnection Connection, PathLocks Locks);

    /// <summary>Connects, and makes the table if it is missing.</summary>
    public PostgresStore(string connectionString)
    {
        var settings = new NpgsqlConnectionStringBuilder(connectionString) { MaxAutoPrepare = 32, NoResetOnClose = true };
        source = new NpgsqlDataSourceBuilder(settings.ConnectionString)
            .UsePhysicalConnectionInitializer(
                connection => Run(connection, SetUpConnection),
                _ => throw new NotSupportedException("The store is used synchronously.")
            )
            .Build();
        using (var connection = source.OpenConnection())
        {
            // Making an index waits for all writers and holds up the next ones, even if it is there already.
            using var exists = new NpgsqlCommand("SELECT to_regclass('record') IS NOT NULL", connection);
            if (exists.ExecuteScalar() is false)
                Run(connection, CreateTable + CreateIndexes);
        }
        notices = new(connectionString, TellChanged);
    }

    public override void Dispose()
    {
        notices.Dispose();
        source.Dispose();
    }

    protected override Rows Select(string sql, long mostBytes, params object[] parameters)
    {
        Rows rows = [];
        Read(sql, parameters, reader => AddRow(rows, reader, mostBytes));
        return rows;
    }

    protected override IEnumerable<Rows> SelectRanges(string[] paths, Portion mostOfEach)
    {
        var ranges = Array.ConvertAll(paths, _ => new Rows());
        if (paths.Length > 0)
            Read(
                SelectEachRange,
                [paths, Array.ConvertAll(paths, EndOf), mostOfEach.Values + 1L],
                reader => AddRow(ranges[reader.GetInt64(2) - 1], reader, mostOfEach.Bytes)
            );
        return ranges;
    }

    /// <summary>A batch is one transaction and one trip to the database.</summary>
    protected override void Replace(IReadOnlyList<string> paths, Replacement replacement)
    {
        if (current.Value is { } transaction)
        {
            Send(transaction);
            return;
        }
        TryAgainAfterDeadlock(() =>
        {
            using var connection = source.OpenConnection();
            Send(new(connection, new()));
        });

        void Send(Transaction into)
        {
            var (cleared, ancestors, rows) = replacement;
            RunBatch(
                into.Connection,
                Locking(into.Locks, paths),
                Statement(Delete, Array.ConvertAll(cleared, range => range.Low), Array.ConvertAll(cleared, range => range.High), ancestors),
                Statement(
                    Insert,
                    Array.ConvertAll(rows, row => row.Path),
                    Array.ConvertAll(rows, row => row.Parent),
                    Array.ConvertAll(rows, row => row.ListField),
                    Array.ConvertAll(rows, row => row.Number),
                    Array.ConvertAll(rows, row => row.Value)
                )
            );
        }
    }

    protected override void Transact(IReadOnlyList<string> paths, Action work)
    {
        if (current.Value is { } joined)
        {
            RunBatch(joined.Connection, Locking(joined.Locks, paths));
            work();
            return;
        }
        TryAgainAfterDeadlock(() =>
        {
            using var connection = source.OpenConnection();
            using var transaction = connection.BeginTransaction();
            current.Value = new(connection, new());
            try
            {
                Transact(paths, work);
                transaction.Commit();
            }
            finally
            {
                current.Value = null;
            }
        });
    }

    protected override void Committed(IReadOnlyList<string> paths)
    {
        base.Committed(paths);
        notices.Send(paths);
    }

    void Read(string sql, object[] parameters, Action<NpgsqlDataReader> take)
    {
        using var borrowed = current.Value == null ? source.OpenConnection() : null;
        using var command = new NpgsqlCommand(sql, borrowed ?? current.Value!.Connection);
        foreach (var parameter in parameters)
            command.Parameters.Add(new() { Value = parameter });
        using var reader = command.ExecuteReader();
        while (reader.Read())
            take(reader);
    }

    /// <summary>Rows beyond the wanted bytes still come over the line, but are never all in memory.</summary>
    static void AddRow(Rows rows, NpgsqlDataReader reader, long mostBytes)
    {
        if (!rows.IsCut)
            rows.AddUpTo(mostBytes, reader.GetString(0), reader.GetFieldValue<byte[]>(1));
    }

    static NpgsqlBatchCommand Locking(PathLocks locks, IReadOnlyList<string> paths)
    {
        var wanted = locks.Take(paths);
        return Statement(Lock, wanted.Keys.ToArray(), wanted.Values.ToArray());
    }

    static NpgsqlBatchCommand Statement(string sql, params object[] parameters)
    {
        var statement = new NpgsqlBatchCommand(sql);
        foreach (var parameter in parameters)
            statement.Parameters.Add(new() { Value = parameter });
        return statement;
    }

    static void RunBatch(NpgsqlConnection connection, params NpgsqlBatchCommand[] statements)
    {
        using var batch = new NpgsqlBatch(connection);
        foreach (var statement in statements)
            batch.BatchCommands.Add(statement);
        batch.ExecuteNonQuery();
    }

    static void Run(NpgsqlConnection connection, string sql)
    {
        using var command = new NpgsqlCommand(sql, connection);
        command.ExecuteNonQuery();
    }

    static void TryAgainAfterDeadlock(Action work)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                work();
                return;
            }
            catch (PostgresException error) when (error.SqlState == PostgresErrorCodes.DeadlockDetected && tries < MostTries)
            {
                // PostgreSQL has undone this transaction so that the other one can finish.
            }
        }
    }
}
