namespace Ferrowick;

public enum UpgradeTier
{
    T1,
    T2,
    T3,
    T4,
    T5,
    T6,
    T7,
    T8,
    FOREST,
    SNOW,
}

/// <summary>An upgrade of a hero or a building: bought once with rubies, and gone with the next rebirth.</summary>
public sealed class Upgrade
{
    public required string upgradeName { get; init; }
    public required UpgradeTier tier { get; init; }

    /// <summary>The level that its owner needs before it comes on offer.</summary>
    public required int unlockLevel { get; init; }

    public required BigInteger cost { get; init; }
    public required UpgradeEffect upgradeEffect { get; init; }

    public string upgradeEffectDesc => upgradeName.Replace("_up_", "_ef_");
    public int Slot => (int)tier + 1;

    // A rebirth resets these.
    public bool Offered { get; set; }
    public bool Bought { get; set; }
}
