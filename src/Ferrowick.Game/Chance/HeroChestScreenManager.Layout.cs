namespace Ferrowick;

/// <summary>
/// The chest's picture, its odds beside it (below it in portrait), then the progress toward the guaranteed hero and the buttons.
/// </summary>
public sealed partial class HeroChestScreenManager
{
    const float Top = 84;

    // The column of the odds, from its own upper edge down.
    const float HeadingHeight = 54;
    const float RowHeight = 73;
    const float RowStep = 84;
    const float RatesTop = HeadingHeight + ShownRarities * RowStep;
    const float OddsHeight = RatesTop + 92;

    /// <summary>The legendary heroes have no row.</summary>
    const int ShownRarities = 4;

    // The small heading over the fragments: its distance from the right edge, and how far it stands below the large one.
    const float HaveRoom = 186;
    const float HaveDrop = 4;
    const float HandSide = 84;
    const float HandDrop = 34;

    /// <summary>The height of the line about the guaranteed hero, which a common chest does not have.</summary>
    const float GuaranteeHeight = 92;

    /// <summary>From the top of the green button to the lower edge of the parchment.</summary>
    const float ButtonsRoom = 176;
    const float ButtonHeight = 122;
    const float SwitchHeight = 90;
    const float SwitchRoom = 290;

    readonly Image[] pile;
    readonly Text openCountSwitch;
    readonly Image alert;
    readonly ChestSummonButton summon;

    /// <summary>The hand that points at the button of the odds until it has been pressed once.</summary>
    readonly Image rarirev;

    static float BoardWidth => Wide ? 1290 : 980;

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
        var buttonsTop = HeightOf(chest) - ButtonsRoom;
        var switchRoom = isCommon ? 0 : SwitchRoom;

        pile = [.. places.Select((_, i) => ChestOfPile(i))];
        openCountSwitch = new Text("Count", Lettering.Step) { Place = new(72, 12, 184, 62) };
        alert = new Dot { Place = new(240, -12, 44, 44), Active = !HasSeenDiscount };
        Content =
        [
            new FramedScene("Window", [new Sunburst(Lettering.Gold) { Place = Place.Fill }, .. pile[1..], pile[0]])
            {
                Rim = 14,
                Place = new(Margin, Top, Wide ? 472 : inner, Wide ? 472 : 380),
            },
            new SceneObject("Odds") { Place = new(oddsLeft, oddsTop, BoardWidth - Margin - oddsLeft, OddsHeight), Children = [.. Odds()] },
            new Image("Guaranteed", "Kit/panel-inset")
            {
                Place = new(Margin, oddsTop + OddsHeight, inner, 76),
                Active = !isCommon,
                Children = [.. Guarantee(inner)],
            },
            // It only switches between one and five, so it has the flat face of a choice.
            new Button("OpenCountSwitch", "Kit/segment")
            {
                Place = new(Margin, buttonsTop + (ButtonHeight - SwitchHeight) / 2, 270, SwitchHeight),
                Active = !isCommon,
                Does = OpenQuantitySwitch,
                Children = [new Image("Icon", "Icons/arrows") { Place = new(18, 18, 50, 50) }, openCountSwitch, alert],
            },
            summon = new ChestSummonButton(chest)
            {
                Place = new(Margin + switchRoom, buttonsTop, inner - switchRoom, ButtonHeight),
                Does = Summon,
            },
            rarirev = new Image("Rarirev", "Icons/hand")
            {
                Place = new(BoardWidth - Margin - HandSide, oddsTop + RatesTop + HandDrop, HandSide, HandSide),
                Touchable = false,
                Active = !Hub.showClickSeeHeroRate,
            },
        ];
        Write();
    }

    Image ChestOfPile(int number)
    {
        var (x, y, size) = places[number];
        return new($"Chest{number}", ArtOf(chestType)) { Place = Place.At(0.5f, 0.5f, size, size, x, y) };
    }

    IEnumerable<SceneObject> Odds()
    {
        yield return new Text("Inside", Lettering.Heading) { Key = "what_inside", Place = Across.Between(left: 6, right: 174, 0, 44) };
        yield return new Text("Have", Lettering.Remark with { Align = Align.Right })
        {
            Key = "you_have",
            Place = Across.FromRight(HaveRoom, HaveDrop, HaveRoom - 16, 40),
        };
        for (var i = 0; i < ShownRarities; i++)
            yield return OddsOf((Rarity)i, Across.Of(HeadingHeight + i * RowStep, RowHeight));
        yield return new PushButton("CheckRates", "brown", Lettering.Price, "all_chances")
        {
            Place = Across.Of(RatesTop, 78),
            Does = CheckRates,
        };
    }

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
                    Place = Across.FromRight(270, 10, 96, 48),
                },
                new Image("Fragment", rarity.Fragment()) { Place = Across.FromRight(156, 12, 46, 46) },
                new Text("Fragments", Lettering.RowName with { Size = 29 })
                {
                    Value = MainBehaviour.FormatNumber(Hub.Fragments(rarity), true, true),
                    Place = Across.FromRight(104, 10, 94, 48),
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
}
