using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// Where and how an object is drawn. Layouts write <see cref="Place"/>; animations write <see cref="Shift"/>, <see cref="Scale"/>,
/// <see cref="Turn"/> and <see cref="Opacity"/>, so the two never disturb each other.
/// </summary>
public partial class SceneObject
{
    public Place Place
    {
        get;
        set
        {
            if (field == value)
                return;
            var grown = (field.Width, field.Height) != (value.Width, value.Height);
            field = value;
            if (grown)
                (Parent as Arrangement)?.Loosen();
            Redraw();
            OnPlaced();
        }
    }

    /// <summary>An <see cref="Arrangement"/> that is its parent leaves it where it is.</summary>
    public bool Apart { get; init; }

    /// <summary>How far it has moved from its place; y points up.</summary>
    public Vector2 Shift
    {
        get;
        set => SetAndRedraw(ref field, value);
    }
    public Vector2 Scale
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = Vector2.One;

    /// <summary>Degrees, anticlockwise.</summary>
    public float Turn
    {
        get;
        set => SetAndRedraw(ref field, value);
    }

    /// <summary>The point around which it scales and turns, as shares of its size; y points up.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);
    public float Opacity
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = 1;

    /// <summary>Fades as one picture, so that what lies behind its parts does not show through.</summary>
    public bool FadesWhole { get; init; }

    /// <summary>How far its children are drawn below their places, as the label of a pressed button is.</summary>
    protected internal float Sink { get; set; }

    /// <summary>Shows nothing of its children outside its own box.</summary>
    public bool Clips { get; set; }

    /// <summary>Off: presses go through it and everything below it.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>Stops a press that lands on it, as a button or a panel does; plain pictures let it through.</summary>
    public bool Catches { get; set; }

    /// <summary>
    /// For what comes up over things that can be pressed, as a screen does: for so long it takes no press of a hand that is still busy with
    /// those. A question, which nobody may answer unread, waits for ever until that hand has rested.
    /// </summary>
    public float SecondsToSee { get; init; }

    /// <summary>So long outlasts a double click, but does not hold up somebody who clicks on.</summary>
    public const float DoubleClickSeconds = 0.3f;

    public Vector2 Size =>
        Place.Anchors.X == Place.Anchors.Z && Place.Anchors.Y == Place.Anchors.W
            ? new(Place.Width, Place.Height)
            : Place.In(Parent?.Size ?? default).Size;
    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>Its pivot on the canvas, in canvas units from the lower left corner; y points up.</summary>
    public Vector2 Position
    {
        get
        {
            var at = Vector2.Transform(new(Pivot.X * Width, (1 - Pivot.Y) * Height), ToStage());
            return new(at.X, World.Current.Stage.Height - at.Y);
        }
        set
        {
            if (Parent is null || !Matrix3x2.Invert(Parent.ToStage(), out var inward))
                return;
            var by = Vector2.TransformNormal(new(value.X - Position.X, Position.Y - value.Y), inward);
            Shift += new Vector2(by.X, -by.Y);
        }
    }

    /// <summary>A point of the canvas (y up) in this object's own box, from its top left corner downwards.</summary>
    public Vector2 ToLocal(Vector2 position) =>
        Matrix3x2.Invert(ToStage(), out var inward)
            ? Vector2.Transform(new(position.X, World.Current.Stage.Height - position.Y), inward)
            : default;

    /// <summary>Whether a press at this point of the canvas (y up) would hit it.</summary>
    public virtual bool Contains(Vector2 position) => IsWithin(position, around: 0);

    /// <param name="around">room around its box that counts too</param>
    protected bool IsWithin(Vector2 position, float around)
    {
        var at = ToLocal(position);
        var size = Size;
        return at.X >= -around && at.Y >= -around && at.X < size.X + around && at.Y < size.Y + around;
    }

    /// <summary>From its own box to its parent's.</summary>
    internal Matrix3x2 ToParent(Vector2 parent, out Vector2 size)
    {
        (var corner, size) = Place.In(parent);
        corner += new Vector2(Shift.X, -Shift.Y);
        if (Turn == 0 && Scale == Vector2.One)
            return Matrix3x2.CreateTranslation(corner);
        var pivot = new Vector2(Pivot.X * size.X, (1 - Pivot.Y) * size.Y);
        return Matrix3x2.CreateTranslation(-pivot)
            * Matrix3x2.CreateScale(Scale)
            * Matrix3x2.CreateRotation(-Turn * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(corner + pivot);
    }

    internal Matrix3x2 ToStage() => Parent is null ? Matrix3x2.Identity : ToParent(Parent.Size, out _) * Parent.ToStage();

    /// <summary>Tells the stage that it looks different now. A frame in which no object calls this is not drawn.</summary>
    protected internal void Redraw()
    {
        Redraws++;
        if (Running)
            World.Current.Stage.Touch();
    }

    /// <summary>The setter of a property that changes its look. Setting the same value again draws nothing.</summary>
    protected void SetAndRedraw<T>(ref T stored, T value)
    {
        if (EqualityComparer<T>.Default.Equals(stored, value))
            return;
        stored = value;
        Redraw();
    }

    /// <summary>How often <see cref="Redraw"/> has been called.</summary>
    internal int Redraws { get; private set; }

    protected virtual void OnPlaced() { }

    /// <summary>Draws the object itself. Its children are drawn over it.</summary>
    protected internal virtual void OnDraw(Painter painter) { }

    protected internal virtual void OnPressed(Vector2 at) { }

    protected internal virtual void OnDragged(Vector2 by) { }

    protected internal virtual void OnReleased(bool inside) { }

    protected internal virtual void OnPointer(bool over) { }
}
