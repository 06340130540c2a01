namespace Ferrowick;

/// <summary>A red dot inside a list. While one of them is lit, so is the tab's own, whether or not the list can be seen.</summary>
public sealed class Alert : Image
{
    public Alert(string name, MainScreens list)
        : base(name, "Kit/badge")
    {
        Active = false;
        Hub.alerts[(int)list].Add(this);
    }
}
