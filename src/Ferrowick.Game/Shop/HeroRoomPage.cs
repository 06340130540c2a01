/*
 * Builds three shelves, each with a clock in its header and a row or column of PackCards, and then
 * keeps them up to date in two ways. A routine, started anew whenever the page is enabled, waits
 * for the cloud and then writes the clocks and the counts once a second. The sold-out look is not
 * part of that tick: it changes only through UpdateLayout, which RestartTimer also calls. Clocks,
 * periods and shelves share one index, so their order must stay the same.
 */
namespace Ferrowick;

/// <summary>The daily, weekly and monthly packs on a shelf each, with the time until the shelf is filled again.</summary>
sealed class HeroRoomPage : ShopPage
{
    const float HeaderHeight = 62;
    const float HeaderGap = 20;
    /// <summary>
    /// This step includes the gap to the next card, so a card itself is at most 340 less Gap high.
    /// </summary>
    const float TallestCardStep = 340;

    /// <summary>
    /// Key serves three times: as the text key of the header, as the name of its image, and after
    /// "back_" as the text key of the sold-out button.
    /// </summary>
    static readonly (string Key, string Period, string[] Packs)[] shelves =
    [
        ("daily", PackPeriod.Daily, ["daily_pack_1", "daily_pack_2", "daily_pack_3"]),
        ("weekly", PackPeriod.Weekly, ["weekly_pack_1", "weekly_pack_2", "weekly_pack_3"]),
        ("monthly", PackPeriod.Monthly, ["mountly_pack_1", "mountly_pack_2"]),
    ];

    /// <summary>These hold orbs or an egg, and are shown only once the pets can be visited.</summary>
    static readonly string[] packsForPets = ["daily_pack_3", "weekly_pack_3", "mountly_pack_2"];

    /// <summary>The countdown of each shelf.</summary>
    readonly List<Text> clocks = [];

    readonly List<PackCard> cards = [];
    /// <summary>
    /// The one running countdown, kept so that RestartTimer can stop it before it starts another.
    /// </summary>
    Routine? timer;

    public HeroRoomPage()
        : base("HeroRoom")
    {
        // Enabling the page starts its timer, which asks the cloud. That waits until the page is chosen.
        Active = false;
        foreach (var (i, (key, period, packs)) in shelves.Index())
        {
            var shelf = Section(i, shelves.Length);
            AddHeader(key, period, shelf with { Height = HeaderHeight });
            // The pets are asked about once, while the page is built. Each shelf keeps at least
            // one pack without them, so AddCards never gets an empty array.
            AddCards([.. packs.Where(pack => Hub.canAcessPets || !packsForPets.Contains(pack))], "back_" + key, shelf);
        }
    }

    static string Checking => $" ({World.Current.Texts["checking"]})";

    static bool CountsDays(string period) => period != PackPeriod.Daily;

    void AddHeader(string key, string period, Place place)
    {
        var clock = new Text(
            "Time",
            Lettering.Plaque with
            {
                Size = 26,
                Align = Align.Right,
                Weight = Weight.ExtraBold,
                Colour = Lettering.Cream,
            }
        )
        {
            Place = Place.At(1, 0, 306, 46, -24, 6),
        };
        // The clock's text is aligned right and grows to the left, so the icon moves 66 further
        // left where the days are written too.
        var roomForTime = CountsDays(period) ? 288 : 222;
        clocks.Add(clock);
        Add(
            new Image(key, "Kit/row-header")
            {
                Place = place,
                Children =
                [
                    new Text("Name", Lettering.Button with { Size = 36, Align = Align.Left }) { Key = key, Place = new(24, 4, 200, 50) },
                    new Image("Clock", "Icons/clock") { Place = Place.At(1, 0, 40, 40, -roomForTime, 8) },
                    clock,
                ],
            }
        );
    }

    /// <summary>The cards of a shelf stand one below the other in landscape, and side by side in portrait.</summary>
    void AddCards(string[] packs, string soldOutKey, Place shelf)
    {
        var top = shelf.Y + HeaderHeight + HeaderGap;
        var room = shelf.Height - HeaderHeight - HeaderGap;
        // The last card needs no gap below it, hence room + Gap: n cards of step - Gap with n - 1
        // gaps between them fill the room exactly, unless the cap makes them lower. Only landscape
        // uses the step.
        var step = Math.Min(TallestCardStep, (room + Gap) / packs.Length);
        foreach (var (i, pack) in packs.Index())
        {
            var place = Wide ? new Place(shelf.X, top + i * step, shelf.Width, step - Gap) : InLine(i, packs.Length, top, room);
            cards.Add(Add(new PackCard(pack, soldOutKey, place)));
        }
    }

    public override void UpdateLayout()
    {
        foreach (var card in cards)
            card.UpdateLayout();
    }

    /// <summary>
    /// Stopping the old routine first keeps two loops from writing to the same clocks. The clocks
    /// go back to the checking text until the cloud has answered again.
    /// </summary>
    public void RestartTimer()
    {
        timer?.Stop();
        timer = Start(ResetablePacksTimer());
        UpdateLayout();
    }

    protected override void OnEnabled() => RestartTimer();

    /// <summary>Counts down to the moments that the world events name, once the cloud has shown that it answers.</summary>
    IEnumerator<Wait> ResetablePacksTimer()
    {
        foreach (var clock in clocks)
            clock.Value = Checking;
        // Without a cloud the routine ends here: the clocks keep the checking text and the counts
        // are not written.
        if (FirebaseManager.instance is not { } cloud)
            yield break;
        var answered = false;
        // Only the arrival of the answer matters here; the fetched time is dropped. The request
        // runs on the cloud object, so stopping this timer does not stop it, and a late answer
        // sets only the variable of its own run.
        cloud.Start(TimeFetcher.GetUtcTimeCoroutine(_ => answered = true, noFail: false));
        yield return Wait.Until(() => answered && cloud.WorldEventsSnapshot != null);

        // The periods are read once per run. When one ends, its clock falls back to the checking
        // text until RestartTimer runs again.
        var periods = shelves.Select(shelf => PackPeriod.Running(shelf.Period)).ToArray();
        while (true)
        {
            var now = World.Current.Device.Now().ToUniversalTime();
            // A period that is not known gives null here, which Countdown also turns into the
            // checking text.
            for (var i = 0; i < clocks.Count; i++)
                clocks[i].Value = Countdown(periods[i]?.ends - now, CountsDays(shelves[i].Period));
            foreach (var card in cards)
                card.ShowCount();
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>
    /// With days, a day, three hours, five minutes and nine seconds read "01D 03H 05M 09S". Without
    /// them the same time reads "03H 05M 09S", so whole days are lost and only periods of up to a
    /// day may leave them out. Exactly zero still shows as zeros.
    /// </summary>
    static string Countdown(TimeSpan? timeLeft, bool withDays)
    {
        if (timeLeft is not { } left || left < TimeSpan.Zero)
            return Checking;
        var days = withDays ? $"{left.Days:D2}D " : "";
        return $"{days}{left.Hours:D2}H {left.Minutes:D2}M {left.Seconds:D2}S";
    }

    /// <summary>A pack with its goods, how often it was taken in this period, and its button.</summary>
    sealed class PackCard : Image
    {
        /// <summary>A card narrower than this has its count below its name instead of beside it.</summary>
        const float NarrowWidth = 400;

        const float TextInset = 22;
        const float GoodsInset = 18;
        const float ButtonInset = 15;
        const float CountWidth = 170;
        const float CountGap = 6;
        const float FootHeight = 84;
        const float SoldOutOpacity = 0.5f;

        readonly string pack;
        readonly Text limit;
        readonly IconButton take;
        readonly PushButton soldOut;
        readonly GoodsTable goods;
        readonly FirstTimeMark firstTime;

        /// <param name="soldOutKey">the text that says when the pack is back</param>
        public PackCard(string pack, string soldOutKey, Place place)
            : base(pack, "Kit/row")
        {
            this.pack = pack;
            Place = place;
            var isNarrow = place.Width < NarrowWidth;
            var textWidth = place.Width - 2 * TextInset;
            // On a narrow card the count stands below the name, from 50 to 84, so the goods start
            // at 84. Otherwise they follow the name, which ends at 56.
            var goodsTop = isNarrow ? 84 : 58;
            // FootHeight keeps the bottom free for the button, which is 66 high and 10 above the
            // edge. The pack must be one that Pack.Find knows, as its goods are read without a
            // check.
            var goodsPlace = new Place(GoodsInset, goodsTop, place.Width - 2 * GoodsInset, place.Height - goodsTop - FootHeight);
            var buttonPlace = Place.At(0.5f, 1, place.Width - 2 * ButtonInset, 66, 0, -10);
            Children =
            [
                new Text("Name", Lettering.RowName with { Size = 33 })
                {
                    Key = "Packs/" + pack,
                    Place = new(TextInset, 10, isNarrow ? textWidth : textWidth - CountWidth - CountGap, 46),
                },
                limit = new Text("PurchaseLimit", Lettering.Remark with { Size = 26, Align = isNarrow ? Align.Left : Align.Right })
                {
                    Place = isNarrow ? new(TextInset, 50, textWidth, 34) : Place.At(1, 0, CountWidth, 42, -TextInset, 14),
                },
                goods = new GoodsTable(Pack.Find(pack)!.Each, goodsPlace),
                take = IconButton.Take(pack),
                soldOut = new PushButton("Back", "grey", Lettering.Button with { Size = 32 }, soldOutKey)
                {
                    Place = buttonPlace,
                    Clicked = () => ShopScreenManager.BuyIap(pack),
                },
                firstTime = new FirstTimeMark(pack, isSmall: true),
                new FeastMark(),
            ];
            // Both buttons lie on the same spot. UpdateLayout must run before the card is seen, as
            // it alone leaves just one of them active.
            take.Place = buttonPlace;
        }

        /// <summary>
        /// Called by the timer's tick, so the count stays blank until the cloud has first answered.
        /// </summary>
        public void ShowCount() =>
            limit.Value = $"{World.Current.Texts["purchase_limit"]}: {Hub.TakenThisPeriod(pack)}/{PackPeriod.MostTakes}";

        public void UpdateLayout()
        {
            // The last allowed take already makes the card sold out. After a pack is taken, the
            // look stays as it was until this runs again.
            var isSoldOut = Hub.TakenThisPeriod(pack) >= PackPeriod.MostTakes;
            Picture = isSoldOut ? "Kit/row-locked" : "Kit/row";
            goods.Opacity = isSoldOut ? SoldOutOpacity : 1;
            take.Active = !isSoldOut;
            soldOut.Active = isSoldOut;
            firstTime.UpdateLayout();
        }
    }
}
