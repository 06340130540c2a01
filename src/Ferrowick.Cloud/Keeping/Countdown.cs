using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>A record that says when the running period ends and what it is called: milliseconds since 1970, ";" and a key.</summary>
/// <param name="kind">The word that its keys begin with.</param>
sealed class Countdown(string path, string kind, Func<DateTime, TimeZoneInfo, Period> periodAt, TimeZoneInfo zone)
{
    /// <summary>
    /// A record that ends further ahead than this was written while the clock was wrong, and is replaced. A clock that steps back by less
    /// must not restart the previous period: two servers never agree to the second, and travellers change their time zone.
    /// </summary>
    public static readonly TimeSpan ClockLeeway = TimeSpan.FromDays(2);

    /// <summary>
    /// Notes the running period if the record is missing or has run out.
    /// What an operator has written stays until its own end.
    /// </summary>
    public void Renew(Records records, Changes due)
    {
        var present = records.Get(path);
        var running = periodAt(records.Now, zone);
        var fields = present.ToString().Split(';');
        var ends = Moment.Parse(fields[0]);
        var isOwn = fields.ElementAtOrDefault(1)?.StartsWith(kind + " ", StringComparison.Ordinal) == true;
        if (!present.Exists || ends <= records.Now || (isOwn && ends > running.Ends + ClockLeeway))
            due.SetIfOther(
                path,
                present,
                string.Create(CultureInfo.InvariantCulture, $"{Moment.Milliseconds(running.Ends)};{kind} {running.Name}")
            );
    }
}
