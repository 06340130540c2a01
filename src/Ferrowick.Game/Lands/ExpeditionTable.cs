/*
 * Holds the fixed data of three expedition regions, ordered from the weakest boss to the
 * strongest. Boss life climbs from 1 to 4 to 6 quadrillion and armor by 10,000 a row, while the
 * time to defeat stays at 120. The first row names no map land and sets no factors, so those
 * members keep whatever an Expedition starts with.
 */
namespace Ferrowick;

/// <summary>
/// The three regions with their bosses and rewards. The bosses are balanced so that a party of day 200 gets through the armor and one of
/// day 1000 wins in a few fights; the benchmark "regionbosses" shows it.
/// </summary>
public static class ExpeditionTable
{
    /// <summary>
    /// The arrow makes this a property that builds the array and its rows anew at each read. A
    /// change made to a row taken from one read is therefore missing from the next, so a caller
    /// that needs to keep state in a row must hold on to what it got.
    /// </summary>
    public static Expedition[] Rows =>
        [
            new()
            {
                // The ids run 0, 1, 2 and equal the row's position in the array. Keep both in step
                // when adding or moving a row.
                id = 0,
                name = "street_kingdom_expedition",
                bossRank = Rank.C,
                bossName = "street boss",
                bossLife = 1_000_000_000_000_000,
                bossArmor = 10_000,
                timeToDefeat = 120,
                heroesToWin = "noob",
                enemiesToDefeat = 100_000,
                dayRewards = [new("gold", 50, 500), new("boss_horn", 50, 1000), new("bau_raro", 1, 1500), new("bau_lendario", 1, 2500, 1)],
                bossRewards = [new("boss_horn", 200, 1), new("golden_d_dice", 1, 1), new("bau_raro", 2, 1), new("gold", 250, 1)],
            },
            new()
            {
                id = 1,
                name = "forest_expedition",
                mapLand = "t_forest",
                monsterLifeFactor = 2,
                lagrimaDropFactor = 1.5f,
                bossRank = Rank.A,
                bossName = "forest boss",
                bossLife = 4_000_000_000_000_000,
                bossArmor = 20_000,
                timeToDefeat = 120,
                heroesToWin = "pargelenis",
                enemiesToDefeat = 250_000,
                dayRewards =
                [
                    new("boss_horn", 100, 100),
                    new("fragmento_sr", 10, 500),
                    new("golden_d_dice", 1, 1000),
                    new("bau_lendario", 1, 2000, 1),
                ],
                bossRewards = [new("boss_horn", 500, 1), new("fragmento_sr", 20, 1), new("bau_lendario", 2, 1), new("gold", 500, 1)],
            },
            new()
            {
                id = 2,
                name = "snowy_area_expedition",
                mapLand = "t_snow",
                monsterLifeFactor = 3,
                bossHornDropFactor = 1.5f,
                atkSpeedFactor = 1.2f,
                bossRank = Rank.S,
                bossName = "snow boss",
                bossLife = 6_000_000_000_000_000,
                bossArmor = 30_000,
                timeToDefeat = 120,
                heroesToWin = "maeesqueleto",
                enemiesToDefeat = 500_000,
                dayRewards =
                [
                    new("boss_horn", 200, 100),
                    new("fragmento_ur", 10, 500),
                    new("bau_lendario", 1, 1000),
                    new("bau_lendario", 2, 2000, 1),
                ],
                bossRewards = [new("boss_horn", 1000, 1), new("fragmento_ur", 20, 1), new("bau_lendario", 3, 1), new("gold", 1000, 1)],
            },
        ];
}
