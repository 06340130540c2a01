namespace Ferrowick;

/// <summary>What combat power brings: every present, and how far it is to the next.</summary>
public sealed class CPScreenManager : Popup<CPScreenManager>
{
    const float Gap = 14;
    const float Top = 70;
    const float BottomMargin = 58;
    const float CellWidth = 168;
    const float CellHeight = 164;

    /// <summary>In landscape the last line of presents leaves room for the note. In portrait it lies below the player's feet.</summary>
    const int CellsOfNote = 3;
    const float ClerkX = 96;
    const float ClerkSize = 176;
    const float BubbleLeft = 190;
    const float NoteHeightInFair = 190;
    const float FairInset = 26;
    const float Grass = 56;

    static int Columns => Wide ? 6 : 3;
    static int Rows => (MainBehaviour.cPRewardItems.Count + Columns - 1) / Columns;
    static float StrikerWidth => Wide ? 400 : 350;
    static float GridLeft => Margin + StrikerWidth + Gap;
    static float Inner => Rows * (CellHeight + Gap) - Gap;

    public static void Show() => Open(new CPScreenManager());

    CPScreenManager()
        : base("CPScreenManager", "cp_title", GridLeft + Columns * (CellWidth + Gap) - Gap + Margin, Top + Inner + BottomMargin) =>
        Content = [
            new HighStriker(StrikerWidth, Inner, Wide ? Grass : Grass + NoteHeightInFair) { Place = new(Margin, Top, StrikerWidth, Inner) },
            Wide ? NoteBesidePresents() : NoteInFair(),
            new Grid("Rewards", Columns, CellWidth, CellHeight)
            {
                Place = new(GridLeft, Top, 0, 0),
                Gap = Gap,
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
        ];

    /// <summary>The clerk who pays says how it works.</summary>
    static SceneObject NoteBesidePresents() =>
        new("Note")
        {
            Place = new(
                GridLeft + (Columns - CellsOfNote) * (CellWidth + Gap),
                Top + Inner - CellHeight,
                CellsOfNote * (CellWidth + Gap) - Gap,
                CellHeight
            ),
            Children =
            [
                new Standing("Yard clerk", ClerkX, CellHeight, ClerkSize),
                Note(
                    Place.Inside(left: BubbleLeft, top: 12, right: 0, bottom: 12),
                    new Image("Tail", "Kit/tooltip-tail") { Place = new(-33, 60, 44, 30), Turn = -90 }
                ),
            ],
        };

    static Image NoteInFair() =>
        Note(new(Margin + FairInset, Top + Inner - FairInset - NoteHeightInFair, StrikerWidth - 2 * FairInset, NoteHeightInFair));

    static Image Note(Place place, params SceneObject[] tail) =>
        new("Bubble", "Kit/tooltip")
        {
            Place = place,
            Children = [.. tail, new Text("Words", Lettering.Body with { Size = 27 }) { Key = "cp_note", Place = Place.Inside(18) }],
        };
}
