namespace Ferrowick.Bench;

/// <summary>A year away, late in the game: what the player waits for when he comes back.</summary>
static class Away
{
    public static void Run()
    {
        var world = new World();
        var hub = world.AddHubWithoutScreen();
        var battle = world.Add(new BattleBehaviour());
        foreach (var building in hub.Buildings.Values.ToList())
            hub.LoadBuilding(building, 4000);
        foreach (var hero in hub.Heroes.Values.ToList())
            hub.LoadHero(hero, 4000);
        foreach (var upgrade in hub.rebirthUpgrades.Concat(hub.storeUpgrades))
            upgrade.level = Math.Min(upgrade.Left(1000), 1000);
        hub.totalEnemiesSpawnSpeedReduction = 300;
        hub.finishedSimulate = true;
        // No dialogue may stop a day.
        Story.DialogueList.Clear();
        foreach (var start in (ReadOnlySpan<int>)[100, 1000, 5000])
        {
            var days = 0;
            Measure.Line(
                $"a year away from day {start}",
                () =>
                {
                    (battle.Day, battle.currentDiff) = (start, 1);
                    hub.SimulateUnfocusTime(365 * 86400);
                    days = battle.Day - start;
                }
            );
            Console.WriteLine($"    {days} days won");
        }
    }
}
