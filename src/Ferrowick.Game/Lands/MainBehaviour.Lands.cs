namespace Ferrowick;

/// <summary>What the player has done in each land, by its id. Money and days of a land stand in <see cref="ExpeditionManager"/>.</summary>
public sealed partial class MainBehaviour
{
    public List<int> visitedExpeditions { get; set; } = [];
    public Dictionary<int, bool> expeditionBossDefeated { get; set; } = [];
    public Dictionary<int, BigInteger> expeditionBossLife { get; set; } = []; // what is left of it
    public Dictionary<int, List<int>> claimedExpeditionSimpleRewards { get; set; } = []; // by the day that they ask for
    public Dictionary<int, List<string>> claimedExpeditionBossRewards { get; set; } = [];

    /// <summary>Lives lived in each land, by its name.</summary>
    public Dictionary<string, int> expeditionRebirths { get; set; } = ExpeditionTable.Rows.ToDictionary(land => land.name, _ => 0);
    public int TotalRebirths => expeditionRebirths.Values.Sum();
}
