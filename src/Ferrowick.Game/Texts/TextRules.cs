namespace Ferrowick;

/// <summary>
/// The texts that follow from rules: an upgrade is called owner + thing ("Berta's tea break"), where the thing depends on the slot,
/// and the stars of a hero share one name. The words themselves stand in the files of each language under "Rules/".
/// </summary>
public static class TextRules
{
    public static Texts Open() => new(Path.Combine(AppContext.BaseDirectory, "assets", "Texts"), Compose);

    /// <summary>The text for a key that no file holds, or null if no rule makes one.</summary>
    public static string? Compose(string key, IReadOnlyDictionary<string, string> written) =>
        key.Split('/') switch
        {
            ["Upgrades", [.. var prefix, '_', 'u', 'p', '_', >= '1' and <= '8' and var slot]] => UpgradeName(prefix, slot - '0', written),
            ["Upgrades", [.. var prefix, '_', 'e', 'f', '_', >= '1' and <= '8' and var slot]] => UpgradeEffect(prefix, slot - '0', written),
            ["Territorios", var land] => MainBehaviour.landUpgrades.TryGetValue(land, out var row) ? LandText(row, written) : null,
            ["Heroes", var name] => written.GetValueOrDefault("Heroes/" + WithoutStars(name)),
            _ => null,
        };

    /// <summary>The description of a land's bonus, for the bonuses that many lands share.</summary>
    static string LandText(LandUpgrade land, IReadOnlyDictionary<string, string> written)
    {
        if (written.TryGetValue("Buildings/" + land.affected, out var building))
            return written["Rules/land/start"].Replace("{building}", building);
        if (land.affected == "")
            return written["Rules/land/pickaxe"];
        return written.GetValueOrDefault("Rules/land/" + land.affected) ?? written["Rules/land/mount"];
    }

    static string WithoutStars(string hero) => hero.EndsWith("_simple") ? hero[..^"_simple".Length] : hero.TrimEnd('1', '2', '3');

    static string? UpgradeName(string prefix, int slot, IReadOnlyDictionary<string, string> written)
    {
        if (Owner(prefix) is not { } owner)
            return null;
        if (owner.Key == "player")
            return written[$"Rules/player/{slot}"];
        var group =
            owner.IsBuilding ? "building"
            : UpgradeSlots.Effect(owner, slot).affected != owner.Key ? "paired"
            : "hero";
        var name = written["Rules/upgrade_name"]
            .Replace("{owner}", written[$"Rules/owner/{owner.Key}"])
            .Replace("{thing}", written[$"Rules/{group}/{slot}"]);
        return char.ToUpperInvariant(name[0]) + name[1..];
    }

    static string? UpgradeEffect(string prefix, int slot, IReadOnlyDictionary<string, string> written)
    {
        if (Owner(prefix) is not { } owner)
            return null;
        var effect = UpgradeSlots.Effect(owner, slot);
        var rule = effect.type switch
        {
            UpgradeEffectType.INCREASE_RUBI_PROD => "rubies",
            UpgradeEffectType.INCREASE_ATK_SPEED => "speed",
            UpgradeEffectType.INCREASE_ATK => "damage",
            UpgradeEffectType.INCREASE_TOTAL_RUBI_PROD_PER_AFFECTED_LEVEL => "all_per_level",
            _ => "one_per_level",
        };
        return written[$"Rules/effect/{rule}"]
            .Replace("{percent}", $"{effect.increasePercent}")
            .Replace("{building}", written.GetValueOrDefault("Buildings/" + effect.affected));
    }

    static UpgradeTable.Owner? Owner(string prefix) => Array.Find(UpgradeTable.Owners, owner => owner.Prefix == prefix);
}
