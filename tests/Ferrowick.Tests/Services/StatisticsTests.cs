using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick.Tests.Services;

public sealed class StatisticsTests : IDisposable
{
    const string Day = "05-03-2026";
    const string Inviter = "a_77";
    const float Soon = 30;

    readonly CloudFixture cloud = new(kept: false) { Now = new(2026, 3, 5, 12, 0, 0, DateTimeKind.Utc) };

    static FirebaseManager Manager => FirebaseManager.instance!;

    public void Dispose() => cloud.Dispose();

    /// <summary>A player whose first opening the cloud has heard of. His country's name has a dot, which no path may hold.</summary>
    GameFixture Join(string referrer = "")
    {
        var game = cloud.Join(new SaveFile { playerName = "<b>Hob", installReferrer = referrer }, machineCulture: "en-LC");
        Assert.True(game.Until(() => Own(game, "first_open").Exists && !Manager.sendingEvents, Soon));
        game.Play(0.5f);
        return game;
    }

    Node Own(GameFixture game, string path) => cloud.Records.Get($"Events/General/{game.Id}/{path}");

    string[] Lines(string path) => [.. cloud.Records.Get(path).Children.Select(line => line.ToString())];

    Node[] Indexes(GameFixture game, string subject) =>
        [
            cloud.Records.Get($"Events/Day/{Day}/{subject}/{game.Id}"),
            cloud.Records.Get($"Events/OS/Android/{subject}/{game.Id}"),
            cloud.Records.Get($"Events/Country/{game.Device.Region.Replace(".", "")}/{subject}/{game.Id}"),
        ];

    static void Send(GameFixture game)
    {
        game.Play(0.1f);
        Assert.True(game.Until(() => !Manager.sendingEvents, Soon));
        game.Play(0.1f);
    }

    [Fact]
    public void A_cloud_hears_of_a_new_player_once()
    {
        var game = Join();
        Assert.True(game.Until(() => Own(game, "install_referrer").Exists, Soon));
        Assert.Equal("direct (GPG PC)", Own(game, "install_referrer").Text);
        Assert.Equal(
            ["country", "device", "first_open", "install_referrer", "language", "os", "platform", "username", "version"],
            cloud.Records.Get($"Events/General/{game.Id}").Children.Select(value => value.Key)
        );
        Assert.Equal(("St. Lucia", "English"), (Own(game, "country").Text, Own(game, "language").Text));
        Assert.All(Indexes(game, "FirstOpen"), entry => Assert.Equal("<b>Hob", entry.Text));

        game.Restart();
        game.Play(8);
        var time = Own(game, "first_open").Text;
        Assert.StartsWith("05/03/2026 12:00:", time);
        Assert.Equal(
            [$"DESCONHECIDO - Android(GPG PC) - <b>ST. LUCIA</b> | {time} - <size=0>uid: {game.Id} {{</size>bHob<size=0>}}</size>"],
            Lines("Events/ConsoleUsers")
        );
        Assert.Equal("direct (GPG PC)", Hub.InstallReferrer);
    }

    [Theory]
    [InlineData("ref_code=HALLOWEEN|a_77", "<color=#C829AC>HALLOWEEN</color>", 1, 4)]
    [InlineData("ref_code=MAILBOX|a_77 (GPG PC)", "<color=#C829AC>MAILBOX</color>", 0, 5)]
    [InlineData("ref_code=MAILBOX|../..", "<color=#C829AC>MAILBOX</color>", 0, 4)]
    [InlineData("ref_code=MAILBOX", null, 0, 4)]
    [InlineData("gclid=1&ref_code=FRIEND|a_77", "<color=#C829AC>CONVIDADO</color>", 0, 4)]
    [InlineData("ref_code=YOUTUBE <Wick>|x ", "<color=#C829AC>YOUTUBER: Wick|x</color>", 0, 4)]
    [InlineData("utm_source=google%2Dplay&utm_medium=organic", "<color=green>ORGANICO</color>", 0, 4)]
    [InlineData("utm_source=google-play&utm_medium=organic&utm_medium=cpc", "<color=yellow>PAGO</color>", 0, 4)]
    [InlineData("gbraid=1", "<color=yellow>PAGO</color>", 0, 4)]
    public void The_referrer_labels_the_line_and_counts_for_the_inviter(string referrer, string? label, long feast, long mailbox)
    {
        cloud.Records.Set($"000-SeasonEvents/NonSeason/InviteFriendsEvent/{Inviter}", 4);
        Join(referrer);
        Assert.Equal(label, Lines("Events/ConsoleUsers").SingleOrDefault()?.Split(" - ")[0]);
        Assert.Equal(feast, cloud.Records.Get($"000-SeasonEvents/Halloween/InviteFriendsEvent/{Inviter}").Whole ?? 0);
        Assert.Equal([$"{mailbox}"], Lines("000-SeasonEvents/NonSeason/InviteFriendsEvent"));
    }

    [Fact]
    public void A_partner_campaign_is_shown_by_the_name_that_is_set_for_it()
    {
        var game = Join("ref_code=FERNS|1");
        Hub.Links.PartnerCampaigns = [("", "An unset code never matches"), ("FERNS", "Brackenfall")];
        Packs.BuyProduct("small_coins");
        Send(game);
        Assert.StartsWith("<color=#C829AC>Brackenfall</color> - ", Assert.Single(Lines("Events/ConsolePurchases")));
    }

    [Fact]
    public void Waiting_videos_add_up_and_other_events_replace_those_of_the_same_name()
    {
        var game = Join();
        cloud.Records.Set($"Events/General/{game.Id}/PvpBattle/{Day}", "10");
        Hub.forceOffline = true;
        foreach (var count in (int[])[1, 2])
        {
            Manager.LogEvent("watched_ads", count, EventSendType.WATCH_ADS);
            Manager.LogEvent("pvp_battle", count, EventSendType.PVP_BATTLE);
            game.Play(1.5f);
        }
        Assert.False(Own(game, "Ads").Exists);

        Hub.forceOffline = false;
        Send(game);
        Assert.All([Own(game, $"Ads/{Day}"), .. Indexes(game, "Ads")], counter => Assert.Equal(3, counter.Whole));
        Assert.All([Own(game, $"PvpBattle/{Day}"), .. Indexes(game, "PvpBattle")], counter => Assert.Equal(12, counter.Whole));
    }

    [Fact]
    public void A_purchase_whose_write_failed_is_sent_once_with_the_next_event()
    {
        var game = Join();
        Assert.True(game.Until(() => Own(game, "install_referrer").Exists && !Manager.sendingEvents, Soon));
        Manager.LogEvent("small_coins", "BRL|4.99", EventSendType.PURCHASES);
        Assert.True(game.Until(() => Manager.sendingEvents, Soon));
        game.Line.Drop();
        Send(game);
        game.Line.Restore();
        game.Play(2);
        Assert.False(Own(game, "Purchases").Exists);

        Manager.LogEvent("note", 7, EventSendType.NORMAL_LOG);
        Send(game);
        Assert.Equal(["small_coins|BRL|4.99"], Lines($"Events/General/{game.Id}/Purchases/{Day}"));
        Assert.All(Indexes(game, "Purchases"), index => Assert.Equal("small_coins | BRL|4.99", Assert.Single(index.Children).Text));
        Assert.Single(Lines("Events/ConsolePurchases"));
        Assert.Equal(7, Own(game, "note").Whole);
    }

    [Fact]
    public void Taken_packs_videos_and_fruits_are_reported_and_gifts_are_not()
    {
        var game = Join();
        game.Device.Culture = new CultureInfo("ko-KR");
        Packs.Process("large_coins");
        Packs.BuyProduct("small_coins");
        Videos.Play = answer => answer(true);
        Videos.ShowAd(_ => { });
        Hub.WinTalent("PVP_DROP");
        Send(game);

        Assert.Equal(["small_coins|USD|0"], Lines($"Events/General/{game.Id}/Purchases/{Day}"));
        Assert.EndsWith(" buyed: <b><color=green>small_coins: USD|0</color></b>", Assert.Single(Lines("Events/ConsolePurchases")));
        Assert.Equal(1, Own(game, $"Ads/{Day}").Whole);
        Assert.Matches(
            $@"^PVP_DROP \| Android \| <b>Hob \(<b>Hob\) \| .+ \(GetUserID: {game.Id}\)$",
            Assert.Single(Lines("Events/DevilFruits"))
        );

        game.Device.Analytics.Flush();
        var logged = File.ReadLines(Path.Combine(game.Device.Folder!, "analytics.log")).Select(line => line.Split('\t')[1]);
        Assert.Equal(["iap_general", "iapbuy_small_coins", "purchase"], logged.Order(StringComparer.Ordinal));
    }
}
