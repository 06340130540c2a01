namespace Ferrowick;

/// <summary>
/// One of the eight upgrades in the details, with the level that brings it. Until it is on sale nobody sees what it will be.
/// </summary>
public sealed class UpgradeCell : Button
{
    readonly UpgradeIcon icon;
    readonly Text unlockLevel;
    readonly Image mark;

    public UpgradeCell(int index, float width, float height)
        : base($"Upgrade{index}", "Kit/cell")
    {
        Travel = 4;
        var size = height * 0.62f;
        Children =
        [
            icon = new UpgradeIcon("UpgradeSpr", size) { Place = new((width - size) / 2, height * 0.06f, size, size) },
            unlockLevel = new Text("UpgradeUnlockLevel", Type.Value with { Align = Align.Centre })
            {
                Place = new(10, height * 0.67f, width - 20, height * 0.24f),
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
        icon.ShowAsOwned(upgrade);
        unlockLevel.Value = $"{World.Current.Texts["nv"]} {upgrade.unlockLevel}";
        unlockLevel.Colour = upgrade.Bought ? Type.Better : Type.Brown;
        mark.Active = upgrade.Bought || upgrade.Offered;
        mark.Picture = upgrade.Bought ? "Icons/check" : "Icons/upgrade";
        mark.Grey = !upgrade.Bought && Hub.rubiesCount < upgrade.cost;
    }
}
