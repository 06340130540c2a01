namespace Ferrowick.Cloud;

/// <summary>How much of the store is read at most, so that no list and no record can fill the memory.</summary>
public readonly record struct Portion(int Values, long Bytes = long.MaxValue)
{
    public static readonly Portion All = new(int.MaxValue - 1);
}

/// <summary>The values that were read.</summary>
public sealed class Reading(int capacity) : List<Leaf>(capacity)
{
    /// <summary>Whether there is more than was wanted. Then some of what was chosen may be missing.</summary>
    public bool IsCut { get; init; }
}
