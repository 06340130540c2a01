/*
 * Plays whole fights in a running game and checks how screens, sleep mode, days and effects bear
 * on them. Each test builds a GameFixture first, because the battle, the hub and the screens'
 * instances are reached through static members. Time moves only through Play and Until, so a value
 * read between two such calls belongs to a single moment. EndlessFight gives several tests a
 * battle that is already under way.
 */
namespace Ferrowick.Tests;

/// <summary>The battle together with the screens that hold it up and the things that it shows.</summary>
public class StreetTests
{
    static TopView Town => MainCanvas.instance!.topView;

    /// <summary>A fight that goes on and on: the enemies of that day are far too strong.</summary>
    static GameFixture EndlessFight()
    {
        var game = new GameFixture(from: new() { day = 401 });
        Assert.True(game.Until(() => Battle.enemies.Count > 0, 10));
        return game;
    }

    [Fact]
    public void The_battle_stands_still_behind_the_time_away_screen_which_closes_the_shop()
    {
        using var game = EndlessFight();
        ShopScreenManager.Show();
        SimulateScreenManager.Show(new(700, 700, 10, 0, 0, []), _ => { });
        // The battle's own clock is the measure: it must stay exactly equal while the screen is up
        // and grow again after Escape.
        var fought = Battle.countTime;
        game.Play(1);
        Assert.Equal(fought, Battle.countTime);
        Assert.Null(ShopScreenManager.instance);
        game.World.Input.KeyDown(Key.Escape); // claims like the button
        Assert.True(game.Until(() => Battle.countTime > fought, 1));
    }

    [Fact]
    public void No_day_starts_behind_the_name_screen()
    {
        using var game = EndlessFight();
        CustomScreenManager.Show();
        // Day 402 is set while the name screen is open, so the field must still be empty after a
        // wait of 2; closing the screen is what lets the enemies come.
        Battle.GoOnAt(402, 0);
        game.Play(2);
        Assert.Empty(Battle.enemies);
        CustomScreenManager.instance!.Close();
        Assert.True(game.Until(() => Battle.enemies.Count > 0, 2));
    }

    [Fact]
    public void A_sleeping_players_fighter_strikes_from_his_place_at_once()
    {
        using var game = EndlessFight();
        SleepModeScreen.Show();
        game.Play(1);
        var fighter = Battle.alies.Values.First();
        var life = Battle.dayCurLife;
        // The attack is tried at a time 100 ahead of the battle clock. No time is played before
        // the two checks, so the damage and the unchanged place must both hold at once.
        Assert.True(fighter.TryAttack(Battle.countTime + 100));
        Assert.True(Battle.dayCurLife < life);
        Assert.Equal(fighter.home, fighter.position);
    }

    [Fact]
    public void A_fighter_strikes_in_front_of_a_boss_who_would_hide_him()
    {
        using var game = new GameFixture(from: new() { day = 400 });
        Assert.True(game.Until(() => Battle.enemies.Count > 0 && Battle.alies.Values.Any(fighter => fighter.act == Act.Attack), 20));
        // A smaller Y lies nearer the viewer, so an attacking fighter has to stand below the
        // boss's Y to be drawn in front of him.
        Assert.All(
            Battle.alies.Values.Where(fighter => fighter.act == Act.Attack),
            fighter => Assert.True(fighter.position.Y < Battle.enemies[0].position.Y)
        );
    }

    [Fact]
    public void Damage_numbers_show_with_effects_off_but_not_behind_a_screen()
    {
        using var game = EndlessFight();
        Hub.effectsState = false;
        Assert.True(game.Until(ShowsNumber, 5));
        CPScreenManager.Show();
        // Numbers already in flight get time to vanish before the check that no new one appears.
        game.Play(1);
        Assert.False(game.Until(ShowsNumber, 3));

        static bool ShowsNumber() => MainCanvas.instance!.effectArea.Find("Damage") != null;
    }

    [Fact]
    public void Damage_numbers_fade_below_the_effects_however_many_are_on()
    {
        const float halfLetters = 20;
        using var game = EndlessFight();
        foreach (var item in BagItem.Rows.Take(9))
        {
            Bag.AddAnItem(item.name, 1);
            Bag.Use(item.name);
        }
        game.Play(1);
        var strip = game.Named("ActiveEffects/Strip");
        // Y grows upwards, so the strip's lower edge is its middle less half its height. A number
        // touches the strip once its middle plus half its letters, 20, passes that edge.
        var stripEnd = MainCanvas.Middle(strip).Y - strip.Height / 2;
        var seen = 0;
        Assert.False(game.Until(() => Numbers().Any(number => MainCanvas.Middle(number).Y + halfLetters > stripEnd), within: 4));
        // Without this count the check above would also pass if no number had ever been shown.
        Assert.True(seen > 10);

        IEnumerable<SceneObject> Numbers()
        {
            // Numbers faded to an opacity of 0.2 or less are left out, so they may drift under the
            // strip. The count rises at every look, and one number can be counted many times.
            foreach (var number in MainCanvas.instance!.effectArea.Children.Where(child => child.Name == "Damage"))
                if (number.Find("Value") is { Opacity: > 0.2f } value)
                {
                    seen++;
                    yield return value;
                }
        }
    }

    [Fact]
    public void Horns_and_the_map_appear_on_their_days_and_the_map_is_announced_once()
    {
        using var game = new GameFixture();
        Battle.Day = 665;
        game.Play(0.1f);
        Assert.False(Town.cityThings.horns.Active);
        Battle.Day = 666;
        game.Play(0.1f);
        Assert.True(Town.cityThings.horns.Active);

        Battle.Day = 1001;
        // The icon is still hidden after 0.8 and must show by 1.2, so it comes with a delay and
        // not with the change of day.
        game.Play(0.8f);
        Assert.False(Town.landIconBtn.Active);
        game.Play(0.4f);
        Assert.True(Town.landIconBtn.Active);
        game.Restart();
        Assert.True(Battle.kingdomMapShowsFirstTime);
    }

    [Fact]
    public void Enemies_that_move_up_in_sleep_mode_stand_at_their_new_places()
    {
        using var game = EndlessFight();
        SleepModeScreen.Show();
        Assert.True(game.Until(() => Battle.enemies.Count > 5, 10));
        // More than five enemies are awaited first, because First throws if nobody stands behind
        // column 0.
        var behind = Battle.enemies.First(enemy => enemy.column > 0);

        Battle.enemies[0].DoDamage(0, isCritical: true);

        Assert.True(game.Until(() => behind.column == 0, 1));
        // Checked at the moment the column is seen to change: in sleep mode there is no walk to
        // the new place.
        Assert.Equal(behind.home, behind.position);
    }
}
