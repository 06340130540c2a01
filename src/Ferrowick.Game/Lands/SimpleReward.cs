namespace Ferrowick;

/// <summary>A reward of a region, either for a day that was reached there or for its boss.</summary>
/// <param name="dayToReach">the save remembers a claimed day reward by this, so no two of a region may share it</param>
/// <param name="priority">picks the look of its cell: 0 for an ordinary reward, 1 for a large one</param>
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
