namespace Ferrowick;

/// <summary>The effects that a duel tells its spectators.</summary>
public static class EffectId
{
    // Blows
    public const string Dust = "walkDust";
    public const string Strike = "atkEffect2";
    public const string Combo = "hitAnim";
    public const string Block = "block";
    public const string Counter = "counter";
    public const string Bleeding = "bleedAnim";
    public const string BleedingStopped = "bleedResistAnim";
    public const string Laceration = "lacerationAnim";

    // What talents do after they have announced themselves
    public const string WeaponBreaks = "brokenWeapon_Anim";
    public const string PickaxeFlies = "pickaxeThrow_Anim";
    public const string PickaxeHits = "pickaxeHit_Anim";
    public const string PickaxeHitsHard = "pickaxeHitFatal_Anim";
    public const string FishFlies = "peixeThrow_Anim";
    public const string FishHits = "peixeHit_Anim";
    public const string Stink = "peixeEffect";
    public const string Breakfast = "kaiokenEffect";
    public const string DomainOpens = "expansaoDominio_Anim";
    public const string Domain = "expansaoDominioEffect_Anim";
    public const string TitanStamps = "titanEffect_Anim";
    public const string Understudy = "kawarimiEffect_Anim";

    // Wings and mounts
    public const string Projectile = "Projectile";
    public const string ProjectileHits = "ProjectileHitEffect";
    public const string Mount = "helper";

    /// <summary>The effect with which a talent announces itself. Only the domain's is called otherwise: <see cref="DomainOpens"/>.</summary>
    public static string Of(string talent) => $"{talent}_Anim";
}

/// <summary>What an effect does that can do more than one thing.</summary>
public static class EffectState
{
    public const string Play = "Play";

    /// <summary>An effect that stays is over.</summary>
    public const string Hide = "Hide";

    /// <summary>The blow is one of many quick ones.</summary>
    public const string Quick = "Turned";

    public const string DomainBegins = "VazioInfinito";
    public const string DomainEnds = "VazioInfinitoEnd";

    public const string MountAppears = "CharacterStart";
    public const string MountRuns = "Go";
    public const string MountStrikes = "Attack";
    public const string MountReturns = "Out";
    public const string MountLeaves = "CharacterGo";
}
