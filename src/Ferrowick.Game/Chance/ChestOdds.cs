using System.Globalization;

namespace Ferrowick;

/// <summary>
/// The name of a hero chest, and the odds of its next draw as shown to the player. The guarantee of the better chests comes on top of them.
/// </summary>
public static class ChestOdds
{
    const string Hidden = "??%";
    static readonly string[] names = ["common_chest", "rare_chest", "legendary_chest"];

    /// <summary>The text key of its name.</summary>
    public static string Name(ChestType chest) => names[(int)chest];

    /// <summary>The chance of any hero of that rarity. That of a legendary hero stays hidden until the player owns one.</summary>
    public static string Shown(ChestType chest, Rarity rarity, bool owned) =>
        rarity == Rarity.LENDARIO && !owned ? Hidden : Percent(Share(chest, hero => Hub.Heroes[hero].rarity == rarity));

    /// <summary>The chance of that one hero. A legendary one's stays hidden until the player owns him.</summary>
    public static string Shown(ChestType chest, string hero) =>
        Hub.Heroes[hero].rarity == Rarity.LENDARIO && !Hub.IsHired(hero) ? Hidden : Percent(Share(chest, other => other == hero));

    /// <summary>Whether he comes out of this chest more often than others of his rarity.</summary>
    public static bool IsLikelier(ChestType chest, Hero hero)
    {
        var weights = ChestTable
            .Of(chest)
            .Where(row => Hub.Heroes[row.Hero].rarity == hero.rarity)
            .ToDictionary(row => row.Hero, row => row.Weight);
        return weights[hero.name] > weights.Values.Min();
    }

    /// <summary>The part of all draws that brings one of these heroes.</summary>
    public static double Share(ChestType chest, Func<string, bool> wanted)
    {
        var drawn = ChestTable.Of(chest).Where(row => Hub.MayBeDrawn(row.Hero)).ToList();
        return drawn.Where(row => wanted(row.Hero)).Sum(row => row.Weight) / (double)drawn.Sum(row => row.Weight);
    }

    /// <summary>With two digits that say something: "62%", "4.9%", "0.015%".</summary>
    static string Percent(double share)
    {
        var percent = 100 * share;
        var decimals = percent > 0 ? Math.Max(0, 1 - (int)Math.Floor(Math.Log10(percent))) : 0;
        return Math.Round((decimal)percent, decimals).ToString("0.######", CultureInfo.InvariantCulture) + "%";
    }
}
