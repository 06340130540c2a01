namespace Ferrowick.Tests.Shell;

public class ScreenTests
{
    static MsgScreenManager? Open => MsgScreenManager.instance;

    static void Ask(Action<bool>? answer = null) =>
        Question.Show("Start again?", "Your town starts again from day 1.\nPets, ranks and tears stay with you.", "No", "Yes", answer);

    [Theory, InlineData(true), InlineData(false)]
    public void A_screen_answers_once_and_leaves_in_half_a_second(bool wide)
    {
        using var game = new GameFixture(wide);
        List<bool> answers = [];
        List<string> sounds = [];
        Hub.Calls.Sound += sounds.Add;
        Ask(answers.Add);
        game.Play(0.4f);
        Assert.Equal([Sfx.Popup], sounds);

        game.Click("YesButton");
        Assert.False(game.TryClick("NoButton")); // on its way out it takes no press
        Assert.Equal([true], answers);
        Assert.True(Open!.closing);
        Open.Close();
        Assert.Equal([Sfx.Popup, Sfx.Press, Sfx.Popup], sounds);
        game.Play(0.3f);
        Assert.NotNull(Open);
        game.Play(0.2f);
        Assert.Null(Open);
    }

    [Fact]
    public void A_cross_is_heard_as_the_button_that_it_is_and_then_its_screen()
    {
        using var game = new GameFixture();
        OptionsScreenManager.Show();
        game.Play(0.4f);
        List<string> sounds = [];
        Hub.Calls.Sound += sounds.Add;
        game.Click("Close");
        Assert.Equal([Sfx.Press, Sfx.Popup], sounds);
    }

    [Fact]
    public void A_screen_opens_and_closes_while_the_game_stands_still()
    {
        using var game = new GameFixture();
        game.World.TimeScale = 0;
        Ask();
        game.Play(0.4f);
        Open!.Close();
        game.Play(0.55f);
        Assert.Null(Open);
    }

    [Fact]
    public void A_screen_that_comes_up_under_a_tapping_hand_is_not_pressed_before_it_is_seen()
    {
        const string offer = "stolen_treasure_4";
        using var game = new GameFixture();
        var stone = game.Named("Stone");
        game.TryClick(stone);
        Hub.Offer(offer);
        for (var tap = 0; tap < 5; tap++)
        {
            game.Play(0.15f);
            game.TryClick(stone);
        }
        Assert.Equal((true, 0), (PromoScreenManager.IsOpen(offer), Hub.OfferTaken(offer)));
        game.Play(0.4f);
        game.TryClick(stone);
        Assert.Equal(1, Hub.OfferTaken(offer));
    }

    [Fact]
    public void The_second_half_of_a_double_click_presses_nothing_that_the_first_has_opened()
    {
        using var game = new GameFixture(wide: false);
        Hub.gold = 100_000;
        ShopScreenManager.Show();
        game.Play(0.6f);
        DoubleClick("BuyRemoveAds", seconds: 0.1f);
        Assert.Equal(0, Hub.allBuyedIaps.Count(pack => pack.iapName == "hiding_treasure"));
        game.Play(0.4f);
        game.PinMedals();
        game.Play(0.6f);
        DoubleClick("rare_chest/Buy", seconds: 0.25f);
        Assert.Equal(100_000, Hub.gold);
        HeroChestScreenManager.instance!.Destroy();
        ShopScreenManager.instance!.Destroy();

        Hub.AddRubies(1_000_000, showEffect: false);
        game.Play(0.5f);
        DoubleClick("javali/BuyButton", seconds: 0.1f);
        Assert.False(NewArrivalScreen.instance!.closing);
        game.Play(0.3f);
        game.TryClick(NewArrivalScreen.instance);
        Assert.True(NewArrivalScreen.instance.closing);

        void DoubleClick(string path, float seconds)
        {
            var button = game.Named(path);
            Assert.True(game.TryClick(button));
            game.Play(seconds - 2 * GameFixture.Frame);
            game.TryClick(button);
        }
    }

    [Fact]
    public void A_toast_is_gone_after_a_second_and_never_comes_while_the_game_sleeps()
    {
        using var game = new GameFixture();
        SceneObject? Seen() => MainCanvas.instance!.effectArea.Find("WarningScreen");
        MainCanvas.ShowWarning("Not enough rubies");
        game.Play(0.9f);
        Assert.NotNull(Seen());
        game.Play(0.15f);
        Assert.Null(Seen());

        Hub.Sleeping = true;
        MainCanvas.ShowWarning("Not enough rubies");
        Hub.Sleeping = false;
        Assert.Null(Seen());
    }
}
