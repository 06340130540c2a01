namespace Ferrowick;

/// <summary>The timed boosts that a video buys: double rubies, double attack and half the enemies. Times are whole seconds left.</summary>
public sealed partial class MainBehaviour
{
    public int doubleRubyTime
    {
        get;
        set
        {
            var before = field;
            field = value;
            RecalculateIfSwitched(before, value);
        }
    }
    public int doubleAttackTime
    {
        get;
        set
        {
            var before = field;
            field = value;
            RecalculateIfSwitched(before, value);
        }
    }
    public int watchHalfEnemiesTime { get; set; }

    /// <summary>Rewarded videos that the player has seen.</summary>
    public int watchedAds { get; set; }

    // The buttons. A video adds an hour, up to four hours.

    const int BoostHour = 3600;
    const int LongestBoost = 4 * BoostHour;

    public void DuplicateRubyProd() =>
        WatchForHour(
            () => doubleRubyTime,
            time =>
            {
                doubleRubyTime = time;
                AfterDoubling(time);
            },
            "assistiu_dobrar_rubis"
        );

    public void DuplicateAttackPower() =>
        WatchForHour(
            () => doubleAttackTime,
            time =>
            {
                doubleAttackTime = time;
                AfterDoubling(time);
            },
            "assistiu_dobrar_ataque"
        );

    public void CutHalfEnemies() =>
        WatchForHour(() => watchHalfEnemiesTime, time => watchHalfEnemiesTime = time, "assistiu_reduzir_inimigos");

    void WatchForHour(Func<int> left, Action<int> set, string statistic)
    {
        if (!AcceptPress())
            return;
        if (left() + BoostHour > LongestBoost)
        {
            Refuse("max_time_reached");
            return;
        }
        Videos.ShowAd(watched =>
        {
            if (!watched)
                return;
            set(Math.Min(left() + BoostHour, LongestBoost));
            Analytics.LogEvent(statistic);
        });
    }

    const int VideosBeforeOffer = 60;
    const int MostBoostSecondsForOffer = 5000;

    /// <summary>A player who watches many videos is offered the treasure that removes them.</summary>
    void AfterDoubling(int time)
    {
        FirebaseManager.instance?.SetBoostPopUp();
        if (watchedAds > VideosBeforeOffer && time <= MostBoostSecondsForOffer && !Videos.RemoveAds)
            Offer("stolen_treasure_3");
    }

    /// <summary>The rates change when a boost begins and when it ends, not with every second of it.</summary>
    void RecalculateIfSwitched(int before, int now)
    {
        if ((before > 0) != (now > 0))
            RecalculateRates();
    }

    void CountBoostsDown()
    {
        if (doubleAttackTime > 0)
            doubleAttackTime--;
        if (doubleRubyTime > 0)
            doubleRubyTime--;
        if (watchHalfEnemiesTime > 0)
            watchHalfEnemiesTime--;
    }

    void RecalculateRates()
    {
        RecalculateAtkPerSec();
        RecalculateRubiesPerSec();
    }
}
