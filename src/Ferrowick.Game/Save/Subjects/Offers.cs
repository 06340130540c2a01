namespace Ferrowick;

/// <summary>The deadlines of the treasure offers.</summary>
public sealed partial class SaveFile
{
    delegate void Offer(string id, ref DateTime ends);

    void EachOffer(Offer offer)
    {
        offer("stolen_treasure_1", ref stolenTreasure1);
        offer("stolen_treasure_2", ref stolenTreasure2);
        offer("stolen_treasure_3", ref stolenTreasure3);
        offer("stolen_treasure_4", ref stolenTreasure4);
        offer("stolen_treasure_5", ref stolenTreasure5);
        offer("stolen_treasure_1_forest", ref stolenTreasure1Forest);
        offer("stolen_treasure_2_forest", ref stolenTreasure2Forest);
        offer("stolen_treasure_4_forest", ref stolenTreasure4Forest);
        offer("stolen_treasure_1_snow", ref stolenTreasure1Snow);
        offer("stolen_treasure_2_snow", ref stolenTreasure2Snow);
        offer("stolen_treasure_4_snow", ref stolenTreasure4Snow);
        offer("dark_treasure_1", ref darkTreasure1);
        offer("dark_treasure_2", ref darkTreasure2);
        offer("dark_treasure_3", ref darkTreasure3);
        offer("dark_treasure_4", ref darkTreasure4);
        offer("dark_treasure_5", ref darkTreasure5);
        offer("champion_treasure_1", ref championTreasure1);
        offer("champion_treasure_2", ref championTreasure2);
        offer("champion_treasure_3", ref championTreasure3);
        offer("champion_treasure_4", ref championTreasure4);
    }

    void TakeOffers()
    {
        EachOffer((string id, ref DateTime ends) => ends = Hub.offerEnds.GetValueOrDefault(id));
        stolenTreasure1SecondTry = Hub.stolenTreasure1SecondTry;
        darkTreasure1SecondTry = Hub.darkTreasure1SecondTry;
        darkTreasure2SecondTry = Hub.darkTreasure2SecondTry;
    }

    void GiveOffers()
    {
        EachOffer((string id, ref DateTime ends) => Hub.offerEnds[id] = ends);
        Hub.stolenTreasure1SecondTry = stolenTreasure1SecondTry;
        Hub.darkTreasure1SecondTry = darkTreasure1SecondTry;
        Hub.darkTreasure2SecondTry = darkTreasure2SecondTry;
    }
}
