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

    static int Columns => Wide ? 2 : 1;
    static float RowWidth => Wide ? 720 : 860;
    static float Inner => Columns * (RowWidth + Gap) - Gap;
    static float Down => Wide ? 930 : 1700;

    public static void Show()
    {
        if (instance is null)
            Open(new MilestoneScreen());
    }

    MilestoneScreen()
        : base("MilestoneScreen", "milestones", Inner + 2 * Margin + ScrollbarRoom, Down)
    {
        Hides = OptionsScreenManager.instance;
        title.Key = null;
        title.Value =
            $"{World.Current.Texts["milestones"]}: {Milestone.Rows.Count(milestone => milestone.Reached)}/{Milestone.Rows.Length}";
        var rows = new Grid("Content", Columns, RowWidth, RowHeight)
        {
            Place = new(0, 0, Inner, 0),
            Gap = Gap,
            Children = [.. Milestone.Rows.Select(Row)],
        };
        var scrollbar = new Scrollbar("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb")
        {
            Place = new(16, 0, 20, 0) { Anchors = new(1, 0, 1, 1) },
        };
        Content = [new ScrollView("List", rows, scrollbar) { Place = new(Margin, ListTop, Inner, Down - ListTop - ListBottom) }];
    }

    static Image Row(Milestone milestone)
    {
        var reached = milestone.Reached;
        var beside = IconSide + 2 * Padding;
        return new(milestone.Id, reached ? "Kit/row" : "Kit/row-locked")
        {
            Children =
            [
                new Image("Icon", $"Icons/{milestone.Icon}")
                {
                    Place = Place.At(0, 0.5f, IconSide, IconSide, Padding, -2),
                    Grey = !reached,
                },
                new Text("Words", Type.RowName with { Size = 30 })
                {
                    Value = milestone.Words,
                    Place = new(beside, 0, RowWidth - 2 * beside, RowHeight - 6),
                },
                new Image("Tick", "Icons/check") { Place = Place.At(1, 0.5f, 52, 52, -Padding - 6, -2), Active = reached },
            ],
        };
    }
}
