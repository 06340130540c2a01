namespace Ferrowick;

/// <summary>One tab of the main screen. It has a face for being chosen and one for not being chosen, which can be locked.</summary>
public sealed class Tab : Button
{
    const float RiseSeconds = 0.18f,
        HopSeconds = 0.7f,
        HammerSeconds = 0.7f,
        LandingSeconds = 0.2f;

    /// <summary>The face while another tab is chosen.</summary>
    public readonly SceneObject clicked;

    /// <summary>The face while this tab is chosen.</summary>
    public readonly SceneObject unclicked;

    public readonly Image alert;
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

    public Tab(int index, string key, string icon)
        : base($"Tab{index}")
    {
        this.index = index;
        Travel = 0;
        Pressed = () => Hub.SwitchScreen(index);
        Attach(new Animator { ["BotFrag"] = new(LandingSeconds, t => Shift = new(0, 12 * MathF.Sin(t * MathF.PI))) });
        Children =
        [
            clicked = new SceneObject("Clicked")
            {
                Place = new(0, 8, 0, -21) { Anchors = new(0, 0, 1, 1) },
                Clips = true,
                Children =
                [
                    face = new Image("Face", "Kit/tab-inactive") { Place = new(0, 0, 0, 18) { Anchors = new(0, 0, 1, 1) } },
                    this.icon = new Image("BtnSpr", icon) { Place = Place.At(0.5f, 0, 56, 56, 0, 8) },
                    padlock = new Image("Lock", "Kit/lock") { Place = Place.At(0.5f, 0, 38, 38, 22, 26) },
                    text = new Text("Text", Type.TabAway)
                    {
                        Key = key,
                        Place = new(11, 61, -22, 30) { Anchors = new(0, 0, 1, 0) },
                    },
                    lockedText = new Text("LockedText", Type.TabAway) { Place = new(11, 61, -22, 30) { Anchors = new(0, 0, 1, 0) } },
                ],
            },
            unclicked = new SceneObject("Unclicked")
            {
                Place = new(-3, 0, 6, 8) { Anchors = new(0, 0, 1, 1) },
                Active = false,
                Children =
                [
                    new Image("Face", "Kit/tab-active") { Place = Place.Fill },
                    chosenIcon = new Image("BtnSpr", icon) { Place = Place.At(0.5f, 0, 60, 60, 0, 10) },
                    new Text("Text", Type.Tab)
                    {
                        Key = key,
                        Place = new(14, 72, -28, 30) { Anchors = new(0, 0, 1, 0) },
                    },
                ],
            },
            new Reading<int>(
                "Key",
                Type.TabAway with
                {
                    Size = 18,
                    Align = Align.Left,
                    Colour = Type.Gold,
                    Rim = 4,
                    RimColour = Type.Ink,
                },
                () => index < MainBehaviour.PetsTab ? Hub.currentMappingKeys.GetValueOrDefault(index, -1) : -1,
                code => code < 0 ? "" : MainBehaviour.AndroidKeycodeToReadableString(code)
            )
            {
                Place = new(14, 12, -40, 24) { Anchors = new(0, 0, 1, 0) },
            },
            alert = new Image("Alert", "Kit/badge") { Place = Place.At(1, 0, 36, 36, 10, -6), Active = false },
        ];
    }

    public bool Chosen
    {
        set
        {
            if (value && !unclicked.Active)
                risen = 0;
            clicked.Active = !value;
            unclicked.Active = value;
        }
    }

    /// <summary>Celebrates that the tab has opened, but not while a save is being loaded or the game sleeps.</summary>
    public void Unlock()
    {
        if (Hub.Sleeping || LoadingScreenManager.instance is { })
            return;
        hop = 0;
        MainCanvas.instance!.Explosion(this, "Icons/star");
        Hub.Calls.Sound("desbloqueia_novo_menu");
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
            Shift = new(0, 22 * MathF.Abs(MathF.Sin(2 * MathF.PI * hop)) * (1 - hop));
        }
        if (hammered < 1)
        {
            hammered = Math.Min(1, hammered + World.Current.Real.Delta / HammerSeconds);
            icon.Turn = chosenIcon.Turn = 40 * MathF.Sin(4 * MathF.PI * hammered) * (1 - hammered);
        }
        if (risen >= 1)
            return;
        risen = Math.Min(1, risen + World.Current.Real.Delta / RiseSeconds);
        unclicked.Shift = new(0, 8 * (Ease.Out(risen) - 1));
    }

    void Lock(bool locked)
    {
        open = !locked;
        face.Picture = locked ? "Kit/tab-locked" : "Kit/tab-inactive";
        icon.Grey = locked;
        icon.Opacity = locked ? 0.6f : 1;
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
