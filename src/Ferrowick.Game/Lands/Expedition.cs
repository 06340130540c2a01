namespace Ferrowick;

public enum Rank
{
    SS,
    S,
    A,
    B,
    C,
    D,
    E,
}

/// <summary>One of the three lands: its limits, its factors, its boss and its rewards.</summary>
public sealed class Expedition
{
    public required int id { get; init; }
    public required string name { get; init; }
    public string mapLand { get; init; } = ""; // conquered on the map, it opens the way here

    public bool BossDefeated => Hub.expeditionBossDefeated.GetValueOrDefault(id);
    public bool IsLocked => id > 0 && !(Lands.expeditions[id - 1].BossDefeated && Hub.allBuyedLandUpgrades.GetValueOrDefault(mapLand) >= 8);

    // What can be fetched there
    public BigInteger KilledEnemies => Lands.KilledEnemiesExpedition.GetValueOrDefault(id);
    public bool CanClaimHero => KilledEnemies >= enemiesToDefeat && !Hub.HasHero(heroesToWin);

    public bool HasSomethingToClaim
    {
        get
        {
            foreach (var reward in dayRewards)
                if (reward.CanClaim(id))
                    return true;
            foreach (var reward in bossRewards)
                if (reward.CanClaimFromBoss(id))
                    return true;
            return CanClaimHero;
        }
    }

    // Limits
    public int constructionLevelLimit { get; init; } = 5000;
    public int heroesLevelLimit { get; init; } = 5000;
    public int waveMonsterLimit { get; init; } = 50;

    // Factors
    public float rubyProdutionFactor { get; init; } = 1;
    public float monsterLifeFactor { get; init; } = 1;
    public float atkSpeedFactor { get; init; } = 1; // of the time between two hits: above 1 is slower
    public float bossHornDropFactor { get; init; } = 1;
    public float lagrimaDropFactor { get; init; } = 1;
    public float lagrimaUpgradeCostFactor { get; init; } = 1;

    // Boss
    public Rank bossRank { get; init; }
    public BigInteger bossLife { get; init; }
    public BigInteger bossArmor { get; init; }
    public int timeToDefeat { get; init; } // seconds
    public string bossName { get; init; } = ""; // who of the cast it is

    // Rewards
    public string heroesToWin { get; init; } = "";
    public BigInteger enemiesToDefeat { get; init; } // for that hero
    public SimpleReward[] dayRewards { get; init; } = [];
    public SimpleReward[] bossRewards { get; init; } = [];
}
