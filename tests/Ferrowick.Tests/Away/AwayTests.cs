using Ferrowick.Tests.Bar;

namespace Ferrowick.Tests.Away;

/// <summary>The exact rubies, days and items that an absence brings.</summary>
public class AwayTests
{
    /// <summary>An absence pays a quarter of the test town's income.</summary>
    const int PerSecondAway = 75;

    static readonly DateTime Evening = new(2026, 3, 1, 22, 0, 0, DateTimeKind.Local);

    /// <summary>
    /// A town that earns 300 rubies a second. Its one hero strikes every four seconds and kills an early enemy with one blow.
    /// </summary>
    static GameFixture Town(int day = 5)
    {
        var game = new GameFixture();
        game.Device.Now = () => Evening;
        game.Play(1.1f);
        Hub.AddBuilding(Hub.GetBuilding("javali"), 100, fromLoad: false, recalculate: true);
        Hub.AddHero(Hub.heroesList[0], 2000, fromLoad: false, recalculate: true);
        Assert.Equal((300, 4f), (Hub.rubiesPerSecond, Hub.GetMediumAtkSpeed()));
        Battle.Day = day;
        Hub.rubiesCount = 1000;
        return game;
    }

    static void RestartAfter(GameFixture game, TimeSpan time)
    {
        var back = game.Device.Now() + time;
        game.Restart(() => game.Device.Now = () => back);
        // Time stands still, so that the town earns nothing while the test looks.
        game.World.TimeScale = 0;
    }

    [Theory]
    [InlineData(10, 0, 1000)]
    [InlineData(11, 0, 1000 + 11 * PerSecondAway)]
    [InlineData(600, 100, 1000 + 700 * PerSecondAway)] // the boost doubles as long as it lasts
    [InlineData(600, 900, 1000 + 1200 * PerSecondAway)]
    [InlineData(31536000, 0, 1000 + 14400 * PerSecondAway)]
    [InlineData(-3600, 0, 1000)]
    public void Rubies_come_in_while_the_window_is_hidden(double seconds, int boost, int rubies)
    {
        using var game = Town();
        Hub.doubleRubyTime = boost;
        game.ComeBack(seconds);
        Assert.Equal(rubies, Hub.rubiesCount);
        if (seconds > 10)
            Assert.Equal((Math.Max(0, boost - (int)seconds), 300 * (boost > seconds ? 2 : 1)), (Hub.doubleRubyTime, Hub.rubiesPerSecond));
    }

    [Theory, InlineData(2, 0), InlineData(3, 600 * PerSecondAway)]
    public void Nothing_is_simulated_on_a_return_before_the_third_day_of_a_region(int day, int earned)
    {
        using var game = Town(day);
        game.ComeBack(600);
        Assert.Equal(1000 + earned, Hub.rubiesCount);
    }

    [Fact]
    public void A_clock_that_was_set_forward_while_the_window_was_hidden_earns_nothing()
    {
        using var cloud = new CloudFixture();
        var game = cloud.Join();
        Hub.AddBuilding(Hub.GetBuilding("javali"), 100, fromLoad: false, recalculate: true);
        Battle.Day = 5;
        Hub.rubiesCount = 0;

        game.Device.Now = () => cloud.Now.ToLocalTime().AddHours(3);
        game.ComeBack(3 * 3600 + 600);

        Assert.InRange(Hub.rubiesCount, 600 * PerSecondAway, 601 * PerSecondAway);
    }

    /// <summary>A buyer who has read the order's chat and closed it is in the town like anybody else.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_backdrop_dims_the_town_until_the_time_is_known_but_not_behind_the_shop(bool inShop)
    {
        using var game = Town();
        MainCanvas.instance!.chat.SwitchLog(LogType.SecretOrder);
        game.World.TimeScale = 0;
        if (inShop)
            ShopScreenManager.Show();
        var answer = game.Line.HoldBack();

        game.World.Away!(600);
        game.Play(5.9f);
        Assert.Equal((!inShop, 1000), (game.World.Below<LoadingBG>().Any(), Hub.rubiesCount));

        game.Play(1);
        Assert.Equal((false, 1000 + 600 * PerSecondAway), (game.World.Below<LoadingBG>().Any(), Hub.rubiesCount));
        answer();
    }

    [Fact]
    public void A_return_that_is_cut_short_by_closing_is_paid_at_the_next_start()
    {
        using var game = Town();
        game.World.Away!(600);
        RestartAfter(game, TimeSpan.Zero);
        Assert.Equal(1000 + 600 * PerSecondAway, Hub.rubiesCount);
    }

    [Theory, InlineData(2), InlineData(5)]
    public void A_game_that_ends_while_its_window_is_hidden_pays_that_time_at_the_next_start(int day)
    {
        using var game = Town(day);
        game.World.Left!();
        game.Device.Now = () => Evening.AddSeconds(400);
        RestartAfter(game, TimeSpan.FromSeconds(200));
        Assert.Equal(1000 + 600 * PerSecondAway, Hub.rubiesCount);
    }

    [Fact]
    public void The_time_that_a_return_has_paid_is_not_paid_again_at_the_next_start()
    {
        using var game = Town();
        game.World.Left!();
        game.Device.Now = () => Evening.AddSeconds(400);
        game.ComeBack(400);
        RestartAfter(game, TimeSpan.Zero);
        Assert.Equal(1000 + 400 * PerSecondAway, Hub.rubiesCount);
    }

    [Theory, InlineData(2), InlineData(5)]
    public void Gifts_and_eggs_that_fell_due_while_the_window_was_hidden_are_there_on_the_return(int day)
    {
        using var game = Town(day);
        (Hub.canClaimCommonChest, Hub.claimChestTime) = (false, Evening.AddHours(4));
        Hub.hatchingEgg[1] = new(EggType.DEMONIC, 4 * 3600, 0, 0, Evening.ToUniversalTime());
        game.Device.Now = () => Evening.AddHours(5);
        game.ComeBack(5 * 3600);
        game.Play(1.1f);
        Assert.Equal((true, true), (Hub.canClaimCommonChest, Hub.CanHatchAnyEgg));
    }

    [Fact]
    public void A_gift_that_is_taken_while_the_return_still_asks_for_the_time_comes_only_once()
    {
        using var game = Town();
        Hub.canClaimCommonChest = Hub.canWatchToShowTraveller = true;
        Hub.claimChestTime = Hub.claimTravellerTime = Evening.AddHours(4);
        var morning = Evening.AddHours(10);
        game.Device.Now = () => morning;
        game.Line.Delay = 0.5;
        game.World.Away!(36000);
        game.Play(0.1f);
        Hub.WatchToWinChest();
        Hub.WatchToShowTraveller();
        game.Play(3);
        Assert.Equal((false, false), (Hub.canClaimCommonChest, Hub.canWatchToShowTraveller));
        Assert.Equal((morning.AddHours(4), morning.AddHours(4)), (Hub.claimChestTime, Hub.claimTravellerTime));
    }

    [Fact]
    public void A_gift_that_is_taken_just_before_the_game_closes_is_back_in_time()
    {
        using var game = Town();
        Hub.canClaimCommonChest = true;
        game.Line.Delay = 0.5;
        Hub.WatchToWinChest();
        game.Restart(meanwhile: () => game.Device.Now = () => Evening.AddHours(5));
        Assert.True(game.Until(() => Hub.canClaimCommonChest, within: 2));
    }

    [Fact]
    public void The_next_use_of_a_skill_comes_nearer_while_the_window_is_hidden()
    {
        using var game = Town();
        var (berserk, ruby) = (Hub.skillControllers[0], Hub.skillControllers[1]);
        (berserk.CooldownToUseAgain, ruby.CooldownToUseAgain) = (100, 500);
        game.ComeBack(200);
        Assert.Equal((0, 300), (berserk.CooldownToUseAgain, MathF.Round(ruby.CooldownToUseAgain)));
    }

    [Fact]
    public void Days_are_won_at_the_pace_of_the_heroes()
    {
        using var game = Town();
        var (kills, goal) = (Battle.killedEnemies, Lands.KilledEnemiesExpedition[0]);
        // Days 5 to 9 take two blows each, since the last enemy is free. The boss of day 10 takes none, and days 11 to 15 three each.
        game.ComeBack(100);
        Assert.Equal((16, 1, 25), (Battle.Day, Hub.horns, Battle.killedEnemies - kills));
        Assert.Equal(25, Lands.KilledEnemiesExpedition[0] - goal);

        Story.DialogueList.Add(new("Road - 11", "", new DialogueTrigger(TriggerType.DAY_REACHED, 18)));
        game.ComeBack(7200);
        Assert.Equal(18, Battle.Day); // the battle stops at a day with a dialogue
        game.ComeBack(7200);
        Assert.Equal(18, Battle.Day);
    }

    [Fact]
    public void Late_days_pay_tears_and_fill_the_bag()
    {
        using var game = Town(day: 148);
        Hub.AddHero(Hub.heroesList[1], 1, false, true);
        foreach (var hero in Hub.HiredHeroes)
            hero.SetExtraStrenght(1e12f);
        var (before, tears) = (Battle.currentDiff, Hub.LagrimaWinOnRebirth);
        game.ComeBack(3600);
        var days = Battle.Day - 148;
        Assert.True(days > 2);
        Assert.Equal(2 * days, Math.Round((Battle.currentDiff - before) / 0.169), 3);
        Assert.True(Hub.LagrimaWinOnRebirth >= tears + days);
        Assert.True(Hub.UnlockedBag);
        // The new bag holds three items, and finds one for every eight minutes that were left.
        Assert.InRange(Hub.bagItems.Values.Sum(), 3 + 4, 3 + 5);
    }

    [Theory]
    [InlineData("ClaimButton", null, 1)]
    [InlineData("VideoButton", true, 2)]
    [InlineData("VideoButton", false, 1)]
    [InlineData("VideoButton", null, 1)] // no answer ever comes
    public void The_welcome_screen_pays_once_and_again_only_for_a_watched_video(string button, bool? answer, int times)
    {
        using var game = Town();
        RestartAfter(game, TimeSpan.FromHours(9));
        Videos.Play = then =>
        {
            if (answer is { } watched)
                then(watched);
        };
        Assert.Equal(1000, Hub.rubiesCount);
        game.Play(0.5f);
        game.Click(button);
        game.TryClick("ClaimButton"); // a second press finds a closed screen
        game.Play(1);
        Assert.Equal(1000 + times * 14400 * PerSecondAway, Hub.rubiesCount);
        Assert.Null(SimulateScreenManager.instance);
    }

    [Fact]
    public void An_unclaimed_reward_is_offered_again_at_the_next_start()
    {
        using var game = Town(day: 155);
        Hub.UnlockedBag = true;
        RestartAfter(game, TimeSpan.FromHours(1));
        var finds = game.Device.Preferences.Get("LastOfflineItems");
        Assert.NotEmpty(finds);
        // The game is closed without a claim: both hours count, and the items stay the same.
        RestartAfter(game, TimeSpan.FromHours(1));
        Assert.Equal(finds, game.Device.Preferences.Get("LastOfflineItems"));
        game.Play(0.5f);
        game.Click("ClaimButton");
        Assert.Equal((1000 + 7200 * PerSecondAway, 5), (Hub.rubiesCount, Hub.bagItems.Values.Sum()));
        game.Play(1);
        RestartAfter(game, TimeSpan.FromMinutes(10)); // so short a time needs no screen
        Assert.Null(SimulateScreenManager.instance);
        Assert.Equal(1000 + 7800 * PerSecondAway, Hub.rubiesCount);
    }

    [Fact]
    public void What_is_earned_behind_the_welcome_screen_is_saved_and_the_reward_stays_owed()
    {
        using var game = Town();
        RestartAfter(game, TimeSpan.FromHours(2));
        Hub.rubiesCount += 5_000_000;

        RestartAfter(game, TimeSpan.Zero);
        Assert.Equal(5_001_000, Hub.rubiesCount);
        game.Play(0.5f);
        game.Click("ClaimButton");
        RestartAfter(game, TimeSpan.Zero);

        Assert.Null(SimulateScreenManager.instance);
        Assert.Equal(5_001_000 + 7200 * PerSecondAway, Hub.rubiesCount);
    }

    [Theory]
    [InlineData(-365, true, 0, 5)] // the clock was set back, or the save comes from the future
    [InlineData(365, true, 14400, 150)]
    [InlineData(1, false, 14400, 150)] // when the cloud does not answer, the machine's clock tells
    public void A_clock_set_back_brings_nothing_and_a_long_absence_pays_four_hours_and_fights_two(
        int days,
        bool online,
        int seconds,
        int day
    )
    {
        using var game = Town();

        // Else the king's chest for coming back would lie over the button.
        Hub.KingAwayPopup = true;
        if (!online)
            game.Line.Drop();
        RestartAfter(game, TimeSpan.FromDays(days));
        if (seconds > 0)
        {
            game.Play(0.5f);
            game.Click("ClaimButton");
        }
        Assert.Equal((1000 + seconds * PerSecondAway, day), (Hub.rubiesCount, Battle.Day));
    }

    [Fact]
    public void Skills_stand_still_behind_the_welcome_screen()
    {
        using var game = Town();
        RestartAfter(game, TimeSpan.FromHours(2));
        game.World.TimeScale = 1;
        var skill = Hub.skillControllers[0];
        skill.CooldownToUseAgain = 100;
        game.Play(0.5f);
        Assert.Equal(100, skill.CooldownToUseAgain);
        game.Click("ClaimButton");
        Assert.True(game.Until(() => skill.CooldownToUseAgain < 100, within: 2));
    }

    [Fact]
    public void The_story_waits_until_the_welcome_screen_has_gone()
    {
        using var game = new GameFixture(story: true);
        game.Listen();
        game.Play(0.1f);
        Hub.Calls.Welcome(new(7200, 7200, 1000, 1, 0, []), _ => { });
        Battle.Day = 11;
        game.Play(1);
        Assert.Null(DialogueScreenManager.instance);
        game.Click("ClaimButton");
        Assert.True(game.Until(() => Story.currentDialogue == "Road - 11", 1.5f));
    }

    [Fact]
    public void After_the_welcome_come_the_waiting_chest_the_cut_dialogue_the_season_the_chest_for_coming_back_and_the_offer_in_turn()
    {
        using var game = new GameFixture(story: true);
        game.Device.Now = () => Evening;
        game.Listen();
        Hub.AddBuilding(Hub.GetBuilding("javali"), 100, fromLoad: false, recalculate: true);
        game.Listen();
        Lands.MaxReachedDayExpeditions[0] = 30;
        Battle.Day = 11;
        Assert.True(game.Until(() => Story.currentDialogue == "Road - 11", within: 1));
        Hub.waitingRewards.Add("bau_raro;1");
        Hub.Offer("stolen_treasure_4");
        game.Play(0.1f);
        game.Records.BeginSeason(2);
        game.Device.Notices.Send(new("", "", "Icons/chest-gold", "legendary_chest", Evening));
        RestartAfter(game, TimeSpan.FromHours(9));
        game.World.TimeScale = 1;
        game.Play(2);
        Assert.Equal([typeof(SimulateScreenManager)], Open());

        game.Click("ClaimButton");
        game.Play(2);
        Assert.Equal([typeof(OpenChestScreenManager)], Open());
        OpenChestScreenManager.instance!.Destroy();
        game.Play(1);
        Assert.Empty(Open());
        Assert.Equal("Road - 11", Story.currentDialogue);
        game.Listen();
        game.Play(3);
        Assert.Equal([typeof(NewSeasonScreenManager)], Open());
        NewSeasonScreenManager.instance!.Close();
        game.Play(2);
        Assert.Equal([typeof(OpenChestScreenManager)], Open());
        OpenChestScreenManager.instance!.Destroy();
        game.Play(2.5f);
        Assert.Equal([typeof(PromoScreenManager)], Open());
    }

    static IEnumerable<Type> Open() => MainCanvas.instance!.priotyScreens.Select(screen => screen.GetType());

    [Fact]
    public void A_bag_won_while_away_is_announced_when_the_welcome_screen_has_gone()
    {
        using var game = Town(day: 145);
        Hub.MaxReachedDay = 145;
        RestartAfter(game, TimeSpan.FromHours(2));
        game.World.TimeScale = 1;
        List<string> announced = [];
        Hub.Calls.Warning += announced.Add;
        Hub.Calls.WinEffect += (effect, _) => announced.Add(effect);
        var button = game.Named("BagCorner").Find("Bag")!;
        var row = MainCanvas.instance!.listAreas[(int)MainScreens.LOJA].content.Find("store_up_15")!;
        game.Play(4);
        Assert.Equal((true, false, false), (Hub.UnlockedBag, button.Active, row.Active));
        Assert.DoesNotContain("bag_unlocked", announced);

        game.Click("ClaimButton");
        Assert.True(game.Until(() => button.Active && row.Active, within: 8));
        Assert.Contains("bag_unlocked", announced);
        Assert.Contains("bag_upgrade", announced);
    }
}
