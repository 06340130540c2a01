using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Ferrowick.Cloud;

/// <summary>An open connection, with the statements that were prepared on it. One thread at a time may use it.</summary>
sealed class SqliteLine : IDisposable
{
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    public SqliteLine(SqliteConnectionStringBuilder settings)
    {
        connection = new(settings.ToString());
        try
        {
            connection.Open();
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    public sqlite3 Handle => connection.Handle!;

    /// <summary>Runs statements that are needed only once.</summary>
    public void Run(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// <param name="parameters">for $1, $2 and so on</param>
    public SqliteCommand Command(string sql, params object[] parameters)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            prepared[sql] = command = connection.CreateCommand();
            command.CommandText = sql;
            for (var number = 1; number <= parameters.Length; number++)
                command.Parameters.Add(new() { ParameterName = $"${number}" });
        }
        for (var i = 0; i < parameters.Length; i++)
            command.Parameters[i].Value = parameters[i];
        return command;
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values)
            command.Dispose();
        connection.Dispose();
    }
}
