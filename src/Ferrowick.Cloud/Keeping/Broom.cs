namespace Ferrowick.Cloud;

/// <summary>Sweeps out what the games write and never remove: old presence, old lines of the chats, and time stamps.</summary>
sealed class Broom(KeeperSettings settings)
{
    const string TimeStamps = "ServerTime";
    static readonly string[] Chats = ["000-GlobalChat", "000-SecretChat/ChatBody"];

    /// <summary>A stamp is read back within seconds.</summary>
    static readonly TimeSpan StampLasts = TimeSpan.FromHours(1);

    public void Sweep(Records records)
    {
        Remove(records, Townsfolk.Hall, entries => entries.Where(entry => IsStale(entry["timestamp"], settings.PresenceLasts)));
        Remove(records, TimeStamps, stamps => stamps.Where(stamp => IsStale(stamp, StampLasts)));
        foreach (var chat in Chats)
            Remove(records, chat, lines => lines.OrderBy(line => line["timestamp"].Number).SkipLast(settings.ChatLines));

        // A stamp that is missing or far in the future counts as stale too, or its record would stay for ever.
        bool IsStale(Node stamp, TimeSpan lasts) =>
            Moment.Parse(stamp.ToString()) is not { } moment || (records.Now - moment).Duration() > lasts;
    }

    static void Remove(Records records, string parent, Func<IEnumerable<Node>, IEnumerable<Node>> choose)
    {
        var removals = new Changes();
        foreach (var child in choose(records.Get(parent).Children))
            removals[$"{parent}/{child.Key}"] = null;
        removals.WriteTo(records);
    }
}
