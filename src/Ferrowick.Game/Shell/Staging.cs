namespace Ferrowick;

/// <summary>The pieces of a screen that shows a little scene: its frame, those who stand in it, and what is written on it.</summary>
public static class Staging
{
    const float FrameRim = 12;
    const float TagHeight = 60;
    const float StreetWidth = 1240;
    const float StreetHeight = 1100;
    const float TailWidth = 44;
    const float TailHeight = 30;
    const float TailOverlap = 9;

    /// <summary>The rim of a gauge is its height divided by this.</summary>
    const float GaugeRims = 6;

    /// <summary>The scenery is drawn a little taller than its window, which cuts off the kerb.</summary>
    const float WithKerb = 1.06f;

    /// <summary>A picture that takes no presses. Without a height it is square.</summary>
    public static Image Decor(string picture, float x, float y, float width, float? height = null) =>
        new(Path.GetFileName(picture), picture) { Place = new(x, y, width, height ?? width), Touchable = false };

    public static Text Words(string words, TextStyle style, Place place) => new("Words", style) { Value = words, Place = place };

    /// <summary>The text of a key.</summary>
    public static Text Caption(string key, TextStyle style, Place place) => new("Caption", style) { Key = key, Place = place };

    /// <summary>A scene in a wooden frame. Its parts count from the frame's outer corner.</summary>
    public static SceneObject Framed(string name, Place place, params SceneObject[] parts) =>
        new FramedScene(name, new SceneObject("Scene") { Place = Place.Inside(-FrameRim), Children = parts })
        {
            Rim = FrameRim,
            Place = place,
        };

    /// <summary>The landscape of a region at that height, moved left and up by so much.</summary>
    public static Image Country(int region, float height, float left, float up = 0)
    {
        var down = height * WithKerb;
        return Decor(Landscape.Name(region, 0, 0, 0), -left, -up, down * Landscape.Across / Landscape.Down, down);
    }

    /// <summary>The town's street at its full size, in the middle of a window of that width.</summary>
    public static Image StreetBehind(float windowWidth, float top) =>
        new("Street", "Art/backdrop") { Place = new((windowWidth - StreetWidth) / 2, top, StreetWidth, StreetHeight) };

    /// <param name="tail">how far from its left edge it points down at the speaker</param>
    public static Image SpeechBubble(string? key, Place place, float tail, float letters = 30) =>
        new("Bubble", "Kit/tooltip")
        {
            Place = place,
            Children =
            [
                Decor("Kit/tooltip-tail", tail - TailWidth / 2, place.Height - TailOverlap, TailWidth, TailHeight),
                new Text("Words", Lettering.Body with { Size = letters, Weight = Weight.ExtraBold })
                {
                    Key = key,
                    Place = Place.Inside(16),
                },
            ],
        };

    public static Chip Tag(string icon, string words, float x, float y, float width) =>
        Tag(icon, new Text("Value", Lettering.Counter with { Size = 30 }) { Value = words }, x, y, width);

    public static Chip Tag(string icon, Text words, float x, float y, float width) =>
        new("Tag", icon, words, TagHeight) { Place = new(x, y, width, TagHeight) };

    /// <summary>A bar with words on it.</summary>
    public static Slider Gauge(string name, string colour, Text words, Place place)
    {
        words.Place = Place.Fill;
        return new(name, "Kit/bar-track", "Kit/bar-fill-" + colour, place.Height / GaugeRims) { Place = place, Children = [words] };
    }

    /// <summary>The red dot at the upper right of a button.</summary>
    public static Dot AlertDot() => new() { Place = Place.At(1, 0, 42, 42, 8, -10) };
}

/// <summary>A figure of the cast, standing on its shadow.</summary>
public sealed class Standing : SceneObject
{
    // Shares of the figure's size.
    const float ShadowTop = 0.95f;
    const float ShadowWidth = 0.64f;
    const float ShadowHeight = 0.08f;

    public readonly Figure figure;

    public Standing(string who, float x, float feet, float size, bool facesLeft = false)
        : base(who)
    {
        Place = new(x - size / 2, feet - size, size, size);
        Children =
        [
            Staging.Decor("Art/shadow", size * (1 - ShadowWidth) / 2, size * ShadowTop, size * ShadowWidth, size * ShadowHeight),
            figure = new Figure("Figure", who)
            {
                Canvas = size,
                Mirrored = facesLeft,
                Patient = true,
                Place = Place.Fill,
            },
        ];
    }

    public Standing Walking()
    {
        figure.Rest = "walk";
        return this;
    }

    /// <summary>Holds him at one moment (0 to 1) of a pose, as a drawing would.</summary>
    public Standing FrozenIn(string pose, float moment)
    {
        figure.Play(pose, from: moment);
        figure.Speed = 0;
        return this;
    }
}
