namespace Ferrowick;

/// <summary>The knocks of something that wants out: now and then at first, and ever faster until it breaks free.</summary>
public sealed class Rattle(string sound)
{
    const float SecondsAtFirst = 0.42f;
    const float SecondsAtLast = 0.14f;

    float next;

    /// <param name="seconds">since it began to tremble</param>
    /// <param name="tension">0 at the beginning, 1 when it breaks free</param>
    public void Sound(float seconds, float tension)
    {
        if (seconds < next)
            return;
        Hub.Calls.Sound(sound);
        next = seconds + Ease.Between(SecondsAtFirst, SecondsAtLast, tension);
    }
}
