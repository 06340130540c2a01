namespace Ferrowick;

/// <summary>What rebirth upgrades, store upgrades, lands and potions add. All are neutral until there is something to buy.</summary>
public sealed partial class MainBehaviour
{
    // Rebirth upgrades: factors, percent off prices, parts off a time
    public BigInteger TotalRebirthExtraRubies => 1;
    public BigInteger TotalRebirthExtraDamage => 1;
    public float TotalRebirthExtraPriceReduction => 0;
    public float TotalRebirthExtraAtkSpeed => 0;

    public float TotalRebirthExtraEnemyLifeReduction => 0;
    public float TotalRebirthExtraBossLifeReduction => 0;
    public float TotalRebirthExtraTwoDaysPass => 0;
    public float TotalRebirthExtraPotionEffectTime => 0;

    // Store upgrades: the first day of a new life, more tears a day
    public float StoreRebirthDay => 0;
    public float StoreExtraTearPerDay => 0;

    // Store upgrades: factors
    public BigInteger StoreExtraRubiesPerSec => 1;
    public BigInteger StoreExtraDamage => 1;
    public float TotalStoreExtraTravelCooldownReduction => 0;   // part of the wait for the next advance after a rebirth

    // Lands: x becomes x + x × bonus. Rubies of buildings and of the stone
    public float LandExtraDamagePerNormalHero => 0;
    public float LandExtraDamagePerRareHero => 0;
    public float LandExtraDamagePerSuperRareHero => 0;
    public float LandExtraDamagePerUltraRareHero => 0;
    public int LandExtraRubyProduction => 0;
    public int LandExtraRubyProductionPerLandConquered => 0;
    public int LandExtraRubyProductionPerEvolvedBuilding => 0;
    public int LandExtraRubyProductionOfEvolvedBuilding => 0;
    public int LandExtraIncreaseRubyProductionPerHero => 0;
    public int LandExtraIncreaseRubyAttackPerThreeStarHero => 0;
    public int LandExtraIncreaseRubyAttackPerLegendaryHero => 0;

    /// <summary>All that multiplies both what buildings yield and what the stone gives.</summary>
    public BigInteger RubyFactor =>
        TotalRebirthExtraRubies * StoreExtraRubiesPerSec
        * (1 + (int)LandExtraDamagePerNormalHero) * (1 + (int)LandExtraDamagePerRareHero)
        * (1 + (int)LandExtraDamagePerSuperRareHero) * (1 + (int)LandExtraDamagePerUltraRareHero)
        * (1 + LandExtraRubyProduction) * (1 + LandExtraRubyProductionPerLandConquered) * (1 + LandExtraRubyProductionPerEvolvedBuilding)
        * (1 + LandExtraIncreaseRubyProductionPerHero)
        * (1 + LandExtraIncreaseRubyAttackPerThreeStarHero) * (1 + LandExtraIncreaseRubyAttackPerLegendaryHero);

    /// <summary>Levels of a building that a new life starts with.</summary>
    public int LandExtraStart(string building) => 0;

    // Lands: rubies of the stone alone
    public int LandExtraDwarfRubyProduction => 0;
    public int LandExtraGoldenDwarfRubyProduction => 0;
    public int LandExtraDwarfRubyProductionPerLandConquered => 0;
    public int LandExtraDwarfRubyProductionPerHero => 0;
    public int LandExtraDwarfRubyProductionPer100Level => 0;
    public int LandExtraDwarfRubyProdPerMagicPickaxe => 0;

    // Lands: damage of heroes
    public int LandExtraHeroDamage(Rarity rarity) => 0;
    public int LandExtraDamageOneStarHero => 0;
    public int LandExtraDamageTwoStarHero => 0;
    public int LandExtraDamageThreeStarHero => 0;
    public int LandExtraDamagePerLandConquer => 0;
    public float LandExtraWorldBossDamage(Rarity rarity) => 0;

    // Lands: critical hits of heroes
    public int LandExtraHeroCriticalChance(Rarity rarity) => 0;
    public int LandExtraHeroCriticalDamage(Rarity rarity) => 0;

    // Lands: the chance that a hit knocks an enemy out
    public float LandExtraNormalKO => 0;
    public float LandExtraRareKO => 0;
    public float LandExtraSuperRareKO => 0;
    public float LandExtraUltraRareKO => 0;
    public float LandExtraLegendaryKO => 0;

    // Magic pickaxes: their time between two hits is divided by this
    public float TotalPickAxesSpeed => 2.5f;
    public bool DiamondPickaxe() => false;
    public bool MagicPickAxeCheck(string uid) => false;

    /// <summary>How many lands are conquered.</summary>
    public int TotalConqueredLands => 0;
}
