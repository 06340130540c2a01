namespace Ferrowick;

/// <summary>The time played, the boosts, and the times at which daily things come back.</summary>
public sealed partial class SaveFile
{
    void TakeClocks()
    {
        playtime = (float)Hub.playtime;
        lastSimulate = Hub.PlayedUpTo;
        unclaimedRubies = Hub.unclaimedRubies;
        unclaimedSeconds = Hub.unclaimedSeconds;
        doubleRubyProdTime = Hub.doubleRubyTime;
        doubleAtkTime = Hub.doubleAttackTime;
        watchHalfEnemies = Hub.watchHalfEnemiesTime;

        daysLogin = Hub.daysLogin;
        lastCheckDayOfTheYear = Hub.lastCheckDayOfTheYear;
        utcTime = Hub.utcTime;
        dailyWatchQuantity = Hub.MaxDailyWatch;
        dailyRevealWatchQuantity = Hub.maxDailyRevealWatch;
        fastTravelTime = Hub.fastTravelTime;
        canUseFastTravel = Hub.canUseFastSpeed;
        lastRebirthUsedFastTravel = Hub.lastRebirthUsedFastTravel;
        claimChestTime = Hub.claimChestTime;
        canClaimChest = Hub.canClaimCommonChest;
        claimTravellerTime = Hub.claimTravellerTime;
        canWatchToShowTraveller = Hub.canWatchToShowTraveller;
    }

    void GiveClocks()
    {
        Hub.playtime = playtime;
        Hub.unclaimedRubies = unclaimedRubies;
        Hub.unclaimedSeconds = unclaimedSeconds;
        Hub.doubleRubyTime = doubleRubyProdTime;
        Hub.doubleAttackTime = doubleAtkTime;
        Hub.watchHalfEnemiesTime = watchHalfEnemies;

        Hub.daysLogin = daysLogin;
        Hub.lastCheckDayOfTheYear = lastCheckDayOfTheYear;
        Hub.utcTime = utcTime;
        Hub.MaxDailyWatch = dailyWatchQuantity;
        Hub.maxDailyRevealWatch = dailyRevealWatchQuantity;
        Hub.fastTravelTime = fastTravelTime;
        Hub.canUseFastSpeed = canUseFastTravel;
        Hub.lastRebirthUsedFastTravel = lastRebirthUsedFastTravel;
        Hub.claimChestTime = claimChestTime;
        Hub.canClaimCommonChest = canClaimChest;
        Hub.claimTravellerTime = claimTravellerTime;
        Hub.canWatchToShowTraveller = canWatchToShowTraveller;
    }
}
