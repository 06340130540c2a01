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
