namespace Ferrowick;

/// <summary>Keeps numbers readable that come fast from points close to each other: one that would rise into another is left out.</summary>
/// <param name="height">how far above each other two numbers must start if they are not side by side</param>
sealed class NumberCrowd(float height)
{
    readonly List<(Floating Number, Vector2 From, float Width)> shown = [];

    public bool HasRoom(Vector2 at, float width) => InTheWay(at, width) is null;

    /// <summary>Where a number has room: at that point, or else beside the number that rises there. Null if there is none either.</summary>
    /// <param name="side">-1 for the left side of the other number, 1 for the right</param>
    public Vector2? RoomAt(Vector2 at, float width, int side)
    {
        if (InTheWay(at, width) is not { } other)
            return at;
        at.X = other.From.X + side * (other.Width + width) / 2;
        return HasRoom(at, width) ? at : null;
    }

    public void Add(Floating number, Vector2 at, float width)
    {
        shown.RemoveAll(other => other.Number.OrNone() is null);
        shown.Add((number, at, width));
    }

    (Vector2 From, float Width)? InTheWay(Vector2 at, float width)
    {
        // Numbers that stand side by side touch each other, which is not in the way.
        const float rounding = 0.1f;
        foreach (var (number, from, itsWidth) in shown)
            if (
                number.OrNone() is not null
                && Math.Abs(from.X - at.X) + rounding < (itsWidth + width) / 2
                && Math.Abs(from.Y - at.Y) < height
            )
                return (from, itsWidth);
        return null;
    }
}
