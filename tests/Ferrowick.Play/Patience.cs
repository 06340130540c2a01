namespace Ferrowick.Play;

/// <summary>Something did not go as a player would expect.</summary>
sealed class PlayFailure(string message) : Exception(message);

/// <summary>Every wait is for a condition, so a busy machine makes the play longer and not wrong.</summary>
static class Patience
{
    /// <summary>What takes longer counts as a hang.</summary>
    public static readonly TimeSpan Longest = TimeSpan.FromSeconds(120);
    static readonly TimeSpan Glance = TimeSpan.FromMilliseconds(50);

    public static void Until(Func<bool> condition, Func<string> failure)
    {
        var waited = Stopwatch.StartNew();
        while (!condition())
        {
            if (waited.Elapsed > Longest)
                throw new PlayFailure(failure());
            Thread.Sleep(Glance);
        }
    }
}
