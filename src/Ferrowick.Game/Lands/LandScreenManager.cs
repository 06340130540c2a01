namespace Ferrowick;

/// <summary>The map of the kingdom. The player drags it, zooms with the wheel, and presses a land to conquer it.</summary>
public sealed partial class LandScreenManager : Screen<LandScreenManager>
{
    /// <summary>The preference that is set once the player has been congratulated on the whole kingdom.</summary>
    const string Congratulated = "new_maxbutton";

    readonly Plain sea;
    readonly SceneObject scrollRect;
    readonly SceneObject content;
    readonly KingdomGround ground;
    readonly LandItem[] landItems;
    readonly Image ribbon;
    readonly Animator sock;

    /// <summary>The horns for which the badges of the lands were last checked.</summary>
    BigInteger horns;

    public static void Show()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new LandScreenManager());
    }

    public static void Congratulate()
    {
        var preferences = World.Current.Device.Preferences;
        if (preferences.Get(Congratulated, 0) != 0)
            return;
        preferences.Set(Congratulated, 1);
        WinScreenManager.Show("FBX/anao_espectral_grande", "new_maxbutton", "new_maxbutoon_description");
    }

    protected override void OnFirstFrame()
    {
        Reach();
        After(World.Current.Real, Leaving, CoverMainScreen);
        if (!Hub.KingdomIsWhole)
            return;
        Hub.ReportAchievement("achievement_conquer_kingdom");
        Congratulate();
    }

    protected override void OnClosing()
    {
        MainCanvas.instance!.EnableMainScreen();

        // The first closing of the map unlocks the pets.
        if (!Hub.unlockedPetsMenu)
            Hub.unlockedPetsMenu = true;
    }

    protected override void OnFrame()
    {
        sea.Opacity = board.Opacity;
        ribbon.Opacity = LandStatScreenManager.instance is { closing: false } ? 0 : 1;
        if (horns != Hub.horns)
            UpdateAllAlerts();
        FollowWheel();
        Drift();
    }

    /// <summary>Opens the lands that lie beside a conquered one, and redraws all lands.</summary>
    public void Reach()
    {
        var reached = Hub.ReachLands();
        foreach (var item in landItems)
            if (reached.Contains(item.land))
                item.Unlock();
            else
                item.Build();
        ground.FollowLands();
    }

    void UpdateAllAlerts()
    {
        horns = Hub.horns;
        foreach (var item in landItems)
            item.AlertCheck();
    }

    void FindSock()
    {
        Hub.Calls.Sound(Sfx.Press);
        sock.Play("Play");
        if (Hub.findCalcinha)
            return;
        Hub.findCalcinha = true;
        FirebaseManager.instance?.SendFindQueenPanties();
        Hub.Calls.Sound("yametekudasai");
        Hub.ReportAchievement("achievement_find_sock");
        Hub.Calls.Warning("sock_found");
    }
}
