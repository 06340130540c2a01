namespace Ferrowick;

/// <summary>An upgrade's icon on the background of its tier. A small icon in the corner shows what it increases.</summary>
public sealed class UpgradeIcon : Image
{
    // The icons of the eight slots, matching the upgrades' names.
    static readonly string[] building = ["barrow", "cup", "bucket", "bag", "flag", "moon", "sun", "plaque"];
    static readonly string[] hero = ["stick", "club", "cup", "pan", "mood", "sock", "pot", "last-word"];

    /// <summary>The picture of a tier has an empty margin, which lies outside the icon.</summary>
    const float TierMargin = 7;

    readonly Image tier,
        thing,
        gain;

    public UpgradeIcon(string name, float size)
        : base(name) =>
        Children = [
            tier = new Image("UpgradeBG") { Place = Place.Inside(-TierMargin) },
            thing = new Image("Thing") { Place = Square(size, left: 0.16f, top: 0.14f, side: 0.68f) },
            gain = new Image("Gain") { Place = Square(size, left: 0.64f, top: 0.62f, side: 0.4f) },
        ];

    /// <summary>A square whose measures are shares of the icon's size.</summary>
    static Place Square(float size, float left, float top, float side) => new(size * left, size * top, size * side, size * side);

    /// <summary>In colour once it is bought, grey on the lowest tier while it is on sale, and a lock before that.</summary>
    public void ShowAsOwned(Upgrade upgrade)
    {
        var onSale = upgrade.Offered && !upgrade.Bought;
        tier.Grey = thing.Grey = gain.Grey = onSale;
        if (!upgrade.Bought && !upgrade.Offered)
        {
            tier.Picture = gain.Picture = "";
            thing.Picture = "Images/UI/UpgradeIcons/fundo_bloqueado_upgrade_lamp";
            return;
        }
        Show(upgrade);
        if (onSale)
            tier.Picture = Background(UpgradeTier.T1);
    }

    static string Background(UpgradeTier tier) => $"Kit/tier-{(int)tier + 1}";

    public void Show(Upgrade upgrade)
    {
        tier.Picture = Background(upgrade.tier);
        var effect = upgrade.upgradeEffect.type;
        var rubies = effect is not (UpgradeEffectType.INCREASE_ATK or UpgradeEffectType.INCREASE_ATK_SPEED);
        thing.Picture =
            "Icons/"
            + effect switch
            {
                UpgradeEffectType.INCREASE_TOTAL_RUBI_PROD_PER_AFFECTED_LEVEL => "speech",
                UpgradeEffectType.INCREASE_LOCAL_RUBI_PROD_PER_AFFECTED_LEVEL => upgrade.Slot == 1 ? "hammer" : "clock",
                _ => (rubies ? building : hero)[upgrade.Slot - 1],
            };
        gain.Picture =
            rubies ? "Icons/ruby"
            : effect == UpgradeEffectType.INCREASE_ATK_SPEED ? "Icons/speed"
            : "Icons/sword";
    }

    public void Show(PermanentUpgrade upgrade)
    {
        var (icon, more) = Faces[upgrade.upgradeName];
        Picture = "Kit/panel-inset";
        thing.Picture = "Icons/" + icon;
        gain.Picture = more.Length > 0 ? "Icons/" + more : "";
    }

    /// <summary>For each permanent upgrade its icon, and the small icon for the corner.</summary>
    static readonly Dictionary<string, (string Icon, string More)> Faces = new()
    {
        ["rebirth_up_1"] = ("pickaxe", "ruby"),
        ["rebirth_up_2"] = ("power", "sword"),
        ["rebirth_up_3"] = ("hammer", "coin"),
        ["rebirth_up_4"] = ("skull", "heart"),
        ["rebirth_up_5"] = ("world-boss", "heart"),
        ["rebirth_up_8"] = ("item-pao", "speed"),
        ["rebirth_up_11"] = ("calendar", "next"),
        ["rebirth_up_12"] = ("potion", "clock"),
        ["store_up_1"] = ("bucket", "ruby"),
        ["store_up_2"] = ("barrow", "ruby"),
        ["store_up_3"] = ("pickaxe", "ruby"),
        ["store_up_4"] = ("pan", "sword"),
        ["store_up_5"] = ("sun", "calendar"),
        ["store_up_6"] = ("tear", "plus"),
        ["store_up_7"] = ("moon", "clock"),
        ["store_up_8"] = ("moon", "ruby"),
        ["store_up_9"] = ("cup", "flame"),
        ["store_up_12"] = ("hourglass", "speed"),
        ["store_up_13"] = ("helmet", "moon"),
        ["store_up_14"] = ("horseshoe", "clock"),
        ["store_up_15"] = ("bag", "plus"),
        ["store_up_16"] = ("egg-plain", "clock"),
    };
}
