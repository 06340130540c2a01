namespace Ferrowick;

// What the player can wear, and the words that it adds to his line of the cast. Saves and other players hold the positions: never reorder, only add.

public sealed record Hair(string hairTag, string words);
public sealed record CustomizationColor(string colorTag, string words);
public sealed record Armor(string armorTag, string words);
public sealed record Weapon(string weaponTag, string words);
public sealed record Wing(string wingTag, string words);

/// <summary>How the player's fighter dresses at his level, unless his owner has chosen himself.</summary>
public sealed record PlayerEvolution(string evolutionName, int reachLevelMin, int reachLevelMax, string armor, string weapon)
{
    public bool Fit() => Hub.HeroCount("player") is var level && reachLevelMin <= level && level <= reachLevelMax;
}

public static class LookTables
{
    /// <summary>The first is his, the sixteenth hers, until somebody chooses.</summary>
    public static readonly Hair[] hairs =
    [
        new("Hair_1",  "short"),
        new("Hair_2",  "swept"),
        new("Hair_3",  "tuft"),
        new("Hair_4",  "spiky"),
        new("Hair_5",  "mohawk"),
        new("Hair_6",  "spiky laurel"),
        new("Hair_7",  "swept moustache"),
        new("Hair_8",  "burns short"),
        new("Hair_9",  "short goatee"),
        new("Hair_10", "curls goatee"),
        new("Hair_11", "mohawk burns"),
        new("Hair_12", "tuft moustache"),
        new("Hair_13", "short big"),
        new("Hair_14", "swept wise"),
        new("Hair_15", "curls"),
        new("Hair_16", "long"),
        new("Hair_17", "bob"),
        new("Hair_18", "braids"),
        new("Hair_19", "bun"),
        new("Hair_20", "long laurel"),
        new("Hair_21", "curls frill"),
        new("Hair_22", "long tuft"),
        new("Hair_23", "bob bandana"),
        new("Hair_24", "braids crest"),
        new("Hair_25", "long horns"),
        new("Hair_26", "curls halo"),
    ];

    public static readonly CustomizationColor[] hairColors =
    [
        new("Red",   "hair:ruby,orange,tear"),
        new("Blue",  "hair:navy,tear,gold"),
        new("Green", "hair:leaf,moss,gold"),
        new("Loiro", "hair:gold,straw,ruby"),
        new("Black", "hair:black,plum,ruby"),
        new("White", "hair:white,grey,tear"),
    ];

    public static readonly CustomizationColor[] bodyColor =
    [
        new("Pele1", "skin:s4"),
        new("Pele2", "skin:s1"),
        new("Pele3", "skin:s2"),
        new("Pele4", "skin:s3"),
        new("Pele5", "skin:s5"),
        new("Pele6", "skin:s6"),
        new("Pele7", "skin:s7"),
        new("Pele8", "skin:s8"),
    ];

    public static readonly Armor[] allArmors =
    [
        new("armor_0",   "tunic:parchment,wood"),           // a plain shirt counts as none
        new("armor_1",   "rags:moss,wood"),
        new("armor_2",   "tunic:rust,wood"),
        new("armor_3",   "tunic:teal,wood"),
        new("armor_4",   "coat:violet,gold"),
        new("armor_5",   "plate:wood,moss"),
        new("armor_6",   "plate:stone,tear"),
        new("armor_7",   "coat:navy,gold"),
        new("armor_8",   "coat:ruby,wood"),
        new("armor_9",   "plate:tear"),
        new("armor_10",  "robe:teal,gold"),
        new("armor_11",  "fur:brown,stone"),
        new("armor_12",  "plate:ruby,gold"),
        new("armor_13",  "plate:night,violet cape.hero"),
        new("akatsuki",  "cloak:teal coat:teal,gold"),
        new("artorias",  "plate:straw,rust cape.hero"),
        new("asta",      "coat:orange,white"),
        new("gojo",      "fur:violet,straw"),
        new("kenshin",   "robe:moss,gold"),
        new("levi",      "cloak:rose coat:parchment,violet"),
        new("maid",      "maid:navy,white"),
        new("manigold",  "plate:rose,white cape.king:violet"),
    ];

    public static readonly Weapon[] weapons =
    [
        new("pau",             "club"),
        new("espada",          "sword"),
        new("longsword",       "greatsword"),
        new("gold_sword",      "metal:gold sword"),
        new("legendary_sword", "metal:ruby sword"),
        new("sword_black",     "metal:black sword"),
        new("sword_fire",      "metal:orange sword"),
        new("sword_ice",       "metal:tear sword"),
        new("sword_icefire",   "metal:violet sword"),
        new("sword_dark",      "metal:night sword"),
        new("club",            "hammer"),
        new("candy",           "wand:rose,white"),
        new("water",           "catch"),
        new("necromancer_1",   "staff:leaf"),
        new("devourer_1",      "axe"),
        new("devourer_2",      "metal:ruby greataxe"),
        new("death_knight_1",  "metal:violet axe"),
        new("death_knight_2",  "metal:night axe"),
        new("necromancer_2",   "staff:violet"),
        new("dark_dick",       "metal:black club"),
        new("karma_lance",     "metal:gold spear"),
        new("asta",            "greataxe"),
        new("blood_thooth",    "metal:ruby dagger"),
        new("ur_sword",        "metal:violet dagger"),
        new("le_sword",        "metal:gold dagger"),
        new("candle",          "candle"),
        new("bush",            "flower"),
        new("happiness",       "redballoon"),
        new("icecream",        "icecream"),
        new("scythe_1",        "scythe"),
        new("scythe_2",        "metal:violet scythe"),
        new("katana",          "umbrella:teal,gold"),
        new("staff",           "staff"),
        new("jesus",           "crook"),
        new("saber_white",     "quill:white,gold"),
        new("saber_red",       "pennant:rose,white"),
        new("zabuza",          "pan"),
        new("adaga",           "scissors"),
        new("punho_fogo",      "fireball"),
        new("punho_gelo",      "snowball"),
        new("finger",          "foamhand"),
    ];

    /// <summary>The first is none.</summary>
    public static readonly Wing[] wings =
    [
        new("",                 ""),
        new("skeleton_wings",   "wings.bat:bone,stone"),
        new("ice_wings",        "wings.fairy:tear,white"),
        new("golden_wings",     "wings.angel:gold"),
        new("reddragon_wings",  "wings.bat:ruby,orange"),
        new("bluedragon_wings", "wings.bat:navy,tear"),
        new("leaf_wings",       "wings.fairy:leaf,moss"),
    ];

    public static readonly IReadOnlyDictionary<string, string> mounts = new Dictionary<string, string>
    {
        ["ancient_dragon"] = "mount.wyrm:ruby,gold",
        ["cerberus"]       = "mount.cerberus:black,ruby",
        ["monarch"]        = "mount.nightmare:night,violet",
        ["pecopeco"]       = "mount.hen:white,ruby",
        ["nimbus"]         = "mount.cloud:white,tear",
        ["shark"]          = "mount.shark:tear,wood",
        ["unicorn"]        = "mount.unicorn:white,rose",
        ["boulder"]        = "mount.boulder:stone,moss",
        ["chimera"]        = "mount.lionback:orange,rust",
        ["charlotte"]      = "mount.sow:rose,violet",
        ["javali"]         = "mount.boar:brown,ruby",
        ["princes_horse"]  = "mount.horse:parchment,ruby",
        ["carroca"]        = "mount.cart:wood,ruby",
    };

    public static readonly PlayerEvolution[] playerEvolutions =
    [
        new("PlayerEvolutions/1",      0,            9, "tunic:teal,wood",                                                                 "umbrella:violet,gold"),
        new("PlayerEvolutions/2",     10,           24, "cap:tear tunic:tear,white",                                                       "broom"),
        new("PlayerEvolutions/3",     25,           49, "coat:moss,wood basket",                                                           "foamhand:ruby,white"),
        new("PlayerEvolutions/4",     50,           99, "bowler:ruby coat:ruby,wood",                                                      "mug"),
        new("PlayerEvolutions/5",    100,          149, "feather:rust,gold coat:rust,gold",                                                "lute:rust,gold"),
        new("PlayerEvolutions/6",    150,          199, "goggles overalls:wood,tear sack",                                                 "hammer"),
        new("PlayerEvolutions/7",    200,          299, "crest:tear plate:steel,tear",                                                     "spear off.shield:tear,white"),
        new("PlayerEvolutions/8",    300,          399, "knight:steel,navy plate:navy,gold",                                               "club off.shield:navy,gold"),
        new("PlayerEvolutions/9",    400,          499, "tricorn:leaf,gold coat:leaf,gold cape.hero",                                      "metal:gold sword"),
        new("PlayerEvolutions/10",   500,          599, "laurel:gold plate:ruby,gold cape.hero",                                           "sword off.shield:ruby,gold"),
        new("PlayerEvolutions/11",   600,          699, "horned:steel,violet plate:violet,gold cape.hero",                                 "greatsword:violet"),
        new("PlayerEvolutions/12",   700,          799, "storm:stone,gold robe:navy,gold cape.hero",                                       "trident"),
        new("PlayerEvolutions/13",   800,          899, "wingcap:gold plate:gold,white cape.king:navy",                                    "pennant:ruby,gold off.shield:gold,navy"),
        new("PlayerEvolutions/14",   900,          999, "chef king:ruby,white",                                                            "metal:gold ladle:gold off.shield:white,gold"),
        new("PlayerEvolutions/15",  1000, int.MaxValue, "hat.nestling:white,orange plate:gold,gold cape.king:ruby charm.sparks:gold",      "metal:gold greatsword:gold"),
    ];

    /// <summary>The words of a hair, an armor or a weapon, by its tag.</summary>
    public static string? Words(string tag) =>
        Array.Find(hairs, hair => hair.hairTag == tag)?.words ?? Array.Find(weapons, weapon => weapon.weaponTag == tag)?.words ?? Array.Find(allArmors, armor => armor.armorTag == tag)?.words;
}
