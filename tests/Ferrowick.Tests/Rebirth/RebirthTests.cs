namespace Ferrowick.Tests.Rebirth;

public class RebirthTests
{
    /// <summary>A town with levels and upgrades, on the first day that allows a rebirth.</summary>
    static GameFixture Town(int day = 60)
    {
        var game = new GameFixture();
        game.Play(1.1f);
        Hub.AddBuilding(Hub.GetBuilding("javali"), 100, fromLoad: false, recalculate: true);
        Hub.AddHero(Hub.heroesList[0], 800, fromLoad: false, recalculate: true);
        Hub.AddHero(Hub.heroesList[1], 1, fromLoad: false, recalculate: true);
        Hub.AddHero(Hub.heroesList[1], 40, fromLoad: false, recalculate: true);
        Hub.ShowHeroPossibility(Hub.heroesList[2]);
        Hub.UpgradesPossibilityCheck();
        Hub.rubiesCount = 1_000_000;
        Hub.BuyAllUpgrades();
        Battle.Day = day;
        (Hub.rubiesCount, Hub.lagrima, Hub.LagrimaWinOnRebirth) = (1_000_000, 7, 45);
        return game;
    }

    static void Confirm(GameFixture game, string button)
    {
        Videos.Play = answer => answer(true);
        Hub.ClickRebirth();
        game.Play(0.5f);
        var (plain, doubled) = (Hub.TearsOfRebirth, Hub.TearsOfRebirthDoubled);
        Assert.Equal($"+{plain}", ((Text)game.Named("TearsText")).Value);
        Assert.Contains($"{doubled}", ((PushButton)game.Named("Rebirthx2")).label.Value);
        game.Click(button);
        Assert.True(game.Until(() => RebirthCountScreenManager.instance != null, within: 8));
        Assert.Equal($"+{(button == "Rebirth" ? plain : doubled)}", ((Text)game.Named("TearsToWin")).Value);
        game.Play(1.2f);
        game.Click("RecieveReward");
        Assert.True(game.Until(() => !Hub.rebirthing, within: 1));
    }

    [Fact]
    public void The_button_is_grey_and_names_the_day_until_a_rebirth_is_possible()
    {
        using var game = Town(day: 59);
        Hub.unlockedRebirthMenu = true;
        Hub.SwitchScreen((int)MainScreens.RENASCER);
        game.Play(0.2f);
        var button = (PushButton)game.Named("RebirthButton");
        game.Look();
        Assert.Equal(("Kit/button-grey", "Reach day 60"), (button.Picture, button.label.Value));
        Battle.Day = 60;
        game.Play(0.1f);
        game.Look();
        Assert.Equal(("Kit/button-green", "Rebirth"), (button.Picture, button.label.Value));
    }

    [Theory]
    [InlineData("Rebirth", 45 + 10)]
    [InlineData("Rebirthx2", 90 + 10)]
    public void A_rebirth_resets_levels_and_upgrades_and_pays_its_tears(string button, int tears)
    {
        using var game = Town();
        Assert.NotEmpty(Hub.allBuyedUpgrades);
        Assert.Equal(100 + 800 + 1 + 40, Hub.totalBuildingsHeroLevel);
        Confirm(game, button);
        Assert.Equal(0, Hub.totalBuildingsHeroLevel);
        Assert.Equal((7 + tears, 1, 0), (Hub.lagrima, Hub.TotalRebirths, Hub.allBuyedUpgrades.Count));
        Assert.Equal(
            (1, 0, 1, 1, 0),
            (
                Hub.BuildingCount("anao"),
                Hub.BuildingCount("javali"),
                Hub.HeroCount("player"),
                Hub.HeroCount("mendigo"),
                Hub.HeroCount("ladrao")
            )
        );
        Assert.Equal((0, 0f, 0), (Hub.rubiesPerSecond, Hub.heroesList[0].extraStrenght, Hub.heroesList[0].levelUpTimes));
        Assert.InRange((int)Hub.rubiesCount, 0, 100);
        Assert.InRange(Battle.Day, 0, 1);
        Assert.Equal(1, game.World.TimeScale);

        Assert.True(game.Until(() => Battle.enemies.Count > 0, within: 10)); // the battle goes on
        game.Restart();
        Assert.Equal((7 + tears, 1), (Hub.lagrima, Hub.TotalRebirths));
    }

    [Fact]
    public void Closing_the_game_during_a_rebirth_keeps_the_state_before_it()
    {
        using var game = Town();
        var now = DateTime.Now;
        game.Device.Now = () => now;
        Videos.Play = answer => answer(true);
        Hub.ClickRebirth();
        game.Play(0.5f);
        game.Click("Rebirthx2");
        Assert.True(game.Until(() => RebirthCountScreenManager.instance != null, within: 8));
        game.Restart();
        Assert.Equal(
            (60, 0, 7, 45, 100),
            (Battle.Day, Hub.TotalRebirths, Hub.lagrima, Hub.LagrimaWinOnRebirth, Hub.BuildingCount("javali"))
        );
    }

    [Fact]
    public void Each_rebirth_needs_one_day_more_than_the_last()
    {
        using var game = Town(day: 62);
        Hub.expeditionRebirths["street_kingdom_expedition"] = 3;
        Hub.ClickRebirth();
        Assert.Null(MsgScreenManager.instance);
        Assert.EndsWith(" 63", ((Text)game.Named("WarningText")).Value);
        Battle.Day = 63;
        Hub.ClickRebirth();
        Assert.NotNull(MsgScreenManager.instance);
        game.Play(0.5f);
        game.Click("Close");
        game.Play(2);
        Assert.Equal((3, false), (Hub.TotalRebirths, Hub.rebirthing));
    }

    [Fact]
    public void A_life_that_starts_later_is_paid_for_the_days_it_skips()
    {
        using var game = Town();
        Hub.storeUpgrades[4].level = 50;
        Hub.ClickRebirth();
        game.Play(0.5f);
        var announced = ((Text)game.Named("StartingDay")).Value;
        MsgScreenManager.instance!.Close();
        game.Play(1);
        Confirm(game, "Rebirth");
        Assert.InRange(Battle.Day, 50, 51);
        Assert.Equal(Battle.Day - 30, (int)Hub.LagrimaWinOnRebirth); // each early day pays one tear
        Assert.True(game.Until(() => Battle.enemies.Count > 0, within: 10));
        Assert.EndsWith($" {Battle.Day}", announced);
    }

    [Fact]
    public void The_rebirth_of_a_journey_ends_without_the_count_screen()
    {
        using var game = Town();
        var done = 0;
        Hub.ExpeditionRebirth(_ => done++);
        game.Play(0.5f);
        Hub.StartSkill(Skill.SPECTRAL_DWARF);
        game.Click("Rebirth");
        Assert.False(Hub.spectralDwarf);
        Assert.True(game.Until(() => done == 1, within: 8));
        Assert.Equal(0, Hub.displayedCookieCount);
        Assert.Equal((7 + 55, 1), (Hub.lagrima, Hub.TotalRebirths));
    }

    [Fact]
    public void A_rebirth_is_the_rules_alone_and_needs_no_screen()
    {
        var world = new World();
        var hub = world.AddHubWithoutScreen();
        world.Add(new BattleBehaviour()).Day = 60;
        hub.Calls.AskForRebirth = (_, accepted) => accepted();
        hub.ClickRebirth();
        for (var frame = 0; frame < 300 && (hub.rebirthing || frame == 0); frame++)
            world.Step(1 / 60f);
        Assert.Equal((false, 1, 10), (hub.rebirthing, hub.TotalRebirths, hub.lagrima));
        Assert.Empty(world.Errors);
    }
}
