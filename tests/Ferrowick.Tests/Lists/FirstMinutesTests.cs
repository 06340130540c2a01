namespace Ferrowick.Tests.Lists;

/// <summary>A new game in the hands of somebody who taps five times a second.</summary>
public class FirstMinutesTests
{
    const int TapsPerSecond = 5;

    /// <summary>The second at which each building got its first level.</summary>
    readonly Dictionary<string, double> boughtAt = [];

    /// <summary>The most seconds for which nothing could be paid.</summary>
    double longestWait;
    double lastAffordableAt;

    [Fact]
    public void A_player_who_buys_the_cheapest_always_finds_something()
    {
        Play(180, () => Offers().MinBy(Price));
        Assert.InRange(boughtAt["javali"], 1, 60);
        Assert.InRange(longestWait, 1, 10);
    }

    [Fact]
    public void A_player_who_buys_new_things_and_else_the_best_value_gets_on_fast()
    {
        Play(
            300,
            () =>
                Offers().FirstOrDefault(b => b.BuildingCount() == 0 && Price(b) <= Hub.rubiesCount)
                ?? Offers().MinBy(b => (double)Price(b) / Gain(b) + (double)BigInteger.Max(0, Price(b) - Hub.rubiesCount) / Income())
        );
        Assert.InRange(boughtAt["javali"], 1, 60);
        Assert.InRange(boughtAt["bebado"], 60, 120);
        Assert.InRange(boughtAt["bardo"], 180, 300);
    }

    void Play(int seconds, Func<Building?> wish)
    {
        using var game = new GameFixture(story: true);
        var (clock, start) = (game.World.Game, game.World.Game.Now);
        Hub.Calls.NewBuilding += building => boughtAt[building.name] = clock.Now - start;
        lastAffordableAt = start;
        var hand = new Random(5);
        for (var tap = 0; tap < seconds * TapsPerSecond; tap++)
        {
            for (var frame = 0; frame < 4; frame++)
                game.World.Step((0.8f + 0.4f * hand.NextSingle()) / 4 / TapsPerSecond); // taps come at uneven intervals
            Hub.OnCookieClicked();
            if (Offers().Any(b => Price(b) <= Hub.rubiesCount))
                lastAffordableAt = clock.Now;
            longestWait = Math.Max(longestWait, clock.Now - lastAffordableAt);
            while (wish() is { } next && Price(next) <= Hub.rubiesCount)
                Hub.TryBuyBuilding(next);
        }
    }

    static IEnumerable<Building> Offers() => Hub.allBuyedBuildings.Keys;

    static BigInteger Price(Building building) => building.GetPrice(out _);

    static double Income() => (double)(Hub.DwarfHitValue() * TapsPerSecond + Hub.rubiesPerSecond);

    /// <summary>What one level more brings in a second, without the bonus for full tens.</summary>
    static double Gain(Building building) =>
        building.name == "anao"
            ? TapsPerSecond * (building.levelUpTimes * 0.2 + 1)
            : (double)building.cookiesPerSecond * (building.levelUpTimes * 0.2 + 1);
}
