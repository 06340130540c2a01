namespace Ferrowick;

/// <summary>The eight upgrades of a building or a hero, and a description of the chosen one. They are bought in the upgrades tab.</summary>
public sealed class UpgradeArea : SceneObject
{
    const int Columns = 4;
    const int Rows = UpgradeSlots.Count / Columns;
    const float Gap = 16;
    const float GapOverSheet = 20;

    // The sheet with the chosen upgrade: its icon, and three lines of text.
    const float IconLeft = 22;
    const float IconGap = 26;
    const float WordsRight = 20;
    const float NameHeight = 56;
    const float LineHeight = 46;
    const float WordsHeight = NameHeight + 2 * LineHeight;

    /// <summary>A sheet higher than this leaves more room above and below the icon.</summary>
    const float HighSheet = 250;

    readonly IReadOnlyList<Upgrade> upgrades;
    readonly Text count,
        chosenName,
        chosenEffect,
        chosenNote;
    readonly UpgradeCell[] cells;
    readonly UpgradeIcon chosenIcon;
    int selected;

    public UpgradeArea(IReadOnlyList<Upgrade> upgrades, float width, float cellHeight, float sheetHeight)
        : base("UpgradeArea")
    {
        this.upgrades = upgrades;
        var cell = new Vector2(Arrangement.Share(width, Columns, Gap), cellHeight);
        var sheetTop = DetailPage.GridTop + Rows * cellHeight + (Rows - 1) * Gap + GapOverSheet;
        var iconMargin = sheetHeight > HighSheet ? 41 : 21;
        var iconSide = sheetHeight - 2 * iconMargin;
        var wordsLeft = IconLeft + iconSide + IconGap;
        var wordsTop = (sheetHeight - WordsHeight) / 2;
        var wordsWidth = width - wordsLeft - WordsRight;
        Place = new(0, 0, width, sheetTop + sheetHeight);
        cells = [.. Enumerable.Range(0, UpgradeSlots.Count).Select(i => new UpgradeCell(i, cell.X, cell.Y) { Does = () => Select(i) })];
        Children =
        [
            count = DetailPage.Count(width),
            DetailPage.Cells(cells, Columns, cell, Gap),
            new Image("Chosen", "Kit/panel-inset")
            {
                Place = new(0, sheetTop, width, sheetHeight),
                Children =
                [
                    chosenIcon = new UpgradeIcon("SelectedUpgradeIcon", iconSide) { Place = new(IconLeft, iconMargin, iconSide, iconSide) },
                    chosenName = new Text("SelectedUpgradeNameText", Lettering.Heading with { Size = 42 })
                    {
                        Place = new(wordsLeft, wordsTop, wordsWidth, NameHeight),
                    },
                    chosenEffect = new Text("SelectedUpgradeDescText", Lettering.Body with { Size = 34, Align = Align.Left, Wrap = false })
                    {
                        Place = new(wordsLeft, wordsTop + NameHeight, wordsWidth, LineHeight),
                    },
                    chosenNote = new Text("Note", Lettering.Remark with { Size = 28, Colour = Lettering.Brown })
                    {
                        Place = new(wordsLeft, wordsTop + NameHeight + LineHeight, wordsWidth, LineHeight),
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
        count.Value = Translate("detail_upgrades", $"{upgrades.Count(upgrade => upgrade.Bought)}");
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
