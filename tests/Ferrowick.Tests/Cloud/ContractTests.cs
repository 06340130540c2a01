using Ferrowick.Cloud;
using static Ferrowick.Tests.Client;

namespace Ferrowick.Tests;

/// <summary>
/// What the cloud promises whoever asks it, the same wherever it runs.
/// Ann and Bob are on different servers where there are two.
/// </summary>
public sealed class ContractTests(Clouds clouds) : CloudTest(clouds)
{
    [EveryPlace]
    public void Values_keep_their_kind(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        var record = Map(
            ("name", "Ann'); DROP TABLE record; --\0é"),
            ("empty", ""),
            ("rank", 3),
            ("huge", long.MinValue + 1),
            ("time", 2.0),
            ("here", true),
            ("gone", false),
            ("word", "true"),
            ("seen", ServerTime.Stamp),
            ("more", Map(("10", "b"), ("2", "a"), ("x", "c"), ("-1", "d"), ("02", "e")))
        );
        ann.Data.Set($"{ann.Own}/a-b", "begins alike");
        ann.Data.Set($"{ann.Own}/a", record);
        Assert.True(ann.Set($"{ann.Own}/a/rank/old", 4));

        var read = bob.Get($"{ann.Own}/a")!;
        Assert.Equal(record["name"], read["name"].Text);
        Assert.Equal("begins alike", bob.Get(ann.Own)!["a-b"].Text);
        Assert.True(read["empty"].Exists);
        Assert.False(read["missing/below"].Exists);
        Assert.Equal((4L, null), (read["rank/old"].Whole, read["rank"].Value));
        Assert.Equal(long.MinValue + 1, read["huge"].Whole);
        Assert.Equal(2.0, Assert.IsType<double>(read["time"].Value));
        Assert.Equal((true, false, null), (read["here"].Truth, read["gone"].Truth, read["word"].Truth));
        Assert.Equal(new DateTimeOffset(Records.Now).ToUnixTimeMilliseconds(), read["seen"].Whole);
        Assert.Equal(["-1", "2", "10", "02", "x"], read["more"].Children.Select(child => child.Key));

        Assert.True(ann.Set($"{ann.Own}/a", Map(("only", 1))));
        Assert.Equal(["only"], bob.Keys(new($"{ann.Own}/a")));
    }

    [EveryPlace]
    public void A_missing_path_is_answered_as_empty_and_a_bad_call_writes_nothing(CloudPlace place)
    {
        var (ann, _) = Meet(place);
        Assert.False(ann.Get("000-Social/nobody")!.Exists);
        Assert.Null(ann.Get("000-Social//name"));
        Assert.Null(ann.Keys(new("000-CPList") { First = 1, Last = 1 }));
        Assert.True(ann.Set($"{ann.Own}/kept", "x"));

        (string Path, object? Value)[] bad =
        [
            ($"{ann.Own}/", null),
            ($"{ann.Own}/a\u0001b", 1),
            ($"{ann.Own}/a", Map(("", 1))),
            ($"{ann.Own}/a", Map(("b", 1), ("b/c", 2))),
            ($"{ann.Own}/a", new string('x', 5000)),
            ($"{ann.Own}/a", new string('x', 2_000_000)),
            ($"{ann.Own}/a", new byte[3]),
            ($"{ann.Own}/a", Enumerable.Range(0, 300).ToDictionary(key => $"{key}", key => (object?)key)),
            ($"{ann.Own}/{new string('k', 400)}", 1),
            (ann.Own + string.Concat(Enumerable.Repeat("/deep", 12)), 1),
            ("000-MailBox/mine", 1),
        ];
        foreach (var write in bad)
            Assert.False(ann.Await<bool>(answer => ann.Data.Update(Map(($"{ann.Own}/kept", "y"), write), answer)));
        Assert.Equal("x", Assert.Single(ann.Get(ann.Own)!.Children).Text);
    }

    [EveryPlace]
    public void Databases_are_separate_and_files_come_back_unchanged(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        Assert.True(ann.Await<bool>(answer => ann.Cloud.Open(Databases.Forest).Set($"000-DayRankAll/{ann.Id}", 7, answer)));
        Assert.Equal(7, Score(Databases.Forest).Whole);
        Assert.False(Score(Databases.Snow).Exists);

        var save = $"Saves/{ann.Id}.dat";
        var bytes = new byte[300_000];
        new Random(1).NextBytes(bytes);
        Assert.False(ann.Await<Node?>(answer => ann.Files.Get(save, answer))!.Exists);
        Assert.True(ann.Await<bool>(answer => ann.Files.Set(save, bytes, answer)));
        Assert.False(ann.Await<bool>(answer => ann.Files.Set(save, new byte[Files.MostBytes + 1], answer)));
        Assert.Equal(bytes, ann.Await<Node?>(answer => ann.Files.Get(save, answer))!.Bytes);

        Records.In(Databases.Files).Set("Bosses/Odd näme?#%41.png", new byte[] { 7 });
        Assert.Equal([7], bob.Await<Node?>(answer => bob.Files.Get("Bosses/Odd näme?#%41.png", answer))!.Bytes);

        Node Score(string database) => bob.Await<Node?>(answer => bob.Cloud.Open(database).Get($"000-DayRankAll/{ann.Id}", answer))!;
    }

    [EveryPlace]
    public void Queries_choose_in_order(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        var ranks = $"{ann.Own}/ranks";
        var lines = $"{ann.Own}/lines";
        var wide = Enumerable.Range(0, 40).ToDictionary(key => $"{key}", key => (object?)key);
        ann.Data.Set(ranks, Map(("a", 30), ("b", 10.5), ("c", 20), ("10", 40), ("9", 20), ("text", "1")));
        ann.Set(lines, Map(("x", Map(("at", 3), ("wide", wide))), ("x-", Map(("at", 1))), ("y", Map(("at", 2))), ("w", "plain")));

        (Query Query, string Keys)[] cases =
        [
            (new(ranks), "9 10 a b c text"),
            (new(ranks) { First = 2 }, "9 10"),
            (new(ranks) { Last = 2 }, "c text"),
            (new(ranks) { ByValue = true }, "b 9 c a 10"),
            (new(ranks) { ByValue = true, First = 2 }, "b 9"),
            (new(ranks) { ByValue = true, Last = 3 }, "c a 10"),
            (
                new(ranks)
                {
                    ByValue = true,
                    From = 20,
                    To = 30,
                },
                "9 c a"
            ),
            (new(lines) { First = 3 }, "w x x-"),
            (new(lines) { Last = 2 }, "x- y"),
            (new(lines) { ByChild = "at", Last = 2 }, "y x"),
            (new(lines) { ByChild = "at", To = 2 }, "x- y"),
            (new($"{ann.Own}/none") { Last = 5 }, ""),
        ];
        Assert.All(cases, one => Assert.Equal(one.Keys, string.Join(' ', bob.Keys(one.Query)!)));

        // A child comes whole, however many values it has.
        foreach (
            var query in new Query[]
            {
                new(lines) { Last = 3 },
                new(lines) { ByChild = "at", Last = 1 },
            }
        )
            Assert.Equal(40, bob.Await<IReadOnlyList<Node>?>(answer => bob.Data.Get(query, answer))![0]["wide"].Children.Count);
    }

    [EveryPlace]
    public void Listeners_hear_what_is_there_and_then_each_change_once(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        var boss = $"{ann.Own}/boss";
        List<string> heard = [];
        bob.Data.Listen($"{boss}/start", node => heard.Add($"start {node.Exists}"));
        var fight = bob.Data.Listen(boss, node => heard.Add($"boss {node.Children.Count}"));
        Hears("start False", "boss 0");

        ann.Data.Update(Map(($"{boss}/start", ""), ($"{boss}/on", true)));
        Hears("start True", "boss 2");

        ann.Data.Set($"{boss}es/start", 1);
        ann.Data.Set($"{boss}/on", true);
        ann.Data.Set($"{boss}/third", 3);
        Hears("boss 3");

        fight.Stop();
        ann.Data.Remove(ann.Own);
        Hears("start False");

        void Hears(params string[] expected)
        {
            bob.Until(() => heard.Count >= expected.Length);
            Assert.Equal(expected, heard);
            heard.Clear();
        }
    }

    [EveryPlace]
    public void A_listener_on_a_query_hears_only_when_its_choice_changes(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        var places = $"{ann.Own}/places";
        List<string> heard = [];
        ann.Set(places, Map(("a", 1), ("b", 2), ("c", 3)));
        bob.Data.Listen(new Query(places) { ByValue = true, First = 2 }, top => heard.Add(string.Concat(top.Select(node => node.Key))));
        bob.Until(() => heard.Count == 1);
        ann.Set($"{places}/d", 4);
        ann.Data.Update(Map(($"{places}/c", 1), ($"{places}/a", 3)));
        bob.Until(() => heard.Count == 2);
        Assert.Equal(["ab", "cb"], heard);
    }

    [EveryPlace]
    public void New_children_come_once_and_none_is_lost_in_a_burst_or_while_the_line_is_down(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        var chat = $"{ann.Own}/chat";
        List<long?> heard = [];
        var keys = Enumerable.Range(0, 3).Select(Say).ToList();
        ann.Get(chat);
        bob.Data.ListenForNew(new(chat) { ByChild = "at", Last = 2 }, line => heard.Add(line["at"].Whole));
        bob.Until(() => heard.Count == 2);

        // An old line is not reported as new, neither when a removal moves it into the last two nor when it is changed.
        ann.Data.Remove($"{chat}/{keys[2]}");
        ann.Data.Set($"{chat}/{keys[0]}/edited", true);
        keys.AddRange(Enumerable.Range(3, 4).Select(Say));
        bob.Until(() => heard.Count >= 6);

        bob.Line.Drop();
        keys.AddRange(Enumerable.Range(7, 3).Select(Say));
        ann.Get(chat);
        bob.Line.Restore();
        bob.Until(() => heard.Count >= 9);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9], heard);
        Assert.Equal(keys.Order(StringComparer.Ordinal), keys);

        string Say(int at) => ann.Data.Push(chat, Map(("at", at)));
    }

    [EveryPlace]
    public void Lines_are_heard_after_an_hour_in_which_the_clock_was_ahead(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        var chat = $"{ann.Own}/chat";
        var now = new DateTimeOffset(Cloud.Now).ToUnixTimeMilliseconds();
        for (var line = 0; line < 3; line++)
            ann.Set($"{chat}/ahead{line}", Map(("timestamp", now + 3_600_000 + line)));
        List<string> heard = [];
        bob.Data.ListenForNew(new(chat) { ByChild = "timestamp", Last = 2 }, line => heard.Add(line.Key));
        bob.Until(() => heard.Count == 2);
        ann.Set($"{chat}/before", Map(("timestamp", now - 1000)));
        ann.Set($"{chat}/now", Map(("timestamp", now + 200_000)));
        bob.Until(() => heard.Count == 3);
        Assert.Equal(["ahead1", "ahead2", "now"], heard);
    }

    /// <summary>A slow line tells its player the cloud's time late, so the key that he makes is older than those of others.</summary>
    [EveryPlace]
    public void A_new_child_is_heard_though_the_clock_of_its_writer_is_a_little_behind(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        var hall = $"{ann.Own}/hall";
        Enter(secondsAgo: 0, "just now");
        List<string> heard = [];
        bob.Data.ListenForNew(new(hall) { Last = 1 }, guest => heard.Add(guest.ToString()));
        bob.Until(() => heard.Count == 1);
        Enter(secondsAgo: 60, "left out");
        Enter(secondsAgo: 5, "on a slow line");
        bob.Until(() => heard.Count == 2);
        Assert.Equal(["just now", "on a slow line"], heard);

        // A key begins with a letter and the time in sixteen digits.
        void Enter(int secondsAgo, string guest)
        {
            var now = Convert.ToInt64(bob.Data.NewKey()[1..17], 16);
            Assert.True(ann.Set($"{hall}/k{now - secondsAgo * TimeSpan.TicksPerSecond:x16}00", guest));
        }
    }

    [EveryPlace]
    public void Concurrent_additions_all_count_and_only_one_of_many_players_gets_a_gift_code(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        Client[] crowd = [bob, Join(place), Join(place), Join(place)];
        var count = $"000-SeasonEvents/NonSeason/InviteFriendsEvent/{ann.Id}";
        Assert.True(ann.Await<bool?>(answer => ann.Data.Create(count, 0, answer)));
        Records.Set("000-Codes/ONCE", "gold;5");

        List<string> taken = [];
        foreach (var friend in crowd)
        {
            friend.Data.Add(count, 1);
            friend.Data.Take("000-Codes/ONCE", code => taken.Add(code!.ToString()));
        }
        Parallel.For(0, 8, _ => Records.Add(count, 10));
        Assert.All(crowd, friend => Assert.NotNull(friend.Get(ann.Own)));

        Assert.False(ann.Await<bool?>(answer => ann.Data.Create(count, 0, answer)));
        Assert.Equal(84, ann.Get(count)!.Whole);
        Assert.Equal(["", "", "", "gold;5"], taken.Order());
    }

    [EveryPlace]
    public void An_operators_transaction_is_done_whole_or_not_at_all(CloudPlace place)
    {
        var (ann, _) = Meet(place);
        var letters = $"000-MailBoxIndividual/{ann.Id}";
        Assert.Throws<InvalidOperationException>(() =>
            Records.Together(() =>
            {
                Records.Set($"{letters}/half", 1);
                throw new InvalidOperationException();
            })
        );
        Parallel.For(
            0,
            4,
            _ =>
                Records.Together(() =>
                {
                    if (!Records.Get(letters).Exists)
                        Records.Push(letters, "reward");
                })
        );
        Node? heard = null;
        ann.Data.Listen(letters, node => heard = node);
        ann.Until(() => heard != null);
        Assert.Equal("reward", Assert.Single(heard!.Children).Text);

        Records.Update(Map((letters, null), ($"{letters}/later", "holds")));
        ann.Until(() => heard!["later"].Exists);
        Assert.Single(heard.Children);
    }
}
