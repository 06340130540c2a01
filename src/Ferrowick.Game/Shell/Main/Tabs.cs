namespace Ferrowick;

/// <summary>The six tabs over the lists. The chosen one covers the edge of the panel, the others end behind it.</summary>
public sealed class Tabs : Canvas
{
    public const int FramesBetweenAlertChecks = 20;
    public const float Gap = 3;
    const float Margin = 18;
    const float StripHeight = 140;
    const float TabHeight = 118;

    static readonly (string Name, string Icon)[] Faces =
    [
        ("tab_buildings", "house"),
        ("tab_heroes", "helmet"),
        ("tab_upgrades", "hammer"),
        ("tab_rebirth", "ghost-dwarf"),
        ("tab_store", "chest-gold"),
        ("tab_pets", "paw"),
    ];

    public readonly Tab[] all;
    readonly ListArea[] lists;
    int chosen = -1;

    /// <summary>The <see cref="MainBehaviour.rowsVersion"/> for which the marks were last checked.</summary>
    int checkedVersion = -1;

    public Tabs(ListArea[] lists)
        : base("BottonButtons")
    {
        this.lists = lists;
        Place = ListArea.Panel with { Height = StripHeight };
        if (MainCanvas.Wide)
            Place = Place with { Anchors = new(1, 0, 1, 0) };
        var step = MainCanvas.Wide ? 116 : 174.6f;
        Children = all = [
            .. Faces.Select(
                (face, i) => new Tab(i, face.Name, $"Icons/{face.Icon}") { Place = new(Margin + i * step, 0, step - Gap, TabHeight) }
            ),
        ];
        Hub.Calls.AllRows += () => Hub.rowsVersion++;
        Hub.Calls.UpgradeBought += (_, _) => all[(int)MainScreens.UPGRADE].Hammer();
        Hub.Calls.MenuUnlocked += tab => all[tab].Unlock();
    }

    protected override void OnFrame()
    {
        all[MainBehaviour.PetsTab].Active = Hub.unlockedPetsMenu;
        if (chosen != Hub.curScreen)
            Choose(Hub.curScreen);
        // At once after a purchase, so that no mark outlives what it pointed to.
        var isDue = checkedVersion != Hub.rowsVersion || World.Current.FrameNumber % FramesBetweenAlertChecks == 0;
        if (isDue && World.Current.TimeScale <= BattleBehaviour.FastestTimeScale)
            CheckAlerts();
    }

    void Choose(int tab)
    {
        var from = chosen;
        var first = chosen < 0;
        chosen = tab;
        for (var i = 0; i < all.Length; i++)
            all[i].Chosen = i == tab;
        PetsScreenManager.Show(tab == MainBehaviour.PetsTab);
        for (var i = 0; i < lists.Length; i++)
            lists[i].Active = i == tab;
        if (!first && tab < lists.Length)
            lists[tab].SlideIn(tab > from ? 1 : -1);
    }

    /// <summary>Marks a tab: in red for what is new or free there, and else with an arrow for what the player can afford.</summary>
    void Mark(int tab, bool isNews, bool isOffer)
    {
        var mark = all[tab].alert;
        mark.Active = Hub.IsOpen(tab) && (isNews || isOffer);
        mark.Quiet = !isNews;
    }

    void CheckAlerts()
    {
        checkedVersion = Hub.rowsVersion;
        for (var i = 0; i < lists.Length; i++)
        {
            var dots = MainCanvas.instance!.alerts[i];
            lists[i].rows.CheckAlerts();
            dots.RemoveAll(dot => dot.Destroyed);
            Mark(i, isNews: dots.Exists(dot => dot is { Active: true, Quiet: false }), isOffer: dots.Exists(dot => dot.Active));
        }
        Mark(MainBehaviour.PetsTab, isNews: Hub.CanHatchAnyEgg, isOffer: Hub.HasAnyEmptyEggSlot);
    }
}
