namespace Ferrowick;

/// <summary>The achievements, and the counters that only they read.</summary>
public sealed partial class SaveFile
{
    void TakeAchievements()
    {
        completedAchievements = [.. Hub.completedAchievements];
        achievementsPoints = Hub.achievementsPoints;
        unlockedAchievementsList = Hub.unlockedAchievementsList;
        bossJoinCoint = Hub.bossJoinCount;
        wasTop3WorldBoss = Hub.wasTop3WorldBoss;
        pvpHistorics = Hub.pvpHistorics;
    }

    void GiveAchievements()
    {
        Hub.completedAchievements = [.. completedAchievements];
        Hub.achievementsPoints = achievementsPoints;
        Hub.unlockedAchievementsList = unlockedAchievementsList;
        Hub.bossJoinCount = bossJoinCoint;
        Hub.wasTop3WorldBoss = wasTop3WorldBoss;
        Hub.pvpHistorics = pvpHistorics;
    }
}
