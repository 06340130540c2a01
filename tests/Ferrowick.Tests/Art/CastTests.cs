using SkiaSharp;

namespace Ferrowick.Tests.Art;

public sealed class CastTests : IDisposable
{
    static readonly string assets = Path.Combine(AppContext.BaseDirectory, "assets");
    static readonly Wardrobe wardrobe = new(Path.Combine(assets, "Cast"));
    static readonly Composer composer = new(wardrobe);
    static readonly Recipes recipes = new(Path.Combine(assets, "Cast"));
    readonly string folder = Directory.CreateTempSubdirectory("figures").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Every_line_of_the_cast_can_be_painted_from_many_threads() =>
        Parallel.ForEach(recipes.All, r =>
        {
            using var image = composer.Render(r.Value, 40, Crop.Battle, new(Stars: 2));
            using var pixels = image.PeekPixels();
            Assert.True(pixels.GetPixelSpan().ContainsAnyExcept((byte)0), r.Key);
        });

    [Fact]
    public void A_figure_is_a_silhouette_first_then_moves_and_is_kept_for_the_next_start()
    {
        FigureFrame exact;
        using (var figures = new Figures(recipes, composer, folder, 1))
        {
            Assert.False(figures.Get("Dwarf", 96, pose: "walk").Exact);
            exact = Ready(figures, () => figures.Get("Dwarf", 96, pose: "walk"));
            Assert.InRange(exact.Y, -100, -60);                                 // from the feet up
            Assert.InRange(exact.Y + exact.Height, -4, 6);
            var other = figures.Get("Dwarf", 144, pose: "walk");                // the nearest size until this one is there
            Assert.Equal(exact.Width * 1.5f, other.Width);
            var left = Ready(figures, () => figures.Get("Dwarf", 96, pose: "walk", mirrored: true));
            Assert.Equal(-exact.X - exact.Width, left.X);
        }
        var files = Directory.GetFiles(folder);
        Assert.All(files, f => File.WriteAllBytes(f, File.ReadAllBytes(f)[..^9]));          // the program died while it wrote
        using (var figures = new Figures(recipes, composer, folder, 1))
            Assert.Equal((exact.X, exact.Y, exact.Width), Box(Ready(figures, () => figures.Get("Dwarf", 96, pose: "walk"))));
        var written = File.GetLastWriteTimeUtc(files[0]);
        using (var figures = new Figures(recipes, composer, folder, 1))
            Assert.Equal((exact.X, exact.Y, exact.Width), Box(Ready(figures, () => figures.Get("Dwarf", 96, pose: "walk"))));
        Assert.Equal(written, File.GetLastWriteTimeUtc(files[0]));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_costs_only_time()
    {
        var file = Path.Combine(folder, "file");
        File.WriteAllText(file, "");
        foreach (var place in (string?[])[Path.Combine(folder, "gone"), Path.Combine(file, "below"), null])
            using (var figures = new Figures(recipes, composer, place, 1))
            {
                if (Directory.Exists(place)) Directory.Delete(place);
                Assert.True(Ready(figures, () => figures.Portrait("Berta", 64, locked: true)).Exact);
            }
    }

    static (float, float, float) Box(FigureFrame f) => (f.X, f.Y, f.Width);

    static FigureFrame Ready(Figures figures, Func<FigureFrame> ask)
    {
        for (int i = 0; i < 1000; i++, Thread.Sleep(5))
        {
            figures.Tidy();
            if (ask() is { Exact: true } frame) return frame;
        }
        throw new TimeoutException();
    }

    [Fact]
    public void A_picture_has_a_line_a_family_or_a_file()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Icons"));
        File.WriteAllText(Path.Combine(folder, "Icons", "ruby.svg"), "");
        File.WriteAllLines(Path.Combine(folder, "pictures.txt"),
            ["# a note", "a/b = file Icons/ruby", "a/{x}_big = figure {x} *2", "a/{x} = portrait {x}", "{n}-{who} build{s} = scene {who}{s}"]);
        var book = new PictureBook(folder);
        Assert.Equal(new("file", "Icons/ruby"), book.Find("a/b"));
        Assert.Equal(new("figure", "cat", 2), book.Find("a/cat_big"));
        Assert.Equal(new("portrait", "cat"), book.Find("a/cat"));
        Assert.Equal(new("scene", "boar1"), book.Find("7-boar build1"));
        Assert.Equal(new("file", "Icons/ruby"), book.Find("Icons/ruby"));
        Assert.Null(book.Find("Icons/rubi"));
    }
}
