namespace Ferrowick.Tests.Bar;

public class DoorTests
{
    const string Enter = "Street/BarBG/Enter";

    [Fact]
    public void The_bar_opens_on_day_30_and_its_badge_shows_while_duels_are_left()
    {
        using var game = new GameFixture();
        var toasts = BarVisit.Toasts();
        var button = MainCanvas.instance!.topView.barButton;
        Lands.MaxReachedDayExpeditions[0] = 29;
        game.Play(0.5f);
        Assert.True(game.TryClick(button));
        Assert.Equal(["PVPPets/bar_must_have_lvl"], toasts);
        Assert.Equal((false, true, "Day 30"), (button.alert.Active, button.Find("Lock")!.Active, ((Text)button.Find("Label")!).Value));

        Lands.MaxReachedDayExpeditions[0] = 30;
        game.Expect(() => button.alert.Active);
        Assert.Equal((false, "bar"), (button.Find("Lock")!.Active, ((Text)button.Find("Label")!).Key));
        Hub.maxDailyPvpBattle = 3;
        game.Expect(() => !button.alert.Active);
        game.TryClick(button);
        game.Expect(() => MainCanvas.instance.disabledMainScreen);
        game.Click("BarScreen/BaseScreen/Frame/Close");
        Assert.False(MainCanvas.instance.disabledMainScreen);
    }

    [Fact]
    public void Two_presses_announce_the_player_once_and_the_music_changes_with_the_room()
    {
        using var game = BarVisit.Regular();
        var bar = game.OpenBar();
        var door = (Button)game.Named("PivotDoor");
        door.Click();
        door.Click();
        game.Expect(() => bar.insideBar);
        game.Play(2.1f);

        var entry = Assert.Single(game.Records.Get(BarVisit.Presence).Children);
        Assert.Equal((bar.MyPushKey, game.Id), (entry.Key, entry["UID"].Text));
        Assert.True(game.Records.Get($"000-Social/{game.Id}").Exists);
        Assert.Equal("0;F", Hub.myPVPRankValues);

        var music = (AudioSFX)game.Named("BarSound");
        var town = MainMusic.instance!;
        town.PriorizeMusic();
        game.Play(0.1f);
        Assert.Equal((0.3f, false), (music.Volume, town.audioSource.playing));
        game.Click("Taproom/Leave");
        game.Play(1);
        Assert.Equal((0f, true), (music.Volume, town.audioSource.playing));
        Assert.Single(game.Records.Get(BarVisit.Presence).Children);
    }

    [Theory]
    [InlineData("GlobalBoss", "False", "boss_inst_started")]
    [InlineData("GlobalBoss", "perhaps", "boss_inst_started")]
    [InlineData("GlobalBossAllowedVersions_Android", "none", "outdated_version_boss")]
    public void A_setting_that_keeps_the_player_out_closes_the_bar_with_its_reason(string setting, string value, string dialog)
    {
        using var game = BarVisit.Regular();
        game.Records.Set($"000-WorldEvents/{setting}", value);
        var bar = game.OpenBar();
        game.Click(Enter);
        game.ExpectDialog(dialog);
        Assert.True(bar.closing);
        Assert.False(game.Records.Get(BarVisit.Presence).Exists);
    }

    [Fact]
    public void Without_a_network_the_door_stays_shut_and_a_silent_line_closes_the_bar()
    {
        using var game = BarVisit.Regular();
        var bar = game.OpenBar();
        var toasts = BarVisit.Toasts();
        game.Line.Drop();
        game.Click(Enter);
        Assert.Equal(["no_internet_boss"], toasts);
        Assert.False(bar.closing);

        game.Line.Restore();
        game.Line.Silent = true;
        var cloud = FirebaseManager.instance!.cloud;
        Assert.InRange(Cloud.CloudService.UsualPatience.TotalSeconds, 1, 14);
        cloud.Patience = TimeSpan.FromMilliseconds(1);
        game.Click(Enter);
        SpinWait.SpinUntil(() => game.Until(() => bar.closing, 0.1f), TimeSpan.FromSeconds(20));
        game.ExpectDialog("unstable_pvp_score_desc_down");
        Assert.False(bar.insideBar);
    }

    [Fact]
    public void Between_two_seasons_the_guard_lets_the_player_in_for_a_drink()
    {
        using var game = BarVisit.Regular();
        game.Records.Set("000-WorldEvents/CanEnterBar", "false");
        var bar = game.EnterBar();
        game.Records.Set("000-WorldEvents/CanEnterBar", "False");
        game.Expect(() => !bar.insideBar);
        game.Records.Remove(BarVisit.Presence);
        game.Play(1);
        Assert.DoesNotContain(bar.Below<PVPCloudRewardItem>(), row => row.Running);

        game.Click(Enter);
        game.Play(0.5f);
        game.Click("GuardScreenManager/Base/Buttons/Drink");
        Assert.True(bar.insideBarOffline);
        foreach (var line in (string[])["dev_text_bar1", "dev_text_bar2", "dev_text_bar3", "dev_text_bar4"])
            game.Expect(() => bar.Words().Contains(game.World.Texts[line]), within: 18);
        Assert.False(game.Records.Get(BarVisit.Presence).Exists);

        // Only the exact word keeps the bar closed, so it opens when the setting is gone.
        game.Records.Remove("000-WorldEvents/CanEnterBar");
        game.Expect(() => !bar.insideBarOffline, within: 0.2f);
    }
}
