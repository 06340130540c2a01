namespace Ferrowick;

/// <summary>
/// The timer of a boss from day 500 on. When it runs out the battle stands still, he gets all his life back, and the timer starts again.
/// </summary>
public sealed partial class EnemyEntity
{
    const float TimerSeconds = 120;

    // The three stretches of the standstill, in seconds.
    const float BeforeNotice = 0.5f;
    const float NoticeSeconds = 2;
    const float AfterHealing = 1;

    float elapsed;
    float frozen;
    bool told;
    bool healed;

    readonly float bossTimer;
    public bool IsBossWithTimer { get; }

    /// <summary>Seconds left on the timer.</summary>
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
        if (!told && frozen >= BeforeNotice)
        {
            told = true;
            Hub.Calls.BossStays(this);
        }
        if (!healed && frozen >= BeforeNotice + NoticeSeconds)
        {
            healed = true;
            currentLife = life;
            elapsed = 0;
            Battle.dayCurLife = Battle.dayLife;
            Hub.Calls.BossHeals(this);
        }
        if (frozen >= BeforeNotice + NoticeSeconds + AfterHealing)
            Battle.healing = null;
    }
}
