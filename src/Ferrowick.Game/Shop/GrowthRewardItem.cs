namespace Ferrowick;

/// <summary>The card of one step of a growth fund: its day, its reward, and the button that claims it.</summary>
sealed class GrowthRewardItem : Image
{
    const float Padding = 10;
    const float DayInset = 30;
    const float WidestDay = 190;
    const float WidestButton = 300;
    const float GoodsTop = 66;

    /// <summary>The room at the foot of the card for the button.</summary>
    const float FootHeight = 94;

    const float ClaimedOpacity = 0.6f;

    /// <summary>The button of a day that is still far away stays in the background.</summary>
    const float FarOpacity = 0.45f;
    const float WayInset = 14;

    readonly GrowthReward step;
    readonly int land;

    /// <summary>The reward is a hero, a mount, wings or a weapon, and is shown large with its name.</summary>
    readonly bool isSpecial;

    readonly SceneObject goods;
    readonly PushButton clainBtn;
    readonly Image v;

    /// <summary>What the grey button shows instead of its word: a padlock without the fund, and an hourglass before its day.</summary>
    readonly Image barred;
    readonly Image alertIcon;

    /// <summary>For the next day that pays, how far the player has come toward it.</summary>
    readonly Slider way;
    readonly Text days;

    public GrowthRewardItem(GrowthReward step, int land, Place place)
        : base("GrowthReward", "Kit/cell")
    {
        this.step = step;
        this.land = land;
        Place = place;
        var rewards = GoodsOf(step);
        isSpecial = rewards[0].NameKey.Length > 0;
        var goodsPlace = new Place(Padding, GoodsTop, place.Width - 2 * Padding, place.Height - GoodsTop - FootHeight);
        var buttonWidth = Math.Min(WidestButton, goodsPlace.Width);
        Children =
        [
            new Image("Day", "Kit/chip")
            {
                Place = Place.At(0.5f, 0, Math.Min(WidestDay, place.Width - 2 * DayInset), 48, 0, 12),
                Children = [new Text("DayToReach", Lettering.Small) { Value = DayOf(step), Place = Place.Inside(6) }],
            },
            goods = isSpecial ? Special(rewards[0], goodsPlace) : new GoodsTable(rewards, goodsPlace, asTimes: true),
            clainBtn = new PushButton("Claim", "green", Lettering.Button with { Size = 32 }, "claim")
            {
                Place = Place.At(0.5f, 1, buttonWidth, 76, 0, -12),
                Does = Claim,
            },
            barred = new Image("Barred") { Place = Place.At(0.5f, 1, 46, 46, 0, -31), Touchable = false },
            way = Staging.Gauge(
                "Way",
                "gold",
                days = new Text("Days", Lettering.Small with { Size = 22 }),
                Place.At(0.5f, 1, buttonWidth - 2 * WayInset, 44, 0, -31)
            ),
            v = new Image("V", "Icons/check") { Place = Place.At(0.5f, 1, 72, 72, 0, -20) },
            alertIcon = new CornerBadge(),
        ];
        way.Touchable = false;
    }

    public static string DayOf(GrowthReward step) => Translate("reach_day_growth", $"{step.dayToReach}");

    public static Good[] GoodsOf(GrowthReward step) => [.. step.items.Select(item => new Good(item.itemName, item.quantity))];

    static SceneObject Special(Good good, Place place)
    {
        const float NameRoom = 44;
        var side = Math.Min(place.Height - NameRoom, place.Width - 2 * Padding);
        var picture = PictureOf(good);
        picture.Place = Place.At(0.5f, 0, side, side);
        return new SceneObject("Special")
        {
            Place = place,
            Children =
            [
                picture,
                new Text("Name", Lettering.RowName with { Size = 28, Align = Align.Centre })
                {
                    Key = good.NameKey,
                    Place = Place.At(0, 1, place.Width, 40, 0, -2),
                },
            ],
        };
    }

    static SceneObject PictureOf(Good good)
    {
        if (!Hub.Heroes.TryGetValue(good.name, out var hero))
            return new Image("ImgRewardItem", good.Picture);
        var frame = new HeroFrame("Hero");
        frame.Show(hero);
        return frame;
    }

    public void UpdateState()
    {
        var isClaimed = step.Claimed(land);
        var isDue = step.Reached(land) && Hub.HasGrowthPack(land);
        Picture =
            isClaimed ? "Kit/cell-done"
            : isSpecial ? "Kit/cell-active"
            : "Kit/row";
        clainBtn.Active = !isClaimed;
        clainBtn.Face = isDue ? "green" : "grey";
        clainBtn.label.Active = isDue;
        var isNext = step == MainBehaviour.GrowthRewardItems(land).FirstOrDefault(step => !step.Reached(land));
        clainBtn.Opacity = step.Reached(land) || isNext ? 1 : FarOpacity;
        way.Active = isNext;
        way.Value = (float)GrowthReward.DaysReached(land) / step.dayToReach;
        days.Value = $"{GrowthReward.DaysReached(land)}/{step.dayToReach}";
        barred.Active = !isClaimed && !isDue && !isNext;
        barred.Picture = step.Reached(land) ? "Kit/lock" : "Icons/hourglass";
        v.Active = isClaimed;
        goods.Opacity = isClaimed ? ClaimedOpacity : 1;
        alertIcon.Active = isDue && !isClaimed;
    }

    void Claim()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!Hub.TryClaim(step, land))
            return;
        Hub.Calls.Sound("explosao_gold");
        MainCanvas.instance!.Explosion(clainBtn, "Icons/coin");
        GrowthScreenManager.instance!.UpdateAllSpoils();
    }
}
