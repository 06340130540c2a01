using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>A day, a week from Monday on, or a month, from midnight to midnight in a time zone.</summary>
/// <param name="Ends">In universal time.</param>
readonly record struct Period(DateOnly First, DateTime Ends)
{
    public const int DaysOfWeek = 7;

    /// <summary>Its first day as a text, which no other period of its kind has.</summary>
    public string Name => First.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public static DateOnly DateAt(DateTime universal, TimeZoneInfo zone) =>
        DateOnly.FromDateTime(TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(universal, DateTimeKind.Utc), zone));

    public static Period Day(DateTime universal, TimeZoneInfo zone)
    {
        var today = DateAt(universal, zone);
        return new(today, Midnight(today.AddDays(1), zone));
    }

    public static Period Week(DateTime universal, TimeZoneInfo zone)
    {
        // Day number 0 is a Monday.
        var today = DateAt(universal, zone);
        var monday = today.AddDays(-(today.DayNumber % DaysOfWeek));
        return new(monday, Midnight(monday.AddDays(DaysOfWeek), zone));
    }

    public static Period Month(DateTime universal, TimeZoneInfo zone)
    {
        var today = DateAt(universal, zone);
        var first = today.AddDays(1 - today.Day);
        return new(first, Midnight(first.AddMonths(1), zone));
    }

    /// <summary>
    /// Midnight in universal time. It is computed from the offset, because the usual conversion throws where summer time skips midnight.
    /// </summary>
    static DateTime Midnight(DateOnly day, TimeZoneInfo zone)
    {
        var local = day.ToDateTime(TimeOnly.MinValue);
        return new DateTimeOffset(local, zone.GetUtcOffset(local)).UtcDateTime;
    }
}
