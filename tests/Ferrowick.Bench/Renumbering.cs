/*
 * Times BoardKeeper.Keep on boards of 100,000 scores in a SQLite file, then a turn of
 * Keepers.KeepAll when nothing is due. The steps in Crowd build on one another: each call of Once
 * measures what the writes before it have left to do, so the printed labels are true only in this
 * order. Run puts both database files in one temporary folder and deletes it at the end, also
 * after an exception.
 */
using System.Diagnostics;
using Ferrowick.Cloud;

namespace Ferrowick.Bench;

/// <summary>
/// How long the keeper of the boards takes for a crowd, in a server's SQLite file, and what the keepers cost a program at rest.
/// </summary>
static class Renumbering
{
    const int Players = 100_000;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
        try
        {
            Crowd(Path.Combine(folder, "server.db"));
            AtRest(Path.Combine(folder, "cloud.db"));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    static void Crowd(string file)
    {
        using var store = new SqliteStore(file) { ServesMany = true };
        var records = new Records(store, () => DateTime.UtcNow);
        // The ids and all later scores draw from this one generator with a fixed seed, so an extra
        // draw anywhere changes every score after it.
        var random = new Random(1);
        var ids = Enumerable
            .Range(0, Players)
            .Select(_ => $"a_{new UInt128((ulong)random.NextInt64(), (ulong)random.NextInt64())}")
            .ToArray();
        (Records Records, string Board)[] boards =
        [
            (records.In(Databases.Main), "000-TopAll"),
            (records.In(Databases.Main), "000-DayRankAll"),
            (records.In(Databases.Forest), "000-DayRankAll"),
            (records.In(Databases.Snow), "000-DayRankAll"),
            (records, "000-PVPTop"),
        ];

        Score(boards[0]);
        Once("one board of 100,000: the first places");
        // The scores drawn below stay under 1,000,000, so this value is beyond them all.
        records.In(Databases.Main).Set($"000-TopAll/{ids[0]}", long.MaxValue);
        Once("one board of 100,000: a player leaps to the top");
        foreach (var board in boards)
            Score(board);
        Once("five boards of 100,000: every place is new");
        foreach (var board in boards)
            Score(board);
        Once("five boards of 100,000: every player has moved");
        // No score is written since the last call, so this is the cost of a look that finds
        // nothing to do.
        Once("five boards of 100,000: nothing has changed");

        void Score((Records Records, string Board) board) =>
            board.Records.Set(board.Board, ids.ToDictionary(id => id, _ => (object?)random.Next(1_000_000)));

        void Once(string what)
        {
            // Processor time counts all threads of the process, so it can exceed the elapsed time
            // beside it.
            var usedBefore = Environment.CpuUsage.TotalTime;
            var watch = Stopwatch.StartNew();
            BoardKeeper.Keep(records);
            var used = Environment.CpuUsage.TotalTime - usedBefore;
            Console.WriteLine($"{what, -60} {watch.Elapsed.TotalSeconds, 10:0.00} s   {used.TotalSeconds:0.00} s of processor time");
        }
    }

    static void AtRest(string file)
    {
        using var store = new SqliteStore(file);
        var now = new DateTime(2027, 3, 3, 9, 0, 0, DateTimeKind.Utc);
        var records = new Records(store, () => now);
        var keepers = new Keepers(new() { Townsfolk = true });
        // The first turn does what is due. The clock stands still, so the turns measured next find
        // nothing new.
        keepers.KeepAll(records);
        Measure.Line("a turn of every keeper, with townsfolk and nothing due", () => keepers.KeepAll(records));
    }
}
