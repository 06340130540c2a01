namespace Ferrowick;

/// <summary>A red dot inside a list. While any is lit, the list's tab shows a dot too, even if the list is hidden.</summary>
public sealed class Alert : Image
{
    public Alert(string name, MainScreens list)
        : base(name, "Kit/badge")
    {
        Active = false;
        Hub.alerts[(int)list].Add(this);
    }
}
