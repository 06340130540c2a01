using static Ferrowick.InnateAbilityTriggerType;

namespace Ferrowick;

/// <summary>When a talent acts in a duel. Numbers stand in tables: never reorder.</summary>
public enum InnateAbilityTriggerType
{
    ON_FATAL_DAMAGE,
    PASSIVE,
    ON_LOSE_LIFE,
    ON_START_TURN,
}

/// <summary>A talent for duels that only an odd fruit gives.</summary>
public sealed record InnateAbility(string attrName, string Icon, InnateAbilityTriggerType trigger, float triggerChance = 1)
{
    public string attrDesc => attrName + "_desc";
    public string attrIconPath => "Images/UI/HabilidadesInatas/" + Icon;

    // csharpier-ignore
    public static readonly InnateAbility[] Rows =
    [
        new("fatal_hit",              "reflexo felino",         ON_FATAL_DAMAGE),
        new("supernatural_strength",  "forca sobrenatural",     PASSIVE),
        new("dilacerate_resist",      "sobrevivente",           PASSIVE),
        new("fighter",                "determinacao",           PASSIVE),
        new("fat",                    "gordura extra",          PASSIVE),
        new("toughened_skin",         "pele endurecida",        PASSIVE),
        new("potion_heal",            "pocao de emergencia",    ON_LOSE_LIFE),
        new("five_hits",              "combo devastador",       PASSIVE),
        new("fast_regeneration",      "regen avancada",         PASSIVE),
        new("shield_skill",           "pericia com escudo",     PASSIVE),
        new("usefull_wings",          "burst wing",             PASSIVE),
        new("critical_blade",         "lamina do acogueiro",    PASSIVE),
        new("rage_of_revenge",        "furia crescente",        PASSIVE),
        new("broken_weapon",          "interromper turno",      ON_START_TURN, 0.15f),
        new("battousai",              "batousai",               ON_START_TURN, 0.15f),
        new("first_aid",              "primeiro socorros",      ON_START_TURN),
        new("kaioken",                "kaioken",                ON_START_TURN, 0.15f),
        new("max_damage",             "dano maximo aumento",    ON_START_TURN),
        new("pickaxe",                "minerador",              ON_START_TURN, 0.15f),
        new("peixe",                  "peixe podre",            ON_START_TURN, 0.15f),
        new("expansao",               "expansao de dominio",    ON_START_TURN, 0.15f),
        new("titan",                  "eren jaeger",            ON_START_TURN, 0.15f),
        new("kawarimi",               "jutsu substituicao",     PASSIVE),
    ];
}
