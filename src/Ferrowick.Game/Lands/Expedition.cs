namespace Ferrowick;

public enum Rank { SS, S, A, B, C, D, E }

/// <summary>One of the three lands: its limits, its factors, its boss and its rewards.</summary>
public sealed class Expedition
{
    public required int id { get; init; }
    public required string name { get; init; }
    public string mapLand { get; init; } = "";                  // conquered on the map, it opens the way here

    public bool BossDefeated => Hub.expeditionBossDefeated.GetValueOrDefault(id);
    public bool IsLocked => id > 0 && !(Lands.expeditions[id - 1].BossDefeated && Hub.allBuyedLandUpgrades.GetValueOrDefault(mapLand) >= 8);

    // Limits
    public int constructionLevelLimit { get; init; } = 5000;
    public int heroesLevelLimit { get; init; } = 5000;
    public int waveMonsterLimit { get; init; } = 50;

    // Factors
    public float rubyProdutionFactor { get; init; } = 1;
    public float monsterLifeFactor { get; init; } = 1;
    public float atkSpeedFactor { get; init; } = 1;             // of the time between two hits: above 1 is slower
    public float bossHornDropFactor { get; init; } = 1;
    public float lagrimaDropFactor { get; init; } = 1;
    public float lagrimaUpgradeCostFactor { get; init; } = 1;

    // Boss
    public Rank bossRank { get; init; }
    public BigInteger bossLife { get; init; }
    public BigInteger bossArmor { get; init; }
    public int timeToDefeat { get; init; }                      // seconds

    // Rewards
    public string heroesToWin { get; init; } = "";
    public BigInteger enemiesToDefeat { get; init; }            // for that hero
}
