namespace Ferrowick;

public static class ExpeditionTable
{
    public static Expedition[] Rows =>
    [
        new() { id = 0, name = "street_kingdom_expedition",                       bossRank = Rank.C, bossLife = BigInteger.Parse("10000000000000000"),    bossArmor = 10_000_000_000,     timeToDefeat = 120, heroesToWin = "noob",         enemiesToDefeat = 100_000 },
        new() { id = 1, name = "forest_expedition",         mapLand = "t_forest", bossRank = Rank.A, bossLife = BigInteger.Parse("280000000000000000"),   bossArmor = 280_000_000_000,    timeToDefeat = 120, heroesToWin = "pargelenis",   enemiesToDefeat = 250_000, monsterLifeFactor = 2, lagrimaDropFactor = 1.5f },
        new() { id = 2, name = "snowy_area_expedition",     mapLand = "t_snow",   bossRank = Rank.S, bossLife = BigInteger.Parse("35000000000000000000"), bossArmor = 35_000_000_000_000, timeToDefeat = 120, heroesToWin = "maeesqueleto", enemiesToDefeat = 500_000, monsterLifeFactor = 3, bossHornDropFactor = 1.5f, atkSpeedFactor = 1.2f },
    ];
}
