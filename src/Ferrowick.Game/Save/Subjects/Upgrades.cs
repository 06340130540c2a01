namespace Ferrowick;

/// <summary>The ids of the one-time upgrades, and the levels of the permanent ones.</summary>
public sealed partial class SaveFile
{
    void TakeUpgrades()
    {
        upgrades = [.. Hub.allBuyedUpgrades.Select(upgrade => upgrade.upgradeName)];
        for (var region = 0; region < Hub.rebirthUpgradesExpeditions.Length; region++)
        {
            if (!rebirthUpgradesExpeditions.TryGetValue(region, out var levels))
                rebirthUpgradesExpeditions[region] = levels = [];
            foreach (var upgrade in Hub.rebirthUpgradesExpeditions[region])
                levels[upgrade.upgradeName] = upgrade.level;
        }
        foreach (var upgrade in Hub.rebirthUpgrades)
            rebirthUpgrades[upgrade.upgradeName] = upgrade.level;
        foreach (var upgrade in Hub.storeUpgrades)
            storeUpgrades[upgrade.upgradeName] = upgrade.level;
        firstTimeTravelled = Hub.firstTimeTravelled;
    }

    void GiveUpgrades()
    {
        foreach (var (region, levels) in rebirthUpgradesExpeditions)
            if (region >= 0 && region < Hub.rebirthUpgradesExpeditions.Length)
                SetLevels(Hub.rebirthUpgradesExpeditions[region], levels);
        SetLevels(Hub.storeUpgrades, storeUpgrades);
        foreach (var upgrade in upgrades)
            Hub.LoadUpgrade(upgrade);
        Hub.firstTimeTravelled = firstTimeTravelled;
    }

    static void SetLevels(PermanentUpgrade[] upgrades, Dictionary<string, int> levels)
    {
        foreach (var upgrade in upgrades)
            upgrade.level = Math.Clamp(levels.GetValueOrDefault(upgrade.upgradeName), 0, upgrade.limit > 0 ? upgrade.limit : int.MaxValue);
    }
}
