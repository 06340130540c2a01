namespace Ferrowick;

/// <summary>One hero in one of his four star forms: what his levels cost, how hard and how often he hits.</summary>
public sealed class Hero
{
    /// <summary>Heroes enter the price curve this many steps in, so that the second level costs 115 rubies.</summary>
    const int PriceCurveStart = 33;
    public const int MostStars = 3;
    const float BonusPerTenLevels = 0.5f;

    /// <summary>No single bonus takes more than this share off the time between two hits.</summary>
    const float LargestSpeedBonus = 0.99f;
    const float ShortestSecondsBetweenHits = 0.1f;

    /// <summary>The key that all forms share: "mimic".</summary>
    public required string name { get; init; }

    /// <summary>The id of this form: "mimic2".</summary>
    public required string originalName { get; init; }

    public required int stars { get; init; }
    public required Rarity rarity { get; init; }

    /// <summary>A locked hero comes on offer only once he is in <see cref="MainBehaviour.unlockedHeroes"/>.</summary>
    public required bool locked { get; init; }

    /// <summary>The price of the first level.</summary>
    public required BigInteger initialCost { get; init; }

    /// <summary>The damage of a hit, without levels and bonuses.</summary>
    public required BigInteger strenght { get; init; }

    /// <summary>The seconds between two hits, without bonuses.</summary>
    public required float atkSpeed { get; init; }

    /// <summary>In percent.</summary>
    public required float criticalChance { get; init; }

    /// <summary>How many times its usual damage a critical hit deals.</summary>
    public required int criticalPower { get; init; }

    /// <summary>The picture on his row.</summary>
    public required string heroPath { get; init; }

    /// <summary>The picture at the top of his detail screen.</summary>
    public required string heroTopPath { get; init; }

    /// <summary>His picture in the battle.</summary>
    public required string chatPath { get; init; }

    /// <summary>The picture of his whole figure.</summary>
    public required string evolutionPath { get; init; }

    public required string heroDesc { get; init; }

    /// <summary>How many full tens of levels he has. Each adds half of his base damage.</summary>
    public int levelUpTimes => HeroCount() / 10;

    // A rebirth resets the next two.

    /// <summary>The percent that upgrades add to his damage.</summary>
    public float extraStrenght { get; private set; }

    /// <summary>The percent that upgrades take off the time between his hits.</summary>
    public float extraAtkSpeed { get; private set; }

    /// <summary>He already has a fighter in the battle.</summary>
    public bool inScene { get; set; }

    public int HeroCount() => Hub.HeroCount(this);

    /// <summary>
    /// The price of the next levels. <paramref name="buyCount"/> is the buy step, lowered to what the region's level limit allows, and 1
    /// for the first purchase. All heroes share one price curve; only the first level has a price of its own.
    /// </summary>
    public BigInteger GetCurrentCost(int numberOfUpgrades, out int buyCount)
    {
        var owned = HeroCount();
        buyCount = owned == 0 ? 1 : Math.Min(Hub.buyMultiplier, Lands.CurrentExpeditionSettings.heroesLevelLimit - owned);
        return owned == 0
            ? initialCost
            : CostCurve.Reduced(Hub.Costs.Cost(1, owned + PriceCurveStart, numberOfUpgrades), Hub.TotalRebirthExtraPriceReduction);
    }

    /// <summary>The price of one press of his buy button, and the levels that it gives. Near the level limit both are smaller.</summary>
    public BigInteger GetPrice(out int levels)
    {
        GetCurrentCost(0, out levels);
        return GetCurrentCost(levels, out _);
    }

    // Damage

    /// <summary>The cached damage of a hit, without the double-attack boost.</summary>
    BigInteger? cachedStrenght;

    /// <summary>Damage of one hit with every bonus.</summary>
    public BigInteger GetTotalStrenght => (cachedStrenght ??= CountStrenght()) * (Hub.doubleAttackTime > 0 ? 2 : 1);

    /// <summary>The damage that the player is shown. As in the battle, the permanent upgrades count a second time.</summary>
    public BigInteger ShownDamage => GetTotalStrenght * Hub.TotalRebirthExtraDamage * Hub.StoreExtraDamage;

    /// <summary>Drops the cached damage, because a level or a bonus has changed.</summary>
    public void ResetAtkCache() => cachedStrenght = null;

    BigInteger CountStrenght()
    {
        var hub = Hub;
        // The game is balanced in single precision, whose rounding decides the last digits.
        var single = (float)strenght + hub.HeroCount(this);
        single += single * (extraStrenght / 100);
        var damage = new BigInteger((levelUpTimes * BonusPerTenLevels + 1) * single);

        // Truncated once, at the end: a weak hero's damage is so small that each of these bonuses alone could be lost.
        BigDecimal raised = damage;
        raised *= 1 + hub.LandExtraHeroDamage(rarity);
        if (stars >= 1)
            raised *= 1 + hub.LandExtraDamageOneStarHero;
        if (stars >= 2)
            raised *= 1 + hub.LandExtraDamageTwoStarHero;
        if (stars >= 3)
            raised *= 1 + hub.LandExtraDamageThreeStarHero;
        damage = raised;
        damage *= 1 + hub.LandExtraDamagePerLandConquer;
        damage *= (1 + hub.LandExtraIncreaseRubyAttackPerThreeStarHero) * (1 + hub.LandExtraIncreaseRubyAttackPerLegendaryHero);

        damage = (BigDecimal)damage + (BigDecimal)damage * hub.totalMountExtraDamage;
        damage *= hub.TotalRebirthExtraDamage * hub.StoreExtraDamage;
        foreach (var potion in (ReadOnlySpan<string>)["pocao_forca_pequena", "pocao_forca_media", "pocao_forca_grande"])
            damage = (BigDecimal)damage * (hub.PotionValue(potion) + 1);
        return damage;
    }

    // Hits

    /// <summary>Seconds between two hits with every bonus.</summary>
    public float TotalAtkSpeed
    {
        get
        {
            var seconds = atkSpeed;
            seconds += seconds * (extraAtkSpeed / -100);
            seconds -= seconds * Math.Clamp(Hub.TotalRebirthExtraAtkSpeed, 0, LargestSpeedBonus);
            if (name == "player")
                seconds -= seconds * Math.Clamp(Hub.totalEffectiveExtraAtkSpeed, 0, LargestSpeedBonus);
            return Math.Max(seconds, ShortestSecondsBetweenHits);
        }
    }

    /// <summary>In percent. A land raises his own chance by a part of it, a potion adds its points to it.</summary>
    public float TrueCriticalChance =>
        criticalChance
        + criticalChance * Hub.LandExtraHeroCriticalChance(rarity)
        + 100 * (Hub.PotionValue("pocao_calice") + Hub.PotionValue("pocao_amuleto"));

    /// <summary>How many times its usual damage his critical hit deals, with every bonus.</summary>
    public float TrueCriticalPower => criticalPower + Hub.LandExtraHeroCriticalDamage(rarity);

    // Combat power

    /// <summary>By rarity, then by stars.</summary>
    public static readonly int[][] PowerByStars =
    [
        [5, 10, 25, 50],
        [20, 40, 100, 200],
        [50, 100, 250, 500],
        [100, 200, 500, 1000],
        [1500, 1500, 1500, 1500],
    ];

    /// <summary>His share of the player's combat power. Lands raise it against the world boss.</summary>
    public int GetOnlineStrenght(bool isForWorldBoss)
    {
        var power = PowerByStars[(int)rarity][stars];
        return isForWorldBoss ? power + (int)MathF.Round(Hub.LandExtraWorldBossDamage(rarity) * power) : power;
    }

    // Stars and upgrades

    public bool IsMaxStar() => stars == MostStars;

    public bool CanEvolve() => Hub.Fragments(rarity) >= MainBehaviour.FragmentToEvolve(rarity);

    public void SetExtraStrenght(float percent)
    {
        extraStrenght += percent;
        ResetAtkCache();
    }

    public void SetExtraAtkSpeed(float percent) => extraAtkSpeed += percent;

    /// <summary>Takes over the effects of the upgrades from the form that this one replaces.</summary>
    public void SendHeroExtrasToThis(Hero heroToCopy)
    {
        extraStrenght = heroToCopy.extraStrenght;
        extraAtkSpeed = heroToCopy.extraAtkSpeed;
        ResetAtkCache();
    }

    public void RebirthReset()
    {
        extraStrenght = 0;
        extraAtkSpeed = 0;
        ResetAtkCache();
    }
}
