namespace Ferrowick.Tests.Lists;

public class TutorialTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void The_hand_leads_from_the_stone_to_the_first_hero(bool wide)
    {
        using var game = new GameFixture(wide, story: true);
        void Shows(string goal)
        {
            game.Play(0.7f);
            var (hand, at) = (game.Named("RarirevTutorial"), game.Named(goal));
            Assert.Equal(1, hand.Opacity);
            Assert.True(at.Contains(hand.Position), $"The hand is not at {goal}.");
        }

        void Listen()
        {
            game.Play(1.2f);
            for (var taps = 0; DialogueScreenManager.instance != null && taps < 20; taps++, game.Play(0.6f))
                game.TryClick("DialogueArea");
        }

        game.Play(1.2f);
        game.Click("AcceptBtn");
        Listen();
        Shows("Rock");
        Hub.rubiesCount = 49;
        game.Play(0.7f);
        Assert.Empty(MainCanvas.instance!.tutorial.Children); // he is to save fifty, so no hand asks him to spend them
        Hub.rubiesCount = 50;
        Shows("anao/BuyButton");
        game.Click("anao/BuyButton"); // the hand lets presses through
        Hub.rubiesCount = 60;
        Shows("javali/BuyButton"); // although the yard cannot be paid yet
        Hub.rubiesCount = 100;
        game.Click("javali/BuyButton");
        game.Play(0.4f);
        game.Click("Open");
        game.Play(0.6f);
        Shows("Tab1");
        Listen();
        game.Click("Tab1");
        Shows("mendigo/BuyButton");
        Hub.rubiesCount = 5;
        game.Click("mendigo/BuyButton");
        game.Play(0.1f);
        Assert.True(NewArrivalScreen.instance is { closing: false });
        game.Play(6); // it goes by itself
        Assert.Null(NewArrivalScreen.instance);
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
