namespace Ferrowick;

/// <summary>A dot inside a list. While any is lit, the list's tab shows a dot too, even if the list is hidden.</summary>
public sealed class Alert : Dot
{
    public Alert(string name, MainScreens list)
        : base(name) => MainCanvas.instance!.alerts[(int)list].Add(this);
}
