using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>What hands do. The program reports it as it comes, in the window's pixels; the world plays it at the start of its next frame, in that order.</summary>
public sealed class Input(World world)
{
    const float ScrollAfter = 10; // pixels after which a press is a pull on the list

    readonly Queue<Action> events = [];
    readonly List<Key> keys = [];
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
    public Vector2 Travel { get; private set; } // since the last frame, in pixels
    public bool Held { get; private set; }
    public bool WentDown { get; private set; }
    public bool WentUp { get; private set; }
    public IReadOnlyList<Key> Keys => keys; // that went down in this frame, in order
    public string Text { get; private set; } = "";
    public float Rolled { get; private set; } // lines of the wheel, for who is no list

    /// <summary>Who gets what is typed. A press elsewhere ends it.</summary>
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
        WentDown = WentUp = false;
        Travel = default;
        Rolled = 0;
    }

    void MoveNow(float x, float y)
    {
        var by = new Vector2(x - pixel.X, pixel.Y - y);
        pixel = new(x, y);
        Pointer = new(x / world.Stage.Scale, world.Stage.Height - y / world.Stage.Scale);
        Travel += by;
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
        WentDown = true;
        start = pixel;
        target = world.Stage.At(Pointer);
        if (target != Writer)
            Writer = null;
        target?.OnPressed(Pointer);
    }

    void ReleaseNow()
    {
        Held = false;
        WentUp = true;
        moved = true;
        var released = target;
        target = null;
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

/// <summary>The keys of a keyboard by where they lie.</summary>
public enum Key
{
    None,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    D0,
    D1,
    D2,
    D3,
    D4,
    D5,
    D6,
    D7,
    D8,
    D9,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
    Escape,
    Enter,
    Space,
    Tab,
    Backspace,
    Insert,
    Delete,
    Home,
    End,
    PageUp,
    PageDown,
    Left,
    Right,
    Up,
    Down,
    Minus,
    Equals,
    LeftBracket,
    RightBracket,
    Backslash,
    Semicolon,
    Quote,
    Backquote,
    Comma,
    Period,
    Slash,
    CapsLock,
    ScrollLock,
    NumLock,
    PrintScreen,
    Pause,
    Menu,
    LeftShift,
    RightShift,
    LeftControl,
    RightControl,
    LeftAlt,
    RightAlt,
    LeftMeta,
    RightMeta,
    Pad0,
    Pad1,
    Pad2,
    Pad3,
    Pad4,
    Pad5,
    Pad6,
    Pad7,
    Pad8,
    Pad9,
    PadPeriod,
    PadEnter,
    PadPlus,
    PadMinus,
    PadMultiply,
    PadDivide,
    PadEquals,
}
