namespace Ferrowick;

/// <summary>After days that were fought at once, the street shows where the battle stands.</summary>
public sealed partial class BattleBehaviour
{
    /// <summary>Clears the street for a later day, whose wave has already felt the damage.</summary>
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
            var each = phase.totalLife / phase.totalEnemies;
            var left = phase.totalEnemies - damage / each;
            if (left <= 0)
                return; // nobody is left to come: the next frame wins the day
            phase = phase with { totalLife = each * left, totalEnemies = left };
        }
        dayCoroutine = Start(StartDay(phase, newDay: false));
    }

    /// <summary>Deals the damage to those who stand in the street, one after the other.</summary>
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
