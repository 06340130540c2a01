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

/// <summary>Side by side.</summary>
public class Row(string name) : Arrangement(name)
{
    public bool Centred { get; init; }

    protected override void Order(List<SceneObject> children)
    {
        var total = children.Sum(c => c.Place.Width) + Gap * Math.Max(0, children.Count - 1);
        var x = Centred ? (Width - total) / 2 : Padding.Left;
        foreach (var child in children)
        {
            child.Place = child.Place with { X = x };
            x += child.Place.Width + Gap;
        }
        if (Fits && !Centred)
            Place = Place with { Width = Padding.Left + total + Padding.Right };
    }
}

/// <summary>Cells of one size, line by line.</summary>
public class Grid(string name, int columns, float cellWidth, float cellHeight) : Arrangement(name)
{
    protected override void Order(List<SceneObject> children)
    {
        for (var i = 0; i < children.Count; i++)
            children[i].Place = new(
                Padding.Left + i % columns * (cellWidth + Gap),
                Padding.Top + i / columns * (cellHeight + Gap),
                cellWidth,
                cellHeight
            );
        var lines = (children.Count + columns - 1) / columns;
        if (Fits)
            Place = Place with { Height = Padding.Top + lines * (cellHeight + Gap) - (lines > 0 ? Gap : 0) + Padding.Bottom };
    }
}
