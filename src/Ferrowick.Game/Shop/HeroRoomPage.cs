namespace Ferrowick;

/// <summary>Packs that come back: three each day, three each week, two each month, and each of them twice.</summary>
sealed class HeroRoomPage : ShopPage
{
    const float Header = 62,
        Highest = 340;

    static readonly (string Key, string Period, string[] Packs)[] shelves =
    [
        ("daily", PackPeriod.Daily, ["daily_pack_1", "daily_pack_2", "daily_pack_3"]),
        ("weekly", PackPeriod.Weekly, ["weekly_pack_1", "weekly_pack_2", "weekly_pack_3"]),
        ("monthly", PackPeriod.Monthly, ["mountly_pack_1", "mountly_pack_2"]),
    ];

    /// <summary>Orbs and eggs are for who keeps pets.</summary>
    static readonly string[] forPets = ["daily_pack_3", "weekly_pack_3", "mountly_pack_2"];

    readonly List<Text> clocks = [];
    readonly List<PackCard> cards = [];
    Routine? timer;

    public HeroRoomPage()
        : base("HeroRoom")
    {
        // Its timer asks the cloud, so it waits until the page is chosen.
        Active = false;
        for (var i = 0; i < shelves.Length; i++)
        {
            var (key, _, packs) = shelves[i];
            var shelf = Wide ? InLine(i, shelves.Length, 0, Down) : new Place(0, i * (Down + Gap) / 3, Across, (Down + Gap) / 3 - Gap);
            var clock = new Text("Time", Type.Plaque with { Size = 28, Align = Align.Right })
            {
                Place = new(-330, 6, 306, 46) { Anchors = new(1, 0, 1, 0) },
            };
            clocks.Add(clock);
            Add(
                new Image(key, "Kit/row-header")
                {
                    Place = shelf with { Height = Header },
                    Children =
                    [
                        new Text("Name", Type.Button with { Size = 36, Align = Align.Left }) { Key = key, Place = new(24, 4, 200, 50) },
                        new Image("Clock", "Icons/clock") { Place = new(i == 0 ? -262 : -328, 8, 40, 40) { Anchors = new(1, 0, 1, 0) } },
                        clock,
                    ],
                }
            );
            string[] sold = [.. packs.Where(pack => Hub.canAcessPets || !forPets.Contains(pack))];
            var top = shelf.Y + Header + 20;
            var room = shelf.Height - Header - 20;
            for (var n = 0; n < sold.Length; n++)
            {
                var share = Math.Min(Highest, (room + Gap) / sold.Length);
                var card = new PackCard(
                    sold[n],
                    "back_" + key,
                    Wide ? new(shelf.X, top + n * share, shelf.Width, share - Gap) : InLine(n, sold.Length, top, room)
                );
                cards.Add(card);
                Add(card);
            }
        }
    }

    public override void UpdateLayout()
    {
        foreach (var card in cards)
            card.UpdateLayout();
    }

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
        if (FirebaseManager.instance is not { } cloud)
            yield break;
        var answered = false;
        cloud.Start(TimeFetcher.GetUtcTimeCoroutine(_ => answered = true, noFail: false));
        yield return Wait.Until(() => answered && cloud.WorldEventsSnapshot != null);

        var periods = shelves.Select(shelf => PackPeriod.Running(shelf.Period)).ToArray();
        while (true)
        {
            var now = World.Current.Device.Now().ToUniversalTime();
            for (var i = 0; i < clocks.Count; i++)
                clocks[i].Value = Countdown(periods[i]?.ends - now, withDays: shelves[i].Period != PackPeriod.Daily);
            foreach (var card in cards)
                card.ShowCount();
            yield return Wait.Seconds(1);
        }
    }

    static string Checking => $" ({World.Current.Texts["checking"]})";

    static string Countdown(TimeSpan? timeLeft, bool withDays) =>
        timeLeft is { } left && left >= TimeSpan.Zero
            ? $"{(withDays ? $"{left.Days:D2}D " : "")}{left.Hours:D2}H {left.Minutes:D2}M {left.Seconds:D2}S"
            : Checking;

    sealed class PackCard : Image
    {
        readonly string pack;
        readonly Text limit;
        readonly IconButton take;
        readonly PushButton back;
        readonly GoodsTable goods;
        readonly FirstTime first;

        public PackCard(string pack, string later, Place place)
            : base(pack, "Kit/row")
        {
            this.pack = pack;
            Place = place;
            var (width, height) = (place.Width, place.Height);
            // A narrow card has its count below its name.
            var isNarrow = width < 400;
            var goodsTop = isNarrow ? 84 : 58;
            var goodsHeight = height - goodsTop - 84;
            var button = new Place(15, height - 76, width - 30, 66);
            Children =
            [
                new Text("Name", Type.RowName with { Size = 33 })
                {
                    Key = "Packs/" + pack,
                    Place = new(22, 10, width - (isNarrow ? 44 : 220), 46),
                },
                limit = new Text("PurchaseLimit", Type.Remark with { Size = 26, Align = isNarrow ? Align.Left : Align.Right })
                {
                    Place = isNarrow ? new(22, 50, width - 44, 34) : new(width - 192, 14, 170, 42),
                },
                goods = new GoodsTable(Pack.Find(pack)!.Each, width - 36, goodsHeight)
                {
                    Place = new(18, goodsTop, width - 36, goodsHeight),
                },
                take = IconButton.Take(pack),
                back = new PushButton("Back", "grey", Type.Button with { Size = 32 }, later)
                {
                    Place = button,
                    Clicked = () => ShopScreenManager.BuyIap(pack),
                },
                first = new FirstTime(pack, width, small: true),
                new FeastMark(),
            ];
            take.Place = button;
        }

        public void ShowCount() => limit.Value = $"{World.Current.Texts["purchase_limit"]}: {Hub.TakenThisPeriod(pack)}/{PackPeriod.Most}";

        public void UpdateLayout()
        {
            var gone = Hub.TakenThisPeriod(pack) >= PackPeriod.Most;
            Picture = gone ? "Kit/row-locked" : "Kit/row";
            goods.Opacity = gone ? 0.5f : 1;
            take.Active = !gone;
            back.Active = gone;
            first.UpdateLayout();
        }
    }
}
