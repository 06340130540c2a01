using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The loading picture: the townsfolk in the street, the game's name above them, and a cart that rides on the progress bar.
/// </summary>
public sealed partial class LoadingScreenManager
{
    const float BarHeight = 52;
    const float BarRim = 8;
    const float PercentRight = 28;
    const float CartSide = 120;
    const float CartAboveBar = 66;
    const float FeedbackGap = 4;
    const float FeedbackHeight = 54;
    const float DotsGap = 4;

    // From this part of the bar on the cart would cover the percentage, which therefore moves behind the cart.
    const float PercentGivesWayFrom = 0.8f;
    const float PercentOverCart = 20;

    readonly Guest[] guests;
    readonly NameSign sign;
    readonly Slider bar;
    readonly Image cart;
    readonly Text feedback,
        dots,
        percent;

    public LoadingScreenManager()
        : base("LoadingScreen")
    {
        var wide = MainCanvas.Wide;
        Place = Place.Fill;
        Layer = Layer.Front;
        Order = Orders.Loading;
        Catches = true;
        Clips = true;
        guests = wide
            ?
            [
                new("Uncle Cabbage", 722, 761, 300),
                new("Berta", 1175, 761, 300),
                new("Lamp Witch", 342, 771, 316),
                new("Near Miss", 1543, 771, 316),
                new("Trainee Angel", 538, 807, 316),
                new("Player (she)", 1355, 807, 316),
                new("Dwarf", 960, 800, 490, "cheer"),
            ]
            : [new("Trainee Angel", 208, 1279, 360), new("Player (she)", 872, 1279, 360), new("Dwarf", 541, 1272, 543, "cheer")];
        var track = wide ? new Place(373, 880, 1174, BarHeight) : new(92, 1375, 897, BarHeight);
        Children =
        [
            new SceneObject("Board")
            {
                Place = wide ? Place.At(0.5f, 0.5f, 1920, 1080) : Place.At(0.5f, 0.5f, 1080, 1920),
                Children =
                [
                    wide ? new Poster(middle: 960, top: -161, size: 1) : new Poster(middle: 540, top: 195, size: 1.735f / 1.548f),
                    sign = new NameSign { Place = wide ? new(523, 80, 875, 197) : new(103, 252, 874, 200) },
                    new Image("Rock", "Art/ruby-stone") { Place = new(326, 1527, 430, 345), Active = !wide },
                    .. guests,
                    bar = new Slider("Bar", "Kit/bar-track", "Kit/bar-fill-ruby", BarRim)
                    {
                        Place = track,
                        Children =
                        [
                            percent = new Text("Percent", Lettering.Small with { Size = 32, Rim = 3, Align = Align.Right })
                            {
                                Place = new(0, 0, track.Width - PercentRight, track.Height),
                            },
                        ],
                    },
                    cart = new Image("Cart", "Icons/cart") { Place = new(track.X, track.Y - CartAboveBar, CartSide, CartSide) },
                    feedback = new Text("Feedback", Lettering.Button with { Colour = Lettering.Cream })
                    {
                        Place = new(track.X, track.Y + BarHeight + FeedbackGap, track.Width, FeedbackHeight),
                    },
                    dots = new Text("Dots", Lettering.Button with { Colour = Lettering.Cream, Align = Align.Left })
                    {
                        Place = new(0, 0, 60, FeedbackHeight),
                    },
                ],
            },
        ];
    }

    void Show(float part)
    {
        bar.Value = part;
        percent.Value = $"{(int)(part * 100 + 0.5f)}%";
        var cartLeft = (bar.Width - 2 * BarRim) * part - CartSide / 2;
        cart.Shift = new(cartLeft, 0);
        percent.Shift = new(part > PercentGivesWayFrom ? cartLeft + PercentOverCart - bar.Width : 0, 0);
        dots.Place = dots.Place with { X = feedback.Place.X + (feedback.Width + feedback.Ink.X) / 2 + DotsGap, Y = feedback.Place.Y };
    }
}

/// <summary>The name of the game on a board on two ropes.</summary>
sealed class NameSign : SceneObject
{
    const float PickaxeSide = 180;
    const float PickaxeOverhang = 74;

    /// <summary>Long enough to leave the highest window.</summary>
    const float RopeLength = 1200;
    const float RopeOverlap = 10;

    readonly SceneObject leftRope,
        rightRope;
    readonly Text name;

    static readonly SKColor Rope = new(0x9A, 0x62, 0x3C);

    public NameSign()
        : base("Sign") =>
        Children = [
            leftRope = Hang(0.12f),
            rightRope = Hang(0.88f),
            new Image("Left", "Icons/pickaxe") { Place = Place.At(0, 0.4f, PickaxeSide, PickaxeSide, -PickaxeOverhang), Mirrored = true },
            new Image("Right", "Icons/pickaxe") { Place = Place.At(1, 0.4f, PickaxeSide, PickaxeSide, PickaxeOverhang) },
            new Image("Board", "Kit/sign") { Place = Place.Fill },
            name = new Text("Name", Lettering.Title with { Size = 126, Rim = 10, Colour = new(0xFF, 0xC8, 0x3D) })
            {
                Value = "FERROWICK",
                Place = Place.Inside(30),
            },
            new Image("Ruby", "Icons/ruby") { Place = Place.At(0.5f, 0, 112, 112, 0, -62) },
        ];

    /// <summary>Its letters and ropes need no painting, and would hang in the air until the board is there.</summary>
    public bool IsPainted
    {
        set => name.Active = leftRope.Active = rightRope.Active = value;
    }

    static SceneObject Hang(float across) =>
        new("Rope")
        {
            Place = Place.At(across, 0, 18, RopeLength, 0, RopeOverlap - RopeLength),
            Children =
            [
                new Plain("Edge", Lettering.Ink) { Place = Place.Fill },
                new Plain("Face", Rope) { Place = Place.Inside(left: 5, top: 0, right: 5, bottom: 0) },
            ],
        };
}

/// <summary>A figure that appears with a hop once it is painted, and then hops in turn with the others.</summary>
sealed class Guest : SceneObject
{
    const float HopSeconds = 0.45f;
    const float HopHeight = 46;

    // The hops run through the figures as a wave, which takes this long for this width.
    const float WaveSeconds = 2.6f;
    const float WaveWidth = 1900;

    // Shares of the figure's size.
    const float ShadowWidth = 0.6f;
    const float ShadowHeight = 0.08f;
    const float ShadowRise = 0.045f;

    readonly string who,
        pose;
    readonly float size;
    Painted? shadow;
    float age;

    public Guest(string who, float x, float feet, float size, string pose = "idle")
        : base("Guest")
    {
        this.who = who;
        this.size = size;
        this.pose = pose;
        Place = new(x - size / 2, feet - size, size, size);
    }

    public bool Ready { get; private set; }

    protected override void OnFrame()
    {
        if (!Ready)
            return;
        var before = (int)(age * FighterFigure.PicturesPerSecond);
        age += World.Current.Real.Delta;
        var placeInWave = age < HopSeconds ? 0 : Place.X / WaveWidth * WaveSeconds;
        var hop = (age + placeInWave) % WaveSeconds / HopSeconds;
        var parabola = 4 * hop * (1 - hop);
        Shift = new(0, hop < 1 ? HopHeight * parabola : 0);
        if ((int)(age * FighterFigure.PicturesPerSecond) != before)
            Redraw();
    }

    protected override void OnDraw(Painter painter)
    {
        var frame = Figures.instance!.Get(who, (int)MathF.Round(size * painter.Scale), 0, pose, age % 1);
        // The figure is not painted at this size yet.
        if (!frame.Exact)
            return;
        Ready = true;
        var unit = 1 / painter.Scale;
        var ground = painter.Size.Y + Shift.Y;
        painter.Picture(
            ref shadow,
            "Art/shadow",
            size * (1 - ShadowWidth) / 2,
            ground - size * ShadowRise,
            size * ShadowWidth,
            size * ShadowHeight
        );
        painter.Image(
            frame.Image,
            painter.Size.X / 2 + frame.X * unit,
            painter.Size.Y + frame.Y * unit,
            frame.Width * unit,
            frame.Height * unit
        );
    }
}
