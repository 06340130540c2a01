namespace Ferrowick;

/// <summary>What combat power brings: every present, and how far it is to the next.</summary>
public sealed class CPScreenManager : Popup<CPScreenManager>
{
    const float Gap = 14,
        Head = 112,
        Cell = 164,
        CellHeight = 182;

    static int Columns => Wide ? 7 : 5;
    static float Across => Columns * (Cell + Gap) - Gap + 2 * Margin;
    static float Down => 70 + Head + Gap + (MainBehaviour.cPRewardItems.Count + Columns - 1) / Columns * (CellHeight + Gap) + 44;

    public static void Show() => Open(new CPScreenManager());

    CPScreenManager()
        : base("CPScreenManager", "cp_title", Across, Down) =>
        Content = [
            new Image("Power", "Kit/panel-inset")
            {
                Place = new(Margin, 70, Across - 2 * Margin, Head),
                Children =
                [
                    new Image("Icon", "Icons/power") { Place = new(26, 14, 84, 84) },
                    new Reading<int>(
                        "CPText",
                        Type.Reward with
                        {
                            Size = 62,
                            Align = Align.Left,
                        },
                        () => Hub.CombatPower,
                        power => $"{power}"
                    )
                    {
                        Place = new(126, 8, 300, 96),
                    },
                    new Text("Note", Type.Remark with { Size = 27, Colour = Type.Brown, Wrap = true })
                    {
                        Key = "cp_note",
                        Place = new(430, 14, Across - 2 * Margin - 460, 84),
                    },
                ],
            },
            .. MainBehaviour.cPRewardItems.Select(
                (reward, i) =>
                    new CPRewardItem(reward.uid, $"CP: {reward.minCPToReach}", reward.item, reward.quantity, reward.priority)
                    {
                        CanClaim = reward.CanClaim,
                        Claimed = reward.Claimed,
                        Claim = reward.Claim,
                        Place = new(
                            Margin + i % Columns * (Cell + Gap),
                            70 + Head + Gap + i / Columns * (CellHeight + Gap),
                            Cell,
                            CellHeight
                        ),
                    }
            ),
        ];
}
