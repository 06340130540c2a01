namespace Ferrowick;

/// <summary>A market stall: the awning above, below it the counter with coins and the four tabs, then the page.</summary>
public sealed partial class ShopScreenManager
{
    static readonly string[] Tabs = ["treasure", "scrolls", "mounts", "hero_room"];

    readonly ShopPage[] pages;
    readonly Segment[] tabs;
    readonly Image mountsAlert;

    /// <summary>All that tells of a feast while there is one.</summary>
    readonly SceneObject[] halloweenIapObjects;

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
        var (panel, stripes, tile) = Wide ? (new Place(62, 92, 1796, 966), 8, 219f) : (new Place(14, 96, 1052, 1814), 5, 201.6f);
        var left = panel.X + 22;
        board.Add(new Image("Base", "Kit/panel-tabbed") { Place = panel, Catches = true });
        for (var i = 0; i < stripes; i++)
            board.Add(new Image("Awning", "Kit/awning") { Place = new(left + i * tile, panel.Y - 58, tile, tile * 150 / 220) });
        board.Add(
            new Image("Sign", "Kit/sign")
            {
                Place = new(panel.X + (panel.Width - 536) / 2, panel.Y - 84, 536, 116),
                Children =
                [
                    new Image("Cart", "Icons/cart") { Place = new(96, 8, 92, 92) },
                    new Text("Title", Type.Title with { Size = 58 }) { Key = "shop", Place = new(170, 12, 250, 84) },
                ],
            }
        );
        board.Add(new Button("Close", "Kit/close") { Place = new(panel.X + panel.Width - 70, panel.Y - 72, 88, 88), Pressed = Close });

        var (x, y, width) = Wide ? (panel.X + 40 + 698, panel.Y + 96, 247f) : (panel.X + 40, panel.Y + 196, 236f);
        board.Add(
            new Counter("ShopCoins", "Icons/coin", () => Hub.gold) { Place = new(panel.X + 40, Wide ? y + 4 : panel.Y + 106, 248, 62) }
        );
        var feast = board.Add(
            new Chip("Feast", "Icons/pumpkin", new Text("Value", Type.Chip) { Key = "feast_extra" }, 62)
            {
                Place = new(panel.X + 304, Wide ? y + 4 : panel.Y + 106, 320, 62),
            }
        );
        tabs =
        [
            .. Tabs.Select(
                (key, i) =>
                    board.Add(
                        new Segment("Tab_" + key)
                        {
                            Key = key,
                            Letters = 32,
                            Pressed = () => SwitchScreen(key),
                            Place = new(x + i * (width + 10), y, width, 74),
                        }
                    )
            ),
        ];
        mountsAlert = tabs[2].Add(new Image("Alert", "Kit/badge") { Place = new(width - 30, -12, 38, 38) });

        pages = [new TreasurePage(), new ScrollsPage(), new MountsPage(), new HeroRoomPage()];
        foreach (var page in pages)
            board.Add(page).Place = new(panel.X + 40, y + 92, ShopPage.Across, ShopPage.Down);
        halloweenIapObjects = [feast, .. board.Below<FeastMark>()];
    }
}

/// <summary>What stands on one page of the shop. It looks again every second, and when something was taken.</summary>
abstract class ShopPage(string name) : SceneObject(name)
{
    protected const float Gap = 18;

    protected static bool Wide => MainCanvas.Wide;
    public static float Across => Wide ? 1716 : 972;
    public static float Down => Wide ? 738 : 1484;

    public abstract void UpdateLayout();

    /// <summary>Where the card stands that is number i of so many in a line, the line as long as the page.</summary>
    protected static Place InLine(int i, int count, float y, float height)
    {
        var width = (Across - (count - 1) * Gap) / count;
        return new(i * (width + Gap), y, width, height);
    }
}
