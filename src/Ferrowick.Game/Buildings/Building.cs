namespace Ferrowick;

/// <summary>One building in one of its forms: what it costs, what it yields, and when it can become the next form.</summary>
public sealed class Building
{
    // From the table
    public required string originalName { get; init; } // the same for all forms: "javali"
    public required string name { get; init; } // of this form: "javali1"
    public required BigInteger baseCost { get; init; } // of the first level
    public required BigInteger cookiesPerSecond { get; init; } // of one level, without bonuses
    public required int evolveLvl { get; init; } // level that the next form asks for; 0: there is none
    public string[] specialEvolveCondition { get; init; } = []; // "gift;isqueiro": what else it asks for
    public int extraCP { get; init; }
    public required string backgroundPath { get; init; }
    public required string buildingPath { get; init; }
    public required string buildingTopPath { get; init; }
    public required string buildingDesc { get; init; }
    public required string newBuildHeroPath { get; init; }
    public required string evolutionPath { get; init; }

    // Of this run: a rebirth takes them
    public int levelUpTimes { get; set; } // multiples of ten levels passed
    public float extraRubiPerSecond { get; set; } // percent, from upgrades
    public List<UpgradeEffect> upgradeEffects { get; } = []; // percent for each level of a hero

    public int BuildingCount() => Hub.BuildingCount(this);

    public bool HasBuilding() => Hub.HasBuilding(originalName);

    /// <summary>The price of so many levels, and how many levels a press may buy here before the land's limit.</summary>
    public BigInteger GetCurrentCost(int numberOfUpgrades, out int maxCurCount)
    {
        var owned = BuildingCount();
        maxCurCount = Math.Min(Hub.buyMultiplier, Lands.CurrentExpeditionSettings.constructionLevelLimit - owned);
        return CostCurve.Reduced(Hub.Costs.Cost(baseCost, owned, numberOfUpgrades), Hub.TotalRebirthExtraPriceReduction);
    }

    /// <summary>What a press buys here now, and what it costs: near the limit fewer levels, for exactly their price.</summary>
    public BigInteger GetPrice(out int levels)
    {
        GetCurrentCost(0, out levels);
        return GetCurrentCost(levels, out _);
    }

    // Rubies

    (double Time, BigInteger Rubies) frameTotalCookiesPerSecond = (-1, 0);

    /// <summary>Rubies per second of all its levels with every bonus, counted at most once a frame.</summary>
    public BigInteger TotalCookiesPerSecond
    {
        get
        {
            var now = World.Current.Real.Now;
            if (frameTotalCookiesPerSecond.Time != now)
                frameTotalCookiesPerSecond = (now, Income());
            return frameTotalCookiesPerSecond.Rubies;
        }
    }

    /// <summary>Something it depends on has changed in this very frame.</summary>
    public void ForgetIncome() => frameTotalCookiesPerSecond.Time = -1;

    BigInteger Income()
    {
        var hub = Hub;
        var rubies = OwnIncome(BuildingCount()) * hub.RubyFactor;
        if (hub.doubleRubyTime > 0)
            rubies *= 2;
        if (IsEvolved)
            rubies *= 1 + hub.LandExtraRubyProductionOfEvolvedBuilding;
        var land = Lands.CurrentExpeditionSettings.rubyProdutionFactor + hub.PotionValue("pocao_maca");
        return rubies * new BigInteger(land * 1000000) / 1000000;
    }

    /// <summary>In single precision, whose last digits players know, until the numbers outgrow it.</summary>
    BigInteger OwnIncome(int level)
    {
        var perHeroLevel = GetExtraRubiesPerHeroLevel();
        var tens = levelUpTimes * 0.2f + 1;
        var upgrades = extraRubiPerSecond / 100 + 1;

        var single = (float)cookiesPerSecond * level;
        single = (perHeroLevel + 1) * single;
        single = tens * single;
        single *= upgrades;
        if (float.IsFinite(single))
            return new BigInteger(single);

        var exact = cookiesPerSecond * level;
        exact += exact * new BigInteger(perHeroLevel * 10000) / 10000;
        exact = exact * new BigInteger(tens * 10000) / 10000;
        return exact * new BigInteger(upgrades * 10000) / 10000;
    }

    public float GetExtraRubiesPerHeroLevel()
    {
        var percent = 0f;
        foreach (var effect in upgradeEffects)
            percent += effect.increasePercent * Hub.HeroCount(effect.responsible);
        return percent / 100;
    }

    // Forms

    /// <summary>Whether the player has a later form of it now.</summary>
    public bool IsEvolved => Hub.Buildings[originalName].name != originalName;

    public bool FitEvolveSpecialCondition()
    {
        foreach (var condition in specialEvolveCondition)
            switch (condition.Split(';'))
            {
                case ["gift", var gift] when Hub.itemsCount.GetValueOrDefault(gift) < 1:
                    return false;
                case ["achievement", "calcinha"]:
                    return Hub.findCalcinha;
            }
        return true;
    }

    // Rebirth

    public void RebirthReset()
    {
        upgradeEffects.Clear();
        levelUpTimes = 0;
        extraRubiPerSecond = 0;
    }

    /// <summary>Conquered lands give some buildings their first levels.</summary>
    public void CheckRebirthStartBuilding()
    {
        var levels = Hub.LandExtraStart(originalName);
        if (levels >= 1)
            Hub.AddBuilding(this, levels, fromLoad: false, recalculate: true);
    }
}
