namespace Ferrowick;

/// <summary>Between two lives: how many there have been in this land, and the tears that the last one leaves.</summary>
public sealed class RebirthCountScreenManager : Popup<RebirthCountScreenManager>
{
    const float Across = 720,
        Inner = Across - 2 * Margin,
        Turns = 0.9f;

    readonly Text rebirthCountText;
    readonly Animator pop;

    static int Count => Hub.expeditionRebirths[Lands.CurrentExpeditionSettings.name];

    public static void Show() => Open(new RebirthCountScreenManager());

    RebirthCountScreenManager()
        : base("RebirthCountScreenManager", "rebirth", Across, 640)
    {
        closeButton.Active = false;
        var tears = new Text("TearsToWin", Type.Reward)
        {
            Value = $"+{MainBehaviour.FormatNumber(Hub.LagrimaWinOnRebirth, true, false)}",
            Place = new(50, 14, Inner, 100),
        };
        Content =
        [
            new Figure("Ghost", "Ghost dwarf") { Canvas = 290, Place = new(Across / 2 - 250, 84, 230, 216) },
            new Text("Label", Type.Heading with { Align = Align.Centre })
            {
                Key = "rebirth_count_label",
                Place = new(Across / 2 - 30, 96, 270, 44),
            },
            rebirthCountText = new Text("RebirthCountText", Type.Reward with { Size = 130 })
            {
                Value = $"{Count - 1}",
                Place = new(Across / 2 - 10, 136, 230, 160),
            },
            new Image("Tears", "Kit/panel-inset") { Place = new(Margin, 314, Inner, 128), Children = [tears] },
            new PushButton("RecieveReward", "green", Type.Main, "claim") { Pressed = RecieveReward, Place = new(Margin, 466, Inner, 114) },
        ];
        tears.Add(new Image("Icon", "Icons/tear") { Place = new((Inner - tears.Ink.X) / 2 - 106, 4, 92, 92) });
        pop = rebirthCountText.Attach(
            new Animator { Unscaled = true, ["Pop"] = new(0.35f, t => rebirthCountText.Scale = new(1 + 0.5f * (1 - Ease.Back(t)))) }
        );
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        After(World.Current.Real, Turns, AddRebirthCount);
    }

    /// <summary>The life that begins now joins the others.</summary>
    public void AddRebirthCount()
    {
        Hub.Calls.Sound("claim_rubi2");
        rebirthCountText.Value = $"{Count}";
        pop.Play("Pop");
    }

    /// <summary>What a new life counts up again is no news.</summary>
    protected override void OnDestroyed() => Hub.ignoreFirstIncrease = true;

    public void RecieveReward()
    {
        if (closing)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
        Close();
    }
}
