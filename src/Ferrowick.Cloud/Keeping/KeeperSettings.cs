namespace Ferrowick.Cloud;

/// <summary>
/// The settings of the <see cref="Keepers"/>: the folder of their first records, their time zone, and how often things happen.
/// </summary>
public sealed record KeeperSettings
{
    /// <summary>The folder with the first records and the files of the bosses.</summary>
    public string Folder { get; init; } = Path.Combine(AppContext.BaseDirectory, "assets", "Cloud");

    /// <summary>The version of the game that is allowed to play online.</summary>
    public string Version { get; init; } = typeof(KeeperSettings).Assembly.GetName().Version?.ToString(3) ?? "";

    /// <summary>
    /// The name under which the lease is held.
    /// A process that comes back under the same name need not wait for it to run out.
    /// </summary>
    public string Holder { get; init; } = Guid.NewGuid().ToString("N");

    /// <summary>The time zone at whose midnight days, weeks, months and seasons turn.</summary>
    public string TimeZone { get; init; } = "UTC";

    /// <summary>Whether made-up players keep the real ones company.</summary>
    public bool Townsfolk { get; init; }

    /// <summary>How long the lease lasts, and so how long other processes wait before they take over from one that has died.</summary>
    public TimeSpan Lease { get; init; } = TimeSpan.FromSeconds(30);

    public int SeasonDays { get; init; } = 28;
    public TimeSpan BetweenBosses { get; init; } = TimeSpan.FromHours(6);

    /// <summary>How long before its fight a boss is announced. Until then the results of the last fight stay on show.</summary>
    public TimeSpan BossNotice { get; init; } = TimeSpan.FromHours(5);
    public int ChatLines { get; init; } = 1000;

    /// <summary>How many lines each of the console's feeds keeps.</summary>
    public int FeedLines { get; init; } = 10_000;
    public TimeSpan PresenceLasts { get; init; } = TimeSpan.FromDays(1);
    public Rhythms Every { get; init; } = new();

    /// <summary>What is wrong with these settings, in a sentence for the operator; null when they can be used.</summary>
    public string? Fault =>
        TimeZone != TimeZoneInfo.Local.Id && !TimeZoneInfo.TryFindSystemTimeZoneById(TimeZone, out _)
            ? $"\"{TimeZone}\" is no time zone, such as Europe/Lisbon."
        : BetweenBosses <= RoomKeeper.FightLength ? $"{nameof(BetweenBosses)} must be longer than a fight of 30 minutes."
        : SeasonDays < 1 ? $"{nameof(SeasonDays)} must be 1 or more."
        : Lease <= TimeSpan.Zero ? $"{nameof(Lease)} must be longer than zero."
        : null;

    internal TimeZoneInfo Zone => TimeZone == TimeZoneInfo.Local.Id ? TimeZoneInfo.Local : TimeZoneInfo.FindSystemTimeZoneById(TimeZone);
}

/// <summary>
/// The pause between two turns of each keeper. A pause of zero switches a keeper off and leaves his records to the operator.
/// </summary>
public sealed record Rhythms
{
    /// <summary>Switches every keeper off.</summary>
    public static readonly Rhythms None = new()
    {
        Switches = TimeSpan.Zero,
        FirstRecords = TimeSpan.Zero,
        Calendar = TimeSpan.Zero,
        Feast = TimeSpan.Zero,
        Seasons = TimeSpan.Zero,
        Boards = TimeSpan.Zero,
        Room = TimeSpan.Zero,
        Recount = TimeSpan.Zero,
        Door = TimeSpan.Zero,
        Broom = TimeSpan.Zero,
        Townsfolk = TimeSpan.Zero,
    };

    public TimeSpan Switches { get; init; } = TimeSpan.FromHours(1);
    public TimeSpan FirstRecords { get; init; } = TimeSpan.FromDays(1);
    public TimeSpan Calendar { get; init; } = TimeSpan.FromSeconds(5);
    public TimeSpan Feast { get; init; } = TimeSpan.FromMinutes(1);
    public TimeSpan Seasons { get; init; } = TimeSpan.FromSeconds(5);
    public TimeSpan Boards { get; init; } = TimeSpan.FromSeconds(30);
    public TimeSpan Room { get; init; } = TimeSpan.FromSeconds(1);

    /// <summary>Places and top three of a running fight. The game counts down a minute to the next ones.</summary>
    public TimeSpan Recount { get; init; } = TimeSpan.FromMinutes(1);
    public TimeSpan Door { get; init; } = TimeSpan.FromSeconds(5);
    public TimeSpan Broom { get; init; } = TimeSpan.FromMinutes(10);
    public TimeSpan Townsfolk { get; init; } = TimeSpan.FromSeconds(5);
}
