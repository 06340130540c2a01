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
                    ? Translate("mount_beside_capital")
                    : Translate("mount_on_map", KingdomMap.StepsBetween(KingdomMap.Place(stable.Cell), KingdomMap.Capital))
            );
        if (Array.Find(CPReward.Rows, reward => reward.item.name == mount) is { } reward)
            return ("Icons/power", Translate("mount_for_power", MainBehaviour.InFull(reward.minCPToReach)));
        if (Array.Find(GrowthReward.Rows[Forest], step => step.items.Any(item => item.itemName == mount)) is { } step)
            return ("Icons/growth", Translate("mount_in_forest_fund", step.dayToReach));
        return ("Icons/gift", Translate("mount_from_witch"));
    }
}
