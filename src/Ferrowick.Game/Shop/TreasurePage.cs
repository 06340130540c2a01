namespace Ferrowick;

/// <summary>Coins, chests, and presents for a video.</summary>
sealed class TreasurePage : ShopPage
{
    static float BannerHigh => Wide ? 138 : 176;
    static float CardHigh => Wide ? 264 : 300;

    const string Hoard = "hiding_treasure";
    const int MostHoards = 2;

    readonly Banner noVideos = new("remove_ads", "BuyRemoveAds", "Icons/no-video", "remove_ads"),
        hoard = new(Hoard, "BuyBestOffer", "Icons/coins-chest", "best_offer") { Active = false };
    readonly FirstTime first = new(Hoard, Across);
    readonly PhotoSlider topArea;
    readonly CoinCard[] coins =
    [
        .. CoinCard.Piles.Select(
            (pile, i) =>
                new CoinCard(
                    pile.Pack,
                    pile.Coins,
                    Wide
                        ? InLine(i, 5, BannerHigh + 30, CardHigh)
                        : InLine(i < 3 ? i : i - 3, i < 3 ? 3 : 2, BannerHigh + 36 + i / 3 * (CardHigh + 30), CardHigh)
                )
        ),
    ];
    readonly Ware[] wares = Ware.All();

    public TreasurePage()
        : base("Treasure")
    {
        var top = Wide ? BannerHigh + CardHigh + 50 : BannerHigh + 2 * CardHigh + 92;
        var high = Wide ? Down - top : (Down - top - 24) / 2;
        hoard.Add(first);
        hoard.Add(new FeastMark());
        Children = [topArea = new PhotoSlider("TopArea", Across, BannerHigh, noVideos, hoard), .. coins, .. wares];
        for (var i = 0; i < wares.Length; i++)
            wares[i].Lay(Wide ? InLine(i, wares.Length, top, high) : InLine(i % 3, 3, top + i / 3 * (high + 24), high));
    }

    public override void UpdateLayout()
    {
        var taken = Hub.allBuyedIaps.Count(pack => pack.iapName == Hoard);
        noVideos.Has = Videos.RemoveAds;
        hoard.Has = taken >= MostHoards;
        hoard.count.Value = $"{World.Current.Texts["purchase_limit"]} {taken}/{MostHoards}";
        first.UpdateLayout();
        topArea.ActiveChildElement(1, Videos.RemoveAds);
        foreach (var card in coins)
            card.first.UpdateLayout();
        foreach (var ware in wares)
            ware.UpdateLayout();
    }

    /// <summary>One good thing to have over the whole width, until the player has it.</summary>
    sealed class Banner : Image
    {
        readonly IconButton take;
        readonly Image owned;
        readonly Image limitedTime;

        public readonly Text count;

        public Banner(string pack, string button, string icon, string key)
            : base(pack, "Kit/row-maxed")
        {
            var place = Wide
                ? new Place(-322, 16, 304, 100) { Anchors = new(1, 0, 1, 0) }
                : new Place(-258, 38, 240, 100) { Anchors = new(1, 0, 1, 0) };
            Children =
            [
                new Image("Icon", icon) { Place = new(Wide ? 40 : 22, (BannerHigh - 112) / 2 - 4, 106, 106) },
                new Text("Name", Type.Heading with { Size = Wide ? 42 : 36 })
                {
                    Key = key,
                    Place = new(Wide ? 168 : 142, Wide ? 16 : 14, Wide ? 900 : 560, 58),
                },
                new Text("Desc", Type.Body with { Size = Wide ? 30 : 28, Align = Align.Left })
                {
                    Key = key + "_desc",
                    Place = new(Wide ? 168 : 142, 70, Wide ? 970 : 560, Wide ? 44 : 80),
                },
                count = new Text("BestOfferLimit", Type.Remark with { Align = Align.Right })
                {
                    Place = Wide ? new(1190, 26, 186, 40) : new(706, 6, 240, 34),
                },
                take = IconButton.Take(pack, 42),
                limitedTime = new Image("LimitedTime", "Kit/badge-count")
                {
                    Place = Wide ? Place.At(1, 0, 230, 38, -340, 84) : Place.At(1, 1, 230, 38, -22, -2),
                    Children = [new Text("Text", Type.Small with { Size = 23 }) { Key = "limited_time", Place = Place.Inside(4) }],
                },
                owned = new Image("V", "Icons/check") { Place = place with { X = -210, Width = 84, Height = 84 } },
            ];
            take.Place = place;
            take.Name = button;
        }

        public bool Has
        {
            set
            {
                take.Active = !value;
                limitedTime.Active = !value;
                owned.Active = value;
            }
        }
    }

    /// <summary>So many coins, in a pile that tells how many.</summary>
    sealed class CoinCard : Image
    {
        const float Coin = 62,
            Step = 48;

        /// <summary>The rows of each pile from the top.</summary>
        public static readonly (string Pack, int[] Coins)[] Piles =
        [
            ("small_coins", [1]),
            ("medium_coins", [3]),
            ("large_coins", [5]),
            ("huge_coins", [3, 5]),
            ("giant_coins", [3, 4, 5]),
        ];

        public readonly FirstTime first;

        public CoinCard(string pack, int[] pile, Place place)
            : base(pack, "Kit/row")
        {
            Place = place;
            var field = place.Height - 134;
            Add(new Sunburst(Type.Gold) { Place = new(9, 9, place.Width - 18, field) });
            for (var row = 0; row < pile.Length; row++)
            for (var i = 0; i < pile[row]; i++)
                Add(
                    new Image("Coin", "Icons/coin")
                    {
                        Place = new(
                            place.Width / 2 - Coin / 2 + (i - (pile[row] - 1) / 2f) * Step,
                            field - 62 - (pile.Length - 1 - row) * 27,
                            Coin,
                            Coin
                        ),
                    }
                );
            Add(
                new Text("Amount", Type.Heading with { Size = 38, Align = Align.Centre })
                {
                    Value = Pack.Find(pack)!.Each[0].Number,
                    Place = new(10, field + 10, place.Width - 20, 50),
                }
            );
            Add(IconButton.Take(pack)).Place = new(14, place.Height - 76, place.Width - 28, 66);
            Add(first = new FirstTime(pack, place.Width));
            Add(new FeastMark());
        }
    }
}
