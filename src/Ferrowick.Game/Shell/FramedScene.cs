using SkiaSharp;

namespace Ferrowick;

/// <summary>A painted place in a wooden frame. What stands in it counts from the corner of the painting.</summary>
public sealed class FramedScene : SceneObject
{
    public const float Frame = 13;

    public FramedScene(string name, string scenery, params SceneObject[] inside)
        : base(name) =>
        Children = [
            new SceneObject("View")
            {
                Place = Place.Inside(Frame),
                Clips = true,
                Children = [new Image("Scenery", scenery) { Place = Place.Fill }, .. inside],
            },
            new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
        ];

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

/// <summary>One flat colour with round corners.</summary>
public class Slab(string name, SKColor colour, float corner = 16) : SceneObject(name)
{
    protected override void OnDraw(Painter painter) => painter.Box(colour, 0, 0, painter.Size.X, painter.Size.Y, corner);
}
