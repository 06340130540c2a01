using SkiaSharp;

namespace Ferrowick;

/// <summary>The colours of the cast, each with its shadow.</summary>
sealed class Palette(Rig rig)
{
    /// <summary>In percent. What has less is a grey.</summary>
    const float LeastSaturation = 20;

    readonly Dictionary<SKColor, SKColor> shadows = rig
        .Colours.Values.Select(pair => pair.Split(' '))
        .ToDictionary(pair => SKColor.Parse(pair[0]), pair => SKColor.Parse(pair[1]));

    /// <summary>A colour by its name, or by its number as "#RRGGBB".</summary>
    public SKColor Colour(string name) =>
        SKColor.TryParse(rig.Colours.TryGetValue(name, out var pair) ? pair.Split(' ')[0] : name, out var colour)
            ? colour
            : throw new ArgumentException($"No colour '{name}': use a name from rig.json or #RRGGBB.");

    /// <summary>The rig gives each of its colours a shadow. Any other colour becomes darker and a little more violet.</summary>
    public SKColor Shadow(SKColor colour) =>
        shadows.TryGetValue(colour, out var shadow)
            ? shadow
            : new((byte)(colour.Red * .8), (byte)(colour.Green * .7), (byte)(colour.Blue * .78));

    public static SKColor Mix(SKColor a, SKColor b, float k) =>
        new((byte)(a.Red + (b.Red - a.Red) * k), (byte)(a.Green + (b.Green - a.Green) * k), (byte)(a.Blue + (b.Blue - a.Blue) * k));

    /// <summary>Each star makes a colour deeper. Greys stay as they are.</summary>
    public static SKColor Rich(SKColor colour, int stars)
    {
        colour.ToHsl(out var hue, out var saturation, out var light);
        return stars == 0 || saturation < LeastSaturation
            ? colour
            : SKColor.FromHsl(hue, Math.Min(100, saturation * (1 + .12f * stars)), light * (1 - .03f * stars));
    }
}
