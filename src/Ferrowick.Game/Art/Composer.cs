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
    public static readonly SKPoint Feet = new(Middle, Ground);

    // The parts are drawn for one body, whose measures these are, in the rig's units. A build stretches it.
    const float Middle = 128;
    const float Ground = 238;
    const float Hips = 196;
    const float LegLength = Ground - Hips;
    const float TorsoLength = 66;
    const float HipsToShoulders = 50;
    const float MiddleToShoulder = 30;
    const float MiddleToLeg = 15;

    /// <summary>The right leg's own middle. It becomes wider or narrower on both sides of it.</summary>
    const float RightLeg = 142;
    static readonly SKPoint Neck = new(Middle, 132);
    static readonly SKPoint FaceMiddle = new(132, 104);

    /// <summary>Where the right hand holds a weapon.</summary>
    static readonly SKPoint Grip = new(183, 181);

    /// <summary>A weapon is drawn upright, and carried leaning away from the face by this many degrees.</summary>
    const float WeaponLean = 18;

    /// <summary>A rider spreads each leg by this many degrees.</summary>
    const float RiderLegSpread = 24;

    /// <summary>More than any figure reaches.</summary>
    static readonly SKRect Everywhere = new(-128, -128, 384, 384);

    const float Contour = 1.6f;
    const float BoldContour = 3;
    const float BoldHead = 1.16f;

    /// <summary>A shape whose fill is no denser than this, such as glass or smoke, gets no rim.</summary>
    const float SeeThrough = .7f;

    // Around a figure with three stars
    const float AuraWidth = 9;
    const float AuraBlur = 5;
    const float GlowWidth = 3;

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
    readonly RigLayer[] layers = [.. wardrobe.Rig.Layers.Select(RigLayer.Read)];
    readonly Dictionary<SKColor, SKColor> shadows = wardrobe
        .Rig.Colours.Values.Select(v => v.Split(' '))
        .ToDictionary(v => SKColor.Parse(v[0]), v => SKColor.Parse(v[1]));

    sealed record Worn(Part Part, Dictionary<string, SKColor> Tint);

    /// <summary>A place on a part. A face has its scale as its size, a portrait the side of its square, and a seat none.</summary>
    readonly record struct Spot(float X, float Y, float Size)
    {
        public static Spot? Read(string? text) =>
            text is null or "none" ? null
            : text.Split(' ').Select(Number).ToArray() is [var x, var y, .. var size] ? new(x, y, size.FirstOrDefault())
            : throw new FormatException($"Not a place on a part: {text}");
    }

    /// <param name="Face">where a creature has its face</param>
    /// <param name="Seat">where the rider of a mount sits</param>
    /// <param name="Brim">the hat's lower edge, above which no hair shows</param>
    /// <param name="BothHands">his weapon takes both hands, so none is drawn at the left arm</param>
    sealed record Figure(Build? Build, List<Worn> Worn, Spot? Face, Spot? Seat, Spot? Portrait, float Brim, bool BothHands);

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
            Spot.Read(Ask("face")),
            Spot.Read(Ask("seat")),
            Spot.Read(Ask("portrait")),
            Ask("brim") is { } brim ? Number(brim) : Everywhere.Top,
            Ask("hands") == "2"
        );
    }

    /// <summary>Puts every worn part where the pose has it and hands its shapes to the brush.</summary>
    void Place(SKCanvas canvas, Figure figure, Look look, float headScale, Action<Shape, Dictionary<string, SKColor>> brush)
    {
        var pose = rig.Poses[look.Pose].At(look.Time);
        float Posed(string value) => pose.GetValueOrDefault(value);
        var build = figure.Build ?? new Build(1, 1, 1, 1);
        var heads = build.Head * headScale;

        var root = SKMatrix
            .CreateScale(1 - Posed("squash"), 1 + Posed("squash"), Feet.X, Feet.Y)
            .PostConcat(Turn("root", Posed("rot")))
            .PostConcat(Move(Posed("x"), Posed("y")));
        var rider = figure.Seat is { } seat ? Move(seat.X - Middle, seat.Y - Hips - HipsDrop(build)).PostConcat(root) : root;
        var body = Turn("body", Posed("body")).PostConcat(Move(0, HipsDrop(build))).PostConcat(rider);
        var head =
            figure.Build == null && figure.Face is { } face
                ? SKMatrix
                    .CreateScale(face.Size, face.Size, FaceMiddle.X, FaceMiddle.Y)
                    .PostConcat(Move(face.X - FaceMiddle.X, face.Y - FaceMiddle.Y))
                    .PostConcat(body)
                : SKMatrix
                    .CreateScale(heads, heads, Neck.X, Neck.Y)
                    .PostConcat(Turn("head", Posed("head")))
                    .PostConcat(Move(0, NeckDrop(build) + Posed("headY")))
                    .PostConcat(body);

        foreach (var (layer, joint, bone, side) in layers)
        {
            if (!figure.Worn.Exists(w => w.Part.Layer == layer))
                continue;
            var place = bone switch
            {
                Bone.Root => root,
                Bone.Body => body,
                Bone.Head => head,
                Bone.Wing => Turn(joint, -side * Posed("wing")).PostConcat(body),
                Bone.Arm => Turn(joint, Posed(joint))
                    .PostConcat(Move(side * MiddleToShoulder * (build.Width - 1), HipsToShoulders * (1 - build.Height)))
                    .PostConcat(body),
                Bone.Leg or _ => Turn(joint, Posed(joint) - (figure.Seat != null ? side * RiderLegSpread : 0))
                    .PostConcat(Move(side * MiddleToLeg * (build.Width - 1), 0))
                    .PostConcat(rider),
            };
            // Fitting changes the outlines of a part, but not the width of its lines.
            var fit = layer switch
            {
                "body" or "garment" or "cape" or "evo" => SKMatrix.CreateScale(build.Width, build.Height, Middle, Hips),
                // What comes in pairs is drawn for the right side. The left one is its mirror image.
                "leg" => SKMatrix.CreateScale(side * (1 + (build.Width - 1) / 2), build.Leg, side < 0 ? Middle : RightLeg, Ground),
                "arm" or "hand" or "wings" => SKMatrix.CreateScale(side, 1, Middle, 0),
                "weapon" => SKMatrix.CreateRotationDegrees(WeaponLean, Grip.X, Grip.Y),
                _ => SKMatrix.Identity,
            };
            if (layer == "hand" && side < 0 && figure.BothHands)
                continue;
            foreach (var worn in figure.Worn.Where(w => w.Part.Layer == layer))
            {
                canvas.Save();
                canvas.Concat(in place);
                if (layer == "weapon")
                    canvas.RotateDegrees(Posed("grip"), Grip.X, Grip.Y);
                if (worn.Part.Swing is [var x, var y, var wide])
                    canvas.RotateDegrees(wide * MathF.Sin(look.Time * MathF.Tau), x, y);
                if (layer == "hair")
                    canvas.ClipRect(Everywhere with { Top = figure.Brim });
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
        float contour = bold ? BoldContour : Contour,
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
                    if (shape.FillAlpha > SeeThrough)
                        canvas.DrawPath(shape.Path, paint);
                }
            );
        }
        if (look.Stars > 2 && !look.Locked)
        {
            using var blur = SKImageFilter.CreateBlur(AuraBlur, AuraBlur);
            using var soft = new SKPaint { ImageFilter = blur };
            canvas.SaveLayer(soft);
            Rim(Colour("gold"), AuraWidth);
            canvas.Restore();
            Rim(Glow, contour + GlowWidth);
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

    static readonly SKRect FigureCanvas = Square(Middle, 114, CanvasUnits);
    static readonly SKRect RiderCanvas = Square(Middle, 90, 348);
    const float TopMargin = 6;
    const float SideMargin = 4;
    const float ItemMargin = 7;

    // The portrait of a figure with a build is a square of this side, whose middle is this far above his hips.
    const float PortraitSide = 166;
    const float HipsToPortrait = 108;

    // That of a creature is measured from its face and grows with it.
    const float FacePortraitSide = 160;
    const float FacePortraitRoom = 20;
    const float FaceToPortrait = 12;

    /// <summary>The part of the canvas that a crop shows, in rig units.</summary>
    public SKRect Frame(string recipe, Crop crop)
    {
        var figure = Read(recipe, new());
        if (crop == Crop.Portrait)
        {
            if (figure.Build is { } build)
            {
                var hips = figure.Seat ?? new(Middle, Hips + HipsDrop(build), 0);
                return Square(hips.X, hips.Y - HipsToPortrait + NeckDrop(build), PortraitSide);
            }
            if (figure.Portrait is { } portrait)
                return Square(portrait.X, portrait.Y, portrait.Size);
            if (figure.Face is { } face)
                return Square(face.X, face.Y - FaceToPortrait * face.Size, FacePortraitSide * face.Size + FacePortraitRoom);
        }
        var all = Bounds(figure);
        if (crop == Crop.Item)
            return Square(all.MidX, all.MidY, Math.Max(all.Width, all.Height) + 2 * ItemMargin);
        var box = figure is { Seat: not null, Build: not null } ? RiderCanvas : FigureCanvas;
        // A figure that is larger than its canvas gets a larger one, on the same ground.
        var side = Math.Max(box.Bottom - all.Top + TopMargin, 2 * (Math.Max(all.Right - Middle, Middle - all.Left) + SideMargin));
        if (side > box.Width)
            box = SKRect.Create(Middle - side / 2, box.Bottom - side, side, side);
        if (crop is Crop.Stage)
            box.Inflate(box.Width / 5, box.Width / 5);
        return box;
    }

    /// <summary>How many times as wide as high it is.</summary>
    public float WidthToHeight(string recipe)
    {
        var all = Bounds(Read(recipe, new()));
        return all.Width / all.Height;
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

    /// <summary>How much lower than drawn the hips are on the legs of this build.</summary>
    static float HipsDrop(Build build) => (1 - build.Leg) * LegLength;

    /// <summary>How much lower than drawn the neck is on the torso of this build.</summary>
    static float NeckDrop(Build build) => (1 - build.Height) * TorsoLength;

    static SKRect Square(float middleX, float middleY, float side) => SKRect.Create(middleX - side / 2, middleY - side / 2, side, side);

    SKMatrix Turn(string joint, float degrees) => SKMatrix.CreateRotationDegrees(degrees, rig.Joints[joint][0], rig.Joints[joint][1]);

    static SKMatrix Move(float x, float y) => SKMatrix.CreateTranslation(x, y);

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>A colour of the cast by its name, or by its number as "#RRGGBB".</summary>
    public SKColor Colour(string name) =>
        SKColor.TryParse(rig.Colours.TryGetValue(name, out var pair) ? pair.Split(' ')[0] : name, out var c)
            ? c
            : throw new ArgumentException($"No colour '{name}': use a name from rig.json or #RRGGBB.");

    /// <summary>The rig gives each of its colours a shadow. Any other colour becomes darker and a little more violet.</summary>
    SKColor Shadow(SKColor c) =>
        shadows.TryGetValue(c, out var s) ? s : new((byte)(c.Red * .8), (byte)(c.Green * .7), (byte)(c.Blue * .78));

    static SKColor Mix(SKColor a, SKColor b, float k) =>
        new((byte)(a.Red + (b.Red - a.Red) * k), (byte)(a.Green + (b.Green - a.Green) * k), (byte)(a.Blue + (b.Blue - a.Blue) * k));

    /// <summary>In percent. What has less is a grey.</summary>
    const float LeastSaturation = 20;

    /// <summary>Each star makes a colour deeper. Greys stay as they are.</summary>
    static SKColor Rich(SKColor c, int stars)
    {
        c.ToHsl(out var h, out var s, out var l);
        return stars == 0 || s < LeastSaturation ? c : SKColor.FromHsl(h, Math.Min(100, s * (1 + .12f * stars)), l * (1 - .03f * stars));
    }
}
