using Ferrowick.Cloud;
using SkiaSharp;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>Every season with its best three.</summary>
public sealed class SeasonboardScreenManager : Popup<SeasonboardScreenManager>
{
    const float Across = 1000;
    const float Down = 950;
    const float RowWidth = Across - 2 * Margin - ScrollbarRoom;
    const float RowHeight = 264;
    const float RowGap = 10;
    const int RowsInView = 3;
    const float ListHeight = RowsInView * (RowHeight + RowGap) - RowGap;
    const float RowRim = 12;
    const float BelowPodium = 18;
    const float PodiumHeight = RowHeight - RowRim - BelowPodium;
    const float StepWidth = 266;
    const float PodiumWidth = 3 * StepWidth;
    const float RingSide = 100;
    const float BetweenTries = 3;

    /// <summary>The steps of the podium, from the first place to the third.</summary>
    static readonly (int Column, float Height, string Piece)[] steps =
    [
        (1, 120, "button-gold"),
        (0, 92, "slot-1"),
        (2, 72, "button-brown"),
    ];

    readonly Spinner ring = new() { Place = Place.At(0.5f, 0.5f, RingSide, RingSide) };
    readonly ScrollView list = ScrollingList("Seasons", new(Margin, 76, Across - 2 * Margin, ListHeight), RowGap);

    public static void Show() => Open(new SeasonboardScreenManager());

    SeasonboardScreenManager()
        : base("SeasonboardScreen", "bar_seasons", Across, Down) => Content = [list, ring];

    protected override void OnFirstFrame() => Start(DownloadSeasonPlayers());

    IEnumerator<Wait> DownloadSeasonPlayers()
    {
        var manager = FirebaseManager.instance!;
        yield return Wait.Until(() => manager.initializedDatabase);
        while (ring.Active)
        {
            manager.ReadSeasons(ShowSeasons);
            yield return Wait.RealSeconds(BetweenTries);
        }
    }

    void ShowSeasons(Node record)
    {
        // On a slow line two questions may be under way, and both get their answer.
        if (!ring.Active)
            return;
        ring.Active = false;
        var seasons = record.Children.Where(child => child.Key.Contains("Season_")).ToList();
        foreach (var season in seasons)
            list.Content.Add(SeasonRow(season));
        if (seasons.Count < RowsInView)
            list.Content.Add(Audience(ListHeight - seasons.Count * (RowHeight + RowGap)));
    }

    /// <summary>
    /// The regulars wait for the next winners, where there are too few seasons to fill the sheet. Their slate says when that will be.
    /// </summary>
    static SceneObject Audience(float height)
    {
        // This part of the hall lies in the middle: the slate hangs before the arch, and the hall's own board stays out of view.
        const float HallMiddle = 760;
        const float HallFloor = 735;
        const float RoomyHeight = 400;
        var middle = RowWidth / 2 - FrameWidth;
        var feet = height - 2 * FrameWidth - 20;
        var isRoomy = height > RoomyHeight;
        SceneObject[] before =
        [
            Picture("Art/bar-hall", middle - HallMiddle, feet - HallFloor, 1180, 1080),
            Slate(isRoomy ? middle - 150 : middle),
            Standing("Bard", middle - 305, feet, isRoomy ? 290 : 210),
            Standing("Orc chief", middle + 305, feet, isRoomy ? 300 : 220, mirrored: true),
        ];
        return Framed(
            0,
            0,
            RowWidth,
            height,
            isRoomy
                ? [.. before, Standing("Regular", middle - 105, feet - 6, 270), Standing("Berta toasting", middle + 95, feet, 290)]
                : before
        );
    }

    static SceneObject Slate(float middle)
    {
        const float Width = 480;
        const float Inset = 40;
        return new Image("Slate", "Art/bar-slate")
        {
            Place = new(middle - Width / 2, 0, Width, 220),
            Children =
            [
                Chalk("Season", 46, SKColors.White, line: 0, new(Inset, 48, Width - 2 * Inset, 64)),
                Chalk("Ends", 31, Lettering.Sand, line: 1, new(Inset, 112, Width - 2 * Inset, 48)),
            ],
        };
    }

    static Reading<string> Chalk(string name, float size, SKColor colour, int line, Place place) =>
        new(
            name,
            Lettering.Title with
            {
                Size = size,
                Rim = 0,
                Colour = colour,
                Markup = false,
            },
            RunningSeason,
            text => text.Split('\n').ElementAtOrDefault(line) ?? ""
        )
        {
            Place = place,
        };

    /// <summary>Its name and when it ends, in two lines.</summary>
    static string RunningSeason() =>
        BarScreenManager.instance is { CanEnterBar: false }
            ? Translate("bar_season_ended")
            : PVPSeasonController.instance!.timeToEndSeasonText;

    static SceneObject SeasonRow(Node season)
    {
        string[] winners =
        [
            .. Enumerable.Range(1, steps.Length).Select(place => ForeignText.Name(season[$"Winners/Top{place}"].ToString())),
        ];
        var name = Translate("season_text", PVPSeasonController.NumberOf(season.Key));
        return Piece(
            "row",
            0,
            0,
            RowWidth,
            RowHeight,
            new Sunburst(Sunlight) { Place = new(RowRim, RowRim, RowWidth - 2 * RowRim, PodiumHeight) },
            new SceneObject("PlayersArea")
            {
                Place = new((RowWidth - PodiumWidth) / 2, RowRim, PodiumWidth, PodiumHeight),
                Clips = true,
                Children = [.. winners.Select(Step)],
            },
            Piece(
                "row-header",
                18,
                18,
                220,
                56,
                Blank("SeasonText", Lettering.Label with { Size = 30, Markup = false }, 10, 2, 200, 48, name)
            )
        );
    }

    static SceneObject Step(string winner, int index)
    {
        const float PrizeSinks = 6;
        const float TextTop = 6;
        const float BelowText = 2;
        const float NameLeft = 70;
        const float NameRight = 18;

        // The step goes on below the edge of the podium's area, which cuts off its lower rim.
        const float CutOff = 30;
        var (column, height, piece) = steps[index];
        var place = index + 1;
        var side = place == 1 ? 112 : 68;
        var prize = Icon(place == 1 ? "trophy" : "mug", (StepWidth - side) / 2, PrizeSinks - side, side);
        var size = winner.Length > 0 ? 31 : 27;
        var letters = place == 3 ? Lettering.Label with { Size = size } : Lettering.Step with { Size = size };
        if (winner.Length == 0)
            winner = Translate("season_nobody");
        var textHeight = height - TextTop - BelowText;
        var step = Piece(
            piece,
            column * StepWidth,
            PodiumHeight - height,
            StepWidth,
            height + CutOff,
            prize,
            Blank("Place", Lettering.Title with { Size = place == 1 ? 56 : 42 }, 16, TextTop, 50, textHeight, $"{place}"),
            Blank(
                $"PlayerName{place}",
                letters with
                {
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
}
