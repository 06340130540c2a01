namespace Ferrowick;

/// <summary>
/// One icon flying to the widget that counts it. It first leaps aside, then curves towards its goal, which may be moving.
/// </summary>
public sealed class GoToEffect : Image
{
    const float LeapSeconds = 0.15f;
    const float LeapDistance = 60;
    const float FlightSeconds = 0.45f;

    /// <summary>A flight bends to either side of the straight way by up to this distance.</summary>
    const float WidestBend = 80;

    // An icon that hovers first rises straight up, and then flies more slowly.
    const float HoverHeight = 40;
    const float FlightSecondsAfterHover = 0.8f;
    const float BendAfterHover = 60;

    readonly SceneObject goal;
    readonly Action landed;
    readonly Vector2 away;
    readonly float secondsBeforeFlight,
        flightSeconds,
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
        if (wait > 0)
        {
            secondsBeforeFlight = wait;
            flightSeconds = FlightSecondsAfterHover;
            away = new(0, HoverHeight);
            bend = BendAfterHover;
        }
        else
        {
            var turn = MathF.Tau * Random.Shared.NextSingle();
            secondsBeforeFlight = LeapSeconds;
            flightSeconds = FlightSeconds;
            away = LeapDistance * new Vector2(MathF.Cos(turn), MathF.Sin(turn));
            bend = WidestBend * (2 * Random.Shared.NextSingle() - 1);
        }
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
        if (age < secondsBeforeFlight)
        {
            var t = Math.Min(1, age / LeapSeconds);
            Scale = new(Ease.Back(t));
            Position = start + away * Ease.Out(Math.Min(1, age / secondsBeforeFlight));
            return;
        }
        var gone = Math.Min(1, (age - secondsBeforeFlight) / flightSeconds);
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
