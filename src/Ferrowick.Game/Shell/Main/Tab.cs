namespace Ferrowick;

/// <summary>One tab of the main screen. It has a face for being chosen and one for not being chosen, which can be locked.</summary>
public sealed class Tab : Button
{
    const float RiseSeconds = 0.18f;
    const float HopSeconds = 0.7f;
    const float HammerSeconds = 0.7f;
    const float LandingSeconds = 0.2f;
    const float HopHeight = 22;
    const float HammerDegrees = 40;
    const float PaleIcon = 0.55f;
    const float MarkSide = 34;
    const float MarkOverhang = 8;
    const float MarkRise = 4;
    const float LandscapeLetters = 20;

    /// <summary>How much lower the face of a tab that is not chosen begins. The chosen face rises by as much.</summary>
    const float RiseHeight = 8;

    static readonly Place NamePlace = Across.Of(y: 61, height: 30, margin: 6);

    /// <summary>The face while another tab is chosen.</summary>
    public readonly SceneObject clicked;

    /// <summary>The face while this tab is chosen.</summary>
    public readonly SceneObject unclicked;

    public readonly Dot alert;
    readonly int index;
    readonly Image face,
        icon,
        chosenIcon,
        padlock;
    readonly Text text,
        lockedText;
    bool? open;
    float risen = 1,
        hop = 1,
        hammered = 1;
    int language;

    /// <summary>In landscape the tabs are narrow. So that no name is squeezed more than its neighbours, all are a little smaller there.</summary>
    static TextStyle Sized(TextStyle name) => MainCanvas.Wide ? name with { Size = LandscapeLetters } : name;

    public Tab(int index, string key, string icon)
        : base($"Tab{index}")
    {
        this.index = index;
        Travel = 0;
        Does = () => Hub.SwitchScreen(index);
        Attach(new Animator { ["BotFrag"] = new(LandingSeconds, t => Shift = Flourish.Hop(t)) });
        Children =
        [
            clicked = new SceneObject("Clicked")
            {
                Place = Place.Inside(left: 0, top: RiseHeight, right: 0, bottom: 13),
                Clips = true,
                Children =
                [
                    face = new Image("Face", "Kit/tab-inactive") { Place = Place.Inside(left: 0, top: 0, right: 0, bottom: -18) },
                    this.icon = new Image("BtnSpr", icon) { Place = Place.At(0.5f, 0, 56, 56, 0, 8) },
                    padlock = new Image("Lock", "Kit/lock") { Place = Place.At(0.5f, 0, 38, 38, 22, 26) },
                    text = new Text("Text", Sized(Lettering.TabAway)) { Key = key, Place = NamePlace },
                    lockedText = new Text("LockedText", Sized(Lettering.TabAway)) { Place = NamePlace },
                ],
            },
            unclicked = new SceneObject("Unclicked")
            {
                Place = Place.Inside(left: -Tabs.Gap, top: 0, right: -Tabs.Gap, bottom: -RiseHeight),
                Active = false,
                Children =
                [
                    new Image("Face", "Kit/tab-active") { Place = Place.Fill },
                    // As large as the other face's icon, so that it is painted already when the tab is chosen for the first time.
                    chosenIcon = new Image("BtnSpr", icon) { Place = Place.At(0.5f, 0, 56, 56, 0, 12) },
                    new Text("Text", Sized(Lettering.Tab)) { Key = key, Place = Across.Of(y: 72, height: 30, margin: 9) },
                ],
            },
            new Reading<Key>(
                "Key",
                Lettering.TabAway with
                {
                    Size = 18,
                    Align = Align.Left,
                    Colour = Lettering.Gold,
                    Rim = 4,
                    RimColour = Lettering.Ink,
                },
                () => index < MainBehaviour.PetsTab ? Hub.currentMappingKeys.GetValueOrDefault(index) : Key.None,
                KeyNames.Of
            )
            {
                Place = Across.Between(left: 14, right: 26, y: 12, height: 24),
            },
            alert = new Dot(),
        ];
        Lower(RiseHeight);
    }

    public bool Chosen
    {
        set
        {
            if (value && !unclicked.Active)
                risen = 0;
            if (!value)
            {
                risen = 1;
                Lower(RiseHeight);
            }
            clicked.Active = !value;
            unclicked.Active = value;
        }
    }

    /// <summary>Celebrates that the tab has opened, but not while a save is being loaded or the game sleeps.</summary>
    public void Unlock()
    {
        if (!MainCanvas.CelebratesUnlocks)
            return;
        hop = 0;
        MainCanvas.instance!.CelebrateUnlock(this);
    }

    /// <summary>Swings the tab's icon twice, after an upgrade has been bought.</summary>
    public void Hammer()
    {
        if (Hub.Sleeping)
            return;
        hammered = 0;
        Hub.Calls.TownSound("animacao_batendo_no_topo");
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (open != Hub.IsOpen(index) || language != World.Current.Texts.Version)
            Lock(!Hub.IsOpen(index));
        if (hop < 1)
        {
            hop = Math.Min(1, hop + World.Current.Real.Delta / HopSeconds);
            Shift = new(0, HopHeight * MathF.Abs(MathF.Sin(2 * MathF.PI * hop)) * (1 - hop));
        }
        if (hammered < 1)
        {
            hammered = Math.Min(1, hammered + World.Current.Real.Delta / HammerSeconds);
            icon.Turn = chosenIcon.Turn = HammerDegrees * MathF.Sin(4 * MathF.PI * hammered) * (1 - hammered);
        }
        if (risen >= 1)
            return;
        risen = Math.Min(1, risen + World.Current.Real.Delta / RiseSeconds);
        Lower(RiseHeight * (1 - Ease.Out(risen)));
    }

    /// <summary>Lowers the face by that much from the height of a chosen tab. The mark keeps to its corner.</summary>
    void Lower(float by)
    {
        unclicked.Shift = new(0, -by);
        alert.Place = Place.At(1, 0, MarkSide, MarkSide, MarkOverhang, by - MarkRise);
    }

    void Lock(bool locked)
    {
        open = !locked;
        face.Picture = locked ? "Kit/tab-locked" : "Kit/tab-inactive";
        icon.Grey = locked;
        icon.Opacity = locked ? PaleIcon : 1;
        padlock.Active = locked;
        lockedText.Active = locked;
        text.Active = !locked;
        language = World.Current.Texts.Version;
        if (locked)
            lockedText.Value = MainBehaviour.OpensOnDay(index) is { } day
                ? $"{World.Current.Texts["day"]} {day}"
                : World.Current.Texts[text.Key!];
    }
}
