namespace Ferrowick;

/// <summary>Tears for won days, paid at the next rebirth. Each day of a life is worth a little more than the last.</summary>
public sealed partial class BattleBehaviour
{
    /// <summary>The first day that pays.</summary>
    public const int FirstTears = 30;
    const double IncrementPerDay = 2 * 0.169f;
    const int WorthPerTear = 4;

    /// <summary>The position on the ramp of rising rewards.</summary>
    public double currentDiff { get; set; } = 1;

    /// <summary>What the next won day is worth.</summary>
    BigInteger GetDayTears() => InRegion(Tears(currentDiff), Hub.PotionValue("pocao_esfera_azul"));

    /// <summary>Adds the tears of a won day to those that the next rebirth pays, and answers how many they are.</summary>
    public BigInteger PayDayTears()
    {
        var tears = GetDayTears();
        Hub.LagrimaWinOnRebirth += tears;
        currentDiff += IncrementPerDay;
        return tears;
    }

    static BigInteger Tears(double at)
    {
        var worth = at * Math.Max(1, 1 + Hub.StoreExtraTearPerDay);
        return worth > 1 ? new BigInteger(worth) / WorthPerTear : new BigInteger(worth);
    }

    static BigInteger InRegion(BigInteger tears, float potion) =>
        BigInteger.Max(1, tears.Times(Lands.CurrentExpeditionSettings.lagrimaDropFactor + potion));
}
