namespace Ferrowick.Tests;

/// <summary>The player closes the game and comes back.</summary>
public class RestartTests
{
    [Fact]
    public void A_first_purchase_is_there_after_a_restart()
    {
        using var game = new GameFixture();
        Assert.True(game.Until(() =>
        {
            Hub.OnCookieClicked();
            if (Hub.rubiesCount >= 200) Hub.TryBuyBuilding(Hub.buildingsList[1]);
            return Hub.BuildingCount("javali") > 0;
        }, within: 60));
        var (owned, now) = (Owned(), DateTime.Now);
        game.Device.Now = () => now;            // however slow the machine is, the town earns nothing meanwhile
        game.Restart();
        Assert.Equal(owned, Owned());

        static string Owned() => $"""
            {Hub.rubiesCount} rubies, {Hub.touchCount} strikes, {Hub.totalRubiesProducted} ever, {Hub.DwarfHitValue()} a strike, {Hub.rubiesPerSecond} a second
            {string.Join(", ", Hub.allBuyedBuildings.Select(b => $"{b.Key.originalName} {b.Value}"))}
            {string.Join(", ", Hub.allBuyedHeroes.Select(h => $"{h.Key.name} {h.Value}"))}
            """;
    }

    [Fact]
    public void Upgrades_of_every_kind_are_there_after_a_restart()
    {
        using var game = new GameFixture();
        Hub.LoadBuilding(Hub.Buildings["javali"], 30);
        Hub.UpgradesPossibilityCheck();
        (Hub.rubiesCount, Hub.lagrima, Hub.gold) = (150_000, 30, 150);
        Hub.BuyAllUpgrades();
        Hub.TryBuyRebirthUpgrade(Hub.rebirthUpgrades[0]);
        Hub.TryBuyStoreUpgrade(Hub.storeUpgrades[2]);
        Hub.rebirthUpgradesExpeditions[1][3].level = 7;
        game.Restart();
        Assert.Equal(["jv_up_1"], Hub.allBuyedUpgrades.Select(upgrade => upgrade.upgradeName));
        Assert.Equal((1, 1, 7), (Hub.rebirthUpgrades[0].level, Hub.storeUpgrades[2].level, Hub.rebirthUpgradesExpeditions[1][3].level));
        Assert.Equal(48 * 2 * 2, Hub.rubiesPerSecond);      // the wheelbarrow doubles, and so does the sharper pickaxe
        Assert.Equal(["jv_up_2"], Hub.upgradesOnOffer.Select(upgrade => upgrade.upgradeName));
    }
}
