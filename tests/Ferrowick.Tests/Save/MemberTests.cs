using System.Collections;
using System.Reflection;

namespace Ferrowick.Tests;

/// <summary>Every member of the save that the game has a place for is put there at the start and taken from there by each save. A new one is found by its name.</summary>
public class MemberTests
{
    static readonly string[] keepers =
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

    /// <summary>What the game calls otherwise than the file.</summary>
    static readonly Dictionary<string, string> names = new()
    {
        ["genre"] = "belovedGenre",
        ["trueGenre"] = "", // a number there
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
        ["unlockedSkills"] = "", // they rest while the game is closed
        ["totalRebirths"] = "",
        ["buildings"] = "", // by their forms there: see the tests of a restart
        ["heroes"] = "",
        ["upgrades"] = "",
        ["rebirthUpgrades"] = "",
        ["rebirthUpgradesExpeditions"] = "",
        ["storeUpgrades"] = "",
        ["buyMultiplier"] = "", // begins anew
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
        Nothing(
            places
                .Where(place => Text(place.Value()) != before[place.Key])
                .Select(place => $"{place.Key} was {before[place.Key]} and came as {Text(place.Value())}")
        );

        save.PopulateWithOtherSave(new());
        save.Init();
        var after = Values(save);
        Nothing(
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
        Restart(game);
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
        Hub.unlockPetSlot3 = true; // such a town opens it at its next start
    }

    /// <summary>Closes the game, opens it again and looks for what has changed.</summary>
    internal static void Restart(GameFixture game)
    {
        var before = Now();
        game.Restart();
        var after = Now();
        string[] moved = ["playtime", "unlockedSkills", "buyMultiplier"]; // two run on in the moment in which it opens, one begins anew
        Nothing(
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

    static void Nothing(IEnumerable<string> wrong) => Assert.True(!wrong.Any(), string.Join("\n", wrong));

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
        var owners = All(world).Where(o => keepers.Contains(o.GetType().Name)).ToList();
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

        static IEnumerable<SceneObject> All(SceneObject top) => top.Children.SelectMany(All).Prepend(top);
    }

    /// <summary>The same for a list and a set, a number and its digits.</summary>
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
