using Ferrowick.Cloud;
using Ferrowick.Server;

namespace Ferrowick.Tests.Keeping;

/// <summary>A store with keepers and a clock that the test sets, without any game.</summary>
sealed class KeptStore : IDisposable
{
    /// <summary>A Wednesday, three hours before a boss.</summary>
    public static readonly DateTime Morning = new(2027, 3, 3, 9, 0, 0, DateTimeKind.Utc);

    readonly string folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
    readonly List<Store> stores = [];
    readonly ScratchDatabase? postgres;
    readonly Keepers keepers;

    public KeptStore(KeeperSettings? settings = null, CloudPlace place = default)
    {
        postgres = place == CloudPlace.TwoServersOnPostgres ? new() : null;
        keepers = new(settings ?? new());
        Records = Connect();
    }

    public DateTime Now { get; set; } = Morning;
    public Records Records { get; }

    /// <summary>The same store as another process sees it.</summary>
    public Records Connect()
    {
        stores.Add(postgres is null ? new SqliteStore(Path.Combine(folder, "cloud.db")) : new PostgresStore(postgres.ConnectionString));
        return new(stores[^1], () => Now);
    }

    public void Keep() => keepers.KeepAll(Records);

    public void KeepAt(DateTime now)
    {
        Now = now;
        Keep();
    }

    public string Text(string path) => Records.Get(path).ToString();

    public string[] Keys(string path) => [.. Records.Get(path).Children.Select(child => child.Key)];

    /// <summary>A node on one line, such as <c>{"a_1":1,"a_2":2}</c>, with single quotes.</summary>
    public string Json(string path) => RecordJson.From(Records.Get(path))?.ToJsonString().Replace('"', '\'') ?? "";

    public void Dispose()
    {
        stores.ForEach(store => store.Dispose());
        postgres?.Dispose();
        Directory.Delete(folder, true);
    }
}
