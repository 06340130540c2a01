using System.Net;
using System.Net.Sockets;
using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>How a game chooses its cloud, and what the player is told about it.</summary>
public sealed class JoiningTests
{
    [Fact]
    public void A_server_is_remembered_until_local_is_chosen_but_a_file_or_a_wrong_address_is_not()
    {
        var folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
        const string Joined = "https://play.example/game/";
        (string? Wish, string? Server, string File, bool IsWrong)[] starts =
        [
            (null, null, "cloud.db", false),
            ("https://play.example/game", Joined, "cloud.db", false),
            ("shared.db", null, "shared.db", false),
            ("play.example:5080", null, "cloud.db", true),
            ("ftp://play.example", null, "cloud.db", true),
            ("192.0.2.1", null, "cloud.db", true),
            (null, Joined, "cloud.db", false),
            ("local", null, "cloud.db", false),
            (null, null, "cloud.db", false),
        ];
        foreach (var start in starts)
        {
            var device = new Device(folder);
            CloudChoice.Choose(device, start.Wish);
            device.Preferences.Save();
            var server = (CloudChoice.CloudOf(device) as RemoteCloud)?.Address.ToString();
            Assert.Equal(start, (start.Wish, server, Path.GetFileName(device.Cloud)!, CloudChoice.IsWrongAddress(device)));
        }
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData(null, "cloud.db")]
    [InlineData("htp://play.example", "cloud.db")]
    [InlineData("https://play.example/game", "https://play.example/game")]
    [InlineData("HTTPS://Play.Example:443/game/", "https://play.example/game")]
    public void What_is_remembered_of_a_cloud_is_found_again_however_its_address_is_typed(string? address, string name) =>
        Assert.Equal(name, CloudChoice.NameOf(new("folder") { Server = address }));

    [Fact]
    public void The_player_is_told_that_the_file_of_his_own_cloud_is_write_protected()
    {
        using var game = new GameFixture();
        game.Restart(() => OwnCloudTests.Protect(game.Device.Cloud!, true));
        game.Play(20);
        RestartTests.Tells("cloud_locked");

        // He closes it and tries the bar.
        MsgScreenManager.instance!.Close();
        game.Play(1);
        OnlineGate.ShowNoAnswer(again: () => { });
        RestartTests.Tells("cloud_locked");
    }

    [Fact]
    public void The_player_is_told_of_a_damaged_key_a_wrong_address_an_unencrypted_server_once_and_a_silent_server()
    {
        using var game = new GameFixture();
        game.Restart(() => File.WriteAllText(Path.Combine(game.Device.Folder!, Identity.FileName), "{"));
        Assert.True(Says("identity_broken"));

        game.Restart(() => game.Device.Server = "htp://play.example");
        Assert.True(Says("server_wrong_address"));

        game.Restart(() => game.Device.Server = "http://play.example:5080");
        Assert.True(Says("server_in_the_clear"));

        game.Restart(game.Line.Drop);
        Assert.Null(MsgScreenManager.instance);
        game.Play(5);
        Assert.True(Says("server_silent"));

        bool Says(string key) => MsgScreenManager.instance is { } dialog && Texts(dialog).Contains(game.World.Texts[key]);

        static IEnumerable<string> Texts(SceneObject top) => top is Text text ? [text.Value] : top.Children.SelectMany(Texts);
    }

    [Fact]
    public void A_silent_server_does_not_block_calls_and_is_joined_when_it_answers()
    {
        var mute = new TcpListener(IPAddress.Loopback, 0);
        mute.Start();
        var url = $"http://{mute.LocalEndpoint}";
        using var ann = new Client(RemoteCloud.At(url)!, waitsForLine: false);
        ann.Cloud.Patience = Timeout.InfiniteTimeSpan;
        Node? heard = null;
        ann.Data.Listen("000-WorldEvents", node => heard = node);
        Assert.Null(ann.Get("000-WorldEvents"));
        Assert.False(ann.Cloud.Answers);

        mute.Dispose();
        using var cloud = new CloudFixture(place: CloudPlace.ServerOnSqlite, settings: new() { Urls = url });
        ann.Until(() => heard is { Exists: true });
        Assert.True(ann.Cloud.Answers);
    }
}
