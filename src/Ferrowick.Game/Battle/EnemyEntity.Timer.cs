namespace Ferrowick;

/// <summary>From day 500 on a boss gives the heroes two minutes. Then the battle stands still, he gets all his life back, and the clock starts again.</summary>
public sealed partial class EnemyEntity
{
    const float Stunned = 0.5f,
        Lost = 2,
        Healed = 1;

    float elapsed,
        frozen;
    bool told,
        healed;

    readonly float bossTimer;
    public bool IsBossWithTimer { get; }

    /// <summary>Seconds left, and what part of all that is.</summary>
    public float TimeLeft => Math.Max(0, bossTimer - elapsed);
    public float TimePart => bossTimer > 0 ? TimeLeft / bossTimer : 0;

    void CountDown(float seconds)
    {
        if (Battle.healing != this)
        {
            elapsed += seconds;
            if (elapsed <= bossTimer || currentLife <= 0)
                return;
            Battle.healing = this;
            frozen = 0;
            told = false;
            healed = false;
            return;
        }
        frozen += seconds;
        if (!told && frozen >= Stunned)
        {
            told = true;
            Hub.Calls.BossStays(this);
        }
        if (!healed && frozen >= Stunned + Lost)
        {
            healed = true;
            currentLife = life;
            elapsed = 0;
            Battle.dayCurLife = Battle.dayLife;
            Hub.Calls.BossHeals(this);
        }
        if (frozen >= Stunned + Lost + Healed)
            Battle.healing = null;
    }
}
