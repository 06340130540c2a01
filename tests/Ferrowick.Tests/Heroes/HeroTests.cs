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

    /// <summary>A beggar deals 55 with one star, 227 with two and 455 with three, each and one level more, and 11, 22 and 30% are critical.</summary>
    [Theory]
    [InlineData("t_heroi_0010", 0, 8, 120, 2, 2)]
    [InlineData("t_heroi_0010", 0, 4, 110, 2, 2)]
    [InlineData("t_heroi_000075", 1, 8, 61, 11, 3)]
    [InlineData("t_heroi_00000113", 2, 8, 255, 22, 4)]
    [InlineData("t_heroi_00000112", 3, 8, 524, 30, 5)]
    [InlineData("t_heroi_00000112", 2, 8, 228, 22, 4)] // for three stars only
    [InlineData("t_heroi_009", 0, 8, 100, 2.2, 2)]
    [InlineData("t_heroi_01", 0, 8, 100, 2, 2.1)]
    [InlineData("t_heroi_000050", 0, 8, 100, 2, 2)] // for rare heroes only
    public void A_land_that_raises_one_kind_of_hero_counts_exactly(
        string land,
        int stars,
        int steps,
        int damage,
        double chance,
        double power
    )
    {
        hub.evolvedHeroes = [.. new[] { "mendigo", "mendigo1", "mendigo2" }.Take(stars)];
        var beggar = hub.Heroes["mendigo"];
        hub.LoadHero(beggar, stars == 0 ? 5 : 1);
        if (stars == 0)
            beggar.SetExtraStrenght(900); // from 5 + 5 to a hundred
        hub.allBuyedLandUpgrades[land] = steps;
        hub.ResetConqueredLandChache();

        Assert.Equal((damage, chance), ((int)beggar.GetTotalStrenght, Math.Round(beggar.TrueCriticalChance, 3)));
        Assert.Equal(power, beggar.TrueCriticalPower, 3);
    }

    [Fact]
    public void A_cup_and_an_amulet_add_ten_and_thirty_critical_blows_in_a_hundred()
    {
        var beggar = hub.Heroes["mendigo"];
        foreach (var potion in (string[])["pocao_calice", "pocao_amuleto"])
        {
            Bag.AddAnItem(potion, 1);
            Bag.Use(potion);
        }
        Assert.Equal(2 + 10 + 30, beggar.TrueCriticalChance, 3);
    }

    [Fact]
    public void A_hero_on_offer_is_won_and_one_who_is_hired_brings_fragments()
    {
        hub.ShowHeroPossibility(hub.Heroes["cagado"]);
        hub.WinHero("cagado");
        Assert.Equal((1, 0), (hub.HeroCount("cagado"), hub.Fragments(Rarity.SUPER_RARO)));
        hub.WinHero("cagado");
        Assert.Equal((1, 10), (hub.HeroCount("cagado"), hub.Fragments(Rarity.SUPER_RARO)));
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
        hub.UpdateCombatPower();
        Assert.Equal(BasePower + 1500, hub.CombatPower);
    }
}
