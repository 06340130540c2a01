using System.Globalization;

namespace Ferrowick;

/// <summary>
/// What is drawn for a name: a file below assets/Images, a figure or a head of the cast, a building's scene or its worker.
/// </summary>
public readonly record struct Depiction(string Kind, string What, int Stars = 0);

/// <summary>
/// Knows what is drawn for the names that the rules use. assets/Images/pictures.txt has a line for each name or family;
/// a name without a line that is a file below assets/Images is drawn from that file.
/// </summary>
public sealed class PictureBook
{
    readonly string folder;
    readonly PictureFiles files;
    readonly Dictionary<string, Depiction> names = new(StringComparer.OrdinalIgnoreCase);
    readonly List<(string[] Pieces, Depiction Drawn)> families = [];

    public PictureBook(string folder)
    {
        this.folder = folder;
        files = new(folder);
        foreach (var line in File.ReadLines(Path.Combine(folder, "pictures.txt")))
        {
            if (line.Length == 0 || line[0] == '#')
                continue;
            var sides = line.Split(" = ", 2);
            var right = sides[1].Trim().Split(' ', 2);
            var (what, stars) = right[1].Split('*') is [var before, var after] ? (before.Trim(), int.Parse(after)) : (right[1], 0);
            var name = sides[0].Trim();
            if (name.Contains('{'))
                families.Add((name.Split('{', '}'), new(right[0], what, stars)));
            else
                names[name] = new(right[0], what, stars);
        }
    }

    /// <summary>How to paint a name, or null for one that nobody knows.</summary>
    public Drawing? Draw(string name) =>
        Find(name) switch
        {
            null => null,
            { Kind: "file" } file => files.Find(file.What),
            { Kind: "worn" } thing => LookTables.Words(thing.What) is { } words ? Person(words, Crop.Item, new()) : null,
            { Kind: "land" } land => Landscape.Draw(land.What, files.Find),
            { Kind: "yard" } yard => YardPicture.Draw(yard.What, files.Find),
            { Kind: "table" } table => TableTop.Draw(table.What),
            { Kind: "die" } die => Side(die.What.Split(' ')),
            { Kind: "pair" } pair => Pair(pair.What.Split(' ')),
            { Kind: "several" } group => Several(group.What.Split(' ', 2)),
            { Kind: "worker" } place => !Cast.Places.Knows(place.What) ? null
            : Cast.Places.Worker(place.What) is var (who, stars) ? Person(Cast.Recipes[who], Crop.Figure, new(stars))
            : null,
            { Kind: "scene" } scene when !Cast.Places.Knows(scene.What) => null,
            { Kind: "scene" } scene => new(
                BuildingScene.Width,
                BuildingScene.Height,
                (canvas, width, height, _) =>
                {
                    float scale = Math.Min((float)width / BuildingScene.Width, (float)height / BuildingScene.Height);
                    canvas.Translate((width - BuildingScene.Width * scale) / 2, (height - BuildingScene.Height * scale) / 2);
                    canvas.Scale(scale);
                    Cast.Places.Paint(canvas, scene.What);
                }
            ),
            { } person => Person(
                Cast.Recipes[person.What],
                person.Kind switch
                {
                    "portrait" => Crop.Portrait,
                    "item" => Crop.Item,
                    _ => Crop.Figure,
                },
                new(person.Stars, person.Kind == "locked")
            ),
        };

    /// <summary>One icon, and a smaller one over its lower right corner.</summary>
    Drawing? Pair(string[] icons)
    {
        if (files.Find("Icons/" + icons[0]) is not { } large || files.Find("Icons/" + icons[1]) is not { } small)
            return null;
        return new(
            large.Width,
            large.Height,
            (canvas, width, height, scale) =>
            {
                canvas.Save();
                large.Paint(canvas, width * 7 / 8, height * 7 / 8, scale);
                canvas.Restore();
                canvas.Translate(width / 2, height / 2);
                small.Paint(canvas, width - width / 2, height - height / 2, scale);
            }
        );
    }

    /// <summary>Two, three or five of a picture, side by side and one above the other.</summary>
    Drawing? Several(string[] said)
    {
        if (Draw(said[1]) is not { } one)
            return null;
        // Shares of the whole: how large each of them is, and where their corners are.
        var (size, corners) = said[0] switch
        {
            "2" => (0.68f, new (float X, float Y)[] { (0, 0.04f), (0.32f, 0.28f) }),
            "3" => (0.56f, [(0.22f, 0), (0, 0.42f), (0.44f, 0.42f)]),
            _ => (0.46f, [(0.12f, 0.06f), (0.42f, 0.06f), (-0.02f, 0.46f), (0.27f, 0.5f), (0.56f, 0.46f)]),
        };
        return new(
            one.Width,
            one.Height,
            (canvas, width, height, scale) =>
            {
                foreach (var (x, y) in corners)
                {
                    canvas.Save();
                    canvas.Translate(x * width, y * height);
                    canvas.ClipRect(new(0, 0, size * width, size * height));
                    one.Paint(canvas, (int)(size * width), (int)(size * height), scale);
                    canvas.Restore();
                }
            }
        );
    }

    /// <summary>A side of a die by its colour and number: a plate with the icon and the amount of what it pays.</summary>
    Drawing? Side(string[] die)
    {
        var face = DieTable.Of(Enum.Parse<Dice>(die[0] + "_D_DICE", ignoreCase: true))[int.Parse(die[1], CultureInfo.InvariantCulture)];
        if (files.Find("Art/die-" + die[0]) is not { } plate || Draw(ItemTable.Rows[face.Shown].imgPath) is not { } icon)
            return null;
        return new(
            160,
            160,
            (canvas, width, height, scale) =>
            {
                canvas.Save();
                plate.Paint(canvas, width, height, scale);
                canvas.Restore();
                canvas.Scale(width / 160f, height / 160f);
                canvas.Save();
                var counted = face.Count > 1;
                canvas.Translate(counted ? 43 : 38, counted ? 30 : 40);
                canvas.Scale((counted ? 74 : 84) / 128f);
                icon.Paint(canvas, 128, 128, 1);
                canvas.Restore();
                if (counted)
                    TextLayout.Make(face.amount, Lettering.Step with { Size = 42 }, 110, 42).Draw(canvas, 25, 91);
            }
        );
    }

    static Drawing Person(string recipe, Crop crop, Look look)
    {
        var box = Cast.Composer.Frame(recipe, crop);

        // Only a sliver of a weapon would reach into the picture of a head.
        if (crop == Crop.Portrait)
            recipe = Cast.Composer.Without(recipe, "weapon");
        return new(
            box.Width,
            box.Height,
            (canvas, width, height, _) =>
            {
                float scale = Math.Min(width / box.Width, height / box.Height);
                canvas.Translate((width - box.Width * scale) / 2, (height - box.Height * scale) / 2);
                canvas.Scale(scale);
                canvas.Translate(-box.Left, -box.Top);
                Cast.Composer.Paint(canvas, recipe, look, bold: crop == Crop.Figure && height < Composer.BoldBelow);
            }
        );
    }

    /// <summary>All names that have a line of their own.</summary>
    public IEnumerable<string> Names => names.Keys;

    public Depiction? Find(string name)
    {
        if (names.TryGetValue(name, out var drawn))
            return drawn;
        // These names begin with their kind and say themselves what is drawn.
        if (
            name.Split(' ', 2)
            is [
                ("land" or "yard" or "table" or "portrait" or "figure" or "item" or "locked" or "die" or "pair" or "several")
                and var kind,
                var said,
            ]
        )
            return new(kind, said);
        if (LookPictures.Find(name) is { } look)
            return look;
        foreach (var (pieces, family) in families)
            if (Fill(name, pieces, family.What) is { } what)
                return family with { What = what };
        return File.Exists(Path.Combine(folder, name + ".svg")) ? new("file", name) : null;
    }

    /// <summary>Matches "text{x}text{y}text" and puts what stood for x and y into the right side.</summary>
    static string? Fill(string name, string[] pieces, string what)
    {
        if (!name.StartsWith(pieces[0], StringComparison.OrdinalIgnoreCase))
            return null;
        int at = pieces[0].Length;
        for (int i = 1; i < pieces.Length; i += 2)
        {
            var next = pieces[i + 1];
            int end =
                next != "" ? name.IndexOf(next, at, StringComparison.OrdinalIgnoreCase)
                : i + 2 == pieces.Length ? name.Length
                : -1;
            if (end < at)
                return null;
            what = what.Replace($"{{{pieces[i]}}}", name[at..end]);
            at = end + next.Length;
        }
        return at == name.Length ? what : null;
    }
}
