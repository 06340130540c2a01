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

    const float ReadyWidth = 300;
    const float ButtonWidth = 396;
    const float TotalGap = 24;
    const float TotalHeight = 48;
    const float WidestTotal = 200;

    static int MostOnOneLine => Wide ? 6 : 3;

    readonly int expeditionID;
    readonly Image head;
    readonly Text ready;
    Grid? total;
    readonly IconButton buyIapButton;

    /// <summary>The mark that stands in the place of the button once the pack is taken.</summary>
    readonly SceneObject spoilsBuyButton_v;

    readonly GrowthRewardItem[] itemsList;

    static int Columns => Wide ? 7 : 4;
    static float BoardWidth => Wide ? 1826 : 1052;
    static float BoardHeight => Wide ? 960 : 1740;
    static float InnerWidth => BoardWidth - 2 * SideMargin;

    /// <summary>In portrait the land's picture and the pack's button need a line of their own below the head.</summary>
    static float RoomBelowHead => Wide ? 22 : 130;
    static float CardsTop => HeadTop + HeadHeight + RoomBelowHead;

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
        var card = CardSize(steps.Count);
        itemsList = [.. steps.Select(step => new GrowthRewardItem(step, land, card))];
        var buttonPlace = Wide ? Place.At(1, 0, ButtonWidth, 84, -16, 10) : Place.At(1, 1, 560, 92, 0, 110);
        Content =
        [
            head = new Image("Head", "Kit/panel-inset")
            {
                Place = new(SideMargin, HeadTop, InnerWidth, HeadHeight),
                Children =
                [
                    ready = new Text("Ready", Lettering.Heading with { Size = 34, Wrap = true })
                    {
                        Place = new(28, 8, ReadyWidth, HeadHeight - 16),
                    },
                    new SceneObject("Land")
                    {
                        Active = !Wide,
                        Place = Place.At(0, 1, 374, 92, 0, 110),
                        Clips = true,
                        Children =
                        [
                            new Scenery(lands[land].Picture) { Place = Place.Inside(8) },
                            new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
                        ],
                    },
                    buyIapButton = new IconButton("BuyIap", "green", "Icons/gift", "growth_take", 40)
                    {
                        Place = buttonPlace,
                        Clicked = BuySpoil,
                    },
                    spoilsBuyButton_v = Plate.Owned("Taken", "growth_taken", buttonPlace, size: 36),
                ],
            },
            Cards(itemsList),
        ];
        UpdateAllSpoils();
    }

    /// <summary>The cards fill all that lies below the head.</summary>
    static Vector2 CardSize(int count)
    {
        var lines = (count + Columns - 1) / Columns;
        var room = BoardHeight - CardsTop - BottomMargin;
        return new(Arrangement.Share(InnerWidth, Columns, CardGap), Arrangement.Share(room, lines, CardGap));
    }

    static Grid Cards(GrowthRewardItem[] cards) =>
        new("Cards", Columns, cards[0].Width, cards[0].Height)
        {
            Place = new(SideMargin, CardsTop, InnerWidth, 0),
            Gap = CardGap,
            Children = cards,
        };

    /// <summary>
    /// Sums up what can be claimed, each kind of good beside its own picture. When nothing waits, it shows what the next day will bring.
    /// </summary>
    void ShowWaiting(bool isTaken)
    {
        total?.Destroy();
        var waiting = MainBehaviour.WaitingGrowthRewards(expeditionID).ToList();
        var next = MainBehaviour.GrowthRewardItems(expeditionID).FirstOrDefault(step => !step.Claimed(expeditionID));
        var texts = World.Current.Texts;
        ready.Value =
            !isTaken ? texts["growth_pack_not_buied"]
            : waiting.Count > 0 ? texts["growth_ready"]
            : next is null ? ""
            : $"{texts["next"]}: {GrowthRewardItem.DayOf(next)}";
        var steps = waiting.Count > 0 || next is null ? waiting : [next];
        var left = ready.Place.X + ReadyWidth + TotalGap;
        var right = Wide ? ButtonWidth + 2 * TotalGap : TotalGap;
        var width = InnerWidth - left - right;
        var goods = steps
            .SelectMany(GrowthRewardItem.GoodsOf)
            .Where(good => good.NameKey.Length == 0)
            .GroupBy(good => good.name)
            .Select(kind => new Good(kind.Key, kind.Sum(good => good.amount)))
            .ToList();
        var lines = goods.Count > MostOnOneLine ? 2 : 1;
        var columns = Math.Max(1, (goods.Count + lines - 1) / lines);
        var cellWidth = Math.Min(width / columns, WidestTotal);
        total = head.Add(new Grid("Total", columns, cellWidth, TotalHeight) { Children = [.. goods.Select(Sum)] });
        total.Place = new(left, (HeadHeight - lines * TotalHeight) / 2, width, lines * TotalHeight);
    }

    static SceneObject Sum(Good good)
    {
        const float IconSide = 44;
        const float IconGap = 4;
        return new(good.name)
        {
            Children =
            [
                new Image("Icon", good.Picture) { Place = new(0, 0, IconSide, IconSide) },
                new Text("Amount", Lettering.Heading with { Size = 34 })
                {
                    Value = good.Number,
                    Place = Across.Between(IconSide + IconGap, IconGap, 0, IconSide),
                },
            ],
        };
    }

    void BuySpoil()
    {
        Hub.Calls.Sound(Sfx.Press);
        Packs.BuyProduct(MainBehaviour.GrowthPack(expeditionID));
    }

    protected override void OnClosing() => Hub.Calls.Sound(Sfx.Press);

    /// <summary>Redraws the pack's button, the cards and the sum of what waits.</summary>
    public void UpdateAllSpoils()
    {
        var isTaken = Hub.HasGrowthPack(expeditionID);
        buyIapButton.Active = !isTaken;
        spoilsBuyButton_v.Active = isTaken;
        foreach (var item in itemsList)
            item.UpdateState();
        ShowWaiting(isTaken);
    }
}
