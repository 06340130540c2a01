namespace Ferrowick.Tests;

/// <summary>
/// Every member of the save must reach the game at the start, and be taken from it at each save. A new member is checked without being
/// listed, whatever its name is in the game.
/// </summary>
public class MemberTests
{
    /// <summary>Members that need not come back from the game as they went in.</summary>
    static readonly string[] exceptions =
    [
        // Older builds wrote these. Their values move to other members.
        "lagrimaWinOnRebirth",
        "rubis",
        "totalLagrima",
        "totalRubiesProducted",
        "touchCount",
        "totalDamagePerSecond",
        "dayLife",
        "dayCurLife",
        "allEnemies",
        "killedEnemies",
        // The game works them out, or resets them at every start.
        "lastSimulate",
        "trueGenre",
        "buyMultiplier",
        "b_totalDamagePerSecond",
        "unlockedSkills",
        "wing",
        // The game skips names that it does not know. The rich game below has real ones.
        "buildings",
        "heroes",
        "upgrades",
        "rebirthUpgrades",
        "rebirthUpgradesExpeditions",
        "storeUpgrades",
        // No rule uses them, so they never leave the record.
        "reprocessHidingTreasure",
        "stolenTreasure4SecondTry",
        "growthRewardSeeItemsForest",
        "growthRewardSeeItemsSnow",
        "simulatedShares",
        "simulatedNormalShares",
        "championTreasure5",
    ];

    [Fact]
    public void Every_member_goes_into_the_game_and_back()
    {
        using var game = new GameFixture();
        var save = SaveGameManager.instance!.saveFile;
        var loaded = Rich.Save();
        (loaded.day, loaded.maxReachedDay) = (5, 6);
        (loaded.currentExpedition, loaded.b_allEnemies, loaded.totalHorns, loaded.knockDoor) = (1, 12, "57", "58");
        (loaded.killedEnemiesExpedition, loaded.expeditionBossLife, loaded.lagrimaDiffExpeditions) = (
            new() { [1] = "99" },
            new() { [2] = "100" },
            new() { [1] = 1.5f }
        );
        loaded.expeditionRebirths = ExpeditionTable.Rows.ToDictionary(land => land.name, land => 3);
        (loaded.hair, loaded.hair_color, loaded.skin_color, loaded.armor, loaded.weapon, loaded.evolution_id) = (3, 1, 2, 4, 5, 6);
        (loaded.buyedHairs, loaded.buyedHairColors, loaded.buyedBodyColor, loaded.buyedArmors, loaded.buyedWeapons) = (
            ["Hair_4"],
            ["Blue"],
            ["Pele3"],
            ["armor_4"],
            ["sword_black"]
        );
        (loaded.borda, loaded.title, loaded.background) = (loaded.bordas[0], loaded.titles[1], loaded.backgrounds[0]);
        loaded.backgrounds.Add("background_arena"); // everybody owns it
        loaded.unclaimedSeconds = 700;

        // Nothing may have the value that it would also have if it were forgotten.
        var fresh = new SaveFile();
        foreach (var field in typeof(SaveFile).GetFields().Where(field => field.FieldType == typeof(bool)))
            field.SetValue(loaded, !(bool)field.GetValue(fresh)!);
        save.PopulateWithOtherSave(loaded);
        Assert.True(save.SelectValues());
        var before = Values(save);
        var empty = Values(fresh);
        Assert.DoesNotContain(before.Keys.Except(exceptions), name => before[name] == empty[name]);

        save.PopulateWithOtherSave(fresh);
        save.Init();
        AssertSame(before, Values(save), exceptions);
    }

    [Fact]
    public void A_rich_game_is_the_same_after_a_restart()
    {
        using var game = new GameFixture();
        game.Restart(meanwhile: () => game.Device.Now = () => new(2025, 3, 5, 12, 0, 0));
        Enrich();
        game.Play(20);
        AssertSameAfterRestart(game);
    }

    /// <summary>A town that has a bit of everything.</summary>
    internal static void Enrich()
    {
        foreach (var (building, i) in Hub.buildingsList.Select((b, i) => (b, i)))
            Hub.AddBuilding(building, 40 - i, fromLoad: false, recalculate: false);
        foreach (var (hero, i) in Hub.heroesList.Select((h, i) => (h, i)))
            Hub.AddHero(hero, 60 - i, fromLoad: false, recalculate: false);
        Hub.UpgradesPossibilityCheck();
        (Hub.rubiesCount, Hub.lagrima, Hub.gold, Hub.horns, Battle.Day) = (BigInteger.Pow(10, 30), 5000, 5000, 70, 40);
        Hub.BuyAllUpgrades();
        for (var i = 0; i < 30; i++)
            Hub.TryBuyRebirthUpgrade(Hub.rebirthUpgrades[i % 3]);
        Hub.TryBuyStoreUpgrade(Hub.storeUpgrades[2]);
        Hub.unlockPetSlot3 = true; // the next start would open it anyway
    }

    /// <summary>Restarts the game, and fails if a saved member has changed.</summary>
    internal static void AssertSameAfterRestart(GameFixture game)
    {
        var before = Now();
        game.Restart();
        var after = Now();
        // The first two run on while the game starts, and the third is reset.
        AssertSame(before, after, ["playtime", "unlockedSkills", "buyMultiplier"]);

        static Dictionary<string, string> Now()
        {
            var save = SaveGameManager.instance!.saveFile;
            save.Init();
            return Values(save);
        }
    }

    static void AssertSame(Dictionary<string, string> before, Dictionary<string, string> after, string[] exceptFor)
    {
        var changed = before.Keys.Except(exceptFor).Where(name => before[name] != after[name]);
        Assert.True(!changed.Any(), string.Join("\n", changed.Select(name => $"{name} was {before[name]} and is {after[name]}")));
    }

    static Dictionary<string, string> Values(SaveFile save) =>
        typeof(SaveFile).GetFields().ToDictionary(field => field.Name, field => Rich.Text(field.GetValue(save)));
}
