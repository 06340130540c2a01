namespace Ferrowick.Engine;

/// <summary>
/// Curves from 0 to 1: <see cref="In"/> starts slowly, <see cref="Out"/> ends slowly, <see cref="Back"/> overshoots a little.
/// </summary>
public static class Ease
{
    public static float Out(float t) => 1 - (1 - t) * (1 - t) * (1 - t);

    public static float In(float t) => t * t * t;

    public static float Back(float t) => 1 + 2.7f * (t - 1) * (t - 1) * (t - 1) + 1.7f * (t - 1) * (t - 1);

    public static float Between(float from, float to, float t) => from + (to - from) * t;
}
