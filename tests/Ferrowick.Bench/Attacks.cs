using System.Diagnostics;
using Ferrowick.Cloud;

namespace Ferrowick.Bench;

/// <summary>
/// What one address can do to a server with its usual limits. Each attack meets a fresh server on loopback and lasts some seconds.
/// Meanwhile two honest players at another address listen to each other: it shows how long their news takes, and what the server needs.
/// They are a process of their own, or they would also wait for all that the strangers' lines do here.
/// An attack ends early when the server has grown beyond <see cref="MostMegabytes"/>.
/// </summary>
static class Attacks
{
    /// <summary>With this word the bench starts itself as the two honest players.</summary>
    public const string HonestPlayers = "honest-players";

    const long MostMegabytes = 2500;
    const int TextsInWrite = 30;
    const string GlobalChat = $"{Databases.Default}/000-GlobalChat";
    const string Hall = $"{Databases.Default}/000-Bar/PlayersOnBar";
    const string Fighters = $"{Databases.Default}/000-WorldBossRoom/Players";

    static readonly TimeSpan Quiet = TimeSpan.FromSeconds(4);
    static readonly TimeSpan Attacking = TimeSpan.FromSeconds(15);
    static readonly TimeSpan BetweenNews = TimeSpan.FromMilliseconds(200);
    static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(5);
    static readonly TimeSpan LongestReading = TimeSpan.FromSeconds(30);
    static readonly TimeSpan LongestConversation = TimeSpan.FromMinutes(5);
    static readonly string LongText = new('x', 4000);

    static readonly (string Name, Func<Attack, Task<string>> Run)[] all =
    [
        ("a huge public record, read by 32 lines", HugeRecord),
        ("long chat lines from 10 lines", LongChatLines),
        ("made-up fighters from 4 lines", MadeUpFighters),
        ("1,000 listeners on 4 lines, one chat line a second", ManyListeners),
        ("50 long log lines a second, heard by 20", LongLogLines),
        ("the whole chat, asked for again and again by 60 lines", LongAnswers),
        ("files of 10 MiB from 60 lines", LargeFiles),
        ("60 forged keys in the bar's hall", ForgedHall),
        ("forged keys in the console's feed", ForgedFeed),
        ("guesses at a gift code", GuessedCodes),
    ];

    /// <param name="words">choose the attacks whose names hold one of them; without any, all are made</param>
    public static void Run(string[] words)
    {
        foreach (var (name, run) in all.Where(attack => words.Length == 0 || words.Any(attack.Name.Contains)))
        {
            var folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
            try
            {
                using var attack = new Attack(folder);
                var quiet = attack.Converse(Quiet).Result;
                attack.Begin();
                var attacking = run(attack);
                var news = attack.Converse(Attacking, attacking);
                var outcome = attacking.Result;
                Console.WriteLine($"{name}: {outcome}");
                Console.WriteLine($"  the server needed at most {attack.Megabytes} MB; news: quiet {quiet}; attacked {news.Result}");
            }
            finally
            {
                Directory.Delete(folder, true);
            }
        }
    }

    /// <summary>
    /// One player writes his record again and again, and the other measures when he hears of it. Each line of the output is a delay in
    /// milliseconds, or empty when nothing was heard.
    /// </summary>
    public static async Task Converse(string url)
    {
        using var writer = new Player(url);
        using var reader = new Player(url);
        var path = $"{Databases.Default}/000-CPList/{writer.Id}";
        var heard = new TaskCompletionSource();
        var awaited = 0L;
        using var listening = reader.Hear(
            new(path),
            leaves => _ = leaves is [{ Value: long value }] && value == awaited && heard.TrySetResult()
        );
        for (var clock = Stopwatch.StartNew(); clock.Elapsed < LongestConversation; await Task.Delay(BetweenNews))
        {
            heard = new();
            var began = awaited = Stopwatch.GetTimestamp();
            await writer.Write(Write.Of(path, awaited));
            var isHeard = await Task.WhenAny(heard.Task, Task.Delay(LongestAnswer)) == heard.Task;
            Console.WriteLine(isHeard ? $"{Stopwatch.GetElapsedTime(began).TotalMilliseconds:0}" : "");
        }
    }

    static async Task<string> HugeRecord(Attack attack)
    {
        var owner = attack.Join();
        var stored = 0;
        for (var part = 0; attack.GoesOn && part < 660; part++)
            stored += await owner.Write(LongTexts($"{Databases.Default}/000-Social/{owner.Id}/part{part}"))
                ? TextsInWrite * LongText.Length
                : 0;
        var readers = attack.Join(32);
        var answers = readers
            .Select(reader => reader.Ask(new(Step.Get) { Query = new($"{Databases.Default}/000-Social/{owner.Id}") }, LongestReading))
            .ToArray();
        while (!answers.All(answer => answer.IsCompleted) && attack.Megabytes < MostMegabytes)
            await Task.Delay(BetweenNews);
        return $"{stored / 1000} KB stored, {answers.Count(answer => answer is { IsCompleted: true, Result.IsDone: true })} readers answered";
    }

    static async Task<string> LongChatLines(Attack attack)
    {
        var taken = await attack.EachKeepsOn(
            10,
            async line => await line.Write(LongTexts($"{GlobalChat}/{line.NextKey()}", Stamp)) ? 1 : 0
        );
        return $"{taken} lines of {TextsInWrite * LongText.Length / 1000} KB taken";
    }

    static async Task<string> MadeUpFighters(Attack attack)
    {
        var taken = await attack.EachKeepsOn(
            4,
            async line =>
            {
                var names = Enumerable.Range(0, 200).Select(_ => Write.Of($"{Fighters}/{line.Id};{line.NextKey()}", "99"));
                return (await line.Ask(new(Step.Write) { Writes = [.. names] })).IsDone ? 200 : 0;
            }
        );
        return $"{taken} fighters taken";
    }

    static async Task<string> ManyListeners(Attack attack)
    {
        var lines = attack.Join(4);
        for (var number = 0; number < 250; number++)
            foreach (var (index, line) in lines.Index())
                line.Listen(new(GlobalChat) { ByChild = "timestamp", Last = 900 - number * 2 - index % 2 });
        var writer = attack.Join();
        while (attack.GoesOn)
        {
            await writer.Write(Write.Of($"{GlobalChat}/{writer.NextKey()}", ChatLine("hello")));
            await Task.Delay(TimeSpan.FromSeconds(1));
        }
        return $"{lines.Sum(line => line.HeardBytes) / 1_000_000} MB sent to them";
    }

    static async Task<string> LongLogLines(Attack attack)
    {
        var readers = attack.Join(20);
        foreach (var reader in readers)
            reader.Listen(new(GlobalChat) { ByChild = "timestamp", Last = 30 }, forNew: true);
        var taken = await attack.EachKeepsOn(1, async line => await line.Write(LongTexts($"{GlobalChat}/{line.NextKey()}", Stamp)) ? 1 : 0);
        taken += await attack.EachKeepsOn(
            1,
            async line => await line.Write(Write.Of($"{GlobalChat}/{line.NextKey()}", ChatLine("x"))) ? 1 : 0
        );
        return $"{taken} lines taken, {readers.Sum(reader => reader.HeardBytes) / 1_000_000.0:0.0} MB sent to the listeners";
    }

    static async Task<string> LongAnswers(Attack attack)
    {
        var wholeChat = new Call(Step.Get) { Query = new(GlobalChat) };
        var answered = await attack.EachKeepsOn(60, async line => (await line.Ask(wholeChat, LongestReading)).Leaves.Count > 0 ? 1 : 0);
        return $"{answered} answers";
    }

    static async Task<string> LargeFiles(Attack attack)
    {
        var file = new byte[Files.MostBytes];
        var taken = await attack.EachKeepsOn(
            60,
            async line => (await line.Ask(FileOf($"{line.Id}_backup"), LongestReading)).IsDone ? 1 : 0
        );
        return $"{taken} files taken";

        Call FileOf(string name) => new(Step.Write) { Writes = [Write.Of($"{Databases.Files}/Saves/{name}.dat", file)] };
    }

    static async Task<string> ForgedHall(Attack attack)
    {
        var honest = attack.Join();
        await honest.Write(Write.Of($"{Hall}/{honest.NextKey()}", Presence(honest)));
        var line = attack.Join();
        var taken = 0;
        for (var number = 0; number < 60; number++)
            taken += await line.Write(Write.Of($"{Hall}/~{number:00}", Presence(line))) ? 1 : 0;
        for (var number = 0; number < 60; number++)
            taken += await line.Write(Write.Of($"{Hall}/{line.NextKey()}", Presence(line))) ? 1 : 0;
        var hall = await honest.Ask(new(Step.Get) { Query = new(Hall) { Last = 60 } });
        return $"{taken} entries taken, an honest guest is {(hall.Leaves.Any(leaf => honest.Id.Equals(leaf.Value)) ? "seen" : "gone")}";

        static object Presence(Player player) => new Dictionary<string, object?> { ["UID"] = player.Id, ["timestamp"] = ServerTime.Stamp };
    }

    static async Task<string> ForgedFeed(Attack attack)
    {
        var line = attack.Join();
        var taken = 0;
        for (var number = 0; number < 200; number++)
            taken += await line.Write(Write.Of($"{Databases.Default}/Events/ConsolePurchases/~{number:000}", "forged")) ? 1 : 0;
        return $"{taken} lines taken that no later purchase can follow";
    }

    static async Task<string> GuessedCodes(Attack attack)
    {
        var tried = await attack.EachKeepsOn(
            64 - 4,
            async line =>
                (await line.Ask(new(Step.Take) { Writes = [new($"{Databases.Default}/000-Codes/{line.NextKey()}", [])] })).IsDone ? 1 : 0
        );
        return $"{tried / Attacking.TotalSeconds:0.0} codes tried a second";
    }

    static Dictionary<string, object?> ChatLine(string message) =>
        new()
        {
            ["user"] = "Marigold;",
            ["message"] = message,
            ["timestamp"] = ServerTime.Stamp,
        };

    static KeyValuePair<string, object?> Stamp => new("timestamp", ServerTime.Stamp);

    static Write LongTexts(string path, params KeyValuePair<string, object?>[] more) =>
        Write.Of(
            path,
            Enumerable.Range(0, TextsInWrite).Select(number => new KeyValuePair<string, object?>($"t{number}", LongText)).Concat(more)
        );

    /// <summary>One server, the honest players who are on it already, and the strangers who come.</summary>
    sealed class Attack : IDisposable
    {
        // As long as the limits allow
        const int LinesInChat = 1000;
        const int LettersInLine = 600;

        readonly string folder;
        readonly ServerProcess server;
        readonly string strangersUrl;
        readonly List<Player> players = [];
        readonly ServerProcess honest;
        Stopwatch clock = new();

        public Attack(string folder)
        {
            this.folder = folder;
            FillChat();
            strangersUrl = ServerProcess.FreeUrl();
            var honestUrl = strangersUrl.Replace("127.0.0.1", "[::1]");
            server = new ServerProcess(["--urls", $"{strangersUrl};{honestUrl}", "--data", folder]).WaitUntilListening();
            honest = new([HonestPlayers, honestUrl], program: "Ferrowick.Bench.dll");
            SpinWait.SpinUntil(() => !honest.Output.IsEmpty, LongestReading);
        }

        /// <summary>The most that the server has needed so far.</summary>
        public long Megabytes { get; private set; }
        public bool GoesOn => clock.Elapsed < Attacking && Megabytes < MostMegabytes;

        public void Begin() => clock = Stopwatch.StartNew();

        public Player Join()
        {
            var player = new Player(strangersUrl);
            players.Add(player);
            return player;
        }

        public Player[] Join(int count) => [.. Enumerable.Range(0, count).Select(_ => Join())];

        /// <summary>
        /// So many lines each do a piece of work again and again while the attack lasts. Returns the sum of what the pieces have achieved.
        /// </summary>
        public async Task<int> EachKeepsOn(int lines, Func<Player, Task<int>> work)
        {
            var sums = Join(lines)
                .Select(async line =>
                {
                    var sum = 0;
                    while (GoesOn)
                        sum += await work(line);
                    return sum;
                });
            return (await Task.WhenAll(sums)).Sum();
        }

        /// <summary>How long the honest players' news takes during this time.</summary>
        /// <param name="meanwhile">it goes on at least until this has ended</param>
        public async Task<string> Converse(TimeSpan time, Task? meanwhile = null)
        {
            honest.Output.Clear();
            for (var end = Stopwatch.StartNew(); end.Elapsed < time || meanwhile is { IsCompleted: false }; await Task.Delay(BetweenNews))
                Megabytes = server.MostMemory >> 20;
            var news = honest.Output.ToArray();
            var delays = news.Where(delay => delay.Length > 0).Select(int.Parse).Order().ToList();
            return delays.Count == 0
                ? $"0 of {news.Length}"
                : $"{delays.Count} of {news.Length}, median {delays[delays.Count / 2]} ms, slowest {delays[^1]} ms";
        }

        public void Dispose()
        {
            honest.Dispose();
            Parallel.ForEach(players, player => player.Dispose());
            server.Dispose();
        }

        void FillChat()
        {
            using var store = new SqliteStore(Path.Combine(folder, "cloud.db"));
            var records = new Records(store, () => DateTime.UtcNow);
            records.Together(() =>
            {
                for (var number = 0; number < LinesInChat; number++)
                    records.Push("000-GlobalChat", ChatLine($"line {number} {new string('x', LettersInLine)}"));
            });
        }
    }

    sealed class Player : IDisposable
    {
        readonly Identity identity = Identity.Create();
        readonly ILine line;
        long heardBytes;
        int keys;

        public Player(string url)
        {
            line = RemoteCloud.At(url)!.Connect(Task.FromResult(identity), _ => { });
            SpinWait.SpinUntil(
                () => Ask(new(Step.Get) { Query = new($"{Databases.Default}/000-WorldEvents/Nothing") }).Result.IsDone,
                LongestAnswer
            );
        }

        public string Id => identity.Id;
        public long HeardBytes => Interlocked.Read(ref heardBytes);

        /// <summary>A key as the game makes them, which no other line has.</summary>
        public string NextKey() => $"k{line.Now.Ticks:x16}{Interlocked.Increment(ref keys):x4}{Id[^4..]}";

        public void Listen(Query query, bool forNew = false) =>
            line.Listen(new(query, forNew), news => Interlocked.Add(ref heardBytes, news.Bytes.Length));

        public IDisposable Hear(Query query, Action<IReadOnlyList<Leaf>> hear) =>
            line.Listen(new(query, ForNew: false), news => hear(news.Leaves));

        public async Task<bool> Write(Write write) => (await Ask(new(Step.Write) { Writes = [write] })).IsDone;

        public async Task<Answer> Ask(Call call, TimeSpan? patience = null)
        {
            var answer = new TaskCompletionSource<Answer>(TaskCreationOptions.RunContinuationsAsynchronously);
            line.Ask(call, CancellationToken.None, reply => answer.TrySetResult(reply));
            return await Task.WhenAny(answer.Task, Task.Delay(patience ?? LongestAnswer)) == answer.Task ? answer.Task.Result : Answer.None;
        }

        public void Dispose() => line.Dispose();
    }
}
