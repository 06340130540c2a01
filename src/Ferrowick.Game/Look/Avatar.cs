namespace Ferrowick;

/// <summary>A player's head in the border that he has chosen, as everybody sees it.</summary>
public sealed class Avatar : SceneObject
{
    // The hole in every border's drawing, and a little of what lies under its edge
    const float Left = 0.24f,
        Top = 0.28f,
        Hole = 0.51f;

    readonly SceneObject hole;
    readonly Image head,
        border,
        frame;

    public Avatar(string name)
        : base(name) =>
        Children = [
            hole = new SceneObject("Hole")
            {
                Clips = true,
                Children =
                [
                    new Plain("Sky", new(0xBF, 0xE6, 0xF7)) { Place = Place.Fill },
                    head = new Image("Head") { Place = Place.Fill },
                ],
            },
            frame = new Image("Frame", "Kit/frame-picture"),
            border = new Image("Border") { Place = Place.Fill },
        ];

    /// <param name="recipe">the player's line of the cast</param>
    /// <param name="borda">name of his border; without one he has a plain frame</param>
    public void Show(string recipe, string borda)
    {
        head.Picture = HeadPicture(recipe);
        border.Picture = Border(borda);
        frame.Active = border.Picture.Length == 0;
    }

    public static string HeadPicture(string recipe) => "portrait " + recipe;

    /// <summary>The picture of a border, or "" for none and for what nobody knows.</summary>
    public static string Border(string name) =>
        Array.Find(LookTables.borders, border => border.name == name) is { words.Length: > 0 } known ? "Art/" + known.words : "";

    protected override void OnPlaced()
    {
        var size = Width;
        hole.Place = new(size * Left, size * Top, size * Hole, size * Hole);
        var rim = size * 0.1f;
        frame.Place = new(size * Left - rim, size * Top - rim, size * Hole + 2 * rim, size * Hole + 2 * rim);
    }
}
