namespace Ferrowick.Tests;

public class BuildingTests
{
    readonly World world = new();
    readonly MainBehaviour hub;
    readonly Building javali;
    readonly List<string> told = [];

    public BuildingTests()
    {
        hub = world.AddHubWithoutScreen();
        javali = hub.buildings["javali"];
        hub.Calls.Warning += told.Add;
        hub.Calls.NewBuilding += b => told.Add($"new {b.name}");
        hub.Calls.BuildingTenth += b => told.Add($"tens of {b.name}: {b.levelUpTimes}");
    }

    [Theory]
    [InlineData(23, 0, 1, 0, "100")]
    [InlineData(23, 1, 1, 0, "115")]
    [InlineData(23, 10, 10, 0, "8213")]
    [InlineData(23, 10, 10, 25, "6160")]
    [InlineData(23, 10, 10, 99.6f, "83")] // the discount stops at 99%
    [InlineData(23, 10, 10, -3, "8213")]
    [InlineData(23, 0, 1, 0.5f, "100")] // rounds to the even 0%
    [InlineData(23, 0, 1, 2.5f, "98")] // rounds to the even 2%
    [InlineData(20, 40, 7, 0, "700")] // a price that does not grow
    public void A_price_follows_the_curve_and_the_rounded_discount(int twentieths, int owned, int count, float percentOff, string price) =>
        Assert.Equal(price, $"{CostCurve.Reduced(new CostCurve(twentieths, 20).Cost(100, owned, count), percentOff)}");

    [Fact]
    public void Each_form_knows_how_much_more_it_earns_than_the_first()
    {
        BigInteger Factor(string key, int form) => (form == 1 ? hub.buildingsLevel1 : hub.buildingsLevel2)[key].FormFactor;
        Assert.Equal([10, 10, 100], [Factor("anao", 1), Factor("javali", 1), Factor("javali", 2)]);
        Assert.Equal([100, 10_000, 10_000, 100_000], [Factor("calice", 1), Factor("pe", 2), Factor("criador", 1), Factor("criador", 2)]);
    }

    [Fact]
    public void A_price_is_exact_to_its_last_digit()
    {
        var last = hub.buildings["criador"];
        hub.LoadBuilding(last, 3000);

        // The price summed level by level, as one fraction.
        BigInteger over = 0,
            under = BigInteger.Pow(20, 3999);
        for (var level = 3000; level < 4000; level++)
            over += last.baseCost * BigInteger.Pow(23, level) * BigInteger.Pow(20, 3999 - level);
        Assert.Equal(over / under, last.GetCurrentCost(1000, out _));
    }

    [Fact]
    public void A_purchase_near_the_limit_costs_just_the_levels_it_gives()
    {
        hub.LoadBuilding(javali, 4950);
        hub.buyMultiplier = 100;
        var price = javali.GetCurrentCost(50, out _);
        hub.rubiesCount = price - 1;
        hub.TryBuyBuilding(javali);
        hub.rubiesCount = price;
        hub.TryBuyBuilding(javali);
        hub.CanInteractWithButtons = false;
        // Both refusals apply, and the one about the level limit is shown.
        hub.TryBuyBuilding(javali);
        Assert.Equal((0, 5000), (hub.rubiesCount, hub.BuildingCount("javali")));
        Assert.Equal(["not_rubies", "tens of javali: 500", "max_level_reached"], told);
    }

    [Fact]
    public void The_first_level_is_announced_and_each_ten_celebrated()
    {
        hub.ShowBuildingPossibility(javali);
        hub.rubiesCount = 100_000;
        for (var i = 0; i < 10; i++)
            hub.TryBuyBuilding(javali);
        hub.buyMultiplier = 10;
        hub.TryBuyBuilding(javali);
        Assert.Equal(["new javali", "tens of javali: 1", "tens of javali: 2"], told);
        Assert.Equal((20, 20, 100_000 - 2027 - 8213), (hub.BuildingCount(javali), hub.totalBuildingsHeroLevel, hub.rubiesCount));
    }

    [Fact]
    public void Income_follows_levels_tens_upgrades_and_boosts()
    {
        hub.LoadBuilding(javali, 30);
        Assert.Equal(48, javali.TotalCookiesPerSecond); // 30 × 1.6
        hub.doubleRubyTime = 10;
        javali.extraRubiPerSecond = 50;
        Assert.Equal(96, javali.TotalCookiesPerSecond); // still the value cached in this frame
        world.Step(0.01f);
        Assert.Equal(144, javali.TotalCookiesPerSecond);

        // This building's income overflows a float.
        var last = hub.buildingsLevel2["criador"];
        hub.LoadBuilding(last, 10);
        Assert.Equal(last.cookiesPerSecond * 12 * 2, last.TotalCookiesPerSecond);
    }

    [Fact]
    public void An_evolved_building_takes_the_place_of_the_old_one()
    {
        string Now() => $"{hub.Buildings["javali"].name} {hub.buildingsList[1].cookiesPerSecond} {hub.Buildings["javali"].IsEvolved}";
        Assert.Equal("javali 1 False", Now());
        hub.evolvedBuildings.Add("javali");
        Assert.Equal("javali1 10 True", Now());
        Assert.False(hub.Buildings["javali"].FitEvolveSpecialCondition());
        hub.itemsCount["isqueiro"] = 1;
        Assert.True(hub.Buildings["javali"].FitEvolveSpecialCondition());
        hub.secretEvolvedBuildings.Add("javali");
        Assert.Equal("javali2 100 True", Now());

        // The queen's last form asks for what is hidden on the map.
        Assert.False(hub.buildingsLevel1["rainhabanho"].FitEvolveSpecialCondition());
        hub.findCalcinha = true;
        Assert.True(hub.buildingsLevel1["rainhabanho"].FitEvolveSpecialCondition());
    }
}
