using Ferrowick.Cloud;

namespace Ferrowick.Tests.Keeping;

/// <summary>What holds for all keepers, and the small ones: first records, boards, door and broom.</summary>
public sealed class KeepersTests : IDisposable
{
    const string Events = "000-WorldEvents";

    readonly KeptStore store = new();

    public void Dispose() => store.Dispose();

    [Fact]
    public void Missing_records_are_written_and_those_of_an_operator_stay()
    {
        store.Records.Set($"{Events}/PromotionalHours", "6");
        store.Keep();
        store.Records.Set("000-WorldBossRoom/Bosses/snail/dialogues", new Dictionary<string, object?> { ["1"] = "a;b;c" });
        store.Records.Remove($"{Events}/ChatEnable");
        new Keepers(new() { Version = "2.1.0" }).KeepAll(store.Records);
        store.Keep();

        Assert.Equal(("6", "True"), (store.Text($"{Events}/PromotionalHours"), store.Text($"{Events}/ChatEnable")));
        Assert.Equal(["1"], store.Keys("000-WorldBossRoom/Bosses/snail/dialogues"));
        Assert.Equal(
            [new Device().Version, "2.1.0"],
            store.Records.Get($"{Events}/GlobalBossAllowedVersions_Android").Children.Select(version => version.Text)
        );
    }

    [Fact]
    public void The_record_of_a_build_without_keepers_is_written_anew_once()
    {
        for (var start = 0; start < 2; start++)
        {
            store.Records.Set($"{Events}/GlobalBoss", "False");
            store.Records.Set($"{Events}/GlobalBossAllowedVersions_Android/Own", "1.0.0");
            store.Keep();
            Assert.Equal(start == 0 ? "True" : "False", store.Text($"{Events}/GlobalBoss"));
        }
    }

    [Fact]
    public void The_first_records_name_only_things_that_the_game_has()
    {
        store.Keep();
        var bosses = store.Records.Get("000-WorldBossRoom/Bosses").Children;
        var letters = store.Records.Get("000-MailBox").Children;
        Assert.Equal(["welcome EN-US", "welcome ES-EU", "welcome KOR", "welcome PT-BR"], letters.Select(letter => letter.Key));
        Assert.Equal(3, bosses.Count);

        Node[] lists =
        [
            .. bosses.SelectMany(boss => boss.Children).Where(member => member.Key.Contains("rewards", StringComparison.OrdinalIgnoreCase)),
            .. letters.Select(letter => letter["rewards"]),
            store.Records.Get("000-Bar/Season/Season_1/RankRewards"),
            store.Records.Get($"{Events}/BarHunteds/HuntedRewards"),
        ];
        Assert.All(lists, list => Assert.NotEmpty(list.Children));
        foreach (var reward in lists.SelectMany(list => list.Children).SelectMany(rewards => rewards.Text!.Split('|')))
        {
            Assert.Contains(reward.Split(';')[0], MainBehaviour.items.Keys);
            Assert.Matches(@"^\w+;[1-9]\d*$", reward);
        }

        var files = store.Records.In(Databases.Files);
        foreach (var boss in bosses)
        {
            using var picture = SkiaSharp.SKBitmap.Decode(files.Get($"Bosses/{boss.Key}.png").Bytes);
            Assert.Equal(800, picture.Width);
            Assert.Equal("OggS"u8.ToArray(), files.Get($"Bosses/{boss.Key}.ogg").Bytes![..4]);
        }
    }

    [EveryPlace]
    public void Only_one_process_runs_the_keepers_until_its_lease_runs_out(CloudPlace place)
    {
        using var shared = new KeptStore(new() { Townsfolk = true }, place);
        var othersRecords = shared.Connect();
        var other = new Keepers(new());
        shared.Keep();
        shared.Records.Set("000-SecretChat/Requests/a_1", "Ann");
        shared.Now += TimeSpan.FromSeconds(29);
        other.Keep(othersRecords);
        Assert.Empty(shared.Keys("000-SecretChat/Allowed"));
        shared.Now += TimeSpan.FromSeconds(1);
        other.Keep(othersRecords);
        Assert.Equal(["a_1"], shared.Keys("000-SecretChat/Allowed"));

        shared.Records.Set("000-SecretChat/Requests/a_2", "Bob");
        shared.Keep();
        Assert.Equal(["a_1"], shared.Keys("000-SecretChat/Allowed"));
    }

    [Fact]
    public void A_keeper_waits_for_his_turn_and_one_who_fails_holds_up_nobody()
    {
        var keepers = new Keepers(new() { Folder = "no such folder", Lease = TimeSpan.FromHours(1) });
        store.Records.Set("000-PVPTop/a_1", "30;F");
        Assert.Throws<DirectoryNotFoundException>(() => keepers.Keep(store.Records));
        Assert.Equal("{'a_1':1}", store.Json("000-PVPTopPos/000-PVPTopPos"));

        store.Records.Set("000-PVPTop/a_2", "40;F");
        store.Now += TimeSpan.FromSeconds(2);
        keepers.Keep(store.Records);
        Assert.Equal("{'a_1':1}", store.Json("000-PVPTopPos/000-PVPTopPos"));
    }

    [Fact]
    public void Scores_become_places_without_gaps_on_every_board()
    {
        var snow = store.Records.In(Databases.Snow);
        snow.Update(
            new Dictionary<string, object?>
            {
                ["000-DayRankAll/a_3"] = 70,
                ["000-DayRankAll/a_2"] = 900,
                ["000-DayRankAll/a_1"] = 70,
                ["000-DayRankAll/a_4"] = "plenty",
                ["000-DayRankAllPos/000-DayRankAllPos/a_9"] = 1,
            }
        );
        store.Records.In(Databases.Main).Set("000-TopAll/a_1", long.MaxValue - 1);
        store.Records.In(Databases.Main).Set("000-TopAll/a_2", long.MaxValue);
        store.Records.Set("000-PVPTop/a_1", "90;F");
        store.Records.Set("000-PVPTop/a_2", "150;E");
        store.Keep();

        Assert.Equal(["a_2 1", "a_1 2", "a_3 3"], Places(snow, "000-DayRankAllPos"));
        Assert.Equal(["a_2 1", "a_1 2"], Places(store.Records.In(Databases.Main), "000-TopAllPos"));
        Assert.Equal(["a_2 1", "a_1 2"], Places(store.Records, "000-PVPTopPos"));
        Assert.Empty(Places(store.Records.In(Databases.Forest), "000-DayRankAllPos"));

        snow.Remove("000-DayRankAll/a_1");
        store.Keep();
        Assert.Equal(["a_2 1", "a_3 2"], Places(snow, "000-DayRankAllPos"));

        static IEnumerable<string> Places(Records records, string board) =>
            records.Get(new Query($"{board}/{board}") { ByValue = true }).Select(place => $"{place.Key} {place}");
    }

    [Fact]
    public void A_request_admits_a_player_to_the_buyers_chat_but_does_not_lift_a_mute()
    {
        store.Records.Set("000-SecretChat/Allowed/a_2", "rude;1;0");
        store.Records.Set("000-SecretChat/Requests/a_1", "Ann asks");
        store.Records.Set("000-SecretChat/Requests/a_2", "Bob asks");
        store.Keep();
        Assert.Equal("{'Allowed':{'a_1':'admitted;0;0','a_2':'rude;1;0'}}", store.Json("000-SecretChat"));
    }

    [Fact]
    public void The_broom_takes_old_presence_old_stamps_and_all_but_the_newest_lines()
    {
        using var small = new KeptStore(new() { ChatLines = 2 });
        foreach (var (key, hoursAgo) in new[] { ("new", 0), ("old", 25), ("recent", 23) })
        {
            var moment = Moment.Milliseconds(small.Now.AddHours(-hoursAgo));
            small.Records.Set($"ServerTime/{key}", moment);
            foreach (var node in new[] { "000-Bar/PlayersOnBar", "000-GlobalChat", "000-SecretChat/ChatBody" })
                small.Records.Set($"{node}/{key}/timestamp", moment);
        }
        small.Keep();

        Assert.Equal(["new"], small.Keys("ServerTime"));
        Assert.Equal(["new", "recent"], small.Keys("000-Bar/PlayersOnBar"));
        Assert.Equal(["new", "recent"], small.Keys("000-GlobalChat"));
        Assert.Equal(["new", "recent"], small.Keys("000-SecretChat/ChatBody"));
    }

    [Fact]
    public void The_broom_clears_what_an_earlier_server_let_in_and_dates_lines_from_the_future_anew()
    {
        const string Chat = "000-GlobalChat";
        const string Feed = "Events/ConsoleUsers";
        var now = Moment.Milliseconds(store.Now);
        var longTexts = Enumerable.Range(0, 30).ToDictionary(part => $"t{part}", _ => (object?)new string('x', 4000));
        for (var number = 0; number < 30; number++)
            store.Records.Set($"{Chat}/k{number}", new Dictionary<string, object?>(longTexts) { ["timestamp"] = now });
        store.Records.Set($"{Chat}/short", new Dictionary<string, object?> { ["message"] = "hello", ["timestamp"] = now - 1 });
        store.Records.Set($"{Chat}/ahead", new Dictionary<string, object?> { ["message"] = "when?", ["timestamp"] = now + 3_600_000 });
        store.Records.Push(Feed, "first");
        store.Records.Set($"{Feed}/k{store.Now.AddYears(1).Ticks:x16}0", "next year");
        store.Keep();

        Assert.Equal(["ahead", "short"], store.Keys(Chat));
        Assert.Equal(now, store.Records.Get($"{Chat}/ahead/timestamp").Whole);
        store.Records.Push(Feed, "last");
        Assert.Equal(["first", "next year", "last"], store.Records.Get(Feed).Children.Select(line => line.Text));
    }
}
