namespace Ferrowick;

/// <summary>Heroes on cards, 24 to a page: those of a chest with their chances and those of each rarity, or all there are.</summary>
public sealed class HeroChestChanceRateScreen : Popup<HeroChestChanceRateScreen>
{
    const int CardsPerPage = 24;

    // Above the cards of a chest stand the chances of the rarities.
    const float Top = 70;
    const float OddsHeight = 80;
    const float OddsGap = 14;

    const float Gap = 13;
    const float NextWidth = 290;
    const float MarkerSide = 56;
    const float PageWidth = 120;
    const float CountWidth = 300;
    const float CheckSide = 50;

    /// <summary>The most by which the cards of a page grow when there are few.</summary>
    const float LargestScale = 2.1f;

    static int Columns => Wide ? 8 : 4;
    static int Lines => CardsPerPage / Columns;
    static Vector2 Card => Wide ? new(204, 228) : new(214, 228);
    static Vector2 Inner => new(Columns * (Card.X + Gap) - Gap, Lines * (Card.Y + Gap) - Gap);
    static float FootHeight => Wide ? 128 : 190;

    readonly Text page;
    readonly Slider progressSlider;
    readonly SceneObject cardArea;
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
            Inner.X + 2 * Margin,
            CardsTop(chest) + Inner.Y + FootHeight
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
        var countRoom = Wide ? CountWidth : 0;
        var lineTop = Wide ? 18 : 80;
        var nextLeft = Inner.X - NextWidth;
        var markerLeft = nextLeft - MarkerSide - 14;
        var pageLeft = markerLeft - PageWidth;
        Content =
        [
            cardArea = new SceneObject("CardArea") { Place = new(Margin, CardsTop(chest), Inner.X, Inner.Y) },
            new Image("Owned", "Icons/check") { Place = InFoot(0, 30, CheckSide, CheckSide) },
            new Text("TotalHeroes", Lettering.Heading with { Size = 36 })
            {
                Value = World.Current.Texts["you_have_heroes"].Replace("value", $"{Hub.HeroCount()}/{Hub.Heroes.Count}"),
                Place = InFoot(CheckSide + 10, 28, CountWidth - CheckSide - 30, 52),
            },
            progressSlider = new Slider("ProgressSlider", "Kit/bar-track", "Kit/bar-fill-gold", 5)
            {
                Max = heroes.Count,
                Place = InFoot(countRoom, lineTop + 18, pageLeft - countRoom - 10, 36),
            },
            page = new Text("Progress", Lettering.Heading with { Size = 42, Align = Align.Centre })
            {
                Place = InFoot(pageLeft, lineTop + 6, PageWidth, 60),
            },
            new Image("NextIndicator", "Icons/next")
            {
                Place = InFoot(markerLeft, lineTop + 8, MarkerSide, MarkerSide),
                Components = [new Pulse<int>(() => index)],
            },
            next = new PushButton("Next", "green", Lettering.Main, "next")
            {
                Place = InFoot(nextLeft, lineTop - 6, NextWidth, 88),
                Does = Next,
            },
        ];
        if (chest is { } opened)
            board.Add(
                new Row("Odds")
                {
                    Shares = true,
                    Gap = Gap,
                    Place = new(Margin, Top, Inner.X, OddsHeight),
                    Children = [.. Enum.GetValues<Rarity>().Select(rarity => Odds(opened, rarity))],
                }
            );
        Fill();

        // A place that counts from the lower left corner of the cards.
        Place InFoot(float x, float y, float width, float height) => new(Margin + x, CardsTop(chest) + Inner.Y + y, width, height);
    }

    static float CardsTop(ChestType? chest) => chest is null ? Top + 8 : Top + OddsHeight + OddsGap;

    /// <summary>The chance of any hero of that rarity.</summary>
    static Image Odds(ChestType chest, Rarity rarity)
    {
        var badgeSide = Wide ? 54f : 42;
        var badgeLeft = Wide ? 18 : 6;
        var wordsLeft = badgeLeft + badgeSide + badgeLeft;
        var owned = Hub.Heroes.Values.Any(hero => hero.rarity == rarity && Hub.IsHired(hero.name));
        return new($"{rarity}", "Kit/panel-inset")
        {
            Children =
            [
                new Image("Badge", rarity.Badge()) { Place = new(badgeLeft, (OddsHeight - badgeSide) / 2, badgeSide, badgeSide) },
                new Text("Chance", Lettering.Value with { Size = Wide ? 36 : 28 })
                {
                    Value = ChestOdds.Shown(chest, rarity, owned),
                    Place = Across.Between(wordsLeft, 6, 6, 44),
                },
                new Text("Name", Lettering.Remark with { Size = Wide ? 24 : 22, Colour = Lettering.Brown })
                {
                    Key = rarity.Key(),
                    Place = Across.Between(wordsLeft, 6, 44, 32),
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
        cardArea.Clear();
        var shown = heroes.Skip(index).Take(CardsPerPage).ToList();
        var (columns, scale) = Arrange(shown.Count);
        var lines = (shown.Count + columns - 1) / columns;
        var width = Math.Min(shown.Count, columns) * (Card.X + Gap) - Gap;
        if (scale > 1)
            cardArea.Add(new Sunburst(shown[^1].rarity.Light()) { Place = Place.Fill });
        cardArea.Add(
            new Grid("Cards", columns, Card.X, Card.Y)
            {
                Place = Place.At(0.5f, 0.5f, width, lines * (Card.Y + Gap) - Gap),
                Gap = Gap,
                Scale = new(scale),
                Children = [.. shown.Select(NewCard)],
            }
        );
        var seen = Math.Min(index + CardsPerPage, heroes.Count);
        progressSlider.Value = seen;
        page.Value = $"{index / CardsPerPage + 1} / {(heroes.Count + CardsPerPage - 1) / CardsPerPage}";
        next.label.Key = seen < heroes.Count ? "next" : "close";
    }

    /// <summary>The last page may have few cards. They stand in the columns in which they can be largest, and light fills the rest.</summary>
    static (int Columns, float Scale) Arrange(int cards) =>
        Enumerable
            .Range(1, Columns)
            .Select(columns =>
            {
                var lines = (cards + columns - 1) / columns;
                var room = Math.Min(Inner.X / (columns * (Card.X + Gap) - Gap), Inner.Y / (lines * (Card.Y + Gap) - Gap));
                return (columns, Math.Min(room, LargestScale));
            })
            .MaxBy(arrangement => arrangement.Item2);

    Image NewCard(Hero hero)
    {
        const float FrameSide = 142;
        const float FrameTop = 12;
        var owned = Hub.IsHired(hero.name);
        var hidden = hero.rarity == Rarity.LENDARIO && !owned;

        // A card without a chance has a larger picture.
        var side = chestType is null ? FrameSide + 26 : FrameSide;
        var place = new Place((Card.X - side) / 2, FrameTop, side, side);
        SceneObject picture;
        if (hidden)
            picture = new Image("Unknown", "Kit/card-unknown")
            {
                Place = place,
                Children = [new Image("Stranger", "Icons/stranger") { Place = Place.Inside(side * 0.17f) }],
            };
        else
        {
            var frame = new HeroFrame("CharImg") { Place = place };
            frame.Show(hero);
            picture = frame;
        }
        return new Image(
            hero.name,
            hidden ? "Kit/row-locked"
                : owned ? "Kit/cell-done"
                : "Kit/row"
        )
        {
            Children =
            [
                picture,
                new Text("Name", Lettering.Step with { Size = 24 })
                {
                    Key = hidden ? hero.rarity.Key() : "Heroes/" + hero.originalName,
                    Place = Across.Of(FrameTop + side + 2, 30, margin: 10),
                },
                .. chestType is { } chest ? Chance(chest, hero) : [],
                new Image("V", "Icons/check") { Place = Place.At(1, 0, CheckSide, CheckSide, -6, 4), Active = owned },
            ],
        };
    }

    /// <summary>A hero who must be hired first has no chance yet. His card says so, since "0%" would look like a mistake.</summary>
    static IEnumerable<SceneObject> Chance(ChestType chest, Hero hero)
    {
        const float RubySide = 36;
        const float Line = 184;
        var drawn = Hub.MayBeDrawn(hero.name);
        var text = new Text("Chance", Lettering.Step with { Size = drawn ? 32 : 24 })
        {
            Value = drawn ? ChestOdds.Shown(chest, hero.name) : World.Current.Texts["hired_for_rubies"],
            Place = Across.Between(drawn ? 10 : 10 + RubySide, 10, Line, 36),
        };
        yield return text;
        if (!drawn)
            yield return new Image("Ruby", "Icons/ruby") { Components = [new LeadingIcon(text, RubySide)] };
    }
}
