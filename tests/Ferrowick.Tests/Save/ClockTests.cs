namespace Ferrowick.Tests;

/// <summary>The daily reset, the free chest and the eggs, also with a wrong clock or without a network.</summary>
public class ClockTests
{
    static readonly DateTime noon = new(2025, 3, 5, 12, 0, 0);

    [Theory]
    [InlineData(23.99, 2)]
    [InlineData(24, 0)]
    [InlineData(-9000, 2)] // the clock was a year ahead; the next reset is at most a day away
    public void A_new_day_begins_after_24_hours(double hours, int videos)
    {
        using var game = new GameFixture();
        game.Device.Now = () => noon;
        (Hub.utcTime, Hub.MaxDailyWatch, Hub.maxDailyRevealWatch) = (noon.AddHours(-hours), 2, 2);
        Hub.CheckUtcTime();
        game.Play(0.02f);
        Assert.Equal((videos, videos), (Hub.MaxDailyWatch, Hub.maxDailyRevealWatch));
        game.Device.Now = () => noon.AddHours(24);
        Hub.CheckUtcTime();
        game.Play(0.02f);
        Assert.Equal(0, Hub.MaxDailyWatch);
    }

    [Fact]
    public void Without_a_network_the_day_the_chest_and_the_eggs_go_by_the_machines_clock()
    {
        using var game = new GameFixture();
        game.Restart(meanwhile: () => game.Device.Now = () => noon);
        game.Line.Drop();
        Hub.utcTime = Hub.claimChestTime = Hub.claimTravellerTime = Hub.fastTravelTime = noon;
        Hub.canClaimCommonChest = Hub.canWatchToShowTraveller = Hub.canUseFastSpeed = false;
        Hub.MaxDailyWatch = 2;
        Hub.eggSlots[2] = true;
        Hub.eggsQueued.Add(EggType.DEMONIC);
        Hub.videosToWinEgg = MainBehaviour.VideosForEgg - 1;
        Videos.Play = answer => answer(true);
        Hub.WatchToWinEgg(2);
        game.Play(1.1f);
        Assert.Equal(2, Hub.hatchingEgg.Count);
        var logins = Hub.daysLogin;

        game.Restart(meanwhile: () => game.Device.Now = () => noon.AddDays(1));

        Assert.False(FirebaseManager.CloudAnswers);
        Assert.Equal((0, logins + 1), (Hub.MaxDailyWatch, Hub.daysLogin));
        Assert.Equal((true, true, true), (Hub.canClaimCommonChest, Hub.canWatchToShowTraveller, Hub.canUseFastSpeed));
        Assert.All(Hub.hatchingEgg.Values, egg => Assert.True(egg.timeToHatch <= 0));
    }

    [Theory]
    [InlineData(-1, true, "")]
    [InlineData(17999, false, "04h 59m")]
    [InlineData(18000, false, "04h 00m")]
    [InlineData(1e9, false, "04h 00m")]
    public void The_free_chest_is_never_more_than_some_hours_away(double seconds, bool here, string wait)
    {
        using var game = new GameFixture();
        game.Device.Now = () => noon;
        (Hub.claimChestTime, Hub.canClaimCommonChest) = (noon.AddSeconds(seconds), false);
        Hub.CheckUtcTime();
        game.Play(0.02f);
        Assert.Equal((here, wait), (Hub.canClaimCommonChest, Hub.timeToWatchChestText));
    }

    [Theory]
    [InlineData(0.4, 0, -1)]
    [InlineData(2.5, 0, 1)]
    [InlineData(90_000, 0, 43_199)]
    [InlineData(1000, 600, 399)]
    [InlineData(1000, -600, 999)] // the clock was set back
    public void An_egg_hatches_also_while_the_game_is_closed(double left, int away, double then)
    {
        using var game = new GameFixture();
        game.Device.Now = () => noon;
        Hub.hatchingEgg[1] = new(EggType.ANGELIC, left, 3, 4, noon.ToUniversalTime());
        Hub.eggsQueued.Add(EggType.DEMONIC);
        game.Restart(meanwhile: () => game.Device.Now = () => noon.AddSeconds(away));
        Assert.Equal((then, 3, 4), (Hub.hatchingEgg[1].timeToHatch, Hub.hatchingEgg[1].love, Hub.hatchingEgg[1].growthLevel));
        Assert.Equal(then <= 0, Hub.CanHatchAnyEgg);

        Assert.Single(Hub.eggsQueued);
        Hub.hatchingEgg.Remove(1);
        game.Play(1.02f);
        Assert.Equal((EggType.DEMONIC, 0), (Hub.hatchingEgg[1].eggType, Hub.eggsQueued.Count));
    }
}
