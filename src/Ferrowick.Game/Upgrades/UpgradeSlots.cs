namespace Ferrowick;

/// <summary>The eight upgrades that every hero and building has: when they come on offer, what they cost, and what they change.</summary>
public static class UpgradeSlots
{
    public const int Count = 8;

    static readonly int[] UnlockLevels = [10, 25, 50, 100, 150, 200, 250, 300];

    /// <summary>The price of each slot, as a multiple of the first slot's.</summary>
    static readonly BigInteger[] Costs = [1, 2, 6, 90, 2_070, 72_450, 3_622_500, 271_687_500];

    // The percent that each slot adds to a building's income, and to the value of the dwarf's hit.
    static readonly int[] Building = [100, 200, 200, 400, 1900, 1900, 2400, 4900];
    static readonly int[] Dwarf = [300, 500, 500, 700, 700, 800, 1500, 2500];

    /// <summary>The records change during play, so each hub makes its own.</summary>
    public static Dictionary<string, Upgrade[]> Make() =>
        UpgradeTable.Owners.ToDictionary(
            owner => owner.Key,
            owner =>
            {
                var cost = BigInteger.Parse(owner.Cost);
                return Enumerable
                    .Range(1, Count)
                    .Select(slot => new Upgrade
                    {
                        upgradeName = $"{owner.Prefix}_up_{slot}",
                        tier = (UpgradeTier)(slot - 1),
                        unlockLevel = UnlockLevels[slot - 1],
                        cost = cost * Costs[slot - 1],
                        upgradeEffect = Effect(owner, slot),
                    })
                    .ToArray();
            }
        );

    public static UpgradeEffect Effect(UpgradeTable.Owner owner, int slot)
    {
        var (type, percent) = slot switch
        {
            _ when owner.IsBuilding => (UpgradeEffectType.INCREASE_RUBI_PROD, (owner.Key == "anao" ? Dwarf : Building)[slot - 1]),
            1 or 6 when owner.Helps == "all" => (UpgradeEffectType.INCREASE_TOTAL_RUBI_PROD_PER_AFFECTED_LEVEL, 1),
            1 or 6 when owner.Helps != "" => (UpgradeEffectType.INCREASE_LOCAL_RUBI_PROD_PER_AFFECTED_LEVEL, 1),
            3 or 7 => (UpgradeEffectType.INCREASE_ATK_SPEED, 20),
            _ => (UpgradeEffectType.INCREASE_ATK, 100),
        };
        var helpsBuildings =
            type
            is UpgradeEffectType.INCREASE_TOTAL_RUBI_PROD_PER_AFFECTED_LEVEL
                or UpgradeEffectType.INCREASE_LOCAL_RUBI_PROD_PER_AFFECTED_LEVEL;
        return new()
        {
            type = type,
            increasePercent = percent,
            affected = helpsBuildings ? owner.Helps : owner.Key,
            responsible = owner.Key,
        };
    }
}
