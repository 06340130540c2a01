using Microsoft.Data.Sqlite;

namespace Ferrowick.Cloud;

/// <summary>The databases in one SQLite file, a row for each value. It does at once what it is asked, on one thread at a time, and raises what goes wrong.</summary>
sealed class Store : IDisposable
{
    const int NotDatabase = 26,
        Corrupt = 11;

    // What lies below a path are the paths from "path/" up to "path0": the sign after the slash. The wider range in front lets the table be entered at the right row
    const string Below = "place = $place AND path >= $path AND path < $path || '0' AND (path = $path OR path > $path || '/')";

    readonly SqliteConnection connection;
    long version;

    /// <param name="file">none: nothing is kept</param>
    public static Store Open(string? file)
    {
        try
        {
            return new(file);
        }
        catch (SqliteException error) when (file != null && error.SqliteErrorCode is NotDatabase or Corrupt)
        {
            foreach (var end in new[] { "", "-wal", "-shm" }) // kept, in case somebody can still read it
                if (File.Exists(file + end))
                    File.Move(file + end, $"{file}.broken{end}", true);
            return new(file);
        }
    }

    Store(string? file)
    {
        if (file != null)
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        connection = new(
            new SqliteConnectionStringBuilder
            {
                DataSource = file ?? ":memory:",
                Pooling = false,
                DefaultTimeout = 5,
            }.ToString()
        );
        try
        {
            connection.Open();
            Run("PRAGMA journal_mode = WAL"); // another program may read while this one writes
            Run("PRAGMA synchronous = NORMAL");
            Run("CREATE TABLE IF NOT EXISTS leaf (place TEXT, path TEXT, truth INTEGER, value, PRIMARY KEY (place, path)) WITHOUT ROWID");
            version = Version;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Whether another program has written since this was last asked.</summary>
    public bool ChangedElsewhere => version != (version = Version);

    long Version
    {
        get
        {
            using var command = Command("PRAGMA data_version");
            return (long)command.ExecuteScalar()!;
        }
    }

    public List<Leaf> Read(string place, string path)
    {
        using var command = Command($"SELECT path, truth, value FROM leaf WHERE {Below}", ("$place", place), ("$path", path));
        using var reader = command.ExecuteReader();
        var leaves = new List<Leaf>();
        while (reader.Read())
        {
            var found = reader.GetString(0);
            leaves.Add(
                new(
                    found.Length == path.Length ? "" : found[(path.Length + 1)..],
                    reader.IsDBNull(1) ? reader.GetValue(2) : reader.GetInt64(1) == 1
                )
            );
        }
        return leaves;
    }

    /// <summary>Other programs see all of what it does or nothing.</summary>
    public void Together(Action work)
    {
        using var transaction = connection.BeginTransaction(deferred: false);
        work();
        transaction.Commit();
    }

    /// <summary>These values take the place of all that is there.</summary>
    public void Write(string place, string path, List<Leaf> leaves)
    {
        Run($"DELETE FROM leaf WHERE {Below}", ("$place", place), ("$path", path));
        if (leaves.Count == 0)
            return;
        for (var end = path.LastIndexOf('/'); end > 0; end = path.LastIndexOf('/', end - 1)) // what has something below it is no value any more
            Run("DELETE FROM leaf WHERE place = $place AND path = $path", ("$place", place), ("$path", path[..end]));
        foreach (var (end, value) in leaves)
            Run(
                "INSERT OR REPLACE INTO leaf VALUES ($place, $path, $truth, $value)",
                ("$place", place),
                ("$path", end.Length > 0 ? path + "/" + end : path),
                (
                    "$truth",
                    value is bool truth
                        ? truth
                            ? 1
                            : 0
                        : DBNull.Value
                ),
                ("$value", value is bool ? DBNull.Value : value)
            );
    }

    void Run(string words, params (string Name, object Value)[] values)
    {
        using var command = Command(words, values);
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string words, params (string Name, object Value)[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = words;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        return command;
    }

    public void Dispose() => connection.Dispose();
}
