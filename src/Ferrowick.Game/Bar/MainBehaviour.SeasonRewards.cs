namespace Ferrowick;

/// <summary>What a season pays for each rank. Its lists know fewer kinds of reward than letters and packs do.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The season and the rank of each reward that was claimed: "Season_2;C".</summary>
    public List<string> claimedSeasonRewards { get; set; } = [];

    public bool HasClaimedSeasonReward(string season, string rank) => claimedSeasonRewards.Contains(SeasonMarker(season, rank));

    public void ClaimSeasonReward(string season, string rank, IEnumerable<BarReward> rewards)
    {
        claimedSeasonRewards.Add(SeasonMarker(season, rank));
        foreach (var (item, quantity) in rewards)
            World.Current.Try(() => GrantSeasonReward(item.name, quantity), this);
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    static string SeasonMarker(string season, string rank) => $"{season};{rank.ToUpperInvariant()}";

    void GrantSeasonReward(string name, int quantity)
    {
        if (IsGiftHero(name))
            GiveHero(name);
        else if (effectiveItems.TryGetValue(name, out var ride))
        {
            if (ride.slotType == ItemType.MOUNT)
                OwnMount(ride);
        }
        else if (name.Contains(ItemTable.AchievementPrefix))
            ReportAchievement(name);
        else if (travellerItems.ContainsKey(name))
            itemsCount[name] = 1;
        else
            GrantSeasonGoods(name, quantity);
    }

    void GrantSeasonGoods(string name, int quantity)
    {
        switch (name)
        {
            case "rubi":
                // Rubies come with a second shower on top of their own.
                Calls.WinEffect("rubi", Icons);
                RecieveGoods(name, quantity);
                break;
            case "gold" or "total_gold" or "lagrima" or "total_lagrima" or "boss_horn":
            case "bau_normal" or "bau_raro" or "bau_lendario" or "golden_d_dice":
                RecieveGoods(name, quantity);
                break;
            case var _ when GiftFragments.TryGetValue(name, out var rarity):
                AddFragments(rarity, quantity, showWinEffect: false, delayedEffect: false);
                break;
            case "iap_level":
                Packs.AddExp(quantity);
                break;
        }
    }
}
