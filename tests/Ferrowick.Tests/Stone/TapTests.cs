namespace Ferrowick.Tests;

public class TapTests
{
    readonly World world = new();
    readonly MainBehaviour hub;

    public TapTests()
    {
        hub = world.AddHubWithoutScreen();
        hub.ShowBuildingPossibility(hub.buildingsList[0]);
    }

    [Fact]
    public void Only_ten_taps_a_second_earn_but_all_are_shown()
    {
        var shown = 0;
        hub.Calls.StoneHit += _ => shown++;
        void Tap(int times)
        {
            for (var i = 0; i < times; i++)
                hub.OnCookieClicked();
        }

        world.Step(0.05f);
        // Taps in the first tenth of a second are ignored.
        Tap(3);
        world.Step(0.1f);
        Tap(15);
        Assert.Equal((10, 15, 10, 15), (hub.rubiesCount, hub.totalRubiesProducted, hub.touchCount, shown));
        world.Step(0.9f); // a new second begins
        world.Step(0.2f);
        Tap(1);
        Assert.Equal(11, hub.rubiesCount);
        hub.rebirthing = true;
        Tap(1);
        Assert.Equal(11, hub.rubiesCount);
    }

    [Theory]
    [InlineData(0, 0, false, false, 1)]
    [InlineData(9, 0, false, false, 10)]
    [InlineData(24, 0, false, false, 35)] // 25 × 1.4
    [InlineData(14, 0, false, false, 18)] // 15 × 1.2
    [InlineData(9, 250, false, false, 20)] // only whole hundreds of percent count
    [InlineData(9, 50, false, false, 0)] // 50% truncates to a factor of 0
    [InlineData(9, 0, true, false, 10_000)]
    [InlineData(9, 0, true, true, 20_000)]
    public void A_taps_value_follows_level_upgrades_skill_boost_and_the_golden_dwarf(
        int level,
        float percent,
        bool mega,
        bool twice,
        int value
    )
    {
        var dwarf = hub.buildingsList[0];
        hub.LoadBuilding(dwarf, level);
        dwarf.extraRubiPerSecond = percent;
        if (mega)
            hub.StartSkill(Skill.MEGA_RUBY);
        hub.doubleRubyTime = twice ? 60 : 0;
        Assert.Equal(value, hub.DwarfHitValue());

        // The golden dwarf's tap is worth ten times as much.
        hub.evolvedBuildings.Add("anao");
        var golden = hub.buildingsList[0];
        hub.LoadBuilding(golden, level);
        golden.extraRubiPerSecond = percent;
        Assert.Equal(value * 10, hub.DwarfHitValue());
    }

    [Fact]
    public void The_town_pays_once_a_second_whatever_the_frame_rate()
    {
        hub.LoadBuilding(hub.buildings["javali"], 20);
        hub.RecalculateRubiesPerSec();
        hub.doubleRubyTime = 3;
        while (world.Game.Now < 5.5)
            world.Step(0.3f);
        Assert.Equal((2 * 28 * 2 + 3 * 28, 0), (hub.rubiesCount, hub.doubleRubyTime));
    }
}
