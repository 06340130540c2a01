using static Ferrowick.Rarity;

namespace Ferrowick;

/// <summary>The 55 heroes in the order in which they are offered. <see cref="HeroForms"/> makes their 220 forms.</summary>
public static class HeroTable
{
    /// <param name="Locked">he is not sold for rubies: chests, rewards and lands unlock him</param>
    /// <param name="Cost">the price of the first level</param>
    /// <param name="Strenght">the damage of a hit; this and the next three hold one value for each of 0 to 3 stars, or one for all</param>
    /// <param name="AtkSpeed">seconds between two hits</param>
    /// <param name="CriticalChance">in percent</param>
    /// <param name="CriticalPower">how many times its usual damage a critical hit deals</param>
    public sealed record Row(
        string Key,
        Rarity Rarity,
        bool Locked,
        string Cost,
        int[] Strenght,
        float[] AtkSpeed,
        int[] CriticalChance,
        int[] CriticalPower,
        string? Avatar = null,
        string? Top = null,
        string? Battle = null,
        string? Text = null
    );

    // csharpier-ignore
    public static readonly Row[] Rows =
    [
        new("player",          NORMAL,     false,                     "0", [   20],                      [   4f],                      [15],             [ 2]),
        new("mendigo",         NORMAL,     false,                     "5", [    5,    55,   227,   455], [ 4.5f,  3.8f,  3.2f,  2.5f], [ 2, 11, 22, 30], [ 2,  3,  4,  5], "0010_mendigo",    "0009_mendigo 1",         "mendigo"),
        new("ladrao",          NORMAL,     false,                 "40000", [    3,    52,   226,   452], [ 3.5f,  2.9f,  2.2f,  1.5f], [ 7, 12, 23, 31], [ 2,  3,  4,  5], "0011_ladrao",     "0008_ladrao 1",          "ladrao"),
        new("fazendeiro",      NORMAL,     false,                "480000", [    8,    58,   229,   458], [ 3.8f,  3.2f,  2.5f,  1.8f], [ 5, 10, 20, 30], [ 2,  3,  4,  5], "0012_fazendeiro", "0007_fazendeiro 1",      "fazendeiro"),
        new("vaca",            NORMAL,     false,               "5760000", [   11,    67,   233,   467], [   5f,  4.2f,  3.6f,    3f], [ 1,  8, 16, 26], [ 2,  3,  4,  5], "0009_vaca",       "0006_vaca 1",            "vaca"),
        new("pescador",        RARO,       false,             "994560000", [   19,   119,   359,   719], [ 3.5f,  2.8f,  2.2f,  1.5f], [17, 27, 38, 47], [ 2,  3,  4,  5], "0007_pescador",   "0010_pescador",          "pescador"),
        new("mago",            RARO,       false,           "97843200000", [   20,   120,   360,   720], [3.75f,    3f,  2.5f, 1.75f], [20, 39, 47, 56], [ 2,  3,  4,  5], "0006_mago",       "0005_mago 1",            "sapo"),
        new("lenhador",        RARO,       false,        "10867200000000", [   25,   125,   362,   725], [3.24f, 2.64f,  1.9f, 1.24f], [21, 41, 58, 65], [ 2,  3,  4,  5], "0005_lenhador",   "0004_lenhador 1",        "lenhador"),
        new("cagado",          SUPER_RARO, false,      "2513040000000000", [   44,   244,   622,  1244], [ 3.1f,  2.6f,  1.8f,  1.1f], [34, 48, 68, 78], [ 2,  3,  4,  5], "0003_cavaleiro",  "0003_guerreiro 1",       "heroicagadi"),
        new("tartaruga",       SUPER_RARO, false,    "836842320000000000", [   41,   241,   620,  1241], [3.15f, 2.65f,  1.9f, 1.15f], [38, 54, 66, 78], [ 2,  3,  4,  5], "0002_tartaruga",  "0001_tartaruga-fudida",  "tartaruga"),
        new("anjo",            ULTRA_RARO, false, "836348389680000000000", [  483,   483,  2241,  4483], [   2f,    2f,  1.5f,    1f], [45, 65, 77, 85], [ 3,  3,  4,  5], "0000_anjo1",      "0000_anjo1",             "anjo1"),
        new("andarilho",       NORMAL,     true,                      "0", [    9,    29,   264,   529], [ 4.5f, 3.75f,  3.1f,  2.5f], [10, 17, 26, 35], [ 2,  3,  4,  5]),
        new("vaso",            NORMAL,     true,                      "0", [   15,    35,   267,   535], [   6f,  5.7f,  5.3f,    5f], [14, 24, 31, 39], [ 2,  3,  4,  5]),
        new("duelista",        NORMAL,     true,                      "0", [    9,    39,   269,   539], [ 3.5f,  2.8f,  2.1f,  1.5f], [ 5, 12, 19, 29], [ 2,  3,  4,  5]),
        new("prisioneiro",     NORMAL,     true,                      "0", [   13,    39,   269,   539], [ 4.5f,  3.6f,  3.2f,  2.5f], [ 5, 19, 29, 39], [ 2,  3,  4,  5]),
        new("gato",            NORMAL,     true,                      "0", [    5,    25,   262,   525], [ 3.1f,  2.5f,  1.9f,  1.1f], [ 3,  8, 15, 28], [ 2,  3,  4,  5]),
        new("peixe",           NORMAL,     true,                      "0", [   11,    31,   265,   531], [ 4.1f,  3.8f,  3.1f,  2.1f], [ 5, 11, 23, 34], [ 2,  3,  4,  5]),
        new("troll",           NORMAL,     true,                      "0", [    6,    26,   263,   526], [ 3.6f,  2.7f,  2.1f,  1.3f], [ 1,  5,  9, 17], [ 2,  3,  4,  5]),
        new("cacador",         NORMAL,     true,                      "0", [   14,    34,   267,   534], [   4f,  3.3f,  2.9f,    2f], [ 9, 19, 29, 39], [ 2,  3,  4,  5]),
        new("ogro",            RARO,       true,                      "0", [   30,   130,   415,   830], [ 3.8f,  3.3f,  2.8f,  2.2f], [19, 27, 36, 46], [ 2,  3,  4,  5]),
        new("mordomo",         RARO,       true,                      "0", [   22,   122,   411,   822], [ 3.3f,  2.7f,  2.1f,  1.3f], [20, 32, 46, 66], [ 2,  3,  4,  5]),
        new("buda",            RARO,       true,                      "0", [   35,   135,   417,   835], [ 3.7f,    3f,  2.3f,  1.7f], [22, 42, 56, 70], [ 2,  3,  4,  5]),
        new("zoro",            RARO,       true,                      "0", [   22,   100,   400,   800], [ 2.8f,  2.2f,  1.8f,  0.8f], [20, 40, 60, 80], [ 2,  3,  4,  5]),
        new("dorime",          RARO,       true,                      "0", [   19,   119,   409,   819], [ 2.5f,  1.9f,  1.5f,  0.7f], [26, 36, 46, 56], [ 2,  3,  4,  5]),
        new("raphaela",        RARO,       true,                      "0", [   29,   179,   439,   879], [3.05f,  2.7f, 2.05f, 1.05f], [35, 42, 57, 66], [ 2,  3,  4,  5]),
        new("gata",            SUPER_RARO, true,                      "0", [   49,   249,   624,  1249], [ 3.3f, 2.79f, 2.15f,  1.3f], [35, 42, 67, 66], [ 2,  3,  4,  5]),
        new("sucubus",         SUPER_RARO, true,                      "0", [   53,   253,   626,  1253], [2.95f,  2.3f, 1.95f, 0.95f], [40, 60, 70, 80], [ 2,  3,  4,  5]),
        new("anaoaventureiro", SUPER_RARO, true,                      "0", [   60,   260,   630,  1260], [ 3.5f, 2.78f, 2.31f,  1.5f], [31, 53, 67, 79], [ 2,  3,  4,  5]),
        new("cacto",           SUPER_RARO, true,                      "0", [   55,   255,   627,  1255], [3.81f, 3.22f, 2.67f, 1.81f], [36, 57, 69, 83], [ 2,  3,  4,  5]),
        new("juggermon",       ULTRA_RARO, true,                      "0", [ 1320,  1320,  2660,  5320], [2.65f, 2.65f, 1.95f,  1.1f], [59, 59, 68, 75], [ 3,  3,  4,  5]),
        new("mimic",           ULTRA_RARO, true,                      "0", [ 1159,  1159,  2579,  5159], [1.75f, 1.75f, 1.25f,  0.6f], [55, 55, 62, 70], [ 3,  3,  4,  5]),
        new("gon",             ULTRA_RARO, true,                      "0", [  999,   999,  1999,  3999], [2.72f, 2.72f, 2.12f, 1.22f], [48, 48, 65, 77], [ 3,  3,  4,  5]),
        new("meruem",          LENDARIO,   true,                      "0", [ 8199],                      [ 1.5f],                      [70],             [10]),
        new("deuscosmos",      LENDARIO,   true,                      "0", [ 7999],                      [   2f],                      [76],             [15]),
        new("babyorc",         NORMAL,     true,                      "0", [    2,    30,   184,   510], [ 3.5f,  2.5f,  1.9f,  1.3f], [ 2,  8, 18, 26], [ 2,  3,  4,  5]),
        new("adao",            RARO,       true,                      "0", [   18,   180,   389,   709], [ 3.1f,  2.6f,  1.8f,  1.3f], [20, 29, 34, 40], [ 2,  3,  4,  5]),
        new("morte",           SUPER_RARO, true,                      "0", [   80,   354,   800,  1700], [3.95f, 3.45f, 2.45f, 2.25f], [29, 32, 38, 47], [ 2,  3,  4,  5]),
        new("saton",           ULTRA_RARO, true,                      "0", [  879,   879,  1980,  5340], [3.52f, 3.52f, 3.02f, 2.02f], [43, 43, 55, 65], [ 2,  3,  4,  5], Avatar: "0006_saton1", Battle: "saton1"),
        new("igris",           LENDARIO,   true,                      "0", [ 9100],                      [1.75f],                      [40],             [20]),
        new("filhorei",        NORMAL,     true,                      "0", [    4,    28,   260,   433], [ 4.6f,  3.9f,  3.1f,  2.3f], [ 2,  9, 15, 23], [ 2,  3,  4,  5]),
        new("saitama",         NORMAL,     true,                      "0", [   12,    35,   300,   654], [ 4.1f,  3.5f,  2.5f,  2.1f], [ 6, 12, 22, 33], [ 2,  3,  4,  5]),
        new("cenoura",         RARO,       true,                      "0", [   25,   145,   453,   986], [3.02f, 3.02f,  2.3f,  1.8f], [22, 30, 39, 64], [ 2,  3,  4,  5]),
        new("primomimic",      SUPER_RARO, true,                      "0", [   68,   400,   900,  1543], [3.53f, 2.73f, 1.73f, 1.05f], [40, 55, 60, 75], [ 2,  3,  4,  5]),
        new("reidemonio",      ULTRA_RARO, true,                      "0", [ 1069,  1069,  2366,  6666], [3.22f, 3.22f, 2.22f, 1.66f], [60, 60, 66, 77], [ 3,  3,  4,  5], Avatar: "0006_reidemonio1", Battle: "reidemonio1", Text: "reidemonio1"),
        new("frieren",         LENDARIO,   true,                      "0", [ 9212],                      [ 1.3f],                      [30],             [21]),
        new("galinha",         NORMAL,     true,                      "0", [    1,    11,    99,   199], [   2f,  1.8f,  1.6f,  1.3f], [ 2,  4,  8, 13], [ 2,  3,  4,  5]),
        new("humunculus",      NORMAL,     true,                      "0", [    9,    30,   254,   432], [ 4.5f,  3.3f,  2.8f,  2.1f], [ 2,  3,  4,  5], [ 8, 17, 27, 36]),
        new("mestre",          RARO,       true,                      "0", [   23,    43,   356,   756], [ 3.2f,  2.9f,  2.6f,  2.6f], [10, 19, 27, 32], [ 2,  3,  4,  5]),
        new("tubarao",         SUPER_RARO, true,                      "0", [   65,   432,   981,  1657], [ 3.4f,    3f,  2.5f,    2f], [35, 55, 63, 76], [ 2,  3,  4,  5]),
        new("sabedoria",       ULTRA_RARO, true,                      "0", [  888,   888,  2222,  5555], [   3f,    3f,  2.2f, 1.55f], [55, 55, 66, 88], [ 2,  3,  4,  5], Battle: "sabedoria1", Text: "sabedoria1"),
        new("overlord",        LENDARIO,   true,                      "0", [12000],                      [ 1.3f],                      [45],             [15]),
        new("noob",            NORMAL,     true,                      "0", [    4,    32,   194,   530], [ 3.7f,  2.7f,  2.1f,  1.5f], [ 2,  8, 18, 26], [ 2,  3,  4,  5]),
        new("pargelenis",      RARO,       true,                      "0", [   26,    45,   366,   576], [ 3.4f,  3.1f,  2.8f,  2.8f], [11, 20, 28, 33], [ 3,  4,  5,  6]),
        new("maeesqueleto",    SUPER_RARO, true,                      "0", [   44,   251,   630,  1441], [3.35f, 3.85f,  2.1f, 1.35f], [34, 52, 63, 74], [ 2,  3,  4,  5]),
        new("filhopescador",   SUPER_RARO, true,                      "0", [   50,   354,   633,  1267], [ 3.1f,  2.9f, 2.45f, 1.95f], [17, 31, 40, 49], [ 2,  3,  4,  5]),
    ];
}
