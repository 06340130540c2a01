using Ferrowick.Tests.Mail;

namespace Ferrowick.Tests.Services;

public sealed class NoticeTests : IDisposable
{
    readonly GameFixture game = new();
    DateTime now = DateTime.Now;

    public NoticeTests() => game.Device.Now = () => now;

    static FirebaseManager Manager => FirebaseManager.instance!;

    public void Dispose() => game.Dispose();

    /// <summary>In how many minutes the notice of this intent falls due, or null when there is no such notice.</summary>
    int? MinutesTo(string intent) =>
        game.Device.Notices.Pending.SingleOrDefault(notice => notice.Intent == intent) is { } due
            ? (int)Math.Round((due.Time - now).TotalMinutes)
            : null;

    [Fact]
    public void Each_kind_has_one_notice_which_is_moved_or_cancelled()
    {
        Hub.doubleRubyTime = 600;
        Hub.doubleAttackTime = 1800;
        Manager.SetBoostPopUp();
        Assert.Equal(30, MinutesTo("boost"));
        Videos.RemoveAds = true;
        Hub.DuplicateRubyProd();
        Assert.Equal(70, MinutesTo("boost"));
        Hub.doubleRubyTime = Hub.doubleAttackTime = 0;
        Manager.SetBoostPopUp();
        Assert.Null(MinutesTo("boost"));

        Hub.canClaimCommonChest = true;
        Hub.WatchToWinChest();
        Assert.Equal(4 * 60, MinutesTo("bau"));

        Manager.SetBossPopUp(TimeSpan.FromMinutes(15));
        Assert.Null(MinutesTo("worldboss"));
        Manager.SetBossPopUp(TimeSpan.FromMinutes(16));
        Assert.Equal(1, MinutesTo("worldboss"));

        Hub.utcTime = now.AddHours(-20);
        Hub.pvpBattleTime = now.ToUniversalTime().AddHours(3);
        CheckTime();
        Assert.Equal((null, null, 48 * 60), (MinutesTo("moeda"), MinutesTo("pvp"), MinutesTo("legendary_chest")));
        Hub.MaxDailyWatch = Hub.maxDailyPvpBattle = 1;
        CheckTime();
        Assert.Equal((4 * 60, 3 * 60), (MinutesTo("moeda"), MinutesTo("pvp")));

        var pictures = Path.Combine(AppContext.BaseDirectory, "assets", "Images");
        Assert.All(game.Device.Notices.Pending, notice => Assert.True(File.Exists(Path.Combine(pictures, $"{notice.Icon}.svg"))));

        void CheckTime()
        {
            Hub.CheckUtcTime();
            game.Play(0.5f);
        }
    }

    [Fact]
    public void Due_notices_do_not_pile_up_while_the_window_is_never_left()
    {
        for (var boost = 0; boost < 50; boost++)
        {
            Hub.doubleRubyTime = 600;
            Manager.SetBoostPopUp();
            now = now.AddHours(1);
        }
        Assert.Equal(2, game.Device.Notices.Pending.Count(notice => notice.Intent == "boost"));
        Assert.Contains(game.Device.Notices.TakeDue(now), notice => notice.Intent == "boost");
    }

    [Fact]
    public void Whoever_joins_the_world_boss_is_reminded_a_quarter_of_an_hour_ahead()
    {
        using var boss = new BossFixture();
        var player = boss.Player();
        boss.Join(player);
        var notice = Assert.Single(player.Device.Notices.Pending, notice => notice.Intent == "worldboss");
        Assert.Equal(boss.Start.AddMinutes(-15), notice.Time.UtcDateTime, precision: TimeSpan.FromSeconds(5));
    }

    [Fact]
    public void The_chest_for_coming_back_is_given_at_the_first_start_after_two_days_and_never_again()
    {
        bool ChestOpensAfter(int hours)
        {
            game.Restart(meanwhile: () => now = now.AddHours(hours));
            return OpenChestScreenManager.instance is not null;
        }

        Assert.False(ChestOpensAfter(47));
        Assert.False(ChestOpensAfter(47));
        Assert.True(ChestOpensAfter(49));
        Assert.True(game.OnDisk().kingAwayPopup);
        Assert.False(ChestOpensAfter(49));
        Assert.Null(MinutesTo("legendary_chest"));
    }

    [Fact]
    public void A_notice_is_shown_once_survives_a_restart_and_is_acted_on_when_the_window_comes_back()
    {
        var notices = game.Device.Notices;
        Hub.FocusLost();
        Assert.Empty(notices.Ring(now));
        now = now.AddHours(49);
        Assert.Equal("legendary_chest", Assert.Single(notices.Ring(now)).Intent);
        Assert.Empty(notices.Ring(now.AddSeconds(1)));

        var nextRun = new Device(game.Device.Folder).Notices;
        Assert.Empty(nextRun.Ring(now));
        Assert.Single(nextRun.TakeDue(now));

        // Leaving once more must not take away what is due.
        Hub.FocusLost();
        game.World.CameToFront!();
        Assert.True(Hub.KingAwayPopup);
    }
}
