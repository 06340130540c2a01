namespace Ferrowick;

/// <summary>The dwarf's three skills: which are unlocked and which are active.</summary>
public sealed partial class MainBehaviour
{
    public SkillController[] skillControllers { get; } = SkillTable.Rows;

    public bool berserker { get; private set; }

    /// <summary>While it is active, each hit is worth a thousand times as much.</summary>
    public bool megaRuby { get; private set; }

    public bool spectralDwarf { get; private set; }

    Routine? berserk,
        ghosts;

    /// <summary>For the save: the seconds that each unlocked skill stays active, and the seconds that it must wait afterwards.</summary>
    public Dictionary<Skill, float[]> unlockedSkills =>
        skillControllers
            .Where(skill => skill.Unlocked)
            .ToDictionary(skill => skill.skill, skill => new[] { skill.CooldownTime, skill.CooldownToUseAgain });

    public void RestoreSkills(Dictionary<Skill, float[]> saved, float elapsed)
    {
        foreach (var skill in skillControllers)
            if (saved.GetValueOrDefault(skill.skill) is { Length: 2 } times)
                skill.Restore(times, elapsed);
    }

    /// <summary>Unlocks the skills whose day the battle has reached.</summary>
    public void UnlockSkills(int day)
    {
        foreach (var skill in skillControllers)
            if (day >= skill.dayToUnlock)
                skill.Unlock();
    }

    public void ResetSkills()
    {
        foreach (var skill in skillControllers)
            skill.ResetSkill();
    }

    void TickSkills()
    {
        foreach (var skill in skillControllers)
            skill.Tick(World.Current.Game.Delta);
    }

    /// <summary>Time away brings the next use nearer. A skill that is active has stood still, and goes on.</summary>
    void RestSkills(float seconds)
    {
        foreach (var skill in skillControllers)
            skill.CooldownToUseAgain = Math.Max(0, skill.CooldownToUseAgain - seconds);
    }

    public void StartSkill(Skill skill)
    {
        switch (skill)
        {
            case Skill.BERSERK when !berserker:
                berserker = true;
                berserk = Start(Berserk());
                break;
            case Skill.MEGA_RUBY when !megaRuby:
                megaRuby = true;
                Calls.Sound(SkillStartSound);
                break;
            case Skill.SPECTRAL_DWARF when !spectralDwarf:
                if (buyMultiplier > MostGhostLevels)
                    buyMultiplier = 1;
                spectralDwarf = true;
                ghosts = Start(SpectralDwarf());
                break;
        }
    }

    public void EndSkill(Skill skill)
    {
        switch (skill)
        {
            case Skill.BERSERK when berserker:
                berserker = false;
                berserk?.Stop();
                break;
            case Skill.MEGA_RUBY:
                megaRuby = false;
                break;
            case Skill.SPECTRAL_DWARF when spectralDwarf:
                spectralDwarf = false;
                ghosts?.Stop();
                break;
        }
    }

    const string SkillStartSound = Sfx.Arrival;
}
