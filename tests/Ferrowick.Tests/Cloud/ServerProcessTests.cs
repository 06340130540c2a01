using Ferrowick.Cloud;
using Ferrowick.Server;

namespace Ferrowick.Tests;

/// <summary>The server as an operator runs it: started wrongly, asked to end, and killed.</summary>
public sealed class ServerProcessTests : IDisposable
{
    const string Secret = "hunter2";

    readonly string folder = Directory.CreateTempSubdirectory("ferrowick-server").FullName;
    readonly Stack<IDisposable> opened = [];

    T Opened<T>(T thing)
        where T : IDisposable
    {
        opened.Push(thing);
        return thing;
    }

    public void Dispose()
    {
        foreach (var thing in opened)
            thing.Dispose();
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData("--urls", "http://127.0.0.1:port")]
    [InlineData("--data", "/dev/null/folder")]
    [InlineData("--database", $"Password=a;{Secret}=b")]
    [InlineData("--database", $"Host=127.0.0.1;Port=1;Password={Secret}")]
    public void A_wrong_option_ends_the_server_with_one_line_that_shows_no_secret(string option, string value)
    {
        var server = Opened(new ServerProcess([option, value]));
        Assert.Equal(1, server.WaitForExitCode());
        Assert.DoesNotContain(Secret, Assert.Single(server.Output));
    }

    [Theory]
    [InlineData("{ \"Limits\": { \"CallsPerSecond\": \"many\" } }", "'Limits:CallsPerSecond' to a whole number")]
    [InlineData("{\n  \"Workers\": 3\n  \"NewsPerSecond\": 4\n}", "Line 3: '\"' is invalid after a value")]
    public void Wrong_settings_are_named_in_words_for_an_operator(string settings, string fault)
    {
        var file = Path.Combine(folder, "settings.json");
        File.WriteAllText(file, settings);
        var server = Opened(new ServerProcess(["--settings", file, "--data", folder]));
        Assert.Equal(1, server.WaitForExitCode());
        Assert.Contains(fault, Assert.Single(server.Output));
    }

    [EveryPlace(From = CloudPlace.ServerOnSqlite)]
    public void A_server_killed_under_load_has_lost_no_confirmed_write_and_listeners_catch_up(CloudPlace place)
    {
        string[] store =
            place == CloudPlace.ServerOnSqlite ? ["--data", folder] : ["--database", Opened(new ScratchDatabase()).ConnectionString];
        var settings = new Dictionary<string, string>
        {
            ["Limits__CallsPerSecond"] = "100000",
            ["Limits__CallsAtOnce"] = "100000",
            ["Limits__RecordBytes"] = "1000000",
        };
        var annsUrl = ServerProcess.FreeUrl();
        var doomed = Start(annsUrl);
        var bobsUrl = place == CloudPlace.ServerOnSqlite ? annsUrl : ServerProcess.FreeUrl();
        if (bobsUrl != annsUrl)
            Start(bobsUrl);
        var ann = Opened(new Client(RemoteCloud.At(annsUrl)!));
        var bob = Opened(new Client(RemoteCloud.At(bobsUrl)!));

        List<string> heard = [];
        bob.Data.ListenForNew(new(ann.Own), child => heard.Add(child.Key));
        List<string> confirmed = [];
        var underWay = 0;
        for (var i = 0; i < 20; i++)
            KeepWriting($"w{i}-", 0);
        bob.Until(() => heard.Count > 0);
        ann.Until(() => confirmed.Count > 200);
        doomed.Kill();
        ann.Until(() => underWay == 0);

        // On SQLite Bob's server is the dead one, and is restarted.
        // On PostgreSQL his own server must notice the writes that the dead one had no time to announce.
        var again = place == CloudPlace.ServerOnSqlite ? Start(annsUrl) : null;
        bob.WaitForLine();
        Assert.Empty(confirmed.Except(bob.Keys(new(ann.Own))!));

        // PostgreSQL may still finish the write that the dead server had begun, so the stored keys are read anew for each comparison.
        bob.Until(() => bob.Keys(new(ann.Own))!.Order().SequenceEqual(heard.Order()));

        again ??= Start(annsUrl);
        ann.WaitForLine();
        again.AskToEnd();
        Assert.Equal(0, again.WaitForExitCode());

        // Kestrel warns of its own heartbeat when the machine is busy.
        Assert.All(again.Output.Where(line => !line.Contains("heartbeat")), line => Assert.Contains(" info: ", line));

        ServerProcess Start(string url) => Opened(new ServerProcess(["--urls", url, .. store], settings)).WaitUntilListening();

        void KeepWriting(string prefix, int count)
        {
            underWay++;
            ann.Data.Set(
                $"{ann.Own}/{prefix}{count}",
                count,
                done =>
                {
                    underWay--;
                    if (!done)
                        return;
                    confirmed.Add(prefix + count);
                    KeepWriting(prefix, count + 1);
                }
            );
        }
    }

    [EveryPlace(From = CloudPlace.TwoServersOnPostgres)]
    public void When_the_server_that_runs_the_keepers_dies_another_takes_over(CloudPlace _)
    {
        var database = Opened(new ScratchDatabase()).ConnectionString;
        var operators = new Records(Opened(new PostgresStore(database)), () => DateTime.UtcNow, Databases.Operators);
        var first = Start("first", out var _);
        Assert.True(SpinWait.SpinUntil(() => operators.Get("Keepers/Lease/Holder").Text == "first", Client.LongestWait));
        Start("second", out var url);
        var ann = Opened(new Client(RemoteCloud.At(url)!));
        first.Kill();

        Node? place = null;
        ann.Data.Listen($"000-PVPTopPos/000-PVPTopPos/{ann.Id}", node => place = node);
        ann.Set($"000-PVPTop/{ann.Id}", "10;F");
        ann.Until(() => place?.Whole == 1);
        Assert.Equal("second", operators.Get("Keepers/Lease/Holder").Text);

        ServerProcess Start(string name, out string url)
        {
            url = ServerProcess.FreeUrl();
            var settings = new Dictionary<string, string>
            {
                ["DATABASE"] = database,
                ["Keepers__Holder"] = name,
                ["Keepers__Lease"] = "00:00:03",
                ["Keepers__Every__Boards"] = "00:00:01",
            };
            return Opened(new ServerProcess(["--urls", url], settings)).WaitUntilListening();
        }
    }
}
