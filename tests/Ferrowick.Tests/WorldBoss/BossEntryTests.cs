using Ferrowick.Cloud;
using static Ferrowick.Tests.BossFixture;

namespace Ferrowick.Tests;

public class BossEntryTests
{
    [Fact]
    public void The_button_needs_day_ten_and_the_operators_switch()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        var button = MainCanvas.instance!.topView.globalBossButton;
        foreach (var (day, shown) in new[] { (9, false), (10, true), (666, true) })
        {
            Lands.MaxReachedDayExpeditions[0] = day;
            FirebaseManager.instance!.TryOnWorldEvents();
            Assert.Equal(shown, button.Active);
        }

        boss.Join(game);
        boss.Records.Set("000-WorldEvents/GlobalBoss", "false");
        boss.Cloud.Play(1.5f);
        Assert.False(button.Active || MainCanvas.instance.disabledMainScreen);
        Assert.Null(GlobalBossManager.instance);
        Assert.Null(GlobalBossScreen.instance);
    }

    [Fact]
    public void Before_day_666_a_player_may_look_at_the_boss_but_not_join_or_watch_the_fight()
    {
        using var boss = new BossFixture();
        var game = boss.Player(day: 665);
        boss.Join(game);
        Assert.False(Fight.joined);
        Assert.Equal(0, Hub.bossJoinCount);

        boss.GoTo(0);
        boss.Cloud.Play(1);
        Assert.Null(GlobalBossScreen.instance);
        game.Click("WorldBoss");
        boss.Cloud.Play(0.3f);
        Assert.Null(GlobalBossManager.instance);
        Assert.False(MainCanvas.instance!.checkingSecurity);
    }

    [Fact]
    public void Joining_counts_once_and_asks_for_a_notice_a_quarter_of_an_hour_before_the_start()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.Join(game);
        Fight.Join(countBossJoin: true);
        Assert.Equal(1, Hub.bossJoinCount);

        Assert.Equal(0, NoticesDue(boss.Start.AddMinutes(-15.1)));
        Assert.Equal(1, NoticesDue(boss.Start.AddMinutes(-14.9)));

        int NoticesDue(DateTime time) => game.Device.Notices.TakeDue(time.ToLocalTime()).Count(notice => notice.Intent == "worldboss");
    }

    [Theory, InlineData(-10), InlineData(0)]
    public void Who_waits_sees_the_boss_whom_an_operator_sends_instead(int minutes)
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.Join(game);
        game.Click("Loot");
        boss.Cloud.Play(1);

        RoomKeeper.Summon(boss.Records, boss.Start.AddMinutes(minutes), "snail");
        Assert.True(boss.Cloud.Until(() => Fight.bossSettings.uniqueName == "snail", within: 30));
        boss.Cloud.Play(1);
        Assert.Null(WorldBossLoot.instance);
        boss.GoTo(minutes);
        boss.Cloud.Play(14);
        Assert.Equal(Fight.bossSettings.ShownName, Read(game, "BossName"));
        Assert.True(Fight.joined);
    }

    [Fact]
    public void A_boss_who_is_sent_while_the_first_one_still_loads_comes_with_his_own_tune()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        game.Line.Fails = call => call.Query?.Path.EndsWith($"{BossRoom.Players}/{KeyOf(game)}") == true;
        game.Click("WorldBoss");
        Assert.True(boss.Cloud.Until(() => GlobalBossManager.instance?.bossSettings is not null, within: 10));
        RoomKeeper.Summon(boss.Records, boss.Start.AddMinutes(-5), "snail");
        boss.Cloud.Play(1);
        game.Line.Fails = _ => false;
        Assert.True(boss.Cloud.Until(() => Fight.Phase == BossPhase.Standby, within: 10));
        Assert.Equal("snail", Fight.bossSettings.uniqueName);
        GlobalBossManager.Close();
        boss.Cloud.Play(1);

        game.Line.Delay = 3;
        game.Click("WorldBoss");
        Assert.True(boss.Cloud.Until(() => GlobalBossManager.IsOpen && Fight.Phase == BossPhase.Standby, within: 20));
        RoomKeeper.Summon(boss.Records, boss.Start.AddMinutes(-10), "cabbage");
        var music = game.World.Below<AudioSFX>().Single(source => source.Name == "StandbyMusic");
        Assert.True(boss.Cloud.Until(() => Fight.bossSettings.uniqueName == "cabbage", within: 20));
        Await(game, () => boss.Cloud.Until(() => music.IsPlaying, within: 1));
        Assert.Equal(Fight.bossSettings.MusicPath, music.Clip!.Name);
    }

    [Fact]
    public void Who_has_fallen_falls_once_and_keeps_his_podium_when_another_is_sent()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.GoTo(1);
        boss.Join(game);
        boss.Records.Update(
            new Dictionary<string, object?>
            {
                [BossRoom.BossStarted] = false,
                [BossRoom.TimeToStart] = "an operator's note",
                [BossRoom.CurrentSelectedBoss] = "snail",
            }
        );
        boss.Cloud.Play(4);
        Assert.Single(game.World.Below<ResultRibbon>());
        boss.Cloud.Play(4);
        var podium = game.World.Below<BossVictoryView>().Single();
        RoomKeeper.Summon(boss.Records, boss.Cloud.Now.AddMinutes(10), "snail");
        boss.Cloud.Play(2);
        Assert.Same(podium, game.World.Below<BossVictoryView>().Single());
    }

    [Fact]
    public void The_first_frame_of_the_fight_strikes_at_once_and_a_long_frame_loses_no_second()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        Hub.extraHeroesBaseStrenghtCP = 1000;
        boss.GoTo(1);
        boss.Join(game);
        var power = Hub.GetOnlineTotalStrenght(isForWorldBoss: true);
        Assert.Equal(1 + power, Fight.curTotalDamage);

        game.Step(3.2f);
        game.Step(0);
        Assert.Equal(1 + 4 * power, Fight.curTotalDamage);
    }

    [Theory]
    [InlineData(-0.1, 60)]
    [InlineData(1, 10)]
    public void Whoever_sees_the_boss_come_or_opens_a_running_fight_sees_everybody_strike(double minutes, float seconds)
    {
        const int Crowd = 17;
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.GoTo(minutes);
        boss.Join(game);
        boss.GoTo(Math.Max(0, minutes));
        HashSet<FighterView> struck = [];
        Assert.True(boss.Cloud.Until(() => CountStruck() == Crowd, within: seconds), $"{struck.Count} have struck");

        int CountStruck()
        {
            var fighters = game.World.Below<BossCrowd>().SelectMany(crowd => crowd.Below<FighterView>());
            struck.UnionWith(fighters.Where(fighter => fighter.Figure.act == Act.Attack));
            return struck.Count;
        }
    }

    [Fact]
    public void The_gate_ends_when_its_dialog_cannot_open()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        Hub.forceOffline = true;
        Hub.rebirthing = true;
        MainCanvas.instance!.ShowGlobalBoss(silentInit: false);
        game.Play(0.2f);
        Assert.False(MainCanvas.instance.checkingSecurity);
    }

    [Fact]
    public void Closing_ends_a_visit_but_only_hides_a_joined_fight_and_a_dialog_closes_the_screen()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.GoTo(1);
        boss.Open(game);
        game.Click("Close");
        boss.Cloud.Play(1);
        Assert.Null(GlobalBossManager.instance);

        Hub.extraHeroesBaseStrenghtCP = 1000;
        boss.Join(game);
        Announcement.Show("close", "");
        boss.Cloud.Play(6);
        Assert.Null(GlobalBossScreen.instance);
        Assert.Empty(Fight.Children);
        Assert.True(boss.Reported(game) > 1);
    }

    [Fact]
    public void Declining_the_offline_dialog_leaves_the_fight_and_keeps_the_damage()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        Hub.extraHeroesBaseStrenghtCP = 1000;
        boss.GoTo(1);
        boss.Join(game);
        boss.Cloud.Play(5);
        var reported = boss.Reported(game);
        Hub.forceOffline = true;
        boss.Cloud.Play(4);
        MsgScreenManager.instance!.No();
        boss.Cloud.Play(1);
        Assert.Null(GlobalBossManager.instance);

        // He comes back under another name, and finds his damage all the same.
        Hub.forceOffline = false;
        Hub.playerName = "Another";
        boss.Open(game);
        Assert.True(Fight.joined && Fight.curTotalDamage >= reported);
        Assert.Single(boss.Records.Get(BossRoom.Players).Children);
    }

    [Fact]
    public void The_question_about_a_lost_line_goes_when_it_is_back_and_the_fight_is_shown_again()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        Hub.extraHeroesBaseStrenghtCP = 1000;
        boss.GoTo(1);
        boss.Join(game);
        game.Line.Drop();
        boss.Cloud.Play(2);
        Assert.Null(MsgScreenManager.instance);
        boss.Cloud.Play(4);
        Assert.NotNull(MsgScreenManager.instance);
        Assert.False(GlobalBossManager.IsOpen);

        game.Line.Restore();
        boss.Cloud.Play(2);
        Assert.Null(MsgScreenManager.instance);
        Assert.True(GlobalBossManager.IsOpen && Fight.joined);

        // Whoever wants to wait goes back to the fight, and is asked again later.
        game.Line.Drop();
        boss.Cloud.Play(7);
        MsgScreenManager.instance!.Yes();
        boss.Cloud.Play(3);
        Assert.True(GlobalBossManager.IsOpen && MsgScreenManager.instance is null);
        Assert.True(boss.Cloud.Until(() => MsgScreenManager.instance is not null, within: 5));
    }

    [Fact]
    public void The_question_about_a_lost_line_does_not_cover_what_the_player_has_won_meanwhile()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.GoTo(1);
        boss.Join(game);
        game.Click("Close");
        boss.Cloud.Play(1);
        WinScreenManager.Show("Icons/gift", "new_wing", "");
        game.Line.Drop();
        boss.Cloud.Play(6);
        Assert.Null(MsgScreenManager.instance);

        game.Click("CloseButton");
        boss.Cloud.Play(2);
        Assert.NotNull(MsgScreenManager.instance);
    }

    [Fact]
    public void A_slow_line_opens_the_boss_late_but_without_complaint_and_a_dead_one_says_so()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        game.Line.Delay = 4;
        game.Click("WorldBoss");
        Assert.True(boss.Cloud.Until(() => GlobalBossManager.IsOpen && Fight.Phase == BossPhase.Standby, within: 20));
        Assert.Null(MsgScreenManager.instance);
        GlobalBossManager.Close();
        boss.Cloud.Play(1);

        game.Line.Silent = true;
        game.Click("WorldBoss");
        Assert.True(boss.Cloud.Until(() => MsgScreenManager.instance is not null, within: 12));
        game.Line.Silent = false;
        game.Line.Delay = 0;
        boss.Cloud.Play(1);
        MsgScreenManager.instance!.Yes();
        Assert.True(boss.Cloud.Until(() => GlobalBossManager.IsOpen && Fight.Phase == BossPhase.Standby, within: 5));
    }

    [Fact]
    public void Who_joins_while_the_room_does_not_answer_has_joined_when_it_does()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.Open(game);
        game.Line.Fails = call => call.Writes.Any(write => write.Path.Contains(BossRoom.Players));
        game.Click("Join");
        boss.Cloud.Play(2);
        Assert.Equal(0, boss.Reported(game));
        game.Line.Fails = _ => false;
        boss.Cloud.Play(2);
        Assert.Equal(1, boss.Reported(game));
    }

    [Fact]
    public void A_total_to_which_another_program_of_the_same_player_adds_never_falls()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        Hub.extraHeroesBaseStrenghtCP = 1000;
        boss.GoTo(1);
        boss.Join(game);
        var entry = $"{BossRoom.Players}/{KeyOf(game)}";
        boss.Records.Set(entry, "50000000");
        boss.Cloud.Play(6);
        var total = boss.Reported(game);
        Assert.True(total > 50_000_000);

        boss.Records.Set(entry, "49000000");
        boss.Cloud.Play(0.2f);
        Assert.True(boss.Reported(game) >= total);
    }

    [Fact]
    public void After_the_fight_a_player_on_the_podium_sees_the_damage_that_was_counted()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        Hub.extraHeroesBaseStrenghtCP = 1000;
        boss.GoTo(1);
        boss.Join(game);
        boss.Cloud.Play(6);
        var counted = boss.Reported(game);
        boss.GoTo(30);

        // His last report was still on its way when the places were counted.
        boss.Records.Set($"{BossRoom.Players}/{KeyOf(game)}", $"{counted * 2}");
        boss.Cloud.Play(7);
        Assert.Equal((BossPhase.Over, counted), (Fight.Phase, Fight.curTotalDamage));
    }

    [Fact]
    public void A_total_that_cannot_be_read_back_is_never_reported_as_nothing()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.GoTo(1);
        var entry = $"{BossRoom.Players}/{KeyOf(game)}";
        boss.Records.Set(entry, "1234");
        game.Line.Fails = call => call.Query?.Path.EndsWith(entry) == true;

        game.Click("WorldBoss");
        boss.Cloud.Play(8);
        Fight.Join(countBossJoin: true);
        Assert.False(Fight.joined);
        Assert.Equal(1234, boss.Reported(game));

        game.Line.Fails = _ => false;
        Assert.True(boss.Cloud.Until(() => Fight.joined, within: 2));
        boss.Cloud.Play(6);
        Assert.True(boss.Reported(game) >= 1234);
        Assert.Equal(0, Hub.bossJoinCount);
    }

    [Fact]
    public void A_game_that_slept_into_the_next_fight_brings_no_damage_along()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        Hub.extraHeroesBaseStrenghtCP = 1000;
        boss.GoTo(1);
        boss.Join(game);
        boss.Cloud.Play(3);
        game.Line.Drop();
        boss.Cloud.Now = boss.Start.AddMinutes(31);
        boss.Cloud.Keep();
        boss.Cloud.Now = new(2026, 3, 4, 18, 1, 0, DateTimeKind.Utc);
        boss.Cloud.Keep();
        Assert.True(boss.Records.Get(BossRoom.BossStarted).Truth);

        game.Line.Restore();
        boss.Cloud.Play(6);
        Assert.Equal(0, boss.Reported(game));
    }

    [Fact]
    public void The_final_place_stays_when_the_start_flag_falls_before_the_start_time()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.GoTo(1);
        boss.Join(game);
        boss.Records.Update(
            new Dictionary<string, object?>
            {
                [$"{BossRoom.Positions}/{KeyOf(game)}"] = 7,
                [BossRoom.BossStarted] = false,
                [BossRoom.TimeToStart] = "an operator's note",
            }
        );
        boss.Cloud.Play(12);
        Assert.Equal(BossPhase.Over, Fight.Phase);
        Assert.Equal("#7", Read(game, "YourPosition/Value"));
    }

    [Fact]
    public void An_offer_that_begins_while_the_boss_is_on_the_screen_waits()
    {
        using var boss = new BossFixture();
        boss.Open(boss.Player());
        Hub.Offer("stolen_treasure_4");
        boss.Cloud.Hurry(3);
        Assert.Equal((true, null), (Hub.IsOnOffer("stolen_treasure_4"), PromoScreenManager.instance));
    }

    [Fact]
    public void What_the_boss_has_to_say_waits_until_his_fight_is_shown_again()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.GoTo(1);
        boss.Join(game);
        game.Click("Close");
        boss.Cloud.Hurry(180);
        boss.Open(game);
        Assert.True(boss.Cloud.Until(() => game.World.Below<BossSpeech>().Any(speech => speech.Active), within: 1));
    }
}
