using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The game's side of the cloud. It connects in the background, and the game never waits for it. Its databases take calls from the
/// first moment; code that needs a signed-in player tests <see cref="initializedDatabase"/> first.
/// </summary>
public sealed partial class FirebaseManager : Single<FirebaseManager>
{
    // In seconds
    const float BetweenTries = 1;
    const float BetweenListeners = 0.25f;
    const float BetweenRefreshes = 1;

    readonly Device device = World.Current.Device;

    public CloudService cloud { get; }
    public Database database { get; }
    Database mainDatabase { get; }
    Database forestDatabase { get; }
    Database neveDatabase { get; }
    Database multiplayerSettingsDatabase { get; }
    public Files storage { get; }

    /// <summary>For writes that must not get lost on a bad line.</summary>
    public Outbox outbox { get; }

    /// <summary>The cloud has answered once.</summary>
    public bool initialized { get; private set; }

    /// <summary>The cloud has answered, and the player has signed in.</summary>
    public bool initializedDatabase { get; private set; }

    /// <param name="place">where the cloud runs; without one, <see cref="CloudChoice"/> decides</param>
    public FirebaseManager(ICloud? place = null)
        : base("FirebaseManager")
    {
        var world = World.Current;
        wasHere = device.Preferences.Has(LastSeasonKey);
        wasElsewhere = device.Preferences.Keys.Any(key => key.StartsWith(LastSeason, StringComparison.Ordinal) && key != LastSeasonKey);
        player = Task.Run(() => device.Folder is { } folder ? Identity.Open(folder) : Identity.Create());
        cloud = new(place ?? CloudChoice.CloudOf(device), player, world.Post)
        {
            Trouble = error =>
            {
                if (error is RecordsBegunException begun)
                {
                    restoring?.Stop();
                    restoring = Start(RestoreOwnCloud(begun));
                    return;
                }
                if (SqliteStore.IsWriteProtected(error))
                    lastRefusalByOwnFile = world.Real.Now;

                // The game plays on when a disk or a server refuses something. Any other error is a bug, and is reported.
                if (!Disk.IsTrouble(error) && error is not (System.Data.Common.DbException or RefusedException))
                    world.Report(error, this);
            },
        };
        database = cloud.Open(Databases.Default);
        mainDatabase = cloud.Open(Databases.Main);
        forestDatabase = cloud.Open(Databases.Forest);
        neveDatabase = cloud.Open(Databases.Snow);
        multiplayerSettingsDatabase = cloud.Open(Databases.MultiplayerSettings);
        storage = new(cloud);
        outbox = new(device.Preferences, () => OwnPreference("Unsent"), database, () => initializedDatabase && Reachable)
        {
            MakeAnew = PvpRank.Moved,
        };

        // A first call makes the cloud open its file or connection while the town is still being built.
        database.Get(WorldEventsPath, _ => { });
    }

    /// <summary>Whether there is a network, as far as the game cares: whether the cloud answers.</summary>
    public static bool CloudAnswers => instance is { cloud.Answers: true };

    /// <summary>Whether a call to the cloud is still waiting for its answer.</summary>
    public bool Busy => cloud.Busy;

    public bool Reachable => Authenticated && !Hub.forceOffline && cloud.Answers;

    protected override void OnFirstFrame()
    {
        Start(InitializeAll());
        Start(WarnOfCloud());
        Start(ReportFirstOpen());
        cloud.Refresh();
        Every(BetweenRefreshes, BetweenRefreshes, cloud.Refresh);
        Every(BetweenRefreshes, BetweenRefreshes, KeepIdentity);
        Every(BetweenRefreshes, BetweenRefreshes, outbox.Send);
    }

    /// <summary>Asks until the cloud answers and the player is signed in, and then starts the listeners.</summary>
    IEnumerator<Wait> InitializeAll()
    {
        while (!initialized)
        {
            bool? answered = null;
            database.Get(WorldEventsPath, node => answered = node != null);
            yield return Wait.Until(() => answered != null);
            initialized = answered == true;
            if (!initialized)
                yield return Wait.RealSeconds(BetweenTries);
        }
        while (!Reachable)
            yield return Wait.RealSeconds(BetweenTries);
        initializedDatabase = true;
        Start(InitializeRealtimeDatabase());
    }

    /// <summary>The listeners start a moment later, so that their first answers do not crowd the frames of the start-up.</summary>
    IEnumerator<Wait> InitializeRealtimeDatabase()
    {
        yield return Wait.RealSeconds(BetweenListeners);
        database.Listen(WorldEventsPath, OnWorldEvents);
        Start(ListenToBar());
        ListenToChestLog();
        Start(ListenToLetters());
        Start(CheckBossJoin());
        yield return Wait.For(Start(ListenToChats()));
    }

    /// <summary>Closes the cloud, after a limited wait for the calls that are still under way.</summary>
    public void Close()
    {
        KeepIdentity();
        cloud.Close();
    }
}
