namespace Ferrowick;

/// <summary>The day in the street, and the loot bag.</summary>
public sealed partial class SaveFile
{
    void TakeBattle()
    {
        day = Battle.Day;
        lagrimaDiff = (float)Battle.currentDiff;
        b_dayLife = Battle.dayLife;
        b_dayCurLife = Battle.dayCurLife;
        b_allEnemies = Battle.allEnemies;
        b_killedEnemies = Battle.killedEnemies;
        battleIsLocked = Battle.battleLocked;
        kingdomShowsFirstTime = Battle.kingdomMapShowsFirstTime;
        halfEnemies = Hub.HalfEnemies;

        unlockedBag = Hub.UnlockedBag;
        bagItems = new(Hub.bagItems);
        inUseItems = Bag.itemsInUse.ToDictionary(used => used.id, used => used.left);
    }

    void GiveBattle()
    {
        Battle.Day = day;
        Battle.currentDiff = lagrimaDiff;
        Battle.dayLife = b_dayLife;
        Battle.dayCurLife = b_dayCurLife;
        Battle.allEnemies = BigInteger.Clamp(b_allEnemies, 0, int.MaxValue);
        Battle.killedEnemies = b_killedEnemies;
        Battle.battleLocked = battleIsLocked;
        Battle.kingdomMapShowsFirstTime = kingdomShowsFirstTime;
        Hub.HalfEnemies = halfEnemies;

        Hub.UnlockedBag = unlockedBag;
        foreach (var (item, count) in bagItems)
            Hub.bagItems[item] = count;
        Bag.itemsInUse = [.. inUseItems.Select(used => (used.Key, used.Value))];
        Bag.ProcessTimes(dontReductTime: true);
    }
}
