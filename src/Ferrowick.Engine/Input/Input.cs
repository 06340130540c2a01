using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// Mouse and keyboard. The program reports events as they come, in the window's pixels, and the world plays them in that order at the
/// start of its next frame.
/// </summary>
public sealed class Input(World world)
{
    /// <summary>The pixels that a press may move before a list takes it away from its button.</summary>
    const float ScrollAfter = 10;

    readonly Queue<Action> events = [];
    readonly List<Key> keys = [];
    readonly BusyHand hand = new(world);
    SceneObject? target
    {
        get => field.OrNone();
        set;
    }
    SceneObject? over
    {
        get => field.OrNone();
        set;
    }
    Vector2 pixel,
        start;
    bool moved;

    /// <summary>The mouse or the first finger, on the canvas, y up.</summary>
    public Vector2 Pointer { get; private set; }
    public bool Held { get; private set; }

    /// <summary>What the pointer has let go of in this frame, so that an answer can appear there.</summary>
    public SceneObject? Released { get; private set; }

    /// <summary>The keys that went down in this frame, in order.</summary>
    public IReadOnlyList<Key> Keys => keys;
    public string Text { get; private set; } = "";

    /// <summary>The lines that the wheel has turned in this frame, for screens that zoom.</summary>
    public float Rolled { get; private set; }

    /// <summary>The object that gets what is typed, until a press lands elsewhere.</summary>
    public SceneObject? Writer
    {
        get => field.OrNone();
        set;
    }

    public void Move(float x, float y) => events.Enqueue(() => MoveNow(x, y));

    public void Press() => events.Enqueue(PressNow);

    public void Release() => events.Enqueue(ReleaseNow);

    public void Wheel(float lines) =>
        events.Enqueue(() =>
        {
            Rolled += lines;
            world.Stage.At(Pointer)?.Above<ScrollView>()?.Roll(lines);
        });

    public void KeyDown(Key key) => events.Enqueue(() => keys.Add(key));

    public void Typed(string text) => events.Enqueue(() => Text += text);

    internal void Play()
    {
        while (events.TryDequeue(out var next))
            world.Try(next);
        if (moved && !Held)
            Point();
        moved = false;
    }

    internal void Forget()
    {
        keys.Clear();
        Text = "";
        Rolled = 0;
        Released = null;
    }

    void MoveNow(float x, float y)
    {
        var by = new Vector2(x - pixel.X, pixel.Y - y);
        pixel = new(x, y);
        Pointer = new(x / world.Stage.Scale, world.Stage.Height - y / world.Stage.Scale);
        moved = true;
        if (!Held || target is not { Running: true } held)
            return;
        if (
            held.Get<ScrollView>() is null
            && held is not (Slider { Slides: true } or Scrollbar)
            && held.Above<ScrollView>() is { } list
            && Vector2.Distance(pixel, start) > ScrollAfter
        )
        {
            held.OnReleased(false);
            target = list;
            list.OnPressed(Pointer);
        }
        target?.OnDragged(by / world.Stage.Scale);
    }

    void PressNow()
    {
        Held = true;
        start = pixel;
        target = world.Stage.At(Pointer);
        if (!hand.TryPress(target, Pointer))
        {
            target = null;
            return;
        }
        if (target is not Scrollbar && target?.Above<ScrollView>() is { Rolls: true } list)
            target = list;
        if (target != Writer)
            Writer = null;
        target?.OnPressed(Pointer);
    }

    void ReleaseNow()
    {
        Held = false;
        moved = true;
        var released = Released = target;
        target = null;
        if (released is not null)
            hand.LetGo();
        if (released is { Running: true })
            released.OnReleased(released.Contains(Pointer));
    }

    void Point()
    {
        var now = world.Stage.At(Pointer);
        if (now == over)
            return;
        over?.OnPointer(false);
        over = now;
        now?.OnPointer(true);
    }
}
