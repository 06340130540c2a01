namespace Ferrowick;

/// <summary>Shown during a rebirth: the number of rebirths in this region, and the tears that this one pays.</summary>
public sealed class RebirthCountScreenManager : Popup<RebirthCountScreenManager>, ICeremony
{
    const float BoardWidth = 720;
    const float Inner = BoardWidth - 2 * Margin;
    const float SecondsBeforeCounting = 0.9f;

    readonly Text rebirthCountText;
    readonly Animator pop;

    static int Count => Hub.expeditionRebirths[Lands.CurrentExpeditionSettings.name];

    public static void Show() => Open(new RebirthCountScreenManager());

    RebirthCountScreenManager()
        : base("RebirthCountScreenManager", "rebirth", BoardWidth)
    {
        closeButton.Active = false;
        rebirthCountText = new Text("RebirthCountText", Lettering.Reward with { Size = 130 })
        {
            Value = $"{Count - 1}",
            Place = new(290, 52, 230, 160),
        };
        below = 84;
        Put(
            new SceneObject("Count")
            {
                Children =
                [
                    new Figure("Ghost", "Ghost dwarf") { Canvas = 290, Place = new(50, 0, 230, 216) },
                    new Text("Label", Lettering.Heading with { Align = Align.Centre })
                    {
                        Key = "rebirth_count_label",
                        Place = new(270, 12, 270, 44),
                    },
                    rebirthCountText,
                ],
            },
            216,
            gap: 14
        );
        Put(Tears(), 128, gap: 24);
        Put(new PushButton("RecieveReward", "green", Lettering.Main, "claim") { Does = RecieveReward }, 114);
        EndParchment(Margin);
        pop = rebirthCountText.Attach(
            new Animator { Unscaled = true, ["Pop"] = new(0.35f, t => rebirthCountText.Scale = new(1 + 0.5f * (1 - Ease.Back(t)))) }
        );
    }

    /// <summary>The number stands in the middle, with its icon to the left.</summary>
    static Image Tears()
    {
        var number = new Text("TearsToWin", Lettering.Reward)
        {
            Value = $"+{MainBehaviour.FormatNumber(Hub.TearsOfRebirth, resume: true, useCache: false)}",
            Place = new(50, 14, Inner, 100),
        };
        var tear = new Image("Icon", "Icons/tear") { Components = [new LeadingIcon(number, side: 92, gap: 14)] };
        return new("Tears", "Kit/panel-inset") { Children = [tear, number] };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        After(World.Current.Real, SecondsBeforeCounting, AddRebirthCount);
    }

    /// <summary>Counts the rebirth that is under way.</summary>
    void AddRebirthCount()
    {
        Hub.Calls.Sound("claim_rubi2");
        rebirthCountText.Value = $"{Count}";
        pop.Play("Pop");
    }

    /// <summary>The combat power is recalculated after this screen, and that is not worth an announcement.</summary>
    protected override void OnDestroyed() => Hub.ignoreFirstIncrease = true;

    protected override void OnEscape() => RecieveReward();

    public void RecieveReward()
    {
        if (closing)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound(Sfx.LevelUp);
        Close();
    }
}
