namespace Ferrowick;

/// <summary>The pig that keeps a region's growth fund. It stands in the street there, says what waits, and hands it over.</summary>
sealed class PiggyBank : SceneObject
{
    const float Margin = 30;
    const float PigSize = 330;
    const float ButtonHeight = 104;
    const float ButtonLetters = 40;
    const float TakenWidth = 300;
    const float TakenHeight = 60;
    const float TakenLetters = 30;

    // In a tall window the pig stands above the button and below its bubble, in a wide one at the left of both.
    const float FeetAboveButton = 22;
    const float BubbleAboveFeet = 0.88f * PigSize;
    const float FeetAboveEdge = 44;
    const float PigFromEdge = 180;
    const float BesidePig = 340;
    const float BubbleGap = 14;

    /// <summary>The region's street is drawn so much smaller than it is, and its horizon lies so far above the pig's feet.</summary>
    const float StreetShare = 0.72f;
    const float HorizonAboveFeet = 60;

    readonly int region;
    readonly PigBubble bubble;
    readonly SceneObject buyIapButton;

    /// <summary>The mark that stands in the place of the button once the pack is taken.</summary>
    readonly SceneObject spoilsBuyButton_v;
    (bool IsTaken, GrowthReward? Next, int Waiting)? seen;

    /// <param name="street">the picture of the region</param>
    public PiggyBank(int region, string street, Place place, Action take)
        : base("Head")
    {
        this.region = region;
        Place = place;
        var isTall = place.Height > place.Width;
        var left = isTall ? Margin : BesidePig;
        var width = place.Width - left - Margin;
        var buttonTop = place.Height - Margin - ButtonHeight;
        var feet = isTall ? buttonTop - FeetAboveButton : place.Height - FeetAboveEdge;
        Children =
        [
            Staging.Framed(
                "Street",
                Place.Fill,
                Street(street, place.Width / 2, feet),
                new Standing("Piggy Bank", isTall ? place.Width / 2 : PigFromEdge, feet, PigSize),
                bubble = new PigBubble(left, isTall ? feet - BubbleAboveFeet : buttonTop - BubbleGap, width, isTall),
                buyIapButton = new IconButton("BuyIap", "green", "Icons/gift", "growth_take", ButtonLetters)
                {
                    Place = new(left, buttonTop, width, ButtonHeight),
                    Clicked = take,
                },
                spoilsBuyButton_v = Staging.Tag(
                    "Icons/check",
                    new Text("Words", Lettering.Counter with { Size = TakenLetters }) { Key = "growth_taken" },
                    left + (width - TakenWidth) / 2,
                    buttonTop + (ButtonHeight - TakenHeight) / 2,
                    TakenWidth
                )
            ),
        ];
    }

    static Image Street(string picture, float middle, float feet) =>
        Staging.Decor(
            picture,
            middle - ArenaStage.PictureWidth * StreetShare / 2,
            feet - HorizonAboveFeet - ArenaStage.PictureHorizon * StreetShare,
            ArenaStage.PictureWidth * StreetShare,
            ArenaStage.PictureHeight * StreetShare
        );

    /// <summary>Looks in every frame, because a day may be reached while the player listens.</summary>
    protected override void OnFrame()
    {
        var waiting = MainBehaviour.WaitingGrowthRewards(region).ToList();
        var next = MainBehaviour.GrowthRewardItems(region).FirstOrDefault(step => !step.Claimed(region));
        var isTaken = Hub.HasGrowthPack(region);
        if (seen == (isTaken, next, waiting.Count))
            return;
        seen = (isTaken, next, waiting.Count);
        Show(isTaken, next, waiting);
    }

    /// <summary>
    /// Sums up what can be claimed, each kind of good beside its own picture. When nothing waits, it shows what the next day will bring.
    /// </summary>
    void Show(bool isTaken, GrowthReward? next, List<GrowthReward> waiting)
    {
        buyIapButton.Active = !isTaken;
        spoilsBuyButton_v.Active = isTaken;
        if (next is null)
            bubble.Say(Translate("growth_all_paid"), []);
        else if (!isTaken)
            bubble.Say(Translate("growth_offer"), Sum(waiting));
        else if (waiting.Count > 0)
            bubble.Say(Translate("tap_what_glows"), Sum(waiting));
        else
            bubble.Say($"{Translate("next")}: {GrowthRewardItem.DayOf(next)}", Sum([next]));
    }

    static List<Good> Sum(IEnumerable<GrowthReward> steps) =>
        [
            .. steps
                .SelectMany(GrowthRewardItem.GoodsOf)
                .Where(good => good.NameKey.Length == 0)
                .GroupBy(good => good.name)
                .Select(kind => new Good(kind.Key, kind.Sum(good => good.amount))),
        ];
}

/// <summary>What the pig says, with goods below. It grows upwards with them.</summary>
sealed class PigBubble : Image
{
    const float Letters = 32;
    const float Padding = 22;
    const float WordsMargin = 20;
    const float MarginWithoutGoods = 28;
    const float FootMargin = 18;

    /// <summary>A line of goods is so high, or less where many lines must share the room.</summary>
    const float GoodsLine = 112;
    const float RoomAbove = 30;
    const float TallestWords = 200;

    const float TailWidth = 44;
    const float TailLength = 30;
    const float TailOutside = 21;

    readonly float foot;
    readonly Text words;
    GoodsTable? goods;

    /// <param name="isAbove">the pig stands below it, not at its left</param>
    public PigBubble(float left, float foot, float width, bool isAbove)
        : base("Bubble", "Kit/tooltip")
    {
        this.foot = foot;
        Place = new(left, foot, width, 0);
        Children =
        [
            isAbove
                ? new Image("Tail", "Kit/tooltip-tail") { Place = Place.At(0.5f, 1, TailWidth, TailLength, 0, TailOutside) }
                : new Image("Tail", "Kit/tooltip-tail") { Place = Place.At(0, 0.7f, TailWidth, TailLength, -33), Turn = -90 },
            words = new Text("Words", Lettering.Heading with { Size = Letters, Align = Align.Centre, Wrap = isAbove }),
        ];
    }

    public void Say(string what, IReadOnlyList<Good> withGoods)
    {
        var width = Width - 2 * Padding;
        words.Value = what;
        words.Place = new(Padding, 0, width, TallestWords);
        var height = words.Ink.Y + 2 * (withGoods.Count > 0 ? WordsMargin : MarginWithoutGoods);
        words.Place = words.Place with { Height = height };
        goods?.Destroy();
        if (withGoods.Count > 0)
        {
            var room = foot - RoomAbove - height - FootMargin;
            var goodsHeight = Math.Min(room, GoodsTable.Lines(withGoods.Count, width) * GoodsLine);
            goods = Add(new GoodsTable(withGoods, new(Padding, height, width, goodsHeight)));
            height += goodsHeight + FootMargin;
        }
        Place = Place with { Y = foot - height, Height = height };
    }
}
