namespace Ferrowick.Tests.Rewards;

public class ScreenTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void A_video_gives_its_hour_of_boost_only_when_it_is_watched_to_its_end(bool wide)
    {
        using var game = new GameFixture(wide);
        Hub.LoadBuilding(Hub.buildingsList[1], 1);
        game.Play(0.1f);
        game.Click("DoubleRuby");
        game.Play(1);
        game.Click("VideoScreen/Base/Close");
        game.Play(6);
        Assert.Equal((0, null), (Hub.doubleRubyTime, VideoScreen.instance));
        game.Click("DoubleRuby");
        Assert.True(game.Until(() => Hub.doubleRubyTime > 0, within: 5));
        Assert.InRange(Hub.doubleRubyTime, 3599, 3600);
        game.Play(0.6f);
        Assert.Null(VideoScreen.instance);
    }

    [Fact]
    public void Two_prizes_are_shown_one_after_the_other_the_newest_first()
    {
        using var game = new GameFixture();
        Hub.Recieve("katana", 1);
        Hub.Recieve("shark", 1);
        game.Play(0.5f);
        Assert.Equal("New mount", game.World.Texts[((Text)game.Named("WinScreenManager/Screen/Ribbon/NewMountTxt")).Key!]);
        game.Click("CloseButton");
        game.Play(0.6f);
        Assert.Equal("new_weapon", ((Text)game.Named("WinScreenManager/Screen/Ribbon/NewMountTxt")).Key);
        game.Click("CloseButton");
        game.Play(0.6f);
        Assert.True(MainCanvas.instance!.OnTop);
    }
}
