namespace Ferrowick.Tests.Shell;

public class HotkeyTests
{
    sealed class First : Popup<First>
    {
        public static void Show() => Open(new());

        First()
            : base("First", "shop", 600, 400) { }
    }

    sealed class Second : Popup<Second>
    {
        public static void Show() => Open(new());

        Second()
            : base("Second", "map", 600, 400) { }
    }

    [Fact]
    public void Escape_closes_one_screen_after_the_other_and_then_opens_the_options()
    {
        using var game = new GameFixture();
        var options = 0;
        MainCanvas.instance!.topView.cityThings.optionsButton.Opens = () => options++;
        First.Show();
        Second.Show();
        game.Play(0.5f);
        void Escape()
        {
            game.World.Input.KeyDown(Key.Escape);
            game.Play(0.6f);
        }
        Escape();
        Assert.Equal((true, null), (First.instance is { closing: false }, Second.instance));
        Escape();
        Assert.Equal((null, 0), (First.instance, options));
        Escape();
        Assert.Equal(1, options);
    }

    [Theory]
    [InlineData("building"), InlineData("hero"), InlineData("announcement")]
    public void Escape_closes_screens_that_are_no_popups(string screen)
    {
        using var game = new GameFixture(from: Rich.Save());
        if (screen == "building")
            StatsScreen.ShowStatScreen(Hub.buildingsList[0]);
        else if (screen == "hero")
            StatsScreen.ShowStatScreen(Hub.heroesList[0]);
        else
            NewArrivalScreen.Show(Hub.buildingsList[1]);
        game.Play(0.5f);
        Assert.False(MainCanvas.instance!.OnTop);

        game.World.Input.KeyDown(Key.Escape);
        game.Play(0.6f);
        Assert.True(MainCanvas.instance!.OnTop);
    }

    static readonly Dictionary<string, Action> covered = new()
    {
        ["town"] = () => { },
        ["region boss"] = ExpeditionBossScreenManager.Show,
        ["map"] = LandScreenManager.Show,
        ["regions"] = ExpeditionScreenManager.Show,
        ["shop"] = ShopScreenManager.Show,
        ["options"] = OptionsScreenManager.Show,
        ["mailbox"] = MailboxScreenManager.Show,
        ["achievements"] = AchievmentsScreenManager.Show,
        ["milestones"] = MilestoneScreen.Show,
        ["wardrobe"] = () => NewCustomScreenManager.Show(),
        ["combat power"] = CPScreenManager.Show,
        ["heropedia"] = HeropediaScreenManager.Show,
        ["bar"] = () => MainCanvas.instance!.ShowBar(),
    };

    public static TheoryData<string> Covered => [.. covered.Keys];

    [Theory, MemberData(nameof(Covered))]
    public void Whatever_covers_the_town_or_a_screen_answers_Escape_before_it(string screen)
    {
        using var game = new GameFixture(from: Rich.Save());
        var options = 0;
        MainCanvas.instance!.topView.cityThings.optionsButton.Opens = () => options++;
        Lands.MaxReachedDayExpeditions[0] = 1000;
        covered[screen]();
        game.Play(1);
        var below = MainCanvas.instance.priotyScreens.ToList();

        (string Name, Action Open, Func<bool> IsOpen)[] panels =
        [
            ("bag", () => LootBagPanel.Switch(ExpeditionBossScreenManager.instance), () => LootBagPanel.instance != null),
            ("chat", MainCanvas.instance.chat.ToogleScreen, () => MainCanvas.instance.chat.Below<ChatScreen>().Any()),
            (
                "dialogue",
                () => DialogueScreenManager.Show(DialogueTable.LockedWitch("locked_witch_1"), screen == "town" ? null : _ => { }),
                () => DialogueScreenManager.instance != null
            ),
            ("message", OnlineGate.ShowNoConnection, () => MsgScreenManager.instance != null),
            ("announcement", () => Announcement.Show("saved_game_title", "save_locked"), () => MsgScreenManager.instance != null),
            ("comic", () => MainCanvas.instance.Add(new HQScreenManager()), () => HQScreenManager.instance != null),
            ("sleep", SleepModeScreen.Show, () => SleepModeScreen.instance != null),
        ];
        // Other screens have no bag of their own, and lie over the town's.
        foreach (var (name, open, isOpen) in screen is "town" or "region boss" ? panels : panels[1..])
        {
            open();
            game.Play(0.5f);
            for (var presses = 0; isOpen(); presses++)
            {
                Assert.True(presses < 20, $"Escape does not close the {name}");
                game.World.Input.KeyDown(Key.Escape);
                game.Play(0.7f);
                Assert.True(options == 0, $"Escape opens the options over the {name}");
                Assert.True(below.SequenceEqual(MainCanvas.instance.priotyScreens.Take(below.Count)), $"Escape goes through the {name}");
            }
        }
    }

    [Fact]
    public void No_key_reaches_the_town_behind_the_loading_screen()
    {
        using var game = new GameFixture(from: Rich.Save());
        var loading = game.World.Add(new LoadingScreenManager());
        foreach (var key in (Key[])[Key.D2, Key.Escape])
        {
            game.World.Input.KeyDown(key);
            game.Step(GameFixture.Frame);
        }
        Assert.Equal((0, null), (Hub.curScreen, OptionsScreenManager.instance));
        loading.Destroy();
    }

    [Fact]
    public void Escape_does_not_cut_the_opening_of_a_fruit_short()
    {
        using var game = new GameFixture();
        var screen = FruitOpenScreenManager.Show("shop")!;
        game.Play(2);
        game.World.Input.KeyDown(Key.Escape);
        game.Play(0.1f);
        Assert.False(screen.closing);
    }

    [Fact]
    public void The_player_can_choose_other_keys_for_the_tabs()
    {
        using var game = new GameFixture(from: Rich.Save());
        int After(Key key)
        {
            game.World.Input.KeyDown(key);
            game.Play(0.1f);
            return Hub.curScreen;
        }
        Assert.Equal([1, 0, 2], new[] { After(Key.D2), After(Key.D1), After(Key.D3) });

        Assert.True(Hub.Remap(0, KeyNames.Find("a")));
        Assert.Equal([0, 1, 0], new[] { After(Key.A), After(Key.D2), After(Key.D1) }); // both keys work
        Assert.Equal("A", ((Text)MainCanvas.instance!.tabs.all[0].Find("Key")!).Value);

        Assert.True(Hub.Remap(0, Key.D2) && Hub.Remap(1, Key.D1)); // 1 and 2 change places
        Assert.Equal([1, 0], new[] { After(Key.D1), After(Key.D2) });
        Assert.Equal([false, false, false], new[] { Hub.Remap(2, Key.Escape), Hub.Remap(2, Key.D1), Hub.Remap(6, Key.L) });
        After(Key.PrintScreen);
        Assert.Equal(
            [true, false, false, false],
            new Key[][] { [Key.A, Key.D1], [Key.A, Key.A], [Key.Escape], [Key.None] }.Select(MainBehaviour.MayOpenLists)
        );
    }

    [
        Theory,
        InlineData(Key.A, "A"),
        InlineData(Key.D0, "0"),
        InlineData(Key.Pad9, "NUMPAD_9"),
        InlineData(Key.F12, "F12"),
        InlineData(Key.Backspace, "DEL (Backspace)"),
        InlineData(Key.Escape, "ESCAPE (ESC)")
    ]
    public void A_key_has_a_name(Key key, string name) => Assert.Equal((name, key), (KeyNames.Of(key), KeyNames.Find(name)));

    [Theory, InlineData("TV"), InlineData("11"), InlineData("")]
    public void A_name_of_no_key_finds_none(string name) => Assert.Equal(Key.None, KeyNames.Find(name));
}
