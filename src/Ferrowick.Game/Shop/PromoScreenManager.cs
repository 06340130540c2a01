using SkiaSharp;

namespace Ferrowick;

/// <summary>A treasure on offer: what is in it, how long it can be had, and how often it was taken.</summary>
public sealed class PromoScreenManager : Popup<PromoScreenManager>
{
    const float Scene = 330,
        Gap = 20,
        Card = 112;
    static readonly SKColor Gold = new(0xE8, 0xC0, 0x62);

    /// <summary>Who has lost it, and the light around him.</summary>
    static readonly (string Family, string Who, SKColor Light)[] givers =
    [
        ("stolen_treasure", "ladrao", new(0x5A, 0x40, 0xB8)),
        ("dark_treasure", "Witch", new(0x2E, 0x8A, 0x50)),
        ("champion_treasure", "Gladiator", new(0xD8, 0x60, 0x30)),
    ];

    /// <summary>Where across the ground coins lie about.</summary>
    static readonly float[] spilled = [0.27f, 0.33f, 0.42f, 0.62f, 0.66f, 0.72f, 0.76f, 0.83f];

    static float Across => Wide ? 1160 : 1020;

    readonly string iapId;
    readonly Rays rays;
    readonly Text timerText,
        buyLimit;

    public static void Show(string offer)
    {
        if (Hub.OfferTaken(offer) >= MainBehaviour.TakesPerOffer)
        {
            Hub.EndOffer(offer);
            return;
        }
        ShopScreenManager.instance?.Hide();
        MailboxScreenManager.instance?.Close();
        OptionsScreenManager.instance?.Close();
        Open(new PromoScreenManager(offer));
    }

    /// <summary>Four offers have no pack. Nothing starts them, but a loaded save may hold a running one: it is shown empty.</summary>
    PromoScreenManager(string offer)
        : this(offer, [.. Pack.Find(offer)?.Promises(Hub.FirstBuy(offer)) ?? []]) { }

    PromoScreenManager(string offer, Good[] goods)
        : base("PromoScreen", "", Across, Tall(goods.Length))
    {
        iapId = offer;
        var giver = givers.First(giver => offer.StartsWith(giver.Family, StringComparison.Ordinal));
        var inner = Across - 2 * Margin;
        var columns = Columns(goods.Length);
        var width = (inner - (columns - 1) * Gap) / columns;
        var isEmpty = goods.Length == 0;
        var first = !isEmpty && Hub.FirstBuy(offer);
        var doubled = first && Pack.Find(offer)!.Doubles;
        var below = 76 + Scene + 56 + Rows(goods.Length) * (Card + Gap);
        var mainButton = new Place(Margin, below + 48, inner, 118);
        Add(rays = new Rays(Gold) { Place = Place.Fill }).Index = 1;
        title.Key = giver.Family;
        title.Place = new(50, 6, 640, 76);
        var ribbon = (Image)title.Parent!;
        ribbon.Active = true;
        ribbon.Picture = "Kit/ribbon-gold";
        ribbon.Place = new((Across - 740) / 2, -48, 740, 106);
        string[] treasures =
        [
            .. goods
                .Where(good => good.name != "gold")
                .DefaultIfEmpty(goods.FirstOrDefault())
                .Take(Math.Min(3, goods.Length))
                .Reverse()
                .Select(good => good.Picture),
        ];
        Content =
        [
            new SceneObject("Scene")
            {
                Place = new(Margin, 76, inner, Scene),
                Clips = true,
                Children =
                [
                    new Sunburst(giver.Light) { Place = Place.Fill },
                    .. treasures.Select((picture, i) => new Image("Treasure", picture) { Place = Spot(i, treasures.Length, inner) }),
                    .. spilled
                        .Where(_ => goods is [{ name: "gold" }, ..])
                        .Select(x => new Image("Coin", "Icons/coin")
                        {
                            Place = new(inner * x, Scene - 52 - 12 * MathF.Sin(40 * x), 46, 46),
                        }),
                    new Figure("Giver", giver.Who) { Canvas = 250, Place = new(24, 60, 210, Scene - 76) },
                ],
            },
            new Chip("Timer", "Icons/clock", timerText = new Text("TimerText", Type.Counter with { Size = 44 }), 70)
            {
                Components = [new Pulse<string>(() => timerText.Value)],
                Place = new((Across - 310) / 2, 76 + Scene - 38, 310, 70),
            },
            .. goods.Select(
                (good, i) =>
                    new Image("Good", "Kit/cell")
                    {
                        Place = new(Margin + i % columns * (width + Gap), 76 + Scene + 56 + i / columns * (Card + Gap), width, Card),
                        Children =
                        [
                            new Image("Icon", good.Picture)
                            {
                                Place = good.Number.Length > 0 ? new(width / 2 - 80, 18, 68, 68) : Place.At(0.5f, 0.5f, 92, 92, 0, -4),
                            },
                            new Text("Amount", Type.RowName with { Size = 38 })
                            {
                                Value = good.Number,
                                Place = new(width / 2 - 2, 20, width / 2 - 10, 62),
                            },
                            new Image("Twice", "Kit/badge-count")
                            {
                                Active = doubled,
                                Place = new(width - 52, -16, 60, 42),
                                Children = [new Text("Text", Type.Small) { Value = "×2", Place = Place.Inside(3) }],
                            },
                        ],
                    }
            ),
            new Text("Empty", Type.Body)
            {
                Key = "offer_empty",
                Active = isEmpty,
                Place = new(Margin, below - Card, inner, Card),
            },
            new Text("ExtraRewards", Type.Heading with { Size = 30, Colour = Type.Better })
            {
                Key = doubled ? "first_time_all" : "first_time_more",
                Active = first,
                Place = new(Margin + 4, below - 4, inner - 260, 46),
            },
            new Chip("ExtraRewardsHalloween", "Icons/pumpkin", new Text("Value", Type.Chip) { Key = "feast_extra" }, 54)
            {
                Active = !isEmpty && MyIAPManager.IsHalloween,
                Place = new(Across - Margin - 292, 88, 280, 54),
            },
            buyLimit = new Text("BuyLimit", Type.Heading with { Size = 30, Align = Align.Right })
            {
                Active = !isEmpty,
                Place = new(Across - Margin - 250, below - 4, 246, 46),
            },
            new IconButton("Take", "green", "Icons/gift", World.Current.Device.SignedIn() ? "take" : "sign_in_take", 52)
            {
                Active = !isEmpty,
                Clicked = Buy,
                Place = mainButton,
            },
            new PushButton("Leave", "green", Type.Main, "close")
            {
                Active = isEmpty,
                Pressed = Close,
                Place = mainButton,
            },
        ];
    }

    static int Columns(int goods) => Math.Max(1, Wide || goods < 4 ? goods : (goods + 1) / 2);

    static int Rows(int goods) => Math.Max(1, (goods + Columns(goods) - 1) / Columns(goods));

    static float Tall(int goods) => 76 + Scene + 56 + Rows(goods) * (Card + Gap) + 48 + 118 + 54;

    /// <summary>The first thing stands large in the middle, the others beside it.</summary>
    static Place Spot(int i, int count, float width)
    {
        var (side, x) = i == count - 1 ? (208f, 0f) : (156f, (i == 0 ? 1 : -1) * (Wide ? 230 : 186));
        return new(width / 2 + (Wide ? 30 : 90) + x - side / 2, Scene - 50 - side, side, side);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        buyLimit.Value = $"{World.Current.Texts["purchase_limit"]} {Hub.OfferTaken(iapId)}/{MainBehaviour.TakesPerOffer}";
        var preferences = World.Current.Device.Preferences;
        if (preferences.Get("see_" + iapId, 0) == 0)
        {
            preferences.Set("see_" + iapId, 1);
            Analytics.LogEvent("viu_promocao_" + iapId);
        }
        UpdateTime();
        Every(1, 1, UpdateTime);
    }

    void Buy()
    {
        Hub.Calls.Sound(Sfx.Press);
        var takenBefore = Hub.OfferTaken(iapId);
        Packs.BuyProduct(iapId);

        // The grant closes only the newest popup. One that lay below another would stay open, and could be taken without end.
        if (Hub.OfferTaken(iapId) > takenBefore)
            Close();
    }

    protected override void OnClosing() => Hub.Calls.Sound(Sfx.Press);

    protected override void OnFrame() => rays.Opacity = board.Opacity;

    void UpdateTime()
    {
        if (closing)
            return;
        timerText.Value = Durations.Countdown(Hub.OfferTimeLeft(iapId));
        if (Hub.IsOnOffer(iapId))
            return;
        Hub.EndOffer(iapId);
        Close();
    }
}
