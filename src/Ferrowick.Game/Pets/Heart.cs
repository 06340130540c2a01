/*
 * Draws a short-lived heart whose OnFrame computes size, fade, tilt and position from the elapsed
 * share of its life, and which destroys itself after 1.1 seconds.
 */
namespace Ferrowick;

/// <summary>The heart that floats up for each point of love.</summary>
sealed class Heart : Image
{
    const float Life = 1.1f;
    const float Side = 64;
    const float Rise = 190;
    const float DriftRange = 60;

    readonly float drift = DriftRange * (Random.Shared.NextSingle() - 0.5f);
    float age;

    public Heart()
        : base("Heart", "Icons/heart")
    {
        Place = new(-Side / 2, -Side / 2, Side, Side);
        Touchable = false;
    }

    protected override void OnFrame()
    {
        if ((age += World.Current.Real.Delta) >= Life)
        {
            Destroy();
            return;
        }
        var t = age / Life;
        Scale = new(Ease.Back(Math.Min(1, 5 * t)) * (1 - 0.35f * t));
        // Stays opaque for the first two thirds of its life, then fades: at t = 0.9 it is 0.3.
        Opacity = Math.Min(1, 3 * (1 - t));
        Turn = 12 * MathF.Sin(age * 6);
        Place = Place with { X = -Side / 2 + drift * t, Y = -Side / 2 - Rise * Ease.Out(t) };
    }
}
