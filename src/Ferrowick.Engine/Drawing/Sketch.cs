using System.Numerics;
using System.Runtime.InteropServices;

namespace Ferrowick.Engine;

/// <summary>
/// A frame as a list of marks, noted before any pixel is touched. Pixels are what costs,
/// so a mark is drawn only where nothing covers it and, in a window that keeps its picture, only where something has changed.
/// </summary>
sealed class Sketch : IDisposable
{
    /// <summary>What the open clips and layers make of a mark.</summary>
    /// <param name="Room">the pixels that it can reach</param>
    /// <param name="Plain">it is neither faded nor cut to an outline, so it hides what it seems to hide</param>
    readonly record struct Surroundings(SKRectI Room, bool Plain, int Fingerprint);

    /// <summary>Pixels that smoothing adds around a shape.</summary>
    const int Fringe = 2;

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    static readonly SKSamplingOptions Sharp = new(SKFilterMode.Nearest);

    /// <summary>Rows of the window that are finished before the next ones are begun, so that they stay near the processor.</summary>
    const int BandRows = 64;

    internal readonly List<Mark> marks = [];

    /// <summary>The numbers of the marks that the blitter still has to draw, before Skia draws anything above them.</summary>
    readonly List<int> waiting = [];
    readonly Stack<(Surroundings Before, int Mark)> open = [];
    readonly Tiles tiles = new();
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKRegion changed = new();
    readonly Blitter blitter;
    Surroundings around;
    SKSizeI window;

    public Sketch() => blitter = new(Unpacker);

    public Unpacker Unpacker { get; } = new();

    /// <summary>Whatever is drawing at the moment.</summary>
    public SceneObject? Thing { private get; set; }

    /// <summary>How many clips and layers are open.</summary>
    public int Depth => open.Count;

    /// <summary>The clips leave nothing to be seen.</summary>
    public bool ClippedAway => IsEmpty(around.Room);

    public void Begin(SKSizeI window)
    {
        foreach (ref var mark in CollectionsMarshal.AsSpan(marks))
            if (mark.Kind is MarkKind.Shapes or MarkKind.Clip)
                (mark.What as IDisposable)?.Dispose();
        this.window = window;
        Unpacker.BeginDrawing();
        marks.Clear();
        Thing = null;
        open.Clear();
        tiles.Begin(window);
        around = new(SKRectI.Create(window), Plain: true, 0);
        var ground = new Mark(MarkKind.Box) { Box = around.Room, Colour = SKColors.Black };
        Add(ground, ground.Box, solid: ground.Box);
    }

    /// <param name="extent">what it may touch, in the mark's own measures</param>
    /// <param name="solid">the part of that through which nothing shows</param>
    public void Add(Mark mark, SKRect extent, SKRect solid = default)
    {
        var pixels = Map(mark.Matrix, extent);
        if (!mark.Exact)
            pixels.Inflate(Fringe, Fringe);
        mark.Reach = SKRectI.Intersect(Outer(pixels), around.Room);
        mark.Plain = around.Plain;
        mark.Thing = Thing;
        if (!IsEmpty(mark.Reach))
        {
            if (around.Plain && mark.Colour.Alpha == byte.MaxValue && IsUpright(mark.Matrix) && solid.Width > 0 && solid.Height > 0)
                tiles.Cover(SKRectI.Intersect(Inner(Map(mark.Matrix, solid)), around.Room), marks.Count);
            tiles.Add(mark.Reach, HashCode.Combine(mark.Fingerprint(), around.Fingerprint));
        }
        marks.Add(mark);
    }

    public void Clip(Mark clip)
    {
        var isBox = clip.What is null && IsUpright(clip.Matrix);
        var pixels = Map(clip.Matrix, clip.Box);
        if (isBox)
            clip = new(MarkKind.Clip) { Box = Rounded(pixels), Exact = true };
        Open(clip, SKRectI.Intersect(Outer(isBox ? clip.Box : pixels), around.Room), plain: isBox);
    }

    public void Fade(SKColor alpha) => Open(new(MarkKind.Layer) { Colour = alpha }, around.Room, plain: false);

    void Open(in Mark mark, SKRectI room, bool plain)
    {
        open.Push((around, marks.Count));
        marks.Add(mark);
        around = new(room, around.Plain && plain, HashCode.Combine(around.Fingerprint, mark.Fingerprint()));
    }

    /// <summary>Ends the newest clip or layer, which now knows how far its marks reach.</summary>
    public void Restore()
    {
        (around, var first) = open.Pop();
        var all = CollectionsMarshal.AsSpan(marks);
        var reach = SKRectI.Empty;
        foreach (ref var inside in all[(first + 1)..])
            if (!IsEmpty(inside.Reach))
                reach = IsEmpty(reach) ? inside.Reach : SKRectI.Union(reach, inside.Reach);
        all[first].Reach = reach;
        marks.Add(new(MarkKind.Restore));
    }

    /// <summary>Draws the tiles that differ from the last call's, or all, and answers with their pixels.</summary>
    public IReadOnlyList<SKRectI> DrawChanges(SKCanvas canvas, bool all)
    {
        var changes = tiles.KeepChanged(all);
        if (changes.Count == 0)
            return changes;
        changed.SetRects(CollectionsMarshal.AsSpan(changes));
        canvas.Save();
        canvas.ClipRegion(changed);
        Draw(canvas);
        canvas.Restore();
        return changes;
    }

    public void Draw(SKCanvas canvas)
    {
        var reachesPixels = blitter.TryBegin(canvas, window);
        var all = CollectionsMarshal.AsSpan(marks);
        for (var number = 0; number < all.Length; number++)
        {
            ref var mark = ref all[number];
            var drawsNothingItself = mark.Kind is MarkKind.Clip or MarkKind.Layer or MarkKind.Restore;
            if (drawsNothingItself)
                Draw(canvas, mark);
            else if (IsEmpty(mark.Reach) || mark.What is PackedImage { IsDisposed: true })
                continue;
            else if (reachesPixels && mark.Plain && (mark is { Kind: MarkKind.Packed, Filter: null } || FillsItsReach(mark)))
                waiting.Add(number);
            else if (tiles.Shows(mark.Reach, number))
            {
                BlitWaiting(all);
                Draw(canvas, mark);
            }
        }
        BlitWaiting(all);
        canvas.ResetMatrix();
    }

    /// <summary>A plain colour without corners or edges, such as the shade behind a dialog.</summary>
    static bool FillsItsReach(in Mark mark) =>
        mark is { Kind: MarkKind.Box, Round: 0 } && IsUpright(mark.Matrix) && Inner(Map(mark.Matrix, mark.Box)).Contains(mark.Reach);

    void BlitWaiting(ReadOnlySpan<Mark> all)
    {
        var bandRows = waiting.Count > 1 ? BandRows : window.Height;
        for (var top = 0; top < window.Height && waiting.Count > 0; top += bandRows)
            foreach (var number in waiting)
            {
                var pixels = SKRectI.Intersect(all[number].Reach, SKRectI.Create(0, top, window.Width, bandRows));
                if (!IsEmpty(pixels))
                    Blit(all[number], number, pixels);
            }
        waiting.Clear();
    }

    /// <param name="within">the pixels to draw, as far as they can be seen</param>
    void Blit(in Mark mark, int number, SKRectI within)
    {
        if (mark.What is not PackedImage image)
        {
            foreach (var part in tiles.PartsShown(within, number))
                blitter.Fill(mark.Colour, part);
            return;
        }
        if (!IsUpright(mark.Matrix) || mark.Matrix.ScaleX < 0 || mark.Matrix.ScaleY < 0)
        {
            BlitTurned(image, mark, number, within);
            return;
        }
        var box = Map(mark.Matrix, mark.Box);
        var pixels = SKRectI.Intersect(Outer(Rounded(box)), within);
        if (IsEmpty(pixels))
            return;
        foreach (var part in tiles.PartsShown(pixels, number))
        {
            if (mark.Exact)
                blitter.Copy(image, new((int)box.Left, (int)box.Top), mark.Colour.Alpha, part);
            else
                blitter.Stretch(image, box, mark.Colour.Alpha, part);
        }
    }

    void BlitTurned(PackedImage image, in Mark mark, int number, SKRectI within)
    {
        var by = mark.Matrix;
        var toCanvas =
            Matrix3x2.CreateScale(mark.Box.Width / image.Width, mark.Box.Height / image.Height)
            * Matrix3x2.CreateTranslation(mark.Box.Left, mark.Box.Top)
            * new Matrix3x2(by.ScaleX, by.SkewY, by.SkewX, by.ScaleY, by.TransX, by.TransY);
        if (!Matrix3x2.Invert(toCanvas, out var toImage))
            return;
        foreach (var part in tiles.PartsShown(within, number))
            blitter.Turn(image, toImage, mark.Colour.Alpha, part);
    }

    internal void Draw(SKCanvas canvas, in Mark mark)
    {
        canvas.SetMatrix(mark.Matrix);
        switch (mark.Kind)
        {
            case MarkKind.Packed:
                DrawImage(canvas, Unpacker.Whole((PackedImage)mark.What!), mark);
                break;
            case MarkKind.Image:
                DrawImage(canvas, (SKImage)mark.What!, mark);
                break;
            case MarkKind.Text:
                ((TextLayout)mark.What!).Draw(canvas, mark.Box.Left, mark.Box.Top, mark.Colour.Alpha / 255f);
                break;
            case MarkKind.Box:
                paint.Color = mark.Colour;
                canvas.DrawRoundRect(mark.Box, mark.Round, mark.Round, paint);
                break;
            case MarkKind.Shapes:
                canvas.DrawPicture((SKPicture)mark.What!);
                break;
            case MarkKind.Clip:
                canvas.Save();
                if (mark.What is SKPath outline)
                    canvas.ClipPath(outline, antialias: true);
                else
                    canvas.ClipRect(mark.Box, antialias: !mark.Exact);
                break;
            case MarkKind.Layer:
                paint.Color = mark.Colour;
                canvas.SaveLayer(mark.Reach, paint);
                break;
            case MarkKind.Restore:
                canvas.Restore();
                break;
        }
    }

    void DrawImage(SKCanvas canvas, SKImage image, in Mark mark)
    {
        if (mark is { Exact: true, Filter: null, Colour.Alpha: byte.MaxValue })
        {
            canvas.DrawImage(image, mark.Box.Left, mark.Box.Top, Sharp);
            return;
        }
        paint.Color = mark.Colour;
        paint.ColorFilter = mark.Filter;
        canvas.DrawImage(image, mark.Box, mark.Exact ? Sharp : Smooth, paint);
        paint.ColorFilter = null;
    }

    public void Dispose() => Unpacker.Dispose();

    static bool IsEmpty(SKRectI box) => box.Width <= 0 || box.Height <= 0;

    static bool IsUpright(in SKMatrix matrix) => matrix.SkewX == 0 && matrix.SkewY == 0;

    /// <summary>The box around a box that was moved, scaled and turned. Asking Skia would cost a native call.</summary>
    static SKRect Map(in SKMatrix by, SKRect box)
    {
        var x = by.ScaleX * box.MidX + by.SkewX * box.MidY + by.TransX;
        var y = by.SkewY * box.MidX + by.ScaleY * box.MidY + by.TransY;
        var across = (Math.Abs(by.ScaleX * box.Width) + Math.Abs(by.SkewX * box.Height)) / 2;
        var down = (Math.Abs(by.SkewY * box.Width) + Math.Abs(by.ScaleY * box.Height)) / 2;
        return new(x - across, y - down, x + across, y + down);
    }

    static SKRect Rounded(SKRect box) => new(MathF.Round(box.Left), MathF.Round(box.Top), MathF.Round(box.Right), MathF.Round(box.Bottom));

    static SKRectI Outer(SKRect box) =>
        new((int)MathF.Floor(box.Left), (int)MathF.Floor(box.Top), (int)MathF.Ceiling(box.Right), (int)MathF.Ceiling(box.Bottom));

    static SKRectI Inner(SKRect box) =>
        new((int)MathF.Ceiling(box.Left), (int)MathF.Ceiling(box.Top), (int)MathF.Floor(box.Right), (int)MathF.Floor(box.Bottom));
}
