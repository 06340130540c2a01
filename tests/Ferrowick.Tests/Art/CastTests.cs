namespace Ferrowick.Tests.Art;

public sealed class CastTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("figures").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Every_line_of_the_cast_can_be_painted_from_many_threads() =>
        Parallel.ForEach(
            Cast.Recipes.All,
            r =>
            {
                using var image = Cast.Composer.Render(r.Value, 40, Crop.Battle, new(Stars: 2));
                using var pixels = image.PeekPixels();
                Assert.True(pixels.GetPixelSpan().ContainsAnyExcept((byte)0), r.Key);
            }
        );

    [Theory]
    [InlineData("hair:brown", "hair:black")]
    [InlineData("skin:s1", "skin:s6")]
    [InlineData("short", "bob")]
    [InlineData("coat:orange,white", "coat:navy,white")]
    [InlineData("sword", "spear")]
    public void What_a_player_chooses_is_painted(string before, string choice)
    {
        const string Usual = "slim hair:brown skin:s1 short coat:orange,white sword";
        Assert.False(Painted(Usual).SequenceEqual(Painted(Usual.Replace(before, choice))));

        static byte[] Painted(string recipe)
        {
            using var image = Cast.Composer.Render(recipe, 96, Crop.Figure, new());
            using var pixels = image.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }
    }

    [Fact]
    public void Every_form_of_a_building_or_hero_and_every_named_picture_can_be_painted()
    {
        var hub = new World().AddHubWithoutScreen();
        string[] names =
        [
            .. from form in new[] { hub.buildings, hub.buildingsLevel1, hub.buildingsLevel2 }
            from b in form.Values
            select "Buildings/" + b.name,
            .. from stars in new[] { hub.heroes, hub.heroesLevel1, hub.heroesLevel2, hub.heroesLevel3 }
            from h in stars.Values
            from name in new[] { h.heroPath, h.heroTopPath, h.chatPath, h.evolutionPath }
            select name,
            .. BattleEnemyPerDay.Rows.Select(row => row.enemyImgPath),
            .. Milestone.Rows.Select(milestone => "Stamps/" + milestone.Id),
            .. MainBehaviour.achievements.Select(achievement => "Chains/" + achievement.stem),
            .. Cast.Pictures.Names,
        ];
        Assert.All(
            names.Distinct().Where(n => n is not ("" or "Images/UI/empty")),
            name =>
            {
                var drawing = Cast.Pictures.Draw(name);
                Assert.True(drawing != null, name);
                using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(24, 14));
                drawing.Paint(surface.Canvas, 24, 14, 1);
                using var pixels = surface.PeekPixels();
                Assert.True(pixels.GetPixelSpan().ContainsAnyExcept((byte)0), name);
            }
        );
    }

    [Fact]
    public void A_figure_is_a_silhouette_first_then_moves_and_is_kept_for_the_next_start()
    {
        Assert.NotNull(Open(folder).Get("Dwarf", 96, pose: "walk").Image); // his silhouette, or he himself when the painter is quick
        var exact = Ready("walk", 96);
        Assert.InRange(exact.Y, -100, -60); // from the feet up
        Assert.InRange(exact.Y + exact.Height, -4, 6);
        var other = Figures.instance!.Get("Dwarf", 144, pose: "walk"); // the nearest size until this one is there
        Assert.InRange(other.Width, exact.Width * 1.5f - 1, exact.Width * 1.5f + 1);
        Assert.Equal(-exact.X - exact.Width, Ready("walk", 96, mirrored: true).X);
        Ready("walk", 144);

        var files = Directory.GetFiles(folder);
        Assert.All(files, f => File.WriteAllBytes(f, File.ReadAllBytes(f)[..^9])); // the program died while it wrote
        Open(folder);
        Assert.Equal(exact with { Image = null! }, Ready("walk", 96) with { Image = null! });
        Ready("walk", 144);
        var written = files.Select(File.GetLastWriteTimeUtc).ToArray();
        Open(folder);
        Assert.Equal(exact with { Image = null! }, Ready("walk", 96) with { Image = null! });
        Assert.Equal(written, files.Select(File.GetLastWriteTimeUtc));
    }

    [Fact]
    public void A_kept_figure_with_one_damaged_byte_is_painted_anew()
    {
        Open(folder);
        Ready("idle", 48);
        var file = Assert.Single(Directory.GetFiles(folder));
        var whole = File.ReadAllBytes(file);
        var damaged = whole.ToArray();
        damaged[damaged.Length / 2] ^= 1;
        File.WriteAllBytes(file, damaged);

        Open(folder);
        Ready("idle", 48);

        Assert.Equal(whole, File.ReadAllBytes(file));
    }

    [Fact]
    public void A_packed_frame_has_every_pixel_of_the_painted_one()
    {
        using var bitmap = new SkiaSharp.SKBitmap(PackedImage.InfoOf(400, 600));
        using var canvas = new SkiaSharp.SKCanvas(bitmap);
        canvas.Clear();
        Cast.Composer.Paint(canvas, Cast.Recipes["Dwarf"], new(), bold: false);
        var painted = bitmap.Pixels;

        var cell = Cell.Of(bitmap, feet: default);

        canvas.Clear();
        canvas.DrawImage(cell.Image.Unpack(), cell.X, cell.Y, SkiaSharp.SKSamplingOptions.Default);
        Assert.True(painted.AsSpan().SequenceEqual(bitmap.Pixels));
        Assert.InRange(cell.Image.Bytes, 1, 2 * cell.Image.Width * cell.Image.Height);
    }

    [Fact]
    public void A_folder_that_cannot_be_written_costs_only_time()
    {
        var file = Path.Combine(folder, "file");
        File.WriteAllText(file, "");
        foreach (var place in (string?[])[Path.Combine(folder, "gone"), Path.Combine(file, "below"), null])
        {
            Open(place);
            if (Directory.Exists(place))
                Directory.Delete(place);
            Assert.True(Ready("idle", 64).Exact);
        }
    }

    static Figures Open(string? folder) => (Figures)new World().Add(new Figures(folder));

    static FigureFrame Ready(string pose, int size, bool mirrored = false)
    {
        for (int i = 0; i < 1000; i++, Thread.Sleep(5))
            if (Figures.instance!.Get("Dwarf", size, 0, pose, 0, mirrored) is { Exact: true } frame && Figures.instance.Waiting == 0)
                return frame;
        throw new TimeoutException();
    }

    [Fact]
    public void A_picture_has_a_line_a_family_or_a_file()
    {
        Directory.CreateDirectory(Path.Combine(folder, "Icons"));
        Directory.CreateDirectory(Path.Combine(folder, "Kit"));
        File.WriteAllText(Path.Combine(folder, "Kit", "nine.json"), "{}");
        File.WriteAllText(Path.Combine(folder, "Icons", "ruby.svg"), "");
        File.WriteAllLines(
            Path.Combine(folder, "pictures.txt"),
            [
                "# a note",
                "a/b = file Icons/ruby",
                "a/{x}_big = figure {x} *2",
                "a/{x} = portrait {x}",
                "{n}-{who} build{s} = scene {who}{s}",
            ]
        );
        var book = new PictureBook(folder);
        Assert.Equal(new("file", "Icons/ruby"), book.Find("a/b"));
        Assert.Equal(new("figure", "cat", 2), book.Find("a/cat_big"));
        Assert.Equal(new("portrait", "cat"), book.Find("a/cat"));
        Assert.Equal(new("scene", "boar1"), book.Find("7-boar build1"));
        Assert.Equal(new("file", "Icons/ruby"), book.Find("Icons/ruby"));
        Assert.Null(book.Find("Icons/rubi"));
    }
}
