namespace Ferrowick;

/// <summary>
/// What the three simulations share (a return to the window, a start, and the fast advance): the length of the absence, its rubies and its
/// finds for the loot bag. Its battle is <see cref="DaysAtOnce"/>.
/// </summary>
public sealed partial class MainBehaviour
{
    /// <summary>The most items that one absence finds, without upgrades.</summary>
    const int BaseFindsAway = 5;

    const int BasePaidSeconds = 4 * 3600;
    const int BaseFoughtSeconds = 2 * 3600;

    /// <summary>Until this day of a region has been reached, nothing is fought in the player's absence.</summary>
    const int FirstSimulatedDay = 3;

    /// <summary>The most seconds of an absence that are paid.</summary>
    int TotalOfflineTime => BasePaidSeconds + (int)StoreExtraOfflineTime;

    /// <summary>The most seconds of an absence that are fought.</summary>
    int TotalOfflineTimeBattle => BaseFoughtSeconds + (int)StoreExtraOfflineBattleTime;

    /// <summary>
    /// Finds the whole seconds by which the machine's clock is ahead of the cloud's. They are taken off an absence, so that setting the
    /// clock forward earns nothing. Without an answer in time, the machine's clock is believed.
    /// </summary>
    IEnumerator<Wait> MeasureClockLead(float patience, Action<double> result)
    {
        var local = World.Current.Device.Now();
        DateTime? trusted = null;
        Start(TimeFetcher.GetTimeCoroutine(time => trusted = time, returnLocalTimeOnFailed: true));
        var giveUpAt = World.Current.Real.Now + patience;
        while (trusted is null && World.Current.Real.Now < giveUpAt)
            yield return Wait.Frame;
        result(Math.Floor(SecondsBetween(trusted ?? local, local)));
    }

    /// <summary>Never negative, and not misled by summer time or by a journey.</summary>
    internal static double SecondsBetween(DateTime from, DateTime to) =>
        Math.Max(0, (to.ToUniversalTime() - from.ToUniversalTime()).TotalSeconds);

    /// <summary>Counts the boosts down and returns the rubies of that time. The caller pays them.</summary>
    BigInteger EarnAway(double seconds)
    {
        var doubled = Math.Min(doubleRubyTime, seconds);
        doubleRubyTime = Left(doubleRubyTime);
        doubleAttackTime = Left(doubleAttackTime);
        watchHalfEnemiesTime = Left(watchHalfEnemiesTime);
        RecalculateRates();
        var perSecond = doubleRubyTime > 0 ? rubiesPerSecond / 2 : rubiesPerSecond;
        return perSecond * (2 * (BigInteger)doubled + (BigInteger)(seconds - doubled)) * (int)StoreExtraOfflineProduction / 100;

        int Left(int boost) => Math.Clamp(boost - (int)seconds, 0, LongestBoost);
    }

    int FindsWhileAway(double seconds) =>
        Lands.MaxReachedDayExpeditions.GetValueOrDefault(0) >= BattleBehaviour.BagDay ? FindsIn(seconds) : 0;

    /// <summary>The number of items that the loot bag finds in that time.</summary>
    int FindsIn(double seconds) =>
        Math.Clamp((int)(seconds / 60) / (LootBagManager.timeToWinItem / 60), 0, TotalExtraItemBagDropCount + BaseFindsAway);

    /// <summary>Unlocks the bag if the battle has reached its day. It then had only the rest of the battle's time to find items.</summary>
    int FindsAfter(DaysAtOnce battle, int finds)
    {
        if (battle.secondsWithNewBag is not { } seconds)
            return UnlockedBag ? finds : 0;
        FindBag();
        return FindsIn(seconds);
    }

    void GiveFinds(int finds)
    {
        for (var i = 0; i < finds; i++)
            Calls.BagFound(Bag.AddAnItem(justReturn: false));
    }

    void AgePotions(double seconds)
    {
        var age = TimeSpan.FromSeconds(seconds);
        Bag.itemsInUse = [.. Bag.itemsInUse.Select(used => (used.id, used.left > age ? used.left - age : TimeSpan.Zero))];
    }
}
