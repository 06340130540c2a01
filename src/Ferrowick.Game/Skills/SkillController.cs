namespace Ferrowick;

public enum Skill
{
    NONE,
    BERSERK,
    MEGA_RUBY,
    SPECTRAL_DWARF,
}

/// <summary>One skill of the dwarf. It is locked, ready, active, or waiting until it can be used again.</summary>
public sealed class SkillController
{
    /// <summary>The condition "unlock_kingdom_map" asks for more conquered lands than this.</summary>
    const int WholeMap = 121;

    public required Skill skill { get; init; }

    /// <summary>The seconds that it is active, without bonuses.</summary>
    public required float defaultCooldownTime { get; init; }

    /// <summary>The seconds that it must wait afterwards, without bonuses.</summary>
    public required float defaultCooldownToUseAgain { get; init; }
    public required int dayToUnlock { get; init; }

    /// <summary>Empty, or "unlock_kingdom_map". It is also the key of the text that tells the player what is missing.</summary>
    public string extraCondition { get; init; } = "";

    public bool Unlocked { get; private set; }

    /// <summary>The seconds that it stays active. Setting it above 0 starts the skill, and setting it to 0 ends it.</summary>
    public float CooldownTime
    {
        get;
        set
        {
            field = value;
            if (value > 0)
                Hub.StartSkill(skill);
            else
                Hub.EndSkill(skill);
        }
    }

    /// <summary>The seconds to wait until the next use. They start to count down when the skill has ended.</summary>
    public float CooldownToUseAgain { get; set; }

    public float DefaultCooldownTime =>
        skill == Skill.BERSERK ? defaultCooldownTime * (1 + Hub.StoreExtraBerserkTime) : defaultCooldownTime;

    public float DefaultCooldownToUseAgain =>
        defaultCooldownToUseAgain
        - skill switch
        {
            Skill.BERSERK => Hub.LandExtraBerserkCooldownReductionSeconds,
            Skill.MEGA_RUBY => Hub.LandExtraMegaRubiCooldownReductionSeconds,
            _ => 0,
        };

    public bool Ready => Unlocked && FitExtraCondition(showMsg: false) && CooldownTime <= 0 && CooldownToUseAgain <= 0;

    public bool FitExtraCondition(bool showMsg)
    {
        var fits = extraCondition != "unlock_kingdom_map" || Hub.TotalConqueredLands > WholeMap;
        if (!fits && showMsg)
            Hub.Refuse(extraCondition);
        return fits;
    }

    /// <summary>A press on its button.</summary>
    public void UseSkill()
    {
        if (!FitExtraCondition(showMsg: true))
            return;
        if (!Unlocked)
        {
            Hub.Refuse($"{World.Current.Texts["unlock_skill_on_day"]} {dayToUnlock}");
            return;
        }
        if (!Hub.AcceptInteraction() || !Ready)
            return;
        CooldownToUseAgain = DefaultCooldownToUseAgain;
        CooldownTime = DefaultCooldownTime;
    }

    public void Unlock() => Unlocked = true;

    /// <summary>A rebirth locks the skill again.</summary>
    public void ResetSkill()
    {
        Unlocked = false;
        CooldownTime = 0;
        CooldownToUseAgain = 0;
    }

    /// <summary>Restores the saved active and waiting times, less the seconds that have elapsed since the save.</summary>
    public void Restore(float[] times, float elapsed)
    {
        Unlock();
        CooldownToUseAgain = Math.Max(0, times[1] - elapsed);
        CooldownTime = Math.Max(0, times[0] - elapsed);
    }

    /// <summary>Bonuses may have changed since the skill was used, so both times are capped at their current full length.</summary>
    public void Tick(float seconds)
    {
        CooldownToUseAgain = Math.Clamp(CooldownToUseAgain, 0, DefaultCooldownToUseAgain);
        if (CooldownTime > 0)
            CooldownTime = Math.Max(0, Math.Min(CooldownTime, DefaultCooldownTime) - seconds);
        else
            CooldownToUseAgain = Math.Max(0, CooldownToUseAgain - seconds);
    }
}
