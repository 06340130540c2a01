namespace Ferrowick.Tests;

public class OldLookTests
{
    [Fact]
    public void A_save_with_the_old_background_name_and_wings_by_position_is_worn_as_it_was_meant()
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
