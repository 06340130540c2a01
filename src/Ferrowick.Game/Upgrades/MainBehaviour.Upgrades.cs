namespace Ferrowick;

/// <summary>
/// The one-time upgrades of heroes and buildings. They come on offer as their owners gain levels, cost rubies, and last until the next
/// rebirth.
/// </summary>
public sealed partial class MainBehaviour
{
    /// <summary>By owner, in the order in which they are offered.</summary>
    public Dictionary<string, Upgrade[]> Upgrades { get; } = UpgradeSlots.Make();

    public int totalUpgrades => Upgrades.Count * UpgradeSlots.Count;

    public List<Upgrade> upgradesOnOffer { get; } = [];

    /// <summary>In the order in which they were bought.</summary>
    public List<Upgrade> allBuyedUpgrades { get; } = [];

    public int totalBuyedUpgrades => allBuyedUpgrades.Count;

    /// <summary>The eight upgrades of one hero or building.</summary>
    public IReadOnlyList<Upgrade> AllUpgrades(string who) => Upgrades[who];

    // Offers

    public void UpgradesPossibilityCheck()
    {
        if (rebirthing)
            return;
        foreach (var (owner, slots) in Upgrades)
        {
            var level = Math.Max(HeroCount(owner), BuildingCount(owner));
            foreach (var upgrade in slots)
            {
                if (level < upgrade.unlockLevel)
                    break;
                if (upgrade.Offered || upgrade.Bought)
                    continue;
                upgrade.Offered = true;
                upgradesOnOffer.Add(upgrade);
                Calls.UpgradeRow(upgrade);
            }
        }
    }

    /// <summary>Puts the cheapest first. Those that come on offer afterwards join at the end.</summary>
    public void SortUpgradesOnOffer()
    {
        var sorted = upgradesOnOffer.OrderBy(upgrade => upgrade.cost).ToList();
        upgradesOnOffer.Clear();
        upgradesOnOffer.AddRange(sorted);
    }

    // Buying

    public void TryBuyUpgrade(Upgrade upgrade)
    {
        if (!AcceptPress())
            return;
        if (upgrade.Bought)
        {
            Refuse("already_has_upgrade");
            return;
        }
        if (!Pay(upgrade.cost))
            return;
        Story.CountBoughtUpgrade();
        Calls.UpgradeBought(upgrade, true);
        AddUpgrade(upgrade, recalculate: true);
        AfterPurchase();
    }

    /// <summary>Buys every upgrade that the rubies are enough for, in the order of their rows.</summary>
    public void BuyAllUpgrades()
    {
        if (!AcceptInteraction())
            return;
        var before = totalBuyedUpgrades;
        foreach (var upgrade in upgradesOnOffer.ToList())
        {
            if (rubiesCount < upgrade.cost)
                continue;
            rubiesCount -= upgrade.cost;
            Calls.UpgradeBought(upgrade, false);
            AddUpgrade(upgrade, recalculate: false);
        }
        if (totalBuyedUpgrades == before)
            return;
        Calls.Sound(Sfx.Press);
        RecalculateRates();
        AfterPurchase();
    }

    // Effects

    public void AddUpgrade(Upgrade upgrade, bool recalculate)
    {
        upgrade.Bought = true;
        upgrade.Offered = false;
        upgradesOnOffer.Remove(upgrade);
        allBuyedUpgrades.Add(upgrade);
        Apply(upgrade.upgradeEffect);
        if (totalBuyedUpgrades >= totalUpgrades)
            ReportAchievement("achievement_all_upgrades");
        if (recalculate)
            RecalculateRates();
    }

    /// <summary>An index for loading, since a save of the late game names hundreds of upgrades.</summary>
    Dictionary<string, Upgrade>? upgradesByName;

    /// <summary>Applies an upgrade from a save. An unknown id is skipped.</summary>
    public void LoadUpgrade(string upgradeName)
    {
        upgradesByName ??= Upgrades.Values.SelectMany(slots => slots).ToDictionary(upgrade => upgrade.upgradeName);
        if (upgradesByName.GetValueOrDefault(upgradeName) is { Bought: false } upgrade)
            AddUpgrade(upgrade, recalculate: false);
    }

    void Apply(UpgradeEffect effect)
    {
        switch (effect.type)
        {
            case UpgradeEffectType.INCREASE_ATK:
                Heroes[effect.affected].SetExtraStrenght(effect.increasePercent);
                break;
            case UpgradeEffectType.INCREASE_ATK_SPEED:
                Heroes[effect.affected].SetExtraAtkSpeed(effect.increasePercent);
                break;
            case UpgradeEffectType.INCREASE_RUBI_PROD:
                Buildings[effect.affected].extraRubiPerSecond += effect.increasePercent;
                break;
            case UpgradeEffectType.INCREASE_LOCAL_RUBI_PROD_PER_AFFECTED_LEVEL:
                Buildings[effect.affected].upgradeEffects.Add(effect);
                break;
            case UpgradeEffectType.INCREASE_TOTAL_RUBI_PROD_PER_AFFECTED_LEVEL:
                foreach (var building in Buildings.Values)
                    building.upgradeEffects.Add(effect);
                break;
        }
    }

    /// <summary>A rebirth removes all upgrades. Their effects are reset by the hero or building that holds them.</summary>
    public void LoseUpgrades()
    {
        foreach (var upgrade in upgradesOnOffer.Concat(allBuyedUpgrades))
        {
            upgrade.Offered = false;
            upgrade.Bought = false;
        }
        upgradesOnOffer.Clear();
        allBuyedUpgrades.Clear();
    }
}
