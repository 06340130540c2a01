namespace Ferrowick.Tests.Shell;

public class EffectTests
{
    [Fact]
    public void An_active_effect_shows_its_icon_and_a_tooltip_while_that_is_held()
    {
        using var game = new GameFixture();
        Bag.AddAnItem("pocao_maca", 1);
        Bag.Use("pocao_maca");
        game.Play(0.4f);
        Assert.False(MainCanvas.instance!.topView.Find("CityThings/ActiveEffects/Strip/pocao_asa")!.Active);
        var at = game.Named("pocao_maca").Position;
        game.World.Input.Move(at.X, 1080 - at.Y);
        game.World.Input.Press();
        game.Play(2);
        Assert.Equal(1, game.Named("InfoArea").Opacity);
        game.World.Input.Release();
        game.Play(0.6f);
        Assert.Null(MainCanvas.instance!.effectTopTopArea.Find("InfoArea"));
    }
}
