using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>Somebody has played before, but the cloud knows nothing of him: its file or his key is gone or damaged.</summary>
public class ForgottenPlayerTests
{
    const string Rank = "1480;C";
    const string CloudFile = "cloud.db";
    static readonly DateTime today = new(2030, 3, 10, 12, 0, 0);

    /// <summary>A duellist in the fourth season of his own cloud, which ends in five days.</summary>
    static GameFixture Duellist()
    {
        var game = new GameFixture(from: new() { maxReachedDay = 500, myPVPRankValues = Rank }, kept: true);
        game.Device.Now = () => today;
        game.Device.Preferences.Set("Season_4", 1);
        game.Device.Preferences.Set("Season_5", 1);
        game.Records.Set($"000-PVPTop/{game.Id}", Rank);
        game.Records.Set("000-Bar/Season/Season_4/EndTime", "15/3/2030");
        game.Records.Set("000-Bar/Season/CurrentSeason", "Season_4");
        game.Play(2);
        Assert.Equal((Rank, "Season_4"), (Hub.myPVPRankValues, Hub.DuelSeason));
        return game;
    }

    static string Read(GameFixture game, string path) => game.Records.Get(path).ToString();

    static void Damage(GameFixture game, string file, string? content)
    {
        var path = Path.Combine(game.Device.Folder!, file);
        File.Delete(path);
        if (content is not null)
            File.WriteAllText(path, content);
    }

    [Theory]
    [InlineData(CloudFile, null, "cloud_gone")]
    [InlineData(CloudFile, "", "cloud_gone")]
    [InlineData(CloudFile, "This file was damaged.", "cloud_broken")]
    [InlineData(Identity.FileName, null, "identity_gone")]
    [InlineData(Identity.FileName, "{", "identity_broken")]
    public void He_keeps_his_rank_and_his_season_and_is_told(string file, string? content, string told)
    {
        using var game = Duellist();
        game.Restart(() => Damage(game, file, content));
        game.Play(2);
        game.Keep();
        RestartTests.Tells(told);
        Assert.Equal((Rank, Rank, "Season_4"), (Hub.myPVPRankValues, Read(game, $"000-PVPTop/{game.Id}"), Hub.DuelSeason));
        Assert.Equal("15/3/2030", Read(game, "000-Bar/Season/Season_4/EndTime"));
        Assert.NotEmpty(Read(game, "000-Bar/Season/Season_4/RankRewards/C"));
        Assert.False(game.Records.Get("000-Bar/Season/Season_1").Exists && file == CloudFile);
        game.Play(30); // until the next save
        Assert.True(game.Records.In(Databases.Files).Get($"Saves/{game.Id}_backup.dat").Exists);
    }

    [Fact]
    public void A_season_that_ended_while_the_file_was_gone_gives_way_to_the_next()
    {
        using var game = Duellist();
        game.Restart(() =>
        {
            Damage(game, CloudFile, null);
            game.Device.Now = () => today.AddDays(7);
        });
        game.Keep();
        game.Play(7);
        game.Keep();
        game.Play(1);
        Assert.Equal(("Season_5", "12/4/2030"), (Hub.DuelSeason, Read(game, "000-Bar/Season/Season_5/EndTime")));
    }

    [Fact]
    public void A_first_start_that_ends_before_the_new_file_has_a_season_costs_none()
    {
        using var game = Duellist();
        game.Restart(() =>
        {
            Damage(game, CloudFile, null);
            using var begun = new SqliteStore(game.Device.Cloud);
            new Records(begun, () => today).Set("000-WorldEvents/ChatEnable", "true");
        });
        game.Play(2);
        RestartTests.Tells("cloud_gone");
        Assert.Equal((Rank, "Season_4"), (Hub.myPVPRankValues, Hub.DuelSeason));
    }

    /// <summary>Or whoever removed his key would stand on the ladder once more each time.</summary>
    [Fact]
    public void On_a_server_a_new_key_has_no_rank_but_at_home_the_player_has_his_own_again()
    {
        using var game = Duellist();
        game.Restart(() => game.Device.Server = "https://play.example");
        game.Play(1);
        Assert.Equal(Rank, Hub.myPVPRankValues);
        game.Restart(() => Damage(game, Identity.FileName, null));
        game.Play(1);
        RestartTests.Tells("identity_new_on_server");
        Assert.Equal(("0;F", ""), (Hub.myPVPRankValues, Read(game, $"000-PVPTop/{game.Id}")));

        game.Restart(() => game.Device.Server = null);
        game.Play(1);
        Assert.Equal((Rank, Rank), (Hub.myPVPRankValues, Read(game, $"000-PVPTop/{game.Id}")));
        Assert.Null(MsgScreenManager.instance);
    }

    [Fact]
    public void Whoever_removes_his_save_as_well_begins_anew_and_is_told_nothing_of_the_old_game()
    {
        using var game = Duellist();
        game.Restart(() =>
        {
            foreach (var file in Directory.GetFiles(game.Device.Folder!, "save*").Append(Path.Combine(game.Device.Folder!, CloudFile)))
                File.Delete(file);
        });
        game.Play(2);
        Assert.Equal(0, Hub.MaxReachedDay);
        Assert.Null(MsgScreenManager.instance);

        // Later the bar opens to him.
        game.Restart(() => new SaveStore(game.Device.Folder!).Write(SaveFormat.Pack(new() { playtime = 100, maxReachedDay = 500 })));
        game.Play(2);
        Assert.Equal("0;F", Hub.myPVPRankValues);
    }

    /// <summary>
    /// A save that was copied to a new machine brings its rank and season, also when the first start there was cut short. Whoever comes home
    /// from a server begins there.
    /// </summary>
    [Theory]
    [InlineData(null, Rank, "Season_12")]
    [InlineData("DeviceId", Rank, "Season_12")]
    [InlineData("LastSeason https://play.example", "0;F", "Season_1")]
    public void A_new_cloud_of_his_own_is_no_loss(string? remembered, string rank, string season)
    {
        var folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
        if (remembered is not null)
        {
            var preferences = new Device(folder).Preferences;
            preferences.Set(remembered, "Season_12;");
            preferences.Save();
        }
        new SaveStore(folder).Write(
            SaveFormat.Pack(
                new()
                {
                    playtime = 100,
                    maxReachedDay = 500,
                    myPVPRankValues = Rank,
                    claimedSeasonRewards = ["Season_9;E", "Season_12;E"],
                }
            )
        );
        var device = new Device(folder);
        device.Preferences.Set(HQScreenManager.Seen, 1);
        using var world = Game.Open(device, cloud: new TestLine(CloudChoice.CloudOf(device)));
        Assert.True(
            SpinWait.SpinUntil(() => Step() && PVPSeasonController.instance!.MyRank == rank && Hub.DuelSeason == season, Client.LongestWait)
        );
        Assert.Null(MsgScreenManager.instance);
        Assert.Empty(world.Errors);
        world.Closing!();
        Directory.Delete(folder, true);

        bool Step()
        {
            world.Step(0.02f);
            return true;
        }
    }

    /// <summary>He was at home before the bar opened to him, and then joined a server.</summary>
    [Fact]
    public void A_rank_that_was_won_on_a_server_stays_there()
    {
        using var game = new GameFixture(from: new() { maxReachedDay = 10 }, kept: true);
        game.Keep();
        game.Play(1);
        game.Restart(() => Go("https://play.example", Rank));
        game.Play(1);
        Assert.Equal(Rank, Hub.myPVPRankValues);
        game.Restart(() => Go(null, null));
        game.Play(1);
        Assert.Equal("0;F", Hub.myPVPRankValues);

        void Go(string? server, string? rank)
        {
            game.Device.Server = server;
            game.Records.Set($"000-PVPTop/{game.Id}", rank);
            new SaveStore(game.Device.Folder!).Write(
                SaveFormat.Pack(
                    new()
                    {
                        playtime = 100,
                        maxReachedDay = 500,
                        myPVPRankValues = rank is null ? Rank : "",
                    }
                )
            );
        }
    }
}
