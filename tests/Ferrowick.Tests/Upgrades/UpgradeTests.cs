namespace Ferrowick.Tests.Upgrades;

/// <summary>The one-time upgrades: who gets which, when, for how much, and what it does.</summary>
public class UpgradeTests
{
    readonly MainBehaviour hub = new World().AddHubWithoutScreen();
    readonly List<string> refusals = [];

    public UpgradeTests() => hub.Calls.Warning += refusals.Add;

    Upgrade Of(string name) => hub.Upgrades.Values.SelectMany(slots => slots).Single(u => u.upgradeName == name);

    void Own(string name, int level)
    {
        if (hub.Heroes.TryGetValue(name, out var hero))
            hub.LoadHero(hero, level);
        else
            hub.LoadBuilding(hub.Buildings[name], level);
    }

    [Fact]
    public void Every_hero_and_building_has_eight_upgrades_with_exact_prices()
    {
        Assert.Equal(688, hub.totalUpgrades);
        Assert.Equal(688, hub.Upgrades.Values.SelectMany(slots => slots).Select(u => u.upgradeName).Distinct().Count());
        Assert.Equal(hub.heroes.Keys.Concat(hub.buildings.Keys).Order(), hub.Upgrades.Keys.Order());
        Assert.Equal([40000, 80000, 240000, 3600000], hub.AllUpgrades("player").Take(4).Select(u => (int)u.cost));
        Assert.Equal(
            BigInteger.Parse("82768138211830726273232835685788570174402348376307793920000000000000000000000") * 90 * 23 * 35 * 50 * 75,
            Of("cr_up_8").cost
        );
    }

    [Fact]
    public void Upgrades_come_on_offer_as_their_owner_gains_levels()
    {
        Own("anjo", 24);
        Own("javali", 9);
        hub.UpgradesPossibilityCheck();
        Assert.Equal(["aj_up_1"], hub.upgradesOnOffer.Select(u => u.upgradeName));
        Own("anjo", 1);
        Own("javali", 1);
        hub.UpgradesPossibilityCheck();
        hub.UpgradesPossibilityCheck();
        Assert.Equal(["aj_up_1", "aj_up_2", "jv_up_1"], hub.upgradesOnOffer.Select(u => u.upgradeName));
    }

    [Fact]
    public void Each_kind_of_effect_changes_what_it_says()
    {
        Own("player", 40);
        Own("mendigo", 30);
        foreach (var building in (string[])["javali", "bebado"])
            Own(building, 5);
        var (boars, ale) = (hub.Buildings["javali"], hub.Buildings["bebado"]);
        BigInteger[] Income()
        {
            hub.RecalculateRubiesPerSec();
            return [boars.TotalCookiesPerSecond, ale.TotalCookiesPerSecond];
        }
        Assert.Equal([5, 100], Income());
        hub.LoadUpgrade("jv_up_4"); // rubies +400%
        Assert.Equal([25, 100], Income());
        hub.LoadUpgrade("pl_up_1"); // +1% for each level of the player, everywhere
        Assert.Equal([35, 140], Income());
        hub.LoadUpgrade("md_up_1"); // +1% for each of the beggar's levels, for the boars alone
        Assert.Equal([42, 140], Income());
        Own("player", 10);
        Assert.Equal([45, 150], Income());

        var beggar = hub.Heroes["mendigo"];
        Assert.Equal((87, 4.5f), (beggar.GetTotalStrenght, beggar.TotalAtkSpeed));
        hub.LoadUpgrade("md_up_2");
        hub.LoadUpgrade("md_up_3");
        Assert.Equal((175, 3.6f), (beggar.GetTotalStrenght, MathF.Round(beggar.TotalAtkSpeed, 3)));
        hub.LoadUpgrade("md_up_3"); // a save that has it twice
        hub.LoadUpgrade("gone_up_1");
        Assert.Equal(5, hub.totalBuyedUpgrades);
    }

    [Fact]
    public void Buying_pays_once_and_a_rebirth_takes_it_back()
    {
        Own("javali", 10);
        hub.UpgradesPossibilityCheck();
        var barrow = Of("jv_up_1");
        hub.rubiesCount = 99_999;
        hub.TryBuyUpgrade(barrow);
        hub.rubiesCount = 100_001;
        hub.TryBuyUpgrade(barrow);
        hub.TryBuyUpgrade(barrow);
        hub.CanInteractWithButtons = false;
        hub.TryBuyUpgrade(barrow);
        hub.CanInteractWithButtons = true;
        Assert.Equal(["not_rubies", "already_has_upgrade", "wait_for_rebirth_simulation"], refusals);
        Assert.Equal((1, 1, 0), (hub.rubiesCount, hub.totalBuyedUpgrades, hub.upgradesOnOffer.Count));

        hub.LoseUpgrades();
        hub.UpgradesPossibilityCheck();
        Assert.Equal([barrow], hub.upgradesOnOffer);
        Assert.Equal(0, hub.totalBuyedUpgrades);
    }

    [Fact]
    public void Buying_all_goes_in_the_order_of_the_offers_while_the_rubies_last()
    {
        Own("javali", 50); // 100 K, 200 K, 600 K
        Own("anao", 25); // 40 K, 80 K; these are offered first
        hub.UpgradesPossibilityCheck();
        hub.rubiesCount = 450_000;
        hub.BuyAllUpgrades();
        Assert.Equal(["an_up_1", "an_up_2", "jv_up_1", "jv_up_2"], hub.allBuyedUpgrades.Select(u => u.upgradeName));
        Assert.Equal(30_000, hub.rubiesCount);
        hub.BuyAllUpgrades();
        Assert.Empty(refusals);
    }
}
