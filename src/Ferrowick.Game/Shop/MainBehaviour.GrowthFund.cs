namespace Ferrowick;

/// <summary>
/// Each region has a growth fund: a pack that is taken once, after which each of its steps can be claimed when its day is reached.
/// </summary>
public sealed partial class MainBehaviour
{
    // The steps that the player has claimed, by their days
    public List<int> claimedGrowthRewards { get; set; } = [];
    public List<int> claimedGrowthRewardsForest { get; set; } = [];
    public List<int> claimedGrowthRewardsSnow { get; set; } = [];

    public static IReadOnlyList<GrowthReward> GrowthRewardItems(int region) => GrowthReward.Rows[region is 1 or 2 ? region : 0];

    public List<int> ClaimedGrowthRewards(int region) =>
        region switch
        {
            1 => claimedGrowthRewardsForest,
            2 => claimedGrowthRewardsSnow,
            _ => claimedGrowthRewards,
        };

    // By region: the fund's pack, and the toast for a claim without it.
    static readonly string[] growthPacks = ["growth_pack", "growth_forest", "growth_snow"];
    static readonly string[] noGrowthPack = ["growth_pack_not_buied", "growth_pack_not_buied_2", "growth_pack_not_buied_3"];

    const string GrowthHintSeen = "rarirev_growth";

    /// <summary>The days of the fund's steps that the player has reached, and whether he has opened the fund since.</summary>
    public Dictionary<int, bool> growthRewardSeeItems { get; set; } = [];

    public bool HasNewGrowthRewards => growthRewardSeeItems.ContainsValue(false);

    /// <summary>The hint hand may still point at the fund: it has never been opened on this machine.</summary>
    public bool growthPrefsState => World.Current.Device.Preferences.Get(GrowthHintSeen, 0) == 0;

    public void SetGrowthTutorialTrue()
    {
        if (growthPrefsState)
            World.Current.Device.Preferences.Set(GrowthHintSeen, 1);
    }

    public void NoteReachedGrowthRewards()
    {
        foreach (var step in GrowthRewardItems(Lands.CurrentExpedition))
            if (step.Reached(Lands.CurrentExpedition))
                growthRewardSeeItems.TryAdd(step.dayToReach, false);
    }

    /// <summary>Marks all reached steps as seen, which puts out the dot on the fund's button.</summary>
    public void SeeGrowthRewards()
    {
        NoteReachedGrowthRewards();
        foreach (var day in growthRewardSeeItems.Keys.ToList())
            growthRewardSeeItems[day] = true;
    }

    public static string GrowthPack(int region) => growthPacks[region];

    public bool HasGrowthPack(int region) => allBuyedIaps.Exists(taken => taken.iapName.Contains(growthPacks[region]));

    public static IEnumerable<GrowthReward> WaitingGrowthRewards(int region) =>
        GrowthRewardItems(region).Where(step => step.Reached(region) && !step.Claimed(region));

    public bool TryClaim(GrowthReward step, int region)
    {
        if (!HasGrowthPack(region))
            return Refuse(noGrowthPack[region]);
        if (!step.TryClaim(region))
            return Refuse(step.Claimed(region) ? "growth_pack_already_claimed" : "growth_pack_cant_clain");
        SaveGameManager.instance?.Save(uploadToCloud: true);
        return true;
    }
}
