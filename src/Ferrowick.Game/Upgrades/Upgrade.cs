namespace Ferrowick;

public enum UpgradeTier { T1, T2, T3, T4, T5, T6, T7, T8, FOREST, SNOW }

public sealed class Upgrade
{
    public required string upgradeName { get; init; }
    public required UpgradeTier tier { get; init; }
}
