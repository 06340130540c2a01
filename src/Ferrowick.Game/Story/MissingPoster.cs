namespace Ferrowick;

/// <summary>A poster on a post at the road, with the picture and the name of somebody who has not come home.</summary>
sealed class MissingPoster : SceneObject
{
    public const float PaperWidth = 420;
    public const float PaperHeight = 600;

    // Where the poster's drawing has its window.
    const float WindowX = 46;
    const float WindowY = 116;
    const float WindowWidth = 324;
    const float WindowHeight = 270;

    const float TextMargin = 40;
    const float TextWidth = WindowX + WindowWidth - TextMargin;

    // Only head and shoulders fit into the window.
    const float FigureSize = 460;
    const float FeetBelowWindow = 128;

    const float PostWidth = 80;
    const float PostHeight = 690;
    const float PostTop = -32;

    /// <param name="who">by the name in the cast</param>
    public MissingPoster(string who)
        : base("Poster") =>
        Children = [
            Staging.Decor("Art/road-post", (PaperWidth - PostWidth) / 2, PostTop, PostWidth, PostHeight),
            Staging.Decor("Art/bounty-poster", 0, 0, PaperWidth, PaperHeight),
            Staging.Caption("story_missing", Writing(66, BarPieces.Wine), new(TextMargin, 38, TextWidth, 76)),
            new SceneObject("Window")
            {
                Place = new(WindowX, WindowY, WindowWidth, WindowHeight),
                Clips = true,
                Children = [FramedScene.Person(who, WindowWidth / 2, WindowHeight + FeetBelowWindow, FigureSize)],
            },
            Staging.Caption($"Dialogues/{who.ToLowerInvariant()}", Writing(78, Lettering.Brown), new(TextMargin, 402, TextWidth, 110)),
        ];

    static TextStyle Writing(float size, SkiaSharp.SKColor colour) => Lettering.Step with { Size = size, Colour = colour };
}
