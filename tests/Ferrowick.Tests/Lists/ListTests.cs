namespace Ferrowick.Tests.Lists;

public class ListTests
{
    static string Words(SceneObject row, string name) => ((Text)row.Find(name)!).Value;

    [Theory, InlineData(true), InlineData(false)]
    public void The_first_building_is_bought_with_clicks_and_its_row_follows(bool wide)
    {
        using var game = new GameFixture(wide);
        game.Play(1.1f);
        var yard = (BuildingItem)game.Named("javali");
        Assert.Equal(["anao", "javali"], yard.Parent!.Children.Select(row => row.Name));
        Assert.Equal(("????", "Kit/button-grey", false), (yard.nameText.Value, yard.buyButton.Picture, yard.alert.Active));

        game.Click("javali/BuyButton"); // cannot be paid yet
        Assert.Equal(0, Hub.BuildingCount("javali"));
        Hub.rubiesCount = 1000;
        game.Play(0.5f);
        Assert.Equal(("Kit/button-green", true), (yard.buyButton.Picture, yard.alert.Active));
        Assert.True(MainCanvas.instance!.tabs.all[0].alert.Active);

        game.Click("javali/BuyButton");
        game.Play(0.5f);
        Assert.Equal(1, Hub.BuildingCount("javali"));
        Assert.Equal(
            ("Boar yard", "+1/s", "115", false),
            (yard.nameText.Value, Words(yard, "TotalProdText"), Words(yard.buyButton, "CostText"), yard.alert.Active)
        );
        Assert.Equal("????", ((BuildingItem)game.Named("bebado")).nameText.Value);

        game.Click("Open");
        game.Play(0.6f);
        game.Click("x10");
        game.Play(0.1f);
        Assert.Equal(("Buy ×10", "2.33K"), (Words(yard.buyButton, "BuyText"), Words(yard.buyButton, "CostText")));
    }

    [Fact]
    public void A_row_sells_no_more_than_its_limit_allows_and_says_so()
    {
        using var game = new GameFixture();
        Hub.LoadBuilding(Hub.buildings["javali"], 5000);
        game.Play(0.2f);
        var yard = (BuildingItem)game.Named("javali");
        Assert.Equal(("Kit/button-gold", "Lv MAX"), (yard.buyButton.Picture, Words(yard, "BuyProgressBar/LvlText")));

        // Near its limit it names the levels that a press really buys.
        Hub.unlockedRebirthMenu = true;
        (Hub.rebirthUpgrades[2].level, Hub.buyMultiplier) = (45, 10);
        Hub.SwitchScreen((int)MainScreens.RENASCER);
        game.Play(0.5f);
        Assert.Equal("Buy ×5", Words(game.Named("rebirth_up_3"), "BuyButton/BuyText"));
    }

    [Fact]
    public void A_locked_tab_says_what_it_waits_for()
    {
        using var game = new GameFixture();
        List<string> told = [];
        Hub.Calls.Warning += told.Add;
        game.Play(0.1f);
        Assert.False(MainCanvas.instance!.tabs.all[MainBehaviour.PetsTab].Running);
        Hub.unlockedPetsMenu = true;
        game.Play(0.1f);
        for (var tab = 1; tab < 6; tab++)
            game.Click($"Tab{tab}");
        Assert.Equal(
            [
                "Not yet. The boar yard comes first.",
                "Opens on day 15",
                "Opens on day 90",
                "Opens on day 20",
                "Opens with 51 conquered lands.",
            ],
            told
        );
        Assert.Equal("Day 15", Words(game.Named("Tab2/Clicked"), "LockedText"));

        Hub.unlockedHeroesMenu = true;
        game.Play(0.1f);
        game.Click("Tab1");
        Assert.Equal((1, true), (Hub.curScreen, game.Named("HeoresViewArea").Running));
        Assert.False(MainCanvas.instance!.listAreas[0].Running);
    }

    [Fact]
    public void A_screen_that_fills_the_window_hides_the_town()
    {
        using var game = new GameFixture();
        var canvas = MainCanvas.instance!;
        canvas.DisableMainScreen();
        canvas.DisableMainScreen(); // a second one over the first
        Assert.False(game.TryClick("anao/BuyButton"));
        Assert.False(game.TryClick("Tab1"));
        canvas.EnableMainScreen();
        Assert.True(game.TryClick("anao/BuyButton"));
        Assert.True(game.TryClick("Stone"));
    }

    [Fact]
    public void Rows_out_of_view_are_not_updated()
    {
        using var game = new GameFixture();
        foreach (var building in Hub.buildingsList)
            Hub.LoadBuilding(building, 12);
        game.Play(0.2f);
        var area = MainCanvas.instance!.listAreas[0];
        Assert.InRange(area.content.Children.Count(row => row.InView), 5, 8);
        Assert.Equal("", ((ListRow)area.content.Children[^1]).nameText.Value);
        area.list.Value = 0;
        game.Play(0.1f);
        Assert.Equal("Universe workshop", ((ListRow)area.content.Children[^1]).nameText.Value);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void From_the_first_tap_to_the_tenth_hero(bool wide)
    {
        using var game = new GameFixture(wide, story: true);
        game.Listen();
        Assert.True(
            game.Until(
                () =>
                {
                    game.Click("Stone");
                    return Hub.rubiesCount >= 25 + 100;
                },
                within: 120
            )
        );
        game.Click("anao/BuyButton");
        game.Play(0.5f);
        game.Click("javali/BuyButton");
        CloseAnnouncement();
        game.Listen();
        game.Click("Tab1");
        game.Play(0.3f);
        var list = MainCanvas.instance!.listAreas[1];
        while (Hub.HeroCount() < 11) // the player's own fighter counts too
        {
            var (hero, hired) = (Hub.allBuyedHeroes.First(hero => hero.Value == 0).Key, Hub.HeroCount());
            Hub.rubiesCount = hero.initialCost;
            game.Play(0.4f);
            var row = (HeroItem)list.content.Find(hero.name)!;
            Assert.Equal(("????", true), (row.nameText.Value, MainCanvas.instance!.tabs.all[1].alert.Active));
            list.list.Reveal(row);
            game.Click($"{hero.name}/BuyButton");
            CloseAnnouncement();
            Assert.Equal(hired + 1, Hub.HeroCount());
            if (hero.name != "pescador")
                continue;
            Assert.True(game.Until(() => PromoScreenManager.instance != null, within: 3)); // the tenth hero opens an offer
            game.Play(0.5f);
            game.Click("PromoScreen/Base/Close");
            game.Play(0.6f);
        }
        Assert.Equal(["player", "mendigo"], list.content.Children.Take(2).Select(row => row.Name));
        Assert.Equal("anjo", list.content.Children[^1].Name);
        Assert.Equal(1, Hub.Heroes["anjo"].stars);

        void CloseAnnouncement()
        {
            game.Play(0.4f);
            game.Click("Open");
            game.Play(0.6f);
        }
    }

    [Fact]
    public void The_rarest_heroes_arrive_with_stars()
    {
        using var game = new GameFixture();
        foreach (var name in (string[])["meruem", "mimic", "ladrao"])
            Hub.WinHero(name);
        Assert.Equal(["meruem", "meruem1", "meruem2", "meruem3", "mimic"], Hub.evolvedHeroes);
        Assert.Equal((3, 1, 0), (Hub.Heroes["meruem"].stars, Hub.Heroes["mimic"].stars, Hub.Heroes["ladrao"].stars));
        Assert.Equal(4, Hub.HeroCount());
        game.Restart();
        Assert.Equal((4, 3), (Hub.HeroCount(), Hub.Heroes["meruem"].stars));
    }

    [Fact]
    public void A_tabs_mark_tells_news_from_what_can_be_afforded_and_goes_out_with_its_cause()
    {
        const string none = "";
        const string red = "Kit/badge";
        const string arrow = "Kit/badge-quiet";
        using var game = new GameFixture();
        Hub.unlockedUpgradesMenu = Hub.unlockedPetsMenu = true;
        Hub.canAcessPets = true;
        var yard = Hub.buildings["javali"];
        Hub.LoadBuilding(yard, yard.evolveLvl);
        Hub.UpgradesPossibilityCheck();
        Assert.Equal((arrow, none, arrow), Marks());

        Hub.rubiesCount = BigInteger.Pow(10, 9);
        Hub.hatchingEgg[1] = new(EggType.DEMONIC, timeToHatch: 0, love: 0, growthLevel: 0, DateTime.UtcNow);
        Assert.Equal((red, arrow, red), Marks());

        Hub.rubiesCount = 0;
        Hub.hatchingEgg[1] = Hub.hatchingEgg[1] with { timeToHatch = 3600 };
        Hub.TryEvolve(yard);
        Assert.Equal((none, none, none), Marks());

        (string Buildings, string Upgrades, string Pets) Marks()
        {
            game.Play(0.5f);
            return (Mark(MainScreens.RUBI), Mark(MainScreens.UPGRADE), Mark((MainScreens)MainBehaviour.PetsTab));
        }

        static string Mark(MainScreens tab) =>
            MainCanvas.instance!.tabs.all[(int)tab].alert is { Running: true } mark ? mark.Picture : none;
    }

    [Fact]
    public void A_purchase_puts_its_marks_out_at_once()
    {
        using var game = new GameFixture();
        Hub.rubiesCount = Hub.buildings["javali"].baseCost;
        var dots = new[] { ((BuildingItem)game.Named("javali")).alert, MainCanvas.instance!.tabs.all[0].alert };
        Assert.True(game.Until(() => dots.All(dot => dot.Active), within: 1));
        // In the rhythm of the checks alone, they would stay lit for some more frames.
        Hub.TryBuyBuilding(Hub.buildings["javali"]);
        game.Step(GameFixture.Frame);
        Assert.DoesNotContain(dots, dot => dot.Active);
    }

    [Fact]
    public void The_dots_of_the_heroes_list_go_once_the_player_has_looked()
    {
        using var game = new GameFixture();
        void Open()
        {
            Hub.unlockedHeroesMenu = true;
            Hub.SwitchScreen(1);
            game.Play(0.5f);
        }
        bool Offered()
        {
            game.Play(0.5f);
            return ((HeroItem)game.Named("player")).alertEvolve.Active;
        }

        Open();
        Assert.True(Offered()); // he may choose his name
        Hub.chooseNameWindowsChecked = true;
        Assert.False(Offered());
        Hub.CheckNewMountAlert = true;
        Assert.True(Offered());
        Assert.True(MainCanvas.instance!.tabs.all[1].alert.Active);

        Assert.True(game.Named("AllHeroes").Find("Alert")!.Active);
        game.Click("AllHeroes");
        Assert.False(game.Named("AllHeroes").Find("Alert")!.Active);
        game.Restart();
        Open();
        Assert.False(game.Named("AllHeroes").Find("Alert")!.Active);
    }

    [Fact]
    public void Workers_fill_their_row_outlast_a_restart_and_an_evolution_and_go_at_a_rebirth()
    {
        using var game = new GameFixture();
        int Standing() => ((Workers)game.Named("javali/Characters")).Standing;
        Hub.AddBuilding(Hub.Buildings["javali"], 3, fromLoad: false, recalculate: true);
        game.Play(3);
        Assert.Equal(3, Standing());
        game.Restart();
        Assert.Equal(3, Standing());

        Hub.LoadBuilding(Hub.Buildings["javali"], 147);
        StatsScreen.ShowStatScreen(Hub.Buildings["javali"]);
        game.Play(0.5f);
        Assert.Equal(Workers.Room, Standing());
        game.Click("EvolutionButton");
        game.Play(0.5f);
        Assert.Equal(0, Standing());
        Assert.True(game.Until(() => Standing() == Workers.Room, within: 8));
        Assert.Null(EvolutionScreen.instance);

        Battle.Day = 60;
        Hub.ClickRebirth();
        ((RebirthQuestion)MsgScreenManager.instance!).Rebirth();
        Assert.True(game.Until(() => RebirthCountScreenManager.instance != null, within: 8));
        RebirthCountScreenManager.instance!.RecieveReward();
        Assert.True(game.Until(() => !Hub.rebirthing, within: 2));
        game.Play(1);
        Assert.Equal(0, Standing());
    }

    [Fact]
    public void A_tenth_level_is_celebrated_only_on_a_row_that_is_shown()
    {
        using var game = new GameFixture();
        var fanfares = 0;
        Hub.Calls.TownSound += sound => fanfares += sound == "botao_level_up_herois_level_10_upgrade" ? 1 : 0;
        Hub.AddHero(Hub.Heroes["player"], 10, fromLoad: false, recalculate: true);
        Assert.Equal(0, fanfares);

        Hub.AddBuilding(Hub.Buildings["anao"], 10, fromLoad: false, recalculate: true);
        game.Play(2.3f);
        Assert.Equal((1, "Lv 10"), (fanfares, Words(game.Named("anao"), "Level10Animation/Word")));
        game.Play(0.3f);
        Assert.Null(game.Named("anao").Find("Level10Animation"));
    }

    [Fact]
    public void The_dwarfs_row_leaves_the_mega_ruby_out()
    {
        using var game = new GameFixture();
        Hub.StartSkill(Skill.MEGA_RUBY);
        Hub.Calls.AllRows();
        game.Play(0.1f);
        Assert.Equal((1000, "+1/tap"), (Hub.DwarfHitValue(), Words(game.Named("anao"), "TotalProdText")));
    }

    [Theory]
    [InlineData(MainScreens.RENASCER, "rebirth_up_1", "rebirth_up_2")]
    [InlineData(MainScreens.LOJA, "store_up_3", "store_up_4")]
    public void Only_upgrades_that_double_have_a_bar_over_ten_levels(MainScreens list, string first, string second)
    {
        using var game = new GameFixture();
        Hub.unlockedRebirthMenu = Hub.unlockedShopMenu = true;
        Hub.rebirthUpgrades.Concat(Hub.storeUpgrades).Single(upgrade => upgrade.upgradeName == first).level = 19;
        Hub.SwitchScreen((int)list);
        game.Play(0.5f);
        var bars = MainCanvas.instance!.listAreas[(int)list].Below<LevelBar>().ToList();
        Assert.Equal([first, second], bars.Select(bar => bar.Parent!.Name));
        Assert.Equal((10, 19, 19), (bars[0].Min, bars[0].Max, bars[0].Value));
    }
}
