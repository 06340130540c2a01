using Ferrowick.Cloud;

namespace Ferrowick.Tests.Services;

/// <summary>What the cloud must get reaches it once, however bad the line is.</summary>
public sealed class OutboxTests : IDisposable
{
    const string Inviter = "a_77";
    const string InviterCount = $"000-SeasonEvents/NonSeason/InviteFriendsEvent/{Inviter}";

    static readonly TimeSpan DiskPatience = TimeSpan.FromSeconds(30);

    readonly GameFixture game = new();

    static Outbox Unsent => FirebaseManager.instance!.outbox;

    string Score => $"000-PVPTop/{game.Id}";

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_waits_is_sent_when_the_line_is_back_also_after_a_restart_and_only_its_newest_value()
    {
        game.Records.Set(Score, "10;F");
        game.Line.Drop();
        Unsent.Set(Score, "40;F");
        Unsent.Set(Score, "70;E");
        Unsent.Set($"000-MailBoxIndividual/{game.Id}/old", null);
        game.Play(3);
        Assert.Equal("70;E", Unsent[Score]);

        // The preferences are read from the disk again, as after a crash. They are written there while the game plays on.
        var key = FirebaseManager.instance!.OwnPreference("Unsent");
        Assert.True(SpinWait.SpinUntil(() => OnDisk() == "70;E", DiskPatience));

        game.Restart();
        Assert.Equal("10;F", game.Records.Get(Score).Text);
        game.Line.Restore();
        Assert.True(game.Until(() => !Unsent.Holds(Score), within: 5));
        Assert.Equal("70;E", game.Records.Get(Score).Text);
        Assert.True(game.Until(() => !game.Device.Preferences.Has(key), within: 1));

        string? OnDisk()
        {
            var reread = new Preferences(Path.Combine(game.Device.Folder!, "preferences.json"));
            var outbox = new Outbox(reread, () => key, FirebaseManager.instance!.database, () => false) { MakeAnew = (_, text, _) => text };
            return outbox[Score];
        }
    }

    /// <summary>Two machines of a player may win against their like, so the same score in the cloud does not say that this one has arrived.</summary>
    [Fact]
    public void A_change_that_never_left_is_added_to_the_same_one_from_another_machine()
    {
        game.Records.Set(Score, "140;F");
        game.Line.Drop();
        Unsent.Change(Score, "140;F", "170;E");
        game.Restart(meanwhile: () => game.Records.Set(Score, "170;E"));
        game.Line.Restore();
        Assert.True(game.Until(() => game.Records.Get(Score).Text == "200;E", within: 5));
    }

    /// <summary>What waits may be made anew between the moment in which a duel reads the score and the one in which it is counted.</summary>
    [Fact]
    public void A_change_of_what_has_changed_meanwhile_loses_neither()
    {
        game.Records.Set(Score, "140;F");
        game.Line.Drop();
        Unsent.Change(Score, "140;F", "700;D");
        Unsent.Change(Score, "140;F", "170;E");
        Assert.Equal("730;D", Unsent[Score]);
        game.Line.Restore();
        Assert.True(game.Until(() => game.Records.Get(Score).Text == "730;D", within: 5));
    }

    [Fact]
    public void What_the_cloud_does_not_take_yet_waits_and_holds_up_nothing_else()
    {
        game.Line.Fails = call => call.Writes.Any(write => write.Path.Contains("000-SecretChat"));
        var request = $"000-SecretChat/Requests/{game.Id}";
        Unsent.Set(request, "may I?");
        Unsent.Set(Score, "40;F");
        Assert.True(game.Until(() => !Unsent.Holds(Score), within: 3));
        Assert.True(Unsent.Holds(request));
        game.Line.Fails = _ => false;
        Assert.True(game.Until(() => !Unsent.Holds(request), within: 3));
        Assert.Equal(("may I?", "40;F"), (game.Records.Get(request).Text, game.Records.Get(Score).Text));
    }

    [Theory, InlineData("with another key"), InlineData("on another server")]
    public void What_waits_is_kept_while_the_player_is_somebody_else(string how)
    {
        var key = Path.Combine(game.Device.Folder!, "identity.json");
        var score = Score;
        game.Line.Drop();
        Unsent.Set(score, "40;F");
        FirebaseManager.instance!.SendPVPScore(game.Id, "", playerAWin: true, extraScore: 0, _ => { });
        game.Restart(meanwhile: () =>
        {
            if (how == "with another key")
                File.Move(key, key + ".old");
            else
                game.Device.Server = "https://elsewhere";
        });
        game.Line.Restore();
        game.Play(5);
        Assert.False(game.Records.Get(score).Exists);

        game.Restart(meanwhile: () =>
        {
            if (how == "with another key")
                File.Move(key + ".old", key, overwrite: true);
            game.Device.Server = null;
        });
        Assert.True(game.Until(() => game.Records.Get(score).Text == "70;F", within: 10));
    }

    [Theory]
    [InlineData("cut before the first report")]
    [InlineData("cut after it")]
    [InlineData("every first answer is lost")]
    public void An_invited_friend_is_counted_once_whatever_the_line_does(string trouble)
    {
        HashSet<string> lost = [];
        game.Device.LaunchLink = Hub.Links.WithReferrer($"MAILBOX|{Inviter}");
        game.Restart(meanwhile: () =>
        {
            game.Records.Remove("Events"); // so the cloud takes him for a new player
            if (trouble == "every first answer is lost")
                game.Line.LosesAnswer = call => lost.Add($"{call}");
            else
                game.Line.Fails = call =>
                    trouble == "cut after it" ? call.Step == Step.Add : call.Writes.Any(write => write.Path.EndsWith("first_open"));
        });
        game.Play(5);
        game.Line.Fails = _ => false;
        game.Restart();
        game.Play(15);
        game.Restart();
        game.Play(15);

        Assert.Equal(1, game.Records.Get(InviterCount).Whole);
        Assert.True(game.Records.Get($"Events/General/{game.Id}/first_open").Exists);
    }
}
