namespace Ferrowick.Tests.Chance;

public class ChestOddsTests
{
    static string Read(GameFixture game, string path) => ((Text)game.Named(path)).Value;

    [Fact]
    public void Five_chests_are_a_fifth_cheaper_and_a_price_too_high_is_red()
    {
        using var game = new GameFixture();
        (Hub.gold, Hub.totalLegendaryChestsOpenedWithoutUltraRare) = (640, 17);
        HeroChestScreenManager.Show(ChestType.Legendary);
        game.Play(0.5f);
        Assert.Equal(("160", "17/30"), (Read(game, "CostText"), Read(game, "GuaranteedBar/Count")));
        game.Click("OpenCountSwitch");
        Assert.Equal(
            ("640", "800", "x5", "OPEN x5"),
            (Read(game, "CostText"), Read(game, "OldCostText"), Read(game, "OpenCountSummon"), Read(game, "OpenCountSwitch/Count"))
        );
        Assert.Equal(SkiaSharp.SKColors.White, ((Text)game.Named("CostText")).Colour);
        Hub.gold--;
        game.Play(0.1f);
        Assert.Equal(Lettering.TooDear, ((Text)game.Named("CostText")).Colour);
    }

    [Fact]
    public void The_odds_show_all_49_heroes_and_hide_the_chance_of_legends_not_owned()
    {
        using var game = new GameFixture();
        Hub.AddHero(Hub.Heroes["igris"], 1, fromLoad: false, recalculate: true);
        HeroChestChanceRateScreen.Show(ChestType.Rare);
        game.Play(0.5f);
        List<string> cards = [];
        for (var page = 1; page < 4; page++)
        {
            Assert.Equal($"{page} / 3", Read(game, "Progress"));
            cards.AddRange(
                game.Named("Cards").Children.Select(card => $"{card.Name} {((Text)card.Find("Chance")!).Value} {card.Find("V")!.Active}")
            );
            game.Click("Next");
        }
        Assert.Equal(49, cards.Distinct().Count());
        Assert.Contains("primomimic 0.72% False", cards);
        Assert.Contains("mendigo Heroes tab False", cards); // no chest has him until he is hired
        Assert.Contains("igris 0.0048% True", cards);
        Assert.Contains("overlord ??% False", cards);
        game.Play(1);
        Assert.Null(HeroChestChanceRateScreen.instance);

        HeroChestChanceRateScreen.Show();
        Assert.Equal("1 / 3", Read(game, "Progress"));
        Assert.Equal($"Heroes: 2/{Hub.Heroes.Count}", Read(game, "TotalHeroes")); // the player and Igris, not the beggar who is on offer
    }

    [Theory]
    [InlineData(ChestType.Normal, new[] { "94%", "4.6%", "1.3%", "0.062%", "0.0088%" })]
    [InlineData(ChestType.Rare, new[] { "62%", "33%", "4.9%", "0.2%", "0.015%" })]
    [InlineData(ChestType.Legendary, new[] { "54%", "30%", "14%", "1.3%", "0.25%" })]
    public void The_odds_of_a_rarity_are_those_that_are_drawn(ChestType chest, string[] shown)
    {
        var world = new World();
        var hub = world.AddHubWithoutScreen();
        foreach (var hero in hub.Heroes.Values.Where(hero => !hero.locked).ToArray())
            hub.LoadHero(hero, 1);
        Assert.Equal(shown, Enum.GetValues<Rarity>().Select(rarity => ChestOdds.Shown(chest, rarity, owned: true)));
        Assert.Equal(
            chest == ChestType.Normal ? ["primomimic"] : [],
            ChestTable.Of(chest).Select(row => row.Hero).Where(hero => ChestOdds.IsLikelier(chest, hub.Heroes[hero]))
        );

        // A new player has hired nobody, so the heroes for sale are drawn again.
        hub = new World().AddHubWithoutScreen();
        const int Draws = 20_000;
        var rare = Enumerable.Range(0, Draws).Count(_ => hub.OpenChest(ChestType.Normal).hero.rarity == Rarity.RARO);
        Assert.Equal(ChestOdds.Share(ChestType.Normal, hero => hub.Heroes[hero].rarity == Rarity.RARO), rare / (double)Draws, 0.01);
    }

    [Theory]
    [InlineData(ChestType.Normal, "cenoura", 175, "mestre")]
    [InlineData(ChestType.Rare, "morte", 150, "tubarao")]
    public void Primomimic_has_the_rare_weight_in_the_common_chest_only(ChestType kind, string before, int weight, string after)
    {
        var table = ChestTable.Of(kind).ToList();
        var at = table.IndexOf(("primomimic", weight));
        Assert.Equal((49, before, after), (table.Count, table[at - 1].Hero, table[at + 1].Hero));
    }
}
