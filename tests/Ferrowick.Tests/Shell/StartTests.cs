namespace Ferrowick.Tests.Shell;

public class StartTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void The_loading_picture_goes_by_itself_and_lets_the_first_tap_through(bool wide)
    {
        using var game = new GameFixture(wide);
        game.World.Add(new LoadingScreenManager()).CoverTown();
        game.World.Stage.Picture().Dispose();
        game.Play(0.1f);
        Assert.False(game.TryClick("Stone"));
        Assert.True(game.Until(() => !LoadingScreenManager.instance!.Touchable, 8));
        Assert.True(game.TryClick("Stone"));
        game.Play(0.7f);
        Assert.Null(LoadingScreenManager.instance);
        Assert.True(MainCanvas.instance!.InView);
    }
}
