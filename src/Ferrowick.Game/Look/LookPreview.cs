namespace Ferrowick;

/// <summary>
/// The wardrobe's picture: the player's fighter in front of the chosen background. On the ornament tab it shows his head in its border
/// and his title instead.
/// </summary>
public sealed class LookPreview : SceneObject
{
    // The chip that holds the title, above the head.
    const float ChipWidth = 400;
    const float ChipTop = 30;

    const float PlaqueHeight = 64;

    /// <summary>The doll stands this far above the lower edge: clear of the name sign in landscape, beside it in portrait.</summary>
    static float DollLift => MainCanvas.Wide ? 74 : 44;

    /// <summary>The tallest hats and swords reach so many times the doll's canvas above his feet.</summary>
    const float TallestOutfit = 1.02f;

    /// <summary>How high the framed head is, as a share of the picture.</summary>
    const float CardShare = 0.86f;
    const float Rim = 9;

    /// <summary>The highest border reaches the upper edge of its drawing.</summary>
    const float CardTop = 10;

    readonly Scenery background;
    readonly Doll doll;
    readonly SceneObject plaque;
    readonly Avatar card;
    readonly Text title;
    (bool IsOrnament, string Recipe, string Border, string Title, string Background) shown;

    public LookPreview(float width, float height)
        : base("Preview")
    {
        var cardSide = height * CardShare;
        var dollSide = (height - 2 * Rim - DollLift) / TallestOutfit;
        Children =
        [
            new FramedScene(
                "Window",
                background = new Scenery("") { Place = Place.Inside(0, 0, 0, -26) },
                doll = new Doll { Canvas = dollSide, Place = Place.Inside(0, 0, 0, DollLift) },
                card = new Avatar("Card") { Place = Place.At(0.5f, 0, cardSide, cardSide, 0, CardTop), Active = false }
            )
            {
                Rim = Rim,
                Place = Place.Fill,
            },
            plaque = new Image("Plaque", "Kit/chip")
            {
                Place = new((width - ChipWidth) / 2, ChipTop, ChipWidth, PlaqueHeight),
                Children =
                [
                    title = new Text("Title", Lettering.Chip with { Size = 32, Align = Align.Centre, Colour = Lettering.Gold })
                    {
                        Place = Place.Inside(14),
                    },
                ],
            },
        ];
    }

    public bool Ornament
    {
        set
        {
            doll.Active = !value;
            card.Active = value;
        }
    }

    public bool Bareheaded
    {
        set => doll.Bareheaded = value;
    }

    protected override void OnFrame()
    {
        var now = (card.Active, Hub.OwnRecipe, Hub.borda, Hub.title, Hub.background);
        if (now == shown)
            return;
        shown = now;
        background.Picture = Hub.Worn(CustomItemType.BACKGROUNDS).words;
        var wornTitle = Hub.Worn(CustomItemType.TITLES);
        title.Key = wornTitle.Title;
        plaque.Active = card.Active && !wornTitle.IsNone;
        if (card.Active)
            card.Show(Hub.OwnRecipe, Hub.borda);
    }
}

/// <summary>
/// The player's fighter without his mount. He changes clothes only when the new ones have been painted, or he would turn into a
/// silhouette for a moment at every press.
/// </summary>
sealed class Doll : Figure
{
    PlayerLook shown = Look(bareheaded: true);
    string wanted;

    public Doll()
        : base("Doll", Look(bareheaded: true).Recipe()) => wanted = Who;

    /// <summary>Where skin and hair are chosen, which is where the wardrobe opens, he takes off his hat.</summary>
    public bool Bareheaded { private get; set; } = true;

    static PlayerLook Look(bool bareheaded) => Hub.OwnLook with { mount = "", bareheaded = bareheaded };

    protected override void OnFrame()
    {
        base.OnFrame();
        var look = Look(Bareheaded);
        if (shown != look)
        {
            shown = look;
            wanted = look.Recipe();
        }
        if (wanted != Who && IsPainted(wanted))
            Who = wanted;
    }

    /// <summary>The other tabs show him with his hat, so that figure is painted ahead.</summary>
    protected override void OnFirstFrame() => IsPainted(Look(bareheaded: false).Recipe());

    /// <summary>Asking for a figure has it painted.</summary>
    bool IsPainted(string recipe) => Figures.instance!.Get(recipe, (int)MathF.Round(Canvas * World.Current.Stage.Scale)).Exact;
}
