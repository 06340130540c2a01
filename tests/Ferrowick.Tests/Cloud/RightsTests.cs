using Ferrowick.Cloud;
using static Ferrowick.Tests.Client;

namespace Ferrowick.Tests;

/// <summary>What a player may do, and what a stranger tries.</summary>
public sealed class RightsTests(Clouds clouds) : CloudTest(clouds)
{
    const string BuyersChat = "000-SecretChat/ChatBody";

    [EveryPlace]
    public void A_player_may_write_his_own_records_but_not_those_of_others_or_of_the_operators(CloudPlace place)
    {
        var (ann, stranger) = Meet(place);
        (string Database, string Path, object? Value)[] own =
        [
            (Databases.Default, "000-Social/{id}/SkinData/hair", "red"),
            (Databases.Default, "000-CPList/{id}", 5),
            (Databases.Default, "000-PVPTop/{id}", "10;F"),
            (Databases.Main, "000-TopAll/{id}", 5),
            (Databases.Snow, "000-DayRankAll/{id}", 5),
            (Databases.MultiplayerSettings, "LastSavePlaytime/{id}", 1.5),
            (Databases.Files, "Saves/{id}.dat", new byte[] { 1 }),
            (Databases.Files, "Saves/{id}_backup.dat", new byte[] { 1 }),
            (Databases.Default, "000-WorldBossRoom/Players/{id};Ann", "120"),
            (Databases.Default, "000-WorldBossRoom/Positions/{id};Ann", 999999),
            (Databases.Default, "000-SecretChat/Requests/{id}", "please"),
            (Databases.Default, "000-MessagingTokens/{id}", "token"),
            (Databases.Default, "000-Purchases/{id}/k1", "pack"),
            (Databases.Default, "000-MailBoxIndividual/{id}/letter", null),
            (Databases.Default, "Events/General/{id}/first_open", "today"),
            (Databases.Default, "Events/Day/4-3-2026/Purchases/{id}/k1", "pack"),
            (Databases.Default, "Events/Country/PT/Ads/{id}", 2),
        ];
        foreach (var (database, pattern, value) in own)
        {
            var path = pattern.Replace("{id}", ann.Id);
            Assert.True(Writes(ann, database, path, value), pattern);
            Assert.False(Writes(stranger, database, path, value), pattern);

            // An id is matched as a whole, never as a beginning.
            Assert.False(Writes(ann, database, pattern.Replace("{id}", ann.Id + "1"), value), pattern);
        }

        (string Database, string Path, object? Value)[] never =
        [
            (Databases.Default, "000-Social", null),
            (Databases.Default, "000-WorldEvents/GlobalBoss", "False"),
            (Databases.Default, "000-Bar/Season/CurrentSeason", "Mine"),
            (Databases.Default, "000-MailBox/letter", "gold"),
            (Databases.Default, $"000-MailBoxIndividual/{ann.Id}/letter", "gold"),
            (Databases.Default, $"000-SecretChat/Allowed/{ann.Id}", "1;0;0"),
            (Databases.Default, "000-Codes/MINE", "gold;1000"),
            (Databases.Default, "000-Codes/THEIRS", null),
            (Databases.Main, $"000-TopAllPos/000-TopAllPos/{ann.Id}", 1),
            (Databases.Default, $"000-PVPTopPos/000-PVPTopPos/{ann.Id}", 1),
            (Databases.Default, $"000-WorldBossRoom/Positions/{ann.Id};Ann", 1),
            (Databases.Default, "000-WorldBossRoom/BossStarted", true),
            (Databases.Default, $"000-SeasonEvents/NonSeason/InviteFriendsEvent/{ann.Id}", 50),
            (Databases.Default, "000-GlobalChat/k1", Map(("message", "for ever"), ("timestamp", long.MaxValue))),
            (Databases.Default, "000-Users/Bob", stranger.Id),
            (Databases.Default, "ServerTime/device", 1),
            (Databases.Default, "Unnamed/place", 1),
            (Databases.Files, "Bosses/boss.png", new byte[] { 1 }),
            (Databases.Operators, "ConsoleCode", null),
        ];
        Assert.All(never, write => Assert.False(Writes(ann, write.Database, write.Path, write.Value)));

        static bool Writes(Client client, string database, string path, object? value) =>
            client.Await<bool>(answer => client.Cloud.Open(database).Set(path, value, answer));
    }

    [EveryPlace]
    public void A_stranger_neither_reads_nor_hears_what_is_private(CloudPlace place)
    {
        var (ann, stranger) = Meet(place);
        (string Database, string Path, bool AnnMay)[] closed =
        [
            (Databases.Default, $"000-MailBoxIndividual/{ann.Id}", true),
            (Databases.Default, $"000-Purchases/{ann.Id}", true),
            (Databases.Default, $"000-SecretChat/Allowed/{ann.Id}", true),
            (Databases.Default, $"000-SeasonEvents/Halloween/InviteFriendsEvent/{ann.Id}", true),
            (Databases.Default, $"Events/General/{ann.Id}", true),
            (Databases.MultiplayerSettings, $"LastSavePlaytime/{ann.Id}", true),
            (Databases.Files, $"Saves/{ann.Id}.dat", true),
            (Databases.Files, "Saves", false),
            (Databases.Default, "000-MailBoxIndividual", false),
            (Databases.Default, "000-Codes", false),
            (Databases.Default, "000-SecretChat", false),
            (Databases.Default, BuyersChat, false),
            (Databases.Default, "000-Users", false),
            (Databases.Default, "Events/ConsolePurchases", false),
            (Databases.Operators, "ConsoleCode", false),
        ];
        List<string> heard = [];
        foreach (var (database, path, annMay) in closed)
        {
            Assert.Equal((path, annMay), (path, ann.Await<Node?>(answer => ann.Cloud.Open(database).Get(path, answer)) != null));
            Assert.Null(stranger.Await<Node?>(answer => stranger.Cloud.Open(database).Get(path, answer)));
            stranger.Cloud.Open(database).Listen(path, _ => heard.Add(path));
        }
        stranger.Data.Listen("000-MailBox", _ => heard.Add("public"));
        stranger.Until(() => heard.Count > 0);
        Assert.Equal(["public"], heard);
    }

    [EveryPlace]
    public void Another_player_cannot_change_a_chat_line_or_forge_or_remove_a_presence_in_the_bar(CloudPlace place)
    {
        var (ann, stranger) = Meet(place);
        var line = $"000-GlobalChat/{ann.Data.Push("000-GlobalChat", ChatLine("hello"))}";
        Assert.True(ann.Get(line)!.Exists);
        Assert.False(stranger.Set(line, ChatLine("other words")));
        Assert.False(stranger.Set($"{line}/message", "other words"));
        Assert.False(stranger.Set(line, null));

        const string Hall = "000-Bar/PlayersOnBar";
        var here = Map(("UID", ann.Id), ("timestamp", ServerTime.Stamp));
        Assert.False(stranger.Push(Hall, here));
        var presence = $"{Hall}/{ann.Data.Push(Hall, here)}";
        Assert.True(ann.Get(presence)!.Exists);
        Assert.False(stranger.Set(presence, null));
        Assert.True(ann.Set(presence, null));
    }

    [EveryPlace]
    public void A_player_counts_as_invited_once_and_never_by_himself(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        var count = $"000-SeasonEvents/NonSeason/InviteFriendsEvent/{ann.Id}";
        Assert.Null(ann.Await<bool?>(answer => ann.Data.Create(count, 9, answer)));
        Assert.Equal([false, false, true, false], [Adds(ann, 1), Adds(bob, 2), Adds(bob, 1), Adds(bob, 1)]);
        Assert.Equal(1, ann.Get(count)!.Whole);

        bool Adds(Client client, long amount) => client.Await<bool>(answer => client.Data.Add(count, amount, answer));
    }

    [EveryPlace]
    public void The_buyers_chat_is_open_while_admitted_closed_to_writing_while_muted_and_silent_after_a_ban(CloudPlace place)
    {
        var (ann, bob) = Meet(place);
        Records.Remove(BuyersChat);
        List<string?> heard = [];
        bob.Data.ListenForNew(new(BuyersChat) { ByChild = "timestamp", Last = 10 }, line => heard.Add(line["message"].Text));
        Assert.False(ann.Push(BuyersChat, ChatLine("not admitted")));

        Allow(ann, "1;0;0");
        Allow(bob, "1;1;0");
        Assert.False(bob.Push(BuyersChat, ChatLine("muted")));
        Assert.True(ann.Push(BuyersChat, ChatLine("first")));
        bob.Until(() => heard.Count > 0);

        Allow(bob, "1;0;1");
        Assert.Null(bob.Get(BuyersChat));
        Assert.True(ann.Push(BuyersChat, ChatLine("behind his back")));
        Allow(bob, "2;0;1");
        Assert.Equal(["first"], heard);

        // Returns when the player has heard of the allowance, and therefore also of everything that was written before it.
        void Allow(Client client, string allowance)
        {
            string? known = null;
            var listener = client.Data.Listen($"000-SecretChat/Allowed/{client.Id}", node => known = node.Text);
            Records.Set($"000-SecretChat/Allowed/{client.Id}", allowance);
            client.Until(() => known == allowance);
            listener.Stop();
        }
    }

    [EveryPlace]
    public void The_consoles_code_opens_feeds_and_chat_and_wrong_codes_force_a_pause(CloudPlace place)
    {
        var (console, stranger) = Meet(place);
        Assert.False(console.ShowCode(""));
        ConsoleCode.Set(Records, "open sesame");
        Assert.True(console.ShowCode("open sesame"));
        Assert.NotNull(console.Get("Events/ConsoleUsers"));
        Assert.True(console.Push(BuyersChat, ChatLine("be nice")));
        Assert.False(console.Set("000-WorldEvents/GlobalBoss", "False"));

        Assert.Equal([false, false, false, null], new[] { "a", "b", "c", "open sesame" }.Select(stranger.ShowCode));
        Assert.Null(stranger.Get("Events/ConsoleUsers"));
        Cloud.Now += TimeSpan.FromSeconds(1);
        Assert.True(console.ShowCode("open sesame"));
    }
}
