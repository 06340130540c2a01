using static Ferrowick.Posture;

namespace Ferrowick;

/// <summary>The movement of one attack: a third of a second to the enemy, ending in the blow, then a short rest and the way back.</summary>
public sealed partial class BattleEntity
{
    const float Going = 1 / 3f;
    const float Returning = 1 / 3f;

    /// <summary>How far he leans back before a blow.</summary>
    const float Reach = 14;

    /// <summary>
    /// Up to this many heroes all run to the enemy. In a bigger crowd only the first of each row does, or they would overlap.
    /// </summary>
    const int Runners = 8;

    /// <summary>A runner stops before the enemy by this share of both their sizes.</summary>
    const float StrikingDistance = 0.25f;

    /// <summary>
    /// Runners from different rows take one of three lanes, this far apart. All lie in front of the enemy, or a boss would hide them.
    /// </summary>
    const float LaneWidth = 4;
    const int Lanes = 3;
    const float BeforeRunners = (Lanes + 1) * LaneWidth;

    /// <summary>The share of his way to a new place that he covers, per second.</summary>
    const float SettlingSpeed = 14;

    enum Step
    {
        Stands,
        Goes,
        Rests,
        Returns,
    }

    Step step;
    float t;
    Vector2 from;

    /// <summary>Whether he runs to the enemy. The others strike from where they stand.</summary>
    bool Runs => column == 0 || Battle.alies.Count <= Runners;

    bool SetOut()
    {
        fightEnemy ??= Battle.FindClosestEnemy(this);
        if (fightEnemy is not { } enemy)
            return false;
        if (Hub.Sleeping)
        {
            // Nobody watches him walk, so he strikes from his place, as fast as his hand allows.
            Hit(enemy);
            return true;
        }
        step = Step.Goes;
        t = 0;
        from = position;
        Play(Act.Go);
        return true;
    }

    public override void Move(float seconds)
    {
        base.Move(seconds);
        if (act == Act.CharacterStart)
        {
            Land();
            return;
        }

        // A lock breaks off the attack, and he walks back.
        if (Battle.battleLocked && step != Step.Returns)
            step = Step.Stands;
        t += seconds;
        switch (step)
        {
            case Step.Goes:
                Go();
                break;
            case Step.Rests:
                Rest();
                break;
            case Step.Returns when t < Returning:
                position = Vector2.Lerp(from, home, Smooth(t / Returning));
                break;
            default:
                Wait(seconds);
                break;
        }
    }

    void Land()
    {
        position = home;
        if (since >= Landing)
            Play(Act.Idle);
    }

    void Go()
    {
        if (fightEnemy is { } enemy)
            position = Before(enemy);
        if (act == Act.Go && t >= Going - DrawingBack - Striking)
            Play(Act.Attack);
        if (t < Going)
            return;
        step = Step.Rests;
        t = 0;
        if (fightEnemy is { } target)
            Hit(target);
    }

    /// <summary>Where he is at this moment of the attack: running up, leaning back, or lunging.</summary>
    Vector2 Before(EnemyEntity enemy)
    {
        var lane = row % Lanes + 1;
        var there = Runs
            ? enemy.position - new Vector2(StrikingDistance * (size + enemy.size), LaneWidth * lane)
            : home + new Vector2(Reach, 0);
        var back = new Vector2(Reach * (Runs ? 1 : 2), 0);
        var run = Going - DrawingBack - Striking;
        if (t < run)
            return Vector2.Lerp(from, Runs ? there : home, Smooth(t / run));
        if (t < run + DrawingBack)
            return there - back * Ease.Out((t - run) / DrawingBack);
        return there - back * (1 - Math.Min(1, (t - run - DrawingBack) / Striking));
    }

    void Rest()
    {
        if (t < Resting)
            return;
        step = Step.Returns;
        t = 0;
        from = position;
        Play(Act.Out);
    }

    void Wait(float seconds)
    {
        if (step != Step.Stands)
        {
            step = Step.Stands;
            position = home;
        }
        if (position != home)
            position = Vector2.Lerp(position, home, Math.Min(1, SettlingSpeed * seconds));
        if (Vector2.DistanceSquared(position, home) < 1)
            position = home;
        if (act != Act.Idle)
            Play(Act.Idle);
    }

    static float Smooth(float t) => t * t * (3 - 2 * t);
}
