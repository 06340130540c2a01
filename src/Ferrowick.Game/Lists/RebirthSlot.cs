namespace Ferrowick;

/// <summary>An upgrade for tears, as the land that is played has it.</summary>
public sealed class RebirthSlot : UpgradeRow
{
    readonly int index;
    readonly Text lvlToLvlText;

    public RebirthSlot(int index)
        : base(Hub.rebirthUpgrades[index].upgradeName, MainScreens.RENASCER, "Icons/tear")
    {
        this.index = index;
        icon.Show(reference);
        nameText.Place = Words(left, 11, 40);
        descText.Place = Words(left, 47, 36);
        Add(lvlToLvlText = new Text("LvlToLvlText", Type.Value with { Colour = Type.Brown }) { Place = Words(left, 81, 40) });
    }

    public PermanentUpgrade reference => Hub.rebirthUpgrades[index];

    protected override void Buy() => Hub.TryBuyRebirthUpgrade(reference);

    protected override bool Payable => !reference.AtLimit && Hub.lagrima >= Hub.TearPrice(reference, out _);

    public override void CheckAlerts() => alert.Active = false;

    protected override void UpdateLayout()
    {
        var upgrade = reference;
        var texts = World.Current.Texts;
        var price = Hub.TearPrice(upgrade, out var levels);
        Picture = upgrade.AtLimit ? "Kit/row-maxed" : "Kit/row";
        nameText.Value = texts["Upgrades/" + upgrade.upgradeName];
        descText.Value = $"{texts["Upgrades/" + upgrade.upgradeEffectDesc]} · {texts["nv"]} {upgrade.level}";
        lvlToLvlText.Value = UpgradeGain.Text(upgrade, levels);
        if (upgrade.AtLimit)
            buyButton.ShowMax();
        else
            buyButton.Show($"{texts["buy"]} ×{levels}", MainBehaviour.FormatNumber(price, true, false));
    }
}
