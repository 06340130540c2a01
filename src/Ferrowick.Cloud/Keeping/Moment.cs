using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>Moments as the records hold them: milliseconds since 1970, in universal time.</summary>
public static class Moment
{
    /// <summary>What is dated further ahead than this was written while the clock was wrong. No two clocks agree to the second.</summary>
    public static readonly TimeSpan ClockLeeway = TimeSpan.FromMinutes(5);

    static readonly long Latest = Milliseconds(DateTime.MaxValue);

    public static long Milliseconds(DateTime universal) => (universal - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>Null for a text that is no such number.</summary>
    public static DateTime? Parse(string text) =>
        long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var count) && count >= 0 && count <= Latest
            ? DateTime.UnixEpoch.AddTicks(count * TimeSpan.TicksPerMillisecond)
            : null;
}
