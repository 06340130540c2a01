namespace Ferrowick;

/// <summary>A present of a land, for a day that was reached there or for its boss.</summary>
/// <param name="dayToReach">also what the save remembers of a present for a day: no two of a land may share it</param>
/// <param name="priority">0 everyday, 1 large</param>
public sealed record SimpleReward(string itemName, int quantity, int dayToReach, int priority = 0)
{
    public Item item => MainBehaviour.items[itemName];

    public bool Claimed(int expeditionID) =>
        Hub.claimedExpeditionSimpleRewards.GetValueOrDefault(expeditionID)?.Contains(dayToReach) ?? false;

    public bool CanClaim(int expeditionID) =>
        !Claimed(expeditionID) && Lands.MaxReachedDayExpeditions.GetValueOrDefault(expeditionID) >= dayToReach;

    public void Claim(int expeditionID)
    {
        Remember(Hub.claimedExpeditionSimpleRewards, expeditionID, dayToReach);
        item.RecieveItem(quantity);
    }

    // For the boss

    public bool ClaimedFromBoss(int expeditionID) =>
        Hub.claimedExpeditionBossRewards.GetValueOrDefault(expeditionID)?.Contains(itemName) ?? false;

    public bool CanClaimFromBoss(int expeditionID) => Lands.expeditions[expeditionID].BossDefeated && !ClaimedFromBoss(expeditionID);

    public void ClaimFromBoss(int expeditionID)
    {
        Remember(Hub.claimedExpeditionBossRewards, expeditionID, itemName);
        item.RecieveItem(quantity);
    }

    static void Remember<T>(Dictionary<int, List<T>> claimed, int expeditionID, T what)
    {
        if (!claimed.TryGetValue(expeditionID, out var list))
            claimed[expeditionID] = list = [];
        list.Add(what);
    }
}
