using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Who is in the bar. Every visit adds an entry, which stays when the player leaves and counts for two hours.</summary>
public sealed partial class FirebaseManager
{
    const string PlayersOnBar = "000-Bar/PlayersOnBar";
    const int NewestEntries = 60;
    static readonly TimeSpan Visit = TimeSpan.FromHours(2);

    Listener? barArrivals;

    /// <summary>Adds a fresh entry of the player, in the place of <paramref name="currentPushKey"/> if he has one.</summary>
    /// <param name="sucess">hears whether it was written, and its key</param>
    public void SendEnteredBar(Action<bool, string> sucess, string currentPushKey)
    {
        if (!initialized)
            return;
        var key = "";
        var entry = BarSocialPlayer.Of(GetUserID, ServerTime.Stamp, Hub.maxDailyPvpBattle);
        key = database.Push(
            PlayersOnBar,
            entry.updates.ToDictionary(field => field.Key, object? (field) => field.Value),
            written =>
            {
                // A cloud that is too busy for the new entry must not lose the old one, or the guest would be gone.
                if (written)
                    RemoveEnteredBarOldEntry(currentPushKey);
                sucess(written, key);
            }
        );
    }

    void RemoveEnteredBarOldEntry(string pushKey)
    {
        if (pushKey.Length > 0)
            database.Remove($"{PlayersOnBar}/{pushKey}");
    }

    /// <summary>Answers with the others of the last two hours, each once, the newest first. A failed read gives no answer.</summary>
    /// <param name="myPushKey">the player's present entry. His older ones are removed on the way</param>
    public void PegarInformacoesDoPlayerNoBar(Func<string> myPushKey, Action<List<BarSocialPlayer>> callback)
    {
        if (initialized)
            Start(TimeFetcher.GetUtcTimeCoroutine(ReadEntries, noFail: false));

        void ReadEntries(DateTime now) =>
            database.Get(
                new Query(PlayersOnBar) { ByChild = "timestamp", Last = NewestEntries },
                entries =>
                {
                    if (entries is not null)
                        callback(PresentPlayers(entries, now - Visit, myPushKey()));
                }
            );
    }

    List<BarSocialPlayer> PresentPlayers(IEnumerable<Node> oldestFirst, DateTime since, string myPushKey)
    {
        var cutOff = Moment.Milliseconds(since);
        var entries = oldestFirst.Reverse().Select(BarSocialPlayer.FromEntry).OfType<BarSocialPlayer>().ToList();
        foreach (var old in entries.Where(entry => entry.Uid == GetUserID && entry.pushUID != myPushKey))
            RemoveEnteredBarOldEntry(old.pushUID);
        return
        [
            .. entries
                .Where(entry => entry.Uid != GetUserID && entry.Timestamp >= cutOff)
                .DistinctBy(entry => entry.Uid)
                .OrderByDescending(entry => entry.Timestamp),
        ];
    }

    /// <summary>Tells the newest entry at once, and then every other player who comes in.</summary>
    public void LinkBar(Action<BarSocialPlayer> arrived)
    {
        UnlickBar();
        if (initialized)
            barArrivals = database.ListenForNew(new Query(PlayersOnBar) { Last = 1 }, OnPlayerEnterInBar);

        void OnPlayerEnterInBar(Node entry)
        {
            if (BarSocialPlayer.FromEntry(entry) is { } player)
                arrived(player);
        }
    }

    public void UnlickBar()
    {
        barArrivals?.Stop();
        barArrivals = null;
    }
}
