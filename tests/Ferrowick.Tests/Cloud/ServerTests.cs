using System.Collections.Concurrent;
using System.Net;
using Ferrowick.Cloud;
using Ferrowick.Server;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;

namespace Ferrowick.Tests;

/// <summary>What a stranger tries on a server with a program of his own, and what a database that goes away does to it.</summary>
public sealed class ServerTests : IDisposable
{
    const string Loopback = "127.0.0.1";

    readonly HttpClient http = new();
    readonly Identity ann = Identity.Create();
    readonly Identity stranger = Identity.Create();

    public void Dispose() => http.Dispose();

    static CloudFixture Serve(ServerSettings settings) => new(kept: false, place: CloudPlace.ServerOnSqlite, settings: settings);

    static HubConnection LineTo(CloudFixture cloud, string proof, string? forwardedFor = null) =>
        new HubConnectionBuilder()
            .WithUrl(
                new Uri(cloud.Servers.Next().Address, Protocol.HubPath),
                Microsoft.AspNetCore.Http.Connections.HttpTransportType.WebSockets,
                options =>
                {
                    options.SkipNegotiation = true;
                    options.Headers[Proof.Header] = proof;
                    if (forwardedFor != null)
                        options.Headers["X-Forwarded-For"] = forwardedFor;
                }
            )
            .AddMessagePackProtocol()
            .Build();

    static async Task<bool> Connects(HubConnection line) => await Record.ExceptionAsync(() => line.StartAsync()) == null;

    [Theory, InlineData(null), InlineData("play.example")]
    public async Task Only_a_fresh_proof_of_his_own_key_for_this_host_lets_a_player_in(string? publicName)
    {
        using var cloud = Serve(new() { Name = publicName });
        var address = cloud.Servers.Next().Address;
        var host = publicName ?? Loopback;
        var good = Proof.Make(ann, cloud.Now.AddMinutes(-4), host);
        var strangers = Proof.Make(stranger, cloud.Now.AddMinutes(-4), host);
        Assert.Equal("ok", await http.GetStringAsync(new Uri(address, Protocol.HealthPath)));
        Assert.Equal(HttpStatusCode.NoContent, await ReadAnnsSave(good));
        Assert.Equal(HttpStatusCode.Forbidden, await ReadAnnsSave(strangers));

        string[] bad =
        [
            "",
            "Ferrowick 1.2.3",
            $"Ferrowick {cloud.Now.Ticks}.AAAA.!!!!",
            good[..good.LastIndexOf('.')] + strangers[strangers.LastIndexOf('.')..],
            Proof.Make(ann, cloud.Now.AddMinutes(-6), host),
            Proof.Make(ann, cloud.Now.AddMinutes(6), host),
            Proof.Make(ann, cloud.Now, publicName == null ? "other.example" : Loopback),
        ];
        foreach (var proof in bad)
        {
            Assert.Equal(HttpStatusCode.Unauthorized, await ReadAnnsSave(proof));
            await using var line = LineTo(cloud, proof);
            Assert.False(await Connects(line));
        }

        async Task<HttpStatusCode> ReadAnnsSave(string proof)
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, new Uri(address, $"{Protocol.FilePath}?name=Saves/{ann.Id}.dat"));
            request.Headers.TryAddWithoutValidation(Proof.Header, proof);
            return (await http.SendAsync(request)).StatusCode;
        }
    }

    [Fact]
    public async Task Malformed_and_too_frequent_calls_are_answered_with_a_refusal_and_others_play_on()
    {
        using var cloud = Serve(
            new()
            {
                Limits = new()
                {
                    CallsAtOnce = 20,
                    CallsPerSecond = 1,
                    ListenersPerLine = 1,
                },
            }
        );
        using var bob = new Client(cloud.NextPlace());
        await using var line = LineTo(cloud, Proof.Make(stranger, cloud.Now, Loopback));
        var outcomes = new ConcurrentDictionary<int, Outcome>();
        line.On<int, byte[]>(Protocol.Answer, (number, bytes) => outcomes[number] = Wire.UnpackAnswer(bytes).Outcome);
        await line.StartAsync();

        var write = Wire.Pack(new Call(Step.Write) { Writes = [Write.Of($"default/000-CPList/{stranger.Id}", 1)] });
        var topic = Wire.Pack(new Topic(new("default/000-MailBox"), ForNew: false));
        (string Method, byte[]? Bytes)[] refused =
        [
            (Protocol.Ask, null),
            (Protocol.Ask, write[..^3]),
            (Protocol.Ask, [1, 0, 0xff, 0xff, 0xff, 0xff, 0x07]),
            (Protocol.Ask, Wire.Pack(new Call((Step)99))),
            (Protocol.Ask, Wire.Pack(new Call(Step.Get))),
            (Protocol.Listen, [9]),
            (Protocol.Listen, topic),
        ];
        await line.SendAsync(Protocol.Listen, -1, topic);
        foreach (var (number, (method, bytes)) in refused.Index())
            await line.SendAsync(method, number, bytes);
        bob.Until(() => outcomes.Count == refused.Length);
        Assert.All(outcomes.Values, outcome => Assert.Equal(Outcome.Refused, outcome));
        Assert.False(cloud.Records.Get("000-CPList").Exists);

        outcomes.Clear();
        for (var number = 0; number < 100; number++)
            await line.SendAsync(Protocol.Ask, number, write);
        bob.Until(() => outcomes.Count == 100);
        Assert.Equal([Outcome.Done, Outcome.TooOften], outcomes.Values.Distinct().Order());
        Assert.True(bob.Set(bob.Own, 1));

        // A long answer counts as many calls.
        cloud.Records.Set("000-MailBox/long", new string('x', 400_000));
        Assert.NotNull(bob.Get("000-MailBox"));
        Assert.Null(bob.Get("000-MailBox"));

        // So does one of many tiny values.
        cloud.Records.Set("000-MailBox", Enumerable.Range(0, 2000).ToDictionary(number => $"{number}", number => (object?)number));
        using var cy = new Client(cloud.NextPlace());
        Assert.NotNull(cy.Get("000-MailBox"));
        Assert.Null(cy.Get("000-MailBox"));
    }

    [Theory, InlineData(Loopback, true), InlineData("192.0.2.1", false)]
    public async Task Lines_are_counted_for_each_address_and_only_a_trusted_proxy_may_name_another(string proxy, bool isBelieved)
    {
        using var cloud = Serve(
            new()
            {
                TrustedProxies = [proxy],
                Limits = new() { LinesPerAddress = 1 },
            }
        );
        var proof = Proof.Make(ann, cloud.Now, Loopback);
        await using var first = LineTo(cloud, proof, "198.51.100.1");
        await using var second = LineTo(cloud, proof, "198.51.100.1");
        await using var elsewhere = LineTo(cloud, proof, "198.51.100.2");
        Assert.Equal((true, false, isBelieved), (await Connects(first), await Connects(second), await Connects(elsewhere)));
    }

    [EveryPlace(From = CloudPlace.ServerOnSqlite)]
    public void Whoever_is_shut_out_loses_his_line_at_once_and_gets_no_other_until_he_is_let_in(CloudPlace place)
    {
        using var cloud = new CloudFixture(kept: false, place: place);
        using var ann = new Client(cloud.NextPlace());
        using var bob = new Client(cloud.NextPlace());
        ConsoleCode.Set(cloud.Records, "open sesame");
        Assert.True(bob.ShowCode("open sesame"));
        ShutOut.Set(cloud.Records, bob.Id, isOut: true);
        bob.Until(() => !bob.Cloud.Answers);
        Assert.Null(bob.Get("000-MailBox"));
        Assert.NotNull(ann.Get("000-MailBox"));
        ShutOut.Set(cloud.Records, bob.Id, isOut: false);
        bob.WaitForLine();
        bob.Until(() => bob.Get("Events/ConsoleUsers") != null); // his new line has shown the console's code again

        ShutOut.Set(cloud.Records, Loopback, isOut: true);
        ann.Until(() => !ann.Cloud.Answers && !bob.Cloud.Answers);
        Assert.Throws<UsageException>(() => ShutOut.Set(cloud.Records, "Bob", isOut: true));
        ShutOut.Set(cloud.Records, "2001:db8:0:7::1234", isOut: true);
        Assert.Equal([Loopback, "2001:db8:0:7::"], cloud.Records.In(Databases.Operators).Get("ShutOut").Children.Select(one => one.Key));
    }

    [Fact]
    public void Only_so_many_new_players_begin_to_write_in_an_hour_and_those_who_have_begun_go_on()
    {
        using var cloud = Serve(new() { Limits = new() { NewPlayersPerHour = 2 } });
        Client[] players = [.. Enumerable.Range(0, 3).Select(_ => new Client(cloud.NextPlace()))];
        Assert.Equal([true, true, false, true], new[] { 0, 1, 2, 0 }.Select(player => players[player].Set(players[player].Own, 1)));
        cloud.Now += TimeSpan.FromMinutes(30);
        Assert.True(players[2].Set(players[2].Own, 1));
        Array.ForEach(players, player => player.Dispose());
    }

    [Fact]
    public async Task Only_so_many_bytes_of_files_and_new_records_come_from_one_address_in_an_hour()
    {
        using var cloud = Serve(new() { Limits = new() { FileBytesPerHour = Files.MostBytes + 3000 } });
        using var bob = new Client(cloud.NextPlace());

        // A file that is announced and never comes uses up nothing.
        using var upload = new HttpRequestMessage(HttpMethod.Put, new Uri(cloud.Servers.Next().Address, $"{Protocol.FilePath}?name=x"));
        upload.Headers.TryAddWithoutValidation(Proof.Header, Proof.Make(stranger, cloud.Now, Loopback));
        upload.Headers.ExpectContinue = true;
        upload.Content = new StreamContent(Stream.Null) { Headers = { ContentLength = Files.MostBytes } };
        await Assert.ThrowsAsync<HttpRequestException>(() => http.SendAsync(upload));
        bob.Until(() => Saves(Files.MostBytes));

        Assert.Equal([true, true, false], new[] { 1000, 2000, 1000 }.Select(Saves));
        Assert.False(bob.Set($"Events/Day/today/Ads/{bob.Id}", new string('x', 1000)));
        cloud.Now += TimeSpan.FromMinutes(1);
        Assert.True(Saves(1000));
        Assert.True(bob.Set($"Events/Day/today/Ads/{bob.Id}", new string('x', 1000)));

        bool Saves(int size) => bob.Await<bool>(answer => bob.Files.Set($"Saves/{bob.Id}.dat", new byte[size], answer));
    }

    [Fact]
    public void A_line_for_which_too_much_news_waits_is_closed_and_others_hear_theirs()
    {
        using var cloud = Serve(new() { Limits = new() { NewsBytesWaiting = 100_000 } });
        using var greedy = new Client(cloud.NextPlace());
        using var bob = new Client(cloud.NextPlace());
        cloud.Records.Set("000-MailBox/long", new string('x', 60_000));
        for (var number = 1; number <= 200; number++)
            greedy.Data.Listen(new Query("000-MailBox") { Last = number }, _ => { });
        greedy.Until(() => !greedy.Cloud.Answers);

        string? heard = null;
        bob.Data.Listen("000-MailBox/short", node => heard = node.Text);
        cloud.Records.Set("000-MailBox/short", "hello");
        bob.Until(() => heard == "hello");
    }

    /// <summary>Without that, each line would wait behind all that came before it, and the news of everything else too.</summary>
    [Fact]
    public async Task What_many_hear_faster_than_it_goes_out_comes_together_and_in_time()
    {
        const int Listeners = 150;
        const int Lines = 60;
        using var cloud = Serve(
            new()
            {
                NewsPerSecond = 500,
                Limits = new() { LinesPerAddress = 2 * Listeners, RequestsPerSecond = 2 * Listeners },
            }
        );
        var topic = Wire.Pack(new Topic(new("default/000-GlobalChat") { ByChild = "timestamp", Last = 1 }, ForNew: true));
        var heard = new ConcurrentBag<int>();
        var lines = Enumerable.Range(0, Listeners).Select(_ => LineTo(cloud, Proof.Make(ann, cloud.Now, Loopback))).ToArray();
        foreach (var line in lines)
        {
            line.On<int, byte[]>(Protocol.News, (_, bytes) => heard.Add(Wire.UnpackAnswer([0, .. bytes]).Leaves.Count));
            await line.StartAsync();
            await line.SendAsync(Protocol.Listen, 1, topic);
        }
        Assert.True(SpinWait.SpinUntil(() => heard.Count == Listeners, Client.LongestWait));
        for (var number = 0; number < Lines; number++)
        {
            cloud.Records.Push("000-GlobalChat", number);
            await Task.Delay(TimeSpan.FromMilliseconds(20));
        }
        Assert.True(SpinWait.SpinUntil(() => heard.Sum() == Listeners * Lines, TimeSpan.FromSeconds(8)));
        foreach (var line in lines)
            await line.DisposeAsync();
    }

    [Fact]
    public void A_game_survives_an_answer_that_is_larger_than_any_it_takes()
    {
        using var cloud = Serve(
            new()
            {
                Limits = new() { BytesInAnswer = 100_000_000, CallsAtOnce = 100_000 },
            }
        );
        using var bob = new Client(cloud.NextPlace());
        cloud.Records.Set("000-MailBox/long", new string('x', Protocol.MostBytesInAnswer));
        bob.Cloud.Patience = TimeSpan.FromSeconds(1);
        Assert.Null(bob.Get("000-MailBox/long"));
        bob.Cloud.Patience = Client.LongestWait;
        Assert.True(bob.Set(bob.Own, "still here"));
        cloud.Records.Set("000-MailBox/long", new string('x', 1_000_000));
        Assert.Equal(1_000_000, bob.Get("000-MailBox/long")!.Text!.Length);
    }

    [Fact]
    public async Task A_server_whose_disk_takes_nothing_is_not_healthy()
    {
        var folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
        var url = ServerProcess.FreeUrl();
        using (new ServerProcess(["--urls", url, "--data", folder]).WaitUntilListening())
        {
            var health = $"{url}/{Protocol.HealthPath}";
            Assert.Equal("ok", await http.GetStringAsync(health));
            using (
                var database = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Path.Combine(folder, "cloud.db")};Pooling=false")
            )
            {
                database.Open();
                using var full = database.CreateCommand();
                full.CommandText = "CREATE TRIGGER full BEFORE INSERT ON record BEGIN SELECT RAISE(ABORT, 'The disk is full.'); END";
                full.ExecuteNonQuery();
            }
            await Task.Delay(TimeSpan.FromSeconds(1.1));
            Assert.Equal(HttpStatusCode.ServiceUnavailable, (await http.GetAsync(health)).StatusCode);
        }
        Directory.Delete(folder, true);
    }

    [EveryPlace(From = CloudPlace.TwoServersOnPostgres)]
    public void Servers_that_lose_their_database_for_a_moment_go_on_and_their_listeners_miss_nothing(CloudPlace place)
    {
        using var cloud = new CloudFixture(kept: false, place: place);
        using var writer = new Client(cloud.NextPlace());
        using var reader = new Client(cloud.NextPlace());
        Node? heard = null;
        reader.Data.Listen(writer.Own, node => heard = node);
        reader.Until(() => heard != null);

        cloud.Servers.Database!.CutConnections();
        writer.Until(() => writer.Set(writer.Own, "after"));
        reader.Until(() => heard!.Text == "after");
    }

    /// <summary>There are more paths than PostgreSQL has room for locks, or than fit into one notice.</summary>
    [EveryPlace(From = CloudPlace.TwoServersOnPostgres)]
    public void Very_many_paths_are_written_at_once_and_heard_on_the_other_server(CloudPlace place)
    {
        using var cloud = new CloudFixture(kept: false, place: place);
        cloud.Servers.Next();
        using var reader = new Client(cloud.NextPlace());
        Node? heard = null;
        reader.Data.Listen($"000-MailBoxIndividual/{reader.Id}", node => heard = node);
        reader.Until(() => heard != null);

        foreach (var count in new[] { 1500, 40_000 })
        {
            var ids = Enumerable.Range(0, count).Select(number => $"a_{number}").Append(reader.Id);
            cloud.Records.Update(ids.ToDictionary(id => $"000-MailBoxIndividual/{id}/letter", _ => (object?)count));
            reader.Until(() => heard!["letter"].Whole == count);
        }
    }
}
