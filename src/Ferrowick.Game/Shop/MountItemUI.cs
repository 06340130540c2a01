using SkiaSharp;

namespace Ferrowick;

/// <summary>A mount on sale: what it is, what it adds, and its price in coins. Once bought it is ridden at once.</summary>
public sealed class MountItemUI : Image
{
    public const float CardWidth = 414;
    public const float CardHeight = 358;
    const float LightInset = 9;
    const float InfoSide = 62;
    const float PowerHeight = 44;
    static readonly Place buttonPlace = new(14, 268, CardWidth - 28, 76);

    static readonly SKColor Silhouette = new(0x5A, 0x4A, 0x70);

    readonly EffectiveItem reference;
    readonly PriceButton buyButton;
    readonly SceneObject power;
    readonly SceneObject v;

    public MountItemUI(EffectiveItem mount)
        : base(mount.name, "Kit/row")
    {
        reference = mount;
        Place = new(0, 0, CardWidth, CardHeight);
        Children =
        [
            .. OnShow(mount),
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
            v = Plate.Owned("V", "yours", buttonPlace),
        ];
        buyButton.Show("", MainBehaviour.InFull(mount.goldPrice));
        UpdateLayout();
    }

    /// <summary>The mount in the light of its rarity.</summary>
    /// <param name="tint">the colour of its silhouette, while the player has not found it</param>
    static SceneObject[] OnShow(EffectiveItem mount, SKColor tint = default) =>
        [
            new Sunburst(mount.rarity.Light()) { Place = new(LightInset, LightInset, CardWidth - 2 * LightInset, 200) },
            new Image("MountImg", mount.imgPathHigh) { Place = new(72, 6, 270, 204), Tint = tint },
            new Image("MountRarity", mount.rarity.Studs()) { Place = new(18, 20, 110, 24) },
        ];

    /// <summary>The place of a mount that is not for sale yet: only its shape, and where to look for it.</summary>
    public static Image Awaited(EffectiveItem mount)
    {
        var isOnMap = LandUpgradeTable.Rows.Any(land => land.affected.Split(';').Contains(mount.name));
        return new(mount.name, "Kit/row-locked")
        {
            Children =
            [
                .. OnShow(mount, Silhouette),
                new Text("MountName", Lettering.RowName with { Size = 33, Align = Align.Centre })
                {
                    Key = "Misc/" + mount.name,
                    Place = Across.Of(212, 50, margin: 20),
                },
                isOnMap
                    ? Plate.Elsewhere("Where", "Icons/map", "mount_on_map", buttonPlace)
                    : Plate.Elsewhere("Where", "Icons/gift", "mount_as_gift", buttonPlace),
            ],
        };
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
