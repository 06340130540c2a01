namespace Ferrowick;

/// <summary>A button with an icon before its word. The two are centred together.</summary>
sealed class IconButton : PushButton
{
    const float IconToLetters = 1.25f;
    const float LabelInset = 16;

    public IconButton(string name, string colour, string icon, string key, float size = 36)
        : base(name, colour, Lettering.Button with { Size = size }, key)
    {
        var iconSide = size * IconToLetters;
        label.Place = new(LabelInset + iconSide, 6, -2 * LabelInset - iconSide, -24) { Anchors = new(0, 0, 1, 1) };
        Add(new Image("Icon", icon) { Components = [new LeadingIcon(label, iconSide)] });
    }

    /// <summary>The button that takes a pack.</summary>
    public static IconButton Take(string pack, float size = 36) =>
        new("Take", "green", "Icons/gift", "take", size) { Clicked = () => ShopScreenManager.BuyIap(pack) };
}

/// <summary>The mark on the upper edge of a card, shown while the pack's first take is still to come.</summary>
sealed class FirstTimeMark : Image
{
    const float MarkHeight = 40;

    readonly string pack;

    /// <param name="isSmall">it reads only "×2"</param>
    public FirstTimeMark(string pack, bool isSmall = false)
        : base("FirstTime", "Kit/badge-count")
    {
        this.pack = pack;
        Place = isSmall ? Place.At(1, 0, 58, MarkHeight, -86, -24) : Place.At(0.5f, 0, 190, MarkHeight, 0, -20);
        var text = isSmall
            ? new Text("Text", Lettering.Small) { Value = "×2" }
            : new Text("Text", Lettering.Small with { Size = 24 }) { Key = "first_time", Upper = true };
        Add(text).Place = Place.Inside(3);
    }

    public void UpdateLayout() => Active = Hub.FirstBuy(pack);
}

/// <summary>A pumpkin on the corner of a pack that holds more during a feast.</summary>
sealed class FeastMark : Image
{
    public FeastMark()
        : base("FeastMark", "Icons/pumpkin") => Place = new(-14, -22, 48, 48);
}

/// <summary>The red dot on the upper right corner of a card.</summary>
sealed class CornerBadge : Dot
{
    /// <param name="overhang">how far it stands above the card</param>
    public CornerBadge(float overhang = 10) => Place = Place.At(1, 0, 38, 38, 8, -overhang);
}
