/*
 * Builds the popup that invites the player to a season and reports his answer through a callback.
 * Show opens it, and the constructor stacks the scene, the days left, the rank prizes and the
 * button from top to bottom. Pressing the button leads to JoinSeason, which runs the callback and
 * then closes the popup. The days come from PVPSeasonController through a Reading, whereas each
 * RankPrize looks up its prize and the player's own rank once, when it is built.
 */
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>A season has begun: how long it lasts, what each rank earns in it, and one button to join it.</summary>
public sealed class NewSeasonScreenManager : Popup<NewSeasonScreenManager>
{
    const float Across = 888;
    const float Inner = Across - 2 * Margin;
    const float SceneHeight = 410;
    const float ChipHeight = 66;
    const float ClockSide = 54;

    /// <summary>How much of the chip lies over the scene's lower edge.</summary>
    const float ChipOverlap = 36;

    const float RanksHeight = 188;
    const float RanksPadding = 8;

    readonly Action joinAction;

    public static void Show(Action joinAction) => Open(new NewSeasonScreenManager(joinAction));

    NewSeasonScreenManager(Action joinAction)
        : base("NewSeasonScreenManager", "bar_new_season", Across)
    {
        this.joinAction = joinAction;
        // Without the close button, the join button and Escape are what this class offers as ways
        // out, and both end in JoinSeason.
        closeButton.Active = false;
        below = 72;
        // The negative gap pulls the next piece up: of the chip's 66 units, 36 lie over the scene
        // and 30 below it.
        Put(Door(), SceneHeight, gap: -ChipOverlap);
        Put(DaysLeft(), ChipHeight, gap: 8, across: 390);
        Put(new Text("Note", Lettering.Heading with { Size = 30, Align = Align.Centre }) { Key = "bar_ranks_note" }, 44, gap: 26);
        var ranks = new Row("Ranks")
        {
            Place = Place.Inside(RanksPadding),
            Shares = true,
            Children = [.. PvpRank.EarnedLetters.Select(rank => new RankPrize(rank))],
        };
        Put(Piece("panel-inset", ranks), RanksHeight, gap: 18);
        Put(Push("Join", "bar_join", "green", default, JoinSeason, 48, "mug"), 118);
        EndParchment(48);
    }

    /// <summary>The regulars wait on both sides of the bar's door.</summary>
    static SceneObject Door()
    {
        // The figures are placed from the frame's inner corner, so one frame width comes off the
        // middle and two come off the height. The feet then stand 28 above the inner lower edge.
        const float Middle = Inner / 2 - FrameWidth;
        const float Feet = SceneHeight - 2 * FrameWidth - 28;
        return Framed(
            BarStreet.Backdrop(Middle - BarStreet.DoorMiddle, -456),
            Picture("Art/confetti", -110, -20, 960, 540),
            Standing("Bard", 88, Feet, 226),
            Standing("Regular", 232, Feet, 212),
            Standing("Berta toasting", 496, Feet, 222, mirrored: true),
            Standing("Orc chief", 654, Feet, 226, mirrored: true)
        );
    }

    static Image DaysLeft()
    {
        // An empty string means that no end is known, so the chip just says that the season is on.
        // With 2 days and 5 hours left the source gives "2", and in the last 24 hours "0", which
        // still counts as a known end.
        var endsInText = new Reading<string>(
            "Text",
            Lettering.Counter with
            {
                Align = Align.Centre,
            },
            () => PVPSeasonController.instance?.timeToEndStr ?? "",
            days => days.Length > 0 ? Translate("season_ends_in", days) : Translate("bar_season_is_on")
        )
        {
            Place = Place.Inside(left: ClockSide + 16, top: 0, right: 16, bottom: 0),
        };
        return Piece("chip", endsInText, new Image("Clock", "Icons/clock") { Components = [new LeadingIcon(endsInText, ClockSide)] });
    }

    protected override void OnEscape() => JoinSeason();

    void JoinSeason()
    {
        joinAction();
        Close();
    }
}

/// <summary>A rank's badge, and below it the first thing that the season pays for it. The player's own stands on a golden card.</summary>
sealed class RankPrize : SceneObject
{
    const float BadgeSide = 92;
    const float BadgeTop = 10;
    const float PrizeSide = 62;
    const float PrizeBottom = 8;
    const float TagHeight = 40;
    const float TagOverhang = 32;

    public RankPrize(string rank)
        : base(rank)
    {
        var isOwn = rank == Hub.DuelLetter;
        Children =
        [
            new Image("Own", "Kit/cell-active") { Place = Place.Inside(0, -4, 0, -4), Active = isOwn },
            new Image("Badge", PvpRank.Icon(rank)) { Place = Place.At(0.5f, 0, BadgeSide, BadgeSide, 0, BadgeTop) },
        ];
        // The pattern needs at least one readable reward. A rank without any keeps its badge and
        // shows no prize.
        if (PVPSeasonController.RewardsOf(rank) is [var prize, ..])
            Add(new Image("Prize", prize.Item.imgPath) { Place = Place.At(0.5f, 1, PrizeSide, PrizeSide, 0, -PrizeBottom) });
        // Added last, so that the tag lies over the card and the badge. It begins 32 above the
        // card and is 40 high, so 8 units reach into it.
        if (isOwn)
            Add(
                new Image("You", "Kit/row-header")
                {
                    Place = new(4, -TagOverhang, -8, TagHeight) { Anchors = new(0, 0, 1, 0) },
                    Children = [new Text("Text", Lettering.Small) { Key = "pedia_you", Place = Place.Inside(6, 0, 6, 4) }],
                }
            );
    }
}
