namespace Ferrowick.Tests.Look;

public class WardrobeTests
{
    static GameFixture Opened(bool wide = true)
    {
        var game = new GameFixture(wide);
        Hub.mainHeroAlreadyGet1000 = true;
        NewCustomScreenManager.Show();
        game.Play(0.6f);
        return game;
    }

    /// <summary>Presses a look that the list may have to be rolled to.</summary>
    static void Press(GameFixture game, string look)
    {
        var slot = game.Named(look);
        slot.Above<ScrollView>()!.Reveal(slot);
        game.Step(0);
        Assert.True(game.TryClick(slot));
    }

    static void Close(GameFixture game)
    {
        game.Click("NewCustomScreenManager/Screen/Close");
        game.Play(0.6f);
        Assert.Null(NewCustomScreenManager.instance);
    }

    [Fact]
    public void A_look_that_is_tried_on_stays_only_if_it_is_bought()
    {
        using var game = Opened();
        game.Click("hairstyle");
        game.Click("Hair_3");
        game.Click("Hair_7");
        Assert.Equal(6, Hub.hair); // It is worn before it is bought.
        game.Click("Buy");
        Assert.False(LookTables.hairs[6].Has);
        Hub.gold = 301;
        game.Play(0.1f);
        game.Click("Buy");
        Assert.True(LookTables.hairs[6].Has && Hub.gold == 1);
        Press(game, "Hair_14");
        Close(game);
        Assert.Equal(6, Hub.hair); // The last hair that he owns.
    }

    [Fact]
    public void A_free_look_has_a_dot_until_it_is_claimed_and_the_locked_tab_refuses()
    {
        using var game = new GameFixture();
        Lands.MaxReachedDayExpeditions[0] = 50;
        NewCustomScreenManager.Show();
        game.Play(0.6f);
        bool Marked(string at) => game.Named(at).Find("Alert")!.Active;
        Assert.True(Marked("Tabappearance") && Marked("hairstyle") && !Marked("bodycolor") && !Marked("Tabornament"));
        game.Click("hairstyle");
        game.Click("Hair_4");
        game.Click("Claim");
        Assert.True(!Marked("Tabappearance") && !Marked("hairstyle") && !Marked("Hair_4") && LookTables.hairs[3].Has);
        game.Click("Tabwardrobe"); // It opens at level 1000.
        Assert.Contains(game.World.Children.SelectMany(c => c.Below<Toast>()), _ => true);
        Assert.True(game.Named("hairstyle").Running);
    }

    [Fact]
    public void Choosing_an_armor_switches_the_own_look_on_and_once_switched_off_it_stays_off()
    {
        using var game = Opened();
        var evolved = Hub.OwnRecipe;
        game.Click("Tabwardrobe");
        Assert.Equal(evolved, Hub.OwnRecipe);
        game.Click("skinarmor");
        Press(game, "armor_9");
        Assert.True(Hub.applyLook && Hub.armor == 9);
        Press(game, "OutfitOfLevel");
        Assert.Equal(evolved, Hub.OwnRecipe);
        Close(game);
        Assert.Equal(evolved, Hub.OwnRecipe);

        // His own outfit waits for him as he left it.
        NewCustomScreenManager.Show();
        game.Play(0.6f);
        game.Click("Tabwardrobe");
        Assert.Equal((9, false), (Hub.armor, Hub.applyLook));
        Close(game);
        game.Restart();
        Assert.Equal((false, -1, -1, evolved), (Hub.applyLook, Hub.armor, Hub.weapon, Hub.OwnRecipe));
    }

    [Fact]
    public void The_first_change_of_name_is_free_and_later_ones_cost_coins()
    {
        using var game = Opened();
        void Write(string name)
        {
            game.Click("NameButton");
            game.Play(0.6f);
            game.Click("PlayerName");
            for (var i = 0; i < 12; i++)
                game.World.Input.KeyDown(Key.Backspace);
            game.Play(0.1f);
            game.World.Input.Typed(name);
            game.Play(0.1f);
        }

        Write(" Zoë <b>7! 👑");
        game.Click("She");
        game.Click("ConfirmButton");
        game.Play(0.6f);
        Assert.Equal(("Zoëb7", 1, 15, true), (Hub.playerName, Hub.genre, Hub.hair, Hub.alreadyChooseName));

        Hub.gold = 149;
        Write("!");
        game.Click("He");
        game.Click("ConfirmButtonPrice");
        Assert.Equal(149, Hub.gold);
        game.Click("CustomScreenManager/Base/Close");
        game.Play(0.6f);
        Assert.Equal(("Zoëb7", 1, 15), (Hub.playerName, Hub.genre, Hub.hair));

        Hub.gold = 150;
        Write("!");
        game.Click("ConfirmButtonPrice");
        game.Play(0.6f);
        Assert.Equal(("Player", 0), (Hub.playerName, (int)Hub.gold));
        game.Restart();
        Assert.Equal(("Player", 1, 15, true), (Hub.playerName, Hub.genre, Hub.hair, Hub.alreadyChooseName));
    }

    [Fact]
    public void The_haircut_of_a_new_gender_comes_back_after_another_was_tried_on()
    {
        using var game = Opened();
        game.Click("hairstyle");
        game.Click("NameButton");
        game.Play(0.6f);
        game.Click("She");
        game.Click("ConfirmButton");
        game.Play(0.6f);
        var cut = CustomScreenManager.FirstHair(PlayerLook.Female);
        Assert.Equal(cut, Hub.hair);

        Press(game, "Hair_7");
        Assert.NotEqual(cut, Hub.hair);
        Close(game);
        Assert.Equal(cut, Hub.hair);
    }

    [Fact]
    public void Ending_the_game_takes_off_what_was_only_tried_on()
    {
        using var game = Opened();
        game.Click("Tabornament");
        game.Click("background");
        game.Click("background_neve");
        Assert.Equal("background_neve", Hub.background);
        SaveFile saved = new();
        saved.Init();
        Assert.Equal("background_arena", saved.background);
        game.Restart();
        Assert.Equal("background_arena", Hub.background);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_only_tries_on_a_look_keeps_his_own_or_that_of_his_level_however_he_leaves(bool hasOwn)
    {
        using var game = Opened();
        if (hasOwn)
        {
            game.Click("hairstyle");
            game.Click("Hair_3");
            game.Click("Tabwardrobe");
            Press(game, "longsword");
        }
        Close(game);
        var worn = Hub.OwnRecipe;

        Action[] waysOut = [() => Close(game), Escape, () => game.Restart(), Crash];
        foreach (var leave in waysOut)
        {
            NewCustomScreenManager.Show();
            game.Play(0.6f);
            game.Click("hairstyle");
            game.Click("Hair_7");
            game.Click("Tabwardrobe");
            Press(game, "katana");
            game.Click("skinarmor");
            Press(game, "gojo");
            Assert.True(Hub.applyLook);
            leave();
            Assert.Equal((hasOwn, worn), (Hub.applyLook, Hub.OwnRecipe));
        }

        void Escape()
        {
            game.World.Input.KeyDown(Key.Escape);
            game.Play(0.6f);
        }

        void Crash()
        {
            Assert.True(SaveGameManager.instance!.SaveAndWait());
            game.World.Closing = null;
            game.Restart();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_wardrobe_opens_from_the_fighters_details_and_keeps_no_locked_background(bool wide)
    {
        using var game = new GameFixture(wide);
        StatsScreen.ShowStatScreen(Hub.Heroes["player"]);
        game.Play(0.6f);
        game.Click("Inspect");
        game.Play(0.6f);
        foreach (var page in (string[])["hairstyle", "hairstylecolor", "Tabornament", "title", "background"])
            game.Click(page);
        game.Click("background_neve");
        Close(game);
        Assert.Equal("background_arena", Hub.background);
    }

    [Fact]
    public void When_stages_follow_quickly_the_banner_shows_the_last_one()
    {
        using var game = new GameFixture();
        Hub.AddRubies(BigInteger.Pow(10, 20), false);
        for (var i = 0; i < 3; i++)
            Hub.TryBuyHero(Hub.Heroes["player"]);
        Assert.Equal(0, Hub.evolution_id);
        Hub.buyMultiplier = 10;
        for (var i = 0; i < 3; i++)
            Hub.TryBuyHero(Hub.Heroes["player"]);
        Assert.Equal(2, Hub.evolution_id);
        Assert.Equal(
            LookTables.playerEvolutions[2].evolutionName,
            Assert.IsType<Text>(game.Named("HeroEvolutionAnimation").Find("Ribbon/Title")).Key
        );
        game.Play(3);
        Assert.Empty(game.World.Children.SelectMany(part => part.Below<HeroEvolutionAnimation>()));
    }

    [Fact]
    public void Exactly_one_cell_of_the_weapons_is_worn_and_it_is_that_of_the_level_until_one_is_chosen()
    {
        using var game = new GameFixture();
        Hub.mainHeroAlreadyGet1000 = true;
        Hub.armor = 2;
        StatsScreen.ShowStatScreen(Hub.Heroes["player"]);
        NewCustomScreenManager.Show();
        game.Play(0.5f);
        Assert.Equal(0, StatsScreen.instance!.Opacity);

        game.Click("Tabwardrobe");
        Assert.Equal("PlayerEvolutions/1", ((Text)game.Named("NewCustomScreenManager/Screen/Price/NameTxt")).Key);
        Assert.Equal((13, 18, false), (Hub.armor, Hub.weapon, Hub.applyLook));
        Assert.Equal(["OutfitOfLevel"], WornCells("WEAPON_SKIN"));
        Press(game, LookTables.weapons[0].name);
        Assert.Equal([LookTables.weapons[0].name], WornCells("WEAPON_SKIN"));
        game.Click("skinarmor");
        Assert.Equal([LookTables.allArmors[13].name], WornCells("ARMOR_SKIN"));
        Press(game, "OutfitOfLevel");
        Assert.Equal(["OutfitOfLevel"], WornCells("ARMOR_SKIN"));
        game.Click("skinweapon");
        Assert.Equal(["OutfitOfLevel"], WornCells("WEAPON_SKIN"));

        NewCustomScreenManager.instance!.Close();
        Assert.Equal(1, StatsScreen.instance.Opacity);

        IEnumerable<string> WornCells(string list) =>
            game.Named(list).Below<WardrobeCell>().Where(cell => cell.Picture == "Kit/cell-active").Select(cell => cell.Name);
    }

    [Fact]
    public void The_first_weapon_that_a_player_chooses_comes_with_an_armor()
    {
        using var game = Opened();
        game.Click("Tabwardrobe");
        Press(game, LookTables.weapons[2].name);
        Assert.Equal((true, 13, 2), (Hub.applyLook, Hub.armor, Hub.weapon));
    }

    [Fact]
    public void The_hat_of_his_level_comes_off_only_where_his_hair_is_chosen()
    {
        using var game = Opened();
        Hub.evolution_id = 1;
        Assert.DoesNotContain("cap:", Doll());
        game.Click("Tabwardrobe");
        Assert.Contains("cap:", Doll());

        string Doll()
        {
            game.Step(GameFixture.Frame);
            game.Look();
            game.Step(GameFixture.Frame);
            return ((Figure)game.Named("Doll")).Who;
        }
    }

    [Fact]
    public void The_price_panel_follows_the_hair_that_a_gender_button_has_put_on()
    {
        using var game = Opened();
        game.Click("hairstyle");
        game.Click("Hair_7");
        game.Click("NameButton");
        game.Play(0.6f);
        game.Click("She");
        game.Click("ConfirmButton");
        game.Play(0.6f);
        Assert.Equal("Looks/Hair_16", ((Text)game.Named("NewCustomScreenManager/Screen/Price/NameTxt")).Key);
    }

    [Fact]
    public void Other_players_learn_of_a_new_look_only_when_the_wardrobe_has_closed()
    {
        using var game = Opened();
        game.Click("hairstyle");
        game.Click("Hair_3");
        FirebaseManager.instance!.SendPlayerSocialStats();
        game.Play(0.1f);
        Assert.NotEqual(2, PublishedHair());
        Close(game);
        Assert.Equal(2, PublishedHair());

        long? PublishedHair() => game.Records.Get($"000-Social/{game.Id}/SkinData/Hair").Whole;
    }

    [Theory, InlineData(Key.Enter, "Ada"), InlineData(Key.Escape, "Player")]
    public void A_name_is_typed_without_a_click_and_is_confirmed_or_dropped_by_key(Key key, string name)
    {
        using var game = new GameFixture();
        CustomScreenManager.Show();
        CustomScreenManager.instance!.Close();
        game.Play(0.6f);
        CustomScreenManager.Show();
        game.World.Input.Typed("Ada");
        game.Play(0.1f);
        game.World.Input.KeyDown(key);
        game.Play(0.1f);
        Assert.Equal((true, name), (CustomScreenManager.instance!.closing, Hub.playerName));
    }

    [Fact]
    public void Lite_mode_covers_bare_skin()
    {
        using var game = new GameFixture();
        Hub.applyLook = true;
        Hub.armor = 5;
        Assert.Contains("shorts:", Hub.OwnRecipe);
        Hub.liteMode = true;
        Assert.DoesNotContain("shorts:", Hub.OwnRecipe);
    }

    [Theory, InlineData(PlayerLook.Female, false), InlineData(PlayerLook.Male, true)]
    public void No_woman_goes_bare_chested_in_any_armor_nor_a_man_in_lite_mode(int genre, bool lite)
    {
        var person = new PlayerLook(genre, hair: 0, hairColor: 0, skinColor: 0, evolution: 0, lite: lite);
        for (var i = 0; i < LookTables.allArmors.Length; i++)
        {
            var recipes = new[] { (person with { armor = i }).Recipe(), person.Wearing(LookTables.allArmors[i].words) };
            Assert.StartsWith(recipes[1], recipes[0]);
            Assert.All(recipes, recipe => Assert.DoesNotContain("shorts:", recipe));
            Assert.All(recipes, recipe => Assert.Equal(recipe.Contains("fur:"), recipe.Contains($"{LookTables.PlainShirt} fur:")));
        }
    }
}
