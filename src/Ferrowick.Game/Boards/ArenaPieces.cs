using SkiaSharp;
using static Ferrowick.ArenaStage;

namespace Ferrowick;

/// <summary>One of the arena pictures, moved so that its horizon lies at a given height of the box. The box cuts off the rest.</summary>
public sealed class Arena : SceneObject
{
    /// <param name="aside">how far the middle of the picture lies right of the middle of the box</param>
    public Arena(string picture, float horizon, float size = 1, float aside = 0)
        : base("Scenario")
    {
        Place = Place.Fill;
        Clips = true;
        Add(
            new Image("Picture", picture)
            {
                Place = Place.At(0.5f, 0, PictureWidth * size, PictureHeight * size, aside, horizon - PictureHorizon * size),
            }
        );
    }
}

/// <summary>The kerb and the earth under a scene, from a given height down to the lower edge of its parent.</summary>
public sealed class Ledge : SceneObject
{
    public Ledge(float top)
        : base("Ledge")
    {
        Place = new(0, top, 0, -top) { Anchors = new(0, 0, 1, 1) };
        Clips = true;
        Add(new Image("Picture", "Art/ledge") { Place = Place.At(0.5f, 0, PictureWidth, LedgeHeight) });
    }
}

/// <summary>A dark board with an icon, a large number, and under it what the number is.</summary>
public sealed class Tally : Image
{
    const float TextLeft = 108;
    const float TextRight = 30;

    public readonly Text number;

    public Tally(string name, string icon, string key, string value, SKColor? colour = null)
        : base(name, "Kit/sign") =>
        Children = [
            new Image("Icon", icon) { Place = Place.At(0, 0.5f, 76, 76, 28, -3) },
            number = new Text("Value", Lettering.TapValue with { Size = 50, Colour = colour ?? SKColors.White })
            {
                Value = value,
                Place = Line(-22, 60),
            },
            new Text("Caption", Lettering.Plaque with { Size = 25 }) { Key = key, Place = Line(29, 32) },
        ];

    static Place Line(float y, float height) =>
        new(TextLeft, y - height / 2, -TextLeft - TextRight, height) { Anchors = new(0, 0.5f, 1, 0.5f) };
}
