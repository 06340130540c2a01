namespace Ferrowick;

/// <summary>The numbers of a life bar: the life itself, and behind it what was lost a moment ago, which drains after it.</summary>
public sealed class LifeBar(int most)
{
    // Seconds for which the delayed bar waits after a change, and in which it then follows.
    const float Pause = 1;
    const float Slide = 1;

    /// <summary>The seconds since each change that the delayed bar still follows.</summary>
    readonly List<float> changes = [];

    public int Most { get; } = most;
    public float True { get; private set; } = most;
    public float Delayed { get; private set; } = most;

    public void Change(int life)
    {
        True = Math.Clamp(life, 0, Most);
        changes.Add(0);
    }

    public void Step(float time)
    {
        for (var i = 0; i < changes.Count; i++)
        {
            changes[i] += time;
            if (changes[i] > Pause)
                Delayed += (True - Delayed) * Math.Min((changes[i] - Pause) / Slide, 1);
        }
        changes.RemoveAll(age => age >= Pause + Slide);
    }
}
