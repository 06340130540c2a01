/*
 * Opens a game, raises its buildings, heroes and lands far beyond the start, and then times what
 * such a town costs. The filling comes first and ends with a frame, because the later figures
 * depend on the levels, the offer and the purse that it leaves. The checks are timed before
 * anything is bought, and the purchases come last.
 */
namespace Ferrowick.Bench;

/// <summary>Upgrades in a town that has everything: what can be paid, what comes on offer, what all bonuses cost.</summary>
static class Upgrades
{
    public static void Run()
    {
        var world = Game.Open(new Device(), wide: true, 1920, 1080);
        for (var i = 0; i < 120; i++)
            world.Step(1 / 60f);
        var hub = world.Below<MainBehaviour>().First();
        foreach (var building in hub.Buildings.Values.ToList())
            hub.LoadBuilding(building, 4000);
        foreach (var hero in hub.Heroes.Values.ToList())
        {
            hub.LoadHero(hero, 1);

            // Some heroes arrive with stars, so the rest goes to the form that he has now.
            hub.LoadHero(hub.Heroes[hero.name], 3999);
        }
        foreach (var land in LandUpgradeTable.Rows)
            hub.allBuyedLandUpgrades[land.upgradeName] = 7;
        // The land levels went straight into the dictionary, so what is derived from them is
        // renewed by hand before the timing starts.
        hub.ResetConqueredLandChache();
        hub.UpgradesPossibilityCheck();
        hub.horns = 1_000_000;
        hub.rubiesCount = BigInteger.Pow(10, 60);
        world.Step(1 / 60f);
        var lists = world.Below<MainCanvas>().First().listAreas;

        Measure.Line(
            $"affordability: {hub.upgradesOnOffer.Count} upgrades, {LandUpgradeTable.Rows.Count} lands, all rows",
            () =>
            {
                hub.UpgradesPossibilityCheck();
                _ = hub.CanPayLandStep;
                foreach (var list in lists)
                    list.rows.CheckAlerts();
            },
            () =>
            {
                foreach (var upgrade in hub.upgradesOnOffer)
                    _ = hub.rubiesCount >= upgrade.cost;
            }
        );
        Measure.Line("all that multiplies rubies", () => _ = hub.RubyFactor);
        Measure.Line(
            "price of 1,000 levels for tears",
            () => _ = hub.rebirthUpgrades[0].PriceOfNext(1000),
            () =>
            {
                BigInteger sum = 0;
                // Level n adds 10 + 10n + n/4 in whole numbers: 10 at n = 0, and 51 at n = 4. All
                // thousand add up to 5,129,500.
                for (var n = 0; n < 1000; n++)
                    sum += 10 + n * 10 + n / 4;
            }
        );

        var redraws = 0;
        hub.Calls.UpgradeGrew += (_, _) => redraws++;
        (hub.buyMultiplier, hub.lagrima) = (1000, BigInteger.Pow(10, 30));
        hub.TryBuyRebirthUpgrade(hub.rebirthUpgrades[0]);
        Console.WriteLine($"a purchase of {hub.rebirthUpgrades[0].level} levels is told {redraws} time(s)");
        Measure.Line(
            "a purchase of 1,000 levels, with the next frame",
            () =>
            {
                // Back to level 0, so that each pass buys the same thousand levels and not the
                // next, dearer ones.
                hub.rebirthUpgrades[0].level = 0;
                hub.TryBuyRebirthUpgrade(hub.rebirthUpgrades[0]);
                world.Step(1 / 60f);
            }
        );
    }
}
