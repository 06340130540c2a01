namespace Ferrowick;

/// <summary>What an upgrade changes.</summary>
public sealed class UpgradeEffect
{
    public required float increasePercent { get; init; }
    public string responsible { get; init; } = "";      // the hero whose levels count
}
