using Ferrowick.Cloud;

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

    [Fact]
    public void The_loading_picture_fits_also_a_window_that_comes_up_in_another_size()
    {
        using var game = new GameFixture(width: 640, height: 360);
        var loading = Show();
        game.World.Stage.Resize(1280, 600);
        var resized = Street();
        loading.Destroy();
        Show();
        Assert.True(Street().SequenceEqual(resized));

        LoadingScreenManager Show()
        {
            var screen = game.World.Add(new LoadingScreenManager());
            screen.CoverTown();
            game.Look();
            return screen;
        }

        // The upper half: below it stands a line that is drawn by lot.
        byte[] Street()
        {
            game.Look();
            using var picture = game.World.Stage.Picture();
            using var pixels = picture.PeekPixels();
            return pixels.GetPixelSpan()[..(pixels.BytesSize / 2)].ToArray();
        }
    }

    [Fact]
    public void A_new_machine_is_told_in_its_own_language_that_the_cloud_is_asked_for_a_game()
    {
        using var cloud = new LocalCloud(file: null, () => DateTime.UtcNow);
        var line = new TestLine(cloud) { Silent = true };
        using var world = Game.Open(new() { LanguageCode = "es" }, wide: true, 1920, 1080, line);
        Assert.True(SpinWait.SpinUntil(SaysThatItAsks, Client.LongestWait));
        Assert.Equal(SystemLanguage.Spanish, Hub.language);

        bool SaysThatItAsks()
        {
            world.Stage.Picture().Dispose();
            world.Step(0.02f);
            return LoadingScreenManager.instance!.Below<Text>().Any(text => text.Key == "loading_cloud");
        }
    }
}
