namespace Ferrowick;

/// <summary>A button with an icon before its word. Both stand in the middle together.</summary>
sealed class IconButton : PushButton
{
    readonly Image icon;
    readonly float side;
    (float, float) seen;

    public IconButton(string name, string colour, string icon, string key, float size = 36)
        : base(name, colour, Type.Button with { Size = size }, key)
    {
        side = size * 1.25f;
        label.Place = new(16 + side, 6, -32 - side, -24) { Anchors = new(0, 0, 1, 1) };
        Add(this.icon = new Image("Icon", icon));
    }

    public static IconButton Take(string pack, float size = 36) =>
        new("Take", "green", "Icons/gift", "take", size) { Clicked = () => ShopScreenManager.BuyIap(pack) };

    protected override void OnFrame()
    {
        base.OnFrame();
        var now = (label.Ink.X, Width);
        if (now == seen)
            return;
        seen = now;
        icon.Place = new((Width + side - label.Ink.X) / 2 - side - 8, (Height - side) / 2 - 5, side, side);
    }
}

/// <summary>Says that the first one holds more.</summary>
sealed class FirstTime : Image
{
    readonly string pack;

    /// <param name="width">of the card on whose edge it sits</param>
    public FirstTime(string pack, float width, bool small = false)
        : base("FirstTime", "Kit/badge-count")
    {
        this.pack = pack;
        Place = small ? new(width - 144, -24, 58, 40) : new((width - 190) / 2, -20, 190, 40);
        Children =
        [
            small
                ? new Text("Text", Type.Small) { Value = "×2", Place = Place.Inside(3) }
                : new Text("Text", Type.Small with { Size = 24 })
                {
                    Key = "first_time",
                    Upper = true,
                    Place = Place.Inside(3),
                },
        ];
    }

    public void UpdateLayout() => Active = Hub.FirstBuy(pack);
}

/// <summary>A pumpkin on the corner of a pack that holds more during a feast.</summary>
sealed class FeastMark : Image
{
    public FeastMark()
        : base("FeastMark", "Icons/pumpkin") => Place = new(-14, -22, 48, 48);
}

/// <summary>All that is in a pack, as icons with their numbers: a few side by side, more in lines.</summary>
sealed class GoodsTable : SceneObject
{
    /// <param name="asTimes">amounts read "x200", not "200"</param>
    public GoodsTable(IReadOnlyList<Good> goods, float width, float height, bool asTimes = false)
        : base("Goods")
    {
        var columns =
            goods.Count <= 3 || (width > 500 && goods.Count < 6) ? goods.Count
            : width > 400 ? 4
            : goods.Count == 4 ? 2
            : 3;
        var (across, down) = (width / columns, height / ((goods.Count + columns - 1) / columns));
        var beside = down < 80 && goods.Count <= 3;
        var icon = beside ? Math.Min(56, down) : Math.Min(across * 0.7f, Math.Min(104, down * 0.58f));
        var letters = beside ? 31 : Math.Clamp(down * 0.3f, 24, 36);
        var above = beside ? 0 : Math.Max(0, down - icon - letters * 1.3f) / 2;
        for (var i = 0; i < goods.Count; i++)
        {
            var missing = columns - Math.Min(columns, goods.Count - i / columns * columns); // the last line stands in the middle
            var (x, y) = ((i % columns + missing / 2f) * across, i / columns * down);
            Add(
                new Image("Icon", goods[i].Picture)
                {
                    Place = beside
                        ? new(x + across / 2 - icon - 4, y + (down - icon) / 2, icon, icon)
                        : new(x + (across - icon) / 2, y + above, icon, icon),
                }
            );
            Add(
                new Text("Amount", Type.RowName with { Size = letters, Align = beside ? Align.Left : Align.Centre })
                {
                    Value = asTimes ? $"x{goods[i].amount}" : goods[i].Number,
                    Place = beside
                        ? new(x + across / 2 + 4, y, across / 2 - 4, down)
                        : new(x + 2, y + above + icon, across - 4, letters * 1.3f),
                }
            );
        }
    }
}
