namespace Ferrowick;

/// <summary>Coins, chests, and presents for a video.</summary>
sealed class TreasurePage : ShopPage
{
    static float BannerHigh => Wide ? 138 : 176;
    static float CardHigh => Wide ? 264 : 300;

    readonly Banner banner = new();
    readonly CoinCard[] coins = [.. CoinCard.Piles.Select((pile, i) => new CoinCard(pile.Pack, pile.Coins, Wide ? InLine(i, 5, BannerHigh + 30, CardHigh) : InLine(i < 3 ? i : i - 3, i < 3 ? 3 : 2, BannerHigh + 36 + i / 3 * (CardHigh + 30), CardHigh)))];
    readonly Ware[] wares = Ware.All();

    public TreasurePage() : base("Treasure")
    {
        var top = Wide ? BannerHigh + CardHigh + 50 : BannerHigh + 2 * CardHigh + 92;
        var high = Wide ? Down - top : (Down - top - 24) / 2;
        Children = [banner, .. coins, .. wares];
        for (var i = 0; i < wares.Length; i++) wares[i].Lay(Wide ? InLine(i, wares.Length, top, high) : InLine(i % 3, 3, top + i / 3 * (high + 24), high));
    }

    public override void UpdateLayout()
    {
        banner.UpdateLayout();
        foreach (var card in coins) card.first.UpdateLayout();
        foreach (var ware in wares) ware.UpdateLayout();
    }

    /// <summary>What is best to have: first no more videos, then the hidden hoard.</summary>
    sealed class Banner : Image
    {
        const string Hoard = "hiding_treasure";
        const int MostHoards = 2;

        readonly Image icon, owned;
        readonly Text name, words, count;
        readonly IconButton noVideos, hoard;
        readonly FirstTime first;

        public Banner() : base("Banner", "Kit/row-maxed")
        {
            var button = Wide ? new Place(-322, 16, 304, 100) { Anchors = new(1, 0, 1, 0) } : new Place(-258, 38, 240, 100) { Anchors = new(1, 0, 1, 0) };
            Place = new(0, 0, Across, BannerHigh);
            Children =
            [
                icon = new Image("Icon") { Place = new(Wide ? 40 : 22, (BannerHigh - 112) / 2 - 4, 106, 106) },
                name = new Text("Name", Type.Heading with { Size = Wide ? 42 : 36 }) { Place = new(Wide ? 168 : 142, Wide ? 16 : 14, Wide ? 900 : 560, 58) },
                words = new Text("Desc", Type.Body with { Size = Wide ? 30 : 28, Align = Align.Left }) { Place = new(Wide ? 168 : 142, Wide ? 70 : 70, Wide ? 1040 : 560, Wide ? 44 : 80) },
                count = new Text("BestOfferLimit", Type.Remark with { Align = Align.Right }) { Place = Wide ? new(1190, 26, 186, 40) : new(706, 6, 240, 34) },
                noVideos = IconButton.Take("remove_ads", 42),
                hoard = IconButton.Take(Hoard, 42),
                owned = new Image("V", "Icons/check") { Place = button with { X = -210, Width = 84, Height = 84 } },
                first = new FirstTime(Hoard, Across, small: true) { Place = new(Across - 62, Wide ? 2 : 24, 58, 40) },
            ];
            noVideos.Place = hoard.Place = button;
            (noVideos.Name, hoard.Name) = ("BuyRemoveAds", "BuyBestOffer");
        }

        public void UpdateLayout()
        {
            var taken = Hub.allBuyedIaps.Count(pack => pack.iapName == Hoard);
            var silent = Videos.RemoveAds;
            (icon.Picture, name.Key, words.Key) = silent ? ("Icons/coins-chest", "best_offer", "best_offer_desc") : ("Icons/no-video", "remove_ads", "remove_ads_desc");
            (noVideos.Active, hoard.Active, owned.Active, count.Active) = (!silent, silent && taken < MostHoards, silent && taken >= MostHoards, silent);
            count.Value = $"{World.Current.Texts["purchase_limit"]} {taken}/{MostHoards}";
            first.Active = silent && Hub.FirstBuy(Hoard);
        }
    }

    /// <summary>So many coins, in a pile that tells how many.</summary>
    sealed class CoinCard : Image
    {
        const float Coin = 62, Step = 48;

        /// <summary>The rows of each pile from the top.</summary>
        public static readonly (string Pack, int[] Coins)[] Piles = [("small_coins", [1]), ("medium_coins", [3]), ("large_coins", [5]), ("huge_coins", [3, 5]), ("giant_coins", [3, 4, 5])];

        public readonly FirstTime first;

        public CoinCard(string pack, int[] pile, Place place) : base(pack, "Kit/row")
        {
            Place = place;
            var field = place.Height - 134;
            Add(new Sunburst(Type.Gold) { Place = new(9, 9, place.Width - 18, field) });
            for (var row = 0; row < pile.Length; row++)
                for (var i = 0; i < pile[row]; i++)
                    Add(new Image("Coin", "Icons/coin") { Place = new(place.Width / 2 - Coin / 2 + (i - (pile[row] - 1) / 2f) * Step, field - 62 - (pile.Length - 1 - row) * 27, Coin, Coin) });
            Add(new Text("Amount", Type.Heading with { Size = 38, Align = Align.Centre }) { Value = Pack.Find(pack)!.Each[0].Number, Place = new(10, field + 10, place.Width - 20, 50) });
            Add(IconButton.Take(pack)).Place = new(14, place.Height - 76, place.Width - 28, 66);
            Add(first = new FirstTime(pack, place.Width));
        }
    }
}
