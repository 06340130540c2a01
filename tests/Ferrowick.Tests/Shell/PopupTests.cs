namespace Ferrowick.Tests.Shell;

public class PopupTests
{
    [Fact]
    public void A_gain_of_combat_power_counts_up_and_the_first_is_no_news()
    {
        using var game = new GameFixture();
        Hub.ignoreFirstIncrease = true;
        Hub.Calls.CombatPowerRose(1000, 200);
        Assert.Null(CPIncreaseScreenManager.instance);
        Hub.Calls.CombatPowerRose(1200, -5);
        Assert.Null(CPIncreaseScreenManager.instance);

        Hub.Calls.CombatPowerRose(1200, 300);
        game.Play(0.7f);
        Assert.Equal(("1200", "+300"), (Value("CurrentCPText"), Value("PlusCPText")));
        game.Play(1.1f);
        Assert.Equal("1500", Value("CurrentCPText"));
        game.Play(0.6f);
        Assert.Null(CPIncreaseScreenManager.instance);

        string Value(string name) => ((Text)game.Named(name)).Value;
    }
}
