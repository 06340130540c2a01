namespace Ferrowick.Tests.Shell;

/// <summary>The player goes to bed and leaves the town running.</summary>
public class SleepTests
{
    [Fact]
    public void The_town_works_on_in_the_dark()
    {
        var (awake, asleep) = (Work(sleeps: false), Work(sleeps: true));
        Assert.Equal(awake.Rubies, asleep.Rubies);
        Assert.InRange(awake.Day, 2, asleep.Day);
    }

    static (BigInteger Rubies, int Day) Work(bool sleeps)
    {
        using var game = new GameFixture();
        Hub.LoadBuilding(Hub.Buildings["javali"], 100);
        Hub.LoadHero(Hub.Heroes["player"], 200);
        Hub.RecalculateRubiesPerSec();
        Hub.doubleAttackTime = 600;
        game.World.Device.Battery = () => -1;
        game.Click("Options");
        game.Play(0.5f);
        game.Click(sleeps ? "Sleep" : "OptionsScreen/Base/Close");
        game.Play(60);
        var made = (Hub.rubiesCount, Battle.Day);
        if (!sleeps)
            return made;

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
        Assert.InRange(drawn, 4, 30); // in five seconds: the computer rests too
        game.Click("SleepModeScreen");
        game.Play(0.5f);
        game.Click("Options");
        Assert.False(Hub.Sleeping);
        return made;
    }
}
