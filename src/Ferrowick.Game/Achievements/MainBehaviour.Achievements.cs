namespace Ferrowick;

/// <summary>Each claimed achievement gives a point, and five points buy coins. Milestones are reported to the game platform.</summary>
public sealed partial class MainBehaviour
{
    public const int PointsForPay = 5,
        CoinsForPoints = 8;

    static readonly int[] worldBossMilestones = [1, 10, 100];

    public static IReadOnlyList<Achievement> achievements => AchievementTable.Rows;
    public HashSet<string> completedAchievements { get; set; } = [];
    public int achievementsPoints { get; set; }
    public bool unlockedAchievementsList { get; set; }

    // Counters that the world boss and the duels keep for the achievements
    public bool wasTop3WorldBoss { get; set; }
    public List<PVPHistoric> pvpHistorics { get; set; } = [];
    public int bossJoinCount
    {
        get;
        set
        {
            field = value;
            foreach (var goal in worldBossMilestones)
                if (value >= goal)
                    ReportAchievement($"achievement_{goal}_world_bosses");
        }
    }

    /// <summary>The first of each chain that is not claimed yet.</summary>
    public IEnumerable<Achievement> OpenAchievements =>
        achievements.Where(achievement => !achievement.Claimed).DistinctBy(achievement => achievement.trigger);

    /// <summary>Goals rise along a chain, so only its first open achievement has to be checked.</summary>
    public bool HasAchievementToClaim => OpenAchievements.Any(achievement => achievement.CanClaim());

    public bool TryClaim(Achievement achievement)
    {
        if (achievement.Claimed || !achievement.CanClaim())
            return false;
        achievementsPoints++;
        completedAchievements.Add(achievement.name);
        if (completedAchievements.Count >= achievements.Count)
            ReportAchievement("achievement_all_achievements");
        return true;
    }

    public bool TryExchangePoints()
    {
        if (achievementsPoints < PointsForPay)
            return false;
        achievementsPoints -= PointsForPay;
        EarnCoins(CoinsForPoints);
        return true;
    }

    // The game platform

    readonly HashSet<string> reported = [];

    /// <summary>
    /// Rules may report an achievement again and again; the platform hears of it once in a run, and only while the player is signed in.
    /// </summary>
    public void ReportAchievement(string achievement)
    {
        if (World.Current.Device.SignedIn() && reported.Add(achievement))
            World.Current.Device.Achieve(achievement);
    }
}
