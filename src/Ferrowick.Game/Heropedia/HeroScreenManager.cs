namespace Ferrowick;

/// <summary>The biography of a hero: his picture and a few words about him. It has one page, so any tap closes it.</summary>
public sealed class HeroScreenManager : Popup<HeroScreenManager>
{
    const float BoardWidth = 820;
    const float BoardHeight = 900;
    const float Inner = BoardWidth - 2 * Margin;
    const float FrameTop = 84;
    const float FrameHeight = 560;
    const float FrameRim = 9;
    const float WindowWidth = Inner - 2 * FrameRim;
    const float StudsWidth = 172;

    public static void Show(Hero hero)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new HeroScreenManager(hero));
    }

    /// <summary>Closes the open biography, if there is one.</summary>
    public static void Hide() => instance?.Close();

    HeroScreenManager(Hero hero)
        : base("HeroScreen", "Heroes/" + hero.originalName, BoardWidth, BoardHeight)
    {
        board.Catches = false;
        Content =
        [
            new SceneObject("Window")
            {
                Place = new(Margin + FrameRim, FrameTop + FrameRim, WindowWidth, FrameHeight - 2 * FrameRim),
                Clips = true,
                Children =
                [
                    new Image("Street", "Art/backdrop") { Place = new(-250, -140, 1240, 1100) },
                    new Figure("HeroImage", hero.name)
                    {
                        Patient = true,
                        Canvas = FrameHeight * 1.04f,
                        Stars = hero.stars,
                        Place = new(0, 0, WindowWidth, 508),
                    },
                ],
            },
            new Image("Frame", "Kit/frame-picture") { Place = new(Margin, FrameTop, Inner, FrameHeight) },
            new Image("Rarity", hero.rarity.Studs()) { Place = new((BoardWidth - StudsWidth) / 2, 658, StudsWidth, 36) },
            new Text("HeroDescription", Lettering.Body with { Size = 38 })
            {
                Key = "Heroes/" + hero.heroDesc,
                Place = new(Margin, 702, Inner, 130),
            },
            new NextMark { Place = Place.At(1, 1, NextMark.Side, NextMark.Side, -40, -44) },
        ];
    }

    protected override void OnReleased(bool inside) => Close();
}
