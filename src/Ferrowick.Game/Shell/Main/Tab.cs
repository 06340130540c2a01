namespace Ferrowick;

/// <summary>One tab with its faces: another is chosen, this one is, and locked.</summary>
public sealed class Tab : Button
{
    const float Rise = 0.18f,
        Hop = 0.7f,
        Blows = 0.7f,
        Catch = 0.2f;

    public readonly SceneObject clicked,
        unclicked; // the face while another tab is chosen, and the face while this one is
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
        Attach(new Animator { ["BotFrag"] = new(Catch, t => Shift = new(0, 12 * MathF.Sin(t * MathF.PI))) });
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
            }, // only a key that the player has chosen himself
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

    /// <summary>Everybody can see that it is the player's from now on. What a save opens at the start is no news.</summary>
    public void Unlock()
    {
        if (Hub.Sleeping || LoadingScreenManager.instance is { })
            return;
        hop = 0;
        MainCanvas.instance!.Explosion(this, "Icons/star");
        Hub.Calls.Sound("desbloqueia_novo_menu");
    }

    /// <summary>Its hammer strikes twice: something has been made better.</summary>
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
            hop = Math.Min(1, hop + World.Current.Real.Delta / Hop);
            Shift = new(0, 22 * MathF.Abs(MathF.Sin(2 * MathF.PI * hop)) * (1 - hop));
        }
        if (hammered < 1)
        {
            hammered = Math.Min(1, hammered + World.Current.Real.Delta / Blows);
            icon.Turn = chosenIcon.Turn = 40 * MathF.Sin(4 * MathF.PI * hammered) * (1 - hammered);
        }
        if (risen >= 1)
            return;
        risen = Math.Min(1, risen + World.Current.Real.Delta / Rise);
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
