using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>A window on a longer list. Only the rows in it live and draw.</summary>
public class ScrollView : SceneObject
{
    /// <summary>How far one line of the wheel scrolls.</summary>
    const float Line = 90;

    /// <summary>Rows so near to the view count as in it.</summary>
    const float Ahead = 20;

    /// <summary>What the list follows stays so far from the end of the view.</summary>
    const float RoomBelow = 30;

    /// <summary>How fast a flung list slows down, per second, and the speed at which it stops.</summary>
    const float Friction = 5;
    const float Slowest = 10;

    /// <summary>Nobody can aim at a row that passes by faster than this.</summary>
    const float FastestToAim = 200;

    readonly SceneObject viewport;
    readonly Scrollbar? bar;
    float speed,
        pulled,
        settledFor;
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

    /// <summary>It still rolls after a fling, so a press only stops it.</summary>
    internal bool Rolls => !held && Math.Abs(speed) > FastestToAim;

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

    /// <summary>Rolls this row to the middle of the view, or as near to it as the ends of the list allow.</summary>
    public void Centre(SceneObject row)
    {
        World.Current.Stage.Arrange();
        Offset = row.Place.Y + (row.Place.Height - viewport.Height) / 2;
    }

    /// <summary>
    /// Changes the height of something in the list. What the player points at stays under his hand. If he points elsewhere, what he sees
    /// first stays where it is, unless the growing part would leave the view at its lower end: then the list follows it.
    /// </summary>
    public void Resize(SceneObject part, float height)
    {
        var change = height - part.Place.Height;
        var pointer = World.Current.Input.Pointer;
        var pointsHere = viewport.Contains(pointer);
        var viewTop = TopOf(viewport);
        var viewEnd = viewTop + viewport.Height;
        var top = TopOf(part);
        part.Place = part.Place with { Height = height };
        if (!Running)
            return;
        World.Current.Stage.Arrange();
        if (top < (pointsHere ? World.Current.Stage.Height - pointer.Y : viewTop))
            Offset += change;
        else if (!pointsHere && change > 0 && top < viewEnd)
            Offset += Math.Clamp(top + height + RoomBelow - viewEnd, 0, change);

        static float TopOf(SceneObject it) => Vector2.Transform(Vector2.Zero, it.ToStage()).Y;
    }

    void Settle()
    {
        settledFor = viewport.Height;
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

    /// <summary>A list that is left while it rolls stands still when the player comes back.</summary>
    protected override void OnDisabled()
    {
        speed = 0;
        held = false;
    }

    protected override void OnFrame()
    {
        // A window that is made taller stretches the list without giving it another place.
        if (viewport.Height != settledFor)
        {
            Settle();
            Rolled?.Invoke();
        }
        // The speed is measured during the pull, so that the list keeps it when it is let go.
        if (held)
        {
            speed = (speed + pulled / Math.Max(0.001f, World.Current.Real.Delta)) / 2;
            pulled = 0;
            return;
        }
        if (speed == 0)
            return;
        Offset += speed * World.Current.Real.Delta;
        speed *= MathF.Exp(-Friction * World.Current.Real.Delta);
        if (Math.Abs(speed) < Slowest || Offset <= 0 || Offset >= Longest)
            speed = 0;
    }
}
