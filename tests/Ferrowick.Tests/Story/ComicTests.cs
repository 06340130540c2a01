namespace Ferrowick.Tests;

public class ComicTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void The_first_start_tells_how_it_began_and_the_second_does_not(bool skips)
    {
        using var game = new GameFixture(story: true, comic: true);
        Assert.NotNull(HQScreenManager.instance);
        if (skips)
            game.Click("Skip");
        Assert.True(game.Until(() => HQScreenManager.instance == null, skips ? 1 : 35));
        Assert.False(Hub.ComicShown);
        Assert.True(game.Until(() => DialogueScreenManager.instance != null, 2)); // and then the story begins
        game.Restart();
        Assert.Null(HQScreenManager.instance);
    }

    [Fact]
    public void Closed_in_the_middle_it_has_been_seen()
    {
        using var game = new GameFixture(comic: true);
        game.Play(3);
        game.Restart();
        Assert.Null(HQScreenManager.instance);
    }

    [Theory, InlineData(0, true), InlineData(3, false)]
    public void The_page_of_a_hero_opens_with_his_last_star(int stars, bool locked)
    {
        using var game = new GameFixture();
        Hub.LoadHero(Hub.Heroes["mago"], 1);
        Hub.EndOffer("stolen_treasure_4"); // or the first star would bring it up
        for (var i = 0; i < stars; i++)
            Hub.Evolve(Hub.Heroes["mago"]);
        StatsScreen.ShowStatScreen(Hub.Heroes["mago"]);
        game.Play(0.5f);
        game.Click("HQButton");
        game.Play(0.5f);
        Assert.Equal(locked, HQHistoryScreenManager.instance!.Below<Image>().Any(part => part.Name == "Lock"));
        game.Click("HQHistoryScreen/Base/Close");
        game.Play(0.6f);
        Assert.Null(HQHistoryScreenManager.instance);
    }
}
