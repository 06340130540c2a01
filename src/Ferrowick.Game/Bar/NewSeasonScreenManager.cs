using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>A season has begun: how long it lasts, and one button to join it.</summary>
public sealed class NewSeasonScreenManager : Popup<NewSeasonScreenManager>
{
    const float Across = 888;
    const float Inner = Across - 2 * Margin;
    const float Badge = 104;
    const float BadgesMargin = 12;
    const float SceneMiddle = Inner / 2 - FrameWidth;
    const float ChipHeight = 66;
    const float ClockSide = 54;

    /// <summary>How much of the chip lies over the scene's lower edge.</summary>
    const float ChipOverlap = 36;

    readonly Action joinAction;

    public static void Show(Action joinAction) => Open(new NewSeasonScreenManager(joinAction));

    NewSeasonScreenManager(Action joinAction)
        : base("NewSeasonScreenManager", "bar_new_season", Across)
    {
        this.joinAction = joinAction;
        closeButton.Active = false;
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
        var clock = new Image("Clock", "Icons/clock") { Components = [new LeadingIcon(endsInText, ClockSide)] };
        var badges = new Row("Badges")
        {
            Place = new(14, BadgesMargin, 0, Badge),
            Gap = 2,
            Children = [.. PvpRank.EarnedLetters.Select(RankBadge)],
        };
        below = 72;
        Put(
            Framed(
                BarStreet.Backdrop(SceneMiddle - BarStreet.DoorMiddle, -424),
                Picture("Art/confetti", -110, -20, 960, 540),
                Standing("Berta toasting", SceneMiddle, 392, 260),
                Standing("Bard", 84, 414, 250),
                Standing("Regular", 238, 402, 230),
                Standing("Knitter", 528, 402, 224, mirrored: true),
                Standing("Orc chief", 670, 414, 236, mirrored: true)
            ),
            470,
            gap: -ChipOverlap
        );
        Put(Piece("chip", endsInText, clock), ChipHeight, gap: 16, across: 390);
        Put(Piece("panel-inset", badges), Badge + 2 * BadgesMargin, gap: 18);
        Put(Push("Join", "bar_join", "green", default, JoinSeason, 48, "mug"), 118);
        EndParchment(48);
    }

    /// <summary>The player's own rank stands on a golden card that says so.</summary>
    static SceneObject RankBadge(string rank)
    {
        if (rank != Hub.DuelLetter)
            return Picture(PvpRank.Icon(rank), 0, 0, Badge, Badge);
        return Group(
            "Own",
            0,
            0,
            Badge,
            Badge,
            Piece("cell-active", -4, -18, Badge + 8, Badge + 36),
            Picture(PvpRank.Icon(rank), 4, -12, Badge - 8, Badge - 8),
            Words("pedia_you", Lettering.Heading with { Align = Align.Centre, Size = 28 }, 0, Badge - 24, Badge, 36)
        );
    }

    protected override void OnEscape() => JoinSeason();

    void JoinSeason()
    {
        joinAction();
        Close();
    }
}
