namespace Ferrowick;

/// <summary>One hero in one of his four star forms: what his levels cost, how hard and how often he hits.</summary>
public sealed class Hero
{
    // From the table
    public required string name { get; init; } // the same for all forms: "mimic"
    public required string originalName { get; init; } // of this form: "mimic2"
    public required int stars { get; init; }
    public required Rarity rarity { get; init; }
    public required bool locked { get; init; } // only on offer once he is among the unlocked
    public required BigInteger initialCost { get; init; } // of the first level
    public required BigInteger strenght { get; init; } // damage of a hit, without levels and bonuses
    public required float atkSpeed { get; init; } // seconds between two hits
    public required float criticalChance { get; init; } // percent
    public required int criticalPower { get; init; } // times the damage
    public required string heroPath { get; init; } // avatar
    public required string heroTopPath { get; init; } // head of his detail screen
    public required string chatPath { get; init; } // on the battle field
    public required string evolutionPath { get; init; } // full figure
    public required string heroDesc { get; init; }

    // Of this run: a rebirth takes them
    public int levelUpTimes { get; set; } // multiples of ten levels passed
    public float extraStrenght { get; private set; } // percent, from upgrades
    public float extraAtkSpeed { get; private set; } // percent, from upgrades

    public bool inScene { get; set; } // he stands on the battle field

    public int HeroCount() => Hub.HeroCount(this);

    public bool HasHero() => Hub.HasHero(name);

    /// <summary>The price of so many levels, and how many levels a press may buy here before the land's limit. All heroes share one curve; only the first level has a price of its own.</summary>
    public BigInteger GetCurrentCost(int numberOfUpgrades, out int buyCount)
    {
        var owned = HeroCount();
        buyCount = owned == 0 ? 1 : Math.Min(Hub.buyMultiplier, Lands.CurrentExpeditionSettings.heroesLevelLimit - owned);
        return owned == 0
            ? initialCost
            : CostCurve.Reduced(Hub.Costs.Cost(1, owned + 33, numberOfUpgrades), Hub.TotalRebirthExtraPriceReduction);
    }

    /// <summary>What a press buys here now, and what it costs: near the limit fewer levels, for exactly their price.</summary>
    public BigInteger GetPrice(out int levels)
    {
        GetCurrentCost(0, out levels);
        return GetCurrentCost(levels, out _);
    }

    // Damage

    BigInteger? strenghtNow; // without the boost, until a bonus changes

    /// <summary>Damage of one hit with every bonus.</summary>
    public BigInteger GetTotalStrenght => (strenghtNow ??= CountStrenght()) * (Hub.doubleAttackTime > 0 ? 2 : 1);

    /// <summary>A level or a bonus has changed.</summary>
    public void ResetAtkCache() => strenghtNow = null;

    BigInteger CountStrenght()
    {
        var hub = Hub;
        var single = (float)strenght + HeroCount(); // in single precision, whose last digits players know
        single += single * (extraStrenght / 100);
        var damage = new BigInteger((levelUpTimes * 0.5f + 1) * single);

        damage *= 1 + hub.LandExtraHeroDamage(rarity);
        if (stars >= 1)
            damage *= 1 + hub.LandExtraDamageOneStarHero;
        if (stars >= 2)
            damage *= 1 + hub.LandExtraDamageTwoStarHero;
        if (stars >= 3)
            damage *= 1 + hub.LandExtraDamageThreeStarHero;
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
            seconds -= seconds * Math.Clamp(Hub.TotalRebirthExtraAtkSpeed, 0, 0.99f);
            if (name == "player")
                seconds -= seconds * Math.Clamp(Hub.totalEffectiveExtraAtkSpeed, 0, 0.99f);
            return Math.Max(seconds, 0.1f);
        }
    }

    public float TrueCriticalChance =>
        criticalChance
        + criticalChance * Hub.LandExtraHeroCriticalChance(rarity)
        + Hub.PotionValue("pocao_calice")
        + Hub.PotionValue("pocao_amuleto");
    public int TrueCriticalPower => criticalPower + Hub.LandExtraHeroCriticalDamage(rarity);

    // Combat power

    public static readonly int[][] PowerByStars =
    [
        [5, 10, 25, 50],
        [20, 40, 100, 200],
        [50, 100, 250, 500],
        [100, 200, 500, 1000],
        [1500, 1500, 1500, 1500],
    ];

    /// <summary>His part of the player's combat power. Lands raise it before the world boss.</summary>
    public int GetOnlineStrenght(bool isForWorldBoss)
    {
        var power = PowerByStars[(int)rarity][stars];
        return isForWorldBoss ? power + (int)MathF.Round(Hub.LandExtraWorldBossDamage(rarity) * power) : power;
    }

    // Stars and upgrades

    public bool IsMaxStar() => stars == 3;

    public bool CanEvolve() => Hub.Fragments(rarity) >= MainBehaviour.FragmentToEvolve(rarity);

    public void SetExtraStrenght(float percent)
    {
        extraStrenght += percent;
        ResetAtkCache();
    }

    public void SetExtraAtkSpeed(float percent) => extraAtkSpeed += percent;

    /// <summary>The next star keeps what upgrades gave the last one.</summary>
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
        levelUpTimes = 0;
        ResetAtkCache();
    }
}
