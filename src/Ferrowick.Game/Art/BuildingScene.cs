using System.Collections.Concurrent;
using System.Globalization;
using SkiaSharp;
using Svg.Skia;

namespace Ferrowick;

/// <summary>
/// The pictures of the buildings and the stamps, 240×140 units: a backdrop, some of the cast, and what stands before them.
/// assets/Images/places.txt and stamps.txt say who stands where.
/// </summary>
public sealed class BuildingScene
{
    public const int Width = 240;
    public const int Height = 140;
    static readonly SKColor Ink = SKColor.Parse("#2B1B2E");
    static readonly string[] files = ["places.txt", "stamps.txt"];

    /// <summary>Somebody or something in a scene. Without a size it is a picture that fills the scene.</summary>
    sealed record Item(string Who, float X, float Y, float Size, bool Left, Look Look);

    readonly Composer composer;
    readonly Recipes recipes;
    readonly string folder;
    readonly Dictionary<string, List<Item>> scenes = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<string, Lazy<SKSvg>> drawings = [];

    public BuildingScene(string folder, Composer composer, Recipes recipes)
    {
        this.folder = folder;
        this.composer = composer;
        this.recipes = recipes;
        List<Item> scene = [];
        foreach (var line in files.SelectMany(file => File.ReadLines(Path.Combine(folder, file))))
            if (line.Length == 0 || line[0] == '#')
                continue;
            else if (line[0] != ' ')
                scenes[line.Trim()] = scene = [];
            else
                scene.Add(Read(line.Trim()));
    }

    /// <summary>Reads "Boar at 160 132 150 left walk .25 *1": who, his feet, the size of his canvas, his side, pose and stars.</summary>
    static Item Read(string line)
    {
        int at = line.LastIndexOf(" at ", StringComparison.Ordinal);
        if (at < 0)
            return new(line, 0, 0, 0, false, new());
        var words = line[(at + 4)..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float N(int i) => float.Parse(words[i], CultureInfo.InvariantCulture);
        var look = new Look();
        for (int i = 3; i < words.Length; i++)
            if (words[i][0] == '*')
                look = look with { Stars = int.Parse(words[i][1..]) };
            else if (words[i] != "left")
                look = look with { Pose = words[i], Time = N(++i) };
        return new(line[..at].TrimEnd(), N(0), N(1), N(2), words.Contains("left"), look);
    }

    public IEnumerable<string> Names => scenes.Keys;

    public bool Knows(string name) => scenes.ContainsKey(name);

    /// <summary>The first figure in a scene that is no prop. Another like him joins when a level is bought.</summary>
    public (string Who, int Stars) Worker(string name) =>
        scenes[name]
            .Where(i => i.Size > 0 && !i.Who.StartsWith("prop.", StringComparison.Ordinal))
            .Select(i => (i.Who, i.Look.Stars))
            .First();

    /// <summary>Any thread may paint. The corners are round, as the rows show them.</summary>
    public void Paint(SKCanvas canvas, string name)
    {
        using var frame = new SKRoundRect(new SKRect(1.5f, 1.5f, Width - 1.5f, Height - 1.5f), 13);
        canvas.Save();
        canvas.ClipRoundRect(frame, antialias: true);
        foreach (var item in scenes[name])
            if (item.Size == 0)
                canvas.DrawPicture(Drawn("Art/" + item.Who));
            else if (item.Who.Contains('/'))
                Put(canvas, item);
            else
                Stand(canvas, item);
        canvas.Restore();
        using var line = new SKPaint
        {
            Color = Ink,
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 3,
        };
        canvas.DrawRoundRect(frame, line);
    }

    void Stand(SKCanvas canvas, Item item)
    {
        float unit = item.Size / Composer.CanvasUnits;
        canvas.Save();
        canvas.Translate(item.X, item.Y);
        canvas.Scale(item.Left ? -unit : unit, unit);
        canvas.Translate(-Composer.Feet.X, -Composer.Feet.Y);
        composer.Paint(canvas, recipes[item.Who], item.Look, bold: true);
        canvas.Restore();
    }

    /// <summary>A square picture, whose lower edge is on the ground.</summary>
    void Put(SKCanvas canvas, Item item)
    {
        var picture = Drawn(item.Who);
        var scale = item.Size / picture.CullRect.Width;
        canvas.Save();
        canvas.Translate(item.X - item.Size / 2, item.Y - item.Size);
        canvas.Scale(scale);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    SKPicture Drawn(string name) => drawings.GetOrAdd(name, Open).Value.Picture!;

    Lazy<SKSvg> Open(string name) =>
        new(() =>
        {
            var svg = new SKSvg();
            return svg.Load(Path.Combine(folder, name + ".svg")) != null
                ? svg
                : throw new InvalidDataException($"No picture in {name}.svg.");
        });
}
