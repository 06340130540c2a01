namespace Ferrowick.Tests.Lists;

public class TutorialTests
{
    static void AssertPointsAt(GameFixture game, string goal)
    {
        game.Play(0.7f);
        var (hand, at) = (Assert.Single(MainCanvas.instance!.tutorial.Children), game.Named(goal));
        Assert.Equal(1, hand.Opacity);
        Assert.True(at.Contains(hand.Position), $"The hand is not at {goal}.");
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_hand_leads_from_the_stone_to_the_first_hero(bool wide)
    {
        using var game = new GameFixture(wide, story: true);
        void Shows(string goal) => AssertPointsAt(game, goal);

        void Strike()
        {
            for (var i = 0; i < 2; i++, game.Play(0.2f))
                game.Click("Stone"); // a hit in the first tenth of a second does not count
            game.Play(0.6f);
        }

        game.Play(1.2f);
        Assert.Empty(MainCanvas.instance!.tutorial.Children); // the first question waits for an answer
        game.Listen();
        Shows("Rock");
        Hub.rubiesCount = 20;
        Strike();
        Assert.Empty(MainCanvas.instance.tutorial.Children);
        Assert.False(game.Named("anao/BuyButton") is PriceButton { Payable: true }); // nothing can be bought before the first task is done
        Hub.rubiesCount = 25;
        Shows("anao/BuyButton");
        game.Click("anao/BuyButton"); // the hand lets presses through
        Hub.rubiesCount = 60;
        Strike();
        Assert.Empty(MainCanvas.instance.tutorial.Children); // the yard cannot be paid yet
        game.Play(3);
        Shows("Rock"); // he rests, and may not know how to go on
        Hub.rubiesCount = 100;
        Shows("javali/BuyButton");
        game.Restart();
        Shows("javali/BuyButton");
        game.Click("javali/BuyButton");
        game.Play(0.4f);
        game.Click("Open");
        game.Play(0.6f);
        game.Listen();
        Shows("Tab1");
        game.Click("Tab1");
        Hub.rubiesCount = 0;
        game.Play(0.7f);
        Assert.Empty(MainCanvas.instance!.tutorial.Children); // the hero cannot be paid yet
        Hub.rubiesCount = 5;
        Shows("mendigo/BuyButton");
        game.Click("mendigo/BuyButton");
        game.Play(0.1f);
        Assert.True(NewArrivalScreen.instance is { closing: false });
        game.Play(6); // it goes by itself
        Assert.Null(NewArrivalScreen.instance);
        Assert.Empty(MainCanvas.instance!.tutorial.Children);
    }

    [Theory]
    [InlineData("task1_tile", "Tab1", "player/BuyButton")]
    [InlineData("task3_tile", "Tab0", "bebado/BuyButton")]
    [InlineData("task6_tile", "Tab0", "anao/BuyButton")]
    [InlineData("task10_tile", "Tab1", "player/BuyButton")]
    public void A_press_on_the_task_opens_its_list_and_the_hand_shows_what_to_press(string task, string tab, string goal)
    {
        using var game = new GameFixture(from: new() { buildings = { ["anao"] = 1, ["javali"] = 3 }, unlockedHeroesMenu = true });
        var other = tab == "Tab0" ? "Tab1" : "Tab0";
        Story.activeQuests = ["quest_of_another_version", task];
        game.TryClick(other);
        game.Play(1);
        game.Click("Quest");
        AssertPointsAt(game, goal);
        Assert.Equal(tab, $"Tab{Hub.curScreen}");
        game.Play(9);
        Assert.Empty(MainCanvas.instance!.tutorial.Children);
    }

    [Fact]
    public void A_returning_player_gets_no_tutorial_hand()
    {
        using var game = new GameFixture(from: new() { buildings = { ["anao"] = 1, ["javali"] = 3 }, unlockedHeroesMenu = true });
        game.Play(1.5f);
        Assert.Empty(MainCanvas.instance!.tutorial.Children);
        game.Restart();
        game.Click("Tab1");
        Assert.Equal(1, Hub.curScreen);
    }

    [Fact]
    public void The_hand_points_at_the_growth_fund_until_it_has_been_opened_once()
    {
        using var game = new GameFixture();
        (bool Dot, int Hands) Hints()
        {
            game.Play(0.6f);
            return (MainCanvas.instance!.topView.growthButton.alert.Active, MainCanvas.instance.tutorial.Children.Count);
        }

        Assert.True(MainCanvas.instance!.topView.growthButton.Running);
        Assert.Equal((false, 0), Hints());
        Hub.MaxReachedDay = 22;
        Assert.Equal((true, 1), Hints());
        game.Click("Growth");
        // The dot stays, because what he has reached still waits for him.
        Assert.Equal((true, 0), Hints());
        game.Restart();
        Assert.Equal((true, 0), Hints());
    }
}
