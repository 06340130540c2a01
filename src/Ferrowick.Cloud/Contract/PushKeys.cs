using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>
/// Makes keys for the lines of a list. They begin with the cloud's time, so they sort in the order in which they were made.
/// </summary>
sealed class PushKeys
{
    const char Mark = 'k';
    const int TimeDigits = 16;
    const int RandomDigits = 8;

    /// <summary>Of every key that is made here.</summary>
    public const int Length = 1 + TimeDigits + RandomDigits;

    /// <summary>Keys that were made in one moment count on from each other. A larger lead comes from a clock that was ahead.</summary>
    static readonly TimeSpan LongestLead = TimeSpan.FromSeconds(10);

    readonly Lock gate = new();
    long lastTicks;

    /// <summary>The time with which a key begins; null if it is no such key.</summary>
    public static DateTime? TimeOf(string key) =>
        key.Length > TimeDigits
        && key[0] == Mark
        && long.TryParse(key.AsSpan(1, TimeDigits), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var ticks)
        && ticks >= 0
        && ticks <= DateTime.MaxValue.Ticks
            ? new DateTime(ticks, DateTimeKind.Utc)
            : null;

    /// <summary>The random end keeps two programs apart that add a line in the same moment.</summary>
    public string Next(DateTime now)
    {
        lock (gate)
        {
            var follows = lastTicks >= now.Ticks && lastTicks - now.Ticks < LongestLead.Ticks;
            lastTicks = follows ? lastTicks + 1 : now.Ticks;
            return $"{Mark}{lastTicks:x16}{Random.Shared.Next():x8}";
        }
    }
}
