namespace Ferrowick.Tests.Bar;

public class SeasonTests
{
    const string Rewards = $"{BarVisit.Season}/Season_2/RankRewards";

    static void Claim(GameFixture game, string rank)
    {
        game.Click($"RankReward{rank}/Claim");
        game.Play(0.1f);
    }

    [Fact]
    public void A_player_joins_a_season_claims_its_rewards_and_sees_its_winners()
    {
        using var cloud = new CloudFixture();
        var game = cloud.Join(new() { playerName = "Ann" });
        game.BecomeRegular("Season_1");
        game.Device.Preferences.Delete("Season_1");
        cloud.Records.AddPlayer(1, rank: "90;F");
        var bar = game.OpenBar();
        Assert.Contains(NewSeasonScreenManager.instance!.Words(), text => text.StartsWith("Days left: 2"));
        Assert.Equal("F", game.Named("Ranks").Children.Single(rank => rank.Find("You") is not null).Name);
        game.World.Input.KeyDown(Key.Escape);
        game.Play(0.6f);
        Assert.Contains("Season 1", bar.Words());
        game.EnterBar();
        game.Click("Taproom/Leave");
        game.Play(1);

        var toasts = BarVisit.Toasts();
        var coins = Hub.gold;
        Claim(game, "F");
        Claim(game, "D");
        Assert.Equal(["dont_has_required_rank"], toasts);
        // The claim goes by the score in the cloud, not by the one that the row has seen.
        cloud.Records.Set($"000-PVPTop/{game.Id}", "500;F");
        Claim(game, "D");
        Assert.Equal(["Season_1;F", "Season_1;D"], Hub.claimedSeasonRewards);
        Assert.Equal(coins + 200, Hub.gold);

        game.Restart();
        game.Expect(() => Hub.DuelSeason == "Season_1");
        bar = game.OpenBar();
        Assert.Null(NewSeasonScreenManager.instance);
        Assert.False(game.Named("RankRewardF").Find("Claim")!.Active);

        cloud.Now += TimeSpan.FromDays(29);
        cloud.Keep();
        game.Expect(() => NewSeasonScreenManager.instance is not null);
        game.Play(0.5f);
        game.Click("Join");
        game.Play(0.6f);
        Assert.Contains("Season 2", bar.Words());
        Claim(game, "F");
        Assert.Contains("Season_2;F", Hub.claimedSeasonRewards);

        game.Click("Street/Seasons");
        game.Play(0.5f);
        var names = SeasonboardScreenManager.instance!.Below<Text>().Where(text => text.Name.StartsWith("PlayerName"));
        Assert.Equal(["Ann", "guest", "...", "...", "...", "..."], names.Select(name => name.Value));
    }

    [Fact]
    public void The_board_of_seasons_opens_at_the_running_one_which_is_not_always_the_last()
    {
        using var game = new GameFixture();
        for (var season = 1; season <= 12; season++)
            game.Records.BeginSeason(season);
        game.Expect(() => Hub.DuelSeason == "Season_12");
        SeasonboardScreenManager.Show();
        game.Play(0.5f);
        var running = game.Named("Season_12");
        var list = running.Above<ScrollView>()!;
        Assert.InRange(list.Offset, running.Place.Y + running.Place.Height - list.Height, running.Place.Y);
    }

    [Fact]
    public void From_day_30_every_start_invites_to_the_season_until_the_player_has_joined()
    {
        using var game = new GameFixture();
        game.Records.BeginSeason(2);
        game.Play(1);
        Assert.Null(NewSeasonScreenManager.instance);

        OptionsScreenManager.Show();
        Lands.MaxReachedDayExpeditions[0] = 30;
        game.Play(1);
        Assert.Null(NewSeasonScreenManager.instance);
        OptionsScreenManager.instance!.Close();
        game.Expect(() => NewSeasonScreenManager.instance is not null);

        game.Restart();
        game.Expect(() => NewSeasonScreenManager.instance is not null);
        game.Play(0.5f);
        game.Click("Join");
        game.Restart();
        game.Play(1);
        Assert.Null(NewSeasonScreenManager.instance);
    }

    [Fact]
    public void A_reward_list_pays_what_can_be_read_and_only_the_kinds_that_seasons_know()
    {
        using var game = BarVisit.Regular();
        game.Records.Set(
            $"{Rewards}/F",
            "from_the_future;3|gold;7|gold;9|boss_horn;-4|fragmento_r;5|lagrima;x||vaca;1|noob;1|unicorn;1|ice_wings;1|pizza;4|kaioken;1|ferrowick_medalD;1"
        );
        Hub.mountEvolves["unicorn"] = 5;
        Hub.allPlayerEffectiveItems.Add("unicorn");
        game.OpenBar();
        var (coins, horns) = (Hub.gold, Hub.horns);
        Claim(game, "F");

        Assert.Equal((coins + 7, horns), (Hub.gold, Hub.horns));
        Assert.Equal((true, false), (Hub.unlockedHeroes.Contains("vaca"), Hub.unlockedHeroes.Contains("noob")));
        Assert.Equal(("unicorn", 5), (Hub.MountId, Hub.mountEvolves["unicorn"]));
        Assert.DoesNotContain("ice_wings", Hub.allPlayerEffectiveItems);
        Assert.Equal(1, Hub.itemsCount["pizza"]);
        Assert.Empty(Hub.unlockedInnateAbilities);
        Assert.True(game.Device.HasAchieved("achievement_trillion_rubies"));
    }

    [Fact]
    public void A_claim_that_gets_no_answer_is_neither_lost_nor_paid_twice()
    {
        using var game = BarVisit.Regular();
        game.OpenBar();
        var coins = Hub.gold;
        game.Line.Drop();
        Claim(game, "F");
        game.ExpectDialog("unstable_internet_boss");
        Assert.Empty(Hub.claimedSeasonRewards);

        game.Line.Restore();
        MsgScreenManager.instance!.No();
        game.Play(0.6f);
        var claim = (Button)game.Named("RankRewardF/Claim");
        claim.Click();
        claim.Click();
        game.Play(0.2f);
        Assert.Equal(coins + 50, Hub.gold);
    }

    [Fact]
    public void A_claim_that_is_answered_when_the_player_has_gone_into_the_bar_is_paid()
    {
        using var game = BarVisit.Regular();
        game.OpenBar();
        var coins = Hub.gold;
        ((Button)game.Named("RankRewardF/Claim")).Click();
        game.Named("DownArea").Active = false;
        game.Play(0.1f);
        Assert.Equal(coins + 50, Hub.gold);
    }

    [Fact]
    public void A_list_that_is_gone_when_the_claim_is_answered_does_not_use_the_claim_up()
    {
        using var game = BarVisit.Regular();
        game.OpenBar();
        game.Records.Remove($"{Rewards}/F");
        FirebaseManager.instance!.ReadSeasons();
        ((Button)game.Named("RankRewardF/Claim")).Click();
        game.Play(0.2f);
        Assert.Empty(Hub.claimedSeasonRewards);
    }

    [Fact]
    public void The_operators_choose_how_many_prizes_the_window_shows()
    {
        using var game = BarVisit.Regular();
        game.OpenBar();
        foreach (var (preset, things) in ((string, int)[])[("3", 3), ("1", 1), ("7", 1), ("2", 2)])
        {
            game.Records.Set("000-WorldEvents/BarPreset", preset);
            game.Play(0.2f);
            Assert.Equal(things, game.Named("MajorReward/Things").Children.Count);
        }
    }
}
