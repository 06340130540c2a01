namespace Ferrowick;

/// <summary>What talents do in their owner's turn. Each works once in a duel.</summary>
public sealed partial class Duel
{
    public const string HealPicture = "Effect/particula heal";

    static readonly Dictionary<string, float> chances = InnateAbility.Rows.ToDictionary(
        talent => talent.attrName,
        talent => talent.triggerChance
    );

    /// <summary>Whether it would work now; it is not spent yet.</summary>
    bool Fires(string talent, Duellist x) => x.CanUse(talent) && Roll(chances[talent]);

    bool Draws(string talent, Duellist x) => Fires(talent, x) && x.Use(talent);

    IEnumerable<float> DrinkPotion(Duellist x)
    {
        if (x.IsDown || x.curLife > x.totalLife * 0.5f || !x.Use(TalentId.PotionHeal))
            yield break;
        Heal(x, (int)(x.totalLife * 0.2f), HealPicture, canChangePicture: true);
        Effect("potion_heal_Anim", x);
        Sound("healing", x);
        yield return 0.5f;
    }

    /// <summary>His domain weakens every defence of the other one until his third turn from now. There is room for one.</summary>
    IEnumerable<float> Expand(Duellist x)
    {
        if (x.expansionOn || x.Other.expansionOn || !Draws(TalentId.Expansao, x))
            yield break;
        Effect("expansaoDominio_Anim", x);
        x.expansionOn = true;
        x.expansionCount = 0;
        yield return 0.5f;
        TryPet(PetId.Armor, x);
        Effect("expansaoDominioEffect_Anim", x, "VazioInfinito");
        yield return 3;
    }

    void EndExpansion(Duellist x)
    {
        x.expansionOn = false;
        Effect("expansaoDominioEffect_Anim", x, "VazioInfinitoEnd");
    }

    /// <summary>The titan has 3.3 seconds to come, strike and shrink again.</summary>
    IEnumerable<float> BecomeTitan(Duellist x)
    {
        if (!Draws(TalentId.Titan, x))
            yield break;
        Effect("titan_Anim", x);
        Sound("lightning", x);
        yield return 0.5f;
        Effect("titanEffect_Anim", x);
        yield return 0.3f;
        Sound("titan_roar", x);
        yield return 1.07f;
        Strike(x, new(BlowKind.TITAN, x.Player.totalDamage));
        yield return 1;
        Sound("lightning", x);
        yield return 2;
    }

    /// <summary>All he strikes in this turn is doubled, with the beast at his side for three turns.</summary>
    IEnumerable<float> Kaioken(Duellist x)
    {
        if (!Draws(TalentId.Kaioken, x))
            yield break;
        x.kaiokenOn = true;
        Effect("kaioken_Anim", x);
        yield return 1;
        Effect("kaiokenEffect", x);
        yield return 2;
    }

    /// <summary>Five quick blows before his attacks.</summary>
    IEnumerable<float> Battousai(Duellist x)
    {
        Effect("battousai_Anim", x);
        yield return 1;
        Pose("BattousaiGo", x);
        Effect("walkDust", x);
        Sound("wooosh", x);
        yield return 0.5f;
        Sound(TalentId.Battousai, x);
        float[] pauses = [0.05f, 0.25f, 0.25f, 0.1f, 0.3f];
        for (var i = 0; i < pauses.Length; i++)
        {
            if (AnyoneDied)
                break;
            yield return pauses[i];
            // The hit before this one lands during the pause. Only the opponent looks again; the player strikes once more.
            if (x == B && AnyoneDied)
                break;
            Strike(x, new(BlowKind.BATTOUSAI, x.Player.totalDamage, ForceBleeding: i == 4 || (x == B && A.HasPet(PetId.Samurai))));
        }
        yield return 1;
        Pose("BattousaiReturn", x);
        yield return 0.5f;
        Pose("Idle", x);
        yield return 1;
    }
}
