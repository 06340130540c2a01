/*
 * Shows each row of InnateAbility as a button in a grid, above a sheet with the name and
 * description of the chosen one. The constructor makes the layout, and Write fills in the count,
 * the pictures and the texts, so Write has to run once before the tab is complete. A press goes to
 * SelectSkill, which stores the choice and calls Write to redraw everything. Slots and icons are
 * kept in the order of the rows, and Write relies on one index meaning the same ability in all
 * three.
 */
namespace Ferrowick;

/// <summary>The talents of the player's fighter. A locked one shows the odd fruit that could unlock it.</summary>
public sealed class SkillArea : SceneObject
{
    const int Columns = 6;
    const float Gap = 12;
    const float IconShare = 0.66f;
    const float IconLift = 4;
    const float SheetHeight = 176;
    const float WordsLeft = 178;
    const float WordsRight = 22;
    const string LockedIcon = "Images/UI/Fruta do Diabo/Asset_74icones_";

    readonly Button[] skillsSlots;
    readonly Image[] icons;
    readonly Image chosenIcon;
    readonly Text count,
        upgradeName,
        description;
    /// <summary>
    /// Null until the first press. It may hold a locked ability too, which Write marks in the grid
    /// but does not reveal in the sheet.
    /// </summary>
    InnateAbility? selectedSkill;

    public SkillArea(float width, float height)
        : base("SkillsArea")
    {
        var all = InnateAbility.Rows;
        var cell = DetailPage.CellSize(new(width, height), SheetHeight, all.Length, Columns, Gap);
        // A cell of 150 by 140 gives an icon of 140 * 0.66 = 92.4, placed 28.8 from the left and
        // 23.8 - 4 = 19.8 from the top.
        var size = Math.Min(cell.X, cell.Y) * IconShare;
        var wordsWidth = width - WordsLeft - WordsRight;
        Place = new(0, 0, width, height);
        // These come before the slots, since each button takes icons[i] as its child while it is
        // being made.
        icons =
        [
            .. all.Select(_ => new Image("UpgradeSpr") { Place = new((cell.X - size) / 2, (cell.Y - size) / 2 - IconLift, size, size) }),
        ];
        skillsSlots =
        [
            .. all.Select(
                (ability, i) =>
                    new Button(ability.attrName)
                    {
                        Travel = 4,
                        Children = [icons[i]],
                        Does = () => SelectSkill(ability),
                    }
            ),
        ];
        Children =
        [
            count = DetailPage.Count(),
            DetailPage.Note("skills_note", width),
            DetailPage.Cells(skillsSlots, Columns, cell, Gap),
            new Image("BottonInfo", "Kit/panel-inset")
            {
                Place = new(0, height - SheetHeight, width, SheetHeight),
                Children =
                [
                    new Image("UpgradeBG", "Kit/cell")
                    {
                        Place = new(20, 18, 136, 140),
                        Children = [chosenIcon = new Image("UpgradeSpr") { Place = new(22, 20, 92, 92) }],
                    },
                    upgradeName = new Text("UpgradeName", Lettering.Heading with { Size = 42 })
                    {
                        Place = new(WordsLeft, 26, wordsWidth, 56),
                    },
                    description = new Text("Description", Lettering.Remark with { Size = 30, Colour = Lettering.Brown, Wrap = true })
                    {
                        Place = new(WordsLeft, 82, wordsWidth, 82),
                    },
                ],
            },
        ];
    }

    void SelectSkill(InnateAbility ability)
    {
        Hub.Calls.Sound(Sfx.Press);
        selectedSkill = ability;
        Write();
    }

    public void Write()
    {
        var all = InnateAbility.Rows;
        count.Value = Translate("skills_count", all.Count(IsUnlocked), all.Length);
        for (var i = 0; i < all.Length; i++)
        {
            icons[i].Picture = IsUnlocked(all[i]) ? all[i].attrIconPath : LockedIcon;
            // Grey carries the locked state for the opacity and the cell below, so it must be set
            // before them.
            icons[i].Grey = !IsUnlocked(all[i]);
            icons[i].Opacity = icons[i].Grey ? 0.45f : 1;
            // The choice is tested first, so a chosen ability that is locked gets the active cell
            // and not the locked one.
            skillsSlots[i].Picture =
                all[i] == selectedSkill ? "Kit/cell-active"
                : icons[i].Grey ? "Kit/cell-locked"
                : "Kit/cell";
        }
        // A locked choice counts as none here: the sheet shows the same locked icon and fallback
        // texts as before the first press.
        var known = selectedSkill is { } skill && IsUnlocked(skill) ? skill : null;
        chosenIcon.Picture = known?.attrIconPath ?? LockedIcon;
        chosenIcon.Grey = known == null;
        upgradeName.Key = "PVPPets/" + (known?.attrName ?? "none_skill_selected_name");
        description.Key = "PVPPets/" + (known?.attrDesc ?? "none_skill_selected");
    }

    /// <summary>
    /// The match is by attrName, so renaming a row would lock it for players who hold the old name.
    /// </summary>
    static bool IsUnlocked(InnateAbility ability) => Hub.unlockedInnateAbilities.Contains(ability.attrName);
}
