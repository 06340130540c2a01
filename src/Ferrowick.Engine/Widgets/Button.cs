namespace Ferrowick.Engine;

/// <summary>Answers a press within the frame: a pressed face, then what the layout and the game have bound.</summary>
public class Button : Image
{
    const float Spring = 0.12f;
    float released = -1;
    bool held;
    bool looksPressed;

    public Button(string name, string picture = "")
        : base(name, picture) => Catches = true;

    /// <summary>The face while it is held. By itself the same picture.</summary>
    public string? Down { get; set; }

    /// <summary>How far the face goes down with what stands on it.</summary>
    public float Travel { get; init; } = 6;

    /// <summary>Room around the picture that counts as the button, for fingers.</summary>
    public float Reach { get; init; }

    public Action? Pressed { private get; init; } // the layout's own answer, there for good
    public Action? Clicked { private get; set; } // what the game binds, and binds anew
    public Action? Touched { private get; set; } // when the finger comes down, for whatever must not wait for it to go up
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            if (!value)
                Hold(false);
            Redraw();
        }
    } = true;

    /// <summary>A click as a finger or a key would make it.</summary>
    public void Click()
    {
        if (!Running || !Interactable)
            return;
        Pressed?.Invoke();
        if (Running)
            Clicked?.Invoke();
    }

    /// <summary>Goes down for a while without being clicked. A real press meanwhile is not disturbed.</summary>
    public void LookPressed(float seconds)
    {
        looksPressed = true;
        ShowFace();
        After(
            seconds,
            () =>
            {
                looksPressed = false;
                ShowFace();
            }
        );
    }

    protected internal override void OnPressed(System.Numerics.Vector2 at)
    {
        if (!Interactable)
            return;
        Hold(true);
        Touched?.Invoke();
    }

    protected internal override void OnReleased(bool inside)
    {
        if (!held)
            return;
        Hold(false);
        released = 0;
        if (inside)
            Click();
    }

    protected internal override void OnPointer(bool over) => Lit = over && Interactable;

    protected override void OnDisabled()
    {
        Hold(false);
        Lit = false;
        Scale = System.Numerics.Vector2.One;
        released = -1;
    }

    void Hold(bool down)
    {
        if (held == down)
            return;
        held = down;
        ShowFace();
    }

    bool IsDown => held || looksPressed;

    void ShowFace()
    {
        Sink = IsDown ? Travel : 0;
        Redraw();
    }

    protected override void OnFrame()
    {
        if (released < 0)
            return;
        released += World.Current.Real.Delta;
        var t = Math.Min(1, released / Spring);
        Scale = new(0.97f + 0.03f * Ease.Back(t));
        if (t >= 1)
        {
            released = -1;
            Scale = System.Numerics.Vector2.One;
        }
    }

    protected internal override void OnDraw(Painter painter) => Show(painter, IsDown ? Down ?? Picture : Picture);
}

/// <summary>How things move: out of a stop, into one, and a little past it.</summary>
public static class Ease
{
    public static float Out(float t) => 1 - (1 - t) * (1 - t) * (1 - t);

    public static float In(float t) => t * t * t;

    public static float Back(float t) => 1 + 2.7f * (t - 1) * (t - 1) * (t - 1) + 1.7f * (t - 1) * (t - 1);

    public static float Between(float from, float to, float t) => from + (to - from) * t;
}
