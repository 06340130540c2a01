namespace Ferrowick;

/// <summary>What may follow a common chest: a treasure on offer, or the request to invite a friend. Each comes twice in all.</summary>
public sealed partial class MainBehaviour
{
    const string FirstTreasure = "stolen_treasure_1";

    // After how many common chests each of them comes.
    const int TreasureAfter = 2;
    const int FirstCallAfter = 4;
    const int SecondCallAfter = 20;
    const int TreasureAgainAfter = 25;

    public bool sharedWithFriend { get; set; }
    public bool sharedWithFriendTwo { get; set; }

    /// <summary>Only the first that applies is shown.</summary>
    public void OfferAfterCommonChest()
    {
        if (totalNormalChestsOpened >= TreasureAfter && !WasOffered(FirstTreasure))
            Offer(FirstTreasure);
        else if (totalNormalChestsOpened >= FirstCallAfter && !sharedWithFriend)
        {
            sharedWithFriend = true;
            Calls.AskToShare(1);
        }
        else if (ComesBack(FirstTreasure))
            Offer(FirstTreasure);
        else if (totalNormalChestsOpened >= SecondCallAfter && !sharedWithFriendTwo)
        {
            sharedWithFriendTwo = true;
            Calls.AskToShare(2);
        }
    }
}
