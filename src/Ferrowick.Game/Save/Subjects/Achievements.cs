namespace Ferrowick;

/// <summary>What the player has achieved, and what is counted for nothing else.</summary>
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
