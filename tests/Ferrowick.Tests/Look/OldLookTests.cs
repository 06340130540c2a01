namespace Ferrowick.Tests;

public class OldLookTests
{
    [Fact]
    public void An_old_save_gets_the_new_name_of_its_background_and_its_wings_by_their_position()
    {
        using var game = new GameFixture(
            from: new()
            {
                backgrounds = ["arena", "background_forest"],
                wing = 2,
                buyedWings = ["ice_wings"],
            }
        );
        Assert.Equal(["background_forest", "background_arena"], Hub.backgrounds);
        Assert.Equal("ice_wings", Hub.WingId);
    }

    [Fact]
    public void The_last_stage_is_reported_again_when_its_save_is_opened()
    {
        using var game = new GameFixture(from: new() { evolution_id = 14 });
        List<string> reported = [];
        game.Device.Achieve = reported.Add;
        game.Restart();
        Assert.Contains("achievement_shadow_monarch", reported);
    }
}
