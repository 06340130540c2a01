namespace Ferrowick;

/// <summary>How a fighter holds himself at a moment.</summary>
/// <param name="Pose">A pose of the rig.</param>
/// <param name="Time">The point in that pose, from 0 to 1.</param>
/// <param name="Off">How far he is off his place; y points up.</param>
/// <param name="Opacity">How much of him is still there.</param>
public readonly record struct Posture(string Pose, float Time, Vector2 Off = default, float Opacity = 1)
{
    // A blow, in seconds: the weapon is drawn back, comes down, stands still for a blink, and rests.
    public const float DrawingBack = 0.10f;
    public const float Striking = 0.06f;
    public const float Stopped = 0.05f;
    public const float Resting = 0.15f;

    /// <summary>Seconds from the start of an attack until its blow lands.</summary>
    public const float UntilBlow = DrawingBack + Striking;

    // The other acts that end by themselves, in seconds.
    public const float Landing = 0.45f;
    public const float Hurt = 0.35f;
    public const float Falling = 0.8f;
    const float Fading = 0.06f;

    // How far a blow throws him back, and from how high a newcomer drops, in units.
    const float Recoil = 12;
    const float Drop = 320;

    /// <summary>The last picture of a pose that does not begin again.</summary>
    public const float End = 0.99f;

    /// <summary>The point in the attack pose at which the wind-up is over. A blow that must land at once starts there.</summary>
    public const float WindUp = 0.3f;

    /// <summary>Seconds after which an act is over. Walking, resting and lying go on until he is told something else.</summary>
    public static float Length(Act act) =>
        act switch
        {
            Act.CharacterStart => Landing,
            Act.Attack => UntilBlow + Stopped + 1.5f * Resting,
            Act.Damage => Hurt,
            _ => float.PositiveInfinity,
        };

    public static Posture Of(FighterFigure fighter)
    {
        var t = fighter.since;
        var thrownBack = new Vector2((fighter.facesLeft ? Recoil : -Recoil) * Jolt(t), 0);
        switch (fighter.act)
        {
            case Act.CharacterStart:
                var fallen = Math.Min(1, t / Landing);
                return new("fall", 0.3f * fallen, new(0, Drop * (1 - fallen * fallen)), Math.Min(1, 4 * fallen));
            case Act.Go or Act.Out:
                return Repeating("walk", t);
            case Act.Attack:
                return new("attack", Swing(t));
            // A boss is hit so often that the hit pose would never end, so he only rocks.
            case Act.Damage when fighter.IsBoss:
                return Repeating("idle", t) with { Off = thrownBack / 2 };
            case Act.Damage:
                return new("hit", Math.Min(End, t / Hurt), thrownBack);
            case Act.Die:
                var left = fighter.fadesWhenFallen ? Math.Clamp((Falling - t) / Fading, 0, 1) : 1;
                return new(fighter.falling, Math.Min(End, t / Falling), thrownBack, left);
            default:
                return Repeating(fighter.rest, t, fighter.phase);
        }
    }

    static Posture Repeating(string pose, float seconds, float phase = 0) =>
        new(pose, (seconds * 1000 / Cast.Rig.Poses[pose].Ms + phase) % 1);

    /// <summary>The weapon is drawn back slowly, comes down at once, rests in the blow, and is taken home.</summary>
    static float Swing(float t)
    {
        const float Free = UntilBlow + Stopped;
        if (t < DrawingBack)
            return 0.25f * Ease.Out(t / DrawingBack);
        if (t < UntilBlow)
            return 0.25f + 0.25f * (t - DrawingBack) / Striking;
        return t < Free ? 0.5f : Math.Min(0.95f, 0.5f + 0.3f * (t - Free) / Resting);
    }

    /// <summary>How far a hit has thrown him back, from 0 to 1: not at all in the first instant, then fully, then ever less.</summary>
    static float Jolt(float t)
    {
        const float Out = 0.06f;
        const float Home = 0.2f;
        t -= Stopped;
        if (t <= 0)
            return 0;
        return t < Out ? t / Out : Math.Max(0, 1 - (t - Out) / Home);
    }
}
