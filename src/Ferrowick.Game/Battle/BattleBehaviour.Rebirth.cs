namespace Ferrowick;

/// <summary>A new life begins on an early day with an empty street.</summary>
public sealed partial class BattleBehaviour
{
    public void RebirthReset()
    {
        StopDay(); // or the rest of the old wave would still come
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
        StartDay(newDay: false); // not during a rebirth: then the first frame after it wins the empty day
    }
}
