namespace Ferrowick;

/// <summary>What may come out of an egg, what its next level costs, and the button that raises it or lets it hatch.</summary>
sealed class EggPage : SceneObject
{
    const float Row = 86;
    const float Gap = 10;

    readonly PetsScreenManager screen;
    readonly int incubator;
    readonly Nest nest;
    readonly Text affectionLevelText;
    readonly SceneObject odds;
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
        var width = ListArea.Panel.Width - 68;
        Children =
        [
            new Image("Heart", "Icons/heart") { Place = new(0, 4, 56, 56) },
            affectionLevelText = new Text("AffectionLevel", Type.Heading with { Size = 42 }) { Place = new(68, 2, width / 2 - 68, 60) },
            new Text("Odds", Type.Remark with { Size = 28, Align = Align.Right })
            {
                Key = "egg_odds",
                Place = new(width / 2, 12, width / 2, 42),
            },
            odds = new SceneObject("RarityIndicators") { Place = new(0, 76, width, 5 * Row) },
            payment = new PaymentChooser(screen, width)
            {
                Place = new(0, -324, width, PaymentChooser.FullHeight) { Anchors = new(0, 1, 0, 1) },
            },
            growthButton = new PushButton("GrowthButton", "grey", Type.Main with { Size = 46 })
            {
                Place = new(0, -128, width, 118) { Anchors = new(0, 1, 0, 1) },
                Pressed = Press,
            },
            payButton = new PriceButton("PayButton", "Icons/coin")
            {
                Place = new(0, -128, width, 118) { Anchors = new(0, 1, 0, 1) },
                Pressed = Press,
            },
        ];
        growthButton.Add(hatchEggAlert = new Image("HatchEggAlert", "Kit/badge") { Place = new(width - 34, -8, 40, 40) });
    }

    static bool IsLoved(EggSettings egg) => egg.love >= MainBehaviour.GetGrowthLoveRequire(egg);

    string selectedResources => screen.selectedResources;
    EggSettings Egg => Hub.hatchingEgg[incubator];

    protected override void OnFrame()
    {
        if (!Hub.hatchingEgg.TryGetValue(incubator, out var egg))
            return;
        var now = (
            egg.growthLevel,
            egg.timeToHatch <= 0,
            selectedResources,
            IsLoved(egg) ? Hub.Has(selectedResources) : -1,
            World.Current.Texts.Version
        );
        if (now == seen)
            return;
        var grown = seen.Level != egg.growthLevel;
        seen = now;
        affectionLevelText.Value = World.Current.Texts["egg_level"].Replace("value", $"{egg.growthLevel + 1}");
        if (grown)
            ShowOdds(egg);
        ShowPayment(egg);
    }

    void ShowOdds(EggSettings egg)
    {
        odds.Clear();
        var rows = EggTable.Shares(egg.eggType, egg.growthLevel + 1).Where(row => row.Percent > 0).ToList();
        var (columns, width) = MainCanvas.Wide ? (1, odds.Width) : (2, (odds.Width - 12) / 2);
        for (var i = 0; i < rows.Count; i++)
            odds.Add(
                new OddsRow(rows[i].Rarity, rows[i].Percent, width)
                {
                    Place = new(i % columns * (width + 12), i / columns * (Row + Gap), width, Row),
                }
            );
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
        growthButton.label.Key = ready || MainBehaviour.IsGrown(egg) ? "hatch" : "growth";
        growthButton.Face =
            ready ? "gold"
            : loved && !MainBehaviour.IsGrown(egg) ? "green"
            : "grey";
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
        var before = Egg;
        if (!Hub.TryGrowthEgg(incubator, selectedResources))
            return;
        nest.Grow();
        if (Egg.growthLevel == EggTable.FirstPaid - 1)
            GreedyEggScreen.Show();
        Start(TellBetterOdds(before));
    }

    /// <summary>One after the other, the rarities that have become more likely.</summary>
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
            yield return Wait.Seconds(0.5f);
        }
    }
}

/// <summary>How likely one rarity is.</summary>
sealed class OddsRow : Image
{
    /// <summary>The percentage that fills the bar. Odds are seldom higher, and small ones are easier to compare this way.</summary>
    const int FullBarPercent = 60;

    public OddsRow(PetRarity rarity, int percent, float width)
        : base("OddsRow", "Kit/row")
    {
        var bar = width * (MainCanvas.Wide ? 0.34f : 0.26f);
        Children =
        [
            new Image("Orb", $"Images/UI/Pets/layout/orb_{rarity}") { Place = new(22, 14, 54, 54) },
            new Text("Rarity", Type.RowName) { Key = rarity.ToString().ToLowerInvariant(), Place = new(90, 18, width - bar - 210, 46) },
            new Slider(
                "Bar",
                "Kit/bar-track",
                $"Kit/bar-fill-{rarity switch { PetRarity.COMUM or PetRarity.INCOMUM => "green", PetRarity.EPICO => "blue", PetRarity.MITICO => "gold", _ => "ruby" }}",
                5
            )
            {
                Max = FullBarPercent,
                Value = percent,
                Place = new(width - bar - 110, 24, bar, 36),
            },
            new Text("Chance", Type.RowName with { Align = Align.Right }) { Value = $"{percent}%", Place = new(width - 104, 18, 80, 46) },
        ];
    }
}
