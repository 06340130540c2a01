using static Ferrowick.Tests.Strangers;

namespace Ferrowick.Tests;

/// <summary>The Secret Order: who gets in, who may write, and what two players see of each other.</summary>
public class OrderTests
{
    const string Body = "000-SecretChat/ChatBody";

    static GlobalChatManager Chat => GlobalChatManager.instance!;

    static void Allow(GameFixture game, string? allowance)
    {
        game.Records.Set($"000-SecretChat/Allowed/{game.Id}", allowance);
        game.Play(0.1f);
    }

    static void OpenTheOrder(GameFixture game)
    {
        game.Click("ChatButton");
        game.Play(0.5f);
        game.Click("SecretOrderTab");
    }

    static void Write(GameFixture game, string words)
    {
        game.Click("ChatInput");
        game.World.Input.Typed(words);
        game.World.Input.KeyDown(Key.Enter);
        game.Play(0.1f);
    }

    [EveryPlace]
    public void One_player_changes_his_hair_finds_a_rare_hero_and_writes_and_another_sees_all_three(CloudPlace place)
    {
        using var cloud = new CloudFixture(place: place);
        cloud.Records.Set("000-ChestLog/chest", "an earlier find");
        var bob = cloud.Join(Veteran("Bob", medal: 3), wide: false);
        var ann = cloud.Join(Veteran("Ann", medal: 4));
        cloud.Play(3);
        cloud.Keep();
        cloud.Play(3);
        Await(() => ann.Ask(Listens) && bob.Ask(Listens));

        NewCustomScreenManager.Show();
        Hub.Wear(LookTables.hairs[14]);
        Hub.Worn(CustomItemType.HAIR_STYLE).ProcessPurchase();
        NewCustomScreenManager.instance!.Close();
        cloud.Play(1);
        var annsLook = Hub.OwnRecipe;
        OpenTheOrder(ann);
        Write(ann, "Who has the cellar key");
        Hub.GuaranteedLegendaryZone = 1;
        Hub.OpenChest(ChestType.Legendary);

        bob.Enter();
        Await(() => bob.World.Below<ChestLogToast>().Any());
        Assert.Matches("Ann.* found .*hero", Words(bob.Named("LogTextEffect")).Single());
        Await(() => Chat.Lines(LogType.Global).Count > 0 && Chat.Lines(LogType.SecretOrder).Count > 0);
        cloud.Keep();
        Assert.Matches("Ann.* found .*hero", Chat.Lines(LogType.Global).Last().Text);
        OpenTheOrder(bob);
        Assert.Collection(
            Words(bob.Named("Lines")),
            sender => Assert.Contains("Ann: ", sender),
            words => Assert.Equal("Who has the cellar key", words)
        );
        LeaderboardManager.Show(0, isDayPontuation: false);
        bob.Play(1);
        var row = LeaderboardManager.instance!.List.socialItems.Single(row => row.pUid == ann.Id);
        Assert.Equal((14, annsLook), (row.player!.hair, row.player.Recipe(canBeMounted: false)));

        // A server's news takes real time to arrive, however fast the game is played.
        void Await(Func<bool> condition) => Assert.True(cloud.Until(condition, within: 120));
        static bool Listens() => FirebaseManager.instance!.SecretOrderTrackSucess;
    }

    [Theory, InlineData(2, false, false), InlineData(2, true, true), InlineData(3, false, true)]
    public void Joining_the_Secret_Order_needs_an_allowance_and_either_the_third_medal_or_its_key(int medal, bool hasKey, bool getsIn)
    {
        using var game = new GameFixture(from: Veteran("Ann", medal));
        Hub.globalOrderAcess = hasKey;
        Say(game.Records, Body, "", "Welcome");
        game.Play(3);
        Assert.False(Chat.OffersSecretOrder);
        Assert.Equal(getsIn, game.Records.Get($"000-SecretChat/Requests/{game.Id}").Text?.StartsWith("Ann Deseja participar") == true);

        Allow(game, "door;0;0");
        game.Play(2);
        Assert.Equal(getsIn, Chat.OffersSecretOrder);
        Assert.Equal(getsIn ? 1 : 0, Chat.Lines(LogType.SecretOrder).Count);

        game.Records.Set("000-WorldEvents/SecretOrderChatEnabled", "False");
        Assert.True(game.Until(() => !Chat.OffersSecretOrder, within: 1));
    }

    [Theory, InlineData("door;0;0"), InlineData(null)]
    public void A_letter_with_the_orders_key_works_at_once(string? allowance)
    {
        using var game = new GameFixture(from: Veteran("Ann"));
        Say(game.Records, Body, "", "Welcome");
        Allow(game, allowance);
        game.Play(3);
        Assert.True(new LetterReward("secret_order_acess;1").Grant());
        game.Play(2);
        Assert.Equal(allowance == null, game.Records.Get($"000-SecretChat/Requests/{game.Id}").Exists);
        Assert.Equal(allowance == null ? 0 : 1, Chat.Lines(LogType.SecretOrder).Count);
    }

    [Fact]
    public void A_second_message_within_five_seconds_waits_in_the_field()
    {
        using var game = new GameFixture(from: Veteran("Ann", medal: 3));
        Allow(game, "door;0;0");
        game.Play(5);
        OpenTheOrder(game);
        Write(game, "One");
        Write(game, "Two");
        Assert.Equal(["Seconds until your next message: 4"], Words(game.Named("WarningScreen")));
        Assert.Equal("Two", ((InputField)game.Named("ChatInput")).Value);

        game.Play(5);
        game.Click("Send");
        game.Play(0.1f);
        Assert.Equal(["One", "Two"], game.Records.Get(Body).Children.Select(line => line["message"].Text));
        Assert.Equal("<color=#f5b40e>[#1000+] </color><color=#00ddc1>Ann: </color>;3", game.Records.Get(Body).Children[0]["user"].Text);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_line_stays_in_the_field_until_the_chat_has_it(bool arrives)
    {
        using var game = new GameFixture(from: Veteran("Ann", medal: 3));
        Allow(game, "door;0;0");
        game.Play(12);
        OpenTheOrder(game);
        if (arrives)
            game.Line.LosesAnswer = call => call.Writes.Any(write => write.Path.Contains(Body));
        else
            game.Line.Silent = true;
        Write(game, "Cabbage");
        game.Click("Send");
        game.Play(1);
        Assert.Equal(arrives ? "" : "Cabbage", ((InputField)game.Named("ChatInput")).Value);
        game.Play(9.5f);
        Assert.Equal(arrives ? [] : ["Shaky connection"], game.World.Below<Toast>().SelectMany(Words));

        // Also somebody who has looked at the other chat meanwhile finds his line again, and can send it.
        game.Line.Silent = false;
        game.Click("GlobalTab");
        game.Click("SecretOrderTab");
        if (!arrives)
            game.Click("Send");
        game.Play(1);
        Assert.Equal("", ((InputField)game.Named("ChatInput")).Value);
        Assert.Equal(["Cabbage"], game.Records.Get(Body).Children.Select(line => line["message"].Text));
    }

    [Theory, InlineData("door;1;0"), InlineData("door;0;1"), InlineData(null)]
    public void A_muted_banned_or_removed_player_loses_the_tab_cannot_write_and_sees_no_line_twice_when_let_back_in(string? allowance)
    {
        using var game = new GameFixture(from: Veteran("Ann", medal: 3));
        Say(game.Records, Body, "", "Welcome");
        Allow(game, "door;0;0");
        game.Play(5);
        OpenTheOrder(game);
        Assert.True(Chat.SecretOrderChatEnabled);

        Allow(game, allowance);
        Assert.False(Chat.SecretOrderChatEnabled);
        if (allowance != null)
            game.Click("SecretOrderTab");
        Assert.False(Chat.SecretOrderChatEnabled);
        Assert.False(Chat.SendSecretChatMsg("Let me in"));
        Assert.True(game.Until(() => !FirebaseManager.instance!.SecretOrderTrackSucess, 21));

        Allow(game, "door;0;0");
        Assert.True(game.Until(() => FirebaseManager.instance!.SecretOrderTrackSucess, 11));
        game.Play(0.1f);
        Assert.Equal(["Welcome"], Chat.Lines(LogType.SecretOrder).Select(line => line.Text));
    }
}
