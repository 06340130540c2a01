/*
 * Keeps one incubator's egg on display and turns presses into growth or hatching. OnFrame compares
 * a snapshot of the egg, payment and texts with the last one and redraws only on a difference.
 * Both buttons lead to Press, which opens the hatching screen for a ready egg and otherwise asks
 * Hub.TryGrowthEgg to raise it. The new level reaches the page through the next OnFrame, while a
 * coroutine announces the better odds.
 */
namespace Ferrowick;

/// <summary>What may come out of an egg, what its next level costs, and the button that raises it or lets it hatch.</summary>
sealed class EggPage : SceneObject
{
    const float LevelLeft = 68;
    const float OddsTop = 76;
    const float RowHeight = 86;
    const float ColumnGap = 12;
    const float ButtonHeight = 118;
    const float ButtonLift = 10;
    const float GapAboveButton = 28;
    const float SecondsBetweenNotices = 0.5f;

    readonly PetsScreenManager screen;
    readonly int incubator;
    readonly Nest nest;
    readonly Text affectionLevelText;
    readonly Grid odds;
    readonly float oddsWidth;
    readonly PaymentChooser payment;

    /// <summary>Shown in place of <see cref="payButton"/> unless the egg has enough love and its next level costs something.</summary>
    readonly PushButton growthButton;

    readonly PriceButton payButton;
    readonly Image hatchEggAlert;

    /// <summary>The state that the page shows. It is written again only when this changes.</summary>
    (int Level, bool Ready, string Payment, BigInteger Balance, int Texts) seen = (-1, false, "", 0, -1);

    public EggPage(PetsScreenManager screen, int incubator, Nest nest)
        : base("EggPage")
    {
        this.screen = screen;
        this.incubator = incubator;
        this.nest = nest;
        Place = Place.Fill;
        SecondsToSee = NestPanel.SecondsToSeePage;
        var width = NestPanel.PageWidth;
        var columns = MainCanvas.Wide ? 1 : 2;
        oddsWidth = Arrangement.Share(width, columns, ColumnGap);
        var buttonPlace = Place.At(0, 1, width, ButtonHeight, 0, -ButtonLift);
        var paymentLift = ButtonLift + ButtonHeight + GapAboveButton;
        Children =
        [
            new Image("Heart", "Icons/heart") { Place = new(0, 4, 56, 56) },
            affectionLevelText = new Text("AffectionLevel", Lettering.Heading with { Size = 42 })
            {
                Place = new(LevelLeft, 2, width / 2 - LevelLeft, 60),
            },
            new Text("Odds", Lettering.Remark with { Size = 28, Align = Align.Right })
            {
                Key = "egg_odds",
                Place = new(width / 2, 12, width / 2, 42),
            },
            odds = new Grid("RarityIndicators", columns, oddsWidth, RowHeight)
            {
                Place = new(0, OddsTop, width, 0),
                Gap = ColumnGap,
                LineGap = 10,
            },
            payment = new PaymentChooser(screen, width) { Place = Place.At(0, 1, width, PaymentChooser.FullHeight, 0, -paymentLift) },
            growthButton = new PushButton("GrowthButton", "grey", Lettering.Main with { Size = 46 }) { Place = buttonPlace, Does = Press },
            payButton = new PriceButton("PayButton", "Icons/coin") { Place = buttonPlace, Does = Press },
        ];
        growthButton.Add(hatchEggAlert = new Dot("HatchEggAlert") { Place = Place.At(1, 0, 40, 40, 6, -8) });
    }

    /// <summary>
    /// A grown egg requires 0 love and so counts as loved; at growthLevel 25 the requirement is 50
    /// + 5 * 25 = 175.
    /// </summary>
    static bool IsLoved(EggSettings egg) => egg.love >= MainBehaviour.GetGrowthLoveRequire(egg);

    string selectedResources => screen.selectedResources;
    EggSettings Egg => Hub.hatchingEgg[incubator];

    protected override void OnFrame()
    {
        if (!Hub.hatchingEgg.TryGetValue(incubator, out var egg))
            return;
        // The balance counts only once the egg has enough love; until then it is held at -1, so
        // incoming coins cause no redraw. Reaching the required love replaces -1 by the balance,
        // which triggers one.
        var now = (
            egg.growthLevel,
            egg.timeToHatch <= 0,
            selectedResources,
            IsLoved(egg) ? Hub.Has(selectedResources) : -1,
            World.Current.Texts.Version
        );
        if (now == seen)
            return;
        // Must be read before seen is overwritten. The starting level of -1 matches no egg, so the
        // odds are also built on the first pass.
        var hasGrown = seen.Level != egg.growthLevel;
        seen = now;
        affectionLevelText.Value = Translate("egg_level", $"{egg.growthLevel + 1}");
        if (hasGrown)
            ShowOdds(egg);
        ShowPayment(egg);
    }

    void ShowOdds(EggSettings egg)
    {
        odds.Clear();
        // growthLevel counts from 0, the table from 1. A demonic egg at growthLevel 5 reads level
        // 6 and gets three rows: 71, 26 and 3 percent.
        foreach (var (rarity, percent) in EggTable.Shares(egg.eggType, egg.growthLevel + 1))
            if (percent > 0)
                odds.Add(new OddsRow(rarity, percent, oddsWidth));
    }

    void ShowPayment(EggSettings egg)
    {
        var texts = World.Current.Texts;
        var ready = egg.timeToHatch <= 0;
        var pays = MainBehaviour.MustPay(egg);
        payment.Active = pays;
        hatchEggAlert.Active = ready;
        if (pays)
            payment.ShowCosts(egg);
        var loved = IsLoved(egg);
        growthButton.Active = !pays || !loved;
        payButton.Active = pays && loved;
        // A grown egg that is still counting down reads "hatch" too, but stays grey, because
        // TryGrowthEgg refuses it until the time is up.
        growthButton.label.Key = ready || MainBehaviour.IsGrown(egg) ? "hatch" : "growth";
        growthButton.Face =
            ready ? "gold"
            : loved && !MainBehaviour.IsGrown(egg) ? "green"
            : "grey";
        // The cost table begins at level 26: an egg at growthLevel 10 would ask for row 11 - 26 =
        // -15 and throw, so the cost is read only when MustPay holds.
        if (!payButton.Active)
            return;
        var cost = MainBehaviour.GrowthCost(egg, selectedResources);
        payButton.Currency = PaymentButton.Icon(selectedResources);
        payButton.Show(texts["growth"], $"{cost}");
        payButton.Payable = Hub.Has(selectedResources) >= cost;
    }

    void Press()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (Egg.timeToHatch <= 0)
        {
            OpenEggScreenManager.Show(incubator);
            return;
        }
        // TryGrowthEgg puts a changed copy into the dictionary, so this one keeps the old level
        // for comparing the odds.
        var before = Egg;
        if (!Hub.TryGrowthEgg(incubator, selectedResources))
            return;
        nest.Grow();
        if (Egg.growthLevel == EggTable.FirstPaid - 1)
            GreedyEggScreen.Show();
        Start(TellBetterOdds(before));
    }

    /// <summary>Announces the rarities that have become more likely, one after the other.</summary>
    IEnumerator<Wait> TellBetterOdds(EggSettings before)
    {
        yield return Wait.Until(() => GreedyEggScreen.instance is null);
        var told = 0;
        var now = EggTable.Shares(before.eggType, before.growthLevel + 2);
        foreach (var (old, next) in EggTable.Shares(before.eggType, before.growthLevel + 1).Zip(now))
        {
            if (next.Percent <= old.Percent)
                continue;
            MainCanvas.instance!.effectTopTopArea.Add(new BetterOdds(told++, old.Rarity, old.Percent, next.Percent - old.Percent));
            yield return Wait.Seconds(SecondsBetweenNotices);
        }
    }
}
