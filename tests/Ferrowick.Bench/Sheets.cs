/*
 * Draws contact sheets as PNG files, so that figures, icons, landscapes and buildings can be
 * compared by eye. Draw names the sheets one after another, and its local function Sheet decides
 * whether each is wanted, lays out the grid and calls the given drawing once for each item, with
 * the canvas moved to that item's cell. The drawings are put together from Back, Put, Named and
 * Label, which paint relative to the current origin. The previews must come last, because they
 * replace the list of wanted names that Sheet reads. Twins draws no sheet but compares silhouettes
 * and prints the pairs.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>
/// Pictures to look at, side by side, before they ship. "sheets FOLDER" draws every family, "sheets FOLDER cast poses" some;
/// a recipe in quotes is shown large in all its stars.
/// </summary>
static class Sheets
{
    static readonly Composer composer = Cast.Composer;
    static readonly Recipes recipes = Cast.Recipes;
    static readonly BuildingScene places = Cast.Places;
    /// <summary>
    /// The index throws at once if the folder holds no such font.
    /// </summary>
    static readonly SKTypeface bold = SKTypeface.FromFile(
        Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Fonts"), "OpenSans-ExtraBold.ttf")[0]
    );

    /// <summary>
    /// An empty list of wanted words draws all the named sheets. The sheets of single layers, the
    /// previews and the twins come only when a word asks for them.
    /// </summary>
    public static void Draw(string folder, string[] wanted)
    {
        Directory.CreateDirectory(folder);
        // Draws one sheet into a file of its name. Width and height are those of a cell without
        // the gap, and draw must keep within them, since nothing clips it.
        void Sheet<T>(string name, int columns, int width, int height, IEnumerable<T> items, Action<SKCanvas, T> draw)
        {
            if (wanted.Length > 0 && !wanted.Contains(name))
                return;
            var clock = Stopwatch.StartNew();
            // Taken only after the check above, so a sheet that is not wanted never runs its
            // query. The count is needed for the size of the surface.
            var list = items.ToList();
            const int gap = 8;
            // The rows are rounded up: 30 items in 12 columns need (30 + 11) / 12 = 3. With cells
            // of 150 by 176 the sheet is 12 × 158 + 8 = 1904 wide and 3 × 184 + 8 = 560 high.
            // Without items only a strip of one gap is left.
            using var surface = SKSurface.Create(
                new SKImageInfo(columns * (width + gap) + gap, (list.Count + columns - 1) / columns * (height + gap) + gap)
            );
            surface.Canvas.Clear(SKColor.Parse("#E3CDA1"));
            for (int i = 0; i < list.Count; i++)
            {
                // Saved and restored around each item, so a drawing may move, scale or clip the
                // canvas without disturbing the next.
                surface.Canvas.Save();
                // In 12 columns of 150 by 176, item 13 is in column 1 and row 1, at x = 8 + 158 =
                // 166 and y = 8 + 184 = 192.
                surface.Canvas.Translate(gap + i % columns * (width + gap), gap + i / columns * (height + gap));
                draw(surface.Canvas, list[i]);
                surface.Canvas.Restore();
            }
            using var image = surface.Snapshot();
            using var png = image.Encode(SKEncodedImageFormat.Png, 90);
            File.WriteAllBytes(Path.Combine(folder, name + ".png"), png.ToArray());
            Console.WriteLine($"{name}: {list.Count} pictures, {clock.ElapsedMilliseconds} ms");
        }

        // Shared by four sheets. Ordinal order does not depend on the language of the machine, so
        // sheets from two machines can be laid side by side.
        var cast = recipes.All.OrderBy(r => r.Key, StringComparer.Ordinal).ToList();
        Sheet(
            "cast",
            12,
            150,
            176,
            cast,
            (c, r) =>
            {
                Back(c, 150, 150);
                Put(c, r.Value, 150);
                Label(c, r.Key, 150, 168);
            }
        );
        // The name of a file of the cast, such as "heroes", shows its figures in their order, large and small.
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "assets", "Cast"), "*.txt"))
            Sheet(
                Path.GetFileNameWithoutExtension(file),
                10,
                150,
                236,
                File.ReadLines(file).Where(l => l.Contains(" = ") && l[0] != '#').Select(l => l[..l.IndexOf('=')].Trim()),
                (c, who) =>
                {
                    Back(c, 150, 232);
                    Put(c, recipes[who], 150);
                    Label(c, who, 150, 164);
                    // The moves add up: the battle crop starts at x = 4 and the portrait at 4 + 72
                    // = 76. Both end at 168 + 64 = 232, the lower edge of the background.
                    c.Translate(4, 168);
                    Put(c, recipes[who], 64, Crop.Battle);
                    c.Translate(72, 0);
                    Put(c, recipes[who], 64, Crop.Portrait);
                }
            );
        Sheet(
            "battle",
            16,
            96,
            96,
            cast,
            (c, r) =>
            {
                Back(c, 96, 96, "#E9B97C");
                Put(c, r.Value, 96, Crop.Battle);
            }
        );
        Sheet(
            "portraits",
            14,
            110,
            126,
            cast,
            (c, r) =>
            {
                Back(c, 110, 110);
                Put(c, r.Value, 110, Crop.Portrait);
                Label(c, r.Key, 110, 122, 11);
            }
        );
        Sheet(
            "locked",
            16,
            96,
            96,
            cast,
            (c, r) =>
            {
                Back(c, 96, 96);
                Put(c, r.Value, 96, Crop.Figure, new(Locked: true));
            }
        );
        var parts = composer.Parts.Order(StringComparer.Ordinal);
        // Each stage comes twice in a row, with she as 0 and as 1, so a row of ten compares five
        // stages. The label counts from 1, the stage itself from 0.
        Sheet(
            "stages",
            10,
            150,
            170,
            from stage in Enumerable.Range(0, 15)
            from she in new[] { 0, 1 }
            select (stage, she),
            (c, who) =>
            {
                Back(c, 150, 150);
                Put(c, new PlayerLook(who.she, 15 * who.she, 0, 0, who.stage).Recipe(), 150);
                Label(c, $"{who.stage + 1}", 150, 166, 12);
            }
        );
        // Each armor, weapon and mount is shown once. The remainders only vary the rest of the
        // look from cell to cell: armor 9 gets 1, 15, 3, 1 and 0 before its own index.
        var looks = LookTables
            .allArmors.Select((armor, i) => (armor.name, new PlayerLook(i % 2, 15 * (i % 2), i % 6, i % 8, 0, armor: i)))
            .Concat(LookTables.weapons.Select((weapon, i) => (weapon.name, new PlayerLook(i % 2, i % 26, i % 6, i % 8, 0, weapon: i))))
            .Concat(LookTables.mounts.Keys.Select((mount, i) => (mount, new PlayerLook(i % 2, i % 26, i % 6, i % 8, i, mount: mount))));
        Sheet(
            "looks",
            12,
            130,
            148,
            looks,
            (c, l) =>
            {
                Back(c, 130, 130);
                Put(c, l.Item2.Recipe(), 130);
                Label(c, l.Item1, 130, 144, 12);
            }
        );
        Sheet(
            "parts",
            14,
            128,
            150,
            parts,
            (c, p) =>
            {
                Back(c, 128, 128);
                // The name of a part is a recipe by itself, so the part is drawn without a wearer.
                Put(c, p, 128, Crop.Stage);
                Label(c, p, 128, 144, 12);
            }
        );
        // A word such as "hat." shows the parts of that layer, on a person if they can be worn.
        foreach (var layer in wanted.Where(w => w.EndsWith('.')).ToList())
        {
            // The layers named here are drawn alone. For others the part is appended to a simple
            // person, and the space at the end of that text keeps the two apart.
            var wearer = layer is "prop." or "creature." or "mount." ? "" : "slim skin:s3 tunic:teal,wood ";
            Sheet(
                layer,
                10,
                150,
                172,
                parts.Where(p => p.StartsWith(layer, StringComparison.Ordinal)),
                (c, p) =>
                {
                    Back(c, 150, 150);
                    Put(c, wearer + p, 150);
                    Label(c, p, 150, 166, 12);
                }
            );
        }
        var images = Path.Combine(AppContext.BaseDirectory, "assets", "Images");
        Sheet(
            "icons",
            14,
            104,
            150,
            Directory.GetFiles(Path.Combine(images, "Icons")).Order(StringComparer.Ordinal).Select(Path.GetFileNameWithoutExtension),
            (c, name) =>
            {
                Back(c, 104, 104);
                // The move is only for the dark strip; the icons below are placed from the corner
                // of the cell again.
                c.Save();
                c.Translate(0, 108);
                Back(c, 104, 40, "#463A6B");
                c.Restore();
                Named(c, "Icons/" + name, 12, 12, 80);
                // The same icon small on the dark strip, which reaches from 108 to 148.
                Named(c, "Icons/" + name, 4, 110, 36);
                Label(c, name!, 104, 102, 11);
            }
        );
        Sheet(
            "borders",
            8,
            150,
            170,
            Directory
                .GetFiles(Path.Combine(images, "Art"), "border-*")
                .Order(StringComparer.Ordinal)
                .Select(Path.GetFileNameWithoutExtension),
            (c, name) =>
            {
                Back(c, 150, 150);
                Named(c, "Art/" + name, 5, 5, 140);
                Label(c, name!, 150, 166, 12);
            }
        );
        Sheet(
            "names",
            14,
            104,
            120,
            Cast.Pictures.Names,
            (c, name) =>
            {
                Back(c, 104, 104);
                Named(c, name, 12, 12, 80);
                // Without a slash LastIndexOf gives −1, so the cut starts at 0 and the whole name
                // stays.
                Label(c, name[(name.LastIndexOf('/') + 1)..], 104, 116, 9);
            }
        );
        Sheet(
            "lands",
            1,
            1500,
            398,
            from land in Enumerable.Range(0, 3)
            from spoils in Enumerable.Range(0, 5)
            select (land, spoils),
            (c, l) =>
            {
                // Keeps whatever a landscape paints beyond its frame out of the neighbouring
                // cells.
                c.ClipRect(new SKRect(0, 0, 1500, 392));
                Named(c, Landscape.Name(l.land, l.spoils, 0, 0), 0, 0, 1500, 392);
            }
        );
        Sheet(
            "places",
            6,
            240,
            200,
            places.Names,
            (c, name) =>
            {
                places.Paint(c, name);
                c.Translate(0, 146);
                // The scale is undone before the label, which would otherwise shrink with the
                // small copy.
                c.Save();
                c.Scale(.4f);
                places.Paint(c, name);
                c.Restore();
                // Label centres on half the width it is given, so 340 sets the name around x =
                // 170, right of the middle of the cell.
                Label(c, name, 340, 30);
            }
        );
        var moments = new[]
        {
            ("idle", .5f),
            ("walk", 0),
            ("attack", .25f),
            ("attack", .5f),
            ("cheer", .5f),
            ("hit", .5f),
            ("die", 1),
            ("fall", 0),
        };
        // The eight columns match the eight moments, so each row is one figure. Whoever adds a
        // moment must add a column, or the rows shift.
        Sheet(
            "poses",
            8,
            200,
            200,
            from who in new[]
            {
                "Dwarf",
                "Berta",
                "Player riding",
                "rato marrom",
                "guarda 3",
                "tritao",
                "anjo3",
                "mordomo",
                "cogumelo azul pinto",
            }
            from m in moments
            select (who, m),
            (c, r) =>
            {
                Back(c, 200, 200);
                Put(c, recipes[r.who], 200, Crop.Stage, new(Pose: r.m.Item1, Time: r.m.Item2));
            }
        );

        // Asked for by name only, since it renders the figures and compares all pairs within each
        // list.
        if (wanted.Contains("twins"))
            Twins();

        // A word with a space is taken as a recipe, and one without must be known to the recipes.
        // The list is complete before the loop starts, so the body may replace wanted.
        foreach (var (line, i) in wanted.Where(w => w.Contains(' ') || recipes.Knows(w)).Select((w, i) => (w, i)).ToList())
        {
            // Sheet would refuse a name that was not asked for, so the preview asks for itself.
            // From here on the other wanted words are gone.
            wanted = ["preview" + i];
            Sheet(
                "preview" + i,
                4,
                400,
                400,
                Enumerable.Range(0, 4),
                (c, stars) =>
                {
                    Back(c, 400, 400);
                    // The four cells show the same recipe with 0 to 3 stars.
                    Put(c, recipes[line], 400, Crop.Figure, new(stars));
                }
            );
        }
    }

    /// <summary>Lists the heroes and the enemies whose silhouettes cover each other by more than nine tenths at 64 pixels.</summary>
    static void Twins()
    {
        // Figures are compared only within their own file, never a hero with an enemy.
        foreach (var file in new[] { "heroes", "enemies", "pets" })
        {
            // An entry whose text after the equals sign is itself a known name is left out: it
            // only points to another figure and would match it fully.
            var names = File.ReadLines(Path.Combine(AppContext.BaseDirectory, "assets", "Cast", file + ".txt"))
                .Where(l => l.Contains(" = ") && l[0] != '#' && !recipes.Knows(l[(l.IndexOf('=') + 2)..]))
                .Select(l => l[..l.IndexOf('=')].Trim())
                .ToList();
            // A silhouette is 64 × 64 = 4096 flags, true where a pixel is more than half opaque.
            // Flag 130 is the pixel at x = 130 % 64 = 2, y = 130 / 64 = 2.
            var shapes = names.ConvertAll(name =>
            {
                using var image = composer.Render(recipes[name], 64, Crop.Battle);
                using var pixels = image.PeekPixels();
                return Enumerable.Range(0, 64 * 64).Select(i => pixels.GetPixelColor(i % 64, i / 64).Alpha > 127).ToArray();
            });
            // The likeness is the area both cover divided by the area either covers: 950 of 1000
            // pixels give 95 %, while exactly 900 of 1000 is not listed. As b starts after a, each
            // pair comes once and none with itself. Two empty shapes fail the condition, so
            // nothing is divided by zero.
            var twins = (
                from a in Enumerable.Range(0, names.Count)
                from b in Enumerable.Range(a + 1, names.Count - a - 1)
                let both = shapes[a].Zip(shapes[b]).Count(p => p.First && p.Second)
                let any = shapes[a].Zip(shapes[b]).Count(p => p.First || p.Second)
                where both > any * .9
                orderby -(float)both / any
                select $"{100f * both / any:0} % {names[a]}, {names[b]}"
            ).ToList();
            Console.WriteLine($"{file}: {twins.Count} pairs are too alike\n  {string.Join("\n  ", twins)}");
        }
    }

    /// <summary>
    /// Renders a recipe and draws it at the current origin; callers move the canvas first to place
    /// it elsewhere.
    /// </summary>
    static void Put(SKCanvas canvas, string recipe, int size, Crop crop = Crop.Figure, Look? look = null)
    {
        using var image = composer.Render(recipe, size, crop, look);
        canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
    }

    static void Named(SKCanvas canvas, string name, float x, float y, int size, int? height = null)
    {
        // A name without a drawing paints nothing, and the cell shows only its background and
        // label.
        if (Cast.Pictures.Draw(name) is not { } drawing)
            return;
        canvas.Save();
        canvas.Translate(x, y);
        // Without a height the drawing is painted square.
        drawing.Paint(canvas, size, height ?? size, 1);
        canvas.Restore();
    }

    static void Back(SKCanvas canvas, float width, float height, string colour = "#F7E9CC")
    {
        using var paint = new SKPaint { Color = SKColor.Parse(colour), IsAntialias = true };
        canvas.DrawRoundRect(SKRect.Create(width, height), 10, 10, paint);
    }

    /// <summary>
    /// Here down is the baseline of the text, not its top. Long text is neither cut nor wrapped, so
    /// narrow cells need a smaller size.
    /// </summary>
    static void Label(SKCanvas canvas, string text, float width, float down, float size = 14)
    {
        using var font = new SKFont(bold, size);
        using var paint = new SKPaint { Color = SKColor.Parse("#4A2C1D"), IsAntialias = true };
        canvas.DrawText(text, width / 2, down, SKTextAlign.Center, font, paint);
    }
}
