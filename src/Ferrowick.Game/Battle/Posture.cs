namespace Ferrowick;

/// <summary>How a fighter holds himself at a moment: a pose of the rig and the point in it, how far he is off his place, and how much of him is still there.</summary>
public readonly record struct Posture(string Pose, float Time, Vector2 Off = default, float Opacity = 1)
{
    const float Recoil = 12,
        Drop = 320,
        Fading = 0.25f;

    public static Posture Of(Fighter fighter)
    {
        var (t, side) = (fighter.since, fighter is EnemyEntity ? 1 : -1);
        switch (fighter.act)
        {
            case Act.CharacterStart:
                var fallen = Math.Min(1, t / BattleEntity.Landing);
                return new("fall", 0.3f * fallen, new(0, Drop * (1 - fallen * fallen)), Math.Min(1, 4 * fallen));
            case Act.Go or Act.Out:
                return new("walk", t / 0.6f % 1);
            case Act.Attack:
                return new("attack", Swing(t));
            case Act.Damage when fighter is EnemyEntity { IsBoss: true }:
                return new("idle", t / 1.2f % 1, new(Recoil / 2 * Jolt(t), 0)); // so many hit him that he would never open his eyes
            case Act.Damage:
                return new("hit", Math.Min(0.99f, t / EnemyEntity.Hurt), new(side * Recoil * Jolt(t), 0));
            case Act.Die:
                var left = EnemyEntity.Falling - t;
                return new(
                    "die",
                    Math.Min(0.99f, t / EnemyEntity.Falling),
                    new(side * Recoil * Jolt(t), 0),
                    fighter is EnemyEntity { IsBoss: true } ? 1 : Math.Clamp(left / Fading, 0, 1)
                );
            case Act.Idle when side < 0 && Battle.Cheering:
                return new("cheer", (t / 0.7f + 0.37f * fighter.column) % 1);
            case Act.Idle when side < 0 && Battle.Marching:
                return new("walk", (t / 0.6f + 0.37f * fighter.column) % 1);
            default:
                return new("idle", (t / 1.2f + 0.37f * fighter.column + 0.23f * fighter.row) % 1); // each at his own time
        }
    }

    /// <summary>The weapon is drawn back slowly, comes down at once, rests in the blow, and is taken home.</summary>
    static float Swing(float t)
    {
        const float Drawn = BattleEntity.Drawing,
            Landed = Drawn + BattleEntity.Striking,
            Free = Landed + BattleEntity.Stopped;
        if (t < Drawn)
            return 0.25f * Ease.Out(t / Drawn);
        if (t < Landed)
            return 0.25f + 0.25f * (t - Drawn) / BattleEntity.Striking;
        return t < Free ? 0.5f : Math.Min(0.95f, 0.5f + 0.3f * (t - Free) / BattleEntity.Resting);
    }

    /// <summary>Still for the blink in which the blow lands, then thrown back, then home.</summary>
    static float Jolt(float t)
    {
        const float Out = 0.06f,
            Home = 0.2f;
        t -= BattleEntity.Stopped;
        return t <= 0 ? 0
            : t < Out ? t / Out
            : Math.Max(0, 1 - (t - Out) / Home);
    }
}
