using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The game's side of the cloud. It comes up beside the game: nobody waits for it. Its databases take questions from the first moment; what needs the player's name or a network tests <see cref="initializedDatabase"/> first.
/// </summary>
public sealed partial class FirebaseManager : Single<FirebaseManager>
{
    const float BetweenTries = 1,
        BetweenListeners = 0.25f,
        BetweenLooks = 1;

    readonly Device device = World.Current.Device;
    readonly CloudService cloud;

    public Database database { get; }
    public Database mainDatabase { get; }
    public Database forestDatabase { get; }
    public Database neveDatabase { get; }
    public Database multiplayerSettingsDatabase { get; }
    public Database storage { get; } // whole files, as bytes

    public bool initializingAll { get; private set; }
    public bool initialized { get; private set; } // the cloud has answered once
    public bool initializedStorage { get; private set; }
    public bool initializedDatabase { get; private set; } // and there is a network and a player

    public FirebaseManager()
        : base("FirebaseManager")
    {
        var world = World.Current;
        cloud = new(device.Cloud, world.Post, () => device.Now().ToUniversalTime())
        {
            Trouble = error =>
            {
                if (error is not (System.Data.Common.DbException or IOException or UnauthorizedAccessException))
                    world.Report(error, this); // else a disk's trouble, and the game goes on
            },
        };
        database = cloud.Open("default");
        mainDatabase = cloud.Open("Main");
        forestDatabase = cloud.Open("Floresta");
        neveDatabase = cloud.Open("Neve");
        multiplayerSettingsDatabase = cloud.Open("MultiplayerSettings");
        storage = cloud.Open("Storage");
        database.Get("000-WorldEvents", _ => { }); // opens the file while the town is built
        Task.Run(device.Online); // the first time it takes a frame or two
    }

    /// <summary>Whether something that was asked is still under way.</summary>
    public bool Busy => cloud.Busy;

    public bool Reachable => Authenticated && !Hub.forceOffline && device.Online();

    protected override void OnFirstFrame()
    {
        Start(InitializeAll());
        Every(BetweenLooks, BetweenLooks, cloud.Refresh); // what other players' windows have written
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
        TellWorldEvents();
        database.Listen("000-WorldEvents", OnWorldEvents);
    }

    /// <summary>Waits for what is under way, though not for ever.</summary>
    public void Close() => cloud.Close();
}
