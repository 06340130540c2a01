/*
 * Draws one step for each entry of PvpRank.FirstScores, left to right, each higher than the last
 * by the same rise. The constructor first works out the floor on which the steps stand, then adds
 * the three line heads at the left, then for each score its step, badge and the two cells under
 * the floor. PvpRank supplies the rank, the win and the loss, so the page holds no points of its
 * own.
 */
using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The ranks of a season as a staircase, with what a duel wins and loses below each step. The player's own is golden.</summary>
sealed class SeasonPage : HeropediaPage
{
    const float FirstColumn = 200;
    const float LineHeight = 84;
    const float LowestStep = 110;

    // On a step: how far its shine, its badge and its score keep from the sides, how far the badge sinks in, and where the score stands.
    const float ShineInset = 11;
    const float BadgeInset = 4;
    const float ScoreInset = 6;
    const float BadgeSunk = 6;
    const float ScoreAboveFloor = 80;
    static readonly string[] lineKeys = ["season_score", "season_even", "season_loss"];
    /// <summary>
    /// Taken by the step's index, so there must be at least as many colours as first scores.
    /// </summary>
    static readonly SKColor[] stepColours = [0xFFA9A3B8, 0xFFC08A57, 0xFF8FD16C, 0xFF5CC4B6, 0xFF7FA2EA, 0xFFB78BE8, 0xFFF5738F];
    static readonly SKColor WinGround = new(0xDC, 0xF2, 0xC4);
    static readonly SKColor LossGround = new(0xFF, 0xDC, 0xE0);
    static readonly SKColor LossInk = new(0xC2, 0x1F, 0x3F);

    public SeasonPage()
    {
        var table = BesideLibrarian("pedia_season");
        int[] scores = [.. PvpRank.FirstScores];
        var pitch = (table.Width - FirstColumn) / scores.Length;
        var width = pitch - Gap;
        // Leaves room below for two lines, each with a gap above it; the lower one ends at the
        // table's bottom.
        var floor = table.Height - 2 * (LineHeight + Gap);
        // The last step ends one pitch below the table's top, which leaves room for its badge. At
        // least two scores are needed, as the rise is divided among the steps after the first.
        var rise = (floor - LowestStep - pitch) / (scores.Length - 1);

        foreach (var (line, key) in lineKeys.Index())
        {
            var head = table.Add(Decor("Kit/row-header", 0, floor - LineHeight + line * (LineHeight + Gap), FirstColumn, LineHeight));
            head.Add(Caption(key, HeadStyle with { Wrap = true }, Place.Inside(10)));
        }
        foreach (var (i, score) in scores.Index())
        {
            var letter = PvpRank.GetRankByScore(score);
            var x = FirstColumn + Gap + i * pitch;
            var height = LowestStep + i * rise;
            // Added before the step and cells so that it lies behind them, framing the whole
            // column from the step's top to below the loss.
            if (letter == Hub.DuelLetter)
                table.Add(
                    new Image("Own", "Kit/segment-active")
                    {
                        Place = new(x - Gap, floor - height - Gap, width + 2 * Gap, table.Height - floor + height + 2 * Gap),
                    }
                );
            var step = table.Add(new Slab("Step", Lettering.Ink, corner: 18) { Place = new(x, floor - height, width, height) });
            step.Add(new Slab("Face", stepColours[i], corner: 13) { Place = Place.Inside(5) });
            step.Add(new Slab("Shine", SKColors.White.WithAlpha(110), corner: 10) { Place = Across.Of(ShineInset, 20, ShineInset) });
            var badgeSide = width - 2 * BadgeInset;
            // The negative top lifts the badge out of the step, all but its lowest 6.
            step.Add(Decor(PvpRank.Icon(letter), BadgeInset, BadgeSunk - badgeSide, badgeSide));
            step.Add(
                Words(
                    $"{score}",
                    Lettering.Main with
                    {
                        Size = Wide ? 42 : 30,
                        Rim = 4,
                    },
                    Across.Of(height - ScoreAboveFloor, 66, ScoreInset)
                )
            );

            // The win shown is for a duel between equals, so the rank is passed for both sides.
            var win = $"+{PvpRank.GetScoreByRankBattle(letter, letter)}";
            var winPlace = new Place(x, floor + Gap, width, LineHeight);
            var lossPlace = winPlace with { Y = winPlace.Y + LineHeight + Gap };
            table.Add(Cell(WinGround, win, NumberStyle with { Colour = Lettering.Better }, winPlace));
            // The loss is the same for each rank and is written as it comes, with no sign added.
            table.Add(Cell(LossGround, $"{PvpRank.Loss}", NumberStyle with { Colour = LossInk }, lossPlace));
        }
    }
}
