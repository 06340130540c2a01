namespace Ferrowick.Tests.Lists;

/// <summary>A new game in the hands of somebody who taps five times a second.</summary>
public class FirstMinutesTests
{
    const int Taps = 5;

    readonly Dictionary<string, double> came = [];
    double waited, since;

    [Fact]
    public void Who_buys_the_cheapest_always_finds_something()
    {
        Play(180, () => Offers().MinBy(Price));
        Assert.InRange(came["javali"], 1, 60);
        Assert.InRange(waited, 1, 10);
    }

    [Fact]
    public void Who_buys_what_pays_back_soonest_sees_a_new_trade_every_other_minute()
    {
        // A steady hand may always miss the start of a second, and then loses every fifth tap
        Play(310, () => Offers().MinBy(b => (double)Price(b) / Gain(b) + (double)BigInteger.Max(0, Price(b) - Hub.rubiesCount) / Income()));
        Assert.InRange(came["javali"], 1, 80);
        Assert.InRange(came["bebado"], 60, 115);
        Assert.InRange(came["bardo"], 180, 305);
    }

    void Play(int seconds, Func<Building?> wish)
    {
        using var game = new GameFixture();
        Hub.Calls.NewBuilding += building => came[building.name] = game.World.Game.Now;
        for (var tap = 0; tap < seconds * Taps; tap++)
        {
            game.Play(1f / Taps);
            Hub.OnCookieClicked();
            if (Offers().Any(b => Price(b) <= Hub.rubiesCount)) since = game.World.Game.Now;
            waited = Math.Max(waited, game.World.Game.Now - since);
            while (wish() is { } next && Price(next) <= Hub.rubiesCount) Hub.TryBuyBuilding(next);
        }
    }

    static IEnumerable<Building> Offers() => Hub.allBuyedBuildings.Keys;
    static BigInteger Price(Building building) => building.GetPrice(out _);
    static double Income() => (double)(Hub.DwarfHitValue() * Taps + Hub.rubiesPerSecond);

    /// <summary>What one level more brings in a second, without the bonus for full tens.</summary>
    static double Gain(Building building) => building.name == "anao" ? Taps * (building.levelUpTimes * 0.2 + 1) : (double)building.cookiesPerSecond * (building.levelUpTimes * 0.2 + 1);
}
