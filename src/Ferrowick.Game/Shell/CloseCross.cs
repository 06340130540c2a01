namespace Ferrowick;

/// <summary>The round button with a cross that closes a screen.</summary>
public sealed class CloseCross : Button
{
    public const float Side = 84;

    public CloseCross(Place place)
        : base("Close", "Kit/close") => Place = place;

    public CloseCross(float x, float y)
        : this(new Place(x, y, Side, Side)) { }

    public override void Click()
    {
        if (Running && Interactable)
            Hub.Calls.Sound(Sfx.Press);
        base.Click();
    }

    /// <summary>Its place on a screen that fills the window.</summary>
    public static Place InTheCorner => Place.At(1, 0, Side, Side, -24, 18);
}
