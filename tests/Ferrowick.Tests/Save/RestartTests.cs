namespace Ferrowick.Tests;

/// <summary>The player closes the game and comes back.</summary>
public class RestartTests
{
    [Fact]
    public void A_game_played_for_less_than_a_second_is_saved()
    {
        using var game = new GameFixture();
        Hub.OnCookieClicked();
        game.Play(0.5f);
        game.Restart();
        Assert.Equal((1, 1), (Hub.rubiesCount, Hub.touchCount));
    }

    [Fact]
    public void A_first_purchase_is_there_after_a_restart()
    {
        using var game = new GameFixture();
        var now = DateTime.Now;
        game.Device.Now = () => now; // a slow machine would earn rubies while it starts
        Assert.True(
            game.Until(
                () =>
                {
                    Hub.OnCookieClicked();
                    if (Hub.rubiesCount >= 200)
                        Hub.TryBuyBuilding(Hub.buildingsList[1]);
                    return Hub.BuildingCount("javali") > 0;
                },
                within: 60
            )
        );
        var owned = Owned();
        game.Restart();
        Assert.Equal(owned, Owned());

        static string Owned() =>
            $"""
                {Hub.rubiesCount} rubies, {Hub.touchCount} strikes, {Hub.totalRubiesProducted} ever, {Hub.DwarfHitValue()} a strike, {Hub.rubiesPerSecond} a second
                {string.Join(", ", Hub.allBuyedBuildings.Select(b => $"{b.Key.originalName} {b.Value}"))}
                {string.Join(", ", Hub.allBuyedHeroes.Select(h => $"{h.Key.name} {h.Value}"))}
                """;
    }

    [Fact]
    public void Upgrades_of_every_kind_are_there_after_a_restart()
    {
        using var game = new GameFixture();
        Hub.LoadBuilding(Hub.Buildings["javali"], 30);
        Hub.UpgradesPossibilityCheck();
        (Hub.rubiesCount, Hub.lagrima, Hub.gold) = (150_000, 30, 150);
        Hub.BuyAllUpgrades();
        Hub.TryBuyRebirthUpgrade(Hub.rebirthUpgrades[0]);
        Hub.TryBuyStoreUpgrade(Hub.storeUpgrades[2]);
        Hub.rebirthUpgradesExpeditions[1][3].level = 7;
        Hub.allBuyedLandUpgrades["t_construcao_07"] = 8;
        game.Restart();
        Assert.Equal(["jv_up_1"], Hub.allBuyedUpgrades.Select(upgrade => upgrade.upgradeName));
        Assert.Equal((1, 1, 7), (Hub.rebirthUpgrades[0].level, Hub.storeUpgrades[2].level, Hub.rebirthUpgradesExpeditions[1][3].level));
        // The wheelbarrow and the sharper pickaxe each double the income, and the conquered land adds a hundred times as much.
        Assert.Equal(48 * 2 * 2 * 101, Hub.rubiesPerSecond);
        Assert.Equal(["jv_up_2"], Hub.upgradesOnOffer.Select(upgrade => upgrade.upgradeName));
    }

    /// <summary>The file on the disk is all that a killed program would leave.</summary>
    [Fact]
    public void The_game_saves_by_itself_and_when_its_window_is_hidden()
    {
        using var game = new GameFixture();
        int OnDisk() => (int)(new SaveStore(game.Device.Folder!).Read()?.gold ?? -1);
        Hub.gold = 7;
        game.Play(29);
        Assert.Equal(-1, OnDisk());
        game.Play(1.1f);
        Assert.Equal(7, OnDisk());
        Hub.gold = 8;
        game.World.Left!();
        Assert.Equal(8, OnDisk());
    }

    [Fact]
    public void A_full_or_locked_disk_costs_a_message_and_the_next_save_succeeds()
    {
        using var game = new GameFixture();
        var next = Path.Combine(game.Device.Folder!, "save.next.dat");
        if (OperatingSystem.IsLinux())
            File.CreateSymbolicLink(next, "/dev/full");
        else
            Directory.CreateDirectory(next);
        List<string> warnings = [];
        Hub.Calls.Warning += warnings.Add;
        Hub.gold = 7;
        game.Play(31);
        Tells("save_locked");
        game.Click("YesButton");
        game.Play(30);
        Assert.Equal(["save_error"], warnings);

        if (OperatingSystem.IsLinux())
            File.Delete(next);
        else
            Directory.Delete(next);
        game.Restart();
        Assert.Equal(7, Hub.gold);
    }

    [Fact]
    public void A_damaged_save_is_reported_and_the_one_before_it_opens()
    {
        using var game = new GameFixture(from: new() { gold = 7 });
        game.Device.SignedIn = () => false; // or the cloud's copy would be used
        game.World.Left!();
        var save = Path.Combine(game.Device.Folder!, "save.dat");
        game.Restart(meanwhile: () => File.WriteAllText(save, "not a save"));
        Tells("save_broken_before");
        Assert.Equal(7, Hub.gold);
        game.Restart(meanwhile: () =>
        {
            File.WriteAllText(save, "not a save");
            File.WriteAllText(save.Replace("save.dat", "save.before.dat"), "nor this");
        });
        Tells("save_broken");
        Assert.Equal(0, Hub.gold);
    }

    [Fact]
    public void When_no_save_can_be_read_and_the_clouds_copy_opens_the_player_is_told_so()
    {
        using var game = new GameFixture(from: new() { gold = 7 });
        game.World.Left!();
        game.AnswersAtStart.Enqueue(true);
        game.Restart(meanwhile: () =>
            Array.ForEach(Directory.GetFiles(game.Device.Folder!, "save*.dat"), save => File.WriteAllText(save, "not a save"))
        );
        Tells("save_broken_cloud");
        Assert.Equal(7, Hub.gold);
    }

    /// <summary>A local time would be taken for another moment by whoever opens the game in another time zone.</summary>
    [Fact]
    public void The_end_of_play_is_kept_in_universal_time()
    {
        using var game = new GameFixture();
        game.Restart();
        var end = SaveGameManager.instance!.saveFile.lastSimulate;
        Assert.Equal(DateTimeKind.Utc, end.Kind);
        Assert.InRange((DateTime.UtcNow - end).TotalHours, -0.5, 0.5);
    }

    /// <summary>Real saves of earlier builds. Add one before changing what is saved.</summary>
    [Theory]
    [InlineData("first-builds.dat", 11, 40, 12, 37)]
    [InlineData("2026-12.dat", 85, 41, 33, 0)]
    public void Saves_of_earlier_builds_open_and_play(string file, int day, int dwarf, int priests, int rebirths)
    {
        var save = SaveFormat.Unpack(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Save", file)));
        save.lastSimulate = default; // no time away is simulated
        using var game = new GameFixture(from: save);
        Assert.Equal(
            (day, dwarf, priests, rebirths),
            (Battle.Day, Hub.BuildingCount("anao"), Hub.BuildingCount("padre"), Hub.TotalRebirths)
        );
        game.Play(5);
        Hub.OnCookieClicked();
    }

    /// <summary>In this save every name is unknown and every number is odd, as if a later build or an editor had written it.</summary>
    [Fact]
    public void A_save_of_unknown_things_opens_and_plays()
    {
        var save = Rich.Save();
        save.b_touchCount = 5;
        using var game = new GameFixture(from: save);
        game.Play(5);
        Hub.OnCookieClicked();
        game.Restart();
        Assert.InRange(Hub.touchCount, 1, 1000);
        Assert.Contains("한", string.Concat(SaveGameManager.instance!.saveFile.titles));
    }

    /// <summary>Asserts that a dialog with that text is open.</summary>
    internal static void Tells(string key) =>
        Assert.Contains(World.Current.Texts[key], MsgScreenManager.instance!.Below<Text>().Select(text => text.Value));

    [Fact]
    public void The_first_save_of_a_new_game_holds_what_older_readers_expect()
    {
        using var game = new GameFixture();
        SaveGameManager.instance!.SaveAndWait();
        var save = new SaveStore(game.Device.Folder!).Read()!;
        Assert.Equal((-1, "Player", -1, -1, true), (save.totalRebirths, save.playerName, save.armor, save.weapon, save.firstBuy));
        game.Restart();
        Assert.Equal("You", Hub.ShownName);
    }
}
