namespace Ferrowick;

/// <summary>The upgrades that survive a rebirth: those for tears, of which each region has its own levels, and those for coins.</summary>
public sealed partial class MainBehaviour
{
    public PermanentUpgrade[][] rebirthUpgradesExpeditions { get; } =
    [.. ExpeditionTable.Rows.Select(_ => PermanentUpgradeTable.Rebirth())];
    public PermanentUpgrade[] rebirthUpgrades => rebirthUpgradesExpeditions[Lands.CurrentExpedition];
    public PermanentUpgrade[] storeUpgrades { get; } = PermanentUpgradeTable.Store();

    /// <summary>The price in tears of one press of its buy button, and the levels that it gives.</summary>
    public BigInteger TearPrice(PermanentUpgrade upgrade, out int levels)
    {
        levels = upgrade.Left(buyMultiplier);
        return (BigDecimal)upgrade.PriceOfNext(levels) * Lands.CurrentExpeditionSettings.lagrimaUpgradeCostFactor;
    }

    public void TryBuyRebirthUpgrade(PermanentUpgrade upgrade)
    {
        if (!AcceptPurchase(upgrade))
            return;
        var price = TearPrice(upgrade, out var levels);
        if (lagrima < price)
        {
            Refuse("not_tears");
            return;
        }
        lagrima -= price;
        Grow(upgrade, levels);
    }

    /// <summary>One level at a time, whatever the buy step.</summary>
    public void TryBuyStoreUpgrade(PermanentUpgrade upgrade)
    {
        if (!AcceptPurchase(upgrade))
            return;
        var price = upgrade.CalculatePrice(upgrade.level);
        if (gold < price)
        {
            Refuse("not_coins");
            return;
        }
        gold -= price;
        if (upgrade.SellsRubies)
            AddRubies(RubiesFor(upgrade), showEffect: true);
        Grow(upgrade, 1);
        Analytics.LogEvent($"buy_storage_upgrade_{upgrade.upgradeName}");
    }

    bool AcceptPurchase(PermanentUpgrade upgrade)
    {
        if (!AcceptPress())
            return false;
        if (upgrade.AtLimit)
            return Refuse("limit_reached");
        return true;
    }

    /// <summary>The rubies that a store upgrade sells: the income of so many seconds, and at least a ruby for each.</summary>
    public BigInteger RubiesFor(PermanentUpgrade upgrade) => BigInteger.Max(1, rubiesPerSecond) * (int)upgrade.increasePercent;

    void Grow(PermanentUpgrade upgrade, int levels)
    {
        var tens = upgrade.level / 10;
        upgrade.level += levels;
        Calls.UpgradeGrew(upgrade, upgrade.level / 10 > tens && upgrade.Doubles);
        foreach (var hero in allBuyedHeroes.Keys)
            hero.ResetAtkCache();
        RecalculateRates();
        UpdateUI();
        Calls.Sound(Sfx.LevelUp);
    }
}
