namespace Ferrowick.Bench;

/// <summary>
/// A simple bot meets the bosses of the three regions. For each hundredth day it grows its party until it could beat that day in two
/// minutes, and fights the region's boss once with it. From day 1000 on it fights until he falls.
/// </summary>
static class RegionBosses
{
    const int PortalDay = 200;
    const int LastDay = 1000;
    const int MostFightsOnTheLastDay = 20;
    const int SecondsForADayBoss = 120;
    const float Frame = 1 / 30f;

    public static void Run()
    {
        for (var region = 0; region < ExpeditionTable.Rows.Length; region++)
        {
            var world = Game.Open(new Device { Random = new(seed: 1) });
            while (!Hub.isSecureToSave)
                world.Step(Frame);
            Lands.CurrentExpedition = region;
            var settings = Lands.CurrentExpeditionSettings;
            Console.WriteLine($"{settings.bossName}: life {(double)settings.bossLife:0.0e0}, armor {settings.bossArmor}");
            for (var day = PortalDay; day < LastDay; day += 100)
                Fight(world, day);
            for (var fight = 0; fight < MostFightsOnTheLastDay && !settings.BossDefeated; fight++)
                Fight(world, LastDay);
            FirebaseManager.instance!.Close();
        }
    }

    static void Fight(World world, int day)
    {
        while (Hub.GetTotalDamagerPerSecond() * SecondsForADayBoss < Battle.GetBattlePhase(day).totalLife)
            Grow();
        for (var i = 0; i < 1 / Frame; i++)
            world.Step(Frame);

        var region = Lands.CurrentExpeditionSettings;
        var fight = new RegionBossFight(region)
        {
            Began = () => { },
            Swung = _ => { },
            Landed = (_, _) => { },
            Finished = () => { },
        };
        var before = fight.Life;
        var arena = world.Add(new SceneObject { Components = [fight] });
        while (!fight.bossFinish)
            world.Step(Frame);
        arena.Destroy();
        var left = 100 * (double)fight.Life / (double)region.bossLife;
        Console.WriteLine(
            $"  day {day, 4}: {fight.Heroes.Count, 2} heroes take {(double)(before - fight.Life):0.0e0}, {left:0.######} % are left"
        );
    }

    /// <summary>
    /// One step of a player who spreads what he has evenly: some levels for each hero, their upgrades, and a level of attack for tears.
    /// </summary>
    static void Grow()
    {
        const int LevelsInAStep = 5;
        foreach (var hero in Hub.heroesList.Where(hero => !hero.locked).ToList())
            Hub.AddHero(hero, LevelsInAStep, fromLoad: false, recalculate: false);
        Hub.rebirthUpgrades.Single(upgrade => upgrade.upgradeName == "rebirth_up_2").level++;
        Hub.UpgradesPossibilityCheck();
        foreach (var upgrade in Hub.upgradesOnOffer.ToList())
            Hub.AddUpgrade(upgrade, recalculate: false);
        Hub.ResetCachedHeroCount();
        foreach (var hero in Hub.HiredHeroes)
            hero.ResetAtkCache();
        Hub.RecalculateAtkPerSec();
    }
}
