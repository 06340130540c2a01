namespace Ferrowick;

/// <summary>The 38 packs. Their ids stand in saves and letters and keep their spelling.</summary>
static class PackTable
{
    // The stolen treasures are the same in all three regions.
    const string Stolen1 = "gold 500, bau_lendario 1, bau_raro 1, bau_normal 1";
    const string Stolen1Feast = "gold 250, bau_lendario 1, bau_raro 1, bau_normal 1";
    const string Stolen2 = "bau_lendario 3";
    const string Stolen2Feast = "bau_lendario 1";
    const string Stolen4 = "gold 10000, fragmento_ur 100, fragmento_sr 200, fragmento_r 250, fragment_n 500";
    const string Stolen4Feast = "gold 5000, fragmento_ur 50, fragmento_sr 100, fragmento_r 125, fragment_n 250";

    // csharpier-ignore
    public static readonly Pack[] Rows =
    [
        new("remove_ads",              "remove_ads_ios",              120, "remove_ads 1") { Once = true },
        new("small_coins",             "small_coins_ios",               5, "gold 80")      { Feast = "gold 40" },
        new("medium_coins",            "medium_coins_ios",             10, "gold 450")     { Feast = "gold 225" },
        new("large_coins",             "large_coins_ios",              40, "gold 2000")    { Feast = "gold 1000" },
        new("huge_coins",              "huge_coins_ios",              110, "gold 6000")    { Feast = "gold 3000" },
        new("giant_coins",             "giant_coins_ios",             190, "gold 12000")   { Feast = "gold 6000" },
        new("hiding_treasure",         "new_hiding_treasure_ios",     600, "gold 50000, devil_fruit 1, primordial_egg 1, fragmento_ur 100") { Feast = "gold 25000, fragmento_ur 50" },
        new("stolen_treasure_1",       "stolen_treasure_1_ios",         2, Stolen1) { Feast = Stolen1Feast },
        new("stolen_treasure_4",       "stolen_treasure_4_ios",       400, Stolen4) { Feast = Stolen4Feast },
        new("dark_treasure_1",         "dark_treasure_1_ios",           2, "horn 500, bau_lendario 1, bau_raro 1, bau_normal 1") { Feast = "horn 250, bau_lendario 1, bau_raro 1, bau_normal 1" },
        new("dark_treasure_2",         "dark_treasure_2_ios",           8, "horn 2500, shark 20") { FirstContents = "horn 5000, shark 20", Feast = "horn 1250, shark 10" },
        new("stolen_treasure_2",       "stolen_treasure_2_ios",         8, Stolen2) { Feast = Stolen2Feast },
        new("stolen_treasure_3",       "stolen_treasure_3_ios",       140, "gold 3000") { FirstContents = "gold 2000, remove_ads 1", Feast = "gold 500" },
        new("growth_pack",             "growth_pack",                 120, "") { Once = true },
        new("champion_treasure_1",     "champion_treasure_1_ios_new",   2, "gold 500, fragmento_sr 10, fragmento_r 10, fragment_n 10") { Feast = "gold 250, fragmento_sr 5, fragmento_r 5, fragment_n 5" },
        new("champion_treasure_2",     "champion_treasure_2_ios_new",   8, "gold 2000, fragmento_ur 10, fragmento_sr 20, fragmento_r 30, fragment_n 40") { Feast = "gold 1000, fragmento_ur 5, fragmento_sr 10, fragmento_r 15, fragment_n 20" },
        new("champion_treasure_3",     "champion_treasure_3_ios_new", 120, "gold 5000, ice_wings 20") { Feast = "gold 2500, fragmento_ur 5" },
        new("champion_treasure_4",     "champion_treasure_4_ios_new", 250, "gold 10000, fragmento_ur 200")
        {
            FirstContents = "gold 20000, Hair_6 1, free_name 1, devil_fruit 1", Feast = "gold 5000, fragmento_ur 100", FirstFeast = "gold 5000",
        },
        new("bundle_jutsu_1",          "bundle_jutsu_1_ios",          120, "jutsu_amaterasu 1, jutsu_kage 1") { Once = true, FirstContents = "jutsu_amaterasu 1, jutsu_kage 1, gold 1000", Feast = "gold 250" },
        new("jutsu_amaterasu",         "jutsu_amaterasu_ios",          50, "jutsu_amaterasu 1") { Once = true },
        new("jutsu_kage",              "jutsu_kage_ios",               50, "jutsu_kage 1") { Once = true },
        new("golden_wings_pack",       "golden_wings_pack_ios",       120, "gold 750, golden_wings 1") { Once = true },
        new("growth_forest",           "growth_forest_ios",           120, "") { Once = true },
        new("growth_snow",             "growth_snow_ios",             120, "") { Once = true },
        new("daily_pack_1",            "daily_pack_1_ios",              2, "gold 80, fragmento_r 10, fragment_n 20") { Feast = "gold 40, fragmento_r 5, fragment_n 10" },
        new("daily_pack_2",            "daily_pack_2_ios",              5, "gold 450, bau_lendario 1, bau_raro 1, bau_normal 1") { FirstContentsIos = "gold 900, bau_lendario 1, bau_raro 1, bau_normal 1", Feast = "gold 224, bau_lendario 1, bau_raro 1, bau_normal 1" },
        new("daily_pack_3",            "daily_pack_3_ios",             10, "gold 800, orb_comum 50, orb_incomum 30, orb_epico 25, orb_mitico 15") { Feast = "gold 400, orb_comum 25, orb_incomum 15, orb_epico 13, orb_mitico 8" },
        new("weekly_pack_1",           "weeklyy_pack_1_ios",           10, "horn 3000, bau_lendario 5") { Feast = "horn 1500, bau_lendario 3" },
        new("weekly_pack_2",           "weeklyy_pack_2_ios",          120, "gold 2000, fragmento_sr 40, fragmento_ur 20") { Feast = "gold 1000, fragmento_sr 20, fragmento_ur 10" },
        new("weekly_pack_3",           "weeklyy_pack_3_ios",          120, "gold 4000, orb_epico 100, orb_mitico 60, orb_divino 20, orb_demoniaco 20") { Feast = "gold 2000, orb_epico 50, orb_mitico 30, orb_divino 10, orb_demoniaco 10" },
        new("mountly_pack_1",          "mountly_pack_1_ios",          120, "gold 12000, fragmento_sr 300, fragmento_ur 100") { Feast = "gold 6000, fragmento_sr 150, fragmento_ur 50" },
        new("mountly_pack_2",          "mountly_pack_2_ios",          500, "gold 24000, primordial_egg 1, orb_comum 375, orb_incomum 300, orb_epico 250, orb_mitico 175, orb_divino 50, orb_demoniaco 50")
        {
            Feast = "gold 12000, orb_comum 188, orb_incomum 150, orb_epico 125, orb_mitico 88, orb_divino 25, orb_demoniaco 25",
        },
        new("stolen_treasure_1_forest", "stolen_treasure_1_forest_ios",  2, Stolen1) { Feast = Stolen1Feast },
        new("stolen_treasure_2_forest", "stolen_treasure_2_forest_ios",  8, Stolen2) { Feast = Stolen2Feast },
        new("stolen_treasure_1_snow",   "stolen_treasure_1_snow_ios",    2, Stolen1) { Feast = Stolen1Feast },
        new("stolen_treasure_2_snow",   "stolen_treasure_2_snow_ios",    8, Stolen2) { Feast = Stolen2Feast },
        new("stolen_treasure_4_snow",   "stolen_treasure_4_snow_ios",  400, Stolen4) { Feast = Stolen4Feast },
        new("stolen_treasure_4_forest", "stolen_treasure_4_forest_ios", 400, Stolen4) { Feast = Stolen4Feast },
    ];
}
