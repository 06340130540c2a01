namespace Ferrowick.Cloud;

/// <summary>
/// Sweeps out what the games write and never remove: old presence, old lines of chats and feeds, and time stamps. It walks through the
/// lists page by page, so it also clears one that an earlier server has let grow without limit.
/// </summary>
sealed class Broom(KeeperSettings settings)
{
    const string TimeStamps = "ServerTime";
    const int RemovedTogether = 500;

    /// <summary>In letters. No game has ever written a line of a quarter of that.</summary>
    const int LongestLine = 8 * 1024;

    static readonly string[] Chats = ["000-GlobalChat", "000-SecretChat/ChatBody"];
    static readonly string[] Feeds = ["Events/ConsoleUsers", "Events/ConsolePurchases", "Events/DevilFruits"];

    /// <summary>A stamp is read back within seconds.</summary>
    static readonly TimeSpan StampLasts = TimeSpan.FromHours(1);

    public void Sweep(Records records)
    {
        Remove(records, Townsfolk.Hall, entry => IsStale(records, entry["timestamp"], settings.PresenceLasts));
        Remove(records, TimeStamps, stamp => IsStale(records, stamp, StampLasts));
        foreach (var chat in Chats)
            KeepNewest(records, chat, settings.ChatLines, line => Moment.Parse(line["timestamp"].ToString()), DateAnew);
        foreach (var feed in Feeds)
            KeepNewest(records, feed, settings.FeedLines, line => PushKeys.TimeOf(line.Key), MoveToPresent);
    }

    /// <summary>A stamp that is missing or far in the future counts as stale too, or its record would stay for ever.</summary>
    static bool IsStale(Records records, Node stamp, TimeSpan lasts) =>
        Moment.Parse(stamp.ToString()) is not { } moment || (records.Now - moment).Duration() > lasts;

    /// <summary>
    /// Removes all but the newest lines. Lines that are too long go however new they are, because they would keep everybody from reading
    /// the others. Lines from a time in which the clock was ahead would stay the newest until that time has come, so they are put right.
    /// </summary>
    static void KeepNewest(
        Records records,
        string list,
        int most,
        Func<Node, DateTime?> timeOf,
        Action<Changes, string, Node, Records> putRight
    )
    {
        var latest = records.Now + Moment.ClockLeeway;
        var corrections = new Changes();
        List<string> leaving = [];
        var newest = new PriorityQueue<string, DateTime>();
        foreach (var line in records.Walk(list))
        {
            if (LengthOf(line) > LongestLine)
                leaving.Add(line.Key);
            else if (timeOf(line) > latest && corrections.Count < RemovedTogether)
                putRight(corrections, list, line, records);
            else
                newest.Enqueue(line.Key, timeOf(line) ?? DateTime.MinValue);
            if (newest.Count > most)
                leaving.Add(newest.Dequeue());
        }
        Remove(records, list, leaving);
        corrections.WriteTo(records);
    }

    static void DateAnew(Changes corrections, string chat, Node line, Records records) =>
        corrections[$"{chat}/{line.Key}/timestamp"] = Moment.Milliseconds(records.Now);

    /// <summary>The lines of a feed are dated by their keys alone.</summary>
    static void MoveToPresent(Changes corrections, string feed, Node line, Records records)
    {
        corrections[$"{feed}/{line.Key}"] = null;
        corrections[$"{feed}/{records.NextKey()}"] = line.Value;
    }

    static int LengthOf(Node node) => node.Text?.Length ?? node.Children.Sum(LengthOf);

    static void Remove(Records records, string list, Func<Node, bool> isLeaving) =>
        Remove(records, list, records.Walk(list).Where(isLeaving).Select(child => child.Key));

    static void Remove(Records records, string list, IEnumerable<string> keys)
    {
        foreach (var some in keys.Chunk(RemovedTogether))
        {
            var removals = new Changes();
            foreach (var key in some)
                removals[$"{list}/{key}"] = null;
            removals.WriteTo(records);
        }
    }
}
