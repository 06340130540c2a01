namespace Ferrowick;

/// <summary>A step of a region's growth fund: the reward for reaching a day there, given once to a player who owns the fund.</summary>
public sealed record GrowthReward(int dayToReach, params (string itemName, int quantity)[] items)
{
    // csharpier-ignore
    static readonly GrowthReward[] main =
    [
        new(22,     ("gold", 500)),
        new(50,     ("gold", 200)),
        new(100,    ("gold", 200), ("fragment_n", 200)),
        new(150,    ("gold", 200)),
        new(200,    ("gold", 250), ("bau_normal", 1)),
        new(300,    ("gold", 250)),
        new(400,    ("gold", 250), ("fragmento_r", 100)),
        new(500,    ("gold", 300)),
        new(750,    ("gold", 300), ("bau_raro", 1)),
        new(1000,   ("gold", 300)),
        new(1500,   ("gold", 350), ("fragmento_sr", 50)),
        new(2500,   ("gold", 350)),
        new(5000,   ("gold", 350), ("bau_lendario", 1)),
        new(10_000, ("frieren", 1)),
    ];

    /// <summary>By region. Forest and snow differ from the main region in their first, their tenth and their last step.</summary>
    public static readonly GrowthReward[][] Rows = [main, OtherRegion("leaf_wings", "carroca"), OtherRegion("filhopescador", "finger")];

    static GrowthReward[] OtherRegion(string tenth, string last) =>
        [new(22, ("gold", 800)), .. main[1..9], new(1000, (tenth, 1)), .. main[10..13], new(10_000, (last, 1))];

    /// <summary>The day that the player has come to in that region.</summary>
    public static int DaysReached(int region) =>
        Math.Max(Lands.MaxReachedDayExpeditions.GetValueOrDefault(region), region == Lands.CurrentExpedition ? Battle.Day : 0);

    public bool Reached(int region) => DaysReached(region) >= dayToReach;

    public bool Claimed(int region) => Hub.ClaimedGrowthRewards(region).Contains(dayToReach);

    /// <summary>Returns false when there is nothing to claim. The caller checks that the player owns the fund.</summary>
    public bool TryClaim(int region)
    {
        if (!Reached(region) || Claimed(region))
            return false;
        Hub.ClaimedGrowthRewards(region).Add(dayToReach);
        foreach (var (item, quantity) in items)
            MainBehaviour.items[item].RecieveItem(quantity);
        return true;
    }
}
