namespace Ferrowick;

/// <summary>A player's head in the border that he has chosen, as everybody sees it.</summary>
public sealed class Avatar : SceneObject
{
    // The opening that every border's drawing has, as shares of its size. The head reaches a little under the border's inner edge.
    const float HoleLeft = 0.24f;
    const float HoleTop = 0.28f;
    const float HoleSide = 0.51f;

    /// <summary>The thickness of the plain frame, as a share of the size.</summary>
    const float FrameRim = 0.1f;

    /// <summary>The frame's drawing grows no thicker than this. A wider rim would leave a gap around the head.</summary>
    const float ThickestRim = 20;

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

    /// <param name="recipe">the recipe of the player's figure</param>
    /// <param name="borda">the name of his border; without one he gets a plain frame</param>
    public void Show(string recipe, string borda)
    {
        head.Picture = HeadPicture(recipe);
        border.Picture = Border(borda);
        frame.Active = border.Picture.Length == 0;
    }

    /// <summary>The head alone: of a mount only a piece would be seen.</summary>
    public static string HeadPicture(string recipe) =>
        "portrait " + string.Join(' ', recipe.Split(' ').Where(word => !word.StartsWith("mount.", StringComparison.Ordinal)));

    /// <summary>The picture of a border, or "" for "none" and for an unknown name.</summary>
    public static string Border(string name) =>
        Array.Find(LookTables.borders, border => border.name == name) is { words.Length: > 0 } known ? "Art/" + known.words : "";

    protected override void OnPlaced()
    {
        var left = Width * HoleLeft;
        var top = Width * HoleTop;
        var side = Width * HoleSide;
        var rim = Math.Min(Width * FrameRim, ThickestRim);
        hole.Place = new(left, top, side, side);
        frame.Place = new(left - rim, top - rim, side + 2 * rim, side + 2 * rim);
    }
}
