namespace Ferrowick;

/// <summary>The growth fund of a land: its pack, and a card for each day that pays.</summary>
public sealed class GrowthScreenManager : Popup<GrowthScreenManager>
{
    const float Edge = 50,
        Gap = 16,
        Head = 108;

    static int Columns => Wide ? 7 : 4;
    static float Across => Wide ? 1826 : 1052;
    static float Down => Wide ? 960 : 1740;
    static float Inner => Across - 2 * Edge;

    /// <summary>The key of each land's title, and its picture.</summary>
    static readonly (string Title, string Picture)[] lands =
    [
        ("growth_fund", "Art/arena-town"),
        ("growth_fund_forest", "Art/arena-forest"),
        ("growth_fund_snow", "Art/arena-snow"),
    ];

    readonly int expeditionID;

    readonly IconButton buyIapButton;
    readonly Image spoilsBuyButton_v;
    readonly GrowthRewardItem[] itemsList;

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
        : base("GrowthScreen", lands[land].Title, Across, Down)
    {
        expeditionID = land;
        var width = (Inner - (Columns - 1) * Gap) / Columns;
        var top = 76 + Head + (Wide ? 22 : 130);
        var high = (Down - top - 46 - (14 / Columns + (14 % Columns > 0 ? 1 : 0) - 1) * Gap) / (14 / Columns + (14 % Columns > 0 ? 1 : 0));
        var button = Wide ? new Place(Inner - 412, 10, 396, 84) : new Place(Inner - 560, Head + 18, 560, 92);
        var view = Wide ? new Place(Inner - 790, 12, 360, 80) : new Place(0, Head + 20, Inner - 578, 88);
        Good[] waiting =
        [
            .. MainBehaviour
                .WaitingGrowthRewards(land)
                .SelectMany(step => step.items)
                .Select(item => new Good(item.itemName, item.quantity)),
        ];
        Content =
        [
            new Image("Head", "Kit/panel-inset")
            {
                Place = new(Edge, 76, Inner, Head),
                Children =
                [
                    new Text("Ready", Type.Heading with { Size = 36 }) { Key = "growth_ready", Place = new(28, 20, Wide ? 276 : 290, 62) },
                    .. Total(waiting, "gold", "Icons/coin", 324),
                    .. Total(waiting, "fragment", Rarity.NORMAL.Fragment(), 540),
                    .. Total(waiting, "bau_", "Icons/chest-wood", 736),
                    new SceneObject("Land")
                    {
                        Place = view,
                        Children =
                        [
                            new Plain("Edge", Type.Ink) { Place = Place.Fill },
                            new Scenery(lands[land].Picture) { Place = Place.Inside(4) },
                        ],
                    },
                    buyIapButton = new IconButton("BuyIap", "green", "Icons/gift", "growth_take", 40)
                    {
                        Place = button,
                        Clicked = BuySpoil,
                    },
                    spoilsBuyButton_v = new Image("Taken", "Kit/cell-done")
                    {
                        Place = button,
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
            .. itemsList = [
                .. MainBehaviour
                    .GrowthRewardItems(land)
                    .Select(
                        (step, i) =>
                            new GrowthRewardItem(
                                step,
                                land,
                                new(Edge + i % Columns * (width + Gap), top + i / Columns * (high + Gap), width, high)
                            )
                    ),
            ],
        ];
        UpdateAllSpoils();
    }

    /// <summary>How much of one kind waits when the fund is opened, beside the picture of the last such thing.</summary>
    static SceneObject[] Total(Good[] waiting, string kind, string pictureOfNone, float x)
    {
        var goods = Array.FindAll(waiting, good => good.name.StartsWith(kind, StringComparison.Ordinal));
        return
        [
            new Image("Icon", goods.Length > 0 ? goods[^1].Picture : pictureOfNone) { Place = new(x, 22, 60, 60) },
            new Text("Total", Type.Heading with { Size = 38 })
            {
                Value = goods.Sum(good => good.amount).ToString("N0", World.Current.Texts.Culture),
                Place = new(x + 70, 20, 124, 62),
            },
        ];
    }

    void BuySpoil()
    {
        Hub.Calls.Sound(Sfx.Press);
        Packs.BuyProduct(MainBehaviour.GrowthPack(expeditionID));
    }

    protected override void OnClosing() => Hub.Calls.Sound(Sfx.Press);

    public void UpdateAllSpoils()
    {
        buyIapButton.Active = !Hub.HasGrowthPack(expeditionID);
        spoilsBuyButton_v.Active = Hub.HasGrowthPack(expeditionID);
        foreach (var item in itemsList)
            item.UpdateState();
    }
}

/// <summary>One day of the fund: what it pays, and whether it has.</summary>
sealed class GrowthRewardItem : Image
{
    readonly GrowthReward step;
    readonly int land;
    readonly bool special;
    readonly SceneObject goods;
    readonly PushButton clainBtn;
    readonly Image v,
        alertIcon;

    public GrowthRewardItem(GrowthReward step, int land, Place place)
        : base("GrowthReward", "Kit/cell")
    {
        this.step = step;
        this.land = land;
        Place = place;
        Good[] holds = [.. step.items.Select(item => new Good(item.itemName, item.quantity))];
        special = holds[0].Name.Length > 0;
        var (width, height) = (place.Width, place.Height);
        Children =
        [
            new Image("Day", "Kit/chip")
            {
                Place = new(30, 12, width - 60, 48),
                Children =
                [
                    new Text("DayToReach", Type.Small)
                    {
                        Value = World
                            .Current.Texts["reach_day_growth"]
                            .Replace("value", step.dayToReach.ToString("N0", World.Current.Texts.Culture)),
                        Place = Place.Inside(6),
                    },
                ],
            },
            goods = special ? Special(holds[0], width, height - 160) : new GoodsTable(holds, width - 20, height - 160, asTimes: true),
            clainBtn = new PushButton("Claim", "green", Type.Button with { Size = 32 }, "claim")
            {
                Place = new(10, height - 88, width - 20, 76),
                Pressed = Claim,
            },
            v = new Image("V", "Icons/check") { Place = new((width - 72) / 2, height - 92, 72, 72) },
            alertIcon = new Image("Alert", "Kit/badge") { Place = new(width - 30, -10, 38, 38) },
        ];
        goods.Place = new(10, 66, width - 20, height - 160);
    }

    /// <summary>Somebody or something that comes once, with its name.</summary>
    static SceneObject Special(Good good, float width, float height)
    {
        var side = Math.Min(height - 44, width - 40);
        var frame = new HeroFrame("Hero");
        SceneObject picture = Hub.Heroes.TryGetValue(good.name, out var hero) ? frame : new Image("ImgRewardItem", good.Picture);
        if (hero != null)
            frame.Show(hero);
        picture.Place = new((width - 20 - side) / 2, 0, side, side);
        return new SceneObject("Special")
        {
            Children =
            [
                picture,
                new Text("Name", Type.RowName with { Size = 28, Align = Align.Centre })
                {
                    Key = good.Name,
                    Place = new(0, height - 42, width - 20, 40),
                },
            ],
        };
    }

    public void UpdateState()
    {
        var claimed = step.Claimed(land);
        var reached = step.Reached(land);
        Picture =
            claimed ? "Kit/cell-done"
            : special ? "Kit/cell-active"
            : "Kit/row";
        clainBtn.Active = !claimed;
        v.Active = claimed;
        goods.Opacity = claimed ? 0.6f : 1;
        clainBtn.Face = reached && Hub.HasGrowthPack(land) ? "green" : "grey";
        alertIcon.Active = reached && !claimed && Hub.HasGrowthPack(land);
    }

    void Claim()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!Hub.TryClaim(step, land))
            return;
        Hub.Calls.Sound("explosao_gold");
        MainCanvas.instance!.Explosion(clainBtn, "Icons/coin");
        UpdateState();
    }
}
