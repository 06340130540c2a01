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

    /// <summary>What a value takes besides its path and its text.</summary>
    const int BytesAroundValue = 9;

    /// <summary>
    /// SQLite moves a longer row to pages of its own, except for its beginning. The limit is a little lower here than there, because each row has
    /// a few bytes that are not counted.
    /// </summary>
    const int LongestRow = 950;

    const int BeginningOfRow = 512;
    const int Page = 4096;

    /// <summary>Games write lines of three. With many tiny values a short line would take a lot of room.</summary>
    const int ValuesInLine = 8;

    /// <summary>As it is stored, a line takes at most so many times its limit. Whatever a game writes takes less than six times.</summary>
    const int StoredLineToLine = 8;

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
    /// Answers "done" if the writes may be made, "refused" if they break a rule, and "too often" if they are more than is left of an allowance.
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
            && (rule.Size != Size.Line || writes.All(one => IsProperLine(one.Write, now)))
            && (!rule.HasFreeName || IsOneOfFewNames(place));
        if (!isSound)
            return Outcome.Refused;
        var isCountedOtherwise = isPublicValue || rule.Size == Size.Line;
        var isInTurn =
            (isCountedOtherwise || (TakeWriting() && TakeGrowth()))
            && (rule.Size != Size.Line || tallies.TakeEntry(address, now))
            && (!isPublicValue || TakeChange());
        return isInTurn ? Outcome.Done : Outcome.TooOften;

        bool TakeWriting() => tallies.TakeWriting(address, writes.SelectMany(one => WholeLeaves(one.Write)).Sum(StoredBytesOf), now);

        bool TakeGrowth()
        {
            var growth = GrowthOf(place, writes);
            return growth == 0
                || (MayGrow(rule, isWhole) ? tallies.TakeBytes(player, address, growth, now) : tallies.TakeBytes(address, growth, now));
        }

        // With ever new names he would have as many places, so all of them count as one.
        bool TakeChange() => tallies.TakeChange(rule.HasFreeName ? $"{Paths.Parent(place)}/{player}" : place, rule.IsShared, address, now);
    }

    /// <summary>Whether one player could go on adding to the store for ever with writes like this one.</summary>
    static bool MayGrow(Rule rule, bool isWhole) => rule.Size == Size.Value && (rule.HasFreeKey || !isWhole);

    /// <summary>
    /// Writing a count or a time stamp anew adds nothing. What a write removes makes no room for others, or two that overlap would both use it.
    /// </summary>
    long GrowthOf(string place, (Write Write, Rule Rule)[] writes)
    {
        // A game writes its record in many small parts, so that is read at once.
        var present =
            writes[0].Rule.Size == Size.Record
                ? Read(place, limits.ValuesInWrite)
                : writes.SelectMany(one => Read(one.Write.Path, one.Write.Leaves.Count));
        var before = present.DistinctBy(leaf => leaf.Path).ToDictionary(leaf => leaf.Path, StoredBytesOf);
        return writes
            .SelectMany(one => WholeLeaves(one.Write))
            .Sum(leaf => Math.Max(0, StoredBytesOf(leaf) - before.GetValueOrDefault(leaf.Path)));

        IEnumerable<Leaf> Read(string path, int values) => WholeLeaves(new(path, store.Read(new(path), new(values, limits.ValueBytes))));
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

    /// <summary>
    /// Few values, and a key like those that games make. The key's time may be past, as after a machine has slept, which harms nobody.
    /// </summary>
    bool IsProperLine(Write line, DateTime now)
    {
        var key = Paths.LastKey(line.Path);
        return line.Leaves.Count <= ValuesInLine
            && WholeLeaves(line).Sum(StoredBytesOf) <= StoredLineToLine * limits.LineBytes
            && key.Length <= PushKeys.Length
            && PushKeys.TimeOf(key) <= now + Moment.ClockLeeway;
    }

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

    /// <summary>The values with their full paths, which are stored with each and may be much longer.</summary>
    static IEnumerable<Leaf> WholeLeaves(Write write) =>
        write.Leaves.Select(leaf => leaf with { Path = Paths.Join(write.Path, leaf.Path) });

    static long StoredBytesOf(Leaf leaf)
    {
        var path = Encoding.UTF8.GetByteCount(StoredPath.Of(leaf.Path));
        // A number's row also names its parent and its list. Each index has a row for it too, one with two such paths and one with three.
        return leaf.Value is string text
            ? BytesInPages(path + Encoding.UTF8.GetByteCount(text))
            : 2 * BytesInPages(3 * path) + BytesInPages(2 * path);
    }

    static long BytesInPages(long row) => row <= LongestRow ? row : BeginningOfRow + (row - BeginningOfRow + Page - 1) / Page * Page;

    static long BytesOf(Write write) => write.Leaves.Sum(BytesOf);

    static long BytesOf(Leaf leaf) =>
        Encoding.UTF8.GetByteCount(leaf.Path) + BytesAroundValue + (leaf.Value is string text ? Encoding.UTF8.GetByteCount(text) : 0);
}
