namespace Ferrowick;

/// <summary>The day in the street, and what the loot bag holds.</summary>
public sealed partial class SaveFile
{
    void TakeBattle()
    {
        day = Battle.Day;
        (b_dayLife, b_dayCurLife, b_allEnemies) = (Battle.dayLife, Battle.dayCurLife, Battle.allEnemies);
        b_killedEnemies = Battle.killedEnemies;
        lagrimaDiff = (float)Battle.currentDiff;
        battleIsLocked = Battle.battleLocked;

        unlockedBag = Hub.UnlockedBag;
        bagItems = new(Hub.bagItems);
        inUseItems = Bag.itemsInUse.ToDictionary(item => item.id, item => item.left);
    }

    void GiveBattle()
    {
        Battle.Day = day;
        (Battle.dayLife, Battle.dayCurLife, Battle.allEnemies) = (b_dayLife, b_dayCurLife, b_allEnemies);
        Battle.killedEnemies = b_killedEnemies;
        Battle.currentDiff = lagrimaDiff;
        Battle.battleLocked = battleIsLocked;

        Hub.UnlockedBag = unlockedBag;
        foreach (var (item, count) in bagItems) Hub.bagItems[item] = count;
        Bag.itemsInUse = [.. inUseItems.Select(item => (item.Key, item.Value))];
        Bag.ProcessTimes(dontReductTime: true);
    }
}
