namespace Ferrowick;

/// <summary>
/// The name of a hero chest and the odds shown for it. They are fixed texts; the real weights are in <see cref="ChestTable"/>.
/// </summary>
public static class ChestOdds
{
    static readonly string[] names = ["common_chest", "rare_chest", "legendary_chest"];

    /// <summary>By chest and rarity.</summary>
    static readonly string[][] rates =
    [
        ["69%", "25%", "5.5%", "0.5%", "0.000001%"],
        ["55%", "32%", "11.5%", "1.5%", "0.0001%"],
        ["40%", "35%", "20%", "5%", "0.01%"],
    ];

    /// <summary>The text key of its name.</summary>
    public static string Name(ChestType chest) => names[(int)chest];

    /// <summary>The chance of a legendary hero stays hidden until the player owns him.</summary>
    public static string Shown(ChestType chest, Rarity rarity, bool owned) =>
        rarity == Rarity.LENDARIO && !owned ? "??%" : rates[(int)chest][(int)rarity];
}
