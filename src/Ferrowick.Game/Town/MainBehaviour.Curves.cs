namespace Ferrowick;

/// <summary>How bonuses grow, and the roundings that several rules share.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>Percent of a rebirth bonus: 25 more each step, and about doubled every tenth.</summary>
    public static BigInteger CalculatePercentage(BigInteger step) => Curve(step, 25) - 525;

    /// <summary>The same for the bonuses that coins buy.</summary>
    public static BigInteger CalculatePercentageForCoins(BigInteger step) => BigInteger.Max(100, Curve(step, 125) - 1425);

    static BigInteger Curve(BigInteger step, int increment)
    {
        var doublings = 2 + (int)(step / 10);
        return (BigInteger.One << doublings) * (100 + doublings * increment) + step % 10 * increment;
    }

    public static int RoundUpToNextMultipleOfTen(int number) => (number + 9) / 10 * 10;
}
