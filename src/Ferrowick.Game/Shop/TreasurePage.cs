/*
 * Builds the shop page of banners, coin packs and wares, and refreshes what they show. The
 * constructor places the cards once, from the top down: the banners in a slider, then the coin
 * cards, then the wares in the height that is left. UpdateLayout moves nothing; it reads the
 * purchases from Hub and Videos, passes them to the two banners and the first-time marks, and lets
 * each ware redraw itself. The wares come from Ware.All without a place and get it here.
 */
namespace Ferrowick;

/// <summary>The shop's first page: a banner, the coin packs, and below them the chests and the presents for a video.</summary>
sealed class TreasurePage : ShopPage
{
    const string Hoard = "hiding_treasure";
    const int MostHoards = 2;
    /// <summary>
    /// These two indexes follow the order in which the constructor hands the banners to the slider,
    /// noVideos first and hoard second. Whoever reorders them there must change both numbers.
    /// </summary>
    const int NoVideosBanner = 0;
    const int HoardBanner = 1;
    const float CoinLineGap = 30;
    const float WareLineGap = 24;

    readonly Banner noVideos = new("remove_ads", "BuyRemoveAds", "Icons/no-video", "remove_ads");
    /// <summary>
    /// Starts inactive, because UpdateLayout brings it in when the videos have been removed.
    /// </summary>
    readonly Banner hoard = new(Hoard, "BuyBestOffer", "Icons/coins-chest", "best_offer") { Active = false };
    readonly FirstTimeMark firstHoard = new(Hoard);
    readonly PhotoSlider topArea;
    readonly CoinCard[] coins;
    readonly Ware[] wares = Ware.All();

    static float BannerHeight => Wide ? 138 : 176;
    static float GapBelowBanner => Wide ? 30 : 36;
    static float CoinCardHeight => Wide ? 264 : 300;
    static float GapBelowCoins => Wide ? 20 : 26;

    /// <summary>The coin packs and the wares each take one line in landscape, and two in portrait.</summary>
    static int Lines => Wide ? 1 : 2;

    public TreasurePage()
        : base("Treasure")
    {
        var coinsTop = BannerHeight + GapBelowBanner;
        // In portrait, coinsTop is 176 + 36 = 212 and waresTop is 212 + 2 * 300 + 30 + 26 = 868;
        // in landscape they are 168 and 452. There is one gap fewer than there are lines, so it
        // drops out for a single line.
        var waresTop = coinsTop + Lines * CoinCardHeight + (Lines - 1) * CoinLineGap + GapBelowCoins;
        // The coin cards have a fixed height, so a taller or shorter page changes the wares alone.
        var wareHeight = Arrangement.Share(PageHeight - waresTop, Lines, WareLineGap);
        var piles = CoinCard.Piles;
        coins =
        [
            .. piles.Select(
                (pile, i) => new CoinCard(pile.Pack, pile.Rows, InLines(i, piles.Length, coinsTop, CoinCardHeight, CoinLineGap))
            ),
        ];
        hoard.Add(firstHoard);
        hoard.Add(new FeastMark());
        Children = [topArea = new PhotoSlider("TopArea", PageWidth, BannerHeight, noVideos, hoard), .. coins, .. wares];
        // The field initializer made the wares before any position was known, so they are arranged
        // here.
        foreach (var (i, ware) in wares.Index())
            ware.Arrange(InLines(i, wares.Length, waresTop, wareHeight, WareLineGap));
    }

    /// <summary>The place of one of <paramref name="count"/> cards. Each line fills the page, so a shorter one has wider cards.</summary>
    static Place InLines(int index, int count, float top, float height, float lineGap)
    {
        var columns = (count + Lines - 1) / Lines;
        var line = index / columns;
        return InLine(index % columns, Math.Min(columns, count - line * columns), top + line * (height + lineGap), height);
    }

    public override void UpdateLayout()
    {
        // Counts the entries instead of looking for one, since this pack can be taken twice before
        // it is owned.
        var hoardsTaken = Hub.allBuyedIaps.Count(pack => pack.iapName == Hoard);
        noVideos.IsOwned = Videos.RemoveAds;
        hoard.IsOwned = hoardsTaken >= MostHoards;
        hoard.count.Value = $"{World.Current.Texts["purchase_limit"]} {hoardsTaken}/{MostHoards}";
        firstHoard.UpdateLayout();
        // With the next call this gives three cases. Until the videos are removed, just the first
        // banner is active; then the hoard replaces it; and when both are owned, both are active,
        // with their check marks.
        topArea.ActiveChildElement(HoardBanner, Videos.RemoveAds);

        // What is owned makes way for what can still be taken.
        topArea.ActiveChildElement(NoVideosBanner, !noVideos.IsOwned || hoard.IsOwned);
        foreach (var card in coins)
            card.firstTime.UpdateLayout();
        foreach (var ware in wares)
            ware.UpdateLayout();
    }

    /// <summary>A pack over the whole width of the page. Once it is owned, a check mark takes the place of its button.</summary>
    sealed class Banner : Image
    {
        const float ButtonInset = 18;
        const float ButtonHeight = 100;

        /// <summary>
        /// UpdateLayout writes the purchase limit here for the hoard, and leaves it alone for the
        /// other banner.
        /// </summary>
        public readonly Text count;

        readonly IconButton take;
        readonly Image owned;
        readonly Image limitedTime;

        public Banner(string pack, string buttonName, string icon, string key)
            : base(pack, "Kit/row-maxed")
        {
            // It comes up under the hand that has just taken the other one.
            SecondsToSee = 1;
            var textLeft = Wide ? 168 : 142;
            // Shared by the button and the check mark, so that one comes up at the height of the
            // other.
            var buttonTop = Wide ? 16 : 38;
            const float PortraitTextWidth = 560;
            Children =
            [
                new Image("Icon", icon) { Place = Place.At(0, 0.5f, 106, 106, Wide ? 40 : 22, -7) },
                new Text("Name", Lettering.Heading with { Size = Wide ? 42 : 36 })
                {
                    Key = key,
                    Place = Wide ? new(textLeft, 16, 900, 58) : new(textLeft, 14, PortraitTextWidth, 58),
                },
                new Text("Desc", Lettering.Body with { Size = Wide ? 30 : 28, Align = Align.Left })
                {
                    // Derived from the name's key: "best_offer" leads to "best_offer_desc", so a
                    // new banner needs both texts.
                    Key = key + "_desc",
                    Place = Wide ? new(textLeft, 70, 970, 44) : new(textLeft, 70, PortraitTextWidth, 80),
                },
                count = new Text("BestOfferLimit", Lettering.Remark with { Align = Align.Right })
                {
                    Place = Wide ? new(1190, 26, 186, 40) : new(706, 6, 240, 34),
                },
                take = IconButton.Take(pack, 42),
                limitedTime = new Image("LimitedTime", "Kit/badge-count")
                {
                    Place = Wide ? Place.At(1, 0, 230, 38, -340, 84) : Place.At(1, 1, 230, 38, -22, -2),
                    Children = [new Text("Text", Lettering.Small with { Size = 23 }) { Key = "limited_time", Place = Place.Inside(4) }],
                },
                owned = new Image("V", "Icons/check") { Place = Place.At(1, 0, 84, 84, -126, buttonTop) },
            ];
            // IconButton.Take creates the button, so its place and name are set afterwards and not
            // in an initializer.
            take.Place = Place.At(1, 0, Wide ? 304 : 240, ButtonHeight, -ButtonInset, buttonTop);
            take.Name = buttonName;
        }

        /// <summary>
        /// Has no field of its own: the check mark's Active is the state, and the setter switches
        /// the button and the limited-time badge the opposite way. Changing one of the three
        /// elsewhere would make the banner contradict itself.
        /// </summary>
        public bool IsOwned
        {
            get => owned.Active;
            set
            {
                take.Active = !value;
                limitedTime.Active = !value;
                owned.Active = value;
            }
        }
    }

    /// <summary>A coin pack. The more it holds, the larger the pile on its card.</summary>
    sealed class CoinCard : Image
    {
        const float CoinSide = 62;
        /// <summary>
        /// Less than CoinSide, so neighbouring coins overlap by 62 - 48 = 14.
        /// </summary>
        const float CoinStep = 48;
        const float PileRowStep = 27;
        const float LightInset = 9;
        const float AmountInset = 10;
        const float ButtonInset = 14;

        /// <summary>The room below the pile for the amount and the button.</summary>
        const float FootHeight = 134;

        /// <summary>How many coins lie in each row of a pack's pile, from the top.</summary>
        public static readonly (string Pack, int[] Rows)[] Piles =
        [
            ("small_coins", [1]),
            ("medium_coins", [3]),
            ("large_coins", [5]),
            ("huge_coins", [3, 5]),
            ("giant_coins", [3, 4, 5]),
        ];

        public readonly FirstTimeMark firstTime;

        public CoinCard(string pack, int[] rows, Place place)
            : base(pack, "Kit/row")
        {
            Place = place;
            var ground = place.Height - FootHeight;
            Add(new Sunburst(Lettering.Gold) { Place = new(LightInset, LightInset, place.Width - 2 * LightInset, ground) });
            // The last row stands on the ground, and each row before it lies 27 higher. For
            // "giant_coins" in portrait, ground is 300 - 134 = 166, so the tops of its three rows
            // are 50, 77 and 104.
            foreach (var (row, coins) in rows.Index())
                AddCoins(coins, top: ground - CoinSide - (rows.Length - 1 - row) * PileRowStep);
            Add(
                new Text("Amount", Lettering.Heading with { Size = 38, Align = Align.Centre })
                {
                    // Each name in Piles must be one that Pack.Find knows, with at least one entry
                    // in Each; otherwise building the page throws.
                    Value = Pack.Find(pack)!.Each[0].Number,
                    Place = new(AmountInset, ground + AmountInset, place.Width - 2 * AmountInset, 50),
                }
            );
            Add(IconButton.Take(pack)).Place = Place.At(0.5f, 1, place.Width - 2 * ButtonInset, 66, 0, -10);
            Add(firstTime = new FirstTimeMark(pack));
            Add(new FeastMark());
        }

        void AddCoins(int count, float top)
        {
            // Centres the row on the card: four coins get the offsets -72, -24, 24 and 72.
            // Dividing by 2f matters for such even counts, because whole-number division would
            // shift them by half a step.
            for (var i = 0; i < count; i++)
                Add(
                    new Image("Coin", "Icons/coin")
                    {
                        Place = Place.At(0.5f, 0, CoinSide, CoinSide, (i - (count - 1) / 2f) * CoinStep, top),
                    }
                );
        }
    }
}
