namespace Ferrowick;

/// <summary>Keeps numbers readable that come fast from points close to each other: one that would rise into another is left out.</summary>
/// <param name="room">how far two numbers must start from each other, across or upwards</param>
sealed class NumberCrowd(Vector2 room)
{
    readonly List<(Floating Number, Vector2 From)> shown = [];

    public bool HasRoom(Vector2 at) => !shown.Exists(other => other.Number.OrNone() is not null && AreClose(other.From, at));

    public void Add(Floating number, Vector2 at)
    {
        shown.RemoveAll(other => other.Number.OrNone() is null);
        shown.Add((number, at));
    }

    bool AreClose(Vector2 a, Vector2 b) => Math.Abs(a.X - b.X) < room.X && Math.Abs(a.Y - b.Y) < room.Y;
}
