namespace Ferrowick;

/// <summary>Buying buildings, and the levels that they gain in any way.</summary>
public sealed partial class MainBehaviour
{
    public CostCurve Costs { get; } = new();
    public int buyMultiplier { get; set; } = 1;

    public void AddBuilding(Building building, int buyCount, bool fromLoad, bool recalculate) { }
}
