using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// A carousel of pictures with a dot for each. It advances by itself after a while, and a drag moves it one picture forward or back.
/// </summary>
public sealed class PhotoSlider : SceneObject
{
    /// <summary>The share of its remaining way that the strip of pictures covers, per second.</summary>
    const float Speed = 16;

    /// <summary>Nearer to its goal than this, the strip jumps there.</summary>
    const float SnapDistance = 0.5f;

    /// <summary>For this long after a slide the carousel takes no drag.</summary>
    const float SettleSeconds = 0.5f;

    // Room for decoration that sticks out above and below a picture.
    const float Overhang = 30;
    const float DotSide = 14;
    const float DotStep = 1.6f * DotSide;
    const float DotsBottomMargin = 6;

    readonly SceneObject slideArea;
    readonly SceneObject[] photos;
    readonly PhotoDot[] photoDots;
    bool pulled;
    float pull,
        secondsSinceSlide,
        secondsIdle;

    /// <summary>Seconds until the next picture comes by itself.</summary>
    public float AutoSlideTime { get; init; } = 5;

    public int currentPhotoIndex { get; private set; }

    /// <param name="photos">they are resized to the carousel's width and height</param>
    public PhotoSlider(string name, float width, float height, params SceneObject[] photos)
        : base(name)
    {
        this.photos = photos;
        Catches = true;
        Place = new(0, 0, width, height);
        slideArea = new SceneObject("SlideArea") { Place = new(0, Overhang, width, height), Children = photos };
        photoDots = [.. photos.Select(_ => new PhotoDot())];
        Children =
        [
            new SceneObject("Mask")
            {
                Place = new(0, -Overhang, width, height + 2 * Overhang),
                Clips = true,
                Children = [slideArea],
            },
            .. photoDots,
        ];
        foreach (var photo in photos)
            photo.Place = new(0, 0, width, height);
        CheckInit();
    }

    /// <summary>Adds a picture to the carousel or takes it out.</summary>
    public void ActiveChildElement(int index, bool active = true)
    {
        if (photos[index].Active == active)
            return;
        photos[index].Active = active;
        CheckInit();
    }

    int Count => photos.Count(photo => photo.Active);

    void CheckInit()
    {
        var count = Count;
        var place = 0;
        for (var i = 0; i < photos.Length; i++)
        {
            photoDots[i].Active = photos[i].Active && count > 1;
            if (!photos[i].Active)
                continue;
            photos[i].Place = photos[i].Place with { X = place * Width };
            var dotLeft = Width / 2 + (place - count / 2f) * DotStep;
            photoDots[i].Place = new(dotLeft, Height - DotSide - DotsBottomMargin, DotSide, DotSide);
            place++;
        }
        Go(0);
    }

    void Go(int by)
    {
        currentPhotoIndex = Count == 0 ? 0 : (currentPhotoIndex + by + Count) % Count;
        secondsSinceSlide = 0;
        secondsIdle = 0;
        var place = 0;
        for (var i = 0; i < photos.Length; i++)
            photoDots[i].Selected = photos[i].Active && place++ == currentPhotoIndex;
    }

    protected override void OnPressed(Vector2 at)
    {
        if (secondsSinceSlide < SettleSeconds || Count < 2)
            return;
        pulled = true;
        pull = 0;
    }

    protected override void OnDragged(Vector2 by)
    {
        if (pulled)
            pull += by.X;
    }

    protected override void OnReleased(bool inside)
    {
        if (!pulled)
            return;
        pulled = false;
        if (pull != 0)
            Go(pull < 0 ? 1 : -1);
    }

    protected override void OnFrame()
    {
        var seconds = World.Current.Real.Delta;
        secondsSinceSlide += seconds;

        // A picture must not go while somebody aims at its button.
        var isAimedAt = Contains(World.Current.Input.Pointer);
        secondsIdle = pulled || Count < 2 || isAimedAt ? 0 : secondsIdle + seconds;
        if (secondsIdle > AutoSlideTime)
            Go(1);
        var to = Math.Clamp((pulled ? pull : 0) - currentPhotoIndex * Width, -Math.Max(0, Count - 1) * Width, 0);
        var x = slideArea.Shift.X;
        x = Math.Abs(to - x) < SnapDistance ? to : x + (to - x) * Math.Min(1, Speed * seconds);
        slideArea.Shift = new(x, 0);
    }

    sealed class PhotoDot() : SceneObject("PhotoDot")
    {
        static readonly SKColor away = new(0x8A, 0x5A, 0x3B, 110);

        public bool Selected
        {
            get;
            set => SetAndRedraw(ref field, value);
        }

        protected override void OnDraw(Painter painter) =>
            painter.Box(Selected ? Lettering.Brown : away, 0, 0, painter.Size.X, painter.Size.Y, painter.Size.X / 2);
    }
}
