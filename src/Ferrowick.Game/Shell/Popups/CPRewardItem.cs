using SkiaSharp;

namespace Ferrowick;

/// <summary>One present of a track: locked, ready to be taken, or taken.</summary>
public sealed class CPRewardItem : Button
{
    static readonly SKColor Far = new(0xC2, 0x1F, 0x3F);

    readonly int priority;
    readonly Image rewardItem,
        v,
        alert;
    readonly Text cpReachQuantityText;

    // The track that it belongs to answers these
    public required Func<bool> CanClaim { private get; init; }
    public required Func<bool> Claimed { private get; init; }
    public required Action Claim { private get; init; }

    /// <summary>Key of why it cannot be had yet.</summary>
    public string Locked { private get; init; } = "locked_item";

    /// <param name="goal">what it asks for, as the player reads it</param>
    public CPRewardItem(string name, string goal, Item item, int quantity, int priority)
        : base(name)
    {
        this.priority = priority;
        Clicked = Collect;
        Children =
        [
            cpReachQuantityText = new Text("CpReachQuantityText", Type.Step with { Size = 25 })
            {
                Value = goal,
                Place = new(8, 8, -16, 34) { Anchors = new(0, 0, 1, 0) },
            },
            rewardItem = new Image("RewardItem", item.imgPath)
            {
                Place = goal.Length > 0 ? Place.At(0.5f, 0, 86, 86, 0, 44) : Place.At(0.5f, 0, 104, 104, 0, 20),
            },
            new Text("RewardQuantityText", Type.Heading with { Align = Align.Centre })
            {
                Value = item.name == "nimbus" ? World.Current.Texts["mount"] : $"{quantity}",
                Place = new(8, -48, -16, 38) { Anchors = new(0, 1, 1, 1) },
            },
            v = new Image("V", "Icons/check") { Place = new(-62, 92, 54, 54) { Anchors = new(1, 0, 1, 0) } },
            alert = new Image("Alert", "Kit/badge") { Place = new(-28, -8, 36, 36) { Anchors = new(1, 0, 1, 0) } },
        ];
    }

    protected override void OnCreated() => UpdateLayout();

    public void UpdateLayout()
    {
        var ready = CanClaim();
        var taken = Claimed();
        Picture =
            taken ? "Kit/cell-done"
            : priority > 0 ? "Kit/cell-active"
            : ready ? "Kit/cell"
            : "Kit/cell-locked";
        alert.Active = ready;
        v.Active = taken;
        rewardItem.Opacity = ready ? 1 : 0.55f;
        cpReachQuantityText.Colour = ready || taken ? Type.Brown : Far;
    }

    /// <summary>What can be taken breathes.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        rewardItem.Scale = new(alert.Active ? 1 + 0.06f * MathF.Sin((float)World.Current.Real.Now * 5) : 1);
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
}
