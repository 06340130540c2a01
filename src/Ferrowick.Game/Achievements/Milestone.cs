namespace Ferrowick;

/// <summary>
/// An achievement of the game platform. A desktop has no such platform, so they are kept on this machine and listed in the options.
/// </summary>
/// <param name="Id">the name under which the rules report it, and that of its stamp</param>
/// <param name="Goal">the number that has to be reached. It replaces the word "value" in its text</param>
/// <param name="Count">how much of that the player has. Without a goal it is his share of the whole</param>
public sealed record Milestone(string Id, string Key, BigInteger Goal = default, Func<double>? Count = null)
{
    // Their order must stay: rewards name a milestone by its place.
    // csharpier-ignore
    public static readonly Milestone[] Rows =
    [
        new("achievement_10000_rubies",         "milestone_thousands",       10_000,            Rubies),
        new("achievement_million_rubies",       "milestone_million",         1_000_000,         Rubies),
        new("achievement_billion_rubies",       "milestone_billion",         1_000_000_000,     Rubies),
        new("achievement_trillion_rubies",      "milestone_trillion",        1_000_000_000_000, Rubies),
        new("achievement_kill_first_boss",      "milestone_first_boss"),
        .. Chain("achievement_day_#",           "milestone_day",             () => Math.Max(Battle.Day, Hub.MaxReachedDay), 100, 250, 500, 750, 1000, 5000, 10000),
        new("achievement_first_rebirth",        "milestone_rebirths",        1),
        .. Chain("achievement_#x_rebirth",      "milestone_rebirths",        () => Hub.TotalRebirths, 5, 10, 20, 50, 100, 500),
        new("achievement_all_buildings",        "milestone_all_buildings",   Count: () => Buildings(_ => true)),
        new("achievement_evolve_building",      "milestone_evolve_building"),
        new("achievement_evolve_all_buildings", "milestone_evolve_all",      Count: () => Buildings(building => building.name != building.originalName)),
        new("achievement_all_upgrades",         "milestone_all_upgrades",    Count: () => (double)Hub.totalBuyedUpgrades / Hub.totalUpgrades),
        new("achievement_legendary_hero",       "milestone_legendary_hero"),
        new("achievement_get_all_heroes",       "milestone_all_heroes",      Count: () => (double)Hub.allBuyedHeroes.Values.Count(level => level > 0) / Hub.heroes.Count),
        new("achievement_3_stars_normal",       "milestone_stars_normal"),
        new("achievement_3_stars_raro",         "milestone_stars_rare"),
        new("achievement_3_stars_super_raro",   "milestone_stars_super"),
        new("achievement_3_stars_ultra_raro",   "milestone_stars_ultra"),
        new("achievement_shadow_monarch",       "milestone_stage"),
        .. Chain("achievement_#_normal_chests",    "milestone_common_chests",    () => Hub.totalNormalChestsOpened, 1, 10, 100),
        .. Chain("achievement_#_rare_chests",      "milestone_rare_chests",      () => Hub.totalRareChestsOpened, 1, 10, 100),
        .. Chain("achievement_#_legendary_chests", "milestone_legendary_chests", () => Hub.totalLegendaryChestsOpened, 1, 10, 100),
        .. Chain("achievement_#_travellers",       "milestone_travellers",       () => FutureTravellerBehaviour.instance!.Meetings, 1, 10, 100),
        .. Chain("achievement_#_world_bosses",     "milestone_world_bosses",     () => Hub.bossJoinCount, 1, 10, 100),
        new("achievement_conquer_kingdom",      "milestone_kingdom",         Count: () => (double)Hub.TotalConqueredLands / MainBehaviour.landUpgrades.Count),
        new("achievement_find_sock",            "milestone_sock"),
        new("achievement_kill_joy",             "milestone_rats"),
        new("achievement_all_achievements",     "milestone_all_achievements", Count: () => (double)Hub.completedAchievements.Count / MainBehaviour.achievements.Count),
    ];

    public bool Reached => World.Current.Device.HasAchieved(Id);
    public string Words => Translate(Key, $"{Goal}");

    /// <summary>How far the player is, from 0 to 1 and beyond.</summary>
    public double Progress => Count is null ? 0 : Count() / (Goal.IsZero ? 1 : (double)Goal);

    static double Rubies() => (double)Hub.rubiesCount;

    /// <summary>The share of all buildings that are the player's and of that kind.</summary>
    static double Buildings(Func<Building, bool> ofKind) =>
        (double)Hub.allBuyedBuildings.Count(owned => owned.Value > 0 && ofKind(owned.Key)) / Hub.buildings.Count;

    /// <summary>One milestone for each goal, which takes the place of "#" in the id.</summary>
    static IEnumerable<Milestone> Chain(string id, string key, Func<double> count, params int[] goals) =>
        goals.Select(goal => new Milestone(id.Replace("#", $"{goal}"), key, goal, count));
}
