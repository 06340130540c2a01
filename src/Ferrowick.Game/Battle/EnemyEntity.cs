namespace Ferrowick;

/// <summary>One enemy of the day: he walks in, takes hits, moves up when there is room, and falls.</summary>
public sealed partial class EnemyEntity : Fighter
{
    const float WalkIn = 2.5f,
        MoveUp = 1;

    Vector2 from;
    float walked = 1,
        walk; // part of the way, and the seconds that it takes

    public BigInteger life { get; }
    public BigInteger currentLife { get; private set; }
    public int slot { get; set; }

    /// <summary>No longer on the field: whoever still aims at him needs another.</summary>
    public bool gone { get; private set; }

    /// <summary>How much of his life is left, 0 to 1.</summary>
    public float LifePart => life.IsZero ? 0 : (float)(currentLife * 10000 / life) / 10000;

    public EnemyEntity(BigInteger life, string sprite, bool isBoss, bool isBossWithTimer)
    {
        this.life = life;
        currentLife = life;
        picture = sprite;
        IsBoss = isBoss;
        IsBossWithTimer = isBossWithTimer;
        facesLeft = true;
        if (isBossWithTimer)
            bossTimer = 120 * (1 + Hub.PotionValue("pocao_chupeta"));
        Play(Act.Idle);
    }

    public override bool fadesWhenFallen => !IsBoss;

    public bool IsAlive() => currentLife > 0 && act != Act.Die;

    // Ways

    /// <summary>From beyond the edge of the street to his place.</summary>
    public void Enter()
    {
        position = home;
        if (Hub.Sleeping)
            return;
        position += new Vector2(Math.Max(250, Battle.Edge + size / 2 - home.X), 0);
        Walk(WalkIn);
    }

    /// <summary>Up to a place that has become free.</summary>
    public void Advance()
    {
        if (Hub.Sleeping)
            position = from = home;
        else
            Walk(MoveUp);
    }

    void Walk(float seconds)
    {
        from = position;
        walked = 0;
        walk = seconds;
        Play(Act.Go);
    }

    public override void Move(float seconds)
    {
        base.Move(seconds);
        if (act == Act.Die)
        {
            if (since >= Posture.Falling)
                Die();
            return;
        }
        if (IsBossWithTimer)
            CountDown(seconds);
        if (walked < 1)
        {
            walked = Math.Min(1, walked + seconds / walk);
            position = Vector2.Lerp(from, home, Ease.Out(walked)); // quickly into the street: the heroes do not wait
            if (walked >= 1)
                Play(Act.Idle);
        }
        if (act == Act.Damage && since >= Posture.Hurt)
            Play(walked < 1 ? Act.Go : Act.Idle);
    }

    // Hits

    /// <summary>A hit of 0 is a knock-out.</summary>
    public void DoDamage(BigInteger damage, bool isCritical)
    {
        if (currentLife <= 0)
        {
            if (Hub.Sleeping)
                Die();
            else if (act != Act.Die)
                Play(Act.Die);
            return;
        }
        Battle.UpdateDaySlider(damage.IsZero ? currentLife : BigInteger.Min(damage, currentLife));
        currentLife = damage.IsZero ? 0 : BigInteger.Max(0, currentLife - damage);
        Hub.Calls.EnemyHit(this, damage, isCritical);
        if (currentLife > 0)
            Play(Act.Damage);
        else if (Hub.Sleeping)
            Die();
        else
            Play(Act.Die);
    }

    void Die()
    {
        if (gone)
            return;
        Hub.Calls.EnemyFell(this);
        Leave();
        Battle.enemies.Remove(this);
        Battle.enemiesCount--;
        Battle.killedEnemies++;
        Lands.KilledEnemiesExpedition[Lands.CurrentExpedition]++;
        Battle.RecalculateEnemiesPos();
        if (IsBoss)
            Hub.ReportAchievement("achievement_kill_first_boss");
    }

    /// <summary>Off the field, fallen or not. A boss who has stopped the battle takes that with him.</summary>
    public void Leave()
    {
        gone = true;
        if (Battle.healing == this)
            Battle.healing = null;
    }
}
