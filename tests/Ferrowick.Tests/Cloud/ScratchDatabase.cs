using Npgsql;

namespace Ferrowick.Tests;

/// <summary>An empty PostgreSQL database for one test or measurement, which is dropped afterwards.</summary>
public sealed class ScratchDatabase : IDisposable
{
    const int SecondsForABusyDisk = 180;
    const string Variable = "FERROWICK_TEST_DATABASE";
    public const string HowToOffer =
        $"There is no PostgreSQL: set {Variable} to a connection string, or run this through .ci/with-postgres.";

    readonly string name = $"scratch_{Guid.NewGuid():N}";

    public ScratchDatabase()
    {
        Administer($"CREATE DATABASE {name}");
        ConnectionString = new NpgsqlConnectionStringBuilder(Offered) { Database = name }.ConnectionString;
    }

    public static bool IsOffered => !string.IsNullOrEmpty(Offered);

    public string ConnectionString { get; }

    static string? Offered => Environment.GetEnvironmentVariable(Variable);

    /// <summary>Ends every connection to it, as a restart of PostgreSQL would.</summary>
    public void CutConnections() => Administer($"SELECT pg_terminate_backend(pid, 5000) FROM pg_stat_activity WHERE datname = '{name}'");

    public void Dispose() => Administer($"DROP DATABASE {name} WITH (FORCE)");

    static void Administer(string sql)
    {
        using var connection = new NpgsqlConnection(Offered);
        connection.Open();
        using var command = new NpgsqlCommand(sql, connection) { CommandTimeout = SecondsForABusyDisk };
        command.ExecuteNonQuery();
    }
}
