namespace Ferrowick;

/// <summary>A small endless motion. It goes in steps, so that a still screen is seldom drawn, and stops when effects are off.</summary>
/// <param name="pose">gets how far the period has come, from 0 to 1</param>
sealed class Sway(float period, int steps, Action<float> pose) : Component
{
    int shown = -1;

    protected override void OnFrame()
    {
        var step = (int)(World.Current.Real.Now / period * steps % steps);
        if (step == shown || !Hub.effectsState)
            return;
        shown = step;
        pose((float)step / steps);
    }

    /// <summary>There and back again, between -1 and 1.</summary>
    public static float Wave(float t) => MathF.Sin(MathF.Tau * t);
}
