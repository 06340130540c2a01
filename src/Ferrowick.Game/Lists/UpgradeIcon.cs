namespace Ferrowick;

/// <summary>An upgrade as a picture: the thing that it is called after, and in the corner what it makes more of.</summary>
public sealed class UpgradeIcon : Image
{
    // By slot, as the names are
    static readonly string[] building = ["barrow", "cup", "bucket", "bag", "flag", "moon", "sun", "plaque"];
    static readonly string[] hero = ["stick", "club", "cup", "pan", "mood", "sock", "pot", "last-word"];

    readonly Image thing,
        gain;

    /// <param name="plain">without a plate of its own</param>
    public UpgradeIcon(string name, float size, bool plain = false)
        : base(name, plain ? "" : "Kit/panel-inset") =>
        Children = [
            thing = new Image("Thing") { Place = new(size * 0.09f, size * 0.07f, size * 0.82f, size * 0.82f) },
            gain = new Image("Gain") { Place = new(size * 0.64f, size * 0.62f, size * 0.4f, size * 0.4f) },
        ];

    public bool Dull
    {
        set => thing.Grey = gain.Grey = value;
    }

    /// <summary>None: nobody knows yet what it will be.</summary>
    public void Show(Upgrade? upgrade)
    {
        if (upgrade == null)
        {
            thing.Picture = "Kit/lock";
            gain.Picture = "";
            return;
        }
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
        thing.Picture = "Icons/" + icon;
        gain.Picture = more.Length > 0 ? "Icons/" + more : "";
    }

    // csharpier-ignore
    static readonly Dictionary<string, (string Icon, string More)> Faces = new()
    {
        ["rebirth_up_1"] = ("pickaxe", "ruby"),   ["rebirth_up_2"] = ("power", "sword"),       ["rebirth_up_3"] = ("hammer", "coin"),        ["rebirth_up_4"] = ("skull", "heart"),
        ["rebirth_up_5"] = ("world-boss", "heart"), ["rebirth_up_8"] = ("item-pao", "speed"),  ["rebirth_up_11"] = ("calendar", "next"),     ["rebirth_up_12"] = ("potion", "clock"),
        ["store_up_1"]   = ("bucket", "ruby"),    ["store_up_2"]   = ("barrow", "ruby"),       ["store_up_3"]    = ("pickaxe", "ruby"),      ["store_up_4"]    = ("pan", "sword"),
        ["store_up_5"]   = ("sun", "calendar"),   ["store_up_6"]   = ("tear", "plus"),         ["store_up_7"]    = ("moon", "clock"),        ["store_up_8"]    = ("moon", "ruby"),
        ["store_up_9"]   = ("cup", "flame"),      ["store_up_12"]  = ("hourglass", "speed"),   ["store_up_13"]   = ("helmet", "moon"),       ["store_up_14"]   = ("horseshoe", "clock"),
        ["store_up_15"]  = ("bag", "plus"),       ["store_up_16"]  = ("egg-plain", "clock"),
    };
}
