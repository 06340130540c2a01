namespace Ferrowick;

/// <summary>The list of the milestones, with a tick at those that have been reached on this machine.</summary>
public sealed class MilestoneScreen : Popup<MilestoneScreen>
{
    const float RowHeight = 96;
    const float Gap = 12;
    const float ListTop = 74;
    const float ListBottom = 44;
    const float ScrollbarRoom = 34;
    const float IconSide = 64;
    const float Padding = 16;
    const float ScrollbarGap = 16;
    const float TickSide = 52;
    const float TickRightGap = 22;

    // The row's drawing has a thick lower edge, so what is on it stands a little above the middle.
    const float ShadowHeight = 6;
    const float IconLift = 2;

    static int Columns => Wide ? 2 : 1;
    static float RowWidth => Wide ? 720 : 860;
    static float GridWidth => Columns * (RowWidth + Gap) - Gap;
    static float PopupHeight => Wide ? 930 : 1700;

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
        var rows = new Grid("Content", Columns, RowWidth, RowHeight)
        {
            Place = new(0, 0, GridWidth, 0),
            Gap = Gap,
            Children = [.. Milestone.Rows.Select(Row)],
        };
        var scrollbar = ListEdges.Scrollbar(ScrollbarGap);
        Content = [new ScrollView("List", rows, scrollbar) { Place = new(Margin, ListTop, GridWidth, PopupHeight - ListTop - ListBottom) }];
    }

    static Image Row(Milestone milestone)
    {
        var reached = milestone.Reached;
        var wordsLeft = IconSide + 2 * Padding;
        return new(milestone.Id, reached ? "Kit/cell-done" : "Kit/row")
        {
            Children =
            [
                new Image("Icon", $"Icons/{milestone.Icon}") { Place = Place.At(0, 0.5f, IconSide, IconSide, Padding, -IconLift) },
                new Text("Words", Lettering.RowName with { Size = 30 })
                {
                    Value = milestone.Words,
                    Place = new(wordsLeft, 0, RowWidth - 2 * wordsLeft, RowHeight - ShadowHeight),
                },
                new Image("Tick", "Icons/check")
                {
                    Place = Place.At(1, 0.5f, TickSide, TickSide, -TickRightGap, -IconLift),
                    Active = reached,
                },
            ],
        };
    }
}
