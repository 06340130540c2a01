namespace Ferrowick.Tests;

/// <summary>What a hero costs, how hard and how often he hits, and what he adds to the combat power.</summary>
public class HeroTests
{
    readonly MainBehaviour hub = new World().AddHubWithoutScreen();

    [Fact]
    public void The_first_purchase_gives_one_level_and_later_levels_cost_the_same_for_every_hero()
    {
        var thief = hub.Heroes["ladrao"];
        hub.ShowHeroPossibility(thief);
        hub.buyMultiplier = 10;
        hub.rubiesCount = 40_000 + 2351;

        hub.TryBuyHero(thief);
        Assert.Equal((1, 2351), (thief.HeroCount(), hub.rubiesCount));
        hub.LoadHero(hub.Heroes["vaca"], 1);
        Assert.Equal((115, 115), (thief.GetCurrentCost(1, out _), hub.Heroes["vaca"].GetCurrentCost(1, out _)));

        hub.TryBuyHero(thief);
        Assert.Equal((11, 0), (thief.HeroCount(), hub.rubiesCount));
    }

    [Fact]
    public void Damage_follows_levels_milestones_and_the_boost()
    {
        var beggar = hub.Heroes["mendigo"];
        hub.LoadHero(beggar, 20);
        hub.RecalculateAtkPerSec();

        // Strength 5 plus 20 levels, and half as much again for each of two milestones.
        Assert.Equal((50, 50), (beggar.GetTotalStrenght, hub.totalDamagePerSecond));
        hub.doubleAttackTime = 10;
        Assert.Equal((100, 100), (beggar.GetTotalStrenght, hub.totalDamagePerSecond));

        // His 4.5 seconds between two hits count as 4, and a quarter is added.
        Assert.Equal(31, hub.GetTotalDamagerPerSecond());
    }

    [Fact]
    public void Two_hits_are_never_less_than_a_tenth_of_a_second_apart()
    {
        var beggar = hub.Heroes["mendigo"];
        beggar.SetExtraAtkSpeed(40);
        Assert.Equal(2.7, beggar.TotalAtkSpeed, 3);
        beggar.SetExtraAtkSpeed(59);
        Assert.Equal(0.1f, beggar.TotalAtkSpeed);
    }

    [Fact]
    public void Lands_and_the_eye_potion_raise_only_the_power_against_the_world_boss()
    {
        const int BasePower = 108;
        hub.LoadHero(hub.Heroes["meruem"], 1);
        hub.RecalculateAtkPerSec();
        hub.allBuyedLandUpgrades["t_heroi_000000162"] = LandUpgrade.Steps;
        Bag.AddAnItem("pocao_olho", 1);
        Bag.Use("pocao_olho");

        // The land adds 15% to the legend's 1500, and the potion 30% and 1 to the whole.
        Assert.Equal(BasePower + 1500, hub.GetOnlineTotalStrenght(isForWorldBoss: false));
        Assert.Equal(BasePower + 1725 + 551, hub.GetOnlineTotalStrenght(isForWorldBoss: true));
        Assert.Equal(BasePower + 1500, hub.CombatPower);
    }
}
