using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// The canvas on the window: 1920 × 1080 units in landscape or 1080 × 1920 in portrait, scaled by the smaller factor.
/// In a window of another shape it has more units along one side. It draws by layer, then by order, then by the scene's tree.
/// </summary>
public sealed class Stage(World world) : IDisposable
{
    /// <summary>The canvases with an order of their own, lowest first.</summary>
    readonly List<Canvas> raised = [];

    /// <summary>The layouts that must be arranged anew.</summary>
    readonly List<Arrangement> loose = [];
    internal readonly Sketch sketch = new();
    volatile bool changed = true;
    bool unsorted;

    Painter Painter => field ??= new(world, sketch);

    public int PixelWidth { get; private set; } = 1280;
    public int PixelHeight { get; private set; } = 720;

    /// <summary>Landscape or portrait. It is the player's choice, and does not follow the window's shape.</summary>
    public bool Wide
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    } = true;

    /// <summary>Pixels a unit.</summary>
    public float Scale { get; private set; }
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// <summary>How long a frame waits for pictures that have never been shown: half its time.</summary>
    internal TimeSpan Patience { private get; set; } = TimeSpan.FromMilliseconds(8);

    /// <summary>Something looks different since the last drawing.</summary>
    public bool Changed => changed;

    public void Touch() => changed = true;

    public void Resize(int pixelWidth, int pixelHeight)
    {
        (PixelWidth, PixelHeight) = (Math.Max(1, pixelWidth), Math.Max(1, pixelHeight));
        Fit();
    }

    internal void Fit()
    {
        var (width, height) = Wide ? (1920f, 1080f) : (1080f, 1920f);
        Scale = Math.Min(PixelWidth / width, PixelHeight / height);
        (Width, Height) = (PixelWidth / Scale, PixelHeight / Scale);
        world.Place = new(0, 0, Width, Height);
        Touch();
    }

    /// <summary>Draws all that can be seen.</summary>
    public void Draw(SKCanvas canvas)
    {
        SketchPainted();
        sketch.Draw(canvas);
        world.Pictures.Sweep(PixelWidth * PixelHeight);
    }

    /// <summary>
    /// Brings a canvas up to date that still holds what the last call left in it, and answers with the pixels that were drawn.
    /// </summary>
    /// <param name="fresh">it holds nothing yet</param>
    public IReadOnlyList<SKRectI> DrawChanges(SKCanvas canvas, bool fresh = false)
    {
        SketchPainted();
        var changes = sketch.DrawChanges(canvas, all: fresh);
        world.Pictures.Sweep(PixelWidth * PixelHeight);
        return changes;
    }

    /// <summary>
    /// What appears for the first time still has to be painted. Most of it is ready in a moment, so the frame waits for that rather than
    /// showing a list without its pictures.
    /// </summary>
    void SketchPainted()
    {
        var asked = world.Pictures.Asked;
        Painter.LeftGap = false;
        SketchFrame();
        if (Painter.LeftGap && world.Pictures.Asked > asked && world.Pictures.WaitForPainters(Patience))
            SketchFrame();
    }

    /// <summary>
    /// Has a picture painted that will soon fill a box of this size, so that it is there at once. To be called in every frame until then.
    /// </summary>
    public Painted Prepare(string picture, Vector2 size, in Ink ink = default) =>
        world.Pictures.Get(picture, (int)MathF.Round(size.X * Scale), (int)MathF.Round(size.Y * Scale), Scale, ink);

    void SketchFrame()
    {
        World.Current = world;
        // Cleared first, so that what changes meanwhile is drawn in the next frame.
        changed = false;
        Arrange();
        Sort();
        sketch.Begin(new(PixelWidth, PixelHeight));
        var front = 0;
        while (front < raised.Count && (raised[front].Layer, raised[front].Order).CompareTo((Layer.Default, 0)) < 0)
            DrawRaised(raised[front++]);
        Draw(world, Matrix3x2.Identity, new(Width, Height), 1, false, world);
        while (front < raised.Count)
            DrawRaised(raised[front++]);
    }

    /// <summary>The screen as a picture, at its real size.</summary>
    public SKImage Picture()
    {
        using var surface = SKSurface.Create(new SKImageInfo(PixelWidth, PixelHeight));
        Draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Gives back the pixels that it has unpacked.</summary>
    public void Dispose() => sketch.Dispose();

    void DrawRaised(Canvas canvas)
    {
        if (!canvas.Running || !Seen(canvas, out var opacity))
            return;
        for (var above = canvas.Parent; above != null; above = above.Parent)
            if (above.Clips)
                Painter.Clip(above.ToStage(), above.Size);
        Draw(canvas, canvas.Parent!.ToStage(), canvas.Parent.Size, opacity, false, canvas);
        Painter.End(depth: 0);
    }

    static bool Seen(SceneObject at, out float opacity)
    {
        opacity = 1;
        for (var above = at.Parent; above != null; above = above.Parent)
        {
            opacity *= above.Opacity;
            if (!above.InView)
                return false;
        }
        return at.InView && opacity > 0;
    }

    void Draw(SceneObject it, in Matrix3x2 above, Vector2 parent, float opacity, bool hidden, SceneObject root)
    {
        if (!it.Running || !it.InView || it.Opacity <= 0)
            return;
        if (it is Canvas canvas)
        {
            // A canvas with an order is drawn in its own turn.
            if (canvas.Order is not null && it != root)
                return;
            hidden = !canvas.Shows;
        }
        var matrix = it.ToParent(parent, out var size) * above;
        var whole = it.FadesWhole && it.Opacity < 1;
        var outside = sketch.Depth;
        if (whole)
            Painter.Fade(it.Opacity * opacity);
        opacity = whole ? 1 : opacity * it.Opacity;
        if (it.Clips)
            Painter.Clip(matrix, size);
        if (sketch.ClippedAway)
        {
            Painter.End(outside);
            return;
        }
        if (!hidden)
        {
            var inside = sketch.Depth;
            Painter.Begin(it, matrix, size, opacity);
            try
            {
                it.OnDraw(Painter);
            }
            catch (Exception error)
            {
                world.Report(error, it);
            }
            Painter.End(inside);
        }
        var inner = it.Sink == 0 ? matrix : Matrix3x2.CreateTranslation(0, it.Sink) * matrix;
        var children = it.Children;
        for (var i = 0; i < children.Count; i++)
            Draw(children[i], inner, size, opacity, hidden, root);
        if (!hidden && it is IFinish finish)
        {
            Painter.Begin(it, matrix, size, opacity);
            finish.OnDrawAbove(Painter);
        }
        Painter.End(outside);
    }

    /// <summary>What a press at that point lands on: the topmost thing that catches it.</summary>
    public SceneObject? At(Vector2 position)
    {
        Arrange();
        Sort();
        for (var i = raised.Count - 1; i >= 0; i--)
        {
            var canvas = raised[i];
            if ((canvas.Layer, canvas.Order).CompareTo((Layer.Default, 0)) < 0)
                break;
            if (Hit(canvas) is { } hit)
                return hit;
        }
        if (At(world, position, false, world) is { } found)
            return found;
        for (var i = raised.Count - 1; i >= 0; i--)
            if ((raised[i].Layer, raised[i].Order).CompareTo((Layer.Default, 0)) < 0 && Hit(raised[i]) is { } hit)
                return hit;
        return null;

        SceneObject? Hit(Canvas canvas)
        {
            if (!canvas.Running || !Seen(canvas, out _))
                return null;
            for (var above = canvas.Parent; above != null; above = above.Parent)
                if (!above.Touchable || (above.Clips && !above.Contains(position)))
                    return null;
            return At(canvas, position, false, canvas);
        }
    }

    static SceneObject? At(SceneObject it, Vector2 position, bool hidden, SceneObject root)
    {
        if (!it.Running || !it.InView || !it.Touchable || it.Opacity <= 0)
            return null;
        if (it is Canvas canvas)
        {
            if (canvas.Order is not null && it != root)
                return null;
            hidden = !canvas.Shows;
        }
        if (it.Clips && !it.Contains(position))
            return null;
        for (var i = it.Children.Count - 1; i >= 0; i--)
            if (At(it.Children[i], position, hidden, root) is { } hit)
                return hit;
        return it.Catches && !hidden && it.Contains(position) ? it : null;
    }

    internal void Raise(Canvas canvas)
    {
        if (!raised.Contains(canvas))
            raised.Add(canvas);
        unsorted = true;
        Touch();
    }

    internal void Lower(Canvas canvas)
    {
        raised.Remove(canvas);
        Touch();
    }

    void Sort()
    {
        if (!unsorted)
            return;
        unsorted = false;
        raised.Sort((a, b) => (a.Layer, a.Order).CompareTo((b.Layer, b.Order)) is not 0 and var by ? by : InTree(a, b));
    }

    /// <summary>Compares two objects by their order in the tree.</summary>
    static int InTree(SceneObject a, SceneObject b)
    {
        static List<int> Way(SceneObject? at)
        {
            List<int> way = [];
            for (; at?.Parent != null; at = at.Parent)
                way.Insert(0, at.Index);
            return way;
        }
        var (left, right) = (Way(a), Way(b));
        for (var i = 0; i < Math.Min(left.Count, right.Count); i++)
            if (left[i] != right[i])
                return left[i] - right[i];
        return left.Count - right.Count;
    }

    /// <summary>Has a layout arranged before the next drawing.</summary>
    internal void Loosen(Arrangement layout)
    {
        if (!loose.Contains(layout))
            loose.Add(layout);
    }

    /// <summary>Inner layouts first, since the outer ones ask for their size.</summary>
    internal void Arrange()
    {
        // Arranging one layout may loosen another.
        const int MostRounds = 8;
        for (var round = 0; loose.Count > 0 && round < MostRounds; round++)
        {
            var now = loose.ToArray();
            loose.Clear();
            Array.Sort(now, (a, b) => b.Depth - a.Depth);
            foreach (var layout in now)
                if (layout.Running)
                    world.Try(layout.Arrange, layout);
        }
        loose.Clear();
    }
}

/// <summary>Draws something over its children too.</summary>
public interface IFinish
{
    void OnDrawAbove(Painter painter);
}
