namespace Ferrowick;

static class SkillTable
{
    /// <summary>
    /// In the order of their buttons. Lands take up to two minutes off the first rest and four off the second.
    /// The days keep the pace of the first hour: a rage then brings minutes of income, and so does the big ruby, which on day 25 would have skipped two trades.
    /// </summary>
    // csharpier-ignore
    public static SkillController[] Rows =>
    [
        new() { skill = Skill.BERSERK,        defaultCooldownTime = 30, defaultCooldownToUseAgain = 300, dayToUnlock = 5 },
        new() { skill = Skill.MEGA_RUBY,      defaultCooldownTime = 30, defaultCooldownToUseAgain = 600, dayToUnlock = 60 },
        new() { skill = Skill.SPECTRAL_DWARF, defaultCooldownTime = 60, defaultCooldownToUseAgain = 900, dayToUnlock = 100, extraCondition = "unlock_kingdom_map" },
    ];
}
