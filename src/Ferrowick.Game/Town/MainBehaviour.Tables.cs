namespace Ferrowick;

/// <summary>Small tables that several subjects read.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>Keys of the texts that say what unlocks a thing, by <see cref="AchievementTrigger"/>.</summary>
    public static readonly string[] achievementTriggerTexts =
    [
        "none",
        "hit_stone_trigger_type",
        "rubis_prod_trigger_type",
        "login_trigger_type",
        "day_reach_trigger_type",
        "defeat_enemies_trigger_type",
        "gold_trigger_type",
        "tear_trigger_type",
        "rebirth_trigger_type",
        "achievements_trigger_type",
        "playtime_trigger_type",
        "watch_ads_trigger_type",
        "hero_building_trigger_type",
        "rubi_trigger_type",
        "upgrades_trigger_type",
        "normal_chest_trigger_type",
        "rare_chest_trigger_type",
        "legendary_chest_trigger_type",
        "traveller_trigger_type",
        "join_world_boss_trigger_type",
        "land_trigger_type",
        "knock_door_trigger_type",
        "bar_fight_trigger_type",
        "javalilvl3_trigger_type",
        "cerberuslvl3_trigger_type",
        "nimbuslvl3_trigger_type",
        "pecopecolvl3_trigger_type",
        "charlottelvl3_trigger_type",
        "chimeralvl3_trigger_type",
        "horselvl3_trigger_type",
        "boulderlvl3_trigger_type",
        "sharklvl3_trigger_type",
        "unicornlvl3_trigger_type",
        "monarcalvl3_trigger_type",
        "dragonlvl3_trigger_type",
        "legendary_hero_trigger_type",
        "urherolvl3_trigger_type",
        "top10worldboss_trigger_type",
        "carrocalvl3_trigger_type",
        "devil_eggs_trigger_type",
        "angelic_eggs_trigger_type",
        "primordial_eggs_trigger_type",
    ];

    // Lands of the map that give more than a bonus
    public static readonly string[] landUpgradesWitchShop =
    [
        "t_bruxa_06",
        "t_bruxa_00032",
        "t_bruxa_000000158",
        "t_bruxa_000000164",
        "t_bruxa_000080",
        "t_bruxa_000000130",
        "t_bruxa_000000147",
        "t_bruxa_0000097",
    ];
    public static readonly string[] landUpgradesExpeditionLand = ["t_snow", "t_forest"];

    // Hairs, weapons, borders, titles and armors that only rewards give. They have no price, but the wardrobe must not offer them as free.
    public static readonly string[] l1 = ["Hair_26", "Hair_25", "Hair_6"];
    public static readonly string[] l2 = ["karma_lance", "blood_thooth", "zabuza", "adaga", "punho_fogo", "punho_gelo", "finger"];
    public static readonly string[] l3 = ["borda_agua", "borda_gelo", "borda_prehistoria", "borda_chifreboss", "borda_top_pvp_bar"];
    public static readonly string[] l4 = ["drunk_fighter", "vasto_lord"];
    public static readonly string[] l5 = ["levi"];

    /// <summary>The picture of each sender of letters.</summary>
    public static readonly IReadOnlyDictionary<string, string> MailBoxSenders = new Dictionary<string, string>
    {
        ["developer"] = "Images/UI/developer",
    };
}
