namespace Ferrowick;

/// <summary>The 31 buildings in the order in which they are offered. <see cref="BuildingForms"/> makes their 82 forms.</summary>
public static class BuildingTable
{
    /// <param name="Evolve1">the level that the second form needs</param>
    /// <param name="Evolve2">the level that the third form needs, or 0 if there is none</param>
    /// <param name="Condition">what the third form needs besides</param>
    /// <param name="Yield1">how many times more the second form yields</param>
    /// <param name="Power2">the combat power of the third form</param>
    /// <param name="Cost">the price of the first level</param>
    /// <param name="Rubies">the rubies per second of one level</param>
    public sealed record Row(string Key, int Evolve1, int Evolve2, string Condition, int Yield1, int Power2, string Cost, string Rubies);

    // csharpier-ignore
    public static readonly Row[] Rows =
    [
        new("anao",            1000,    0, "",                         0,   0, "25",                                                                                                             "0"),
        new("javali",           150,  500, "gift;isqueiro",           10,  15, "100",                                                                                                            "1"),
        new("bebado",           175,  625, "gift;coroa",              10,  30, "2800",                                                                                                           "20"),
        new("bardo",            200,    0, "",                        10,   0, "33600",                                                                                                          "300"),
        new("pedra",            225,  875, "gift;britadeira",         10,  60, "840000",                                                                                                         "3000"),
        new("velinha",          250, 1000, "gift;agulha",             10,  75, "29400000",                                                                                                       "20000"),
        new("bonfire",          275, 1125, "gift;dinamite",           10,  90, "1470000000",                                                                                                     "288000"),
        new("padre",            300, 1250, "gift;cruz",               10, 105, "110000000000",                                                                                                   "4000000"),
        new("helga",            325, 1375, "gift;cruz",               10, 120, "11000000000000",                                                                                                 "55615111"),
        new("guarda",           350, 1500, "gift;videogame",          10, 135, "1377000000000000",                                                                                               "773297298"),
        new("ferreiro",         375,    0, "",                        10,   0, "260000000000000000",                                                                                             "10752308283"),
        new("merda",            400,    0, "",                        10,   0, "97000000000000000000",                                                                                           "149505452804"),
        new("nautilus",         425, 1875, "gift;motoserra",          10, 150, "439000000000000000000",                                                                                          "2078798359990"),
        new("cachorro",         450,    0, "",                        10,   0, "39819856057879884726272",                                                                                        "28904648934961"),
        new("rainhabanho",      475, 2125, "achievement;calcinha",    10, 210, "3611892793781943789420544",                                                                                      "401904651366118"),
        new("carrasco",         500, 2250, "gift;algema",             10, 175, "327619706480388666457849856",                                                                                    "5588282672253587"),
        new("quimera",          525, 2375, "gift;camisinha",          10, 185, "297170147797023790798638940160",                                                                                 "77702268731835392"),
        new("sereia",           550, 2500, "gift;motoserra",          10, 200, "26955062529790532529951824936960",                                                                               "1080411088732520832"),
        new("garotasdemonio",   575, 2625, "gift;tesoura",            10, 225, "2444981103826049703443147637391360",                                                                             "15022574497595750400"),
        new("minhoca",          600, 2750, "gift;fogao",              10, 240, "221774020797009185068659859773194240",                                                                           "208881366444105498624"),
        new("dragaodormindo",   700,    0, "",                        10,   0, "20116194854637811777705454479899361280",                                                                         "2904390672486920880128"),
        new("alquimista",       800,    0, "",                        10,   0, "402298073725774699345906895996059648000",                                                                        "290345099357306644070400"),
        new("mercador",         900,    0, "",                        10,   0, "54732652930391647447560961208137600204800",                                                                      "4035796881066562263449600"),
        new("cova",            1000, 3250, "gift;bonecavoodoo",       10, 300, "6619002161048697095074575598022657520435200",                                                                    "56097576646825220243456000"),
        new("orcsarado",       1100,    0, "",                        10,   0, "750429370008896076917194678475394920742912000",                                                                  "779756315390870618426572800"),
        new("tresolhos",       1200,    0, "",                        10,   0, "81676732631768254805226852660841669701559910400",                                                                "10838612783933102315536384000"),
        new("coruja",          1400, 3625, "gift;britadeira",        100, 255, "864275959131827745853778133773816316930388131840388000",                                                         "108386127839331023155363840004345"),
        new("viajantecosmico", 1600, 3750, "gift;agulha",            100, 360, "895883765637220361829770249754355277489068887244877489068000",                                                   "779756315390870618426572800963453247754"),
        new("calice",          1800,    0, "",                       100,   0, "9141373973620787034827493043326679649330953935912963266796493326679000",                                         "403579688106656226344960045657866434545643553"),
        new("pe",              2000, 4000, "gift;capacete",         1000, 390, "92124735489711716463703914246420155698765132799672320391424642015569876513270391000",                            "108386127839331023155363840004345234324234324234423"),
        new("criador",         2500, 4125, "gift;telescopio",      10000, 405, "91912848598085381504362476937887535204753335173628559360391424642015569876513270391424642015569876513270391000", "919128485980853815043624769378875352047533351736285593603914246"),
    ];
}
