using static Ferrowick.PvpStatusType;

namespace Ferrowick;

/// <summary>What a blow does that was neither dodged nor escaped: it wounds, it bleeds, it may kill, and pets and talents answer it.</summary>
public sealed partial class Hit
{
    const int Fatal = 99_999,
        MostForRescue = 50_000;

    string picture = "";

    void Wound()
    {
        // One who was saved by his shield is still as angry as if the blow had met him
        var hard = multiplier != 1;
        if (
            !lacerates
            && hard
            && a.HasTalent(TalentId.CriticalBlade)
            && !(titan && a == duel.A)
            && duel.Roll(duel.GetAttr(DuelAttr.Laceration, a) + a.PetValue(PetEffect.LACERATION_CHANCE))
        )
        {
            duel.Effect("critical_blade_Anim", a);
            lacerates = true;
        }
        if (lacerates)
            Lacerate();
        AddBonuses();
        if (!Rescued())
            Strike();
        if (hard && d.HasTalent(TalentId.RageOfRevenge))
        {
            d.rageOfRevengeExtraDamage = Math.Min(d.rageOfRevengeExtraDamage + 0.05f, 0.3f);
            duel.Effect("rage_of_revenge_Anim", d);
            d.Statuses.Add(REVENGE);
        }
        duel.Effect("atkEffect2", d, blow.Kind == BlowKind.BATTOUSAI ? "Turned" : "Play");
        Bleed();
        if (d.IsDown)
            duel.Die(d);
    }

    void Lacerate()
    {
        var resists = d.HasTalent(TalentId.DilacerateResist);
        if (d.AddLaceration())
            damage = Fatal;
        else
        {
            if (duel.TryPet(PetId.Espeon, d))
            {
                counter = true;
                d.nextDamageExtra += 2;
                d.Statuses.Add(CRITICAL_CHANCE);
                if (!resists)
                    d.nextDamageIsEspeonDamage = true;
            }
            if (a.HasPet(PetId.Sun))
                a.Statuses.Add(LACERATION_CHANCE);
        }
        if (resists && d.lacerations == 5)
            duel.Effect("dilacerate_resist_Anim", d);
        duel.Effect("lacerationAnim", d);
    }

    void AddBonuses()
    {
        if (titan)
            damage *= 6;
        if (a.nextDamageExtra != 0 || d.nextDamageExtra != 0)
        {
            damage += (int)(a.nextDamageExtra * damage);
            a.nextDamageExtra = 0;
            a.Statuses.Remove(INCREASE_NEXT_TURN_DAMAGE);
        }
        if (d.Lord != null && duel.TryPet(PetId.Cube, a))
            damage += (int)(damage * 0.25f);
        if (lacerates && duel.TryPet(PetId.Sun, a))
        {
            damage += (int)(d.totalLife * 0.05f);
            picture = Duel.PetPicture(PetId.Sun);
        }
        if (a.HasPet(PetId.RedDragon))
        {
            if (a.LostFifths > 0)
                duel.TryPet(PetId.RedDragon, a);
            damage += a.LostFifths * (int)(damage * 0.1f);
            a.Statuses.Set(INCREASE_DAMAGE_DRAGON, a.LostFifths);
        }
        if (lacerates && d.HasPet(PetId.Unknow) && duel.Roll(duel.Draw(0.15f, 0.25f)))
        {
            duel.TryPet(PetId.Unknow, d);
            a.AddLaceration();
            duel.Effect("lacerationAnim", d);
        }
        if (blow.Kind == BlowKind.BATTOUSAI && duel.TryPet(PetId.Samurai, a))
            damage += (int)(damage * 0.15f);
    }

    /// <summary>The white dragon turns the blow that would kill into life, once.</summary>
    bool Rescued()
    {
        if (d.whiteDragonSecondChance || d.curLife > damage || damage >= MostForRescue || !duel.TryPet(PetId.WhiteDragon, d))
            return false;
        d.whiteDragonSecondChance = true;
        duel.Heal(d, damage, Duel.PetPicture(PetId.WhiteDragon));
        if (damage > 0)
            duel.Landed(a, blow);
        return true;
    }

    void Strike()
    {
        duel.Number(damage, d, d.nextDamageIsEspeonDamage ? Duel.PetPicture(PetId.Espeon) : picture, multiplier > 1 && !blocked);
        d.nextDamageIsEspeonDamage = false;
        if (damage > 0)
            duel.Landed(a, blow);
        d.DealDamage(damage);
    }

    void Bleed()
    {
        var drawn = duel.Draw();
        var chance = Domain + duel.GetAttr(DuelAttr.Bleed, a) + a.PetValue(PetEffect.SANGRAMENTO_CHANCE);
        var trap = critical && duel.TryPet(PetId.Trap, a);
        if (trap)
            a.Statuses.Add(BLEED_TRAP_INCREASE);
        if (!d.bleeding)
            chance += (trap ? 0.15f : 0) + With(a, PetId.AngryBird, 0.05f);
        if (drawn > chance && !(blow.ForceBleeding && duel.Roll(0.8f)))
            return;
        var begins = !d.bleeding;
        d.BleedIncrease();
        duel.Effect("bleedAnim", d);
        if (a.PetValue(PetEffect.SANGRAMENTO_CHANCE) > 0)
            duel.TryPet(PetId.Worm, a);
        if (begins)
            duel.TryPet(PetId.AngryBird, a);
        if (begins && duel.TryPet(PetId.Death, a))
            duel.Heal(a, (int)(damage * 0.5f), Duel.PetPicture(PetId.Death));
    }
}
