namespace Ferrowick.Tests;

/// <summary>Files that open, but hold what the game never wrote.</summary>
public class EditedSaveTests
{
    static readonly Dictionary<string, Action<SaveFile>> Edits = new()
    {
        ["a million bits of rubies"] = file => file.rubisBI = BigInteger.One << 1_000_000,
        ["the last day of all"] = file => (file.day, file.maxReachedDay) = (int.MaxValue, int.MaxValue),
        ["a day before the first"] = file => file.day = int.MinValue,
        ["negative levels"] = file => (file.buildings["javali"], file.heroes["player"]) = (-5, -7),
        ["levels beyond every limit"] = file => (file.buildings["javali"], file.heroes["player"]) = (int.MaxValue, int.MaxValue),
        ["rebirths beyond an int"] = file =>
            file.expeditionRebirths = ExpeditionTable.Rows.ToDictionary(land => land.name, _ => int.MaxValue),
        ["pets beyond an int"] = file => file.petSettings = PetTable.Rows.ToDictionary(pet => pet.petName, _ => (int.MaxValue / 20, -1)),
        ["holes in lists"] = file =>
        {
            foreach (var list in new[] { file.upgrades, file.activeQuests, file.buyedWings, file.allEfectiveItems, file.waitingRewards })
                list.Add(null!);
        },
        ["a land without its upgrades"] = file => file.rebirthUpgradesExpeditions[0] = null!,
        ["no best day in the first region"] = file => (file.currentExpedition, file.maxReachedDayExpeditions) = (1, []),
        ["times and bonuses that are not numbers"] = file =>
        {
            file.unlockedSkills = Enum.GetValues<Skill>().ToDictionary(skill => skill, _ => new[] { float.NaN, float.NaN });
            file.lagrimaDiff = float.PositiveInfinity;
            file.lagrimaDiffExpeditions[0] = float.NaN;
            file.timeToBattleExpeditionBoss = file.currentTravellerSpawnTime = float.NaN;
            file.activePvpBonuses["flee"] = float.NaN;
            file.hatchingEgg[1] = new(EggType.DEMONIC, double.NaN, 0, 0, default);
        },
        ["packs without a name"] = file => file.allBuyedIap.AddRange([null!, new()]),
    };

    public static TheoryData<string> EditNames => [.. Edits.Keys];

    [Theory, MemberData(nameof(EditNames))]
    public void Nonsense_is_bounded_or_dropped_and_the_rest_plays(string edit)
    {
        const long MostGarbage = 400 << 20;
        var file = new SaveFile { gold = 7 };
        Edits[edit](file);
        var allocated = GC.GetAllocatedBytesForCurrentThread();

        using var game = new GameFixture(from: file);
        game.Play(2);
        Hub.OnCookieClicked();
        ShopScreenManager.Show();

        Assert.Empty(game.World.Errors);
        Assert.Equal(7, Hub.gold);
        Assert.InRange(Hub.TotalRebirths, 0, int.MaxValue);
        Assert.All(Hub.skillControllers, skill => Assert.Equal((0, 0), (skill.CooldownTime, skill.CooldownToUseAgain)));
        Assert.True(float.IsFinite(Lands.CurrentTimeToBattleBoss) && double.IsFinite(Battle.currentDiff));
        Assert.All(Hub.hatchingEgg.Values, egg => Assert.True(egg.timeToHatch <= 0));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - allocated, 0, MostGarbage);
    }

    [Theory, InlineData(int.MaxValue), InlineData(2_000_000), InlineData(int.MinValue)]
    public void No_level_or_boost_makes_the_time_away_cost_anything(int number)
    {
        var file = new SaveFile
        {
            playtime = 1,
            lastSimulate = DateTime.Now.AddDays(-1),
            doubleRubyProdTime = number,
            unclaimedSeconds = number,
            unclaimedRubies = number,
            storeUpgrades = PermanentUpgradeTable.Store().ToDictionary(upgrade => upgrade.upgradeName, _ => number),
            landUpgrades = MainBehaviour.landUpgrades.Keys.ToDictionary(land => land, _ => number),
        };
        file.buildings["javali"] = 1;
        using var game = new GameFixture(from: file);
        MsgScreenManager.instance?.Yes();
        game.ComeBack(100_000);
        game.Play(1);
        Assert.True(Hub.rubiesCount > 0 && Hub.unclaimedRubies >= 0, $"{Hub.rubiesCount} rubies, {Hub.unclaimedRubies} unclaimed");
        Assert.True(Lands.CurrentTimeToBattleBoss >= 0);
    }

    [Theory, InlineData(float.NaN), InlineData(-5), InlineData(0), InlineData(float.PositiveInfinity)]
    public void A_save_without_a_sensible_play_time_is_kept_aside_and_the_player_is_told(float playtime)
    {
        using var game = new GameFixture();
        game.Device.SignedIn = () => false;
        var (folder, edited) = (game.Device.Folder!, SaveFormat.Pack(new() { playtime = playtime, day = 5000 }));

        game.Restart(meanwhile: () => File.WriteAllBytes(Path.Combine(folder, "save.dat"), edited));
        RestartTests.Tells("save_broken");
        game.Restart();
        game.Restart();

        Assert.Equal(edited, File.ReadAllBytes(Assert.Single(Directory.GetFiles(folder, "save.broken.*"))));
    }

    [Theory, InlineData(3, 0, 0), InlineData(0, 9_000_000, 0), InlineData(0, 0, 10_000_000)]
    public void A_file_that_would_take_too_much_memory_is_refused(int longLists, int letters, int bits)
    {
        var file = new SaveFile { playerName = new('a', letters), gold = BigInteger.One << bits };
        for (var list = 0; list < longLists; list++)
            file.claimedExpeditionBossRewards[list] = [.. new string[500_000]];
        var forged = SaveFormat.Pack(file);

        Assert.Throws<InvalidDataException>(() => SaveFormat.Unpack(forged));
    }

    [Fact]
    public void Null_preferences_are_dropped_and_a_damaged_file_is_kept()
    {
        var folder = Directory.CreateTempSubdirectory("preferences").FullName;
        var path = Path.Combine(folder, "preferences.json");
        File.WriteAllText(path, """{"LastOfflineItems":null,"BGM":"0"}""");
        var preferences = new Preferences(path);
        Assert.Equal((false, "", 0), (preferences.Has("LastOfflineItems"), preferences.Get("LastOfflineItems"), preferences.Get("BGM", 1)));

        const string Cut = """{"BGM":"0" """;
        File.WriteAllText(path, Cut);
        preferences = new(path);
        Assert.True(preferences.AreLost);
        preferences.Set("SFX", 0);
        preferences.Save();
        Assert.Equal(Cut, File.ReadAllText(Path.Combine(folder, "preferences.broken.json")));

        // From the second time on there is a file before it, which takes the place of a damaged one.
        preferences.Set("BGM", 0);
        preferences.Save();
        File.WriteAllText(path, "");
        preferences = new(path);
        Assert.Equal((false, 0, 1), (preferences.AreLost, preferences.Get("SFX", 1), preferences.Get("BGM", 1)));
        preferences.Save();
        Assert.Equal(0, new Preferences(path).Get("SFX", 1));
        Directory.Delete(folder, true);
    }
}
