namespace Ferrowick.Tests.Achievements;

/// <summary>Goals, claims, and what they pay.</summary>
public class AchievementTests
{
    readonly List<string> warnings = [],
        platform = [];

    GameFixture Town(SaveFile? from = null)
    {
        var game = new GameFixture(from: from);
        Hub.unlockedAchievementsList = true;
        Hub.Calls.Warning += warnings.Add;
        game.World.Device.Achieve = platform.Add;
        return game;
    }

    [Fact]
    public void The_goals_of_each_chain_rise_and_have_the_expected_values()
    {
        var rows = MainBehaviour.achievements;
        Assert.Equal((847, 847, 25), (rows.Count, rows.DistinctBy(row => row.name).Count(), rows.DistinctBy(row => row.trigger).Count()));
        Assert.All(
            rows.Zip(rows.Skip(1)),
            pair =>
                Assert.True(pair.First.trigger == pair.Second.trigger ? pair.First.value < pair.Second.value : pair.Second.position == 1)
        );
        foreach (
            var (name, goal) in new (string, BigInteger)[]
            {
                ("rubiesprod_achievement_1", 1),
                ("rubiesprod_achievement_2", 100),
                ("rubiesprod_achievement_100", BigInteger.Pow(10, 100)),
                ("rubiestotal_achievement_2", 10_000),
                ("rubiestotal_achievement_81", BigInteger.Pow(10, 84)),
                ("rubiestotal_achievement_100", BigInteger.Pow(10, 126)),
                ("gettears_achievement_35", 750_000_000),
                ("gettears_achievement_39", 3_000_000_000),
                ("getcoin_achievement_28", 30_000),
                ("dayslogin_achievement_40", 180),
                ("bar_battle_achievement_35", 350),
                ("door_achievement_59", 10_000),
                ("timetraveller_achievement_55", 500),
                ("land_achievement_36", 100),
            }
        )
            Assert.Equal(goal, rows.Single(row => row.name == name).value);
    }

    [Fact]
    public void Only_reached_goals_can_be_claimed_and_five_claims_buy_coins()
    {
        using var game = Town();
        (Hub.touchCount, Hub.achievementsPoints) = (999, 3);
        Assert.True(game.Until(() => MainCanvas.instance!.topView.cityThings.achievementsButton.alert.Active, within: 6));
        game.Click("Achievements");
        game.Play(1);
        game.Click("touch_achievement/ClaimButton");
        game.Click("killenemies_achievement/ClaimButton");
        Assert.Equal(("touch_achievement_1", 4), (Hub.completedAchievements.Single(), Hub.achievementsPoints));
        game.Click("ClainCoinsButton");
        Assert.Equal(["cant_claim_achievement", "cant_claim_achievement"], warnings);

        // A goal that is reached now is seen within a second.
        (Hub.touchCount, Hub.achievementsPoints) = (1000, 6);
        game.Play(1.1f);
        game.Click("touch_achievement/ClaimButton");
        game.Click("ClainCoinsButton");
        Assert.Equal((2, 8, 8), (Hub.achievementsPoints, Hub.gold, Hub.totalgold));
    }

    [Fact]
    public void A_finished_chain_leaves_the_list_and_the_last_claim_is_reported_to_the_platform()
    {
        using var game = Town();
        Hub.completedAchievements = [.. MainBehaviour.achievements.Select(row => row.name).Where(name => name != "touch_achievement_10")];
        Hub.touchCount = 100_000;
        game.Play(0.1f);
        game.Click("Achievements");
        game.Play(0.5f);
        game.Click("touch_achievement/ClaimButton");
        game.Play(0.1f);
        Assert.Empty(AchievmentsScreenManager.instance!.Below<AchievmentSlot>());
        Assert.Contains("achievement_all_achievements", platform);

        game.Click("ShowList");
        game.Play(0.5f);
        game.Click("touch_achievement_10");
        game.Play(0.5f);
        Assert.Equal("Tap, tap, tap - 10", ((Text)game.Named("AchievementName")).Value);
    }

    [Fact]
    public void The_platform_hears_of_each_milestone_once()
    {
        using var game = Town();
        foreach (var fights in (int[])[0, 9, 10, 150])
            Hub.bossJoinCount = fights;
        Hub.rubiesCount = 2_000_000_000;
        Hub.rubiesCount = 2_000_000_001;
        Assert.Equal(
            [
                "achievement_1_world_bosses",
                "achievement_10_world_bosses",
                "achievement_100_world_bosses",
                "achievement_10000_rubies",
                "achievement_million_rubies",
                "achievement_billion_rubies",
            ],
            platform
        );
    }

    [Fact]
    public void The_list_of_milestones_counts_a_reported_one_among_all_49_and_shows_how_near_the_next_are()
    {
        using var game = new GameFixture();
        Battle.Day = 50;
        Hub.ReportAchievement("achievement_kill_joy");
        MilestoneScreen.Show();
        game.Play(0.5f);
        Assert.Equal("Milestones: 1/49", ((Text)game.Named("MilestoneScreen/Base/Ribbon/Title")).Value);
        var stamp = MilestoneScreen.instance!.Below<Image>().Single(image => image.Name == "achievement_day_100");
        Assert.Equal(0.5f, stamp.Below<Slider>().Single().Value);
    }

    [Fact]
    public void A_new_player_has_reached_no_milestone()
    {
        using var game = new GameFixture();
        Assert.DoesNotContain(Milestone.Rows, milestone => milestone.Reached || milestone.Progress >= 1);
    }

    [Fact]
    public void A_legendary_hero_counts_while_he_waits_to_be_hired_again()
    {
        using var game = Town();
        Assert.False(AchievementTrigger.HAS_LEGENDARY_HERO.Met(1, look: true));
        Hub.ShowHeroPossibility(Hub.heroesList.First(hero => hero.rarity == Rarity.LENDARIO));
        Assert.True(AchievementTrigger.HAS_LEGENDARY_HERO.Met(1, look: true));
    }

    [Fact]
    public void Each_condition_reads_its_own_counter()
    {
        using var game = Town();
        (Hub.playtime, Hub.touchCount, Hub.KnockDoor, Battle.Day, Battle.killedEnemies) = (90061, 499, 1_234_567, 7, 3);
        (Hub.mountEvolves["chimera"], Hub.mountEvolves["carroca"], Hub.wasTop3WorldBoss) = (2, 3, true);
        (Lands.MaxReachedDayExpeditions[0], Lands.MaxReachedDayExpeditions[2]) = (30, 12);
        (Lands.KilledEnemiesExpedition[0], Lands.KilledEnemiesExpedition[1]) = (1000, 500);
        foreach (
            var (trigger, goal, look, met, text) in new (AchievementTrigger, int, bool, bool, string)[]
            {
                (AchievementTrigger.NONE, 0, false, false, "0"),
                (AchievementTrigger.NONE, 0, true, true, "0"),
                (AchievementTrigger.TOUCHES, 500, false, false, "499"),
                (AchievementTrigger.PLAYTIME, 90061, false, true, "1d 1h 1m"),
                (AchievementTrigger.KNOCK_DOOR, 1, false, true, "1234567"),
                (AchievementTrigger.DAY_REACH, 8, false, false, "7"),
                (AchievementTrigger.DAY_REACH, 42, true, true, "42"),
                (AchievementTrigger.KILLED_ENEMIES, 1500, false, true, "1.50K"),
                (AchievementTrigger.KILLED_ENEMIES, 4, true, false, "3"),
                (AchievementTrigger.HAS_CHIMERA_LVL3, 0, true, false, "2"),
                (AchievementTrigger.HAS_CARROCA_LVL3, 99, true, true, "3"),
                (AchievementTrigger.TOP_10_WORLD_BOSS, 10, true, true, "1"),
            }
        )
            Assert.Equal((trigger, met, text), (trigger, trigger.Met(goal, look), trigger.NowText(look)));
        Assert.Equal(0.998f, MainBehaviour.achievements[0].GetProgress());
    }

    [Fact]
    public void The_album_of_presents_counts_those_that_the_player_has()
    {
        using var game = Town();
        Hub.itemsCount["isqueiro"] = 2;
        AchievementsListScreenManager.ShowForPresents();
        game.Play(0.5f);
        Assert.Equal("Presents: 1/32 (3.13%)", ((Text)game.Named("AchievementsListScreen/Base/Ribbon/Title")).Value);
    }

    [Fact]
    public void The_album_of_achievements_names_the_next_goal_of_each_chain()
    {
        using var game = Town();
        Hub.completedAchievements.Add(MainBehaviour.achievements[0].name);
        AchievementsListScreenManager.ShowForAchievements();
        game.Play(0.5f);
        var album = AchievementsListScreenManager.instance!;
        Assert.Equal("Hit the stone 1K times", album.Below<Text>().First(text => text.Name == "Next").Value);

        // The last sign of a long chain stands for all that follow, as "+59".
        var cells = album.Below<Button>().Where(cell => cell.Parent is Row).ToList();
        Assert.Equal(MainBehaviour.achievements.Count, cells.Sum(cell => int.TryParse(cell.Name, out var rest) ? rest : 1));
        Assert.Contains(cells, cell => cell.Name.StartsWith('+'));
    }

    [Fact]
    public void What_a_chain_counts_grows_in_its_pictures()
    {
        using var game = Town();
        var chains = MainBehaviour
            .achievements.GroupBy(row => row.stem)
            .Select(chain => chain.CountBy(row => row.imgPath).ToList())
            .ToList();
        Assert.Equal([1, 2, 3, 4], chains[0].Select(picture => picture.Value));
        Assert.All(chains, pictures => Assert.InRange(pictures.Count, 4, 12));
    }
}
