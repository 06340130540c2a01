namespace Ferrowick;

/// <summary>What the rows of all kinds of upgrades share: a picture, a name and what it changes.</summary>
public abstract class UpgradeRow : ListRow
{
    /// <summary>The icon's picture reaches beyond its box, so the box is this much smaller than its room.</summary>
    const float IconSlack = 4;
    const float NoteHeight = 36;
    const float NoteMargin = 20;

    // The plate with the level lies on the lower left corner of the icon.
    const float PlateOverlap = 24;
    const float PlateShare = 0.72f;

    protected readonly UpgradeIcon icon;
    protected readonly Text descText;
    protected readonly float left;

    protected UpgradeRow(string name, MainScreens list, string currency, float? height = null)
        : base(name, list, currency, height)
    {
        var size = Place.Height - 2 * Edge - IconSlack;
        left = Edge + size + IconSlack + Gap;
        PictureArea = new(Edge, Edge, size, size);
        Add(icon = new UpgradeIcon("Upgrade", size) { Place = PictureArea });
        Add(descText = new Text("DescText", Lettering.Remark with { Size = 27 }));
    }

    protected override SceneObject Face => icon;

    /// <summary>Makes the coloured parts of a text bold.</summary>
    public static string Loud(string text) => text.Replace("<color", "<b><color").Replace("</color>", "</color></b>");

    /// <summary>Shows a purchase, and celebrates it if it reached a level that doubles the effect.</summary>
    public void Grow(int levels, bool doubled)
    {
        Grow(levels);
        if (doubled)
            Celebrate("×2");
    }

    /// <summary>For an upgrade without a bar: a small plate that says its level.</summary>
    protected Text AddLevelPlate()
    {
        var level = new Text("LvlText", Lettering.Small with { Size = 19 }) { Place = Place.Inside(left: 2, top: 0, right: 2, bottom: 0) };
        icon.Add(
            new Image("Level", "Kit/chip")
            {
                Place = new(-4, icon.Place.Height - PlateOverlap, icon.Place.Width * PlateShare, 30),
                Children = [level],
            }
        );
        return level;
    }

    /// <summary>For an upgrade that doubles with every tenth level: a bar that shows how far that is.</summary>
    protected LevelBar AddLevelBar() => Add(new LevelBar("BuyProgressBar") { Place = LevelBarPlace(left) });

    /// <summary>Puts a longer text below the level bar, across the whole row, which grows for it.</summary>
    protected void PutBelow(Text note)
    {
        note.Place = Across.Of(RowHeight - Edge, NoteHeight, NoteMargin);
        Place = Place with { Height = RowHeight + NoteHeight };
    }
}
