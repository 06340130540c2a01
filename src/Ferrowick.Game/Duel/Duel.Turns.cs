using static Ferrowick.PvpStatusType;

namespace Ferrowick;

/// <summary>The turns of a duel. The player begins; then they take turns until one is down, and there is no last round.</summary>
public sealed partial class Duel
{
    /// <summary>Seconds of the way to the other duellist, and of the way home.</summary>
    public const float Run = 1 / 3f;

    /// <summary>Seconds from the start of an attack until its blow arrives.</summary>
    public const float Reach = 0.05f;

    public const string BleedPicture = "Images/UI/PvpScreen/icons/Asset 8icones_";

    IEnumerable<float> Turns()
    {
        Func<Duellist, IEnumerable<float>>[] steps =
        [
            Wake,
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
        for (var x = A; ; x = x.Other)
            foreach (var step in steps)
            {
                if (AnyoneDied)
                    yield break;
                foreach (var pause in step(x))
                    yield return pause;
            }
    }

    IEnumerable<float> Wake(Duellist x)
    {
        if (x == A)
            A.comboCount = B.comboCount = 0;
        x.atkCount = 0;
        x.round++;
        var y = x.Other;
        x.brokenWeapon = Fires(TalentId.BrokenWeapon, y) && !y.expansionOn;
        if (x.expansionOn && ++x.expansionCount == 3)
        {
            EndExpansion(x);
            yield return 1;
        }
        if (!x.fedido)
            yield break;
        x.Statuses.Remove(FEDIDO);
        if (!x.fedido)
            Effect("peixeEffect", x, "Hide");
    }

    /// <summary>He heals and bleeds, and perhaps his mount comes to help.</summary>
    IEnumerable<float> Upkeep(Duellist x) => Regenerate(x).Concat(DrinkPotion(x)).Concat(Bleed(x)).Concat(CallMount(x));

    IEnumerable<float> Regenerate(Duellist x)
    {
        if (x.round % 3 != 0)
            yield break;
        var drawn = GetAttr(DuelAttr.HpRegen, x.Player.totalDamage, x.Debuffs) * (x.Other.expansionOn ? 0.8f : 1);
        var heal = (int)MathF.Round(drawn + x.PetValue(PetEffect.HP_REGEN));
        heal += (int)(heal * x.Statuses.Value(REGENERATION_INCREASE));
        if (TryPet(PetId.Baiacu, x))
            heal += (int)(heal * 0.2f);
        if (x == A && TryPet(PetId.Develing, x))
            heal += (int)(heal * 0.4f);
        Heal(x, heal, HealPicture, isFromRegeneration: true, canChangePicture: true);
        yield return 0.5f;
    }

    IEnumerable<float> Bleed(Duellist x)
    {
        if (!x.bleeding)
            yield break;
        var y = x.Other;
        var chance =
            GetAttr(DuelAttr.BleedResist, x.Player.totalDamage, x.Debuffs)
            - (y.expansionOn ? 0.2f : 0)
            + x.PetValue(PetEffect.ESTANCAMENTO_CHANCE)
            + (x.HasPet(PetId.Jellyfish) ? 0.05f : 0);
        if (x.curLife <= x.totalLife * 0.25f && TryPet(PetId.Cactus, x))
        {
            chance += 0.25f;
            if (x.Statuses[BLEED_RESIST] == 0)
                x.Statuses.Add(BLEED_RESIST);
        }
        if (Roll(chance))
        {
            x.BleedResist();
            Effect("bleedResistAnim", x);
            TryPet(PetId.Jellyfish, x);
            if (TryPet(PetId.CuteCactus, x))
                x.Statuses.Add(REGENERATION_INCREASE);
            if (x == A)
                yield break;
        }
        else if (x.Use(TalentId.FirstAid))
        {
            x.BleedResist();
            Effect("first_aid_Anim", x);
        }
        else
        {
            var damage = Math.Max(1, (int)MathF.Round(x.bleedPercent / 100f * x.totalLife)) / 2;
            Hurt(x, damage, BleedPicture);
            if (TryPet(PetId.VampCat, y))
                Heal(y, (int)(damage * 0.2f), PetPicture(PetId.VampCat), canChangePicture: true);
            x.BleedIncrease();
        }
        yield return 0.5f;
    }

    // Blows

    /// <summary>As many attacks as come in a row, five at most. A broken weapon is good for one, which does nothing.</summary>
    IEnumerable<float> Attack(Duellist x)
    {
        while (!AnyoneDied && CanAtk(x, x.atkCount))
        {
            var first = x.atkCount == 0;
            if (!x.brokenWeapon && first && Draws(TalentId.Battousai, x))
            {
                foreach (var pause in Battousai(x))
                    yield return pause;
                continue;
            }
            var way = (first ? Run : 0) + Reach;
            Pose(first ? "Go" : "Attack", x);
            if (first)
            {
                Effect("walkDust", x);
                After(Run, () => Pose("Attack", x));
            }
            if (x.brokenWeapon)
            {
                x.Other.Use(TalentId.BrokenWeapon);
                After(way, () => BreakWeapon(x));
            }
            else
            {
                var burns = x.atkCount == 3 && x.HasPet(PetId.StoneFire) && Roll(0.2f);
                Strike(
                    x,
                    new(
                        BlowKind.NORMAL,
                        x.Player.totalDamage,
                        x.atkCount + 1,
                        first && x.HasPet(PetId.Charmander) ? 0.2f : 0,
                        Burns: burns
                    ),
                    way
                );
            }
            x.atkCount++;
            yield return (first ? 0.3f : 0) + 0.75f;
            if (x.brokenWeapon)
                yield break;
        }
    }

    IEnumerable<float> Return(Duellist x)
    {
        Pose("Out", x);
        if (x.kaiokenOn && (!TryPet(PetId.Bestial, x) || x.kaiokenRounds++ == 2))
        {
            x.kaiokenOn = false;
            Effect("kaiokenEffect", x, "Hide");
            yield return 1;
        }
        yield return 0.75f;
    }

    void Strike(Duellist x, Blow blow, float after = Reach) =>
        After(
            after,
            () =>
            {
                if (new Hit(this, x, blow).DoDamage())
                    After(0.3f, () => StrikeBack(x.Other));
            }
        );

    void StrikeBack(Duellist x)
    {
        if (x.IsDown)
            return;
        Pose("Attack", x);
        TryPet(PetId.OgreHead, x);
        Strike(x, new(BlowKind.COUNTER, x.Player.totalDamage));
    }

    /// <summary>A blow has met the other one, and hurts.</summary>
    internal void Landed(Duellist x, Blow blow)
    {
        var y = x.Other;
        if (blow.Kind == BlowKind.COUNTER)
        {
            Effect("counter", x);
            Effect("hitAnim", y, "Hide");
        }
        if (blow.Kind is BlowKind.COUNTER or BlowKind.HELPER)
            return;
        y.comboCount++;
        if (blow.Kind == BlowKind.TITAN)
        {
            Pose("Damage3", y);
            Sound("pisada", y);
            return;
        }
        Effect("hitAnim", y);
        if (blow.Kind == BlowKind.BATTOUSAI)
            Pose("Damage2", y);
        if (blow.Burns && TryPet(PetId.StoneFire, x))
            y.Statuses.Add(BURN);
    }

    void BreakWeapon(Duellist x)
    {
        Sound("broken_weapon_arma_quebrou", x);
        Effect("brokenWeapon_Anim", x);
        Effect("broken_weapon_Anim", x.Other);
        Pose("CharacterShinnyWhite", x.Other);
    }
}
