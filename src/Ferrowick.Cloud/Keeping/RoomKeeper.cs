using System.Globalization;

namespace Ferrowick.Cloud;

/// <summary>
/// Runs the world boss: announces a fight, starts it, counts the places, ends it and sends the rewards.
/// The start time in the room decides what is due, whether a keeper or an operator wrote it.
/// The reward letters are written in the transaction that clears the start time, so each is sent exactly once.
/// </summary>
public sealed class RoomKeeper
{
    internal const string Room = "000-WorldBossRoom";
    internal const string Bosses = Room + "/Bosses";
    internal const string Players = Room + "/Players";
    internal const string Positions = Room + "/Positions";
    internal const string Tops = Room + "/Tops";
    const string TimeToStart = Room + "/TimeToStart";
    const string BossStarted = Room + "/BossStarted";
    const string SelectedBoss = Room + "/CurrentSelectedBoss";
    const string LastEndMark = "Keepers/LastFightEnded";
    const string AnnouncedMark = "Keepers/FightAnnounced";
    const string TimeFormat = "MM/dd/yyyy HH:mm:ss";

    /// <summary>More dice, eggs or fruits than this are taken for an operator's typing mistake.</summary>
    const int MostSingles = 20;

    /// <summary>This is not a setting, because the game's time bar relies on it.</summary>
    public static readonly TimeSpan FightLength = TimeSpan.FromMinutes(30);

    readonly KeeperSettings settings;
    readonly Townsfolk? townsfolk;

    internal RoomKeeper(KeeperSettings settings, Townsfolk? townsfolk)
    {
        this.settings = settings;
        this.townsfolk = townsfolk;
    }

    enum Step
    {
        None,
        Announce,
        Start,
        End,
    }

    /// <summary>Calls a boss for an operator: moves the announced fight to this moment, or announces a new one for it.</summary>
    /// <param name="start">In universal time.</param>
    /// <param name="boss">His key; without one, the boss who is announced or whose turn it is.</param>
    /// <exception cref="InvalidOperationException">A fight is on, or there is no such boss.</exception>
    public static void Summon(Records records, DateTime start, string? boss = null) =>
        records.Together(() =>
        {
            if (records.Get(BossStarted).Truth == true)
                throw new InvalidOperationException("A fight is on.");
            var keys = BossKeys(records);
            if (keys.Count == 0 || (boss != null && !keys.Contains(boss)))
                throw new InvalidOperationException($"There is no such boss. The room has: {string.Join(", ", keys)}");

            // The players who have joined the announced fight stay joined.
            var changes = StartOf(records) == null ? NewFight(records, start) : new Changes { [TimeToStart] = Text(start) };
            if (boss != null)
                changes[SelectedBoss] = boss;
            changes.WriteTo(records);
        });

    /// <summary>When the announced or running fight begins; null when there is none.</summary>
    internal static DateTime? StartOf(Records records) =>
        DateTime.TryParseExact(
            records.Get(TimeToStart).Text,
            TimeFormat,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out var start
        )
            ? start
            : null;

    /// <summary>After a long sleep one turn ends the old fight, announces the next and, if its time has come, starts it.</summary>
    internal void Keep(Records records)
    {
        Take(Step.End, End);
        Take(Step.Announce, Announce);
        Take(Step.Start, Start);

        void Take(Step step, Action<Records> work)
        {
            if (Due(records) != step)
                return;
            records.Together(() =>
            {
                if (Due(records) == step)
                    work(records);
            });
        }
    }

    /// <summary>Places and top three of the running fight, in one update: every game rebuilds its list after each.</summary>
    internal void Recount(Records records)
    {
        if (records.Get(BossStarted).Truth == true)
            Changes.Settle(records, () => records.Get(BossStarted).Truth == true ? new Standings(records).Changes() : []);
    }

    Step Due(Records records)
    {
        var now = records.Now;
        var operators = records.In(Databases.Operators);
        if (StartOf(records) is { } start)
        {
            var clockWasSetBack =
                start > now + settings.BetweenBosses + Countdown.ClockLeeway && operators.Get(AnnouncedMark).Text == Text(start);
            if (now >= start + FightLength || clockWasSetBack)
                return Step.End;
            return now >= start && records.Get(BossStarted).Truth != true ? Step.Start : Step.None;
        }

        // An unreadable start time was written by an operator, and is left alone.
        if (records.Get(TimeToStart).ToString().Length > 0)
            return Step.None;
        var sinceLastFight = now - Moment.Parse(operators.Get(LastEndMark).ToString());
        var resultsAreOnShow =
            sinceLastFight >= TimeSpan.Zero && sinceLastFight < settings.BetweenBosses - FightLength - settings.BossNotice;
        return resultsAreOnShow || BossKeys(records).Count == 0 ? Step.None : Step.Announce;
    }

    /// <summary>
    /// Fights begin at whole multiples of <see cref="KeeperSettings.BetweenBosses"/>. One that would be running now is still announced.
    /// </summary>
    void Announce(Records records)
    {
        var rhythm = settings.BetweenBosses.Ticks;
        var start = new DateTime(((records.Now - FightLength).Ticks / rhythm + 1) * rhythm, DateTimeKind.Utc);
        NewFight(records, start).WriteTo(records);
        records.In(Databases.Operators).Set(AnnouncedMark, Text(start));
    }

    void Start(Records records)
    {
        townsfolk?.Fight(records);
        var changes = new Standings(records).Changes();
        changes[BossStarted] = true;
        changes.WriteTo(records);
    }

    /// <summary>
    /// The flag and the start time are cleared in one update.
    /// Otherwise a game would mistake the end for the wait before a new fight, and give up its place.
    /// Damage and places stay for the victory view.
    /// </summary>
    void End(Records records)
    {
        var start = StartOf(records)!.Value;
        townsfolk?.Fight(records);
        var standings = new Standings(records);
        var changes = standings.Changes();
        var boss = records.Get(Bosses).Children.FirstOrDefault(boss => boss.Key == records.Get(SelectedBoss).Text);
        if (boss != null)
            foreach (var (id, place) in standings.Deserving.Where(fighter => townsfolk?.Has(fighter.Id) != true))
                changes[$"000-MailBoxIndividual/{id}/boss-{Moment.Milliseconds(start)}"] = Letter(boss, place);
        changes[BossStarted] = false;
        changes[TimeToStart] = "";
        changes.WriteTo(records);
        records.In(Databases.Operators).Set(LastEndMark, Moment.Milliseconds(start + FightLength));
    }

    /// <summary>
    /// Selects the next boss and empties the room, because a damage total left over would join its player to the new fight unasked.
    /// </summary>
    static Changes NewFight(Records records, DateTime start)
    {
        var keys = BossKeys(records);
        var last = keys.IndexOf(records.Get(SelectedBoss).ToString());
        return new()
        {
            [Players] = null,
            [Positions] = null,
            [Tops] = null,
            [SelectedBoss] = keys[(last + 1) % keys.Count],
            [BossStarted] = false,
            [TimeToStart] = Text(start),
        };
    }

    static Changes Letter(Node boss, int place)
    {
        var tier = place switch
        {
            <= 10 => boss["rewards1_10"],
            <= 100 => boss["rewards11_100"],
            _ => boss["rewards101"],
        };
        Node[] rewards = [tier["reward1"], tier["reward2"], boss["topExtraRewards"][place.ToString(CultureInfo.InvariantCulture)]];
        var letter = new Changes { ["title"] = "boss_letter_title", ["desc"] = "boss_letter_desc" };
        foreach (var (index, reward) in rewards.SelectMany(reward => Gifts(reward.ToString())).Index())
            letter[$"reward{index + 1}"] = reward;
        return letter;
    }

    /// <summary>A letter gives one throw, egg or fruit, whatever its amount, so each one that is promised becomes a gift of its own.</summary>
    static IEnumerable<string> Gifts(string reward) =>
        reward.Length == 0 ? []
        : reward.Split(';') is [var name, var amount]
        && (name.EndsWith("_d_dice", StringComparison.Ordinal) || name.EndsWith("_egg", StringComparison.Ordinal) || name == "devil_fruit")
        && int.TryParse(amount, CultureInfo.InvariantCulture, out var count)
            ? Enumerable.Repeat($"{name};1", Math.Clamp(count, 1, MostSingles))
        : [reward];

    static List<string> BossKeys(Records records) => [.. records.Get(Bosses).Children.Select(boss => boss.Key)];

    static string Text(DateTime start) => start.ToString(TimeFormat, CultureInfo.InvariantCulture);
}
