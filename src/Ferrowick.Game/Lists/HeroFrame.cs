namespace Ferrowick;

/// <summary>A hero's head in the frame of his rarity. Studs say the rarity a second time, for those who don't see its colour.</summary>
public sealed class HeroFrame : SceneObject
{
    /// <summary>The frame is drawn in a square of this side, and the places of its parts are given in that square.</summary>
    const float DrawnSide = 128;
    const float StarsLeft = 8;
    const float StarStep = 26;

    // A larger frame has a larger opening, but its rim grows no thicker.
    const float Rim = 19;
    const float LowerRim = 25;

    /// <summary>The head is a little larger than the opening, which cuts it.</summary>
    const float HeadPart = 1.13f;

    readonly Image frame,
        head,
        studs,
        plate;
    readonly Image[] stars;

    // Takes the place of frame and head for the player, once he has chosen a border.
    readonly Avatar own;

    public HeroFrame(string name)
        : base(name) =>
        Children = [
            frame = new Image("Frame") { Place = Place.Fill },
            new SceneObject("Window") { Clips = true, Children = [head = new Image("Head")] },
            studs = new Image("Studs"),
            plate = new Image("Locked", "Kit/card-unknown")
            {
                Place = Place.Fill,
                Children = [new Image("Lock", "Kit/lock") { Place = Place.At(0.5f, 0.5f, 60, 60) }],
            },
            own = new Avatar("Own") { Active = false },
            .. stars = [.. Enumerable.Range(1, Hero.MostStars).Select(i => new Image($"Star{i}", "Icons/star"))],
        ];

    /// <summary>Shows the hero, or a lock for null.</summary>
    public void Show(Hero? hero)
    {
        plate.Active = hero is null;
        for (var i = 0; i < stars.Length; i++)
            stars[i].Active = hero?.stars > i;
        own.Active = hero?.name == "player" && Avatar.Border(Hub.borda).Length > 0;
        frame.Active = head.Active = studs.Active = hero is { } && !own.Active;
        if (own.Active)
            own.Show(Hub.OwnRecipe, Hub.borda);
        if (!frame.Active)
            return;
        frame.Picture = hero!.rarity.Frame();
        studs.Picture = hero.rarity.Studs();
        head.Picture = hero.name == "player" ? Avatar.HeadPicture(Hub.OwnRecipe) : hero.heroPath;
    }

    protected override void OnPlaced()
    {
        var opening = new Vector2(Width - 2 * Rim, Height - Rim - LowerRim);
        head.Parent!.Place = new(Rim, Rim, opening.X, opening.Y);
        head.Place = Place.At(0.5f, 0, HeadPart * opening.X, HeadPart * opening.X, 0, -0.055f * opening.X);
        own.Place = Scaled(-14, -20, 156, 156);
        studs.Place = Scaled(0, 104, DrawnSide, 26);
        for (var i = 0; i < stars.Length; i++)
            stars[i].Place = Scaled(StarsLeft + StarStep * i, -4, 32, 32);
    }

    Place Scaled(float x, float y, float width, float height)
    {
        var unit = Width / DrawnSide;
        return new(x * unit, y * unit, width * unit, height * unit);
    }
}
