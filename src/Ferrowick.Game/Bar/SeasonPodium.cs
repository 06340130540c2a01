/*
 * Draws one season as a podium with its three best players, either alone on a row or inside the
 * taproom, depending on the height given. The constructor reads the winners' names from the
 * season's node, builds one of the two scenes and lays the name plate over it, and for the running
 * season a countdown too. Both scenes use Podium, which makes one Step for each winner. The names
 * are read once, while the countdown follows PVPSeasonController through a Reading.
 */
using Ferrowick.Cloud;
using SkiaSharp;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>
/// One season: its name, its best three on a podium, and for the running one how long it lasts. Where there is room, the podium waits in
/// the taproom, before the counter.
/// </summary>
sealed class SeasonPodium : SceneObject
{
    /// <summary>Three of this height fill the board. A higher one has room for the taproom.</summary>
    public const float RowHeight = 264;

    const float RowRim = 12;
    const float BelowLight = 18;
    const float BelowPodium = 22;
    const float StepWidth = 266;
    const float PodiumWidth = 3 * StepWidth;

    /// <summary>From this height on, the taproom's whole wall can be seen.</summary>
    const float HighScene = 700;

    /// <summary>The taproom's drawings are made smaller, so that its whole width is seen.</summary>
    const float Shrunk = 0.82f;

    // At the upper corners
    const float RowInset = 17;
    const float SceneInset = 28;
    const float PlateWidth = 220;
    const float PlateHeight = 48;
    const float CountdownWidth = 340;

    /// <summary>The steps of the podium, from the first place to the third.</summary>
    static readonly (int Column, float Height, string Piece, float CupSide)[] steps =
    [
        (1, 128, "button-gold", 112),
        (0, 100, "slot-1", 78),
        (2, 80, "button-brown", 74),
    ];

    /// <summary>Turns the golden cup into one of bronze.</summary>
    static readonly SKColor bronze = new(0xD8, 0x98, 0x90);

    public SeasonPodium(Node season, float width, float height)
        : base(season.Key)
    {
        // Comes first, because the scenes and the countdown are laid out from Width and Height.
        Place = new(0, 0, width, height);
        string[] winners =
        [
            .. Enumerable.Range(1, steps.Length).Select(place => ForeignText.Name(season[$"Winners/Top{place}"].ToString())),
        ];
        // A height of exactly RowHeight still gives the plain row.
        Add(height > RowHeight ? InTaproom(winners) : Alone(winners));
        var inset = height > RowHeight ? SceneInset : RowInset;
        Add(NamePlate(season.Key, inset));
        // Checked once, here: a podium already built doesn't notice when another season becomes
        // the running one.
        if (season.Key == Hub.DuelSeason)
            Add(Countdown(inset));
    }

    /// <summary>
    /// At 264 high the podium's feet are at 242. The first step and its cup rise 128 + 112 - 6 =
    /// 234 above them, which leaves 8 units at the top.
    /// </summary>
    Image Alone(string[] winners) =>
        Piece(
            "row",
            0,
            0,
            Width,
            Height,
            new Sunburst(Sunlight) { Place = Place.Inside(RowRim, RowRim, RowRim, BelowLight) },
            Podium(winners, (Width - PodiumWidth) / 2, Height - BelowPodium)
        );

    SceneObject InTaproom(string[] winners)
    {
        const float CounterHeight = 258;
        const float CeilingHeight = 72;
        const float FloorBeforePodium = 14;
        const float HiddenShareOfBerta = 0.13f;
        const float DrinkSide = 112;
        // The icon is placed by its middle, 56 - 12 = 44 above the counter's edge, so its lowest
        // 12 units overlap the counter.
        const float DrinkAboveCounter = DrinkSide / 2 - 12;
        const float BesideBerta = 232;
        var (inner, down) = (Width - 2 * FrameWidth, Height - 2 * FrameWidth);
        var (middle, counter) = (inner / 2, down - CounterHeight);

        // In a low scene the ceiling hides what hangs on the wall.
        var isHigh = Height > HighScene;
        // In a low scene Berta is smaller, and the wall is moved up further behind her, by 80
        // instead of 44.
        var (berta, wallRaised) = isHigh ? (440, 44) : (304, 80);
        // The order is from back to front. The counter comes after Berta to hide her lowest 13
        // percent, about 57 of 440 units, and the podium comes last, before the counter.
        return Framed(
            0,
            0,
            Width,
            Height,
            Hall(middle, counter - wallRaised, Wall(), Taproom.Chalkboard()),
            new SceneObject("Ceiling")
            {
                Place = new(0, 0, inner, CeilingHeight),
                Clips = true,
                Children = [Hall(middle, Taproom.CounterTop * Shrunk, Wall())],
            },
            FramedScene.Person("Berta", middle, counter + berta * HiddenShareOfBerta, berta),
            Hall(middle, counter, Picture("Art/bar-counter", 0, Taproom.CounterTop, 1180, 300)),
            IconAround("drink-eel", middle - BesideBerta, counter - DrinkAboveCounter, DrinkSide),
            IconAround("drink-glue", middle + BesideBerta, counter - DrinkAboveCounter, DrinkSide),
            Podium(winners, middle - PodiumWidth / 2, down - FloorBeforePodium)
        );
    }

    /// <summary>Things of the taproom, with the middle of its counter at that point.</summary>
    static SceneObject Hall(float middle, float counter, params SceneObject[] things)
    {
        const float Middle = 592;
        var hall = Group("Hall", middle - Middle * Shrunk, counter - Taproom.CounterTop * Shrunk, 0, 0, things);
        hall.Scale = new(Shrunk);
        return hall;
    }

    static Image Wall() => Picture("Art/bar-hall", 0, 0, 1180, 1080);

    /// <summary>
    /// The group's y is the ground. It has no height, and the steps rise from it with negative
    /// positions.
    /// </summary>
    static SceneObject Podium(string[] winners, float x, float feet) =>
        Group("PlayersArea", x, feet, PodiumWidth, 0, [.. winners.Select(Step)]);

    static SceneObject Step(string winner, int index)
    {
        const float CupSinks = 6;
        const float TextTop = 6;
        const float BelowText = 12;
        const float NameLeft = 70;
        const float NameRight = 18;
        var (column, height, piece, side) = steps[index];
        var place = index + 1;
        var letters = place == 3 ? Lettering.Label : Lettering.Step;
        // The cup is a child of the step and stands on its upper edge, sunk 6 units into it. The
        // first keeps its gold, the second turns grey and the third is tinted.
        var cup = Icon("trophy", (StepWidth - side) / 2, CupSinks - side, side);
        cup.Grey = place == 2;
        cup.Tint = place == 3 ? bronze : default;
        // The step's picture has edges that the text must keep clear of. The first step leaves 128
        // - 6 - 12 = 110 for it.
        var textHeight = height - TextTop - BelowText;
        var step = Piece(
            piece,
            column * StepWidth,
            -height,
            StepWidth,
            height,
            cup,
            Blank("Place", Lettering.Title with { Size = place == 1 ? 56 : 42 }, 16, TextTop, 50, textHeight, $"{place}"),
            Blank(
                $"PlayerName{place}",
                letters with
                {
                    Size = 31,
                    Markup = false,
                },
                NameLeft,
                TextTop,
                StepWidth - NameLeft - NameRight,
                textHeight,
                winner.Length > 0 ? winner : "..."
            )
        );
        // Piece has named the step after its picture, so the place is set as the name afterwards.
        step.Name = $"{place}";
        return step;
    }

    static Image NamePlate(string season, float inset) =>
        Piece(
            "row-header",
            inset,
            inset,
            PlateWidth,
            PlateHeight,
            Blank(
                "SeasonText",
                Lettering.Label with
                {
                    Size = 30,
                    Markup = false,
                },
                10,
                2,
                PlateWidth - 20,
                PlateHeight - 8,
                Translate("season_text", PVPSeasonController.NumberOf(season))
            )
        );

    /// <summary>
    /// Sits as far from the right edge as the name plate does from the left. Of the season's two
    /// lines it shows the last, and the one-line text of an ended season passes through whole.
    /// </summary>
    Chip Countdown(float inset) =>
        new(
            "Countdown",
            "Icons/clock",
            new Reading<string>("Ends", Lettering.Chip, HowLongItRuns, text => text.Split('\n')[^1]),
            PlateHeight
        )
        {
            Place = new(Width - inset - CountdownWidth, inset, CountdownWidth, PlateHeight),
        };

    /// <summary>
    /// Without a bar screen the pattern doesn't match, and the season's own text is used.
    /// </summary>
    static string HowLongItRuns() =>
        BarScreenManager.instance is { CanEnterBar: false }
            ? Translate("bar_season_ended")
            : PVPSeasonController.instance!.timeToEndSeasonText;
}
