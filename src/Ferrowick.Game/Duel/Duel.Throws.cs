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
        Effect(EffectId.Of(TalentId.Pickaxe), duellist);
        yield return 1;
        var fatal = Roll(DuelDraw.FatalPickaxe, duellist == A ? PlayersFatalPickaxeChance : OpponentsFatalPickaxeChance);
        Throw(
            duellist,
            EffectId.PickaxeFlies,
            fatal ? EffectId.PickaxeHitsHard : EffectId.PickaxeHits,
            () =>
            {
                var other = duellist.Other;
                Hurt(other, ThrownDamage(duellist) * (fatal ? FatalPickaxeDamage : PickaxeDamage), critical: true);
                if ((duellist == B || (fatal && Roll(DuelDraw.PickaxeBleeds, FatalPickaxeBleedChance))) && !other.bleeding)
                    other.BleedIncrease();
                Effect(EffectId.Bleeding, other);
            }
        );
        yield return 2;
    }

    /// <summary>The fish hardly hurts, but its target stinks for five turns, and no mount comes to a duellist who stinks.</summary>
    IEnumerable<float> ThrowFish(Duellist duellist)
    {
        if (!FiresAndSpends(TalentId.Peixe, duellist))
            yield break;
        Effect(EffectId.Of(TalentId.Peixe), duellist);
        yield return 1;
        Throw(
            duellist,
            EffectId.FishFlies,
            EffectId.FishHits,
            () =>
            {
                Hurt(duellist.Other, (int)(ThrownDamage(duellist) * FishDamage));
                Effect(EffectId.Stink, duellist.Other);
                duellist.Other.StartFedido();
            }
        );
        yield return 2;
    }

    int ThrownDamage(Duellist duellist) => (int)MathF.Round(GetAttr(DuelAttr.Damage, duellist));

    void Throw(Duellist duellist, string flies, string hits, Action lands)
    {
        Sound("atk_asa", duellist);
        Effect(flies, duellist);
        After(
            Flight,
            () =>
            {
                Effect(hits, duellist.Other);
                lands();
                Pose(PoseId.Flinch, duellist.Other);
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
            Effect(EffectId.Of(TalentId.UsefullWings), duellist);
        duellist.wingsOpened = true;
        duellist.wingsSpent = !duellist.Use(TalentId.UsefullWings);
        Pose(PoseId.OpenWings, duellist);
        yield return WingsOpen;
        Sound("atk_asa", duellist);
        var projectiles = 0;
        while (CanAtk(duellist, projectiles, byHand: false))
            projectiles++;
        for (var i = 0; i < projectiles; i++)
        {
            Effect(EffectId.Projectile, duellist);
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
        Effect(EffectId.ProjectileHits, duellist.Other);
        var power = critical ? CriticalThrowDamage * damage : damage;
        Hurt(duellist.Other, (int)MathF.Round(wings.GetAttr(Attr.ONLINE_DAMAGE) * power), critical: critical);
        Pose(PoseId.Flinch, duellist.Other);
    }

    /// <summary>Once in a duel his mount may run over and strike until it misses.</summary>
    IEnumerable<float> CallMount(Duellist duellist)
    {
        if (duellist.brokenWeapon || duellist.helperCame || !Roll(DuelDraw.Mount, MountChance) || duellist.fedido)
            yield break;
        if (MainBehaviour.effectiveItems.GetValueOrDefault(duellist.Player.mountedIdWithoutLevel) is not { slotType: ItemType.MOUNT } mount)
            yield break;
        duellist.helperCame = true;
        Effect(EffectId.Mount, duellist, EffectState.MountAppears);
        yield return 1;
        Effect(EffectId.Mount, duellist, EffectState.MountRuns);
        yield return Run;
        for (var i = 0; CanAtk(duellist, i, byHand: false) && !AnyoneDied; i++)
        {
            Effect(EffectId.Mount, duellist, EffectState.MountStrikes);
            yield return Reach;
            var power =
                duellist.Player.totalDamage
                * (Roll(DuelAttr.CriticalChance, GetAttr(DuelAttr.CriticalChance, duellist)) ? CriticalThrowDamage : 1);
            new Hit(this, duellist, new(BlowKind.HELPER, (int)MathF.Round(mount.GetAttr(Attr.ONLINE_DAMAGE) * power))).DoDamage();
            yield return BetweenMountBlows;
        }
        yield return BeforeMountReturns;
        Effect(EffectId.Mount, duellist, EffectState.MountReturns);
        yield return Run;
        Effect(EffectId.Mount, duellist, EffectState.MountLeaves);
    }
}
