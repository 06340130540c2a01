namespace Ferrowick;

/// <summary>An upgrade for coins: one level at each press, or the income of some time at once.</summary>
public sealed class StoreUpgradeSlot : UpgradeRow
{
    const float LineHeight = 38;

    // The plate with the level lies on the lower left corner of the icon.
    const float PlateOverlap = 24;
    const float PlateShare = 0.72f;

    static float ShortRowHeight => MainCanvas.Wide ? 114 : 122;

    readonly Text lvlText;
    readonly Image plate;
    readonly LevelBar? buyProgressBar;

    public StoreUpgradeSlot(PermanentUpgrade upgrade)
        : base(upgrade.upgradeName, MainScreens.LOJA, "Icons/coin", upgrade.Doubles ? RowHeight : ShortRowHeight)
    {
        reference = upgrade;
        icon.Show(upgrade);
        var top = upgrade.Doubles ? 11 : 15;
        nameText.Place = Words(left, top, LineHeight);
        descText.Place = Words(left, top + LineHeight, LineHeight);
        if (upgrade.Doubles)
            buyProgressBar = AddLevelBar();
        descText.Style = Lettering.Remark with { Size = 26 };
        icon.Add(
            plate = new Image("Level", "Kit/chip")
            {
                Place = new(-4, icon.Place.Height - PlateOverlap, icon.Place.Width * PlateShare, 30),
                Children =
                [
                    lvlText = new Text("LvlText", Lettering.Small with { Size = 19 })
                    {
                        Place = Place.Inside(left: 2, top: 0, right: 2, bottom: 0),
                    },
                ],
            }
        );
    }

    public PermanentUpgrade reference { get; }

    protected override void Buy() => Hub.TryBuyStoreUpgrade(reference);

    public override bool Payable => !reference.AtLimit && Hub.gold >= reference.CalculatePrice(reference.level);

    public override void CheckAlerts() => alert.Active = false;

    protected override void UpdateLayout()
    {
        var texts = World.Current.Texts;
        Picture = reference.AtLimit ? "Kit/row-maxed" : "Kit/row";
        nameText.Value = texts["Upgrades/" + reference.upgradeName];
        var gain = UpgradeGain.Text(reference);
        if (reference.SellsRubies)
            gain = UpgradeGain.Green("+" + gain);
        descText.Value = Loud($"{texts["Upgrades/" + reference.upgradeEffectDesc]}: {gain}");
        plate.Active = !reference.SellsRubies && !reference.Doubles;
        buyProgressBar?.Show(reference);
        lvlText.Value = $"{texts["nv"]} {reference.level}";
        if (reference.AtLimit)
            buyButton.ShowMax();
        else
            buyButton.Show("", $"{reference.CalculatePrice(reference.level)}");
    }
}
