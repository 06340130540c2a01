namespace Ferrowick;

/// <summary>A decimal number of any size, for big amounts times a float: 0.1 counts as exactly 0.1.</summary>
public readonly record struct BigDecimal
{
    readonly BigInteger _unscaledValue;
    readonly int _scale;

    public static readonly BigDecimal MinusOne = new(-1, 0), Zero = new(0, 0), One = new(1, 0);

    BigDecimal(BigInteger unscaledValue, int scale) => (_unscaledValue, _scale) = (unscaledValue, scale);

    public BigDecimal(BigInteger whole) : this(whole, 0) { }

    public BigDecimal(float value)
    {
        var seven = (decimal)value;         // keeps 7 significant digits
        _scale = seven.Scale;
        _unscaledValue = new BigInteger(seven * Power(_scale));
    }

    public static BigDecimal operator *(BigDecimal a, BigDecimal b) => new(a._unscaledValue * b._unscaledValue, a._scale + b._scale);

    public static BigDecimal operator +(BigDecimal a, BigDecimal b)
    {
        var scale = Math.Max(a._scale, b._scale);
        return new(a.At(scale) + b.At(scale), scale);
    }

    /// <summary>Cuts the decimals off.</summary>
    public static implicit operator BigInteger(BigDecimal value) => value._unscaledValue / BigInteger.Pow(10, value._scale);

    BigInteger At(int scale) => _unscaledValue * BigInteger.Pow(10, scale - _scale);
    static decimal Power(int scale) => (decimal)BigInteger.Pow(10, scale);
}
