namespace Ferrowick;

/// <summary>The wave is gone: horns, tears, perhaps two days more, and the next day.</summary>
public sealed partial class BattleBehaviour
{
    void WinDay()
    {
        FinishDay();
        BigInteger extraTears = 0;
        var skips = World.Current.Device.Random.Value <= Hub.TotalRebirthExtraTwoDaysPass;
        for (var i = 0; skips && i < 2; i++)
        {
            FinishDay();
            if (day < FirstTears)
                continue;
            Hub.LagrimaWinOnRebirth += GetDayTears();
            extraTears += GetDayTears();
        }
        Hub.OfferLandTreasure(day);
        if (skips)
            Hub.Calls.Gained("day", 2);

        Hub.MaxReachedDay = Math.Max(Hub.MaxReachedDay, day);
        if (day >= 150)
            Hub.FindBag();
        if (day >= FirstTears)
        {
            Hub.LagrimaWinOnRebirth += GetDayTears();
            Hub.Calls.Gained("lagrima", GetDayTears() + extraTears);
        }
        if (Counts(day))
            Analytics.LogEvent($"dia_{day}");
        StartDay(newDay: true);
    }

    void FinishDay()
    {
        if (IsBossDay(day))
        {
            var horns = MainBehaviour.GetHornDropQuantity(day);
            Hub.horns += horns;
            if (MainLandDay > 665 || day >= 666)
                Hub.Calls.Gained("horn", horns);
        }
        Day = day + 1;
    }

    static bool Counts(int day) =>
        day
            % day switch
            {
                <= 100 => 1,
                <= 500 => 5,
                <= 1000 => 10,
                <= 2000 => 20,
                _ => 50,
            }
        == 0;
}
