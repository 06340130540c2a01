/*
 * Supplies the rows from which the player's border, title and background are picked, with the
 * price, condition and combat power that go with some of them. LookTables.All hands a table out by
 * kind, and MainBehaviour.Worn searches it for the stored name. When no row has that name Worn
 * takes the first row, so the first row of a table is its default and has to match NoOrnament or
 * DefaultBackground. The names also link a row to the player's lists of owned looks, so a renamed
 * row is no longer found there. The tables are filled once, through Of, when the class is
 * initialised.
 */
using static Ferrowick.AchievementTrigger;
using static Ferrowick.BuyType;

namespace Ferrowick;

/// <summary>The ornaments of the player's profile: borders, titles and backgrounds. Saves hold them by name.</summary>
public static partial class LookTables
{
    // csharpier-ignore
    public static readonly Cosmetic[] borders = Of(CustomItemType.BORDER,
    [
        new("none"),
        new("borda_top_pvp_bar",         "border-crown",    CPEarned: 15),
        new("borda_top1_world_boss_pvp", "border-champion", COIN, 0, ACHIEVEMENTS, 792, 15),
        new("borda_100_batalhas_pvp",    "border-fist-1",   COIN, 0, BAR_BATTLE, 100, 15),
        new("borda_300_batalhas_pvp",    "border-fist-2",   COIN, 0, BAR_BATTLE, 200, 15),
        new("borda_500_batalhas_pvp",    "border-fist-3",   COIN, 0, BAR_BATTLE, 300, 15),
        new("borda_bebida",              "border-mug",      COIN, 0, BAR_BATTLE, 500, 15),
        new("borda_lendario",            "border-star",     COIN, 0, HAS_LEGENDARY_HERO, 3, 15),
        new("borda_ur",                  "border-gem",      COIN, 0, HAS_UR_HERO_LVL3, 1, 15),
        new("borda_correntes",           "border-chain",    COIN, 0, DAY_REACH, 1000, 15),
        new("borda_agua",                "border-wave",     COIN, CPEarned: 15),
        new("borda_gelo",                "border-ice",      COIN, CPEarned: 15),
        new("borda_prehistoria",         "border-bone",     COIN, CPEarned: 15),
        new("borda_chifreboss",          "border-horn",     COIN, CPEarned: 15),
        new("borda_cavalo",              "border-rocking",  COIN, 0, HAS_HORSE_LVL3, 0, 15),
        new("borda_cerberus",            "border-cerberus", COIN, 0, HAS_CERBERUS_LVL3, 0, 15),
        new("borda_charlotte",           "border-sow",      COIN, 0, HAS_CHARLOTTE_LVL3, 0, 15),
        new("borda_dragao1",             "border-dragon",   COIN, 0, HAS_DRAGON_LVL3, 0, 15),
        new("borda_dragao2",             "border-drake",    COIN, 0, HAS_DRAGON_LVL3, 0, 15),
        new("borda_javali",              "border-boar",     COIN, 0, HAS_JAVALI_LVL3, 0, 15),
        new("borda_monarca1",            "border-night",    COIN, 0, HAS_MONARCA_LVL3, 0, 15),
        new("borda_monarca2",            "border-shadow",   COIN, 0, HAS_MONARCA_LVL3, 0, 15),
        new("borda_nuvem",               "border-cloud",    COIN, 0, HAS_NIMBUS_LVL3, 0, 15),
        new("borda_pecopeco",            "border-hen",      COIN, 0, HAS_PECOPECO_LVL3, 0, 15),
        new("borda_pedrona",             "border-boulder",  COIN, 0, HAS_BOULDER_LVL3, 0, 15),
        new("borda_chimera",             "border-chimera",  COIN, 0, HAS_CHIMERA_LVL3, 0, 15),
        new("borda_tubarao",             "border-shark",    COIN, 0, HAS_SHARK_LVL3, 0, 15),
        new("borda_unicornio",           "border-unicorn",  COIN, 0, HAS_UNICORN_LVL3, 0, 15),
        new("borda_titancarroca",        "border-cart",     COIN, 0, HAS_CARROCA_LVL3, 0, 15),
        new("borda_wb_top_10",           "border-podium",   COIN, 0, TOP_10_WORLD_BOSS, 0, 15),
    ]);

    /// <summary>
    /// The rows give only a name, and the rest is left to the defaults of Cosmetic. "none" has to
    /// stay first: title starts as an empty string and, unlike borda, has no setter that turns it
    /// into NoOrnament. Worn then finds no row called "" and falls back to position 0, which is
    /// "none". With another row in front, a player without a title would be shown wearing that one.
    /// </summary>
    public static readonly Cosmetic[] allTitles = Of(CustomItemType.TITLES, [new("none"), new("drunk_fighter"), new("vasto_lord")]);

    // csharpier-ignore
    public static readonly Cosmetic[] allBackgrounds = Of(CustomItemType.BACKGROUNDS,
    [
        new("background_arena",            "land 0 0 0 0"),
        new("background_cidade_destruida", "Art/ruins"),
        new("background_forest",           "land 1 0 0 0"),
        new("background_neve",             "land 2 0 0 0"),
    ]);
}
