/*
 * Fills the wait for an opponent with a scene that repeats for as long as it is shown. The
 * constructor builds the mugs, the strangers and the referee once and keeps hold of them, and from
 * then on only their state changes. Each frame adds to the age, and Show works out from it which
 * mugs are filled, which stranger stands in the light and how high he hops. Nothing here knows
 * about the search itself or ends it.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>While the opponent is being found, the player waits in one cone of light and strangers pass through the other.</summary>
public sealed class DuelSearch : SceneObject
{
    const float SignWidth = 888;
    const float SignMargin = 50;
    const float SignInner = SignWidth - 2 * SignMargin;
    const int MugCount = 3;
    const float MugSide = 96;
    /// <summary>
    /// From the left edge of one mug to that of the next, which leaves 10 between them. Three mugs
    /// take 96 + 2 * 106 = 308 of the sign's 888, so the first begins at 290.
    /// </summary>
    const float MugStep = 106;
    const float MugsLeft = (SignWidth - MugSide - (MugCount - 1) * MugStep) / 2;

    /// <summary>Where the feet are in a stranger's picture, as a share of its height.</summary>
    const float StrangersFeet = 0.93f;

    const float HopHeight = 40;
    /// <summary>
    /// Shorter than a stranger's turn of 0.6 seconds, so that the hop belongs to his arrival.
    /// </summary>
    const float HopSeconds = 0.25f;
    const float MugSeconds = 0.3f;
    const float StrangerSeconds = 0.6f;

    static readonly SKColor Shade = new(0xC4, 0xB0, 0xFF);

    /// <summary>
    /// Recipes for pictures, shown in this order and then from the start again. Another line is
    /// enough to add a stranger.
    /// </summary>
    static readonly string[] strangers =
    [
        "stout hair:black moustache tricorn coat greataxe",
        "slim hair:black braids witch robe broom",
        "small hair:black short chef apron pan",
    ];

    readonly Image[] mugs;
    readonly Image[] queue;
    readonly Figure referee;
    float age;

    public DuelSearch(string player)
        : base("loadingBG")
    {
        Place = Place.Fill;
        // Mugs, strangers and referee must be made before the children, since Sign and Ring put
        // them into their own lists.
        mugs = [.. Enumerable.Range(0, MugCount).Select(Mug)];
        queue = Array.ConvertAll(strangers, Stranger);
        referee = new Figure("Referee", "Yard referee")
        {
            Patient = true,
            Canvas = 240 * DuelYard.Zoom,
            Shift = new(0, MainCanvas.Wide ? 0 : -130),
        };
        Children =
        [
            new Plain("Night", DuelYard.Night) { Place = Place.Fill },
            DuelYard.Backdrop(YardPicture.Mood.Empty),
            new Plain("Dim", DuelYard.Night.WithAlpha(165)) { Place = Place.Fill },
            Ring(player),
            DuelYard.FrontRow(),
            Sign(),
        ];
        // Without this call all the strangers would stand on top of each other until the first
        // frame.
        Show();
    }

    SceneObject Ring(string player)
    {
        var zoom = DuelYard.Zoom;
        var rest = DuelYard.Rest;
        var ring = DuelYard.Layer("Ring");
        // Added in this order: the cones come before those who stand in them, and the question
        // mark after the strangers.
        SceneObject[] parts =
        [
            DuelProp.Cone.At(new(-rest, DuelFighter.ConeHeight * zoom), mirrored: false),
            DuelProp.Cone.At(new(rest, DuelFighter.ConeHeight * zoom), mirrored: true),
            new FighterView("You", new FighterFigure(player) { size = DuelFighter.FullSize * zoom }) { Shift = new(-rest, 0) },
            .. queue,
            new Text("Who", Lettering.Reward with { Size = 160 * zoom, Rim = 9, Colour = Lettering.Critical.Colour })
            {
                Value = "?",
                Place = Motion.Around(200, 240),
                Shift = new(rest, 570 * zoom),
            },
            referee,
        ];
        foreach (var part in parts)
            ring.Add(part);
        return ring;
    }

    static Image Stranger(string recipe)
    {
        var size = 540 * DuelYard.Zoom;
        // The top is set 0.93 of the height above the ground line, which puts the feet on it: at a
        // zoom of 1 that is 502.2 of 540.
        return new("Stranger", "locked " + recipe)
        {
            Place = new(DuelYard.Rest - size / 2, -StrangersFeet * size, size, size),
            Tint = Shade,
            Mirrored = true,
        };
    }

    Image Sign() =>
        new("Sign", "Kit/sign")
        {
            Place = Place.At(0.5f, 0, SignWidth, 230, 0, MainCanvas.Wide ? 60 : 330),
            Children =
            [
                new Text("Title", Lettering.Title with { Size = 68, Rim = 6 })
                {
                    Key = "duel_search",
                    Place = new(SignMargin, 34, SignInner, 90),
                },
                new Text("Note", Lettering.Plaque with { Size = 36 })
                {
                    Key = "duel_search_note",
                    Place = new(SignMargin, 120, SignInner, 52),
                },
                .. mugs,
            ],
        };

    static Image Mug(int index) => new("Mug", "Icons/mug") { Place = new(MugsLeft + index * MugStep, 186, MugSide, MugSide) };

    protected override void OnFrame()
    {
        // Counts real time, unlike the pet in the ring, which goes by game time.
        age += World.Current.Real.Delta;
        Show();
    }

    void Show()
    {
        // One more step than there are mugs, so that all are grey once in each round: at 1 second
        // three are filled, at 1.3 none.
        var filled = (int)(age / MugSeconds) % (mugs.Length + 1);
        for (var i = 0; i < mugs.Length; i++)
            mugs[i].Grey = i >= filled;

        // The number of strangers' turns so far. At 1.9 seconds it is 3, so the first of three
        // stands there again, while the referee, who turns round on each odd number, is mirrored.
        var turn = (int)(age / StrangerSeconds);
        var hop = Motion.ThereAndBack(age % StrangerSeconds / HopSeconds);
        for (var i = 0; i < queue.Length; i++)
        {
            queue[i].Active = i == turn % queue.Length;
            queue[i].Shift = new(0, HopHeight * hop);
        }
        referee.Mirrored = turn % 2 == 1;
    }
}
