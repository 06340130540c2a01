namespace Ferrowick;

/// <summary>The row of an upgrade bought with tears, at its level in the current region.</summary>
public sealed class RebirthSlot : UpgradeRow
{
    const float SecondLine = 47;
    const float ThirdLine = 81;
    const float LineHeight = 40;
    const float DescriptionHeight = 36;

    readonly int index;
    readonly LevelBar? buyProgressBar;
    readonly Text? lvlText;
    readonly Text lvlToLvlText;

    public RebirthSlot(int index)
        : base(Hub.rebirthUpgrades[index].upgradeName, MainScreens.RENASCER, "Icons/tear")
    {
        this.index = index;
        icon.Show(reference);
        nameText.Place = Words(left, 11, LineHeight);
        descText.Place = Words(left, SecondLine, DescriptionHeight);
        Add(
            lvlToLvlText = new Text("LvlToLvlText", Lettering.Value with { Colour = Lettering.Brown })
            {
                Place = Words(left, ThirdLine, LineHeight),
            }
        );
        if (!reference.Doubles)
        {
            lvlText = AddLevelPlate();
            return;
        }

        // The bar takes the third line, and the longer description moves below it.
        lvlToLvlText.Place = Words(left, SecondLine, LineHeight);
        buyProgressBar = AddLevelBar();
        PutBelow(descText);
    }

    public PermanentUpgrade reference => Hub.rebirthUpgrades[index];

    protected override void Buy() => Hub.TryBuyRebirthUpgrade(reference);

    public override bool Payable => !reference.AtLimit && Hub.lagrima >= Hub.TearPrice(reference, out _);

    public override void CheckAlerts() => alert.Active = false;

    protected override void UpdateLayout()
    {
        var upgrade = reference;
        var texts = World.Current.Texts;
        var price = Hub.TearPrice(upgrade, out var levels);
        Picture = upgrade.AtLimit ? "Kit/row-maxed" : "Kit/row";
        nameText.Value = texts["Upgrades/" + upgrade.upgradeName];
        descText.Value = texts["Upgrades/" + upgrade.upgradeEffectDesc];
        lvlText?.Value = $"{texts["nv"]} {upgrade.level}";
        buyProgressBar?.Show(upgrade);
        lvlToLvlText.Value = UpgradeGain.Text(upgrade, levels);
        if (upgrade.AtLimit)
            buyButton.ShowMax();
        else
            buyButton.Show($"{texts["buy"]} ×{levels}", MainBehaviour.FormatNumber(price, true, false));
    }
}
