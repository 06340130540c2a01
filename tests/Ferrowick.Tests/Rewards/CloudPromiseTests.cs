using System.Text.Json.Nodes;
using Ferrowick.Cloud;
using Ferrowick.Tests.Keeping;

namespace Ferrowick.Tests.Rewards;

/// <summary>What our own records in the cloud promise is what the player has afterwards.</summary>
public sealed class CloudPromiseTests : IDisposable
{
    const string Room = "000-WorldBossRoom";
    const int LastPlace = 101;

    readonly GameFixture game = new();

    public CloudPromiseTests()
    {
        // Chests and dice stay in the queue, where they can be counted.
        Hub.Calls.OpenChests = (_, _) => false;
        Hub.Calls.ThrowDie = _ => false;
    }

    public void Dispose() => game.Dispose();

    static JsonObject Read(string file) => JsonNode.Parse(File.ReadAllText(Path.Combine(new KeeperSettings().Folder, file)))!.AsObject();

    /// <summary>Every text below a node that has the form "item;5", also several joined by "|".</summary>
    static IEnumerable<(string Item, int Amount)> Promises(JsonNode? node) =>
        node switch
        {
            JsonObject members => members.SelectMany(member => Promises(member.Value)),
            JsonValue value => value
                .ToString()
                .Split('|')
                .Select(text => text.Split(';'))
                .Where(parts => parts.Length == 2 && int.TryParse(parts[1], out _))
                .Select(parts => (parts[0], int.Parse(parts[1]))),
            _ => [],
        };

    static BigInteger Owned(string item) =>
        item switch
        {
            "gold" => Hub.gold,
            "boss_horn" => Hub.horns,
            "lagrima" => Hub.lagrima,
            _ when Reward.FragmentOf(item) is { } rarity => Hub.Fragments(rarity),
            _ => Hub.waitingRewards.Select(reward => reward.Split(';')).Where(parts => parts[0] == item).Sum(parts => int.Parse(parts[1])),
        };

    static void AssertPays(string source, IEnumerable<(string Item, int Amount)> promised, Action claim)
    {
        var all = promised.ToList();
        Assert.NotEmpty(all);
        Assert.All(all, promise => Assert.Contains(promise.Item, MainBehaviour.items.Keys));
        var before = all.Select(promise => Owned(promise.Item)).ToList();
        claim();
        foreach (var (i, (item, amount)) in all.Index())
            Assert.Equal($"{source}: {item};{amount}", $"{source}: {item};{Owned(item) - before[i]}");
    }

    static void Claim(IEnumerable<string> texts)
    {
        foreach (var text in texts)
            Assert.True(new LetterReward(text).Grant(), text);
    }

    [Fact]
    public void Letters_seasons_and_bounties_pay_what_they_say()
    {
        foreach (var (key, letter) in Read("letters.json"))
            AssertPays(key, Promises(letter!["rewards"]), () => Claim(letter["rewards"]!.AsObject().Select(reward => $"{reward.Value}")));
        foreach (var (rank, rewards) in Read("season-rewards.json"))
            AssertPays($"rank {rank}", Promises(rewards), () => Hub.ClaimSeasonReward("Season_1", rank, BarReward.ReadAll($"{rewards}")));

        var bounties = Read("world-events.json")
            .Where(record => record.Key.Contains("HuntedRewards"))
            .SelectMany(record => Promises(record.Value))
            .ToList();
        var points = 0;
        AssertPays(
            "bounty",
            bounties.Where(bounty => bounty.Item != "meat"),
            () => points = Hub.TakeBounty(bounties.Select(bounty => $"{bounty.Item};{bounty.Amount}"))
        );
        Assert.Equal(bounties.Where(bounty => bounty.Item == "meat").Sum(bounty => bounty.Amount), points);
    }

    [Fact]
    public void Each_world_boss_pays_each_place_what_its_board_shows()
    {
        using var store = new KeptStore();
        foreach (var (boss, settings) in Read("world-bosses.json"))
        {
            store.Keep();
            while (store.Text($"{Room}/CurrentSelectedBoss") != boss || store.Records.Get($"{Room}/BossStarted").Truth != true)
                store.KeepAt(store.Now.AddMinutes(30));
            store.Records.Update(
                Enumerable.Range(1, LastPlace).ToDictionary(place => $"{Room}/Players/a_{place};N", place => (object?)$"{1000 - place}")
            );
            store.KeepAt(store.Now.AddMinutes(30));
            foreach (
                var (place, tier) in new[]
                {
                    (1, "rewards1_10"),
                    (2, "rewards1_10"),
                    (3, "rewards1_10"),
                    (10, "rewards1_10"),
                    (11, "rewards11_100"),
                    (LastPlace, "rewards101"),
                }
            )
                AssertPays(
                    $"{boss}, place {place}",
                    Promises(settings![tier]).Concat(Promises(settings["topExtraRewards"]![$"{place}"])),
                    () => Claim(Letter.ReadPersonal(Assert.Single(store.Records.Get($"000-MailBoxIndividual/a_{place}").Children)).rewards)
                );
            store.Records.Remove("000-MailBoxIndividual");
        }
    }
}
