namespace Ferrowick;

/// <summary>The icon and the word on a tab of the chat or of the console, and the measures of such a tab.</summary>
sealed class TabFace : SceneObject
{
    /// <summary>The space between two tabs.</summary>
    public const float Gap = 4;

    const float LabelLeft = 78;
    const float LabelRight = 20;

    readonly Text label;

    public TabFace(string icon, string key, float tabWidth)
        : base("Face") =>
        Children = [
            new Image("Icon", icon) { Place = new(22, 0, 52, 52) },
            label = new Text("Text", Lettering.Tab) { Key = key, Place = new(LabelLeft, 2, tabWidth - LabelLeft - LabelRight, 48) },
        ];

    public static string TabPicture(bool isChosen) => isChosen ? "Kit/tab-active" : "Kit/tab-inactive";

    /// <summary>The chosen tab is taller: it stands out above the others, and covers the wooden edge of its page.</summary>
    public static Place TabPlace(float x, float width, bool isChosen) => isChosen ? new(x, 0, width, 108) : new(x, 8, width, 88);

    /// <param name="isBarred">the player may not choose the tab, and its word is red</param>
    public void Show(bool isChosen, bool isBarred = false)
    {
        Place = new(0, isChosen ? 20 : 13, 0, 0);
        var style = isChosen ? Lettering.Tab : Lettering.TabAway;
        label.Style = style with { Size = 30, Colour = isBarred ? Lettering.Refused : style.Colour };
    }
}
