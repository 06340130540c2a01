namespace Ferrowick;

/// <summary>What talents do in their owner's turn. Each works once in a duel.</summary>
public sealed partial class Duel
{
    public const string HealPicture = "Effect/particula heal";

    // The potion is drunk when only this share of his life is left, and gives back that share of it.
    const float PotionLifeLeft = 0.5f;
    const float PotionHeals = 0.2f;

    static readonly Dictionary<string, float> chances = InnateAbility.Rows.ToDictionary(
        talent => talent.attrName,
        talent => talent.triggerChance
    );

    /// <summary>Rolls for a talent that the duellist has and has not used yet. The talent is not spent by this.</summary>
    bool Fires(string talent, Duellist duellist) => duellist.CanUse(talent) && Roll(talent, chances[talent]);

    /// <summary>Rolls for a talent, and spends it when it fires.</summary>
    bool FiresAndSpends(string talent, Duellist duellist) => Fires(talent, duellist) && duellist.Use(talent);

    IEnumerable<float> DrinkPotion(Duellist duellist)
    {
        if (duellist.IsDown || duellist.curLife > duellist.totalLife * PotionLifeLeft || !duellist.Use(TalentId.PotionHeal))
            yield break;
        Heal(duellist, (int)(duellist.totalLife * PotionHeals), HealPicture, canChangePicture: true);
        Effect(EffectId.Of(TalentId.PotionHeal), duellist);
        Sound("healing", duellist);
        yield return 0.5f;
    }

    /// <summary>
    /// The domain weakens every defence of the other duellist until its owner's third turn from now. Only one runs at a time.
    /// </summary>
    IEnumerable<float> Expand(Duellist duellist)
    {
        if (duellist.expansionOn || duellist.Other.expansionOn || !FiresAndSpends(TalentId.Expansao, duellist))
            yield break;
        Effect(EffectId.DomainOpens, duellist);
        duellist.expansionOn = true;
        duellist.expansionCount = 0;
        yield return 0.5f;
        TryPet(PetId.Armor, duellist);
        Effect(EffectId.Domain, duellist, EffectState.DomainBegins);
        yield return 3;
    }

    void EndExpansion(Duellist duellist)
    {
        duellist.expansionOn = false;
        Effect(EffectId.Domain, duellist, EffectState.DomainEnds);
    }

    /// <summary>One blow of six times the damage, which cannot be dodged, blocked or countered.</summary>
    IEnumerable<float> BecomeTitan(Duellist duellist)
    {
        if (!FiresAndSpends(TalentId.Titan, duellist))
            yield break;
        Effect(EffectId.Of(TalentId.Titan), duellist);
        Sound("lightning", duellist);
        yield return 0.5f;
        Effect(EffectId.TitanStamps, duellist);
        yield return 0.3f;
        Sound("titan_roar", duellist);
        yield return 1.07f;
        Strike(duellist, new(BlowKind.TITAN, duellist.Player.totalDamage));
        yield return 1;
        Sound("lightning", duellist);
        yield return 2;
    }

    /// <summary>Doubles his own blows for this turn, or for three turns with the pet <see cref="PetId.Bestial"/>.</summary>
    IEnumerable<float> Kaioken(Duellist duellist)
    {
        if (!FiresAndSpends(TalentId.Kaioken, duellist))
            yield break;
        duellist.kaiokenOn = true;
        Effect(EffectId.Of(TalentId.Kaioken), duellist);
        yield return 1;
        Effect(EffectId.Breakfast, duellist);
        yield return 2;
    }

    /// <summary>Five quick blows before his attacks.</summary>
    IEnumerable<float> Battousai(Duellist duellist)
    {
        Effect(EffectId.Of(TalentId.Battousai), duellist);
        yield return 1;
        Pose(PoseId.QuickRun, duellist);
        Effect(EffectId.Dust, duellist);
        Sound("wooosh", duellist);
        yield return 0.5f;
        Sound(TalentId.Battousai, duellist);
        float[] pauses = [0.05f, 0.25f, 0.25f, 0.1f, 0.3f];
        for (var i = 0; i < pauses.Length; i++)
        {
            if (AnyoneDied)
                break;
            yield return pauses[i];
            // The hit before this one lands during the pause. Only the opponent checks for a death again; the player strikes once more.
            if (duellist == B && AnyoneDied)
                break;
            var isLast = i == pauses.Length - 1;
            var bleeds = isLast || (duellist == B && A.HasPet(PetId.Samurai));
            Strike(duellist, new(BlowKind.BATTOUSAI, duellist.Player.totalDamage, ForceBleeding: bleeds));
        }
        yield return 1;
        Pose(PoseId.QuickRunBack, duellist);
        yield return 0.5f;
        Pose(PoseId.Idle, duellist);
        yield return 1;
    }
}
