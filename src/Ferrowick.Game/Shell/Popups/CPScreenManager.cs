namespace Ferrowick;

/// <summary>What combat power brings: every present, and how far it is to the next.</summary>
public sealed class CPScreenManager : Popup<CPScreenManager>
{
    const float Gap = 14;
    const float LineGap = 24;
    const float Top = 70;
    const float BottomMargin = 58;
    const float CellWidth = 166;
    const float CellHeight = 180;
    const float ClerkSize = 190;
    const float BubbleGap = 24;

    // In landscape the machine stands beside the presents, and the note is a line below them.
    const float StrikerWidth = 380;
    const float LineOfNote = 60;

    /// <summary>In portrait the machine stands above the presents, and the note fills the last line of them.</summary>
    const float StrikerHeight = 452;

    static int Columns => Wide ? 7 : 5;
    static int Rows => (MainBehaviour.cPRewardItems.Count + Columns - 1) / Columns;
    static float GridWidth => Columns * (CellWidth + Gap) - Gap;
    static float GridHeight => Rows * (CellHeight + LineGap) - LineGap;
    static float GridLeft => Margin + (Wide ? StrikerWidth + Gap : 0);
    static float GridTop => Top + (Wide ? 0 : StrikerHeight + LineGap);
    static float Bottom => GridTop + GridHeight + (Wide ? LineGap + LineOfNote : 0);

    public static void Show() => Open(new CPScreenManager());

    CPScreenManager()
        : base("CPScreenManager", "cp_title", GridLeft + GridWidth + Margin, Bottom + BottomMargin) =>
        Content = [
            Wide
                ? new HighStriker(StrikerWidth, Bottom - Top) { Place = new(Margin, Top, StrikerWidth, Bottom - Top) }
                : new HighStriker(GridWidth, StrikerHeight) { Place = new(Margin, Top, GridWidth, StrikerHeight) },
            new Grid("Rewards", Columns, CellWidth, CellHeight)
            {
                Place = new(GridLeft, GridTop, 0, 0),
                Gap = Gap,
                LineGap = LineGap,
                Children =
                [
                    .. MainBehaviour.cPRewardItems.Select(reward => new CPRewardItem(
                        reward.uid,
                        reward.Goal,
                        reward.item,
                        reward.quantity,
                        reward.priority
                    )
                    {
                        CanClaim = reward.CanClaim,
                        Claimed = reward.Claimed,
                        Claim = reward.Claim,
                        Reached = () => reward == Hub.NextCPReward ? Hub.WayToNextCPReward : null,
                    }),
                ],
            },
            .. Note(),
        ];

    /// <summary>The clerk who pays stands in the last place, where there is no present, and says how it works.</summary>
    static IEnumerable<SceneObject> Note()
    {
        var clerkLeft = GridLeft + GridWidth - CellWidth;
        var taken = MainBehaviour.cPRewardItems.Count % Columns;
        var left = Wide ? GridLeft : GridLeft + taken * (CellWidth + Gap);
        var height = Wide ? LineOfNote : CellHeight - 40;
        yield return new Standing("Yard clerk", clerkLeft + CellWidth / 2 - 8, Bottom, ClerkSize, facesLeft: true);
        yield return new Image("Bubble", "Kit/tooltip")
        {
            Place = new(left, Bottom - height, clerkLeft - BubbleGap - left, height),
            Children =
            [
                new Image("Tail", "Kit/tooltip-tail") { Place = Place.At(1, 0.5f, 44, 30, 28), Turn = 90 },
                new Text("Words", Lettering.Body with { Size = 27 }) { Key = "cp_note", Place = Place.Inside(18, 4, 18, 6) },
            ],
        };
    }
}
