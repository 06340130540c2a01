namespace Ferrowick;

/// <summary>One building in one of its forms: what it costs, what it yields, and when it can become the next form.</summary>
public sealed class Building
{
    const float BonusPerTenLevels = 0.2f;

    /// <summary>Where a float overflows, its factors are applied to a whole number with four decimal places.</summary>
    const int Precision = 10_000;

    /// <summary>The key that all forms share: "javali".</summary>
    public required string originalName { get; init; }

    /// <summary>The id of this form: "javali1".</summary>
    public required string name { get; init; }

    /// <summary>The price of the first level.</summary>
    public required BigInteger baseCost { get; init; }

    /// <summary>The rubies per second of one level, without bonuses.</summary>
    public required BigInteger cookiesPerSecond { get; init; }

    /// <summary>The level that the next form needs, or 0 if there is no next form.</summary>
    public required int evolveLvl { get; init; }

    /// <summary>What the next form needs besides, as a kind and a value: "gift;isqueiro".</summary>
    public string[] specialEvolveCondition { get; init; } = [];

    public int extraCP { get; init; }
    public required string buildingDesc { get; init; }

    /// <summary>How many full tens of levels it has. Each adds a fifth of its base income.</summary>
    public int levelUpTimes => BuildingCount() / 10;

    // A rebirth resets the next two.

    /// <summary>The percent that upgrades add to its income.</summary>
    public float extraRubiPerSecond { get; set; }

    /// <summary>Upgrades that add a percent to its income for each level of a hero.</summary>
    public List<UpgradeEffect> upgradeEffects { get; } = [];

    /// <summary>The factor by which its full tens of levels raise its income.</summary>
    public float TensFactor => levelUpTimes * BonusPerTenLevels + 1;

    /// <summary>How many times as much as the first form this one earns. The dwarf earns by his taps alone.</summary>
    public BigInteger FormFactor =>
        Hub.buildings[originalName].cookiesPerSecond is { IsZero: false } first
            ? cookiesPerSecond / first
            : MainBehaviour.GoldenDwarfFactor;

    public int BuildingCount() => Hub.BuildingCount(this);

    /// <summary>
    /// The price of the next levels. <paramref name="maxCurCount"/> is the buy step, lowered to what the region's level limit allows.
    /// </summary>
    public BigInteger GetCurrentCost(int numberOfUpgrades, out int maxCurCount)
    {
        var owned = BuildingCount();
        maxCurCount = Math.Min(Hub.buyMultiplier, Lands.CurrentExpeditionSettings.constructionLevelLimit - owned);
        return CostCurve.Reduced(Hub.Costs.Cost(baseCost, owned, numberOfUpgrades), Hub.TotalRebirthExtraPriceReduction);
    }

    /// <summary>The price of one press of its buy button, and the levels that it gives. Near the level limit both are smaller.</summary>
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

    /// <summary>Drops the cached income, because something that it depends on has changed within this frame.</summary>
    public void ForgetIncome() => frameTotalCookiesPerSecond.Time = -1;

    BigInteger Income()
    {
        var hub = Hub;
        var rubies = OwnIncome(hub.BuildingCount(this)) * hub.RubyFactor;
        if (hub.doubleRubyTime > 0)
            rubies *= 2;
        if (IsEvolved)
            rubies *= 1 + hub.LandExtraRubyProductionOfEvolvedBuilding;
        var factor = Lands.CurrentExpeditionSettings.rubyProdutionFactor + hub.PotionValue("pocao_maca");
        return rubies.Times(factor);
    }

    /// <summary>
    /// The income without the town's bonuses. The game is balanced in single precision, whose rounding decides the last digits; whole
    /// numbers take over only where a float overflows.
    /// </summary>
    BigInteger OwnIncome(int level)
    {
        var perHeroLevel = GetExtraRubiesPerHeroLevel();
        var tens = TensFactor;
        var upgrades = extraRubiPerSecond / 100 + 1;

        var single = (float)cookiesPerSecond * level;
        single = (perHeroLevel + 1) * single;
        single = tens * single;
        single *= upgrades;
        if (float.IsFinite(single))
            return new BigInteger(single);

        var exact = cookiesPerSecond * level;
        exact += exact * new BigInteger(perHeroLevel * Precision) / Precision;
        exact = exact * new BigInteger(tens * Precision) / Precision;
        return exact * new BigInteger(upgrades * Precision) / Precision;
    }

    public float GetExtraRubiesPerHeroLevel()
    {
        var percent = 0f;
        foreach (var effect in upgradeEffects)
            percent += effect.increasePercent * Hub.HeroCount(effect.responsible);
        return percent / 100;
    }

    // Forms

    /// <summary>Whether the player's current form of this building is an evolved one.</summary>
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
        extraRubiPerSecond = 0;
    }

    /// <summary>After a rebirth, gives the building the starting levels that its land on the map provides.</summary>
    public void CheckRebirthStartBuilding()
    {
        var levels = Hub.LandExtraStart(originalName);
        if (levels >= 1)
            Hub.AddBuilding(this, levels, fromLoad: false, recalculate: true);
    }
}
