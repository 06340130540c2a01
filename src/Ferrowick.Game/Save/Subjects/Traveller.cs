namespace Ferrowick;

/// <summary>The time traveller: what he has said, and when he comes again.</summary>
public sealed partial class SaveFile
{
    static FutureTravellerBehaviour Visits => FutureTravellerBehaviour.instance!;

    void TakeTraveller()
    {
        unlockTraveller = Hub.unlockTraveller;
        doubleTraveller = Hub.DoubleTraveller;
        crosspromotionAccept = Hub.followedCrossPromotions.Contains(CrossPromotionScreenType.BRACKENFALL);
        crosspromotionDiscordAccept = Hub.followedCrossPromotions.Contains(CrossPromotionScreenType.DISCORD);
        crosspromotionInstagramdAccept = Hub.followedCrossPromotions.Contains(CrossPromotionScreenType.INSTAGRAM);
        unlockedTravellers = [.. Visits.unlockeds];
        appearedTravellers = [.. Visits.appeareds.Where(visit => visit != Visits.unpaid)];
        travellerMeetsCount = Visits.travellerMeetsCount;
        currentTravellerSpawnTime = Visits.currentTimeToSpawnTraveller;
    }

    void GiveTraveller()
    {
        Hub.unlockTraveller = unlockTraveller;
        Hub.DoubleTraveller = doubleTraveller;
        bool[] followed = [crosspromotionAccept, crosspromotionDiscordAccept, crosspromotionInstagramdAccept];
        Hub.followedCrossPromotions.UnionWith(Enum.GetValues<CrossPromotionScreenType>().Where(type => followed[(int)type]));
        Visits.unlockeds = [.. unlockedTravellers];
        Visits.appeareds = [.. appearedTravellers];
        Visits.travellerMeetsCount = travellerMeetsCount;
        Visits.currentTimeToSpawnTraveller = currentTravellerSpawnTime;

        // The gift of every visit that has taken place is the player's, also if the save does not list it.
        foreach (var visit in TravellerTable.Rows)
            if (visit.giftIcon.Length > 0 && Visits.appeareds.Contains(visit.tag))
                Hub.itemsCount[visit.giftIcon] = 1;
    }
}
