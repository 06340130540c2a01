namespace Ferrowick;

/// <summary>Attacks from afar: the pickaxe, the fish, the wings and the mount. What is thrown cannot be dodged.</summary>
public sealed partial class Duel
{
    /// <summary>Seconds that everything thrown is in the air.</summary>
    public const float Flight = 0.25f;

    // Seconds from the start of a wing attack to its first throw, and from its last throw to its end.
    const float WingsOpen = 0.5f;
    const float WingsClose = 0.5f;

    // Seconds after a projectile of the wings, after a blow of the mount, and after its last blow.
    const float BetweenProjectiles = 0.1f;
    const float BetweenMountBlows = 0.95f;
    const float BeforeMountReturns = 0.15f;

    // What a throw does, as a multiple of the thrower's damage.
    const int PickaxeDamage = 2;
    const int FatalPickaxeDamage = 4;
    const float FishDamage = 0.2f;
    const int CriticalThrowDamage = 2;

    const float FatalPickaxeBleedChance = 0.5f;
    const float WingsChance = 0.2f;
    const float MountChance = 0.15f;
    const float PlayersFatalPickaxeChance = 0.1f;
    const float OpponentsFatalPickaxeChance = 0.25f;

    IEnumerable<float> ThrowPickaxe(Duellist duellist)
    {
        if (!FiresAndSpends(TalentId.Pickaxe, duellist))
            yield break;
        Effect("pickaxe_Anim", duellist);
        yield return 1;
        var fatal = Roll(DuelDraw.FatalPickaxe, duellist == A ? PlayersFatalPickaxeChance : OpponentsFatalPickaxeChance);
        Throw(
            duellist,
            TalentId.Pickaxe,
            fatal ? "pickaxeHitFatal_Anim" : "pickaxeHit_Anim",
            () =>
            {
                var other = duellist.Other;
                Hurt(other, ThrownDamage(duellist) * (fatal ? FatalPickaxeDamage : PickaxeDamage), critical: true);
                if ((duellist == B || (fatal && Roll(DuelDraw.PickaxeBleeds, FatalPickaxeBleedChance))) && !other.bleeding)
                    other.BleedIncrease();
                Effect("bleedAnim", other);
            }
        );
        yield return 2;
    }

    /// <summary>The fish hardly hurts, but its target stinks for five turns, and no mount comes to a duellist who stinks.</summary>
    IEnumerable<float> ThrowFish(Duellist duellist)
    {
        if (!FiresAndSpends(TalentId.Peixe, duellist))
            yield break;
        Effect("peixe_Anim", duellist);
        yield return 1;
        Throw(
            duellist,
            TalentId.Peixe,
            "peixeHit_Anim",
            () =>
            {
                Hurt(duellist.Other, (int)(ThrownDamage(duellist) * FishDamage));
                Effect("peixeEffect", duellist.Other);
                duellist.Other.StartFedido();
            }
        );
        yield return 2;
    }

    int ThrownDamage(Duellist duellist) => (int)MathF.Round(GetAttr(DuelAttr.Damage, duellist));

    void Throw(Duellist duellist, string thing, string hit, Action lands)
    {
        Sound("atk_asa", duellist);
        Effect($"{thing}Throw_Anim", duellist);
        After(
            Flight,
            () =>
            {
                Effect(hit, duellist.Other);
                lands();
                Pose("Damage2", duellist.Other);
            }
        );
    }

    /// <summary>
    /// The wings throw up to five projectiles. This happens once in a duel, or twice with <see cref="TalentId.UsefullWings"/>.
    /// </summary>
    IEnumerable<float> OpenWings(Duellist duellist)
    {
        if (
            duellist.brokenWeapon
            || duellist.wingsSpent
            || duellist.Lord != null
            || !Roll(DuelDraw.Wings, WingsChance)
            || Wings(duellist) is not { } wings
        )
            yield break;
        if (duellist.wingsOpened)
            Effect("usefull_wings_Anim", duellist);
        duellist.wingsOpened = true;
        duellist.wingsSpent = !duellist.Use(TalentId.UsefullWings);
        Pose("WingAtk", duellist);
        yield return WingsOpen;
        Sound("atk_asa", duellist);
        var projectiles = 0;
        while (CanAtk(duellist, projectiles, byHand: false))
            projectiles++;
        for (var i = 0; i < projectiles; i++)
        {
            Effect("Projectile", duellist);
            After(Flight, () => LandProjectile(duellist, wings));
            yield return BetweenProjectiles;
        }
        yield return WingsClose;
        yield return 0.5f;
    }

    static EffectiveItem? Wings(Duellist duellist) => MainBehaviour.effectiveItems.GetValueOrDefault(duellist.WingTag);

    void LandProjectile(Duellist duellist, EffectiveItem wings)
    {
        var damage = ThrownDamage(duellist);
        var critical = Roll(DuelAttr.CriticalChance, GetAttr(DuelAttr.CriticalChance, duellist));
        Effect("ProjectileHitEffect", duellist.Other);
        var power = critical ? CriticalThrowDamage * damage : damage;
        Hurt(duellist.Other, (int)MathF.Round(wings.GetAttr(Attr.ONLINE_DAMAGE) * power), critical: critical);
        Pose("Damage2", duellist.Other);
    }

    /// <summary>Once in a duel his mount may run over and strike until it misses.</summary>
    IEnumerable<float> CallMount(Duellist duellist)
    {
        if (duellist.brokenWeapon || duellist.helperCame || !Roll(DuelDraw.Mount, MountChance) || duellist.fedido)
            yield break;
        if (MainBehaviour.effectiveItems.GetValueOrDefault(duellist.Player.mountedIdWithoutLevel) is not { slotType: ItemType.MOUNT } mount)
            yield break;
        duellist.helperCame = true;
        Effect("helper", duellist, "CharacterStart");
        yield return 1;
        Effect("helper", duellist, "Go");
        yield return Run;
        for (var i = 0; CanAtk(duellist, i, byHand: false) && !AnyoneDied; i++)
        {
            Effect("helper", duellist, "Attack");
            yield return Reach;
            var power =
                duellist.Player.totalDamage
                * (Roll(DuelAttr.CriticalChance, GetAttr(DuelAttr.CriticalChance, duellist)) ? CriticalThrowDamage : 1);
            new Hit(this, duellist, new(BlowKind.HELPER, (int)MathF.Round(mount.GetAttr(Attr.ONLINE_DAMAGE) * power))).DoDamage();
            yield return BetweenMountBlows;
        }
        yield return BeforeMountReturns;
        Effect("helper", duellist, "Out");
        yield return Run;
        Effect("helper", duellist, "CharacterGo");
    }
}
