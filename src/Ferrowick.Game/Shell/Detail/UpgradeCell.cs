namespace Ferrowick;

/// <summary>One of the eight upgrades in the details: bought, on sale, or still to come at its level.</summary>
public sealed class UpgradeCell : Button
{
    readonly UpgradeIcon icon;
    readonly Text text;
    readonly Image mark;

    public UpgradeCell(int index, float width, float height)
        : base($"Upgrade{index}", "Kit/cell")
    {
        Travel = 4;
        var size = height * 0.56f;
        Children =
        [
            icon = new UpgradeIcon("UpgradeSpr", size, plain: true) { Place = new((width - size) / 2, height * 0.08f, size, size) },
            text = new Text("UpgradeUnlockLevel", Type.Value with { Align = Align.Centre })
            {
                Place = new(10, height * 0.66f, width - 20, height * 0.24f),
            },
            mark = new Image("Mark") { Place = new(width - 46, 6, 40, 40) },
        ];
    }

    public void Show(Upgrade upgrade, bool selected)
    {
        Picture =
            selected ? "Kit/cell-active"
            : upgrade.Bought ? "Kit/cell-done"
            : upgrade.Offered ? "Kit/cell"
            : "Kit/cell-locked";
        icon.Show(upgrade);
        icon.Dull = !upgrade.Bought && !upgrade.Offered;
        text.Value =
            upgrade.Bought || upgrade.Offered
                ? $"+{upgrade.upgradeEffect.increasePercent:0}%"
                : $"{World.Current.Texts["nv"]} {upgrade.unlockLevel}";
        text.Colour = upgrade.Bought ? Type.Better : Type.Brown;
        mark.Picture =
            upgrade.Bought ? "Icons/check"
            : upgrade.Offered ? "Icons/upgrade"
            : "Kit/lock";
        mark.Grey = upgrade.Offered && Hub.rubiesCount < upgrade.cost;
    }
}
