/*
 * Holds the fixed table of innate talents, pairing each talent's name with an icon name and a
 * trigger chance. Rows is built once and shared, and a row that gives no chance gets 1, while
 * several set 0.15. The description name and the icon path are not stored but put together from
 * the row's values at each read, so a new talent needs only a new row.
 */
namespace Ferrowick;

/// <summary>A talent for duels that only an odd fruit gives.</summary>
public sealed record InnateAbility(string attrName, string Icon, float triggerChance = 1)
{
    /// <summary>
    /// Follows attrName by its suffix alone, so changing a talent's name also changes the name
    /// under which its description is sought.
    /// </summary>
    public string attrDesc => attrName + "_desc";
    /// <summary>
    /// Icon goes in unchanged, spaces included and without an extension: "reflexo felino" gives
    /// "Images/UI/HabilidadesInatas/reflexo felino".
    /// </summary>
    public string attrIconPath => "Images/UI/HabilidadesInatas/" + Icon;

    // csharpier-ignore
    public static readonly InnateAbility[] Rows =
    [
        new(TalentId.FatalHit,             "reflexo felino"),
        new(TalentId.SupernaturalStrength, "forca sobrenatural"),
        new(TalentId.DilacerateResist,     "sobrevivente"),
        new(TalentId.Fighter,              "determinacao"),
        new(TalentId.Fat,                  "gordura extra"),
        new(TalentId.ToughenedSkin,        "pele endurecida"),
        new(TalentId.PotionHeal,           "pocao de emergencia"),
        new(TalentId.FiveHits,             "combo devastador"),
        new(TalentId.FastRegeneration,     "regen avancada"),
        new(TalentId.ShieldSkill,          "pericia com escudo"),
        new(TalentId.UsefullWings,         "burst wing"),
        new(TalentId.CriticalBlade,        "lamina do acogueiro"),
        new(TalentId.RageOfRevenge,        "furia crescente"),
        new(TalentId.BrokenWeapon,         "interromper turno",      0.15f),
        new(TalentId.Battousai,            "batousai",               0.15f),
        new(TalentId.FirstAid,             "primeiro socorros"),
        new(TalentId.Kaioken,              "kaioken",                0.15f),
        new(TalentId.MaxDamage,            "dano maximo aumento"),
        new(TalentId.Pickaxe,              "minerador",              0.15f),
        new(TalentId.Peixe,                "peixe podre",            0.15f),
        new(TalentId.Expansao,             "expansao de dominio",    0.15f),
        new(TalentId.Titan,                "eren jaeger",            0.15f),
        new(TalentId.Kawarimi,             "jutsu substituicao"),
    ];
}
