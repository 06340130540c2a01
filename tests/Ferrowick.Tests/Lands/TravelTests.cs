namespace Ferrowick.Tests;

public class TravelTests
{
    /// <summary>A town whose boss is beaten and whose way to the forest is conquered.</summary>
    static GameFixture Town()
    {
        var game = new GameFixture();
        Hub.AddHero(Hub.heroesList[0], 100, fromLoad: false, recalculate: true);
        (Battle.Day, Hub.expeditionBossDefeated[0], Hub.allBuyedLandUpgrades["t_forest"]) = (1000, true, 8);
        (Hub.rubiesCount, Hub.lagrima, Hub.LagrimaWinOnRebirth) = (1000, 7, 45);
        game.Play(0.1f);
        return game;
    }

    static void Travel(GameFixture game, int to)
    {
        ExpeditionScreenManager.Show();
        game.Play(0.5f);
        game.Click($"{Lands.expeditions[to].name}/Enter");
        game.Play(0.5f);
        game.Click("Travel");
        game.Play(0.5f);
        game.Click("Rebirth");
        Assert.True(game.Until(() => Lands.CurrentExpedition == to, within: 10));
        game.Play(3);
        Assert.Null(ExpeditionScreenManager.instance);
        Assert.Null(ExpeditionInfoScreenManager.instance);
    }

    [Fact]
    public void A_region_keeps_its_tears_upgrades_and_best_day_while_the_player_is_elsewhere()
    {
        using var game = Town();
        Hub.rebirthUpgrades[0].level = 4;
        Lands.AdvancePortal(ExpeditionManager.timeToBattleBoss);
        Travel(game, to: 1);
        Assert.False(Lands.PortalIsOpen);
        Assert.Equal((0, 0, 1), (Hub.lagrima, Hub.rebirthUpgrades[0].level, Hub.expeditionRebirths["street_kingdom_expedition"]));
        Assert.Equal([1], Hub.visitedExpeditions);
        Assert.InRange(Hub.MaxReachedDay, 0, 2);

        (Hub.lagrima, Battle.Day) = (100, 60);
        game.Restart();
        Assert.Equal((1, 100), (Lands.CurrentExpedition, Hub.lagrima));
        Travel(game, to: 0);
        Assert.Equal((7 + 45 + 10, 4, 1000), (Hub.lagrima, Hub.rebirthUpgrades[0].level, Hub.MaxReachedDay));
        Assert.True(Lands.LagrimaExpeditions[1] >= 110 && Lands.MaxReachedDayExpeditions[1] >= 60);
    }

    [Fact]
    public void Travel_is_refused_before_day_1000_and_to_the_current_region()
    {
        using var game = new GameFixture();
        Battle.Day = 999;
        Assert.Equal(("Day 1000", true), Door());
        ExpeditionScreenManager.Show();
        Assert.Null(ExpeditionScreenManager.instance);
        Battle.Day = 1000;
        Assert.Equal(("Regions", false), Door());
        ExpeditionScreenManager.Show();
        Assert.NotNull(ExpeditionScreenManager.instance);
        Lands.RebirthAndSetExpedition(0);
        Assert.Null(MsgScreenManager.instance);

        (string Label, bool Locked) Door()
        {
            game.Play(0.5f);
            game.Look();
            var door = game.Named("LeftDoors/Lands");
            return (((Text)door.Find("Label")!).Value, door.Find("Lock")!.Active);
        }
    }

    [Fact]
    public void Each_reward_of_a_region_is_claimed_once_and_only_when_earned()
    {
        using var game = Town();
        var town = Lands.expeditions[0];
        town.bossRewards[0].Claim(2); // a claim in another region changes nothing here
        Hub.horns = 0;
        (Hub.expeditionBossDefeated[0], Lands.KilledEnemiesExpedition[0]) = (false, town.enemiesToDefeat - 1);
        ExpeditionInfoScreenManager.Show(0);
        game.Play(0.5f);
        game.Click("Day1000");
        game.Click("Day1000");
        game.Click("Day1500");
        game.Click("Boss_boss_horn");
        game.Click("ClaimHero");
        Assert.Equal(50, Hub.horns);
        Assert.False(Hub.HasHero("noob"));

        (Hub.expeditionBossDefeated[0], Lands.KilledEnemiesExpedition[0]) = (true, town.enemiesToDefeat);
        Assert.True(town.HasSomethingToClaim);
        game.Play(0.1f);
        game.Click("Boss_boss_horn");
        game.Click("Boss_boss_horn");
        game.Click("ClaimHero");
        Assert.Equal(250, Hub.horns);
        Assert.True(Hub.HasHero("noob"));
    }
}
