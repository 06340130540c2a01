namespace Ferrowick;

/// <summary>
/// Keeps numbers readable that come fast from one point. Each takes the first free place of the fan;
/// when all are taken, the oldest number gives way.
/// </summary>
/// <param name="places">how far each place lies from the point, far enough apart for a number to rise without meeting another</param>
sealed class NumberFan(params Vector2[] places)
{
    readonly Floating?[] numbers = new Floating?[places.Length];
    readonly long[] placedAs = new long[places.Length];
    long placed;

    /// <summary>How far beside the point the leftmost place lies.</summary>
    public float Left { get; } = places.Min(place => place.X);

    /// <summary>How far beside the point the rightmost place lies.</summary>
    public float Right { get; } = places.Max(place => place.X);

    /// <summary>How far above the point the highest place lies.</summary>
    public float Top { get; } = places.Max(place => place.Y);

    /// <summary>At least one of its numbers can still be seen.</summary>
    public bool IsShown => Array.Exists(numbers, shown => shown.OrNone() is not null);

    /// <summary>Gives the number a place, and answers how far that lies from the point.</summary>
    public Vector2 Admit(Floating number)
    {
        var place = Array.FindIndex(numbers, shown => shown.OrNone() is null);
        if (place < 0)
            place = Array.IndexOf(placedAs, placedAs.Min());
        numbers[place].OrNone()?.Destroy();
        numbers[place] = number;
        placedAs[place] = ++placed;
        return places[place];
    }
}
