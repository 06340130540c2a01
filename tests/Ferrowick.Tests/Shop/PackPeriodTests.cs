using Ferrowick.Cloud;

namespace Ferrowick.Tests.Shop;

/// <summary>The periods of the packs are what the world events say, whatever the machine's date.</summary>
public sealed class PackPeriodTests : IDisposable
{
    const string Periods = "000-WorldEvents/PacksResetTime";
    const string Checking = " (checking)";

    readonly CloudFixture cloud = new(kept: false);
    readonly GameFixture game;

    public PackPeriodTests() => game = cloud.Join();

    public void Dispose() => cloud.Dispose();

    void Publish(string period, string key, TimeSpan left)
    {
        cloud.Records.Set($"{Periods}/{period}", $"{Moment.Milliseconds(cloud.Now + left)};{key}");
        game.Play(0.5f);
    }

    void OpenHeroRoom()
    {
        Packs.AddExp(29);
        ShopScreenManager.Show();
        game.Play(0.5f);
        ShopScreenManager.instance!.SwitchScreen("hero_room");
    }

    string Label(string path) => ((Text)game.Named(path)).Value;

    [Fact]
    public void A_new_period_key_makes_a_pack_a_first_take_again_and_a_new_date_does_not()
    {
        Publish("Daily", "day 1", TimeSpan.FromHours(1));
        Publish("Weekly", "week 1", TimeSpan.FromDays(1));
        Packs.Process("daily_pack_1");
        Packs.Process("weeklyy_pack_2_ios");
        cloud.Now += TimeSpan.FromDays(40);
        Assert.Equal([false, true, false], FirstTimes());

        Publish("Daily", "day 2", TimeSpan.FromHours(1));
        Assert.Equal([true, true, false], FirstTimes());

        static bool[] FirstTimes() => [Hub.FirstBuy("daily_pack_1"), Hub.FirstBuy("daily_pack_2"), Hub.FirstBuy("weeklyy_pack_2_ios")];
    }

    [Theory, InlineData(null), InlineData("no key in here")]
    public void Without_a_usable_period_a_pack_is_not_a_first_take_and_cannot_be_taken(string? value)
    {
        cloud.Records.Set($"{Periods}/Daily", value);
        game.Play(0.5f);
        Packs.Process("small_coins");
        var coins = Hub.gold;
        ShopScreenManager.BuyIap("daily_pack_1");
        game.Play(0.5f);
        Assert.Equal((false, coins), (Hub.FirstBuy("daily_pack_1"), Hub.gold));
    }

    [Fact]
    public void The_countdowns_run_to_the_published_moments_and_start_anew_with_each_record()
    {
        var left = new TimeSpan(1, 2, 3, 4);
        Publish("Daily", "day 1", left);
        Publish("Weekly", "week 1", left);
        Packs.Process("daily_pack_1");
        OpenHeroRoom();
        Assert.Equal((Checking, ""), (Label("daily/Time"), Label("daily_pack_1/PurchaseLimit")));

        game.Play(0.1f);
        Assert.Equal(("02H 03M 04S", "01D 02H 03M 04S", Checking), (Label("daily/Time"), Label("weekly/Time"), Label("monthly/Time")));
        Assert.Equal("Taken: 1/2", Label("daily_pack_1/PurchaseLimit"));

        cloud.Now += left + TimeSpan.FromSeconds(1);
        game.Play(1);
        Assert.Equal((Checking, "Taken: 1/2"), (Label("daily/Time"), Label("daily_pack_1/PurchaseLimit")));

        Publish("Daily", "day 2", TimeSpan.FromHours(5));
        Assert.Equal(("05H 00M 00S", "Taken: 0/2"), (Label("daily/Time"), Label("daily_pack_1/PurchaseLimit")));
    }
}
