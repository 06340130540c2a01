namespace Ferrowick;

/// <summary>How strong a boss is, the strongest first.</summary>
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

/// <summary>One of the three regions to play in: its limits, its factors, its boss and its rewards.</summary>
public sealed class Expedition
{
    public const int UsualLevelLimit = 5000;
    public const int UsualWaveLimit = 50;

    public required int id { get; init; }
    public required string name { get; init; }

    /// <summary>The land of the map that must be conquered before the player can travel here.</summary>
    public string mapLand { get; init; } = "";

    public bool BossDefeated => Hub.expeditionBossDefeated.GetValueOrDefault(id);
    public bool IsLocked => id > 0 && !(Lands.expeditions[id - 1].BossDefeated && MapLandIsConquered);
    bool MapLandIsConquered => Hub.allBuyedLandUpgrades.GetValueOrDefault(mapLand) >= LandUpgrade.Steps;

    public BigInteger KilledEnemies => Lands.KilledEnemiesExpedition.GetValueOrDefault(id);
    public bool CanClaimHero => KilledEnemies >= enemiesToDefeat && !Hub.IsHired(heroesToWin);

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
    public int constructionLevelLimit { get; init; } = UsualLevelLimit;
    public int heroesLevelLimit { get; init; } = UsualLevelLimit;
    public int waveMonsterLimit { get; init; } = UsualWaveLimit;

    // Factors
    public float rubyProdutionFactor { get; init; } = 1;
    public float monsterLifeFactor { get; init; } = 1;

    /// <summary>Multiplies the time between two blows, so above 1 the heroes are slower.</summary>
    public float atkSpeedFactor { get; init; } = 1;
    public float bossHornDropFactor { get; init; } = 1;
    public float lagrimaDropFactor { get; init; } = 1;
    public float lagrimaUpgradeCostFactor { get; init; } = 1;

    // Boss
    public Rank bossRank { get; init; }
    public BigInteger bossLife { get; init; }
    public BigInteger bossArmor { get; init; }

    /// <summary>How many seconds a fight against him lasts.</summary>
    public int timeToDefeat { get; init; }

    /// <summary>His figure in the cast.</summary>
    public string bossName { get; init; } = "";

    // Rewards
    public string heroesToWin { get; init; } = "";

    /// <summary>How many enemies must be beaten here to win that hero.</summary>
    public BigInteger enemiesToDefeat { get; init; }
    public SimpleReward[] dayRewards { get; init; } = [];
    public SimpleReward[] bossRewards { get; init; } = [];
}
