using System.Text.RegularExpressions;

namespace Ferrowick.Tests.Lists;

/// <summary>Upgrades as the player meets them: their rows appear, show the right numbers and leave when bought.</summary>
public class UpgradeListTests
{
    static GameFixture Town(int tab)
    {
        var game = new GameFixture();
        (Hub.unlockedUpgradesMenu, Hub.unlockedRebirthMenu, Hub.unlockedShopMenu) = (true, true, true);
        Hub.SwitchScreen(tab);
        game.Play(0.5f);
        return game;
    }

    static string Read(GameFixture game, string path) => Regex.Replace(((Text)game.Named(path)).Value, "<.*?>", "");

    [Fact]
    public void What_is_bought_leaves_the_list_and_the_cheapest_stands_first()
    {
        using var game = Town(2);
        Hub.LoadBuilding(Hub.Buildings["javali"], 25);
        Hub.LoadBuilding(Hub.Buildings["anao"], 10);
        Hub.UpgradesPossibilityCheck();
        Hub.SwitchScreen(0);
        game.Play(0.1f);
        Hub.SwitchScreen(2);
        game.Play(0.5f);
        var rows = game.Named("jv_up_1").Parent!;
        Assert.Equal(["an_up_1", "jv_up_1", "jv_up_2"], rows.Children.Select(row => row.Name));

        Hub.rubiesCount = 150_000;
        game.Play(0.5f);
        Assert.Equal(0, game.Named("Lamp").Opacity);
        game.Click("jv_up_1/BuyButton");
        Assert.True(game.Named("Lamp").Opacity > 0);
        Assert.NotEqual(0, game.Named("Tab2").Find("Unclicked/BtnSpr")!.Turn);
        game.TryClick("jv_up_1/BuyButton");
        Assert.Equal((1, 50_000), (Hub.totalBuyedUpgrades, Hub.rubiesCount / 10_000 * 10_000));
        game.Play(0.9f);
        Assert.Equal(["an_up_1", "jv_up_2"], rows.Children.Select(row => row.Name));
        Assert.Equal((0, 0), (game.Named("Lamp").Opacity, game.Named("Tab2").Find("Unclicked/BtnSpr")!.Turn));
    }

    [Fact]
    public void Tears_buy_what_the_row_says()
    {
        using var game = Town(3);
        Assert.Equal("100% > 125%", Read(game, "rebirth_up_1/LvlToLvlText"));
        Hub.SwitchBuyMultiplier(10);
        Hub.lagrima = 600;
        game.Play(0.1f);
        Assert.Equal("100% > 900%", Read(game, "rebirth_up_1/LvlToLvlText"));
        game.Click("rebirth_up_1/BuyButton");
        Assert.Equal((10, 42), (Hub.rebirthUpgrades[0].level, Hub.lagrima));
        Assert.DoesNotContain(game.Named("rebirth_up_1").Parent!.Children, row => row is { Name: "rebirth_up_11", Running: true });
        Hub.visitedExpeditions.Add(1);
        game.Play(0.5f);
        Assert.Contains(game.Named("rebirth_up_1").Parent!.Children, row => row is { Name: "rebirth_up_11", Running: true });
    }

    [Theory]
    [InlineData("store_up_3", 8, "1.10K% > 2.38K%")]
    [InlineData("store_up_5", 0, "0 > 1")]
    [InlineData("store_up_7", 0, "4h 0m > 4h 30m")]
    [InlineData("store_up_7", 39, "0d 23h 30m > 1d 0h 0m")]
    [InlineData("store_up_13", 0, "2h 0m > 2h 10m")]
    [InlineData("store_up_8", 0, "25% > 26%")]
    [InlineData("store_up_12", 0, "30m 0s > 29m 45s")]
    [InlineData("store_up_14", 0, "24:00:00 > 23:50:00")]
    [InlineData("store_up_14", 72, "12:00:00 > MAX")]
    [InlineData("store_up_15", 0, "5 > 6")]
    [InlineData("store_up_16", 0, "12:00:00 > 11:55:00")]
    [InlineData("store_up_16", 96, "04:00:00 > MAX")]
    [InlineData("store_up_1", 0, "1.38K")]
    [InlineData("rebirth_up_8", 0, "0.00% > 0.25%")]
    [InlineData("rebirth_up_3", 50, "50% > MAX")]
    public void A_row_shows_the_effect_now_and_after_the_purchase(string name, int level, string says)
    {
        var world = new World(texts: TextRules.Open());
        var hub = world.AddHubWithoutScreen();
        var upgrade = hub.storeUpgrades.Concat(hub.rebirthUpgrades).Single(upgrade => upgrade.upgradeName == name);
        upgrade.level = level;
        Assert.Equal(says, Regex.Replace(UpgradeGain.Text(upgrade), "<.*?>", ""));
    }
}
