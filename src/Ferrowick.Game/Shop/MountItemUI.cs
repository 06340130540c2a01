namespace Ferrowick;

/// <summary>A mount on sale: what it is, what it adds, and its price in coins. Once bought it is ridden at once.</summary>
public sealed class MountItemUI : Image
{
    public const float Across = 414,
        Down = 358;

    readonly EffectiveItem reference;
    readonly PriceButton buyButton;
    readonly SceneObject power,
        v;

    public MountItemUI(EffectiveItem mount)
        : base(mount.name, "Kit/row")
    {
        reference = mount;
        Place = new(0, 0, Across, Down);
        Children =
        [
            new Sunburst(mount.rarity.Light()) { Place = new(9, 9, Across - 18, 200) },
            new Image("MountImg", mount.imgPathHigh) { Place = new(94, 14, 226, 190) },
            new Image("MountRarity", mount.rarity.Studs()) { Place = new(18, 20, 110, 24) },
            new RoundButton("Info", "Icons/info", 62)
            {
                Place = new(Across - 78, 16, 62, 62),
                Opens = () => MountStatsScreenManager.Show(mount),
            },
            new Text("MountName", Type.RowName with { Size = 33 }) { Key = "Misc/" + mount.name, Place = new(20, 212, 240, 50) },
            power = new Chip(
                "Power",
                "Icons/power",
                new Text("MountCPText", Type.Chip with { Size = 25 }) { Value = $"+{mount.GetAttr(Attr.CP)}" },
                44
            )
            {
                Place = new(Across - 142, 215, 124, 44),
            },
            buyButton = new PriceButton("BuyButton", "Icons/coin") { Place = new(14, 268, Across - 28, 76), Pressed = TryBuy },
            v = new Image("V", "Kit/cell-done")
            {
                Place = new(14, 268, Across - 28, 76),
                Children =
                [
                    new Image("Check", "Icons/check") { Place = new(94, 12, 50, 50) },
                    new Text("Text", Type.Heading with { Colour = Type.Better }) { Key = "yours", Place = new(156, 10, 210, 54) },
                ],
            },
        ];
        buyButton.Show("", $"{mount.goldPrice}");
        UpdateLayout();
    }

    public void UpdateLayout()
    {
        v.Active = reference.Has;
        buyButton.Active = !reference.Has;
        power.Active = !reference.Has;
    }

    protected override void OnFrame() => buyButton.Payable = Hub.gold >= reference.goldPrice;

    void TryBuy()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (reference.Has)
            return;
        if (!Hub.TryBuyMount(reference))
        {
            Hub.Calls.Sound(Sfx.Refused);
            Hub.Calls.Warning("not_coins");
            return;
        }
        Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
        MainCanvas.instance!.Explosion(buyButton, "Icons/coin");
        UpdateLayout();
    }
}
