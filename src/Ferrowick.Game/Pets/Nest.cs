namespace Ferrowick;

/// <summary>One incubator in the yard: the nest, the egg in it, and the love that it gets when it is stroked.</summary>
sealed class Nest : SceneObject
{
    const float TravelPerLove = 50;
    const float TravelForFullSqueeze = 800;
    const float FullTiltDegrees = 45;

    // The share of the way that the egg covers in a second, toward the pointer's pose and back to rest.
    const float FollowSpeed = 8;
    const float UnsqueezeSpeed = 4;

    const float FallSeconds = 0.5f;
    const float JumpSeconds = 0.5f;

    /// <summary>An egg that lies in the nest within so many seconds of the page's opening was there before, and does not fall in.</summary>
    const float OpeningSeconds = 0.1f;

    // The egg's size as a share of EggWidth and EggHeight: what it starts from, and what all its levels add.
    const float SmallestEgg = 0.6f;
    const float GrowthOfAllLevels = 0.55f;

    const float EggWidth = 398;
    const float EggHeight = 498;
    const float EggLift = 76;
    const float NestWidth = 580;
    const float NestHeight = 238;
    const float QueueButtonSide = 100;
    const float QueueButtonDrop = 8;
    const float InfoTop = 210;
    const float InfoHeight = 52;
    const float InfoWidthWithTimer = 400;
    const float InfoIconRoom = 90;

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

    /// <summary>Where the stroke began.</summary>
    Vector2 touchDefPos;

    /// <summary>Where the last point of love was given.</summary>
    Vector2 touchPos;

    float squeeze;
    float tilt;

    // How far the fall into the nest and the jump of growth have come, from 0 to 1.
    float fall = 1;
    float grow = 1;

    float age;
    bool hadEgg;

    /// <summary>How many points of love it was given here. The egg and the heart below it beat with each.</summary>
    int strokes;

    static float Middle => PetsScreenManager.YardWidth / 2;
    static float Floor => MainCanvas.Wide ? 928 : 872;

    /// <summary>A box whose middle lies <paramref name="right"/> of the nest's, and whose top lies so far below the floor.</summary>
    static Place FromFloor(float width, float height, float top, float right = 0) =>
        new(Middle + right - width / 2, Floor + top, width, height);

    public Nest(int incubator)
        : base("NestArea")
    {
        this.incubator = incubator;
        Place = Place.Fill;
        var nestPlace = FromFloor(NestWidth, NestHeight, top: -NestHeight);
        Children =
        [
            new Image("Shadow", "Art/shadow") { Place = FromFloor(640, 70, top: -60), Opacity = 0.7f },
            back = new Image("NestBack", "Art/nest-back") { Place = nestPlace },
            egg = new Stroked(this)
            {
                Place = FromFloor(EggWidth, EggHeight, top: -EggLift - EggHeight),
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
            front = new Image("NestFront", "Art/nest-front") { Place = nestPlace, Touchable = false },
            locked = new Image("UnlockIcon", "Icons/lock") { Place = FromFloor(152, 152, top: -220) },
            hand = new Image("Hand", "Icons/hand") { Place = FromFloor(130, 130, top: -260, right: 30), Touchable = false },
            love = new Image("Love", "Kit/chip")
            {
                Place = FromFloor(576, 80, top: 34),
                Children =
                [
                    new Image("Heart", "Icons/heart") { Place = new(20, 8, 62, 62), Components = [new Pulse<int>(() => strokes)] },
                    loveSlider = new Slider("LoveSlider", "Kit/bar-track", "Kit/bar-fill-ruby", 6)
                    {
                        Place = new(96, 17, 450, 46),
                        Children = [loveSliderCount = new Text("Count", Lettering.Small with { Size = 30 }) { Place = Place.Fill }],
                    },
                ],
            },
            info = new Chip(
                "TopInfo",
                "Icons/clock",
                topInfoText = new Text("TopInfoText", Lettering.Chip with { Colour = Lettering.Lilac }),
                InfoHeight
            ),
            timerText = new Text("TimerText", Lettering.Chip with { Size = 32, Align = Align.Right })
            {
                Place = Place.At(0.5f, 0, 158, InfoHeight, 99, InfoTop),
            },
            petsQueuedRect = new RoundButton("PetsQueued", "Icons/egg-angelic", QueueButtonSide)
            {
                Place = new(40, Floor + QueueButtonDrop, QueueButtonSide, QueueButtonSide),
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
        timerText.Active = has && now.timeToHatch > 0;
        hand.Active = has && World.Current.Device.Preferences.Get(HintSeen, 0) == 0;
        if (hand.Active)
            hand.Shift = new(46 * MathF.Sin(age * 3), 0);
        petsQueuedRect.Active = Hub.eggsQueued.Count > 0;
        petsQueuedQuantityText.number.Value = $"{Hub.eggsQueued.Count}";
        ShowInfo(has, timerText.Active, open);
        if (has && !hadEgg && age > OpeningSeconds)
            Fall();
        hadEgg = has;
        if (has)
            Show(now);
    }

    void ShowInfo(bool hasEgg, bool hasTimer, bool isOpen)
    {
        var (key, icon) =
            hasTimer ? ("remaining_time_to_hatch", "Icons/clock")
            : hasEgg ? ("ready_to_hatch", "Icons/egg-plain")
            : isOpen ? ("dont_has_egg_info", "Icons/egg-plain")
            : ("incubator_locked", "Icons/lock");
        topInfoText.Key = key;
        ((Image)info.Find("Icon")!).Picture = icon;
        info.Place = Place.At(0.5f, 0, hasTimer ? InfoWidthWithTimer : InfoIconRoom + topInfoText.Ink.X, InfoHeight, 0, InfoTop);
    }

    void Show(EggSettings now)
    {
        timerText.Value = Durations.Countdown(TimeSpan.FromSeconds(Math.Min(now.timeToHatch, Hub.LongestHatch)));
        eggImg.Picture = $"Art/egg-{now.eggType.ToString().ToLowerInvariant()}";
        var need = MainBehaviour.GetGrowthLoveRequire(now);
        loveSlider.Max = Math.Max(1, need);
        loveSlider.Value = need == 0 ? 0 : now.love;
        loveSliderCount.Value = need == 0 ? World.Current.Texts["max"] : $"{now.love}/{need}";
        Move(SmallestEgg + GrowthOfAllLevels * (now.growthLevel + 1) / EggTable.Levels, ready: now.timeToHatch <= 0);
    }

    /// <summary>
    /// Poses the egg: squeezed by the pointer, springing back, jumping when it grows, and wobbling when it is ready to hatch.
    /// </summary>
    void Move(float size, bool ready)
    {
        var passed = World.Current.Real.Delta;
        if (!egg.Held)
        {
            squeeze = Math.Max(0, squeeze - UnsqueezeSpeed * passed);
            tilt *= Math.Max(0, 1 - FollowSpeed * passed);
        }
        fall = Math.Min(1, fall + passed / FallSeconds);
        grow = Math.Min(1, grow + passed / JumpSeconds);
        var jump = MathF.Sin(grow * MathF.PI) * 0.14f;
        eggImg.Place = Place.At(0.5f, 1, MathF.Round(EggWidth * size), MathF.Round(EggHeight * size));
        eggImg.Scale = new(1 + 0.25f * squeeze - jump * 0.5f, 1 - 0.3f * squeeze + jump);
        eggImg.Turn = tilt + (ready ? 5 * MathF.Sin(age * 22) * Math.Max(0, MathF.Sin(age * 2.4f)) : 0);
        eggImg.Shift = new(0, 700 * (1 - fall * fall));
    }

    void Fall()
    {
        fall = 0;
        After(World.Current.Real, FallSeconds, Land);
    }

    void Land()
    {
        grow = 0;
        Hub.Calls.Sound(Sfx.Landing);
    }

    /// <summary>Shows that the egg has reached a higher level.</summary>
    public void Grow()
    {
        grow = 0;
        Hub.Calls.Sound("botao_level_up_herois_level_10_upgrade");
        Add(new Burst("Sparkle", 16, 420, 1.1f, 500, 52, "Icons/star", "Icons/heart")).Position = MainCanvas.Middle(egg);
    }

    // Stroking

    void TouchEgg(Vector2 at) => touchDefPos = at;

    void TouchEggMoved(Vector2 at, float passed)
    {
        if (touchPos == default)
            touchPos = at;
        var follow = Math.Min(1, FollowSpeed * passed);
        var wantedSqueeze = Vector2.Distance(at, touchDefPos) / TravelForFullSqueeze;
        var wantedTilt = FullTiltDegrees * Math.Clamp((touchPos.X - at.X) / TravelForFullSqueeze, -1, 1);
        squeeze += (wantedSqueeze - squeeze) * follow;
        tilt += (wantedTilt - tilt) * follow;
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
            nest.TouchEgg(at);
        }

        protected override void OnDragged(Vector2 by) => nest.TouchEggMoved(World.Current.Input.Pointer, World.Current.Real.Delta);

        protected override void OnReleased(bool inside) => Held = false;

        protected override void OnDisabled() => Held = false;
    }
}
