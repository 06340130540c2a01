/*
 * Shows one page of tables at a time in a popup, with arrows to turn the pages and a row of dots
 * for the position. screenIndex decides the title, the dot and the page; TurnPage changes it first
 * and then brings these three into line. The old page is destroyed and the next is built from its
 * entry in screens, so a page does not keep its scroll position when the player comes back to it.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>Five pages of tables about duels, made from the same numbers that the game plays with.</summary>
public sealed class HeropediaScreenManager : Popup<HeropediaScreenManager>
{
    const float Top = 80;
    const float Foot = 84;
    const float ArrowSide = 84;
    const float ArrowFromMiddle = 340;
    const float DotSide = 20;
    const float DotPitch = 34;
    const float AboveDots = 20;
    const float SlideDistance = 24;
    const float SlideSeconds = 0.18f;
    static readonly SKColor OtherPageDot = new(0xD9, 0xC0, 0x90);

    /// <summary>
    /// Holds functions and not pages, so that a page is built only when it is turned to.
    /// </summary>
    static readonly (string Title, Func<HeropediaPage> Make)[] screens =
    [
        ("rankings", () => new PointsPage()),
        ("cp_combat_power", () => new PowerPage()),
        ("cp_attrs", () => new FightersPage()),
        ("cp_season", () => new SeasonPage()),
        ("pets", () => new PetsPage()),
    ];

    readonly Slab currentDot;
    HeropediaPage page;

    public int screenIndex { get; private set; }

    static Vector2 Sheet => HeropediaPage.Sheet;

    public static void Show()
    {
        if (instance is null)
            Open(new HeropediaScreenManager());
    }

    /// <summary>
    /// The title and the current dot start at entry 0, which matches the initial screenIndex that
    /// AddPage reads.
    /// </summary>
    HeropediaScreenManager()
        : base("HeropediaScreen", screens[0].Title, Sheet.X + 2 * Margin, Top + Sheet.Y + Foot)
    {
        var middle = board.Width / 2;
        board.Add(Arrow("Previous", "Icons/back", middle - ArrowFromMiddle - ArrowSide, by: -1));
        board.Add(Arrow("Next", "Icons/next", middle + ArrowFromMiddle, by: 1));
        for (var i = 0; i < screens.Length; i++)
            board.Add(new Slab("Dot", OtherPageDot, DotSide / 2) { Place = DotPlace(i) });
        currentDot = board.Add(new Slab("CurrentDot", Lettering.Brown, DotSide / 2) { Place = DotPlace(0) });
        page = AddPage();
    }

    RoundButton Arrow(string name, string icon, float x, int by) =>
        new(name, icon, ArrowSide) { Opens = () => TurnPage(by), Place = new(x, -44, ArrowSide, ArrowSide) };

    /// <summary>
    /// Half of five is 2 in whole numbers, so the dots stand at -68, -34, 0, 34 and 68 from the
    /// middle. The row is centred only for an odd number of pages.
    /// </summary>
    static Place DotPlace(int index) =>
        Place.At(0.5f, 0, DotSide, DotSide, (index - screens.Length / 2) * DotPitch, Top + Sheet.Y + AboveDots);

    HeropediaPage AddPage()
    {
        var added = screens[screenIndex].Make();
        added.Place = new(Margin, Top, Sheet.X, Sheet.Y);
        return board.Add(added);
    }

    void TurnPage(int by)
    {
        Hub.Calls.Sound(Sfx.Press);
        // Adding the length keeps the sum from going negative: back from page 0 gives (0 - 1 + 5)
        // % 5 = 4, and on from page 4 gives 10 % 5 = 0.
        screenIndex = (screenIndex + by + screens.Length) % screens.Length;
        title.Key = screens[screenIndex].Title;
        currentDot.Place = DotPlace(screenIndex);
        page.Destroy();
        page = AddPage();
        // The sign of by makes the next page come in from the right and the previous one from the
        // left, 24 units at most.
        var slide = new Clip(SlideSeconds, t => page.Shift = new(by * SlideDistance * (1 - Ease.Out(t)), 0));
        page.Attach(new Animator { Unscaled = true, ["Slide"] = slide }).Play("Slide");
    }
}
