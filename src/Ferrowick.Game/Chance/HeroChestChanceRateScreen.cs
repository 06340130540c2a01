namespace Ferrowick;

/// <summary>Heroes on cards, 24 to a page: those of a chest with their chances, or all there are.</summary>
public sealed class HeroChestChanceRateScreen : Popup<HeroChestChanceRateScreen>
{
    const int CardsPerPage = 24;
    const float MarkerRoom = 70;
    static float Gap => Wide ? 16 : 13;
    static int Columns => Wide ? 8 : 4;
    static Vector2 Card => Wide ? new(202, 250) : new(214, 236);
    static float Across => Columns * (Card.X + Gap) - Gap + 2 * Margin;
    static float CardsBottom => 78 + CardsPerPage / Columns * (Card.Y + Gap);

    readonly Text progress;
    readonly Slider progressSlider;
    readonly SceneObject cards;
    readonly PushButton next;
    readonly List<Hero> heroes;
    readonly ChestType? chestType;
    int index;

    /// <summary>Lists the heroes that can be in that chest.</summary>
    public static void Show(ChestType chest)
    {
        if (instance is null)
            Open(new HeroChestChanceRateScreen(chest));
    }

    /// <summary>Lists all heroes.</summary>
    public static void Show()
    {
        if (instance is null)
            Open(new HeroChestChanceRateScreen(null));
    }

    HeroChestChanceRateScreen(ChestType? chest)
        : base(
            "HeroChestChanceRateScreen",
            chest is { } named ? ChestOdds.Name(named) : "all_heroes",
            Across,
            CardsBottom + (Wide ? 130 : 196)
        )
    {
        chestType = chest;
        heroes =
        [
            .. Hub
                .Heroes.Values.Where(hero =>
                    hero.name != "player" && (chest is not { } kind || ChestTable.Of(kind).Any(row => row.Hero == hero.name))
                )
                .OrderBy(hero => hero.rarity),
        ];
        var inner = Across - 2 * Margin;
        var bar = Wide ? 250f : 0;
        var line = Wide ? CardsBottom + 14 : CardsBottom + 72;
        Content =
        [
            cards = new Grid("Cards", Columns, Card.X, Card.Y) { Place = new(Margin, 78, inner, 0), Gap = Gap },
            new Text("TotalHeroes", Type.Heading)
            {
                Value = World.Current.Texts["you_have_heroes"].Replace("value", $"{Hub.allBuyedHeroes.Count}/{Hub.Heroes.Count}"),
                Place = new(Margin, Wide ? line + 10 : CardsBottom + 2, 240, 50),
            },
            progressSlider = new Slider("ProgressSlider", "Kit/bar-track", "Kit/bar-fill-gold", 5)
            {
                Max = heroes.Count,
                Place = new(Margin + bar + (Wide ? 70 : 0), line + 14, inner - 290 - MarkerRoom - (Wide ? 340 : 20), 44),
                Children = [progress = new Text("Progress", Type.Progress with { Size = 28 }) { Place = Place.Fill }],
            },
            new Image("NextIndicator", "Icons/next")
            {
                Place = new(Across - Margin - 290 - MarkerRoom, line + 8, 56, 56),
                Components = [new Pulse<int>(() => index)],
            },
            next = new PushButton("Next", "green", Type.Main, "next")
            {
                Place = new(Across - Margin - 290, line - 6, 290, 86),
                Pressed = Next,
            },
        ];
        Fill();
    }

    void Next()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (index + CardsPerPage >= heroes.Count)
        {
            Close();
            return;
        }
        index += CardsPerPage;
        Fill();
    }

    void Fill()
    {
        cards.Clear();
        foreach (var hero in heroes.Skip(index).Take(CardsPerPage))
            cards.Add(Make(hero));
        var seen = Math.Min(index + CardsPerPage, heroes.Count);
        progressSlider.Value = seen;
        progress.Value = $"{seen}/{heroes.Count}";
        next.label.Key = seen < heroes.Count ? "next" : "close";
    }

    Image Make(Hero hero)
    {
        var owned = Hub.HasHero(hero.name);
        var size = Wide ? 158f : 150;
        var hidden = hero.rarity == Rarity.LENDARIO && !owned;
        var place = new Place((Card.X - size) / 2, 12, size, size);
        SceneObject picture = new Image("Unknown", "Kit/card-unknown")
        {
            Place = place,
            Children =
            [
                new Text("Text", Type.Reward with { Size = 96, Colour = new(0x7A, 0x6E, 0x9C), Rim = 0 })
                {
                    Value = "?",
                    Place = Place.Inside(12),
                },
            ],
        };
        if (!hidden)
        {
            var frame = new HeroFrame("CharImg") { Place = place };
            frame.Show(hero);
            picture = frame;
        }
        var line = Card.Y - 62;
        var tick = chestType is null ? (Card.X - 46) / 2 : Card.X - 62;
        return new Image(hero.name, hidden ? "Kit/row-locked" : "Kit/row")
        {
            Children =
            [
                picture,
                new Text("Chance", Type.Heading with { Align = Align.Centre })
                {
                    Value = chestType is { } chest ? ChestOdds.Shown(chest, hero.rarity, owned) : "",
                    Place = new(10, line, Card.X - 74, 44),
                },
                new Image("DontHave", "Kit/check-box") { Place = new(tick, line, 46, 46) },
                new Image("V", "Kit/check-mark") { Place = new(tick - 2, line - 6, 54, 50), Active = owned },
            ],
        };
    }
}
