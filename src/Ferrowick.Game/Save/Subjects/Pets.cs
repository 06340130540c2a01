namespace Ferrowick;

/// <summary>Pets and the eggs they come from.</summary>
public sealed partial class SaveFile
{
    void TakePets()
    {
        eggSlots = Hub.eggSlots;
        hatchingEgg = Hub.hatchingEgg;
        eggsQueued = Hub.eggsQueued;
        (unlockedPetsMenu, canAcessPets) = (Hub.unlockedPetsMenu, Hub.canAcessPets);
    }

    void GivePets()
    {
        Hub.eggSlots = eggSlots;
        Hub.hatchingEgg = hatchingEgg;
        Hub.eggsQueued = eggsQueued;
        (Hub.unlockedPetsMenu, Hub.canAcessPets) = (unlockedPetsMenu, canAcessPets);
    }
}
