namespace Ferrowick.Tests.Shell;

public class DialogTests
{
    readonly List<bool> answers = [];

    void AskForRebirth() => MsgScreenManager.Show("rebirth", "rebirth_msg", "rebirth_msg_desc", "no", "rebirth", answers.Add, rebirthInfo: true, tapToContinue: true);

    [Theory, InlineData(true), InlineData(false)]
    public void A_video_doubles_the_tears_and_without_one_the_plain_button_still_works(bool watched)
    {
        using var game = new GameFixture();
        Action<bool> video = _ => { };
        Hub.Calls.Video = answer => video = answer;
        Hub.LagrimaWinOnRebirth = 21;
        AskForRebirth();
        game.Play(0.4f);

        game.Click("Rebirthx2");
        game.Click("Rebirthx2");
        Assert.Empty(answers);
        video(watched);
        Assert.Equal(watched ? 42 : 21, Hub.LagrimaWinOnRebirth);
        if (!watched) game.Click("Rebirth");
        Assert.Equal([true], answers);
        game.Play(0.6f);
        Assert.Null(MsgScreenManager.instance);
    }

    [Fact]
    public void The_boss_of_a_land_can_be_called_until_the_caller_closes()
    {
        using var game = new GameFixture(wide: false);
        MsgScreenManager.Show("expedition_boss", "", "", "", "", answers.Add, tapToContinue: true, isExpeditionBoss: true, expeditionID: 1, closeExternally: true);
        game.Play(0.4f);
        game.Click("AttackBtn");
        Lands.bossTimerText = "03:12";
        game.Play(0.1f);
        Assert.Equal("03:12", ((Text)game.Named("TimerArea")).Value);
        game.Click("AttackBtn");
        Assert.Equal([true, true], answers);
        Assert.Equal(Lands.expeditions[1].bossLife, Hub.expeditionBossLife[1]);
        MsgScreenManager.instance!.Hide();
        game.Play(0.6f);
        Assert.Null(MsgScreenManager.instance);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_tap_beside_it_says_no_where_that_is_allowed(bool allowed)
    {
        using var game = new GameFixture();
        MsgScreenManager.Show("rebirth", "rebirth_msg", "", "no", "yes", answers.Add, tapToContinue: allowed);
        game.Play(0.4f);
        game.World.Input.Move(20, 500);
        game.World.Input.Press();
        game.Play(0.05f);
        game.World.Input.Release();
        game.Play(0.05f);
        Assert.Equal(allowed ? [false] : [], answers);
        if (allowed) return;
        game.Click("NoButton");
        Assert.Equal([false], answers);
    }

    [Fact]
    public void The_story_and_a_rebirth_keep_questions_away()
    {
        using var game = new GameFixture();
        AskForRebirth();
        game.Play(0.4f);
        Hub.ComicShown = true;
        game.Click("Rebirth");
        MsgScreenManager.instance!.Hide();
        game.Play(0.6f);
        Assert.Empty(answers);
        Hub.ComicShown = false;
        game.Click("Close");
        game.Play(0.6f);
        Assert.Equal([false], answers);

        Hub.rebirthing = true;
        AskForRebirth();
        Assert.Null(MsgScreenManager.instance);
    }

    [Theory]
    [InlineData(0, "", "")]
    [InlineData(59, "00h 00m 59s", "00h 00m 118s")]
    [InlineData(2730, "00h 45m 30s", "00h 90m 60s")]
    [InlineData(86400, "24h 00m 00s", "48h 00m 00s")]
    [InlineData(90061, "01d 01h 01m", "02d 02h 02m")]
    public void The_time_that_mounts_save_is_written_so(int seconds, string once, string twice) =>
        Assert.Equal((once, twice), (MsgScreenManager.AdvanceTime(seconds, 1), MsgScreenManager.AdvanceTime(seconds, 2)));

    [Fact]
    public void Mounts_run_ahead_once()
    {
        using var game = new GameFixture();
        List<double> ahead = [];
        Hub.Calls.RunAhead += ahead.Add;
        Hub.allPlayerEffectiveItems.Add("nimbus");
        Hub.mountEvolves["nimbus"] = 0;
        Hub.canUseFastSpeed = true;
        MsgScreenManager.Show("fast_advance", "fast_advance_msg_desc", "fast_advance_msg_desc2", "no", "fast_advance_msg_desc2", rebirthInfo: true, tapToContinue: true, isFastSimulation: true);
        game.Play(0.4f);
        game.Click("Advancex2");
        game.Play(0.6f);
        Assert.Equal([2 * MainBehaviour.effectiveItems["nimbus"].GetAttr(Attr.REBIRTH_SIMULATION)], ahead);
        Assert.Equal((false, null), (Hub.canUseFastSpeed, MsgScreenManager.instance));
    }
}
