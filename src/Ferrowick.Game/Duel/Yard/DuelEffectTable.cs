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
        ["fatal_hit_Anim"]             = new(FatalHit,             Cat,               120, 250),
        ["dilacerate_resist_Anim"]     = new(DilacerateResist,     Stitches,          170, 190),
        ["five_hits_Anim"]             = new(FiveHits,             Strokes,          -230, 380),
        ["usefull_wings_Anim"]         = new(UsefullWings,         null,                0,   0),
        ["critical_blade_Anim"]        = new(CriticalBlade,        Glass,            -190, 330),
        ["rage_of_revenge_Anim"]       = new(RageOfRevenge,        Grudge,           -200, 390),
        ["potion_heal_Anim"]           = new(PotionHeal,           Potion,           -190, 300),
        ["first_aid_Anim"]             = new(FirstAid,             Bow,                 0,  90),
        ["broken_weapon_Anim"]         = new(BrokenWeapon,         Screw,            -200, 320),
        ["brokenWeapon_Anim"]          = new("",                   Shards,            190, 250),
        ["battousai_Anim"]             = new(Battousai,            null,                0,   0),
        ["kaioken_Anim"]               = new(Kaioken,              Pan,               270, 260),
        ["pickaxe_Anim"]               = new(TalentId.Pickaxe,     DuelProp.Pickaxe,  210, 340),
        ["pickaxeHit_Anim"]            = new("",                   Star,              110, 190, "atk2"),
        ["pickaxeHitFatal_Anim"]       = new("",                   Rubies,             60, 240, "explosao_gold"),
        ["peixe_Anim"]                 = new(Peixe,                Fish,              210, 340),
        ["peixeHit_Anim"]              = new("",                   Splat,             100, 200, "rat_squish_1"),
        ["expansaoDominio_Anim"]       = new(Expansao,             null,                0,   0),
        ["titan_Anim"]                 = new(Titan,                null,                0,   0),
        ["kawarimi_Anim"]              = new(Kawarimi,             null,                0,   0),
        ["fat_Anim"]                   = new(Fat,                  Pie,              -200, 330),
        ["fighter_Anim"]               = new(TalentId.Fighter,     OneMore,          -210, 400),
        ["toughened_skin_Anim"]        = new(ToughenedSkin,        Bricks,            150,  90),
        ["shield_skill_Anim"]          = new(ShieldSkill,          Rosette,          -190, 380),
        ["max_damage_Anim"]            = new(MaxDamage,            IronWeight,       -230, 150),
        ["fast_regeneration_Anim"]     = new(FastRegeneration,     Pillow,           -210, 340),
        ["supernatural_strength_Anim"] = new(SupernaturalStrength, FairBell,         -220, 370),
        ["block"]                      = new("",                   Lid,               180, 170, Word: "duel_block"),
        ["counter"]                    = new("",                   DuelProp.Counter,  200,  70, Word: "duel_counter"),
        ["bleedAnim"]                  = new("",                   Bleed,             150, 140),
        ["bleedResistAnim"]            = new("",                   Plaster,           210, 240, "pop"),
        ["lacerationAnim"]             = new("",                   Cut,                50, 170, "battousai"),
    };
}
