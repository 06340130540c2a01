namespace Ferrowick;

/// <summary>
/// In landscape the picture and the numbers are at the left and the upgrades at the right; in portrait the upgrades are below.
/// </summary>
public sealed partial class StatsScreen
{
    const float Tab = 96,
        Edge = 44,
        Gap = 16;

    static float Across => Wide ? 1620 : 1040;
    static float TabWidth => Wide ? 262 : 220;
    static float Down => Wide ? 916 : 1700;

    // The width of the left column in landscape, and of the only column in portrait.
    static float ColumnWidth => Wide ? 640 : Across - 2 * Edge;
    float PictureHeight =>
        Wide ? 392
        : building != null ? 556
        : 460;

    readonly Text nameText,
        levelText,
        descText,
        needText,
        fragmentText;
    readonly Text[] facts;
    readonly Image[] stars;
    readonly Image rarityTopImage,
        alert;
    readonly RoundButton inspectButton;

    /// <summary>The hero in the picture. A building has none.</summary>
    readonly Figure? person;
    readonly LevelBar bar;
    readonly Slider fragments;
    readonly PushButton evolveButton;
    readonly UpgradeArea upgradeArea;
    readonly DetailTab[] tabs;

    StatsScreen(Building? building, Hero? hero)
        : base(
            "StatsScreen",
            new SceneObject("BaseScreen")
            {
                Place = Place.At(0.5f, 0.5f, Across, Down + Tab, 0, Wide ? 0 : 22),
                Catches = true,
                FadesWhole = true,
            }
        )
    {
        this.building = building;
        this.hero = hero;
        var own = hero?.name == "player";
        var winsStars = hero != null && !own;
        var barWidth = winsStars ? (ColumnWidth - Gap) / 2 - 20 : ColumnWidth;
        var poolLeft = barWidth + Gap;
        var words = PictureHeight + 24;
        var numbers = words + 108;
        var progress = numbers + 78 + Gap;
        var button = progress + 94;

        board.Add(new Image("Panel", "Kit/panel-tabbed") { Place = new(0, Tab, Across, Down) });
        (string Key, string Icon)[] names = own
            ? [("tab_upgrades", "hammer"), ("tab_mounts", "horseshoe"), ("tab_wings", "wing"), ("tab_skills", "odd-fruit")]
            : [("tab_upgrades", "hammer")];
        tabs =
        [
            .. names.Select(
                (name, i) =>
                    board.Add(
                        new DetailTab(name.Key, name.Icon, TabWidth, Tab, own ? () => SwitchScreen(i) : null)
                        {
                            Place = new(24 + i * (TabWidth + 6), 0, TabWidth, Tab),
                        }
                    )
            ),
        ];
        tabs[0].Chosen = true;
        board.Add(new Button("Close", "Kit/close") { Place = new(Across - 62, Tab - 36, 88, 88), Pressed = Close });
        board.Add(
            new SceneObject("Info")
            {
                Place = new(Edge, Tab + Edge, ColumnWidth, Down - 2 * Edge),
                Children =
                [
                    new SceneObject("Window")
                    {
                        Place = new(9, 9, ColumnWidth - 18, PictureHeight - 18),
                        Clips = true,
                        Children = building != null ? [Trade(building)] : [Street(), person = Person(hero!)],
                    },
                    new Image("Portrait", "Kit/frame-picture") { Place = new(0, 0, ColumnWidth, PictureHeight) },
                    new Chip(
                        "Level",
                        hero == null ? "Icons/house" : "Icons/helmet",
                        levelText = new Text("LevelText", Type.Chip with { Align = Align.Centre }),
                        50
                    )
                    {
                        Place = new(26, 26, 172, 50),
                    },
                    rarityTopImage = new Image("RarityTopImage") { Place = new(24, PictureHeight - 124, 100, 100) },
                    inspectButton = new RoundButton("Inspect", own ? "Icons/comb" : "Icons/book", 84)
                    {
                        Place = new(ColumnWidth - 110, 24, 84, 84),
                    },
                    new RoundButton("HQButton", "Icons/speech", 84) { Place = new(ColumnWidth - 110, 122, 84, 84) },
                    new Image("Stars", "Kit/chip")
                    {
                        Place = new((ColumnWidth - 220) / 2, PictureHeight - 34, 220, 62),
                        Active = winsStars,
                        Children = stars =
                            [
                                .. Enumerable
                                    .Range(0, 3)
                                    .Select(i => new Image($"Star{i}", "Icons/star-empty") { Place = new(26 + 58 * i, 4, 52, 52) }),
                            ],
                    },
                    nameText = new Text("TopText", Type.Heading with { Size = 46 }) { Place = new(2, words, ColumnWidth - 4, 60) },
                    descText = new Text("DescText", Type.Remark with { Size = 27 }) { Place = new(2, words + 58, ColumnWidth - 4, 36) },
                    bar = new LevelBar("Slider") { Place = new(0, progress, barWidth, 44) },
                    new Image("RarityFragment", (hero?.rarity ?? Rarity.NORMAL).Fragment())
                    {
                        Place = new(poolLeft, progress - 6, 56, 56),
                        Active = winsStars,
                    },
                    fragments = new Slider("Fragments", "Kit/bar-track", "Kit/bar-fill-gold", 6)
                    {
                        Place = new(poolLeft + 60, progress, ColumnWidth - poolLeft - 60, 44),
                        Active = winsStars,
                        Children = [fragmentText = new Text("FragmentQuantity", Type.Progress) { Place = Place.Fill }],
                    },
                    needText = new Text("EvolveLevelText", Type.Remark with { Size = 26, Align = Align.Centre })
                    {
                        Place = new(0, progress + 50, ColumnWidth, 38),
                    },
                    evolveButton = new PushButton("EvolutionButton", "grey", Type.Main, "evolve")
                    {
                        Place = new(0, button, ColumnWidth, 112),
                        Pressed = TryEvolve,
                    },
                ],
            }
        );
        if (winsStars)
            inspectButton.Opens = () =>
            {
                if (!Busy)
                    HeroScreenManager.Show(this.hero!);
            };
        if (winsStars)
            ((RoundButton)board.Find("Info/HQButton")!).Opens = () =>
            {
                if (!Busy)
                    HQHistoryScreenManager.Show(!this.hero!.IsMaxStar(), this.hero);
            };
        if (own)
            inspectButton.Clicked = () =>
            {
                if (!Busy)
                    NewCustomScreenManager.Show();
            };
        person?.Attach(Hop(person));
        evolveButton.Add(alert = new Image("Alert", "Kit/badge") { Place = new(ColumnWidth - 34, -8, 40, 40) });
        facts =
            hero != null ? Facts(numbers, ("sword", 1), ("speed", 1), ("power", 1))
            : building!.name == building.originalName ? Facts(numbers, ("ruby", 1))
            : Facts(numbers, ("ruby", 3), ("crown", 2));

        upgradeArea = board.Add(
            Wide ? new UpgradeArea(Upgrades, Across - ColumnWidth - 3 * Edge, 206, 314)
            : own ? new UpgradeArea(Upgrades, ColumnWidth, 244, 216)
            : new UpgradeArea(Upgrades, ColumnWidth, building != null ? 160 : 194, 182)
        );
        upgradeArea.Place = upgradeArea.Place with
        {
            X = Wide ? ColumnWidth + 2 * Edge : Edge,
            Y = Tab + Edge + (Wide ? 0 : button + (own ? 8 : 142)),
        };
        pages[0] = upgradeArea;
    }

    // What stands in the frame: a building's picture, or a hero in the street

    static Image Trade(Building building) =>
        new("TopImgReference", "Buildings/" + building.name)
        {
            Place = Place.At(0.5f, 0.5f, ColumnWidth, ColumnWidth * BuildingScene.Height / BuildingScene.Width),
        };

    Image Street() => new("Street", "Art/backdrop") { Place = new(-(1240 - ColumnWidth) / 2, PictureHeight - 680, 1240, 1100) };

    Figure Person(Hero hero) =>
        new("TopImgReference", hero.name == "player" ? Hub.OwnRecipe : hero.name)
        {
            Patient = true,
            Canvas = Tall(hero.name == "player"),
            Stars = hero.stars,
            Place = new(0, 0, ColumnWidth - 18, PictureHeight - 48),
        };

    /// <summary>A rider needs room for his mount.</summary>
    float Tall(bool own) => PictureHeight * (own && Hub.Mounted ? 0.82f : 1.02f);

    /// <summary>Numbers with their icons side by side on the parchment's inner sheet, each with its share of the width.</summary>
    Text[] Facts(float y, params (string Icon, int Share)[] kinds)
    {
        var x = 0f;
        var share = (ColumnWidth + Gap) / kinds.Sum(kind => kind.Share);
        var info = board.Find("Info")!;
        return
        [
            .. kinds.Select(kind =>
            {
                var width = share * kind.Share - Gap;
                var text = new Text(
                    "Value",
                    Type.Heading with
                    {
                        Size = width > 300 ? 38 : 28,
                        Colour = kind.Icon == "ruby" ? Type.Better : Type.Brown,
                    }
                )
                {
                    Place = new(70, 6, width - 80, 66),
                };
                info.Add(
                    new Image("Fact", "Kit/panel-inset")
                    {
                        Place = new(x, y, width, 78),
                        Children = [new Image("Icon", "Icons/" + kind.Icon) { Place = new(14, 14, 50, 50) }, text],
                    }
                );
                x += width + Gap;
                return text;
            }),
        ];
    }
}
