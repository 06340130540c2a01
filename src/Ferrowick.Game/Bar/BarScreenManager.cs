using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The bar: a scene and a panel, side by side in landscape and one above the other in portrait. Outside they are the street and the
/// season's rewards; inside, the taproom and three tabs. This file opens and closes it. The door and the duels have a file each.
/// </summary>
public sealed partial class BarScreenManager : Screen<BarScreenManager>
{
    // From the panel's edges to its pages: at the sides, at the top where the tabs or the ribbon are, and at the bottom.
    const float PanelRim = 34;
    const float PageTop = 136;
    const float BelowPage = 36;

    const float Seam = 6;
    const float RingSide = 140;
    const float MusicVolume = 0.3f;

    // In seconds.
    const float UntilOpaque = 0.4f;
    const float MusicComes = 2;
    const float MusicGoes = 0.4f;

    readonly SceneObject scene;
    readonly SceneObject panel;
    readonly BarStreet street;
    readonly SceneObject loadingBG;
    readonly AudioSFX barSound = new("BarSound");

    Node? appliedEvents;
    bool silencedTown;

    public static Place ScenePlace => Wide ? new(0, 0, 1180, 1080) : new(0, 0, 1080, 1010);
    public static Place PanelPlace => Wide ? new(1190, 8, 726, 1068) : new(2, 1016, 1076, 900);

    /// <summary>The part of the panel that its pages fill.</summary>
    public static Place PagePlace => new(PanelRim, PageTop, PanelPlace.Width - 2 * PanelRim, PanelPlace.Height - PageTop - BelowPage);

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
        PVPSeasonController.instance!.LoadSeason();
    }

    BarScreenManager()
        : base("BarScreen", new Plain("BaseScreen", new(0x3A, 0x28, 0x3C)) { Place = Place.Fill })
    {
        var (width, height) = (ScenePlace.Width, ScenePlace.Height);
        var seam = Wide ? new Place(width - Seam / 2, 0, Seam, height) : new Place(0, height - Seam / 2, width, Seam);
        board.Add(
            new SceneObject("Frame")
            {
                Place = Wide ? Place.At(0.5f, 0.5f, 1920, 1080) : Place.At(0.5f, 0.5f, 1080, 1920),
                Children =
                [
                    scene = new("Scene")
                    {
                        Place = ScenePlace,
                        Clips = true,
                        Children = [street = new(EnterBar)],
                    },
                    new Plain("Seam", Lettering.Ink) { Place = seam },
                    panel = new("Panel") { Place = PanelPlace },
                    Wide ? new CloseCross(1822, 12) { Does = Close } : new CloseCross(972, 20) { Does = Close },
                ],
            }
        );
        loadingBG = board.Add(
            new Plain("LoadingBG", new(0x1C, 0x15, 0x30, 140))
            {
                Place = Place.Fill,
                Active = false,
                Children =
                [
                    new SceneObject("Middle")
                    {
                        Place = Place.At(0.5f, 0.5f, RingSide, RingSide),
                        Children = [new WaitingRing(0, 0, RingSide)],
                    },
                ],
            }
        );
        Add(barSound);
    }

    /// <summary>False between two seasons, when the guard stands at the door.</summary>
    public bool CanEnterBar { get; private set; } = true;

    public Hall Hall => Tabs.hall;

    /// <summary>Where won points fly.</summary>
    public Counter meatRect => Taproom.myRankScore;

    protected override bool Zooms => false;

    // Building the whole bar at once would hold up a frame. So it opens with the street alone, and each of these three is built
    // in a later frame of its own, or at its first use if that comes sooner.

    SeasonPanel SeasonPanel => field ??= panel.Add(new SeasonPanel { Place = Place.Fill });

    Taproom Taproom => field ??= BuildTaproom();

    BarTabs Tabs => field ??= panel.Add(new BarTabs(SwitchScreen) { Place = Place.Fill, Active = false });

    Taproom BuildTaproom()
    {
        var taproom = scene.Add(new Taproom(LeaveBar) { Active = false });
        taproom.Index = street.Index;
        return taproom;
    }

    protected override void OnFirstFrame() => Start(FinishOpening());

    IEnumerator<Wait> FinishOpening()
    {
        yield return Wait.Frame;
        _ = SeasonPanel;
        yield return Wait.RealSeconds(UntilOpaque);
        CoverMainScreen();
        _ = Taproom;
        yield return Wait.Frame;
        _ = Tabs;
    }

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
        CanEnterBar = appliedEvents?["CanEnterBar"].ToString() != "False";
        OnBarChangeState();
        street.SetBoardAlerts(BountyBoard.HasNews);
        if (insideBar)
            Hall.ShowVastoLord(Manager.GetCurrentVastoLord());
    }

    /// <summary>A player who is inside when the bar opens or closes is put back on the street.</summary>
    void OnBarChangeState()
    {
        street.ShowGuard(!CanEnterBar);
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
        var wanted = insideBar && !DuelIsOpen;
        if (wanted && !barSound.playing)
        {
            barSound.Play("Sounds/BGM/Bar", MusicVolume, fadeStart: true);
            barSound.FadeTo(MusicVolume, MusicComes);

            // Making the duel's music takes much memory for a moment, and so does opening a duel. So the music is made now.
            World.Current.Sounds.Find(PvpBattleManager.Theme)?.Want();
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
        if (LandScreenManager.instance is null)
            MainCanvas.instance!.EnableMainScreen();
    }
}
