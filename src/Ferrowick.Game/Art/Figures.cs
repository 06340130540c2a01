using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Ferrowick;

/// <summary>What to draw now: the picture and its place, measured from the feet.</summary>
public readonly record struct FigureFrame(PackedImage Image, float X, float Y, float Width, float Height)
{
    /// <summary>It was painted for the size that was asked for, so it is drawn pixel for pixel.</summary>
    public bool Exact => Width == Image.Width;
}

/// <summary>
/// The moving figures of the game. Their animations are painted on other threads, and a folder keeps them for the next start.
/// Until an animation is ready, the nearest one of the same figure is shown, or a silhouette.
/// Ask anew in each frame: an image lives only while it is asked for.
/// </summary>
public sealed class Figures : Single<Figures>, IDisposable
{
    /// <summary>
    /// Bytes of animations to keep for each pixel of the window. Those in use may take more, as in a full street.
    /// </summary>
    const int RoomPerPixel = 11;
    const long LeastRoom = 16 << 20;

    // The following count turns. A turn is a frame in which somebody asks for a figure.
    const int SweepEvery = 15;

    /// <summary>An unused animation stays so long when room is short: longer than a slow hero rests between two blows.</summary>
    const int KeepAtLeast = 240;

    /// <summary>It stays so long when twice the room is taken.</summary>
    const int KeepIfOverfull = 8;
    const int KeepAtMost = 1500;

    /// <summary>A figure's rest stays longer, since it stands in for his other poses.</summary>
    const int KeepRestAtMost = 8 * KeepAtMost;

    /// <summary>
    /// What was not asked for in so long is not painted any more: it is a size that a window passed while it was resized.
    /// </summary>
    const int Patience = 60;

    /// <summary>So many new animations in one turn are a crowd that arrives. Room is made before it is there.</summary>
    const int Crowd = 24;

    /// <summary>Sizes are rounded to this, or a window that is being resized would ask for hundreds.</summary>
    const int SizeStep = 8;
    const int SmallestSize = 24;

    // How unlike a stand-in is, counted like pixels of a wrong size.
    const int OtherPose = 40;
    const int OtherStars = 20;

    // An animation has a frame for so many milliseconds, within these bounds.
    const int FrameMilliseconds = 60;
    const int FewestFrames = 8;
    public const int MostFrames = 12;

    /// <summary>Raise it when figures are painted differently, so that the sheets of older programs are no longer used.</summary>
    const int PaintingVersion = 5;

    /// <summary>How much of the air's colour a figure takes on for each row that stands before him.</summary>
    const float Haze = 0.05f;

    /// <summary>
    /// Units around the feet with room for every pose: a fall reaches far to the right, a rider's hat far up, a fallen one's wing far down.
    /// </summary>
    static readonly SKRect Reach = SKRect.Create(-210, -410, 440, 510);
    static readonly SKColor air = new(0xF6, 0xCF, 0xA8);

    readonly record struct Key(string Who, int Size, int Stars, string Pose, bool Mirrored, int Far);

    /// <summary>One animation of a figure.</summary>
    sealed class Strip(Key key)
    {
        public readonly Key Key = key;
        public volatile Cell[]? Cells;

        /// <summary>The turn in which it was last wanted.</summary>
        public long Asked;
        public bool Queued;

        /// <summary>Its painter has let go of it. Until then the cells hold only the first frame.</summary>
        public bool Finished;
        public long Expires => Asked + (Key.Pose == "idle" ? KeepRestAtMost : KeepAtMost);
        public long Bytes => Cells?.Sum(cell => cell.Image.Bytes) ?? 0;
    }

    readonly Stage stage = World.Current.Stage;
    readonly Dictionary<Key, Strip> strips = [];
    readonly Dictionary<(string, bool), List<Strip>> families = [];
    readonly PriorityQueue<Strip, long> waiting = new();
    readonly ConcurrentBag<Strip> painted = [];
    readonly PackedImage silhouette = Silhouette();
    readonly Dictionary<int, PackedImage> groundShadows = [];
    long turn;
    long order;
    long bytes;
    int painters;
    int newInTurn;
    bool askedInTurn;

    public SheetCache? Cache { get; }

    /// <summary>How many animations are still to be painted, and how many painters are at work.</summary>
    public int Waiting
    {
        get
        {
            lock (waiting)
                return waiting.Count + painters;
        }
    }

    /// <param name="folder">Where painted frames are kept; without one, or with one that can't be written, every start paints anew.</param>
    public Figures(string? folder)
        : base("Figures")
    {
        if (folder != null)
            Cache = new(folder, World.Current.Device.FreeBytes);
    }

    /// <summary>One frame of a figure.</summary>
    /// <param name="who">a name of the cast, or a recipe line</param>
    /// <param name="size">the height of his canvas in pixels</param>
    /// <param name="time">the point in the pose, from 0 to 1</param>
    /// <param name="far">how many rows stand before him. Each makes him a little paler.</param>
    public FigureFrame Get(string who, int size, int stars = 0, string pose = "idle", float time = 0, bool mirrored = false, int far = 0)
    {
        var strip = Ask(new(who, InSteps(size), stars, pose, mirrored, far));
        return strip.Cells is { } cells ? Exact(cells, time) : StandIn(strip.Key, time);
    }

    /// <summary>How tall a figure is on his feet, hat and all, as a part of his canvas; 0 until he has been painted.</summary>
    public float HeightOf(string who)
    {
        if (!families.TryGetValue((who, false), out var family))
            return 0;
        foreach (var strip in family)
            if (strip is { Key.Pose: "idle" or "walk" or "attack", Cells: [var upright, ..] })
                return -(float)upright.Y / strip.Key.Size;
        return 0;
    }

    /// <summary>Has an animation painted that will be needed without warning, and keeps it for as long as this is called.</summary>
    public void Prepare(string who, int size, string pose, bool mirrored = false, int stars = 0, int far = 0) =>
        Ask(new(who, InSteps(size), stars, pose, mirrored, far));

    /// <summary>Whether a figure on a canvas of so many pixels gets bold lines and, with them, a larger head.</summary>
    public static bool IsBold(float pixels) => InSteps((int)MathF.Round(pixels)) < Composer.BoldBelow;

    static int InSteps(int size) => Math.Max(SmallestSize, (size + SizeStep / 2) / SizeStep * SizeStep);

    /// <summary>Whether nothing of the figure was painted yet when that frame was asked for.</summary>
    public bool IsSilhouette(in FigureFrame frame) => frame.Image == silhouette;

    /// <summary>
    /// The shadow under a figure, so many pixels wide. Each width is painted once, since copying is quicker than stretching.
    /// </summary>
    public PackedImage GroundShadow(int width) =>
        groundShadows.TryGetValue(width, out var known) ? known : groundShadows[width] = PaintGroundShadow(width);

    static PackedImage PaintGroundShadow(int width)
    {
        var height = width / 5 + 1;
        using var paint = new SKPaint { Color = new(0x5A, 0x33, 0x3E, 90), IsAntialias = true };
        return PackedImage.Paint(width, height, canvas => canvas.DrawOval(new SKRect(0, 0, width, height), paint));
    }

    /// <summary>Forgets what nobody has asked for lately.</summary>
    protected override void OnFrame()
    {
        if (!askedInTurn)
            return;
        askedInTurn = false;
        newInTurn = 0;
        turn++;
        TakeFinished();
        MakeRoom();
    }

    long Room => Math.Max(LeastRoom, (long)RoomPerPixel * stage.PixelWidth * stage.PixelHeight);

    void MakeRoom()
    {
        var room = Room;
        var overfull = 2 * room;
        if (bytes > overfull)
            Evict(unusedFor: KeepIfOverfull, until: overfull);
        if (turn % (bytes > room ? SweepEvery : KeepAtLeast) == 0)
            Evict(unusedFor: KeepAtLeast, until: room);
    }

    /// <summary>
    /// Drops animations that were not asked for in so many turns: the expired ones, and others until that many bytes are left.
    /// </summary>
    void Evict(int unusedFor, long until)
    {
        bool MustGo(Strip strip) => strip.Expires < turn || bytes > until;
        var unused = strips.Values.Where(strip => strip.Finished && strip.Asked < turn - unusedFor && MustGo(strip));
        foreach (var strip in unused.OrderBy(strip => strip.Expires).ToList().TakeWhile(MustGo))
        {
            bytes -= strip.Bytes;
            Free(strip.Cells!);
            strips.Remove(strip.Key);
            var family = families[(strip.Key.Who, strip.Key.Mirrored)];
            family.Remove(strip);
            if (family.Count == 0)
                families.Remove((strip.Key.Who, strip.Key.Mirrored));
        }
    }

    static void Free(Cell[] cells)
    {
        foreach (var cell in cells)
            cell.Image.Dispose();
    }

    void TakeFinished()
    {
        while (painted.TryTake(out var strip))
        {
            strip.Finished = true;
            bytes += strip.Bytes;
        }
    }

    static FigureFrame Exact(Cell[] cells, float time)
    {
        var cell = cells[Math.Clamp((int)((time - MathF.Floor(time)) * cells.Length), 0, cells.Length - 1)];
        return new(cell.Image, cell.X, cell.Y, cell.Image.Width, cell.Image.Height);
    }

    Strip Ask(Key key)
    {
        if (!strips.TryGetValue(key, out var strip))
        {
            if (!Cast.Rig.Poses.ContainsKey(key.Pose))
                throw new ArgumentException($"No pose '{key.Pose}'.");
            if (++newInTurn == Crowd)
                Evict(unusedFor: 1, until: Room);
            strips[key] = strip = new(key);
            if (!families.TryGetValue((key.Who, key.Mirrored), out var family))
                families[(key.Who, key.Mirrored)] = family = [];
            family.Add(strip);
        }
        strip.Asked = turn;
        askedInTurn = true;
        if (strip.Cells != null || strip.Queued)
            return strip;
        lock (waiting)
        {
            // The first animation of a figure goes before the second one of another, so that everybody is there soon.
            waiting.Enqueue(strip, (families[(key.Who, key.Mirrored)].Count - 1) * 1_000_000L + order++);
            strip.Queued = true;
            if (painters < Math.Clamp(Environment.ProcessorCount / 2, 1, 4))
            {
                painters++;
                new Thread(Work)
                {
                    IsBackground = true,
                    Priority = ThreadPriority.BelowNormal,
                    Name = "Painter",
                }.Start();
            }
        }
        return strip;
    }

    /// <summary>The same figure in another pose or size, or, before anything of it is painted, a silhouette.</summary>
    FigureFrame StandIn(Key key, float time)
    {
        Strip? best = null;
        int Distance(Strip s) =>
            Math.Abs(s.Key.Size - key.Size) + (s.Key.Pose == key.Pose ? 0 : OtherPose) + (s.Key.Stars == key.Stars ? 0 : OtherStars);
        foreach (var other in families[(key.Who, key.Mirrored)])
            if (other.Cells != null && (best == null || Distance(other) < Distance(best)))
                best = other;
        if (best == null)
        {
            float unit = key.Size / Composer.CanvasUnits;
            return new(
                silhouette,
                -silhouette.Width / 2 * unit,
                -silhouette.Height * unit,
                silhouette.Width * unit,
                silhouette.Height * unit
            );
        }
        best.Asked = turn;
        var frame = Exact(best.Cells!, best.Key.Pose == key.Pose ? time : 0);
        float grown = (float)key.Size / best.Key.Size;
        return new(frame.Image, frame.X * grown, frame.Y * grown, frame.Width * grown, frame.Height * grown);
    }

    void Work()
    {
        while (true)
        {
            Strip? strip;
            lock (waiting)
            {
                if (!waiting.TryDequeue(out strip, out _))
                {
                    painters--;
                    return;
                }
                if (strip.Asked < turn - Patience)
                {
                    strip.Queued = false;
                    continue;
                }
            }
            try
            {
                strip.Cells = Load(strip);
                painted.Add(strip);
                stage.Touch();
            }
            // After an unknown word in a recipe or a broken drawing, the silhouette stays.
            catch (Exception error)
            {
                Missing.Note("figure", error.Message);
            }
        }
    }

    Cell[] Load(Strip strip)
    {
        var key = strip.Key;
        var name = FileName(key);
        var cells = Cache?.Load(name);
        if (cells == null)
        {
            cells = Paint(
                key,
                first =>
                {
                    // He is shown in his first frame while the others are painted.
                    strip.Cells = [first];
                    stage.Touch();
                }
            );
            Cache?.Save(name, cells);
        }
        var finished = Array.ConvertAll(cells, cell => Finish(cell, key));
        if (finished[0].Image != cells[0].Image)
            Free(cells);
        return finished;
    }

    static string FileName(Key key)
    {
        var all = $"{PaintingVersion} {Cast.Composer.Version} {Cast.Recipes[key.Who]} {key.Size} {key.Stars} {key.Pose}";
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(all)), 0, 12);
    }

    Cell[] Paint(Key key, Action<Cell> first)
    {
        var unit = key.Size / Composer.CanvasUnits;
        var feet = new SKPointI((int)(-Reach.Left * unit), (int)(-Reach.Top * unit));
        using var bitmap = new SKBitmap(PackedImage.InfoOf((int)(Reach.Width * unit), (int)(Reach.Height * unit)));
        using var canvas = new SKCanvas(bitmap);
        var cells = new Cell[Math.Clamp(Cast.Rig.Poses[key.Pose].Ms / FrameMilliseconds, FewestFrames, MostFrames)];
        for (int i = 0; i < cells.Length; i++)
        {
            canvas.Clear();
            canvas.Save();
            canvas.Translate(feet);
            canvas.Scale(unit);
            canvas.Translate(-Composer.Feet.X, -Composer.Feet.Y);
            Cast.Composer.Paint(
                canvas,
                Cast.Recipes[key.Who],
                new(key.Stars, false, key.Pose, (float)i / cells.Length),
                bold: key.Size < Composer.BoldBelow
            );
            canvas.Restore();
            cells[i] = Cell.Of(bitmap, feet);
            if (i == 0)
                first(Finish(cells[0], key));
        }
        return cells;
    }

    /// <summary>
    /// Mirrors and pales a frame. The kept sheets are without that, so one serves both sides of the street and every row.
    /// </summary>
    static Cell Finish(Cell cell, Key key)
    {
        if (!key.Mirrored && key.Far == 0)
            return cell;
        using var image = cell.Image.Unpack();
        using var bitmap = new SKBitmap(PackedImage.InfoOf(image.Width, image.Height));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        if (key.Mirrored)
            canvas.Scale(-1, 1, image.Width / 2f, 0);
        canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        if (key.Far > 0)
            canvas.DrawColor(air.WithAlpha((byte)(255 * Haze * key.Far)), SKBlendMode.SrcATop);
        var feet = new SKPointI(key.Mirrored ? cell.X + image.Width : -cell.X, -cell.Y);
        return Cell.Of(bitmap, feet);
    }

    static PackedImage Silhouette()
    {
        using var paint = new SKPaint { Color = SKColor.Parse("#463A6B").WithAlpha(110), IsAntialias = true };
        using var shape = SKPath.ParseSvgPathData(
            "M48 2C82 2 95 26 95 50C95 70 84 82 68 87C76 92 88 118 92 136C94 146 82 152 76 144L72 138L74 176C82 178 86 184 86 190H10C10 184 14 178 22 176L24 138L20 144C14 152 2 146 4 136C8 118 20 92 28 87C12 82 1 70 1 50C1 26 14 2 48 2Z"
        );
        return PackedImage.Paint(96, 190, canvas => canvas.DrawPath(shape, paint));
    }

    protected override void OnDestroyed() => Dispose();

    /// <summary>Gives the pixels back, and lets the painters stop after what they have begun.</summary>
    public void Dispose()
    {
        lock (waiting)
            waiting.Clear();
        foreach (var image in groundShadows.Values)
            image.Dispose();
        groundShadows.Clear();
        TakeFinished();
        foreach (var strip in strips.Values.Where(strip => strip.Finished))
            Free(strip.Cells!);
        strips.Clear();
        families.Clear();
        silhouette.Dispose();
    }
}
