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
public sealed partial class Composer(Wardrobe wardrobe)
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
    readonly Palette palette = new(wardrobe.Rig);

    /// <summary>The recipe without what is worn on one layer: "weapon" takes the weapon out of the hand.</summary>
    public string Without(string recipe, string layer) =>
        string.Join(' ', recipe.Split(' ').Where(word => !wardrobe.Wear(word.Split(':')[0]).Any(part => part.Layer == layer)));

    Dressed Read(string recipe, Look look) => Dresser.Dress(wardrobe, palette, recipe, look);

    /// <summary>Puts every worn part where the pose has it and hands its shapes to the brush.</summary>
    void Place(SKCanvas canvas, Dressed figure, Look look, float headScale, Action<Shape, Dictionary<string, SKColor>> brush)
    {
        var pose = rig.Poses[look.Pose].At(look.Time);
        var build = figure.Build ?? new Build(1, 1, 1, 1);
        var stance = Stand(figure, build, pose, headScale);
        foreach (var layer in layers)
        {
            var parts = figure.Worn.FindAll(worn => worn.Part.Layer == layer.Name);
            if (parts.Count == 0 || (layer is { Name: "hand", Side: < 0 } && figure.BothHands))
                continue;
            var place = Carry(layer, stance, build, pose, rides: figure.Seat != null);
            var fit = Fit(layer, build);
            foreach (var worn in parts)
            {
                canvas.Save();
                canvas.Concat(in place);
                if (layer.Name == "weapon")
                    canvas.RotateDegrees(pose.GetValueOrDefault("grip"), Grip.X, Grip.Y);
                if (worn.Part.Swing is [var x, var y, var wide])
                    canvas.RotateDegrees(wide * MathF.Sin(look.Time * MathF.Tau), x, y);
                if (layer.Name == "hair")
                    canvas.ClipRect(Everywhere with { Top = figure.Brim ?? Everywhere.Top });
                foreach (var shape in wardrobe.Fit(worn.Part, worn.Part.Note("level") == null ? fit : SKMatrix.Identity))
                    brush(shape, worn.Tint);
                canvas.Restore();
            }
        }
    }

    /// <summary>Where the middle of a figure is in its pose. All else hangs on one of these four.</summary>
    /// <param name="Rider">the root of a rider, which lies on his mount</param>
    readonly record struct Stance(SKMatrix Root, SKMatrix Rider, SKMatrix Body, SKMatrix Head);

    Stance Stand(Dressed figure, Build build, Dictionary<string, float> pose, float headScale)
    {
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
        return new(root, rider, body, head);

        float Posed(string value) => pose.GetValueOrDefault(value);
    }

    /// <summary>The movement of the bone that carries a layer.</summary>
    SKMatrix Carry(RigLayer layer, Stance stance, Build build, Dictionary<string, float> pose, bool rides)
    {
        var (_, joint, bone, side) = layer;
        return bone switch
        {
            Bone.Root => stance.Root,
            Bone.Body => stance.Body,
            Bone.Head => stance.Head,
            Bone.Wing => Turn(joint, -side * pose.GetValueOrDefault("wing")).PostConcat(stance.Body),
            Bone.Arm => Turn(joint, pose.GetValueOrDefault(joint))
                .PostConcat(Move(side * MiddleToShoulder * (build.Width - 1), HipsToShoulders * (1 - build.Height)))
                .PostConcat(stance.Body),
            Bone.Leg or _ => Turn(joint, pose.GetValueOrDefault(joint) - (rides ? side * RiderLegSpread : 0))
                .PostConcat(Move(side * MiddleToLeg * (build.Width - 1), 0))
                .PostConcat(stance.Rider),
        };
    }

    /// <summary>
    /// Stretches the parts of a layer to a build. That changes their outlines, but not the width of their lines. What comes in pairs is drawn
    /// for the right side, and the left one is its mirror image.
    /// </summary>
    static SKMatrix Fit(RigLayer layer, Build build) =>
        layer.Name switch
        {
            "body" or "garment" or "cape" or "evo" => SKMatrix.CreateScale(build.Width, build.Height, Middle, Hips),
            "leg" => SKMatrix.CreateScale(layer.Side * (1 + (build.Width - 1) / 2), build.Leg, layer.Side < 0 ? Middle : RightLeg, Ground),
            "arm" or "hand" or "wings" => SKMatrix.CreateScale(layer.Side, 1, Middle, 0),
            "weapon" => SKMatrix.CreateRotationDegrees(WeaponLean, Grip.X, Grip.Y),
            _ => SKMatrix.Identity,
        };

    /// <summary>Paints a figure in the rig's units. Bold is for small pictures: a thick contour and a larger head.</summary>
    public void Paint(SKCanvas canvas, string recipe, Look look, bool bold)
    {
        var figure = Read(recipe, look);
        var (contour, headScale) = bold ? (BoldContour, BoldHead) : (Contour, 1);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        if (look.Stars > 2 && !look.Locked)
        {
            using var blur = SKImageFilter.CreateBlur(AuraBlur, AuraBlur);
            using var soft = new SKPaint { ImageFilter = blur };
            canvas.SaveLayer(soft);
            Rim(palette.Colour("gold"), AuraWidth);
            canvas.Restore();
            Rim(Glow, contour + GlowWidth);
        }
        Rim(Ink, contour);

        using var locked = look.Locked ? new SKPaint { ColorFilter = Grey } : null;
        if (locked != null)
            canvas.SaveLayer(locked);
        Place(canvas, figure, look, headScale, (shape, tint) => Paint(canvas, shape, tint, paint));
        if (locked != null)
            canvas.Restore();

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
    }

    /// <summary>Paints one shape of a part: its ground, the shadow on it, and its line.</summary>
    void Paint(SKCanvas canvas, Shape shape, Dictionary<string, SKColor> tint, SKPaint paint)
    {
        paint.Style = SKPaintStyle.Fill;
        if (shape.Fill != "none")
        {
            var fill = Tinted(shape.Fill);
            paint.Color = fill.WithAlpha((byte)(255 * shape.FillAlpha));
            canvas.DrawPath(shape.Path, paint);
            if (shape.Shade != null)
            {
                paint.Color = palette.Shadow(fill).WithAlpha((byte)(255 * shape.FillAlpha));
                canvas.DrawPath(shape.Shade, paint);
            }
        }
        if (shape.Stroke == "none")
            return;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = shape.Width;
        paint.Color = (shape.Stroke == "" ? Ink : Tinted(shape.Stroke)).WithAlpha((byte)(255 * shape.StrokeAlpha));
        canvas.DrawPath(shape.Path, paint);

        SKColor Tinted(string colour) => tint.TryGetValue(colour, out var own) ? own : SKColor.Parse(colour);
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

    /// <summary>How much lower than drawn the hips are on the legs of this build.</summary>
    static float HipsDrop(Build build) => (1 - build.Leg) * LegLength;

    /// <summary>How much lower than drawn the neck is on the torso of this build.</summary>
    static float NeckDrop(Build build) => (1 - build.Height) * TorsoLength;

    SKMatrix Turn(string joint, float degrees) => SKMatrix.CreateRotationDegrees(degrees, rig.Joints[joint][0], rig.Joints[joint][1]);

    static SKMatrix Move(float x, float y) => SKMatrix.CreateTranslation(x, y);
}
