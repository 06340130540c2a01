/*
 * Fills the two dates and the filter dropdowns, and writes the chosen period to the log. The three
 * period methods share SetPeriodFrom, which takes a function for the first day and ends the period
 * today; Search reads the same fields back. A month is chosen by its name but read as its index.
 */
using System.Globalization;

namespace Ferrowick;

/// <summary>The panel of period and filters. It only reports the period to the log: the dashboard always shows today.</summary>
public sealed partial class ConsoleScreenManager
{
    const string All = "TODOS";
    const string None = "NENHUM";

    /// <summary>A heading stands first, so that a month's index is its number.</summary>
    static readonly string[] months = ["–", "JAN", "FEV", "MAR", "ABR", "MAI", "JUN", "JUL", "AGO", "SET", "OUT", "NOV", "DEZ"];

    public void SetToday() => SetPeriodFrom(today => today);

    /// <summary>
    /// DayOfWeek is 0 on Sunday, so a week starts there: a Wednesday (3) goes back three days.
    /// </summary>
    public void SetThisWeek() => SetPeriodFrom(today => today.AddDays(-(int)today.DayOfWeek));

    /// <summary>
    /// On the 17th this adds -16 days, which gives the 1st.
    /// </summary>
    public void SetThisMonth() => SetPeriodFrom(today => today.AddDays(1 - today.Day));

    public void Search()
    {
        // Nothing is logged unless day and year of both dates parse.
        if (Date(day1, monthDropdowns[0], year1) is { } first && Date(day2, monthDropdowns[1], year2) is { } last)
            settings.Log($"{first} - {last}");

        static string? Date(InputField day, Dropdown month, InputField year) =>
            int.TryParse(day.Value, out var dayNumber) && int.TryParse(year.Value, out var yearNumber)
                ? $"{dayNumber:00}-{month.Selected:00}-{yearNumber:00}"
                : null;
    }

    void SetFilterDefaults()
    {
        // All and None are added after the sort, so they stand last in any culture.
        string[] regions = [.. RegionNames().Order(StringComparer.Create(device.Culture, ignoreCase: false)), All, None];
        foreach (var dropdown in regionDropdowns)
            dropdown.Options = regions;
        // The region options must be set by now, as Select looks for one of them. The first of
        // each pair gets All, the second None.
        foreach (var dropdowns in (Dropdown[][])[regionDropdowns, osDropdowns, originDropdowns])
        foreach (var dropdown in dropdowns)
            dropdown.Select(dropdown == dropdowns[0] ? All : None);
    }

    static IEnumerable<string> RegionNames() =>
        CultureInfo.GetCultures(CultureTypes.SpecificCultures).Select(Device.RegionOf).OfType<string>().Distinct();

    void SetPeriodFrom(Func<DateTime, DateTime> firstDay)
    {
        // The clock is read once, so both ends of the period rest on the same day.
        var today = device.Now();
        Put(firstDay(today), day1, monthDropdowns[0], year1);
        Put(today, day2, monthDropdowns[1], year2);

        static void Put(DateTime date, InputField day, Dropdown month, InputField year)
        {
            day.Value = $"{date.Day}";
            month.Select(months[date.Month]);
            year.Value = $"{date.Year}";
        }
    }
}
