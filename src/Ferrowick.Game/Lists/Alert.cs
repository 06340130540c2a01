namespace Ferrowick;

/// <summary>
/// The two kinds of dots. The red one says that something is new or free, the small golden one with an arrow that it can be afforded.
/// </summary>
public static class Dots
{
    public const string Loud = "Kit/badge";
    public const string Quiet = "Kit/badge-quiet";
}

/// <summary>A dot inside a list. While any is lit, the list's tab shows a dot too, even if the list is hidden.</summary>
public sealed class Alert : Image
{
    public Alert(string name, MainScreens list)
        : base(name, Dots.Loud)
    {
        Active = false;
        MainCanvas.instance!.alerts[(int)list].Add(this);
    }

    /// <summary>It only says that something can be afforded.</summary>
    public bool Quiet
    {
        get => Picture == Dots.Quiet;
        set => Picture = value ? Dots.Quiet : Dots.Loud;
    }
}
