namespace Ferrowick;

/// <summary>What the dwarf can, wears and rides, and the rewards that are still to be opened.</summary>
public sealed partial class SaveFile
{
    void TakeBelongings()
    {
        unlockedSkills = Hub.unlockedSkills;
        watchedAds = Hub.watchedAds;
        removeAds = Videos.RemoveAds;
        (waitingRewards, buyiedCpRewards) = (Hub.OwedRewards, Hub.BuyiedCpRewards);
        (claimedGrowthRewards, claimedGrowthRewardsForest, claimedGrowthRewardsSnow) = (
            Hub.claimedGrowthRewards,
            Hub.claimedGrowthRewardsForest,
            Hub.claimedGrowthRewardsSnow
        );
        TakeChests();

        allEfectiveItems = Hub.allPlayerEffectiveItems;
        allUnlockedEfectiveItems = Hub.allUnlockedEfectiveItems;
        (mountName, mountEvolves) = (Hub.MountId, Hub.mountEvolves);
        (wingId, wingEvolves, buyedWings) = (Hub.WingId, Hub.wingEvolves, Hub.buyedWings);
        (checkNewMountAlert, checkNewWingAlert, checkNewMountShopAlert) = (
            Hub.CheckNewMountAlert,
            Hub.CheckNewWingAlert,
            Hub.CheckNewMountShopAlert
        );

        (unlockPetSlot3, unlockPetSlot4, unlockPetSlot5) = (Hub.unlockPetSlot3, Hub.unlockPetSlot4, Hub.unlockPetSlot5);
        globalOrderAcess = Hub.globalOrderAcess;
    }

    void GiveBelongings()
    {
        Hub.RestoreSkills(unlockedSkills, Math.Max(0, (float)(World.Current.Device.Now() - lastSimulate).TotalSeconds));
        Hub.watchedAds = watchedAds;
        Videos.RemoveAds = removeAds;
        (Hub.waitingRewards, Hub.BuyiedCpRewards) = (waitingRewards, buyiedCpRewards);
        (Hub.claimedGrowthRewards, Hub.claimedGrowthRewardsForest, Hub.claimedGrowthRewardsSnow) = (
            claimedGrowthRewards,
            claimedGrowthRewardsForest,
            claimedGrowthRewardsSnow
        );
        GiveChests();

        Hub.allPlayerEffectiveItems = allEfectiveItems;
        Hub.allUnlockedEfectiveItems = allUnlockedEfectiveItems;
        (Hub.MountId, Hub.mountEvolves) = (mountName, mountEvolves);
        (Hub.WingId, Hub.wingEvolves, Hub.buyedWings) = (wingId, wingEvolves ?? [], buyedWings);
        foreach (var wing in buyedWings)
            Hub.OwnWing(wing);
        (Hub.CheckNewMountAlert, Hub.CheckNewWingAlert, Hub.CheckNewMountShopAlert) = (
            checkNewMountAlert,
            checkNewWingAlert,
            checkNewMountShopAlert
        );

        (Hub.unlockPetSlot3, Hub.unlockPetSlot4, Hub.unlockPetSlot5) = (unlockPetSlot3, unlockPetSlot4, unlockPetSlot5);
        Hub.globalOrderAcess = globalOrderAcess;
        Hub.RecalculatEffectiveAttrs();
    }
}
