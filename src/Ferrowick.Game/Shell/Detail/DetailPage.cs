namespace Ferrowick;

/// <summary>What the pages of the details have in common: a line with a count at the top, stars, and a bar of fragments.</summary>
static class DetailPage
{
    /// <summary>Where a page's grid begins, below the line with the count.</summary>
    public const float GridTop = 64;
    public const float CountWidth = 400;
    public const float StarSide = 52;
    const float Margin = 4;
    const float NoteLeft = 420;

    public static Text Count(float width = CountWidth) =>
        new("Count", Lettering.Heading with { Size = 34 }) { Place = new(Margin, 0, width, 50) };

    /// <summary>A remark at the right of the count.</summary>
    public static Text Note(string key, float pageWidth) =>
        new("Note", Lettering.Remark with { Size = 28, Align = Align.Right })
        {
            Key = key,
            Place = new(NoteLeft, 4, pageWidth - NoteLeft - Margin, 46),
        };

    /// <summary>The size of the cells of a grid that fills a page between the count and a sheet at its foot.</summary>
    public static Vector2 CellSize(Vector2 page, float sheetHeight, int cells, int columns, float gap)
    {
        var rows = (cells + columns - 1) / columns;
        return new((page.X - (columns - 1) * gap) / columns, (page.Y - GridTop - sheetHeight) / rows - gap);
    }

    public static Grid Cells(SceneObject[] cells, int columns, Vector2 cell, float gap) =>
        new("Cells", columns, cell.X, cell.Y)
        {
            Place = Across.Of(GridTop, 0),
            Gap = gap,
            Children = cells,
        };

    public static Image[] Stars(float left, float top, float step) =>
        [
            .. Enumerable
                .Range(0, Hero.MostStars)
                .Select(i => new Image($"Star{i}", "Icons/star-empty") { Place = new(left + i * step, top, StarSide, StarSide) }),
        ];

    public static void Light(Image[] stars, int lit)
    {
        for (var i = 0; i < stars.Length; i++)
            stars[i].Picture = i < lit ? "Icons/star" : "Icons/star-empty";
    }

    public static Slider FragmentBar(Place place, Text words)
    {
        words.Place = Place.Fill;
        return new("Fragments", "Kit/bar-track", "Kit/bar-fill-gold", 6) { Place = place, Children = [words] };
    }
}
