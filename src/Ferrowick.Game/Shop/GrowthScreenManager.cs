namespace Ferrowick;

/// <summary>The growth fund of a land: the pack that opens it, and a card for each day that brings a reward.</summary>
public sealed class GrowthScreenManager : Popup<GrowthScreenManager>
{
    const float SideMargin = 50;
    const float BottomMargin = 46;
    const float CardGap = 16;
    const float HeadTop = 76;
    const float HeadHeight = 108;

    /// <summary>The key of each land's title, and its picture.</summary>
    static readonly (string Title, string Picture)[] lands =
    [
        ("growth_fund", "Art/arena-town"),
        ("growth_fund_forest", "Art/arena-forest"),
        ("growth_fund_snow", "Art/arena-snow"),
    ];

    readonly int expeditionID;
    readonly IconButton buyIapButton;

    /// <summary>The mark that stands in the place of the button once the pack is taken.</summary>
    readonly Image spoilsBuyButton_v;

    readonly GrowthRewardItem[] itemsList;

    static int Columns => Wide ? 7 : 4;
    static float BoardWidth => Wide ? 1826 : 1052;
    static float BoardHeight => Wide ? 960 : 1740;
    static float InnerWidth => BoardWidth - 2 * SideMargin;

    /// <summary>In portrait the land's picture and the pack's button need a line of their own below the head.</summary>
    static float RoomBelowHead => Wide ? 22 : 130;

    /// <param name="land">0 is the town, 1 the forest, 2 the snow</param>
    public static void Show(int land)
    {
        if (instance is not null)
            return;
        Open(new GrowthScreenManager(land));
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound("explosao_gold");
        Hub.SetGrowthTutorialTrue();
        Hub.SeeGrowthRewards();
    }

    GrowthScreenManager(int land)
        : base("GrowthScreen", lands[land].Title, BoardWidth, BoardHeight)
    {
        expeditionID = land;
        var steps = MainBehaviour.GrowthRewardItems(land);
        var buttonPlace = Wide ? Place.At(1, 0, 396, 84, -16, 10) : Place.At(1, 1, 560, 92, 0, 110);
        var landPlace = Wide ? Place.At(1, 0, 360, 80, -430, 12) : Place.At(0, 1, 374, 88, 0, 108);
        Good[] waiting = [.. MainBehaviour.WaitingGrowthRewards(land).SelectMany(GrowthRewardItem.GoodsOf)];
        Content =
        [
            new Image("Head", "Kit/panel-inset")
            {
                Place = new(SideMargin, HeadTop, InnerWidth, HeadHeight),
                Children =
                [
                    new Text("Ready", Type.Heading with { Size = 36 }) { Key = "growth_ready", Place = new(28, 20, Wide ? 276 : 290, 62) },
                    .. Total(waiting, "gold", "Icons/coin", left: 324),
                    .. Total(waiting, "fragment", Rarity.NORMAL.Fragment(), left: 540),
                    .. Total(waiting, "bau_", "Icons/chest-wood", left: 736),
                    new SceneObject("Land")
                    {
                        Place = landPlace,
                        Children =
                        [
                            new Plain("Edge", Type.Ink) { Place = Place.Fill },
                            new Scenery(lands[land].Picture) { Place = Place.Inside(4) },
                        ],
                    },
                    buyIapButton = new IconButton("BuyIap", "green", "Icons/gift", "growth_take", 40)
                    {
                        Place = buttonPlace,
                        Clicked = BuySpoil,
                    },
                    spoilsBuyButton_v = new Image("Taken", "Kit/cell-done")
                    {
                        Place = buttonPlace,
                        Children =
                        [
                            new Image("Check", "Icons/check") { Place = Place.At(0.5f, 0.5f, 54, 54, -134, -4) },
                            new Text("Text", Type.Heading with { Size = 36, Colour = Type.Better })
                            {
                                Key = "growth_taken",
                                Place = Place.At(0.5f, 0.5f, 270, 56, 42, -4),
                            },
                        ],
                    },
                ],
            },
            .. itemsList = [.. steps.Select((step, i) => new GrowthRewardItem(step, land, CardPlace(i, steps.Count)))],
        ];
        UpdateAllSpoils();
    }

    /// <summary>The cards fill all that lies below the head.</summary>
    static Place CardPlace(int index, int count)
    {
        var rows = (count + Columns - 1) / Columns;
        var top = HeadTop + HeadHeight + RoomBelowHead;
        var width = (InnerWidth - (Columns - 1) * CardGap) / Columns;
        var height = (BoardHeight - top - BottomMargin - (rows - 1) * CardGap) / rows;
        return new(SideMargin + index % Columns * (width + CardGap), top + index / Columns * (height + CardGap), width, height);
    }

    /// <summary>
    /// The sum of the waiting goods whose names begin with <paramref name="kind"/>, beside the picture of the last of them.
    /// </summary>
    static SceneObject[] Total(Good[] waiting, string kind, string pictureOfNone, float left)
    {
        const float IconSide = 60;
        const float IconGap = 10;
        var goods = Array.FindAll(waiting, good => good.name.StartsWith(kind, StringComparison.Ordinal));
        return
        [
            new Image("Icon", goods.Length > 0 ? goods[^1].Picture : pictureOfNone) { Place = new(left, 22, IconSide, IconSide) },
            new Text("Total", Type.Heading with { Size = 38 })
            {
                Value = MainBehaviour.InFull(goods.Sum(good => good.amount)),
                Place = new(left + IconSide + IconGap, 20, 124, 62),
            },
        ];
    }

    void BuySpoil()
    {
        Hub.Calls.Sound(Sfx.Press);
        Packs.BuyProduct(MainBehaviour.GrowthPack(expeditionID));
    }

    protected override void OnClosing() => Hub.Calls.Sound(Sfx.Press);

    /// <summary>Redraws the pack's button and the cards. The totals stay as they were when the screen opened.</summary>
    public void UpdateAllSpoils()
    {
        var isTaken = Hub.HasGrowthPack(expeditionID);
        buyIapButton.Active = !isTaken;
        spoilsBuyButton_v.Active = isTaken;
        foreach (var item in itemsList)
            item.UpdateState();
    }
}
