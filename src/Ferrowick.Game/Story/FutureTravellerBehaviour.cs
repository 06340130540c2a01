namespace Ferrowick;

/// <summary>
/// The time traveller comes every half hour from day 100 on. He walks on a row of one of the lists until the player taps him.
/// Here stands when he comes, where to, and what he says; how he walks stands in the file beside this one.
/// </summary>
public sealed partial class FutureTravellerBehaviour() : Single<FutureTravellerBehaviour>("Travellers")
{
    const int spawnLimit = 10;
    public const float timeToSpawnTraveller = 1800;

    readonly List<TravellerController> travellers = []; // also those who are leaving

    public HashSet<string> unlockeds { get; set; } = [];
    public HashSet<string> appeareds { get; set; } = [];
    public int travellerMeetsCount
    {
        get;
        set => field = Math.Max(1, value);
    } = 1; // the number of the next meeting

    /// <summary>Seconds since the last one. A new player waits for none.</summary>
    public float currentTimeToSpawnTraveller { get; set; } = timeToSpawnTraveller;
    public static float Interval => timeToSpawnTraveller * Hub.StoreTimeTravellerTimeReduction;

    int Walking
    {
        get
        {
            var walking = 0;
            foreach (var traveller in travellers)
                if (traveller is { Destroyed: false, forceGoAway: false })
                    walking++;
            return walking;
        }
    }
    static int MostWalking => Hub.DoubleTraveller ? 2 : 1;

    /// <summary>Time that was played at once counts for his next visit too.</summary>
    public void Waited(double seconds) => currentTimeToSpawnTraveller += (float)seconds;

    protected override void OnFrame()
    {
        if (!Hub.unlockTraveller || !Hub.isSecureToSave || Walking >= MostWalking)
            return;
        currentTimeToSpawnTraveller += World.Current.Game.Delta;
        if (currentTimeToSpawnTraveller < Interval)
            return;
        for (var i = Walking; i < MostWalking && travellers.Count(traveller => !traveller.Destroyed) < spawnLimit; i++)
            SpawnTraveller();
    }

    /// <summary>One comes at once, however many there are.</summary>
    public void SpawnTravellerViaScroll()
    {
        for (var i = 0; i < MostWalking; i++)
            SpawnTraveller();
    }

    void SpawnTraveller()
    {
        travellers.RemoveAll(traveller => traveller.Destroyed);
        if (GetRandomSpawnLocation() is not { } row)
            return;
        var traveller = row.Add(new TravellerController());
        travellers.Add(traveller);
        if (Hub.DoubleTraveller)
            traveller.Mark(MainCanvas.instance!.tabs.all[TabOf(row)]);
        Sound("time_machine");
        Start(Comming(traveller));
    }

    static readonly int[] tabs = [(int)MainScreens.RUBI, (int)MainScreens.HEROIS, (int)MainScreens.RENASCER, (int)MainScreens.LOJA];

    static IEnumerable<ListRow> Rows(int tab) =>
        MainCanvas.instance is { } canvas ? canvas.listAreas[tab].content.Children.OfType<ListRow>().Where(row => row.Active) : [];

    static int TabOf(ListRow row) => Array.Find(tabs, tab => Rows(tab).Contains(row));

    /// <summary>Any row, also of a list that is not open.</summary>
    static ListRow? GetRandomSpawnLocation()
    {
        var rows = tabs.SelectMany(Rows).ToList();
        return rows.Count == 0 ? null : World.Current.Device.Random.Pick(rows);
    }

    // What he says

    /// <summary>The visit of this meeting, or else one by chance.</summary>
    public TravellerDialog GetTravellerDialog()
    {
        bool Open(TravellerDialog visit) => !visit.startLocked || unlockeds.Contains(visit.tag);
        return Array.Find(TravellerTable.Rows, visit => visit.forceAppearAt == travellerMeetsCount && Open(visit))
            ?? World.Current.Device.Random.Pick([
                .. TravellerTable.Rows.Where(visit =>
                    visit.forceAppearAt == 0
                    && Open(visit)
                    && !(visit.appearOnce && appeareds.Contains(visit.tag))
                    && visit.FitSpecialCondition()
                ),
            ]);
    }

    /// <summary>The player hears it: that counts as a meeting, and the next one is a whole interval away.</summary>
    public void ProcessDialog(TravellerDialog visit)
    {
        appeareds.Add(visit.tag);
        unlockeds.UnionWith(visit.toUnlock);
        currentTimeToSpawnTraveller = 0;
        travellerMeetsCount++;
        foreach (var meetings in (ReadOnlySpan<int>)[1, 10, 100])
            if (travellerMeetsCount >= meetings)
                Hub.ReportAchievement($"achievement_{meetings}_travellers");
    }

    static void Sound(string name)
    {
        if (MainCanvas.instance is { OnTop: true })
            Hub.Calls.Sound(name);
    }
}
