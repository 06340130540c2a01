namespace Ferrowick;

/// <summary>
/// An achievement of the game platform. A desktop has no such platform, so they are kept on this machine and listed in the options.
/// </summary>
/// <param name="Id">the name under which the rules report it</param>
/// <param name="Goal">replaces the word "value" in its text</param>
public sealed record Milestone(string Id, string Icon, string Key, string Goal = "")
{
    // csharpier-ignore
    public static readonly Milestone[] Rows =
    [
        new("achievement_10000_rubies",         "ruby",             "milestone_thousands"),
        new("achievement_million_rubies",       "ruby",             "milestone_million"),
        new("achievement_billion_rubies",       "ruby",             "milestone_billion"),
        new("achievement_trillion_rubies",      "mega-ruby",        "milestone_trillion"),
        new("achievement_kill_first_boss",      "wave-boss",        "milestone_first_boss"),
        .. Chain("achievement_day_#",           "flag",             "milestone_day", 100, 250, 500, 750, 1000, 5000, 10000),
        new("achievement_first_rebirth",        "tear",             "milestone_rebirths", "1"),
        .. Chain("achievement_#x_rebirth",      "tear",             "milestone_rebirths", 5, 10, 20, 50, 100, 500),
        new("achievement_all_buildings",        "house",            "milestone_all_buildings"),
        new("achievement_evolve_building",      "hammer",           "milestone_evolve_building"),
        new("achievement_evolve_all_buildings", "castle",           "milestone_evolve_all"),
        new("achievement_all_upgrades",         "upgrade",          "milestone_all_upgrades"),
        new("achievement_legendary_hero",       "rarity-legendary", "milestone_legendary_hero"),
        new("achievement_get_all_heroes",       "helmet",           "milestone_all_heroes"),
        new("achievement_3_stars_normal",       "rarity-normal",    "milestone_stars_normal"),
        new("achievement_3_stars_raro",         "rarity-rare",      "milestone_stars_rare"),
        new("achievement_3_stars_super_raro",   "rarity-super",     "milestone_stars_super"),
        new("achievement_3_stars_ultra_raro",   "rarity-ultra",     "milestone_stars_ultra"),
        new("achievement_shadow_monarch",       "crown",            "milestone_stage"),
        .. Chain("achievement_#_normal_chests",    "chest-wood",    "milestone_common_chests", 1, 10, 100),
        .. Chain("achievement_#_rare_chests",      "chest-silver",  "milestone_rare_chests", 1, 10, 100),
        .. Chain("achievement_#_legendary_chests", "chest-gold",    "milestone_legendary_chests", 1, 10, 100),
        .. Chain("achievement_#_travellers",       "hourglass",     "milestone_travellers", 1, 10, 100),
        .. Chain("achievement_#_world_bosses",     "world-boss",    "milestone_world_bosses", 1, 10, 100),
        new("achievement_conquer_kingdom",      "map",              "milestone_kingdom"),
        new("achievement_find_sock",            "sock",             "milestone_sock"),
        new("achievement_kill_joy",             "heart-broken",     "milestone_rats"),
        new("achievement_all_achievements",     "trophy",           "milestone_all_achievements"),
    ];

    public bool Reached => World.Current.Device.HasAchieved(Id);
    public string Words => Translate(Key, Goal);

    /// <summary>One milestone for each goal, which takes the place of "#" in the id.</summary>
    static IEnumerable<Milestone> Chain(string id, string icon, string key, params int[] goals) =>
        goals.Select(goal => new Milestone(id.Replace("#", $"{goal}"), icon, key, $"{goal}"));
}
