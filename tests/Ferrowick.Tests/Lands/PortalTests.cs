namespace Ferrowick.Tests;

public class PortalTests
{
    static BigInteger Life => Hub.expeditionBossLife[0];

    static GameFixture Street(int day = 200, float waited = ExpeditionManager.timeToBattleBoss)
    {
        var game = new GameFixture();
        (Battle.Day, Lands.CurrentTimeToBattleBoss) = (day, waited);
        return game;
    }

    static void Enter(GameFixture game)
    {
        game.Play(1.1f);
        game.Click("PortalBtn");
        game.Play(0.5f);
        game.Click("AttackBtn");
    }

    [Fact]
    public void A_double_click_on_the_portal_does_not_begin_the_fight_but_the_next_click_does()
    {
        using var game = Street();
        game.Play(1.1f);
        game.Click("PortalBtn");
        game.Play(0.1f);
        game.Click("AttackBtn");
        Assert.Null(ExpeditionBossScreenManager.instance);
        game.Play(0.2f);
        game.Click("AttackBtn");
        Assert.NotNull(ExpeditionBossScreenManager.instance);
    }

    [Fact]
    public void The_portal_opens_in_twenty_minutes_and_goes_on_after_a_restart()
    {
        using var game = Street(day: 199, waited: 0);
        game.Play(2);
        Assert.Equal(0, Lands.CurrentTimeToBattleBoss);
        Battle.Day = 200;
        Lands.CurrentTimeToBattleBoss = 600;
        var now = game.Device.Now();
        game.Device.Now = () => now; // so that no time away passes during the restart
        game.Restart();
        Assert.True(game.Until(() => Lands.bossTimerText == "9:57", within: 4));
        Enter(game);
        game.Play(0.6f);
        Assert.Null(ExpeditionBossScreenManager.instance);
        Assert.NotNull(MsgScreenManager.instance);
    }

    [Theory, InlineData(1, "19:59"), InlineData(1191, "0:09"), InlineData(1200, "ENTER")]
    public void The_portal_counts_minutes_and_seconds_and_then_reads_enter_in_capitals(float waited, string label)
    {
        using var game = Street(waited: waited);
        Assert.Equal(label, Lands.bossTimerText);
    }

    [Fact]
    public void The_clock_starts_with_the_first_blow_and_what_the_boss_lost_stays_lost()
    {
        using var game = Street();
        Hub.AddHero(Hub.heroesList[0], 5000, fromLoad: false, recalculate: true);
        while (BattleEntity.Blow(Hub.heroesList[0], out _) < 10 * Lands.expeditions[0].bossArmor)
            foreach (var upgrade in Hub.rebirthUpgrades)
                upgrade.level += 10;
        Enter(game);
        Assert.NotNull(ExpeditionBossScreenManager.instance);
        Assert.Equal("02:00", ((Text)game.Named("BossTimeLeftText")).Value);
        Assert.True(game.Until(() => Life < Lands.expeditions[0].bossLife, within: 8));
        game.Play(0.1f);
        Assert.Equal("01:59", ((Text)game.Named("BossTimeLeftText")).Value);

        var left = Life;
        game.Click("Exit");
        Assert.Equal(0, Lands.CurrentTimeToBattleBoss);
        Assert.True(game.Until(() => ExpeditionBossScreenManager.instance is null, within: 6));
        Assert.InRange(Life, 1, left);
        Assert.False(Lands.expeditions[0].BossDefeated || MainCanvas.instance!.disabledMainScreen);
        left = Life;
        game.Restart();
        Assert.Equal(left, Life);
    }

    [Fact]
    public void A_beaten_boss_closes_his_portal_and_a_lost_fight_waits_for_the_player()
    {
        using var game = Street();
        Enter(game);
        game.Play(130); // too weak: his armor takes all of it
        Assert.Contains("00:00", ((Text)game.Named("BossTimeLeftText")).Value);
        Assert.Equal(Lands.expeditions[0].bossLife, Life);
        game.Click("Exit");
        Assert.True(game.Until(() => ExpeditionBossScreenManager.instance is null, within: 2));

        Lands.CurrentTimeToBattleBoss = ExpeditionManager.timeToBattleBoss;
        Hub.expeditionBossLife[0] = 0;
        Enter(game);
        Assert.True(game.Until(() => Lands.expeditions[0].BossDefeated, within: 8));
        Assert.True(game.Until(ShowsRibbon, within: 5));
        game.Play(4.9f);
        Assert.True(ShowsRibbon());
        game.Play(0.2f);
        Assert.False(ShowsRibbon());
        Assert.Equal(Lands.expeditions[0].bossRewards.Length, game.Named("Presents/Row").Children.Count);
        Assert.Equal("land_boss_gifts_later", ((Text)game.Named("Presents/Words")).Key); // the door to them is still shut
        game.Click("Exit");
        game.Play(4);
        Assert.False(Lands.HasPortal);
        Assert.DoesNotContain(MainCanvas.instance!.topView.portal.Children, button => button.Active);

        static bool ShowsRibbon() => ExpeditionBossScreenManager.instance!.Below<ResultRibbon>().Any();
    }

    [Fact]
    public void Every_blow_shows_its_number_and_the_last_bit_of_life_is_not_rounded_away()
    {
        using var game = Street();
        foreach (var hero in Hub.heroesList.Take(30))
            Hub.LoadHero(hero, 1);
        Hub.expeditionBossLife[0] = Lands.expeditions[0].bossLife / 100_000;
        Enter(game);
        var screen = ExpeditionBossScreenManager.instance!;
        Assert.Equal("0.01%", ((Text)game.Named("BossLifePercentage")).Value);

        // A number lives for less than a second, and at most ten blows count in one.
        Assert.True(game.Until(() => screen.Below<Floating>().Count() > 10, within: 8));
    }

    [Fact]
    public void An_offer_that_begins_during_the_fight_waits()
    {
        using var game = Street();
        Hub.LoadHero(Hub.Heroes["ladrao"], 1);
        Enter(game);
        Hub.Offer("stolen_treasure_4");
        game.Play(3);
        Assert.Equal((true, null), (Hub.IsOnOffer("stolen_treasure_4"), PromoScreenManager.instance));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_armor_is_called_too_thick_only_when_every_hero_has_tried_it(bool hasStrongHero)
    {
        using var game = Street();
        Hub.LoadHero(Hub.Heroes["ladrao"], 1);
        Hub.LoadHero(Hub.Heroes["vaca"], hasStrongHero ? 5_000_000 : 1); // the slowest to strike
        Enter(game);
        var hint = ExpeditionBossScreenManager.instance!.Below<Image>().Single(image => image.Name == "Hint");
        Assert.Equal(!hasStrongHero, game.Until(() => hint.Active, within: 10));
        Assert.Equal(hasStrongHero, Life < Lands.expeditions[0].bossLife);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_damage_numbers_of_all_heroes_never_touch_each_other(bool wide)
    {
        using var game = new GameFixture(wide);
        foreach (var hero in Hub.heroesList.ToList())
            Hub.LoadHero(hero, 3000);
        Hub.expeditionBossLife[0] = BigInteger.Pow(10, 60);
        ExpeditionBossScreenManager.Show();
        var screen = ExpeditionBossScreenManager.instance!;
        var mostAtOnce = 0;
        for (var look = 0; look < 60; look++)
        {
            game.Play(0.1f);
            var numbers = screen.Below<Floating>().SelectMany(number => number.Below<Text>()).ToList();
            mostAtOnce = Math.Max(mostAtOnce, numbers.Count);
            foreach (var number in numbers)
                Assert.DoesNotContain(numbers, other => other != number && Touch(number, other));
        }
        Assert.InRange(mostAtOnce, 12, int.MaxValue);

        static bool Touch(Text a, Text b)
        {
            var apart = Vector2.Abs(a.Position - b.Position);
            return apart.X < (a.Ink.X + b.Ink.X) / 2 && apart.Y < (a.Style.Size + b.Style.Size) / 2;
        }
    }

    [Fact]
    public void A_boss_from_an_older_save_has_no_more_than_his_full_life()
    {
        using var game = new GameFixture(from: new SaveFile { expeditionBossLife = { [0] = "10000000000000000" } });
        Assert.Equal(Lands.expeditions[0].bossLife, Life);
    }

    [Fact]
    public void The_bag_leaves_the_fight_in_view()
    {
        using var game = Street();
        Enter(game);
        LootBagPanel.Switch(ExpeditionBossScreenManager.instance);
        Assert.False(LootBagPanel.instance!.Find("BG")!.Active);
    }

    [Fact]
    public void A_potion_gives_its_time_once()
    {
        using var game = Street();
        Bag.AddAnItem("pocao_chupeta", 2);
        Enter(game);
        game.Play(0.1f);
        Bag.Use("pocao_chupeta");
        game.Play(0.1f);
        var longer = ((Text)game.Named("BossTimeLeftText")).Value;
        Assert.NotEqual("02:00", longer);
        Bag.Use("pocao_chupeta");
        game.Play(0.1f);
        Assert.Equal(longer, ((Text)game.Named("BossTimeLeftText")).Value);
    }
}
