using static Ferrowick.DuelProp;
using static Ferrowick.TalentId;

namespace Ferrowick;

/// <summary>An effect of a duel that pops up beside a duellist and fades.</summary>
/// <param name="Talent">Whose ribbon slides in over him, or "".</param>
/// <param name="X">Of the prop's middle from his feet, towards the other duellist.</param>
/// <param name="Y">The same, upwards.</param>
/// <param name="Sound">For those that the rules leave silent, or "". A talent's own sound comes with its ribbon.</param>
/// <param name="Word">The key of what is called out over him, or "".</param>
public sealed record DuelEffect(string Talent, DuelProp? Prop, float X, float Y, string Sound = "", string Word = "");

/// <summary>
/// The effects by the names under which a duel tells them. What flies, lasts or walks is played by <see cref="DuelStage"/> itself.
/// </summary>
public static class DuelEffectTable
{
    // csharpier-ignore
    public static readonly IReadOnlyDictionary<string, DuelEffect> Rows = new Dictionary<string, DuelEffect>
    {
        [EffectId.Of(FatalHit)]             = new(FatalHit,             Cat,               120, 250),
        [EffectId.Of(DilacerateResist)]     = new(DilacerateResist,     Stitches,          170, 190),
        [EffectId.Of(FiveHits)]             = new(FiveHits,             Strokes,          -230, 380),
        [EffectId.Of(UsefullWings)]         = new(UsefullWings,         null,                0,   0),
        [EffectId.Of(CriticalBlade)]        = new(CriticalBlade,        Glass,            -190, 330),
        [EffectId.Of(RageOfRevenge)]        = new(RageOfRevenge,        Grudge,           -200, 390),
        [EffectId.Of(PotionHeal)]           = new(PotionHeal,           Potion,           -190, 300),
        [EffectId.Of(FirstAid)]             = new(FirstAid,             Bow,                 0,  90),
        [EffectId.Of(BrokenWeapon)]         = new(BrokenWeapon,         Screw,            -200, 320),
        [EffectId.WeaponBreaks]             = new("",                   Shards,            190, 250),
        [EffectId.Of(Battousai)]            = new(Battousai,            null,                0,   0),
        [EffectId.Of(Kaioken)]              = new(Kaioken,              Pan,               270, 260),
        [EffectId.Of(TalentId.Pickaxe)]     = new(TalentId.Pickaxe,     DuelProp.Pickaxe,  210, 340),
        [EffectId.PickaxeHits]              = new("",                   Star,              110, 190, "atk2"),
        [EffectId.PickaxeHitsHard]          = new("",                   Rubies,             60, 240, "explosao_gold"),
        [EffectId.Of(Peixe)]                = new(Peixe,                Fish,              210, 340),
        [EffectId.FishHits]                 = new("",                   Splat,             100, 200, "rat_squish_1"),
        [EffectId.DomainOpens]              = new(Expansao,             null,                0,   0),
        [EffectId.Of(Titan)]                = new(Titan,                null,                0,   0),
        [EffectId.Of(Kawarimi)]             = new(Kawarimi,             null,                0,   0),
        [EffectId.Of(Fat)]                  = new(Fat,                  Pie,              -200, 330),
        [EffectId.Of(TalentId.Fighter)]     = new(TalentId.Fighter,     OneMore,          -210, 400),
        [EffectId.Of(ToughenedSkin)]        = new(ToughenedSkin,        Bricks,            150,  90),
        [EffectId.Of(ShieldSkill)]          = new(ShieldSkill,          Rosette,          -190, 380),
        [EffectId.Of(MaxDamage)]            = new(MaxDamage,            IronWeight,       -230, 150),
        [EffectId.Of(FastRegeneration)]     = new(FastRegeneration,     Pillow,           -210, 340),
        [EffectId.Of(SupernaturalStrength)] = new(SupernaturalStrength, FairBell,         -220, 370),
        [EffectId.Block]                    = new("",                   Lid,               180, 170, Word: "duel_block"),
        [EffectId.Counter]                  = new("",                   DuelProp.Counter,  200,  70, Word: "duel_counter"),
        [EffectId.Bleeding]                 = new("",                   Bleed,             150, 140),
        [EffectId.BleedingStopped]          = new("",                   Plaster,           210, 240, "pop"),
        [EffectId.Laceration]               = new("",                   Cut,                50, 170, "battousai"),
    };
}
