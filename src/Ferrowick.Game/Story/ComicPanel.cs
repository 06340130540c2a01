using SkiaSharp;

namespace Ferrowick;

/// <summary>Somebody in a comic: where his feet are, in parts of the picture, and how tall he is. He may look the other way or do something.</summary>
public readonly record struct Actor(
    string Who,
    float X,
    float Size = 0.8f,
    bool Left = false,
    string Pose = "idle",
    float Y = 1,
    int Stars = 0
);

/// <summary>One picture of a comic: a place, those who are in it, and a strip of words below them.</summary>
public sealed class ComicPanel : SceneObject
{
    public const string Street = "Art/backdrop";
    const float Rim = 15,
        Jump = 0.35f;

    /// <summary>The share of the street's picture that lies above the mine.</summary>
    const float StreetAboveMine = 0.61f;
    static readonly SKColor Paper = new(0xFF, 0xF6, 0xDC);

    float age = -1;

    /// <param name="place">a picture: it fills the panel, and what is too much of it is cut off</param>
    /// <param name="words">key of the text, or "" for none</param>
    public ComicPanel(string name, string place, Vector2 size, string words, params Actor[] actors)
        : base(name)
    {
        var strip =
            words.Length == 0 ? 0
            : size.Y > 330 ? 112
            : 90;
        var (width, height) = (size.X - 2 * Rim, size.Y - 2 * Rim - strip);
        Opacity = 0;
        FadesWhole = true;
        Children =
        [
            new Plain("Paper", Paper) { Place = Place.Inside(Rim) },
            new SceneObject("Window")
            {
                Place = new(Rim, Rim, width, height),
                Clips = true,
                Children =
                [
                    new Image("Place", Cropped(place)) { Place = Place.Fill },
                    .. actors.Select(actor => Stand(actor, width, height)),
                ],
            },
            new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
            new Text("Words", Type.Body with { Size = 30 })
            {
                Key = words.Length > 0 ? words : null,
                Active = strip > 0,
                Place = new(Rim + 20, size.Y - Rim - strip - 2, width - 40, strip - 4),
            },
        ];
    }

    /// <summary>
    /// Names a picture in which the place covers its box and stands on the lower edge. The place is measured only when it is painted,
    /// because reading its file here would hold up the first frame of a new game.
    /// </summary>
    static string Cropped(string place)
    {
        var pictures = World.Current.Pictures;
        var name = "Comic/" + place;
        if (!pictures.Knows(name))
            pictures.Define(name, new(1, 1, Paint));
        return name;

        void Paint(SKCanvas canvas, int width, int height, float scale)
        {
            var drawing = pictures.Drawing(place);
            var shownHeight = drawing.Height * (place == Street ? StreetAboveMine : 1);
            var cover = Math.Max(width / drawing.Width, height / shownHeight);
            canvas.Translate((width - drawing.Width * cover) / 2, height - shownHeight * cover);
            drawing.Paint(canvas, (int)MathF.Ceiling(drawing.Width * cover), (int)MathF.Ceiling(drawing.Height * cover), scale);
        }
    }

    static Figure Stand(Actor actor, float width, float height)
    {
        var canvas = actor.Size * height * 1.25f;
        var figure = new Figure(actor.Who, actor.Who)
        {
            Canvas = canvas,
            Stars = actor.Stars,
            Mirrored = actor.Left,
            Patient = true,
            Place = new(actor.X * width - canvas / 2, actor.Y * height - canvas - 0.04f * height, canvas, canvas),
        };
        if (actor.Pose == "walk")
            figure.Rest = "walk";
        else if (actor.Pose != "idle")
            figure.Play(actor.Pose);
        return figure;
    }

    public bool Shown => age >= 0;

    /// <summary>It jumps onto the page.</summary>
    public void Show() => age = 0;

    protected override void OnFrame()
    {
        if (age is < 0 or >= Jump)
            return;
        age = Math.Min(Jump, age + World.Current.Real.Delta);
        Opacity = Math.Min(1, 3 * age / Jump);
        Scale = new(0.8f + 0.2f * Ease.Back(age / Jump));
    }
}
