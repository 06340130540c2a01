namespace Ferrowick.Tests.Rewards;

public class VideoTests
{
    readonly World world = new();
    readonly MainBehaviour hub;
    Action<bool> answer = _ => { };

    public VideoTests()
    {
        hub = world.AddHubWithoutScreen();
        hub.PossibilityCheck();
        Videos.Play = call => answer = call;
    }

    [Fact]
    public void Each_video_adds_an_hour_to_a_boost_up_to_four_hours()
    {
        List<string> said = [];
        hub.Calls.Warning += said.Add;
        hub.doubleRubyTime = 10_800;
        hub.DuplicateRubyProd();
        Assert.Equal(10_800, hub.doubleRubyTime);
        answer(true);
        Assert.Equal((14_400, 1), (hub.doubleRubyTime, hub.watchedAds));
        answer(true); // A second report is ignored.
        Assert.Equal(14_400, hub.doubleRubyTime);

        hub.doubleRubyTime = 10_801;
        hub.DuplicateRubyProd();
        Assert.Equal(("max_time_reached", 1), (said.Single(), hub.watchedAds));
        hub.DuplicateAttackPower();
        answer(false);
        Assert.Equal(0, hub.doubleAttackTime);
        hub.CutHalfEnemies();
        answer(true);
        Assert.Equal(3600, hub.watchHalfEnemiesTime);
    }

    [Fact]
    public void A_video_that_fails_or_never_reports_back_gives_no_reward()
    {
        List<bool> answers = [];
        Videos.ShowAd(answers.Add);
        Assert.False(Videos.CanShowAd);
        Videos.ShowAd(answers.Add); // Refused: only one video runs at a time.
        for (var i = 0; i < 61; i++)
            world.Step(1);
        Assert.Equal([false, false], answers);
        answer(true); // Ignored: its time has run out.
        Videos.Play = _ => throw new IOException("no film");
        Videos.ShowAd(answers.Add);
        Assert.Equal([false, false, false], answers);
        Assert.True(Videos.CanShowAd);
        Videos.RemoveAds = true;
        Videos.ShowAd(answers.Add);
        Assert.True(answers[^1]);
    }

    [Theory, InlineData(14_400, "04h 00m"), InlineData(3_599, "00h 59m"), InlineData(3_661, "01h 01m")]
    public void A_boosts_time_is_written_in_hours_and_minutes(int seconds, string text) =>
        Assert.Equal(text, Durations.HoursAndMinutes(seconds));
}
