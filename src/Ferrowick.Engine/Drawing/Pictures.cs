namespace Ferrowick.Engine;

/// <summary>How a picture is painted: tinted, grey, looking the other way, or turned.</summary>
/// <param name="Tilt">degrees against the clock. A tilted picture is smaller than its box by <see cref="TiltRoom"/>, so that its corners stay inside</param>
public readonly record struct Ink(SKColor Tint = default, bool Grey = false, bool Mirrored = false, int? Tilt = null)
{
    public const float TiltRoom = 1.42f;
}

/// <summary>What a name looks like: its own size in units, and how to paint it into a box of pixels. Painted on any thread.</summary>
public sealed record Drawing(float Width, float Height, Action<SKCanvas, int, int, float> Paint);

/// <summary>A picture at one size. There is no image while it is being painted.</summary>
public sealed class Painted(string name, int width, int height, Ink ink)
{
    volatile PackedImage? image;
    volatile bool dropped;
    volatile int used;
    public string Name => name;
    public int Width => width;
    public int Height => height;
    public Ink Ink => ink;
    public PackedImage? Image
    {
        get => image;
        internal set => image = value;
    }
    internal long Bytes => image?.Bytes ?? 0;
    public bool Dropped
    {
        get => dropped;
        internal set => dropped = value;
    }
    internal int Used
    {
        get => used;
        set => used = value;
    } // the drawing that last asked for it
}

/// <summary>
/// Pictures by name, made once for each size and off the main thread. The game says what a name looks like; what is unknown gets a neutral plate and a line in the ledger.
/// </summary>
public sealed class Pictures(Func<string, Drawing?>? find = null) : IDisposable
{
    /// <summary>
    /// Packed bytes that are kept of large and of small pictures, for each pixel of the window. Those not seen for longest go first.
    /// Each kind has its own room, so that one screen's scenery does not push out a hundred icons.
    /// </summary>
    const int LargeRoom = 4;
    const int SmallRoom = 2;
    const int LargeFrom = 256 * 256;
    const int LeastWindow = 1280 * 720;
    const int SweepEvery = 8; // drawings

    /// <summary>Drawings after which a large picture that was not seen goes, even if there is room.</summary>
    const int LargeLife = 1024;
    const int Patience = 6; // drawings after which nobody waits for a picture any more: a window passes through many sizes while it is pulled
    static readonly SKColorFilter Grey = SKColorFilter.CreateColorMatrix([
        .3f,
        .45f,
        .15f,
        0,
        .04f,
        .3f,
        .45f,
        .15f,
        0,
        .03f,
        .3f,
        .45f,
        .15f,
        0,
        .07f,
        0,
        0,
        0,
        1,
        0,
    ]);
    readonly Dictionary<(string, int, int, Ink), Painted> made = [];
    readonly ConcurrentDictionary<string, Lazy<Drawing>> drawings = [];
    readonly ConcurrentQueue<Action> waiting = [];
    readonly int painters = Math.Clamp(Environment.ProcessorCount - 1, 1, 6);
    int working,
        asked,
        done;
    int sweptAt; // how many pictures were done at the last sweep that left room enough
    volatile int turn; // drawings so far

    public int Asked => asked;

    /// <summary>How many drawings have been looked up so far. A drawing's file is read once, at its first use.</summary>
    public int Known => drawings.Count;
    public int Done => Volatile.Read(ref done);

    public Drawing Drawing(string name) => drawings.GetOrAdd(name, n => new(() => Find(n))).Value;

    public bool Knows(string name) => drawings.ContainsKey(name);

    /// <summary>Gives a name to a picture that the game did not bring along, such as a downloaded one.</summary>
    public void Define(string name, Drawing drawing)
    {
        Forget(name);
        drawings[name] = new(drawing);
    }

    Drawing Find(string name)
    {
        try
        {
            if (find?.Invoke(name) is { } found)
                return found;
        }
        catch (Exception error)
        {
            Missing.Note("picture", $"{name} ({error.GetType().Name})");
            return Plate;
        }
        Missing.Note("picture", name);
        return Plate;
    }

    static readonly Drawing Plate = new(
        128,
        128,
        (canvas, width, height, _) =>
        {
            using var paint = new SKPaint { Color = new(0x46, 0x3A, 0x6B, 90), IsAntialias = true };
            var round = Math.Min(width, height) * 0.2f;
            canvas.DrawRoundRect(0, 0, width, height, round, round, paint);
        }
    );

    public Painted Get(string name, int width, int height, float scale, in Ink ink = default, Action? ready = null)
    {
        var key = (name, width, height, ink);
        if (made.TryGetValue(key, out var known) && !known.Dropped)
        {
            known.Used = turn;
            return known;
        }
        return made[key] = Order(new(name, width, height, ink) { Used = turn }, scale, ready);
    }

    Painted Order(Painted painted, float scale, Action? ready)
    {
        Enqueue(() => Make(painted, scale), ready);
        return painted;
    }

    /// <summary>Gives a job to the painters' threads. It must not throw.</summary>
    internal void Enqueue(Action paint, Action? ready)
    {
        asked++;
        waiting.Enqueue(() =>
        {
            paint();
            Interlocked.Increment(ref done);
            ready?.Invoke();
        });
        if (TryTakeBrush())
            ThreadPool.UnsafeQueueUserWorkItem(_ => Work(), null);
    }

    /// <summary>Counts one more painter at work, unless there are enough.</summary>
    bool TryTakeBrush()
    {
        lock (waiting)
        {
            if (working >= painters)
                return false;
            working++;
            return true;
        }
    }

    /// <summary>A painter who finds no job leaves in the same step, so that no job can come between his look and his leaving.</summary>
    Action? NextJob()
    {
        lock (waiting)
        {
            if (!waiting.TryDequeue(out var job))
                working--;
            return job;
        }
    }

    void Work()
    {
        while (NextJob() is { } job)
            job();
    }

    void Make(Painted painted, float scale)
    {
        if (painted.Used < turn - Patience)
            painted.Dropped = true;
        if (painted.Dropped)
            return;
        var width = Math.Max(1, painted.Width);
        var height = Math.Max(1, painted.Height);
        try
        {
            var drawing = Drawing(painted.Name);
            painted.Image = PackedImage.Paint(
                width,
                height,
                canvas =>
                {
                    Apply(painted.Ink, canvas, middle: new(width / 2f, height / 2f));
                    drawing.Paint(canvas, width, height, scale);
                }
            );
        }
        catch (Exception error)
        {
            Missing.Note("picture", $"{painted.Name} ({error.GetType().Name})");
        }
    }

    static void Apply(Ink ink, SKCanvas canvas, SKPoint middle)
    {
        if (ink.Tilt is { } degrees)
        {
            canvas.RotateDegrees(-degrees, middle.X, middle.Y);
            canvas.Scale(1 / Ink.TiltRoom, 1 / Ink.TiltRoom, middle.X, middle.Y);
        }
        if (ink.Mirrored)
            canvas.Scale(-1, 1, middle.X, 0);
        if (ink.Tint == default && !ink.Grey)
            return;
        using var tint = ink.Grey ? null : SKColorFilter.CreateBlendMode(ink.Tint, SKBlendMode.Modulate);
        using var filter = new SKPaint { ColorFilter = ink.Grey ? Grey : tint };
        canvas.SaveLayer(filter);
    }

    /// <summary>Waits until everything that was asked for is there: for loading screens and for pictures of the screen.</summary>
    public void Finish()
    {
        while (Done < asked)
            Thread.Sleep(1);
    }

    /// <summary>Between two drawings, since a picture must not go while it is being drawn.</summary>
    internal void Sweep(int windowPixels)
    {
        if (++turn % (LargeLife / 4) == 0)
            DropStale();
        if (turn % SweepEvery != 0 || Done == sweptAt)
            return;
        var doneSoFar = Done;
        foreach (var (key, old) in made)
            if (old.Dropped)
                made.Remove(key);
        long pixels = Math.Max(windowPixels, LeastWindow);
        var largeFit = MakeRoom(large: true, LargeRoom * pixels);
        var smallFit = MakeRoom(large: false, SmallRoom * pixels);
        if (largeFit && smallFit)
            sweptAt = doneSoFar;
    }

    static bool IsLarge(Painted painted) => painted.Width * painted.Height >= LargeFrom;

    void DropStale()
    {
        foreach (var (key, old) in made)
            if (old.Image is not null && IsLarge(old) && old.Used < turn - LargeLife)
                Drop(key, old);
        NativeHeap.GiveBack();
    }

    /// <summary>Answers whether the pictures of that kind fit now. What is on the screen stays all the same.</summary>
    bool MakeRoom(bool large, long room)
    {
        var kind = made.Where(entry => entry.Value.Image != null && IsLarge(entry.Value) == large);
        var bytes = kind.Sum(entry => entry.Value.Bytes);
        if (bytes <= room)
            return true;
        foreach (var (key, old) in kind.Where(entry => entry.Value.Used < turn - Patience).OrderBy(entry => entry.Value.Used).ToList())
        {
            bytes -= old.Bytes;
            Drop(key, old);
            if (bytes <= room)
                return true;
        }
        return false;
    }

    void Drop((string, int, int, Ink) key, Painted old)
    {
        made.Remove(key);
        old.Dropped = true;
        if (old.Image is not { } image)
            return;
        old.Image = null;
        image.Dispose();
    }

    /// <summary>Lets the painters finish what they have begun, and gives all pixels back.</summary>
    public void Dispose()
    {
        foreach (var painted in made.Values)
            painted.Dropped = true;
        Finish();
        foreach (var (key, painted) in made.ToList())
            Drop(key, painted);
    }

    /// <summary>For whoever keeps a picture: it was drawn just now.</summary>
    internal void Seen(Painted kept) => kept.Used = turn;

    /// <summary>Everything is painted anew at its next use: after a change of the player's look, say.</summary>
    public void Forget(string name)
    {
        drawings.TryRemove(name, out _);
        foreach (var (key, old) in made.Where(m => m.Key.Item1 == name).ToList())
            Drop(key, old);
    }
}
