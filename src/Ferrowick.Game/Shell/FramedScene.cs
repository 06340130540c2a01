namespace Ferrowick;

/// <summary>A window in a wooden frame. What stands in it counts from the window's corner, and is cut off at its edges.</summary>
public sealed class FramedScene : SceneObject
{
    /// <summary>How far the window is from the outer edge of its frame, unless <see cref="Rim"/> says otherwise.</summary>
    public const float Frame = 13;

    readonly SceneObject window;

    public FramedScene(string name, params SceneObject[] inside)
        : base(name) =>
        Children = [
            window = new SceneObject("View")
            {
                Place = Place.Inside(Frame),
                Clips = true,
                Children = inside,
            },
            new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
        ];

    /// <param name="scenery">a picture that fills the window</param>
    public FramedScene(string name, string scenery, params SceneObject[] inside)
        : this(name, [new Image("Scenery", scenery) { Place = Place.Fill }, .. inside]) { }

    public float Rim
    {
        init => window.Place = Place.Inside(value);
    }

    /// <summary>Somebody of the cast whose feet stand at that point.</summary>
    public static Figure Person(string who, float x, float feet, float size, bool mirrored = false) =>
        new(who, who)
        {
            Canvas = size,
            Mirrored = mirrored,
            Patient = true,
            Place = new(x - size / 2, feet - size, size, size),
        };
}
