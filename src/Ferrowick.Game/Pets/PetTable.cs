using static Ferrowick.PetEffect;
using static Ferrowick.PetRarity;

namespace Ferrowick;

/// <summary>The pets that may come out of an egg: how rare, and what each does in a duel from level 25 and from level 50.</summary>
public static class PetTable
{
    // csharpier-ignore
    public static readonly Pet[] Rows =
    [
        new(PetId.CuteCactus,  COMUM,        ESTANCAMENTO_CHANCE,    0.01f,  HP_REGEN,               100),
        new(PetId.Worm,        COMUM,        SANGRAMENTO_CHANCE,     0.01f,  SANGRAMENTO_CHANCE,     0.03f),
        new(PetId.Jellyfish,   COMUM,        ESTANCAMENTO_CHANCE,    0.01f,  ESTANCAMENTO_CHANCE,    0.03f),
        new(PetId.Sheldon,     COMUM,        DEFENSE_CHANCE,         0.01f,  DEFENSE_CHANCE,         0.03f),
        new(PetId.Octopus,     COMUM,        HP,                     200,    HP,                     600),
        new(PetId.Baiacu,      COMUM,        HP_REGEN,               20,     HP_REGEN,               100),
        new(PetId.Appa,        COMUM,        FLEE_CHANCE,            0.01f,  FLEE_CHANCE,            0.02f),
        new(PetId.GoldenPig,   INCOMUM,      HP_REGEN,               40,     HP,                     700),
        new(PetId.Brain,       INCOMUM,      MINIMAL_DAMAGE,         10,     CRITICAL_CHANCE,        0.02f),
        new(PetId.OgreHead,    INCOMUM,      COUNTER_ATTACK_CHANCE,  0.02f,  COUNTER_ATTACK_CHANCE,  0.03f),
        new(PetId.Develing,    INCOMUM,      FLEE_CHANCE,            0.015f, CRITICAL_CHANCE,        0.02f),
        new(PetId.Cactus,      INCOMUM,      ESTANCAMENTO_CHANCE,    0.02f,  HP_REGEN,               150),
        new(PetId.Bear,        INCOMUM,      HP,                     300,    HP,                     900),
        new(PetId.Trap,        INCOMUM,      CRITICAL_CHANCE,        0.01f,  CRITICAL_DAMAGE,        0.1f),
        new(PetId.Ghasly,      EPICO,        MAXIMAL_DAMAGE,         15,     DEFENSE_CHANCE,         0.03f),
        new(PetId.StoneFire,   EPICO,        COUNTER_ATTACK_CHANCE,  0.03f,  ESTANCAMENTO_CHANCE,    0.05f),
        new(PetId.Monkey,      EPICO,        FLEE_CHANCE,            0.02f,  MAXIMAL_DAMAGE,         15),
        new(PetId.DeadBear,    EPICO,        DEFENSE_CHANCE,         0.02f,  DEFENSE_CHANCE,         0.035f),
        new(PetId.AngryBird,   EPICO,        LACERATION_CHANCE,      0.005f, LACERATION_CHANCE,      0.01f),
        new(PetId.SlimePot,    EPICO,        HP_REGEN,               60,     HP,                     1000),
        new(PetId.Unknow,      EPICO,        COUNTER_ATTACK_CHANCE,  0.02f,  LACERATION_CHANCE,      0.01f),
        new(PetId.VampCat,     MITICO,       SANGRAMENTO_CHANCE,     0.03f,  SANGRAMENTO_CHANCE,     0.05f),
        new(PetId.TreeHead,    MITICO,       HP,                     700,    DEFENSE_CHANCE,         0.05f),
        new(PetId.Charmander,  MITICO,       CRITICAL_CHANCE,        0.03f,  MAXIMAL_DAMAGE,         25),
        new(PetId.Fox,         MITICO,       FLEE_CHANCE,            0.03f,  CRITICAL_CHANCE,        0.04f),
        new(PetId.Ghost,       MITICO,       FLEE_CHANCE,            0.03f,  FLEE_CHANCE,            0.03f),
        new(PetId.Death,       MITICO,       LACERATION_CHANCE,      0.01f,  MAXIMAL_DAMAGE,         25),
        new(PetId.Umbreon,     DEMONIACO,    COUNTER_ATTACK_CHANCE,  0.05f,  MINIMAL_DAMAGE,         50),
        new(PetId.Beholder,    DEMONIACO,    CRITICAL_CHANCE,        0.04f,  CRITICAL_CHANCE,        0.06f),
        new(PetId.RedDragon,   DEMONIACO,    MAXIMAL_DAMAGE,         50,     CRITICAL_CHANCE,        0.3f),
        new(PetId.Espeon,      DIVINDADE,    DEFENSE_CHANCE,         0.05f,  FLEE_CHANCE,            0.05f),
        new(PetId.Sun,         DIVINDADE,    ESTANCAMENTO_CHANCE,    0.05f,  LACERATION_CHANCE,      0.03f),
        new(PetId.WhiteDragon, DIVINDADE,    HP,                     1500,   FLEE_CHANCE,            0.05f),
        new(PetId.Armor,       SECRET,       HP,                     2500,   MAXIMAL_DAMAGE,         100),
        new(PetId.Bestial,     SECRET,       CRITICAL_CHANCE,        0.05f,  SANGRAMENTO_CHANCE,     0.07f),
        new(PetId.Eren,        SECRET,       MAXIMAL_DAMAGE,         70,     MINIMAL_DAMAGE,         70),
        new(PetId.Samurai,     SECRET,       LACERATION_CHANCE,      0.02f,  FLEE_CHANCE,            0.07f),
        new(PetId.Cube,        ULTRA_SECRET, CRITICAL_CHANCE,        0.1f,   HP,                     5000),
    ];
}
