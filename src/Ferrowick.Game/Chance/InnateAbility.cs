using static Ferrowick.InnateAbilityTriggerType;

namespace Ferrowick;

/// <summary>When a talent acts in a duel.</summary>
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
        new(TalentId.FatalHit,             "reflexo felino",         ON_FATAL_DAMAGE),
        new(TalentId.SupernaturalStrength, "forca sobrenatural",     PASSIVE),
        new(TalentId.DilacerateResist,     "sobrevivente",           PASSIVE),
        new(TalentId.Fighter,              "determinacao",           PASSIVE),
        new(TalentId.Fat,                  "gordura extra",          PASSIVE),
        new(TalentId.ToughenedSkin,        "pele endurecida",        PASSIVE),
        new(TalentId.PotionHeal,           "pocao de emergencia",    ON_LOSE_LIFE),
        new(TalentId.FiveHits,             "combo devastador",       PASSIVE),
        new(TalentId.FastRegeneration,     "regen avancada",         PASSIVE),
        new(TalentId.ShieldSkill,          "pericia com escudo",     PASSIVE),
        new(TalentId.UsefullWings,         "burst wing",             PASSIVE),
        new(TalentId.CriticalBlade,        "lamina do acogueiro",    PASSIVE),
        new(TalentId.RageOfRevenge,        "furia crescente",        PASSIVE),
        new(TalentId.BrokenWeapon,         "interromper turno",      ON_START_TURN, 0.15f),
        new(TalentId.Battousai,            "batousai",               ON_START_TURN, 0.15f),
        new(TalentId.FirstAid,             "primeiro socorros",      ON_START_TURN),
        new(TalentId.Kaioken,              "kaioken",                ON_START_TURN, 0.15f),
        new(TalentId.MaxDamage,            "dano maximo aumento",    ON_START_TURN),
        new(TalentId.Pickaxe,              "minerador",              ON_START_TURN, 0.15f),
        new(TalentId.Peixe,                "peixe podre",            ON_START_TURN, 0.15f),
        new(TalentId.Expansao,             "expansao de dominio",    ON_START_TURN, 0.15f),
        new(TalentId.Titan,                "eren jaeger",            ON_START_TURN, 0.15f),
        new(TalentId.Kawarimi,             "jutsu substituicao",     PASSIVE),
    ];
}
