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

    /// <summary>The bonus of one level: in percent, or for some upgrades in seconds, days or items.</summary>
    public float increasePercent { get; } = increasePercent;

    /// <summary>It gives rubies at once instead of a lasting bonus.</summary>
    public bool SellsRubies => type is UpgradeEffectType.STORE_GET_RUBIES or UpgradeEffectType.STORE_GET_MUCHMORE_RUBIES;

    /// <summary>Its bonus about doubles with every tenth level.</summary>
    public bool Doubles =>
        type
            is UpgradeEffectType.REBIRTH_INCREASE_TOTAL_RUBI_PROD
                or UpgradeEffectType.REBIRTH_ATK
                or UpgradeEffectType.STORE_INCREASE_TOTAL_RUBI_PROD
                or UpgradeEffectType.STORE_ATK;

    /// <summary>The highest level, or 0 if there is none.</summary>
    public int limit { get; } = limit;

    public int level { get; set; }
    public bool AtLimit => limit > 0 && level >= limit;

    /// <summary>How many of the wanted levels the limit still allows.</summary>
    public int Left(int wanted) => limit > 0 ? Math.Clamp(limit - level, 0, wanted) : wanted;

    /// <summary>The price of the level after <paramref name="owned"/> others: cost + owned × increment + owned ÷ incrementStep.</summary>
    public BigInteger CalculatePrice(int owned) => PriceOfFirst(owned + 1) - PriceOfFirst(owned);

    /// <summary>What the next levels cost together.</summary>
    public BigInteger PriceOfNext(int levels) => PriceOfFirst(level + levels) - PriceOfFirst(level);

    /// <summary>The sum of the first prices in closed form, so that a thousand levels take no longer to price than one.</summary>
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
