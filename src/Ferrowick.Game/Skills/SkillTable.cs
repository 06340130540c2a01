namespace Ferrowick;

static class SkillTable
{
    /// <summary>In the order of their buttons. Lands take up to two minutes off the first rest and four off the second.</summary>
    public static SkillController[] Rows =>
    [
        new() { skill = Skill.BERSERK,        defaultCooldownTime = 30, defaultCooldownToUseAgain = 300, dayToUnlock = 5 },
        new() { skill = Skill.MEGA_RUBY,      defaultCooldownTime = 30, defaultCooldownToUseAgain = 600, dayToUnlock = 25 },
        new() { skill = Skill.SPECTRAL_DWARF, defaultCooldownTime = 60, defaultCooldownToUseAgain = 900, dayToUnlock = 50, extraCondition = "unlock_kingdom_map" },
    ];
}
