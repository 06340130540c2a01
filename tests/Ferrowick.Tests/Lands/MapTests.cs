namespace Ferrowick.Tests;

public class MapTests
{
    static LandUpgrade Land(string name) => MainBehaviour.landUpgrades[name];

    static GameFixture Open(int horns)
    {
        var game = new GameFixture();
        (Hub.horns, Battle.Day) = (horns, 1001);
        game.Play(1.1f);
        game.Click("Map");
        game.Play(1);
        return game;
    }

    [Fact]
    public void Every_land_has_a_cell_of_its_own_and_can_be_reached()
    {
        Assert.Equal(124, LandUpgradeTable.Rows.Select(land => KingdomMap.Place(land.Cell)).Distinct().Count());
        Assert.Equal([(-1, -1), (1, 1), (-2, -2), (2, 2), (-6, 6), (-6, -5)], new[] { 1, 5, 9, 17, 157, 168 }.Select(KingdomMap.Place));
        var reached = LandUpgradeTable.Rows.Where(KingdomMap.AtCapital).ToHashSet();
        Assert.Equal(6, reached.Count);
        for (var before = 0; before < reached.Count; )
        {
            before = reached.Count;
            foreach (var land in reached.ToList())
                reached.UnionWith(KingdomMap.Neighbours(land));
        }
        Assert.Equal(124, reached.Count);
    }

    [Theory]
    [InlineData(UpgradeTier.T4, 2, 46)]
    [InlineData(UpgradeTier.T4, 6, 108)]
    [InlineData(UpgradeTier.SNOW, 2, 4282)]
    [InlineData(UpgradeTier.SNOW, 6, 9428)]
    public void A_step_price_of_a_half_is_rounded_to_the_even_number(UpgradeTier tier, int steps, int price)
    {
        using var game = new GameFixture();
        Assert.Equal(price, Hub.LandStepPrice(tier, steps));
    }

    [Fact]
    public void Exactly_enough_horns_conquer_a_land_which_opens_the_lands_beside_it()
    {
        using var game = Open(horns: 2 + 3 + 4 + 4 + 5 + 6 + 7);
        Assert.Equal(6, Hub.allBuyedLandUpgrades.Count);
        Assert.All(Hub.allBuyedLandUpgrades.Values, steps => Assert.Equal(1, steps));

        game.Click("t_anao_03");
        game.Play(1);
        for (var step = 2; step <= 8; step++)
        {
            game.Click("Buy");
            Assert.Equal(step, Hub.LandSteps(Land("t_anao_03")));
        }
        Assert.Equal((0, 1), (Hub.horns, Hub.TotalConqueredLands));
        Assert.Equal(1, Hub.LandSteps(Land("t_bau_0014")));
        game.Play(0.5f);
        Assert.Equal("", ((Image)game.Named("t_bau_0014/Look")).Picture); // its camp waits for the popup to close
        game.Click("Done");
        game.Play(1);
        Assert.StartsWith("Art/map-camp", ((Image)game.Named("t_bau_0014/Look")).Picture);

        Assert.False(Hub.unlockedPetsMenu);
        game.Click("LandScreenManager/Map/Close");
        game.Play(1);
        Assert.True(Hub.unlockedPetsMenu && !MainCanvas.instance!.disabledMainScreen);
        Assert.False(MainCanvas.instance!.topView.landIconBtn.alert.Active); // nothing can be paid now
        game.Restart();
        Assert.Equal(8, Hub.LandSteps(Land("t_anao_03")));
    }

    [Fact]
    public void A_drag_moves_the_map_and_presses_nothing()
    {
        using var game = Open(horns: 0);
        var land = game.Named("t_anao_03");
        var (input, before) = (game.World.Input, land.Position);
        input.Move(before.X, game.World.Stage.Height - before.Y);
        input.Press();
        game.Play(0.05f);
        input.Move(before.X - 100, game.World.Stage.Height - before.Y);
        input.Release();
        game.Play(0.05f);
        Assert.Null(LandStatScreenManager.instance);
        Assert.True(land.Position.X < before.X - 90);
    }

    [Fact]
    public void A_sketch_stands_in_for_the_country_from_the_first_frame_until_it_is_painted()
    {
        using var game = new GameFixture(width: 480, height: 270);
        LandScreenManager.Show();
        game.Step(0);
        var sketch = game.Named("Ground/Sketch");
        game.Play(1);
        Assert.Equal(1, sketch.Opacity);

        game.Look();
        game.Look();
        game.Play(0.6f);
        Assert.True(sketch.Destroyed);
    }

    [Fact]
    public void The_fog_lifts_after_the_popup_and_a_closed_map_gives_its_pixels_back()
    {
        using var game = new GameFixture(width: 480, height: 270);
        Hub.horns = 100;
        Hub.allBuyedLandUpgrades["t_anao_03"] = 7;
        LandScreenManager.Show();
        game.Play(0.5f);
        game.Look();
        game.Click("t_anao_03");
        game.Play(1);
        game.Click("Buy");
        game.Look();
        game.Look();
        game.Play(1);
        Assert.Equal(2, Countries().Length);

        game.Click("Done");
        game.Play(1.2f);
        var country = Assert.Single(Countries());
        Assert.True(country.IsSharp);
        Assert.InRange(country.Bytes, 1, 8 << 20);
        game.Click("LandScreenManager/Map/Close");
        game.Play(0.6f);
        Assert.Equal(0, country.Bytes);

        static TiledImage[] Countries() => [.. LandScreenManager.instance!.Below<TiledImage>()];
    }

    [Fact]
    public void Zoomed_out_a_land_is_half_as_far_from_the_middle_and_still_takes_a_press()
    {
        using var game = Open(horns: 0);
        var land = game.Named("t_anao_03");
        var middle = game.Named("Scroll").Position;
        var near = land.Position - middle;
        for (var notch = 0; notch < 7; notch++)
        {
            game.World.Input.Wheel(-1);
            game.Play(0.05f);
        }
        game.Play(1);
        Assert.InRange(Vector2.Distance(near / 2, land.Position - middle), 0, 1);
        game.Click("t_anao_03");
        Assert.NotNull(LandStatScreenManager.instance);
    }

    [Fact]
    public void Each_running_offer_has_a_button_with_its_own_countdown()
    {
        using var game = Open(horns: 0);
        var now = game.Device.Now();
        game.Device.Now = () => now;
        Hub.offerEnds["dark_treasure_1"] = now.AddHours(3);
        Hub.offerEnds["dark_treasure_2"] = now.AddMinutes(5);
        game.Play(0.3f);
        var timers = game.Named("Map/Offers").Below<Text>().Where(text => text.Running).Select(text => text.Value);
        Assert.Equal(["03:00:00", "00:05:00"], timers);

        Hub.EndOffer("dark_treasure_1");
        game.Play(0.3f);
        Assert.Equal(["00:05:00"], timers);
        game.Click("Map/Offers/dark_treasure_2");
        Assert.NotNull(PromoScreenManager.instance);
    }

    [Theory, InlineData(118, false), InlineData(119, true)]
    public void The_ghost_dwarf_congratulates_five_lands_before_the_last(int conquered, bool wakes)
    {
        using var game = new GameFixture();
        Hub.horns = 100;
        foreach (var land in LandUpgradeTable.Rows.Where(land => land.upgradeName != "t_anao_03").Take(conquered - 1))
            Hub.allBuyedLandUpgrades[land.upgradeName] = LandUpgrade.Steps;
        Hub.allBuyedLandUpgrades["t_anao_03"] = 7;
        Hub.ResetConqueredLandChache();
        LandScreenManager.Show();
        game.Play(0.5f);
        Assert.Null(WinScreenManager.instance);
        game.Click("t_anao_03");
        game.Play(0.5f);
        game.Click("Buy");
        Assert.Equal(wakes, game.Device.Preferences.Get("new_maxbutton", 0) == 1);
    }

    [Fact]
    public void The_last_step_pays_the_reward_of_the_land_once()
    {
        using var game = new GameFixture();
        Hub.horns = 1_000_000;
        foreach (var name in new[] { "t_bruxa_06", "t_bau_0014", "t_forest" })
        {
            Hub.allBuyedLandUpgrades[name] = 7;
            Assert.True(Hub.Reconquest(Land(name)));
            Assert.False(Hub.Reconquest(Land(name)));
        }
        Assert.Equal(["javali", "princes_horse"], Hub.allUnlockedEfectiveItems);
        Assert.Equal(5, Hub.totalNormalChestsOpened);
        Assert.NotNull(WinScreenManager.instance);
    }

    [Fact]
    public void Throws_from_a_land_are_said_to_wait_only_while_the_table_is_taken()
    {
        using var game = new GameFixture();
        Hub.horns = 1_000;
        List<string> said = [];
        Hub.Calls.Warning += said.Add;
        var lands = LandUpgradeTable.Rows.Where(land => land.affected == "golden_d_dice").Take(2).ToArray();
        foreach (var land in lands)
            Hub.allBuyedLandUpgrades[land.upgradeName] = LandUpgrade.Steps - 1;
        Assert.True(Hub.Reconquest(lands[0]));
        Assert.Empty(said);
        Assert.True(Hub.Reconquest(lands[1]));
        Assert.Equal(["reward_waits"], said);
    }

    [Fact]
    public void The_way_to_the_forest_is_guarded_by_the_boss_of_the_town()
    {
        using var game = Open(horns: 0);
        Hub.allBuyedLandUpgrades["t_forest"] = 1;
        var forest = (LandItem)game.Named("t_forest");
        forest.Click();
        Assert.Null(LandStatScreenManager.instance);
        Hub.expeditionBossDefeated[0] = true;
        forest.Click();
        Assert.NotNull(LandStatScreenManager.instance);
    }

    [Fact]
    public void A_witch_introduces_herself_once()
    {
        using var game = Open(horns: 0);
        var land = (LandItem)game.Named("t_bruxa_06");
        land.Click();
        Assert.NotNull(DialogueScreenManager.instance);
        Assert.Null(LandStatScreenManager.instance);
        for (var tap = 0; tap < 8 && LandStatScreenManager.instance is null; tap++)
        {
            game.Play(0.6f);
            game.TryClick("DialogueScreen");
        }
        Assert.NotNull(LandStatScreenManager.instance);
        LandStatScreenManager.instance!.Close();
        game.Play(1);
        land.Click();
        Assert.Null(DialogueScreenManager.instance);
        Assert.NotNull(LandStatScreenManager.instance);
    }

    [Fact]
    public void Videos_reveal_three_unreached_lands_a_day()
    {
        using var game = Open(horns: 0);
        Videos.RemoveAds = true;
        foreach (var far in new[] { "t_bau_000000122", "t_bau_000000133", "t_bau_000000143", "t_bau_000000153" })
        {
            ((Button)game.Named(far)).Click();
            game.Play(0.6f);
            game.Click("Reveal");
            game.Click("LandStatScreenManager/Base/Close");
            game.Play(0.6f);
        }
        Assert.Equal(3, Hub.maxDailyRevealWatch);
    }

    [Fact]
    public void The_incubators_upgrade_flies_to_the_store_when_the_map_has_closed()
    {
        using var game = new GameFixture();
        List<string> flown = [];
        Hub.Calls.WinEffect += (effect, _) => flown.Add(effect);
        LandScreenManager.Show();
        foreach (var land in LandUpgradeTable.Rows.Take(51))
            Hub.allBuyedLandUpgrades[land.upgradeName] = LandUpgrade.Steps;
        Hub.DelayedGeneralCheck();
        game.Play(1);
        Assert.Equal((true, false), (Hub.canAcessPets, flown.Contains("store_up_16")));
        LandScreenManager.instance!.Close();
        Assert.True(game.Until(() => flown.Contains("store_up_16"), within: 2));
    }

    [Fact]
    public void A_land_that_counts_hundreds_of_days_pays_from_the_hundredth_day()
    {
        using var game = new GameFixture();
        Hub.allBuyedLandUpgrades["t_anao_0000091"] = LandUpgrade.Steps;
        Battle.Day = 99;
        var before = Hub.ShownTapValue;
        Battle.Day = 100;
        Assert.True(Hub.ShownTapValue > before);
    }
}
