namespace Ferrowick;

/// <summary>The clocks that run as long as the game does: time played, the save every half minute, and what a new day or four hours bring back.</summary>
public sealed partial class MainBehaviour
{
    const float SavePeriod = 30,
        CheckPeriod = 120,
        FastestSaved = 5;
    const int ChestHours = 4,
        LongestChestWait = 5 * 3600;

    public static readonly TimeSpan TimeToFastTravel = TimeSpan.FromHours(24);

    /// <summary>Seconds. A float would stop counting them after 194 days.</summary>
    public double playtime { get; set; }
    public int daysLogin { get; set; }
    public int lastCheckDayOfTheYear { get; set; }

    // All of these are trusted local times. An old save has none of them, and its first check brings everything.
    public DateTime utcTime { get; set; } // when the last day began
    public DateTime fastTravelTime { get; set; } // when the next advance after a rebirth is due
    public DateTime claimChestTime { get; set; }
    public DateTime claimTravellerTime { get; set; }

    // What they bring
    public int MaxDailyWatch { get; set; } // videos watched today for the shop's daily gifts
    public int maxDailyRevealWatch { get; set; }
    public bool canUseFastSpeed { get; set; }
    public int lastRebirthUsedFastTravel { get; set; }
    public bool canClaimCommonChest { get; set; }
    public bool canWatchToShowTraveller { get; set; }
    public string timeToWatchChestText { get; private set; } = "";
    public string timeToWatchTravellerText { get; private set; } = "";

    /// <summary>The last trusted time that came, and the moment of the real clock at which it did.</summary>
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
        if (World.Current.TimeScale <= FastestSaved)
            SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    public void CountLoginDay(int dayOfYear)
    {
        if (dayOfYear == lastCheckDayOfTheYear)
            return;
        lastCheckDayOfTheYear = dayOfYear;
        daysLogin++;
    }

    /// <summary>Asks for the time and gives what is due.</summary>
    public void CheckUtcTime() => Start(TimeFetcher.GetTimeCoroutine(Bring, returnLocalTimeOnFailed: true));

    void Bring(DateTime now)
    {
        curUtc = (now, World.Current.Real.Now);

        // After a clock was set back, or a journey, nobody waits longer than the whole time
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
        RenewNotices(untilDailyReset: TimeToFastTravel - (now - utcTime));
        if (fastTravelTime - now <= TimeToFastTravel * TotalStoreExtraTravelCooldownReduction)
        {
            fastTravelTime = now + TimeToFastTravel;
            canUseFastSpeed = true;
        }
        if (now > claimChestTime)
        {
            claimChestTime = now.AddHours(ChestHours);
            canClaimCommonChest = true;
        }
        if (now > claimTravellerTime)
        {
            claimTravellerTime = now.AddHours(ChestHours);
            canWatchToShowTraveller = true;
        }
        if (!canClaimCommonChest)
            (claimChestTime, timeToWatchChestText) = Countdown(claimChestTime, now);
        if (!canWatchToShowTraveller)
            (claimTravellerTime, timeToWatchTravellerText) = Countdown(claimTravellerTime, now);
    }

    /// <summary>Notices go by the machine's clock, which may differ from the trusted one.</summary>
    void RenewNotices(TimeSpan untilDailyReset)
    {
        if (LoadingScreenManager.instance is not null || FirebaseManager.instance is not { } cloud)
            return;
        var now = World.Current.Device.Now();
        cloud.SetDailyGoldPopUp(now + untilDailyReset);
        cloud.SetKingAwayPopUp();
        if (pvpBattleTime != DateTime.MinValue)
            cloud.SetPVPPopUp(DateTime.SpecifyKind(pvpBattleTime, DateTimeKind.Utc).ToLocalTime());
    }

    static (DateTime Due, string Text) Countdown(DateTime due, DateTime now)
    {
        var left = (int)(due - now).TotalSeconds;
        if (left >= LongestChestWait)
        {
            due = now.AddHours(ChestHours);
            left = ChestHours * 3600;
        }
        return (due, Durations.HoursAndMinutes(left));
    }
}
