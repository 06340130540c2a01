namespace Ferrowick;

/// <summary>A hero's head in the frame of his rarity. Studs say the rarity a second time, for those who don't see its colour.</summary>
public sealed class HeroFrame : SceneObject
{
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
            .. stars = [.. Enumerable.Range(1, 3).Select(i => new Image($"Star{i}", "Icons/star"))],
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
        head.Picture = hero.name == "player" ? "portrait " + Hub.OwnRecipe : hero.heroPath;
    }

    /// <summary>The frame is drawn on 128 units.</summary>
    protected override void OnPlaced()
    {
        var unit = Width / 128;
        head.Parent!.Place = new(19 * unit, 19 * unit, 90 * unit, 84 * unit);
        head.Place = new(-6 * unit, -5 * unit, 102 * unit, 102 * unit);
        own.Place = new(-14 * unit, -20 * unit, 156 * unit, 156 * unit);
        studs.Place = new(0, 104 * unit, 128 * unit, 26 * unit);
        for (var i = 0; i < stars.Length; i++)
            stars[i].Place = new((8 + 26 * i) * unit, -4 * unit, 32 * unit, 32 * unit);
    }
}
