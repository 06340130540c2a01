/*
 * Maps what the player has chosen, or the level he has reached, to the words that draw his figure.
 * The stored choices of skin, hair, armor and weapon are positions, which MainBehaviour.Worn uses
 * as an index into the table that All returns, while ownership is checked by the row's name, so
 * both a row's place and its name carry meaning. Wings are found by tag, and a stage by level,
 * through PlayerEvolution.Fit. The tables of Cosmetic rows pass through Of, which marks them with
 * the kind that Wear later switches on. The arrays are built once and shared by all readers.
 */
using static Ferrowick.AchievementTrigger;
using static Ferrowick.BuyType;

namespace Ferrowick;

/// <param name="words">what the wings add to the recipe of the wearer's figure</param>
public sealed record Wing(string wingTag, string words);

/// <summary>A stage of the player's fighter: a range of levels, and what he wears there unless the player chooses an outfit.</summary>
public sealed record PlayerEvolution(string evolutionName, int reachLevelMin, int reachLevelMax, string hat, string armor, string weapon)
{
    /// <summary>
    /// Key of the text that names the stage's weapon, which LookPrice.ShowOutfitOfLevel translates:
    /// "PlayerEvolutions/7" gives "PlayerEvolutions/7/weapon". The weapon parameter is no
    /// substitute, because it holds recipe words such as "spear off.shield:tear,white". The panel
    /// also uses evolutionName itself as the key of the stage's name, so changing it in the table
    /// calls for new texts under both keys. The value is computed at each read and takes no part in
    /// the record's equality.
    /// </summary>
    public string WeaponName => evolutionName + "/weapon";

    /// <summary>
    /// Both ends of the range count, so level 49 fits the third stage (25 to 49) and level 50 the
    /// fourth. The var pattern matches whatever it is given and serves to read the level once for
    /// both comparisons. CheckEvolution takes the first stage that fits, so the ranges in
    /// playerEvolutions must join without gap or overlap: in a gap the fighter would keep his old
    /// stage, and in an overlap the earlier row would win. The last row ends at int.MaxValue to
    /// leave no level above it uncovered. NextEvolution looks only at reachLevelMin and relies on
    /// the rows being in ascending order.
    /// </summary>
    public bool Fit() => Hub.HeroCount("player") is var level && reachLevelMin <= level && level <= reachLevelMax;
}

/// <summary>
/// What the player can wear, and the words that each look adds to the recipe of his figure.
/// Saves and other players' records hold positions in these tables, so rows may only be added at the end.
/// </summary>
public static partial class LookTables
{
    // The positions of the hairs that the two gender buttons put on.
    public const int FirstMaleHair = 0;
    /// <summary>
    /// Positions count from 0 while the names count from 1, so 15 is the row "Hair_16" with the
    /// words "long", and 0 is "Hair_1". Nothing ties these numbers to the table: a row inserted or
    /// removed before position 15 would make the constant point at a different hair without any
    /// error, just as it would shift the hair stored for a player. Both hairs are also listed in
    /// MainBehaviour.freeHairs, which fills an empty list of owned hairs. If either constant is
    /// moved, the new row should be one of those free hairs too, or the button would put on a hair
    /// that has to be obtained first.
    /// </summary>
    public const int FirstFemaleHair = 15;

    /// <summary>What a figure without armor wears.</summary>
    public const string PlainShirt = "tunic:parchment,wood";

    // csharpier-ignore
    public static readonly Cosmetic[] hairs = Of(CustomItemType.HAIR_STYLE,
    [
        new("Hair_1",  "short"),
        new("Hair_2",  "swept"),
        new("Hair_3",  "tuft"),
        new("Hair_4",  "spiky",            COIN, 0, DAY_REACH, 50),
        new("Hair_5",  "mohawk"),
        new("Hair_6",  "spiky laurel"),
        new("Hair_7",  "swept moustache",  COIN, 300),
        new("Hair_8",  "burns short"),
        new("Hair_9",  "short goatee"),
        new("Hair_10", "curls goatee"),
        new("Hair_11", "mohawk burns",     COIN, 450),
        new("Hair_12", "tuft moustache"),
        new("Hair_13", "short big",        COIN, 0, REBIRTHS, 5),
        new("Hair_14", "swept wise",       COIN, 600),
        new("Hair_15", "curls"),
        new("Hair_16", "long"),
        new("Hair_17", "bob"),
        new("Hair_18", "braids"),
        new("Hair_19", "bun"),
        new("Hair_20", "long laurel",      COIN, 900),
        new("Hair_21", "curls frill",      COIN, 0, TOUCHES, 10_000),
        new("Hair_22", "long tuft"),
        new("Hair_23", "bob bandana",      COIN, 500),
        new("Hair_24", "braids crest",     COIN, 750),
        new("Hair_25", "long horns"),
        new("Hair_26", "curls halo"),
    ]);

    // csharpier-ignore
    public static readonly Cosmetic[] hairColors = Of(CustomItemType.HAIR_COLOR,
    [
        new("Red",   "hair:ruby,orange,tear"),
        new("Blue",  "hair:navy,tear,gold"),
        new("Green", "hair:leaf,moss,gold"),
        new("Loiro", "hair:gold,straw,ruby"),
        new("Black", "hair:black,plum,ruby"),
        new("White", "hair:white,grey,tear"),
    ]);

    // csharpier-ignore
    public static readonly Cosmetic[] bodyColor = Of(CustomItemType.SKIN_COLOR,
    [
        new("Pele1", "skin:s4"),
        new("Pele2", "skin:s1"),
        new("Pele3", "skin:s2"),
        new("Pele4", "skin:s3"),
        new("Pele5", "skin:s5"),
        new("Pele6", "skin:s6"),
        new("Pele7", "skin:s7"),
        new("Pele8", "skin:s8"),
    ]);

    // csharpier-ignore
    public static readonly Cosmetic[] allArmors = Of(CustomItemType.ARMOR_SKIN,
    [
        new("armor_0",   PlainShirt),
        new("armor_1",   "rags:moss,wood"),
        new("armor_2",   "sweater:orange,parchment"),
        new("armor_3",   "overalls:wood,tear"),
        new("armor_4",   "suit:violet,gold"),
        new("armor_5",   "shorts:leaf,white"),
        new("armor_6",   "plate:stone,moss"),
        new("armor_7",   "coat:navy,gold"),
        new("armor_8",   "poncho:moss,gold"),
        new("armor_9",   "plate:tear"),
        new("armor_10",  "robe:teal,gold"),
        new("armor_11",  "fur:brown,stone"),
        new("armor_12",  "plate:ruby,gold"),
        new("armor_13",  "plate:night,violet cape.hero"),
        new("akatsuki",  "cloak:teal coat:teal,gold",        COIN, 3000, CPEarned: 300),
        new("artorias",  "plate:straw,rust cape.hero",       COIN, 2750, CPEarned: 300),
        new("asta",      "suit:black,white",                 COIN, 2666, CPEarned: 300),
        new("gojo",      "fur:violet,straw",                 COIN, 3500, CPEarned: 300),
        new("kenshin",   "bathrobe:tear,white",              COIN, 2500, CPEarned: 300),
        new("levi",      "cloak:rose coat:parchment,violet", CPEarned: 300),
        new("maid",      "maid:navy,white",                  COIN, 2600, CPEarned: 300),
        new("manigold",  "king:ruby,white",                  COIN, 4000, CPEarned: 300),
    ]);

    // csharpier-ignore
    public static readonly Cosmetic[] weapons = Of(CustomItemType.WEAPON_SKIN,
    [
        new("pau",             "club"),
        new("espada",          "sword"),
        new("longsword",       "greatsword"),
        new("gold_sword",      "gildedsword"),
        new("legendary_sword", "rubysword"),
        new("sword_black",     "coalsword"),
        new("sword_fire",      "warmsword"),
        new("sword_ice",       "coldsword"),
        new("sword_icefire",   "lukewarmsword"),
        new("sword_dark",      "nightsword"),
        new("club",            "hammer"),
        new("candy",           "wand:rose,white"),
        new("water",           "catch"),
        new("necromancer_1",   "staff:leaf"),
        new("devourer_1",      "axe",                  FRAGMENT_N, 600, CPEarned: 100),
        new("devourer_2",      "metal:ruby greataxe",  FRAGMENT_R, 500, CPEarned: 100),
        new("death_knight_1",  "metal:violet axe",     FRAGMENT_SR, 400, CPEarned: 100),
        new("death_knight_2",  "metal:night axe",      FRAGMENT_UR, 200, CPEarned: 100),
        new("necromancer_2",   "staff:violet"),
        new("dark_dick",       "bigbone",              BOSS_HORN, 100, CPEarned: 100),
        new("karma_lance",     "metal:gold spear",     CPEarned: 100),
        new("asta",            "greataxe",             COIN, 1500, CPEarned: 100),
        new("blood_thooth",    "metal:ruby dagger",    CPEarned: 100),
        new("ur_sword",        "metal:violet dagger",  COIN, 0, HAS_UR_HERO_LVL3, 1, CPEarned: 100),
        new("le_sword",        "metal:gold dagger",    COIN, 0, HAS_LEGENDARY_HERO, 1, CPEarned: 100),
        new("candle",          "candle",               COIN, 0, PLAYTIME, 86_400, CPEarned: 100),
        new("bush",            "flower",               COIN, 600, CPEarned: 100),
        new("happiness",       "redballoon",           COIN, 0, DAYS_LOGIN, 30, CPEarned: 100),
        new("icecream",        "icecream",             COIN, 700, CPEarned: 100),
        new("scythe_1",        "scythe",               BOSS_HORN, 300, CPEarned: 100),
        new("scythe_2",        "metal:violet scythe",  BOSS_HORN, 900, CPEarned: 100),
        new("katana",          "umbrella:teal,gold",   COIN, 1200, CPEarned: 100),
        new("staff",           "staff",                TEAR, 5000, CPEarned: 100),
        new("jesus",           "crook",                TEAR, 20_000, CPEarned: 100),
        new("saber_white",     "quill:white,gold",     COIN, 2000, CPEarned: 100),
        new("saber_red",       "pennant:rose,white",   COIN, 2000, CPEarned: 100),
        new("zabuza",          "pan",                  CPEarned: 100),
        new("adaga",           "scissors",             CPEarned: 100),
        new("punho_fogo",      "fireball",             CPEarned: 100),
        new("punho_gelo",      "snowball",             CPEarned: 100),
        new("finger",          "foamhand",             CPEarned: 100),
    ]);

    /// <summary>The first row stands for no wings.</summary>
    // csharpier-ignore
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

    // csharpier-ignore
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

    // csharpier-ignore
    public static readonly PlayerEvolution[] playerEvolutions =
    [
        new("PlayerEvolutions/1",      0,            9, "",                          "tunic:teal,wood",                                  "umbrella:violet,gold"),
        new("PlayerEvolutions/2",     10,           24, "cap:tear",                  "tunic:tear,white",                                 "broom"),
        new("PlayerEvolutions/3",     25,           49, "",                          "coat:moss,wood basket",                            "foamhand:ruby,white"),
        new("PlayerEvolutions/4",     50,           99, "bowler:ruby",               "coat:ruby,wood",                                   "mug"),
        new("PlayerEvolutions/5",    100,          149, "feather:rust,gold",         "coat:rust,gold",                                   "lute:rust,gold"),
        new("PlayerEvolutions/6",    150,          199, "goggles",                   "overalls:wood,tear sack",                          "hammer"),
        new("PlayerEvolutions/7",    200,          299, "crest:tear",                "plate:steel,tear",                                 "spear off.shield:tear,white"),
        new("PlayerEvolutions/8",    300,          399, "knight:steel,navy",         "plate:navy,gold",                                  "club off.shield:navy,gold"),
        new("PlayerEvolutions/9",    400,          499, "tricorn:leaf,gold",         "coat:leaf,gold cape.hero",                         "metal:gold sword"),
        new("PlayerEvolutions/10",   500,          599, "laurel:gold",               "plate:ruby,gold cape.hero",                        "sword off.shield:ruby,gold"),
        new("PlayerEvolutions/11",   600,          699, "horned:steel,violet",       "plate:violet,gold cape.hero",                      "greatsword:violet"),
        new("PlayerEvolutions/12",   700,          799, "storm:stone,gold",          "robe:navy,gold cape.hero",                         "trident"),
        new("PlayerEvolutions/13",   800,          899, "wingcap:gold",              "plate:gold,white cape.king:navy",                  "pennant:ruby,gold off.shield:gold,navy"),
        new("PlayerEvolutions/14",   900,          999, "chef",                      "king:ruby,white",                                  "metal:gold ladle:gold off.shield:white,gold"),
        new("PlayerEvolutions/15",  1000, int.MaxValue, "hat.nestling:white,orange", "plate:gold,gold cape.king:ruby charm.sparks:gold", "metal:gold greatsword:gold"),
    ];

    /// <summary>The words of a hair, an armor or a weapon, by its tag.</summary>
    public static string Words(string tag) => hairs.Concat(weapons).Concat(allArmors).First(look => look.name == tag).words;

    /// <summary>
    /// Returns the shared array itself and not a copy, so a caller that sorted or changed it would
    /// change the look of everyone who holds a position in it. Worn indexes the result: a stored
    /// weapon of 3 gives "gold_sword", a negative armor or weapon is raised to 0, and a position
    /// past the end throws. Its fallback to the first row also needs the tables to be non-empty.
    /// The last arm takes BACKGROUNDS and any kind not named above it, so a new kind would quietly
    /// get the backgrounds. MainBehaviour.Owned ends the same way, and the two have to be extended
    /// together, along with Worn and Wear.
    /// </summary>
    public static Cosmetic[] All(CustomItemType kind) =>
        kind switch
        {
            CustomItemType.SKIN_COLOR => bodyColor,
            CustomItemType.HAIR_COLOR => hairColors,
            CustomItemType.HAIR_STYLE => hairs,
            CustomItemType.ARMOR_SKIN => allArmors,
            CustomItemType.WEAPON_SKIN => weapons,
            CustomItemType.BORDER => borders,
            CustomItemType.TITLES => allTitles,
            _ => allBackgrounds,
        };

    /// <summary>
    /// Copies each row with its kind filled in, so that the rows in the tables need not repeat it.
    /// Order and length stay as written, which keeps a row's place in the source equal to the
    /// position that is stored. The kind is needed because a name alone can be ambiguous: "asta" is
    /// both an armor and a weapon, and Wear decides by kind whether to set armor or weapon. A table
    /// built without this call would keep whatever kind its rows start with, and Wear could change
    /// the wrong choice. The method reads no static field, so it does not depend on the order in
    /// which the tables are initialised.
    /// </summary>
    static Cosmetic[] Of(CustomItemType kind, Cosmetic[] rows) => [.. rows.Select(row => row with { kind = kind })];
}
