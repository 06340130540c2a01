namespace Ferrowick;

/// <summary>What the player has done in each region, by its id. Its money and days are in <see cref="ExpeditionManager"/>.</summary>
public sealed partial class MainBehaviour
{
    public List<int> visitedExpeditions { get; set; } = [];
    public Dictionary<int, bool> expeditionBossDefeated { get; set; } = [];

    /// <summary>What is left of each boss's life.</summary>
    public Dictionary<int, BigInteger> expeditionBossLife { get; private set; } = [];

    /// <summary>The claimed rewards for days, each named by its day.</summary>
    public Dictionary<int, List<int>> claimedExpeditionSimpleRewards { get; set; } = [];

    /// <summary>The claimed rewards for the boss, each named by its item.</summary>
    public Dictionary<int, List<string>> claimedExpeditionBossRewards { get; set; } = [];

    /// <summary>The number of rebirths in each region, by its name.</summary>
    public Dictionary<string, int> expeditionRebirths { get; private set; } =
        ExpeditionTable.Rows.ToDictionary(region => region.name, _ => 0);
    public int TotalRebirths => expeditionRebirths.Values.Sum();
}
