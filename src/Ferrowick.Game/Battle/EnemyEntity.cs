namespace Ferrowick;

/// <summary>One enemy of the day: he walks in, takes hits, moves up when there is room, and falls.</summary>
public sealed partial class EnemyEntity : Fighter
{
    const float WalkInSeconds = 2.5f;
    const float MoveUpSeconds = 1;
    const float ShortestWayIn = 250;

    Vector2 from;

    /// <summary>The part of his current way that is behind him, from 0 to 1.</summary>
    float walked = 1;

    float walkSeconds;

    public BigInteger life { get; }
    public BigInteger currentLife { get; private set; }
    public int slot { get; set; }

    /// <summary>He has left the street, so a hero who aims at him needs another target.</summary>
    public bool gone { get; private set; }

    /// <summary>How much of his life is left, 0 to 1.</summary>
    public float LifePart => currentLife.PartOf(life);

    public EnemyEntity(BigInteger life, string sprite, bool isBoss, bool isBossWithTimer)
    {
        this.life = life;
        currentLife = life;
        picture = sprite;
        IsBoss = isBoss;
        IsBossWithTimer = isBossWithTimer;
        facesLeft = true;
        if (isBossWithTimer)
            bossTimer = TimerSeconds * (1 + Hub.PotionValue("pocao_chupeta"));
        Play(Act.Idle);
    }

    public override bool fadesWhenFallen => !IsBoss;

    public bool IsAlive() => currentLife > 0 && act != Act.Die;

    // Walking

    /// <summary>He walks from beyond the edge of the street to his place.</summary>
    public void Enter()
    {
        position = home;
        if (Hub.Sleeping)
            return;
        position += new Vector2(Math.Max(ShortestWayIn, Battle.Edge + size / 2 - home.X), 0);
        Walk(WalkInSeconds);
    }

    /// <summary>He moves up to his new place, in sleep mode without walking.</summary>
    public void Advance()
    {
        if (Hub.Sleeping)
            position = from = home;
        else
            Walk(MoveUpSeconds);
    }

    void Walk(float seconds)
    {
        from = position;
        walked = 0;
        walkSeconds = seconds;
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
            walked = Math.Min(1, walked + seconds / walkSeconds);
            // He starts fast, because the heroes attack him at once and he should be in view by then.
            position = Vector2.Lerp(from, home, Ease.Out(walked));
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

    /// <summary>Marks him as gone, killed or not. If the battle stood still for his healing, it goes on.</summary>
    public void Leave()
    {
        gone = true;
        if (Battle.healing == this)
            Battle.healing = null;
    }
}
