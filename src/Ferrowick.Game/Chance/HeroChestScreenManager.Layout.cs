namespace Ferrowick;

/// <summary>
/// The chest's picture, its odds beside it (below it in portrait), then the progress toward the guaranteed hero and the buttons.
/// </summary>
public sealed partial class HeroChestScreenManager
{
    const float Top = 84;
    const float HeadingHeight = 54;
    const float RowHeight = 73;
    const float RowStep = 84;

    /// <summary>The legendary heroes have no row.</summary>
    const int ShownRarities = 4;

    // The small heading over the column of fragments: its distance from the right edge, and how far it stands below the large one.
    const float HaveRoom = 186;
    const float HaveDrop = 4;
    const float RatesButtonRoom = 92;

    /// <summary>From the top of the green button to the lower edge of the parchment.</summary>
    const float ButtonsRoom = 176;
    const float ButtonHeight = 122;
    const float SwitchHeight = 90;
    const float SwitchRoom = 290;
    const float HandSide = 84;
    const float HandDrop = 34;

    readonly Image[] pile;
    readonly Text openCountSwitch;
    readonly Text openCountSummon;
    readonly Text costText;
    readonly Text oldCostText;
    readonly Image offText;
    readonly Image alert;

    /// <summary>The hand that points at the button of the odds until it has been pressed once.</summary>
    readonly Image rarirev;
    readonly PushButton summon;

    static float BoardWidth => Wide ? 1290 : 980;

    /// <summary>The height of the line about the guaranteed hero, which a common chest does not have.</summary>
    const float GuaranteeHeight = 92;

    static float HeightOf(ChestType chest) => (Wide ? 850 : 1262) - (chest == ChestType.Normal ? GuaranteeHeight : 0);

    public static string ArtOf(ChestType chest) =>
        "Images/UI/BausLayout/"
        + chest switch
        {
            ChestType.Normal => "baucomum",
            ChestType.Rare => "bauvermelhO",
            _ => "baulendario",
        };

    /// <summary>The first chest stands alone in the middle; the smaller ones join it when five are chosen.</summary>
    static readonly (float X, float Y, float Size)[] places =
    [
        (0, 20, 236),
        (-104, -82, 168),
        (104, -82, 168),
        (-126, 66, 180),
        (126, 66, 180),
    ];

    HeroChestScreenManager(ChestType chest)
        : base("HeroChestScreen", ChestOdds.Name(chest), BoardWidth, HeightOf(chest))
    {
        chestType = chest;
        var isCommon = chest == ChestType.Normal;
        var inner = BoardWidth - 2 * Margin;
        var oddsLeft = Wide ? 566 : Margin;
        var oddsTop = Wide ? Top : 488;
        var oddsWidth = BoardWidth - Margin - oddsLeft;
        var ratesTop = oddsTop + HeadingHeight + ShownRarities * RowStep;
        var guaranteeTop = ratesTop + RatesButtonRoom;
        var buttonsTop = HeightOf(chest) - ButtonsRoom;
        var switchRoom = isCommon ? 0 : SwitchRoom;

        pile =
        [
            .. places.Select(
                (place, i) =>
                    new Image($"Chest{i}", ArtOf(chest))
                    {
                        Place = Place.At(0.5f, 0.5f, place.Size, place.Size, place.X, place.Y),
                        Active = i == 0,
                    }
            ),
        ];
        Content =
        [
            new FramedScene("Window", [new Sunburst(Lettering.Gold) { Place = Place.Fill }, .. pile[1..], pile[0]])
            {
                Rim = 14,
                Place = new(Margin, Top, Wide ? 472 : inner, Wide ? 472 : 380),
            },
            new Text("Inside", Lettering.Heading) { Key = "what_inside", Place = InColumn(left: 6, right: 174, oddsTop, 44) },
            new Text("Have", Lettering.Remark with { Align = Align.Right })
            {
                Key = "you_have",
                Place = InColumn(left: oddsWidth - HaveRoom, right: 16, oddsTop + HaveDrop, 40),
            },
            .. Enumerable
                .Range(0, ShownRarities)
                .Select(i => OddsOf((Rarity)i, InColumn(0, 0, oddsTop + HeadingHeight + i * RowStep, RowHeight))),
            new PushButton("CheckRates", "brown", Lettering.Price, "all_chances")
            {
                Place = InColumn(0, 0, ratesTop, 78),
                Does = CheckRates,
            },
            new Image("Guaranteed", "Kit/panel-inset")
            {
                Place = new(Margin, guaranteeTop, inner, 76),
                Active = !isCommon,
                Children = [.. Guarantee(inner)],
            },
            // It only switches between one and five, so it has the flat face of a choice.
            new Button("OpenCountSwitch", "Kit/segment")
            {
                Place = new(Margin, buttonsTop + (ButtonHeight - SwitchHeight) / 2, 270, SwitchHeight),
                Active = !isCommon,
                Does = OpenQuantitySwitch,
                Children =
                [
                    new Image("Icon", "Icons/arrows") { Place = new(18, 18, 50, 50) },
                    openCountSwitch = new Text("Count", Lettering.Step) { Place = new(72, 12, 184, 62) },
                    alert = new Image("Alert", "Kit/badge")
                    {
                        Place = new(240, -12, 44, 44),
                        Active = World.Current.Device.Preferences.Get(SeenDiscount, 0) == 0,
                    },
                ],
            },
            summon = SummonButton(
                new(Margin + switchRoom, buttonsTop, inner - switchRoom, ButtonHeight),
                isCommon,
                out openCountSummon,
                out costText,
                out oldCostText,
                out offText
            ),
            rarirev = new Image("Rarirev", "Icons/hand")
            {
                Place = InColumn(left: oddsWidth - HandSide, right: 0, ratesTop + HandDrop, HandSide),
                Touchable = false,
                Active = !Hub.showClickSeeHeroRate,
            },
        ];
        Write();

        // A place in the column of the odds, so far from its left and right edges.
        Place InColumn(float left, float right, float y, float height) => new(oddsLeft + left, y, oddsWidth - left - right, height);
    }

    /// <summary>A place whose left edge lies so far from its parent's right edge.</summary>
    static Place FromRight(float x, float y, float width, float height) => new(-x, y, width, height) { Anchors = new(1, 0, 1, 0) };

    SceneObject OddsOf(Rarity rarity, Place place) =>
        new Image($"Row{(int)rarity}", "Kit/row")
        {
            Place = place,
            Children =
            [
                new Image("Studs", rarity.Studs()) { Place = new(14, 22, 124, 26) },
                new Text("Name", Lettering.RowName) { Key = rarity.Key(), Place = Across.Between(146, 258, 10, 48) },
                new Text("Rate", Lettering.Value with { Size = 34, Align = Align.Right })
                {
                    Value = ChestOdds.Shown(chestType, rarity, owned: true),
                    Place = FromRight(270, 10, 96, 48),
                },
                new Image("Fragment", rarity.Fragment()) { Place = FromRight(156, 12, 46, 46) },
                new Text("Fragments", Lettering.RowName with { Size = 29 })
                {
                    Value = MainBehaviour.FormatNumber(Hub.Fragments(rarity), true, true),
                    Place = FromRight(104, 10, 94, 48),
                },
            ],
        };

    IEnumerable<SceneObject> Guarantee(float width)
    {
        var (hero, since, at) =
            chestType == ChestType.Rare
                ? ("super_rare_hero_gua", Hub.totalRareChestsOpenedWithoutSuperRare, MainBehaviour.SuperRareAfter)
                : ("ultra_rare_hero_gua", Hub.totalLegendaryChestsOpenedWithoutUltraRare, MainBehaviour.UltraRareAfter);
        var text = World.Current.Texts["ur_guaranteed"].Replace("chest_type_hero", World.Current.Texts[hero]);
        const float GapToBar = 16;
        var half = width / 2;
        yield return new Text("GuaranteedText", Lettering.Remark with { Size = 30, Colour = Lettering.Brown })
        {
            Value = text,
            Place = Across.Between(24, half + GapToBar, 12, 52),
        };
        yield return new Slider("GuaranteedBar", "Kit/bar-track", "Kit/bar-fill-gold", 5)
        {
            Max = at,
            Value = since,
            Place = Across.Between(half, 22, 16, 44),
            Children = [new Text("Count", Lettering.Progress with { Size = 28 }) { Value = $"{since}/{at}", Place = Place.Fill }],
        };
    }

    PushButton SummonButton(Place place, bool video, out Text count, out Text cost, out Text old, out Image off)
    {
        const float WordGap = 14;
        var button = new PushButton("Summon", "green") { Place = place, Does = Summon };
        var showsChest = Wide || video;
        var left = showsChest ? 120 : 30;
        button.Add(new Image("Chest", ArtOf(chestType)) { Place = new(30, 18, 76, 76), Active = showsChest });
        var verb = button.Add(
            new Text("Verb", Lettering.Main with { Align = Align.Left }) { Key = "open", Place = new(left, 22, 140, 68) }
        );
        button.Add(
            count = new Text("OpenCountSummon", Lettering.Main with { Align = Align.Left })
            {
                Place = new(left + verb.Ink.X + WordGap, 22, 80, 68),
            }
        );
        if (video)
            button.label.Key = "free";
        button.Add(new Image("Video", "Icons/video") { Place = FromRight(118, 18, 76, 76), Active = video });
        button.Add(new Image("Coin", "Icons/coin") { Place = FromRight(Wide ? 330 : 300, 26, 60, 60), Active = !video });
        button.Add(
            cost = new Text("CostText", Lettering.Title with { Align = Align.Left })
            {
                Place = FromRight(Wide ? 260 : 230, 18, 116, 76),
                Active = !video,
            }
        );
        button.Add(
            old = new Text("OldCostText", Lettering.Price with { Align = Align.Left }) { Place = FromRight(Wide ? 138 : 108, 28, 100, 58) }
        );
        old.Add(new Plain("Stroke", new(0xE0, 0x24, 0x4E)) { Place = new(-4, 27, 74, 7), Turn = 8 });
        button.Add(
            off = new Image("OffText", "Kit/badge-count")
            {
                Place = FromRight(88, -20, 96, 46),
                Children = [new Text("Text", Lettering.Small) { Value = "-20%", Place = Place.Inside(4) }],
            }
        );
        return button;
    }
}
