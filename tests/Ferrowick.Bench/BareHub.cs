using System.Data.Common;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.SignalR;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Npgsql;

namespace Ferrowick.Bench;

/// <summary>
/// What the crowd is measured against: the plain libraries, with one statement for each call, no rights and no listeners.
/// </summary>
sealed class BareHub(DbDataSource source) : Hub
{
    /// <summary>With this word the bench starts itself as such a server.</summary>
    public const string Command = "bare-hub";

    // The names of its settings: a connection string for one of the two
    public const string Postgres = "BarePostgres";
    public const string Sqlite = "BareSqlite";

    /// <summary>SQLite has one writer, and those who find it busy sleep for a long time.</summary>
    static SemaphoreSlim? oneAtATime;

    public static void Serve(string url)
    {
        var postgres = Environment.GetEnvironmentVariable($"FERROWICK_{Postgres}");
        var source =
            postgres != null
                ? NpgsqlDataSource.Create($"{postgres};Max Auto Prepare=8;No Reset On Close=true;Maximum Pool Size=16")
                : SqliteFactory.Instance.CreateDataSource(Environment.GetEnvironmentVariable($"FERROWICK_{Sqlite}")!);
        const string Table = "CREATE TABLE IF NOT EXISTS bare (path text PRIMARY KEY, value text)";
        using (var setUp = source.CreateCommand(postgres != null ? Table : $"PRAGMA journal_mode = WAL; {Table}"))
            setUp.ExecuteNonQuery();
        oneAtATime = postgres == null ? new(1) : null;

        var builder = WebApplication.CreateSlimBuilder();
        builder.WebHost.UseUrls(url);
        builder.Logging.AddFilter("Microsoft.AspNetCore", LogLevel.Warning);
        builder.Services.AddSingleton(source).AddSignalR().AddMessagePackProtocol();
        var server = builder.Build();
        server.MapHub<BareHub>("");
        server.Run();
    }

    public Task<string?> Get(string path) => Run("SELECT value FROM bare WHERE path = @p0", path);

    public Task<string?> Set(string path, string value) =>
        Run("INSERT INTO bare VALUES (@p0, @p1) ON CONFLICT (path) DO UPDATE SET value = @p1", path, value);

    async Task<string?> Run(string sql, params string[] values)
    {
        if (oneAtATime != null)
            await oneAtATime.WaitAsync();
        try
        {
            await using var connection = await source.OpenConnectionAsync();
            await using var command = connection.CreateCommand();
            command.CommandText = sql;
            foreach (var (number, value) in values.Index())
            {
                var parameter = command.CreateParameter();
                parameter.ParameterName = $"@p{number}";
                parameter.Value = value;
                command.Parameters.Add(parameter);
            }
            return await command.ExecuteScalarAsync() as string;
        }
        finally
        {
            oneAtATime?.Release();
        }
    }
}
