using SkiaSharp;

namespace Ferrowick;

/// <summary>From the top: a scene with the treasure, the countdown, a card for each good, a line of remarks, and the button.</summary>
public sealed partial class PromoScreenManager
{
    const float RibbonWidth = 740;
    const float TitleInset = 50;
    const float SceneTop = 76;
    const float SceneHeight = 330;
    const float SceneOutline = 5;
    const float SceneCorner = 20;
    const float TimerHeight = 70;

    /// <summary>How far the countdown reaches up into the scene.</summary>
    const float TimerOverlap = 38;

    const float RoomForTimer = 56;
    const float CardHeight = 112;
    const float CardGap = 20;
    const float RoomForRemarks = 48;
    const float RemarkHeight = 46;

    /// <summary>The remarks stand a little inside the cards' edges, and a little above their line.</summary>
    const float RemarkInset = 4;

    const float LimitWidth = 246;
    const float LimitGap = 14;
    const float FeastChipHeight = 54;
    const float FeastChipInset = 12;
    const float ButtonHeight = 118;
    const float BottomMargin = 54;
    const int MostTreasuresInScene = 3;
    const int MostPortraitCardsInALine = 3;

    static readonly SKColor Gold = new(0xE8, 0xC0, 0x62);

    /// <summary>For each family of offers, the figure that stands in the scene and the light behind it.</summary>
    static readonly (string Family, string Who, SKColor Light)[] givers =
    [
        ("stolen_treasure", "ladrao", new(0x5A, 0x40, 0xB8)),
        ("dark_treasure", "Witch", new(0x2E, 0x8A, 0x50)),
        ("champion_treasure", "Gladiator", new(0xD8, 0x60, 0x30)),
    ];

    /// <summary>Where coins lie on the ground, as shares of the scene's width.</summary>
    static readonly float[] spilledCoins = [0.27f, 0.33f, 0.42f, 0.62f, 0.66f, 0.72f, 0.76f, 0.83f];

    readonly Rays rays;
    readonly Text timerText;
    readonly Text buyLimit;

    static float BoardWidth => Wide ? 1160 : 1020;
    static float InnerWidth => BoardWidth - 2 * Margin;

    /// <summary>How far to the right of the scene's middle the treasure stands, to make room for the figure.</summary>
    static float TreasureShift => Wide ? 30 : 90;

    /// <summary>Four offers have no pack. Nothing starts them, but a loaded save may hold a running one: it is shown empty.</summary>
    PromoScreenManager(string offer)
        : this(offer, [.. Pack.Find(offer)?.Promises(Hub.FirstBuy(offer)) ?? []]) { }

    PromoScreenManager(string offer, Good[] goods)
        : base("PromoScreen", "", BoardWidth)
    {
        iapId = offer;
        var giver = givers.First(giver => offer.StartsWith(giver.Family, StringComparison.Ordinal));
        var isEmpty = goods.Length == 0;

        // The rays lie between the dim and the board.
        Add(rays = new Rays(Gold) { Place = Place.Fill }).Index = 1;
        ShowGoldenRibbon(giver.Family);
        timerText = new Text("TimerText", Lettering.Counter with { Size = 44 });
        buyLimit = new Text("BuyLimit", Lettering.Heading with { Size = 30, Align = Align.Right });

        below = SceneTop;
        var scene = Put(Scene(goods, giver.Who, giver.Light), SceneHeight);
        scene.Add(
            new Chip("Timer", "Icons/clock", timerText, TimerHeight)
            {
                Components = [new Pulse<string>(() => timerText.Value)],
                Place = Place.At(0.5f, 1, 310, TimerHeight, 0, TimerHeight - TimerOverlap),
            }
        );
        below += RoomForTimer;
        if (isEmpty)
        {
            below += CardGap;
            Put(new Text("Empty", Lettering.Body) { Key = "offer_empty" }, CardHeight, RoomForRemarks);
            Put(new PushButton("Leave", "green", Lettering.Main, "close") { Does = Close }, ButtonHeight);
        }
        else
        {
            scene.Add(FeastChip());
            PutOffer(goods, isFirst: Hub.FirstBuy(offer), doubles: Pack.Find(offer)!.Doubles);
        }
        EndParchment(BottomMargin);
    }

    void PutOffer(Good[] goods, bool isFirst, bool doubles)
    {
        var comesTwice = Array.ConvertAll(goods, good => isFirst && doubles && ComesTwice(good));
        var columns = Columns(goods.Length);
        var lines = (goods.Length + columns - 1) / columns;
        var cards = new Grid("Cards", columns, Arrangement.Share(InnerWidth, columns, CardGap), CardHeight)
        {
            Gap = CardGap,
            Children = [.. goods.Zip(comesTwice, Card)],
        };
        Put(cards, lines * (CardHeight + CardGap));
        var extra = new Text("ExtraRewards", Lettering.Heading with { Size = 30, Colour = Lettering.Better })
        {
            Key = Array.TrueForAll(comesTwice, twice => twice) ? "first_time_all" : "first_time_more",
            Active = isFirst,
            Place = new(RemarkInset, -RemarkInset, InnerWidth - LimitWidth - LimitGap, RemarkHeight),
        };
        buyLimit.Place = Place.At(1, 0, LimitWidth, RemarkHeight, -RemarkInset, -RemarkInset);
        Put(new SceneObject("Remarks") { Children = [extra, buyLimit] }, RoomForRemarks);
        var take = World.Current.Device.SignedIn() ? "take" : "sign_in_take";
        Put(new IconButton("Take", "green", "Icons/gift", take, 52) { Clicked = Buy }, ButtonHeight);
    }

    static Chip FeastChip() =>
        new("ExtraRewardsHalloween", "Icons/pumpkin", new Text("Value", Lettering.Chip) { Key = "feast_extra" }, FeastChipHeight)
        {
            Active = MyIAPManager.IsHalloween,
            Place = Place.At(1, 0, 280, FeastChipHeight, -FeastChipInset, FeastChipInset),
        };

    protected override void OnFrame() => rays.Opacity = board.Opacity;

    void ShowGoldenRibbon(string titleKey)
    {
        title.Key = titleKey;
        title.Place = new(TitleInset, 6, RibbonWidth - 2 * TitleInset, 76);
        var ribbon = (Image)title.Parent!;
        ribbon.Active = true;
        ribbon.Picture = "Kit/ribbon-gold";
        ribbon.Place = Place.At(0.5f, 0, RibbonWidth, 106, 0, -48);
    }

    // The scene

    static SceneObject Scene(Good[] goods, string giver, SKColor light)
    {
        // Coins lie on the ground, and stand in the middle only when there is nothing else. The first good is drawn last, on top.
        var others = Array.FindAll(goods, good => good.name != "gold");
        Good[] treasures = [.. (others.Length > 0 ? others : goods).Take(MostTreasuresInScene).Reverse()];
        var coins = goods is [{ name: "gold" }, ..] ? spilledCoins : [];
        return new SceneObject("Scene")
        {
            Children =
            [
                new Slab("Outline", Lettering.Ink, SceneCorner) { Place = Place.Fill },
                new Slab("Ground", light, SceneCorner - SceneOutline) { Place = Place.Inside(SceneOutline) },
                new SceneObject("Light")
                {
                    Place = Place.Inside(SceneOutline),
                    Clips = true,
                    Children =
                    [
                        new Image("Glow", "Kit/glow") { Place = Place.At(0.5f, 0.5f, 520, 420, TreasureShift), Opacity = 0.3f },
                        new Image("Rays", "Kit/rays") { Place = Place.At(0.5f, 0.5f, 760, 760, TreasureShift), Opacity = 0.3f },
                    ],
                },
                .. treasures.Select((good, i) => new Image("Treasure", good.Picture) { Place = TreasurePlace(i, treasures.Length) }),
                .. coins.Select(SpilledCoin),
                new Figure("Giver", giver) { Canvas = 250, Place = new(24, 60, 210, 254) },
            ],
        };
    }

    /// <summary>The last treasure stands large in the middle, the others beside it.</summary>
    static Place TreasurePlace(int index, int count)
    {
        const float LargeSide = 208;
        const float SmallSide = 156;
        const float GroundHeight = 50;

        var spread = Wide ? 230 : 186;
        return index == count - 1
            ? Place.At(0.5f, 1, LargeSide, LargeSide, TreasureShift, -GroundHeight)
            : Place.At(0.5f, 1, SmallSide, SmallSide, TreasureShift + (index == 0 ? spread : -spread), -GroundHeight);
    }

    static Image SpilledCoin(float share)
    {
        const float Side = 46;
        const float UsualLift = 6;
        const float Scatter = 12;

        // A fast wave gives each coin another height without drawing a random number.
        const float WaveFrequency = 40;
        var lift = UsualLift + Scatter * MathF.Sin(WaveFrequency * share);
        return new Image("Coin", "Icons/coin") { Place = Place.At(0, 1, Side, Side, InnerWidth * share, -lift) };
    }

    // The cards

    static int Columns(int goods) => Wide || goods <= MostPortraitCardsInALine ? goods : (goods + 1) / 2;

    /// <summary>Of a thing that exists only once, the first take brings no second.</summary>
    static bool ComesTwice(Good good) => good.Number.Length > 0;

    static Image Card(Good good, bool isDoubled) =>
        new("Good", "Kit/cell")
        {
            Children =
            [
                new Image("Icon", good.Picture)
                {
                    Place = good.Number.Length > 0 ? Place.At(0.5f, 0, 68, 68, -46, 18) : Place.At(0.5f, 0.5f, 92, 92, 0, -4),
                },
                new Text("Amount", Lettering.RowName with { Size = 38 })
                {
                    Value = good.Number,
                    Place = new(-2, 20, -10, 62) { Anchors = new(0.5f, 0, 1, 0) },
                },
                new Image("Twice", "Kit/badge-count")
                {
                    Active = isDoubled,
                    Place = Place.At(1, 0, 60, 42, 8, -16),
                    Children = [new Text("Text", Lettering.Small) { Value = "×2", Place = Place.Inside(3) }],
                },
            ],
        };
}
