namespace Ferrowick;

/// <summary>Heroes on cards, 24 to a page: those of a chest with their chances and those of each rarity, or all there are.</summary>
public sealed class HeroChestChanceRateScreen : Popup<HeroChestChanceRateScreen>
{
    const int CardsPerPage = 24;
    const float Top = 78;
    const float MarkerRoom = 70;
    const float BarGap = 20;
    const float NextWidth = 290;
    const float TickSide = 46;
    const float OddsWidth = 154;

    /// <summary>From the upper left corner of the tick's box to the lower right corner of its card.</summary>
    const float TickInset = 62;
    static readonly Vector2 MarkOffset = new(-2, -6);
    static float Gap => Wide ? 16 : 13;
    static int Columns => Wide ? 8 : 4;
    static Vector2 Card => Wide ? new(202, 250) : new(214, 236);
    static float Inner => Columns * (Card.X + Gap) - Gap;
    static float FootHeight => Wide ? 130 : 196;
    static float CardsBottom => Top + CardsPerPage / Columns * (Card.Y + Gap);

    readonly Text page;
    readonly Slider progressSlider;
    readonly SceneObject cards;
    readonly PushButton next;
    readonly List<Hero> heroes;
    readonly ChestType? chestType;

    /// <summary>The index of the first hero on the page.</summary>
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
            Inner + 2 * Margin,
            CardsBottom + FootHeight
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

        // The count of heroes stands before the bar in landscape, and on a line of its own above it in portrait.
        var barLeft = Wide ? 320f : 0;
        var markerLeft = Inner - NextWidth - MarkerRoom;
        var barWidth = markerLeft - BarGap - barLeft;

        // A chest's page also has the chance of each rarity: before the bar in landscape, and beside the count of heroes in portrait.
        var odds = new Row("Odds") { Shares = true };
        if (chest is { } opened)
        {
            var rarities = Enum.GetValues<Rarity>();
            odds.Place = Wide ? InFoot(barLeft, 24, OddsWidth * rarities.Length, 52) : InFoot(250, 2, Inner - 250, 52);
            foreach (var rarity in rarities)
                odds.Add(Odds(opened, rarity));
            if (Wide)
            {
                barLeft += odds.Place.Width + BarGap;
                barWidth -= odds.Place.Width + BarGap;
            }
        }
        Content =
        [
            cards = new Grid("Cards", Columns, Card.X, Card.Y) { Place = new(Margin, Top, Inner, 0), Gap = Gap },
            new Text("TotalHeroes", Lettering.Heading)
            {
                Value = World.Current.Texts["you_have_heroes"].Replace("value", $"{Hub.HeroCount()}/{Hub.Heroes.Count}"),
                Place = InFoot(0, Wide ? 24 : 2, 240, 50),
            },
            odds,
            progressSlider = new Slider("ProgressSlider", "Kit/bar-track", "Kit/bar-fill-gold", 5)
            {
                Max = heroes.Count,
                Place = InFoot(barLeft, Wide ? 28 : 86, barWidth, 44),
                Children = [page = new Text("Progress", Lettering.Progress with { Size = 28 }) { Place = Place.Fill }],
            },
            new Image("NextIndicator", "Icons/next")
            {
                Place = InFoot(markerLeft, Wide ? 22 : 80, 56, 56),
                Components = [new Pulse<int>(() => index)],
            },
            next = new PushButton("Next", "green", Lettering.Main, "next")
            {
                Place = InFoot(Inner - NextWidth, Wide ? 8 : 66, NextWidth, 86),
                Does = Next,
            },
        ];
        Fill();
    }

    /// <summary>A place that counts from the lower left corner of the cards.</summary>
    static Place InFoot(float x, float y, float width, float height) => new(Margin + x, CardsBottom + y, width, height);

    static SceneObject Odds(ChestType chest, Rarity rarity)
    {
        const float BadgeSide = 50;
        const float BadgeGap = 4;
        var owned = Hub.Heroes.Values.Any(hero => hero.rarity == rarity && Hub.IsHired(hero.name));
        return new($"{rarity}")
        {
            Children =
            [
                new Image("Badge", rarity.Badge()) { Place = new(0, 0, BadgeSide, BadgeSide) },
                new Text("Chance", Lettering.Heading with { Size = 28 })
                {
                    Value = ChestOdds.Shown(chest, rarity, owned),
                    Place = Across.Between(BadgeSide + BadgeGap, BadgeGap, 0, BadgeSide),
                },
            ],
        };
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
            cards.Add(NewCard(hero));
        var seen = Math.Min(index + CardsPerPage, heroes.Count);
        progressSlider.Value = seen;
        page.Value = $"{index / CardsPerPage + 1} / {(heroes.Count + CardsPerPage - 1) / CardsPerPage}";
        next.label.Key = seen < heroes.Count ? "next" : "close";
    }

    /// <summary>A hero who must be hired first has no chance yet. His card says so, since "0%" would look like a mistake.</summary>
    static Text Chance(ChestType chest, Hero hero, float line)
    {
        var drawn = Hub.MayBeDrawn(hero.name);
        return new("Chance", Lettering.Heading with { Size = drawn ? 32 : 24, Align = Align.Centre })
        {
            Value = drawn ? ChestOdds.Shown(chest, hero.name) : World.Current.Texts["hired_for_rubies"],
            Place = Across.Between(drawn ? 10 : 14, 68, line, 44),
        };
    }

    Image NewCard(Hero hero)
    {
        var owned = Hub.IsHired(hero.name);
        var size = Wide ? 158f : 150;
        var hidden = hero.rarity == Rarity.LENDARIO && !owned;
        var place = new Place((Card.X - size) / 2, 12, size, size);
        SceneObject picture = new Image("Unknown", "Kit/card-unknown")
        {
            Place = place,
            Children =
            [
                new Text("Text", Lettering.Reward with { Size = 96, Colour = new(0x7A, 0x6E, 0x9C), Rim = 0 })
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
        var line = Card.Y - TickInset;
        var tick = chestType is null ? (Card.X - TickSide) / 2 : Card.X - TickInset;
        return new Image(hero.name, hidden ? "Kit/row-locked" : "Kit/row")
        {
            Children =
            [
                picture,
                chestType is { } chest ? Chance(chest, hero, line) : new SceneObject("Chance"),
                new Image("DontHave", "Kit/check-box") { Place = new(tick, line, TickSide, TickSide) },
                new Image("V", "Kit/check-mark") { Place = new(tick + MarkOffset.X, line + MarkOffset.Y, 54, 50), Active = owned },
            ],
        };
    }
}
