using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>In which order a server's listeners are served.</summary>
public sealed class WatchesTests
{
    [Fact]
    public void Whoever_listens_to_much_hears_after_those_who_listen_to_little()
    {
        const string Chat = "000-GlobalChat";
        const int Greedy = 250;
        var limits = new CallLimits();
        using var store = new SqliteStore(null);
        var records = new Records(store, () => DateTime.UtcNow);
        records.Set(Chat, Enumerable.Range(0, 3000).ToDictionary(line => $"k{line}", line => (object?)Client.Map(("timestamp", line))));
        var watches = new Watches(store, limits, () => { });
        using var greedy = SessionAt("there");
        using var bob = SessionAt("here");

        List<string> heard = [];
        for (var number = 0; number < Greedy; number++)
            Assert.True(
                greedy.Listen(number, TopicOf(new(Chat) { ByChild = "timestamp", Last = 3000 - number }), _ => heard.Add("greedy"))
            );
        Assert.True(bob.Listen(0, TopicOf(new("000-PVPTop")), _ => heard.Add("bob")));
        watches.Tell();
        Assert.Equal(Greedy + 1, heard.Count);

        heard.Clear();
        records.Set($"{Chat}/new", Client.Map(("timestamp", 3001)));
        records.Set("000-PVPTop/a_1", "10;F");
        watches.Tell();
        Assert.Equal(Greedy + 1, heard.Count);
        Assert.Equal("bob", heard[0]);

        Session SessionAt(string address) => new(store, watches, () => DateTime.UtcNow, limits, new(limits), "a_1", address);
        static Topic TopicOf(Query query) => new(query with { Path = $"{Databases.Default}/{query.Path}" }, ForNew: false);
    }
}
