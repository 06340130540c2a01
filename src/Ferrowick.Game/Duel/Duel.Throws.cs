namespace Ferrowick;

/// <summary>What comes flying or running: a pickaxe, an old fish, feathers, and the mount. Nobody dodges what is thrown.</summary>
public sealed partial class Duel
{
    /// <summary>Seconds that everything thrown is in the air.</summary>
    public const float Flight = 0.25f;
    const float WingsOpen = 0.5f;
    const float WingsClose = 0.5f;

    IEnumerable<float> ThrowPickaxe(Duellist x)
    {
        if (!Draws(TalentId.Pickaxe, x))
            yield break;
        Effect("pickaxe_Anim", x);
        yield return 1;
        var fatal = Roll(x == A ? 0.1f : 0.25f);
        Throw(
            x,
            TalentId.Pickaxe,
            fatal ? "pickaxeHitFatal_Anim" : "pickaxeHit_Anim",
            () =>
            {
                var y = x.Other;
                Hurt(y, ThrownDamage(x) * (fatal ? 4 : 2), critical: true);
                if ((x == B || (fatal && Roll(0.5f))) && !y.bleeding)
                    y.BleedIncrease();
                Effect("bleedAnim", y);
            }
        );
        yield return 2;
    }

    /// <summary>It hardly hurts, but who stinks is left alone by his mount.</summary>
    IEnumerable<float> ThrowFish(Duellist x)
    {
        if (!Draws(TalentId.Peixe, x))
            yield break;
        Effect("peixe_Anim", x);
        yield return 1;
        Throw(
            x,
            TalentId.Peixe,
            "peixeHit_Anim",
            () =>
            {
                Hurt(x.Other, (int)(ThrownDamage(x) * 0.2f));
                Effect("peixeEffect", x.Other);
                x.Other.StartFedido();
            }
        );
        yield return 2;
    }

    int ThrownDamage(Duellist x) => (int)MathF.Round(GetAttr(DuelAttr.Damage, x));

    void Throw(Duellist x, string thing, string hit, Action lands)
    {
        Sound("atk_asa", x);
        Effect($"{thing}Throw_Anim", x);
        After(
            Flight,
            () =>
            {
                Effect(hit, x.Other);
                lands();
                Pose("Damage2", x.Other);
            }
        );
    }

    /// <summary>His wings throw up to five feathers, each of which hurts by itself. Once in a duel, or twice with the talent for it.</summary>
    IEnumerable<float> OpenWings(Duellist x)
    {
        if (x.brokenWeapon || x.wingsSpent || x.Lord != null || !Roll(0.2f) || Wings(x) is not { } wings)
            yield break;
        if (x.wingsOpened)
            Effect("usefull_wings_Anim", x);
        x.wingsOpened = true;
        x.wingsSpent = !x.Use(TalentId.UsefullWings);
        Pose("WingAtk", x);
        yield return WingsOpen;
        Sound("atk_asa", x);
        var feathers = 0;
        while (CanAtk(x, feathers, byHand: false))
            feathers++;
        for (var i = 0; i < feathers; i++)
        {
            Effect("Projectile", x);
            After(Flight, () => Feather(x, wings));
            yield return 0.1f;
        }
        yield return WingsClose;
        yield return 0.5f;
    }

    static EffectiveItem? Wings(Duellist x) => MainBehaviour.effectiveItems.GetValueOrDefault(x.WingTag);

    void Feather(Duellist x, EffectiveItem wings)
    {
        var damage = ThrownDamage(x);
        var critical = Roll(GetAttr(DuelAttr.CriticalChance, x));
        Effect("ProjectileHitEffect", x.Other);
        Hurt(x.Other, (int)MathF.Round(wings.GetAttr(Attr.ONLINE_DAMAGE) * (critical ? 2 * damage : damage)), critical: critical);
        Pose("Damage2", x.Other);
    }

    /// <summary>Once in a duel his mount may run over and strike until it misses.</summary>
    IEnumerable<float> CallMount(Duellist x)
    {
        if (x.brokenWeapon || x.helperCame || !Roll(0.15f) || x.fedido)
            yield break;
        if (MainBehaviour.effectiveItems.GetValueOrDefault(x.Player.mountedIdWithoutLevel) is not { slotType: ItemType.MOUNT } mount)
            yield break;
        x.helperCame = true;
        Effect("helper", x, "CharacterStart");
        yield return 1;
        Effect("helper", x, "Go");
        yield return Run;
        for (var i = 0; CanAtk(x, i, byHand: false) && !AnyoneDied; i++)
        {
            Effect("helper", x, "Attack");
            yield return Reach;
            var power = x.Player.totalDamage * (Roll(GetAttr(DuelAttr.CriticalChance, x)) ? 2 : 1);
            new Hit(this, x, new(BlowKind.HELPER, (int)MathF.Round(mount.GetAttr(Attr.ONLINE_DAMAGE) * power))).DoDamage();
            yield return 0.95f;
        }
        yield return 0.15f;
        Effect("helper", x, "Out");
        yield return Run;
        Effect("helper", x, "CharacterGo");
    }
}
