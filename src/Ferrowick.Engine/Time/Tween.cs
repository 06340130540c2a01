namespace Ferrowick.Engine;

/// <summary>A movement as a step of a routine, for sequences in which one thing waits for another.</summary>
public static class Tween
{
    /// <summary>Calls <paramref name="pose"/> in each frame with a progress that grows to exactly 1, in so many real seconds.</summary>
    public static IEnumerator<Wait> Over(float seconds, Action<float> pose)
    {
        for (var progress = 0f; progress < 1; )
        {
            progress = Math.Min(1, progress + World.Current.Real.Delta / seconds);
            pose(progress);
            yield return Wait.Frame;
        }
    }
}
