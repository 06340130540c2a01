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

    /// <summary>The longest pair of all is the time traveller's, on day 100. The player may change the language while he reads it.</summary>
    [Theory, InlineData(SystemLanguage.Spanish), InlineData(SystemLanguage.Portuguese)]
    public void The_name_of_a_speaker_does_not_run_into_his_topic(SystemLanguage language)
    {
        using var game = new GameFixture(wide: false);
        DialogueScreenManager.Show(DialogueTable.Find("Road - 100"));
        game.Play(1);
        Hub.language = language;
        game.Play(0.1f);
        var name = (Text)game.Named("DialogueArea/Title");
        var topic = (Text)game.Named("DialogueArea/Quest");
        var nameEnd = name.Place.X + name.Ink.X;
        var topicStart = topic.Place.X + topic.Width - topic.Ink.X;
        Assert.True(topicStart - nameEnd >= 12, $"{topicStart - nameEnd:0} between {name.Value} and {topic.Value}");
    }
}
