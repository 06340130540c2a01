using static Ferrowick.Cloud.FirstRecords;

namespace Ferrowick.Cloud;

/// <summary>
/// Renews what is dated in the world events: the periods of the packs, the bounty board, the Void Lord of the week and the feast.
/// </summary>
sealed class CalendarKeeper(TimeZoneInfo zone, Townsfolk? townsfolk)
{
    public const string Bounties = WorldEvents + "/BarHunteds";
    const string FeastMark = "Keepers/Feast";
    const string LordTag = "week ";

    /// <summary>
    /// The id on a bounty poster while no player can be found for it. It is not empty, because an empty id is that of a made-up opponent.
    /// </summary>
    const string Nobody = "nobody";

    /// <summary>The hall shows so many entries; a player who is not among them cannot be challenged.</summary>
    const int GuestsInView = 60;

    const int Lords = 7;
    static readonly (int Month, int Day) FeastBegins = (10, 24);
    const int FeastDays = 9;

    readonly Countdown[] packPeriods =
    [
        new($"{WorldEvents}/PacksResetTime/Daily", "Daily", Period.Day, zone),
        new($"{WorldEvents}/PacksResetTime/Weekly", "Weekly", Period.Week, zone),
        new($"{WorldEvents}/PacksResetTime/Mounthly", "Mounthly", Period.Month, zone),
    ];

    /// <summary>Writes all changes in one update, because every game reads the whole record of world events after each update.</summary>
    public void Keep(Records records) =>
        Changes.Settle(
            records,
            () =>
            {
                var due = new Changes();
                foreach (var period in packPeriods)
                    period.Renew(records, due);
                RenewBounties(records, due);
                CallLord(records, due);
                return due;
            }
        );

    void RenewBounties(Records records, Changes due)
    {
        var board = records.Get(Bounties);
        var today = Period.Day(records.Now, zone);
        var ends = Moment.Parse(board["NextUpdate"].ToString());
        var isOwn = board["GUID"].ToString().StartsWith("board ", StringComparison.Ordinal);
        var isOver = !board["NextUpdate"].Exists || ends <= records.Now || (isOwn && ends > today.Ends + Countdown.ClockLeeway);
        var hasGap = isOwn && board["Hunted2"].Text == Nobody;
        if (!isOver && !hasGap)
            return;

        // A wanted player stays on his poster until the day ends. Before that, only an empty poster is filled.
        string[] staying = isOver ? [] : [board["Hunted1"].ToString()];
        var found = townsfolk?.WantedOn(today.First) ?? RecentGuests(records, today.First);
        string[] wanted = [.. staying.Concat(found).Where(id => id != Nobody).Distinct().Take(2), Nobody, Nobody];
        due.SetIfOther($"{Bounties}/Hunted1", board["Hunted1"], wanted[0]);
        due.SetIfOther($"{Bounties}/Hunted2", board["Hunted2"], wanted[1]);
        due.SetIfOther($"{Bounties}/GUID", board["GUID"], $"board {today.Name} {wanted[0]} {wanted[1]}");
        due.SetIfOther($"{Bounties}/NextUpdate", board["NextUpdate"], Moment.Milliseconds(today.Ends));
    }

    /// <summary>Those in the hall who have a public record, shuffled by the day.</summary>
    static IEnumerable<string> RecentGuests(Records records, DateOnly day)
    {
        var guests = records
            .Get(new Query(Townsfolk.Hall) { ByChild = "timestamp", Last = GuestsInView })
            .Select(entry => entry["UID"].ToString())
            .Where(id => id.Length > 0 && id.All(sign => char.IsAsciiLetterOrDigit(sign) || sign == '_'))
            .Distinct()
            .ToArray();
        new Random(day.DayNumber).Shuffle(guests);
        return guests.Where(id => records.Get($"{BoardKeeper.PublicRecords}/{id}/SocialName").ToString().Length > 0);
    }

    /// <summary>
    /// Activates the Void Lord of the week, once a week.
    /// A lord whom an operator has activated is not replaced, and one whom an operator has deactivated this week does not come back.
    /// </summary>
    void CallLord(Records records, Changes due)
    {
        const string LordRecords = WorldEvents + "/VastoLords";
        var week = Period.Week(records.Now, zone);
        var tag = LordTag + week.Name;
        var lords = records.Get(LordRecords).Children.Select(lord => (lord.Key, Fields: lord.ToString().Split(';'))).ToList();
        var active = lords.Where(lord => lord.Fields[0] == "true").ToList();
        var isCalled = lords.Any(lord => lord.Fields.ElementAtOrDefault(1) == tag);
        var hasOperatorsLord = active.Any(lord => lord.Fields.ElementAtOrDefault(1)?.StartsWith(LordTag, StringComparison.Ordinal) != true);
        if (isCalled || hasOperatorsLord)
            return;

        foreach (var lord in active)
            due[$"{LordRecords}/{lord.Key}"] = "false;gone";
        var number = week.First.DayNumber / Period.DaysOfWeek % Lords + 1;
        due[$"{LordRecords}/VastoLord{number}"] = "true;" + tag;
    }

    /// <summary>
    /// Sets the feast's switch only when the feast begins and when it ends, so that an operator's setting holds in between.
    /// </summary>
    public void KeepFeast(Records records)
    {
        var today = Period.DateAt(records.Now, zone);
        var dayOfFeast = today.DayNumber - new DateOnly(today.Year, FeastBegins.Month, FeastBegins.Day).DayNumber;
        var isFeast = dayOfFeast is >= 0 and < FeastDays;
        var operators = records.In(Databases.Operators);
        if ((operators.Get(FeastMark).Truth ?? false) == isFeast)
            return;
        records.Together(() =>
        {
            operators.Set(FeastMark, isFeast);
            records.Set($"{WorldEvents}/Events/halloween", isFeast ? "True" : "False");
        });
    }
}
