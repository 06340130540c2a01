using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The comic page of a hero, in four panels. It opens with his last star; before that it shows only shapes.</summary>
public sealed class HQHistoryScreenManager : Popup<HQHistoryScreenManager>
{
    const float Top = 80;
    const float Bottom = 56;
    const float SecondsBetweenPanels = 0.25f;
    const int LastStar = 3;
    const float FirstStarX = 146;
    const float StarPitch = 120;

    static Vector2 Page => Wide ? new(1600, 820) : new(920, 1560);
    static Place[] PanelPlaces =>
        Wide
            ? [new(0, 0, 960, 402), new(976, 0, 624, 402), new(0, 418, 700, 402), new(716, 418, 884, 402)]
            : [new(0, 0, 920, 500), new(0, 516, 400, 528), new(416, 516, 504, 528), new(0, 1060, 920, 500)];

    public static void Show(bool locked, Hero hero)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new HQHistoryScreenManager(locked, hero));
    }

    HQHistoryScreenManager(bool locked, Hero hero)
        : base("HQHistoryScreen", "Heroes/" + hero.originalName, Page.X + 2 * Margin, Top + Page.Y + Bottom)
    {
        var page = board.Add(new SceneObject("Page") { Place = new(Margin, Top, Page.X, Page.Y) });
        foreach (var (beat, place) in Enum.GetValues<ComicBeat>().Zip(PanelPlaces))
        {
            var panel = page.Add(new HeroComicPanel(ComicCast.Of(hero), beat, place, locked));
            if (!locked)
                panel.JumpInAfter((int)beat * SecondsBetweenPanels);
        }
        if (locked)
            page.Add(LockedArea(hero.stars));
    }

    protected override void OnClosing() => Hub.Calls.Sound(Sfx.Press);

    static Image LockedArea(int stars) =>
        new("LockedArea", "Kit/sign")
        {
            Place = Place.At(0.5f, 0.5f, 640, 290, 0, 30),
            Children =
            [
                new Image("Lock", "Kit/lock") { Place = new(240, -96, 160, 160) },
                .. Enumerable
                    .Range(0, LastStar)
                    .Select(i => Decor(i < stars ? "Icons/star" : "Icons/star-empty", FirstStarX + i * StarPitch, 70, 108)),
                Caption("comic_locked", Lettering.Main, new(40, 186, 560, 60)),
            ],
        };
}
