namespace Ferrowick.Engine;

public enum Layer
{
    Default,
    Front,
}

/// <summary>
/// A sheet of the scene. If it has an order, it is drawn by its layer and order and not at its place in the tree.
/// While it does not show, it hides its own pictures, but canvases inside it keep drawing.
/// </summary>
public class Canvas(string name = "") : SceneObject(name)
{
    public bool Shows
    {
        get;
        set => SetAndRedraw(ref field, value);
    } = true;
    public Layer Layer
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Reorder();
        }
    }
    public int? Order
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Reorder();
        }
    }

    void Reorder()
    {
        if (Running)
            Switched();
    }

    internal override void Switched()
    {
        World.Current.Stage.Lower(this);
        if (Running && Order is not null)
            World.Current.Stage.Raise(this);
    }
}
