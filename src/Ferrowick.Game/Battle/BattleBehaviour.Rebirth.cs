namespace Ferrowick;

/// <summary>A rebirth empties the street and sets the battle back to an early day.</summary>
public sealed partial class BattleBehaviour
{
    public void RebirthReset()
    {
        // Otherwise the rest of the old wave would still walk in.
        StopDay();
        foreach (var enemy in enemies)
            enemy.Leave();
        enemies.Clear();
        Hub.ResetSkills();
        Day = (int)Hub.StoreRebirthDay;
        dayLife = 0;
        dayCurLife = 0;
        allEnemies = 0;
        currentDiff = 0;
        Hub.evolution_id = 0;
        // This does nothing while the rebirth still runs. Then the first frame after it finds no enemies and wins the day.
        StartDay(newDay: false);
    }
}
