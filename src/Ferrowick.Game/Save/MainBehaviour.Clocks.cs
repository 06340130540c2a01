namespace Ferrowick;

/// <summary>
/// The timers that run as long as the game does: the time played, the autosave, and the check for the daily reset and the free gifts.
/// </summary>
public sealed partial class MainBehaviour
{
    const float SavePeriod = 30;
    const float CheckPeriod = 120;

    /// <summary>How often the free chest and the traveller's video come back.</summary>
    static readonly TimeSpan GiftPeriod = TimeSpan.FromHours(4);

    /// <summary>A wait as long as this comes from a wrong clock, and is cut to one period.</summary>
    static readonly TimeSpan ImpossibleGiftWait = TimeSpan.FromHours(5);

    /// <summary>The period of the daily reset and of the fast advance.</summary>
    static readonly TimeSpan TimeToFastTravel = TimeSpan.FromHours(24);

    /// <summary>The seconds played. A float would stop counting them after 194 days.</summary>
    public double playtime { get; set; }
    public int daysLogin { get; set; }
    public int lastCheckDayOfTheYear { get; set; }

    // These are trusted local times. In a new save they are all unset, so the first check finds everything due.
    public DateTime utcTime { get; set; } // the last daily reset
    public DateTime fastTravelTime { get; set; } // when the fast advance comes back
    public DateTime claimChestTime { get; set; }
    public DateTime claimTravellerTime { get; set; }

    // What is reset or granted when those times come
    public int MaxDailyWatch { get; set; } // videos watched today for the shop's daily gifts
    public int maxDailyRevealWatch { get; set; }
    public bool canUseFastSpeed { get; set; }

    /// <summary>The number of rebirths when it was last used, or -1 if it never was.</summary>
    public int lastRebirthUsedFastTravel { get; set; } = -1;
    public bool canClaimCommonChest { get; set; }
    public bool canWatchToShowTraveller { get; set; }
    public string timeToWatchChestText { get; private set; } = "";
    public string timeToWatchTravellerText { get; private set; } = "";

    /// <summary>The last trusted time, and what the real clock showed when it arrived.</summary>
    (DateTime Time, double Arrived)? curUtc;

    DateTime? TrustedNow => curUtc is { } last ? last.Time.AddSeconds(World.Current.Real.Now - last.Arrived) : null;

    void StartClocks()
    {
        Start(PlayTimeCounter());
        Start(HatchTimeCounter());
        Every(SavePeriod, SavePeriod, AutoSave);
        Every(0, CheckPeriod, CheckUtcTime);
    }

    IEnumerator<Wait> PlayTimeCounter()
    {
        while (true)
        {
            playtime++;
            yield return Wait.RealSeconds(1);
        }
    }

    void AutoSave()
    {
        if (World.Current.TimeScale <= BattleBehaviour.FastestTimeScale)
            SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    public void CountLoginDay(int dayOfYear)
    {
        if (dayOfYear == lastCheckDayOfTheYear)
            return;
        lastCheckDayOfTheYear = dayOfYear;
        daysLogin++;
    }

    /// <summary>Fetches the trusted time and grants what is due.</summary>
    public void CheckUtcTime() => Start(TimeFetcher.GetTimeCoroutine(GrantWhatIsDue, returnLocalTimeOnFailed: true));

    void GrantWhatIsDue(DateTime now)
    {
        curUtc = (now, World.Current.Real.Now);

        // If the clock was set back or the time zone has changed, no wait may be longer than its full period.
        if (utcTime > now)
            utcTime = now;
        if (fastTravelTime - now > TimeToFastTravel)
            fastTravelTime = now + TimeToFastTravel;

        if (now - utcTime >= TimeToFastTravel)
        {
            utcTime = now;
            MaxDailyWatch = 0;
            maxDailyRevealWatch = 0;
        }
        FirebaseManager.instance?.RenewNotices(untilDailyReset: TimeToFastTravel - (now - utcTime));
        if (fastTravelTime - now <= TimeToFastTravel * TotalStoreExtraTravelCooldownReduction)
        {
            fastTravelTime = now + TimeToFastTravel;
            canUseFastSpeed = true;
        }
        if (now > claimChestTime)
        {
            claimChestTime = now + GiftPeriod;
            canClaimCommonChest = true;
        }
        if (now > claimTravellerTime)
        {
            claimTravellerTime = now + GiftPeriod;
            canWatchToShowTraveller = true;
        }
        if (!canClaimCommonChest)
            (claimChestTime, timeToWatchChestText) = Countdown(claimChestTime, now);
        if (!canWatchToShowTraveller)
            (claimTravellerTime, timeToWatchTravellerText) = Countdown(claimTravellerTime, now);
    }

    static (DateTime Due, string Text) Countdown(DateTime due, DateTime now)
    {
        if (due - now >= ImpossibleGiftWait)
            due = now + GiftPeriod;
        return (due, Durations.HoursAndMinutes((due - now).TotalSeconds));
    }
}
