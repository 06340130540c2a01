namespace Ferrowick;

/// <summary>
/// What happens when the wave is beaten: horns and tears are paid, two more days may be skipped, and the next day starts.
/// </summary>
public sealed partial class BattleBehaviour
{
    public const int BagDay = 150;
    const int SkippedDays = 2;

    /// <summary>The last day that was fought and won had a boss.</summary>
    public bool BeatBoss { get; private set; }

    void WinDay()
    {
        BeatBoss = IsBossDay(day);
        FinishDay();
        BigInteger tears = 0;
        var skips = World.Current.Device.Random.Value <= Hub.TotalRebirthExtraTwoDaysPass;
        for (var i = 0; skips && i < SkippedDays; i++)
        {
            FinishDay();
            if (day >= FirstTears)
                tears += PayDayTears();
        }
        Hub.OfferRegionTreasure(day);
        if (skips)
            Hub.Calls.Gained("day", SkippedDays);

        Hub.MaxReachedDay = Math.Max(Hub.MaxReachedDay, day);
        if (day >= BagDay)
            Hub.FindBag();
        if (day >= FirstTears)
        {
            tears += PayDayTears();
            Hub.Calls.Gained("lagrima", tears);
        }
        if (IsLoggedDay(day))
            Analytics.LogEvent($"dia_{day}");

        // After a rebirth a day passes in an empty street. Nobody has fought, so nobody cheers.
        StartDay(newDay: allEnemies > 0);
    }

    void FinishDay()
    {
        if (IsBossDay(day))
        {
            var horns = MainBehaviour.GetHornDropQuantity(day);
            Hub.horns += horns;
            if (HasReached(HornDay))
                Hub.Calls.Gained("horn", horns);
        }
        Day = day + 1;
    }

    /// <summary>The statistics record every early day, and later ones ever more rarely.</summary>
    static bool IsLoggedDay(int day)
    {
        var every = day switch
        {
            <= 100 => 1,
            <= 500 => 5,
            <= 1000 => 10,
            <= 2000 => 20,
            _ => 50,
        };
        return day % every == 0;
    }
}
