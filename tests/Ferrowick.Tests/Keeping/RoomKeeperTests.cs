using Ferrowick.Cloud;

namespace Ferrowick.Tests.Keeping;

public sealed class RoomKeeperTests : IDisposable
{
    const string Room = "000-WorldBossRoom";
    const string Letters = "000-MailBoxIndividual";
    static readonly DateTime Noon = KeptStore.Morning.AddHours(3);

    readonly KeptStore store = new();

    public void Dispose() => store.Dispose();

    (string Boss, string Start, bool? IsOn) Schedule =>
        (store.Text($"{Room}/CurrentSelectedBoss"), store.Text($"{Room}/TimeToStart"), store.Records.Get($"{Room}/BossStarted").Truth);

    void Report(string key, object damage) => store.Records.Set($"{Room}/Players/{key}", damage);

    string[] RewardsOf(string id) =>
        [
            .. store
                .Records.Get($"{Letters}/{id}")
                .Children.SelectMany(letter => letter.Children)
                .Where(member => member.Key.Contains("reward"))
                .Select(reward => reward.ToString()),
        ];

    [Fact]
    public void A_boss_comes_every_six_hours_for_thirty_minutes_and_is_announced_five_hours_ahead()
    {
        store.Keep();
        Assert.Equal(("cabbage", "03/03/2027 12:00:00", false), Schedule);
        store.KeepAt(Noon);
        Assert.Equal(("cabbage", "03/03/2027 12:00:00", true), Schedule);

        Report("a_1;Ann", "500");
        store.KeepAt(Noon.AddMinutes(30));
        Assert.Equal(("cabbage", "", false), Schedule);
        store.KeepAt(Noon.AddMinutes(59));
        Assert.Equal("{'a_1;Ann':1}", store.Json($"{Room}/Positions"));

        store.KeepAt(Noon.AddHours(1));
        Assert.Equal(("neighbor", "03/03/2027 18:00:00", false), Schedule);
        Assert.Equal(["BossStarted", "Bosses", "CurrentSelectedBoss", "TimeToStart"], store.Keys(Room));
    }

    [Fact]
    public void An_id_has_one_place_and_one_letter_and_only_damage_earns_one()
    {
        store.KeepAt(Noon);
        Report("a_1;Ann", "900");
        store.Keep();
        Report("a_1;Annie", "100000000000000000000000");
        Report("a_2;Bob", "950");
        Report("a_3;Joined", "1");
        Report("a_4;Onlooker", "0");
        store.Records.Set($"{Room}/Positions/a_4;Onlooker", 999999);
        Report("a_5;Cheat", "-7e99");
        Report(";Nobody", "77");
        store.KeepAt(Noon.AddMinutes(30));

        Assert.Equal("{'a_1;Annie':1,'a_2;Bob':2,'a_3;Joined':3,'a_4;Onlooker':999999}", store.Json($"{Room}/Positions"));
        Assert.Equal("{'1':'a_1;Annie;100000000000000000000000','2':'a_2;Bob;950','3':'0'}", store.Json($"{Room}/Tops"));
        Assert.Equal(["a_1", "a_2"], store.Keys(Letters));
        Assert.Equal(["boss_horn;300", "bau_lendario;1", "gold;500"], RewardsOf("a_1"));
    }

    [Fact]
    public void A_letter_holds_the_rewards_of_its_place_and_each_promised_die_and_egg()
    {
        store.KeepAt(Noon);
        store.Records.Set($"{Room}/Bosses/cabbage/topExtraRewards/1", "golden_d_dice;2");
        store.Records.Set($"{Room}/Bosses/cabbage/topExtraRewards/2", "divine_egg;3");
        store.Records.Update(Enumerable.Range(1, 101).ToDictionary(n => $"{Room}/Players/a_{n};N", n => (object?)$"{1000 - n}"));
        store.KeepAt(Noon.AddMinutes(30));

        Assert.Equal(["boss_horn;300", "bau_lendario;1", "golden_d_dice;1", "golden_d_dice;1"], RewardsOf("a_1"));
        Assert.Equal(["boss_horn;300", "bau_lendario;1", "divine_egg;1", "divine_egg;1", "divine_egg;1"], RewardsOf("a_2"));
        Assert.Equal(["boss_horn;300", "bau_lendario;1", "gold;150"], RewardsOf("a_3"));
        Assert.Equal(["boss_horn;300", "bau_lendario;1"], RewardsOf("a_10"));
        Assert.Equal(["boss_horn;150", "bau_raro;2"], RewardsOf("a_11"));
        Assert.Equal(["boss_horn;150", "bau_raro;2"], RewardsOf("a_100"));
        Assert.Equal(["boss_horn;50", "bau_normal;2"], RewardsOf("a_101"));
    }

    [Fact]
    public void After_forty_days_without_a_keeper_the_old_fight_is_paid_once_and_the_current_one_starts()
    {
        store.KeepAt(Noon);
        Report("a_1;Ann", "500");
        store.Now = Noon.AddDays(40).AddMinutes(10);
        new Keepers(new()).KeepAll(store.Records);
        Assert.Single(store.Keys($"{Letters}/a_1"));
        Assert.Equal(("neighbor", "04/12/2027 12:00:00", true), Schedule);

        // A claimed letter is removed, and must not come again.
        store.Records.Remove($"{Letters}/a_1");
        foreach (var minutes in new[] { 1, 30, 60, 360 })
            store.KeepAt(store.Now.AddMinutes(minutes));
        Assert.Empty(store.Keys(Letters));
    }

    /// <summary>
    /// Both keepers hold the lease under one name, so only the transaction prevents a second payment.
    /// The letter is claimed right after each round, so that a second one could not simply overwrite it.
    /// </summary>
    [EveryPlace]
    public async Task Two_keepers_at_once_pay_each_reward_once(CloudPlace place)
    {
        using var shared = new KeptStore(place: place);
        var settings = new KeeperSettings { Holder = "both", Every = Rhythms.None with { Room = TimeSpan.FromSeconds(1) } };
        Records[] processes = [shared.Connect(), shared.Connect()];
        shared.Keep();
        for (var fight = 0; fight < 20; fight++)
        {
            shared.Now = Noon.AddHours(6 * fight);
            new Keepers(settings).KeepAll(shared.Records);
            shared.Records.Set($"{Room}/Players/a_1;Ann", "500");
            shared.Now += RoomKeeper.FightLength;

            using var together = new Barrier(processes.Length);
            var claimed = await Task.WhenAll(
                processes.Select(records =>
                    Task.Factory.StartNew(
                        () =>
                        {
                            together.SignalAndWait();
                            new Keepers(settings).KeepAll(records);
                            return records.Take($"{Letters}/a_1").Children.Count;
                        },
                        TaskCreationOptions.LongRunning
                    )
                )
            );
            Assert.Equal(1, claimed.Sum());
        }
    }

    [Fact]
    public void An_operator_calls_a_boss_now_and_those_who_had_joined_stay()
    {
        store.Keep();
        Report("a_1;Ann", "1");
        Assert.Throws<InvalidOperationException>(() => RoomKeeper.Summon(store.Records, store.Now, "dragon"));
        RoomKeeper.Summon(store.Records, store.Now, "snail");
        store.Keep();
        Assert.Equal(("snail", "03/03/2027 09:00:00", true), Schedule);
        Assert.Equal("{'a_1;Ann':1}", store.Json($"{Room}/Positions"));
        Assert.Throws<InvalidOperationException>(() => RoomKeeper.Summon(store.Records, store.Now));

        store.KeepAt(store.Now.AddHours(1));
        Assert.Equal(("cabbage", "03/03/2027 12:00:00", false), Schedule);
    }

    [Fact]
    public void A_fight_that_was_announced_under_a_wrong_clock_gives_way_to_the_right_one()
    {
        store.KeepAt(KeptStore.Morning.AddYears(5));
        store.KeepAt(KeptStore.Morning);
        Assert.Equal("03/03/2027 12:00:00", Schedule.Start);
    }
}
