using System.Globalization;

namespace Ferrowick;

/// <summary>What the player has reached in each region.</summary>
public sealed partial class SaveFile
{
    void TakeLands()
    {
        currentExpedition = Lands.CurrentExpedition;
        maxReachedDayExpeditions = Lands.MaxReachedDayExpeditions;
        maxReachedDay = Hub.MaxReachedDay;
        lagrimaExpeditions = Lands.LagrimaExpeditions;
        lagrima = Hub.lagrima;
        lagrimaDiffExpeditions = Lands.LagrimaDiffExpeditions;
        lagrimaWinOnRebirthBigExpeditions = Lands.LagrimaWinOnRebirthBigExpedition;
        lagrimaWinOnRebirthBig = Hub.LagrimaWinOnRebirth;
        lagrimaWinOnRebirth = BigInteger.Abs(lagrimaWinOnRebirthBig) <= int.MaxValue ? (int)lagrimaWinOnRebirthBig : 0;
        rubisBIExpeditions = Lands.RubisBIExpeditions;
        rubisBI = Hub.rubiesCount;

        // Old saves counted all rebirths in this one number. -1 says that they are counted by region.
        totalRebirths = -1;
        expeditionRebirths = Hub.expeditionRebirths;
        visitedExpeditions = Hub.visitedExpeditions;
        claimedExpeditionSimpleRewards = Hub.claimedExpeditionSimpleRewards;
        claimedExpeditionBossRewards = Hub.claimedExpeditionBossRewards;
        expeditionBossDefeated = Hub.expeditionBossDefeated;
        timeToBattleExpeditionBoss = Lands.CurrentTimeToBattleBoss;
        foreach (var (land, life) in Hub.expeditionBossLife)
            expeditionBossLife[land] = Digits(life);
        foreach (var (land, kills) in Lands.KilledEnemiesExpedition)
            killedEnemiesExpedition[land] = Digits(kills);
        foreach (var (id, steps) in Hub.allBuyedLandUpgrades)
            landUpgrades[id] = steps;
    }

    void GiveLands()
    {
        Lands.CurrentExpedition = Math.Clamp(currentExpedition, 0, Lands.expeditions.Count - 1);
        Lands.MaxReachedDayExpeditions = maxReachedDayExpeditions;
        Hub.MaxReachedDay = maxReachedDay;
        Lands.LagrimaExpeditions = lagrimaExpeditions;
        Hub.lagrima = lagrima;
        Lands.LagrimaDiffExpeditions = lagrimaDiffExpeditions;
        Lands.LagrimaWinOnRebirthBigExpedition = lagrimaWinOnRebirthBigExpeditions;
        Hub.LagrimaWinOnRebirth = lagrimaWinOnRebirthBig;
        Lands.RubisBIExpeditions = rubisBIExpeditions;
        Hub.rubiesCount = rubisBI;

        foreach (var (land, lives) in expeditionRebirths)
            Hub.expeditionRebirths[land] = lives;
        Hub.visitedExpeditions = visitedExpeditions;
        Hub.claimedExpeditionSimpleRewards = claimedExpeditionSimpleRewards;
        Hub.claimedExpeditionBossRewards = claimedExpeditionBossRewards;
        Hub.expeditionBossDefeated = expeditionBossDefeated;
        Lands.CurrentTimeToBattleBoss = timeToBattleExpeditionBoss;
        foreach (var (land, life) in expeditionBossLife)
        {
            // The bosses of earlier versions had more life, and an old save may still hold it.
            var full = Lands.expeditions.ElementAtOrDefault(land)?.bossLife;
            var left = Whole(life) ?? full ?? 0;
            Hub.expeditionBossLife[land] = BigInteger.Min(left, full ?? left);
        }
        Lands.KilledEnemiesExpedition.Clear();
        foreach (var (land, kills) in killedEnemiesExpedition)
            Lands.KilledEnemiesExpedition[land] = Whole(kills) ?? 0;
        foreach (var (id, steps) in landUpgrades)
            Hub.allBuyedLandUpgrades[id] = steps;
    }

    static string Digits(BigInteger value) => value.ToString(CultureInfo.InvariantCulture);
}
