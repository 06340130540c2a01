namespace Ferrowick;

/// <summary>What the player reads of a hero chest: its name, and how often each rarity is in it. The draw itself has <see cref="ChestTable"/>.</summary>
public static class ChestOdds
{
    static readonly string[] names = ["common_chest", "rare_chest", "legendary_chest"];

    static readonly string[][] rates = // by chest and rarity
    [
        ["69%", "25%", "5.5%", "0.5%", "0.000001%"],
        ["55%", "32%", "11.5%", "1.5%", "0.0001%"],
        ["40%", "35%", "20%", "5%", "0.01%"],
    ];

    /// <summary>Key of its name.</summary>
    public static string Name(ChestType chest) => names[(int)chest];

    /// <summary>Nobody tells how rare a legend is to those who have never met him.</summary>
    public static string Shown(ChestType chest, Rarity rarity, bool owned) =>
        rarity == Rarity.LENDARIO && !owned ? "??%" : rates[(int)chest][(int)rarity];
}
