namespace Ferrowick;

/// <summary>The keys of a duellist's attributes in <see cref="FighterTable"/>. The bar's boosts are saved under them.</summary>
public static class DuelAttr
{
    public const string Hp = "hp";
    public const string HpRegen = "hp_regen";
    public const string Damage = "damage";
    public const string Defense = "defense";
    public const string Flee = "flee";
    public const string CriticalChance = "critical_chance";
    public const string CriticalDamage = "critical_damage";
    public const string CounterAtk = "counter_atk";
    public const string Laceration = "laceration";
    public const string Bleed = "bleed";
    public const string BleedResist = "bleed_resist";
}
