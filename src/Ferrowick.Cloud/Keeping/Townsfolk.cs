using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>
/// Made-up players who keep the real ones company: they stand on the boards, drop by the hall, are wanted on the bounty board and fight
/// the world boss. All that they do follows from the clock. They never write in a chat.
/// </summary>
sealed class Townsfolk(string folder)
{
    public const string Hall = "000-Bar/PlayersOnBar";

    const int GuestsAtOnce = 12;
    static readonly TimeSpan BetweenArrivals = TimeSpan.FromMinutes(2.5);

    /// <summary>
    /// The table is sorted by strength.
    /// Successive guests are this many rows apart, a prime, so that the hall holds both strong and weak ones.
    /// </summary>
    const int StepThroughTable = 17;

    const double ShareWhoFight = 0.75;
    const double ShareWhoComeLate = 0.4;

    /// <summary>All townsfolk, the strongest first. The file is read at the keepers' first turn, which is off the main thread.</summary>
    Townsman[] All =>
        field ??= [.. RecordJson.Read(folder, "townsfolk.json").Values.Select(row => new Townsman((Dictionary<string, object?>)row!))];

    /// <summary>
    /// Whether an id is a townsman's. Theirs are far shorter than the id of any <see cref="Identity"/>, so no player can have one.
    /// </summary>
    public bool Has(string id) => All.Any(townsman => townsman.Id == id);

    /// <summary>Writes the public record and the scores of each who has none yet.</summary>
    public void MoveIn(Records records) =>
        records.Together(() =>
        {
            foreach (var townsman in All)
            {
                if (!records.Create($"{BoardKeeper.PublicRecords}/{townsman.Id}", townsman.Record))
                    continue;
                records.Set($"000-CPList/{townsman.Id}", townsman.Power);
                records.Set($"{BoardKeeper.Duels}/{townsman.Id}", townsman.Row["DuelScore"]);
                records.In(Databases.Main).Set($"{BoardKeeper.Fame}/{townsman.Id}", townsman.Row["Fame"]);
                EnterDay(records.In(Databases.Main), townsman, "MaxDay");
                EnterDay(records.In(Databases.Forest), townsman, "MaxDayForest");
                EnterDay(records.In(Databases.Snow), townsman, "MaxDaySnow");
            }
        });

    public void Keep(Records records)
    {
        KeepHall(records);
        Fight(records);
    }

    /// <summary>One of the stronger half and one of the weaker, so that a beginner has a chance at a bounty too.</summary>
    public IEnumerable<string> WantedOn(DateOnly day)
    {
        var half = All.Length / 2;
        var turn = day.DayNumber * StepThroughTable % half;
        return [All[turn].Id, All[^(turn + 1)].Id];
    }

    /// <summary>
    /// Reports the damage that each has dealt by now in the announced fight: his combat power for every second, as a player does.
    /// </summary>
    public void Fight(Records records) =>
        Changes.Settle(
            records,
            () =>
            {
                var reports = new Changes();
                if (RoomKeeper.StartOf(records) is not { } start || records.Now < start)
                    return reports;

                var fought = Math.Min((records.Now - start).TotalSeconds, RoomKeeper.FightLength.TotalSeconds);
                var diceOfFight = new Random((int)(start.Ticks / TimeSpan.TicksPerMinute % int.MaxValue));
                foreach (var townsman in All)
                {
                    var comes = diceOfFight.NextDouble() < ShareWhoFight;
                    var isLate = diceOfFight.NextDouble() < ShareWhoComeLate;
                    var delay = isLate ? diceOfFight.NextDouble() * RoomKeeper.FightLength.TotalSeconds / 2 : 0;
                    if (!comes || fought < delay)
                        continue;
                    var path = $"{RoomKeeper.Players}/{townsman.Id};{townsman.Record["SocialName"]}";

                    // The first blow falls at once, as a player's does.
                    // Otherwise all would be level at the first count, and a beginner could lead.
                    var blows = Math.Max(1, fought - delay);
                    var damage = Standings.Joined + townsman.Power * (long)blows;
                    reports.SetIfOther(path, records.Get(path), damage.ToString(CultureInfo.InvariantCulture));
                }
                return reports;
            }
        );

    static void EnterDay(Records region, Townsman townsman, string member)
    {
        if (townsman.Record[member] is long day and > 0)
            region.Set($"{BoardKeeper.Days}/{townsman.Id}", day);
    }

    /// <summary>Arrivals are pushed in their order, since the games take the last entries for the newest.</summary>
    void KeepHall(Records records)
    {
        var arrivals = Arrivals(records);
        var present = records.Walk(Hall).Where(entry => Has(entry["UID"].ToString()));
        var leaving = new List<string>();
        foreach (var entry in present)
            if (!arrivals.Remove((entry["UID"].ToString(), entry["timestamp"].Whole ?? 0)))
                leaving.Add(entry.Key);
        if (leaving.Count == 0 && arrivals.Count == 0)
            return;

        records.Together(() =>
        {
            foreach (var key in leaving)
                records.Remove($"{Hall}/{key}");
            foreach (var (id, moment) in arrivals)
                records.Push(
                    Hall,
                    new Changes
                    {
                        ["UID"] = id,
                        ["timestamp"] = moment,
                        ["total_debuffs"] = 0,
                    }
                );
        });
    }

    /// <summary>
    /// Who should be in the hall now and since when, the earliest first.
    /// The wanted are always there, or nobody could catch them.
    /// </summary>
    List<(string Id, long Moment)> Arrivals(Records records)
    {
        var pause = (long)BetweenArrivals.TotalMilliseconds;
        var latest = Moment.Milliseconds(records.Now) / pause;
        var bounties = records.Get(CalendarKeeper.Bounties);
        var wanted = new[] { bounties["Hunted1"].ToString(), bounties["Hunted2"].ToString() }
            .Where(Has)
            .Select(id => (Id: id, Turn: latest - latest % GuestsAtOnce));
        var guests = Enumerable
            .Range(0, GuestsAtOnce)
            .Select(back => (All[(latest - back) * StepThroughTable % All.Length].Id, Turn: latest - back));
        return
        [
            .. wanted
                .Concat(guests)
                .DistinctBy(guest => guest.Id)
                .OrderBy(guest => guest.Turn)
                .Select(guest => (guest.Id, guest.Turn * pause)),
        ];
    }

    /// <summary>A row of the table: his scores, and his public record as a game would write it.</summary>
    sealed record Townsman(Dictionary<string, object?> Row)
    {
        public Dictionary<string, object?> Record => (Dictionary<string, object?>)Row["Record"]!;
        public string Id => (string)Record["UID"]!;
        public long Power => (long)Record["TotalDamage"]!;
    }
}
