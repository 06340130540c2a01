namespace Ferrowick;

/// <summary>The time traveller: what he has said, and when he comes again.</summary>
public sealed partial class SaveFile
{
    static FutureTravellerBehaviour Visits => FutureTravellerBehaviour.instance!;

    void TakeTraveller()
    {
        (unlockTraveller, doubleTraveller) = (Hub.unlockTraveller, Hub.DoubleTraveller);
        (unlockedTravellers, appearedTravellers) = ([.. Visits.unlockeds], [.. Visits.appeareds]);
        (travellerMeetsCount, currentTravellerSpawnTime) = (Visits.travellerMeetsCount, Visits.currentTimeToSpawnTraveller);
    }

    void GiveTraveller()
    {
        (Hub.unlockTraveller, Hub.DoubleTraveller) = (unlockTraveller, doubleTraveller);
        (Visits.unlockeds, Visits.appeareds) = ([.. unlockedTravellers], [.. appearedTravellers]);
        (Visits.travellerMeetsCount, Visits.currentTimeToSpawnTraveller) = (travellerMeetsCount, currentTravellerSpawnTime);
        foreach (var visit in TravellerTable.Rows)
            if (visit.giftIcon.Length > 0 && Visits.appeareds.Contains(visit.tag))
                Hub.itemsCount[visit.giftIcon] = 1;
    }
}
