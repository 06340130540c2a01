using System.Text;

namespace Ferrowick.Cloud;

/// <summary>How much may stand at the places that a <see cref="Rule"/> opens to players.</summary>
enum Size
{
    /// <summary>
    /// One write is limited, and all that grows there over the years. Where everybody may read it, it is as short as a line and changes a few
    /// times a second, because thousands may hear it.
    /// </summary>
    Value,

    /// <summary>What others read for each row of a list: a player's public record.</summary>
    Record,

    /// <summary>
    /// A line of a chat, a log or a feed, and a presence in the bar. Its key begins with the cloud's time: with a key of his own choice a
    /// writer could keep his line the newest for ever. How many come from one address is limited too.
    /// </summary>
    Line,
}

/// <summary>Holds one player to what he may store, in bytes and in entries. The <see cref="Rights"/> have said before that he may write there.</summary>
sealed class Quota(Store store, Tallies tallies, CallLimits limits, string player, string address)
{
    /// <summary>A fight keeps so many names of one player, who may have changed his since he joined.</summary>
    const int NamesInFight = 3;

    /// <summary>What a value takes besides its text.</summary>
    const int BytesAroundValue = 9;

    /// <summary>So many places are remembered, whichever a stranger may think of.</summary>
    const int MostRemembered = 64;

    /// <summary>What he may read, everybody may.</summary>
    static readonly Caller somebody = new("");

    /// <summary>How much stands at most at each large place where parts were written, so that it need not be read at every write.</summary>
    readonly Dictionary<string, long> mostAt = [];
    readonly HashSet<string> foughtUnder = [];
    readonly Lock gate = new();
    bool isKnown;

    /// <summary>
    /// Answers "done" if the writes may be made, "refused" if they never may, and "too often" if a later try can succeed.
    /// </summary>
    /// <param name="writes">each with the rule that allows it</param>
    public Outcome Judge(IReadOnlyList<(Write Write, Rule Rule)> writes, DateTime now)
    {
        lock (gate)
        {
            if (!IsAdmittedPlayer(now))
                return Outcome.TooOften;
            // Each name is compared with those in the store, where the others of one call are not yet.
            if (writes.Where(one => one.Rule.HasFreeName).CountBy(one => one.Rule).Any(list => list.Value > NamesInFight))
                return Outcome.Refused;
            foreach (var place in writes.GroupBy(one => one.Rule.PlaceOf(one.Write.Path)))
                if (Judge(place.Key, [.. place], now) is not Outcome.Done and var refusal)
                    return refusal;
            return Outcome.Done;
        }
    }

    bool IsAdmittedPlayer(DateTime now) =>
        isKnown = isKnown || store.Has($"{Databases.Default}/{BoardKeeper.PublicRecords}/{player}") || tallies.Admit(player, address, now);

    Outcome Judge(string place, (Write Write, Rule Rule)[] writes, DateTime now)
    {
        var rule = writes[0].Rule;
        var written = writes.Sum(one => BytesOf(one.Write));
        if (Files.Holds(place))
            return Outcome.Done;

        // Changes are counted for the place, whoever at the address makes them. So under a free key one player could use up those of another.
        var isPublicValue = rule is { Size: Size.Value, HasFreeKey: false } && Rights.MayRead(store, somebody, place);
        if (written == 0)
            return !isPublicValue || TakeChange() ? Outcome.Done : Outcome.TooOften;
        var isWhole = writes.All(one => one.Write.Path == place);
        if (isWhole)
            mostAt.Remove(place);

        var (most, mostInAll) = rule.Size switch
        {
            Size.Record => (limits.RecordBytes, limits.RecordBytes),
            Size.Value when !isPublicValue => (limits.ValueBytes, limits.BytesOfPlayer),
            _ => (limits.LineBytes, limits.LineBytes),
        };
        var isSound =
            written <= most
            && (isWhole || Fits(place, writes, written, mostInAll))
            && (rule.Size != Size.Line || IsTimely(place, now))
            && (!rule.HasFreeName || IsOneOfFewNames(place));
        if (!isSound)
            return Outcome.Refused;
        var isInTurn =
            (!MayGrow(rule, isWhole) || tallies.TakeBytes(player, address, GrowthOf(place, written, isWhole), now))
            && (rule.Size != Size.Line || tallies.TakeEntry(address, now))
            && (!isPublicValue || TakeChange());
        return isInTurn ? Outcome.Done : Outcome.TooOften;

        // With ever new names he would have as many places, so all of them count as one.
        bool TakeChange() => tallies.TakeChange(rule.HasFreeName ? $"{Paths.Parent(place)}/{player}" : place, rule.IsShared, address, now);
    }

    /// <summary>Whether writes like this one could go on adding to the store for ever. Old lines are swept out of it.</summary>
    static bool MayGrow(Rule rule, bool isWhole) => rule.Size == Size.Value && (rule.HasFreeKey || !isWhole);

    /// <summary>Writing a count or a time stamp anew adds nothing.</summary>
    long GrowthOf(string place, long written, bool isWhole)
    {
        var present = isWhole ? store.Read(new(place), new(limits.ValuesInWrite, limits.ValueBytes)) : new Reading(0);
        return present.Count == 0 ? written + place.Length : Math.Max(0, written - present.Sum(BytesOf));
    }

    /// <summary>Whether a place stays within its limit when parts of it are written.</summary>
    bool Fits(string place, (Write Write, Rule Rule)[] writes, long written, int most)
    {
        // A small record is always read, because several lines of its owner may add to it.
        var isLarge = writes[0].Rule.Size == Size.Value;
        if (isLarge && mostAt.TryGetValue(place, out var before) && before + written <= most)
        {
            mostAt[place] = before + written;
            return true;
        }
        var present = store.Read(new(place), new(limits.ValuesInAnswer, limits.BytesInAnswer));
        var replaced = writes.Select(one => one.Write.Path).ToHashSet();
        var staying = present.Where(leaf => !IsReplaced(Paths.Join(place, leaf.Path))).Sum(BytesOf);
        if (present.IsCut || staying + written > most)
            return false;
        if (mostAt.Count >= MostRemembered)
            mostAt.Clear();
        if (isLarge)
            mostAt[place] = staying + written;
        return true;

        bool IsReplaced(string path) => replaced.Contains(path) || Paths.Ancestors(path).Any(replaced.Contains);
    }

    /// <summary>A program whose machine has slept may be behind, which harms nobody.</summary>
    static bool IsTimely(string place, DateTime now) => PushKeys.TimeOf(Paths.LastKey(place)) <= now + Moment.ClockLeeway;

    bool IsOneOfFewNames(string place)
    {
        if (foughtUnder.Contains(place))
            return true;
        var list = Paths.Parent(place);
        var others = store
            .Read(new(list) { After = player + ";" }, new(Values: NamesInFight))
            .Select(leaf => Paths.Join(list, leaf.Path))
            .Count(name => name.StartsWith($"{list}/{player};", StringComparison.Ordinal) && name != place);
        if (others >= NamesInFight)
            return false;
        if (foughtUnder.Count > 2 * NamesInFight)
            foughtUnder.Clear();
        foughtUnder.Add(place);
        return true;
    }

    static long BytesOf(Write write) => write.Leaves.Sum(BytesOf);

    static long BytesOf(Leaf leaf) =>
        Encoding.UTF8.GetByteCount(leaf.Path) + BytesAroundValue + (leaf.Value is string text ? Encoding.UTF8.GetByteCount(text) : 0);
}
