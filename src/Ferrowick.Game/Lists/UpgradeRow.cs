namespace Ferrowick;

/// <summary>What the rows of all kinds of upgrades share: a picture, a name, what it changes, and the burst when one is bought.</summary>
public abstract class UpgradeRow : ListRow
{
    readonly string currency;
    protected readonly UpgradeIcon icon;
    protected readonly Text descText;
    protected readonly float left;

    protected UpgradeRow(string name, MainScreens list, string currency, float? height = null) : base(name, list, currency, height)
    {
        this.currency = currency;
        var size = Place.Height - 2 * Edge - 4;
        left = Edge + size + Gap + 4;
        Add(icon = new UpgradeIcon("Upgrade", size) { Place = new(Edge, Edge, size, size) });
        Add(descText = new Text("DescText", Type.Remark with { Size = 27 }));
        (alert.Place, alert.Index) = (new(Edge - 9, Edge - 9, 34, 34), Children.Count);
    }

    /// <summary>The numbers stand out.</summary>
    public static string Loud(string text) => text.Replace("<color", "<b><color").Replace("</color>", "</color></b>");

    protected void Celebrate()
    {
        if (!Running || !InView || Hub.Sleeping) return;
        Shine();
        MainCanvas.instance!.Explosion(buyButton, currency, 14);
    }
}
