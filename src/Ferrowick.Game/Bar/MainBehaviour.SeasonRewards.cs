namespace Ferrowick;

/// <summary>What a season pays for each rank. Its lists know fewer kinds of reward than letters and packs do.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>What comes in numbers, among the names that a season's lists know.</summary>
    // csharpier-ignore
    static readonly string[] seasonGoods =
    [
        "gold", "total_gold", "rubi", "lagrima", "total_lagrima", "boss_horn", "fragment_n", "fragmento_r", "fragmento_sr", "fragmento_ur",
        "bau_normal", "bau_raro", "bau_lendario", "golden_d_dice", "iap_level",
    ];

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
            GiveAchievement(name);
        else if (travellerItems.ContainsKey(name))
            itemsCount[name] = 1;
        else
            GrantSeasonGoods(name, quantity);
    }

    void GrantSeasonGoods(string name, int quantity)
    {
        if (!seasonGoods.Contains(name))
            return;
        // Rubies come with a second shower on top of their own.
        if (name == "rubi")
            Calls.WinEffect(name, FlyingIcons);
        GiveGoods(name, quantity);
    }
}
