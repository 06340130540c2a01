using Ferrowick.Cloud;
using Ferrowick.Server;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.Configuration;
using Microsoft.Extensions.Hosting;

namespace Ferrowick.Tests;

/// <summary>
/// Real servers on loopback, inside the test's process and on its clock: one on SQLite, or two on PostgreSQL.
/// Players who connect to this join them in turn.
/// </summary>
public sealed class TestServers : ICloud, IDisposable
{
    const string AnyFreePort = "http://127.0.0.1:0";

    /// <summary>The games of a test play many seconds in one, so their calls must not be counted by the machine's clock.</summary>
    public static readonly ServerSettings WithoutRateLimits = new()
    {
        Limits = new()
        {
            CallsPerSecond = 100_000,
            CallsAtOnce = 100_000,
            RequestsPerSecond = 100_000,
            EntriesAtOnce = 100_000,
            NewPlayersPerHour = 100_000,
            BytesPerMinute = int.MaxValue,
        },
    };

    static readonly IConfiguration Quiet = new ConfigurationBuilder()
        .AddInMemoryCollection([new("Logging:LogLevel:Default", "None")])
        .Build();

    static readonly Topic EmptyPlace = new(new($"{Databases.Default}/000-WorldEvents/Nothing"), ForNew: false);

    readonly Store[] stores;
    readonly WebApplication[] servers;
    readonly List<ILine> lines = [];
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

    /// <summary>The server whose turn it is.</summary>
    public RemoteCloud Next() => RemoteCloud.At(servers[joined++ % servers.Length].Urls.Single())!;

    /// <summary>Returns when the line is up. On a busy machine that may take longer than a game's first calls would wait.</summary>
    public ILine Connect(Task<Identity> player, Action<Exception> trouble)
    {
        var line = Next().Connect(player, trouble);
        lines.Add(line);
        AwaitWelcome([line]);
        return line;
    }

    /// <summary>Returns when every player has been told all that his own server knew at the call.</summary>
    public void AwaitNews() => AwaitWelcome(lines.FindAll(line => line.IsUp));

    public void Dispose()
    {
        Task.Run(() => Task.WhenAll(servers.Select(server => server.StopAsync()))).Wait();
        foreach (IHost server in servers)
            server.Dispose();
        foreach (var store in stores)
            store.Dispose();
        Database?.Dispose();
    }

    /// <summary>
    /// Waits for the first news of a new listener on each line. A server sends pending changes before that, so they have arrived too.
    /// </summary>
    static void AwaitWelcome(List<ILine> lines)
    {
        var welcomes = lines.ConvertAll(_ => new TaskCompletionSource());
        var listeners = lines.Zip(welcomes, (line, welcome) => line.Listen(EmptyPlace, _ => welcome.TrySetResult())).ToList();
        Assert.True(Task.WhenAll(welcomes.Select(welcome => welcome.Task)).Wait(Client.LongestWait), "A server says nothing.");
        listeners.ForEach(listener => listener.Dispose());
    }
}
