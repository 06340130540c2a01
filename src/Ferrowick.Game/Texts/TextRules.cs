namespace Ferrowick;

/// <summary>
/// The texts that follow from rules: an upgrade is called owner + thing ("Berta's tea break"), where the thing depends on the slot,
/// and the stars of a hero share one name. The words themselves stand in the files of each language under "Rules/".
/// </summary>
public static partial class TextRules
{
    const int FirstPairedSlot = 1, SecondPairedSlot = 6;        // there a bought hero works for a building

    public static Texts Open() => new(Path.Combine(AppContext.BaseDirectory, "assets", "Texts"), Compose);

    public static string? Compose(string key, IReadOnlyDictionary<string, string> written) => key.Split('/') switch
    {
        ["Upgrades", [.. var prefix, '_', 'u', 'p', '_', >= '1' and <= '8' and var slot]] => UpgradeName(prefix, slot - '0', written),
        ["Upgrades", [.. var prefix, '_', 'e', 'f', '_', >= '1' and <= '8' and var slot]] => UpgradeEffect(prefix, slot - '0', written),
        ["Heroes", var name] => written.GetValueOrDefault("Heroes/" + WithoutStars(name)),
        _ => null,
    };

    /// <summary>Everything that upgrades are called and do.</summary>
    public static IEnumerable<string> UpgradeKeys =>
        from prefix in (string[])[Player, .. Heroes.Keys, .. Buildings.Keys]
        from kind in (string[])["up", "ef"]
        from slot in Enumerable.Range(1, 8)
        select $"Upgrades/{prefix}_{kind}_{slot}";

    static string WithoutStars(string hero) => hero.EndsWith("_simple") ? hero[..^7] : hero.TrimEnd('1', '2', '3');

    static string? UpgradeName(string prefix, int slot, IReadOnlyDictionary<string, string> written)
    {
        if (prefix == Player) return written[$"Rules/player/{slot}"];
        var (owner, group) = Heroes.TryGetValue(prefix, out var hero) ? (hero, Pairs.ContainsKey(hero) && IsPaired(slot) ? "paired" : "hero")
            : (Buildings.GetValueOrDefault(prefix), "building");
        if (owner == null) return null;
        var name = written["Rules/upgrade_name"].Replace("{owner}", written[$"Rules/owner/{owner}"]).Replace("{thing}", written[$"Rules/{group}/{slot}"]);
        return char.ToUpperInvariant(name[0]) + name[1..];
    }

    static string? UpgradeEffect(string prefix, int slot, IReadOnlyDictionary<string, string> written)
    {
        string effect, building = "";
        int percent;
        if (Buildings.TryGetValue(prefix, out var owner))
            (effect, percent) = ("rubies", (owner == "anao" ? DwarfRubies : Rubies)[slot - 1]);
        else if (prefix == Player && IsPaired(slot))
            (effect, percent) = ("all_per_level", 1);
        else if (!Heroes.TryGetValue(prefix, out var hero) && prefix != Player)
            return null;
        else if (hero != null && IsPaired(slot) && Pairs.TryGetValue(hero, out var paired))
            (effect, percent, building) = ("one_per_level", 1, written["Buildings/" + paired]);
        else
            (effect, percent) = slot is 3 or 7 ? ("speed", 20) : ("damage", 100);
        return written[$"Rules/effect/{effect}"].Replace("{percent}", $"{percent}").Replace("{building}", building);
    }

    static bool IsPaired(int slot) => slot is FirstPairedSlot or SecondPairedSlot;
}
