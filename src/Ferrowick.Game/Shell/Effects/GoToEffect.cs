namespace Ferrowick;

/// <summary>
/// One icon flying to the widget that counts it. It first leaps aside, then curves towards its goal, which may be moving.
/// </summary>
public sealed class GoToEffect : Image
{
    const float LeapSeconds = 0.15f,
        FlightSeconds = 0.45f;
    readonly SceneObject goal;
    readonly Action landed;
    readonly Vector2 away;
    readonly float leap,
        way,
        bend;
    Vector2 start;
    float age;

    /// <param name="wait">seconds that it hovers before it sets off, so that the player notices a novelty</param>
    public GoToEffect(string icon, float size, SceneObject goal, Action landed, float wait = 0)
        : base("Flight", icon)
    {
        this.goal = goal;
        this.landed = landed;
        Touchable = false;
        (leap, way) = wait > 0 ? (wait, 0.8f) : (LeapSeconds, FlightSeconds);
        var turn = MathF.Tau * Random.Shared.NextSingle();
        away = wait > 0 ? new(0, 40) : 60 * new Vector2(MathF.Cos(turn), MathF.Sin(turn));
        bend = wait > 0 ? 60 : 160 * (Random.Shared.NextSingle() - 0.5f);
        Place = new(-size / 2, -size / 2, size, size);
    }

    /// <summary>Where it begins, in the middle of the icon.</summary>
    public Vector2 From
    {
        set => Position = start = value;
    }

    protected override void OnCreated() => Scale = Vector2.Zero;

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        if (goal.Destroyed)
        {
            Destroy();
            return;
        }
        if (age < leap)
        {
            var t = Math.Min(1, age / LeapSeconds);
            Scale = new(Ease.Back(t));
            Position = start + away * Ease.Out(Math.Min(1, age / leap));
            return;
        }
        var gone = Math.Min(1, (age - leap) / way);
        var (from, to) = (start + away, MainCanvas.Middle(goal));
        var across = to - from;
        var side = across.LengthSquared() > 1 ? Vector2.Normalize(new(-across.Y, across.X)) : Vector2.Zero;
        Position = Vector2.Lerp(from, to, Ease.In(gone)) + side * (bend * MathF.Sin(gone * MathF.PI));
        Scale = new(1 - 0.35f * gone * gone);
        if (gone >= 1)
            Destroy();
    }

    // This also runs when the goal has been destroyed, because the flight waits for every icon.
    protected override void OnDestroyed() => landed();
}
