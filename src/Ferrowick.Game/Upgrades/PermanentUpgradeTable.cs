using static Ferrowick.UpgradeEffectType;

namespace Ferrowick;

/// <summary>The upgrades that tears and coins buy. Their bonuses find them by position: never reorder these lists.</summary>
public static class PermanentUpgradeTable
{
    // Columns: id, effect, bonus of a level, first price, price increase per level, levels per extra 1 on the price, highest level.
    // csharpier-ignore
    public static PermanentUpgrade[] Rebirth() =>
    [
        new("rebirth_up_1",  REBIRTH_INCREASE_TOTAL_RUBI_PROD,   125,      10, 10,  4, 100_000),
        new("rebirth_up_2",  REBIRTH_ATK,                        125,      10, 10,  4, 100_000),
        new("rebirth_up_3",  REBIRTH_BUILDINGHERO_COST_DECREASE, 1,        50, 20, 100, 50),
        new("rebirth_up_4",  REBIRTH_ENEMY_LIFE_DECREASE,        1,        50, 20, 100, 50),
        new("rebirth_up_5",  REBIRTH_BOSS_LIFE_DECREASE,         1,        50, 20, 100, 50),
        new("rebirth_up_8",  REBIRTH_ATK_SPEED,                  0.25f,    50, 30, 100, 280),
        new("rebirth_up_11", REBIRTH_TWO_DAYS_PASS,              0.05f,    70, 40, 500, 500),
        new("rebirth_up_12", REBIRTH_EXTRA_ITEMBAG_TIME,         0.2f,     70, 40, 500, 500),
    ];

    // csharpier-ignore
    public static PermanentUpgrade[] Store() =>
    [
        new("store_up_1",  STORE_GET_RUBIES,                    1380,      25,  0, 100),
        new("store_up_2",  STORE_GET_MUCHMORE_RUBIES,           7200,      90,  0, 100),
        new("store_up_3",  STORE_INCREASE_TOTAL_RUBI_PROD,      100,       150, 50, 10),
        new("store_up_4",  STORE_ATK,                           100,       150, 50, 10),
        new("store_up_5",  STORE_START_DAY,                     1,         10,  5, 100),
        new("store_up_6",  STORE_INCREASE_TEARS_PER_DAY,        5,         10,  5, 100),
        new("store_up_7",  STORE_OFFLINE_TIME_PRODUCTION,       1800,      20, 10, 100),
        new("store_up_8",  STORE_OFFLINE_PRODUCTION,            1,         10,  5, 100, 75),
        new("store_up_9",  STORE_DWARF_AUTONOMY,                2,         10,  5, 100),
        new("store_up_12", DECREASE_TIME_TRAVELLER_APPEAR_TIME, 0.008335f, 5,   5, 1000, 100),
        new("store_up_13", STORE_OFFLINE_TIME_BATTLE,           600,       20, 20, 1000, 1000),
        new("store_up_14", STORE_MOUNT_COOLDOWN_TIME,           0.694444f, 5,   5, 500, 72),
        new("store_up_15", EXTRA_OFFLINE_ITEMBAG_DROP,          1,         50, 15, 500, 100),
        new("store_up_16", REDUCE_EGG_INCUBATION_TIME,          0.694444f, 50, 15, 500, 96),
    ];
}
