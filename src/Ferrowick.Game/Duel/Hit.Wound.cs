/*
 * Applies the damage of a blow that gets through, with Wound as the entry and the other methods as
 * its steps. They hand results on through the shared fields damage, lacerates and picture, so
 * their order matters: Lacerate may replace damage, AddBonuses enlarges it, and only then does
 * Rescued or Strike turn it into life gained or lost. Bleed reads that final damage. What is
 * stored on the two duellists, such as nextDamageExtra, outlasts the blow and changes later ones.
 */
using static Ferrowick.PvpStatusType;

namespace Ferrowick;

/// <summary>A blow that was neither dodged nor escaped: lacerations, bonuses, the damage itself, bleeding and death.</summary>
public sealed partial class Hit
{
    /// <summary>
    /// Must stay at or above MostForRescue, or Rescued would also catch fatal lacerations; the
    /// bonuses only raise it further.
    /// </summary>
    const int FatalDamage = 99_999;

    /// <summary>The white dragon saves only from less damage than this, so never from a fatal laceration.</summary>
    const int MostForRescue = 50_000;

    const int TitanDamage = 6;

    // Shares of a blow's damage. The rage grows with each critical blow taken, and the red dragon's counts for each lost fifth of life.
    const float RageStep = 0.05f;
    /// <summary>
    /// Reached after six critical blows at 0.05 each; later ones add only the status.
    /// </summary>
    const float MostRage = 0.3f;
    const float EspeonExtraDamage = 2;
    const float CubeDamageToLords = 0.25f;
    const float RedDragonDamage = 0.1f;
    const float SamuraiDamage = 0.15f;
    const float DeathHealing = 0.5f;

    /// <summary>What the sun adds to a laceration, as a share of the defender's whole life.</summary>
    const float SunDamage = 0.05f;

    // Chances. That of giving a laceration back is drawn between two bounds.
    const float LeastLacerationBack = 0.15f;
    const float MostLacerationBack = 0.25f;
    const float TrapBleed = 0.15f;
    const float AngryBirdBleed = 0.05f;
    const float ForcedBleed = 0.8f;

    /// <summary>The picture beside the number of the damage, or "".</summary>
    string picture = "";

    void Wound()
    {
        // A blocked critical blow still counts as critical for the critical blade and for the rage.
        var countsAsCritical = multiplier != 1;
        // The roll comes last, so nothing is drawn for a blow that already lacerates or an
        // attacker without the talent. Row 20 of the table has passed the steps at 7, 13 and 19,
        // so its chance is 0.05 + 3 × 0.002 = 0.056 before boosts, a lord's factor and pets.
        if (
            !lacerates
            && countsAsCritical
            && attacker.HasTalent(TalentId.CriticalBlade)
            && !(titan && attacker == duel.A)
            && duel.Roll(
                TalentId.CriticalBlade,
                duel.GetAttr(DuelAttr.Laceration, attacker) + attacker.PetValue(PetEffect.LACERATION_CHANCE)
            )
        )
        {
            duel.Effect(EffectId.Of(TalentId.CriticalBlade), attacker);
            lacerates = true;
        }
        if (lacerates)
            Lacerate();
        AddBonuses();
        if (!Rescued())
            Strike();
        if (countsAsCritical && defender.HasTalent(TalentId.RageOfRevenge))
        {
            defender.rageOfRevengeExtraDamage = Math.Min(defender.rageOfRevengeExtraDamage + RageStep, MostRage);
            duel.Effect(EffectId.Of(TalentId.RageOfRevenge), defender);
            defender.Statuses.Add(REVENGE);
        }
        duel.Effect(EffectId.Strike, defender, blow.Kind == BlowKind.BATTOUSAI ? EffectState.Quick : EffectState.Play);
        Bleed();
        // Strike only lowers life. Death waits until here, so even a killing blow can first cause
        // bleeding and heal the attacker through Bleed.
        if (defender.IsDown)
            duel.Die(defender);
    }

    /// <summary>
    /// The fourth laceration is fatal, or the fifth for a defender with DilacerateResist. A fatal
    /// one replaces the blow's damage instead of adding to it.
    /// </summary>
    void Lacerate()
    {
        var resists = defender.HasTalent(TalentId.DilacerateResist);
        if (defender.AddLaceration())
            damage = FatalDamage;
        else
        {
            if (duel.TryPet(PetId.Espeon, defender))
            {
                counter = true;
                // The share adds up until his own next wounding blow spends it: one laceration
                // triples that blow, two make it five times as strong.
                defender.nextDamageExtra += EspeonExtraDamage;
                defender.Statuses.Add(CRITICAL_CHANCE);
                if (!resists)
                    defender.nextDamageIsEspeonDamage = true;
            }
            if (attacker.HasPet(PetId.Sun))
                attacker.Statuses.Add(LACERATION_CHANCE);
        }
        if (resists && defender.lacerations == Duellist.FatalLacerations + 1)
            duel.Effect(EffectId.Of(TalentId.DilacerateResist), defender);
        duel.Effect(EffectId.Laceration, defender);
    }

    /// <summary>
    /// Each bonus works on the damage left by those before it, so moving one changes the result.
    /// The sun's share of life comes after the titan's factor and is not multiplied by it, but the
    /// red dragon and the samurai do enlarge it.
    /// </summary>
    void AddBonuses()
    {
        if (titan)
            damage *= TitanDamage;
        if (attacker.nextDamageExtra != 0 || defender.nextDamageExtra != 0)
        {
            damage += (int)(attacker.nextDamageExtra * damage);
            attacker.nextDamageExtra = 0;
            attacker.Statuses.Remove(INCREASE_NEXT_TURN_DAMAGE);
        }
        if (defender.Lord != null && duel.TryPet(PetId.Cube, attacker))
            damage += (int)(damage * CubeDamageToLords);
        if (lacerates && duel.TryPet(PetId.Sun, attacker))
        {
            damage += (int)(defender.totalLife * SunDamage);
            picture = Duel.PetPicture(PetId.Sun);
        }
        if (attacker.HasPet(PetId.RedDragon))
        {
            if (attacker.LostFifths > 0)
                duel.TryPet(PetId.RedDragon, attacker);
            // The tenth is cut to a whole number before it is multiplied: at half life two fifths
            // count, so 105 becomes 105 + 2 × 10 = 125.
            damage += attacker.LostFifths * (int)(damage * RedDragonDamage);
            attacker.Statuses.Set(INCREASE_DAMAGE_DRAGON, attacker.LostFifths);
        }
        if (
            lacerates
            && defender.HasPet(PetId.Unknow)
            && duel.Roll(PetId.Unknow, duel.Draw(DuelDraw.LacerationBack, LeastLacerationBack, MostLacerationBack))
        )
        {
            duel.TryPet(PetId.Unknow, defender);
            attacker.AddLaceration();
            duel.Effect(EffectId.Laceration, defender);
        }
        if (blow.Kind == BlowKind.BATTOUSAI && duel.TryPet(PetId.Samurai, attacker))
            damage += (int)(damage * SamuraiDamage);
    }

    /// <summary>The white dragon turns the blow that would kill into life, once.</summary>
    bool Rescued()
    {
        // TryPet stands last because it also shows the dragon, which must appear only when it
        // really saves him. With 120 life and a blow of 150 he ends at 270, unless burning or a
        // slime pot changes the healing.
        if (
            defender.whiteDragonSecondChance
            || defender.curLife > damage
            || damage >= MostForRescue
            || !duel.TryPet(PetId.WhiteDragon, defender)
        )
            return false;
        defender.whiteDragonSecondChance = true;
        duel.Heal(defender, damage, Duel.PetPicture(PetId.WhiteDragon));
        if (damage > 0)
            duel.Landed(attacker, blow);
        return true;
    }

    /// <summary>
    /// Espeon's picture goes before the sun's, and its flag is cleared once a number has shown it.
    /// </summary>
    void Strike()
    {
        duel.Number(
            damage,
            defender,
            defender.nextDamageIsEspeonDamage ? Duel.PetPicture(PetId.Espeon) : picture,
            multiplier > 1 && !blocked
        );
        defender.nextDamageIsEspeonDamage = false;
        if (damage > 0)
            duel.Landed(attacker, blow);
        defender.DealDamage(damage);
    }

    void Bleed()
    {
        var drawn = duel.Draw(DuelAttr.Bleed);
        var chance = Domain + duel.GetAttr(DuelAttr.Bleed, attacker) + attacker.PetValue(PetEffect.SANGRAMENTO_CHANCE);
        var trap = critical && duel.TryPet(PetId.Trap, attacker);
        if (trap)
            attacker.Statuses.Add(BLEED_TRAP_INCREASE);
        // The trap's and the angry bird's shares help only to start bleeding, not to deepen it.
        if (!defender.bleeding)
            chance += (trap ? TrapBleed : 0) + With(attacker, PetId.AngryBird, AngryBirdBleed);
        // The forced roll is made only after the ordinary draw has failed, as a second chance.
        if (drawn > chance && !(blow.ForceBleeding && duel.Roll(DuelDraw.ForcedBleed, ForcedBleed)))
            return;
        // Read before BleedIncrease, after which he always counts as bleeding.
        var begins = !defender.bleeding;
        defender.BleedIncrease();
        duel.Effect(EffectId.Bleeding, defender);
        if (attacker.PetValue(PetEffect.SANGRAMENTO_CHANCE) > 0)
            duel.TryPet(PetId.Worm, attacker);
        if (begins)
            duel.TryPet(PetId.AngryBird, attacker);
        if (begins && duel.TryPet(PetId.Death, attacker))
            duel.Heal(attacker, (int)(damage * DeathHealing), Duel.PetPicture(PetId.Death));
    }
}
