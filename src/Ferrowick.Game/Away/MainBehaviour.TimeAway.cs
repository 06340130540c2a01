namespace Ferrowick;

/// <summary>What the town does while nobody looks: how long it works on, what it earns and finds. The battle of that time is <see cref="DaysAtOnce"/>.</summary>
public sealed partial class MainBehaviour
{
    const int FindsAtOnce = 5,
        BagDay = 150,
        FirstBattleDay = 3;

    /// <summary>Seconds that are paid at most.</summary>
    public int TotalOfflineTime => 14400 + (int)StoreExtraOfflineTime;

    /// <summary>Seconds that are fought at most.</summary>
    public int TotalOfflineTimeBattle => 7200 + (int)StoreExtraOfflineBattleTime;

    /// <summary>Lets the boosts run on and answers the rubies of that time, which are not paid yet. The doubled seconds come first.</summary>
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

    /// <summary>Things that the loot bag finds in that time.</summary>
    int FindsIn(double seconds) =>
        Math.Clamp((int)(seconds / 60) / (LootBagManager.timeToWinItem / 60), 0, TotalExtraItemBagDropCount + FindsAtOnce);

    /// <summary>The bag is there from the day on that brings it. It had only the rest of the time to find something.</summary>
    int FindsOf(DaysAtOnce battle, int finds)
    {
        if (battle.bagFoundWith is not { } left)
            return UnlockedBag ? finds : 0;
        FindBag();
        return FindsIn(left);
    }

    void AgePotions(double seconds)
    {
        var age = TimeSpan.FromSeconds(seconds);
        Bag.itemsInUse = [.. Bag.itemsInUse.Select(used => (used.id, used.left > age ? used.left - age : TimeSpan.Zero))];
    }
}
