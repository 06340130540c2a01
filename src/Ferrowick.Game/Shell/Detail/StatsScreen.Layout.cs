/*
 * Builds the tree of the detail screen in one constructor and keeps in fields the parts that are
 * needed later. Three cases steer it: a building, the player's own fighter, and another hero, who
 * has stars and fragments. Heights are chained downwards from PictureHeight, each line counting
 * from the one above, and their sum tells where the upgrades begin in portrait. The order of steps
 * matters, since the heights and facts read the building field, and Facts looks up a node that
 * must already be on the board.
 */
namespace Ferrowick;

/// <summary>
/// In landscape the picture and the numbers are at the left and the upgrades at the right; in portrait the upgrades are below.
/// </summary>
public sealed partial class StatsScreen
{
    const float Edge = 44;
    const float Gap = 16;
    const float TabHeight = 96;
    const float CrossSide = 88;
    /// <summary>
    /// The cross is 88 wide and starts 62 before the right edge, so it sticks out by 26. It also
    /// rises 36 above the panel, into the line of the tabs.
    /// </summary>
    const float CrossOverlap = 62;
    const float CrossRise = 36;

    // The framed picture, and what lies on it.
    const float FrameRim = 9;
    const float PictureMargin = 26;
    const float LevelHeight = 50;
    const float CornerMargin = 24;
    const float RaritySide = 100;
    const float RoundSide = 84;
    const float RoundGap = 14;
    const float StarsWidth = 220;
    const float StarsOverlap = 34;

    // From the lower edge of the picture up to the hero's feet, and up to the top of the street behind him.
    const float FeetAboveEdge = 39;
    /// <summary>
    /// Larger than the picture in every layout, so the street's top is negative, such as 460 - 680
    /// = -220, and the window cuts off what lies above it.
    /// </summary>
    const float StreetAboveEdge = 680;

    // The lines below the picture, from top to bottom. A step leads from the top of one line to the top of the next.
    const float GapUnderPicture = 24;
    const float TextMargin = 2;
    const float NameStep = 58;
    const float DescriptionStep = 50;
    const float FactHeight = 78;
    const float BarHeight = 44;
    const float BarStep = 50;
    const float NeedStep = 44;
    const float ButtonHeight = 112;
    const float GapUnderButton = 30;

    /// <summary>The player's own fighter has no button, so in portrait his upgrades follow the last line.</summary>
    const float GapWithoutButton = 8;

    /// <summary>Of two bars, the level's is this much shorter than half the line.</summary>
    const float LevelBarShortfall = 20;
    /// <summary>
    /// The icon is 12 taller than the bar, so it is placed 6 above the bar's top to share its
    /// middle line.
    /// </summary>
    const float FragmentSide = 56;
    const float FragmentGap = 4;
    const float AlertOverlap = 34;

    static float Across => Wide ? 1620 : 1040;
    /// <summary>
    /// In portrait the four tabs of the player's fighter end at 24 + 4 * 220 + 3 * 6 = 922, which
    /// leaves the cross at 1040 - 62 = 978 free. A wider or a fifth tab would run into it.
    /// </summary>
    static float TabWidth => Wide ? 262 : 220;
    static float Down => Wide ? 916 : 1700;

    // The width of the left column in landscape, and of the only column in portrait.
    static float ColumnWidth => Wide ? 640 : Across - 2 * Edge;
    /// <summary>
    /// The frame's rim takes 9 on either side, which leaves 622 in landscape and 934 in portrait.
    /// </summary>
    static float WindowWidth => ColumnWidth - 2 * FrameRim;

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
                Place = Place.At(0.5f, 0.5f, Across, Down + TabHeight, 0, Wide ? 0 : 22),
                Catches = true,
                FadesWhole = true,
            }
        )
    {
        // Both fields come first, because PictureHeight, FactKinds and other members used below
        // read building from the field and not from the parameter.
        this.building = building;
        this.hero = hero;
        // For a building hero is null, which makes both flags false. Either flag being true
        // therefore proves that there is a hero.
        var own = hero?.name == "player";
        var winsStars = hero != null && !own;
        // In portrait a hero's picture of 460 puts the name at 484, the facts at 592, the bars at
        // 686 and the button at 780. In landscape 392 gives 416, 524, 618 and 712, and the button
        // ends at 824 of the 828 that the Info node is high, so a larger step there would push it
        // out.
        var nameTop = PictureHeight + GapUnderPicture;
        var factsTop = nameTop + NameStep + DescriptionStep;
        var barTop = factsTop + FactHeight + Gap;
        var buttonTop = barTop + BarStep + NeedStep;
        var textWidth = ColumnWidth - 2 * TextMargin;

        // A hero who wins stars has two bars side by side: his level, and the fragments with their icon.
        var levelBarWidth = winsStars ? (ColumnWidth - Gap) / 2 - LevelBarShortfall : ColumnWidth;
        // With stars to win and a column of 952, the level's bar is 936 / 2 - 20 = 448 wide, the
        // icon starts at 464 and the fragment bar at 524, which leaves it 428.
        var fragmentLeft = levelBarWidth + Gap;
        var fragmentBarLeft = fragmentLeft + FragmentSide + FragmentGap;

        board.Add(new Image("Panel", "Kit/panel-tabbed") { Place = new(0, TabHeight, Across, Down) });
        tabs = AddTabs(own);
        board.Add(new CloseCross(new Place(Across - CrossOverlap, TabHeight - CrossRise, CrossSide, CrossSide)) { Does = Close });

        var comicButton = CornerButton("HQButton", "Icons/speech", 1);
        levelText = new Text("LevelText", Lettering.Chip with { Align = Align.Centre });
        fragmentText = new Text("FragmentQuantity", Lettering.Progress);
        board.Add(
            new SceneObject("Info")
            {
                Place = new(Edge, TabHeight + Edge, ColumnWidth, Down - 2 * Edge),
                Children =
                [
                    new SceneObject("Window")
                    {
                        // Clipping is needed because the street and a building's picture reach
                        // beyond the window.
                        Place = new(FrameRim, FrameRim, WindowWidth, PictureHeight - 2 * FrameRim),
                        Clips = true,
                        Children = building != null ? [BuildingPicture(building)] : [Street(), person = Person(hero!)],
                    },
                    new Image("Portrait", "Kit/frame-picture") { Place = new(0, 0, ColumnWidth, PictureHeight) },
                    new Chip("Level", hero == null ? "Icons/house" : "Icons/helmet", levelText, LevelHeight)
                    {
                        Place = new(PictureMargin, PictureMargin, 172, LevelHeight),
                    },
                    rarityTopImage = new Image("RarityTopImage")
                    {
                        Place = new(CornerMargin, PictureHeight - CornerMargin - RaritySide, RaritySide, RaritySide),
                    },
                    inspectButton = CornerButton("Inspect", own ? "Icons/comb" : "Icons/book", 0),
                    comicButton,
                    new Image("Stars", "Kit/chip")
                    {
                        Place = new((ColumnWidth - StarsWidth) / 2, PictureHeight - StarsOverlap, StarsWidth, 62),
                        Active = winsStars,
                        Children = stars = DetailPage.Stars(left: 26, top: 4, step: 58),
                    },
                    nameText = new Text("TopText", Lettering.Heading with { Size = 46 })
                    {
                        Place = new(TextMargin, nameTop, textWidth, 60),
                    },
                    descText = new Text("DescText", Lettering.Remark with { Size = 27 })
                    {
                        Place = new(TextMargin, nameTop + NameStep, textWidth, 36),
                    },
                    bar = new LevelBar("Slider") { Place = new(0, barTop, levelBarWidth, BarHeight) },
                    new Image("RarityFragment", (hero?.rarity ?? Rarity.NORMAL).Fragment())
                    {
                        Place = new(fragmentLeft, barTop + (BarHeight - FragmentSide) / 2, FragmentSide, FragmentSide),
                        Active = winsStars,
                    },
                    fragments = DetailPage.FragmentBar(
                        new(fragmentBarLeft, barTop, ColumnWidth - fragmentBarLeft, BarHeight),
                        fragmentText
                    ),
                    needText = new Text("EvolveLevelText", Lettering.Remark with { Size = 26, Align = Align.Centre })
                    {
                        Place = new(0, barTop + BarStep, ColumnWidth, 38),
                    },
                    evolveButton = new PushButton("EvolutionButton", "grey", Lettering.Main, "evolve")
                    {
                        Place = new(0, buttonTop, ColumnWidth, ButtonHeight),
                        Does = TryEvolve,
                        Children = [alert = new Dot { Place = new(ColumnWidth - AlertOverlap, -8, 40, 40) }],
                    },
                ],
            }
        );
        // Without stars the level's bar fills the whole line, and the fragment bar would start 76
        // beyond the column with a width of -76, so it has to be hidden.
        fragments.Active = winsStars;
        person?.Attach(Hop(person));
        // Facts finds the Info node by its name on the board, so this must follow the call that
        // adds the node.
        facts = Facts(factsTop, FactKinds());
        // For the player's fighter in portrait this is 780 + 8 = 788, for another hero 780 + 112 +
        // 30 = 922. Landscape ignores it.
        upgradeArea = AddUpgradeArea(own, columnHeight: buttonTop + (own ? GapWithoutButton : ButtonHeight + GapUnderButton));
        // The index agrees with the first tab, whose press calls SwitchScreen(0).
        pages[0] = upgradeArea;

        if (winsStars)
        {
            // The actions read the hero field and ask IsMaxStar at the time of the press, so the
            // story screen gets the state of that moment and not the one at construction.
            inspectButton.Opens = UnlessBusy(() => HeroScreenManager.Show(this.hero!));
            comicButton.Opens = UnlessBusy(() => HQHistoryScreenManager.Show(!this.hero!.IsMaxStar(), this.hero));
        }
        if (own)
            inspectButton.Clicked = UnlessBusy(() => NewCustomScreenManager.Show());
    }

    /// <summary>
    /// Wraps an action so that Busy is tested at each press. Testing it here, while the screen is
    /// being built, would fix the answer for good.
    /// </summary>
    Action UnlessBusy(Action open) =>
        () =>
        {
            if (!Busy)
                open();
        };

    /// <summary>
    /// The player's fighter gets all four tabs. A building or another hero gets the first one
    /// alone, with null for its action, as there is nothing to switch to.
    /// </summary>
    DetailTab[] AddTabs(bool own)
    {
        (string Key, string Icon)[] faces =
        [
            ("tab_upgrades", "hammer"),
            ("tab_mounts", "horseshoe"),
            ("tab_wings", "wing"),
            ("tab_skills", "odd-fruit"),
        ];
        // The position in faces is the number passed to SwitchScreen, so reordering the faces
        // means reordering the pages too.
        DetailTab[] added =
        [
            .. faces
                .Take(own ? faces.Length : 1)
                .Select((face, i) => new DetailTab(face.Key, face.Icon, TabWidth, TabHeight, own ? () => SwitchScreen(i) : null)),
        ];
        added[0].Chosen = true;
        board.Add(
            new Row("Tabs")
            {
                Place = new(24, 0, 0, TabHeight),
                Gap = 6,
                Children = added,
            }
        );
        return added;
    }

    /// <summary>A round button in the upper right corner of the picture, in the first or second line.</summary>
    static RoundButton CornerButton(string name, string icon, int line) =>
        new(name, icon, RoundSide)
        {
            Place = new(ColumnWidth - PictureMargin - RoundSide, CornerMargin + line * (RoundSide + RoundGap), RoundSide, RoundSide),
        };

    /// <summary>The upgrades stand beside the first column in landscape, and below it in portrait.</summary>
    UpgradeArea AddUpgradeArea(bool own, float columnHeight)
    {
        // In landscape the width is 1620 - 640 - 3 * 44 = 848: one edge at the left, one between
        // the columns and one at the right. In portrait a building gets lower cells than a hero,
        // as its picture is 96 taller.
        var area =
            Wide ? new UpgradeArea(Upgrades, Across - ColumnWidth - 3 * Edge, cellHeight: 206, sheetHeight: 314)
            : own ? new UpgradeArea(Upgrades, ColumnWidth, cellHeight: 244, sheetHeight: 216)
            : new UpgradeArea(Upgrades, ColumnWidth, cellHeight: building != null ? 160 : 194, sheetHeight: 182);
        // The area brings its own size, and only its position is set here. In portrait it starts
        // at 96 + 44 + 788 = 928 for the player's fighter.
        area.Place = area.Place with { X = Wide ? ColumnWidth + 2 * Edge : Edge, Y = TabHeight + Edge + (Wide ? 0 : columnHeight) };
        return board.Add(area);
    }

    /// <summary>
    /// The height follows from the width, so the scene keeps its proportions. It is as wide as the
    /// column, 18 more than the window, which cuts 9 from each side.
    /// </summary>
    static Image BuildingPicture(Building building) =>
        new("TopImgReference", "Buildings/" + building.name)
        {
            Place = Place.At(0.5f, 0.5f, ColumnWidth, ColumnWidth * BuildingScene.Height / BuildingScene.Width),
        };

    Image Street() => Staging.StreetBehind(ColumnWidth, top: PictureHeight - StreetAboveEdge);

    /// <summary>
    /// The window itself starts FrameRim below the picture's top, so the rim is taken off again
    /// here. With a picture of 460 the figure is 412 high and ends at 9 + 412 = 421, which is 39
    /// above the lower edge.
    /// </summary>
    Figure Person(Hero hero) =>
        new("TopImgReference", hero.name == "player" ? Hub.OwnRecipe : hero.name)
        {
            Patient = true,
            Canvas = PersonCanvas(hero.name == "player"),
            Stars = hero.stars,
            Place = new(0, 0, WindowWidth, PictureHeight - FrameRim - FeetAboveEdge),
        };

    /// <summary>A rider needs room for his mount.</summary>
    float PersonCanvas(bool own) => PictureHeight * (own && Hub.Mounted ? 0.82f : 1.02f);

    /// <summary>A hero has three facts. A building has its income, and once it has evolved also what its form adds.</summary>
    (string Icon, int Share)[] FactKinds()
    {
        if (building is null)
            return [("sword", 1), ("speed", 1), ("power", 1)];
        // A name that differs from originalName marks a building that has evolved.
        return building.name == building.originalName ? [("ruby", 1)] : [("ruby", 3), ("crown", 2)];
    }

    /// <summary>Numbers with their icons side by side on the parchment's inner sheet, each with its share of the width.</summary>
    Text[] Facts(float top, (string Icon, int Share)[] kinds)
    {
        const float iconSide = 50;
        const float iconMargin = (FactHeight - iconSide) / 2;
        const float textLeft = 70;
        const float textRight = 10;
        const float largeLettersAbove = 300;
        var left = 0f;
        // One gap is added because each fact gives one up below, the last included. For a column
        // of 952 and three equal facts a share is 968 / 3 = 322.7 and each fact 306.7 wide, so the
        // last ends exactly at 952.
        var share = (ColumnWidth + Gap) / kinds.Sum(kind => kind.Share);
        var texts = new Text[kinds.Length];
        foreach (var (i, kind) in kinds.Index())
        {
            var width = share * kind.Share - Gap;
            // Three facts in portrait are 306.7 wide and get the large letters, in landscape 202.7
            // and the small ones. An evolved building in landscape mixes both, with 377.6 and
            // 246.4.
            var style = Lettering.Heading with
            {
                Size = width > largeLettersAbove ? 38 : 28,
                Colour = kind.Icon == "ruby" ? Lettering.Better : Lettering.Brown,
            };
            var fact = board.Find("Info")!.Add(new Image("Fact", "Kit/panel-inset") { Place = new(left, top, width, FactHeight) });
            fact.Add(new Image("Icon", "Icons/" + kind.Icon) { Place = new(iconMargin, iconMargin, iconSide, iconSide) });
            texts[i] = fact.Add(new Text("Value", style) { Place = new(textLeft, 6, width - textLeft - textRight, 66) });
            left += width + Gap;
        }
        return texts;
    }
}
