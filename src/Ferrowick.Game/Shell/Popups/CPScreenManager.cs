namespace Ferrowick;

/// <summary>What combat power brings: every present, and how far it is to the next.</summary>
public sealed class CPScreenManager : Popup<CPScreenManager>
{
    const float Gap = 14;
    const float HeadTop = 70;
    const float HeadHeight = 112;
    const float IconSide = 84;
    const float FighterSize = 156;
    const float IconLeft = 150;
    const float NumberLeft = IconLeft + IconSide + Gap;
    const float NumberWidth = 190;
    const float NoteLeft = NumberLeft + NumberWidth + Gap;
    const float NoteRight = 30;
    const float GridTop = HeadTop + HeadHeight + Gap;
    const float CellWidth = 164;
    const float CellHeight = 182;
    const float BottomMargin = 58;

    static int Columns => Wide ? 7 : 5;
    static int Rows => (MainBehaviour.cPRewardItems.Count + Columns - 1) / Columns;
    static float Inner => Columns * CellWidth + (Columns - 1) * Gap;
    static float Across => Inner + 2 * Margin;
    static float Down => GridTop + Rows * CellHeight + (Rows - 1) * Gap + BottomMargin;

    public static void Show() => Open(new CPScreenManager());

    CPScreenManager()
        : base("CPScreenManager", "cp_title", Across, Down) =>
        Content = [
            new Image("Power", "Kit/panel-inset")
            {
                Place = new(Margin, HeadTop, Inner, HeadHeight),
                Children =
                [
                    new Standing(Hub.OwnRecipeOnFoot, IconLeft / 2, HeadHeight - Gap, FighterSize) { figure = { Rest = "cheer" } },
                    new Image("Icon", "Icons/power") { Place = new(IconLeft, (HeadHeight - IconSide) / 2, IconSide, IconSide) },
                    new Reading<int>(
                        "CPText",
                        Lettering.Reward with
                        {
                            Size = 62,
                            Align = Align.Left,
                        },
                        () => Hub.CombatPower,
                        power => $"{power}"
                    )
                    {
                        Place = new(NumberLeft, 8, NumberWidth, 96),
                    },
                    new Text("Note", Lettering.Remark with { Size = 27, Colour = Lettering.Brown, Wrap = true })
                    {
                        Key = "cp_note",
                        Place = new(NoteLeft, (HeadHeight - IconSide) / 2, Inner - NoteLeft - NoteRight, IconSide),
                    },
                ],
            },
            new Grid("Rewards", Columns, CellWidth, CellHeight)
            {
                Place = new(Margin, GridTop, Inner, 0),
                Gap = Gap,
                Children =
                [
                    .. MainBehaviour.cPRewardItems.Select(reward => new CPRewardItem(
                        reward.uid,
                        $"CP: {reward.minCPToReach}",
                        reward.item,
                        reward.quantity,
                        reward.priority
                    )
                    {
                        CanClaim = reward.CanClaim,
                        Claimed = reward.Claimed,
                        Claim = reward.Claim,
                        IsNext = () => reward == MainBehaviour.cPRewardItems.FirstOrDefault(next => Hub.CombatPower < next.minCPToReach),
                    }),
                ],
            },
        ];
}
