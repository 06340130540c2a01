/*
 * Opens a popup with a scrolling grid that holds one stamp for each entry of Milestone.Rows, with
 * the postman and his speech bubble after the last. The constructor builds all of it at once, so
 * the count in the title, the stamps and his words show the state at that moment. Columns and size
 * follow Wide, and the scroll view gets the height that is left between ListTop and ListBottom.
 */
namespace Ferrowick;

/// <summary>The milestones as an album of stamps. The postman, who looks after it, stands at its end.</summary>
public sealed class MilestoneScreen : Popup<MilestoneScreen>
{
    const float Gap = 14;
    const float ListTop = 74;
    const float ListBottom = 44;
    const float ScrollbarRoom = 34;
    const float ScrollbarGap = 16;

    const float PostmanSize = 250;
    const float BubbleLeft = 220;
    const float BubbleTop = 16;
    const float BubbleWidth = 340;
    const float BubbleHeight = 150;
    const float BubbleTail = 46;

    static int Columns => Wide ? 6 : 3;
    static float GridWidth => Columns * (MilestoneStamp.Across + Gap) - Gap;

    /// <summary>So many lines are in view at once, and none is cut.</summary>
    static int Lines => Wide ? 3 : 6;
    /// <summary>
    /// The gap after the last line is taken off again. In landscape that is 74 + 3 × 268 - 14 + 44
    /// = 908.
    /// </summary>
    static float PopupHeight => ListTop + Lines * (MilestoneStamp.Down + Gap) - Gap + ListBottom;

    public static void Show()
    {
        // While there is an instance, a call does nothing, so the album is not built a second
        // time.
        if (instance is null)
            Open(new MilestoneScreen());
    }

    MilestoneScreen()
        : base("MilestoneScreen", "milestones", GridWidth + 2 * Margin + ScrollbarRoom, PopupHeight)
    {
        Hides = OptionsScreenManager.instance;
        var (reached, all) = (Milestone.Rows.Count(milestone => milestone.Reached), Milestone.Rows.Length);
        title.Key = null;
        title.Value = $"{World.Current.Texts["milestones"]}: {reached}/{all}";
        var stamps = new Grid("Content", Columns, MilestoneStamp.Across, MilestoneStamp.Down)
        {
            Place = new(0, 0, GridWidth, 0),
            Gap = Gap,
            Children = [.. Milestone.Rows.Select(milestone => new MilestoneStamp(milestone)), Postman(isGlad: reached == all)],
        };
        var scrollbar = ListEdges.Scrollbar(ScrollbarGap);
        Content =
        [
            new ScrollView("List", stamps, scrollbar) { Place = new(Margin, ListTop, GridWidth, PopupHeight - ListTop - ListBottom) },
        ];
    }

    /// <summary>He stands in the last line, behind the last stamp.</summary>
    static SceneObject Postman(bool isGlad)
    {
        var (line, column) = Math.DivRem(Milestone.Rows.Length, Columns);
        var left = column * (MilestoneStamp.Across + Gap);
        return new("Postman")
        {
            Apart = true,
            Place = new(left, line * (MilestoneStamp.Down + Gap), GridWidth - left, MilestoneStamp.Down),
            Children =
            [
                new Standing("Postman Fox", PostmanSize / 2, MilestoneStamp.Down - 10, PostmanSize),
                Staging.SpeechBubble(
                    isGlad ? "milestones_complete" : "milestones_to_come",
                    new(BubbleLeft, BubbleTop, BubbleWidth, BubbleHeight),
                    BubbleTail
                ),
            ],
        };
    }
}
