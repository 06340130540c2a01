using SkiaSharp;

namespace Ferrowick;

/// <summary>A figure in a panel of the intro comic.</summary>
/// <param name="X">where his feet are, as a share of the picture's width; Y is the same for its height</param>
/// <param name="Size">his height as a share of the picture's</param>
/// <param name="Left">he faces left</param>
public readonly record struct ComicActor(string Who, float X, float Size, bool Left = false, bool Walks = false, float Y = 1);

/// <summary>One panel of the intro comic: a place, the figures in it, and a strip of words below them.</summary>
public sealed class ComicPanel : SceneObject
{
    public const string Street = "Art/backdrop";
    const float Rim = 15;
    const float StripHeight = 112;
    const float WordsIndent = 20;
    const float WordsLift = 2;
    const float JumpSeconds = 0.35f;

    /// <summary>Enough to be drawn, and too little to be seen.</summary>
    const float Invisible = 0.001f;

    /// <summary>The share of the street's picture that lies above the mine.</summary>
    const float StreetAboveMine = 0.61f;
    static readonly SKColor Paper = new(0xFF, 0xF6, 0xDC);

    /// <param name="place">a picture: it fills the panel, and what is too much of it is cut off</param>
    /// <param name="words">the key of its text</param>
    public ComicPanel(string name, string place, Vector2 size, string words, params ComicActor[] actors)
        : base(name)
    {
        var width = size.X - 2 * Rim;
        var height = size.Y - 2 * Rim - StripHeight;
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
            new Text("Words", Lettering.Body with { Size = 30 })
            {
                Key = words,
                Place = new(Rim + WordsIndent, Rim + height - WordsLift, width - 2 * WordsIndent, StripHeight - 2 * WordsLift),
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

    static Figure Stand(ComicActor actor, float width, float height)
    {
        // The canvas of a figure has room above his head, and nobody stands on the very edge of the picture.
        const float CanvasPerSize = 1.25f;
        const float AboveEdge = 0.04f;
        var canvas = actor.Size * height * CanvasPerSize;
        var figure = new Figure(actor.Who, actor.Who)
        {
            Canvas = canvas,
            Mirrored = actor.Left,
            Patient = true,
            Place = new(actor.X * width - canvas / 2, actor.Y * height - canvas - AboveEdge * height, canvas, canvas),
        };
        if (actor.Walks)
            figure.Rest = "walk";
        return figure;
    }

    public bool Shown { get; private set; }

    /// <summary>Has its pictures painted, so that it does not come as an empty sheet.</summary>
    public void PaintAhead() => Opacity = Invisible;

    /// <summary>Lets it jump onto the page.</summary>
    public void Show()
    {
        Shown = true;
        Start(Tween.Over(JumpSeconds, Jump));
    }

    void Jump(float t)
    {
        Opacity = Math.Min(1, 3 * t);
        Scale = new(0.8f + 0.2f * Ease.Back(t));
    }
}
