namespace Ferrowick;

/// <summary>
/// A sign on the upper right corner of a thing. The red dot says that something is new or free. The quiet one, a small golden arrow within
/// the corner, says that something can be afforded. It starts hidden.
/// </summary>
public class Dot : Image
{
    const string Loud = "Kit/badge";
    const string Golden = "Kit/badge-quiet";

    /// <summary>The size of a dot that waits, as a share of one that calls.</summary>
    const float WaitingSize = 0.56f;

    static readonly Vector2 Inwards = new(-10, -10);

    public Dot(string name = "Alert")
        : base(name, Loud) => Active = false;

    public bool Quiet
    {
        get;
        set
        {
            field = value;
            Picture = value ? Golden : Loud;
            Shift = value ? Inwards : default;
            Resize();
        }
    }

    /// <summary>Another dot calls the player first, so this one is only a small point. The quiet one calls nobody and keeps its size.</summary>
    public bool Waits
    {
        private get;
        set
        {
            field = value;
            Resize();
        }
    }

    void Resize() => Scale = new(Waits && !Quiet ? WaitingSize : 1);
}
