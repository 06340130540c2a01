using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Stands where a buy button would be, and says with an icon and words why there is none. It has no ground, or it would look like a
/// button itself.
/// </summary>
public sealed class Plate : SceneObject
{
    const float IconToLetters = 1.4f;

    /// <summary>Beside two lines of words there is room for a larger icon.</summary>
    const float IconToTwoLines = 1.9f;

    readonly Text words;

    Plate(string name, string icon, Place place, float size, SKColor colour, float iconToLetters)
        : base(name)
    {
        Place = place;
        var side = size * iconToLetters;
        words = new Text("Text", Lettering.Heading with { Size = size, Align = Align.Centre, Colour = colour, Wrap = true })
        {
            Place = Place.Inside(left: side, top: 0, right: 0, bottom: 0),
        };
        Children = [words, new Image("Icon", icon) { Components = [new LeadingIcon(words, side)] }];
    }

    /// <summary>The thing is the player's already.</summary>
    public static Plate Owned(string name, string key, Place place, float size = 34)
    {
        var plate = new Plate(name, "Icons/check", place, size, Lettering.Better, IconToLetters);
        plate.words.Key = key;
        return plate;
    }

    /// <summary>The thing is not for sale yet.</summary>
    /// <param name="way">how the player comes by it, in his language</param>
    public static Plate Elsewhere(string name, string icon, string way, Place place)
    {
        var plate = new Plate(name, icon, place, 28, Lettering.Brown, IconToTwoLines);
        plate.words.Value = way;
        return plate;
    }
}
