namespace Ferrowick;

/// <summary>Pets and the eggs they come from.</summary>
public sealed partial class SaveFile
{
    void TakePets()
    {
        eggSlots = Hub.eggSlots;
        hatchingEgg = Hub.hatchingEgg;
        eggsQueued = Hub.eggsQueued;
    }

    void GivePets()
    {
        Hub.eggSlots = eggSlots;
        Hub.hatchingEgg = hatchingEgg;
        Hub.eggsQueued = eggsQueued;
    }
}
