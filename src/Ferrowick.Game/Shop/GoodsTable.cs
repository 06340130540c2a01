namespace Ferrowick;

/// <summary>The goods of a pack as icons with their amounts: a few side by side, more in several lines.</summary>
sealed class GoodsTable : SceneObject
{
    // So many goods always fit into one line, and so many into one line of a wide table.
    const int FewGoods = 3;
    const int GoodsInAWideLine = 5;

    const float MediumWidth = 400;
    const float WideWidth = 500;

    /// <summary>A few goods in a line lower than this have their amounts beside their icons instead of below them.</summary>
    const float LowLineHeight = 80;

    /// <param name="asTimes">amounts read "x200", not "200"</param>
    public GoodsTable(IReadOnlyList<Good> goods, Place place, bool asTimes = false)
        : base("Goods")
    {
        Place = place;
        var columns = Columns(goods.Count, place.Width);
        var lines = Lines(goods.Count, place.Width);
        var cellWidth = place.Width / columns;
        var cellHeight = place.Height / lines;
        foreach (var (i, good) in goods.Index())
        {
            // A last line that is not full is centred.
            var line = i / columns;
            var emptyCells = columns - Math.Min(columns, goods.Count - line * columns);
            var cell = new Place((i % columns + emptyCells / 2f) * cellWidth, line * cellHeight, cellWidth, cellHeight);
            var amount = asTimes ? $"x{good.amount}" : good.Number;
            if (cellHeight < LowLineHeight && goods.Count <= FewGoods)
                AddSideBySide(good.Picture, amount, cell);
            else
                AddStacked(good.Picture, amount, cell);
        }
    }

    /// <summary>How many lines so many goods take in a table of that width.</summary>
    public static int Lines(int goods, float width)
    {
        var columns = Columns(goods, width);
        return (goods + columns - 1) / columns;
    }

    static int Columns(int goods, float width) =>
        goods <= FewGoods || (width > WideWidth && goods <= GoodsInAWideLine) ? goods
        : width > MediumWidth ? 4
        : goods == 4 ? 2
        : 3;

    void AddSideBySide(string picture, string amount, Place cell)
    {
        const float LargestIcon = 56;
        const float HalfGap = 4;
        var side = Math.Min(LargestIcon, cell.Height);
        var middle = cell.X + cell.Width / 2;
        Add(new Image("Icon", picture) { Place = new(middle - side - HalfGap, cell.Y + (cell.Height - side) / 2, side, side) });
        Add(
            new Text("Amount", Lettering.RowName with { Size = 31, Align = Align.Left })
            {
                Value = amount,
                Place = new(middle + HalfGap, cell.Y, cell.Width / 2 - HalfGap, cell.Height),
            }
        );
    }

    void AddStacked(string picture, string amount, Place cell)
    {
        const float LargestIcon = 104;
        const float IconShareOfWidth = 0.7f;
        const float IconShareOfHeight = 0.58f;
        const float LettersShareOfHeight = 0.3f;
        const float SmallestLetters = 24;
        const float LargestLetters = 36;
        const float LineSpacing = 1.3f;
        const float TextInset = 2;
        var tallest = Math.Min(LargestIcon, cell.Height * IconShareOfHeight);
        var side = Math.Min(tallest, cell.Width * IconShareOfWidth);
        var letters = Math.Clamp(cell.Height * LettersShareOfHeight, SmallestLetters, LargestLetters);
        var textHeight = letters * LineSpacing;
        // Small icons leave their amounts as low as large ones do, so that those of neighbouring tables stand in line.
        var textTop = cell.Y + Math.Max(0, cell.Height - tallest - textHeight) / 2 + tallest;
        Add(
            new Image("Icon", picture) { Place = new(cell.X + (cell.Width - side) / 2, textTop - side - (tallest - side) / 2, side, side) }
        );
        Add(
            new Text("Amount", Lettering.RowName with { Size = letters, Align = Align.Centre })
            {
                Value = amount,
                Place = new(cell.X + TextInset, textTop, cell.Width - 2 * TextInset, textHeight),
            }
        );
    }
}
