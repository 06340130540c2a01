namespace Ferrowick;

/// <summary>The player's progress on each counter that an achievement or a look can ask for.</summary>
public static class Conditions
{
    /// <summary>The mounts of the triggers from HAS_JAVALI_LVL3 to HAS_DRAGON_LVL3, in their order.</summary>
    static readonly string[] mounts =
    [
        "javali",
        "cerberus",
        "nimbus",
        "pecopeco",
        "charlotte",
        "chimera",
        "princes_horse",
        "boulder",
        "shark",
        "unicorn",
        "monarch",
        "ancient_dragon",
    ];

    /// <summary>The player's progress.</summary>
    /// <param name="look">the condition belongs to a cosmetic item, for which days and enemies are counted differently</param>
    public static BigInteger Now(this AchievementTrigger trigger, bool look = false) =>
        trigger switch
        {
            AchievementTrigger.TOUCHES => Hub.touchCount,
            AchievementTrigger.RUBIES_PRODUCTION => Hub.rubiesPerSecond,
            AchievementTrigger.DAYS_LOGIN => Hub.daysLogin,
            AchievementTrigger.DAY_REACH => look ? Lands.MaxReachedDayExpeditions.Values.Sum() : Battle.Day,
            AchievementTrigger.KILLED_ENEMIES => look
                ? Battle.killedEnemies
                : Lands.KilledEnemiesExpedition.Values.Aggregate(BigInteger.Add),
            AchievementTrigger.GET_COIN => Hub.totalgold,
            AchievementTrigger.GET_TEAR => Hub.totalLagrima,
            AchievementTrigger.REBIRTHS => Hub.TotalRebirths,
            AchievementTrigger.ACHIEVEMENTS => Hub.completedAchievements.Count,
            AchievementTrigger.PLAYTIME => (BigInteger)Hub.playtime,
            AchievementTrigger.WATCH_ADS => Hub.watchedAds,
            AchievementTrigger.BUILD_HERO_LVL => Hub.totalBuildingsHeroLevel,
            AchievementTrigger.TOTAL_RUBIES => Hub.rubiesCount,
            AchievementTrigger.UPGRADES => Hub.totalBuyedUpgrades,
            AchievementTrigger.COMMON_CHEST => Hub.totalNormalChestsOpened,
            AchievementTrigger.RARE_CHEST => Hub.totalRareChestsOpened,
            AchievementTrigger.LEGENDARY_CHEST => Hub.totalLegendaryChestsOpened,
            AchievementTrigger.TIME_TRAVELLER => FutureTravellerBehaviour.instance!.travellerMeetsCount,
            AchievementTrigger.WORLD_BOSS => Hub.bossJoinCount,
            AchievementTrigger.LAND_CONQUER => Hub.TotalConqueredLands,
            AchievementTrigger.KNOCK_DOOR => Hub.KnockDoor,
            AchievementTrigger.BAR_BATTLE => Hub.pvpHistorics.Count,
            _ when MountOf(trigger) is { } mount => Hub.mountEvolves.GetValueOrDefault(mount),
            AchievementTrigger.HAS_LEGENDARY_HERO => Heroes(hero => hero.rarity == Rarity.LENDARIO),
            AchievementTrigger.HAS_UR_HERO_LVL3 => Heroes(hero => hero.rarity == Rarity.ULTRA_RARO && hero.IsMaxStar()),
            AchievementTrigger.TOP_10_WORLD_BOSS => Hub.wasTop3WorldBoss ? 1 : 0,
            AchievementTrigger.DEVIL_EGGS => Hub.totalOpenDevilEggs,
            AchievementTrigger.ANGELIC_EGGS => Hub.totalOpenAngelicEggs,
            AchievementTrigger.PROMORDIAL_EGGS => Hub.totalOpenPrimordialEggs,
            _ => 0,
        };

    /// <summary>Whether the goal is reached. Without a condition a cosmetic item is free, and an achievement is never met.</summary>
    public static bool Met(this AchievementTrigger trigger, BigInteger goal, bool look = false) =>
        trigger switch
        {
            AchievementTrigger.NONE => look,
            AchievementTrigger.TOP_10_WORLD_BOSS => Hub.wasTop3WorldBoss,
            _ when MountOf(trigger) is not null => trigger.Now(look) >= EffectiveItem.MostStars,
            _ => trigger.Now(look) >= goal,
        };

    public static string NowText(this AchievementTrigger trigger, bool look = false) => trigger.Text(trigger.Now(look));

    /// <summary>A number of this counter as the player reads it.</summary>
    public static string Text(this AchievementTrigger trigger, BigInteger number) =>
        trigger switch
        {
            AchievementTrigger.PLAYTIME => Durations.InUnits((long)number),
            AchievementTrigger.TOUCHES
            or AchievementTrigger.RUBIES_PRODUCTION
            or AchievementTrigger.KILLED_ENEMIES
            or AchievementTrigger.GET_COIN
            or AchievementTrigger.GET_TEAR
            or AchievementTrigger.TOTAL_RUBIES => MainBehaviour.FormatNumber(number, true, false),
            _ => $"{number}",
        };

    /// <summary>The mount whose stars a trigger asks for, if it is one of those.</summary>
    static string? MountOf(AchievementTrigger trigger) =>
        trigger == AchievementTrigger.HAS_CARROCA_LVL3
            ? "carroca"
            : mounts.ElementAtOrDefault(trigger - AchievementTrigger.HAS_JAVALI_LVL3);

    /// <summary>A hero who waits to be hired again after a rebirth is still the player's.</summary>
    static int Heroes(Func<Hero, bool> counts) => Hub.allBuyedHeroes.Keys.Count(counts);
}
