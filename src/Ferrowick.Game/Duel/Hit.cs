using static Ferrowick.PetEffect;
using static Ferrowick.PvpStatusType;

namespace Ferrowick;

public enum BlowKind
{
    NORMAL,
    BATTOUSAI,
    TITAN,
    COUNTER,
    HELPER,
}

/// <summary>One blow on its way to the other duellist.</summary>
/// <param name="Power">combat power by which its damage is drawn</param>
/// <param name="Combo">which attack of the turn it is, from 1</param>
public readonly record struct Blow(
    BlowKind Kind,
    int Power,
    int Combo = 0,
    float ExtraCritical = 0,
    bool ForceBleeding = false,
    bool Burns = false
);

/// <summary>
/// What becomes of one blow when it arrives: whether it is dodged, blocked or countered, and how strong it is. What it does to whom it meets stands in the other half.
/// Most chances of the one who is hit follow from the power of the one who strikes.
/// </summary>
public sealed partial class Hit(Duel duel, Duellist a, Blow blow)
{
    readonly Duellist d = a.Other;
    readonly bool titan = blow.Kind == BlowKind.TITAN;
    readonly bool sure = blow.Kind is BlowKind.TITAN or BlowKind.BATTOUSAI; // nobody dodges or counters it
    readonly bool own = blow.Kind is not (BlowKind.COUNTER or BlowKind.HELPER); // struck in his own turn, with all that runs on

    int damage;
    float multiplier = 1;
    bool critical,
        blocked,
        lacerates,
        counter;

    /// <summary>What the attacker's domain takes from every defence.</summary>
    float Domain =>
        !own || !a.expansionOn ? 0
        : a.HasPet(PetId.Armor) ? 0.3f
        : 0.2f;

    /// <summary>Answers whether the one who was hit strikes back.</summary>
    public bool DoDamage()
    {
        if (Dodged())
            return false;
        Aim();
        SetDamage();
        if (critical && duel.TryPet(PetId.Beholder, a))
            a.Statuses.Add(CRITICAL_DAMAGE_INCREASE);
        counter =
            !sure
            && duel.Roll(
                duel.GetAttr(DuelAttr.CounterAtk, a) - Domain + d.PetValue(COUNTER_ATTACK_CHANCE) + With(d, PetId.OgreHead, 0.05f)
            );
        damage += (int)MathF.Round(damage * a.rageOfRevengeExtraDamage);
        if (own && a.kaiokenOn)
            damage *= 2;
        lacerates = duel.Roll(
            duel.GetAttr(DuelAttr.Laceration, a)
                + a.PetValue(PetEffect.LACERATION_CHANCE)
                + With(a, PetId.Sun, a.Statuses.Value(PvpStatusType.LACERATION_CHANCE))
                + With(a, PetId.AngryBird, 0.01f)
        );
        if (Escaped())
            return false;
        ShowHit();
        Wound();
        return counter;
    }

    static float With(Duellist x, string pet, float value) => x.HasPet(pet) ? value : 0;

    bool Dodged()
    {
        var chance =
            duel.GetAttr(DuelAttr.Flee, a.Player.totalDamage, a.Debuffs, d.Lord)
            - Domain
            + d.PetValue(FLEE_CHANCE)
            + With(d, PetId.Appa, 0.05f)
            + d.Statuses.Value(FLEE_CHANCE_INCREASE);
        if (a.HasPet(PetId.RedDragon))
        {
            chance -= 0.05f * a.LostFifths;
            a.Statuses.Set(FLEE_DECREASE_DRAGON, a.LostFifths);
        }
        if (sure || !duel.Roll(d.HasPet(PetId.Bear) ? 0 : chance))
            return false;
        Miss();
        duel.TryPet(PetId.Appa, d);
        if (duel.TryPet(PetId.Fox, d))
        {
            d.nextDamageExtra = 0.3f;
            d.Statuses.Add(INCREASE_NEXT_TURN_DAMAGE);
        }
        if (duel.TryPet(PetId.Ghost, d))
            d.Statuses.Add(FLEE_CHANCE_INCREASE);
        return true;
    }

    void Miss()
    {
        duel.Pose("Miss", d);
        duel.Sound("wooosh", d);
        duel.Miss(d);
    }

    /// <summary>Whether it is critical, and how much.</summary>
    void Aim()
    {
        var chance = blow.ExtraCritical;
        if (blow.Combo > 0 && duel.TryPet(PetId.Monkey, a))
        {
            chance += 0.02f * blow.Combo;
            a.Statuses.Set(MONKEY_CRITICAL_CHANCE, blow.Combo);
        }
        var brain = a.curLife <= a.totalLife / 2 && duel.TryPet(PetId.Brain, a);
        a.Statuses.Set(BRAIN_CRITICAL_CHANCE, brain ? 1 : 0);
        if (brain)
            chance += 0.1f;
        if (blow.Kind == BlowKind.COUNTER)
            chance += With(a, PetId.Umbreon, 0.3f);
        chance +=
            duel.GetAttr(DuelAttr.CriticalChance, blow.Power, a.Debuffs)
            + a.PetValue(PetEffect.CRITICAL_CHANCE)
            + d.Statuses.Value(PvpStatusType.CRITICAL_CHANCE);
        critical = duel.Roll(chance) && (!titan || duel.TryPet(PetId.Eren, a));
        if (!critical)
            return;
        if (blow.ExtraCritical > 0)
            duel.TryPet(PetId.Charmander, a);
        if (blow.Kind == BlowKind.COUNTER)
            duel.TryPet(PetId.Umbreon, a);
        multiplier = (int)(duel.GetAttr(DuelAttr.CriticalDamage, blow.Power, a.Debuffs) + a.PetValue(CRITICAL_DAMAGE));
        if (d.HasTalent(TalentId.ToughenedSkin))
            multiplier *= 0.75f;
        if (a.HasPet(PetId.Beholder))
            multiplier += a.Statuses.Value(CRITICAL_DAMAGE_INCREASE);
    }

    /// <summary>Only a critical blow meets the shield.</summary>
    void SetDamage()
    {
        blocked =
            critical
            && !titan
            && duel.Roll(
                d.HasPet(PetId.Develing)
                    ? 0
                    : duel.GetAttr(DuelAttr.Defense, a)
                        - Domain
                        + d.PetValue(DEFENSE_CHANCE)
                        + With(d, PetId.Sheldon, 0.05f)
                        + d.Statuses.Value(DEFENSE)
            );
        var drawn = duel.GetAttr(
            DuelAttr.Damage,
            blow.Power,
            blocked ? duel.ShieldDebuffs(d) : a.Debuffs,
            a.Lord,
            most: duel.TrySteadyTalent(TalentId.SupernaturalStrength, a)
        );
        damage = (int)(blocked ? drawn : multiplier * drawn) + (int)a.PetValue(MINIMAL_DAMAGE) + (int)a.PetValue(MAXIMAL_DAMAGE);
        if (own && duel.TrySteadyTalent(TalentId.MaxDamage, a))
            damage += damage / 4;
        // A block takes the whole multiplier away, so a thick skin counts only without one.
        if (blocked)
            Block();
        else if (critical)
            duel.TryTalent(TalentId.ToughenedSkin, d);
    }

    void Block()
    {
        duel.TryPet(PetId.Sheldon, d);
        if (duel.TryTalent(TalentId.ShieldSkill, d))
            damage -= (int)(damage * 0.3f);
        if (duel.TryPet(PetId.DeadBear, d))
            duel.Heal(d, (int)(duel.Draw(0.03f, 0.05f) * d.totalLife), Duel.PetPicture(PetId.DeadBear));
        if (duel.TryPet(PetId.TreeHead, d))
            d.Statuses.Add(DEFENSE);
        if (duel.TryPet(PetId.Ghasly, d))
            duel.Hurt(a, damage, Duel.PetPicture(PetId.Ghasly));
    }

    /// <summary>Two talents save their owner once from the worst.</summary>
    bool Escaped()
    {
        if (titan)
            return false;
        if (lacerates && d.Use(TalentId.Kawarimi))
        {
            duel.Effect("kawarimi_Anim", d);
            duel.Effect("kawarimiEffect_Anim", d);
            duel.Sound("wooosh", d);
            duel.Sound(TalentId.Kawarimi, d);
            duel.Miss(d);
            return true;
        }
        if (d.curLife - (long)damage * Math.Max(1, (int)multiplier) > 0 || !d.Use(TalentId.FatalHit))
            return false;
        duel.Effect("fatal_hit_Anim", d);
        Miss();
        return true;
    }

    void ShowHit()
    {
        if (!sure)
        {
            duel.Sound($"atk{Random.Shared.Next(1, 4)}", d);
            duel.Pose("Damage2", d);
        }
        if (!blocked)
            return;
        duel.Sound("defesa", d);
        duel.Effect("block", d);
    }
}
