using System.Globalization;
using SkiaSharp;

namespace Ferrowick;

/// <summary>Which part of a figure a picture shows.</summary>
public enum Crop
{
    /// <summary>All of him, standing on the lower edge.</summary>
    Figure,
    Portrait,

    /// <summary>All of him, drawn boldly as in the street.</summary>
    Battle,

    /// <summary>All of him, with room for every pose.</summary>
    Stage,

    /// <summary>A thing, as large as it fits.</summary>
    Item,
}

/// <summary>How a figure appears, apart from what he wears. A locked one is a grey shape.</summary>
public sealed record Look(int Stars = 0, bool Locked = false, string Pose = "idle", float Time = 0);

/// <summary>
/// Turns one recipe line into a picture: reads which parts are worn in which colours, puts them on the rig, bends it into the pose,
/// and draws contour, shadow and aura. Any thread may call it.
/// </summary>
public sealed class Composer(Wardrobe wardrobe)
{
    /// <summary>The side of the square that a figure is drawn on, in the rig's units.</summary>
    public const float CanvasUnits = 276;

    /// <summary>A figure whose canvas has fewer pixels is drawn boldly.</summary>
    public const int BoldBelow = 250;

    /// <summary>Where every figure stands, in the rig's units.</summary>
    public static readonly SKPoint Feet = new(128, 238);

    const float BoldHead = 1.16f;

    static readonly SKColor Ink = SKColor.Parse("#2B1B2E");
    static readonly SKColor Glow = SKColor.Parse("#FFF3C0");

    // csharpier-ignore
    static readonly SKColorFilter Grey = SKColorFilter.CreateColorMatrix([
        0.05f, 0.09f, 0.03f, 0, 0.27f,
        0.05f, 0.09f, 0.03f, 0, 0.25f,
        0.05f, 0.09f, 0.03f, 0, 0.34f,
        0,     0,     0,     1, 0,
    ]);

    public string Version => wardrobe.Version;
    public IEnumerable<string> Parts => wardrobe.Names;

    readonly Rig rig = wardrobe.Rig;
    readonly (string Layer, string Bone)[] layers = [.. wardrobe.Rig.Layers.Select(l => l.Split(' ')).Select(l => (l[0], l[1]))];
    readonly Dictionary<SKColor, SKColor> shadows = wardrobe
        .Rig.Colours.Values.Select(v => v.Split(' '))
        .ToDictionary(v => SKColor.Parse(v[0]), v => SKColor.Parse(v[1]));

    sealed record Worn(Part Part, Dictionary<string, SKColor> Tint);

    sealed record Figure(Build? Build, List<Worn> Worn, float[]? Face, float[]? Seat, float[]? Portrait, float Brim, bool BothHands);

    /// <summary>The recipe without what is worn on one layer: "weapon" takes the weapon out of the hand.</summary>
    public string Without(string recipe, string layer) =>
        string.Join(' ', recipe.Split(' ').Where(word => !wardrobe.Wear(word.Split(':')[0]).Any(part => part.Layer == layer)));

    /// <summary>Reads a recipe: which parts are worn, in which colours.</summary>
    Figure Read(string recipe, Look look)
    {
        var words = recipe
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(w => w.Split(':'))
            .Select(w => (Name: w[0], Colours: w.Length > 1 ? w[1].Split(',') : []))
            .ToList();
        var build = words.Select(w => rig.Builds.GetValueOrDefault(w.Name)).FirstOrDefault(b => b != null);
        var worn = new List<Worn>();

        SKColor Global(string name, int slot, SKColor otherwise) =>
            words.Find(w => w.Name == name).Colours is { } c && slot < c.Length ? Colour(c[slot]) : otherwise;
        SKColor Trim(SKColor cloth) => look.Stars > 0 ? Colour("gold") : Shadow(cloth);
        bool Has(string layer) => worn.Exists(w => w.Part.Layer == layer);
        string? Ask(string note) => worn.Select(w => w.Part.Note(note)).FirstOrDefault(v => v != null);

        var hair = Global("hair", 0, Colour("brown"));
        // A part is drawn in named colours that stand for those of its wearer: skin, hair, metal, cloth and trim.
        var shared = new Dictionary<string, SKColor>
        {
            ["peachpuff"] = Global("skin", 0, Colour("s2")),
            ["sienna"] = hair,
            ["peru"] = Global("hair", 1, Mix(hair, SKColors.White, .25f)),
            ["orchid"] = Global("hair", 2, Colour("ruby")),
            ["silver"] = Global("metal", 0, Colour(look.Stars > 2 ? "gold" : "steel")),
        };
        void Wear(string name, params string[] colours)
        {
            var files = wardrobe.Wear(name);
            if (files.Length == 0)
                throw new ArgumentException($"No part '{name}' for: {recipe}");
            foreach (var part in files)
            {
                SKColor Slot(int i) => Rich(Colour(i < colours.Length ? colours[i] : part.Colours[i]), look.Stars);
                worn.Add(
                    new(
                        part,
                        new(shared)
                        {
                            ["royalblue"] = Slot(0),
                            ["wheat"] = Slot(1),
                            ["khaki"] = Trim(Slot(0)),
                        }
                    )
                );
            }
        }

        foreach (var (name, colours) in words.Where(w => w.Name is not ("skin" or "hair" or "metal" or "boots")))
            Wear(name, colours);
        if (build != null)
        {
            if (!Has("head"))
                Wear("head.round");
            var cloth = worn.Find(w => w.Part.Layer == "garment")?.Tint ?? shared;
            SKColor Limb(string note, string slot) =>
                cloth == shared ? shared["peachpuff"]
                : cloth.TryGetValue(Ask(note) ?? slot, out var c) ? c
                : Colour(Ask(note)!);
            SKColor sleeve = Limb("sleeve", "royalblue"),
                trousers = Limb("leg", "wheat");
            var boots = look.Stars > 0 ? Colour("gold") : Global("boots", 0, Colour("brown"));
            void Limbs(string part, Dictionary<string, SKColor> tint) => worn.Add(new(wardrobe.Wear(part)[0], tint));
            Limbs("arm.sleeve", new(shared) { ["royalblue"] = sleeve, ["khaki"] = Trim(sleeve) });
            Limbs(
                "leg.boot",
                new(shared)
                {
                    ["royalblue"] = trousers,
                    ["wheat"] = boots,
                    ["khaki"] = Trim(boots),
                }
            );
            if (!Has("hand"))
                Limbs("hand.fist", shared);
            if (look.Stars > 1)
                Wear("evo.shoulders");
            if (look.Stars > 1 && !Has("cape"))
                Wear("cape.hero");
        }
        var mood = rig.Poses[look.Pose].Face;
        if (mood != null)
            worn.RemoveAll(w => w.Part.Layer == "face");
        if (!Has("face") && (build != null || Has("creature")))
            Wear("face." + (mood ?? "happy"));
        if (worn.Exists(w => w.Part.Note("face") == "none" && (build == null || w.Part.Layer == "head")))
            worn.RemoveAll(w => w.Part.Layer == "face");
        return new(
            build,
            worn,
            Numbers(Ask("face")),
            Numbers(Ask("seat")),
            Numbers(Ask("portrait")),
            Numbers(Ask("brim"))?[0] ?? -128,
            Ask("hands") == "2"
        );
    }

    /// <summary>Puts every worn part where the pose has it and hands its shapes to the brush.</summary>
    void Place(SKCanvas canvas, Figure figure, Look look, float headScale, Action<Shape, Dictionary<string, SKColor>> brush)
    {
        var pose = rig.Poses[look.Pose].At(look.Time);
        float P(string key) => pose.GetValueOrDefault(key);
        var b = figure.Build ?? new Build(1, 1, 1, 1);
        float hips = (1 - b.Leg) * 42,
            heads = b.Head * headScale;

        var root = SKMatrix
            .CreateScale(1 - P("squash"), 1 + P("squash"), Feet.X, Feet.Y)
            .PostConcat(Turn("root", P("rot")))
            .PostConcat(Move(P("x"), P("y")));
        var rider = figure.Seat is { } seat ? Move(seat[0] - 128, seat[1] - 196 - hips).PostConcat(root) : root;
        var body = Turn("body", P("body")).PostConcat(Move(0, hips)).PostConcat(rider);
        var head =
            figure.Build == null && figure.Face is { } face
                ? SKMatrix.CreateScale(face[2], face[2], 132, 104).PostConcat(Move(face[0] - 132, face[1] - 104)).PostConcat(body)
                : SKMatrix
                    .CreateScale(heads, heads, 128, 132)
                    .PostConcat(Turn("head", P("head")))
                    .PostConcat(Move(0, (1 - b.Height) * 66 + P("headY")))
                    .PostConcat(body);

        foreach (var (layer, bone) in layers)
        {
            if (!figure.Worn.Exists(w => w.Part.Layer == layer))
                continue;
            int side = bone[^1] == 'L' ? -1 : 1;
            // Without its last letter, the name of a limb is the same for the left and the right one.
            var place = bone[..^1] switch
            {
                "roo" => root,
                "bod" => body,
                "hea" => head,
                "wing" => Turn(bone, -side * P("wing")).PostConcat(body),
                "arm" => Turn(bone, P(bone)).PostConcat(Move(side * 30 * (b.Width - 1), 50 * (1 - b.Height))).PostConcat(body),
                _ => Turn(bone, P(bone) - (figure.Seat != null ? side * 24 : 0))
                    .PostConcat(Move(side * 15 * (b.Width - 1), 0))
                    .PostConcat(rider),
            };
            // Fitting changes the outlines of a part, but not the width of its lines.
            var fit = layer switch
            {
                "body" or "garment" or "cape" or "evo" => SKMatrix.CreateScale(b.Width, b.Height, 128, 196),
                "leg" => SKMatrix.CreateScale(side * (1 + (b.Width - 1) / 2), b.Leg, side < 0 ? 128 : 142, 238),
                "arm" or "hand" or "wings" => SKMatrix.CreateScale(side, 1, 128, 0),
                // A weapon is drawn upright, and carried leaning away from the face.
                "weapon" => SKMatrix.CreateRotationDegrees(18, 183, 181),
                _ => SKMatrix.Identity,
            };
            if (bone == "armL" && layer == "hand" && figure.BothHands)
                continue;
            foreach (var worn in figure.Worn.Where(w => w.Part.Layer == layer))
            {
                canvas.Save();
                canvas.Concat(in place);
                if (layer == "weapon")
                    canvas.RotateDegrees(P("grip"), 183, 181);
                if (worn.Part.Swing is [var x, var y, var wide])
                    canvas.RotateDegrees(wide * MathF.Sin(look.Time * MathF.Tau), x, y);
                if (layer == "hair")
                    canvas.ClipRect(new SKRect(-128, figure.Brim, 384, 384));
                foreach (var shape in wardrobe.Fit(worn.Part, worn.Part.Note("level") == null ? fit : SKMatrix.Identity))
                    brush(shape, worn.Tint);
                canvas.Restore();
            }
        }
    }

    /// <summary>Paints a figure in the rig's units. Bold is for small pictures: a thick contour and a larger head.</summary>
    public void Paint(SKCanvas canvas, string recipe, Look look, bool bold)
    {
        var figure = Read(recipe, look);
        float contour = bold ? 3f : 1.6f,
            headScale = bold ? BoldHead : 1;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };

        // Draws the whole figure in one colour and a little wider, so that a rim shows around what follows.
        void Rim(SKColor colour, float width)
        {
            paint.Color = colour;
            Place(
                canvas,
                figure,
                look,
                headScale,
                (shape, _) =>
                {
                    paint.Style = shape.Fill == "none" ? SKPaintStyle.Stroke : SKPaintStyle.StrokeAndFill;
                    paint.StrokeWidth = (shape.Stroke == "none" ? 0 : shape.Width) + 2 * width;
                    if (shape.FillAlpha > .7f)
                        canvas.DrawPath(shape.Path, paint);
                }
            );
        }
        if (look.Stars > 2 && !look.Locked)
        {
            using var blur = SKImageFilter.CreateBlur(5, 5);
            using var soft = new SKPaint { ImageFilter = blur };
            canvas.SaveLayer(soft);
            Rim(Colour("gold"), 9);
            canvas.Restore();
            Rim(Glow, contour + 3);
        }
        Rim(Ink, contour);

        using var locked = look.Locked ? new SKPaint { ColorFilter = Grey } : null;
        if (locked != null)
            canvas.SaveLayer(locked);
        Place(
            canvas,
            figure,
            look,
            headScale,
            (shape, tint) =>
            {
                SKColor Slot(string text) => tint.TryGetValue(text, out var c) ? c : SKColor.Parse(text);
                paint.Style = SKPaintStyle.Fill;
                if (shape.Fill != "none")
                {
                    var fill = Slot(shape.Fill);
                    paint.Color = fill.WithAlpha((byte)(255 * shape.FillAlpha));
                    canvas.DrawPath(shape.Path, paint);
                    if (shape.Shade != null)
                    {
                        paint.Color = Shadow(fill).WithAlpha((byte)(255 * shape.FillAlpha));
                        canvas.DrawPath(shape.Shade, paint);
                    }
                }
                if (shape.Stroke == "none")
                    return;
                paint.Style = SKPaintStyle.Stroke;
                paint.StrokeWidth = shape.Width;
                paint.Color = (shape.Stroke == "" ? Ink : Slot(shape.Stroke)).WithAlpha((byte)(255 * shape.StrokeAlpha));
                canvas.DrawPath(shape.Path, paint);
            }
        );
        if (locked != null)
            canvas.Restore();
    }

    /// <summary>The picture of a recipe in a square of any size.</summary>
    public SKImage Render(string recipe, int pixels, Crop crop = Crop.Figure, Look? wanted = null)
    {
        var look = wanted ?? new Look();
        var box = Frame(recipe, crop);
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels));
        surface.Canvas.Scale(pixels / box.Width);
        surface.Canvas.Translate(-box.Left, -box.Top);
        Paint(surface.Canvas, recipe, look, crop is Crop.Battle);
        return surface.Snapshot();
    }

    /// <summary>The part of the canvas that a crop shows, in rig units.</summary>
    public SKRect Frame(string recipe, Crop crop)
    {
        var figure = Read(recipe, new());
        static SKRect Around(float x, float y, float size) => SKRect.Create(x - size / 2, y - size / 2, size, size);
        if (crop == Crop.Portrait)
        {
            if (figure.Build is { } b)
            {
                float hips = (1 - b.Leg) * 42,
                    x = figure.Seat?[0] ?? 128,
                    y = figure.Seat?[1] ?? 196 + hips;
                return Around(x, y - 108 + (1 - b.Height) * 66, 166);
            }
            if (figure.Portrait is { } p)
                return Around(p[0], p[1], p[2]);
            if (figure.Face is { } f)
                return Around(f[0], f[1] - 12 * f[2], 160 * f[2] + 20);
        }
        var box = figure is { Seat: not null, Build: not null } ? Around(128, 90, 348) : Around(128, 114, CanvasUnits);
        var all = Bounds(figure);
        if (crop == Crop.Item)
            return Around(all.MidX, all.MidY, Math.Max(all.Width, all.Height) + 14);
        float room = Math.Max(box.Bottom - all.Top + 6, 2 * Math.Max(all.Right - 128, 128 - all.Left) + 8);
        if (room > box.Width)
            box = SKRect.Create(128 - room / 2, box.Bottom - room, room, room);
        if (crop is Crop.Stage)
            box.Inflate(box.Width / 5, box.Width / 5);
        return box;
    }

    /// <summary>The box around all that a figure wears, at rest.</summary>
    SKRect Bounds(Figure figure)
    {
        var all = SKRect.Empty;
        using var canvas = new SKNoDrawCanvas(1, 1);
        Place(
            canvas,
            figure,
            new(),
            BoldHead,
            (shape, _) =>
            {
                var box = canvas.TotalMatrix.MapRect(shape.Path.Bounds);
                all = all.IsEmpty ? box : SKRect.Union(all, box);
            }
        );
        return all;
    }

    SKMatrix Turn(string joint, float degrees) => SKMatrix.CreateRotationDegrees(degrees, rig.Joints[joint][0], rig.Joints[joint][1]);

    static SKMatrix Move(float x, float y) => SKMatrix.CreateTranslation(x, y);

    static float[]? Numbers(string? text) =>
        text is null or "none" ? null : [.. text.Split(' ').Select(t => float.Parse(t, CultureInfo.InvariantCulture))];

    SKColor Colour(string name) =>
        SKColor.TryParse(rig.Colours.TryGetValue(name, out var pair) ? pair.Split(' ')[0] : name, out var c)
            ? c
            : throw new ArgumentException($"No colour '{name}': use a name from rig.json or #RRGGBB.");

    SKColor Shadow(SKColor c) =>
        shadows.TryGetValue(c, out var s) ? s : new((byte)(c.Red * .8), (byte)(c.Green * .7), (byte)(c.Blue * .78));

    static SKColor Mix(SKColor a, SKColor b, float k) =>
        new((byte)(a.Red + (b.Red - a.Red) * k), (byte)(a.Green + (b.Green - a.Green) * k), (byte)(a.Blue + (b.Blue - a.Blue) * k));

    /// <summary>Each star makes a colour deeper. Greys stay as they are.</summary>
    static SKColor Rich(SKColor c, int stars)
    {
        c.ToHsl(out var h, out var s, out var l);
        return stars == 0 || s < 20 ? c : SKColor.FromHsl(h, Math.Min(100, s * (1 + .12f * stars)), l * (1 - .03f * stars));
    }
}
