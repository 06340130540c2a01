namespace Ferrowick;

/// <summary>
/// Prices that grow by the same factor each level, exact to the last digit. Buildings and heroes share 23/20: 15 % a level.
/// Everything is counted in whole numbers; only the end is divided, and rounded down.
/// </summary>
public sealed class CostCurve(int numerator = 23, int denominator = 20)
{
    const int CacheLimit = 500;

    /// <summary>How often 2 divides the denominator. Those factors are shifted away, which halves the length of the divisor.</summary>
    readonly int twos = BitOperations.TrailingZeroCount(denominator);

    readonly Dictionary<(int, int), BigInteger> powers = [];

    /// <summary>
    /// The price of <paramref name="count"/> levels after <paramref name="owned"/> others, when the very first level costs <paramref
    /// name="baseCost"/>.
    /// </summary>
    public BigInteger Cost(BigInteger baseCost, int owned, int count)
    {
        if (numerator == denominator || count == 0)
            return baseCost * count;
        // The sum of a geometric series. Its denominator is part of the division below.
        var span = (Power(numerator, count) - Power(denominator, count)) / (numerator - denominator);
        var steps = owned + count - 1;
        return Divide(baseCost * span * Power(numerator, owned) >> twos * steps, Power(denominator >> twos, steps));
    }

    /// <summary>Takes whole percents off, at most 99.</summary>
    public static BigInteger Reduced(BigInteger price, float percent) => price - price * (int)Math.Clamp(MathF.Round(percent), 0, 99) / 100;

    /// <summary>
    /// An exact division. The leading digits alone nearly always decide the quotient, which late in the game is ten times faster than
    /// dividing the whole numbers.
    /// </summary>
    static BigInteger Divide(BigInteger dividend, BigInteger divisor)
    {
        // The number of low bits that can change the quotient by at most one.
        var tail = (int)(2 * divisor.GetBitLength() - dividend.GetBitLength()) - 64;
        if (tail <= 0)
            return dividend / divisor;
        var (dividendHead, divisorHead) = (dividend >> tail, divisor >> tail);
        var least = dividendHead / (divisorHead + 1);
        var most = (dividendHead + 1) / divisorHead;
        return least == most ? least : dividend / divisor;
    }

    BigInteger Power(int of, int exponent)
    {
        if (powers.TryGetValue((of, exponent), out var power))
            return power;
        if (powers.Count >= CacheLimit)
            powers.Clear();
        return powers[(of, exponent)] = BigInteger.Pow(of, exponent);
    }
}
