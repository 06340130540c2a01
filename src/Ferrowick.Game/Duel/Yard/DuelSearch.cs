using SkiaSharp;

namespace Ferrowick;

/// <summary>While the opponent is being found, the player waits in one cone of light and strangers pass through the other.</summary>
public sealed class DuelSearch : SceneObject
{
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
        ring.Add(DuelProp.Cone.At(new(-rest, 387 * zoom), mirrored: false));
        ring.Add(DuelProp.Cone.At(new(rest, 387 * zoom), mirrored: true));
        ring.Add(new FighterView("You", new FighterFigure(player) { size = 500 * zoom }) { Shift = new(-rest, 0) });
        foreach (var stranger in strangers)
        {
            var size = 540 * zoom;
            var place = new Place(rest - size / 2, -0.93f * size, size, size);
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
        var mark = Type.Reward with { Size = 160 * zoom, Rim = 9, Colour = Type.Critical.Colour };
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
            Place = Place.At(0.5f, 0, 888, 230, 0, wide ? 60 : 330),
            Children =
            [
                new Text("Title", Type.Title with { Size = 68, Rim = 6 }) { Key = "duel_search", Place = new(50, 34, 788, 90) },
                new Text("Note", Type.Plaque with { Size = 36 }) { Key = "duel_search_note", Place = new(50, 120, 788, 52) },
            ],
        };
        for (var i = 0; i < 3; i++)
            mugs.Add(sign.Add(new Image("Mug", "Icons/mug") { Place = new(290 + i * 106, 186, 96, 96) }));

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
        var hop = Motion.ThereAndBack(age % StrangerSeconds / 0.25f);
        for (var i = 0; i < queue.Count; i++)
        {
            queue[i].Active = i == turn % queue.Count;
            queue[i].Shift = new(0, 40 * hop);
        }
        referee.Mirrored = turn % 2 == 1;
    }
}
