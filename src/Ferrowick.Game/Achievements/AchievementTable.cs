namespace Ferrowick;

/// <summary>The 847 achievements in 25 chains. Saves hold their names: a chain may only grow at its end.</summary>
static class AchievementTable
{
    static readonly BigInteger[] chests =
        [1, 2, 4, 6, 8, 10, 14, 18, 22, 26, 30, 34, 38, 45, 52, 59, 66, 73, 80, 90, 100, 110, 120, 140, 160, 180, 200, 250, 300, 500],
        eggs = [1, 2, 4, 6, 8, 10, 14, 18, 22, 26, 30, 35, 40, 50, 60, 70, 80, 90, 100, 150],
        upToHundred = [.. Run(1, 10, 1), .. Run(12, 30, 2), .. Run(34, 70, 4), .. Run(75, 100, 5)];

    // csharpier-ignore
    static readonly (AchievementTrigger Trigger, string Stem, string Picture, BigInteger[] Goals)[] chains =
    [
        (AchievementTrigger.TOUCHES,           "touch",              "minere x vezes",                               [500, 1000, 2000, 4000, 8000, 16000, 32000, 50000, 75000, 100000]),
        (AchievementTrigger.RUBIES_PRODUCTION, "rubiesprod",         "produza x rubis por segundo",                  [1, .. Tens(2, 100, 1)]),
        (AchievementTrigger.DAYS_LOGIN,        "dayslogin",          "entre por x dias no total",                    [.. Run(1, 7, 1), .. Run(10, 73, 3), 80, .. Run(90, 180, 10)]),
        (AchievementTrigger.DAY_REACH,         "dayreach",           "chegue no dia x",                              [10, 25, 50, 75, 100, 125, 150, 175, .. Run(200, 1000, 100), 1250, 1500, 1750, 2000, .. Run(2500, 6000, 500), .. Run(7000, 10000, 1000)]),
        (AchievementTrigger.KILLED_ENEMIES,    "killenemies",        "mate x inimigos",                              [50, 100, 250, 500, 1000, 2500, 5000, 10_000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000, 2_500_000, 5_000_000, 10_000_000, 25_000_000, 50_000_000, 100_000_000]),
        (AchievementTrigger.GET_COIN,          "getcoin",            "ganhe um total de x moedas de ouro",           [80, 150, 300, 500, 750, .. Run(1000, 10_000, 500), .. Run(15_000, 30_000, 5000)]),
        (AchievementTrigger.GET_TEAR,          "gettears",           "total de x lagrimas",                          [30, 200, 800, 1500, 3000, 5000, 7500, 15_000, 30_000, 50_000, 75_000, .. Tears(100_000), .. Tears(1_000_000), .. Tears(10_000_000), .. Tears(100_000_000), 1_000_000_000, 1_500_000_000, 2_000_000_000, 3_000_000_000, 5_000_000_000]),
        (AchievementTrigger.REBIRTHS,          "rebirths",           "renasca x vezes",                              [1, 2, .. Run(5, 40, 5), .. Run(50, 100, 10), .. Run(200, 600, 100), 800, 1000]),
        (AchievementTrigger.ACHIEVEMENTS,      "completedacv",       "compete x conquistas",                         [5, 15, 30, .. Run(50, 250, 20)]),
        (AchievementTrigger.PLAYTIME,          "onlineplaytime",     "online por x tempo",                           [300, 900, 1800, 3600, 7200, 14_400, 28_800, 43_200, 86_400, 172_800, 345_600, 691_200, 1_382_400, 2_764_800]),
        (AchievementTrigger.WATCH_ADS,         "watchads",           "veja x videos",                                [1, 5, 10, 20, 40, 80, 160, 320, 640, 1280, 2560, 5120]),
        (AchievementTrigger.BUILD_HERO_LVL,    "buildherolvl",       "soma de todas as construcoes e herois",        [100, .. Run(250, 2000, 250), 2500, 3000, 4000, 5000, .. Run(7500, 20_000, 2500), 25_000, 30_000, 40_000, 50_000, 75_000, 100_000]),
        (AchievementTrigger.TOTAL_RUBIES,      "rubiestotal",        "total de x rubis",                             [100, .. Tens(4, 82, 1), .. Tens(84, 120, 2), BigInteger.Pow(10, 126)]),
        (AchievementTrigger.UPGRADES,          "upgrades",           "complete x melhorias",                         [10, 25, .. Run(50, 430, 20)]),
        (AchievementTrigger.COMMON_CHEST,      "commonchest",        "abra x baus comuns",                           chests),
        (AchievementTrigger.RARE_CHEST,        "rarechest",          "abra x baus raros",                            chests),
        (AchievementTrigger.LEGENDARY_CHEST,   "legendarychest",     "abra x baus lendarios",                        chests),
        (AchievementTrigger.TIME_TRAVELLER,    "timetraveller",      "encontre viajante",                            [.. upToHundred, .. Run(110, 200, 10), .. Run(220, 300, 20), .. Run(350, 500, 50)]),
        (AchievementTrigger.WORLD_BOSS,        "worldboss",          "mate world boss",                              upToHundred),
        (AchievementTrigger.LAND_CONQUER,      "land",               "conquiste terras",                             upToHundred),
        (AchievementTrigger.KNOCK_DOOR,        "door",               "bata porta",                                   [.. Run(1, 10, 1), .. Run(12, 20, 2), .. Run(24, 40, 4), .. Run(45, 60, 5), .. Run(70, 100, 10), .. Run(120, 200, 20), .. Run(250, 500, 50), .. Run(700, 2500, 200), .. Run(3000, 5000, 500), .. Run(6000, 10_000, 1000)]),
        (AchievementTrigger.BAR_BATTLE,        "bar_battle",         "brigue no bar",                                [1, .. Run(3, 27, 3), .. Run(33, 81, 6), .. Run(93, 201, 12), .. Run(225, 321, 24), 350]),
        (AchievementTrigger.DEVIL_EGGS,        "open_devil_egg",     "devil_eggs",                                   eggs),
        (AchievementTrigger.ANGELIC_EGGS,      "open_angel_egg",     "angelic_eggs",                                 eggs),
        (AchievementTrigger.PROMORDIAL_EGGS,   "open_primordial_egg", "primordial_eggs",                             [.. Run(1, 10, 1), .. Run(12, 20, 2)]),
    ];

    /// <summary>The first row of the chain for levels has the picture of the rebirths.</summary>
    public static Achievement[] Rows { get; } =
    [
        .. from chain in chains
        let pictures = AchievementHoards.Of(chain.Trigger, $"UpImg/achievements/{chain.Picture}")
        from place in Enumerable.Range(1, chain.Goals.Length)
        let picture = chain.Trigger == AchievementTrigger.BUILD_HERO_LVL && place == 1
            ? "UpImg/achievements/renasca x vezes"
            : AchievementHoards.At(place, chain.Goals.Length, pictures)
        select new Achievement(chain.Stem + "_achievement", place, picture, chain.Trigger, chain.Goals[place - 1]),
    ];

    /// <summary>Goals at even steps, both ends included.</summary>
    static IEnumerable<BigInteger> Run(int first, int last, int step)
    {
        for (var goal = first; goal <= last; goal += step)
            yield return goal;
    }

    /// <summary>Powers of ten, whose exponents rise at even steps.</summary>
    static IEnumerable<BigInteger> Tens(int first, int last, int step) =>
        Run(first, last, step).Select(power => BigInteger.Pow(10, (int)power));

    /// <summary>The six goals for tears between one power of ten and the next.</summary>
    static IEnumerable<BigInteger> Tears(int first) => [first, first * 3 / 2, first * 2, first * 3, first * 5, first / 2 * 15];
}
