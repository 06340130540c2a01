using SkiaSharp;

namespace Ferrowick;

/// <summary>The comic page of a hero: who he is, what he does about it, and how it ends. It opens with his last star.</summary>
public sealed class HQHistoryScreenManager : Popup<HQHistoryScreenManager>
{
    const float Gap = 20;
    static readonly SKColor Shade = new(0x2A, 0x1D, 0x33, 225);
    static readonly string[] places =
    [
        "Art/place-bardo",
        "Art/place-javali",
        "Art/place-guarda",
        "Art/place-padre",
        "Art/place-ferreiro",
        "Art/place-pe",
        "Art/place-bonfire",
        "Art/place-coruja",
    ];

    static Vector2 Panel => Wide ? new(520, 560) : new(900, 440);

    public static void Show(bool locked, Hero hero)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new HQHistoryScreenManager(locked, hero));
    }

    HQHistoryScreenManager(bool locked, Hero hero)
        : base(
            "HQHistoryScreen",
            "Heroes/" + hero.originalName,
            Wide ? 3 * 520 + 2 * Gap + 2 * Margin : 900 + 2 * Margin,
            Wide ? 720 : 3 * 440 + 2 * Gap + 150
        )
    {
        // Each has his own place and his own trouble
        var number = Math.Max(0, Array.FindIndex(HeroTable.Rows, row => row.Key == hero.name));
        var who = hero.name;
        var place = places[number % places.Length];
        var foe = BattleEnemyPerDay.Rows[number * 2 % 40].Image;
        ComicPanel[] panels =
        [
            new("Who", place, Panel, "Heroes/" + hero.heroDesc, new Actor(who, 0.5f, 0.76f, Stars: hero.stars)),
            new(
                "Trouble",
                ComicPanel.Street,
                Panel,
                "comic_trouble",
                new(who, 0.28f, 0.62f, Stars: hero.stars, Pose: "attack"),
                new(foe, 0.74f, 0.62f, true, "hit")
            ),
            new("End", "Art/place-helga", Panel, "comic_supper", new(who, 0.3f, 0.7f, Stars: hero.stars), new("Berta", 0.72f, 0.7f, true)),
        ];
        for (var i = 0; i < panels.Length; i++)
        {
            panels[i].Place = Wide
                ? new(Margin + i * (Panel.X + Gap), 84, Panel.X, Panel.Y)
                : new(Margin, 84 + i * (Panel.Y + Gap), Panel.X, Panel.Y);
            board.Add(panels[i]).Show();
        }
        if (!locked)
            return;
        board.Add(
            new SceneObject("LockedArea")
            {
                Place = new(Margin, 84, board.Width - 2 * Margin, board.Height - 84 - 56),
                Children =
                [
                    new Plain("Shade", Shade) { Place = Place.Fill },
                    new Image("Lock", "Kit/lock") { Place = Place.At(0.5f, 0.5f, 150, 150, 0, -50) },
                    new Text("Why", Type.Main) { Key = "comic_locked", Place = Place.At(0.5f, 0.5f, 820, 60, 0, 80) },
                ],
            }
        );
    }
}
