namespace Ferrowick;

/// <summary>The dwarf at his stone. A press anywhere between the posts strikes it.</summary>
public sealed class Cave : SceneObject
{
    public readonly Button stone;
    public readonly Image rock;

    public Cave() : base("Cave") => Children =
    [
        stone = new Button("Stone") { Travel = 0 },
        rock = new Image("Rock", "Art/ruby-stone") { Place = new(560, 95, 272, 216) },
    ];

    protected override void OnPlaced() => stone.Place = new(160, 10, Width - 320, Height - 20);
}
