using Ferrowick.Tests.Bar;
using static Ferrowick.Tests.Duels.DuelScreen;

namespace Ferrowick.Tests.Duels;

/// <summary>The duel's screen from its gate to its result, and all that can go wrong on the way.</summary>
public class ScreenTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void A_player_clicks_his_way_from_the_hall_through_a_duel_to_the_end_of_the_last_quest(bool wide)
    {
        using var game = BarVisit.Regular(wide);
        // The clock stands still, so that a slow machine plays the same game as a fast one. The seed is fixed because one win in 700
        // drops a fruit or an egg, whose screen waits for the player.
        var start = game.Device.Now();
        game.Device.Now = () => start;
        game.Device.Random = new(seed: 1);
        Story.finishedQuests.Remove("task7_tile");
        Story.activeQuests = ["task7_tile"];
        var bar = game.EnterBar();
        game.Press(bar.Hall.Stranger, "FightBtn");
        game.Play(0.5f);
        game.Press(bar.Hall.Stranger, "YesBtn");

        var (player, stranger) = game.UntilTheBell();
        Assert.Equal("", stranger.Player.uid);
        Assert.InRange(stranger.Name.Length, 1, 8);
        game.Click("SkipButton");
        game.UntilTheResult();
        game.Play(1);
        Assert.Equal(player.IsDown ? "-11" : "+30", game.Reads("VictoryText"));
        game.UntilItCloses();
        game.Play(3);
        Assert.Equal(player.IsDown ? "0;F" : "30;F", game.Rank());
        Assert.Equal((1, 1), (Hub.maxDailyPvpBattle, Hub.inTaskBarFight));
        Assert.Equal(1, bar.Opacity);

        while (BarScreenManager.instance is not null && game.World.Real.Now < 600)
        {
            game.World.Input.KeyDown(Key.Escape);
            game.Play(1);
        }
        game.Click("CompleteTask");
        game.Play(0.5f);
        Assert.Contains("task7_tile", Story.finishedQuests);
        Assert.Empty(Story.activeQuests);
    }

    [Fact]
    public void The_quest_counts_a_duel_only_while_it_is_the_first_and_a_dialogue_lies_over_the_duel()
    {
        using var game = Online();
        Story.activeQuests = ["task5_tile", "task7_tile"];
        Challenge(Ann);
        game.UntilTheBell();
        Assert.Equal(0, Hub.inTaskBarFight);

        var dialogue = DialogueScreenManager.Show(DialogueTable.Find(DialogueTable.Rows[1].dialoguePathIfMale))!;
        game.Play(0.5f);
        Assert.Equal(dialogue, SpeakerAt(game));

        // The result takes its place, and cannot be tapped away unread together with his words.
        game.Decide(win: true);
        game.UntilTheResult();
        game.Play(0.3f);
        Assert.Null(SpeakerAt(game));
        game.Play(DuelResult.Stays);
        Assert.Equal(dialogue, SpeakerAt(game));

        static DialogueScreenManager? SpeakerAt(GameFixture game) =>
            game.World.Stage.At(DialogueScreenManager.instance!.Find("DialogueArea")!.Position)?.Above<DialogueScreenManager>();
    }

    [Fact]
    public void An_offer_waits_until_the_duel_is_over()
    {
        using var game = Online();
        Challenge(Ann);
        Hub.Offer("stolen_treasure_4");
        game.Decide(win: false);
        game.UntilItCloses();
        Assert.Equal((true, null), (Hub.IsOnOffer("stolen_treasure_4"), PromoScreenManager.instance));
        Assert.True(game.Until(() => PromoScreenManager.instance is not null, within: 2));
    }

    // The gate and the opponent

    [Fact]
    public void A_second_duel_does_not_open_over_the_first_or_while_it_closes()
    {
        using var game = Online();
        Challenge(Ann);
        var first = PvpBattleManager.instance!;
        Challenge(Ann with { name = "Bob" });
        Assert.Equal("Ann", game.UntilTheBell().Opponent.Name);

        first.CloseBattle();
        Challenge(Ann);
        Assert.Same(first, PvpBattleManager.instance);
        game.UntilItCloses(within: 0.6f);
        Assert.Equal((0, 0, ""), (Hub.maxDailyPvpBattle, Hub.pvpHistorics.Count, game.Rank()));
    }

    [Fact]
    public void A_player_who_is_signed_out_is_told_so_and_meets_nobody()
    {
        using var game = Online();
        game.Device.SignedIn = () => false;
        Challenge(Ann);
        game.ExpectDialog("cant_validade_user");
        game.UntilItCloses(within: 11);
        Assert.Empty(Hub.pvpHistorics);
    }

    [Fact]
    public void Without_a_line_the_gate_asks_over_the_screen_and_lets_the_duel_begin_when_it_is_back()
    {
        using var game = Online();
        game.Line.Drop();
        game.Play(0.1f);
        Challenge(Ann);
        game.Play(0.9f);
        Assert.Empty(game.Shown<DuelSearch>());
        game.Play(0.2f);
        Assert.Single(game.Shown<DuelSearch>());
        game.Line.Restore();
        game.Play(0.1f);
        game.Click("YesButton");
        game.UntilTheBell();
    }

    [Fact]
    public void The_screen_gives_up_after_ten_seconds_behind_a_dialog()
    {
        using var game = Online();
        game.Line.Drop();
        game.Play(0.1f);
        Challenge(Ann);
        game.Play(9.9f);
        Assert.False(PvpBattleManager.instance!.closing);
        game.UntilItCloses(within: 0.7f);

        game.Line.Restore();
        game.Click("YesButton");
        game.Play(3);
        Assert.Null(PvpBattleManager.instance);
    }

    [Fact]
    public void Whoever_answers_close_stays_out_even_if_the_settings_have_come_meanwhile()
    {
        using var game = new GameFixture();
        Challenge(Ann);
        game.ExpectDialog("unstable_internet_boss");
        Assert.True(game.Until(() => FirebaseManager.instance!.WorldEventsSnapshot is not null, 5));
        MsgScreenManager.instance!.No();
        game.UntilItCloses(within: 1);
    }

    [Theory, InlineData("GlobalBoss", "False"), InlineData("GlobalBossAllowedVersions_Android", "none")]
    public void The_operators_can_keep_the_duel_shut(string setting, string value)
    {
        using var game = Online();
        game.Records.Set($"000-WorldEvents/{setting}", value);
        game.Play(0.1f);
        Challenge(Ann);
        game.UntilItCloses(within: 1);
        Assert.NotNull(MsgScreenManager.instance);
    }

    [Fact]
    public void A_guest_of_the_bar_fights_with_the_record_that_the_cloud_has_now_and_without_one_not_at_all()
    {
        using var game = Online();
        var guest = BarSocialPlayer.Of(Ann.uid, 1L, duelsToday: 2);
        guest.pushUID = "key";
        PvpBattleManager.Show(Ann, guest, isVastoLord: false);
        game.UntilItCloses(within: 1);
        Assert.Null(MsgScreenManager.instance);

        game.Records.Set("000-Social/a_7", new Dictionary<string, object?> { ["Name"] = "Annabel", ["TotalDamage"] = 1234 });
        PvpBattleManager.Show(Ann, guest, isVastoLord: false);
        var (player, opponent) = game.UntilTheBell();
        Assert.Equal(("Annabel", "1234"), (game.Reads("Enemy2/PlayerName"), game.Reads("Enemy2/Power/Pos")));
        Assert.Equal((game.Id, 0, 2), (player.Player.uid, player.Debuffs, opponent.Debuffs));
    }

    [Fact]
    public void A_record_that_comes_while_the_screen_closes_starts_no_duel()
    {
        using var game = Online();
        game.Records.Set("000-Social/a_7/Name", "Ann");
        var guest = BarSocialPlayer.Of(Ann.uid, 1L, duelsToday: 0);
        guest.pushUID = "key";
        PvpBattleManager.Show(Ann, guest, isVastoLord: false);
        var screen = PvpBattleManager.instance!;
        // The theme begins in the frame in which the record is asked for.
        Assert.True(game.Until(() => screen.Below<AudioSFX>().Single().playing, 1));
        screen.CloseBattle();
        game.Play(0.3f);
        Assert.False(screen.fighting);
        Assert.Empty(game.Shown<DuelVersus>());
    }

    [Theory]
    [InlineData("Nobody;3;1|Fox;x;2|Bear|;;|Sun;2147483647;9", "dragonfly;9", 9999, int.MaxValue)]
    [InlineData("Fox;-4;1|Fox;50;2|Fox;50;3", "golden_wings", -3, int.MinValue)]
    public void An_opponent_whose_record_is_nonsense_is_fought_to_the_end(string pets, string mount, int look, int power)
    {
        using var game = Online(width: 480, height: 270);
        var odd = Ann with
        {
            name = "<color=red>",
            equippedPets = pets,
            mountedId = mount,
            innateAbillities = ";;nothing;titan",
            borda = "../x",
            hair = look,
            skinColor = look,
            evolution = look,
            wing = look,
            armor = look,
            totalDamage = power,
        };
        Challenge(odd);
        game.UntilTheBell();
        game.Look();
        game.Click("SkipButton");
        game.UntilItCloses();
        Assert.Equal((1, 1), (Hub.maxDailyPvpBattle, Hub.pvpHistorics.Count));
    }

    [Fact]
    public void A_failure_in_the_duel_closes_the_screen_and_costs_nothing()
    {
        var game = Online();
        Challenge(Ann with { equippedPets = null! });
        game.UntilItCloses(within: 1);
        Assert.StartsWith("MANUAL: ", Assert.Single(game.World.Errors).Error.Message);
        Assert.Equal((0, false), (Hub.maxDailyPvpBattle, Hub.OwesPvpPenalty));

        // The fixture fails every test that has met an error, and this one was meant.
        Assert.ThrowsAny<Xunit.Sdk.XunitException>(game.Dispose);
    }

    // Skipping and leaving

    [Theory, InlineData(1), InlineData(7), InlineData(200)]
    public void However_often_skip_is_pressed_the_duel_is_counted_once(int everySoManyFrames)
    {
        using var game = Online();
        Challenge(Ann with { totalDamage = 10_000 });
        var screen = PvpBattleManager.instance!;
        var skip = (Button)screen.Find("BaseScreen/SkipButton")!;
        var speeds = new HashSet<float>();
        for (var frame = 1; !screen.Destroyed && frame < 10_000; frame++)
        {
            if (frame % everySoManyFrames == 0)
                skip.Click();
            game.Play(GameFixture.Frame);
            speeds.Add(game.World.TimeScale);
        }

        game.UntilItCloses(within: 0);
        Assert.True(speeds.Remove(1));
        Assert.NotEmpty(speeds);
        Assert.All(speeds, speed => Assert.InRange(speed, 5, 20));
        Assert.Equal((1, 1, "0;F"), (Hub.maxDailyPvpBattle, Hub.pvpHistorics.Count, game.Rank()));
    }

    [Fact]
    public void Escape_is_no_way_out_and_a_hidden_window_costs_nothing_when_the_player_comes_back()
    {
        using var game = Online();
        Challenge(Ann);
        game.UntilTheBell();
        game.World.Input.KeyDown(Key.Escape);
        game.Play(0.1f);
        Assert.True(PvpBattleManager.instance!.fighting);
        Assert.Null(OptionsScreenManager.instance);

        game.World.Left!();
        Assert.Equal((true, 1), (Hub.pvpPenallity, game.Device.Preferences.Get("PvpPenallity", 0)));
        game.World.Away!(2);
        Assert.False(Hub.OwesPvpPenalty);

        game.Decide(win: true);
        game.UntilItCloses();
        Assert.Equal((1, "30;F"), (Hub.maxDailyPvpBattle, game.Rank()));
    }

    [Theory, InlineData(0, 1), InlineData(3, 3)]
    public void Closing_the_game_in_a_duel_counts_it_and_costs_eleven_points_once(int duelsBefore, int duelsAfter)
    {
        using var game = Online();
        game.Records.Set($"000-PVPTop/{game.Id}", "100;F");
        Hub.maxDailyPvpBattle = duelsBefore;
        Challenge(Ann);
        game.UntilTheBell();

        game.Restart();
        Assert.True(game.Until(() => !Hub.OwesPvpPenalty, 5));
        game.Restart();
        game.Play(1);
        Assert.Equal((duelsAfter, "89;F"), (Hub.maxDailyPvpBattle, game.Rank()));
    }

    [Fact]
    public void Closing_the_game_in_a_fight_with_a_lord_costs_neither_points_nor_a_duel_of_the_day()
    {
        using var game = Online();
        game.Records.Set($"000-PVPTop/{game.Id}", "100;F");
        PvpBattleManager.Show(VastoLord.Rows["VastoLord5"].Player, null, isVastoLord: true);
        game.UntilTheBell();

        game.Restart();
        game.Play(2);
        Assert.Equal((0, "100;F"), (Hub.maxDailyPvpBattle, game.Rank()));
    }

    // The result

    [Theory, InlineData(true, "+80", "180;E", 5), InlineData(false, "-11", "89;F", 0)]
    public void A_bounty_is_paid_to_whoever_wins_it(bool win, string shown, string rank, int coins)
    {
        using var game = Online();
        game.Records.Set($"000-PVPTop/{game.Id}", "100;F");
        game.Records.Set("000-WorldEvents/BarHunteds/Hunted2", Ann.uid);
        game.Records.Set(
            "000-WorldEvents/BarHunteds/HuntedRewards",
            new Dictionary<string, object?> { ["Reward1"] = "gold;5", ["Reward2"] = "meat;50" }
        );
        game.Play(0.1f);
        var coinsBefore = Hub.gold;
        Challenge(Ann);
        game.Decide(win);
        game.UntilTheResult();
        game.Play(1);
        Assert.Equal(shown, game.Reads("VictoryText"));

        game.UntilItCloses();
        Assert.Equal((rank, coinsBefore + coins), (game.Rank(), Hub.gold));
        var past = Assert.Single(Hub.pvpHistorics);
        Assert.Equal(win, past.win);
        Assert.Equal(6, (past.duelDate - game.Records.Now).TotalHours, 1);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_lord_is_fought_for_no_points_and_no_duel_of_the_day(bool win)
    {
        using var game = Online();
        PvpBattleManager.Show(VastoLord.Rows["VastoLord5"].Player, null, isVastoLord: true);
        game.Decide(win);
        Assert.Equal(game.World.Texts["vasto_lord_5"], game.Reads("Enemy2/PlayerName"));
        game.UntilTheResult();
        Assert.Null(game.Named("DuelResult").Find("Platter/Board/VictoryText"));

        game.UntilItCloses();
        Assert.Equal((0, ""), (Hub.maxDailyPvpBattle, game.Rank()));
        Assert.Equal(["VastoLord5"], Hub.knownVastoLords);
        Assert.Equal(win, Hub.defeatedVastoLords.Contains("VastoLord5"));
        Assert.True(game.Until(() => !game.Shown<DuelResult>().Any(), 1));
    }

    [Fact]
    public void A_line_that_is_gone_at_the_result_leaves_the_score_as_it_was_and_the_duel_still_ends()
    {
        using var game = Online();
        game.Records.Set($"000-PVPTop/{game.Id}", "100;F");
        Challenge(Ann);
        game.Decide(win: true);
        game.Line.Drop();
        game.UntilTheResult();
        game.UntilItCloses();
        Assert.Equal((1, 1, "100;F", false), (Hub.maxDailyPvpBattle, Hub.pvpHistorics.Count, game.Rank(), Hub.OwesPvpPenalty));
    }

    [Fact]
    public void A_duel_that_is_decided_is_settled_even_if_its_screen_is_closed_at_once()
    {
        using var game = Online();
        Challenge(Ann);
        game.Decide(win: true);
        Assert.True(game.Until(() => !PvpBattleManager.instance!.fighting, 5));
        PvpBattleManager.instance!.CloseBattle();
        game.Play(4);
        Assert.Equal((1, 1, "30;F"), (Hub.maxDailyPvpBattle, Hub.pvpHistorics.Count, game.Rank()));
    }

    [Fact]
    public void The_theme_takes_the_place_of_the_towns_music_and_makes_way_for_a_fruit()
    {
        using var game = Online();
        var town = MainMusic.instance!.audioSource;
        Challenge(Ann);
        var theme = PvpBattleManager.instance!.Below<AudioSFX>().Single();
        game.Play(1.2f);
        Assert.Equal((0.5f, true, false), (theme.Volume, theme.IsPlaying, town.playing));

        var fruit = FruitOpenScreenManager.Show("PVP_DROP")!;
        game.Play(1.1f);
        Assert.Equal(0, theme.Volume);
        fruit.Destroy();
        game.Play(1.1f);
        Assert.Equal((0.5f, true, false), (theme.Volume, theme.IsPlaying, town.playing));

        PvpBattleManager.instance.CloseBattle();
        Assert.Equal((false, true), (theme.playing, town.playing));
    }
}
