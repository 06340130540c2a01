using System.Diagnostics;
using Ferrowick.Cloud;
using Ferrowick.Server;

namespace Ferrowick.Tests;

/// <summary>Several games on one cloud, and one clock for all of them, which the test sets.</summary>
public sealed class CloudFixture : IDisposable
{
    const float LongestJoining = 60;
    const float LongFrame = 0.1f;

    readonly string folder = Directory.CreateTempSubdirectory("ferrowick-cloud").FullName;
    readonly List<GameFixture> games = [];
    readonly Keepers? keepers;

    /// <summary>
    /// Players of a server count on in real time from the moment that it has told them. So its clock must not be slower than that, or on
    /// a busy machine the entries of whoever joined first would seem to be the newest for ever.
    /// </summary>
    readonly Stopwatch sinceLastStep = Stopwatch.StartNew();

    // Only one of these two is set, depending on the CloudPlace.
    readonly LocalCloud? local;
    readonly TestServers? servers;

    /// <param name="kept">whether keepers run. Without them the cloud holds only what the test and the games write</param>
    /// <param name="townsfolk">whether the keepers bring their forty made-up players</param>
    public CloudFixture(
        bool kept = true,
        bool townsfolk = false,
        CloudPlace place = CloudPlace.InTheProgram,
        ServerSettings? settings = null
    )
    {
        keepers = kept ? new(FirebaseManager.KeeperSettingsOf(new()) with { Townsfolk = townsfolk }) : null;
        Action<Records>? keep = keepers is null ? null : keepers.Keep;
        if (place == CloudPlace.InTheProgram)
            local = new(Path.Combine(folder, "cloud.db"), () => Now, keep);
        else
            servers = new(place, folder, settings ?? TestServers.WithoutRateLimits, () => Now, keep);
    }

    public TestServers Servers => servers ?? throw new InvalidOperationException("This cloud runs inside the program.");

    /// <summary>
    /// Universal time, for the cloud and for every game.
    /// It also runs on with <see cref="Play"/> and <see cref="Until"/>.
    /// </summary>
    public DateTime Now { get; set; } = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Reads and writes any record, past the players' rights, as an operator does.</summary>
    public Records Records => local?.Records ?? Servers.Records;

    /// <summary>Another player opens his game, which becomes the current one.</summary>
    public GameFixture Join(SaveFile? from = null, bool wide = true, string link = "", string machineCulture = "")
    {
        games.Add(new(wide, from: from, cloud: this, link: link, machineCulture: machineCulture));
        if (servers != null)
            Assert.True(games[^1].Until(() => FirebaseManager.instance!.initializedDatabase, LongestJoining));
        return games[^1];
    }

    /// <summary>Runs every keeper now.</summary>
    public void Keep()
    {
        SpinWait.SpinUntil(() => local is not { Busy: true });
        keepers?.KeepAll(Records);
        local?.Refresh();
        SpinWait.SpinUntil(() => local is not { Busy: true });
    }

    /// <summary>All games play. The one that was current stays so.</summary>
    public void Play(float seconds) => Until(() => false, seconds);

    /// <summary>
    /// All games play in long frames, as fast as the machine can. Their calls are answered, but nobody waits for a server's news:
    /// a test that needs news asks for it with <see cref="Until"/>.
    /// </summary>
    public void Hurry(float seconds)
    {
        for (var frames = MathF.Round(seconds / LongFrame); frames > 0; frames--)
            StepAll(LongFrame);
    }

    public bool Until(Func<bool> condition, float within)
    {
        for (var frames = MathF.Round(within / GameFixture.Frame); frames > 0 && !condition(); frames--)
        {
            StepAll(GameFixture.Frame);
            LetNewsTravel();
        }
        return condition();
    }

    void StepAll(float seconds)
    {
        var current = World.Current;
        Now += TimeSpan.FromSeconds(servers == null ? seconds : Math.Max(seconds, sinceLastStep.Elapsed.TotalSeconds));
        sinceLastStep.Restart();
        games.ForEach(game => game.Step(seconds));
        World.Current = current;
    }

    /// <summary>
    /// News from a server takes real time.
    /// Waiting for it after each frame makes a busy machine play as a quiet one does.
    /// </summary>
    internal void LetNewsTravel() => servers?.AwaitNews();

    /// <summary>Where the next player connects.</summary>
    internal ICloud NextPlace() => local ?? (ICloud)Servers;

    public void Dispose()
    {
        try
        {
            games.ForEach(game => game.Dispose());
        }
        finally
        {
            local?.Dispose();
            SpinWait.SpinUntil(() => local is not { Busy: true }, Client.LongestWait);
            servers?.Dispose();
            Directory.Delete(folder, true);
        }
    }
}
