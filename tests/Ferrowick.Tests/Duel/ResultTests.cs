namespace Ferrowick.Tests.Duels;

public class ResultTests
{
    [Theory]
    [
        InlineData(true, "", "", 0, 30, "30;F"),
        InlineData(false, "5;F", "9000;S", 50, -11, "0;F"),
        InlineData(true, "140;F", "150;E", 0, 40, "180;E")
    ]
    [
        InlineData(true, "4000;S", "500;D", 50, 50, "4050;S"),
        InlineData(true, "1499;C", null, 0, 30, "1529;B"),
        InlineData(true, "149;F", "9999;SS", 0, 360, "509;D")
    ]
    [InlineData(true, "7;C", "1;F", 0, 5, "12;F"), InlineData(true, "160;Q", "1;F", 0, 15, "175;E")]
    public void A_win_is_worth_more_against_the_strong(bool won, string mine, string? his, int extra, int points, string rank)
    {
        var after = PvpRank.After(won, mine, his, extra)!.Value;
        Assert.Equal((points, rank), (after.Points, after.Rank.ToString()));
    }

    [Theory, InlineData("x;F"), InlineData("99999999999;F")]
    public void An_unreadable_rank_is_left_alone(string rank) => Assert.Null(PvpRank.After(true, rank, ""));

    static readonly DateTime noon = new(2027, 1, 2, 12, 0, 0);

    [Fact]
    public void A_duel_is_counted_recorded_and_saved_and_its_bounty_is_paid()
    {
        using var game = new GameFixture();
        Hub.petsSettings = new() { ["GoldenPig"] = (24, 1), ["Bear"] = (3, 0) };
        Hub.activePvpBonuses = new() { ["flee"] = 0.1f };
        game.Device.Random.Feed([.. Enumerable.Repeat(Script.High, 2000)]);
        var duel = Hub.OpenDuel(new() { uid = "a_7", name = "Ann" });
        Assert.Equal("GoldenPig;24;1", duel.A.Player.equippedPets);
        duel.ToTheEnd();
        Assert.True(duel.Won);

        var coins = Hub.gold;
        Hub.CountDuel(duel);
        Hub.RecordDuel(duel, noon, hunted: true);
        Assert.Equal((1, 0, coins), (Hub.maxDailyPvpBattle, Hub.activePvpBonuses.Count, Hub.gold));
        var past = Hub.pvpHistorics[^1];
        Assert.Equal(("a_7", "Ann", true, noon.AddHours(6)), (past.uid, past.name, past.win, past.duelDate));

        Assert.Equal(30, Hub.TakeBounty(["gold;5", "meat;12", "nothing;3", "meat;30"]));
        Assert.Equal(coins + 5, Hub.gold);
        game.Restart();
        Assert.Equal((1, "a_7"), (Hub.maxDailyPvpBattle, Hub.pvpHistorics[^1].uid));
    }

    [Theory, InlineData(0.01, 100), InlineData(0.1, 20), InlineData(0.11, 0)]
    public void A_duel_with_a_lord_is_not_one_of_the_days_and_the_golden_pig_finds_coins(double luck, int found)
    {
        using var game = new GameFixture();
        Hub.petsSettings = new() { ["GoldenPig"] = (0, 1) };
        var duel = Hub.OpenDuel(VastoLord.Rows["VastoLord3"].Player);
        duel.B.DealDamage(duel.B.curLife);
        var (coins, ever) = (Hub.gold, Hub.totalgold);
        game.Device.Random.Feed(luck);
        Hub.CountDuel(duel);
        Hub.RecordDuel(duel, noon);
        Assert.Equal(
            (coins + found, ever + found, 0, noon),
            (Hub.gold, Hub.totalgold, Hub.maxDailyPvpBattle, Hub.pvpHistorics[^1].duelDate)
        );
        Assert.Equal(["VastoLord3", "VastoLord3"], Hub.knownVastoLords.Concat(Hub.defeatedVastoLords));
    }
}
