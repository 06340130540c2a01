namespace Ferrowick;

/// <summary>The bonuses of the permanent upgrades. Each finds its upgrade by its position in <see cref="PermanentUpgradeTable"/>.</summary>
public sealed partial class MainBehaviour
{
    // Bought with tears. The first two are factors, the price reduction is in percent, and the others are fractions of 1.
    public BigInteger TotalRebirthExtraRubies => CalculatePercentage(rebirthUpgrades[0].level + 1) / 100;
    public BigInteger TotalRebirthExtraDamage => CalculatePercentage(rebirthUpgrades[1].level + 1) / 100;
    public float TotalRebirthExtraPriceReduction => Gained(rebirthUpgrades[2]);
    public float TotalRebirthExtraEnemyLifeReduction => Gained(rebirthUpgrades[3]) / 100;
    public float TotalRebirthExtraBossLifeReduction => Gained(rebirthUpgrades[4]) / 100;
    public float TotalRebirthExtraAtkSpeed => Gained(rebirthUpgrades[5]) / 100;
    public float TotalRebirthExtraTwoDaysPass => Gained(rebirthUpgrades[6]) / 100;
    public float TotalRebirthExtraPotionEffectTime => Gained(rebirthUpgrades[7]) / 100;

    // Bought with coins. Positions 0 and 1 have no bonus: they sell rubies.
    public BigInteger StoreExtraRubiesPerSec => CalculatePercentageForCoins(storeUpgrades[2].level + 1) / 100;
    public BigInteger StoreExtraDamage => CalculatePercentageForCoins(storeUpgrades[3].level + 1) / 100;

    /// <summary>The day on which the battle starts after a rebirth.</summary>
    public float StoreRebirthDay => Gained(storeUpgrades[4]);

    public float StoreExtraTearPerDay => Gained(storeUpgrades[5]) / 100;

    /// <summary>In seconds.</summary>
    public float StoreExtraOfflineTime => Gained(storeUpgrades[6]);

    /// <summary>In percent, including what the player has without the upgrade.</summary>
    public float StoreExtraOfflineProduction => Gained(storeUpgrades[7]) + UpgradeGain.ProductionPercentAway;
    public float StoreExtraBerserkTime => Gained(storeUpgrades[8]) / 100;

    /// <summary>A factor for the time between two visits.</summary>
    public float StoreTimeTravellerTimeReduction => 1 - Gained(storeUpgrades[9]);

    /// <summary>In seconds.</summary>
    public float StoreExtraOfflineBattleTime => Gained(storeUpgrades[10]);
    public float TotalStoreExtraTravelCooldownReduction => Gained(storeUpgrades[11]) / 100;
    public int TotalExtraItemBagDropCount => (int)Gained(storeUpgrades[12]);
    public float TotalStoreExtraEggIncubatorReduction => Gained(storeUpgrades[13]) / 100;

    static float Gained(PermanentUpgrade upgrade) => upgrade.increasePercent * upgrade.level;

    /// <summary>The product of all bonuses that apply both to the buildings' income and to hits on the stone.</summary>
    public BigInteger RubyFactor =>
        TotalRebirthExtraRubies
        * StoreExtraRubiesPerSec
        * (1 + LandExtraDamagePerNormalHero)
        * (1 + LandExtraDamagePerRareHero)
        * (1 + LandExtraDamagePerSuperRareHero)
        * (1 + LandExtraDamagePerUltraRareHero)
        * (1 + LandExtraRubyProduction)
        * (1 + LandExtraRubyProductionPerLandConquered)
        * (1 + LandExtraRubyProductionPerEvolvedBuilding)
        * (1 + LandExtraIncreaseRubyProductionPerHero)
        * (1 + LandExtraIncreaseRubyAttackPerThreeStarHero)
        * (1 + LandExtraIncreaseRubyAttackPerLegendaryHero);
}
