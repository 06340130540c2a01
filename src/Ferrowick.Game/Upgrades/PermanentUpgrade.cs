namespace Ferrowick;

/// <summary>An upgrade that is bought level by level, with tears or with coins, and outlasts every rebirth.</summary>
public sealed class PermanentUpgrade(
    string upgradeName,
    UpgradeEffectType type,
    float increasePercent,
    int cost,
    int increment,
    int incrementStep,
    int limit = 0
)
{
    public string upgradeName { get; } = upgradeName;
    public string upgradeEffectDesc => upgradeName.Replace("_up_", "_ef_");
    public UpgradeEffectType type { get; } = type;
    public float increasePercent { get; } = increasePercent; // of one level; of some it is seconds or days

    /// <summary>The income of some time at once, not a lasting bonus.</summary>
    public bool SellsRubies => type is UpgradeEffectType.STORE_GET_RUBIES or UpgradeEffectType.STORE_GET_MUCHMORE_RUBIES;

    /// <summary>About doubled with every tenth level.</summary>
    public bool Doubles =>
        type
            is UpgradeEffectType.REBIRTH_INCREASE_TOTAL_RUBI_PROD
                or UpgradeEffectType.REBIRTH_ATK
                or UpgradeEffectType.STORE_INCREASE_TOTAL_RUBI_PROD
                or UpgradeEffectType.STORE_ATK;

    public int limit { get; } = limit; // 0: there is none
    public int level { get; set; }
    public bool AtLimit => limit > 0 && level >= limit;

    /// <summary>How many of so many levels are still to be had.</summary>
    public int Left(int wanted) => limit > 0 ? Math.Clamp(limit - level, 0, wanted) : wanted;

    /// <summary>What one level costs after so many others. Each is dearer by the same amount, and every few levels by one more.</summary>
    public BigInteger CalculatePrice(int owned) => PriceOfFirst(owned + 1) - PriceOfFirst(owned);

    /// <summary>What the next levels cost together.</summary>
    public BigInteger PriceOfNext(int levels) => PriceOfFirst(level + levels) - PriceOfFirst(level);

    BigInteger PriceOfFirst(int levels)
    {
        var (steps, rest) = Math.DivRem(levels, incrementStep);
        BigInteger pairs = (long)levels * (levels - 1) / 2;
        return levels * (BigInteger)cost
            + pairs * increment
            + (BigInteger)steps * (steps - 1) / 2 * incrementStep
            + (BigInteger)steps * rest;
    }
}
