namespace Ferrowick;

static class SkillTable
{
    /// <summary>
    /// In the order of their buttons. Lands shorten berserk's wait by up to two minutes and the mega ruby's by up to four. The unlock days
    /// keep the pace of the first hour: on its day each skill is worth a few minutes of income, whereas a mega ruby on day 25 would have
    /// paid for the next two buildings at once.
    /// </summary>
    // csharpier-ignore
    public static SkillController[] Rows =>
    [
        new() { skill = Skill.BERSERK,        defaultCooldownTime = 30, defaultCooldownToUseAgain = 300, dayToUnlock = 5 },
        new() { skill = Skill.MEGA_RUBY,      defaultCooldownTime = 30, defaultCooldownToUseAgain = 600, dayToUnlock = 60 },
        new() { skill = Skill.SPECTRAL_DWARF, defaultCooldownTime = 60, defaultCooldownToUseAgain = 900, dayToUnlock = 100, extraCondition = "unlock_kingdom_map" },
    ];
}
