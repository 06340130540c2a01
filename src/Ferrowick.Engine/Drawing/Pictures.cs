namespace Ferrowick.Engine;

/// <summary>How a picture is coloured: tinted, grey, or looking the other way.</summary>
public readonly record struct Ink(SKColor Tint = default, bool Grey = false, bool Mirrored = false);

/// <summary>What a name looks like: its own size in units, and how to paint it into a box of pixels. Painted on any thread.</summary>
public sealed record Drawing(float Width, float Height, Action<SKCanvas, int, int, float> Paint);

/// <summary>A picture at one size. There is no image while it is being painted.</summary>
public sealed class Painted(string name, int width, int height, Ink ink)
{
    volatile SKImage? image;
    volatile bool dropped;
    volatile int used;
    public string Name => name;
    public int Width => width;
    public int Height => height;
    public Ink Ink => ink;
    public SKImage? Image
    {
        get => image;
        internal set => image = value;
    }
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
    const long Room = 192L << 20; // bytes of pictures kept; those not seen for longest go first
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
    long bytes;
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
        var painted = made[key] = new(name, width, height, ink) { Used = turn };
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
        var ink = painted.Ink;
        try
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
            var canvas = surface.Canvas;
            if (ink.Mirrored)
                canvas.Scale(-1, 1, width / 2f, 0);
            if (ink.Tint != default || ink.Grey)
            {
                using var tint = ink.Grey ? null : SKColorFilter.CreateBlendMode(ink.Tint, SKBlendMode.Modulate);
                using var filter = new SKPaint { ColorFilter = ink.Grey ? Grey : tint };
                canvas.SaveLayer(filter);
            }
            Drawing(painted.Name).Paint(canvas, width, height, scale);
            canvas.RestoreToCount(1);
            painted.Image = surface.Snapshot();
            Interlocked.Add(ref bytes, width * height * 4L);
        }
        catch (Exception error)
        {
            Missing.Note("picture", $"{painted.Name} ({error.GetType().Name})");
        }
    }

    /// <summary>Waits until everything that was asked for is there: for loading screens and for pictures of the screen.</summary>
    public void Finish()
    {
        while (Done < asked)
            Thread.Sleep(1);
    }

    /// <summary>Between two drawings, since a picture must not go while it is being drawn.</summary>
    internal void Sweep()
    {
        if (++turn % 64 != 0)
            return;
        foreach (var (key, old) in made)
            if (old.Dropped)
                made.Remove(key);
        if (Volatile.Read(ref bytes) < Room)
            return;
        foreach (
            var (key, old) in made.Where(m => m.Value.Image != null && m.Value.Used < turn - Patience).OrderBy(m => m.Value.Used).ToList()
        )
        {
            if (Volatile.Read(ref bytes) < Room * 3 / 4)
                break;
            Drop(key, old);
        }
    }

    void Drop((string, int, int, Ink) key, Painted old)
    {
        made.Remove(key);
        old.Dropped = true;
        if (old.Image is not { } image)
            return;
        old.Image = null;
        Interlocked.Add(ref bytes, -old.Width * old.Height * 4L);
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
