/*
 * Plays whole fights from joining to the letters, once with three players under disturbances and
 * once with a single player among townsfolk. GoTo jumps the clock to a minute relative to the
 * start, while Hurry and Play let the games run on from there. Hub and the instance fields belong
 * to the current game, so Enter or Ask must select a player before his state is read or changed.
 * Results are checked both in the shared records and on the screens.
 */
using static Ferrowick.Tests.BossFixture;

namespace Ferrowick.Tests;

public class WholeFightTests
{
    [EveryPlace]
    public void Three_players_fight_while_one_restarts_and_one_loses_his_line(CloudPlace place)
    {
        using var boss = new BossFixture(place: place);
        var cloud = boss.Cloud;
        GameFixture[] players = [boss.Player("Ann"), boss.Player("Bob"), boss.Player("Cy")];
        var (ann, bob, cy) = (players[0], players[1], players[2]);
        foreach (var player in players)
        {
            player.Enter();
            Hub.extraHeroesBaseStrenghtCP = 1000;
            boss.Join(player);
            player.Click("Close");
        }
        cloud.Hurry(1);
        // Joining alone reports a damage of 1, which is the baseline that later checks compare
        // with and SecondsOf subtracts.
        Assert.All(players, player => Assert.Equal(1, boss.Reported(player)));
        var power = Hub.GetOnlineTotalStrenght(isForWorldBoss: true);
        static BigInteger TotalOf(GameFixture player) => player.Ask(() => Fight.curTotalDamage);
        // Damage divided by the strength gives seconds of fighting: with a strength of 1000, a
        // report of 5001 would be 5 seconds.
        double SecondsOf(GameFixture player) => (double)(boss.Reported(player) - 1) / power;
        void AwaitForAll(Func<bool> condition) => Assert.True(cloud.Until(() => players.All(player => player.Ask(condition)), within: 30));

        boss.GoTo(0);
        AwaitForAll(() => Fight.fightingBoss);
        cloud.Hurry(5);
        Assert.All(players, player => Assert.True(boss.Reported(player) > 1));
        var beforeRestart = boss.Reported(bob);
        bob.Restart();
        Assert.True(cloud.Until(() => GlobalBossManager.instance is { joined: true }, within: 30));
        Assert.False(GlobalBossManager.IsOpen);
        // After the restart the total must resume from what was reported, with at most one
        // second's damage on top.
        Assert.InRange(Fight.curTotalDamage, beforeRestart, beforeRestart + power);
        Assert.Equal(1, Hub.bossJoinCount);

        // Bob may have lost next to nothing by his restart, so he loses his line for a while too. That settles the places.
        cy.Line.Drop();
        bob.Line.Drop();
        cloud.Hurry(7);
        bob.Line.Restore();
        cloud.Hurry(13);
        cy.Line.Restore();
        // The message to confirm is in Cy's game, so his must be the current one before Yes is
        // pressed.
        cy.Enter();
        MsgScreenManager.instance!.Yes();
        cloud.Hurry(6);
        Assert.InRange(SecondsOf(ann), 26, 60);
        // Cy was cut off for 7 + 13 = 20 seconds and Bob for only 7, which fixes the order Ann,
        // Bob, Cy. The reports get a wider margin than the games' own totals below.
        Assert.InRange(SecondsOf(ann) - SecondsOf(cy), 15, 25);
        Assert.InRange((double)(TotalOf(ann) - TotalOf(cy)) / power, 19, 22);

        boss.Open(ann);
        boss.GoTo(30);
        // The pattern also accepts a missing manager, which matters because Cy has none at the
        // end.
        AwaitForAll(() => GlobalBossManager.instance is not { fightingBoss: true });
        cloud.Hurry(6);
        Assert.Equal(BossPhase.Over, Fight.Phase);

        // Her place comes as news, which may still be on its way.
        cloud.Until(() => Read(ann, "YourPosition/Value") == "#1", within: 30);

        Assert.Equal([1, 2, 3], players.Select(boss.PlaceOf));
        Assert.Equal(["Ann", "Bob", "Cy"], new[] { 1, 2, 3 }.Select(place => Read(ann, $"Top{place}/BG/PName")));
        Assert.Equal("#1", Read(ann, "YourPosition/Value"));
        Assert.Equal(ArenaStage.Short(boss.Reported(ann)), Read(ann, "YourTotalDamage/Value"));
        Assert.All(players, player => Assert.True(player.Ask(() => Hub.wasTop3WorldBoss)));
        Assert.All(players, player => Assert.Single(boss.Records.Get($"000-MailBoxIndividual/{player.Id}").Children));
        Assert.Null(cy.Ask(() => GlobalBossManager.instance));
    }

    [Fact]
    public void A_player_alone_sees_the_boss_come_fights_among_townsfolk_and_gets_his_letter()
    {
        using var boss = new BossFixture(townsfolk: true);
        var game = boss.Player();
        Hub.extraHeroesBaseStrenghtCP = 1000;
        boss.GoTo(-0.5);
        boss.Join(game);
        // The clock stood 30 seconds before the start, and joining used up a little over one, so
        // the countdown is in the twenties.
        Assert.StartsWith("00:00:2", Read(game, "TimeText"));
        Assert.Equal(BossRoom.Unranked, boss.PlaceOf(game));

        boss.GoTo(0);
        Assert.True(MainCanvas.instance!.topView.globalBossFire.Active);
        Assert.True(boss.PlaceOf(game) > 10);
        boss.Cloud.Play(14);
        Assert.Equal("PRIZE CABBAGE", Read(game, "BossName"));
        // The boss is already named but no blow has counted yet, so the total is still the 1 from
        // joining.
        Assert.Equal(1, Fight.curTotalDamage);
        boss.Cloud.Play(9);
        Assert.True(boss.Reported(game) > 1);

        boss.GoTo(25);
        boss.Cloud.Play(1);
        var rows = ((BossRanking)game.Named("Ranking")).List.socialItems;
        Assert.True(rows.Count > 10);
        Assert.NotNull(rows[0].player);
        Assert.Equal($"#{boss.PlaceOf(game)}", Read(game, "YourPosition/Value"));
        // Five of the thirty minutes are left, and 5 / 30 is about 0.167.
        Assert.InRange(((Slider)game.Named("WaveBar")).Value, 0.16f, 0.17f);
        Assert.True(Fight.IsDying);

        boss.GoTo(30);
        boss.Cloud.Play(7);
        Assert.NotEmpty(Read(game, "Top3/BG/PName"));
        Assert.False(Hub.wasTop3WorldBoss || MainCanvas.instance.topView.globalBossFire.Active);
        // Exactly one letter is expected, even though he missed the top three.
        Assert.Single(boss.Records.Get($"000-MailBoxIndividual/{game.Id}").Children);

        // The next boss is announced: this one's screen goes, and its damage does not follow the player.
        boss.GoTo(5 * 60);
        boss.Cloud.Play(1);
        Assert.Null(GlobalBossManager.instance);
        Assert.False(MainCanvas.instance.disabledMainScreen);
        Assert.Equal(0, boss.Reported(game));
    }
}
