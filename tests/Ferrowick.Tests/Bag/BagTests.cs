namespace Ferrowick.Tests;

public class BagTests
{
    readonly World world = new();
    readonly MainBehaviour hub;

    public BagTests()
    {
        hub = world.AddHubWithoutScreen();
        world.Step(0.01f);
    }

    void Play(int seconds)
    {
        for (var i = 0; i < seconds * 4; i++)
            world.Step(0.25f);
    }

    [Fact]
    public void Every_eight_minutes_the_bag_draws_an_item_by_weight()
    {
        var found = new List<string>();
        hub.Calls.BagFound += item => found.Add(item.name);
        world.Device.Random.Feed(0, 1);
        // The bag counts real seconds.
        world.TimeScale = 0;
        Play(480);
        Play(481);
        Assert.Equal(["pocao_calice", "pocao_chupeta"], found);
        Assert.Equal([("pocao_calice", 1), ("pocao_chupeta", 1)], hub.bagItems.Select(item => (item.Key, item.Value)));
        Assert.Equal(5010, BagItem.Rows.Sum(item => item.dropChance));
    }

    [Fact]
    public void A_second_potion_lengthens_the_effect_and_does_not_strengthen_it()
    {
        var hero = hub.heroesList[1];
        hub.LoadHero(hero, 1);
        var before = hero.GetTotalStrenght;
        Bag.AddAnItem("pocao_forca_media", 2);
        Assert.True(Bag.Use("pocao_forca_media"));
        Assert.Equal((before * 2, 1), (hero.GetTotalStrenght, hub.bagItems["pocao_forca_media"]));
        Play(10);
        Assert.True(Bag.Use("pocao_forca_media"));
        Assert.Equal(
            (before * 2, 170, 0),
            (hero.GetTotalStrenght, (int)Bag.TimeLeft("pocao_forca_media").TotalSeconds, hub.bagItems.Count)
        );
        Assert.False(Bag.Use("pocao_forca_media"));
        Play(171);
        Assert.Equal((before, false), (hero.GetTotalStrenght, Bag.ActiveEffect("pocao_forca_media")));
    }

    [Fact]
    public void Effects_that_are_over_end_one_a_second_also_after_a_long_absence()
    {
        Bag.itemsInUse = [("pocao_asa", TimeSpan.Zero), ("pocao_maca", TimeSpan.FromSeconds(1)), ("pocao_olho", TimeSpan.FromSeconds(9))];
        Bag.ProcessTimes(dontReductTime: false);
        Assert.Equal(["pocao_maca", "pocao_olho"], Bag.itemsInUse.Select(item => item.id));
        Play(1);
        Assert.Equal(["pocao_olho"], Bag.itemsInUse.Select(item => item.id));
        // An effect later in the list loses no time in the second in which an earlier one ends.
        Assert.Equal(9, Bag.TimeLeft("pocao_olho").TotalSeconds);
    }

    [Fact]
    public void The_speed_potion_doubles_the_time_scale_until_it_ends()
    {
        Bag.AddAnItem("pocao_asa", 1);
        Bag.Use("pocao_asa");
        Assert.Equal(2, world.TimeScale);
        Play(301);
        Assert.Equal(1, world.TimeScale);
    }

    [Fact]
    public void A_speed_potion_that_runs_out_does_not_wake_a_stopped_game()
    {
        Bag.AddAnItem("pocao_asa", 1);
        Bag.Use("pocao_asa");
        world.TimeScale = 0;
        Play(301);
        Assert.Equal((0, 1), (world.TimeScale, Bag.UsualTimeScale));
    }
}
