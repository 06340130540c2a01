namespace Ferrowick;

/// <summary>One incubator in the yard: the nest, the egg in it, and the love that it gets when it is stroked.</summary>
sealed class Nest : SceneObject
{
    const float TravelPerLove = 50;
    const float TravelForFullSqueeze = 800;
    const float EggWidth = 398;
    const float EggHeight = 498;

    /// <summary>The preference that is set by the first stroke, and hides the pointing hand for good.</summary>
    const string HintSeen = "rarirev_carinho_ovo";

    readonly int incubator;
    readonly Stroked egg;
    readonly Image eggImg;
    readonly Image back;
    readonly Image front;
    readonly Image locked;
    readonly Image hand;
    readonly Chip info;
    readonly Text topInfoText;
    readonly Text timerText;
    readonly Text loveSliderCount;
    readonly SceneObject love;
    readonly Slider loveSlider;
    readonly RoundButton petsQueuedRect;
    readonly CountBadge petsQueuedQuantityText;
    Vector2 touchDefPos;
    Vector2 touchPos;
    float squeeze;
    float tilt;
    float fall = 1;
    float grow = 1;
    float age;
    bool hadEgg;

    /// <summary>How many points of love it was given here. The egg and the heart below it beat with each.</summary>
    int strokes;

    static bool Wide => MainCanvas.Wide;

    public Nest(int incubator)
        : base("NestArea")
    {
        this.incubator = incubator;
        Place = Place.Fill;
        var middle = Wide ? 590f : 540f;
        var floor = Wide ? 928f : 872f;
        Children =
        [
            new Image("Shadow", "Art/shadow") { Place = new(middle - 320, floor - 60, 640, 70), Opacity = 0.7f },
            back = new Image("NestBack", "Art/nest-back") { Place = new(middle - 290, floor - 238, 580, 238) },
            egg = new Stroked(this)
            {
                Place = new(middle - EggWidth / 2, floor - 76 - EggHeight, EggWidth, EggHeight),
                Pivot = new(0.5f, 0),
                Children =
                [
                    new SceneObject("EggLove")
                    {
                        Place = Place.Fill,
                        Pivot = new(0.5f, 0),
                        Components = [new Pulse<int>(() => strokes)],
                        Children = [eggImg = new Image("Egg") { Pivot = new(0.5f, 0) }],
                    },
                ],
            },
            front = new Image("NestFront", "Art/nest-front") { Place = new(middle - 290, floor - 238, 580, 238), Touchable = false },
            locked = new Image("UnlockIcon", "Icons/lock") { Place = new(middle - 76, floor - 220, 152, 152) },
            hand = new Image("Hand", "Icons/hand") { Place = new(middle + 90, floor - 430, 130, 130), Touchable = false },
            love = new Image("Love", "Kit/chip")
            {
                Place = new(middle - 288, floor + 34, 576, 80),
                Children =
                [
                    new Image("Heart", "Icons/heart") { Place = new(20, 8, 62, 62), Components = [new Pulse<int>(() => strokes)] },
                    loveSlider = new Slider("LoveSlider", "Kit/bar-track", "Kit/bar-fill-ruby", 6)
                    {
                        Place = new(96, 17, 450, 46),
                        Children = [loveSliderCount = new Text("Count", Type.Small with { Size = 30 }) { Place = Place.Fill }],
                    },
                ],
            },
            info = new Chip(
                "TopInfo",
                "Icons/clock",
                topInfoText = new Text("TopInfoText", Type.Chip with { Colour = new(0xD9, 0xCC, 0xF5) }),
                52
            )
            {
                Place = new(middle - 200, 210, 400, 52),
            },
            timerText = new Text("TimerText", Type.Chip with { Size = 32, Align = Align.Right }) { Place = new(middle + 20, 210, 158, 52) },
            petsQueuedRect = new RoundButton("PetsQueued", "Icons/egg-angelic", 100)
            {
                Place = new(40, floor + 8, 100, 100),
                Opens = () => Hub.Calls.Warning("pets_queued"),
            },
        ];
        petsQueuedRect.Add(petsQueuedQuantityText = new CountBadge("Quantity") { Place = new(68, -12, 44, 44) });
    }

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        var open = Hub.eggSlots.GetValueOrDefault(incubator);
        var has = Hub.hatchingEgg.TryGetValue(incubator, out var now);
        back.Grey = !open;
        front.Grey = !open;
        locked.Active = !open;
        egg.Active = has;
        love.Active = has;
        timerText.Active = has;
        hand.Active = has && World.Current.Device.Preferences.Get(HintSeen, 0) == 0;
        if (hand.Active)
            hand.Shift = new(46 * MathF.Sin(age * 3), 0);
        petsQueuedRect.Active = Hub.eggsQueued.Count > 0;
        petsQueuedQuantityText.number.Value = $"{Hub.eggsQueued.Count}";
        topInfoText.Key =
            has ? "remaining_time_to_hatch"
            : open ? "dont_has_egg_info"
            : "incubator_locked";
        if (!has)
            info.Place = info.Place with { Width = 90 + topInfoText.Ink.X, X = (Wide ? 590 : 540) - 45 - topInfoText.Ink.X / 2 };
        else
            info.Place = info.Place with { Width = 400, X = Wide ? 390 : 340 };
        ((Image)info.Find("Icon")!).Picture =
            has ? "Icons/clock"
            : open ? "Icons/egg-plain"
            : "Icons/lock";
        if (has && !hadEgg && age > 0.1f)
            Fall();
        hadEgg = has;
        if (has)
            Show(now);
    }

    void Show(EggSettings now)
    {
        timerText.Value = Durations.Countdown(TimeSpan.FromSeconds(Math.Min(now.timeToHatch, Hub.LongestHatch)));
        eggImg.Picture = $"Art/egg-{now.eggType.ToString().ToLowerInvariant()}";
        var need = MainBehaviour.GetGrowthLoveRequire(now);
        loveSlider.Max = Math.Max(1, need);
        loveSlider.Value = need == 0 ? 0 : now.love;
        loveSliderCount.Value = need == 0 ? World.Current.Texts["max"] : $"{now.love}/{need}";
        Move(0.6f + 0.55f * (now.growthLevel + 1) / EggTable.Levels, ready: now.timeToHatch <= 0);
    }

    /// <summary>
    /// Poses the egg: squeezed by the pointer, springing back, jumping when it grows, and wobbling when it is ready to hatch.
    /// </summary>
    void Move(float size, bool ready)
    {
        var passed = World.Current.Real.Delta;
        if (!egg.Held)
        {
            squeeze = Math.Max(0, squeeze - 4 * passed);
            tilt = tilt * Math.Max(0, 1 - 8 * passed);
        }
        fall = Math.Min(1, fall + passed / 0.5f);
        grow = Math.Min(1, grow + passed / 0.5f);
        var jump = MathF.Sin(grow * MathF.PI) * 0.14f;
        eggImg.Place = Place.At(0.5f, 1, MathF.Round(EggWidth * size), MathF.Round(EggHeight * size));
        eggImg.Scale = new(1 + 0.25f * squeeze - jump * 0.5f, 1 - 0.3f * squeeze + jump);
        eggImg.Turn = tilt + (ready ? 5 * MathF.Sin(age * 22) * Math.Max(0, MathF.Sin(age * 2.4f)) : 0);
        eggImg.Shift = new(0, 700 * (1 - fall) * (1 - fall));
    }

    void Fall()
    {
        fall = 0;
        After(0.5f, () => grow = 0);
    }

    /// <summary>Shows that the egg has reached a higher level.</summary>
    public void Grow()
    {
        grow = 0;
        Hub.Calls.Sound("botao_level_up_herois_level_10_upgrade");
        Sparkle(16, "Icons/star", "Icons/heart");
    }

    // Stroking

    void Touch(Vector2 at) => touchDefPos = at;

    void Touch(Vector2 at, float passed)
    {
        if (touchPos == default)
            touchPos = at;
        squeeze += (Vector2.Distance(at, touchDefPos) / TravelForFullSqueeze - squeeze) * Math.Min(1, 8 * passed);
        tilt +=
            ((Math.Clamp((touchPos.X - at.X + TravelForFullSqueeze) / (2 * TravelForFullSqueeze), 0, 1) - 0.5f) * 90 - tilt)
            * Math.Min(1, 8 * passed);
        if (Vector2.Distance(touchPos, at) <= TravelPerLove)
            return;
        touchPos = at;
        IncreaseLove(at);
    }

    void IncreaseLove(Vector2 at)
    {
        Hub.Calls.Sound("love_touch");
        Hub.IncreaseLove(incubator);
        if (hand.Active)
            World.Current.Device.Preferences.Set(HintSeen, 1);
        strokes++;
        Add(new Heart()).Position = at;
    }

    void Sparkle(int pieces, params string[] pictures) =>
        Add(new Burst("Sparkle", pieces, 420, 1.1f, 500, 52, pictures)).Position = MainCanvas.Middle(egg);

    /// <summary>The area of the egg that takes the pointer's strokes.</summary>
    sealed class Stroked : SceneObject
    {
        readonly Nest nest;

        public Stroked(Nest nest)
            : base("Stroked")
        {
            this.nest = nest;
            Catches = true;
        }

        public bool Held { get; private set; }

        protected override void OnPressed(Vector2 at)
        {
            Held = true;
            nest.Touch(at);
        }

        protected override void OnDragged(Vector2 by) => nest.Touch(World.Current.Input.Pointer, World.Current.Real.Delta);

        protected override void OnReleased(bool inside) => Held = false;

        protected override void OnDisabled() => Held = false;
    }
}

/// <summary>The heart that floats up for each point of love.</summary>
sealed class Heart : Image
{
    const float Life = 1.1f;
    readonly float side = 60 * (Random.Shared.NextSingle() - 0.5f);
    float age;

    public Heart()
        : base("Heart", "Icons/heart")
    {
        Place = new(-32, -32, 64, 64);
        Touchable = false;
    }

    protected override void OnFrame()
    {
        if ((age += World.Current.Real.Delta) >= Life)
        {
            Destroy();
            return;
        }
        var t = age / Life;
        Scale = new(Ease.Back(Math.Min(1, 5 * t)) * (1 - 0.35f * t));
        Opacity = Math.Min(1, 3 * (1 - t));
        Turn = 12 * MathF.Sin(age * 6);
        Place = Place with { X = -32 + side * t, Y = -32 - 190 * Ease.Out(t) };
    }
}
