namespace Ferrowick.Engine;

/// <summary>A button that switches between two pictures at each click.</summary>
public class Toggle : Button
{
    readonly string off,
        on;

    public Toggle(string name, string off, string on)
        : base(name, off)
    {
        (this.off, this.on) = (off, on);
        Travel = 0;
    }

    public bool On
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Picture = value ? on : off;
            Changed?.Invoke(value);
        }
    }
    public Action<bool>? Changed { private get; set; }

    protected internal override void OnReleased(bool inside)
    {
        if (inside && Interactable)
            On = !On;
        base.OnReleased(inside);
    }
}
