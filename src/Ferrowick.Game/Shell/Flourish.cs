namespace Ferrowick;

/// <summary>Small movements that many widgets share. Each takes how far it has got, from 0 to 1, and ends where it began.</summary>
public static class Flourish
{
    const float Swelling = 0.12f;

    /// <summary>The scale of something that swells for a moment, as a number does when it changes.</summary>
    public static Vector2 Swell(float t) => new(1 + Swelling * Arch(t));

    /// <summary>The shift of something that hops once.</summary>
    public static Vector2 Hop(float t, float height = 12) => new(0, height * Arch(t));

    static float Arch(float t) => MathF.Sin(t * MathF.PI);
}
