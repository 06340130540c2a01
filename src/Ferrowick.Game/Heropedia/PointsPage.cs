/*
 * Lays out a grid beside the librarian, with a row for each of PvpRank.EarnedLetters and a column
 * for each of PvpRank.Letters. The constructor divides the table's space by the two counts, fills
 * each cell from PvpRank.GetScoreByRankBattle and takes its ground from Warmth.
 */
using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>
/// What a won duel pays, by the ranks of both. The more it pays, the warmer its cell; equal ranks are white. The player's own row is golden.
/// </summary>
sealed class PointsPage : HeropediaPage
{
    const float FirstColumn = 130;
    const float HeadsHeight = 134;
    const float RightPadding = 8;

    static float BadgeSide => Wide ? 80 : 76;

    public PointsPage()
    {
        var table = BesideLibrarian("pedia_rankings");
        var rivals = PvpRank.Letters;
        var columnWidth = (table.Width - FirstColumn - RightPadding) / rivals.Count;
        var rowHeight = (table.Height - HeadsHeight) / PvpRank.EarnedLetters.Count();

        var heads = table.Add(Heads(table.Width, HeadsHeight));
        heads.Add(Caption("pedia_rival", HeadStyle, new(FirstColumn, 8, table.Width - FirstColumn, 36)));
        heads.Add(Caption("pedia_you", HeadStyle with { Size = 32 }, new(0, 60, FirstColumn, 50)));
        foreach (var (column, rival) in rivals.Index())
            heads.Add(Decor(PvpRank.Icon(rival), FirstColumn + column * columnWidth + (columnWidth - BadgeSide + Gap) / 2, 44, BadgeSide));

        foreach (var (row, own) in PvpRank.EarnedLetters.Index())
        {
            // The gap comes out of the row's own pitch: cells are rowHeight - Gap tall, so the
            // last row ends exactly at the table's bottom.
            var y = HeadsHeight + Gap + row * rowHeight;
            // Added before the badge and the cells so that it lies behind them, showing one Gap
            // above and below.
            if (own == Hub.DuelLetter)
                table.Add(new Image("Own", "Kit/segment-active") { Place = new(0, y - Gap, table.Width, rowHeight + Gap) });
            table.Add(Decor(PvpRank.Icon(own), 24, y + (rowHeight - Gap - BadgeSide) / 2, BadgeSide));
            foreach (var (column, rival) in rivals.Index())
            {
                var points = PvpRank.GetScoreByRankBattle(own, rival);
                var style = NumberStyle with { Size = Wide ? 40 : 34, Colour = points == 0 ? Lettering.Note : Lettering.Brown };
                var place = new Place(FirstColumn + Gap + column * columnWidth, y, columnWidth - Gap, rowHeight - Gap);
                // The difference counts ranks only while both lists begin with the same rank and
                // run in the same order.
                table.Add(Cell(Warmth(column - row), points == 0 ? "0" : $"+{points}", style, place));
            }
        }
    }

    /// <summary>
    /// Goes by the distance in ranks, not by the points. One above gives hue 47.6 and lightness
    /// 82.8, five above 30 and 70: from yellow towards a deeper orange.
    /// </summary>
    static SKColor Warmth(int ranksAbove) =>
        ranksAbove switch
        {
            < 0 => Dark,
            0 => SKColors.White,
            _ => SKColor.FromHsl(52 - 4.4f * ranksAbove, 100, 86 - 3.2f * ranksAbove),
        };
}
