using Ferrowick.Cloud;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>
/// One season: its name, its best three on a podium, and for the running one how long it lasts. Where there is room, the podium stands
/// in the taproom, and the regulars before it.
/// </summary>
sealed class SeasonPodium : SceneObject
{
    /// <summary>Three of this height fill the board. A higher one has room for the taproom.</summary>
    public const float RowHeight = 264;

    const float RowRim = 12;
    const float BelowPodium = 18;
    const float StepWidth = 266;
    const float PodiumWidth = 3 * StepWidth;

    // In the taproom. The regulars stand before the steps, below the names on them.
    const float Feet = 24;
    const float StepsBehind = 40;
    const float FloorBehind = 96;
    const float HeadShare = 0.92f;

    // Shares of the scene's width
    const float FirstRegular = 0.14f;
    const float BetweenRegulars = 0.24f;

    /// <summary>From this height on, the regulars are larger.</summary>
    const float RoomyHeight = 700;

    // At the upper corners
    const float CornerInset = 24;
    const float PlateWidth = 220;
    const float PlateHeight = 56;
    const float CountdownWidth = 340;

    /// <summary>The steps of the podium, from the first place to the third.</summary>
    static readonly (int Column, float Height, string Piece)[] steps =
    [
        (1, 120, "button-gold"),
        (0, 92, "slot-1"),
        (2, 72, "button-brown"),
    ];

    public SeasonPodium(Node season, float width, float height)
        : base(season.Key)
    {
        Place = new(0, 0, width, height);
        string[] winners =
        [
            .. Enumerable.Range(1, steps.Length).Select(place => ForeignText.Name(season[$"Winners/Top{place}"].ToString())),
        ];
        Add(height > RowHeight ? InTaproom(winners) : Alone(winners));
        Add(NamePlate(season.Key));
        if (season.Key == Hub.DuelSeason)
            Add(Countdown());
    }

    Image Alone(string[] winners)
    {
        // The steps go on below the podium's edge, which cuts off their lower rims.
        const float CutOff = 30;
        var podium = Podium(winners, (Width - PodiumWidth) / 2, RowRim, Height - RowRim - BelowPodium, CutOff);
        podium.Clips = true;
        var light = new Sunburst(Sunlight) { Place = Place.Inside(RowRim, RowRim, RowRim, BelowPodium) };
        return Piece("row", 0, 0, Width, Height, light, podium);
    }

    SceneObject InTaproom(string[] winners)
    {
        var (inner, down) = (Width - 2 * FrameWidth, Height - 2 * FrameWidth);
        var feet = down - Feet;
        var side = Height > RoomyHeight ? 276 : 232;
        var crowd = Feet + HeadShare * side;
        string[] regulars = ["Bard", "Regular", "Berta toasting", "Orc chief"];
        return Framed(
            0,
            0,
            Width,
            Height,
            [
                Hall(inner / 2, feet - FloorBehind),
                Podium(winners, (inner - PodiumWidth) / 2, 0, down - crowd, crowd - Feet - StepsBehind),
                .. regulars.Select((who, i) => Standing(who, inner * (FirstRegular + i * BetweenRegulars), feet, side, mirrored: i > 1)),
            ]
        );
    }

    /// <summary>The whole width of the taproom, with the middle of its floor's far edge at that point.</summary>
    static SceneObject Hall(float x, float floor)
    {
        const float Shrunk = 0.82f;
        const float Middle = 592;
        const float Floor = 850;
        var hall = Group(
            "Hall",
            x - Middle * Shrunk,
            floor - Floor * Shrunk,
            0,
            0,
            Picture("Art/bar-hall", 0, 0, 1180, 1080),
            Taproom.Chalkboard()
        );
        hall.Scale = new(Shrunk);
        return hall;
    }

    /// <param name="below">how much further down the steps reach than their names need</param>
    static SceneObject Podium(string[] winners, float x, float y, float height, float below) =>
        new("PlayersArea")
        {
            Place = new(x, y, PodiumWidth, height),
            Children = [.. winners.Select((winner, i) => Step(winner, i, height, below))],
        };

    static SceneObject Step(string winner, int index, float podiumHeight, float below)
    {
        const float PrizeSinks = 6;
        const float TextTop = 6;
        const float BelowText = 2;
        const float NameLeft = 70;
        const float NameRight = 18;
        var (column, height, piece) = steps[index];
        var place = index + 1;
        var side = place == 1 ? 112 : 68;
        var size = winner.Length > 0 ? 31 : 27;
        var letters = place == 3 ? Lettering.Label : Lettering.Step;
        if (winner.Length == 0)
            winner = Translate("season_nobody");
        var textHeight = height - TextTop - BelowText;
        var step = Piece(
            piece,
            column * StepWidth,
            podiumHeight - height,
            StepWidth,
            height + below,
            Icon(place == 1 ? "trophy" : "mug", (StepWidth - side) / 2, PrizeSinks - side, side),
            Blank("Place", Lettering.Title with { Size = place == 1 ? 56 : 42 }, 16, TextTop, 50, textHeight, $"{place}"),
            Blank(
                $"PlayerName{place}",
                letters with
                {
                    Size = size,
                    Markup = false,
                },
                NameLeft,
                TextTop,
                StepWidth - NameLeft - NameRight,
                textHeight,
                winner
            )
        );
        step.Name = $"{place}";
        return step;
    }

    static Image NamePlate(string season) =>
        Piece(
            "row-header",
            CornerInset,
            CornerInset,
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

    Chip Countdown() =>
        new(
            "Countdown",
            "Icons/clock",
            new Reading<string>("Ends", Lettering.Chip, HowLongItRuns, text => text.Split('\n')[^1]),
            PlateHeight
        )
        {
            Place = new(Width - CornerInset - CountdownWidth, CornerInset, CountdownWidth, PlateHeight),
        };

    static string HowLongItRuns() =>
        BarScreenManager.instance is { CanEnterBar: false }
            ? Translate("bar_season_ended")
            : PVPSeasonController.instance!.timeToEndSeasonText;
}
