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
/// <param name="Power">The combat power by which its damage is drawn.</param>
/// <param name="Combo">Which attack of the turn it is, from 1; 0 for a blow outside the chain.</param>
public readonly record struct Blow(
    BlowKind Kind,
    int Power,
    int Combo = 0,
    float ExtraCritical = 0,
    bool ForceBleeding = false,
    bool Burns = false
);

/// <summary>
/// Resolves one blow: whether it is dodged, blocked or countered, and how strong it is. Hit.Wound.cs applies it to the defender.
/// The defender's chances to dodge, block and counter are drawn by the attacker's combat power, not by his own.
/// </summary>
public sealed partial class Hit(Duel duel, Duellist attacker, Blow blow)
{
    // What a domain takes from the defender's chances, without and with the pet Armor.
    const float DomainStrength = 0.2f;
    const float ArmorDomainStrength = 0.3f;

    // What pets add to a chance. The red dragon's counts for each lost fifth of life, and the monkey's for each attack of the chain.
    const float OgreHeadCounter = 0.05f;
    const float AngryBirdLaceration = 0.01f;
    const float AppaFlee = 0.05f;
    const float RedDragonAim = 0.05f;
    const float MonkeyCritical = 0.02f;
    const float BrainCritical = 0.1f;
    const float UmbreonCritical = 0.3f;
    const float SheldonBlock = 0.05f;

    // Shares of a blow's damage.
    const float FoxExtraDamage = 0.3f;
    const float ToughenedSkinLetsThrough = 0.75f;
    const float ShieldSkillTakes = 0.3f;

    // The least and the most that a block heals the owner of the dead bear, as shares of his life.
    const float DeadBearLeast = 0.03f;
    const float DeadBearMost = 0.05f;

    readonly Duellist defender = attacker.Other;
    readonly bool titan = blow.Kind == BlowKind.TITAN;

    /// <summary>It cannot be dodged or countered.</summary>
    readonly bool sure = blow.Kind is BlowKind.TITAN or BlowKind.BATTOUSAI;

    /// <summary>The attacker strikes it himself and in his own turn, so the talents that last for his turn count.</summary>
    readonly bool own = blow.Kind is not (BlowKind.COUNTER or BlowKind.HELPER);

    int damage;
    float multiplier = 1;
    bool critical;
    bool blocked;
    bool lacerates;
    bool counter;

    /// <summary>What the attacker's domain takes from every defence.</summary>
    float Domain =>
        !own || !attacker.expansionOn ? 0
        : attacker.HasPet(PetId.Armor) ? ArmorDomainStrength
        : DomainStrength;

    float CounterChance =>
        duel.GetAttr(DuelAttr.CounterAtk, attacker)
        - Domain
        + defender.PetValue(COUNTER_ATTACK_CHANCE)
        + With(defender, PetId.OgreHead, OgreHeadCounter);

    float BlockChance =>
        duel.GetAttr(DuelAttr.Defense, attacker)
        - Domain
        + defender.PetValue(DEFENSE_CHANCE)
        + With(defender, PetId.Sheldon, SheldonBlock)
        + defender.Statuses.Value(DEFENSE);

    float LacerationChance =>
        duel.GetAttr(DuelAttr.Laceration, attacker)
        + attacker.PetValue(PetEffect.LACERATION_CHANCE)
        + With(attacker, PetId.Sun, attacker.Statuses.Value(PvpStatusType.LACERATION_CHANCE))
        + With(attacker, PetId.AngryBird, AngryBirdLaceration);

    /// <summary>Answers whether the one who was hit strikes back.</summary>
    public bool DoDamage()
    {
        if (Dodged())
            return false;
        Aim();
        SetDamage();
        if (critical && duel.TryPet(PetId.Beholder, attacker))
            attacker.Statuses.Add(CRITICAL_DAMAGE_INCREASE);
        counter = !sure && duel.Roll(DuelAttr.CounterAtk, CounterChance);
        damage += (int)MathF.Round(damage * attacker.rageOfRevengeExtraDamage);
        if (own && attacker.kaiokenOn)
            damage *= 2;
        lacerates = duel.Roll(DuelAttr.Laceration, LacerationChance);
        if (Escaped())
            return false;
        ShowHit();
        Wound();
        return counter;
    }

    static float With(Duellist owner, string pet, float value) => owner.HasPet(pet) ? value : 0;

    bool Dodged()
    {
        var chance =
            duel.GetAttr(DuelAttr.Flee, attacker.Player.totalDamage, attacker.Debuffs, defender.Lord)
            - Domain
            + defender.PetValue(FLEE_CHANCE)
            + With(defender, PetId.Appa, AppaFlee)
            + defender.Statuses.Value(FLEE_CHANCE_INCREASE);
        if (attacker.HasPet(PetId.RedDragon))
        {
            chance -= RedDragonAim * attacker.LostFifths;
            attacker.Statuses.Set(FLEE_DECREASE_DRAGON, attacker.LostFifths);
        }
        if (sure || !duel.Roll(DuelAttr.Flee, defender.HasPet(PetId.Bear) ? 0 : chance))
            return false;
        Miss();
        duel.TryPet(PetId.Appa, defender);
        if (duel.TryPet(PetId.Fox, defender))
        {
            defender.nextDamageExtra = FoxExtraDamage;
            defender.Statuses.Add(INCREASE_NEXT_TURN_DAMAGE);
        }
        if (duel.TryPet(PetId.Ghost, defender))
            defender.Statuses.Add(FLEE_CHANCE_INCREASE);
        return true;
    }

    void Miss()
    {
        duel.Pose(PoseId.Dodge, defender);
        duel.Sound("wooosh", defender);
        duel.Miss(defender);
    }

    /// <summary>Rolls whether the blow is critical, and sets its multiplier.</summary>
    void Aim()
    {
        var chance = blow.ExtraCritical;
        if (blow.Combo > 0 && duel.TryPet(PetId.Monkey, attacker))
        {
            chance += MonkeyCritical * blow.Combo;
            attacker.Statuses.Set(MONKEY_CRITICAL_CHANCE, blow.Combo);
        }
        var brain = attacker.curLife <= attacker.totalLife / 2 && duel.TryPet(PetId.Brain, attacker);
        attacker.Statuses.Set(BRAIN_CRITICAL_CHANCE, brain ? 1 : 0);
        if (brain)
            chance += BrainCritical;
        if (blow.Kind == BlowKind.COUNTER)
            chance += With(attacker, PetId.Umbreon, UmbreonCritical);
        chance +=
            duel.GetAttr(DuelAttr.CriticalChance, blow.Power, attacker.Debuffs)
            + attacker.PetValue(PetEffect.CRITICAL_CHANCE)
            + defender.Statuses.Value(PvpStatusType.CRITICAL_CHANCE);
        critical = duel.Roll(DuelAttr.CriticalChance, chance) && (!titan || duel.TryPet(PetId.Eren, attacker));
        if (!critical)
            return;
        if (blow.ExtraCritical > 0)
            duel.TryPet(PetId.Charmander, attacker);
        if (blow.Kind == BlowKind.COUNTER)
            duel.TryPet(PetId.Umbreon, attacker);
        multiplier = duel.GetAttr(DuelAttr.CriticalDamage, blow.Power, attacker.Debuffs) + attacker.PetValue(CRITICAL_DAMAGE);
        if (defender.HasTalent(TalentId.ToughenedSkin))
            multiplier *= ToughenedSkinLetsThrough;
        if (attacker.HasPet(PetId.Beholder))
            multiplier += attacker.Statuses.Value(CRITICAL_DAMAGE_INCREASE);
    }

    /// <summary>Rolls for a block, which only a critical blow can meet, and draws the damage.</summary>
    void SetDamage()
    {
        blocked = critical && !titan && duel.Roll(DuelAttr.Defense, defender.HasPet(PetId.Develing) ? 0 : BlockChance);
        var drawn = duel.GetAttr(
            DuelAttr.Damage,
            blow.Power,
            blocked ? duel.ShieldDebuffs(defender) : attacker.Debuffs,
            attacker.Lord,
            most: duel.TrySteadyTalent(TalentId.SupernaturalStrength, attacker)
        );
        damage =
            (int)(blocked ? drawn : multiplier * drawn) + (int)attacker.PetValue(MINIMAL_DAMAGE) + (int)attacker.PetValue(MAXIMAL_DAMAGE);
        if (own && duel.TrySteadyTalent(TalentId.MaxDamage, attacker))
            damage += damage / 4;
        // A block takes the whole multiplier away, so a thick skin counts only without one.
        if (blocked)
            Block();
        else if (critical)
            duel.TryTalent(TalentId.ToughenedSkin, defender);
    }

    void Block()
    {
        duel.TryPet(PetId.Sheldon, defender);
        if (duel.TryTalent(TalentId.ShieldSkill, defender))
            damage -= (int)(damage * ShieldSkillTakes);
        if (duel.TryPet(PetId.DeadBear, defender))
            duel.Heal(
                defender,
                (int)(duel.Draw(PetId.DeadBear, DeadBearLeast, DeadBearMost) * defender.totalLife),
                Duel.PetPicture(PetId.DeadBear)
            );
        if (duel.TryPet(PetId.TreeHead, defender))
            defender.Statuses.Add(DEFENSE);
        if (duel.TryPet(PetId.Ghasly, defender))
            duel.Hurt(attacker, damage, Duel.PetPicture(PetId.Ghasly));
    }

    /// <summary>Once in a duel each, one talent lets its owner escape a laceration, and another a blow that would kill.</summary>
    bool Escaped()
    {
        if (titan)
            return false;
        if (lacerates && defender.Use(TalentId.Kawarimi))
        {
            duel.Effect(EffectId.Of(TalentId.Kawarimi), defender);
            duel.Effect(EffectId.Understudy, defender);
            duel.Sound("wooosh", defender);
            duel.Sound(TalentId.Kawarimi, defender);
            duel.Miss(defender);
            return true;
        }
        if (defender.curLife - (long)damage * Math.Max(1, (int)multiplier) > 0 || !defender.Use(TalentId.FatalHit))
            return false;
        duel.Effect(EffectId.Of(TalentId.FatalHit), defender);
        Miss();
        return true;
    }

    void ShowHit()
    {
        if (!sure)
        {
            duel.Sound($"atk{Random.Shared.Next(1, 4)}", defender);
            duel.Pose(PoseId.Flinch, defender);
        }
        if (!blocked)
            return;
        duel.Sound("defesa", defender);
        duel.Effect(EffectId.Block, defender);
    }
}
