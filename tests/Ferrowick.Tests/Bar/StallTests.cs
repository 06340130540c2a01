namespace Ferrowick.Tests.Bar;

public class StallTests
{
    static BarScreenManager VisitStall(GameFixture game)
    {
        var bar = game.EnterBar();
        game.Click("StallTab");
        return bar;
    }

    [Fact]
    public void The_fruit_costs_its_exact_price_and_is_not_sold_to_somebody_with_every_talent()
    {
        using var game = BarVisit.Regular();
        var bar = VisitStall(game);
        var toasts = BarVisit.Toasts();
        Assert.Contains("This season: Odd fruit 0/1", bar.Words());
        Assert.DoesNotContain("Primordial egg", bar.Words());

        Hub.gold = 6665;
        game.Click("DevilFruit/Buy");
        Assert.Equal(Lettering.TooDear, ((PushButton)game.Named("DevilFruit/Buy")).label.Colour);
        Hub.gold = 6666;
        Hub.unlockedInnateAbilities = [.. InnateAbility.Rows.Select(talent => talent.attrName)];
        game.Click("DevilFruit/Buy");
        Assert.Equal(["not_coins", "bar_no_talent_left"], toasts);

        Hub.unlockedInnateAbilities.Remove("fat");
        game.Click("DevilFruit/Buy");
        Assert.Equal(0, Hub.gold);
        Assert.Contains("fat", Hub.unlockedInnateAbilities);
        Assert.Equal(new() { ["Season_2"] = 1 }, Hub.seasonedDevilFruitsBuyied);
    }

    [Fact]
    public void The_egg_is_sold_once_in_each_season()
    {
        using var game = BarVisit.Regular();
        foreach (var land in LandUpgradeTable.Rows.Take(51))
            Hub.allBuyedLandUpgrades[land.upgradeName] = 8;
        VisitStall(game);
        Hub.gold = 20_000;
        var buy = (Button)game.Named("PrimordialEgg/Buy");
        buy.Click();
        buy.Click();
        Assert.Equal(20_000 - 5555, Hub.gold);
        Assert.Equal([EggType.PRIMORDIAL], Hub.eggsQueued);
        game.Expect(() => !buy.Active);

        game.Records.BeginSeason(3);
        game.Expect(() => buy.Active);
    }
}
