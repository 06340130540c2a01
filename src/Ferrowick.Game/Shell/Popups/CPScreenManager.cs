/*
 * Lays out the popup for combat power: the striker machine on the left, a grid of present cards
 * beside it, and a clerk with a speech bubble at the bottom. Show builds a new popup, and the
 * constructor takes its measures from static properties that follow Wide and the number of
 * presents. Cards and bubble are given functions that ask the rewards and Hub, so what is claimed
 * or next is not stored here.
 */
namespace Ferrowick;

/// <summary>What combat power brings: every present, and how far it is to the next.</summary>
public sealed class CPScreenManager : Popup<CPScreenManager>
{
    const float Gap = 14;
    const float Top = 70;
    const float BottomMargin = 58;
    const float BubbleGap = 24;

    /// <summary>
    /// Rows is rounded up from this, so a last row that is not full still gets its height: 8
    /// presents in 7 columns make (8 + 6) / 7 = 2 rows.
    /// </summary>
    static int Columns => Wide ? 7 : 3;
    static int Rows => (MainBehaviour.cPRewardItems.Count + Columns - 1) / Columns;
    const float CellWidth = 166;
    static float CellHeight => Wide ? 180 : 154;
    static float LineGap => Wide ? 24 : 20;
    static float GridWidth => Columns * (CellWidth + Gap) - Gap;
    static float GridHeight => Rows * (CellHeight + LineGap) - LineGap;

    /// <summary>The machine stands beside the presents.</summary>
    static float StrikerWidth => Wide ? 380 : 376;
    static float GridLeft => Margin + StrikerWidth + Gap;

    // The clerk's words are a line below everything in portrait, and below the presents in landscape.
    static float LineOfNote => Wide ? 60 : 100;
    /// <summary>
    /// GridHeight leaves out the gap after its last row, so LineGap is added here to part the
    /// presents from the clerk's line.
    /// </summary>
    static float Bottom => Top + GridHeight + LineGap + LineOfNote;
    static float StrikerHeight => Wide ? Bottom - Top : GridHeight;
    static float ClerkSize => Wide ? 190 : 134;

    public static void Show() => Open(new CPScreenManager());

    /// <summary>
    /// IsNext compares at each call, so the highlight passes to another card when Hub.NextCPReward
    /// changes.
    /// </summary>
    CPScreenManager()
        : base("CPScreenManager", "cp_title", GridLeft + GridWidth + Margin, Bottom + BottomMargin) =>
        Content = [
            new HighStriker(StrikerWidth, StrikerHeight) { Place = new(Margin, Top, StrikerWidth, StrikerHeight) },
            new Grid("Rewards", Columns, CellWidth, CellHeight)
            {
                Place = new(GridLeft, Top, 0, 0),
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
                        IsNext = () => reward == Hub.NextCPReward,
                    }),
                ],
            },
            .. Note(),
        ];

    /// <summary>The clerk who pays says what to do.</summary>
    static IEnumerable<SceneObject> Note()
    {
        var clerkLeft = GridLeft + GridWidth - CellWidth;
        // In landscape the machine reaches down to Bottom, so the bubble must begin right of it,
        // at the grid.
        var left = Wide ? GridLeft : Margin;
        yield return new Standing("Yard clerk", clerkLeft + CellWidth / 2, Bottom, ClerkSize, facesLeft: true);
        yield return new Image("Bubble", "Kit/tooltip")
        {
            Place = new(left, Bottom - LineOfNote, clerkLeft - BubbleGap - left, LineOfNote),
            Children =
            [
                new Image("Tail", "Kit/tooltip-tail") { Place = Place.At(1, 0.5f, 44, 30, 28), Turn = 90 },
                new Reading<string>("Words", Lettering.Body with { Size = Wide ? 28 : 31 }, WhatToDo, key => Translate(key))
                {
                    Place = Place.Inside(18, 4, 18, 6),
                },
            ],
        };
    }

    /// <summary>
    /// Presents to claim are asked for first, because reached ones can still wait when there is no
    /// next one.
    /// </summary>
    static string WhatToDo() =>
        Hub.HasCPRewardToClaim ? "cp_tap"
        : Hub.NextCPReward is null ? "cp_all_paid"
        : "cp_note";
}
