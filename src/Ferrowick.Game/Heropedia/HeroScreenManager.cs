namespace Ferrowick;

/// <summary>Who a hero is: his picture and what the town tells about him. A tap puts it away.</summary>
public sealed class HeroScreenManager : Popup<HeroScreenManager>
{
    const float Across = 820,
        High = 560;

    public static void Show(Hero hero)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new HeroScreenManager(hero));
    }

    /// <summary>Whatever else wants the screen puts it away.</summary>
    public static void Hide() => instance?.Close();

    HeroScreenManager(Hero hero)
        : base("HeroScreen", "Heroes/" + hero.originalName, Across, 900)
    {
        board.Catches = false;
        Content =
        [
            new SceneObject("Window")
            {
                Place = new(Margin + 9, 93, Across - 2 * Margin - 18, High - 18),
                Clips = true,
                Children =
                [
                    new Image("Street", "Art/backdrop") { Place = new(-250, High - 700, 1240, 1100) },
                    new Figure("HeroImage", hero.name)
                    {
                        Patient = true,
                        Canvas = High * 1.04f,
                        Stars = hero.stars,
                        Place = new(0, 0, Across - 2 * Margin - 18, High - 52),
                    },
                ],
            },
            new Image("Frame", "Kit/frame-picture") { Place = new(Margin, 84, Across - 2 * Margin, High) },
            new Image("Rarity", hero.rarity.Studs()) { Place = new((Across - 172) / 2, High + 98, 172, 36) },
            new Text("HeroDescription", Type.Body with { Size = 38 })
            {
                Key = "Heroes/" + hero.heroDesc,
                Place = new(Margin, High + 142, Across - 2 * Margin, 130),
            },
            new Bobbing("Next", "Icons/next") { Place = Place.At(1, 1, 48, 48, -40, -44) },
        ];
    }

    protected override void OnReleased(bool inside) => Close();
}
