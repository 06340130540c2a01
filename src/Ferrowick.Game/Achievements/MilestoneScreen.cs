namespace Ferrowick;

/// <summary>The wall of the milestones. Those that have been reached on this machine shine in gold.</summary>
public sealed class MilestoneScreen : Popup<MilestoneScreen>
{
    const float TileWidth = 288;
    const float TileHeight = 192;
    const float Gap = 14;
    const float ListTop = 74;
    const float ListBottom = 44;
    const float ScrollbarRoom = 34;
    const float ScrollbarGap = 16;
    const float IconSide = 92;
    const float IconTop = 15;
    const float RaysSide = 124;
    const float WordsTop = 106;
    const float Padding = 14;
    const float TickSide = 50;

    static int Columns => Wide ? 5 : 3;
    static float GridWidth => Columns * (TileWidth + Gap) - Gap;

    /// <summary>So many lines are in view at once, and none is cut.</summary>
    static int Lines => Wide ? 4 : 8;
    static float PopupHeight => ListTop + Lines * (TileHeight + Gap) - Gap + ListBottom;

    public static void Show()
    {
        if (instance is null)
            Open(new MilestoneScreen());
    }

    MilestoneScreen()
        : base("MilestoneScreen", "milestones", GridWidth + 2 * Margin + ScrollbarRoom, PopupHeight)
    {
        Hides = OptionsScreenManager.instance;
        title.Key = null;
        title.Value =
            $"{World.Current.Texts["milestones"]}: {Milestone.Rows.Count(milestone => milestone.Reached)}/{Milestone.Rows.Length}";
        var tiles = new Grid("Content", Columns, TileWidth, TileHeight)
        {
            Place = new(0, 0, GridWidth, 0),
            Gap = Gap,
            Children = [.. Milestone.Rows.Select(Tile)],
        };
        var scrollbar = ListEdges.Scrollbar(ScrollbarGap);
        Content =
        [
            new ScrollView("List", tiles, scrollbar) { Place = new(Margin, ListTop, GridWidth, PopupHeight - ListTop - ListBottom) },
        ];
    }

    static Image Tile(Milestone milestone)
    {
        var reached = milestone.Reached;
        return new(milestone.Id, reached ? "Kit/cell-active" : "Kit/cell")
        {
            Children =
            [
                new Image("Rays", "Kit/rays")
                {
                    Place = Place.At(0.5f, 0, RaysSide, RaysSide, 0, IconTop + (IconSide - RaysSide) / 2),
                    Active = reached,
                },
                new Image("Icon", $"Icons/{milestone.Icon}") { Place = Place.At(0.5f, 0, IconSide, IconSide, 0, IconTop) },
                new Text("Words", Lettering.Step with { Wrap = true })
                {
                    Value = milestone.Words,
                    Place = Place.Inside(Padding, WordsTop, Padding, Padding),
                },
                new Image("Tick", "Icons/check") { Place = Place.At(1, 0, TickSide, TickSide, -Padding, Padding), Active = reached },
            ],
        };
    }
}
