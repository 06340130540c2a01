/*
 * Plays one boss fight among 200 fighters and one among 10,000, and prints what each costs. Fight
 * fills the cloud's records with rivals, opens a game that reaches the cloud through Meter, and
 * joins. It counts a minute's downloads, then times the ranking after recounts and the drawing,
 * and at last closes the fight and counts what is left. The rivals are only records: Report and
 * Recount write their scores and places, and Play runs the frames in which the game can take them
 * in.
 */
using System.Diagnostics;
using System.Globalization;
using Ferrowick.Cloud;
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>The world boss among few and among many: what a player downloads, and what a new ranking and a hidden fight cost.</summary>
static class WorldBoss
{
    const float Frame = 1 / 60f;
    const int Recounts = 21;
    const int SecondsBetweenReports = 5;

    public static void Run()
    {
        Fight(fighters: 200);
        Fight(fighters: 10_000);
    }

    static void Fight(int fighters)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        using var cloud = new LocalCloud(null, () => DateTime.UtcNow);
        var meter = new Meter(cloud);
        var device = new Device();
        device.Preferences.Set(HQScreenManager.Seen, 1);
        FillRoom(cloud.Records, fighters);
        var world = Game.Open(device, wide: true, 1920, 1080, meter);
        while (LoadingScreenManager.instance is not null)
            Play(Frame);
        Lands.MaxReachedDayExpeditions[0] = 1000;
        GlobalBossManager.Init(silentInit: false);
        Play(2);
        GlobalBossManager.instance!.Join(countBossJoin: true);
        Play(1);

        // Opening the game and joining have gone through the meter too, so it starts anew here.
        meter.Bytes = 0;
        // Twelve rounds, at seconds 0, 5 and so on up to 55, with five seconds of play each, make
        // the minute.
        for (var second = 0; second < 60; second += SecondsBetweenReports)
        {
            Report(cloud.Records, fighters, second);
            Play(SecondsBetweenReports);
        }
        Recount(cloud.Records, fighters, turn: 1);
        Play(1);
        Console.WriteLine($"{$"downloaded in a minute among {fighters} fighters", -60} {meter.Bytes, 10} bytes of paths and values");

        var ranking = world.Below<BossRanking>().Single();
        var places = cloud.Records.Get(BossRanking.FirstPlaces);
        Measure.Line($"the list of {places.Count} rows is built anew", () => ranking.OnRankUpdate(places));
        Play(1);
        var longest = new double[Recounts];
        // The room stands at turn 1 by now, so turn 0 already changes it: fighters 0 and 1 go from
        // places 2 and 1 to 1 and 2. Starting with an odd turn would write the same list again.
        for (var turn = 0; turn < Recounts; turn++)
        {
            Recount(cloud.Records, fighters, turn);
            longest[turn] = Play(0.3f);
        }
        // An odd number of turns has a true middle: of 21 sorted values, the one at index 10 has
        // ten on either side.
        Console.WriteLine($"{"longest frame after a recount, rules: median", -60} {longest.Order().ElementAt(Recounts / 2), 10:0.0} µs");
        Console.WriteLine($"{"the same: worst", -60} {longest.Max(), 10:0.0} µs");
        // Drawn once before the timing, so that the work of a first picture stays out of the
        // measure.
        world.Stage.Draw(surface.Canvas);
        world.Pictures.Finish();
        Measure.Line("the picture of the fight", () => world.Stage.Draw(surface.Canvas));

        GlobalBossManager.Close();
        Play(1);
        var pieces = world.Below<GlobalBossScreen>().Count() + GlobalBossManager.instance.Children.Count;
        Console.WriteLine($"{"things of a hidden fight that could be drawn", -60} {pieces, 10}");
        FirebaseManager.instance!.Close();

        // Answers the microseconds of the longest frame.
        double Play(float seconds)
        {
            var slowest = 0.0;
            // Rounding keeps a frame from being lost or added by the inexact division: 0.3 seconds
            // are 18 frames.
            for (var frames = MathF.Round(seconds / Frame); frames > 0; frames--)
            {
                // The wait for the cloud lies before the start of the clock, so only the game's
                // own work is timed.
                SpinWait.SpinUntil(() => !cloud.Busy);
                var start = Stopwatch.GetTimestamp();
                world.Step(Frame);
                slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMicroseconds);
            }
            return slowest;
        }
    }

    /// <summary>
    /// The number has six digits for all fighters of both fights, as in a_100007;Somebody, so the
    /// keys are equally long and the downloads can be compared.
    /// </summary>
    static string KeyOf(int fighter) => $"a_{100_000 + fighter};Somebody";

    static void FillRoom(Records records, int fighters)
    {
        // The invariant culture keeps the slashes and colons, which other cultures may replace
        // with their own separators.
        records.Set(BossRoom.TimeToStart, DateTime.UtcNow.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture));
        records.Set(BossRoom.BossStarted, true);
        Write(records, fighters, fighter => ($"000-Social/a_{100_000 + fighter}/Name", "Somebody"));
        Report(records, fighters, second: 0);
        Recount(records, fighters, turn: 0);
    }

    static void Report(Records records, int fighters, int second) =>
        Write(records, fighters, fighter => ($"{BossRoom.Players}/{KeyOf(fighter)}", $"{5_000_000 + 1000 * second - fighter}"));

    /// <summary>In every other turn neighbours swap their places, so that each count changes the whole list.</summary>
    static void Recount(Records records, int fighters, int turn) =>
        Write(records, fighters, fighter => ($"{BossRoom.Positions}/{KeyOf(fighter)}", 1 + (fighter ^ (turn % 2))));

    /// <summary>
    /// All entries go in as one update. Their paths must differ, since ToDictionary throws on a
    /// duplicate.
    /// </summary>
    static void Write(Records records, int fighters, Func<int, (string Path, object? Value)> entry) =>
        records.Update(Enumerable.Range(0, fighters).Select(entry).ToDictionary());

    /// <summary>Counts what the cloud sends down one line.</summary>
    sealed class Meter(ICloud cloud) : ICloud, ILine
    {
        public long Bytes;
        ILine line = null!;

        public bool IsUp => line.IsUp;
        public bool Busy => line.Busy;
        public DateTime Now => line.Now;

        /// <summary>
        /// The line is null until this has run, so it must come before the other members of ILine.
        /// Answering the meter itself makes the caller's traffic pass through it.
        /// </summary>
        public ILine Connect(Task<Identity> player, Action<Exception> trouble)
        {
            line = cloud.Connect(player, trouble);
            return this;
        }

        public void Ask(Call call, CancellationToken givenUp, Action<Answer> answer) =>
            line.Ask(
                call,
                givenUp,
                answered =>
                {
                    Count(answered.Leaves);
                    answer(answered);
                }
            );

        public IDisposable Listen(Topic topic, Action<News> hear) =>
            line.Listen(
                topic,
                news =>
                {
                    Count(news.Leaves);
                    hear(news);
                }
            );

        public void Refresh() => line.Refresh();

        public void Dispose() => line.Dispose();

        /// <summary>
        /// The length is in characters, which equals bytes as long as the text is ASCII. A null
        /// value adds nothing beyond its path.
        /// </summary>
        void Count(IEnumerable<Leaf> leaves) => Interlocked.Add(ref Bytes, leaves.Sum(leaf => $"{leaf.Path}{leaf.Value}".Length));
    }
}
