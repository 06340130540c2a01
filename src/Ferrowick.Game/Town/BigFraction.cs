namespace Ferrowick;

/// <summary>An exact fraction. Only powers and what <see cref="Reduce"/> returns are in lowest terms: reducing costs more than everything else here.</summary>
public readonly record struct BigFraction(BigInteger Numerator, BigInteger Denominator)
{
    public static readonly BigFraction One = new(1, 1);

    public static implicit operator BigFraction(BigInteger whole) => new(whole, 1);

    public bool IsOne => Numerator == Denominator;

    public static BigFraction operator +(BigFraction a, BigFraction b) => new(a.Numerator * b.Denominator + b.Numerator * a.Denominator, a.Denominator * b.Denominator);
    public static BigFraction operator -(BigFraction a, BigFraction b) => new(a.Numerator * b.Denominator - b.Numerator * a.Denominator, a.Denominator * b.Denominator);
    public static BigFraction operator *(BigFraction a, BigFraction b) => new(a.Numerator * b.Numerator, a.Denominator * b.Denominator);
    public static BigFraction operator /(BigFraction a, BigFraction b) =>
        b.Numerator.IsZero ? throw new DivideByZeroException() : new(a.Numerator * b.Denominator, a.Denominator * b.Numerator);

    public BigFraction Reduce()
    {
        var common = BigInteger.GreatestCommonDivisor(Numerator, Denominator);
        return new(Numerator / common, Denominator / common);
    }

    /// <summary>A power of a fraction in lowest terms is in lowest terms itself, so the two parts are raised alone.</summary>
    public static BigFraction Pow(BigFraction lowest, int exponent) => new(BigInteger.Pow(lowest.Numerator, exponent), BigInteger.Pow(lowest.Denominator, exponent));

    public BigInteger ToBigIntegerFloor() => Numerator / Denominator;

    /// <summary>The value to so many decimals, counted in single precision: 1.15 is 23/20, not the float just below it.</summary>
    public static BigFraction FloatToBigFraction(float value, int decimalPrecision)
    {
        var scale = (int)Math.Pow(10, decimalPrecision);
        return new BigFraction((long)MathF.Round(scale * value), scale).Reduce();
    }
}
