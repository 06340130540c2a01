using SkiaSharp;

namespace Ferrowick;

/// <summary>How a rarity is shown, everywhere in the same order: its colour, its studs, its badge, its fragment, its name.</summary>
public static class Rarities
{
    static readonly string[] frames = ["common", "uncommon", "rare", "epic", "legendary"],
        fragments = ["stone", "jade", "azure", "violet", "amber"],
        badges = ["normal", "rare", "super", "ultra", "legendary"],
        names = ["n_item", "r_item", "sr_item", "ur_item", "le_item"];
    static readonly SKColor[] lights =
    [
        new(0xB9, 0xB5, 0xC9),
        new(0x8F, 0xD1, 0x4F),
        new(0x5F, 0xB0, 0xF0),
        new(0xA0, 0x68, 0xE8),
        new(0xFF, 0xC8, 0x3D),
    ];

    public static string Frame(this Rarity rarity) => "Kit/frame-" + frames[(int)rarity];

    public static string Studs(this Rarity rarity) => "Kit/frame-studs-" + frames[(int)rarity];

    public static string Badge(this Rarity rarity) => "Icons/rarity-" + badges[(int)rarity];

    public static string Fragment(this Rarity rarity) => "Icons/fragment-" + fragments[(int)rarity];

    /// <summary>The key of the rarity's name.</summary>
    public static string Key(this Rarity rarity) => names[(int)rarity];

    /// <summary>"120 / 300", with the first number red while it is too small and green once it is enough.</summary>
    public static string FragmentProgress(this Rarity rarity)
    {
        var have = Hub.Fragments(rarity);
        var need = MainBehaviour.FragmentToEvolve(rarity);
        return $"<color={(have < need ? "#FF8A8A" : "#B4E87A")}>{have}</color> / {need}";
    }

    public static SKColor Light(this Rarity rarity) => lights[(int)rarity];
}
