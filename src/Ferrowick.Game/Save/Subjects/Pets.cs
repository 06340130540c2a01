namespace Ferrowick;

/// <summary>Pets and the eggs they come from, and what odd fruits have taught the player.</summary>
public sealed partial class SaveFile
{
    void TakePets()
    {
        petSettings = Hub.petsSettings;
        eggSlots = Hub.eggSlots;
        hatchingEgg = Hub.hatchingEgg;
        eggsQueued = Hub.eggsQueued;
        unlockedInnateAbilities = Hub.unlockedInnateAbilities;
        checkNewSkillAlert = Hub.CheckNewSkillAlert;
        videosToWinEgg = Hub.videosToWinEgg;
        buyFirstIncubator = Hub.buyFirstIncubator;
        totalOpenedDevilEggs = Hub.totalOpenDevilEggs;
        totalOpenedAngelicEggs = Hub.totalOpenAngelicEggs;
        totalOpenedPrimordialEggs = Hub.totalOpenPrimordialEggs;
    }

    void GivePets()
    {
        Hub.petsSettings = petSettings;
        Hub.eggSlots = eggSlots;
        Hub.hatchingEgg = hatchingEgg;
        Hub.eggsQueued = eggsQueued;
        Hub.unlockedInnateAbilities = unlockedInnateAbilities;
        Hub.CheckNewSkillAlert = checkNewSkillAlert;
        Hub.videosToWinEgg = videosToWinEgg;
        Hub.buyFirstIncubator = buyFirstIncubator;
        Hub.totalOpenDevilEggs = totalOpenedDevilEggs;
        Hub.totalOpenAngelicEggs = totalOpenedAngelicEggs;
        Hub.totalOpenPrimordialEggs = totalOpenedPrimordialEggs;
    }
}
