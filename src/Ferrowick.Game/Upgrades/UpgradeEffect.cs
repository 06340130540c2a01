namespace Ferrowick;

/// <summary>What an upgrade changes. Some kinds are unused and only keep the numbers of the others in place.</summary>
public enum UpgradeEffectType
{
    INCREASE_TOTAL_RUBI_PROD,
    INCREASE_RUBI_PROD,
    INCREASE_ATK,
    INCREASE_ATK_SPEED,
    INCREASE_TOTAL_RUBI_PROD_PER_AFFECTED_LEVEL,
    INCREASE_LOCAL_RUBI_PROD_PER_AFFECTED_LEVEL,
    REBIRTH_INCREASE_TOTAL_RUBI_PROD,
    REBIRTH_ATK_SPEED,
    REBIRTH_BUILDINGHERO_COST_DECREASE,
    REBIRTH_ENEMY_LIFE_DECREASE,
    REBIRTH_BOSS_LIFE_DECREASE,
    REBIRTH_TEAR_WIN_ON_REBIRTH,
    REBIRTH_BOX_FALL_FACTOR,
    REBIRTH_GOLD_WIN_BOSS,
    REBIRTH_DWARF_CHEST_FIND,
    REBIRTH_ATK,
    STORE_GET_RUBIES,
    STORE_GET_MUCHMORE_RUBIES,
    STORE_INCREASE_TOTAL_RUBI_PROD,
    STORE_ATK,
    STORE_START_DAY,
    STORE_INCREASE_TEARS_PER_DAY,
    STORE_OFFLINE_TIME_PRODUCTION,
    STORE_OFFLINE_PRODUCTION,
    STORE_DWARF_AUTONOMY,
    STORE_FALL_BOX_CHANCE,
    DECREASE_BOX_WAITING_TIME,
    DECREASE_TIME_TRAVELLER_APPEAR_TIME,
    LAND_PASSIVE,
    LAND_SHOP,
    LAND_PICKAXE,
    STORE_OFFLINE_TIME_BATTLE,
    REBIRTH_TWO_DAYS_PASS,
    STORE_MOUNT_COOLDOWN_TIME,
    EXTRA_OFFLINE_ITEMBAG_DROP,
    REBIRTH_EXTRA_ITEMBAG_TIME,
    REDUCE_EGG_INCUBATION_TIME,
}

/// <summary>The effect of a one-time upgrade.</summary>
public sealed class UpgradeEffect
{
    public required UpgradeEffectType type { get; init; }
    public required float increasePercent { get; init; }

    /// <summary>The key of a hero or a building, or "all" for all buildings.</summary>
    public string affected { get; init; } = "";

    /// <summary>For an effect per level, the hero whose levels count.</summary>
    public string responsible { get; init; } = "";
}
