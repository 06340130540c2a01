namespace Ferrowick;

/// <summary>Skills, mounts, wings, pet slots, claimed rewards, and the rewards that are still to be opened.</summary>
public sealed partial class SaveFile
{
    void TakeBelongings()
    {
        unlockedSkills = Hub.unlockedSkills;
        watchedAds = Hub.watchedAds;
        removeAds = Videos.RemoveAds;
        waitingRewards = Hub.OwedRewards;
        buyiedCpRewards = Hub.BuyiedCpRewards;
        claimedGrowthRewards = Hub.claimedGrowthRewards;
        growthRewardSeeItems = Hub.growthRewardSeeItems;
        claimedGrowthRewardsForest = Hub.claimedGrowthRewardsForest;
        claimedGrowthRewardsSnow = Hub.claimedGrowthRewardsSnow;
        TakeChests();

        allEfectiveItems = Hub.allPlayerEffectiveItems;
        allUnlockedEfectiveItems = Hub.allUnlockedEfectiveItems;
        mountName = Hub.MountId;
        mountEvolves = Hub.mountEvolves;
        wingId = Hub.WingId;
        wingEvolves = Hub.wingEvolves;
        buyedWings = Hub.buyedWings;
        checkNewMountAlert = Hub.CheckNewMountAlert;
        checkNewWingAlert = Hub.CheckNewWingAlert;
        checkNewMountShopAlert = Hub.CheckNewMountShopAlert;

        unlockPetSlot3 = Hub.unlockPetSlot3;
        unlockPetSlot4 = Hub.unlockPetSlot4;
        unlockPetSlot5 = Hub.unlockPetSlot5;
        globalOrderAcess = Hub.globalOrderAcess;
    }

    void GiveBelongings()
    {
        Hub.RestoreSkills(unlockedSkills, (float)MainBehaviour.SecondsBetween(lastSimulate, World.Current.Device.Now()));
        Hub.watchedAds = watchedAds;
        Videos.RemoveAds = removeAds;
        Hub.waitingRewards = waitingRewards;
        Hub.BuyiedCpRewards = buyiedCpRewards;
        Hub.claimedGrowthRewards = claimedGrowthRewards;
        Hub.growthRewardSeeItems = growthRewardSeeItems;
        Hub.claimedGrowthRewardsForest = claimedGrowthRewardsForest;
        Hub.claimedGrowthRewardsSnow = claimedGrowthRewardsSnow;
        GiveChests();

        Hub.allPlayerEffectiveItems = allEfectiveItems;
        Hub.allUnlockedEfectiveItems = allUnlockedEfectiveItems;
        Hub.MountId = mountName;
        Hub.mountEvolves = mountEvolves;
        // Older saves know the wings only by their position.
        Hub.WingId = wingId.Length > 0 ? wingId : LookTables.wings.ElementAtOrDefault(wing)?.wingTag ?? "";
        Hub.wingEvolves = wingEvolves ?? [];
        Hub.buyedWings = buyedWings;
        foreach (var wing in buyedWings)
            Hub.OwnWing(wing);
        Hub.CheckNewMountAlert = checkNewMountAlert;
        Hub.CheckNewWingAlert = checkNewWingAlert;
        Hub.CheckNewMountShopAlert = checkNewMountShopAlert;

        Hub.unlockPetSlot3 = unlockPetSlot3;
        Hub.unlockPetSlot4 = unlockPetSlot4;
        Hub.unlockPetSlot5 = unlockPetSlot5;
        Hub.globalOrderAcess = globalOrderAcess;
        Hub.RecalculatEffectiveAttrs();
    }
}
