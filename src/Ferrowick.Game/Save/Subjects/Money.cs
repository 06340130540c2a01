namespace Ferrowick;

/// <summary>Coins, horns, fragments, orbs and totals. Rubies and tears belong to a region, and are saved with the regions.</summary>
public sealed partial class SaveFile
{
    void TakeMoney()
    {
        gold = Hub.gold;
        totalGold = Hub.totalgold;
        b_totalLagrima = Hub.totalLagrima;
        b_totalRubiesProducted = Hub.totalRubiesProducted;
        b_touchCount = Hub.touchCount;
        totalHorns = Digits(Hub.horns);
        knockDoor = Digits(Hub.KnockDoor);

        normalFrag = Hub.Fragments(Rarity.NORMAL);
        raroFrag = Hub.Fragments(Rarity.RARO);
        superRaroFrag = Hub.Fragments(Rarity.SUPER_RARO);
        ultraRaroFrag = Hub.Fragments(Rarity.ULTRA_RARO);
        orbComum = Hub.Orbs(PetRarity.COMUM);
        orbIncomum = Hub.Orbs(PetRarity.INCOMUM);
        orbEpico = Hub.Orbs(PetRarity.EPICO);
        orbMitico = Hub.Orbs(PetRarity.MITICO);
        orbDivino = Hub.Orbs(PetRarity.DIVINDADE);
        orbDemoniaco = Hub.Orbs(PetRarity.DEMONIACO);
    }

    void GiveMoney()
    {
        Hub.gold = gold;
        Hub.totalgold = totalGold;
        Hub.totalLagrima = b_totalLagrima;
        Hub.totalRubiesProducted = b_totalRubiesProducted;
        Hub.touchCount = b_touchCount;
        Hub.horns = Whole(totalHorns) ?? 0;
        Hub.KnockDoor = Whole(knockDoor) ?? 0;

        Hub.SetFragments(Rarity.NORMAL, normalFrag);
        Hub.SetFragments(Rarity.RARO, raroFrag);
        Hub.SetFragments(Rarity.SUPER_RARO, superRaroFrag);
        Hub.SetFragments(Rarity.ULTRA_RARO, ultraRaroFrag);
        Hub.SetOrbs(PetRarity.COMUM, orbComum);
        Hub.SetOrbs(PetRarity.INCOMUM, orbIncomum);
        Hub.SetOrbs(PetRarity.EPICO, orbEpico);
        Hub.SetOrbs(PetRarity.MITICO, orbMitico);
        Hub.SetOrbs(PetRarity.DIVINDADE, orbDivino);
        Hub.SetOrbs(PetRarity.DEMONIACO, orbDemoniaco);
    }
}
