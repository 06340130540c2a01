using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;
using SkiaSharp;

namespace Ferrowick;

/// <summary>All parts a figure can wear, read once and shared by every thread that paints.</summary>
public sealed class Wardrobe
{
    /// <summary>By full name, such as "hat.chef".</summary>
    readonly Dictionary<string, Part> parts = [];

    /// <summary>By the word of a recipe: "king" puts on garment.king and cape.king.</summary>
    readonly Dictionary<string, Part[]> wornBy = [];
    readonly ConcurrentDictionary<(Part, SKMatrix), Shape[]> fitted = [];

    public Rig Rig { get; }

    /// <summary>A hash of all parts and the rig. Frames that were painted under another are not used.</summary>
    public string Version { get; }

    public Wardrobe(string folder, Rig rig)
    {
        Rig = rig;
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(File.ReadAllBytes(Path.Combine(folder, "rig.json")));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, "parts"), "*.svg").Order(StringComparer.Ordinal))
        {
            var text = File.ReadAllText(file);
            var name = Path.GetFileNameWithoutExtension(file);
            hash.AppendData(Encoding.UTF8.GetBytes(name + text));
            parts[name] = new(name, XElement.Parse(text));
        }
        foreach (var part in parts.Values)
        {
            wornBy[part.Name] = [part];
            var word = part.Name[(part.Layer.Length + 1)..];
            wornBy[word] = [.. wornBy.GetValueOrDefault(word, []), part];
        }
        Version = Convert.ToHexString(hash.GetHashAndReset());
    }

    public IEnumerable<string> Names => parts.Keys;

    /// <summary>The files that a word of a recipe puts on: all of that short name, or exactly the one with the full name.</summary>
    public Part[] Wear(string word) => wornBy.GetValueOrDefault(word, []);

    /// <summary>The shapes of a part fitted to a build. The outlines change, the line width does not.</summary>
    public Shape[] Fit(Part part, SKMatrix fit) =>
        fitted.GetOrAdd((part, fit), static key => [.. key.Item1.Shapes.Select(s => s.Fit(key.Item2))]);
}

/// <summary>One drawing of the wardrobe. Its file name starts with the layer that it belongs to.</summary>
public sealed class Part
{
    readonly XElement drawing;

    public string Name { get; }
    public string Layer { get; }
    public string[] Colours { get; }
    public Shape[] Shapes { get; }

    /// <summary>For a part that never rests, such as a tail: the x and y of its hinge, and how many degrees it swings.</summary>
    public float[]? Swing { get; }

    public Part(string name, XElement drawing)
    {
        this.drawing = drawing;
        Name = name;
        Layer = name[..name.IndexOf('.')];
        Colours = (Note("colours") ?? "navy,parchment").Split(',');
        Swing = Note("swing")?.Split(' ').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
        var width = drawing.Attribute("stroke-width")?.Value ?? "5";
        Shapes = [.. drawing.Elements().Select(e => Shape.Read(e, float.Parse(width, CultureInfo.InvariantCulture)))];
    }

    /// <summary>What the first line of the file says about the part: data-brim, data-face, data-seat …</summary>
    public string? Note(string name) => drawing.Attribute("data-" + name)?.Value;
}

/// <summary>A form with fill and outline, which gets a shade; a line without fill; or a flat patch without outline.</summary>
public sealed record Shape(SKPath Path, string Fill, string Stroke, float Width, float FillAlpha, float StrokeAlpha)
{
    /// <summary>The strip along the lower right that lies in shadow.</summary>
    public SKPath? Shade { get; private init; }

    public static Shape Read(XElement e, float width)
    {
        float N(string name, float otherwise = 0) =>
            e.Attribute(name) is { } a ? float.Parse(a.Value, CultureInfo.InvariantCulture) : otherwise;
        return new(
            Outline(e, n => N(n)),
            e.Attribute("fill")?.Value ?? "none",
            e.Attribute("stroke")?.Value ?? "",
            N("stroke-width", width),
            N("fill-opacity", 1) * N("opacity", 1),
            N("stroke-opacity", 1) * N("opacity", 1)
        );
    }

    static SKPath Outline(XElement shape, Func<string, float> n)
    {
        using var round = new SKPathBuilder();
        switch (shape.Name.LocalName)
        {
            case "path":
                return SKPath.ParseSvgPathData(shape.Attribute("d")!.Value)
                    ?? throw new InvalidDataException($"Not a path: {shape.Attribute("d")!.Value}");
            case "circle":
                round.AddCircle(n("cx"), n("cy"), n("r"));
                break;
            case "ellipse":
                round.AddOval(new SKRect(n("cx") - n("rx"), n("cy") - n("ry"), n("cx") + n("rx"), n("cy") + n("ry")));
                break;
            case "rect":
                round.AddRoundRect(SKRect.Create(n("x"), n("y"), n("width"), n("height")), n("rx"), n("rx"));
                break;
            default:
                throw new NotSupportedException($"<{shape.Name.LocalName}> in a part: use path, circle, ellipse or rect.");
        }
        return round.Detach();
    }

    public Shape Fit(SKMatrix fit)
    {
        var form = new SKPath(Path);
        form.Transform(in fit);
        // Skia works the bounds out at their first use, which must come before threads share the path.
        _ = form.Bounds;
        if (Fill == "none" || Stroke == "none")
            return this with { Path = form };
        float depth = Math.Clamp(Math.Min(form.Bounds.Width, form.Bounds.Height) * .11f, 2, 7);
        using var lit = new SKPath(form);
        lit.Transform(SKMatrix.CreateTranslation(-depth, -depth));
        return this with { Path = form, Shade = form.Op(lit, SKPathOp.Difference) };
    }
}
