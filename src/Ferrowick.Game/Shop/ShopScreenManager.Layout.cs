namespace Ferrowick;

/// <summary>A market stall: the awning above, below it the player's coins and the four tabs, then the page.</summary>
public sealed partial class ShopScreenManager
{
    const float PageInset = 40;
    const float AwningInset = 26;

    /// <summary>The pieces of the awning reach a little over each other, or the panel would shine through between them.</summary>
    const float AwningOverlap = 2;
    const float AwningRise = 58;
    const float AwningHeightToWidth = 150f / 220;
    const float SignWidth = 536;
    const float SignRise = 84;
    const float CloseSide = 88;
    const float CloseRise = 72;
    const float CloseOverhang = 18;
    const float CounterWidth = 248;
    const float CounterHeight = 62;
    const float CounterGap = 16;
    const float TabHeight = 74;
    const float TabGap = 10;
    const float GapBelowTabs = 18;

    static readonly string[] Tabs = ["treasure", "scrolls", "mounts", "hero_room"];

    readonly ShopPage[] pages;
    readonly Segment[] tabs;
    readonly Image mountsAlert;

    /// <summary>The marks that are shown only during a feast.</summary>
    readonly SceneObject[] halloweenIapObjects;

    static Place Panel => Wide ? new(62, 92, 1796, 966) : new(14, 96, 1052, 1814);

    ShopScreenManager()
        : base(
            "ShopScreen",
            new SceneObject("Screen")
            {
                Place = Wide ? Place.At(0.5f, 0.5f, 1920, 1080) : Place.At(0.5f, 0.5f, 1080, 1920),
                FadesWhole = true,
            }
        )
    {
        AddStall();

        // The tabs stand beside the coins in landscape, and on a line below them in portrait.
        var left = Panel.X + PageInset;
        var countersTop = Panel.Y + (Wide ? 100 : 106);
        var tabsTop = Panel.Y + (Wide ? 96 : 196);
        var tabsIndent = Wide ? 698 : 0;
        var tabWidth = Wide ? 247 : 236;
        board.Add(new Counter("ShopCoins", "Icons/coin", () => Hub.gold) { Place = new(left, countersTop, CounterWidth, CounterHeight) });
        var feast = board.Add(
            new Chip("Feast", "Icons/pumpkin", new Text("Value", Lettering.Chip) { Key = "feast_extra" }, CounterHeight)
            {
                Place = new(left + CounterWidth + CounterGap, countersTop, 320, CounterHeight),
            }
        );
        tabs = [.. Tabs.Select((key, i) => AddTab(key, new(left + tabsIndent + i * (tabWidth + TabGap), tabsTop, tabWidth, TabHeight)))];
        mountsAlert = tabs[Array.IndexOf(Tabs, "mounts")].Add(new CornerBadge(overhang: 12));

        pages = [new TreasurePage(), new ScrollsPage(), new MountsPage(), new HeroRoomPage()];
        foreach (var page in pages)
            board.Add(page).Place = new(left, tabsTop + TabHeight + GapBelowTabs, ShopPage.PageWidth, ShopPage.PageHeight);
        halloweenIapObjects = [feast, .. board.Below<FeastMark>()];
    }

    void AddStall()
    {
        var panel = Panel;
        var tiles = Wide ? 8 : 5;
        var tileWidth = (panel.Width - 2 * AwningInset) / tiles;
        board.Add(new Image("Base", "Kit/panel-tabbed") { Place = panel, Catches = true });
        for (var i = 0; i < tiles; i++)
            board.Add(
                new Image("Awning", "Kit/awning")
                {
                    Place = new(
                        panel.X + AwningInset + i * tileWidth,
                        panel.Y - AwningRise,
                        tileWidth + AwningOverlap,
                        tileWidth * AwningHeightToWidth
                    ),
                }
            );
        board.Add(
            new Image("Sign", "Kit/sign")
            {
                Place = new(panel.X + (panel.Width - SignWidth) / 2, panel.Y - SignRise, SignWidth, 116),
                Children =
                [
                    new Image("Cart", "Icons/cart") { Place = new(96, 8, 92, 92) },
                    new Text("Title", Lettering.Title with { Size = 58 }) { Key = "shop", Place = new(170, 12, 250, 84) },
                ],
            }
        );
        board.Add(
            new CloseCross(new Place(panel.X + panel.Width + CloseOverhang - CloseSide, panel.Y - CloseRise, CloseSide, CloseSide))
            {
                Does = Close,
            }
        );
    }

    Segment AddTab(string key, Place place) =>
        board.Add(
            new Segment("Tab_" + key)
            {
                Key = key,
                LetterSize = 32,
                Does = () => SwitchScreen(key),
                Place = place,
            }
        );
}

/// <summary>One page of the shop. The shown page is redrawn every second, and when a pack was taken.</summary>
abstract class ShopPage(string name) : SceneObject(name)
{
    protected const float Gap = 18;

    protected static bool Wide => MainCanvas.Wide;
    public static float PageWidth => Wide ? 1716 : 972;
    public static float PageHeight => Wide ? 738 : 1484;

    public abstract void UpdateLayout();

    /// <summary>The place of one of <paramref name="count"/> cards that fill a line of the page.</summary>
    protected static Place InLine(int index, int count, float top, float height)
    {
        var width = Arrangement.Share(PageWidth, count, Gap);
        return new(index * (width + Gap), top, width, height);
    }

    /// <summary>One of <paramref name="count"/> equal parts of the page: a column in landscape, a row in portrait.</summary>
    protected static Place Section(int index, int count)
    {
        if (Wide)
            return InLine(index, count, 0, PageHeight);
        var step = (PageHeight + Gap) / count;
        return new(0, index * step, PageWidth, step - Gap);
    }
}
