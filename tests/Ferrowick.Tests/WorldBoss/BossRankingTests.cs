/*
 * Fills the records with 150 ranked entries and puts the player at place 151, then reads the list
 * and his own place from the screen. The entries are written in one update after he has joined, so
 * the open screen has to pick them up as news.
 */
using static Ferrowick.Tests.BossFixture;

namespace Ferrowick.Tests;

public class BossRankingTests
{
    [Fact]
    public void The_list_has_the_first_101_places_without_placeholders_and_the_player_sees_his_own_beyond_them()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.GoTo(1);
        boss.Join(game);
        Assert.Equal("N/A", Read(game, "YourPosition/Value"));

        var room = new Dictionary<string, object?> { [$"{BossRoom.Positions}/{KeyOf(game)}"] = 151 };
        foreach (var place in Enumerable.Range(1, 150))
        {
            var key = place == 3 ? "fakefakefake;0" : $"a_{place};Somebody";
            room[$"{BossRoom.Positions}/{key}"] = place;
            room[$"{BossRoom.Players}/{key}"] = $"{1000 - place}";
            room[$"000-Social/a_{place}/Name"] = $"Player {place}";
        }
        boss.Records.Update(room);
        boss.Cloud.Play(1.5f);

        var rows = ((BossRanking)game.Named("Ranking")).List.socialItems;
        // Ranks count from 0, so 0 to 100 are the 101 places, and the placeholder at place 3 is
        // the missing rank 2. That leaves 100 rows.
        Assert.Equal(Enumerable.Range(0, 101).Where(rank => rank != 2), rows.Select(row => row.pRank));
        Assert.Equal("999", rows[0].Value);
        Assert.InRange(rows.Count(row => row.player is not null), 5, 12);
        Assert.Equal("#151", Read(game, "YourPosition/Value"));

        game.Click("Close");
        boss.Cloud.Play(1);
        // The key says "Somebody", so this name can only come from the social record, found by the
        // part before the semicolon.
        Assert.Equal("Player 1", Fight.KnownPlayers["a_1"].name);
    }
}
