using SkiaSharp;

namespace Ferrowick;

/// <summary>A column's head: a picture, and the key of its name.</summary>
readonly record struct Head(string Icon, string Key = "");

/// <summary>
/// A table on a page: brown heads over rows that roll. The first cell of a row names it; one row can stand out. What starts with "Images/" or "Icons/" is shown as a picture.
/// Where there is no room for all columns side by side, a row has two lines, and so have the heads.
/// </summary>
sealed class Table : SceneObject
{
    const float Least = 62,
        Most = 92,
        HeadLine = 96,
        First = 190,
        Bar = 34;
    static readonly SKColor Light = new(0xFF, 0xF6, 0xE2),
        Dark = new(0xEF, 0xDF, 0xBA);

    readonly int lines,
        columns;
    readonly float width,
        cell,
        line;
    readonly ScrollView list;
    readonly SceneObject? ownRow;

    public Table(Head corner, Head[] heads, IReadOnlyList<string[]> rows, Vector2 size, int own = -1)
        : base("Table")
    {
        lines = !MainCanvas.Wide && heads.Length > 8 ? 2 : 1;
        columns = (heads.Length + lines - 1) / lines;
        width = size.X - Bar;
        cell = (width - First - 16) / columns;
        line = Math.Clamp((size.Y - lines * HeadLine - 50) / rows.Count - 6, Least, Most); // a few rows fill the page too
        Needed = lines * HeadLine + 50 + rows.Count * (lines * line + 6);
        Column content;
        Children =
        [
            new Image("Heads", "Kit/row-header")
            {
                Place = new(0, 0, width, lines * HeadLine + 12),
                Children =
                [
                    .. Title(corner, new(16, 6, First - 20, lines * HeadLine)),
                    .. heads.SelectMany((head, i) => Title(head, Cell(i, HeadLine, 6))),
                ],
            },
        ];
        list = Add(
            new ScrollView(
                "List",
                content = new Column("Content")
                {
                    Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
                    Gap = 6,
                    Padding = (0, 0, 0, 24),
                    Children = [.. rows.Select((row, i) => Row(row, i, i == own))],
                },
                new Scrollbar("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb")
                {
                    Place = new(14, 0, 20, 0) { Anchors = new(1, 0, 1, 1) },
                }
            )
            {
                Place = new(0, lines * HeadLine + 20, width, size.Y - lines * HeadLine - 20),
            }
        );
        list.Add(new Fade(list) { Place = new(-4, -44, 8, 44) { Anchors = new(0, 1, 1, 1) } });
        ownRow = own < 0 ? null : content.Children[Math.Min(own + 3, rows.Count - 1)]; // with a few below it
    }

    /// <summary>The height at which nothing has to roll.</summary>
    public float Needed { get; }

    protected override void OnFirstFrame()
    {
        if (ownRow != null)
            list.Reveal(ownRow);
    }

    Place Cell(int column, float height, float top) =>
        new(First + column % columns * cell, top + column / columns * height, cell - 6, height);

    static SceneObject[] Title(Head head, Place place) =>
        head.Key.Length == 0
            ? [new Image("Icon", head.Icon) { Place = new(place.X + (place.Width - 72) / 2, place.Y + (place.Height - 72) / 2, 72, 72) }]
            :
            [
                new Image("Icon", head.Icon) { Place = new(place.X + (place.Width - 50) / 2, place.Y + place.Height / 2 - 44, 50, 50) },
                new Text("Name", Type.Small with { Size = 25 })
                {
                    Key = head.Key,
                    Place = new(place.X, place.Y + place.Height / 2 + 6, place.Width, 36),
                },
            ];

    SceneObject Row(string[] cells, int index, bool own)
    {
        var height = lines * line;
        var weight = own ? Weight.ExtraBold : Weight.SemiBold;
        SceneObject row = own ? new Image("Own", "Kit/cell-active") : new Stripe(index % 2 == 0 ? Light : Dark);
        row.Place = new(0, 0, 0, height);
        row.Add(Content(cells[0], Type.Heading with { Size = 31 }, new(24, 0, First - 34, height - 4)));
        for (var i = 1; i < cells.Length; i++)
            row.Add(Content(cells[i], Type.Step with { Size = 27, Weight = weight }, Cell(i - 1, line - 2, 0)));
        return row;
    }

    static SceneObject Content(string what, TextStyle style, Place place) =>
        what.StartsWith("Icons/") || what.StartsWith("Images/")
            ? new Image("Picture", what) { Place = new(place.X + (place.Width - 54) / 2, place.Y + (place.Height - 54) / 2, 54, 54) }
            : new Text("Value", style) { Value = what, Place = place };
}

/// <summary>The ground of a row.</summary>
sealed class Stripe(SKColor colour) : SceneObject("Row")
{
    protected override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y, 12);
}
