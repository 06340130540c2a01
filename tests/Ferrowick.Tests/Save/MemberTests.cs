using System.Collections;
using System.Reflection;

namespace Ferrowick.Tests;

/// <summary>
/// Every member of the save must reach the game at the start, and be taken from it at each save. A member's place in the game is found by
/// its name, so a new one is checked without being listed.
/// </summary>
public class MemberTests
{
    static readonly string[] ownersOfState =
    [
        "MainBehaviour",
        "ExpeditionManager",
        "BattleBehaviour",
        "LootBagManager",
        "HistoryManager",
        "FutureTravellerBehaviour",
        "MailBoxBehaviour",
        "MyIAPManager",
        "RewardedAdController",
        "FirebaseManager",
    ];

    /// <summary>Members that have another name in the game. An empty name means that this test cannot compare the member.</summary>
    static readonly Dictionary<string, string> names = new()
    {
        ["genre"] = "belovedGenre",
        ["trueGenre"] = "", // the game holds it as a number
        ["crosspromotionInstagramdAccept"] = "crosspromotionInstagramAccept",
        ["rubisBI"] = "rubiesCount",
        ["lagrimaDiff"] = "currentDiff",
        ["lagrimaWinOnRebirthBig"] = "LagrimaWinOnRebirth",
        ["lagrimaWinOnRebirth"] = "",
        ["lagrimaWinOnRebirthBigExpeditions"] = "LagrimaWinOnRebirthBigExpedition",
        ["totalHorns"] = "horns",
        ["b_totalLagrima"] = "totalLagrima",
        ["totalLagrima"] = "",
        ["b_totalRubiesProducted"] = "totalRubiesProducted",
        ["totalRubiesProducted"] = "",
        ["b_touchCount"] = "touchCount",
        ["touchCount"] = "",
        ["b_totalDamagePerSecond"] = "", // computed
        ["totalDamagePerSecond"] = "",
        ["b_dayLife"] = "dayLife",
        ["dayLife"] = "",
        ["b_dayCurLife"] = "dayCurLife",
        ["dayCurLife"] = "",
        ["b_allEnemies"] = "allEnemies",
        ["allEnemies"] = "",
        ["b_killedEnemies"] = "killedEnemies",
        ["killedEnemies"] = "",
        ["battleIsLocked"] = "battleLocked",
        ["kingdomShowsFirstTime"] = "kingdomMapShowsFirstTime",
        ["landUpgrades"] = "allBuyedLandUpgrades",
        ["timeToBattleExpeditionBoss"] = "currentTimeToBattleBoss",
        ["canUseFastTravel"] = "canUseFastSpeed",
        ["unlockedSkills"] = "", // their times run down while the game is closed
        ["totalRebirths"] = "",
        ["buildings"] = "", // the game holds these in other shapes; RestartTests covers them
        ["heroes"] = "",
        ["upgrades"] = "",
        ["rebirthUpgrades"] = "",
        ["rebirthUpgradesExpeditions"] = "",
        ["storeUpgrades"] = "",
        ["buyMultiplier"] = "", // reset at every start
        ["unlockedTravellers"] = "unlockeds",
        ["appearedTravellers"] = "appeareds",
        ["currentTravellerSpawnTime"] = "currentTimeToSpawnTraveller",
        ["travellerItems"] = "itemsCount",
        ["buyedArmors"] = "allBuyedArmors",
        ["buyedWeapons"] = "allBuyedWeapons",
        ["allEfectiveItems"] = "allPlayerEffectiveItems",
        ["mountName"] = "MountId",
        ["wing"] = "", // follows from wingId
        ["legendaryGuarenteedZone"] = "GuaranteedLegendaryZone",
        ["canClaimChest"] = "canClaimCommonChest",
        ["bossJoinCoint"] = "bossJoinCount",
        ["doubleRubyProdTime"] = "doubleRubyTime",
        ["doubleAtkTime"] = "doubleAttackTime",
        ["watchHalfEnemies"] = "watchHalfEnemiesTime",
        ["dailyWatchQuantity"] = "MaxDailyWatch",
        ["dailyRevealWatchQuantity"] = "maxDailyRevealWatch",
        ["inUseItems"] = "itemsInUse",
        ["allBuyedIap"] = "allBuyedIaps",
        ["resetableSeasonIaps"] = "allBuyedResetableIaps",
        ["petSettings"] = "petsSettings",
        ["totalOpenedAngelicEggs"] = "totalOpenAngelicEggs",
        ["totalOpenedDevilEggs"] = "totalOpenDevilEggs",
        ["totalOpenedPrimordialEggs"] = "totalOpenPrimordialEggs",
        ["dailyPvpBattle"] = "maxDailyPvpBattle",
        ["knownVastoLord"] = "knownVastoLords",
        ["defeatedVastoLord"] = "defeatedVastoLords",
    };

    [Fact]
    public void Every_member_goes_into_the_game_and_back()
    {
        using var game = new GameFixture();
        var save = SaveGameManager.instance!.saveFile;
        var loaded = Rich.Save();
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
        (loaded.borda, loaded.title) = (loaded.bordas[0], loaded.titles[1]);
        loaded.backgrounds.Add("background_arena"); // everybody owns it
        loaded.unclaimedSeconds = 700;
        save.PopulateWithOtherSave(loaded);
        Assert.True(save.SelectValues());
        var before = Values(save);
        var places = Places(game.World);
        Assert.InRange(places.Count, 70, 254);
        AssertNone(
            places
                .Where(place => Text(place.Value()) != before[place.Key])
                .Select(place => $"{place.Key} was {before[place.Key]} and came as {Text(place.Value())}")
        );

        save.PopulateWithOtherSave(new());
        save.Init();
        var after = Values(save);
        AssertNone(
            places
                .Keys.Where(name => after[name] != before[name])
                .Select(name => $"{name} was {before[name]} and is saved as {after[name]}")
        );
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
        string[] moved = ["playtime", "unlockedSkills", "buyMultiplier"];
        AssertNone(
            before
                .Keys.Except(moved)
                .Where(name => before[name] != after[name])
                .Select(name => $"{name} was {before[name]} and is {after[name]}")
        );

        static Dictionary<string, string> Now()
        {
            var save = SaveGameManager.instance!.saveFile;
            save.Init();
            return Values(save);
        }
    }

    static void AssertNone(IEnumerable<string> wrong) => Assert.True(!wrong.Any(), string.Join("\n", wrong));

    static Dictionary<string, string> Values(SaveFile save) =>
        typeof(SaveFile).GetFields().ToDictionary(field => field.Name, field => Text(field.GetValue(save)));

    static Dictionary<string, Func<object?>> Places(World world)
    {
        const BindingFlags Any =
            BindingFlags.Public
            | BindingFlags.NonPublic
            | BindingFlags.Instance
            | BindingFlags.Static
            | BindingFlags.IgnoreCase
            | BindingFlags.DeclaredOnly;
        var owners = world.Below<SceneObject>().Where(o => ownersOfState.Contains(o.GetType().Name)).ToList();
        var places = new Dictionary<string, Func<object?>>();
        foreach (var field in typeof(SaveFile).GetFields())
            if (names.GetValueOrDefault(field.Name, field.Name) is { Length: > 0 } name)
                foreach (var owner in owners)
                    if (owner.GetType().GetProperty(name, Any) is { } property)
                    {
                        places[field.Name] = () => property.GetValue(owner);
                        break;
                    }
                    else if (owner.GetType().GetField(name, Any) is { } own)
                    {
                        places[field.Name] = () => own.GetValue(owner);
                        break;
                    }
        return places;
    }

    /// <summary>A text for comparing. A list and a set of the same items give the same text, as do a number and its digits.</summary>
    static string Text(object? value) =>
        value switch
        {
            null => "",
            string text => text,
            float number => $"{number:0.###}",
            double number => $"{number:0.###}",
            KeyValuePair<string, int> pair => $"{pair.Key}: {pair.Value}",
            IDictionary map => string.Join(", ", map.Keys.Cast<object>().Select(key => $"{Text(key)}: {Text(map[key])}")),
            IEnumerable list => string.Join(", ", list.Cast<object>().Select(Text)),
            System.Runtime.CompilerServices.ITuple tuple => string.Join(
                ": ",
                Enumerable.Range(0, tuple.Length).Select(i => Text(tuple[i]))
            ),
            _ => $"{value}",
        };
}
