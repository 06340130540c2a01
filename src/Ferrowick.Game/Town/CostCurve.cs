namespace Ferrowick;

/// <summary>Prices that grow by 15 % a level, counted exactly. Buildings and heroes share the powers kept here.</summary>
public sealed class CostCurve(float costMultiplier = 1.15f)
{
    const int CacheLimit = 2000;

    readonly BigFraction factor = BigFraction.FloatToBigFraction(costMultiplier, 6);
    readonly Dictionary<int, BigFraction> powers = [];

    /// <summary>What <paramref name="count"/> levels cost after <paramref name="owned"/> others, when the first of all costs <paramref name="baseCost"/>. The whole is rounded down, not each level.</summary>
    public BigInteger Cost(BigInteger baseCost, int owned, int count)
    {
        if (factor.IsOne) return baseCost * count;
        var sum = Pow(owned) * (Pow(count) - BigFraction.One) / (factor - BigFraction.One);
        return (baseCost * sum).ToBigIntegerFloor();
    }

    /// <summary>Takes whole percents off, at most 99.</summary>
    public static BigInteger Reduced(BigInteger price, float percent) => price - price * (int)Math.Clamp(MathF.Round(percent), 0, 99) / 100;

    BigFraction Pow(int exponent)
    {
        if (powers.TryGetValue(exponent, out var power)) return power;
        if (powers.Count >= CacheLimit) powers.Clear();
        return powers[exponent] = BigFraction.Pow(factor, exponent);
    }
}
