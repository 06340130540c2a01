using SkiaSharp;

namespace Ferrowick;

/// <summary>One present of a track: locked, ready to be taken, or taken.</summary>
public sealed class CPRewardItem : Button
{
    const float GlowDegreesPerSecond = 40;
    const float DegreesBetweenRays = 36;
    const float TextMargin = 8;
    const float QuantityHeight = 38;
    const float QuantityBottomMargin = 10;

    /// <summary>A whole track may be ready at once, so it moves in steps, as figures do.</summary>
    const int StepsPerSecond = 20;

    readonly int priority;
    readonly Image rewardItem,
        v,
        alert;
    readonly Text cpReachQuantityText;
    readonly Text rewardQuantityText;
    readonly TiltedImage rotateEffect;
    readonly Cover blackFade;

    // Supplied by the reward track that it belongs to.
    public required Func<bool> CanClaim { private get; init; }
    public required Func<bool> Claimed { private get; init; }
    public required Action Claim { private get; init; }

    /// <summary>It is the next one to reach. While it is, it has its colours, though it cannot be taken yet.</summary>
    public Func<bool> IsNext { private get; init; } = () => false;

    /// <summary>The key of the toast for a present that is not reached yet.</summary>
    public string Locked { private get; init; } = "locked_item";

    /// <param name="goal">what it asks for, as the player reads it</param>
    public CPRewardItem(string name, string goal, Item item, int quantity, int priority)
        : base(name)
    {
        this.priority = priority;
        Clicked = Collect;
        Children =
        [
            rotateEffect = new TiltedImage("RotateEffect", "Kit/rays")
            {
                StepDegrees = 2,
                Place = Place.At(0.5f, 0, 140, 140, 0, goal.Length > 0 ? 17 : 2),
            },
            rewardItem = new Image("RewardItem", item.imgPath)
            {
                Place = goal.Length > 0 ? Place.At(0.5f, 0, 86, 86, 0, 44) : Place.At(0.5f, 0, 104, 104, 0, 20),
            },
            blackFade = new Cover
            {
                Place = Place.Inside(2),
                Children = [new Image("Lock", "Kit/lock") { Place = Place.At(1, 1, 40, 40, -6, -46) }],
            },
            cpReachQuantityText = new Text("CpReachQuantityText", Lettering.Step with { Size = 25 })
            {
                Value = goal,
                Place = Across.Of(y: 8, height: 34, TextMargin),
            },
            rewardQuantityText = new Text("RewardQuantityText", Lettering.Heading with { Align = Align.Centre })
            {
                Value = item.name == "nimbus" ? World.Current.Texts["mount"] : $"{quantity}",
                Place = new(TextMargin, -QuantityBottomMargin - QuantityHeight, -2 * TextMargin, QuantityHeight)
                {
                    Anchors = new(0, 1, 1, 1),
                },
            },
            v = new Image("V", "Icons/check") { Place = Place.At(1, 0, 54, 54, -8, 92) },
            alert = new Image("Alert", "Kit/badge") { Place = Place.At(1, 0, 36, 36, 8, -8) },
        ];
    }

    protected override void OnCreated() => UpdateLayout();

    public void UpdateLayout()
    {
        var ready = CanClaim();
        var taken = Claimed();
        Picture = taken
            ? "Kit/cell-done"
            : priority switch
            {
                1 => "Kit/cell-active",
                2 => "Kit/cell-precious",
                _ => "Kit/cell",
            };
        rotateEffect.Active = ready;
        var next = !ready && !taken && IsNext();
        blackFade.Active = !ready && !taken && !next;
        if (next)
            Picture = "Kit/cell-active";
        alert.Active = ready;
        v.Active = taken;
        rewardItem.Opacity = taken ? 0.55f : 1;
    }

    /// <summary>A present that can be taken pulses, and a light turns behind it.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        var time = Math.Floor(World.Current.Real.Now * StepsPerSecond) / StepsPerSecond;
        if (rotateEffect.Active)
            rotateEffect.Tilt = -(float)(GlowDegreesPerSecond * time % DegreesBetweenRays);
        rewardItem.Scale = new(alert.Active ? 1 + 0.06f * MathF.Sin((float)time * 5) : 1);
    }

    void Collect()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!CanClaim())
        {
            Hub.Calls.Sound(Sfx.Refused);
            Hub.Calls.Warning(Claimed() ? "already_claimed" : Locked);
            return;
        }
        Hub.Calls.Sound("claim_rubi");
        var waiting = Hub.waitingRewards.Count;
        Claim();
        if (Hub.waitingRewards.Count > waiting)
            Hub.Calls.Warning("reward_waits");
        foreach (var item in Parent!.Below<CPRewardItem>())
            item.UpdateLayout();
    }

    /// <summary>The veil over a present that is not reached yet. It is as light as the parchment, so that the present still looks good.</summary>
    sealed class Cover() : SceneObject("BlackFade")
    {
        const float Corner = 18;
        static readonly SKColor Veil = new(0xF7, 0xE9, 0xCC, 60);

        protected override void OnDraw(Painter painter) => painter.Box(Veil, 0, 0, painter.Size.X, painter.Size.Y, Corner);
    }
}
