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

    readonly string goal;
    readonly int priority;

    // Supplied by the reward track that it belongs to.
    public required Func<bool> CanClaim { private get; init; }
    public required Func<bool> Claimed { private get; init; }
    public required Action Claim { private get; init; }

    /// <summary>For the next one to reach, how much the player has of what it asks for.</summary>
    public Func<(int Now, int Goal)?> Reached { private get; init; } = () => null;

    /// <summary>The key of the toast for a present that is not reached yet.</summary>
    public string Locked { private get; init; } = "locked_item";

    protected override bool IsReady => CanClaim();
    protected override bool IsTaken => Claimed();
    protected override (int Now, int Goal)? Way => Reached();

    /// <summary>The machine beside the track says how strong the player is, so the goal can stay.</summary>
    protected override string WordsOnWay((int Now, int Goal) way) => goal;

    protected override string Ground =>
        priority switch
        {
            1 => "Kit/cell-large",
            2 => "Kit/cell-precious",
            _ => "Kit/cell",
        };

    /// <param name="goal">what it asks for, as the player reads it</param>
    public CPRewardItem(string name, string goal, Item item, int quantity, int priority)
        : base(name, Words(goal), PictureOf(item, quantity, goal.Length > 0 ? GoalTop + GoalHeight : TopWithoutGoal), LightSide)
    {
        this.goal = goal;
        this.priority = priority;
    }

    static Text Words(string goal) =>
        new("CpReachQuantityText", Lettering.Step with { Size = 25 }) { Value = goal, Place = Across.Of(GoalTop, GoalHeight, TextMargin) };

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
