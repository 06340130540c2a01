namespace Ferrowick;

/// <summary>
/// A decimal number of any size, for big amounts times a float: <c>(BigDecimal)rubies * 1.1f</c> multiplies by exactly 1.1.
/// </summary>
public readonly record struct BigDecimal
{
    readonly BigInteger _unscaledValue;
    readonly int _scale;

    BigDecimal(BigInteger unscaledValue, int scale)
    {
        _unscaledValue = unscaledValue;
        _scale = scale;
    }

    public static implicit operator BigDecimal(BigInteger whole) => new(whole, 0);

    public static implicit operator BigDecimal(float value)
    {
        // The conversion keeps 7 significant digits, which drops the float's binary error.
        var exact = (decimal)value;
        return new(new BigInteger(exact * (decimal)BigInteger.Pow(10, exact.Scale)), exact.Scale);
    }

    /// <summary>Truncates toward zero.</summary>
    public static implicit operator BigInteger(BigDecimal value) => value._unscaledValue / BigInteger.Pow(10, value._scale);

    public static BigDecimal operator *(BigDecimal a, BigDecimal b) => new(a._unscaledValue * b._unscaledValue, a._scale + b._scale);

    public static BigDecimal operator +(BigDecimal a, BigDecimal b)
    {
        var scale = Math.Max(a._scale, b._scale);
        return new(a.UnscaledAt(scale) + b.UnscaledAt(scale), scale);
    }

    BigInteger UnscaledAt(int scale) => _unscaledValue * BigInteger.Pow(10, scale - _scale);
}
