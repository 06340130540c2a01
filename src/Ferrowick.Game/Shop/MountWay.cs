namespace Ferrowick;

/// <summary>How the player comes by a mount that is not for sale yet: a stable on the map, or a present.</summary>
static class MountWay
{
    const int Forest = 1;

    /// <returns>an icon, and the way in the player's language</returns>
    public static (string Icon, string Words) To(string mount)
    {
        if (LandUpgradeTable.Rows.FirstOrDefault(land => land.affected.Split(';').Contains(mount)) is { } stable)
            return (
                "Icons/map",
                KingdomMap.AtCapital(stable)
                    ? Say("mount_beside_capital")
                    : Say("mount_on_map", KingdomMap.StepsBetween(KingdomMap.Place(stable.Cell), KingdomMap.Capital))
            );
        if (Array.Find(CPReward.Rows, reward => reward.item.name == mount) is { } reward)
            return ("Icons/power", Say("mount_for_power", reward.minCPToReach));
        if (Array.Find(GrowthReward.Rows[Forest], step => step.items.Any(item => item.itemName == mount)) is { } step)
            return ("Icons/growth", Say("mount_in_forest_fund", step.dayToReach));
        return ("Icons/gift", Say("mount_from_witch"));
    }

    static string Say(string key, int value = 0) => World.Current.Texts[key].Replace("value", MainBehaviour.InFull(value));
}
