namespace Ferrowick;

/// <summary>Over the upgrades for tears: how many a rebirth would bring now, and the way to it.</summary>
public sealed class RebirthCard : Image
{
    /// <summary>The day has come on which a rebirth is possible.</summary>
    public readonly Alert rebirtIndicator;

    public RebirthCard() : base("RebirthCard", "Kit/panel-dark")
    {
        Place = new(0, 0, 0, 306);
        Children =
        [
            new Image("Ghost", "Icons/ghost-dwarf") { Place = new(28, 24, 146, 146) },
            new Text("YouGet", Type.Remark with { Colour = new(0xCF, 0xC3, 0xF0) }) { Key = "rebirth_get", Place = Words(16, 34) },
            new Image("Tear", "Icons/tear") { Place = new(198, 54, 62, 62) },
            new Reading<BigInteger>("LagrimaToWinText", Type.Reward with { Size = 54, Align = Align.Left }, () => Hub.LagrimaWinOnRebirth, tears => $"+{MainBehaviour.FormatNumber(tears, true, false)}") { Place = new(268, 50, -290, 70) { Anchors = new(0, 0, 1, 0) } },
            new Reading<(int, int)>("Counts", Type.Remark with { Colour = new(0xCF, 0xC3, 0xF0), Size = 24 }, () => (Hub.TotalRebirths, Hub.MaxReachedDay),
                now => World.Current.Texts["rebirth_count"].Replace("value1", $"{now.Item2}").Replace("value", $"{now.Item1}")) { Place = Words(132, 36) },
            new PushButton("RebirthButton", "green", Type.Main, "rebirth") { Pressed = () => Hub.ClickRebirth(), Place = new(20, 184, -40, 104) { Anchors = new(0, 0, 1, 0) } },
            rebirtIndicator = new Alert("Alert", MainScreens.RENASCER) { Place = new(-40, 176, 36, 36) { Anchors = new(1, 0, 1, 0) } },
        ];
    }

    static Place Words(float y, float height) => new(204, y, -226, height) { Anchors = new(0, 0, 1, 0) };
}
