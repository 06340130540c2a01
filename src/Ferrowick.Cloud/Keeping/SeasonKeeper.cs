using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>Keeps the season record of the bar: the daily reset, a running season, and the winners of those that have ended.</summary>
sealed class SeasonKeeper(KeeperSettings settings)
{
    const string Seasons = "000-Bar/Season";
    public const string CurrentSeason = $"{Seasons}/CurrentSeason";
    const string NamePrefix = "Season_";
    const string DateFormat = "d/M/yyyy";
    const int Winners = 3;

    readonly TimeZoneInfo zone = settings.Zone;
    readonly Countdown dailyReset = new($"{Seasons}/TimeReset", "Reset", Period.Day, settings.Zone);

    public void Keep(Records records) =>
        Changes.Settle(
            records,
            () =>
            {
                var due = new Changes();
                dailyReset.Renew(records, due);
                TurnSeason(records, due);
                return due;
            }
        );

    /// <summary>
    /// Begins the next season when the current one has ended. Whole seasons that passed while no keeper ran are not numbered.
    /// Scores carry over.
    /// </summary>
    void TurnSeason(Records records, Changes due)
    {
        var today = Period.DateAt(records.Now, zone);
        var current = records.Get(CurrentSeason);
        if (!current.Exists)
        {
            Begin(records, due, number: 1, today);
            return;
        }

        // An unreadable name or date was written by an operator. Its end is unknown, so that season is left alone.
        if (NumberOf(current.ToString()) is not { } number)
            return;
        var season = records.Get($"{Seasons}/{current}");
        if (!season["EndTime"].Exists)
            Begin(records, due, number, today);
        else if (HasNotBegun(season, today))
            foreach (var (date, value) in Dates(today))
                due[$"{Seasons}/{current}/{date}"] = value;
        else if (DateOf(season["EndTime"]) is { } end && today >= end)
        {
            if (!season["Winners"].Children.Any(winner => winner.ToString().Length > 0))
                NameWinners(records, due, $"{Seasons}/{current}/Winners");
            var daysIntoNext = (today.DayNumber - end.DayNumber) % settings.SeasonDays;
            Begin(records, due, number + 1, today.AddDays(-daysIntoNext));
        }
        // A game that went on with its season in a new file remembered only the name and the end.
        else if (!season["StartTime"].Exists)
            Begin(records, due, number, today);
    }

    /// <summary>
    /// Whether the current season begins only later. Then a keeper wrote it while the clock was ahead, and it runs from today instead.
    /// An operator who wants a long season moves its end.
    /// </summary>
    static bool HasNotBegun(Node season, DateOnly today) =>
        DateOf(season["StartTime"]) is { } start && start.DayNumber - today.DayNumber > Countdown.ClockLeeway.Days;

    Changes Dates(DateOnly first) =>
        new()
        {
            ["StartTime"] = first.ToString(DateFormat, CultureInfo.InvariantCulture),
            ["EndTime"] = first.AddDays(settings.SeasonDays).ToString(DateFormat, CultureInfo.InvariantCulture),
        };

    /// <summary>Makes a season the current one. Values that an operator has already written for it are kept.</summary>
    void Begin(Records records, Changes due, int number, DateOnly first)
    {
        var name = NamePrefix + number.ToString(CultureInfo.InvariantCulture);
        var prepared = records.Get($"{Seasons}/{name}");
        var season = Dates(first);
        foreach (var (letter, reward) in RecordJson.Read(settings.Folder, "season-rewards.json"))
            season["RankRewards/" + letter] = reward;

        foreach (var (path, value) in season)
            if (!prepared[path].Exists)
                due[$"{Seasons}/{name}/{path}"] = value;
        due[CurrentSeason] = name;
    }

    static void NameWinners(Records records, Changes due, string path)
    {
        foreach (var (index, id) in BoardKeeper.Duellists(records).Take(Winners).Index())
            due[$"{path}/Top{index + 1}"] = records.Get($"{BoardKeeper.PublicRecords}/{id}/SocialName").ToString();
    }

    static int? NumberOf(string name) =>
        name.StartsWith(NamePrefix, StringComparison.Ordinal)
        && int.TryParse(name[NamePrefix.Length..], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;

    static DateOnly? DateOf(Node node) =>
        DateOnly.TryParseExact(node.ToString(), DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
}
