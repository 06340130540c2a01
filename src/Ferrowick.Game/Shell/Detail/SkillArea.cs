namespace Ferrowick;

/// <summary>The talents of the player's fighter. A locked one shows the odd fruit that could unlock it.</summary>
public sealed class SkillArea : SceneObject
{
    const int Columns = 6;
    const float Gap = 12,
        GridTop = 64,
        SheetHeight = 176;
    const string LockedIcon = "Images/UI/Fruta do Diabo/Asset_74icones_";

    readonly Button[] skillsSlots;
    readonly Image[] icons;
    readonly Image chosenIcon;
    readonly Text count,
        upgradeName,
        description;
    InnateAbility? selectedSkill;

    public SkillArea(float width, float height)
        : base("SkillsArea")
    {
        var all = InnateAbility.Rows;
        var cell = new Vector2(
            (width - (Columns - 1) * Gap) / Columns,
            (height - GridTop - SheetHeight) / ((all.Length + Columns - 1) / Columns) - Gap
        );
        var size = Math.Min(cell.X, cell.Y) * 0.66f;
        Place = new(0, 0, width, height);
        icons = [.. all.Select(_ => new Image("UpgradeSpr") { Place = new((cell.X - size) / 2, (cell.Y - 8 - size) / 2, size, size) })];
        Children =
        [
            count = new Text("Count", Type.Heading with { Size = 34 }) { Place = new(4, 0, 400, 50) },
            new Text("Note", Type.Remark with { Size = 28, Align = Align.Right })
            {
                Key = "skills_note",
                Place = new(420, 4, width - 424, 46),
            },
            .. skillsSlots = [
                .. all.Select(
                    (ability, i) =>
                        new Button(ability.attrName)
                        {
                            Travel = 4,
                            Place = new(i % Columns * (cell.X + Gap), GridTop + i / Columns * (cell.Y + Gap), cell.X, cell.Y),
                            Children = [icons[i]],
                            Pressed = () => SelectSkill(ability),
                        }
                ),
            ],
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
                    upgradeName = new Text("UpgradeName", Type.Heading with { Size = 42 }) { Place = new(178, 26, width - 200, 56) },
                    description = new Text("Description", Type.Remark with { Size = 30, Colour = Type.Brown, Wrap = true })
                    {
                        Place = new(178, 82, width - 200, 82),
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
        count.Value = World.Current.Texts["skills_count"].Replace("value1", $"{all.Length}").Replace("value", $"{all.Count(Awake)}");
        for (var i = 0; i < all.Length; i++)
        {
            (icons[i].Picture, icons[i].Grey) = Awake(all[i]) ? (all[i].attrIconPath, false) : (LockedIcon, true);
            icons[i].Opacity = icons[i].Grey ? 0.45f : 1;
            skillsSlots[i].Picture =
                all[i] == selectedSkill ? "Kit/cell-active"
                : icons[i].Grey ? "Kit/cell-locked"
                : "Kit/cell";
        }
        var known = selectedSkill is { } skill && Awake(skill) ? skill : null;
        chosenIcon.Picture = known?.attrIconPath ?? LockedIcon;
        chosenIcon.Grey = known == null;
        upgradeName.Key = "PVPPets/" + (known?.attrName ?? "none_skill_selected_name");
        description.Key = "PVPPets/" + (known?.attrDesc ?? "none_skill_selected");
    }

    static bool Awake(InnateAbility ability) => Hub.unlockedInnateAbilities.Contains(ability.attrName);
}
