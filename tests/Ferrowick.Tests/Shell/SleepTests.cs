namespace Ferrowick.Tests.Shell;

/// <summary>Sleep mode: a dark screen behind which the town goes on working.</summary>
public class SleepTests
{
    [Fact]
    public void The_town_earns_and_fights_as_much_in_sleep_mode_as_awake()
    {
        var awake = AfterAMinute(sleeps: false);
        var asleep = AfterAMinute(sleeps: true);
        Assert.Equal(awake.Rubies, asleep.Rubies);
        Assert.InRange(awake.Day, 2, asleep.Day);
    }

    static (BigInteger Rubies, int Day) AfterAMinute(bool sleeps)
    {
        using var game = BusyTown(sleeps);
        game.Play(60);
        return (Hub.rubiesCount, Battle.Day);
    }

    static GameFixture BusyTown(bool sleeps)
    {
        var game = new GameFixture();
        Hub.LoadBuilding(Hub.Buildings["javali"], 100);
        Hub.LoadHero(Hub.Heroes["player"], 200);
        Hub.RecalculateRubiesPerSec();
        Hub.doubleAttackTime = 600;
        game.World.Device.Battery = () => -1;
        game.Click("Options");
        game.Play(0.5f);
        game.Click(sleeps ? "Sleep" : "OptionsScreen/Base/Close");
        return game;
    }

    [Fact]
    public void The_sleep_screen_shows_battery_and_boosts_draws_rarely_and_ends_at_a_click()
    {
        using var game = BusyTown(sleeps: true);
        game.Play(2);

        Assert.Null(OptionsScreenManager.instance);
        var battery = game.Named("SleepModeScreen/Middle/Numbers").Find("battery")!;
        Assert.False(battery.Active);
        game.World.Device.Battery = () => 0;
        game.Play(1.1f);
        Assert.Equal("0%", ((Text)game.Named("CurBattery")).Value);
        Assert.True(game.Named("SleepModeScreen/Middle/Signs/sword").Running);
        var drawn = 0;
        for (var frame = 0; frame < 300; frame++)
        {
            game.Play(1 / 60f);
            if (!game.World.Stage.Changed)
                continue;
            game.World.Stage.Picture().Dispose();
            drawn++;
        }

        // Few of these 300 frames need to be drawn.
        Assert.InRange(drawn, 4, 30);
        game.Click("SleepModeScreen");
        Assert.False(game.TryClick("Options")); // the other half of a double click
        game.Play(0.5f);
        game.Click("Options");
        Assert.False(Hub.Sleeping);
    }
}
