namespace Ferrowick;

/// <summary>A mount on sale: what it is, what it adds, and its price in coins. Once bought it is ridden at once.</summary>
public sealed class MountItemUI : Image
{
    public const float CardWidth = 414;
    public const float CardHeight = 358;
    const float LightInset = 9;
    const float ButtonInset = 14;
    const float InfoSide = 62;
    const float PowerHeight = 44;

    readonly EffectiveItem reference;
    readonly PriceButton buyButton;
    readonly SceneObject power;
    readonly SceneObject v;

    public MountItemUI(EffectiveItem mount)
        : base(mount.name, "Kit/row")
    {
        reference = mount;
        Place = new(0, 0, CardWidth, CardHeight);
        var buttonPlace = new Place(ButtonInset, 268, CardWidth - 2 * ButtonInset, 76);
        Children =
        [
            new Sunburst(mount.rarity.Light()) { Place = new(LightInset, LightInset, CardWidth - 2 * LightInset, 200) },
            new Image("MountImg", mount.imgPathHigh) { Place = new(94, 14, 226, 190) },
            new Image("MountRarity", mount.rarity.Studs()) { Place = new(18, 20, 110, 24) },
            new RoundButton("Info", "Icons/info", InfoSide)
            {
                Place = Place.At(1, 0, InfoSide, InfoSide, -16, 16),
                Opens = () => MountStatsScreenManager.Show(mount),
            },
            new Text("MountName", Lettering.RowName with { Size = 33 }) { Key = "Misc/" + mount.name, Place = new(20, 212, 240, 50) },
            power = new Chip(
                "Power",
                "Icons/power",
                new Text("MountCPText", Lettering.Chip with { Size = 25 }) { Value = $"+{mount.GetAttr(Attr.CP)}" },
                PowerHeight
            )
            {
                Place = Place.At(1, 0, 124, PowerHeight, -18, 215),
            },
            buyButton = new PriceButton("BuyButton", "Icons/coin") { Place = buttonPlace, Does = TryBuy },
            v = new Image("V", "Kit/cell-done")
            {
                Place = buttonPlace,
                Children =
                [
                    new Image("Check", "Icons/check") { Place = new(94, 12, 50, 50) },
                    new Text("Text", Lettering.Heading with { Colour = Lettering.Better }) { Key = "yours", Place = new(156, 10, 210, 54) },
                ],
            },
        ];
        buyButton.Show("", MainBehaviour.InFull(mount.goldPrice));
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
            Hub.Refuse("not_coins");
            return;
        }
        Hub.Calls.Sound("quando_clica_botao_evolve_construcao_e_heroi");
        Hub.Calls.Won(reference.imgPathHigh, "new_mount_unlocked", $"Misc/{reference.name}");
        UpdateLayout();
    }
}
