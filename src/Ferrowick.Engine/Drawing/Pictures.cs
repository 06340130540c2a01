namespace Ferrowick.Engine;

/// <summary>What a name looks like.</summary>
/// <param name="Width">its own, in units, as is the height</param>
/// <param name="Paint">is given a canvas, a width and a height in pixels, and the pixels a unit. Any thread may call it.</param>
public sealed record Drawing(float Width, float Height, Action<SKCanvas, int, int, float> Paint);

/// <summary>
/// Pictures by name, painted once for each size and off the main thread. The game says what a name looks like.
/// An unknown name is drawn as a neutral plate and noted in <see cref="Missing"/>.
/// </summary>
public sealed class Pictures(Func<string, Drawing?>? find = null) : IDisposable
{
    /// <summary>
    /// Packed bytes that are kept of large and of small pictures, for each pixel of the window. Those not seen for longest go first.
    /// Each kind has its own room, so that one screen's scenery does not push out a hundred icons.
    /// </summary>
    const int LargeRoom = 3;
    const int SmallRoom = 2;
    const int LeastWindow = 1280 * 720;

    /// <summary>A picture of so many pixels is large.</summary>
    const int LargeFrom = 256 * 256;

    // The following count drawings of the stage.
    const int SweepEvery = 8;

    /// <summary>A large picture that was not seen for so long goes, even if there is room.</summary>
    const int LargeLife = 1024;

    /// <summary>
    /// What was not asked for in so long is not painted any more: it is a size that a window passed while it was resized.
    /// </summary>
    const int Patience = 6;

    // csharpier-ignore
    static readonly SKColorFilter Grey = SKColorFilter.CreateColorMatrix([
        0.3f, 0.45f, 0.15f, 0, 0.04f,
        0.3f, 0.45f, 0.15f, 0, 0.03f,
        0.3f, 0.45f, 0.15f, 0, 0.07f,
        0,    0,     0,     1, 0,
    ]);

    readonly Dictionary<(string, int, int, Ink), Painted> made = [];
    readonly ConcurrentDictionary<string, Lazy<Drawing>> drawings = [];
    readonly ConcurrentQueue<Action> waiting = [];
    readonly int painters = Math.Clamp(Environment.ProcessorCount - 1, 1, 6);
    int working;
    int asked;
    int done;

    /// <summary>How many pictures were done at the last sweep that left room enough.</summary>
    int sweptAt;

    /// <summary>The drawings of the stage so far.</summary>
    volatile int turn;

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

    /// <summary>The picture as it is kept, or a new one that is still to be painted.</summary>
    /// <param name="ready">is called on a painter's thread when a new one is done</param>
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

    /// <summary>Apart from <see cref="Get"/>, so that asking for a kept picture allocates no closure.</summary>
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
        if (TryAddPainter())
            ThreadPool.UnsafeQueueUserWorkItem(_ => Work(), null);
    }

    /// <summary>Waits until all is painted, but no longer than that, and returns whether anything was.</summary>
    internal bool WaitForPainters(TimeSpan most)
    {
        var before = Done;
        SpinWait.SpinUntil(() => Done == Asked, most);
        return Done > before;
    }

    /// <summary>Counts one more painter at work, unless there are enough.</summary>
    bool TryAddPainter()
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

    /// <summary>
    /// Drops what there is no room for. It is called between two drawings, since a picture must not go while it is drawn.
    /// </summary>
    internal void Sweep(int windowPixels)
    {
        if (++turn % (LargeLife / 8) == 0)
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

    /// <summary>Notes that a picture which somebody keeps was drawn just now.</summary>
    internal void Seen(Painted kept) => kept.Used = turn;

    /// <summary>Whether the last drawing showed it.</summary>
    internal bool WasJustSeen(Painted kept) => kept.Used >= turn - 1;

    /// <summary>Drops all sizes of a picture, and its drawing. It is painted anew if it is asked for again.</summary>
    public void Forget(string name)
    {
        drawings.TryRemove(name, out _);
        foreach (var (key, old) in made.Where(m => m.Key.Item1 == name).ToList())
            Drop(key, old);
    }
}
