/*
 * Times the same three queries on a store of 100,000 entries and on one of 1,000, first in SQLite
 * and then in PostgreSQL if a database is offered. Compare fills both stores and prints the large
 * one's time beside the small one's. A ratio near 1 means that the cost does not grow with the
 * node.
 */
using Ferrowick.Cloud;
using Ferrowick.Server;

namespace Ferrowick.Bench;

/// <summary>A query must cost what it answers, not what its node holds: the same one on a large node, beside a small one.</summary>
static class Queries
{
    const int Few = 1000;
    const int Many = 100_000;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
        using (var few = new SqliteStore(Path.Combine(folder, "few.db")))
        using (var many = new SqliteStore(Path.Combine(folder, "many.db")))
            Compare("SQLite", few, many);
        Directory.Delete(folder, true);

        if (!ScratchDatabase.IsOffered)
        {
            Console.WriteLine(ScratchDatabase.HowToOffer);
            return;
        }
        using ScratchDatabase small = new(),
            large = new();
        // These stores are closed at the end of their block, before the scratch databases declared
        // above are disposed.
        using (var few = new PostgresStore(small.ConnectionString))
        using (var many = new PostgresStore(large.ConnectionString))
            Compare("PostgreSQL", few, many);
    }

    static void Compare(string engine, Store small, Store large)
    {
        var (few, many) = (Fill(small, Few), Fill(large, Many));
        Line("the first 25 places", new("Places") { ByValue = true, First = 25 });
        Line("the last 10 lines by time stamp", new("Chat") { ByChild = "timestamp", Last = 10 });
        Line("the last 60 lines by key", new("Chat") { Last = 60 });

        void Line(string what, Query query) =>
            Measure.Line($"{engine}: {what} of 100,000", () => many.Get(query), () => few.Get(query), "of 1,000");
    }

    static Records Fill(Store store, int count)
    {
        var records = new Records(store, () => DateTime.UtcNow);
        var numbers = Enumerable.Range(1, count).ToArray();
        // Each value from 1 to the count occurs once, but shuffled over the keys, so that order by
        // value does not follow order by key. The chat keys are padded hexadecimal, such as
        // k00000000000000ff for 255, so there the order of keys is the order of numbers.
        records.Set("Places", numbers.Shuffle().Index().ToDictionary(entry => $"a_{entry.Index}", entry => (object?)entry.Item));
        records.Set("Chat", numbers.ToDictionary(number => $"k{number:x16}", ChatLine));
        return records;

        static object? ChatLine(int number) =>
            new Dictionary<string, object?>
            {
                ["user"] = "Ann;",
                ["message"] = "Good morning, Ferrowick",
                ["timestamp"] = number,
            };
    }
}
