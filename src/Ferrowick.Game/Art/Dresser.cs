using System.Globalization;
using SkiaSharp;

namespace Ferrowick;

/// <summary>A part that somebody wears, and the colours in which the named colours of its drawing appear.</summary>
sealed record Worn(Part Part, Dictionary<string, SKColor> Tint);

/// <summary>A place on a part. A face has its scale as its size, a portrait the side of its square, and a seat none.</summary>
readonly record struct Spot(float X, float Y, float Size)
{
    public static Spot? Read(string? text) =>
        text is null or "none" ? null
        : text.Split(' ').Select(Dresser.Number).ToArray() is [var x, var y, .. var size] ? new(x, y, size.FirstOrDefault())
        : throw new FormatException($"Not a place on a part: {text}");
}

/// <param name="Face">where a creature has its face</param>
/// <param name="Seat">where the rider of a mount sits</param>
/// <param name="Brim">the hat's lower edge, above which no hair shows</param>
/// <param name="BothHands">his weapon takes both hands, so none is drawn at the left arm</param>
sealed record Dressed(Build? Build, List<Worn> Worn, Spot? Face, Spot? Seat, Spot? Portrait, float? Brim, bool BothHands);

/// <summary>
/// Dresses one figure: reads from his recipe which parts he wears in which colours, and adds what the recipe leaves unsaid, such as arms,
/// legs and a face.
/// </summary>
sealed class Dresser
{
    readonly Wardrobe wardrobe;
    readonly Palette palette;
    readonly string recipe;
    readonly Look look;
    readonly List<(string Name, string[] Colours)> words;
    readonly List<Worn> worn = [];

    /// <summary>A part is drawn in named colours that stand for those of its wearer: skin, hair and metal.</summary>
    readonly Dictionary<string, SKColor> ownColours;

    Dresser(Wardrobe wardrobe, Palette palette, string recipe, Look look)
    {
        this.wardrobe = wardrobe;
        this.palette = palette;
        this.recipe = recipe;
        this.look = look;
        words =
        [
            .. recipe
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(word => word.Split(':'))
                .Select(word => (word[0], word.Length > 1 ? word[1].Split(',') : [])),
        ];
        var hair = Said("hair", 0) ?? palette.Colour("brown");
        ownColours = new()
        {
            ["peachpuff"] = Said("skin", 0) ?? palette.Colour("s2"),
            ["sienna"] = hair,
            ["peru"] = Said("hair", 1) ?? Palette.Mix(hair, SKColors.White, .25f),
            ["orchid"] = Said("hair", 2) ?? palette.Colour("ruby"),
            ["silver"] = Said("metal", 0) ?? palette.Colour(look.Stars > 2 ? "gold" : "steel"),
        };
    }

    public static Dressed Dress(Wardrobe wardrobe, Palette palette, string recipe, Look look) =>
        new Dresser(wardrobe, palette, recipe, look).Dress();

    Dressed Dress()
    {
        var build = words.Select(word => wardrobe.Rig.Builds.GetValueOrDefault(word.Name)).FirstOrDefault(build => build != null);
        foreach (var (name, colours) in words.Where(word => word.Name is not ("skin" or "hair" or "metal" or "boots")))
            Wear(name, colours);
        if (build != null)
        {
            if (!Has("head"))
                Wear("head.round");
            GrowLimbs();
            if (look.Stars > 1)
                Wear("evo.shoulders");
            if (look.Stars > 1 && !Has("cape"))
                Wear("cape.hero");
        }
        MakeFace(hasBuild: build != null);
        return new(
            build,
            worn,
            Spot.Read(Note("face")),
            Spot.Read(Note("seat")),
            Spot.Read(Note("portrait")),
            Note("brim") is { } brim ? Number(brim) : null,
            BothHands: Note("hands") == "2"
        );
    }

    /// <summary>A colour that the recipe gives for skin, hair, metal or boots.</summary>
    SKColor? Said(string name, int slot) =>
        words.Find(word => word.Name == name).Colours is { } colours && slot < colours.Length ? palette.Colour(colours[slot]) : null;

    bool Has(string layer) => worn.Exists(one => one.Part.Layer == layer);

    /// <summary>What the drawings of the worn parts say about that. The first that says anything counts.</summary>
    string? Note(string about) => worn.Select(one => one.Part.Note(about)).FirstOrDefault(note => note != null);

    void Wear(string name, params string[] colours)
    {
        var parts = wardrobe.Wear(name);
        if (parts.Length == 0)
            throw new ArgumentException($"No part '{name}' for: {recipe}");
        foreach (var part in parts)
            worn.Add(new(part, Tint(Slot(part, 0), Slot(part, 1))));

        SKColor Slot(Part part, int i) => Palette.Rich(palette.Colour(i < colours.Length ? colours[i] : part.Colours[i]), look.Stars);
    }

    /// <summary>The wearer's own colours with those of the cloth. From the first star on the trim is golden.</summary>
    Dictionary<string, SKColor> Tint(SKColor cloth, SKColor second) =>
        new(ownColours)
        {
            ["royalblue"] = cloth,
            ["wheat"] = second,
            ["khaki"] = Trim(cloth),
        };

    SKColor Trim(SKColor cloth) => look.Stars > 0 ? palette.Colour("gold") : palette.Shadow(cloth);

    /// <summary>Arms and legs take the colours of the garment, or are bare without one.</summary>
    void GrowLimbs()
    {
        var garment = worn.Find(one => one.Part.Layer == "garment")?.Tint;
        var sleeve = Cloth("sleeve", "royalblue");
        var boots = look.Stars > 0 ? palette.Colour("gold") : Said("boots", 0) ?? palette.Colour("brown");
        var sleeves = new Dictionary<string, SKColor>(ownColours) { ["royalblue"] = sleeve, ["khaki"] = Trim(sleeve) };
        var legs = new Dictionary<string, SKColor>(ownColours)
        {
            ["royalblue"] = Cloth("leg", "wheat"),
            ["wheat"] = boots,
            ["khaki"] = Trim(boots),
        };
        worn.Add(new(wardrobe.Wear("arm.sleeve")[0], sleeves));
        worn.Add(new(wardrobe.Wear("leg.boot")[0], legs));
        if (!Has("hand"))
            worn.Add(new(wardrobe.Wear("hand.fist")[0], ownColours));

        // A garment may note another of its own colours for a limb, or one from the palette.
        SKColor Cloth(string limb, string usual) =>
            garment is null ? ownColours["peachpuff"]
            : garment.TryGetValue(Note(limb) ?? usual, out var colour) ? colour
            : palette.Colour(Note(limb)!);
    }

    /// <summary>The pose may bring a face of its own. Some heads and creatures have none.</summary>
    void MakeFace(bool hasBuild)
    {
        var mood = wardrobe.Rig.Poses[look.Pose].Face;
        if (mood != null)
            worn.RemoveAll(one => one.Part.Layer == "face");
        if (!Has("face") && (hasBuild || Has("creature")))
            Wear("face." + (mood ?? "happy"));
        if (worn.Exists(one => one.Part.Note("face") == "none" && (!hasBuild || one.Part.Layer == "head")))
            worn.RemoveAll(one => one.Part.Layer == "face");
    }

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
