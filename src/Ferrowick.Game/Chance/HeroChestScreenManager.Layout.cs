using SkiaSharp;

namespace Ferrowick;

/// <summary>The chest at the left and its chances at the right; standing, one below the other.</summary>
public sealed partial class HeroChestScreenManager
{
    static readonly (string Key, string Icon, string[] Chances, string Sure, int Within)[] kinds =
    [
        ("common_chest", "Icons/chest-wood", ["69%", "25%", "5.5%", "0.5%"], "", 0),
        ("rare_chest", "Icons/chest-silver", ["55%", "32%", "11.5%", "1.5%"], "super_rare_hero_gua", 15),
        ("legendary_chest", "Icons/chest-gold", ["40%", "35%", "20%", "5%"], "ultra_rare_hero_gua", 30),
    ];

    static float Across => Wide ? 1300 : 1000;
    static float Down => Wide ? 850 : 1330;

    readonly Text[] fragmentsText;
    readonly Image[] chests;
    readonly Slider sure;
    readonly Text sureText, openCountSummon, costText, oldCostText;
    readonly PushButton openCountSwitch, summon;
    readonly IconButton video;
    readonly Image offText, alert, coin;

    HeroChestScreenManager(ChestType chest) : base("HeroChestScreen", kinds[(int)chest].Key, Across, Down)
    {
        chestType = chest;
        var kind = kinds[(int)chest];
        var (side, right, top) = Wide ? (470f, 574f, 82f) : (440f, Margin, 560f);
        var (width, below) = (Across - right - Margin, Wide ? 574f : 1040f);
        var all = Across - 2 * Margin;
        Rarity[] rarities = [Rarity.NORMAL, Rarity.RARO, Rarity.SUPER_RARO, Rarity.ULTRA_RARO];
        Content =
        [
            new SceneObject("Window")
            {
                Place = new(Wide ? Margin : (Across - side) / 2, 82, side, side),
                Children =
                [
                    new Sunburst(Type.Gold) { Place = Place.Inside(8) },
                    .. chests = [.. Enumerable.Range(0, Many).Select(i => new Image("Chest", kind.Icon))],
                    new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
                ],
            },
            new Text("Inside", Type.Heading with { Size = 36 }) { Key = "what_inside", Place = new(right + 4, top, 400, 52) },
            new Text("Have", Type.Remark with { Size = 28, Align = Align.Right }) { Key = "you_have", Place = new(right + width - 220, top + 4, 200, 46) },
            .. rarities.Select((rarity, i) => new Image("Row", "Kit/row")
            {
                Place = new(right, top + 62 + i * 98, width, 86),
                Children =
                [
                    new Image("Studs", rarity.Studs()) { Place = new(20, 28, 100, 22) },
                    new Text("Rarity", Type.RowName with { Size = 33 }) { Key = rarity.Key(), Place = new(138, 14, 230, 52) },
                    new Text("Rate", Type.RowName with { Size = 36, Colour = Type.Better, Align = Align.Right }) { Value = kind.Chances[i], Place = new(width - 320, 14, 136, 52) },
                    new Image("Fragment", rarity.Fragment()) { Place = new(width - 154, 16, 46, 46) },
                    new Text("Fragments", Type.RowName) { Place = new(width - 98, 14, 84, 52) },
                ],
            }),
            new Image("Guaranteed", "Kit/panel-inset")
            {
                Place = new(Margin, below, all, 70),
                Active = kind.Within > 0,
                Children =
                [
                    new Text("GuaranteedText", Type.Body with { Size = 30, Align = Align.Left, Wrap = false }) { Value = World.Current.Texts["ur_guaranteed"].Replace("chest_type_hero", World.Current.Texts[kind.Sure]), Place = new(22, 8, all * 0.46f, 52) },
                    sure = new Slider("Progress", "Kit/bar-track", "Kit/bar-fill-gold", 6) { Max = Math.Max(1, kind.Within), Place = new(all * 0.5f, 12, all * 0.5f - 20, 46), Children = [sureText = new Text("Count", Type.Progress with { Size = 30 }) { Place = Place.Fill }] },
                ],
            },
            openCountSwitch = new PushButton("OpenCountSwitch", "brown", Type.Main with { Size = 38 }) { Place = new(Margin, Down - 172, 330, 122), Pressed = OpenQuantitySwitch, Active = kind.Within > 0 },
            summon = new PushButton("Summon", "green") { Place = new(Margin + 350, Down - 172, all - 350, 122), Pressed = Summon, Active = kind.Within > 0 },
            video = new IconButton("SummonForVideo", "gold", "Icons/video", "free", 46) { Place = new(Margin + 150, Down - 172, all - 300, 122), Pressed = Summon, Active = kind.Within == 0 },
        ];
        fragmentsText = [.. board.Children.Where(row => row.Name == "Row").Select(row => (Text)row.Find("Fragments")!)];
        openCountSwitch.Add(alert = new Image("Alert", "Kit/badge") { Place = new(300, -10, 40, 40) });
        var pay = all - 350;
        summon.Add(new Image("Chest", kind.Icon) { Place = new(28, 18, 80, 80) });
        summon.Add(openCountSummon = new Text("OpenCount", Type.Title with { Align = Align.Left }) { Place = new(116, 20, 110, 72) });
        summon.Add(coin = new Image("Coin", "Icons/coin") { Place = new(pay - 326, 26, 62, 62) });
        summon.Add(costText = new Text("CostText", Type.Title with { Size = 56, Align = Align.Left }) { Place = new(pay - 256, 18, 120, 76) });
        summon.Add(offText = new Image("Off", "Kit/badge-count") { Place = new(pay - 96, -18, 104, 44), Children = [new Text("Text", Type.Small) { Value = "-20%", Place = Place.Inside(4) }] });
        summon.Add(oldCostText = new Text("OldCost", Type.Price with { Size = 36 }) { Place = new(pay - 132, 36, 100, 44) });
        oldCostText.Add(new Plain("Line", new(0xE0, 0x24, 0x4E)) { Place = new(10, 22, 80, 6) });
    }

    void UpdateLayout()
    {
        var kind = kinds[(int)chestType];
        var many = openCount > 1;
        for (var i = 0; i < fragmentsText.Length; i++) fragmentsText[i].Value = MainBehaviour.FormatNumber(Hub.Fragments((Rarity)i), true, false);
        for (var i = 0; i < chests.Length; i++) Stand(chests[i], i, many);
        sure.Value = chestType == ChestType.Rare ? Hub.totalRareChestsOpenedWithoutSuperRare : Hub.totalLegendaryChestsOpenedWithoutUltraRare;
        sureText.Value = $"{sure.Value}/{kind.Within}";
        openCountSwitch.label.Value = $"{World.Current.Texts["open"].ToUpper(World.Current.Texts.Culture)} ×{(many ? 1 : Many)}";
        var price = MainBehaviour.ChestPrice(chestType, openCount);
        var payable = Hub.gold >= price;
        (openCountSummon.Value, costText.Value) = ($"×{openCount}", $"{price}");
        (summon.Face, coin.Grey, costText.Colour) = (payable ? "green" : "grey", !payable, payable ? SKColors.White : Type.Refused);
        video.Face = Hub.canClaimCommonChest ? "gold" : "grey";
        (offText.Active, oldCostText.Active) = (many, many);
        oldCostText.Value = $"{MainBehaviour.ChestPrice(chestType, 1) * openCount}";
        alert.Active = !many && World.Current.Device.Preferences.Get(SeenOffer, 0) == 0;
    }

    /// <summary>One large chest; or five, the last in front.</summary>
    void Stand(Image chest, int i, bool many)
    {
        var side = chests[0].Parent!.Place.Width;
        var (x, y, size) = !many ? (0, 0.02f, 0.66f) : i switch { 0 => (-0.2f, -0.1f, 0.36f), 1 => (0.2f, -0.1f, 0.36f), 2 => (-0.3f, 0.15f, 0.38f), 3 => (0.3f, 0.15f, 0.38f), _ => (0, 0.06f, 0.5f) };
        chest.Active = many || i == Many - 1;
        chest.Place = Place.At(0.5f, 0.5f, size * side, size * side, x * side, y * side);
    }
}
