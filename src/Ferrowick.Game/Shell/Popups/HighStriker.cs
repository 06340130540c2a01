using SkiaSharp;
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
    const float CardLeftOfPost = 48;
    const float RaysSide = 360;

    /// <summary>The post begins behind the card that hangs on its top.</summary>
    const float PostBehindCard = 30;

    const float GrooveWidth = 30;
    const float GrooveTop = 6;
    const float PuckWidth = 130;
    const float PuckHeight = 78;
    const float FistSide = 58;
    const float MarkGap = 14;
    const float Marks = 10;

    const float FlagWidth = 190;
    const float FlagHeight = 124;
    const float FlagMargin = 12;
    const float FlagInset = 14;

    /// <summary>The flag stays above the player's head.</summary>
    const float RoomForPlayer = 186;

    const float Grass = 50;
    const float FairShape = 1.2f;

    /// <summary>Where the middle of the fair's picture and its trodden grass are, as shares of its size.</summary>
    static readonly Vector2 fairMiddle = new(0.448f, 0.74f);

    static readonly SKColor Sky = new(0x6F, 0xA3, 0xDC);

    /// <summary>The player swings so many seconds after the screen has opened, and his blow lands a little later.</summary>
    const float SwingAfter = 0.3f;
    const float HitAfter = 0.5f;
    const float FlightSeconds = 0.9f;

    readonly Standing player;
    readonly SceneObject puck;
    readonly SceneObject flag;
    readonly SceneObject filling;
    readonly float highest;
    readonly float lowest;
    readonly float highestFlag;
    readonly float lowestFlag;
    readonly float middle;
    float age;
    bool swung;

    /// <summary>In landscape the present waits above the post. In portrait there is no room for that, and it waits beside its top.</summary>
    public HighStriker(float width, float height)
        : base("HighStriker")
    {
        var wide = MainCanvas.Wide;
        var footWidth = wide ? 230 : 180;
        var footHeight = footWidth * FootHeightPerWidth;
        var feet = height - Grass;
        var fair = new Vector2(FairShape, 1) * 1000;
        middle = wide ? 134 : width / 2 - 76;
        var card = new Place(wide ? middle - CardWidth / 2 : middle - CardLeftOfPost - CardWidth, CardTop, CardWidth, CardHeight);
        var postTop = wide ? CardTop + CardHeight - PostBehindCard : CardTop - 8;
        var lid = feet - footHeight * BelowLid;
        highest = (wide ? CardTop + CardHeight - 4 : postTop + GrooveTop) + PuckHeight / 2;
        lowest = lid - PuckHeight / 2;
        highestFlag = wide ? CardTop + CardHeight + FlagHeight / 2 : CardTop + FlagHeight / 2;
        lowestFlag = wide ? feet - RoomForPlayer - FlagHeight / 2 : feet - FlagHeight / 2;
        var flagLeft = middle + PuckWidth / 2 - 4;
        var flagWidth = Math.Min(FlagWidth, width - flagLeft - FlagMargin - FramedScene.Frame);
        Children =
        [
            Framed(
                "Fair",
                Place.Fill,
                [
                    new Plain("Sky", Sky) { Place = Place.Fill },
                    Decor("Art/arena-fair", width / 2 - fairMiddle.X * fair.X, feet - fairMiddle.Y * fair.Y, fair.X, fair.Y),
                    new Light
                    {
                        Place = new(card.X + (CardWidth - RaysSide) / 2, card.Y + (CardHeight - RaysSide) / 2, RaysSide, RaysSide),
                    },
                    new Image("Post", "Kit/striker-post")
                    {
                        Place = new(middle - PostWidth / 2, postTop, PostWidth, lid + PostInFoot - postTop),
                    },
                    .. MarksOfPost(),
                    filling = new Slab("Filling", Lettering.Gold, corner: 12),
                    Decor("Art/striker-foot", middle - footWidth / 2, feet - footHeight, footWidth, footHeight),
                    player = new Standing(Hub.OwnRecipeOnFoot, width - (wide ? 104 : 176), feet + 18, 236, facesLeft: true),
                    new NextPresent { Place = card },
                    puck = new Image("Puck", "Art/striker-puck")
                    {
                        Place = new(middle - PuckWidth / 2, -PuckHeight / 2, PuckWidth, PuckHeight),
                        Children = [Decor("Icons/power", (PuckWidth - FistSide) / 2, (PuckHeight - FistSide) / 2 - 2, FistSide)],
                    },
                    flag = Flag(flagLeft, flagWidth),
                ]
            ),
        ];
    }

    IEnumerable<SceneObject> MarksOfPost()
    {
        for (var i = 0; i <= Marks; i++)
        {
            var y = Ease.Between(lowest, highest, i / Marks) - 2;
            var length = i % 5 == 0 ? 18 : 11;
            yield return Mark(middle - PostWidth / 2 + MarkGap);
            yield return Mark(middle + PostWidth / 2 - MarkGap - length);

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
        player.figure.Rest = Hub.HasCPRewardToClaim ? "cheer" : "idle";
        var flown = Ease.Out(Math.Clamp((age - HitAfter) / FlightSeconds, 0, 1));
        var y = MathF.Round(Ease.Between(lowest, highest, Hub.WayToNextCPReward * flown));
        puck.Shift = new(0, -y);
        flag.Shift = new(0, -Math.Clamp(y, highestFlag, lowestFlag));
        filling.Place = new(middle - GrooveWidth / 2, y, GrooveWidth, lowest + PuckHeight / 2 + FillingInFoot - y);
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

    /// <summary>The card at the top of the machine. Once the player has reached all presents it shows a crown.</summary>
    sealed class NextPresent : Image
    {
        readonly Image present;
        readonly Text goal;
        readonly Text amount;
        (CPReward? Next, int Texts) seen = (null, -1);

        public NextPresent()
            : base("Next", "Kit/cell-active") =>
            Children = [
                goal = new Text("Goal", Lettering.Step with { Size = 30 }) { Place = Across.Of(12, 40, margin: 10) },
                present = new Image("Present") { Place = Across.Of(54, 100, margin: 10) },
                amount = new Text("Amount", Lettering.Heading with { Size = 38, Align = Align.Centre })
                {
                    Place = Across.Of(156, 44, margin: 10),
                },
            ];

        protected override void OnFrame()
        {
            var next = Hub.NextCPReward;
            var now = (next, World.Current.Texts.Version);
            if (now == seen)
                return;
            seen = now;
            present.Picture = next?.item.imgPath ?? "Icons/crown";
            goal.Value = next?.Goal ?? "";
            amount.Value = next is null ? "" : CPRewardItem.Amount(next.item, next.quantity);
        }
    }
}
