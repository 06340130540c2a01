using static Ferrowick.PetEffect;
using static Ferrowick.PetRarity;

namespace Ferrowick;

/// <summary>The pets that may come out of an egg: how rare, and what each does in a duel from level 25 and from level 50.</summary>
public static class PetTable
{
    // csharpier-ignore
    public static readonly Pet[] Rows =
    [
        new("CuteCactus", COMUM,        ESTANCAMENTO_CHANCE,    0.01f,  HP_REGEN,               100),
        new("Worm",       COMUM,        SANGRAMENTO_CHANCE,     0.01f,  SANGRAMENTO_CHANCE,     0.03f),
        new("Jellyfish",  COMUM,        ESTANCAMENTO_CHANCE,    0.01f,  ESTANCAMENTO_CHANCE,    0.03f),
        new("Sheldon",    COMUM,        DEFENSE_CHANCE,         0.01f,  DEFENSE_CHANCE,         0.03f),
        new("Octopus",    COMUM,        HP,                     200,    HP,                     600),
        new("Baiacu",     COMUM,        HP_REGEN,               20,     HP_REGEN,               100),
        new("Appa",       COMUM,        FLEE_CHANCE,            0.01f,  FLEE_CHANCE,            0.02f),
        new("GoldenPig",  INCOMUM,      HP_REGEN,               40,     HP,                     700),
        new("Brain",      INCOMUM,      MINIMAL_DAMAGE,         10,     CRITICAL_CHANCE,        0.02f),
        new("OgreHead",   INCOMUM,      COUNTER_ATTACK_CHANCE,  0.02f,  COUNTER_ATTACK_CHANCE,  0.03f),
        new("Develing",   INCOMUM,      FLEE_CHANCE,            0.015f, CRITICAL_CHANCE,        0.02f),
        new("Cactus",     INCOMUM,      ESTANCAMENTO_CHANCE,    0.02f,  HP_REGEN,               150),
        new("Bear",       INCOMUM,      HP,                     300,    HP,                     900),
        new("Trap",       INCOMUM,      CRITICAL_CHANCE,        0.01f,  CRITICAL_DAMAGE,        0.1f),
        new("Ghasly",     EPICO,        MAXIMAL_DAMAGE,         15,     DEFENSE_CHANCE,         0.03f),
        new("StoneFire",  EPICO,        COUNTER_ATTACK_CHANCE,  0.03f,  ESTANCAMENTO_CHANCE,    0.05f),
        new("Monkey",     EPICO,        FLEE_CHANCE,            0.02f,  MAXIMAL_DAMAGE,         15),
        new("DeadBear",   EPICO,        DEFENSE_CHANCE,         0.02f,  DEFENSE_CHANCE,         0.035f),
        new("AngryBird",  EPICO,        LACERATION_CHANCE,      0.005f, LACERATION_CHANCE,      0.01f),
        new("SlimePot",   EPICO,        HP_REGEN,               60,     HP,                     1000),
        new("Unknow",     EPICO,        COUNTER_ATTACK_CHANCE,  0.02f,  LACERATION_CHANCE,      0.01f),
        new("VampCat",    MITICO,       SANGRAMENTO_CHANCE,     0.03f,  SANGRAMENTO_CHANCE,     0.05f),
        new("TreeHead",   MITICO,       HP,                     700,    DEFENSE_CHANCE,         0.05f),
        new("Charmander", MITICO,       CRITICAL_CHANCE,        0.03f,  MAXIMAL_DAMAGE,         25),
        new("Fox",        MITICO,       FLEE_CHANCE,            0.03f,  CRITICAL_CHANCE,        0.04f),
        new("Ghost",      MITICO,       FLEE_CHANCE,            0.03f,  FLEE_CHANCE,            0.03f),
        new("Death",      MITICO,       LACERATION_CHANCE,      0.01f,  MAXIMAL_DAMAGE,         25),
        new("Umbreon",    DEMONIACO,    COUNTER_ATTACK_CHANCE,  0.05f,  MINIMAL_DAMAGE,         50),
        new("Beholder",   DEMONIACO,    CRITICAL_CHANCE,        0.04f,  CRITICAL_CHANCE,        0.06f),
        new("RedDragon",  DEMONIACO,    MAXIMAL_DAMAGE,         50,     CRITICAL_CHANCE,        0.3f),
        new("Espeon",     DIVINDADE,    DEFENSE_CHANCE,         0.05f,  FLEE_CHANCE,            0.05f),
        new("Sun",        DIVINDADE,    ESTANCAMENTO_CHANCE,    0.05f,  LACERATION_CHANCE,      0.03f),
        new("WhiteDragon",DIVINDADE,    HP,                     1500,   FLEE_CHANCE,            0.05f),
        new("Armor",      SECRET,       HP,                     2500,   MAXIMAL_DAMAGE,         100),
        new("Bestial",    SECRET,       CRITICAL_CHANCE,        0.05f,  SANGRAMENTO_CHANCE,     0.07f),
        new("Eren",       SECRET,       MAXIMAL_DAMAGE,         70,     MINIMAL_DAMAGE,         70),
        new("Samurai",    SECRET,       LACERATION_CHANCE,      0.02f,  FLEE_CHANCE,            0.07f),
        new("Cube",       ULTRA_SECRET, CRITICAL_CHANCE,        0.1f,   HP,                     5000),
    ];
}
