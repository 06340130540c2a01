namespace Ferrowick;

/// <summary>What a permanent upgrade gives now, and what after the next levels: "100% > 125%".</summary>
public static class UpgradeGain
{
    const int Day = 86400;

    public static string Text(PermanentUpgrade upgrade, int levels = 1)
    {
        if (upgrade.SellsRubies)
            return MainBehaviour.FormatNumber(Hub.RubiesFor(upgrade), true, false);
        var next = upgrade.AtLimit ? World.Current.Texts["max"] : At(upgrade, upgrade.level + levels, upgrade.level + levels);
        return $"{At(upgrade, upgrade.level, upgrade.level + levels)} > <color=#53800F>{next}</color>";
    }

    /// <param name="last">the higher of the two levels: both times are written in days if one of them is that long</param>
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
            UpgradeEffectType.STORE_OFFLINE_TIME_PRODUCTION => Long(14400 + gained, 14400 + upgrade.increasePercent * last >= Day),
            UpgradeEffectType.STORE_OFFLINE_TIME_BATTLE => Long(7200 + gained, 7200 + upgrade.increasePercent * last >= Day),
            UpgradeEffectType.DECREASE_TIME_TRAVELLER_APPEAR_TIME => Minutes(1800 - MathF.Round(1800 * upgrade.increasePercent) * level),
            UpgradeEffectType.STORE_MOUNT_COOLDOWN_TIME => Clock(Day, gained),
            UpgradeEffectType.REDUCE_EGG_INCUBATION_TIME => Clock(Day / 2, gained),
            UpgradeEffectType.STORE_OFFLINE_PRODUCTION => $"{(int)gained + 25}%",
            UpgradeEffectType.STORE_START_DAY => Short((int)gained),
            UpgradeEffectType.EXTRA_OFFLINE_ITEMBAG_DROP => Short((int)gained + 5),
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
