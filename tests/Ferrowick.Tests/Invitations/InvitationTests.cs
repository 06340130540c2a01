using Ferrowick.Tests.Mail;

namespace Ferrowick.Tests.Invitations;

public sealed class InvitationTests
{
    static FirebaseManager Manager => FirebaseManager.instance!;

    static void Open(GameFixture game, string button)
    {
        game.Click(button);
        game.Play(0.4f);
    }

    static void Count(GameFixture game, InviteEvent invitation, int friends)
    {
        game.Records.Set(invitation.CounterOf(game.Id), friends);
        Assert.True(game.Until(() => invitation.Count() == friends, within: 3));
    }

    [Fact]
    public void Two_friends_start_with_the_link_and_the_inviter_claims_his_coins()
    {
        using var cloud = new CloudFixture();
        var ann = cloud.Join();
        var copied = "";
        ann.Device.Share = text => (copied = text) != "";
        Open(ann, "Invitations");
        ann.Click("Foot/Invite");
        cloud.Play(0.1f);
        var link = copied.Split('\n')[^1];
        var counter = InviteEvent.AllYear.CounterOf(ann.Id);
        Assert.Equal($"ferrowick://play?referrer=ref_code=MAILBOX|{ann.Id}", Uri.UnescapeDataString(link));
        Assert.Equal(0, cloud.Records.Get(counter).Whole);

        var bob = cloud.Join(link: link);
        cloud.Join(link: Uri.UnescapeDataString(link).Replace("ref_code=", "ref_code%3D"));
        Assert.True(cloud.Until(() => ann.Ask(() => ann.Reads("TierA/Count")) == "2/2", within: 5));

        // Neither a second start with the link nor a second share changes the count.
        bob.Restart();
        ann.Click("Foot/Invite");
        cloud.Play(1);
        Assert.Equal(2, cloud.Records.Get(counter).Whole);
        Assert.True(ann.Named("Invitations").Find("Alert")!.Active);

        ann.Click("TierB");
        Assert.Equal(0, (int)Hub.gold);
        ann.Click("TierA");
        Assert.Equal((250, 250, true), ((int)Hub.gold, Hub.totalgold, InviteScreenManager.instance!.closing));
        Assert.False(ann.Named("Invitations").Find("Alert")!.Active);
        ann.Restart();
        Open(ann, "Invitations");
        ann.Click("TierA");
        Assert.Equal(250, (int)Hub.gold);
        Assert.True(ann.Named("Tooltip").Find("Check")!.Active);
    }

    [Theory]
    [InlineData("", "ferrowick://play", "direct")]
    [InlineData("", "ferrowick://play?cloud=http://elsewhere&referrer=ref_code%3DMAILBOX|a_7?referrer=x", "ref_code=MAILBOX|a_7")]
    [InlineData("direct (GPG PC)", "ferrowick://play?referrer=ref_code%3DHALLOWEEN|a_7", "ref_code=HALLOWEEN|a_7")]
    [InlineData("ref_code=MAILBOX|a_5", "ferrowick://play?referrer=ref_code%3DMAILBOX|a_7", "ref_code=MAILBOX|a_5")]
    public void The_first_link_becomes_the_referrer(string saved, string link, string expected)
    {
        using var game = new GameFixture(from: new() { installReferrer = saved }, link: link);
        Assert.Equal(expected, Hub.InstallReferrer.Replace(" (GPG PC)", ""));
    }

    [Theory]
    [InlineData("")]
    [InlineData("../../000-Codes")]
    [InlineData("somebody")]
    public void A_link_without_a_players_id_counts_for_nobody(string inviter)
    {
        using var game = new GameFixture(link: $"ferrowick://play?referrer=ref_code%3DMAILBOX|{inviter}");
        Assert.True(game.Until(() => game.Records.Get("Events/ConsoleUsers").Exists, within: 3));
        Assert.False(game.Records.Get("000-SeasonEvents").Exists);
    }

    [Fact]
    public void A_player_cannot_invite_himself()
    {
        using var game = new GameFixture();
        game.Device.LaunchLink = Hub.Links.WithReferrer($"MAILBOX|{game.Id}");

        // Without its statistics the cloud takes him for a new player.
        game.Restart(meanwhile: () => game.Records.Remove("Events"));
        Assert.True(game.Until(() => game.Records.Get("Events/ConsoleUsers").Exists, within: 3));
        Assert.Contains(game.Id, Hub.InstallReferrer);
        Assert.False(game.Records.Get("000-SeasonEvents").Exists);
    }

    [Theory]
    [InlineData("utm_source=google-play&utm_medium=organic", "Usuário Orgânico")]
    [InlineData("utm_source=google-play&utm_medium=cpc", "Usuário Pago ou de Campanha")]
    [InlineData("ref_code=XYZ", "Usuário Convidado")]
    [InlineData("", "Usuário Direto ou sem informações de campanha")]
    public void A_referrer_is_logged_by_its_origin(string referrer, string label) =>
        Assert.Equal(label, FirebaseManager.ClassifyReferrer(referrer));

    [Fact]
    public void The_feast_has_its_button_while_it_is_on_and_seven_friends_bring_the_costume()
    {
        using var game = new GameFixture(from: new() { alreadyChooseName = true });
        game.Records.Set("000-WorldEvents/Events/halloween", "True");
        Count(game, InviteEvent.Halloween, 9);
        game.Play(0.4f);
        Assert.True(game.Named("Feast").Find("Alert")!.Active);
        Open(game, "Feast");
        Assert.Equal("7/5", game.Reads("TierB/Count"));
        game.Click("TierC");
        Assert.Equal(("skeleton_wings", 1, false), (Hub.WingId, Hub.wing, Hub.alreadyChooseName));
        Assert.Contains("Hair_25", Hub.BuyedHairs);
        Assert.Equal([false, false, true], InviteEvent.Halloween.Tiers.Select(tier => tier.IsClaimed()));

        game.Records.Set("000-WorldEvents/Events/halloween", "False");
        Assert.True(game.Until(() => !MainCanvas.instance!.topView.cityThings.halloweenObj.Active, within: 2));
    }

    [Theory]
    [InlineData("Pack/Take", 3, 750, true)]
    [InlineData("TierC", 10, 0, false)]
    public void The_golden_wings_end_the_offer_and_as_a_pack_they_end_the_event(string button, int friends, int coins, bool othersClaimed)
    {
        using var game = new GameFixture();
        Count(game, InviteEvent.AllYear, friends);
        Open(game, "Invitations");
        var offer = game.Named("Pack");
        game.Click(button);
        game.Play(0.1f);
        Assert.Equal(("golden_wings", 3, 1), (Hub.WingId, Hub.wing, Hub.wingEvolves["golden_wings"]));
        Assert.Equal((coins, 10, false), ((int)Hub.gold, Manager.NormalEventInvitedFriends, offer.Active));
        Assert.Equal([othersClaimed, othersClaimed, true], InviteEvent.AllYear.Tiers.Select(tier => tier.IsClaimed()));
    }
}
