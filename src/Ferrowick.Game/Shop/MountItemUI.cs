using SkiaSharp;

namespace Ferrowick;

/// <summary>A mount on sale: what it is, what it adds, and its price in coins. Once bought it is ridden at once.</summary>
public sealed class MountItemUI : Image
{
    const float LightInset = 9;
    const float InfoSide = 62;
    const float BadgeSide = 66;
    const float CornerInset = 16;

    /// <summary>Room between a mount and the upper and lower edge of its light.</summary>
    const float AirAround = 12;
    const float PowerWidth = 124;
    const float PowerHeight = 44;
    const float PriceSize = 42;

    // Below the light: a line with the name, then the button.
    const float NameGap = 3;
    const float NameHeight = 50;
    const float NameLeft = 18;
    const float NameGapToPower = 6;
    const float ButtonGap = 6;
    const float ButtonHeight = 76;
    const float ButtonInset = 14;

    public static float CardWidth => MainCanvas.Wide ? 405 : 459;
    public static float CardHeight => LightInset + LightHeight + NameGap + NameHeight + ButtonGap + ButtonHeight + ButtonInset;
    static float LightHeight => MainCanvas.Wide ? 192 : 236;
    static float NameTop => LightInset + LightHeight + NameGap;

    /// <summary>Even the longest name fits beside the combat power without narrower letters.</summary>
    static TextStyle NameStyle => Lettering.RowName with { Size = MainCanvas.Wide ? 28 : 33 };
    static Place ButtonPlace => new(ButtonInset, NameTop + NameHeight + ButtonGap, CardWidth - 2 * ButtonInset, ButtonHeight);

    static readonly SKColor Silhouette = new(0x5A, 0x4A, 0x70),
        Dusk = new(0x4A, 0x3E, 0x5E);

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
            .. OnShow(mount, mount.rarity.Light()),
            new RoundButton("Info", "Icons/info", InfoSide)
            {
                Place = Place.At(1, 0, InfoSide, InfoSide, -CornerInset, CornerInset),
                Opens = () => MountStatsScreenManager.Show(mount),
            },
            new Text("MountName", NameStyle)
            {
                Key = "Misc/" + mount.name,
                Place = new(NameLeft, NameTop, CardWidth - NameLeft - NameGapToPower - PowerWidth - CornerInset, NameHeight),
            },
            power = new Chip(
                "Power",
                "Icons/power",
                new Text("MountCPText", Lettering.Chip with { Size = 25 }) { Value = $"+{mount.ShownAttr(Attr.CP)}" },
                PowerHeight
            )
            {
                Place = Place.At(1, 0, PowerWidth, PowerHeight, -CornerInset, NameTop + (NameHeight - PowerHeight) / 2),
            },
            buyButton = new PriceButton("BuyButton", "Icons/coin")
            {
                PriceSize = PriceSize,
                Place = ButtonPlace,
                Does = TryBuy,
            },
            v = Plate.Owned("V", "yours", ButtonPlace, size: 38),
        ];
        buyButton.Show("", MainBehaviour.InFull(mount.goldPrice));
        UpdateLayout();
    }

    /// <param name="light">falls on the mount</param>
    /// <param name="tint">the colour of its silhouette, while the player has not found it</param>
    static SceneObject[] OnShow(EffectiveItem mount, SKColor light, SKColor tint = default)
    {
        // The picture is a square around the mount. A broad mount gets a larger one, up to the badge and the button in the corners.
        var room = LightHeight - 2 * AirAround;
        var breadth = Cast.Composer.WidthToHeight(LookTables.mounts[mount.name]);
        var side = Math.Clamp(room * breadth, room, CardWidth - 2 * (CornerInset + BadgeSide));
        return
        [
            new Sunburst(light) { Place = new(LightInset, LightInset, CardWidth - 2 * LightInset, LightHeight) },
            new Image("MountImg", mount.imgPathHigh)
            {
                Place = new((CardWidth - side) / 2, LightInset + (LightHeight - side) / 2, side, side),
                Tint = tint,
            },
            new Image("MountRarity", mount.rarity.Badge()) { Place = new(CornerInset, CornerInset, BadgeSide, BadgeSide) },
        ];
    }

    /// <summary>The place of a mount that is not for sale yet: only its shape, and how to come by it.</summary>
    public static Image Awaited(EffectiveItem mount)
    {
        var (icon, way) = MountWay.To(mount.name);
        return new(mount.name, "Kit/row-locked")
        {
            Children =
            [
                .. OnShow(mount, Dusk, Silhouette),
                new Text("MountName", NameStyle with { Align = Align.Centre })
                {
                    Key = "Misc/" + mount.name,
                    Place = Across.Of(NameTop, NameHeight, margin: 20),
                },
                Plate.Elsewhere("Where", icon, way, ButtonPlace),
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
