using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>
/// The fair's machine for strong people. The player hits its foot, and the weight flies as far up as his combat power has come toward
/// the next present, which waits at the top.
/// </summary>
sealed class HighStriker : SceneObject
{
    const float PostWidth = 108;
    const float FootHeightPerWidth = 210f / 260;

    /// <summary>Of the foot, a box, so much lies below the upper edge of its lid.</summary>
    const float BelowLid = 0.77f;

    /// <summary>The post goes down into the foot, and its groove with it.</summary>
    const float PostInFoot = 50;

    const float FillingInFoot = 12;

    const float CardWidth = 196;
    const float CardHeight = 212;
    const float CardTop = 32;
    const float RaysSide = 360;

    /// <summary>The post begins behind the card that hangs on its top.</summary>
    const float PostBehindCard = 30;

    const float GrooveWidth = 30;
    const float PuckWidth = 130;
    const float PuckHeight = 78;
    const float FistSide = 58;
    const float MarkGap = 14;

    /// <summary>A mark on the post about every so many units. Each fifth is long.</summary>
    const float BetweenMarks = 40;

    const float FlagWidth = 190;
    const float FlagHeight = 124;
    const float FlagMargin = 12;
    const float FlagInset = 14;

    /// <summary>The flag stays above the player's head.</summary>
    const float RoomForPlayer = 186;

    const float Middle = 134;
    const float FootWidth = 230;
    const float FootHeight = FootWidth * FootHeightPerWidth;
    const float PlayerFromEdge = 104;
    const float PlayerSize = 236;

    const float Grass = 50;
    const float ConfettiSide = 1600;
    const float FairWidth = 1200;
    const float FairHeight = 1000;

    /// <summary>Above the fair, a tall machine reaches up to the moon.</summary>
    const float HeightsWidth = 400;
    const float HeightsHeight = 860;

    /// <summary>Where the middle of the fair's picture and its trodden grass are, as shares of its size.</summary>
    static readonly Vector2 fairMiddle = new(0.448f, 0.74f);

    /// <summary>The player swings so many seconds after the screen has opened, and his blow lands a little later.</summary>
    const float SwingAfter = 0.3f;
    const float HitAfter = 0.5f;
    const float FlightSeconds = 0.9f;

    const float Highest = CardTop + CardHeight - 4 + PuckHeight / 2;
    const float HighestFlag = CardTop + CardHeight + FlagHeight / 2;

    readonly Standing player;
    readonly SceneObject puck;
    readonly SceneObject flag;
    readonly SceneObject filling;
    readonly SceneObject confetti;
    readonly NextPresent atTop;
    readonly float lowest;
    readonly float lowestFlag;
    float age;
    bool swung;

    public HighStriker(float width, float height)
        : base("HighStriker")
    {
        var feet = height - Grass;
        var lid = feet - FootHeight * BelowLid;
        lowest = lid - PuckHeight / 2;
        lowestFlag = feet - RoomForPlayer - FlagHeight / 2;
        var card = new Place(Middle - CardWidth / 2, CardTop, CardWidth, CardHeight);
        var postTop = CardTop + CardHeight - PostBehindCard;
        var flagLeft = Middle + PuckWidth / 2 - 4;
        Children =
        [
            Framed(
                "Fair",
                Place.Fill,
                [
                    .. Scenery(width, feet),
                    confetti = Decor("Art/duel-confetti", -ConfettiSide / 2, 0, ConfettiSide),
                    new Light { Place = new(Middle - RaysSide / 2, card.Y + (CardHeight - RaysSide) / 2, RaysSide, RaysSide) },
                    new Image("Post", "Kit/striker-post")
                    {
                        Place = new(Middle - PostWidth / 2, postTop, PostWidth, lid + PostInFoot - postTop),
                    },
                    .. MarksOfPost(),
                    filling = new Slab("Filling", Lettering.Gold, corner: 12),
                    Decor("Art/striker-foot", Middle - FootWidth / 2, feet - FootHeight, FootWidth, FootHeight),
                    player = new Standing(Hub.OwnRecipeOnFoot, width - PlayerFromEdge, feet + 18, PlayerSize, facesLeft: true),
                    atTop = new NextPresent { Place = card },
                    puck = new Image("Puck", "Art/striker-puck")
                    {
                        Place = new(Middle - PuckWidth / 2, -PuckHeight / 2, PuckWidth, PuckHeight),
                        Children = [Decor("Icons/power", (PuckWidth - FistSide) / 2, (PuckHeight - FistSide) / 2 - 2, FistSide)],
                    },
                    flag = Flag(flagLeft, Math.Min(FlagWidth, width - flagLeft - FlagMargin - FramedScene.Frame)),
                ]
            ),
        ];
    }

    static IEnumerable<SceneObject> Scenery(float width, float feet)
    {
        var fairTop = feet - fairMiddle.Y * FairHeight;
        yield return Decor("Art/fair-heights", 0, fairTop - HeightsHeight + 1, HeightsWidth, HeightsHeight);
        yield return Decor("Art/arena-fair", width / 2 - fairMiddle.X * FairWidth, fairTop, FairWidth, FairHeight);
    }

    IEnumerable<SceneObject> MarksOfPost()
    {
        var marks = (int)((lowest - Highest) / BetweenMarks);
        for (var i = 0; i <= marks; i++)
        {
            var y = Ease.Between(lowest, Highest, (float)i / marks) - 2;
            var length = i % 5 == 0 ? 18 : 11;
            yield return Mark(Middle - PostWidth / 2 + MarkGap);
            yield return Mark(Middle + PostWidth / 2 - MarkGap - length);

            Slab Mark(float x) => new("Mark", Lettering.Note, corner: 2) { Place = new(x, y, length, 5) };
        }
    }

    /// <summary>It flies with the weight, and says how strong the player is and how much is missing.</summary>
    static Image Flag(float left, float width)
    {
        var power = Lettering.Heading with { Size = 56, Align = Align.Centre };
        var note = Lettering.Remark with { Size = 26, Align = Align.Centre };
        return new("Flag", "Kit/tooltip")
        {
            Place = new(left, -FlagHeight / 2, width, FlagHeight),
            Children =
            [
                new Reading<int>("CPText", power, () => Hub.CombatPower, power => $"{power}") { Place = Across.Of(10, 66, FlagInset) },
                new Reading<int>(
                    "ToGo",
                    note,
                    () => Hub.NextCPReward?.minCPToReach - Hub.CombatPower ?? 0,
                    missing => missing > 0 ? Translate("cp_to_go", missing) : Translate("max")
                )
                {
                    Place = Across.Of(74, 34, FlagInset),
                },
            ],
        };
    }

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (!swung && age >= SwingAfter)
        {
            swung = true;
            player.figure.Play("attack");
        }
        player.figure.Rest = Hub.HasCPRewardToClaim || Hub.NextCPReward is null ? "cheer" : "idle";
        var flown = Ease.Out(Math.Clamp((age - HitAfter) / FlightSeconds, 0, 1));
        var rings = Hub.NextCPReward is null && flown == 1;
        confetti.Active = rings;
        atTop.Rings = rings;
        var y = MathF.Round(Ease.Between(lowest, Highest, Hub.WayToNextCPReward * flown));
        puck.Shift = new(0, -y);
        flag.Shift = new(0, -Math.Clamp(y, HighestFlag, lowestFlag));
        filling.Place = new(Middle - GrooveWidth / 2, y, GrooveWidth, lowest + PuckHeight / 2 + FillingInFoot - y);
    }

    /// <summary>
    /// It breathes behind the present. It is too large to turn: there is no room to keep all its angles, so each would be painted again
    /// and again.
    /// </summary>
    sealed class Light() : Image("Rays", "Kit/rays")
    {
        const int StepsPerSecond = 8;
        const int StepsPerBreath = 24;
        const float Least = 0.6f;

        protected override void OnFrame()
        {
            var breath = (float)(Math.Floor(World.Current.Real.Now * StepsPerSecond) % StepsPerBreath / StepsPerBreath);
            Opacity = Ease.Between(Least, 1, 0.5f + 0.5f * MathF.Sin(MathF.Tau * breath));
        }
    }

    /// <summary>The card at the top of the machine. Once the player has reached all presents, a bell hangs there instead.</summary>
    sealed class NextPresent : Image
    {
        const float BellSide = 206;

        readonly SceneObject words;
        readonly Image present;
        readonly Text goal;
        readonly Text amount;
        readonly Bell bell;
        (CPReward? Next, int Texts) seen = (null, -1);

        public NextPresent()
            : base("Next") =>
            Children = [
                words = new SceneObject("Card")
                {
                    Place = Place.Fill,
                    Children =
                    [
                        goal = new Text("Goal", Lettering.Step with { Size = 30 }) { Place = Across.Of(12, 40, margin: 10) },
                        present = new Image("Present") { Place = Across.Of(54, 100, margin: 10) },
                        amount = new Text("Amount", Lettering.Heading with { Size = 38, Align = Align.Centre })
                        {
                            Place = Across.Of(156, 44, margin: 10),
                        },
                    ],
                },
                bell = new Bell { StepDegrees = 3, Place = Place.At(0.5f, 1, BellSide, BellSide, 0, -6) },
            ];

        /// <summary>The weight has reached the bell.</summary>
        public bool Rings
        {
            set => bell.Rings = value;
        }

        protected override void OnFrame()
        {
            var next = Hub.NextCPReward;
            var now = (next, World.Current.Texts.Version);
            if (now == seen)
                return;
            seen = now;
            Picture = next is null ? "" : "Kit/cell-active";
            words.Active = next is not null;
            bell.Active = next is null;
            present.Picture = next?.item.imgPath ?? "";
            goal.Value = next?.Goal ?? "";
            amount.Value = next is null ? "" : CPRewardItem.Amount(next.item, next.quantity);
        }
    }

    /// <summary>It swings while it rings, in steps as figures do.</summary>
    sealed class Bell() : TiltedImage("Bell", "Icons/bell")
    {
        const float Swing = 12;
        const float SecondsASwing = 1.2f;

        public bool Rings { private get; set; }

        protected override void OnFrame() =>
            Tilt = Rings ? Swing * MathF.Sin((float)(World.Current.Real.Now / SecondsASwing % 1) * MathF.Tau) : 0;
    }
}
