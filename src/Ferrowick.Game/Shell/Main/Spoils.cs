namespace Ferrowick;

/// <summary>What hangs between the street lamps: washing at first, and the further the town has come, the more it celebrates.</summary>
sealed class Spoils : Image
{
    /// <param name="left">where the painted town begins in the parent, and below it its upper edge</param>
    public Spoils(float left, float top) : base("Spoils") => Place = new(left + 331, top + 300, 560, 130);

    protected override void OnFrame() => Picture = Battle.SpoilsTier switch { 0 => "Art/spoils-0", 1 => "Art/spoils-1", 2 => "Art/spoils-2", 3 => "Art/spoils-3", _ => "Art/spoils-4" };
}
