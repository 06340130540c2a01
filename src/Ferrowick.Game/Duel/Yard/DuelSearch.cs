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
    const float MugStep = 106;
    const float MugsLeft = (SignWidth - MugSide - (MugCount - 1) * MugStep) / 2;

    /// <summary>Where the feet are in a stranger's picture, as a share of its height.</summary>
    const float StrangersFeet = 0.93f;

    const float HopHeight = 40;
    const float HopSeconds = 0.25f;
    const float MugSeconds = 0.3f;
    const float StrangerSeconds = 0.6f;

    static readonly SKColor Shade = new(0xC4, 0xB0, 0xFF);

    static readonly string[] strangers =
    [
        "stout hair:black moustache tricorn coat greataxe",
        "slim hair:black braids witch robe broom",
        "small hair:black short chef apron pan",
    ];

    readonly List<Image> mugs = [];
    readonly List<Image> queue = [];
    readonly Figure referee;
    float age;

    public DuelSearch(string player)
        : base("loadingBG")
    {
        var wide = MainCanvas.Wide;
        var zoom = DuelYard.Zoom;
        var rest = DuelYard.Rest;
        Place = Place.Fill;

        var ring = DuelYard.Layer("Ring");
        ring.Add(DuelProp.Cone.At(new(-rest, DuelFighter.ConeHeight * zoom), mirrored: false));
        ring.Add(DuelProp.Cone.At(new(rest, DuelFighter.ConeHeight * zoom), mirrored: true));
        ring.Add(new FighterView("You", new FighterFigure(player) { size = DuelFighter.FullSize * zoom }) { Shift = new(-rest, 0) });
        foreach (var stranger in strangers)
        {
            var size = 540 * zoom;
            var place = new Place(rest - size / 2, -StrangersFeet * size, size, size);
            queue.Add(
                ring.Add(
                    new Image("Stranger", "locked " + stranger)
                    {
                        Place = place,
                        Tint = Shade,
                        Mirrored = true,
                    }
                )
            );
        }
        var mark = Lettering.Reward with { Size = 160 * zoom, Rim = 9, Colour = Lettering.Critical.Colour };
        ring.Add(
            new Text("Who", mark)
            {
                Value = "?",
                Place = Motion.Around(200, 240),
                Shift = new(rest, 570 * zoom),
            }
        );
        referee = ring.Add(
            new Figure("Referee", "Yard referee")
            {
                Patient = true,
                Canvas = 240 * zoom,
                Shift = new(0, wide ? 0 : -130),
            }
        );

        var sign = new Image("Sign", "Kit/sign")
        {
            Place = Place.At(0.5f, 0, SignWidth, 230, 0, wide ? 60 : 330),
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
            ],
        };
        for (var i = 0; i < MugCount; i++)
            mugs.Add(sign.Add(new Image("Mug", "Icons/mug") { Place = new(MugsLeft + i * MugStep, 186, MugSide, MugSide) }));

        Children =
        [
            new Plain("Night", DuelYard.Night) { Place = Place.Fill },
            DuelYard.Backdrop(YardPicture.Mood.Empty),
            new Plain("Dim", DuelYard.Night.WithAlpha(165)) { Place = Place.Fill },
            ring,
            DuelYard.FrontRow(),
            sign,
        ];
        Show();
    }

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        Show();
    }

    void Show()
    {
        var filled = (int)(age / MugSeconds) % (mugs.Count + 1);
        for (var i = 0; i < mugs.Count; i++)
            mugs[i].Grey = i >= filled;

        var turn = (int)(age / StrangerSeconds);
        var hop = Motion.ThereAndBack(age % StrangerSeconds / HopSeconds);
        for (var i = 0; i < queue.Count; i++)
        {
            queue[i].Active = i == turn % queue.Count;
            queue[i].Shift = new(0, HopHeight * hop);
        }
        referee.Mirrored = turn % 2 == 1;
    }
}
