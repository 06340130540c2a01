namespace Ferrowick;

/// <summary>One present of a track: locked, ready to be taken, or taken.</summary>
public sealed class CPRewardItem : Button
{
    const float GlowDegreesPerSecond = 40;
    const float DegreesBetweenRays = 36;
    const float TextMargin = 8;
    const float GoalHeight = 39;
    const float TopWithoutGoal = 14;
    const float BelowAmount = 23;
    const float AmountHeight = 34;

    // The strip at its foot says what can be done with it. It reaches over the edge, and so leaves room for the amount.
    const float StripHeight = 40;
    const float StripMargin = 12;
    const float StripOverhang = 19;
    const float WayHeight = 30;

    /// <summary>The dot hangs over the corner, clear of the last digit of a long goal.</summary>
    const float AlertSide = 32;

    /// <summary>Those that are ready take turns, since a whole track may be. After so long the rays look as they did at first.</summary>
    const float TurnSeconds = DegreesBetweenRays / GlowDegreesPerSecond;

    /// <summary>It moves in steps, as figures do.</summary>
    const int StepsPerTurn = 18;
    const float PulseSwell = 0.07f;

    readonly int priority;
    readonly Image rewardItemBG,
        rewardItem,
        take,
        nextBorder,
        v,
        alert;
    readonly SceneObject picture;
    readonly Slider way;
    readonly TiltedImage rotateEffect;

    // Supplied by the reward track that it belongs to.
    public required Func<bool> CanClaim { private get; init; }
    public required Func<bool> Claimed { private get; init; }
    public required Action Claim { private get; init; }

    /// <summary>For the next one to reach, how far the player has come, from 0 to 1.</summary>
    public Func<float?> Reached { private get; init; } = () => null;

    /// <summary>The key of the toast for a present that is not reached yet.</summary>
    public string Locked { private get; init; } = "locked_item";

    /// <param name="goal">what it asks for, as the player reads it</param>
    public CPRewardItem(string name, string goal, Item item, int quantity, int priority)
        : base(name)
    {
        this.priority = priority;
        Clicked = Collect;
        var strip = new Place(StripMargin, StripOverhang - StripHeight, -2 * StripMargin, StripHeight) { Anchors = new(0, 1, 1, 1) };
        var top = goal.Length > 0 ? GoalHeight : TopWithoutGoal;
        Children =
        [
            rewardItemBG = new Image("RewardItemBG") { Place = Place.Fill },
            picture = new SceneObject("Picture")
            {
                Place = Place.Inside(TextMargin, top, TextMargin, BelowAmount),
                Children =
                [
                    new SceneObject("Middle")
                    {
                        Place = Place.Inside(0, 0, 0, AmountHeight),
                        Children =
                        [
                            rotateEffect = new TiltedImage("RotateEffect", "Kit/rays")
                            {
                                StepDegrees = 2,
                                Place = Place.At(0.5f, 0.5f, 150, 150),
                            },
                            rewardItem = new Image("RewardItem", item.imgPath) { Place = Place.Fill },
                        ],
                    },
                    new Text("RewardQuantityText", Lettering.Heading with { Align = Align.Centre })
                    {
                        Value = Amount(item, quantity),
                        Place = new(0, -AmountHeight, 0, AmountHeight) { Anchors = new(0, 1, 1, 1) },
                    },
                ],
            },
            new Text("CpReachQuantityText", Lettering.Step with { Size = 25 })
            {
                Value = goal,
                Place = Across.Of(y: 7, height: 34, TextMargin),
            },
            take = new Image("Take", "Kit/button-green")
            {
                Place = strip,
                Children = [new Text("Word", Lettering.Small with { Size = 27 }) { Key = "claim", Place = Place.Inside(10, 0, 10, 4) }],
            },
            nextBorder = new Image("Next", "Kit/select") { Place = Place.Inside(-6) },
            way = new Slider("Way", "Kit/bar-track", "Kit/bar-fill-gold", 4) { Place = strip with { Height = WayHeight } },
            v = new Image("V", "Icons/check") { Place = Place.At(0.5f, 1, 50, 50, 0, 19) },
            alert = new Image("Alert", "Kit/badge") { Place = Place.At(1, 0, AlertSide, AlertSide, 12, -14) },
        ];
    }

    /// <summary>How much of it the player gets, as he reads it. The number of a pet slot says which one it is.</summary>
    public static string Amount(Item item, int quantity) =>
        item.name == "nimbus" ? Translate("mount")
        : item.name.StartsWith("pet_slot_") ? Translate("pet_slot_number", quantity)
        : $"{quantity}";

    /// <summary>The button that claims the present reaches over its edge, and works there too.</summary>
    public override bool Contains(Vector2 position) => base.Contains(position) || take.Active && take.Contains(position);

    /// <summary>Called in every frame, because what the present asks for may be reached while the player looks at it.</summary>
    void UpdateLayout()
    {
        var ready = CanClaim();
        var taken = Claimed();
        var reached = ready || taken ? null : Reached();
        rewardItemBG.Picture = taken
            ? "Kit/cell-done"
            : priority switch
            {
                1 => "Kit/cell-active",
                2 => "Kit/cell-precious",
                _ => "Kit/cell",
            };
        rotateEffect.Active = take.Active = alert.Active = ready;
        nextBorder.Active = way.Active = reached is not null;
        way.Value = reached ?? 0;
        v.Active = taken;
        picture.Opacity = taken ? 0.6f : 1;
    }

    /// <summary>Those that can be taken swell one after another, while the light behind them turns.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        UpdateLayout();
        var turns = World.Current.Real.Now / TurnSeconds;
        var part = alert.Active && HasTurn((int)turns) ? MathF.Floor((float)(turns % 1) * StepsPerTurn) / StepsPerTurn : 0;
        rotateEffect.Tilt = -DegreesBetweenRays * part;
        rewardItem.Scale = new(1 + PulseSwell * MathF.Sin(MathF.PI * part));
    }

    bool HasTurn(int turn)
    {
        var ready = Parent!.Children.OfType<CPRewardItem>().Where(reward => reward.alert.Active).ToList();
        return ready[turn % ready.Count] == this;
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
    }
}
