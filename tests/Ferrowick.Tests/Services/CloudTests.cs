using Ferrowick.Cloud;
using Microsoft.Data.Sqlite;

namespace Ferrowick.Tests;

/// <summary>What the cloud promises whoever asks it.</summary>
public sealed class CloudTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("ferrowick-cloud").FullName;
    readonly System.Collections.Concurrent.ConcurrentQueue<Action> posted = [];
    readonly List<CloudService> opened = [];
    DateTime now = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    string File => Path.Combine(folder, "cloud.db");

    CloudService Open()
    {
        var cloud = new CloudService(File, posted.Enqueue, () => now);
        opened.Add(cloud);
        return cloud;
    }

    /// <summary>Lets the cloud work, and then the caller's thread hear of it.</summary>
    void Settle()
    {
        while (opened.Any(cloud => cloud.Busy))
            Thread.Sleep(1);
        while (posted.TryDequeue(out var work))
            work();
    }

    Node? Get(Database data, string path)
    {
        Node? found = null;
        var answers = 0;
        data.Get(
            path,
            node =>
            {
                found = node;
                answers++;
            }
        );
        Assert.Equal(0, answers); // never inside the call
        Settle();
        Assert.Equal(1, answers);
        return found;
    }

    public void Dispose()
    {
        foreach (var cloud in opened)
            cloud.Close();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void ValuesKeepTheirKindAndOutliveTheProgram()
    {
        var data = Open().Open("default");
        data.Set("players/a_1-b", "alike");
        data.Set(
            "players/a_1",
            new Dictionary<string, object?>
            {
                ["name"] = "Ann'); DROP TABLE leaf; --",
                ["empty"] = "",
                ["rank"] = 3,
                ["time"] = 2.0,
                ["here"] = true,
                ["gone"] = false,
                ["word"] = "true",
                ["seen"] = ServerTime.Stamp,
                ["picture"] = new byte[] { 1, 2 },
                ["more"] = new Dictionary<string, object?>
                {
                    ["10"] = "b",
                    ["2"] = "a",
                    ["x"] = "c",
                },
            }
        );
        data.Set("players/a_10/name", "Bob");
        data.Set("players/a_1/rank/old", 4); // a value that gets something below it is none any more
        Settle();
        opened[0].Close();

        var player = Get(Open().Open("default"), "players/a_1")!;
        Assert.Equal("Ann'); DROP TABLE leaf; --", player["name"].Text);
        Assert.Equal("alike", Get(opened[1].Open("default"), "players")!["a_1-b"].Text);
        Assert.True(player["empty"].Exists);
        Assert.False(player["missing/below"].Exists);
        Assert.Equal((4L, null), (player["rank/old"].Whole, player["rank"].Value));
        Assert.Equal(2.0, Assert.IsType<double>(player["time"].Value));
        Assert.Equal((true, false, null), (player["here"].Truth, player["gone"].Truth, player["word"].Truth));
        Assert.Equal(new DateTimeOffset(now).ToUnixTimeMilliseconds(), player["seen"].Whole);
        Assert.Equal([1, 2], player["picture"].Bytes);
        Assert.Equal(["2", "10", "x"], player["more"].Children.Select(child => child.Key));
    }

    [Fact]
    public void NothingThereIsNotNoAnswer()
    {
        var data = Open().Open("default");
        Assert.False(Get(data, "nobody")!.Exists);
        Assert.Null(Get(data, "players//name")); // refused: it would be everybody's
        data.Set("letters/a", "x");
        bool? emptied = null,
            half = null;
        data.Remove("letters/", done => emptied = done);
        data.Update(new Dictionary<string, object?> { ["letters/a"] = "y", ["letters/"] = "z" }, done => half = done);
        Settle();
        Assert.Equal((false, false), (emptied, half));
        Assert.Equal("x", Get(data, "letters/a")!.Text);
        Assert.False(Get(opened[0].Open("Main"), "letters/a")!.Exists); // another database
    }

    [Fact]
    public void ACloudThatFailsOrStaysSilentIsNoAnswer()
    {
        Directory.CreateDirectory(File); // no file can be opened there
        var cloud = Open();
        var troubles = 0;
        cloud.Trouble = _ => troubles++;
        bool? written = null;
        cloud.Open("default").Set("a", 1, done => written = done);
        Assert.Null(Get(cloud.Open("default"), "a"));
        Assert.Equal((false, 2), (written, troubles));

        Directory.Delete(File); // it comes back by itself
        cloud.Open("default").Set("a", 1);
        Assert.Equal(1, Get(cloud.Open("default"), "a")!.Whole);

        using var other = new SqliteConnection($"Data Source={File};Pooling=False");
        other.Open();
        using (var transaction = other.BeginTransaction(deferred: false)) // it holds the file and doesn't let go
        {
            cloud.Patience = TimeSpan.FromMilliseconds(50);
            written = null;
            cloud.Open("default").Set("a", 2, done => written = done);
            bool? second = null;
            cloud.Open("default").Set("b", 2, done => second = done);
            while (written == null || second == null)
                if (posted.TryDequeue(out var answer))
                    answer();
                else
                    Thread.Sleep(1);
            Assert.Equal((false, false), (written, second));
        }
        cloud.Patience = TimeSpan.FromSeconds(10);
        Assert.False(Get(cloud.Open("default"), "b")!.Exists); // what was given up before it began never happens
    }

    [Fact]
    public void ABrokenFileIsKeptAsideAndANewOneBegun()
    {
        System.IO.File.WriteAllText(File, new string('x', 5000));
        var data = Open().Open("default");
        data.Set("a", 1);
        Assert.Equal(1, Get(data, "a")!.Whole);
        Assert.StartsWith("xxx", System.IO.File.ReadAllText(File + ".broken"));
    }

    [Fact]
    public void ListenersHearWhatIsThereAndThenEachChangeOnce()
    {
        var data = Open().Open("default");
        var heard = new List<string>();
        data.Listen("boss/start", node => heard.Add($"start {node.Exists} {node}"));
        var fight = data.Listen("boss", node => heard.Add($"boss {node.Children.Count}"));
        Settle();
        Assert.Equal(["start False ", "boss 0"], heard);

        heard.Clear();
        data.Update(new Dictionary<string, object?> { ["boss/start"] = "", ["boss/on"] = true });
        data.Set("bosses/start", 1); // begins alike and is another place
        data.Set("boss/on", true); // nothing new
        Settle();
        Assert.Equal(["start True ", "boss 2"], heard);

        heard.Clear();
        data.Remove("boss");
        fight.Stop();
        Settle();
        Assert.Equal(["start False "], heard);
    }

    [Fact]
    public void AnotherProgramAtTheSameFileIsSeen()
    {
        var (mine, other) = (Open(), Open());
        var lines = new List<string?>();
        mine.Open("default").ListenForNew(new("chat") { ByChild = "at", Last = 2 }, line => lines.Add(line["text"].Text));
        Settle();
        foreach (var (text, at) in new[] { ("first", 1), ("second", 2), ("late", 0) })
            other.Open("default").Push("chat", new Dictionary<string, object?> { ["text"] = text, ["at"] = at });
        Settle();
        mine.Refresh();
        Settle();
        Assert.Equal(["late", "first", "second"], lines);
    }

    [Fact]
    public void QueriesChooseInOrder()
    {
        var data = Open().Open("default");
        data.Set(
            "rank",
            new Dictionary<string, object?>
            {
                ["a"] = 30,
                ["b"] = 10.5,
                ["c"] = 20,
                ["10"] = 40,
                ["9"] = 10,
            }
        );
        Assert.Equal(["9", "10", "a", "b", "c"], Keys(new("rank")));
        Assert.Equal(["b", "c"], Keys(new("rank") { Last = 2 }));
        Assert.Equal(["9", "b"], Keys(new("rank") { ByValue = true, First = 2 }));
        Assert.Equal(
            ["b", "c", "a"],
            Keys(
                new("rank")
                {
                    ByValue = true,
                    From = 10.5,
                    To = 30,
                }
            )
        );

        var heard = new List<string>();
        var keys = Enumerable
            .Range(0, 4)
            .Select(text => data.Push("chat", new Dictionary<string, object?> { ["at"] = 9 - text }))
            .ToArray();
        data.ListenForNew(new("chat") { Last = 2 }, line => heard.Add(line.Key));
        Settle();
        data.Remove("chat/" + keys[3]); // the one that moves up is no news
        var last = data.Push("chat", "x");
        Settle();
        Assert.Equal([keys[2], keys[3], last], heard);

        IEnumerable<string> Keys(Query query)
        {
            IReadOnlyList<Node>? found = null;
            data.Get(query, nodes => found = nodes);
            Settle();
            return found!.Select(node => node.Key);
        }
    }

    [Fact]
    public void ChangesOfManyAtOnceAllCount()
    {
        var (mine, other) = (Open(), Open());
        for (var i = 0; i < 20; i++)
            foreach (var cloud in new[] { mine, other })
                cloud.Open("default").Change("friends", node => (node.Whole ?? 0) + 1);
        Settle();
        Assert.Equal(40, Get(mine.Open("default"), "friends")!.Whole);

        var taken = new List<bool>();
        foreach (var cloud in new[] { mine, other })
            cloud.Open("default").Change("friends", _ => null, node => taken.Add(node!.Exists));
        Settle();
        Assert.Equal([false, true], taken.Order());
    }
}
