namespace Ferrowick.Tests.Chance;

public class ChestTests
{
    readonly World world = new();
    readonly MainBehaviour hub;

    public ChestTests()
    {
        hub = world.AddHubWithoutScreen();
        hub.PossibilityCheck();
    }

    /// <summary>Makes the next draws from a chest give these heroes.</summary>
    void Draw(ChestType kind, params string[] heroes)
    {
        var table = ChestTable.Of(kind);
        double all = table.Sum(row => row.Weight);
        foreach (var hero in heroes)
            world.Device.Random.Feed((table.TakeWhile(row => row.Hero != hero).Sum(row => row.Weight) + 0.5) / all);
    }

    [Theory]
    [InlineData(ChestType.Normal, 45207, 4)]
    [InlineData(ChestType.Rare, 27410, 8)]
    [InlineData(ChestType.Legendary, 15800, 30)]
    public void A_chest_holds_49_heroes_by_their_rarity(ChestType kind, int all, int mimic)
    {
        var table = ChestTable.Of(kind);
        Assert.Equal((49, all, mimic), (table.Count, table.Sum(row => row.Weight), table.Single(row => row.Hero == "mimic").Weight));
        Assert.All(table, row => Assert.Contains(row.Hero, hub.Heroes.Keys));
        world.Device.Random.Feed(0, 0.99999999);
        Assert.Equal(("mendigo", "overlord"), (hub.GetChestHero(kind), hub.GetChestHero(kind)));
    }

    [Fact]
    public void An_owned_hero_gives_fragments_and_one_for_sale_comes_only_after_he_is_hired()
    {
        Draw(ChestType.Normal, "mendigo", "gato");
        var first = hub.OpenChest(ChestType.Normal);
        Assert.Equal(("gato", true, 0, 1), (first.hero.name, first.isNew, first.won, hub.HeroCount("gato")));
        Draw(ChestType.Normal, "gato");
        var second = hub.OpenChest(ChestType.Normal);
        Assert.Equal((false, 0, 10, 10), (second.isNew, second.had, second.won, hub.Fragments(Rarity.NORMAL)));
        hub.AddHero(hub.Heroes["mendigo"], 1, fromLoad: false, recalculate: true);
        Draw(ChestType.Normal, "mendigo");
        Assert.Equal(("mendigo", 3), (hub.OpenChest(ChestType.Normal).hero.name, hub.totalNormalChestsOpened));
    }

    [Fact]
    public void The_fifteenth_rare_chest_without_a_super_rare_hero_has_one()
    {
        for (var i = 0; i < 14; i++)
            Draw(ChestType.Rare, i == 5 ? "mimic" : "gato");
        for (var i = 0; i < 14; i++)
            hub.OpenChest(ChestType.Rare);
        // A legendary hero leaves the counter as it is.
        Draw(ChestType.Rare, "overlord");
        Assert.Equal((Rarity.LENDARIO, 14), (hub.OpenChest(ChestType.Rare).hero.rarity, hub.totalRareChestsOpenedWithoutSuperRare));
        Draw(ChestType.Rare, "gato");
        // A guarantee may give a hero who is for sale and not yet hired. He joins, even if he is on offer already.
        hub.ShowHeroPossibility(hub.Heroes["cagado"]);
        Draw(ChestType.Legendary, "gato", "cagado");
        var guaranteed = hub.OpenChest(ChestType.Rare);
        Assert.Equal(("cagado", true, 0), (guaranteed.hero.name, guaranteed.isNew, hub.totalRareChestsOpenedWithoutSuperRare));
        Assert.Equal(1, hub.HeroCount("cagado"));
    }

    [Fact]
    public void Legendary_chests_promise_an_ultra_rare_hero_and_then_a_legend()
    {
        (hub.totalLegendaryChestsOpenedWithoutUltraRare, hub.totalLegendaryChestsOpenedWithoutLegendary, hub.GuaranteedLegendaryZone) = (
            29,
            159,
            160
        );
        Draw(ChestType.Legendary, "gato", "mimic");
        // He joins with his first star, and the card shows him as he is now.
        var mimic = hub.OpenChest(ChestType.Legendary).hero;
        Assert.Equal(("mimic", 1, 1), (mimic.name, mimic.stars, mimic.HeroCount()));
        Assert.Equal((0, 160), (hub.totalLegendaryChestsOpenedWithoutUltraRare, hub.totalLegendaryChestsOpenedWithoutLegendary));
        Draw(ChestType.Legendary, "gato", "igris");
        world.Device.Random.Feed(1);
        Assert.Equal("igris", hub.OpenChest(ChestType.Legendary).hero.name);
        Assert.Equal(
            (1, 0, 199),
            (hub.totalLegendaryChestsOpenedWithoutUltraRare, hub.totalLegendaryChestsOpenedWithoutLegendary, hub.GuaranteedLegendaryZone)
        );
    }
}

public class ChestScreenTests
{
    static OpenChestScreenManager? Open => OpenChestScreenManager.instance;

    [Theory, InlineData(true), InlineData(false)]
    public void One_chest_waits_for_a_tap_three_open_by_themselves_and_the_next_kind_waits(bool wide)
    {
        using var game = new GameFixture(wide);
        Hub.Recieve("bau_normal", 1);
        Hub.Recieve("bau_raro", 3);
        Assert.Equal((1, 0), (Hub.totalNormalChestsOpened, Hub.totalRareChestsOpened));
        game.Play(5);
        Assert.False(Open!.Find("Screen/CharInfoArea")!.Active);
        game.TryClick("TapToOpen");
        Assert.True(game.Until(() => Open!.Find("Screen/Confirm")!.Active, within: 12));
        game.Click("Confirm");
        Assert.True(game.Until(() => Hub.totalRareChestsOpened == 3, within: 1));
        Assert.True(game.Until(() => Open!.Find("Screen/Confirm")!.Active, within: 40));
        Open!.Close();
        game.Play(1);
        Assert.Null(Open);
        Assert.Empty(Hub.waitingRewards);
    }

    [Fact]
    public void The_chest_rattles_until_its_lid_flies_and_news_of_more_power_wait_until_the_hero_was_seen()
    {
        using var game = new GameFixture();
        Hub.ignoreFirstIncrease = false;
        game.Device.Random.Feed(0.99999999); // a legendary hero
        List<string> heard = [];
        Hub.Calls.Sound += heard.Add;
        Hub.Recieve("bau_normal", 1);
        game.Play(1.2f);
        Assert.DoesNotContain("cp_aumentou", heard);
        heard.Clear();
        game.TryClick("TapToOpen");
        game.Play(3);
        Assert.All(heard.Skip(1), sound => Assert.Equal("chest_rattle", sound));
        Assert.InRange(heard.Count, 10, 16);
        Assert.False(Open!.Find("Screen/Stage/Person")!.Active);

        game.Play(0.7f);
        Assert.Equal("legendary_chest", heard[^1]);
        Assert.True(game.Until(() => Open!.Find("Screen/Confirm")!.Active, within: 5));
        game.Click("Confirm");
        Assert.DoesNotContain("cp_aumentou", heard);
        game.Play(0.7f);
        Assert.Contains("cp_aumentou", heard);
    }

    [Fact]
    public void A_row_of_chests_is_counted_and_can_be_left_at_any_time()
    {
        using var game = new GameFixture();
        Hub.Recieve("bau_normal", 10);
        Assert.True(game.Until(() => ((Text)game.Named("Count/Value")).Value == "2/10", within: 12));
        Assert.Equal(10, Hub.totalNormalChestsOpened);
        game.Click("Screen/Close");
        game.Play(0.6f);
        Assert.Null(Open);

        // A single one keeps its secret until the tap, and there is nothing to count.
        Hub.Recieve("bau_raro", 1);
        game.Play(1);
        Open!.Close();
        Assert.Equal((false, false), (Open!.closing, Open.Find("Screen/Count")!.Active));
    }

    [Fact]
    public void A_late_tap_fills_the_fragment_bar_and_ends_the_reveal_at_once()
    {
        using var game = new GameFixture();
        Hub.AddHero(Hub.Heroes["mendigo"], 1, fromLoad: false, recalculate: true);
        game.Device.Random.Feed(0);
        Hub.Recieve("bau_normal", 1);
        game.Play(1.2f);
        game.TryClick("TapToOpen");
        game.Play(1.4f);
        var count = (Text)game.Named("FragmentSlider/Text");
        Assert.Equal("0/300", count.Value);
        Assert.Equal(
            MainBehaviour.FormatNumber(Hub.Heroes["mendigo"].ShownDamage, true, false),
            ((Text)game.Named("Facts/Row/Value")).Value
        );

        game.TryClick(Open!);
        game.Play(0.1f);
        Assert.Equal(("10/300", true), (count.Value, Open!.Find("Screen/Confirm")!.Active));
    }

    [Fact]
    public void A_legendary_hero_won_again_brings_thirty_fragments_and_shows_a_full_bar()
    {
        using var game = new GameFixture();
        Hub.AddHero(Hub.Heroes["overlord"], 1, fromLoad: false, recalculate: true);
        game.Device.Random.Feed(0.99999999);
        Hub.Recieve("bau_normal", 1);
        game.Play(1.2f);
        game.TryClick("TapToOpen");

        Assert.True(game.Until(() => Open!.Find("Screen/Confirm")!.Active, within: 12));
        Assert.Equal("+30", ((Text)game.Named("FragmentWon")).Value);
        Assert.Equal(1, ((Slider)game.Named("FragmentSlider")).Part);
    }
}
