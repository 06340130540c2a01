using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// What a scene object draws with. Measures are units from the top left corner of its box, with y pointing down.
/// Straight things land on whole pixels from pictures made for just that size; only what turns or grows is stretched.
/// It only takes notes, which the stage draws at the end of the frame: an image must live until then.
/// </summary>
public sealed class Painter
{
    static readonly SKRect Anywhere = new(-1e5f, -1e5f, 1e5f, 1e5f);

    readonly Sketch sketch;
    readonly Action touch;
    readonly SKPictureRecorder recorder = new();
    SKCanvas? shapes;
    SceneObject thing = null!;
    Matrix3x2 matrix;

    internal Painter(World world, Sketch sketch)
    {
        World = world;
        this.sketch = sketch;
        touch = world.Stage.Touch;
    }

    public World World { get; }
    public Vector2 Size { get; private set; }
    public float Opacity { get; private set; }

    /// <summary>Pixels a unit, for whatever stands still.</summary>
    public float Scale => World.Stage.Scale;

    /// <summary>Neither turned nor grown at the moment.</summary>
    public bool Straight => matrix.M12 == 0 && matrix.M21 == 0 && matrix.M11 == 1 && matrix.M22 == 1;

    internal void Begin(SceneObject thing, in Matrix3x2 matrix, Vector2 size, float opacity)
    {
        this.thing = sketch.Thing = thing;
        this.matrix = matrix;
        Size = size;
        Opacity = opacity;
    }

    /// <summary>
    /// Ends a thing's drawing, and closes clips and layers until that many are open. A thing that failed may have left some.
    /// </summary>
    internal void End(int depth)
    {
        NoteShapes();
        while (sketch.Depth > depth)
            sketch.Restore();
    }

    /// <summary>Everything until Restore fades as one picture.</summary>
    internal void Fade(float opacity) => sketch.Fade(Faded(SKColors.White, opacity));

    internal void Clip(in Matrix3x2 at, Vector2 size) =>
        sketch.Clip(new(MarkKind.Clip) { Matrix = ToPixels(at), Box = new(0, 0, size.X, size.Y) });

    /// <summary>A picture was not ready, and nothing could stand in for it.</summary>
    internal bool LeftGap { get; set; }

    /// <summary>
    /// A picture by its name in a box of this thing. Until it is ready, the one that was there in the last drawing stays.
    /// </summary>
    public void Picture(ref Painted? kept, string name, float x, float y, float width, float height, in Ink ink = default)
    {
        if (name.Length == 0 || width <= 0 || height <= 0)
            return;
        Prepare(ref kept, name, width, height, ink);
        if (kept.Image is { } image)
            Image(image, x, y, width, height);
        else
            LeftGap = true;
    }

    /// <summary>
    /// Has a picture painted and keeps it ready. Until it is there, the same picture in another size or ink stands in,
    /// or else the one that the player has just seen in its place, so that a change never shows what lies behind.
    /// </summary>
    public void Prepare([NotNull] ref Painted? kept, string name, float width, float height, in Ink ink = default)
    {
        var (w, h) = ((int)Pixel(width), (int)Pixel(height));
        if (kept is null || kept.Dropped || kept.Name != name || kept.Width != w || kept.Height != h || kept.Ink != ink)
        {
            var wanted = World.Pictures.Get(name, w, h, Scale, ink, ready: touch);
            if (wanted.Image is not null || kept is not { Dropped: false, Image: not null } || !CanStandIn(kept, name))
                kept = wanted;
        }
        World.Pictures.Seen(kept);
    }

    bool CanStandIn(Painted former, string name) => former.Name == name || World.Pictures.WasJustSeen(former);

    /// <summary>An image into a box. At its real size and straight it is copied, pixel for pixel.</summary>
    public void Image(PackedImage image, float x, float y, float width, float height, float opacity = 1, SKColorFilter? filter = null)
    {
        var mark = new Mark(MarkKind.Packed)
        {
            What = image,
            Version = image.Number,
            Filter = filter,
        };
        AddImage(mark, new(image.Width, image.Height), SKRect.Create(x, y, width, height), opacity, filter is null ? image.Solid : default);
    }

    /// <summary>The same for an image that is not worth packing: a photograph, or one that is shown only once.</summary>
    public void Image(SKImage image, float x, float y, float width, float height)
    {
        var size = new SKSizeI(image.Width, image.Height);
        var solid = image.AlphaType == SKAlphaType.Opaque ? SKRectI.Create(size) : default;
        AddImage(new(MarkKind.Image) { What = image }, size, SKRect.Create(x, y, width, height), opacity: 1, solid);
    }

    void AddImage(Mark mark, SKSizeI size, SKRect box, float opacity, SKRectI solid)
    {
        NoteShapes();
        mark.Colour = Faded(SKColors.White, Opacity * opacity);
        if (Straight)
        {
            mark.Box = SKRect.Create(Pixel(matrix.M31 + box.Left), Pixel(matrix.M32 + box.Top), Pixel(box.Width), Pixel(box.Height));
            mark.Exact = mark.Box.Size == size;
        }
        else
        {
            mark.Box = box;
            mark.Matrix = ToPixels(matrix);
        }
        solid.Offset((int)mark.Box.Left, (int)mark.Box.Top);
        sketch.Add(mark, mark.Box, mark.Exact ? solid : default(SKRect));
    }

    /// <summary>An image at its own pixels, its corner at that point.</summary>
    public void Sprite(PackedImage image, float x, float y) => Image(image, x, y, image.Width / Scale, image.Height / Scale);

    public void Text(TextLayout text, float x, float y)
    {
        NoteShapes();
        var mark = new Mark(MarkKind.Text)
        {
            What = text,
            Matrix = ToPixels(Straight ? matrix with { M31 = Pixel(matrix.M31) / Scale, M32 = Pixel(matrix.M32) / Scale } : matrix),
            Box = new(x, y, x, y),
            Colour = Faded(SKColors.White, Opacity),
        };
        var extent = text.Bounds;
        extent.Offset(x, y);
        sketch.Add(mark, extent);
    }

    public void Box(SKColor colour, float x, float y, float width, float height, float round = 0)
    {
        NoteShapes();
        var mark = new Mark(MarkKind.Box)
        {
            Matrix = ToPixels(matrix),
            Box = SKRect.Create(x, y, width, height),
            Round = round,
            Colour = Faded(colour, Opacity),
        };
        sketch.Add(mark, mark.Box, solid: SKRect.Inflate(mark.Box, -round, 0));
    }

    /// <summary>
    /// A bare canvas, set to this thing's box, for drawing lines and shapes. It serves until the painter's next call.
    /// The painter cannot look into it: the shapes count as unchanged until the thing moves or asks to be redrawn.
    /// </summary>
    public SKCanvas FreeCanvas()
    {
        NoteShapes();
        shapes = recorder.BeginRecording(Anywhere, useRTree: true);
        shapes.SetMatrix(ToPixels(matrix));
        return shapes;
    }

    void NoteShapes()
    {
        if (shapes is null)
            return;
        shapes = null;
        var picture = recorder.EndRecording();
        var extent = picture.CullRect;
        sketch.Add(
            new(MarkKind.Shapes)
            {
                What = picture,
                Box = extent,
                Version = VersionOfThing(),
            },
            extent
        );
    }

    int VersionOfThing() => HashCode.Combine(thing, thing.Redraws, matrix, Size, Opacity);

    /// <summary>Everything until Restore stays inside that box.</summary>
    public void Clip(float x, float y, float width, float height)
    {
        NoteShapes();
        sketch.Clip(new(MarkKind.Clip) { Matrix = ToPixels(matrix), Box = SKRect.Create(x, y, width, height) });
    }

    /// <summary>Everything until Restore stays inside that outline, which the painter disposes of.</summary>
    public void Clip(SKPath outline)
    {
        NoteShapes();
        sketch.Clip(
            new(MarkKind.Clip)
            {
                What = outline,
                Matrix = ToPixels(matrix),
                Box = outline.Bounds,
                Version = VersionOfThing(),
            }
        );
    }

    public void Restore()
    {
        NoteShapes();
        sketch.Restore();
    }

    float Pixel(float units) => MathF.Round(units * Scale);

    static SKColor Faded(SKColor colour, float opacity) => colour.WithAlpha((byte)(colour.Alpha * Math.Clamp(opacity, 0, 1)));

    SKMatrix ToPixels(in Matrix3x2 m) =>
        new(m.M11 * Scale, m.M21 * Scale, m.M31 * Scale, m.M12 * Scale, m.M22 * Scale, m.M32 * Scale, 0, 0, 1);
}
