namespace Ferrowick;

public static class MathExtension
{
    /// <summary>Multiplies by the whole part: 1.9 is 1.</summary>
    public static BigInteger MultiplyByDouble(this BigInteger bigInt, double multiplier) => bigInt * new BigInteger(multiplier);
}
