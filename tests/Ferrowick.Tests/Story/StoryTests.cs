namespace Ferrowick.Tests;

public class StoryTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void The_stone_and_the_lists_work_while_the_first_speaker_waits(bool wide)
    {
        using var game = new GameFixture(wide, story: true);
        Assert.True(game.Until(() => DialogueScreenManager.instance != null, 2));
        game.Play(1);
        Assert.False(game.TryClick("Stone")); // the question comes first
        game.Click("AcceptBtn");
        game.Play(1);
        for (var i = 0; i < 5; i++)
        {
            game.Click("Stone");
            game.Play(0.2f);
        }
        Assert.True(Hub.rubiesCount > 2);
        Hub.rubiesCount = 25;
        game.Click("anao/BuyButton");
        Assert.Equal(1, Hub.BuildingCount("anao"));
        Assert.NotNull(DialogueScreenManager.instance);
        game.Listen();
        Assert.Equal(["quest_2_desc"], Story.activeQuests); // he had the 25 rubies, although he has spent them at once
        Assert.False(Battle.battleLocked);
        Assert.True(game.Until(() => Battle.enemies.Count > 0, 3));
    }

    [Fact]
    public void Whom_the_player_misses_is_asked_once_and_picks_the_version_of_the_story()
    {
        using var game = new GameFixture(story: true);
        game.Play(1.5f);
        game.TryClick("SelectGender/Board/Title"); // no tap gets past the question
        game.Click("Dante");
        game.Play(2);
        Assert.Equal((1, 1, "Tutorial - 1_m"), (Hub.belovedGenre, Hub.genre, Story.currentDialogue));
        game.Restart(); // a player who quits in the middle is asked again
        Assert.True(game.Until(() => DialogueScreenManager.instance != null, 2));
        Assert.Equal("Tutorial - 1_m", Story.currentDialogue);
        game.Listen();
        Assert.Equal(["Tutorial - 1", "Tutorial - 1_m"], Story.finishedDialogues.Order());
        game.Restart();
        game.Play(2);
        Assert.Null(DialogueScreenManager.instance);
        Assert.Equal(["quest_1_desc"], Story.activeQuests);
    }

    [Fact]
    public void The_first_question_takes_no_press_that_was_meant_for_the_town()
    {
        using var game = new GameFixture(story: true);
        Hub.unlockedHeroesMenu = true;
        Assert.True(game.Until(() => DialogueScreenManager.instance != null, 2));
        game.Step(GameFixture.Frame);
        // He has been tapping the stone, and goes on for two seconds.
        for (var i = 0; i < 20; i++)
        {
            Assert.False(game.TryClick("AcceptBtn"));
            game.Play(0.07f);
        }
        game.Play(0.6f);
        game.World.Input.KeyDown(Key.D2);
        game.Play(0.1f);
        Assert.Equal((int)MainScreens.RUBI, Hub.curScreen);
        game.World.Input.KeyDown(Key.Escape); // to the languages
        game.Play(0.5f);
        game.Click("OptionsScreen/Base/Close");
        game.Play(0.6f);
        game.Click("AcceptBtn");
    }

    [Fact]
    public void The_first_question_does_not_cover_what_the_player_is_looking_at()
    {
        using var game = new GameFixture(story: true);
        OptionsScreenManager.Show();
        game.Play(2);
        Assert.Null(DialogueScreenManager.instance);
        OptionsScreenManager.instance!.Close();
        Assert.True(game.Until(() => DialogueScreenManager.instance != null, 1.5f));
    }

    [Fact]
    public void One_tap_completes_a_line_and_the_next_tap_goes_on()
    {
        using var game = new GameFixture(story: true);
        game.Play(1.5f);
        game.Click("AcceptBtn");
        Assert.True(game.Until(() => DialogueScreenManager.instance!.Find("DialogueArea")!.Active, 0.6f));
        Assert.Equal(game.World.Texts["Dialogues/Tutorial - 1/1"], ((Text)game.Named("Description")).Value);
        game.Click("DialogueArea");
        game.Play(0.6f);
        var words = (TypeWriterEffect)game.Named("Description");
        Assert.True(words.writing);
        game.Click("DialogueArea");
        Assert.False(words.writing);
        Assert.Equal(game.World.Texts["Dialogues/Tutorial - 1/2"], words.Value);
        game.World.Texts.Language = Language.Ko;
        game.Play(0.1f);
        Assert.Equal(game.World.Texts["Dialogues/Tutorial - 1/2"], words.Value);
        game.Click("DialogueArea");
        game.Play(0.6f);
        Assert.True(words.writing);
    }

    [Fact]
    public void The_buy_steps_and_the_boosts_appear_with_the_boar_yard()
    {
        using var game = new GameFixture(story: true);
        game.Listen();
        Hub.rubiesCount = 1000;
        Hub.TryBuyBuilding(Hub.buildingsList[0]);
        Assert.True(game.Until(() => Story.IsOn("quest_2_desc"), 1));
        Assert.Empty(ShownButtons());

        Hub.TryBuyBuilding(Hub.buildingsList[1]);
        game.Play(1);
        Assert.Equal(["DoubleAttack", "DoubleRuby", "x1", "x10", "x100", "x1000"], ShownButtons().Order());

        static IEnumerable<string> ShownButtons() =>
            from button in MainCanvas.instance!.Below<Button>()
            where button is { Running: true, Parent: Boosts or BuySteps }
            select button.Name;
    }

    [Fact]
    public void A_quest_that_ends_by_itself_stays_on_the_bar_as_done_before_the_next_one()
    {
        using var game = new GameFixture(story: true);
        string Bar() => $"{((Text)game.Named("QuestName")).Key}, {((Text)game.Named("WaveCount")).Value}";
        game.Listen();
        game.Play(1);
        Assert.Equal("Dialogues/quest_1_desc, 0/25", Bar());
        Hub.rubiesCount = 25;
        game.Play(1);
        Assert.True(Story.IsOn("quest_dwarf"));
        Assert.Equal("Dialogues/quest_1_desc, Done", Bar());
        game.Play(1.5f);
        Assert.Equal("Dialogues/quest_dwarf, 0/1", Bar());
        game.Click("anao/BuyButton");
        game.Play(0.5f);
        Assert.Equal("Dialogues/quest_dwarf, Done", Bar());
        game.Click("Quest");
        Assert.Equal("Dialogues/quest_2_desc, 0/1", Bar()); // a press goes on at once
    }

    [Fact]
    public void Quests_follow_one_another_and_some_wait_for_a_tap()
    {
        using var game = new GameFixture(story: true);
        game.Listen();
        Story.activeQuests = ["task3_tile"];
        (Hub.rubiesCount, Hub.unlockedHeroesMenu) = (BigInteger.Pow(10, 9), true);
        Hub.TryBuyBuilding(Hub.buildingsList[1]);
        game.Play(6);
        game.Listen();
        Assert.Equal("task3_tile", Story.waitsForTap?.questName);
        Assert.True(Story.AnyHistoryOrQuest(5)); // a simulation stops for a quest that waits for a tap
        game.Play(1);
        game.Click("CompleteTask");
        game.Play(0.5f);
        Assert.Equal("task3_tile, task4_tile", string.Join(", ", Story.finishedQuests.Concat(Story.activeQuests)));
        Hub.TryBuyHero(Hub.heroesList[1]);
        Assert.Contains("task1_tile", Story.activeQuests);
    }

    [Fact]
    public void Simulated_days_stop_where_a_dialogue_is_due()
    {
        using var game = new GameFixture(story: true);
        game.Listen();
        Assert.False(Story.AnyHistoryOrQuest(10));
        Assert.True(Story.AnyHistoryOrQuest(11));
        (Battle.Day, Hub.rubiesCount) = (100, 0);
        game.Play(1);
        Assert.Equal("Road - 11", Story.currentDialogue); // in their order, one at a time
        game.Listen();
        Assert.True(game.Until(() => Story.currentDialogue == "Road - 100", 1));
    }

    [Fact]
    public void A_due_dialogue_comes_up_over_an_open_screen_but_not_over_the_name_screen()
    {
        using var game = new GameFixture(story: true);
        Assert.False(MainCanvas.instance!.topView.cityThings.waves.Active);
        game.Listen();
        Assert.Equal("Player", Hub.playerName);
        Assert.Equal(("You", "You"), (Hub.ShownName, FirebaseManager.instance!.GetMyOwnSocial().ShownName));
        Assert.True(MainCanvas.instance.topView.cityThings.waves.Active);

        CPScreenManager.Show();
        CustomScreenManager.Show();
        Battle.Day = 11;
        game.Play(1);
        Assert.Null(DialogueScreenManager.instance);
        CustomScreenManager.instance!.Close();
        Assert.True(game.Until(() => Story.currentDialogue == "Road - 11", 1.5f));
        game.Play(0.5f);
        game.Click("DialogueArea");
    }

    [Fact]
    public void The_story_waits_until_a_new_medal_has_been_seen()
    {
        using var game = new GameFixture(story: true);
        game.Listen();
        IapRankScreenManager.Show(1, onlyVisual: false);
        Battle.Day = 11;
        game.Play(1);
        Assert.Null(DialogueScreenManager.instance);
        IapRankScreenManager.instance!.Close();
        Assert.True(game.Until(() => Story.currentDialogue == "Road - 11", 1.5f));
    }

    [Fact]
    public void A_chest_opened_before_its_task_counts_while_the_next_one_is_far_away()
    {
        using var game = new GameFixture();
        var task = QuestTable.All["task5_tile"];
        Hub.totalNormalChestsOpened = 1;
        Hub.canClaimCommonChest = true;
        Assert.False(task.Completed());
        Hub.canClaimCommonChest = false;
        Assert.True(task.Completed());
    }

    [Fact]
    public void Duels_fought_before_their_task_count_when_none_is_left_today()
    {
        using var game = new GameFixture();
        var task = QuestTable.All["task7_tile"];
        Hub.maxDailyPvpBattle = MainBehaviour.DuelsADay - 1;
        Assert.False(task.Completed());
        Hub.maxDailyPvpBattle++;
        Assert.True(task.Completed());
    }

    [Fact]
    public void A_dialogue_holds_the_battle_until_it_has_been_read()
    {
        using var game = new GameFixture(story: true);
        game.Listen();
        Battle.Day = 11;
        Assert.True(game.Until(() => Story.currentDialogue == "Road - 11", 2));
        game.Play(70);
        Assert.Equal((true, "Road - 11"), (Battle.Talking, Story.currentDialogue));
        game.Listen();
        Assert.False(Battle.Talking);
    }

    [Fact]
    public void Every_dialogue_has_lines_and_every_quest_is_started_by_exactly_one_event()
    {
        var names = DialogueTable
            .Rows.SelectMany(row => new[] { row.dialoguePathIfMale, row.dialoguePathIfFemale })
            .Where(name => name.Length > 0)
            .ToList();
        Assert.Distinct(names);
        Assert.All(names, name => Assert.NotEmpty(DialogueTable.Find(name).lines));
        var next = QuestTable
            .All.Values.Select(quest => quest.onFinished.startQuest)
            .Append("quest_1_desc")
            .Append("task1_tile")
            .Where(name => name.Length > 0);
        Assert.Equal(QuestTable.All.Keys.Order(), next.Order());
    }
}
