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
}
