using Ferrowick.Cloud;
using SkiaSharp;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>Every season with its best three.</summary>
public sealed class SeasonboardScreenManager : Popup<SeasonboardScreenManager>
{
    const float Across = 1000;
    const float Down = 950;
    const float RowWidth = Across - 2 * Margin - 28;
    const float RowHeight = 264;
    const float PodiumHeight = RowHeight - 30;
    const float StepWidth = 266;
    const string Nobody = "...";

    static readonly SKColor Undecided = new(0xB8, 0xA0, 0x88);

    /// <summary>The steps of the podium, from the first place to the third.</summary>
    static readonly (int Column, float Height, string Piece)[] steps =
    [
        (1, 120, "button-gold"),
        (0, 92, "slot-1"),
        (2, 72, "button-brown"),
    ];

    readonly ScrollView list = ScrollingList("Seasons", new(Margin, 76, Across - 2 * Margin, 3 * RowHeight + 20), gap: 10);

    public static void Show() => Open(new SeasonboardScreenManager());

    SeasonboardScreenManager()
        : base("SeasonboardScreen", "bar_seasons", Across, Down) => Content = [list];

    protected override void OnFirstFrame() => Start(DownloadSeasonPlayers());

    IEnumerator<Wait> DownloadSeasonPlayers()
    {
        var manager = FirebaseManager.instance!;
        yield return Wait.Until(() => manager.initializedDatabase);
        manager.ReadSeasons(record =>
        {
            foreach (var season in record.Children.Where(child => child.Key.Contains("Season_")))
                list.Content.Add(SeasonRow(season));
        });
    }

    static SceneObject SeasonRow(Node season)
    {
        string[] winners =
        [
            .. Enumerable.Range(1, steps.Length).Select(place => ForeignText.Name(season[$"Winners/Top{place}"].ToString())),
        ];
        var name = Say("season_text", PVPSeasonController.NumberOf(season.Key));
        return Piece(
            "row",
            0,
            0,
            RowWidth,
            RowHeight,
            new Sunburst(winners[0].Length > 0 ? Sunlight : Undecided) { Place = new(12, 12, RowWidth - 24, PodiumHeight) },
            new SceneObject("PlayersArea")
            {
                Place = new(27, 12, steps.Length * StepWidth, PodiumHeight),
                Clips = true,
                Children = [.. winners.Select(Step)],
            },
            Piece("row-header", 18, 18, 220, 56, Blank("SeasonText", Type.Label with { Size = 30, Markup = false }, 10, 2, 200, 48, name))
        );
    }

    static SceneObject Step(string winner, int index)
    {
        var (column, height, piece) = steps[index];
        var place = index + 1;
        var side = place == 1 ? 112 : 68;
        var prize = Icon(place == 1 ? "trophy" : "mug", (StepWidth - side) / 2, 6 - side, side);
        if (winner.Length == 0)
        {
            winner = Nobody;
            prize.Grey = true;
            prize.Opacity = 0.45f;
        }
        var letters = place == 3 ? Type.Label with { Size = 30 } : Type.Step with { Size = 31 };
        var step = Piece(
            piece,
            column * StepWidth,
            PodiumHeight - height,
            StepWidth,
            height + 30,
            prize,
            Blank("Place", Type.Title with { Size = place == 1 ? 56 : 42 }, 16, 6, 50, height - 8, $"{place}"),
            Blank($"PlayerName{place}", letters with { Markup = false }, 62, 6, StepWidth - 80, height - 8, winner)
        );
        step.Name = $"{place}";
        return step;
    }
}
