using System.Globalization;

namespace Ferrowick;

/// <summary>A day, a week or a month in which each of its packs can be taken twice. A new one has another key, and everything is there again.</summary>
public sealed record PackPeriod(string key, DateTime ends)
{
    public const int Most = 2;

    /// <summary>The running period of a pack, or none: then it has no limit.</summary>
    public static PackPeriod? Of(string id) =>
        !id.Contains("_pack_") ? null
        : id.Contains("mountly") ? Month
        : id.Contains("weekly") ? Week
        : id.Contains("daily") ? Day
        : null;

    static DateTime Today => World.Current.Device.Now().Date;

    public static PackPeriod Day => Make("Daily", Today, Today.AddDays(1));

    public static PackPeriod Week
    {
        get
        {
            var monday = Today.AddDays(-((int)Today.DayOfWeek + 6) % 7);
            return Make("Weekly", monday, monday.AddDays(7));
        }
    }

    public static PackPeriod Month
    {
        get
        {
            var first = Today.AddDays(1 - Today.Day);
            return Make("Mounthly", first, first.AddMonths(1));
        }
    }

    static PackPeriod Make(string name, DateTime begins, DateTime ends) =>
        new(string.Create(CultureInfo.InvariantCulture, $"{name} {begins:yyyy-MM-dd}"), ends);
}
