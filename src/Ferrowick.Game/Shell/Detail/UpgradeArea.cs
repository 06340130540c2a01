namespace Ferrowick;

/// <summary>The eight upgrades of a building or a hero, and a description of the chosen one. They are bought in the upgrades tab.</summary>
public sealed class UpgradeArea : SceneObject
{
    const float Gap = 16,
        Top = 64;

    readonly IReadOnlyList<Upgrade> upgrades;
    readonly Text count,
        chosenName,
        chosenEffect,
        chosenNote;
    readonly UpgradeCell[] cells;
    readonly UpgradeIcon chosenIcon;
    int selected;

    /// <param name="cell">how high a cell is</param>
    /// <param name="box">how high the sheet with the words is</param>
    public UpgradeArea(IReadOnlyList<Upgrade> upgrades, float width, float cell, float box)
        : base("UpgradeArea")
    {
        this.upgrades = upgrades;
        var across = (width - 3 * Gap) / 4;
        var below = Top + 2 * (cell + Gap) + 4;
        var size = box - 42 - (box > 250 ? 40 : 0);
        var x = size + 48;
        var middle = (box - 140) / 2;
        var room = width - size - 68;
        Place = new(0, 0, width, below + box);
        Children =
        [
            count = new Text("Count", Type.Heading with { Size = 34 }) { Place = new(4, 0, width, 50) },
            .. cells = [
                .. Enumerable
                    .Range(0, UpgradeSlots.Count)
                    .Select(i => new UpgradeCell(i, across, cell)
                    {
                        Place = new(i % 4 * (across + Gap), Top + i / 4 * (cell + Gap), across, cell),
                        Pressed = () => Select(i),
                    }),
            ],
            new Image("Chosen", "Kit/panel-inset")
            {
                Place = new(0, below, width, box),
                Children =
                [
                    chosenIcon = new UpgradeIcon("SelectedUpgradeIcon", size) { Place = new(22, (box - size) / 2, size, size) },
                    chosenName = new Text("SelectedUpgradeNameText", Type.Heading with { Size = 42 })
                    {
                        Place = new(x, middle - 4, room, 56),
                    },
                    chosenEffect = new Text("SelectedUpgradeDescText", Type.Body with { Size = 34, Align = Align.Left, Wrap = false })
                    {
                        Place = new(x, middle + 52, room, 46),
                    },
                    chosenNote = new Text("Note", Type.Remark with { Size = 28, Colour = Type.Brown })
                    {
                        Place = new(x, middle + 98, room, 46),
                    },
                ],
            },
        ];
    }

    void Select(int index)
    {
        if (StatsScreen.instance is { Busy: true })
            return;
        Hub.Calls.Sound(Sfx.Press);
        selected = index;
        Write();
    }

    public void Write()
    {
        var texts = World.Current.Texts;
        count.Value = texts["detail_upgrades"].Replace("value", $"{upgrades.Count(upgrade => upgrade.Bought)}");
        for (var i = 0; i < cells.Length; i++)
            cells[i].Show(upgrades[i], i == selected);

        var chosen = upgrades[selected];
        var known = chosen.Bought || chosen.Offered;
        chosenIcon.ShowAsOwned(chosen);
        chosenName.Value = known ? texts["Upgrades/" + chosen.upgradeName] : "????";
        chosenEffect.Value = known ? UpgradeRow.Loud(texts["Upgrades/" + chosen.upgradeEffectDesc]) : $"{texts["nv"]} {chosen.unlockLevel}";
        chosenNote.Value = texts[
            chosen.Bought ? "upgrade_until"
            : chosen.Offered ? "dont_buyed_upgrade"
            : "dont_has_upgrade"
        ];
    }
}
