using Ferrowick.Cloud;
using Ferrowick.Server;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.Hosting;

namespace Ferrowick.Tests;

/// <summary>Real servers on loopback, inside the test's process and on its clock: one on SQLite, or two on PostgreSQL.</summary>
public sealed class TestServers : IDisposable
{
    const string AnyFreePort = "http://127.0.0.1:0";

    static readonly IConfiguration Quiet = new ConfigurationBuilder()
        .AddInMemoryCollection([new("Logging:LogLevel:Default", "None")])
        .Build();

    readonly Store[] stores;
    readonly WebApplication[] servers;
    int joined;

    public TestServers(CloudPlace place, string folder, ServerSettings settings, Func<DateTime> now, Action<Records>? keep)
    {
        if (settings.Urls == ServerSettings.UsualUrl)
            settings = settings with { Urls = AnyFreePort };
        Database = place == CloudPlace.TwoServersOnPostgres ? new() : null;
        stores =
            Database == null
                ? [new SqliteStore(Path.Combine(folder, "cloud.db")) { ServesMany = true }]
                : [new PostgresStore(Database.ConnectionString), new PostgresStore(Database.ConnectionString)];
        servers = Array.ConvertAll(stores, store => CloudServer.Build(settings, store, now, keep, Quiet));
        Task.Run(() => Task.WhenAll(servers.Select(server => server.StartAsync()))).Wait();
        Records = new(stores[0], now);
    }

    public Records Records { get; }
    public ScratchDatabase? Database { get; }

    public RemoteCloud Next() => RemoteCloud.At(servers[joined++ % servers.Length].Urls.Single())!;

    public void Dispose()
    {
        Task.Run(() => Task.WhenAll(servers.Select(server => server.StopAsync()))).Wait();
        foreach (IHost server in servers)
            server.Dispose();
        foreach (var store in stores)
            store.Dispose();
        Database?.Dispose();
    }
}
