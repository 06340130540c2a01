namespace Ferrowick;

/// <summary>What a permanent upgrade gives now, and what after the next levels: "100% > 125%".</summary>
public static class UpgradeGain
{
    const int Day = 86400;

    // The values at level 0
    const int ProductionSecondsAway = 14400;
    const int BattleSecondsAway = 7200;
    const int SecondsBetweenTravellers = 1800;
    public const int ProductionPercentAway = 25;
    const int FindsAway = 5;

    public static string Text(PermanentUpgrade upgrade, int levels = 1)
    {
        if (upgrade.SellsRubies)
            return MainBehaviour.FormatNumber(Hub.RubiesFor(upgrade), true, false);
        var next = upgrade.AtLimit ? World.Current.Texts["max"] : At(upgrade, upgrade.level + levels, upgrade.level + levels);
        return $"{At(upgrade, upgrade.level, upgrade.level + levels)} > {Green(next)}";
    }

    public static string Green(string text) => $"<color=#53800F>{text}</color>";

    /// <param name="last">the higher of the two levels; if its time is a day or longer, both times are written with days</param>
    static string At(PermanentUpgrade upgrade, int level, int last)
    {
        var gained = upgrade.increasePercent * level;
        return upgrade.type switch
        {
            UpgradeEffectType.REBIRTH_INCREASE_TOTAL_RUBI_PROD or UpgradeEffectType.REBIRTH_ATK =>
                $"{Short(MainBehaviour.CalculatePercentage(level + 1))}%",
            UpgradeEffectType.STORE_INCREASE_TOTAL_RUBI_PROD or UpgradeEffectType.STORE_ATK =>
                $"{Short(MainBehaviour.CalculatePercentageForCoins(level + 1))}%",
            UpgradeEffectType.REBIRTH_ATK_SPEED
            or UpgradeEffectType.REBIRTH_TWO_DAYS_PASS
            or UpgradeEffectType.REBIRTH_EXTRA_ITEMBAG_TIME =>
                $"{MainBehaviour.FormatNumberFloat((double)upgrade.increasePercent * level, true, false)}%",
            UpgradeEffectType.STORE_OFFLINE_TIME_PRODUCTION => Long(
                ProductionSecondsAway + gained,
                ProductionSecondsAway + upgrade.increasePercent * last >= Day
            ),
            UpgradeEffectType.STORE_OFFLINE_TIME_BATTLE => Long(
                BattleSecondsAway + gained,
                BattleSecondsAway + upgrade.increasePercent * last >= Day
            ),
            UpgradeEffectType.DECREASE_TIME_TRAVELLER_APPEAR_TIME => Minutes(
                SecondsBetweenTravellers - MathF.Round(SecondsBetweenTravellers * upgrade.increasePercent) * level
            ),
            UpgradeEffectType.STORE_MOUNT_COOLDOWN_TIME => Clock(Day, gained),
            UpgradeEffectType.REDUCE_EGG_INCUBATION_TIME => Clock(Day / 2, gained),
            UpgradeEffectType.STORE_OFFLINE_PRODUCTION => $"{(int)gained + ProductionPercentAway}%",
            UpgradeEffectType.STORE_START_DAY => Short((int)gained),
            UpgradeEffectType.EXTRA_OFFLINE_ITEMBAG_DROP => Short((int)gained + FindsAway),
            _ => $"{Short((int)gained)}%",
        };
    }

    static string Short(BigInteger number) => MainBehaviour.FormatNumber(number, true, false);

    static string Long(float seconds, bool days)
    {
        var time = TimeSpan.FromSeconds((int)seconds);
        return days ? $"{time.Days}d {time.Hours}h {time.Minutes}m" : $"{time.Hours}h {time.Minutes}m";
    }

    static string Minutes(float seconds) => $"{(int)seconds / 60}m {(int)seconds % 60}s";

    static string Clock(int whole, float percentOff)
    {
        var seconds = (int)(whole - whole * (double)percentOff / 100);
        return $"{seconds / 3600:D2}:{seconds / 60 % 60:D2}:{seconds % 60:D2}";
    }
}
