using SkiaSharp;

namespace Ferrowick;

/// <summary>Stands where a buy button would be, and says with an icon and words why there is none.</summary>
public sealed class Plate : Image
{
    const float Inset = 14;
    const float IconToLetters = 1.4f;

    Plate(string name, string face, string icon, string key, Place place, float size, SKColor colour)
        : base(name, face)
    {
        Place = place;
        var side = size * IconToLetters;
        var words = new Text("Text", Lettering.Heading with { Size = size, Align = Align.Centre, Colour = colour })
        {
            Key = key,
            Place = Place.Inside(left: Inset + side, top: 0, right: Inset, bottom: 8),
        };
        Children = [words, new Image("Icon", icon) { Components = [new LeadingIcon(words, side)] }];
    }

    /// <summary>The thing is the player's already.</summary>
    public static Plate Owned(string name, string key, Place place, float size = 34) =>
        new(name, "Kit/cell-done", "Icons/check", key, place, size, Lettering.Better);

    /// <summary>The thing is not for sale yet.</summary>
    /// <param name="key">the text that says where it waits</param>
    public static Plate Elsewhere(string name, string icon, string key, Place place) =>
        new(name, "Kit/cell-locked", icon, key, place, 32, Lettering.Brown);
}
