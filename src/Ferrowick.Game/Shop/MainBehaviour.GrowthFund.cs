namespace Ferrowick;

/// <summary>The growth fund of each land is a pack that is taken once. From then on its days pay.</summary>
public sealed partial class MainBehaviour
{
    static readonly string[] growthPacks = ["growth_pack", "growth_forest", "growth_snow"],
        noGrowthPack = ["growth_pack_not_buied", "growth_pack_not_buied_2", "growth_pack_not_buied_3"];

    public static string GrowthPack(int land) => growthPacks[land];

    public bool HasGrowthPack(int land) => allBuyedIaps.Exists(taken => taken.iapName.Contains(growthPacks[land]));

    public static IEnumerable<GrowthReward> WaitingGrowthRewards(int land) =>
        GrowthRewardItems(land).Where(step => step.Reached(land) && !step.Claimed(land));

    public bool TryClaim(GrowthReward step, int land)
    {
        if (!HasGrowthPack(land))
            return Refuse(noGrowthPack[land]);
        if (!step.TryClaim(land))
            return Refuse(step.Claimed(land) ? "growth_pack_already_claimed" : "growth_pack_cant_clain");
        SaveGameManager.instance?.Save(uploadToCloud: true);
        return true;
    }
}
