namespace Ferrowick.Tests.Lists;

/// <summary>A new game in the hands of somebody who taps five times a second.</summary>
public class FirstMinutesTests
{
    const int Taps = 5;

    readonly Dictionary<string, double> came = [];
    double waited,
        since;

    [Fact]
    public void A_player_who_buys_the_cheapest_always_finds_something()
    {
        Play(180, () => Offers().MinBy(Price));
        Assert.InRange(came["javali"], 1, 60);
        Assert.InRange(waited, 1, 10);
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
        Assert.InRange(came["javali"], 1, 60);
        Assert.InRange(came["bebado"], 60, 120);
        Assert.InRange(came["bardo"], 180, 300);
    }

    void Play(int seconds, Func<Building?> wish)
    {
        using var game = new GameFixture(story: true);
        var (clock, start) = (game.World.Game, game.World.Game.Now);
        Hub.Calls.NewBuilding += building => came[building.name] = clock.Now - start;
        since = start;
        var hand = new Random(5);
        for (var tap = 0; tap < seconds * Taps; tap++)
        {
            for (var frame = 0; frame < 4; frame++)
                game.World.Step((0.8f + 0.4f * hand.NextSingle()) / 4 / Taps); // taps come at uneven intervals
            Hub.OnCookieClicked();
            if (Offers().Any(b => Price(b) <= Hub.rubiesCount))
                since = clock.Now;
            waited = Math.Max(waited, clock.Now - since);
            while (wish() is { } next && Price(next) <= Hub.rubiesCount)
                Hub.TryBuyBuilding(next);
        }
    }

    static IEnumerable<Building> Offers() => Hub.allBuyedBuildings.Keys;

    static BigInteger Price(Building building) => building.GetPrice(out _);

    static double Income() => (double)(Hub.DwarfHitValue() * Taps + Hub.rubiesPerSecond);

    /// <summary>What one level more brings in a second, without the bonus for full tens.</summary>
    static double Gain(Building building) =>
        building.name == "anao"
            ? Taps * (building.levelUpTimes * 0.2 + 1)
            : (double)building.cookiesPerSecond * (building.levelUpTimes * 0.2 + 1);
}
