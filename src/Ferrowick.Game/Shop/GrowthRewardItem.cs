/*
 * Builds the card of one fund step from its goods and tells the base card how that step stands:
 * ready, taken, far or next. These answers are worked out from the step, the region and Hub
 * whenever they are asked for, so the card keeps no copy of them. Collect claims the step through
 * Hub, and OnFrame puts out the great prize's light once the claim is in.
 */
namespace Ferrowick;

/// <summary>The card of one step of a growth fund: its day, and what it brings. The last one, the great prize, is wide.</summary>
sealed class GrowthRewardItem : PresentCard
{
    const float LightSide = 210;
    const float DayTop = 12;
    const float DayHeight = 46;
    const float DayInset = 26;
    const float WidestDay = 190;

    const float LightInset = 8;
    const int AboveGround = 1;

    readonly GrowthReward step;
    readonly int region;
    readonly bool isGreat;

    /// <summary>It shines behind the great prize until that is taken.</summary>
    readonly Sunburst light;

    public GrowthRewardItem(GrowthReward step, int region, Place place)
        : base("GrowthReward", Day(step, place), GrowthPresent.Of(GoodsOf(step), place), GrowthPresent.IsGreat(place) ? 0 : LightSide)
    {
        this.step = step;
        this.region = region;
        Place = place;
        isGreat = GrowthPresent.IsGreat(place);
        // The first item alone chooses the ground, so a step needs at least one item.
        Ground = GoodsOf(step)[0].NameKey.Length > 0 ? "Kit/cell-precious" : "Kit/cell";
        // On a great card 1000 wide the words take 460, so the prize has 540 and Middle is 270 /
        // 1000 = 0.27. An ordinary card gives 0, but its light is off.
        var prizeMiddle = GrowthPresent.WordsOn(place).Left / 2;
        light = Add(new Sunburst(Rarity.ULTRA_RARO.Light()) { Place = Place.Inside(LightInset), Middle = prizeMiddle / place.Width });
        light.Index = AboveGround;
    }

    static Image Day(GrowthReward step, Place card)
    {
        var (left, width) = GrowthPresent.WordsOn(card);
        var dayWidth = Math.Min(WidestDay, width - 2 * DayInset);
        return new("Day", "Kit/chip")
        {
            Place = new(left + (width - dayWidth) / 2, DayTop, dayWidth, DayHeight),
            Children = [new Text("DayToReach", Lettering.Small) { Value = DayOf(step), Place = Place.Inside(6) }],
        };
    }

    public static string DayOf(GrowthReward step) => Translate("reach_day_growth", $"{step.dayToReach}");

    public static Good[] GoodsOf(GrowthReward step) => [.. step.items.Select(item => new Good(item.itemName, item.quantity))];

    protected override bool IsReady => step.Reached(region) && !IsTaken && Hub.HasGrowthPack(region);
    protected override bool IsTaken => step.Claimed(region);
    /// <summary>
    /// The next step counts as far too until the fund is bought. The great prize never does.
    /// </summary>
    protected override bool IsFar => !step.Reached(region) && !isGreat && !(IsNext && Hub.HasGrowthPack(region));
    protected override string Ground { get; }
    protected override (int Now, int Goal)? Way => IsNext ? (GrowthReward.DaysReached(region), step.dayToReach) : null;

    /// <summary>
    /// The left step is the field; the lambda's parameter hides it. Once all steps are reached, no
    /// card is next.
    /// </summary>
    bool IsNext => step == MainBehaviour.GrowthRewardItems(region).FirstOrDefault(step => !step.Reached(region));

    protected override void OnFrame()
    {
        base.OnFrame();
        light.Active = isGreat && !IsTaken;
    }

    protected override void Collect()
    {
        Hub.Calls.Sound(Sfx.Press);
        // A refused claim ends here, with no gold sound and no explosion.
        if (!Hub.TryClaim(step, region))
            return;
        Hub.Calls.Sound("explosao_gold");
        MainCanvas.instance!.Explosion(this, "Icons/coin");
    }
}
