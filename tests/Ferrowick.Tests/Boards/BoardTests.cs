/*
 * Checks the ranking boards, the rows in them and the player's own place on the main screen, in
 * the region slots and in live values. GameWithBoards starts a game, writes strangers into the
 * records and plays on a little; a test then changes records, line or device and opens a board.
 * Answers come only as time is played, so Play or Until has to stand between a change and its
 * check. Records are kept per database, and the region decides which one a board reads.
 */
using Ferrowick.Cloud;
using Ferrowick.Tests.Bar;
using static Ferrowick.Tests.Strangers;

namespace Ferrowick.Tests;

/// <summary>The boards, their rows, and the player's own place wherever it is shown.</summary>
public class BoardTests
{
    static RankingList List => LeaderboardManager.instance!.List;

    static GameFixture GameWithBoards(int players, bool wide = true)
    {
        var game = new GameFixture(wide, from: Veteran(medal: 1));
        FillBoards(game.Records, players);
        game.Play(2);
        return game;
    }

    /// <summary>
    /// Contains compares whole words, so "#1" does not match the card of "#10". Single makes the
    /// call fail when the place has no card or has two.
    /// </summary>
    static string[] Card(RankingList list, int place) => Words(list.Below<PlayerCard>().Single(card => Words(card).Contains($"#{place}")));

    [Theory, InlineData(true), InlineData(false)]
    public void The_fame_board_grows_by_pages_and_keeps_cards_only_near_the_view(bool wide)
    {
        using var game = GameWithBoards(60, wide);
        // Stranger 2 keeps his place on the board but loses his record, so his row must stay with
        // a null player instead of dropping out or stopping the others.
        game.Records.Remove($"000-Social/{Id(2)}");
        game.Click("Standing/Rank");
        game.Play(1);
        Assert.Equal(25, List.socialItems.Count);
        Assert.Equal(["#1", "Stranger 1", "Days in all: 123", "Rebirths: 7", "Heroes: 12", "1.00M"], Card(List, 1));
        Assert.Null(List.socialItems[1].player);
        Assert.Null(List.socialItems[20].player);

        // Rows come 25 at a time: 25, 50, then the last 10 make 60, and a further pull at the end
        // adds nothing.
        foreach (var rows in (int[])[50, 60, 60])
        {
            // 0 is the far end of the list and 1 its top; reaching the far end is what asks for
            // the next page.
            List.Value = 0;
            game.Play(0.5f);
            Assert.Equal(rows, List.socialItems.Count);
        }
        Assert.Equal(Enumerable.Range(1, 60).Select(Id), List.socialItems.Select(row => row.pUid));
        Assert.Contains("Stranger 60", Card(List, 60));
        // Sixty rows are held as data, but only those near the view have a card.
        Assert.InRange(List.Below<PlayerCard>().Count(), 5, 12);

        game.Click("LeaderboardManager/Board/Close");
        game.Play(1);
        Assert.False(MainCanvas.instance!.disabledMainScreen);
    }

    [Theory, InlineData("Marigold", true), InlineData("Old name", false)]
    public void The_players_own_row_is_marked_when_id_and_name_match(string publishedName, bool marked)
    {
        using var game = GameWithBoards(1);
        game.Records.Set($"000-Social/{game.Id}/Name", publishedName);
        // The stranger in first place gets the same name as the player, so a match by name alone
        // would mark the wrong row. The first result is therefore false in both cases.
        game.Records.Set($"000-Social/{Id(1)}/Name", "Marigold");
        game.Records.In(Databases.Main).Set($"{FamePlaces}/{game.Id}", 2);
        LeaderboardManager.Show(0, isDayPontuation: false);
        game.Play(1);
        Assert.Equal([false, marked], List.Below<PlayerCard>().Select(card => card.Find("MyBorder") != null));
    }

    [Fact]
    public void A_board_that_gets_no_answer_says_so_and_fills_when_the_line_is_back()
    {
        using var game = GameWithBoards(3);
        game.Records.In(Databases.Main).Set($"000-TopAll/{game.Id}", 777);
        game.Line.Silent = true;
        LeaderboardManager.Show(0, isDayPontuation: false);
        game.Play(2);
        Assert.Equal(["Looking"], game.Named("Empty").Words());
        // After 2 the board is still looking; by 12 it has given up waiting and says so, yet it
        // goes on asking.
        game.Play(10);
        Assert.Equal(["No answer yet. The clerk is asking again."], game.Named("Empty").Words());
        Assert.Contains("–", Words(game.Named("Fame")));

        game.Line.Silent = false;
        // The board is not opened again: the rows must come from its own repeated question.
        Assert.True(game.Until(() => List.socialItems.Count == 3, within: 15));
        game.Play(1);
        Assert.Contains("777", Words(game.Named("Own")));
        Assert.Equal(["#3", "Stranger 3"], Card(List, 3)[..2]);
        Assert.DoesNotContain(LeaderboardManager.instance!.Below<Spinner>(), ring => ring.Running);

        // Another board has another score, also when this one's was read before.
        LeaderboardManager.instance.Close();
        game.Play(1);
        LeaderboardManager.Show(1, isDayPontuation: false);
        game.Play(1);
        // The player has no entry on this board, so "#1000+" and "0" are due; "777" is let through
        // the filter so that a score left over from the first board would fail the test.
        Assert.Equal(["#1000+", "0"], Words(game.Named("Own")).Where(words => words is "#1000+" or "0" or "777"));
        Assert.Equal(["#3", "Stranger 3", "897"], Card(List, 3));
    }

    [Fact]
    public void The_board_stays_shut_for_a_signed_out_player_an_old_version_an_unknown_region_and_without_a_network()
    {
        using var game = GameWithBoards(1);
        // Four refusals in a row, each condition undone before the next is set, so that only one
        // is at work at a time. The last line covers all four, since an opened board would have
        // left an instance behind.
        LeaderboardManager.Show(3, isDayPontuation: true);
        game.Device.SignedIn = () => false;
        LeaderboardManager.Show(0, isDayPontuation: false);
        Assert.Contains(game.World.Texts["cant_validade_user_small"], Words(game.Named("WarningScreen")));
        game.Device.SignedIn = () => true;
        Hub.forceOffline = true;
        LeaderboardManager.Show(0, isDayPontuation: false);
        // Being offline refuses without this message. It must be checked before the version case,
        // which does raise it.
        Assert.Null(MsgScreenManager.instance);
        Hub.forceOffline = false;
        game.Device.Version = "0.0";
        LeaderboardManager.Show(0, isDayPontuation: false);
        Assert.NotNull(MsgScreenManager.instance);
        Assert.Null(LeaderboardManager.instance);
    }

    [Fact]
    public void The_main_screen_asks_for_the_players_place_once_a_minute()
    {
        using var game = GameWithBoards(0);
        var rank = MainCanvas.instance!.globalRank;
        Assert.Equal("#1000+", rank.Value);
        game.Records.In(Databases.Main).Set($"{FamePlaces}/{game.Id}", 1000);
        // With the 2 played by the fixture this stops short of a minute, so the old text must
        // still stand; the next 15 carry the clock past it. A Shift above 1 shows that the text
        // has begun to move for the new value.
        game.Play(50);
        Assert.Equal("#1000+", rank.Value);
        Assert.True(game.Until(() => rank.Shift.Y > 1, 15));
        Assert.Equal("#1000", rank.Value);
    }

    [Fact]
    public void A_player_who_is_signed_out_is_asked_to_sign_in_once()
    {
        using var game = new GameFixture();
        var tries = 0;
        game.Device.SignedIn = () => false;
        game.Device.SignIn = () => tries++;
        // The first start took place while the player was signed in, so a restart is needed to
        // meet the signed-out state.
        game.Restart();
        game.Play(10);
        Assert.Equal(1, tries);
    }

    /// <summary>
    /// 1000 is the last place shown exactly. Place 1001 and no place at all look the same.
    /// </summary>
    [Theory, InlineData(1000, " 1000"), InlineData(1001, " 1000+"), InlineData(null, " 1000+")]
    public void A_region_shows_the_players_place_its_best_player_and_the_way_to_its_board(int? place, string shown)
    {
        using var game = GameWithBoards(2);
        game.Records.In(Databases.Forest).Set($"{DayPlaces}/{game.Id}", place);
        Hub.expeditionBossDefeated[0] = true;
        Hub.allBuyedLandUpgrades["t_forest"] = 8;
        var slot = MainCanvas.instance!.screenArea.Add(new ExpeditionSlot(Lands.expeditions[1]));
        ExpeditionInfoScreenManager.Show(1);
        game.Play(0.5f);
        Assert.Equal([shown], Words(slot.Find("Ranking/Value")!));
        Assert.Contains("Stranger 1\n(account1)", Words(game.Named("BestPlayer")));

        game.Click("Leaderboard");
        game.Play(1);
        Assert.Equal(["#1", "Stranger 1", "899"], Card(List, 1));
    }

    [Fact]
    public void A_region_whose_place_could_not_be_read_asks_again()
    {
        using var game = GameWithBoards(0);
        game.Records.In(Databases.Main).Set($"{DayPlaces}/{game.Id}", 12);
        // The line is cut before the slot is made, so its first question fails. A dash must then
        // show, not "1000+", which would claim that the place is known.
        game.Line.Drop();
        var slot = MainCanvas.instance!.screenArea.Add(new ExpeditionSlot(Lands.expeditions[0]));
        game.Play(1);
        Assert.Equal(["–"], Words(slot.Find("Ranking/Value")!));
        game.Line.Restore();
        Assert.True(game.Until(() => Words(slot.Find("Ranking/Value")!) is [" 12"], within: 5));
    }

    [Fact]
    public void A_row_of_the_world_boss_follows_the_damage_only_while_it_is_in_view()
    {
        using var game = GameWithBoards(30);
        var list = MainCanvas.instance!.screenArea.Add(new RankingList("List", RankingKind.Boss) { Place = new(0, 0, 640, 400) });
        list.Replace(Rows());
        game.Play(0.5f);
        Assert.Equal(["#1", "Stranger 1", "Player: account1", "Attack: 4200", "Heroes: 12", "12.35M"], Card(list, 1));
        Assert.Contains("soon", Card(list, 2));

        // The second value is no number, so the card keeps 2.00K from the first.
        foreach (var damage in (string[])["2000", "no number"])
        {
            // The row was made with the name "Stran/ger", but its damage is followed under
            // "Stranger": the slash would otherwise split the record's path.
            game.Records.Set($"000-WorldBossRoom/Players/{Id(1)};Stranger", damage);
            game.Play(0.1f);
            Assert.Contains("2.00K", Card(list, 1));
        }
        list.Value = 0;
        Assert.False(list.socialItems[0].tracking);
        list.Value = 1;
        Assert.True(list.socialItems[0].tracking);

        list.Replace(Rows());
        Assert.Contains("Stranger 1", Card(list, 1));
        // Hiding the list has to end the tracking of every row, in view or not.
        list.Active = false;
        Assert.DoesNotContain(list.socialItems, row => row.tracking);

        static IEnumerable<SocialItem> Rows() =>
            Enumerable
                .Range(0, 30)
                .Select(i => SocialItem.GetPlayerInfoForBoss(Id(i + 1), i, i == 0 ? "12345678" : "soon", $"{Id(i + 1)};Stran/ger"));
    }

    [Fact]
    public void A_live_value_shows_dots_until_it_comes_and_then_follows_the_cloud()
    {
        using var game = GameWithBoards(0);
        const string Path = "000-PVPTopPos/000-PVPTopPos/@GetUserID";
        var plain = game.World.Add(new FirebaseValueTracker("Plain", Lettering.Label, Path) { fixedTextOnEnd = "th" });
        var place = game.World.Add(
            new FirebaseValueTracker("Place", Lettering.Label, Path) { fixedTextOnStart = "#", isTopRanking = true }
        );
        // Nothing is stored at the path yet: a plain value shows waiting dots, while a ranking
        // reads the same absence as a place beyond 1000.
        game.Play(1.2f);
        Assert.Equal(("..", "#1000+"), (plain.Value, place.Value));

        game.Records.Set(place.DatabasePath, 7);
        game.Play(1);
        Assert.Equal(("7th", "#7"), (plain.Value, place.Value));

        // Both trackers follow one path, so destroying one shows that it stops listening while the
        // other goes on.
        plain.Destroy();
        game.Records.Set(place.DatabasePath, 8);
        game.Play(0.1f);
        Assert.Equal(("7th", "#8"), (plain.Value, place.Value));
    }
}
