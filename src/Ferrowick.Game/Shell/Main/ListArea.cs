using SkiaSharp;

namespace Ferrowick;

/// <summary>The panel of one tab: a line of text and the buy steps, and below them the list.</summary>
public sealed class ListArea : SceneObject
{
    public static readonly string[] Names = ["RubiViewArea", "HeoresViewArea", "UpgradesViewArea", "RebirthViewArea", "StoreViewArea"];

    /// <summary>Tabs and panel together; lying, they keep to the right edge.</summary>
    public static Place Panel => MainCanvas.Wide
        ? new(-730, 8, 726, -12) { Anchors = new(1, 0, 1, 1) }
        : new(-538, 1022, 1076, -1026) { Anchors = new(0.5f, 0, 0.5f, 1) };

    public readonly Canvas bottonView;
    public readonly Column content;
    public readonly ScrollView list;
    public readonly Text heading;

    public ListArea(string name) : base(name)
    {
        Place = Place.Fill;
        Children =
        [
            bottonView = new Canvas("BottonView")
            {
                Place = Place.Fill,
                Children =
                [
                    new Plain("Back", new SKColor(0x3A, 0x2A, 0x3E)) { Place = MainCanvas.Wide ? new(-740, 0, 740, 0) { Anchors = new(1, 0, 1, 1) } : new(-540, 1036, 1080, -1036) { Anchors = new(0.5f, 0, 0.5f, 1) } },
                    new SceneObject("Panel")
                    {
                        Place = Panel,
                        Catches = true,
                        Children =
                        [
                            new Image("Face", "Kit/panel-tabbed") { Place = new(0, 102, 0, -102) { Anchors = new(0, 0, 1, 1) } },
                            heading = new Text("Heading", Type.Heading) { Place = new(38, 140, 290, 50) },
                        ],
                    },
                    list = new ScrollView("BuildingAreas", content = new Column("Content") { Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) }, Gap = 10, Padding = (0, 4, 0, 24) },
                        new Scrollbar("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb") { Place = new(14, 0, 20, 0) { Anchors = new(1, 0, 1, 1) } })
                    { Place = Inner },
                ],
            },
        ];
    }

    static Place Inner => Panel with { X = Panel.X + 34, Y = Panel.Y + 208, Width = Panel.Width - 100, Height = Panel.Height - 208 - 36 };
}
