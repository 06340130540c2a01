using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>A window on a longer list. Only the rows in it live and draw.</summary>
public class ScrollView : SceneObject
{
    const float Line = 90,
        Ahead = 20;
    readonly SceneObject viewport;
    readonly Scrollbar? bar;
    float speed,
        pulled;
    bool held;

    public ScrollView(string name, Arrangement content, Scrollbar? bar = null)
        : base(name)
    {
        Catches = true;
        Content = content;
        Children =
        [
            viewport = new SceneObject("Viewport")
            {
                Place = Place.Fill,
                Clips = true,
                Children = [content],
            },
        ];
        content.Arranged = Settle;
        if ((this.bar = bar) is null)
            return;
        bar!.View = this;
        Add(bar);
    }

    public Arrangement Content { get; }
    public SceneObject Viewport => viewport;

    /// <summary>How far it is rolled down, in units.</summary>
    public float Offset
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, Longest);
            if (field == value)
                return;
            field = value;
            Settle();
            Rolled?.Invoke();
        }
    }
    public float Longest => Math.Max(0, Content.Place.Height - viewport.Height);

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float Value
    {
        get => Longest > 0 ? 1 - Offset / Longest : 1;
        set => Offset = (1 - value) * Longest;
    }
    public Action? Rolled { private get; set; }

    public void Roll(float lines)
    {
        speed = 0;
        Offset -= lines * Line;
    }

    /// <summary>Rolls just so far that this row can be seen.</summary>
    public void Reveal(SceneObject row)
    {
        World.Current.Stage.Arrange();
        if (row.Place.Y < Offset)
            Offset = row.Place.Y;
        else if (row.Place.Y + row.Place.Height > Offset + viewport.Height)
            Offset = row.Place.Y + row.Place.Height - viewport.Height;
    }

    void Settle()
    {
        if (Offset > Longest)
        {
            Offset = Longest;
            return;
        }
        Content.Shift = new(0, Offset);
        var (top, bottom) = (Offset - Ahead, Offset + viewport.Height + Ahead);
        foreach (var row in Content.Children)
            row.InView = row.Place.Y < bottom && row.Place.Y + row.Place.Height > top;
        bar?.Follow();
    }

    protected override void OnPlaced()
    {
        if (Running)
            Settle();
    }

    protected internal override void OnPressed(Vector2 at)
    {
        speed = 0;
        pulled = 0;
        held = true;
    }

    protected internal override void OnReleased(bool inside) => held = false;

    protected internal override void OnDragged(Vector2 by)
    {
        Offset += by.Y;
        pulled += by.Y;
    }

    protected override void OnFrame()
    {
        if (held) // how fast it was moving when it is let go
        {
            speed = (speed + pulled / Math.Max(0.001f, World.Current.Real.Delta)) / 2;
            pulled = 0;
            return;
        }
        if (speed == 0)
            return;
        Offset += speed * World.Current.Real.Delta;
        speed *= MathF.Exp(-5 * World.Current.Real.Delta);
        if (Math.Abs(speed) < 10 || Offset <= 0 || Offset >= Longest)
            speed = 0;
    }
}

/// <summary>Shows where a list stands and moves it.</summary>
public class Scrollbar : SceneObject
{
    readonly Image thumb;
    internal ScrollView View = null!;

    public Scrollbar(string name, string track, string face)
        : base(name)
    {
        Catches = true;
        Children = [new Image("Track", track) { Place = Place.Fill }, thumb = new Image("Thumb", face)];
    }

    internal void Follow()
    {
        var seen = View.Viewport.Height;
        var whole = View.Content.Place.Height;
        var length = whole > seen ? Math.Max(60, Height * seen / whole) : Height;
        thumb.Place = new(0, View.Longest > 0 ? (Height - length) * View.Offset / View.Longest : 0, Width, length);
        Opacity = whole > seen ? 1 : 0;
    }

    protected internal override void OnPressed(Vector2 at) => Take(at);

    protected internal override void OnDragged(Vector2 by) => Take(World.Current.Input.Pointer);

    void Take(Vector2 at)
    {
        var room = Height - thumb.Place.Height;
        if (room > 0)
            View.Offset = View.Longest * Math.Clamp((ToLocal(at).Y - thumb.Place.Height / 2) / room, 0, 1);
    }
}
