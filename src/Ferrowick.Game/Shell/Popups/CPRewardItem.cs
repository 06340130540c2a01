namespace Ferrowick;

/// <summary>One present of a track: what it asks for, a single thing, and how much of it.</summary>
public sealed class CPRewardItem : PresentCard
{
    const float LightSide = 150;
    const float TextMargin = 7;
    const float GoalTop = 5;
    const float GoalHeight = 36;
    const float TopWithoutGoal = 14;
    const float BelowAmount = 11;
    const float AmountHeight = 36;

    readonly int priority;

    // Supplied by the reward track that it belongs to.
    public required Func<bool> CanClaim { private get; init; }
    public required Func<bool> Claimed { private get; init; }
    public required Action Claim { private get; init; }

    /// <summary>It is the next one that the player will reach.</summary>
    public Func<bool> IsNext { private get; init; } = () => false;

    /// <summary>The key of the toast for a present that is not reached yet.</summary>
    public string Locked { private get; init; } = "locked_item";

    protected override bool IsReady => CanClaim();
    protected override bool IsTaken => Claimed();

    protected override string Ground =>
        IsNext() ? "Kit/cell-active"
        : priority == 1 ? "Kit/cell-large"
        : priority == 2 ? "Kit/cell-rare"
        : "Kit/cell";

    /// <param name="goal">what it asks for, as the player reads it</param>
    public CPRewardItem(string name, string goal, Item item, int quantity, int priority)
        : base(name, Words(goal), PictureOf(item, quantity, goal.Length > 0 ? GoalTop + GoalHeight : TopWithoutGoal), LightSide)
    {
        this.priority = priority;
    }

    static Text Words(string goal) =>
        new("CpReachQuantityText", Lettering.Step with { Size = 25, Weight = Weight.SemiBold })
        {
            Value = goal,
            Place = Across.Of(GoalTop, GoalHeight, TextMargin),
        };

    static SceneObject PictureOf(Item item, int quantity, float top) =>
        new("Picture")
        {
            Place = Place.Inside(TextMargin, top, TextMargin, BelowAmount),
            Children =
            [
                new Image("RewardItem", item.imgPath) { Place = Place.Inside(0, 0, 0, AmountHeight) },
                new Text("RewardQuantityText", Lettering.Heading with { Align = Align.Centre })
                {
                    Value = Amount(item, quantity),
                    Place = new(0, -AmountHeight, 0, AmountHeight) { Anchors = new(0, 1, 1, 1) },
                },
            ],
        };

    /// <summary>How much of it the player gets, as he reads it. The number of a pet slot says which one it is.</summary>
    public static string Amount(Item item, int quantity) =>
        item.name == "nimbus" ? Translate("mount")
        : item.name.StartsWith("pet_slot_") ? Translate("pet_slot_number", quantity)
        : $"{quantity}";

    protected override void Collect()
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
    }
}
