namespace Ferrowick;

/// <summary>Makes the street match the result of a simulated battle.</summary>
public sealed partial class BattleBehaviour
{
    /// <summary>Clears the street and starts a later day, with the given damage already dealt to its wave.</summary>
    public void GoOnAt(int newDay, BigInteger damage)
    {
        StopDay();
        foreach (var enemy in enemies)
            enemy.Leave();
        enemies.Clear();
        Day = newDay;
        FirebaseManager.instance?.TryOnWorldEvents();
        var phase = GetBattlePhase(newDay);
        if (IsBossDay(newDay))
            phase = phase with { totalLife = BigInteger.Max(1, phase.totalLife - damage) };
        else
        {
            var lifePerEnemy = phase.totalLife / phase.totalEnemies;
            var left = phase.totalEnemies - damage / lifePerEnemy;
            // If no enemy is left, the next frame finds the street empty and wins the day.
            if (left <= 0)
                return;
            phase = phase with { totalLife = lifePerEnemy * left, totalEnemies = left };
        }
        dayCoroutine = Start(StartDay(phase, newDay: false));
    }

    /// <summary>Deals the damage to the enemies in the street, one after the other.</summary>
    public void Wound(BigInteger damage)
    {
        foreach (var enemy in enemies.ToArray())
        {
            if (damage <= 0)
                return;
            if (!enemy.IsAlive())
                continue;
            var dealt = BigInteger.Min(damage, enemy.currentLife);
            damage -= dealt;
            enemy.DoDamage(dealt, isCritical: false);
        }
    }
}
