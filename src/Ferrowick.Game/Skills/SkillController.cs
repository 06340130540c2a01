namespace Ferrowick;

public enum Skill
{
    NONE,
    BERSERK,
    MEGA_RUBY,
    SPECTRAL_DWARF,
}

/// <summary>One skill of the dwarf: locked, ready, at work, or resting until the next use.</summary>
public sealed class SkillController
{
    const int WholeMap = 121; // lands

    // From the table, without bonuses
    public required Skill skill { get; init; }
    public required float defaultCooldownTime { get; init; } // seconds at work
    public required float defaultCooldownToUseAgain { get; init; }
    public required int dayToUnlock { get; init; }
    public string extraCondition { get; init; } = ""; // "unlock_kingdom_map"

    public bool Unlocked { get; private set; }

    /// <summary>Seconds that it is still at work. Setting it begins and ends the work.</summary>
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

    /// <summary>Seconds of rest, which begin to count when the work is done.</summary>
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
        if (!Hub.CanInteractWithButtons)
        {
            Hub.Calls.Warning("wait_for_rebirth_simulation");
            return;
        }
        if (!Ready)
            return;
        CooldownToUseAgain = DefaultCooldownToUseAgain;
        CooldownTime = DefaultCooldownTime;
    }

    public void Unlock() => Unlocked = true;

    /// <summary>A new life begins: it has to be unlocked again.</summary>
    public void ResetSkill()
    {
        Unlocked = false;
        CooldownTime = 0;
        CooldownToUseAgain = 0;
    }

    /// <summary>As it was saved, and so many seconds later.</summary>
    public void Restore(float[] times, float elapsed)
    {
        Unlock();
        CooldownToUseAgain = Math.Max(0, times[1] - elapsed);
        CooldownTime = Math.Max(0, times[0] - elapsed);
    }

    /// <summary>Bonuses may have changed since it began, so neither time is ever longer than it would be now.</summary>
    public void Tick(float seconds)
    {
        CooldownToUseAgain = Math.Clamp(CooldownToUseAgain, 0, DefaultCooldownToUseAgain);
        if (CooldownTime > 0)
            CooldownTime = Math.Max(0, Math.Min(CooldownTime, DefaultCooldownTime) - seconds);
        else
            CooldownToUseAgain = Math.Max(0, CooldownToUseAgain - seconds);
    }
}
