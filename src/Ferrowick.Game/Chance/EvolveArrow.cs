namespace Ferrowick;

/// <summary>The arrow beside a bar of fragments or orbs: grey while the bar is short, green and hopping once it is full.</summary>
sealed class EvolveArrow() : Image("Arrow", "Icons/upgrade")
{
    const float HopHeight = 10;
    const float HopsPerSecond = 2;

    public bool Full
    {
        get => !Grey;
        set => Grey = !value;
    }

    protected override void OnFrame()
    {
        var hop = (float)Math.Abs(Math.Sin(World.Current.Real.Now * HopsPerSecond * Math.PI));
        Shift = new(0, Full ? HopHeight * hop : 0);
    }
}
