namespace Ferrowick;

/// <summary>The ids of the talents, as saves and other players' records hold them.</summary>
public static class TalentId
{
    public const string FatalHit = "fatal_hit";
    public const string SupernaturalStrength = "supernatural_strength";
    public const string DilacerateResist = "dilacerate_resist";
    public const string Fighter = "fighter";
    public const string Fat = "fat";
    public const string ToughenedSkin = "toughened_skin";
    public const string PotionHeal = "potion_heal";
    public const string FiveHits = "five_hits";
    public const string FastRegeneration = "fast_regeneration";
    public const string ShieldSkill = "shield_skill";
    public const string UsefullWings = "usefull_wings";
    public const string CriticalBlade = "critical_blade";
    public const string RageOfRevenge = "rage_of_revenge";
    public const string BrokenWeapon = "broken_weapon";
    public const string Battousai = "battousai";
    public const string FirstAid = "first_aid";
    public const string Kaioken = "kaioken";
    public const string MaxDamage = "max_damage";
    public const string Pickaxe = "pickaxe";
    public const string Peixe = "peixe";
    public const string Expansao = "expansao";
    public const string Titan = "titan";
    public const string Kawarimi = "kawarimi";
}
