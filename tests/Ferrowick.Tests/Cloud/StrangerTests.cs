using Ferrowick.Cloud;
using static Ferrowick.Tests.Client;

namespace Ferrowick.Tests;

/// <summary>What one player may store, send and make others read, the same wherever the cloud runs.</summary>
public sealed class StrangerTests : IDisposable
{
    const string Hall = "000-Bar/PlayersOnBar";
    const string Log = "000-GlobalChat";
    const string Feed = "Events/ConsolePurchases";

    static readonly string FourKilobytes = new('x', 4000);

    readonly List<IDisposable> opened = [];
    CloudFixture cloud = null!;

    public void Dispose()
    {
        opened.Reverse();
        opened.ForEach(one => one.Dispose());
    }

    Client Join(CloudPlace place)
    {
        if (cloud == null)
            opened.Add(cloud = new(kept: false, place: place, settings: new()));
        var client = new Client(cloud.NextPlace());
        opened.Add(client);
        return client;
    }

    static Dictionary<string, object?> Numbers(int count) =>
        Enumerable.Range(0, count).ToDictionary(number => $"{number}", number => (object?)number);

    static Dictionary<string, object?> Kilobytes(int count) =>
        Enumerable.Range(0, count / 4).ToDictionary(part => $"part{part}", _ => (object?)FourKilobytes);

    [EveryPlace]
    public void Records_lines_and_all_that_a_player_keeps_have_a_size(CloudPlace place)
    {
        var ann = Join(place);
        Assert.False(ann.Set(ann.Own, Kilobytes(20)));
        Assert.True(ann.Set(ann.Own, Kilobytes(12)));

        // What is written again counts once, and nothing can be added part by part.
        for (var part = 0; part < 3; part++)
            Assert.True(ann.Set($"{ann.Own}/part{part}", FourKilobytes));
        Assert.True(ann.Set($"{ann.Own}/part3", FourKilobytes));
        Assert.False(ann.Set($"{ann.Own}/part4", FourKilobytes));
        Assert.True(ann.Set($"{ann.Own}/part0", null));
        Assert.True(ann.Set($"{ann.Own}/part4", FourKilobytes));

        Assert.True(ann.Push(Log, ChatLine(new string('가', 200))));
        Assert.False(ann.Push(Log, ChatLine(new string('가', 400))));
        Assert.False(ann.Push(Feed, new string('x', 1100)));
        Assert.False(ann.Push(Feed, Numbers(90)));
        Assert.False(ann.Push(Feed, Map((new string('가', 155), Numbers(2)))));

        // A megabyte a day under keys of his own choice.
        Assert.False(ann.Set($"Events/General/{ann.Id}/much", Kilobytes(80)));
        var taken = Enumerable.Range(0, 20).TakeWhile(number => ann.Set($"Events/Day/{number}/Ads/{ann.Id}", Kilobytes(60))).Count();
        Assert.Equal(15, taken);

        // Whoever has used that up may still speak.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.True(ann.Push(Log, ChatLine(new string('x', 800)))));
        cloud.Now += TimeSpan.FromDays(1);
        Assert.True(ann.Set($"Events/Day/next/Ads/{ann.Id}", Kilobytes(60)));

        // Small numbers fill a disk too, because each is stored with its whole path.
        cloud.Now += TimeSpan.FromDays(1);
        var kept = Enumerable
            .Range(0, 20)
            .Count(number => ann.Set($"Events/Day/{number}{new string('x', 200)}/Ads/{ann.Id}", Numbers(200)));
        Assert.Equal(2, kept);

        foreach (var (name, isTaken) in new[] { ("", true), ("_backup", true), ("_manualbackup", true), ("_fourth", false) })
            Assert.Equal(isTaken, ann.Await<bool>(answer => ann.Files.Set($"Saves/{ann.Id}{name}.dat", [1], answer)));
    }

    [Fact]
    public void Writes_that_overlap_in_one_call_do_not_find_the_same_room_twice()
    {
        var limits = new CallLimits { BytesOfPlayer = 400_000 };
        using var store = new SqliteStore(null);
        var watches = new Watches(store, limits, () => { });
        using var stranger = new Session(store, watches, () => DateTime.UnixEpoch, limits, new(limits), "a_1", "there");
        bool Writes(params (string Path, int Numbers)[] places) =>
            stranger.Do(new(Step.Write) { Writes = [.. places.Select(one => Write.Of(one.Path, Numbers(one.Numbers)))] }).IsDone;

        var line = $"{Databases.Default}/{Feed}/k{0:x24}";
        Assert.False(Writes((line, 1), (line, 90)));
        Assert.True(Writes((line, 1)));
        Assert.False(Writes(($"{line}{new string('x', 200)}", 1)));

        var place = $"{Databases.Default}/Events/Day/{new string('x', 250)}/Ads/a_1";
        Assert.True(Writes(($"{place}/part", 100)));
        Assert.False(Writes((place, 100), ($"{place}/part", 100)));
    }

    [Fact]
    public void Ever_new_players_of_one_address_cannot_fill_the_disk_with_their_records()
    {
        var limits = new CallLimits { FileBytesPerHour = 1_000_000 };
        using var store = new SqliteStore(null);
        var watches = new Watches(store, limits, () => { });
        var tallies = new Tallies(limits);
        bool Publishes(int player)
        {
            using var session = new Session(store, watches, () => DateTime.UnixEpoch, limits, tallies, $"a_{player}", "there");
            var record = Write.Of($"{Databases.Default}/000-Social/a_{player}/{new string('x', 250)}", Numbers(40));
            return session.Do(new(Step.Write) { Writes = [record] }).IsDone;
        }

        Assert.Equal(10, Enumerable.Range(0, 50).Count(Publishes));
        Assert.True(Publishes(0));
    }

    [Fact]
    public void Nobody_can_keep_a_server_busy_by_writing_the_same_record_over_and_over()
    {
        var limits = new CallLimits { BytesPerMinute = 1_000_000 };
        using var store = new SqliteStore(null);
        var watches = new Watches(store, limits, () => { });
        var now = DateTime.UnixEpoch;
        using var session = new Session(store, watches, () => now, limits, new(limits), "a_1", "there");
        var record = Write.Of($"{Databases.Default}/000-Social/a_1/{new string('x', 250)}", Numbers(40));
        bool Publishes() => session.Do(new(Step.Write) { Writes = [record] }).IsDone;

        Assert.Equal(10, Enumerable.Range(0, 50).Count(_ => Publishes()));
        now += TimeSpan.FromMinutes(1);
        Assert.True(Publishes());
    }

    [EveryPlace]
    public void Nobody_can_keep_his_line_the_newest_or_stand_in_the_bar_twice(CloudPlace place)
    {
        var (ann, stranger) = (Join(place), Join(place));
        foreach (var key in new[] { "~00", "zebra", $"k{DateTime.MaxValue.Ticks:x16}00", $"k{cloud.Now.AddHours(1).Ticks:x16}00" })
        {
            Assert.False(stranger.Set($"{Hall}/{key}", Presence(stranger)));
            Assert.False(stranger.Set($"{Log}/{key}", ChatLine("for ever")));
            Assert.False(stranger.Set($"{Feed}/{key}", "for ever"));
        }

        Assert.True(ann.Push(Hall, Presence(ann)));
        for (var visit = 0; visit < 5; visit++)
            Assert.True(stranger.Push(Hall, Presence(stranger)));
        string?[] present = [ann.Id, stranger.Id];
        Assert.Equal(present.Order(), cloud.Records.Get(Hall).Children.Select(entry => entry["UID"].Text).Order());

        static Dictionary<string, object?> Presence(Client player) => Map(("UID", player.Id), ("timestamp", ServerTime.Stamp));
    }

    [EveryPlace]
    public void Lines_come_a_few_a_second_and_whoever_is_silenced_is_silent_in_the_log_too(CloudPlace place)
    {
        var stranger = Join(place);
        Assert.Equal(120, Enumerable.Range(0, 130).Count(_ => stranger.Push(Log, ChatLine("again"))));

        // A program has to know whether another try is worth while.
        bool IsSettled(string line) =>
            stranger.Await<bool>(answer => stranger.Data.Settle(Step.Write, $"{Feed}/{stranger.Data.NewKey()}", line, answer));
        Assert.False(IsSettled("once more"));
        Assert.True(IsSettled(new string('x', 1100)));

        cloud.Now += TimeSpan.FromSeconds(2);
        Assert.Equal(6, Enumerable.Range(0, 10).Count(_ => stranger.Push(Log, ChatLine("and again"))));

        cloud.Now += TimeSpan.FromMinutes(1);
        foreach (var (allowance, maySpeak) in new[] { ("1;0;0", true), ("1;1;0", false), ("1;0;1", false) })
        {
            cloud.Records.Set($"000-SecretChat/Allowed/{stranger.Id}", allowance);
            Assert.Equal(maySpeak, stranger.Push(Log, ChatLine(allowance)));
        }
    }

    /// <summary>Thousands may hear what everybody may read, or the keepers read it of everybody.</summary>
    [EveryPlace]
    public void What_everybody_may_read_is_as_short_as_a_line_and_changes_as_often(CloudPlace place)
    {
        var (ann, stranger) = (Join(place), Join(place));
        (string Database, string Path)[] values =
        [
            (Databases.Default, "000-ChestLog/chest"),
            (Databases.Default, $"000-WorldBossRoom/Players/{stranger.Id};x"),
            (Databases.Default, $"000-CPList/{stranger.Id}"),
            (Databases.Default, $"000-PVPTop/{stranger.Id}"),
            (Databases.Main, $"000-TopAll/{stranger.Id}"),
            (Databases.Main, $"000-DayRankAll/{stranger.Id}"),
            (Databases.Forest, $"000-DayRankAll/{stranger.Id}"),
            (Databases.Snow, $"000-DayRankAll/{stranger.Id}"),
        ];
        foreach (var (database, path) in values)
        {
            Assert.NotNull(ann.Await<Node?>(answer => ann.Cloud.Open(database).Get(path, answer)));
            Assert.Equal((path, false, true), (path, Writes(new('가', 400)), Writes("30;F")));

            bool Writes(string text) => stranger.Await<bool>(answer => stranger.Cloud.Open(database).Set(path, text, answer));
        }

        // The find is everybody's. So it changes more seldom, and all who write at one address to one server share an allowance.
        var finds = Enumerable.Range(0, 20).Count(find => (find % 2 == 0 ? ann : stranger).Set("000-ChestLog/chest", $"{find}"));
        Assert.Equal(place == CloudPlace.TwoServersOnPostgres ? 7 : 3, finds);

        // But nobody can keep another's game from asking the time, though everybody may know its key.
        Assert.All(Enumerable.Range(0, 130), _ => Assert.True(stranger.Set("ServerTime/anns", ServerTime.Stamp)));
        Assert.True(ann.Set("ServerTime/anns", ServerTime.Stamp));

        cloud.Now += TimeSpan.FromMinutes(1);
        cloud.Records.Set($"000-SecretChat/Allowed/{stranger.Id}", "rude;1;0");
        Assert.Equal((true, false), (ann.Set("000-ChestLog/chest", "a hero"), stranger.Set("000-ChestLog/chest", "rude words")));
    }

    [Fact]
    public void Whoever_tells_of_finds_all_the_time_keeps_nobody_at_another_address_from_telling_of_his()
    {
        var limits = new CallLimits();
        using var store = new SqliteStore(null);
        var watches = new Watches(store, limits, () => { });
        var tallies = new Tallies(limits);
        var stranger = SessionAt("there");
        var find = new Call(Step.Write) { Writes = [Write.Of($"{Databases.Default}/000-ChestLog/chest", "a hero")] };
        while (stranger.Do(find).IsDone) { }
        Assert.True(SessionAt("here").Do(find).IsDone);
        Assert.Equal(Outcome.Refused, stranger.Do(find with { Writes = [new(find.Writes[0].Path, [])] }).Outcome);

        Session SessionAt(string address) => new(store, watches, () => DateTime.UnixEpoch, limits, tallies, $"a_{address.Length}", address);
    }

    [Fact]
    public void Nobody_saves_up_more_than_an_hours_bytes_by_announcing_files_that_he_never_sends()
    {
        var limits = new CallLimits();
        var tallies = new Tallies(limits);
        var now = DateTime.UnixEpoch;
        Assert.True(tallies.TakeFile("there", Files.MostBytes, now));
        now += TimeSpan.FromMinutes(10);
        Assert.True(tallies.TakeFile("there", limits.FileBytesPerHour, now));
        tallies.GiveBack("there", Files.MostBytes, began: DateTime.UnixEpoch, now);
        Assert.False(tallies.TakeFile("there", 1000, now));
        Assert.False(tallies.TakeFile("elsewhere", long.MaxValue, now));

        // Of two calls that are judged side by side, the later one may be counted first.
        Assert.False(tallies.TakeFile("there", Files.MostBytes, now.AddMilliseconds(-1)));
    }

    [EveryPlace]
    public void A_player_fights_the_boss_under_few_names(CloudPlace place)
    {
        var stranger = Join(place);
        bool Fights(string name) => stranger.Set($"000-WorldBossRoom/Players/{stranger.Id};{name}", "99");
        var crowd = Enumerable.Range(0, 4).ToDictionary(name => $"000-WorldBossRoom/Players/{stranger.Id};{name}", _ => (object?)"99");
        Assert.False(stranger.Await<bool>(answer => stranger.Data.Update(crowd, answer)));
        Assert.Equal([true, true, true, false, true], new[] { "Ann", "Bea", "Cy", "Di", "Ann" }.Select(Fights));
        cloud.Records.Remove("000-WorldBossRoom/Players");
        Assert.True(Fights("Di"));

        var ownPlace = $"000-WorldBossRoom/Positions/{stranger.Id};Di";
        Assert.Equal((true, true), (stranger.Set(ownPlace, 999_999), stranger.Set(ownPlace, 999_999)));
        cloud.Records.Set(ownPlace, 1);
        Assert.False(stranger.Set(ownPlace, 999_999));

        // Whoever gives up one name for the next changes the list no more often than others.
        cloud.Now += TimeSpan.FromMinutes(1);
        cloud.Records.Remove("000-WorldBossRoom/Players");
        bool Leaves(string name) => stranger.Set($"000-WorldBossRoom/Players/{stranger.Id};{name}", null);
        Assert.Equal(60, Enumerable.Range(0, 70).Count(name => Fights($"{name}") && Leaves($"{name}")));
    }

    [EveryPlace]
    public void Guesses_at_a_gift_code_force_a_pause_that_doubles(CloudPlace place)
    {
        var stranger = Join(place);
        cloud.Records.Set("000-Codes/RIGHT", "gold;5");
        string? Take(string code) => stranger.Await<Node?>(answer => stranger.Data.Take($"000-Codes/{code}", answer))?.ToString();

        Assert.All(Enumerable.Range(0, 10), guess => Assert.Equal("", Take($"{guess}")));
        Assert.Null(Take("RIGHT"));
        cloud.Now += TimeSpan.FromSeconds(1);
        Assert.Equal("", Take("WRONG"));
        cloud.Now += TimeSpan.FromSeconds(1);
        Assert.Null(Take("RIGHT"));
        cloud.Now += TimeSpan.FromSeconds(1);
        Assert.Equal("gold;5", Take("RIGHT"));
    }

    [EveryPlace]
    public void What_is_too_long_for_one_answer_comes_in_pages(CloudPlace place)
    {
        var ann = Join(place);
        var records = Enumerable.Range(0, 300).ToDictionary(number => $"000-MailBox/a_{number}", number => (object?)Kilobytes(8));
        records["000-MailBox/7"] = "a number comes first";
        records["000-MailBox/a_0"] = Kilobytes(2000);
        cloud.Records.Update(records);

        Assert.Null(ann.Get("000-MailBox"));
        Assert.Null(ann.Get("000-MailBox/a_0"));
        Assert.Null(ann.Keys(new("000-MailBox") { Last = 200 }));
        List<string> read = [];
        var pages = 0;
        var isOver = false;
        ann.Data.GetPages(
            "000-MailBox",
            page =>
            {
                pages++;
                read.AddRange(page!.Select(child => child.Key));
                isOver = page!.Count == 0;
            }
        );
        ann.Until(() => isOver);
        Assert.Equal(["7", .. Enumerable.Range(0, 300).Select(number => $"a_{number}").Order(StringComparer.Ordinal)], read);
        Assert.InRange(pages, 4, 10);
    }
}
