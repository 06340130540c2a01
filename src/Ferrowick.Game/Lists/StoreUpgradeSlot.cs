namespace Ferrowick;

/// <summary>An upgrade for coins: one level at each press, or the income of some time at once.</summary>
public sealed class StoreUpgradeSlot : UpgradeRow
{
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
        nameText.Place = Words(left, top, 38);
        descText.Place = Words(left, top + 38, 38);
        if (upgrade.Doubles)
            buyProgressBar = AddLevelBar();
        descText.Style = Type.Remark with { Size = 26 };
        icon.Add(
            plate = new Image("Level", "Kit/chip")
            {
                Place = new(-4, icon.Place.Height - 24, icon.Place.Width * 0.72f, 30),
                Children =
                [
                    lvlText = new Text("LvlText", Type.Small with { Size = 19 }) { Place = new(2, 0, -4, 0) { Anchors = new(0, 0, 1, 1) } },
                ],
            }
        );
    }

    public PermanentUpgrade reference { get; }

    protected override void Buy() => Hub.TryBuyStoreUpgrade(reference);

    protected override bool Payable => !reference.AtLimit && Hub.gold >= reference.CalculatePrice(reference.level);

    public override void CheckAlerts() => alert.Active = false;

    protected override void UpdateLayout()
    {
        var texts = World.Current.Texts;
        Picture = reference.AtLimit ? "Kit/row-maxed" : "Kit/row";
        nameText.Value = texts["Upgrades/" + reference.upgradeName];
        var gain = UpgradeGain.Text(reference);
        descText.Value = Loud(
            $"{texts["Upgrades/" + reference.upgradeEffectDesc]}: {(reference.SellsRubies ? $"<color=#53800F>+{gain}</color>" : gain)}"
        );
        plate.Active = !reference.SellsRubies && !reference.Doubles;
        buyProgressBar?.Show(reference);
        lvlText.Value = $"{texts["nv"]} {reference.level}";
        if (reference.AtLimit)
            buyButton.ShowMax();
        else
            buyButton.Show("", $"{reference.CalculatePrice(reference.level)}");
    }
}
