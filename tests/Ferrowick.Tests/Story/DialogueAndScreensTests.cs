namespace Ferrowick.Tests;

public class DialogueAndScreensTests
{
    [Fact]
    public void A_speaker_does_not_cover_the_welcome_of_a_new_building_and_is_still_there_after_it()
    {
        using var game = new GameFixture();
        NewArrivalScreen.Show(Hub.GetBuilding("javali"));
        DialogueScreenManager.Show(DialogueTable.Find("Tutorial - 2"));
        game.Play(1);
        var parchment = game.Named("DialogueArea");
        Assert.NotNull(game.World.Stage.At(parchment.Position)?.Above<NewArrivalScreen>());

        Assert.True(game.Until(() => NewArrivalScreen.instance is null, within: 10));
        game.Click("DialogueArea");
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_the_player_opens_beneath_a_speaker_lies_over_him_and_he_goes_on_after_it(bool wide)
    {
        using var game = new GameFixture(wide);
        LandScreenManager.Show();
        game.Play(1);
        DialogueScreenManager.Show(DialogueTable.Find("Map - 1"));
        game.Play(1);
        game.Click("t_construcao_07");
        game.Play(1);
        var parchment = game.Named("DialogueArea");
        Assert.NotNull(game.World.Stage.At(parchment.Position)?.Above<LandStatScreenManager>());

        game.World.Input.KeyDown(Key.Escape);
        game.Play(1);
        Assert.Null(LandStatScreenManager.instance);
        game.Click("DialogueArea");
    }

    [Fact]
    public void A_welcome_does_not_vanish_from_under_a_hand_on_its_way_to_the_button()
    {
        using var game = new GameFixture();
        NewArrivalScreen.Show(Hub.GetBuilding("javali"));
        game.Play(4.8f);
        game.World.Input.Move(500, 500);
        game.Play(0.7f);
        Assert.True(NewArrivalScreen.instance is { closing: false });
        Assert.True(game.Until(() => NewArrivalScreen.instance is null, within: 2));
    }
}
