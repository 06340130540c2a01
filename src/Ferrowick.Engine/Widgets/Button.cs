namespace Ferrowick.Engine;

/// <summary>A picture that can be clicked. It shows its pressed face in the frame of the press.</summary>
public class Button : Image
{
    const float SpringSeconds = 0.12f;
    const float SpringDepth = 0.03f;

    /// <summary>Seconds since the release while it springs back, and negative otherwise.</summary>
    float released = -1;
    bool held;
    bool looksPressed;

    public Button(string name, string picture = "")
        : base(name, picture) => Catches = true;

    /// <summary>The picture while it is held, if that is another one.</summary>
    public string? Down { get; set; }

    /// <summary>How far its children sink while it is held.</summary>
    public float Travel { get; init; } = 6;

    /// <summary>Room around the picture that counts as the button, because a small one is hard to hit.</summary>
    public float Reach { get; init; }

    /// <summary>What a click does, as the layout has bound it for good.</summary>
    public Action? Does { private get; init; }

    /// <summary>What a click does besides. It may be replaced at any time.</summary>
    public Action? Clicked { private get; set; }

    /// <summary>Called as the press begins, for what must not wait for the release.</summary>
    public Action? Touched { private get; set; }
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

    public override bool Contains(System.Numerics.Vector2 position) => IsWithin(position, Reach);

    /// <summary>A click as a finger or a key would make it.</summary>
    public virtual void Click()
    {
        if (!Running || !Interactable)
            return;
        Does?.Invoke();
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
        var t = Math.Min(1, released / SpringSeconds);
        Scale = new(1 - SpringDepth + SpringDepth * Ease.Back(t));
        if (t >= 1)
        {
            released = -1;
            Scale = System.Numerics.Vector2.One;
        }
    }

    protected internal override void OnDraw(Painter painter) => Show(painter, IsDown ? Down ?? Picture : Picture);
}
