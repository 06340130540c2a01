namespace Ferrowick.Cloud;

/// <summary>Keys for the lines of a list, which sort in the order in which they were made.</summary>
static class PushKeys
{
    static readonly Lock gate = new();
    static long lastTicks;

    /// <summary>The random end keeps two programs apart that add a line in the same moment.</summary>
    public static string Next(DateTime now)
    {
        lock (gate)
        {
            lastTicks = Math.Max(lastTicks + 1, now.Ticks);
            return $"k{lastTicks:x16}{Random.Shared.Next():x8}";
        }
    }
}
