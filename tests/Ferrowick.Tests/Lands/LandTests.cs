namespace Ferrowick.Tests;

public class LandTests
{
    readonly MainBehaviour hub = new World().AddHubWithoutScreen();

    [Fact]
    public void Each_region_has_its_own_rubies_tears_and_best_day()
    {
        (hub.rubiesCount, hub.lagrima, hub.MaxReachedDay, hub.gold) = (5, 6, 7, 8);
        Lands.CurrentExpedition = 2;
        Assert.Equal((0, 0, 0, 8), (hub.rubiesCount, hub.lagrima, hub.MaxReachedDay, hub.gold));
        hub.AddRubies(3, showEffect: false);
        Lands.CurrentExpedition = 0;
        Assert.Equal((5, 6, 7, 1), (hub.rubiesCount, hub.lagrima, hub.MaxReachedDay, Lands.KilledEnemiesExpedition[0]));
    }

    [Fact]
    public void A_region_opens_when_the_previous_boss_is_beaten_and_its_land_on_the_map_is_conquered()
    {
        var forest = Lands.GetExpedition("forest_expedition")!;
        Assert.Equal((false, true), (Lands.expeditions[0].IsLocked, forest.IsLocked));
        hub.expeditionBossDefeated[0] = true;
        hub.allBuyedLandUpgrades["t_forest"] = 7;
        Assert.True(forest.IsLocked);
        hub.allBuyedLandUpgrades["t_forest"] = 8;
        Assert.False(forest.IsLocked);
    }

    [Theory]
    [InlineData(500, 1)]
    [InlineData(501, 3)]
    [InlineData(1000, 3)]
    [InlineData(1001, 4)]
    [InlineData(2000, 5)]
    [InlineData(9000, 12)]
    [InlineData(20000, 12)]
    public void Bosses_drop_horns(int day, int horns) => Assert.Equal(horns, MainBehaviour.GetHornDropQuantity(day));

    [Fact]
    public void The_map_shows_its_badge_when_a_step_can_be_paid()
    {
        Assert.Equal([1, 4, 8], new[] { 0, 4, 9 }.Select(steps => hub.LandStepPrice(UpgradeTier.T1, steps))); // 4.5 goes to the even 4
        // The first steps are free, so they need no horn.
        Assert.True(hub.CanPayLandStep);

        hub.horns = 3;
        hub.allBuyedLandUpgrades["t_anao_03"] = 4;
        Assert.False(hub.CanPayLandStep);
        hub.horns++;
        Assert.True(hub.CanPayLandStep);
        hub.allBuyedLandUpgrades["t_anao_03"] = 8;
        Assert.False(hub.CanPayLandStep);

        // The way to the forest stays closed until the first region's boss is beaten, however many horns there are.
        hub.allBuyedLandUpgrades["t_forest"] = 1;
        hub.horns = 1_000_000;
        Assert.False(hub.CanPayLandStep);
        hub.expeditionBossDefeated[0] = true;
        Assert.True(hub.CanPayLandStep);
        hub.horns = -5;
        Assert.Equal(0, hub.horns);
    }
}
