using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>What a server does with the calls that have piled up.</summary>
public sealed class BatchTests
{
    [Fact]
    public void Calls_that_share_a_trip_to_the_store_are_each_judged_and_answered_for_their_own_player()
    {
        var now = DateTime.UnixEpoch.AddMilliseconds(7);
        var limits = new CallLimits { ValuesInAnswer = 1 };
        using var store = new SqliteStore(null);
        var watches = new Watches(store, limits, () => { });
        var tallies = new Tallies(limits);
        var records = new Records(store, () => now);
        records.Set("000-Purchases/a_1", "pack");
        records.Set("000-Social/a_9", Client.Map(("one", 1), ("too many", 2)));

        (string Player, Call Call, Outcome Outcome, object? Read)[] cases =
        [
            ("a_2", Get("000-Purchases/a_1"), Outcome.Refused, null),
            ("a_1", Get("000-Purchases/a_1"), Outcome.Done, "pack"),
            ("a_3", Get("000-Social/a_9"), Outcome.Refused, null),
            ("a_4", Set("000-CPList/a_4", 4), Outcome.Done, null),
            ("a_5", Set("000-CPList/a_4", 5), Outcome.Refused, null),
            ("a_6", Set("ServerTime/shared", ServerTime.Stamp), Outcome.Done, null),
            ("a_7", Set("ServerTime/shared", ServerTime.Stamp), Outcome.Done, null),
        ];
        var answers = Batches.Do(store, limits, [.. cases.Select(one => (SessionOf(one.Player), one.Call))]);

        Assert.Equal(
            cases.Select(one => (one.Outcome, one.Read)),
            answers.Select(answer => (answer.Outcome, (object?)answer.Leaves.SingleOrDefault().Value))
        );
        Assert.Equal((4, 7), (records.Get("000-CPList/a_4").Whole, records.Get("ServerTime/shared").Whole));

        Session SessionOf(string player) => new(store, watches, () => now, limits, tallies, player, "here");
        static Call Get(string path) => new(Step.Get) { Query = new($"{Databases.Default}/{path}") };
        static Call Set(string path, object value) => new(Step.Write) { Writes = [Write.Of($"{Databases.Default}/{path}", value)] };
    }
}
