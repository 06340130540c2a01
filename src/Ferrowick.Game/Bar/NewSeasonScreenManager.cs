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
            Lettering.Counter,
            () => PVPSeasonController.instance?.timeToEndStr ?? "",
            days => days.Length > 0 ? Translate("season_ends_in", days) : Translate("bar_season_is_on")
        );
        var badges = new Row("Badges")
        {
            Place = new(14, BadgesMargin, 0, Badge),
            Gap = 2,
            Children = [.. PvpRank.EarnedLetters.Select(rank => Picture(PvpRank.Icon(rank), 0, 0, Badge, Badge))],
        };
        below = 72;
        Put(
            Framed(
                BarStreet.Backdrop(SceneMiddle - BarStreet.DoorMiddle, -424),
                Picture("Art/confetti", -110, -20, 960, 540),
                Standing("Berta toasting", SceneMiddle, 404, 270),
                Standing("Bard", 76, 446, 270),
                Standing("Regular", 222, 430, 240),
                Standing("Orc chief", 658, 446, 280, mirrored: true)
            ),
            470,
            gap: -ChipOverlap
        );
        Put(new Chip("EndsIn", "Icons/clock", endsInText, ChipHeight), ChipHeight, gap: 16, across: 390);
        Put(Piece("panel-inset", badges), Badge + 2 * BadgesMargin, gap: 18);
        Put(Push("Join", "bar_join", "green", default, JoinSeason, 48, "mug"), 118);
        EndParchment(48);
    }

    protected override void OnEscape() => JoinSeason();

    void JoinSeason()
    {
        joinAction();
        Close();
    }
}
