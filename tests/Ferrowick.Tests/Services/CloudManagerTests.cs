using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>The game connects to its cloud in the background, and follows what the operators set there.</summary>
public class CloudManagerTests
{
    static FirebaseManager Manager => FirebaseManager.instance!;

    [Fact]
    public void The_game_plays_offline_and_connects_when_the_line_is_back()
    {
        using var game = new GameFixture();
        game.Line.Drop();
        game.Restart();
        var taps = Hub.touchCount;
        Hub.OnCookieClicked();
        Assert.Equal(taps + 1, Hub.touchCount);
        game.Play(3);
        Assert.Equal((false, false, null), (Manager.initialized, Manager.initializedDatabase, Manager.WorldEventsSnapshot));

        game.Line.Restore();
        game.Play(2);
        Assert.True(Manager.initializedDatabase);
        Assert.True(Manager.IsAllowedVersion());
        Assert.Equal((true, 24), (Manager.GlobalLogActived, Manager.GetPromotionalHour));
    }

    [Fact]
    public void Changes_to_the_world_events_reach_a_running_game()
    {
        using var game = new GameFixture();
        game.Play(1);
        Assert.False(MyIAPManager.IsHalloween);
        game.Records.Update(
            new Dictionary<string, object?>
            {
                ["000-WorldEvents/Events/halloween"] = " true ",
                ["000-WorldEvents/PromotionalHours"] = "12.5",
                ["000-WorldEvents/ChatEnable"] = "perhaps",
                ["000-WorldEvents/GlobalBossAllowedVersions_Android"] = new Dictionary<string, object?> { ["Another"] = "0.0" },
            }
        );
        game.Play(0.1f);
        Assert.Equal(
            (true, 12.5, false, false),
            (MyIAPManager.IsHalloween, Manager.GetPromotionalHour, Manager.GlobalLogActived, Manager.IsAllowedVersion())
        );

        game.Records.Remove("000-WorldEvents/Events");
        game.Records.Set("000-WorldEvents/PromotionalHours", "soon");
        game.Play(0.1f);

        // A feast ends when the record says "False", not when its key is removed.
        Assert.Equal((true, 24), (Manager.IsSeason("halloween"), Manager.GetPromotionalHour));

        // A change by another program that uses the same file is noticed too.
        using (var other = new SqliteStore(game.Device.Cloud))
            new Records(other, () => DateTime.UtcNow).Set("000-WorldEvents/PromotionalHours", "7");
        game.Play(1.1f);
        Assert.Equal(7, Manager.GetPromotionalHour);
    }

    [Fact]
    public void What_an_operator_has_switched_is_still_so_after_a_restart()
    {
        using var game = new GameFixture(kept: true);
        game.Play(0.5f);
        Assert.Equal((true, false), (Manager.GlobalBossEnabled, Hub.liteMode));
        game.Records.Set("000-WorldEvents/GlobalBoss", "False");
        game.Records.Set("000-WorldEvents/LiteModeCustom", "True");
        game.Records.Set("000-WorldEvents/PromotionalHours", "6");
        game.Restart();
        game.Keep();
        game.Play(0.5f);
        Assert.Equal((false, true, 6), (Manager.GlobalBossEnabled, Hub.liteMode, Manager.GetPromotionalHour));
    }

    [Fact]
    public void Invited_friends_are_counted_all_year_and_for_halloween_once_that_is_switched_on()
    {
        using var game = new GameFixture();
        var allYear = $"000-SeasonEvents/NonSeason/InviteFriendsEvent/{game.Id}";
        game.Records.Set(allYear, 2);
        game.Records.Set($"000-SeasonEvents/Halloween/InviteFriendsEvent/{game.Id}", 5);
        game.Play(0.5f);
        Assert.Equal((2, 0), (Manager.NormalEventInvitedFriends, Manager.HalloweenEventInvitedFriends));

        game.Records.Set(allYear, "many");
        game.Records.Set("000-WorldEvents/Events/halloween", "True");
        game.Play(0.5f);
        Assert.Equal((2, 5), (Manager.NormalEventInvitedFriends, Manager.HalloweenEventInvitedFriends));
    }

    [Fact]
    public void A_player_keeps_his_id_and_signed_out_he_has_none()
    {
        using var game = new GameFixture();
        var id = Manager.GetUserID;
        Assert.True(Manager.ValidUser);
        game.Restart();
        Assert.Equal(id, Manager.GetUserID);
        game.Device.SignedIn = () => false;
        Assert.Equal(("0", false), (Manager.GetUserID, Manager.ValidUser));
        game.Device.SignedIn = () => true;
        foreach (
            var (candidate, isValid) in new[]
            {
                ("a_123", true),
                ("a_", false),
                ("a_1\n", false),
                ("T_" + new string('x', 29), false),
                ("T_" + new string('x', 30), true),
                ("T_" + new string('x', 41), false),
                ("b_1", false),
            }
        )
        {
            Assert.Equal(isValid, FirebaseManager.IsPlayerId(candidate));
        }
        Assert.Equal("abcd e", FirebaseManager.ValidadeName(@"a.b$c[d]\#:/; e"));
    }

    [Fact]
    public void A_player_who_calls_himself_Unknown_may_meet_the_others()
    {
        using var game = new GameFixture();
        game.Play(1);
        Hub.playerName = "Unknown";
        var passed = false;
        Hub.Start(OnlineGate.Check(answer => passed = answer));
        Assert.True(game.Until(() => passed, within: 1));
    }

    [Fact]
    public void The_time_comes_from_the_cloud_and_without_it_each_caller_gets_its_fallback()
    {
        using var game = new GameFixture();
        var now = new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Local);
        game.Device.Now = () => now;
        Hub.lastCheckDayOfTheYear = 1;
        Hub.daysLogin = 5;
        Hub.offsetHours = 2;
        Assert.Equal([now.AddHours(2), now.AddHours(2), now.ToUniversalTime().AddHours(2), now.ToUniversalTime().AddHours(2)], Ask());
        Assert.Equal(6, Hub.daysLogin); // Two answers on one day count once.

        now = now.AddDays(1);
        game.Line.Drop();
        Assert.Equal([now, default, now.ToUniversalTime(), default], Ask());
        Assert.Equal(7, Hub.daysLogin);

        DateTime[] Ask()
        {
            var answers = new DateTime[4];
            Hub.Start(TimeFetcher.GetTimeCoroutine(time => answers[0] = time, returnLocalTimeOnFailed: true));
            Hub.Start(TimeFetcher.GetTimeCoroutine(time => answers[1] = time, returnLocalTimeOnFailed: false));
            Hub.Start(TimeFetcher.GetUtcTimeCoroutine(time => answers[2] = time, noFail: false));
            Hub.Start(TimeFetcher.GetUtcTimeCoroutine(time => answers[3] = time, noFail: true));
            game.Play(0.05f);
            return answers;
        }
    }
}
