using System.Reflection;

namespace Ferrowick.Tests;

/// <summary>A town earns, pays and fights the same however rich it is, and whether or not the game was closed in between.</summary>
public class LateGameTests
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    static readonly DateTime Noon = new(2025, 3, 5, 12, 0, 0);

    /// <summary>
    /// Numbers that are no rates and may differ after a restart: counters of the session, a random draw, and the sum of levels, which then
    /// includes the free first level of the player's fighter.
    /// </summary>
    static readonly string[] NoRates = ["playtime", "displayedCookieCount", "rowsVersion", "totalBuildingsHeroLevel", "GetRandomValidHair"];

    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(40, 30, 0, 0)]
    [InlineData(400, 900, 3, 0)]
    [InlineData(2500, 12_000, LandUpgrade.Steps, 0)]
    [InlineData(700, 3000, LandUpgrade.Steps, 1)]
    public void Every_rate_price_and_bonus_is_the_same_after_a_restart(int level, int day, int landSteps, int land)
    {
        using var game = new GameFixture();
        game.Restart(meanwhile: () => game.Device.Now = () => Noon);
        game.World.TimeScale = 0;
        if (level > 0)
            Grow(level, day, landSteps, land);
        game.Play(0.1f);
        Hub.ResetConqueredLandChache();
        Hub.DelayedGeneralCheck();
        var before = Figures();

        game.Restart();

        var after = Figures();
        Assert.InRange(before.Count, 1000, int.MaxValue);
        var changed = before.Keys.Where(name => before[name] != after[name]);
        Assert.True(!changed.Any(), string.Join("\n", changed.Select(name => $"{name} was {before[name]} and is {after[name]}")));
    }

    static void Grow(int level, int day, int landSteps, int land)
    {
        Lands.CurrentExpedition = land;
        Battle.Day = day;
        if (landSteps > 0)
        {
            foreach (var row in LandUpgradeTable.Rows)
                Hub.allBuyedLandUpgrades[row.upgradeName] = landSteps;
            // A running battle does this once a second. The battle of this town stands still.
            foreach (var pickaxe in Hub.magicPickaxes)
                pickaxe.SetActivity();
            Hub.evolvedBuildings.AddRange(["anao", "javali"]);
            foreach (var pet in PetTable.Rows.Take(10))
                Hub.petsSettings[pet.petName] = (30, 0);
            Hub.OwnWing("ice_wings");
            Hub.RecalculatEffectiveAttrs();
        }
        foreach (var building in Hub.buildingsList)
            Hub.AddBuilding(building, level, fromLoad: false, recalculate: false);
        foreach (var hero in Hub.heroesList)
            Hub.AddHero(hero, level, fromLoad: false, recalculate: false);
        foreach (var upgrade in Hub.rebirthUpgrades.Concat(Hub.storeUpgrades))
            upgrade.level = upgrade.Left(level / 10);
        Hub.rubiesCount = BigInteger.Pow(10, level);
        Hub.UpgradesPossibilityCheck();
        Hub.BuyAllUpgrades();
    }

    /// <summary>
    /// Every number that the hub, the buildings and the heroes keep or work out, so that a new one is checked without being listed.
    /// </summary>
    static Dictionary<string, string> Figures()
    {
        Dictionary<string, string> figures = new()
        {
            ["tap"] = $"{Hub.DwarfHitValue()} {Hub.DwarfHitValue(isBerserk: true)}",
            ["damage"] = $"{Hub.GetTotalDamagerPerSecond()} {Hub.GetMediumAtkSpeed()}",
            ["wave"] = $"{Battle.CurrentBattlePhase()}",
        };
        AddNumbersOf("town", Hub);
        foreach (var building in Hub.buildingsList)
        {
            AddNumbersOf(building.name, building);
            figures[$"{building.name} price"] = $"{building.GetPrice(out _)} {Hub.LandExtraStart(building.originalName)}";
        }
        foreach (var hero in Hub.heroesList)
        {
            AddNumbersOf($"hero {hero.name}", hero);
            figures[$"hero {hero.name} price"] = $"{hero.GetPrice(out _)}";
        }
        foreach (var upgrade in Hub.rebirthUpgrades.Concat(Hub.storeUpgrades))
            figures[upgrade.upgradeName] = $"{upgrade.PriceOfNext(1)}";
        return figures;

        void AddNumbersOf(string name, object owner)
        {
            foreach (var property in owner.GetType().GetProperties(Own))
                if (!NoRates.Contains(property.Name) && property.GetValue(owner) is (int or float or double or BigInteger) and var number)
                    figures[$"{name}.{property.Name}"] = $"{number}";
        }
    }

    [Fact]
    public void The_town_earns_on_after_a_fall_from_more_rubies_than_a_double_holds()
    {
        using var game = new GameFixture();
        Hub.AddBuilding(Hub.Buildings["javali"], 10, fromLoad: false, recalculate: true);
        Hub.rubiesCount = BigInteger.Pow(10, 320);
        game.Play(1.1f);

        Hub.rubiesCount = 0;
        game.Play(4);

        Assert.Equal(4 * Hub.rubiesPerSecond, Hub.rubiesCount);
        Assert.InRange(Hub.displayedCookieCount, 1, Hub.rubiesCount);
    }

    [Fact]
    public void An_error_in_a_label_does_not_stop_the_income()
    {
        var game = new GameFixture();
        Hub.AddBuilding(Hub.Buildings["javali"], 10, fromLoad: false, recalculate: true);
        Hub.Calls.AllRows += () => throw new InvalidOperationException("A label broke.");

        game.Play(4);

        Assert.Equal(4 * Hub.rubiesPerSecond, Hub.rubiesCount);
        Assert.Contains("A label broke.", Assert.Single(game.World.Errors).Error.Message);
        Assert.ThrowsAny<Xunit.Sdk.XunitException>(game.Dispose);
    }

    [Fact]
    public void The_packs_of_a_new_game_are_still_recorded_after_its_first_restart()
    {
        using var game = new GameFixture();
        var hidingTreasure = MyIAPManager.Iaps.First(pack => pack.id_android.Contains("hiding_treasure")).id_android;
        Packs.Process(hidingTreasure);

        game.Restart();

        Assert.False(Hub.FirstBuy(hidingTreasure));
    }

    [Fact]
    public void The_time_played_runs_on_after_194_days()
    {
        const int LastWholeFloat = 1 << 24;
        using var game = new GameFixture(from: new() { playtime = LastWholeFloat });

        game.Play(20);
        game.Restart();

        Assert.InRange(Hub.playtime, LastWholeFloat + 19, LastWholeFloat + 30);
    }
}
