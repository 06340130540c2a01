/*
 * Holds the table of talents for duels and the player's own record of which are unlocked. Each
 * entry ties a name and a picture path to the moment the talent acts and to its chance. A small
 * helper builds the entries, once, when the type is initialised. The player's class hands out that
 * same table and keeps beside it a list of strings for what is unlocked, which starts empty.
 */
namespace Ferrowick;

/// <summary>When a talent acts in a duel.</summary>
public enum InnateAbilityTriggerType { ON_FATAL_DAMAGE, PASSIVE, ON_LOSE_LIFE, ON_START_TURN }

/// <summary>A talent that an odd fruit wakes. It acts in duels.</summary>
public sealed record InnateAbility(string attrName, string attrIconPath, InnateAbilityTriggerType trigger, float triggerChance)
{
    /// <summary>
    /// Put together from the name on each read, so fatal_hit gives fatal_hit_desc, and renaming a
    /// row changes this text with it.
    /// </summary>
    public string attrDesc => attrName + "_desc";

    /// <summary>
    /// Puts the shared folder before the picture's name. A row that gives no more is passive with
    /// chance 1; first_aid names a trigger and keeps the 1, while kaioken also passes 0.15.
    /// </summary>
    static InnateAbility Row(string name, string picture, InnateAbilityTriggerType trigger = InnateAbilityTriggerType.PASSIVE, float chance = 1) =>
        new(name, "Images/UI/HabilidadesInatas/" + picture, trigger, chance);

    public static readonly InnateAbility[] Rows =
    [
        Row("fatal_hit",             "reflexo felino", InnateAbilityTriggerType.ON_FATAL_DAMAGE),
        Row("supernatural_strength", "forca sobrenatural"),
        Row("dilacerate_resist",     "sobrevivente"),
        Row("fighter",               "determinacao"),
        Row("fat",                   "gordura extra"),
        Row("toughened_skin",        "pele endurecida"),
        Row("potion_heal",           "pocao de emergencia", InnateAbilityTriggerType.ON_LOSE_LIFE),
        Row("five_hits",             "combo devastador"),
        Row("fast_regeneration",     "regen avancada"),
        Row("shield_skill",          "pericia com escudo"),
        Row("usefull_wings",         "burst wing"),
        Row("critical_blade",        "lamina do acogueiro"),
        Row("rage_of_revenge",       "furia crescente"),
        Row("broken_weapon",         "interromper turno",   InnateAbilityTriggerType.ON_START_TURN, 0.15f),
        Row("battousai",             "batousai",            InnateAbilityTriggerType.ON_START_TURN, 0.15f),
        Row("first_aid",             "primeiro socorros",   InnateAbilityTriggerType.ON_START_TURN),
        Row("kaioken",               "kaioken",             InnateAbilityTriggerType.ON_START_TURN, 0.15f),
        Row("max_damage",            "dano maximo aumento", InnateAbilityTriggerType.ON_START_TURN),
        Row("pickaxe",               "minerador",           InnateAbilityTriggerType.ON_START_TURN, 0.15f),
        Row("peixe",                 "peixe podre",         InnateAbilityTriggerType.ON_START_TURN, 0.15f),
        Row("expansao",              "expansao de dominio", InnateAbilityTriggerType.ON_START_TURN, 0.15f),
        Row("titan",                 "eren jaeger",         InnateAbilityTriggerType.ON_START_TURN, 0.15f),
        Row("kawarimi",              "jutsu substituicao"),
    ];
}

/// <summary>The talents that the player has woken.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>
    /// Returns the shared array itself, not a copy, so its order is that of the rows above.
    /// </summary>
    public static IReadOnlyList<InnateAbility> innateAbilities => InnateAbility.Rows;
    public List<string> unlockedInnateAbilities { get; set; } = [];
    public bool CheckNewSkillAlert { get; set; }                // one of them is new
}
