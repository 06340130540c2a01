namespace Ferrowick.Tests.Shell;

public class OptionsTests
{
    [Fact]
    public void What_is_chosen_holds_at_once_and_after_a_restart()
    {
        using var game = new GameFixture();
        List<string> sounds = [];
        game.Click("Options");
        game.Play(0.4f);
        Hub.Calls.Sound += sounds.Add;
        game.Click("Spanish");
        game.Click("SFXBtn");
        game.Click("EFFECTSBtn");
        Assert.Equal((Language.Es, false, false), (game.World.Texts.Language, Hub.sfxState, Hub.effectsState));
        Assert.Equal("El pico va en pantuflas.", game.World.Texts[((Text)game.Named("SFXText")).Key!]);
        Assert.Equal([Sfx.Press, Sfx.Press, Sfx.Press], sounds);

        game.Restart();
        Assert.Equal((Language.Es, 0, false), (game.World.Texts.Language, game.Device.Preferences.Get("SFX", 1), Hub.effectsState));
    }

    [Fact]
    public void Another_layout_opens_the_game_anew()
    {
        using var game = new GameFixture();
        Hub.rubiesCount = 77;
        game.Click("Options");
        game.Play(0.4f);
        game.Click("Landscape"); // has it already
        game.Play(0.4f);
        Assert.False(game.World.Again);
        game.Click("Portrait");
        Assert.True(game.Until(() => game.World.Again, 1));
        game.Restart();
        Assert.Equal((false, 77), (MainCanvas.Wide, (int)Hub.rubiesCount));
    }

    [Fact]
    public void A_copy_of_the_save_is_asked_for_once_a_minute()
    {
        using var game = new GameFixture();
        var now = new DateTime(2030, 1, 1);
        game.Device.Now = () => now;
        List<string> told = [];
        game.Click("Options");
        game.Play(0.4f);
        Hub.Calls.Warning += told.Add;
        game.Click("Save");
        game.Click("Save");
        now += TimeSpan.FromSeconds(61);
        game.Click("Save");
        game.Play(0.1f);
        game.Click("Close"); // an answered copy does not hold the screen
        game.Play(0.6f);
        Assert.Equal(["wait_to_save", "cloud_save_success", "cloud_save_success"], told);
        Assert.Null(OptionsScreenManager.instance);
    }
}
