using Ferrowick.Cloud;
using Ferrowick.Tests.Duels;

namespace Ferrowick.Tests.Bar;

public class HallTests
{
    [Fact]
    public void Two_games_on_one_server_meet_in_the_hall()
    {
        using var cloud = new CloudFixture(place: CloudPlace.ServerOnSqlite);
        cloud.Keep();
        var ann = Join("Ann");
        var annsBar = Enter(ann);
        var bob = Join("Bob");
        var bobsBar = Enter(bob);
        WaitFor(() => bobsBar.Hall.Words().Contains("Ann"));
        Assert.Equal([ann.Id], bobsBar.Guests());

        // Ann came into an empty hall, and still sees him arrive.
        WaitFor(() => annsBar.Guests().Contains(bob.Id));

        // Ann goes out and comes back: Bob sees her come in, and she finds him there.
        ann.Enter();
        annsBar.Close();
        ann.Play(0.6f);
        annsBar = Enter(ann);
        WaitFor(() => annsBar.Hall.Words().Contains("Bob"));
        WaitFor(() => bobsBar.Hall.AllSocialPlayerBar[ann.Id].ThisBarSocialPlayer!.pushUID == annsBar.MyPushKey);

        // A server answers in real time, which only the cloud's fixture lets pass.
        void WaitFor(Func<bool> condition) => Assert.True(cloud.Until(condition, within: 60));

        GameFixture Join(string name)
        {
            var game = cloud.Join(new() { playerName = name });
            WaitFor(() => FirebaseManager.instance!.GlobalBossEnabled && Hub.DuelSeason.Length > 0);
            game.BecomeRegular("Season_1");
            return game;
        }

        BarScreenManager Enter(GameFixture game)
        {
            var bar = game.OpenBar();
            game.Click("Street/BarBG/Enter");
            WaitFor(() => bar.insideBar);
            return bar;
        }
    }

    [Fact]
    public void Alone_on_his_own_machine_the_player_finds_townsfolk()
    {
        using var game = new GameFixture(townsfolk: true);
        game.BecomeRegular("Season_1");
        var bar = game.EnterBar();
        Assert.InRange(bar.Guests().Count, 3, Hall.MostGuests);
        Assert.NotNull(bar.Hall.AllSocialPlayerBar[bar.Guests()[0]].ThisSocialPlayer);
        Assert.True(bar.Hall.VastoLordItem.Running);
        var scrollbar = bar.Hall.Find("Guests/Scrollbar")!;
        Assert.Equal(scrollbar.Parent!.Height, scrollbar.Height); // the lord above the list makes both shorter
        game.Click("RankingTab");
        game.Expect(() => bar.Below<SocialPlayerRankPVP>().FirstOrDefault()?.Below<Text>().Any(text => text.Name == "PlayerName") == true);
    }

    [Fact]
    public void The_hall_lists_each_recent_guest_once_and_skips_what_is_broken()
    {
        using var game = BarVisit.Regular();
        var now = DateTime.Now;
        game.Device.Now = () => now;
        var records = game.Records;
        records.Arrive(records.AddPlayer(1), minutesAgo: 120.001);
        records.Arrive(records.AddPlayer(2), minutesAgo: 120);
        records.Arrive(records.AddPlayer(3, "<b>Pia</b>", "160;S"), minutesAgo: 60);
        var ownOldEntry = records.Arrive(game.Id, minutesAgo: 50);
        records.Push(BarVisit.Presence, "no map");
        records.Push(BarVisit.Presence, new Dictionary<string, object?> { ["UID"] = "a_4", ["timestamp"] = "soon" });
        records.Arrive("/.", minutesAgo: 40);
        records.Arrive(records.AddPlayer(5), minutesAgo: 30, duels: 99);
        records.Arrive("a_3", minutesAgo: 10, duels: 2);

        var bar = game.EnterBar();
        Assert.Equal(["a_3", "a_5", "a_2"], bar.Guests());
        Assert.False(records.Get($"{BarVisit.Presence}/{ownOldEntry}").Exists);
        var pia = bar.Hall.AllSocialPlayerBar["a_3"];
        Assert.Contains("CP: 103 <color=#C4173F>(-20%)</color>", pia.Words());
        Assert.DoesNotContain(pia.Words(), text => text.Contains("<b>"));
        Assert.Contains(pia.Below<Image>(), image => image.Picture == PvpRank.Icon("E"));
        Assert.Contains("CP: 105 <color=#C4173F>(-30%)</color>", bar.Hall.AllSocialPlayerBar["a_5"].Words());
    }

    [Fact]
    public void A_newcomer_pushes_the_oldest_out_of_a_full_hall_but_not_while_a_row_is_asking()
    {
        using var game = BarVisit.Regular();
        var records = game.Records;
        for (var number = 1; number <= 40; number++)
            records.Arrive(records.AddPlayer(number), minutesAgo: 60 - number);
        var bar = game.EnterBar();
        Assert.Equal(Hall.MostGuests, bar.Guests().Count);
        Assert.Null(bar.Hall.AllSocialPlayerBar["a_10"].ThisSocialPlayer);

        game.Press(bar.Hall.AllSocialPlayerBar["a_40"], "FightBtn");
        records.Arrive(records.AddPlayer(41), minutesAgo: 2);
        game.Play(0.5f);
        Assert.Equal("a_40", bar.Guests()[0]);

        game.Press(bar.Hall.AllSocialPlayerBar["a_40"], "NoBtn");
        records.Arrive(records.AddPlayer(42), minutesAgo: 1);
        game.Play(0.5f);
        Assert.Equal(Enumerable.Range(12, 31).Reverse().Select(number => $"a_{number}"), bar.Guests());
        Assert.Equal(Hall.MostGuests, bar.Hall.Stranger.Index);
    }

    [Fact]
    public void On_a_slow_line_the_lord_is_there_from_the_first_moment_and_nobody_moves_a_row_that_is_asking()
    {
        using var game = BarVisit.Regular();
        game.Records.Set("000-WorldEvents/VastoLords/VastoLord3", "true;9");
        game.Records.Arrive(game.Records.AddPlayer(1));
        var bar = game.OpenBar();
        game.Line.Delay = 0.5;
        game.Click("Street/BarBG/Enter");
        game.Expect(() => bar.insideBar);
        Assert.True(bar.Hall.VastoLordItem.Running);

        game.Press(bar.Hall.Stranger, "FightBtn");
        game.Play(5);
        Assert.Empty(bar.Guests());
        game.Press(bar.Hall.Stranger, "NoBtn");
        Assert.Equal(["a_1"], bar.Guests());
    }

    [Fact]
    public void A_double_click_on_an_opponent_asks_and_only_the_next_click_answers()
    {
        using var game = BarVisit.Regular();
        var stranger = game.EnterBar().Hall.Stranger;
        game.Press(stranger, "FightBtn");
        game.Play(0.1f);
        game.Press(stranger, "YesBtn");
        Assert.Null(PvpBattleManager.instance);
        game.Play(0.2f);
        game.Press(stranger, "YesBtn");
        Assert.NotNull(PvpBattleManager.instance);
    }

    [Fact]
    public void A_lord_who_leaves_is_not_fought_any_more_and_his_room_stays_while_another_row_is_asking()
    {
        const string Lords = "000-WorldEvents/VastoLords";
        using var game = BarVisit.Regular();
        game.Records.Set($"{Lords}/VastoLord3", "true;9");
        var hall = game.EnterBar().Hall;
        var lord = hall.VastoLordItem;
        game.Press(lord, "FightBtn");
        game.Records.Update(new Dictionary<string, object?> { [$"{Lords}/VastoLord3"] = "false;9", [$"{Lords}/VastoLord4"] = "true;9" });
        game.Play(0.1f);
        Assert.Equal("VastoLord4", lord.ThisSocialPlayer!.uid);
        Assert.DoesNotContain(lord.Below<Button>(), button => button is { Name: "YesBtn", Running: true });

        game.Press(hall.Stranger, "FightBtn");
        var place = hall.Stranger.Position;
        game.Records.Set($"{Lords}/VastoLord4", "false;9");
        game.Play(0.1f);
        Assert.False(lord.Running);
        Assert.Equal(place, hall.Stranger.Position);
        game.Press(hall.Stranger, "NoBtn");
        Assert.NotEqual(place, hall.Stranger.Position);
    }

    [Fact]
    public void An_opponents_cooldown_ends_by_the_clouds_clock_and_not_by_the_machines()
    {
        using var cloud = new CloudFixture(kept: false);
        new Keepers(FirebaseManager.KeeperSettingsOf(new()) with { Townsfolk = false }).Keep(cloud.Records);
        var game = cloud.Join();
        game.BecomeRegular("Season_1");
        cloud.Records.Arrive(cloud.Records.AddPlayer(1));
        Hub.pvpHistorics.Add(new() { uid = "a_1", duelDate = cloud.Now.AddHours(1) });
        var row = game.EnterBar().Hall.AllSocialPlayerBar["a_1"];
        Assert.Contains("02:00:00", row.Words());

        // Setting the machine's clock forward brings the button back, but not the duel.
        var toasts = BarVisit.Toasts();
        game.Device.Now = () => cloud.Now.AddHours(3).ToLocalTime();
        game.Play(0.1f);
        game.Press(row, "FightBtn");
        game.Play(0.4f);
        game.Press(row, "YesBtn");
        game.Expect(() => row.Words().Contains("–"));
        Assert.Equal(["PVPPets/loading_battle_error"], toasts);
    }

    [Fact]
    public void After_the_third_duel_only_the_lord_can_be_fought_until_the_bar_closes()
    {
        using var game = BarVisit.Regular();
        var lords = new Dictionary<string, object?>
        {
            ["VastoLord1"] = "false;0",
            ["VastoLord3"] = "true;9",
            ["VastoLord4"] = "true;9",
        };
        game.Records.Set("000-WorldEvents/VastoLords", lords);
        game.Records.Arrive(game.Records.AddPlayer(1));
        var bar = game.EnterBar();
        var guest = bar.Hall.AllSocialPlayerBar["a_1"];
        var firstEntry = bar.MyPushKey;
        Hub.maxDailyPvpBattle = 2;

        Challenge(guest);
        game.Decide(win: true);
        game.UntilItCloses();
        game.Play(0.2f);
        Assert.True(guest.Find("Area/CooldownBtn")!.Active);
        Assert.False(game.Records.Get($"{BarVisit.Presence}/{firstEntry}").Exists);
        Assert.Equal(3, game.Records.Get($"{BarVisit.Presence}/{bar.MyPushKey}/total_debuffs").Whole);

        var toasts = BarVisit.Toasts();
        game.Press(bar.Hall.Stranger, "FightBtn");
        Assert.StartsWith("Three duels a day", Assert.Single(toasts));
        Assert.DoesNotContain(bar.Hall.Stranger.Below<Button>(), button => button is { Name: "YesBtn", Running: true });

        Challenge(bar.Hall.VastoLordItem);
        Assert.Equal("VastoLord3", game.UntilTheBell().Opponent.Player.uid);
        game.Records.Set("000-WorldEvents/CanEnterBar", "False");
        game.UntilItCloses(within: 2);

        void Challenge(SocialPlayerBar row)
        {
            game.Press(row, "FightBtn");
            game.Play(0.4f);
            game.Press(row, "YesBtn");
        }
    }

    [Fact]
    public void Three_duels_earn_one_die_and_the_next_day_gives_them_back()
    {
        using var game = BarVisit.Regular();
        var tomorrow = Moment.Milliseconds(game.Records.Now.AddHours(5));
        game.Records.Set($"{BarVisit.Season}/TimeReset", $"{tomorrow};monday");
        game.EnterBar();
        var toasts = BarVisit.Toasts();
        var dice = 0;
        Hub.Calls.ThrowDie = _ => ++dice > 0;

        Hub.maxDailyPvpBattle = 2;
        game.Click("Daily/Claim");
        Hub.maxDailyPvpBattle = 3;
        game.Click("Daily/Claim");
        game.Click("Daily/Claim");
        Assert.Equal(["PVPPets/not_fight", "PVPPets/already_claimed"], toasts);
        Assert.Equal(1, dice);

        game.Restart();
        game.Expect(() => Hub.pvpBattleTime != default);
        Assert.Equal((3, true), (Hub.maxDailyPvpBattle, Hub.claimedDailyPvpReward));
        game.Records.Set($"{BarVisit.Season}/TimeReset", "no time;tuesday");
        game.Expect(() => Hub.barResetGUID == "tuesday");
        Assert.Equal((0, false, DateTime.UnixEpoch), (Hub.maxDailyPvpBattle, Hub.claimedDailyPvpReward, Hub.pvpBattleTime));
    }

    [Fact]
    public void A_drink_costs_a_video_and_is_served_once_for_each_duel()
    {
        using var game = BarVisit.Regular();
        game.EnterBar();
        var toasts = BarVisit.Toasts();
        Videos.Play = watched => watched(false);
        game.Click("flee/Drink");
        Assert.Empty(Hub.activePvpBonuses);

        Videos.Play = watched => watched(true);
        game.Click("flee/Drink");
        game.Click("bleed_resist/Drink");
        game.Click("flee/Glass");
        Assert.Equal(new() { ["flee"] = 0.1f, ["bleed_resist"] = 0.2f }, Hub.activePvpBonuses);
        Assert.Equal(["PVPPets/already_drank"], toasts);
    }

    [Fact]
    public void The_ranking_grows_by_a_page_when_it_is_scrolled_to_its_end()
    {
        using var game = BarVisit.Regular();
        for (var place = 1; place <= 55; place++)
            game.Records.Set($"000-PVPTopPos/000-PVPTopPos/{game.Records.AddPlayer(place, rank: $"{100 - place};F")}", place);
        game.Records.Remove("000-Social/a_2");
        var bar = game.EnterBar();
        game.Click("RankingTab");
        game.Play(0.5f);
        Assert.Equal(25, bar.Below<SocialPlayerRankPVP>().Count());

        var list = (ScrollView)game.Named("PvpArea/Ranking");
        for (var turn = 0; turn < 4; turn++)
        {
            list.Value = 0;
            game.Play(0.2f);
        }
        var rows = bar.Below<SocialPlayerRankPVP>().ToList();
        Assert.Equal(55, rows.Count);
        Assert.Superset(new HashSet<string> { "55", "Guest 55", "45" }, rows[^1].Words().ToHashSet());
    }

    [Fact]
    public void An_empty_ranking_says_so_until_somebody_has_a_place()
    {
        using var game = BarVisit.Regular();
        var bar = game.EnterBar();
        game.Click("RankingTab");
        game.Play(0.5f);
        var says = game.World.Texts["bar_nobody_ranked"];
        Assert.Contains(says, bar.Words());

        game.Records.Set($"000-PVPTopPos/000-PVPTopPos/{game.Records.AddPlayer(1)}", 1);
        game.Expect(() => bar.Below<SocialPlayerRankPVP>().Any());
        Assert.DoesNotContain(says, bar.Words());
    }

    [Fact]
    public void A_page_that_arrives_after_the_bar_has_closed_does_not_empty_the_next_visits_ranking()
    {
        using var game = BarVisit.Regular();
        for (var place = 1; place <= 25; place++)
            game.Records.Set($"000-PVPTopPos/000-PVPTopPos/a_{place}", place);
        var bar = game.EnterBar();
        ((Button)game.Named("RankingTab")).Click();
        bar.Close();
        game.Play(0.6f);

        bar = game.EnterBar();
        game.Click("RankingTab");
        game.Expect(() => bar.Below<SocialPlayerRankPVP>().Count() == 25);
    }
}
