namespace Ferrowick;

/// <summary>An upgrade for coins: one level at each press, or the income of some time at once.</summary>
public sealed class StoreUpgradeSlot : UpgradeRow
{
    const float LineHeight = 38;

    static float ShortRowHeight => MainCanvas.Wide ? 114 : 122;

    readonly Text? lvlText;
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
        {
            buyProgressBar = AddLevelBar();
            PutBelow(Add(new Text("Rule", descText.Style) { Key = "Upgrades/" + upgrade.upgradeEffectDesc }));
        }
        descText.Style = Lettering.Remark with { Size = 26 };
        if (!upgrade.SellsRubies && !upgrade.Doubles)
            lvlText = AddLevelPlate();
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
        descText.Value = Loud(reference.Doubles ? gain : $"{texts["Upgrades/" + reference.upgradeEffectDesc]}: {gain}");
        buyProgressBar?.Show(reference);
        lvlText?.Value = $"{texts["nv"]} {reference.level}";
        if (reference.AtLimit)
            buyButton.ShowMax();
        else
            buyButton.Show("", $"{reference.CalculatePrice(reference.level)}");
    }
}
