namespace Ferrowick.Engine;

/// <summary>Places its children by itself. While <see cref="Arranges"/> is off, it leaves them where they are.</summary>
public abstract class Arrangement(string name) : SceneObject(name)
{
    bool arranging;

    public bool Arranges
    {
        get;
        set
        {
            field = value;
            if (value)
                Loosen();
        }
    } = true;
    public float Gap
    {
        get;
        set
        {
            field = value;
            Loosen();
        }
    }
    public (float Left, float Top, float Right, float Bottom) Padding
    {
        get;
        set
        {
            field = value;
            Loosen();
        }
    }

    /// <summary>Grows with what is in it.</summary>
    public bool Fits { get; init; } = true;
    public Action? Arranged { get; set; }

    internal int Depth
    {
        get
        {
            var depth = 0;
            for (var at = Parent; at != null; at = at.Parent)
                depth++;
            return depth;
        }
    }

    /// <summary>Has it arranged anew at the end of this frame.</summary>
    public void Loosen()
    {
        if (Running && !arranging)
            World.Current.Stage.Loosen(this);
    }

    protected override void OnEnabled() => Loosen();

    protected override void OnChildrenChanged() => Loosen();

    public void Arrange()
    {
        if (!Arranges)
            return;
        arranging = true;
        try
        {
            Order(Children.Where(c => c.Active && !c.Apart).ToList());
        }
        finally
        {
            arranging = false;
        }
        Arranged?.Invoke();
    }

    protected abstract void Order(List<SceneObject> children);

    /// <summary>How wide each of so many equal parts is that fill that room, with a gap between any two.</summary>
    public static float Share(float room, int parts, float gap) => (room - (parts - 1) * gap) / parts;
}

/// <summary>Children one below the other, stretched to its own width unless <see cref="Stretches"/> is off.</summary>
public class Column(string name) : Arrangement(name)
{
    public bool Stretches { get; init; } = true;

    protected override void Order(List<SceneObject> children)
    {
        var y = Padding.Top;
        var width = Width - Padding.Left - Padding.Right;
        foreach (var child in children)
        {
            child.Place = new(Stretches ? Padding.Left : child.Place.X, y, Stretches ? width : child.Place.Width, child.Place.Height);
            y += child.Place.Height + Gap;
        }
        if (children.Count > 0)
            y -= Gap;
        if (Fits)
            Place = Place with { Height = y + Padding.Bottom };
    }
}

/// <summary>Side by side. A negative gap lets each lie over the one before it.</summary>
public class Row(string name) : Arrangement(name)
{
    /// <summary>Where the children stand in its width. At the left it grows with them.</summary>
    public Align Align { get; init; }

    /// <summary>The children share its width equally, and fill its height.</summary>
    public bool Shares { get; init; }

    protected override void Order(List<SceneObject> children)
    {
        if (Shares)
        {
            Spread(children);
            return;
        }
        var total = children.Sum(c => c.Place.Width) + Gap * Math.Max(0, children.Count - 1);
        var x = Align switch
        {
            Align.Centre => (Width - total) / 2,
            Align.Right => Width - Padding.Right - total,
            _ => Padding.Left,
        };
        foreach (var child in children)
        {
            child.Place = child.Place with { X = x };
            x += child.Place.Width + Gap;
        }
        if (Fits && Align == Align.Left)
            Place = Place with { Width = Padding.Left + total + Padding.Right };
    }

    void Spread(List<SceneObject> children)
    {
        var width = Share(Width - Padding.Left - Padding.Right, children.Count, Gap);
        var height = Height - Padding.Top - Padding.Bottom;
        foreach (var (i, child) in children.Index())
            child.Place = new(Padding.Left + i * (width + Gap), Padding.Top, width, height);
    }
}

/// <summary>Cells of one size, line by line.</summary>
public class Grid(string name, int columns, float cellWidth, float cellHeight) : Arrangement(name)
{
    /// <summary>The gap between lines, where it is another than that between columns.</summary>
    public float? LineGap { get; init; }

    protected override void Order(List<SceneObject> children)
    {
        var lineGap = LineGap ?? Gap;
        for (var i = 0; i < children.Count; i++)
            children[i].Place = new(
                Padding.Left + i % columns * (cellWidth + Gap),
                Padding.Top + i / columns * (cellHeight + lineGap),
                cellWidth,
                cellHeight
            );
        var lines = (children.Count + columns - 1) / columns;
        if (Fits)
            Place = Place with { Height = Padding.Top + lines * (cellHeight + lineGap) - (lines > 0 ? lineGap : 0) + Padding.Bottom };
    }
}
