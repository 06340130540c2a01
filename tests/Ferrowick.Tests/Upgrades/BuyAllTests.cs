namespace Ferrowick.Tests.Upgrades;

public class BuyAllTests
{
    [Fact]
    public void Buying_all_follows_the_rows_which_the_tab_sorts_by_price()
    {
        using var game = new GameFixture(from: new() { unlockedUpgradesMenu = true });
        game.World.TimeScale = 0;
        Hub.LoadBuilding(Hub.Buildings["javali"], 50);
        Hub.UpgradesPossibilityCheck();
        Hub.LoadBuilding(Hub.Buildings["anao"], 25);
        Hub.UpgradesPossibilityCheck();
        game.Click("Tab2");
        game.Play(0.5f);

        // Enough for the dwarf's two, which came on offer last, or for the first of the boar yard.
        Hub.rubiesCount = 120_000;
        Hub.BuyAllUpgrades();

        Assert.Equal(["an_up_1", "an_up_2"], Hub.allBuyedUpgrades.Select(upgrade => upgrade.upgradeName));
    }
}
