namespace Ferrowick.Cloud;

/// <summary>
/// Counts how often somebody has guessed at a secret. After a few free tries each further one doubles the pause before the next, so a
/// secret of some length cannot be found by trying. The count is in the store, where all servers see it.
/// </summary>
/// <param name="place">for each address one, so that a stranger cannot shut out others</param>
/// <param name="free">the pauses begin with this many wrong tries in a row; fewer are taken for typing mistakes</param>
sealed class Tries(Records operators, string place, int free)
{
    static readonly TimeSpan FirstPause = TimeSpan.FromSeconds(1);
    static readonly TimeSpan LongestPause = TimeSpan.FromMinutes(1);

    /// <summary>Mistakes so long ago no longer count.</summary>
    static readonly TimeSpan Memory = TimeSpan.FromHours(1);

    /// <summary>
    /// Counts a try before it is made, so that many at once cannot get around the pause. Returns false while the pause lasts.
    /// </summary>
    public bool Count()
    {
        // Checked outside the transaction first, so that a flood of tries cannot keep the keepers waiting for theirs.
        if (IsPaused(operators.Get(place)))
            return false;

        var mayTry = false;
        operators.Together(() =>
        {
            var tries = operators.Get(place);
            mayTry = !IsPaused(tries);
            if (!mayTry)
                return;
            var isOld = operators.Now.Ticks - tries["At"].Whole > Memory.Ticks;
            var count = (isOld ? 0 : tries["Count"].Whole ?? 0) + 1;
            var pause = count < free ? 0 : Math.Min(FirstPause.Ticks * Math.Pow(2, count - free), LongestPause.Ticks);
            operators.Set(
                place,
                new Dictionary<string, object?>
                {
                    ["Count"] = count,
                    ["At"] = operators.Now.Ticks,
                    ["NextAt"] = pause == 0 ? 0 : operators.Now.Ticks + (long)pause,
                }
            );
        });
        return mayTry;
    }

    /// <summary>After a try that was right.</summary>
    public void Forget() => operators.Remove(place);

    /// <summary>A pause longer than the longest was written while the clock was ahead.</summary>
    bool IsPaused(Node tries) => tries["NextAt"].Whole - operators.Now.Ticks is > 0 and var left && left <= LongestPause.Ticks;
}
