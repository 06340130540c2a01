namespace Ferrowick;

/// <summary>
/// How lengths of time are written. The forms are the same in every language. A new label takes <see cref="InUnits"/> for a length of
/// time, and <see cref="Remaining"/> for one that runs down.
/// </summary>
public static class Durations
{
    static readonly TimeSpan Hour = TimeSpan.FromHours(1);
    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <summary>"1d 0h 5m", "1h 59m", "14m": days, hours and minutes, from the first that is not 0.</summary>
    public static string InUnits(double seconds) =>
        TimeSpan.FromSeconds(seconds) switch
        {
            { Days: > 0 } time => $"{time.Days}d {time.Hours}h {time.Minutes}m",
            { Hours: > 0 } time => $"{time.Hours}h {time.Minutes}m",
            var time => $"{time.Minutes}m",
        };

    /// <summary>"1h 59m", and in the last hour "2:05".</summary>
    public static string Remaining(double seconds) =>
        TimeSpan.FromSeconds(seconds) is var time && time >= Hour ? InUnits(seconds) : $"{time.Minutes}:{time.Seconds:00}";

    /// <summary>"04h 00m": the form of the boosts and of the shop's waits.</summary>
    public static string HoursAndMinutes(double seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return $"{(int)time.TotalHours:00}h {time.Minutes:00}m";
    }

    /// <summary>"05:40:00". A day or more reads "24:00:00", and a time that has run out "00:00:00".</summary>
    public static string Countdown(TimeSpan left) =>
        left >= Day ? "24:00:00"
        : left < TimeSpan.Zero ? "00:00:00"
        : $"{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}";
}
