using static Ferrowick.PvpStatusType;

namespace Ferrowick;

/// <summary>
/// The turns of a duel. The player begins; then they take turns until one is down, however many rounds that takes.
/// Each step yields the seconds that pass before its next line, so that the spectators can follow.
/// </summary>
public sealed partial class Duel
{
    /// <summary>Seconds of the way to the other duellist, and of the way home.</summary>
    public const float Run = 1 / 3f;

    /// <summary>Seconds from the start of an attack until its blow arrives.</summary>
    public const float Reach = 0.05f;

    const int RoundsBetweenRegenerations = 3;
    const int ExpansionTurns = 3;
    const int ExtraKaiokenTurns = 2;

    // Regeneration: what the other's domain leaves of it, and the shares that two pets add.
    const float RegenerationInDomain = 0.8f;
    const float BaiacuRegeneration = 0.2f;
    const float DevelingRegeneration = 0.4f;

    // Bleeding: what changes the chance to stop it, and the share of its damage that heals the owner of a vampire cat.
    const float DomainBleedResist = 0.2f;
    const float JellyfishBleedResist = 0.05f;
    const float CactusBleedResist = 0.25f;
    const float CactusLifeLeft = 0.25f;
    const float VampCatHealing = 0.2f;

    // What two pets add to a chain of attacks.
    const int AttacksBeforeBurn = 3;
    const float BurnChance = 0.2f;
    const float CharmanderCriticalChance = 0.2f;

    // Seconds that an attack takes, and what the run before the first one adds.
    const float AttackLasts = 0.75f;
    const float FirstAttackLonger = 0.3f;

    /// <summary>Seconds from a blow until the counter that answers it.</summary>
    const float CounterDelay = 0.3f;

    public const string BleedPicture = "Images/UI/PvpScreen/icons/Asset 8icones_";

    IEnumerable<float> Turns()
    {
        Func<Duellist, IEnumerable<float>>[] steps =
        [
            BeginTurn,
            Upkeep,
            Expand,
            BecomeTitan,
            OpenWings,
            Kaioken,
            ThrowPickaxe,
            ThrowFish,
            Attack,
            Return,
        ];
        yield return 0.5f;
        ShowExtraLife(A);
        ShowExtraLife(B);
        yield return 0.5f;
        for (var duellist = A; ; duellist = duellist.Other)
            foreach (var step in steps)
            {
                if (AnyoneDied)
                    yield break;
                foreach (var pause in step(duellist))
                    yield return pause;
            }
    }

    /// <summary>Resets the counters, rolls for a broken weapon, and lets a domain and a stink run down.</summary>
    IEnumerable<float> BeginTurn(Duellist duellist)
    {
        if (duellist == A)
            A.comboCount = B.comboCount = 0;
        duellist.atkCount = 0;
        duellist.round++;
        var other = duellist.Other;
        duellist.brokenWeapon = Fires(TalentId.BrokenWeapon, other) && !other.expansionOn;
        if (duellist.expansionOn && ++duellist.expansionCount == ExpansionTurns)
        {
            EndExpansion(duellist);
            yield return 1;
        }
        if (!duellist.fedido)
            yield break;
        duellist.Statuses.Remove(FEDIDO);
        if (!duellist.fedido)
            Effect(EffectId.Stink, duellist, EffectState.Hide);
    }

    /// <summary>He heals and bleeds, and perhaps his mount comes to help.</summary>
    IEnumerable<float> Upkeep(Duellist duellist) =>
        Regenerate(duellist).Concat(DrinkPotion(duellist)).Concat(Bleed(duellist)).Concat(CallMount(duellist));

    IEnumerable<float> Regenerate(Duellist duellist)
    {
        if (duellist.round % RoundsBetweenRegenerations != 0)
            yield break;
        var left = duellist.Other.expansionOn ? RegenerationInDomain : 1;
        var drawn = GetAttr(DuelAttr.HpRegen, duellist.Player.totalDamage, duellist.Debuffs) * left;
        var heal = (int)MathF.Round(drawn + duellist.PetValue(PetEffect.HP_REGEN));
        heal += (int)(heal * duellist.Statuses.Value(REGENERATION_INCREASE));
        if (TryPet(PetId.Baiacu, duellist))
            heal += (int)(heal * BaiacuRegeneration);
        if (duellist == A && TryPet(PetId.Develing, duellist))
            heal += (int)(heal * DevelingRegeneration);
        Heal(duellist, heal, HealPicture, isFromRegeneration: true, canChangePicture: true);
        yield return 0.5f;
    }

    IEnumerable<float> Bleed(Duellist duellist)
    {
        if (!duellist.bleeding)
            yield break;
        var other = duellist.Other;
        var chance =
            GetAttr(DuelAttr.BleedResist, duellist.Player.totalDamage, duellist.Debuffs)
            - (other.expansionOn ? DomainBleedResist : 0)
            + duellist.PetValue(PetEffect.ESTANCAMENTO_CHANCE)
            + (duellist.HasPet(PetId.Jellyfish) ? JellyfishBleedResist : 0);
        if (duellist.curLife <= duellist.totalLife * CactusLifeLeft && TryPet(PetId.Cactus, duellist))
        {
            chance += CactusBleedResist;
            if (duellist.Statuses[BLEED_RESIST] == 0)
                duellist.Statuses.Add(BLEED_RESIST);
        }
        if (Roll(DuelAttr.BleedResist, chance))
        {
            duellist.BleedResist();
            Effect(EffectId.BleedingStopped, duellist);
            TryPet(PetId.Jellyfish, duellist);
            if (TryPet(PetId.CuteCactus, duellist))
                duellist.Statuses.Add(REGENERATION_INCREASE);
            if (duellist == A)
                yield break;
        }
        else if (duellist.Use(TalentId.FirstAid))
        {
            duellist.BleedResist();
            Effect(EffectId.Of(TalentId.FirstAid), duellist);
        }
        else
        {
            var damage = Math.Max(1, (int)MathF.Round(duellist.bleedPercent / 100f * duellist.totalLife)) / 2;
            Hurt(duellist, damage, BleedPicture);
            if (TryPet(PetId.VampCat, other))
                Heal(other, (int)(damage * VampCatHealing), PetPicture(PetId.VampCat), canChangePicture: true);
            duellist.BleedIncrease();
        }
        yield return 0.5f;
    }

    // Blows

    /// <summary>A chain of up to five attacks. With a broken weapon there is only one, and it does no damage.</summary>
    IEnumerable<float> Attack(Duellist duellist)
    {
        while (!AnyoneDied && CanAtk(duellist, duellist.atkCount))
        {
            var first = duellist.atkCount == 0;
            if (!duellist.brokenWeapon && first && FiresAndSpends(TalentId.Battousai, duellist))
            {
                foreach (var pause in Battousai(duellist))
                    yield return pause;
                continue;
            }
            var way = (first ? Run : 0) + Reach;
            Pose(first ? PoseId.Run : PoseId.Attack, duellist);
            if (first)
            {
                Effect(EffectId.Dust, duellist);
                After(Run, () => Pose(PoseId.Attack, duellist));
            }
            if (duellist.brokenWeapon)
            {
                duellist.Other.Use(TalentId.BrokenWeapon);
                After(way, () => BreakWeapon(duellist));
            }
            else
            {
                var burns = duellist.atkCount == AttacksBeforeBurn && duellist.HasPet(PetId.StoneFire) && Roll(PetId.StoneFire, BurnChance);
                Strike(
                    duellist,
                    new(
                        BlowKind.NORMAL,
                        duellist.Player.totalDamage,
                        duellist.atkCount + 1,
                        first && duellist.HasPet(PetId.Charmander) ? CharmanderCriticalChance : 0,
                        Burns: burns
                    ),
                    way
                );
            }
            duellist.atkCount++;
            yield return (first ? FirstAttackLonger : 0) + AttackLasts;
            if (duellist.brokenWeapon)
                yield break;
        }
    }

    IEnumerable<float> Return(Duellist duellist)
    {
        Pose(PoseId.RunBack, duellist);
        if (duellist.kaiokenOn && (!TryPet(PetId.Bestial, duellist) || duellist.kaiokenRounds++ == ExtraKaiokenTurns))
        {
            duellist.kaiokenOn = false;
            Effect(EffectId.Breakfast, duellist, EffectState.Hide);
            yield return 1;
        }
        yield return 0.75f;
    }

    void Strike(Duellist duellist, Blow blow, float after = Reach) =>
        After(
            after,
            () =>
            {
                if (new Hit(this, duellist, blow).DoDamage())
                    After(CounterDelay, () => StrikeBack(duellist.Other));
            }
        );

    void StrikeBack(Duellist duellist)
    {
        if (duellist.IsDown)
            return;
        Pose(PoseId.Attack, duellist);
        TryPet(PetId.OgreHead, duellist);
        Strike(duellist, new(BlowKind.COUNTER, duellist.Player.totalDamage));
    }

    /// <summary>What follows a blow of this duellist that did damage: the combo count, the target's pose, and a burn.</summary>
    internal void Landed(Duellist duellist, Blow blow)
    {
        var other = duellist.Other;
        if (blow.Kind == BlowKind.COUNTER)
        {
            Effect(EffectId.Counter, duellist);
            Effect(EffectId.Combo, other, EffectState.Hide);
        }
        if (blow.Kind is BlowKind.COUNTER or BlowKind.HELPER)
            return;
        other.comboCount++;
        if (blow.Kind == BlowKind.TITAN)
        {
            Pose(PoseId.ThrownUp, other);
            Sound("pisada", other);
            return;
        }
        Effect(EffectId.Combo, other);
        if (blow.Kind == BlowKind.BATTOUSAI)
            Pose(PoseId.Flinch, other);
        if (blow.Burns && TryPet(PetId.StoneFire, duellist))
            other.Statuses.Add(BURN);
    }

    void BreakWeapon(Duellist duellist)
    {
        Sound("broken_weapon_arma_quebrou", duellist);
        Effect(EffectId.WeaponBreaks, duellist);
        Effect(EffectId.Of(TalentId.BrokenWeapon), duellist.Other);
        Pose(PoseId.Triumph, duellist.Other);
    }
}
