/*
 * Checks prices, purchases and bonuses on a hub without a screen, by setting levels and currencies
 * directly and reading the results back. Refused purchases arrive as Warning calls, which the
 * constructor gathers in refusals, so that a test can assert their order. xUnit makes a new
 * instance for each test, so each has its own hub and refusals. Land bonuses are kept once read,
 * so a land's steps must be set before that, or ResetConqueredLandChache called afterwards.
 */
namespace Ferrowick.Tests.Upgrades;

/// <summary>The upgrades that tears and coins buy, and the bonuses of the lands on the map.</summary>
public class PermanentUpgradeTests
{
    readonly MainBehaviour hub = new World().AddHubWithoutScreen();
    readonly List<string> refusals = [];

    public PermanentUpgradeTests() => hub.Calls.Warning += refusals.Add;

    [Fact]
    public void Prices_rise_by_the_increment_and_by_one_more_every_few_levels()
    {
        // Leaves the upgrade at the last level it priced, which is levels - 1; the checks below
        // build on that.
        BigInteger[] First(PermanentUpgrade upgrade, int levels) =>
            [
                .. Enumerable
                    .Range(0, levels)
                    .Select(n =>
                    {
                        upgrade.level = n;
                        return upgrade.CalculatePrice(upgrade.level);
                    }),
            ];
        var (rubies, bucket, income) = (hub.rebirthUpgrades[0], hub.storeUpgrades[0], hub.storeUpgrades[2]);
        Assert.Equal([10, 20, 30, 40, 51], First(rubies, 5));
        // The tuple is evaluated from left to right: First leaves the bucket at level 100, so the
        // price is 25 at level 99 and 26 at level 100.
        Assert.Equal((25, 26), (First(bucket, 101)[99], bucket.CalculatePrice(bucket.level)));
        Assert.Equal((600, 651), (First(income, 11)[9], income.CalculatePrice(income.level)));

        rubies.level = 0;
        // This is the sum of the prices at levels 0 to 9, of which the first five make 151.
        Assert.Equal(558, rubies.PriceOfNext(10));
        // Levels 7 to 1006 are 1000 single prices, whose sum PriceOfNext must match. First has
        // moved the level to 1006, so it is set back to 7 before asking.
        var steps = First(rubies, 1007)[7..].Aggregate((a, b) => a + b);
        rubies.level = 7;
        Assert.Equal(steps, rubies.PriceOfNext(1000));
    }

    [Fact]
    public void Tears_buy_as_many_levels_as_the_buy_step_says_and_the_limit_allows()
    {
        var cheaper = hub.rebirthUpgrades[2];
        // The limit is 50, so only 5 levels of a step of 10 can be bought from here.
        cheaper.level = 45;
        hub.buyMultiplier = 10;
        // One tear short, the purchase is refused as a whole instead of buying fewer levels; one
        // tear more pays for it exactly.
        hub.lagrima = cheaper.PriceOfNext(5) - 1;
        hub.TryBuyRebirthUpgrade(cheaper);
        hub.lagrima++;
        hub.TryBuyRebirthUpgrade(cheaper);
        Assert.Equal((50, 0), (cheaper.level, hub.lagrima));
        hub.TryBuyRebirthUpgrade(cheaper);
        Assert.Equal(["not_tears", "limit_reached"], refusals);

        // Each region has its own tears and its own levels.
        Lands.CurrentExpedition = 1;
        // Read from the hub again, because the variable above was fetched before the region
        // changed.
        Assert.Equal((0, 0), (hub.rebirthUpgrades[2].level, hub.lagrima));
    }

    [Fact]
    public void Coins_buy_one_level_at_a_time_or_rubies_at_once()
    {
        // The step of 100 must not matter here: 175 gold pays for one bucket at 25 and one income
        // level at 150, and the next purchase is refused.
        hub.buyMultiplier = 100;
        hub.gold = 175;
        hub.TryBuyStoreUpgrade(hub.storeUpgrades[0]);
        Assert.Equal((1380, 1380 + 5, 150), (hub.rubiesCount, hub.totalRubiesProducted, hub.gold));
        hub.LoadBuilding(hub.Buildings["javali"], 3);
        hub.TryBuyStoreUpgrade(hub.storeUpgrades[2]);
        Assert.Equal((1, 0, 3 * 2), (hub.storeUpgrades[2].level, hub.gold, hub.rubiesPerSecond));
        hub.TryBuyStoreUpgrade(hub.storeUpgrades[2]);
        Assert.Equal(["not_coins"], refusals);
    }

    [Fact]
    public void Only_upgrades_that_double_celebrate_their_tenth_level()
    {
        List<bool> tenths = [];
        hub.Calls.UpgradeGrew += (_, tenth) => tenths.Add(tenth);
        (hub.lagrima, hub.buyMultiplier) = (1_000_000, 8);
        // Steps of 8 take each upgrade from 0 to 8 and then to 16, so the second purchase passes
        // level 10 without landing on it. The range covers indexes 1 and 2, and only index 1
        // reports a tenth.
        foreach (var upgrade in hub.rebirthUpgrades[1..3])
            for (var i = 0; i < 2; i++)
                hub.TryBuyRebirthUpgrade(upgrade);
        Assert.Equal([false, true, false, false], tenths);
    }

    [Fact]
    public void Each_bonus_reads_its_own_upgrade()
    {
        object[] Bonuses() =>
            [
                hub.TotalRebirthExtraRubies,
                hub.TotalRebirthExtraDamage,
                hub.TotalRebirthExtraPriceReduction,
                hub.TotalRebirthExtraEnemyLifeReduction,
                hub.TotalRebirthExtraBossLifeReduction,
                hub.TotalRebirthExtraAtkSpeed,
                hub.TotalRebirthExtraTwoDaysPass,
                hub.TotalRebirthExtraPotionEffectTime,
                hub.StoreExtraRubiesPerSec,
                hub.StoreExtraDamage,
                hub.StoreRebirthDay,
                hub.StoreExtraTearPerDay,
                hub.StoreExtraOfflineTime,
                hub.StoreExtraOfflineProduction,
                hub.StoreExtraBerserkTime,
                hub.StoreTimeTravellerTimeReduction,
                hub.StoreExtraOfflineBattleTime,
                hub.TotalStoreExtraTravelCooldownReduction,
                hub.TotalExtraItemBagDropCount,
                hub.TotalStoreExtraEggIncubatorReduction,
            ];
        // At level 0 the multipliers are 1 and most additions are 0, but offline production starts
        // from 25.
        Assert.Equal(
            [(BigInteger)1, (BigInteger)1, 0f, 0f, 0f, 0f, 0f, 0f, (BigInteger)1, (BigInteger)1, 0f, 0f, 0f, 25f, 0f, 1f, 0f, 0f, 0, 0f],
            Bonuses()
        );
        // Neighbouring upgrades get different levels, so that a bonus shows which one it read: 33
        // is the base of 25 plus 8, the level of the store upgrade at index 7.
        for (var i = 0; i < 8; i++)
            hub.rebirthUpgrades[i].level = i + 4;
        for (var i = 0; i < 14; i++)
            hub.storeUpgrades[i].level = i + 1;
        Assert.Equal(
            [
                (BigInteger)2,
                (BigInteger)2,
                6f,
                0.07f,
                0.08f,
                9 * 0.25f / 100,
                10 * 0.05f / 100,
                11 * 0.2f / 100,
                (BigInteger)4,
                (BigInteger)6,
                5f,
                0.3f,
                7 * 1800f,
                33f,
                0.18f,
                1 - 10 * 0.008335f,
                6600f,
                12 * 0.694444f / 100,
                13,
                14 * 0.694444f / 100,
            ],
            Bonuses()
        );
    }

    /// <summary>
    /// Eight steps give the whole bonus: 3 of 8 make 37.5, which becomes 38, and 1 of 8 makes 12.5,
    /// which becomes 12, since a half goes to the even number.
    /// </summary>
    [Theory]
    [InlineData("t_heroi_0024", 8, 0)] // 5% for each of 10 heroes: a half goes to the even 0
    [InlineData("t_construcao_07", 4, 50)]
    [InlineData("t_construcao_05", 3, 38)] // 37.5
    [InlineData("t_construcao_05", 1, 12)] // 12.5
    [InlineData("t_construcao_0021", 8, 1)] // 1 for each conquered land
    public void A_land_gives_an_eighth_of_its_bonus_each_step(string land, int steps, int bonus)
    {
        foreach (var hero in hub.Heroes.Values.Where(h => h.rarity == Rarity.NORMAL).Take(10))
            hub.LoadHero(hero, 1);
        hub.allBuyedLandUpgrades[land] = steps;
        Assert.Equal(
            bonus,
            land switch
            {
                "t_heroi_0024" => hub.LandExtraDamagePerNormalHero,
                "t_construcao_07" => hub.LandExtraRubyProduction,
                "t_construcao_0021" => hub.LandExtraRubyProductionPerLandConquered,
                _ => hub.LandExtraStart("javali"),
            }
        );
    }

    [Fact]
    public void Bonuses_of_lands_wait_for_the_next_reset()
    {
        Assert.Equal(2.5f, hub.TotalPickAxesSpeed);
        // This read puts 0 in the cache, which is why the 8 steps set next do not show until the
        // reset.
        Assert.Equal(0, hub.LandExtraRubyProduction);
        hub.allBuyedLandUpgrades["t_construcao_07"] = 8;
        Assert.Equal(0, hub.LandExtraRubyProduction);
        foreach (var land in (string[])["t_anao_0015", "t_anao_000000134", "t_anao_000000137", "t_anao_000055", "t_gerais_000000139"])
            hub.allBuyedLandUpgrades[land] = 8;
        hub.ResetConqueredLandChache();
        Assert.Equal((100, 15.5f, 6), (hub.LandExtraRubyProduction, hub.TotalPickAxesSpeed, hub.TotalConqueredLands));
        // This bonus has not been read before, so it shows without another reset.
        hub.allBuyedLandUpgrades["t_heroi_0011"] = 8;
        Assert.Equal(0.01f, hub.LandExtraNormalKO);
    }

    [Fact]
    public void Every_building_pickaxe_witch_and_region_finds_its_land_among_the_124()
    {
        Assert.Equal((124, 124), (LandUpgradeTable.Rows.Count, MainBehaviour.landUpgrades.Count));
        foreach (var land in LandUpgradeTable.Rows)
            hub.allBuyedLandUpgrades[land.upgradeName] = 8;
        // Skip(1) leaves out the first key, so this check relies on the order of the buildings.
        Assert.All(hub.buildings.Keys.Skip(1), building => Assert.Equal(100, hub.LandExtraStart(building)));
        Assert.All(hub.magicPickaxes, pickaxe => Assert.True(hub.MagicPickAxeCheck(pickaxe.uid)));
        Assert.All(
            MainBehaviour.landUpgradesWitchShop.Concat(MainBehaviour.landUpgradesExpeditionLand),
            land => Assert.Contains(land, MainBehaviour.landUpgrades.Keys)
        );
    }
}
