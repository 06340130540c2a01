namespace Ferrowick;

/// <summary>
/// One of the eight upgrades in the details, with the level that brings it. Until it is on sale nobody sees what it will be.
/// </summary>
public sealed class UpgradeCell : Button
{
    const float TextMargin = 10;
    const float MarkSide = 40;
    const float MarkMargin = 6;

    // Shares of the cell's height.
    const float IconTop = 0.06f;
    const float IconSide = 0.62f;
    const float TextTop = 0.67f;
    const float TextHeight = 0.24f;

    readonly UpgradeIcon icon;
    readonly Text unlockLevel;
    readonly Image mark;

    public UpgradeCell(int index, float width, float height)
        : base($"Upgrade{index}", "Kit/cell")
    {
        Travel = 4;
        var size = height * IconSide;
        Children =
        [
            icon = new UpgradeIcon("UpgradeSpr", size) { Place = new((width - size) / 2, height * IconTop, size, size) },
            unlockLevel = new Text("UpgradeUnlockLevel", Lettering.Value with { Align = Align.Centre })
            {
                Place = new(TextMargin, height * TextTop, width - 2 * TextMargin, height * TextHeight),
            },
            mark = new Image("Mark") { Place = new(width - MarkMargin - MarkSide, MarkMargin, MarkSide, MarkSide) },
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
        unlockLevel.Colour = upgrade.Bought ? Lettering.Better : Lettering.Brown;
        mark.Active = upgrade.Bought || upgrade.Offered;
        mark.Picture = upgrade.Bought ? "Icons/check" : "Icons/upgrade";
        mark.Grey = !upgrade.Bought && Hub.rubiesCount < upgrade.cost;
    }
}
