namespace Ferrowick.Tests.Bar;

public class ScoreTests
{
    const double NoLuck = 0.5;

    static FirebaseManager Manager => FirebaseManager.instance!;

    static string Score(GameFixture game) => game.Records.Get($"000-PVPTop/{game.Id}").ToString();

    /// <summary>Ends a duel and waits until its result is shown.</summary>
    static PvpResult Send(GameFixture game, string opponent, bool won, int extra = 0)
    {
        PvpResult? shown = null;
        Manager.SendPVPScore(game.Id, opponent, won, extra, result => shown = result);
        game.Expect(() => shown is not null);
        return shown!;
    }

    [Theory]
    [InlineData("b", "C", true, false)]
    [InlineData("C", "b", false, true)]
    [InlineData("SS", "S", true, false)]
    [InlineData("S", "SS", false, true)]
    [InlineData("f", "F", true, false)]
    [InlineData("x", "F", false, false)]
    [InlineData("S", "x", false, false)]
    public void Ranks_compare_in_either_case(string mine, string other, bool reached, bool otherIsHigher) =>
        Assert.Equal((reached, otherIsHigher), (PvpRank.RankIsSmallerOrEqual(mine, other), PvpRank.RankIncreased(mine, other)));

    [Fact]
    public void A_win_brings_meat_then_the_promotion_then_the_champions_offer()
    {
        using var game = BarVisit.Regular();
        game.Records.Set($"000-PVPTop/{game.Id}", "140;F");
        var bar = game.EnterBar();
        game.Device.Random.Feed(NoLuck, NoLuck);

        Assert.Equal(new(true, 40, 50, false), Send(game, game.Records.AddPlayer(1, rank: "150;E"), won: true, extra: 50));
        game.Expect(() => Manager.sendPvpScoreFinished);
        Assert.Equal("230;E", Score(game));
        game.Play(0.1f);
        Assert.Equal(["140"], bar.meatRect.Words());

        game.Expect(() => PromotedScreenManager.instance is not null);
        game.Play(1);
        Assert.Equal(["230"], bar.meatRect.Words());
        Assert.Equal("230;E", Hub.myPVPRankValues);
        game.TryClick("BackgroundTapToClose");
        Assert.False(PromotedScreenManager.instance!.closing);
        game.Play(1.1f);
        game.Click("BackgroundTapToClose");
        game.Expect(() => PromoScreenManager.instance is not null);
        Assert.Equal((true, false), (Hub.IsOnOffer("champion_treasure_1"), Hub.IsOnOffer("champion_treasure_2")));
        Assert.Contains("Season_2", Hub.allBuyedResetableIaps.Keys);
    }

    [Fact]
    public void A_promotion_waits_while_the_player_is_in_his_next_duel_already()
    {
        using var game = BarVisit.Regular();
        game.Records.Set($"000-PVPTop/{game.Id}", "140;F");
        game.EnterBar();
        var opponent = game.Records.AddPlayer(1, rank: "150;E");
        Send(game, opponent, won: true, extra: 50);
        game.Expect(() => Manager.sendPvpScoreFinished);

        // The duel's screen takes half a second to close. Then the next can begin, and the meat is still on its way.
        game.Play(0.6f);
        Assert.Null(PromotedScreenManager.instance);
        PvpBattleManager.Show(new() { uid = opponent, name = "Ann" }, BarSocialPlayer.Of(opponent, 1L, 0), isVastoLord: false);
        game.Play(4);
        Assert.Equal((true, null), (PvpBattleManager.instance is { closing: false }, PromotedScreenManager.instance));
        PvpBattleManager.instance!.CloseBattle();
        game.Expect(() => PromotedScreenManager.instance is not null);
    }

    [Fact]
    public void A_promotion_does_not_burst_in_on_the_seasons_invitation()
    {
        using var game = BarVisit.Regular();
        game.Records.Set($"000-PVPTop/{game.Id}", "140;F");
        game.EnterBar();
        Send(game, game.Records.AddPlayer(1, rank: "150;E"), won: true, extra: 50);
        NewSeasonScreenManager.Show(() => { });
        game.Play(5);
        Assert.Null(PromotedScreenManager.instance);
        NewSeasonScreenManager.instance!.Close();
        game.Expect(() => PromotedScreenManager.instance is not null);
    }

    [Fact]
    public void A_loss_costs_eleven_points_and_no_bounty_is_paid()
    {
        using var game = BarVisit.Regular();
        game.Records.Set($"000-PVPTop/{game.Id}", "155;E");
        Assert.Equal(new(false, -11, 0, false), Send(game, "", won: false, extra: 50));
        game.Play(4);
        Assert.Equal("144;F", Score(game));
        Assert.Null(PromotedScreenManager.instance);
    }

    [Theory, InlineData("140;F", "170;E"), InlineData("", "30;F")]
    public void A_score_that_is_no_score_gives_way_to_the_last_one_that_was_read(string last, string after)
    {
        using var game = BarVisit.Regular();
        game.Expect(() => PVPSeasonController.instance!.MyRank.Length > 0);
        Hub.myPVPRankValues = last;
        Hub.myPVPRankValues = "many;S";
        game.Records.Set($"000-PVPTop/{game.Id}", "many;S");
        game.Device.Random.Feed(NoLuck, NoLuck);
        Assert.Equal(30, Send(game, "", won: true).Points);
        game.Expect(() => Score(game) == after);
    }

    [Fact]
    public void Duels_that_wait_on_one_machine_are_added_to_what_the_player_has_won_on_another()
    {
        using var game = BarVisit.Regular();
        game.Records.Set($"000-PVPTop/{game.Id}", "140;F");
        game.Device.Random.Feed(NoLuck, NoLuck, NoLuck, NoLuck);
        game.Line.Fails = call => call.Writes.Any(write => write.Path.Contains("000-PVPTop"));
        Send(game, "", won: true);
        game.Expect(() => Manager.sendPvpScoreFinished);
        Send(game, "", won: false);
        game.Restart(meanwhile: () =>
        {
            game.Records.Set($"000-PVPTop/{game.Id}", "700;D");
            game.Line.Fails = _ => false;
            game.Line.LosesAnswer = call => call.Writes.Any(write => write.Path.Contains("000-PVPTop"));
        });
        game.Expect(() => Score(game) == "719;D", within: 10);
        game.Restart(meanwhile: () => game.Line.LosesAnswer = _ => false);
        game.Play(5);
        Assert.Equal("719;D", Score(game));
    }

    [Fact]
    public void A_duel_is_off_this_machine_before_its_points_reach_the_cloud()
    {
        using var game = BarVisit.Regular();
        var preferences = Path.Combine(game.Device.Folder!, "preferences.json");
        var onDisk = "";
        game.Line.Fails = call =>
        {
            if (call.Writes.Any(write => write.Path.Contains("000-PVPTop")))
                onDisk = File.ReadAllText(preferences);
            return false;
        };
        Send(game, "", won: false);
        game.Expect(() => onDisk.Length > 0);
        Assert.Contains("0;F", onDisk);
        Assert.DoesNotContain("OwedDuels", onDisk);
    }

    [Theory]
    [InlineData("cut before the ranks are read")]
    [InlineData("cut before the score is written")]
    [InlineData("the answer to the writing is lost")]
    public void The_points_of_a_duel_are_counted_once_whatever_the_line_does(string trouble)
    {
        using var game = BarVisit.Regular();
        game.Records.Set($"000-PVPTop/{game.Id}", "140;F");
        var opponent = game.Records.AddPlayer(1, rank: "150;E");
        game.Device.Random.Feed(NoLuck, NoLuck);
        game.EnterBar();
        var isRead = trouble != "cut before the ranks are read";
        if (!isRead)
            game.Line.Drop();
        else if (trouble == "cut before the score is written")
            game.Line.Fails = call => call.Writes.Any(write => write.Path.Contains("000-PVPTop"));
        else
            game.Line.LosesAnswer = call => call.Writes.Any(write => write.Path.Contains("000-PVPTop"));

        Assert.Equal(isRead ? 40 : null, Send(game, opponent, won: true).Points);
        if (isRead)
        {
            // What he was shown stays on the screen, though the cloud does not have it yet.
            game.Play(6);
            Assert.Equal(["180"], BarScreenManager.instance!.meatRect.Words());
        }
        else
            game.ExpectDialog("duel_points_follow");

        game.Restart();
        game.Line.Restore();
        game.Line.Fails = game.Line.LosesAnswer = _ => false;
        game.Expect(() => Score(game) == "180;E", within: 10);
        game.Restart();
        game.Play(5);
        Assert.Equal("180;E", Score(game));
    }

    [Fact]
    public void Each_duel_on_a_dead_line_shows_its_result_and_all_are_counted_later()
    {
        using var game = BarVisit.Regular();
        game.Records.Set($"000-PVPTop/{game.Id}", "160;E");
        game.Line.Drop();
        for (var duel = 0; duel < 2; duel++)
        {
            Assert.Null(Send(game, "", won: false).Points);
            game.Play(5);
        }
        game.Line.Restore();
        game.Expect(() => Score(game) == "138;F");
    }

    [Fact]
    public void A_lucky_win_drops_a_fruit_and_an_egg_and_the_duel_waits_for_the_fruit()
    {
        using var game = BarVisit.Regular();
        game.Device.Random.Feed(0.0004, 0.0009);
        Assert.True(Send(game, "", won: true).DevilFruit);
        Assert.Equal([EggType.PRIMORDIAL], Hub.eggsQueued);
        game.Expect(() => FruitOpenScreenManager.instance is not null, within: 6);
        Assert.Single(Hub.unlockedInnateAbilities);
        game.Play(1);
        Assert.False(Manager.sendPvpScoreFinished);
        FruitOpenScreenManager.instance!.Destroy();
        game.Expect(() => Manager.sendPvpScoreFinished && WinScreenManager.instance is not null);
    }

    [Fact]
    public void A_duel_that_was_walked_out_of_is_charged_once_as_soon_as_the_score_can_be_read()
    {
        using var game = BarVisit.Regular();
        game.Records.Set($"000-PVPTop/{game.Id}", "160;E");
        game.Line.Fails = call => call.Query?.Path.Contains("000-PVPTop") == true;
        Hub.SetPvpPenalty(true);
        game.Restart();
        game.Play(2);

        game.Restart(meanwhile: () => game.Line.Fails = _ => false);
        game.Expect(() => Score(game) == "149;F");

        // An older save still owes it.
        Hub.pvpPenallity = true;
        game.Restart();
        game.Play(2);
        Assert.Equal(("149;F", false), (Score(game), Hub.OwesPvpPenalty));
    }
}
