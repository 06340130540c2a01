namespace Ferrowick;

/// <summary>Big integers know no fractions, so these operations go through a fixed number of decimal places.</summary>
public static class BigArithmetic
{
    const int FactorPrecision = 1_000_000;
    const int PartPrecision = 10_000;

    /// <summary>The amount multiplied by a factor that is cut off after six decimal places.</summary>
    public static BigInteger Times(this BigInteger amount, float factor) =>
        amount * (BigInteger)(factor * FactorPrecision) / FactorPrecision;

    /// <summary>The part that an amount is of a whole, to four decimal places. It is 0 if the whole is.</summary>
    public static float PartOf(this BigInteger amount, BigInteger whole) =>
        whole.IsZero ? 0 : (float)(amount * PartPrecision / whole) / PartPrecision;
}
