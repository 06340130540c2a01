/*
 * Pages through heroes on cards, with their chances when a chest is given. The static measures
 * depend only on the chest and on Wide, because the base constructor needs the window's size
 * before any field is set. The constructor then picks and sorts the heroes, places the parts that
 * stay, and calls Fill for the first page. Next moves index on by a page and calls Fill again, or
 * closes the window after the last one. Fill rebuilds the cards from index and lets Arrange choose
 * their columns and scale.
 */
namespace Ferrowick;

/// <summary>Heroes on cards, 24 to a page: those of a chest with their chances and those of each rarity, or all there are.</summary>
public sealed class HeroChestChanceRateScreen : Popup<HeroChestChanceRateScreen>
{
    /// <summary>
    /// Must be divisible by the columns of each sheet in SheetOf, since Sheet.Height divides in
    /// whole numbers: 8, 6 and 4 columns give 3, 4 and 6 lines.
    /// </summary>
    const int CardsPerPage = 24;
    const float Top = 66;

    /// <summary>The frame of the parchment keeps this room below the last thing on it.</summary>
    const float Bottom = 54;
    const float Gap = 12;

    // What the chest holds stands beside the cards, and above them in portrait: its picture, and a line for each rarity.
    const float SideWidth = 316;
    const float SideGap = 24;
    const float LineHeight = 62;
    const float LineGap = 8;
    static float WindowHeight => Wide ? 264 : 3 * LineHeight + 2 * LineGap;

    // The page and its button stand under the cards, or under the lines of the chest.
    const float NextHeight = 92;
    const float PageHeight = 54;
    const float FootGap = 18;
    const float CountWidth = 330;

    const float CheckSide = 50;

    /// <summary>The most by which the cards of a page grow when there are few.</summary>
    const float LargestScale = 2.1f;

    readonly Text page;
    readonly Slider progressSlider;
    readonly SceneObject cardArea;
    readonly PushButton next;
    readonly Image nextIndicator;
    readonly List<Hero> heroes;
    readonly ChestType? chestType;
    readonly Sheet sheet;

    /// <summary>The index of the first hero on the page.</summary>
    int index;

    /// <summary>The cards of a full page.</summary>
    readonly record struct Sheet(int Columns, float CardWidth, float CardHeight)
    {
        public float Width => WidthOf(Columns);
        public float Height => HeightOf(CardsPerPage / Columns);

        /// <summary>
        /// There is one gap fewer than there are columns, hence the last subtraction: 8 cards of
        /// 208 take 8 * 220 - 12 = 1748.
        /// </summary>
        public float WidthOf(int columns) => columns * (CardWidth + Gap) - Gap;

        public float HeightOf(int lines) => lines * (CardHeight + Gap) - Gap;
    }

    /// <summary>
    /// Cards with a chest in landscape have fewer columns, to make room for the side: 6 * 234 - 12
    /// = 1392, and with 316 + 24 that is 1732, close to the 1748 of the list of all heroes.
    /// </summary>
    static Sheet SheetOf(ChestType? chest) =>
        (chest, Wide) switch
        {
            (null, true) => new(8, 208, 246),
            (null, false) => new(4, 220, 246),
            (_, true) => new(6, 222, 212),
            _ => new(4, 220, 222),
        };

    /// <summary>
    /// When true, the page and the button stand below the chest's lines, beside the cards. HeightOf
    /// then adds no foot, and the constructor places both in the side's column.
    /// </summary>
    static bool HasSide(ChestType? chest) => Wide && chest != null;

    static float WidthOf(ChestType? chest) => SheetOf(chest).Width + (HasSide(chest) ? SideWidth + SideGap : 0);

    /// <summary>In portrait the chest stands above the cards.</summary>
    static float CardsTop(ChestType? chest) => chest is null || Wide ? Top : Top + WindowHeight + FootGap;

    /// <summary>
    /// For a chest in landscape: 66 + 884 + 54 = 1004. For all heroes in landscape the foot is
    /// added: 66 + 762 + 18 + 92 + 54 = 992.
    /// </summary>
    static float HeightOf(ChestType? chest) =>
        CardsTop(chest) + SheetOf(chest).Height + (HasSide(chest) ? 0 : FootGap + NextHeight) + Bottom;

    /// <summary>Lists the heroes that can be in that chest.</summary>
    public static void Show(ChestType chest)
    {
        // While a window is open this does nothing, even if another chest is asked for.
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
            WidthOf(chest) + 2 * Margin,
            HeightOf(chest)
        )
    {
        chestType = chest;
        sheet = SheetOf(chest);
        // Without a chest only "player" is left out; with one, a hero also needs a row in its
        // table. OrderBy is stable, so heroes of one rarity keep the order of Hub. Fill relies on
        // the sorting when it takes the last card's rarity as the highest of the page.
        heroes =
        [
            .. Hub
                .Heroes.Values.Where(hero =>
                    hero.name != "player" && (chest is not { } kind || ChestTable.Of(kind).Any(row => row.Hero == hero.name))
                )
                .OrderBy(hero => hero.rarity),
        ];
        // Measured up from the lower edge. Beside a chest in landscape this is 1004 - 54 - 92 =
        // 858, so the button ends at 950, level with the cards.
        var footTop = HeightOf(chest) - Bottom - NextHeight;
        // The width left of the button when both stand under the cards. The list of all heroes
        // also puts the count of owned heroes there, so its slider gives up another CountWidth and
        // gap.
        var besideButton = sheet.Width - CountWidth - Gap;
        var pageTop = footTop + (NextHeight - PageHeight) / 2;
        Content =
        [
            cardArea = new SceneObject("CardArea")
            {
                Place = new(Margin + WidthOf(chest) - sheet.Width, CardsTop(chest), sheet.Width, sheet.Height),
            },
            progressSlider = new Slider("ProgressSlider", "Kit/bar-track", "Kit/bar-fill-gold", 5)
            {
                Max = (heroes.Count + CardsPerPage - 1) / CardsPerPage,
                Place =
                    HasSide(chest) ? new(Margin, footTop - PageHeight - Gap, SideWidth, PageHeight)
                    : chest is null ? new(Margin + CountWidth + Gap, pageTop, besideButton - CountWidth - Gap, PageHeight)
                    : new(Margin, pageTop, besideButton, PageHeight),
                Children = [page = new Text("Progress", Lettering.Progress with { Size = 34, Rim = 3.5f }) { Place = Place.Fill }],
            },
            next = new PushButton("Next", "green", Lettering.Main)
            {
                Place = HasSide(chest)
                    ? new(Margin, footTop, SideWidth, NextHeight)
                    : new(Margin + besideButton + Gap, footTop, CountWidth, NextHeight),
                Does = Next,
            },
        ];
        nextIndicator = next.Add(
            new Image("NextIndicator", "Icons/next")
            {
                Place = Place.At(1, 0.5f, 52, 52, -22, -5),
                Components = [new Pulse<int>(() => index)],
            }
        );
        if (chest is { } opened)
            AddChest(opened);
        else
            board.Add(Owned()).Place = new(Margin, footTop + (NextHeight - LineHeight) / 2, CountWidth, LineHeight);
        // Has to come last, since it changes the card area, slider, button and arrow that are
        // created above.
        Fill();
    }

    /// <summary>The chest in its light, and what it holds: the chance of each rarity, and how many heroes the player has.</summary>
    void AddChest(ChestType chest)
    {
        var windowWidth = Wide ? SideWidth : 214;
        var side = WindowHeight - 30;
        board.Add(
            new SceneObject("Window")
            {
                Place = new(Margin, Top, windowWidth, WindowHeight),
                Children =
                [
                    new Sunburst(Lettering.Gold) { Place = Place.Fill },
                    new Image("Chest", HeroChestScreenManager.ArtOf(chest)) { Place = Place.At(0.5f, 0.5f, side, side) },
                ],
            }
        );
        // In landscape the lines stand in one column below the chest's window, as wide as it is.
        // In portrait they stand to its right in two columns, which share 916 - 226 = 690.
        var columns = Wide ? 1 : 2;
        var left = Wide ? 0 : windowWidth + Gap;
        var top = Wide ? WindowHeight + Gap : 0;
        var lineWidth = Arrangement.Share((Wide ? SideWidth : sheet.Width) - left, columns, Gap);
        board.Add(
            new Grid("Odds", columns, lineWidth, LineHeight)
            {
                Place = new(Margin + left, Top + top, 0, 0),
                Gap = Wide ? LineGap : Gap,
                Children = [.. Enum.GetValues<Rarity>().Select(rarity => Odds(chest, rarity)), Owned()],
            }
        );
    }

    /// <summary>The chance of any hero of that rarity.</summary>
    static Image Odds(ChestType chest, Rarity rarity)
    {
        const float ChanceWidth = 124;
        // One hired hero of this rarity is enough; the chance shown is asked for with that in
        // mind.
        var owned = Hub.Heroes.Values.Any(hero => hero.rarity == rarity && Hub.IsHired(hero.name));
        return new($"{rarity}", "Kit/panel-inset")
        {
            Children =
            [
                new Image("Badge", rarity.Badge()) { Place = new(10, 9, 44, 44) },
                new Text("Name", Lettering.Heading with { Size = 27, Narrow = true })
                {
                    Key = rarity.Key(),
                    Place = Across.Between(62, ChanceWidth + 18, 10, 42),
                },
                new Text("Chance", Lettering.Value with { Size = 30, Align = Align.Right })
                {
                    Value = ChestOdds.Shown(chest, rarity, owned),
                    Place = Across.FromRight(ChanceWidth + 14, 10, ChanceWidth, 42),
                },
            ],
        };
    }

    /// <summary>How many of all heroes the player has.</summary>
    static Image Owned() =>
        new("Owned", "Kit/cell-done")
        {
            Children =
            [
                new Image("Check", "Icons/check") { Place = new(12, 8, 46, 46) },
                new Text("TotalHeroes", Lettering.Heading with { Size = 30 })
                {
                    Value = Translate("you_have_heroes", $"{Hub.HeroCount()}/{Hub.Heroes.Count}"),
                    Place = Across.Between(68, 14, 10, 42),
                },
            ],
        };

    void Next()
    {
        Hub.Calls.Sound(Sfx.Press);
        // The same test as isLast in Fill, so the button closes just when it says so. With 48
        // heroes the second page has index 24, and 24 + 24 >= 48 closes the window instead of
        // opening an empty page.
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
        // A full page fits its sheet at scale 1 and leaves no room for light. When cards have
        // grown, the light takes the colour of the rarest hero on the page.
        if (scale > 1)
            cardArea.Add(new Sunburst(shown[^1].rarity.Light()) { Place = Place.Fill });
        // The place is measured before scaling, and about its middle, so that a few large cards
        // stay centred in the area.
        cardArea.Add(
            new Grid("Cards", columns, sheet.CardWidth, sheet.CardHeight)
            {
                Place = Place.At(0.5f, 0.5f, sheet.WidthOf(Math.Min(shown.Count, columns)), sheet.HeightOf(lines)),
                Gap = Gap,
                Scale = new(scale),
                Children = [.. shown.Select(NewCard)],
            }
        );
        // The index counts heroes and the slider counts pages from 1: index 24 is page 2. Max is
        // rounded up, so 25 heroes make (25 + 23) / 24 = 2 pages.
        progressSlider.Value = index / CardsPerPage + 1;
        page.Value = $"{progressSlider.Value} / {progressSlider.Max}";
        var isLast = index + CardsPerPage >= heroes.Count;
        next.label.Key = isLast ? "close" : "next";
        // On the right, 78 stay free for the arrow, which is 52 wide and stands 22 from the edge.
        // Without the arrow the label may use the whole button.
        next.label.Place = isLast ? Place.Inside(16) : Place.Inside(20, 16, 78, 16);
        nextIndicator.Active = !isLast;
    }

    /// <summary>The last page may have few cards. They stand in the columns in which they can be largest, and light fills the rest.</summary>
    (int Columns, float Scale) Arrange(int cards) =>
        Enumerable
            .Range(1, sheet.Columns)
            .Select(columns =>
            {
                var lines = (cards + columns - 1) / columns;
                // The tighter direction decides. Five cards on the landscape sheet of all heroes,
                // 1748 by 762, reach 762 / 504 = 1.51 in three columns but 1748 / 1088 = 1.61 in
                // five, so they stand in one line.
                var room = Math.Min(sheet.Width / sheet.WidthOf(columns), sheet.Height / sheet.HeightOf(lines));
                // The limit can make several choices equal, and MaxBy then keeps the first, with
                // the fewest columns: two cards reach 2.1 in two columns and in three, and stand
                // in two.
                return (columns, Math.Min(room, LargestScale));
            })
            .MaxBy(arrangement => arrangement.Item2);

    Image NewCard(Hero hero)
    {
        const float FrameTop = 8;
        const float NameHeight = 31;
        const float ChanceHeight = 33;
        var owned = Hub.IsHired(hero.name);
        // A hero of this rarity stays a secret until hired: the card shows a stranger and gives
        // the rarity in place of the name.
        var hidden = hero.rarity == Rarity.LENDARIO && !owned;

        // The picture has what the words leave.
        var side = sheet.CardHeight - FrameTop - NameHeight - (chestType is null ? 0 : ChanceHeight) - FrameTop;
        // Centres the square picture across the card. With a chest in landscape its side is 212 -
        // 8 - 31 - 33 - 8 = 132, which leaves 45 on the left and right.
        var place = new Place((sheet.CardWidth - side) / 2, FrameTop, side, side);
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
        return new Image(hero.name, hidden ? "Kit/row-locked" : "Kit/row")
        {
            Children =
            [
                picture,
                new Text("Name", Lettering.Step with { Size = 24, Narrow = true })
                {
                    Key = hidden ? hero.rarity.Key() : "Heroes/" + hero.originalName,
                    Place = Across.Of(FrameTop + side, NameHeight, margin: 7),
                },
                .. chestType is { } chest ? Chance(chest, hero, FrameTop + side + NameHeight, ChanceHeight) : [],
                new Image("V", "Icons/check") { Place = Place.At(1, 0, CheckSide, CheckSide, -6, 4), Active = owned },
            ],
        };
    }

    /// <summary>
    /// A hero who must be hired first has no chance yet. His card says where that is done, since "0%" would look like a mistake.
    /// An arrow marks a hero who comes more often than his rarity lets one expect.
    /// </summary>
    static IEnumerable<SceneObject> Chance(ChestType chest, Hero hero, float y, float height)
    {
        const float IconSide = 32;
        var drawn = Hub.MayBeDrawn(hero.name);
        // The order matters: a hero who cannot be drawn gets the ruby without being tested for a
        // likelier chance.
        var icon =
            !drawn ? "Icons/ruby"
            : ChestOdds.IsLikelier(chest, hero) ? "Icons/upgrade"
            : null;
        // The words for a hero hired elsewhere are longer than a percentage and get smaller
        // letters. An icon moves the text's left edge from 10 to 42.
        var text = new Text("Chance", Lettering.Step with { Size = drawn ? 30 : 24 })
        {
            Value = drawn ? ChestOdds.Shown(chest, hero.name) : World.Current.Texts["hired_elsewhere"],
            Place = Across.Between(icon is null ? 10 : 10 + IconSide, 10, y, height),
        };
        yield return text;
        // The icon is given the text to stand before, so the text has to be made first.
        if (icon != null)
            yield return new Image("Icon", icon) { Components = [new LeadingIcon(text, IconSide, gap: 6)] };
    }
}
