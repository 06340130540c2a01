namespace Ferrowick.Tests;

/// <summary>Days played in the street without drawing anything: no rule may depend on being drawn.</summary>
public class BattleTests
{
    readonly World world = new(new Device { Random = new RandomSource(7) });
    readonly MainBehaviour hub;
    readonly BattleBehaviour battle;

    public BattleTests()
    {
        hub = world.AddHubWithoutScreen();
        battle = world.Add(new BattleBehaviour());
        battle.battleLocked = false;
    }

    void Play(float seconds)
    {
        for (var end = world.Game.Now + seconds - 0.001; world.Game.Now < end; )
            world.Step(1 / 30f);
    }

    bool Until(Func<bool> condition, float within)
    {
        for (var end = world.Game.Now + within; world.Game.Now < end && !condition(); )
            world.Step(1 / 30f);
        return condition();
    }

    void Hire(string name, int level)
    {
        hub.LoadHero(hub.heroes[name], level);
        hub.PossibilityCheck();
    }

    [Fact]
    public void The_first_day_is_fought_and_won_and_the_next_one_comes()
    {
        var heard = new List<string>();
        hub.Calls.DayWon += () => heard.Add("won");
        hub.Calls.EnemyFell += _ => heard.Add("fell");
        hub.PossibilityCheck();
        Assert.True(Until(() => battle.enemies.Count == 3, 5));
        Assert.All(battle.enemies, enemy => Assert.Equal(40, enemy.life));
        Assert.True(Until(() => battle.Day == 1, 300));
        Assert.Equal((3, 4), (battle.killedEnemies, Lands.KilledEnemiesExpedition[0]));
        Assert.True(Until(() => battle.enemies.Count == 3, 6));
        Assert.Equal(["fell", "fell", "fell", "won"], heard);
        Assert.Empty(world.Errors);
    }

    [Theory, InlineData(40, 4), InlineData(41, 3)]
    public void Each_of_two_bought_upgrades_weakens_either_bosses_or_waves(int day, int upgrade)
    {
        hub.rebirthUpgrades[upgrade].level = 20;
        battle.Day = day;
        Assert.True(Until(() => battle.enemies.Count > 0, 5));
        Assert.Equal(battle.GetBattlePhase(day).totalLife * 80 / 100, battle.dayLife);
    }

    [Fact]
    public void A_reborn_town_cheers_only_after_its_first_fight()
    {
        hub.PossibilityCheck();
        Assert.True(Until(() => battle.enemies.Count == 3, 5));
        var won = 0;
        hub.Calls.DayWon += () => won++;
        hub.rebirthing = true;
        battle.RebirthReset();
        hub.rebirthing = false;
        Assert.True(Until(() => battle.enemies.Count == 3, 10));
        Assert.Equal((1, 0), (battle.Day, won));
    }

    [Fact]
    public void A_won_boss_day_pays_horns_and_a_lucky_one_passes_two_more()
    {
        battle.Day = 40;
        Assert.True(Until(() => battle.enemies.Count == 1, 5));
        Assert.True(battle.enemies[0].IsBoss);
        Play(3);
        // A knock-out takes all his life.
        battle.enemies[0].DoDamage(0, isCritical: true);
        Assert.Equal(0, battle.dayCurLife);
        var diff = battle.currentDiff;
        // A roll of exactly 0 skips two days even without the upgrade.
        world.Device.Random.Feed(0);
        Assert.True(Until(() => battle.Day == 43, 3));
        Assert.True(battle.BeatBoss); // also when the days that follow are skipped
        Assert.Equal((1, 3, 6), (hub.horns, hub.LagrimaWinOnRebirth, (int)Math.Round((battle.currentDiff - diff) / 0.169)));
    }

    [Fact]
    public void A_boss_whose_clock_runs_out_heals_and_the_battle_goes_on_even_if_he_falls_meanwhile()
    {
        battle.Day = 500;
        Assert.True(Until(() => battle.enemies.Count == 1, 5));
        var boss = battle.enemies[0];
        boss.DoDamage(5, false);
        Assert.True(Until(() => battle.freezeBattle, 121));
        Play(3.6f);
        Assert.Equal((false, boss.life, battle.dayLife), (battle.freezeBattle, boss.currentLife, battle.dayCurLife));
        Assert.InRange(boss.TimeLeft, 118, 120);

        Assert.True(Until(() => battle.freezeBattle, 121));
        // A blow that was already on its way when the battle stopped.
        boss.DoDamage(0, true);
        Assert.True(Until(() => battle.Day == 501 && !battle.freezeBattle, 3));
    }

    [Fact]
    public void A_rebirth_ends_the_wave_that_is_walking_in()
    {
        battle.Day = 99;
        Assert.True(Until(() => battle.enemies.Count == 4, 8));
        hub.rebirthing = true;
        battle.RebirthReset();
        Play(5);
        Assert.Equal((0, 0), (battle.enemies.Count, battle.Day));
        hub.rebirthing = false;
        Assert.True(Until(() => battle.enemies.Count > 0, 6));
        Assert.All(battle.enemies, enemy => Assert.Equal(40, enemy.life));
    }

    [Theory]
    [InlineData(14, "")]
    [InlineData(15, "upgrades")]
    [InlineData(89, "upgrades store")]
    [InlineData(90, "upgrades store rebirth")]
    [InlineData(100, "upgrades store rebirth heroes")]
    public void Days_open_the_tabs(int day, string open)
    {
        battle.Day = day;
        Play(0.1f);
        Assert.Equal(
            open.Length > 0 ? open.Split(' ') : [],
            new[] { (2, "upgrades"), (4, "store"), (3, "rebirth"), (1, "heroes") }
                .Where(tab => hub.IsOpen(tab.Item1))
                .Select(tab => tab.Item2)
        );
    }

    [Fact]
    public void A_new_speed_counts_from_the_next_blow_on()
    {
        Hire("mendigo", 1);
        Play(1);
        var (fighter, hero) = (battle.alies["mendigo"], hub.heroes["mendigo"]);
        Assert.True(Until(() => battle.enemies.Count == 3, 5));
        double at = battle.countTime + 100;
        double old = hero.TotalAtkSpeed;
        Assert.True(fighter.TryAttack(at));
        hero.SetExtraAtkSpeed(50);
        Play(2);
        Assert.False(fighter.TryAttack(at + old - 0.01));
        Assert.True(fighter.TryAttack(at + old));
        Play(2);
        Assert.True(fighter.TryAttack(at + old + old / 2 + 0.001));
    }

    [Fact]
    public void A_hero_who_raises_errors_does_not_stop_the_street()
    {
        hub.PossibilityCheck();
        Hire("mendigo", 1);
        Assert.Throws<NullReferenceException>(() => battle.alies.Values.First().Build(null!, isMain: true));
        Assert.True(Until(() => battle.Day == 1, 300));
        Assert.Single(world.Errors);
    }

    [Fact]
    public void Fifty_five_heroes_and_fifty_enemies_have_a_place_each()
    {
        foreach (var number in new[] { 1, 3, 4, 9, 16, 25, 40, 50, 55 })
        foreach (var (side, heroes) in new[] { (-1, number), (1, 1), (1, 55) })
        {
            var line = Formation.For(number, side, heroes);
            var places = Enumerable.Range(0, number).Select(line.Place).ToList();
            Assert.All(places, place => Assert.InRange(place.X * side, 58 + line.Front * side, Formation.Half - 24));
            var distances = places.SelectMany((a, i) => places.Skip(i + 1).Select(b => Vector2.Distance(a, b)));
            Assert.True(distances.All(distance => distance >= 0.35f * line.Size), $"{number} stand too close");
        }
    }
}
