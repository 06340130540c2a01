using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using Ferrowick.Cloud;
using Ferrowick.Server;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;

namespace Ferrowick.Bench;

/// <summary>
/// A crowd fights the world boss on real servers on loopback, with the game's own calls and listeners, while the keepers count the places.
/// Then as many players make as many calls on a <see cref="BareHub"/>. It fails if a call is lost.
/// </summary>
static class Crowd
{
    public const int FullSize = 10_000;

    const string Room = $"{Databases.Default}/000-WorldBossRoom";
    const int MostRows = 101;
    const int RowsInView = 6;
    const int JoiningAtOnce = 32;
    const long GarbageOfOneFighter = 300_000;

    static readonly TimeSpan BetweenReports = TimeSpan.FromSeconds(5);
    static readonly TimeSpan Patience = CloudService.UsualPatience;
    static readonly TimeSpan WarmingUp = TimeSpan.FromSeconds(15);
    static readonly TimeSpan Measured = TimeSpan.FromSeconds(30);
    static readonly TimeSpan LongestJoining = TimeSpan.FromMinutes(4);

    static readonly Dictionary<string, string> Settings = new()
    {
        // The whole crowd has one address. The places are counted twice as often as usual, so that one count falls into the measured time.
        ["Limits__LinesPerAddress"] = "100000",
        ["Limits__RequestsPerSecond"] = "100000",
        ["Limits__NewPlayersPerHour"] = "100000",
        ["Limits__BytesPerMinute"] = "2000000000",
        ["Keepers__Every__Recount"] = Measured.ToString(),
    };

    /// <summary>A player who has joined. In each report he reads whether the fight is on, and then writes his damage.</summary>
    sealed record Fighter(Action Begin, Func<Task<bool>> Read, Func<string, Task<bool>> Write, Func<Task> Leave);

    /// <param name="Began">since the first report</param>
    sealed record TimedCall(TimeSpan Began, TimeSpan Took, bool IsLost);

    /// <param name="Calls">also those of the warming up</param>
    /// <param name="Cores">how many the servers kept busy together, without PostgreSQL</param>
    sealed record Result(TimedCall[] Calls, double Cores, long Megabytes)
    {
        readonly double[] measured = [.. Calls.Where(call => call.Began > WarmingUp).Select(call => call.Took.TotalMilliseconds).Order()];

        public double Slowest99 => measured[measured.Length * 99 / 100];
        public int Lost => Calls.Count(call => call.IsLost);

        public void Print(string name)
        {
            var late = Calls.Count(call => call.IsLost && call.Took >= Patience * 0.9);
            Console.WriteLine($"{name}: {Calls.Length} calls, {Lost} lost ({late} of them for want of an answer in time)");
            Console.WriteLine($"  median {measured[measured.Length / 2]:0.0} ms, 99 of 100 within {Slowest99:0.0} ms");
            Console.WriteLine($"  the servers used {Cores:0.00} cores, and one at most {Megabytes} MB");
            var seconds = Calls.GroupBy(call => (int)call.Began.TotalSeconds).OrderBy(second => second.Key);
            var slowest = seconds.Select(second => (int)second.Max(call => call.Took).TotalMilliseconds);
            Console.WriteLine($"  the slowest answer of each second, in ms: {string.Join(' ', slowest)}");
        }
    }

    public static int OnTwoServers(int players)
    {
        if (!ScratchDatabase.IsOffered)
        {
            Console.Error.WriteLine(ScratchDatabase.HowToOffer);
            return 1;
        }
        using var database = new ScratchDatabase();
        using (var store = new PostgresStore(database.ConnectionString))
            SummonBoss(store);
        return Compare(
            players,
            servers: 2,
            ["--database", database.ConnectionString],
            new() { [BareHub.Postgres] = database.ConnectionString }
        );
    }

    public static int OnOneServer(int players)
    {
        var folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
        try
        {
            using (var store = new SqliteStore(Path.Combine(folder, "cloud.db")))
                SummonBoss(store);
            return Compare(
                players,
                servers: 1,
                ["--data", folder],
                new() { [BareHub.Sqlite] = $"Data Source={Path.Combine(folder, "bare.db")}" }
            );
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    static void SummonBoss(Store store)
    {
        var records = new Records(store, () => DateTime.UtcNow);
        new Keepers(
            new()
            {
                Lease = TimeSpan.FromSeconds(1),
                Every = new() { Room = TimeSpan.Zero },
            }
        ).KeepAll(records);
        RoomKeeper.Summon(records, records.Now);
    }

    static int Compare(int players, int servers, string[] store, Dictionary<string, string> bareSettings)
    {
        var identities = Enumerable.Range(0, players).AsParallel().Select(_ => Identity.Create()).ToArray();
        var news = 0L;
        var ours = Fight(
            players,
            servers,
            url => new(["--urls", url, .. store], Settings),
            (url, number, cancel) => JoinOurs(url, identities, number, () => Interlocked.Increment(ref news), cancel)
        );
        var bare = Fight(players, servers, url => new([BareHub.Command, url], bareSettings, "Ferrowick.Bench.dll"), JoinBare);
        Console.WriteLine($"{players} players on {servers} server(s); listeners heard {news} times");
        ours.Print("ours");
        bare.Print("bare");
        Console.WriteLine($"99 of 100: {ours.Slowest99 / bare.Slowest99:0.00} times");
        return ours.Lost == 0 ? 0 : 1;
    }

    static Result Fight(
        int players,
        int servers,
        Func<string, ServerProcess> start,
        Func<string, int, CancellationToken, Task<Fighter>> join
    )
    {
        List<(string Url, ServerProcess Process)> running = [];
        try
        {
            while (running.Count < servers)
            {
                var url = ServerProcess.FreeUrl();
                running.Add((url, start(url)));
                running[^1].Process.WaitUntilListening();
            }
            var fighters = new Fighter[players];
            using var joining = new CancellationTokenSource(LongestJoining);
            var options = new ParallelOptions { MaxDegreeOfParallelism = JoiningAtOnce, CancellationToken = joining.Token };
            Parallel
                .ForAsync(0, players, options, async (i, cancel) => fighters[i] = await join(running[i % servers].Url, i, cancel))
                .Wait();

            var usedForJoining = ProcessorSeconds();
            var calls = Report(fighters);
            var cores = (ProcessorSeconds() - usedForJoining) / (WarmingUp + Measured).TotalSeconds;
            var megabytes = running.Max(server => server.Process.MostMemory) >> 20;
            Task.WaitAll(fighters.Select(fighter => fighter.Leave()));
            return new(calls, cores, megabytes);
        }
        finally
        {
            running.ForEach(server => server.Process.Dispose());
        }

        double ProcessorSeconds() => running.Sum(server => server.Process.ProcessorTime.TotalSeconds);
    }

    static TimedCall[] Report(Fighter[] fighters)
    {
        // Else the pauses in which this one process collects the garbage of ten thousand lines would count against the servers.
        GC.TryStartNoGCRegion(fighters.Length * GarbageOfOneFighter);
        var clock = Stopwatch.StartNew();
        var calls = new ConcurrentQueue<TimedCall>();
        Task.WaitAll(fighters.Select(KeepReporting));
        if (GCSettings.LatencyMode == GCLatencyMode.NoGCRegion)
            GC.EndNoGCRegion();
        return [.. calls];

        async Task KeepReporting(Fighter fighter, int number)
        {
            await Task.Delay(BetweenReports * number / fighters.Length);
            fighter.Begin();
            using var rhythm = new PeriodicTimer(BetweenReports);
            for (var damage = 1L; clock.Elapsed < WarmingUp + Measured; await rhythm.WaitForNextTickAsync())
            {
                damage += Random.Shared.Next(1_000_000);
                await Time(fighter.Read);
                await Time(() => fighter.Write(damage.ToString(CultureInfo.InvariantCulture)));
            }
        }

        async Task Time(Func<Task<bool>> call)
        {
            var began = clock.Elapsed;
            var isAnswered = await call();
            calls.Enqueue(new(began, clock.Elapsed - began, IsLost: !isAnswered));
        }
    }

    /// <summary>
    /// He says on his line what a game says there. What he hears is not made into nodes: that is work for ten thousand other machines,
    /// and here it would hold up the one that measures.
    /// </summary>
    static async Task<Fighter> JoinOurs(string url, Identity[] identities, int number, Action heard, CancellationToken cancel)
    {
        var line = RemoteCloud.At(url)!.Connect(Task.FromResult(identities[number]), _ => { });
        var own = KeyOf(number);
        while (!await Set($"{Room}/Positions/{own}", 999_999))
            await Task.Delay(TimeSpan.FromSeconds(1), cancel);

        // Players report in the order of their numbers. Those on the list are spread over that order, since the best do not report in step.
        var rows = Math.Min(MostRows, identities.Length);
        var firstRow = number % (rows - RowsInView + 1);
        var inView = Enumerable.Range(firstRow, RowsInView).Select(row => row * identities.Length / rows);
        Query[] listened =
        [
            new($"{Databases.Default}/000-WorldEvents"),
            new($"{Room}/TimeToStart"),
            new($"{Room}/BossStarted"),
            new($"{Room}/Tops"),
            new($"{Room}/Positions/{own}"),
            new($"{Room}/Positions") { ByValue = true, First = MostRows },
            .. inView.Select(player => new Query($"{Room}/Players/{KeyOf(player)}")),
        ];
        return new(
            () => Array.ForEach(listened, query => line.Listen(new(query, ForNew: false), _ => heard())),
            async () => await Ask(new(Step.Get) { Query = new($"{Room}/BossStarted") }) is { Leaves: [{ Value: true }] },
            damage => Set($"{Room}/Players/{own}", damage),
            () => Task.Run(line.Dispose)
        );

        string KeyOf(int player) => $"{identities[player].Id};Fighter {player}";

        async Task<bool> Set(string path, object value) => (await Ask(new(Step.Write) { Writes = [Write.Of(path, value)] })).IsDone;

        async Task<Answer> Ask(Call call)
        {
            var answer = new TaskCompletionSource<Answer>(TaskCreationOptions.RunContinuationsAsynchronously);
            line.Ask(call, CancellationToken.None, answer.SetResult);
            try
            {
                return await answer.Task.WaitAsync(Patience, CancellationToken.None);
            }
            catch (TimeoutException)
            {
                return Answer.None;
            }
        }
    }

    static async Task<Fighter> JoinBare(string url, int number, CancellationToken cancel)
    {
        var hub = new HubConnectionBuilder()
            .WithUrl(url, HttpTransportType.WebSockets, options => options.SkipNegotiation = true)
            .AddMessagePackProtocol()
            .Build();
        await hub.StartAsync(cancel);
        return new(
            () => { },
            () => Succeeds(hub.InvokeAsync<string?>(nameof(BareHub.Get), $"{Room}/BossStarted")),
            damage => Succeeds(hub.InvokeAsync<string?>(nameof(BareHub.Set), $"{Room}/Players/{number}", damage)),
            () => hub.DisposeAsync().AsTask()
        );

        static Task<bool> Succeeds(Task call) => call.ContinueWith(done => done.IsCompletedSuccessfully, TaskScheduler.Default);
    }
}
