namespace Ferrowick;

/// <summary>How the bonuses of the permanent upgrades grow with their level.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>Percent of a rebirth bonus: 25 more each step, and about doubled every tenth.</summary>
    public static BigInteger CalculatePercentage(BigInteger step) => BonusCurve(step, 25) - 525;

    /// <summary>The same for the bonuses that coins buy.</summary>
    public static BigInteger CalculatePercentageForCoins(BigInteger step) => BigInteger.Max(100, BonusCurve(step, 125) - 1425);

    /// <summary>The callers subtract a constant from this curve, which sets the bonus of the first levels.</summary>
    static BigInteger BonusCurve(BigInteger step, int increment)
    {
        var doublings = 2 + (int)(step / 10);
        return (BigInteger.One << doublings) * (100 + doublings * increment) + step % 10 * increment;
    }
}
