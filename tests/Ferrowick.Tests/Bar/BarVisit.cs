using Ferrowick.Cloud;

namespace Ferrowick.Tests.Bar;

/// <summary>What the tests of the bar share: an operator's records, guests, and the way in.</summary>
static class BarVisit
{
    public const string Season = "000-Bar/Season";
    public const string Presence = "000-Bar/PlayersOnBar";

    /// <summary>A player on day 30 who has joined the running season, on a cloud that holds nothing else of the bar.</summary>
    public static GameFixture Regular(bool wide = true, int? width = null, int? height = null)
    {
        var game = new GameFixture(wide, width, height);
        game.Records.BeginSeason(2);
        game.Records.Set("000-WorldEvents/GlobalBoss", "True");
        game.SendLordAway();
        game.BecomeRegular("Season_2");
        return game;
    }

    /// <summary>
    /// Merely removing the lord would not do: a keeper would call him again five seconds later by the machine's clock, at whatever
    /// point the test has reached, and his row would push the other rows down.
    /// </summary>
    static void SendLordAway(this GameFixture game)
    {
        const string Lords = "000-WorldEvents/VastoLords";
        game.Keep();
        foreach (var lord in game.Records.Get(Lords).Children)
            game.Records.Set($"{Lords}/{lord.Key}", lord.ToString().Replace("true;", "false;"));
    }

    public static void BecomeRegular(this GameFixture game, string season)
    {
        game.Enter();
        Lands.MaxReachedDayExpeditions[0] = 30;
        game.Device.Preferences.Set(season, 1);
        game.Expect(() => FirebaseManager.instance!.GlobalBossEnabled && Hub.DuelSeason == season);
    }

    public static void BeginSeason(this Records records, int number)
    {
        var end = records.Now.AddDays(13);
        records.Update(
            new Dictionary<string, object?>
            {
                [$"{Season}/CurrentSeason"] = $"Season_{number}",
                [$"{Season}/Season_{number}/EndTime"] = $"{end.Day}/{end.Month}/{end.Year}",
                [$"{Season}/Season_{number}/RankRewards"] = new Dictionary<string, object?>
                {
                    ["F"] = "gold;50",
                    ["E"] = "bau_normal;3",
                    ["D"] = "gold;150|boss_horn;20",
                    ["C"] = "fragmento_r;30|lagrima;500",
                    ["B"] = "bau_raro;5|gold;300",
                    ["A"] = "golden_d_dice;1|fragmento_ur;20",
                    ["S"] = "unicorn;1|bau_lendario;5",
                },
            }
        );
    }

    /// <summary>Gives the player "a_NUMBER" a public record and a score.</summary>
    public static string AddPlayer(this Records records, int number, string name = "", string rank = "0;F")
    {
        var uid = $"a_{number}";
        records.Update(
            new Dictionary<string, object?>
            {
                [$"000-Social/{uid}/Name"] = name.Length > 0 ? name : $"Guest {number}",
                [$"000-Social/{uid}/SocialName"] = "guest",
                [$"000-Social/{uid}/TotalDamage"] = 100 + number,
                [$"000-PVPTop/{uid}"] = rank,
            }
        );
        return uid;
    }

    /// <summary>Adds his entry in the hall, and answers with its key.</summary>
    public static string Arrive(this Records records, string uid, double minutesAgo = 0, int duels = 0) =>
        records.Push(
            Presence,
            new Dictionary<string, object?>
            {
                ["UID"] = uid,
                ["timestamp"] = Moment.Milliseconds(records.Now.AddMinutes(-minutesAgo)),
                ["total_debuffs"] = duels,
            }
        );

    public static BarScreenManager OpenBar(this GameFixture game)
    {
        game.Enter();
        MainCanvas.instance!.ShowBar();
        game.Play(0.6f);
        return BarScreenManager.instance!;
    }

    public static BarScreenManager EnterBar(this GameFixture game)
    {
        var bar = BarScreenManager.instance ?? game.OpenBar();
        game.Click("Street/BarBG/Enter");
        game.Expect(() => bar.insideBar);
        game.Play(0.8f);
        return bar;
    }

    public static void Expect(this GameFixture game, Func<bool> condition, float within = 5) => Assert.True(game.Until(condition, within));

    public static List<string> Guests(this BarScreenManager bar) =>
        [.. bar.Hall.AllSocialPlayerBar.Values.OrderBy(row => row.Index).Select(row => row.GetUID)];

    /// <summary>All the words that can be read on something.</summary>
    public static List<string> Words(this SceneObject shown) =>
        [.. shown.Below<Text>().Where(text => text.Running).Select(text => text.Key is { } key ? World.Current.Texts[key] : text.Value)];

    /// <summary>Collects the keys of the toasts from now on.</summary>
    public static List<string> Toasts()
    {
        List<string> toasts = [];
        Hub.Calls.Warning += toasts.Add;
        return toasts;
    }

    public static void ExpectDialog(this GameFixture game, string key)
    {
        game.Expect(() => MsgScreenManager.instance is not null, within: 15);
        Assert.Contains(game.World.Texts[key], MsgScreenManager.instance!.Words(), StringComparer.OrdinalIgnoreCase);
    }

    public static void Press(this GameFixture game, SceneObject within, string name) =>
        Assert.True(game.TryClick(within.Below<Button>().Single(button => button.Running && button.Name == name)), $"{name} is covered");
}
