using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The game's side of the cloud. It comes up beside the game, and nobody waits for it. Its databases take questions from the first
/// moment; what needs a player who has signed in tests <see cref="initializedDatabase"/> first.
/// </summary>
public sealed partial class FirebaseManager : Single<FirebaseManager>
{
    const float BetweenTries = 1;
    const float BetweenListeners = 0.25f;
    const float BetweenRefreshes = 1;

    readonly Device device = World.Current.Device;

    public CloudService cloud { get; }
    public Database database { get; }
    public Database mainDatabase { get; }
    public Database forestDatabase { get; }
    public Database neveDatabase { get; }
    public Database multiplayerSettingsDatabase { get; }
    public Files storage { get; }

    public bool initializingAll { get; private set; }

    /// <summary>The cloud has answered once.</summary>
    public bool initialized { get; private set; }
    public bool initializedStorage { get; private set; }

    /// <summary>The cloud has answered, and the player has signed in.</summary>
    public bool initializedDatabase { get; private set; }

    /// <param name="place">where the cloud runs; without one, where the device says</param>
    public FirebaseManager(ICloud? place = null)
        : base("FirebaseManager")
    {
        var world = World.Current;
        player = Task.Run(() => device.Folder is { } folder ? Identity.Open(folder) : Identity.Create());
        cloud = new(place ?? CloudChoice.CloudOf(device), player, world.Post)
        {
            Trouble = error =>
            {
                // The game goes on without what a disk or a server denies it. All else is a fault of ours.
                if (error is not (System.Data.Common.DbException or IOException or UnauthorizedAccessException or RefusedException))
                    world.Report(error, this);
            },
        };
        database = cloud.Open(Databases.Default);
        mainDatabase = cloud.Open(Databases.Main);
        forestDatabase = cloud.Open(Databases.Forest);
        neveDatabase = cloud.Open(Databases.Snow);
        multiplayerSettingsDatabase = cloud.Open(Databases.MultiplayerSettings);
        storage = new(cloud);

        // This opens the file while the town is built.
        database.Get("000-WorldEvents", _ => { });
    }

    /// <summary>Whether there is a network, as far as the game cares: whether the cloud answers.</summary>
    public static bool CloudAnswers => instance is { cloud.Answers: true };

    /// <summary>Whether something that was asked is still under way.</summary>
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
    }

    public IEnumerator<Wait> InitializeAll()
    {
        if (initializingAll || initializedDatabase)
            yield break;
        initializingAll = true;
        while (!initialized)
        {
            bool? answered = null;
            database.Get("000-WorldEvents", node => answered = node != null);
            yield return Wait.Until(() => answered != null);
            initialized = answered == true;
            if (!initialized)
                yield return Wait.RealSeconds(BetweenTries);
        }
        while (!Reachable)
            yield return Wait.RealSeconds(BetweenTries);
        initializedStorage = initializedDatabase = true;
        initializingAll = false;
        Start(InitializeRealtimeDatabase());
    }

    /// <summary>One listener after the other, so that no frame gets all their first answers.</summary>
    IEnumerator<Wait> InitializeRealtimeDatabase()
    {
        yield return Wait.RealSeconds(BetweenListeners);
        database.Listen("000-WorldEvents", OnWorldEvents);
        Start(ListenToBar());
        ListenToChestLog();
        Start(ListenToLetters());
        Start(CheckBossJoin());
        yield return Wait.For(Start(ListenToChats()));
    }

    /// <summary>Waits for what is under way, though not for ever.</summary>
    public void Close()
    {
        KeepIdentity();
        cloud.Close();
    }
}
