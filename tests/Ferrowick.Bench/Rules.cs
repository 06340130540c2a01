/*
 * Fills a hub without a screen with every building and hero at 4000 and times its rules one by one
 * with Measure.Line. Two of the measurements take a second action, a bare BigInteger calculation
 * of similar size, to compare the rule with. All of them share one hub, and the last steps the
 * whole world.
 */
namespace Ferrowick.Bench;

/// <summary>The rules with everything owned: prices, income, damage, and what the town recomputes once a second.</summary>
static class Rules
{
    public static void Run()
    {
        var world = new World();
        var hub = world.AddHubWithoutScreen();
        foreach (var building in hub.Buildings.Values.ToList())
            hub.LoadBuilding(building, 4000);
        foreach (var hero in hub.heroesList)
            hub.LoadHero(hero, 4000);
        var price = hub.buildings["criador"].baseCost;

        // The comparison sums prices that grow by 23/20 = 1.15 a level: price × 1.15^5000 ×
        // (1.15^1000 − 1) / 0.15. Put over the denominator 20^6000 × 3, it stays in whole numbers
        // and divides once, at the end.
        Measure.Line(
            "price of 1,000 levels at level 5,000",
            () => hub.Costs.Cost(price, 5000, 1000),
            () =>
                _ =
                    price
                    * BigInteger.Pow(23, 5000)
                    * (BigInteger.Pow(23, 1000) - BigInteger.Pow(20, 1000))
                    * 20
                    / (BigInteger.Pow(20, 6000) * 3)
        );
        Measure.Line(
            "price buttons of all buildings",
            () =>
            {
                foreach (var building in hub.buildingsList)
                    building.GetPrice(out _);
            }
        );
        Measure.Line(
            "income of all buildings",
            () =>
            {
                foreach (var building in hub.buildingsList)
                {
                    // Forgotten first, so that each round works the income out again instead of
                    // reading a kept value.
                    building.ForgetIncome();
                    _ = building.TotalCookiesPerSecond;
                }
            },
            () =>
            {
                foreach (var building in hub.buildingsList)
                    _ = building.cookiesPerSecond * 4000 * 81;
            }
        );
        Measure.Line(
            "damage of all heroes",
            () =>
            {
                foreach (var hero in hub.heroesList)
                {
                    hero.ResetAtkCache();
                    _ = hero.GetTotalStrenght;
                }
            }
        );
        Measure.Line(
            "once a second: rates and combat power",
            () =>
            {
                hub.RecalculateRubiesPerSec();
                hub.RecalculateAtkPerSec();
                hub.UpdateCombatPower();
            }
        );
        // A step of a whole second, so that what falls due once a second falls into each measured
        // call.
        Measure.Line("a frame in which the town pays", () => world.Step(1));
    }
}
