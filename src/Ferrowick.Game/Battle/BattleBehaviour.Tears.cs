namespace Ferrowick;

/// <summary>Tears for won days, paid at the next rebirth. Each day of a life is worth a little more than the last.</summary>
public sealed partial class BattleBehaviour
{
    /// <summary>The first day that pays.</summary>
    public const int FirstTears = 30;
    const double Increment = 0.169f;
    const int WorthPerTear = 4;

    /// <summary>
    /// The position on the ramp of rising rewards. A paid day takes two steps: one for the amount paid, one for the amount shown.
    /// </summary>
    public double currentDiff { get; set; } = 1;

    public BigInteger GetDayTears()
    {
        var at = currentDiff;
        currentDiff += Increment;
        return InLand(Tears(at), Hub.PotionValue("pocao_esfera_azul"));
    }

    static BigInteger Tears(double at)
    {
        var worth = at * Math.Max(1, 1 + Hub.StoreExtraTearPerDay);
        return worth > 1 ? new BigInteger(worth) / WorthPerTear : new BigInteger(worth);
    }

    static BigInteger InLand(BigInteger tears, float potion) =>
        BigInteger.Max(1, tears.Times(Lands.CurrentExpeditionSettings.lagrimaDropFactor + potion));
}
