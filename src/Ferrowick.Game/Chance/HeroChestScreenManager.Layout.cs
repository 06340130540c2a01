namespace Ferrowick;

/// <summary>
/// The chest's picture, its odds beside it (below it in portrait), then the progress toward the guaranteed hero and the buttons.
/// </summary>
public sealed partial class HeroChestScreenManager
{
    const float RowHeight = 73;
    const float RowStep = 84;

    readonly Image[] pile;
    readonly Text openCountSwitch;
    readonly Text openCountSummon;
    readonly Text costText;
    readonly Text oldCostText;
    readonly Image offText;
    readonly Image alert;
    readonly Image rarirev;
    readonly PushButton summon;

    static float Across => Wide ? 1290 : 980;

    /// <summary>The height of the line about the guaranteed hero, which a common chest does not have.</summary>
    const float GuaranteeHeight = 92;

    static float HeightOf(ChestType chest) => (Wide ? 850 : 1262) - (chest == ChestType.Normal ? GuaranteeHeight : 0);

    static string ArtOf(ChestType chest) =>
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
        : base("HeroChestScreen", ChestOdds.Name(chest), Across, HeightOf(chest))
    {
        chestType = chest;
        var isCommon = chest == ChestType.Normal;
        var inner = Across - 2 * Margin;
        var right = Wide ? 566f : Margin;
        var top = Wide ? 84f : 488;
        var width = Across - Margin - right;
        var below = top + 54 + 4 * RowStep;
        var guaranteeTop = below + GuaranteeHeight;
        var buttons = HeightOf(chest) - 176;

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
            new SceneObject("Window")
            {
                Place = new(Margin, 84, Wide ? 472 : inner, Wide ? 472 : 380),
                Children =
                [
                    new SceneObject("Inside")
                    {
                        Place = Place.Inside(14),
                        Clips = true,
                        Children = [new Sunburst(Type.Gold) { Place = Place.Fill }, .. pile[1..3], .. pile[3..], pile[0]],
                    },
                    new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
                ],
            },
            new Text("Inside", Type.Heading) { Key = "what_inside", Place = new(right + 6, top, width - 180, 44) },
            new Text("Have", Type.Remark with { Align = Align.Right })
            {
                Key = "you_have",
                Place = new(right + width - 186, top + 4, 170, 40),
            },
            .. Enumerable.Range(0, 4).Select(i => OddsOf((Rarity)i, new(right, top + 54 + i * RowStep, width, RowHeight))),
            new PushButton("CheckRates", "brown", Type.Price, "all_chances") { Place = new(right, below, width, 78), Pressed = CheckRates },
            new Image("Guaranteed", "Kit/panel-inset")
            {
                Place = new(Margin, guaranteeTop, inner, 76),
                Active = !isCommon,
                Children = [.. Guarantee(inner)],
            },
            // It only switches between one and five, so it has the flat face of a choice.
            new Button("OpenCountSwitch", "Kit/segment")
            {
                Place = new(Margin, buttons + 16, 270, 90),
                Active = !isCommon,
                Pressed = OpenQuantitySwitch,
                Children =
                [
                    new Image("Icon", "Icons/arrows") { Place = new(18, 18, 50, 50) },
                    openCountSwitch = new Text("Count", Type.Step) { Place = new(72, 12, 184, 62) },
                    alert = new Image("Alert", "Kit/badge")
                    {
                        Place = new(240, -12, 44, 44),
                        Active = World.Current.Device.Preferences.Get(SeenDiscount, 0) == 0,
                    },
                ],
            },
            summon = Summoning(
                isCommon ? Margin : Margin + 290,
                buttons,
                isCommon ? inner : inner - 290,
                isCommon,
                out openCountSummon,
                out costText,
                out oldCostText,
                out offText
            ),
            rarirev = new Image("Rarirev", "Icons/hand")
            {
                Place = new(right + width - 84, below + 34, 84, 84),
                Touchable = false,
                Active = !Hub.showClickSeeHeroRate,
            },
        ];
        Write();
    }

    SceneObject OddsOf(Rarity rarity, Place place) =>
        new Image($"Row{(int)rarity}", "Kit/row")
        {
            Place = place,
            Children =
            [
                new Image("Studs", rarity.Studs()) { Place = new(14, 22, 124, 26) },
                new Text("Name", Type.RowName) { Key = rarity.Key(), Place = new(146, 10, place.Width - 404, 48) },
                new Text("Rate", Type.Value with { Size = 34, Align = Align.Right })
                {
                    Value = ChestOdds.Shown(chestType, rarity, owned: true),
                    Place = new(place.Width - 270, 10, 96, 48),
                },
                new Image("Fragment", rarity.Fragment()) { Place = new(place.Width - 156, 12, 46, 46) },
                new Text("Fragments", Type.RowName with { Size = 29 })
                {
                    Value = MainBehaviour.FormatNumber(Hub.Fragments(rarity), true, true),
                    Place = new(place.Width - 104, 10, 94, 48),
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
        var half = width * 0.5f;
        yield return new Text("GuaranteedText", Type.Remark with { Size = 30, Colour = Type.Brown })
        {
            Value = text,
            Place = new(24, 12, half - 40, 52),
        };
        yield return new Slider("GuaranteedBar", "Kit/bar-track", "Kit/bar-fill-gold", 5)
        {
            Max = at,
            Value = since,
            Place = new(half, 16, half - 22, 44),
            Children = [new Text("Count", Type.Progress with { Size = 28 }) { Value = $"{since}/{at}", Place = Place.Fill }],
        };
    }

    PushButton Summoning(float x, float y, float width, bool video, out Text count, out Text cost, out Text old, out Image off)
    {
        var button = new PushButton("Summon", "green") { Place = new(x, y, width, 122), Pressed = Summon };
        var showsChest = Wide || video;
        var left = showsChest ? 120 : 30;
        button.Add(new Image("Chest", ArtOf(chestType)) { Place = new(30, 18, 76, 76), Active = showsChest });
        var verb = button.Add(new Text("Verb", Type.Main with { Align = Align.Left }) { Key = "open", Place = new(left, 22, 140, 68) });
        button.Add(
            count = new Text("OpenCountSummon", Type.Main with { Align = Align.Left }) { Place = new(left + verb.Ink.X + 14, 22, 80, 68) }
        );
        if (video)
            button.label.Key = "free";
        button.Add(new Image("Video", "Icons/video") { Place = new(width - 118, 18, 76, 76), Active = video });
        button.Add(new Image("Coin", "Icons/coin") { Place = new(width - (Wide ? 330 : 300), 26, 60, 60), Active = !video });
        button.Add(
            cost = new Text("CostText", Type.Title with { Align = Align.Left })
            {
                Place = new(width - (Wide ? 260 : 230), 18, 116, 76),
                Active = !video,
            }
        );
        button.Add(
            old = new Text("OldCostText", Type.Price with { Align = Align.Left }) { Place = new(width - (Wide ? 138 : 108), 28, 100, 58) }
        );
        old.Add(new Plain("Stroke", new(0xE0, 0x24, 0x4E)) { Place = new(-4, 27, 74, 7), Turn = 8 });
        button.Add(
            off = new Image("OffText", "Kit/badge-count")
            {
                Place = new(width - 88, -20, 96, 46),
                Children = [new Text("Text", Type.Small) { Value = "-20%", Place = Place.Inside(4) }],
            }
        );
        return button;
    }
}
