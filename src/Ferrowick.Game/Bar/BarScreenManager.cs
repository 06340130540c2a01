using Ferrowick.Cloud;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>
/// The bar: a scene and a panel, side by side in landscape and one above the other in portrait. Outside they are the street and the
/// season's rewards; inside, the taproom and three tabs. This file opens and closes it. The door, the inside and the duels have a file each.
/// </summary>
public sealed partial class BarScreenManager : Screen<BarScreenManager>
{
    /// <summary>From the edge of the panel to what lies on it.</summary>
    public const float PanelRim = 34;

    const float MusicVolume = 0.3f;
    const float MusicComes = 2;
    const float MusicGoes = 0.4f;

    readonly BarStreet street;
    readonly SeasonPanel seasonPanel;
    readonly Taproom taproom;
    readonly BarTabs tabs;
    readonly SceneObject loadingBG;
    readonly AudioSFX barSound = new("BarSound");

    Node? appliedEvents;
    bool silencedTown;

    public static Place ScenePlace => Wide ? new(0, 0, 1180, 1080) : new(0, 0, 1080, 1010);
    public static Place PanelPlace => Wide ? new(1190, 8, 726, 1068) : new(2, 1016, 1076, 900);

    static FirebaseManager Manager => FirebaseManager.instance!;

    public static void Show()
    {
        if (instance is not null)
            return;
        if (!Manager.ValidUser)
        {
            Hub.Calls.Warning("cant_validade_user_small");
            return;
        }
        Hub.Calls.Sound(Sfx.Press);
        Open(new BarScreenManager()).ApplyWorldEvents();
    }

    BarScreenManager()
        : base("BarScreen", new Plain("BaseScreen", new(0x3A, 0x28, 0x3C)) { Place = Place.Fill })
    {
        var scene = ScenePlace;
        var seam = Wide ? new Place(scene.Width - 3, 0, 6, scene.Height) : new Place(0, scene.Height - 3, scene.Width, 6);
        board.Add(
            new SceneObject("Frame")
            {
                Place = Wide ? Place.At(0.5f, 0.5f, 1920, 1080) : Place.At(0.5f, 0.5f, 1080, 1920),
                Children =
                [
                    new SceneObject("Scene")
                    {
                        Place = scene,
                        Clips = true,
                        Children = [taproom = new(LeaveBar) { Active = false }, street = new(EnterBar)],
                    },
                    new Plain("Seam", Type.Ink) { Place = seam },
                    seasonPanel = new() { Place = PanelPlace },
                    tabs = new(SwitchScreen) { Place = PanelPlace, Active = false },
                    Cross(Wide ? new(1822, 12, 84, 84) : new(972, 20, 84, 84), Close),
                ],
            }
        );
        loadingBG = board.Add(
            new Plain("LoadingBG", new(0x1C, 0x15, 0x30, 140))
            {
                Place = Place.Fill,
                Active = false,
                Children = [new SceneObject("Middle") { Place = Place.At(0.5f, 0.5f, 140, 140), Children = [new WaitingRing(0, 0, 140)] }],
            }
        );
        Add(barSound);
        Add(new PVPSeasonController());
    }

    /// <summary>False between two seasons, when the guard stands at the door.</summary>
    public bool CanEnterBar { get; private set; } = true;

    public Hall Hall => tabs.hall;

    /// <summary>Where won points fly.</summary>
    public Counter meatRect => taproom.myRankScore;

    protected override bool Zooms => false;

    protected override void OnFirstFrame() =>
        After(
            World.Current.Real,
            Leaving,
            () =>
            {
                if (!closing)
                    MainCanvas.instance!.DisableMainScreen();
            }
        );

    protected override void OnFrame()
    {
        if (appliedEvents != Manager.WorldEventsSnapshot)
            ApplyWorldEvents();
        if (!closing)
            PlayMusic();
    }

    void ApplyWorldEvents()
    {
        appliedEvents = Manager.WorldEventsSnapshot;
        if (appliedEvents?["CanEnterBar"] is { Exists: true } setting)
            CanEnterBar = setting.ToString() != "False";
        OnBarChangeState();
        seasonPanel.ApplyPreset(appliedEvents?["BarPreset"].ToString() ?? "");
        street.SetBoardAlerts(BountyBoard.HasNews);
        Hall.ShowVastoLord(Manager.GetCurrentVastoLord());
    }

    /// <summary>Whoever is inside when the bar opens or closes finds himself on the street again.</summary>
    void OnBarChangeState()
    {
        street.ShowGuard(!CanEnterBar);
        seasonPanel.ShowOpen(CanEnterBar);
        if (CanEnterBar ? !insideBarOffline : !insideBar)
            return;
        LeaveBar();
        PvpBattleManager.instance?.CloseBattle();
    }

    /// <summary>
    /// The bar's music is heard inside, except during a duel. It is looked at in every frame, because the screens
    /// that open over the bar give the town its music back when they close.
    /// </summary>
    void PlayMusic()
    {
        var wanted = insideBar && !Duelling;
        if (wanted && !barSound.playing)
        {
            barSound.Play("Sounds/BGM/Bar", MusicVolume, fadeStart: true);
            barSound.FadeTo(MusicVolume, MusicComes);
        }
        else if (!wanted && barSound.playing)
            barSound.FadeTo(0, MusicGoes);

        if (insideBar && MainMusic.instance is { audioSource.playing: true } town)
        {
            town.UnpriorizeMusic();
            silencedTown = true;
        }
        else if (!insideBar && silencedTown)
        {
            MainMusic.instance?.PriorizeMusic();
            silencedTown = false;
        }
    }

    protected override void OnClosing()
    {
        insideBar = false;
        PlayMusic();
        Manager.UnlickBar();
        Manager.topJogadoresBar.Clear();
        if (LandScreenManager.instance is null)
            MainCanvas.instance!.EnableMainScreen();
    }
}
