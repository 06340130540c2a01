namespace Ferrowick;

public enum TriggerType
{
    DAY_REACHED,
    RUBI_COLLECTED,
    HAS_JAVALI_COUNT,
    LAND_CONQUERED,
    NAKED_DWARF_LVL,
    EVOLVE_YOU_LVL,
    BUY_NEW_CONSTRUCTION,
    OPEN_COMMON_CHEST,
    FIGHT_IN_BAR,
    HIRE_NEW_HERO,
    BUY_UPGRADES,
    JUST_FINISH,
}

/// <summary>Something that the player has to reach before the story goes on.</summary>
public sealed record DialogueTrigger(TriggerType triggerType, int value)
{
    /// <summary>Stands for the battle's current day.</summary>
    public const int Today = -1;

    /// <param name="day">the day that a simulation has reached, or <see cref="Today"/></param>
    public bool Completed(int day = Today) => triggerType == TriggerType.JUST_FINISH || Current(day) >= value;

    /// <summary>How much of it the player has reached.</summary>
    public BigInteger Current(int day = Today) =>
        triggerType switch
        {
            TriggerType.DAY_REACHED => day >= 0 ? day : Battle.Day,
            TriggerType.RUBI_COLLECTED => Hub.rubiesCount,
            TriggerType.HAS_JAVALI_COUNT => Hub.BuildingCount("javali"),
            TriggerType.LAND_CONQUERED => Hub.TotalConqueredLands,
            TriggerType.NAKED_DWARF_LVL => Hub.BuildingCount("anao"),
            TriggerType.EVOLVE_YOU_LVL => Hub.HeroCount("player"),
            TriggerType.BUY_NEW_CONSTRUCTION => Hub.inTaskBuyBuilding,
            // While the next free chest is hours away, one that was opened before the task counts.
            TriggerType.OPEN_COMMON_CHEST => Hub.canClaimCommonChest ? Hub.inTaskOpenCommonChest : Hub.totalNormalChestsOpened,
            // Whoever has fought all duels of the day before the task need not wait for the next day.
            TriggerType.FIGHT_IN_BAR => Hub.HasDuelsLeft ? Hub.inTaskBarFight : Hub.maxDailyPvpBattle,
            TriggerType.HIRE_NEW_HERO => Hub.inTaskBuyHero,
            TriggerType.BUY_UPGRADES => Hub.inTaskBuyUpgrades,
            _ => 1,
        };
}
