namespace Ferrowick;

/// <summary>
/// Where the lands lie: 13 × 13 cells around the capital. They are counted ring by ring from the middle,
/// each ring clockwise from its upper left corner. Some cells hold no land.
/// </summary>
public static class KingdomMap
{
    const int Rings = 6;
    const int CellsOfFirstRing = 8;
    public static readonly (int Right, int Down) Capital = (0, 0);

    public static IEnumerable<(int Right, int Down)> Cells =>
        from down in Enumerable.Range(-Rings, 2 * Rings + 1)
        from right in Enumerable.Range(-Rings, 2 * Rings + 1)
        select (right, down);

    /// <summary>A step may also go across a corner.</summary>
    public static int StepsBetween((int Right, int Down) a, (int Right, int Down) b) =>
        Math.Max(Math.Abs(a.Right - b.Right), Math.Abs(a.Down - b.Down));

    /// <summary>Where the cell of that number lies, in steps to the right and down from the capital.</summary>
    public static (int Right, int Down) Place(int cell)
    {
        // A ring has 8 cells more than the one inside it, so the rings up to this one have 4 × ring × (ring + 1).
        var ring = 1;
        while (4 * ring * (ring + 1) < cell)
            ring++;
        var (side, along) = Math.DivRem(cell - 4 * ring * (ring - 1) - 1, 2 * ring);
        return side switch
        {
            0 => (along - ring, -ring),
            1 => (ring, along - ring),
            2 => (ring - along, ring),
            _ => (-ring, ring - along),
        };
    }

    static readonly Dictionary<(int, int), LandUpgrade> at = LandUpgradeTable.Rows.ToDictionary(land => Place(land.Cell));
    static readonly Dictionary<LandUpgrade, LandUpgrade[]> neighbours = LandUpgradeTable.Rows.ToDictionary(
        land => land,
        land => Around(Place(land.Cell)).Select(place => at.GetValueOrDefault(place)!).Where(other => other != null).ToArray()
    );
    static readonly HashSet<LandUpgrade> atCapital = [.. LandUpgradeTable.Rows.Where(land => land.Cell <= CellsOfFirstRing)];

    /// <summary>The lands that touch it, also at a corner.</summary>
    public static IReadOnlyList<LandUpgrade> Neighbours(LandUpgrade land) => neighbours[land];

    /// <summary>Whether the land touches the capital, which counts as conquered from the start.</summary>
    public static bool AtCapital(LandUpgrade land) => atCapital.Contains(land);

    static IEnumerable<(int, int)> Around((int Right, int Down) place) =>
        from right in new[] { -1, 0, 1 }
        from down in new[] { -1, 0, 1 }
        where (right, down) != (0, 0)
        select (place.Right + right, place.Down + down);
}
