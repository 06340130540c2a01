namespace Ferrowick;

/// <summary>The growth fund of a land: the pack that opens it, and a card for each day that brings a reward.</summary>
public sealed class GrowthScreenManager : Popup<GrowthScreenManager>
{
    const float SideMargin = 50;
    const float BottomMargin = 46;
    const float CardGap = 16;
    const float HeadTop = 76;

    // The head is a scene of the land, with the piggy bank that keeps the fund and says what waits in it.
    const float PigX = 118;
    const float Grass = 26;
    const float HorizonAboveFeet = 44;
    const float BubbleLeft = 228;
    const float BubbleTop = 28;
    const float BubbleHeight = 156;
    const float BubblePadding = 26;
    const float BubbleFoot = 20;
    const float ReadyTop = 9;
    const float ReadyHeight = 42;

    /// <summary>The key of each land's title, and its picture.</summary>
    static readonly (string Title, string Picture)[] lands =
    [
        ("growth_fund", "Art/arena-town"),
        ("growth_fund_forest", "Art/arena-forest"),
        ("growth_fund_snow", "Art/arena-snow"),
    ];

    const float ButtonWidth = 396;
    const float TotalHeight = 41;
    const float WidestTotal = 190;

    const int MostOnOneLine = 4;

    readonly int expeditionID;
    readonly Image bubble;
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

    /// <summary>In portrait the pack's button stands below the bubble, not beside it.</summary>
    static float HeadHeight => Wide ? 212 : 330;
    static float BubbleWidth => Wide ? 780 : InnerWidth - BubbleLeft - 34;
    static float CardsTop => HeadTop + HeadHeight + CardGap;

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
        itemsList = [.. steps.Zip(CardPlaces(steps.Count), (step, place) => new GrowthRewardItem(step, land, place))];
        var buttonPlace = Place.At(1, 1, Wide ? ButtonWidth : 560, 92, -34, Wide ? -60 : -30);
        var feet = HeadHeight - Grass;
        var arenaHeight = InnerWidth * ArenaStage.PictureHeight / ArenaStage.PictureWidth;
        var horizon = arenaHeight * ArenaStage.PictureHorizon / ArenaStage.PictureHeight;
        Content =
        [
            Staging.Framed(
                "Head",
                new(SideMargin, HeadTop, InnerWidth, HeadHeight),
                Staging.Decor(lands[land].Picture, 0, feet - HorizonAboveFeet - horizon, InnerWidth, arenaHeight),
                new Standing("Piggy Bank", PigX, feet, Wide ? 166 : 210),
                new Standing(Hub.OwnRecipeOnFoot, BubbleLeft + BubbleWidth + 110, feet, 166, facesLeft: true) { Active = Wide },
                bubble = new Image("Bubble", "Kit/tooltip")
                {
                    Place = new(BubbleLeft, BubbleTop, BubbleWidth, BubbleHeight),
                    Children =
                    [
                        new Image("Tail", "Kit/tooltip-tail") { Place = new(-33, 86, 44, 30), Turn = -90 },
                        ready = new Text("Ready", Lettering.Heading with { Size = 34 })
                        {
                            Place = new(BubblePadding, ReadyTop, BubbleWidth - 2 * BubblePadding, ReadyHeight),
                        },
                    ],
                },
                buyIapButton = new IconButton("BuyIap", "green", "Icons/gift", "growth_take", 40)
                {
                    Place = buttonPlace,
                    Clicked = BuySpoil,
                },
                spoilsBuyButton_v = new Image("Taken", "Kit/tooltip")
                {
                    Place = buttonPlace,
                    Children = [Plate.Owned("Words", "growth_taken", Place.Inside(20, 8, 20, 12), size: 36)],
                }
            ),
            new SceneObject("Cards") { Place = new(SideMargin, CardsTop, InnerWidth, 0), Children = itemsList },
        ];
        UpdateAllSpoils();
    }

    /// <summary>The cards fill all that lies below the head. The last one, the great prize, takes all that is left of its line.</summary>
    static IEnumerable<Place> CardPlaces(int count)
    {
        var lines = (count + Columns - 1) / Columns;
        var width = Arrangement.Share(InnerWidth, Columns, CardGap);
        var height = Arrangement.Share(BoardHeight - CardsTop - BottomMargin, lines, CardGap);
        for (var i = 0; i < count; i++)
        {
            var x = i % Columns * (width + CardGap);
            yield return new(x, i / Columns * (height + CardGap), i == count - 1 ? InnerWidth - x : width, height);
        }
    }

    /// <summary>
    /// Sums up what can be claimed, each kind of good beside its own picture. When nothing waits, it shows what the next day will bring.
    /// The bubble is as wide as what it says.
    /// </summary>
    void ShowWaiting(bool isTaken)
    {
        total?.Destroy();
        var waiting = MainBehaviour.WaitingGrowthRewards(expeditionID).ToList();
        var next = MainBehaviour.GrowthRewardItems(expeditionID).FirstOrDefault(step => !step.Claimed(expeditionID));
        var texts = World.Current.Texts;
        bubble.Active = next is not null;
        ready.Value =
            !isTaken ? texts["growth_pack_not_buied"]
            : waiting.Count > 0 ? texts["growth_ready"]
            : next is null ? ""
            : $"{texts["next"]}: {GrowthRewardItem.DayOf(next)}";
        // Taking the fund itself pays nothing, so no goods stand beside the word that it is free.
        var steps = waiting.Count > 0 || next is null || !isTaken ? waiting : [next];
        var width = BubbleWidth - 2 * BubblePadding;
        var goods = steps
            .SelectMany(GrowthRewardItem.GoodsOf)
            .Where(good => good.NameKey.Length == 0)
            .GroupBy(good => good.name)
            .Select(kind => new Good(kind.Key, kind.Sum(good => good.amount)))
            .ToList();
        var lines = goods.Count > MostOnOneLine ? 2 : 1;
        var columns = Math.Max(1, (goods.Count + lines - 1) / lines);
        var cellWidth = Math.Min(width / columns, WidestTotal);
        total = bubble.Add(new Grid("Total", columns, cellWidth, TotalHeight) { Children = [.. goods.Select(Sum)] });
        ready.Place = ready.Place with { Height = goods.Count > 0 ? ReadyHeight : BubbleHeight - 2 * ReadyTop };
        var top = ReadyTop + ReadyHeight;
        var room = BubbleHeight - top - BubbleFoot;
        total.Place = new(BubblePadding, top + (room - lines * TotalHeight) / 2, width, lines * TotalHeight);
        bubble.Place = bubble.Place with { Width = Math.Max(ready.Ink.X, columns * cellWidth) + 2 * BubblePadding };
    }

    static SceneObject Sum(Good good)
    {
        const float IconSide = 40;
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
