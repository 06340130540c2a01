namespace Ferrowick;

/// <summary>
/// The time traveller comes every half hour from day 100 on. He walks below a row of one of the lists until the player taps him.
/// This class decides when he comes, below which row, and which visit he brings.
/// </summary>
public sealed partial class FutureTravellerBehaviour() : Single<FutureTravellerBehaviour>("Travellers")
{
    const int spawnLimit = 10;
    public const float timeToSpawnTraveller = 1800;

    static readonly int[] MeetingsForAchievements = [1, 10, 100];
    static readonly int[] tabs = [(int)MainScreens.RUBI, (int)MainScreens.HEROIS, (int)MainScreens.RENASCER, (int)MainScreens.LOJA];

    /// <summary>All who are present, also those who are leaving.</summary>
    readonly List<TravellerController> travellers = [];

    /// <summary>The tags of the visits that started locked and have been unlocked.</summary>
    public HashSet<string> unlockeds { get; set; } = [];

    /// <summary>The tags of the visits that the player has seen.</summary>
    public HashSet<string> appeareds { get; set; } = [];

    /// <summary>
    /// The tag of the open visit while its reward is still owed. A save leaves it out of the seen ones, so that it comes again if the game
    /// does not live to pay it.
    /// </summary>
    public string unpaid { get; set; } = "";

    /// <summary>The number of the next meeting, counted from 1.</summary>
    public int travellerMeetsCount
    {
        get;
        set => field = Math.Max(1, value);
    } = 1;

    /// <summary>How often the player has met him.</summary>
    public int Meetings => travellerMeetsCount - 1;

    /// <summary>Seconds since the last meeting. It starts full, so that the first traveller comes at once.</summary>
    public float currentTimeToSpawnTraveller { get; set; } = timeToSpawnTraveller;
    public static float Interval => timeToSpawnTraveller * Hub.StoreTimeTravellerTimeReduction;

    int Walking
    {
        get
        {
            var walking = 0;
            foreach (var traveller in travellers)
                if (traveller.Stays)
                    walking++;
            return walking;
        }
    }
    static int MostWalking => Hub.DoubleTraveller ? 2 : 1;

    /// <summary>Simulated time, such as the time away, counts toward the next visit.</summary>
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

    /// <summary>Calls a traveller at once, however many are present, and leads the player from the shop to him.</summary>
    public void SpawnTravellerViaScroll()
    {
        ListRow? row = null;
        for (var i = 0; i < MostWalking; i++)
            row = SpawnTraveller();
        ShopScreenManager.instance?.Close();
        if (row != null)
            Start(LeadTo(row));
    }

    static IEnumerator<Wait> LeadTo(ListRow row)
    {
        var tab = TabOf(row);
        Hub.SwitchScreen(tab);
        while (Hub.curScreen == tab && !row.Destroyed)
        {
            // The list opens with the next frame, and can be scrolled only then.
            yield return Wait.Frame;
            if (!MainCanvas.instance!.listAreas[tab].Running)
                continue;
            MainCanvas.instance.listAreas[tab].list.Centre(row);
            yield break;
        }
    }

    /// <summary>Answers the row below which he walks.</summary>
    ListRow? SpawnTraveller()
    {
        travellers.RemoveAll(traveller => traveller.Destroyed);
        if (GetRandomSpawnLocation() is not { } row)
            return null;
        var traveller = row.Guests.Add(new TravellerController());
        travellers.Add(traveller);
        if (Hub.DoubleTraveller)
            traveller.Mark(MainCanvas.instance!.tabs.all[TabOf(row)]);
        Sound("time_machine");
        Start(Comming(traveller));
        return row;
    }

    static IEnumerable<ListRow> Rows(int tab) =>
        MainCanvas.instance is { } canvas ? canvas.listAreas[tab].content.Children.OfType<ListRow>().Where(row => row.Active) : [];

    static int TabOf(ListRow row) => Array.Find(tabs, tab => Rows(tab).Contains(row));

    /// <summary>Any row, also of a list that is not open.</summary>
    static ListRow? GetRandomSpawnLocation()
    {
        var rows = tabs.SelectMany(Rows).ToList();
        return rows.Count == 0 ? null : Luck.Pick(rows);
    }

    /// <summary>
    /// The visit that is set for this meeting or was missed at an earlier one, or else a random one of those that may come.
    /// </summary>
    public TravellerDialog GetTravellerDialog() => Due ?? Luck.Pick([.. Possible]);

    /// <summary>Whether the next visit pays something, whichever it is. Then the player can see that he brings a present.</summary>
    public bool BringsPresent => Due is { } due ? due.rewardIcon.Length > 0 : Possible.All(visit => visit.rewardIcon.Length > 0);

    // A visit from the options counts as a meeting too, and may have taken the place of a set one.
    TravellerDialog? Due =>
        Array.Find(
            TravellerTable.Rows,
            visit =>
                visit.forceAppearAt > 0 && visit.forceAppearAt <= travellerMeetsCount && IsUnlocked(visit) && !appeareds.Contains(visit.tag)
        );

    IEnumerable<TravellerDialog> Possible =>
        TravellerTable.Rows.Where(visit =>
            visit.forceAppearAt == 0 && IsUnlocked(visit) && !IsUsedUp(visit) && visit.FitSpecialCondition()
        );

    bool IsUnlocked(TravellerDialog visit) => !visit.startLocked || unlockeds.Contains(visit.tag);

    bool IsUsedUp(TravellerDialog visit) => visit.appearOnce && appeareds.Contains(visit.tag);

    /// <summary>The player has opened a visit. That counts as a meeting, and the wait for the next one starts over.</summary>
    public void ProcessDialog(TravellerDialog visit)
    {
        appeareds.Add(visit.tag);
        unlockeds.UnionWith(visit.toUnlock);
        currentTimeToSpawnTraveller = 0;
        travellerMeetsCount++;
        foreach (var goal in MeetingsForAchievements)
            if (travellerMeetsCount >= goal)
                Hub.ReportAchievement($"achievement_{goal}_travellers");
    }

    /// <summary>He is silent while a screen covers the town.</summary>
    static void Sound(string name)
    {
        if (MainCanvas.instance is { OnTop: true })
            Hub.Calls.Sound(name);
    }
}
