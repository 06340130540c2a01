using SkiaSharp;

namespace Ferrowick;

/// <summary>The kingdom from above. The player pulls it about, turns the wheel to see more of it, and presses a land to conquer it.</summary>
public sealed class LandScreenManager : Screen<LandScreenManager>
{
    const float Coast = 300,
        Across = (2 * KingdomMap.Rings + 1) * LandItem.Pitch + 2 * Coast;
    const float Near = 1.5f,
        Far = 0.5f,
        Notch = 0.1f;
    const float StillATap = 10; // units that a finger may move
    const string Whole = "new_maxbutton"; // in the preferences: the player was told that the kingdom is whole
    static readonly SKColor Sea = new(0x3E, 0x8F, 0xB4);

    readonly Plain sea;
    readonly SceneObject scrollRect,
        content;
    readonly LandItem[] landItems;
    readonly Image mainLand;
    readonly Animator sock;

    float zoomValue = 1,
        pulled;
    Vector2 speed;
    bool held;
    BigInteger horns;
    Routine? focusing;

    /// <summary>The press has become a pull: the land below it stays as it is.</summary>
    public bool lastTouchMoved { get; private set; }

    public static void Show()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new LandScreenManager());
    }

    LandScreenManager()
        : base("LandScreenManager", new SceneObject("Map") { Place = Place.Fill })
    {
        Button lost;
        var coarse = Math.Max(1, World.Current.Stage.Scale); // on a large screen the ground alone would fill 130 MB
        Add(sea = new Plain("Sea", Sea) { Place = Place.Fill }).Index = 1;
        board.Add(
            scrollRect = new SceneObject("Scroll")
            {
                Place = Place.At(0.5f, 0.5f, Across, Across),
                Children =
                [
                    content = new SceneObject("Content")
                    {
                        Place = Place.Fill,
                        Children =
                        [
                            new Image("Kingdom", "Art/kingdom")
                            {
                                Place = Place.At(0.5f, 0.5f, Across / coarse, Across / coarse),
                                Scale = new(coarse),
                            },
                            lost = new Button("Sock", "Icons/sock")
                            {
                                Place = Cell(-1, 0, 52, 20, 34),
                                Turn = 30,
                                Reach = 12,
                                Clicked = FindSock,
                            },
                            mainLand = new Image("Capital", "Art/land-capital") { Place = Cell(0, 0, LandItem.Side) },
                            .. landItems = [
                                .. LandUpgradeTable.Rows.Select(land => new LandItem(this, land)
                                {
                                    Place = Cell(KingdomMap.Place(land.Cell), LandItem.Side),
                                }),
                            ],
                        ],
                    },
                ],
            }
        );
        sock = lost.Attach(
            new Animator
            {
                Unscaled = true,
                ["Play"] = new(
                    0.8f,
                    t =>
                    {
                        lost.Turn = 30 + 360 * t;
                        lost.Shift = new(0, 70 * MathF.Sin(t * MathF.PI));
                    }
                ),
            }
        );
        var ribbon = Wide ? 760 : 500;
        board.Add(
            new Image("Ribbon", "Kit/ribbon")
            {
                Place = Place.At(0.5f, 0, ribbon, 106, 0, 20),
                Children =
                [
                    new Reading<int>("TotalConquered", Type.Title, () => Hub.TotalConqueredLands, Conquered)
                    {
                        Place = new(50, 6, ribbon - 100, 76),
                    },
                ],
            }
        );
        board.Add(new Counter("TotalHorn", "Icons/horn", () => Hub.horns) { Place = new(24, 28, 220, 62) });
        board.Add(new Button("Close", "Kit/close") { Place = Place.At(1, 0, 88, 88, -24, 20), Pressed = Close });
        board.Add(new OfferButton("dark_treasure", "Icons/treasure-dark") { Place = Place.At(0, 1, 106, 106, 24, -40) });
        board.Add(
            new RoundButton("SkyDoor", "Icons/door", 106) { Place = Place.At(1, 1, 106, 106, -24, -190), Opens = SkyDoorManager.Show }
        );
        board.Add(
            new RoundButton("Recenter", "Icons/castle", 106, "map_capital") { Place = Place.At(1, 1, 106, 106, -24, -40), Opens = Recenter }
        );
    }

    static Place Cell((int Right, int Down) cell, float size) => Cell(cell.Right, cell.Down, size);

    static Place Cell(int right, int down, float size, float x = 0, float y = 0) =>
        new(Across / 2 + right * LandItem.Pitch - size / 2 + x, Across / 2 + down * LandItem.Pitch - size / 2 + y, size, size);

    static string Conquered(int lands) =>
        World
            .Current.Texts["Territorios/savekingdom_territory"]
            .Replace("value", $"{lands}")
            .Replace("all_lands", $"{LandUpgradeTable.Rows.Count}");

    // Coming and going

    protected override void OnFirstFrame()
    {
        Reach();
        After(
            World.Current.Real,
            Leaving,
            () =>
            {
                if (!closing)
                    MainCanvas.instance!.DisableMainScreen();
            }
        );
        if (!Hub.KingdomIsWhole)
            return;
        Hub.ReportAchievement("achievement_conquer_kingdom");
        Congratulate();
    }

    protected override void OnClosing()
    {
        MainCanvas.instance!.EnableMainScreen();
        if (!Hub.unlockedPetsMenu)
            Hub.unlockedPetsMenu = true; // whoever has seen the kingdom may look after its animals
    }

    public static void Congratulate()
    {
        var preferences = World.Current.Device.Preferences;
        if (preferences.Get(Whole, 0) != 0)
            return;
        preferences.Set(Whole, 1);
        WinScreenManager.Show("FBX/anao_espectral_grande", "new_maxbutton", "new_maxbutoon_description");
    }

    // The lands

    /// <summary>Lands beside a conquered one open by themselves.</summary>
    public void Reach()
    {
        var reached = Hub.ReachLands();
        foreach (var item in landItems)
            if (reached.Contains(item.land))
                item.Unlock();
            else
                item.Build();
    }

    void UpdateAllAlerts()
    {
        horns = Hub.horns;
        foreach (var item in landItems)
            item.AlertCheck();
    }

    // Moving about

    protected override void OnPressed(Vector2 at) => Grab();

    protected override void OnDragged(Vector2 by) => Pull(by);

    protected override void OnReleased(bool inside) => held = false;

    public void Grab()
    {
        focusing?.Stop();
        held = true;
        lastTouchMoved = false;
        pulled = 0;
        speed = default;
    }

    public void Pull(Vector2 by)
    {
        pulled += by.Length();
        lastTouchMoved |= pulled > StillATap;
        speed = Vector2.Lerp(speed, by / Math.Max(0.001f, World.Current.Real.Delta), 0.5f);
        MoveBy(by);
    }

    public void LetGo() => held = false;

    void MoveBy(Vector2 by) => MoveTo(content.Shift + by / scrollRect.Scale.X);

    /// <summary>The middle of the window never leaves the kingdom.</summary>
    void MoveTo(Vector2 shift)
    {
        const float most = Across / 2 - Coast;
        content.Shift = Vector2.Clamp(shift, new(-most), new(most));
    }

    public void Focus(SceneObject land)
    {
        focusing?.Stop();
        speed = default;
        focusing = Start(FocusOn(land));
    }

    IEnumerator<Wait> FocusOn(SceneObject land)
    {
        var place = land.Place;
        var to = new Vector2(Across / 2 - place.X - place.Width / 2, place.Y + place.Height / 2 - Across / 2);
        for (var t = 0f; t < 1; t += World.Current.Real.Delta)
        {
            MoveTo(Vector2.Lerp(content.Shift, to, Math.Min(1, 10 * World.Current.Real.Delta)));
            yield return Wait.Frame;
        }
    }

    void Recenter()
    {
        Hub.Calls.Sound(Sfx.Press);
        zoomValue = 1;
        Focus(mainLand);
    }

    protected override void OnFrame()
    {
        sea.Opacity = board.Opacity;
        if (horns != Hub.horns)
            UpdateAllAlerts();
        if (World.Current.Input.Rolled is not 0 and var lines && MainCanvas.instance!.priotyScreens[^1] == this)
            zoomValue = Math.Clamp(zoomValue + Notch * MathF.Sign(lines), Far, Near);
        var zoom = scrollRect.Scale.X;
        if (zoom != zoomValue)
            scrollRect.Scale = new(
                MathF.Abs(zoom - zoomValue) < 0.002f ? zoomValue : zoom + (zoomValue - zoom) * Math.Min(1, 10 * World.Current.Real.Delta)
            );
        if (held || speed == default)
            return;
        MoveBy(speed * World.Current.Real.Delta);
        speed = speed.Length() < 10 ? default : speed * MathF.Exp(-5 * World.Current.Real.Delta);
    }

    // Somebody has lost a sock by the lake

    void FindSock()
    {
        Hub.Calls.Sound(Sfx.Press);
        sock.Play("Play");
        if (Hub.findCalcinha)
            return;
        Hub.findCalcinha = true;
        FirebaseManager.instance?.SendFindQueenPanties();
        Hub.ReportAchievement("achievement_find_sock");
        Hub.Calls.Warning("sock_found");
    }
}
