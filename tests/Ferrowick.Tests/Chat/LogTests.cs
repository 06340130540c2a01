using static Ferrowick.Tests.Strangers;

namespace Ferrowick.Tests;

/// <summary>The global log and the toast of rare finds: what the game writes there, and what it shows of it.</summary>
public class LogTests
{
    const string Log = "000-GlobalChat";
    const string Chest = "000-ChestLog/chest";
    const string Ranked = "<color=#f5b40e>[#1000+]</color>;";
    const string Named = "<color=#f5b40e>[#1000+] </color><color=#00ddc1>Ann </color>;";

    static GlobalChatManager Chat => GlobalChatManager.instance!;

    static (string?, string?)[] Written(GameFixture game)
    {
        game.Play(0.1f);
        var lines = game.Records.Get(Log).Children.Select(line => (line["user"].Text, line["message"].Text)).ToArray();
        game.Records.Remove(Log);
        return lines;
    }

    [Fact]
    public void The_notice_board_hangs_in_the_open_chat_until_there_is_news()
    {
        using var game = new GameFixture(from: Veteran("Ann"));
        game.Play(1);
        Chat.ToogleScreen();
        game.Play(0.5f);
        Assert.True(game.Named("NoticeBoard").Running);
        Chat.AddChatMsg(";", "message_allterritory_globallog;Ann;Ann");
        game.Play(0.1f);
        Assert.False(Chat.screen!.Below<SceneObject>().Single(thing => thing.Name == "NoticeBoard").Running);
    }

    [Fact]
    public void A_closing_chat_still_keeps_presses_from_what_lies_below()
    {
        using var game = new GameFixture(from: Veteran("Ann"));
        game.Play(1);
        Chat.ToogleScreen();
        game.Play(0.5f);
        game.Click("ChatScreen/Sheet/Screen/Close");
        game.Play(0.1f);
        game.World.Input.KeyDown(Key.Escape);
        Assert.False(game.TryClick("Stone"));
        game.Play(0.2f);
        Assert.Empty(MainCanvas.instance!.priotyScreens);
        game.Click("Stone");
    }

    [Fact]
    public void Deeds_are_written_with_their_senders_and_names()
    {
        using var game = new GameFixture(from: Veteran("A;n<n>"));
        game.Play(1);
        Hub.gold = 1_000_000;
        Hub.TryBuyMount(MainBehaviour.effectiveItems["ancient_dragon"]);
        Assert.Equal([(";", "message_buydragon_globallog;Ann;Ann")], Written(game));

        var ultraRare = Hub.heroes.Values.First(hero => hero.rarity == Rarity.ULTRA_RARO);
        Hub.WinHero(ultraRare.name);
        Written(game);
        Hub.AddFragments(Rarity.ULTRA_RARO, 10_000, showWinEffect: false, delayedEffect: false);
        Hub.Evolve(Hub.Heroes[ultraRare.name]);
        Assert.Equal([(Named, "player_evolve_just_now;1;2")], Written(game));

        Packs.Process("mountly_pack_2");
        Assert.Contains((Named, "PVPPets/globallog_primordialbuy;Ann;Ann"), Written(game));
    }

    [Fact]
    public void The_meteor_die_an_eaten_fruit_and_the_lost_sock_are_written_to_the_log()
    {
        using var game = new GameFixture(from: Veteran("Ann"));
        game.Play(1);
        Hub.WinFace(new("meteor_d_dice", "1"), times: 1);
        Assert.Equal([(Named, "meteor_d_dice_got;Ann;Ann")], Written(game));

        FruitOpenScreenManager.Show("PVP_DROP");
        game.Play(1.2f);
        Assert.Empty(Written(game));
        game.Click("FruitOpenScreenManager");
        Assert.Equal([(";", "player_got_devil_fruit;Ann;Ann")], Written(game));

        LandScreenManager.Show();
        var sock = (Button)game.Named("Sock");
        sock.Click();
        sock.Click();
        Assert.Equal([(";", "message_queenpantie_globallog;Ann;Ann")], Written(game));
    }

    [Fact]
    public void Only_the_rarest_pets_are_told_of_in_the_toast_and_in_the_log()
    {
        using var game = new GameFixture(from: Veteran("Ann"));
        game.Play(1);
        (Pet Pet, string? Prize, string? Message)[] cases =
        [
            (OfRarity(PetRarity.MITICO), null, null),
            (OfRarity(PetRarity.DIVINDADE), "PVPPets/globallog_petdivine", "Ann;player_got;PVPPets/globallog_petdivine"),
            (MainBehaviour.pets["Samurai"], "PVPPets/globallog_petprimordial", "PVPPets/globallog_petghostsamurai;Ann;Ann"),
            (OfRarity(PetRarity.ULTRA_SECRET), "<color=#FFFF00>?????</color>", "PVPPets/globallog_ultrasecreto;Ann;Ann"),
        ];
        foreach (var (pet, prize, message) in cases)
        {
            FirebaseManager.instance!.LogEgg(pet);
            Assert.Equal(message == null ? [] : [(Ranked, message)], Written(game));
            Assert.Equal(prize == null ? null : $"Ann;player_got;{prize}", game.Records.Get(Chest).Text);
        }

        game.Device.Version = "0.0";
        FirebaseManager.instance!.LogEgg(cases[1].Pet);
        Assert.Empty(Written(game));

        static Pet OfRarity(PetRarity rarity) => MainBehaviour.pets.Values.First(pet => pet.petRarity == rarity);
    }

    [Fact]
    public void A_taken_pack_is_logged_at_most_once_in_half_an_hour_also_across_a_restart()
    {
        using var game = new GameFixture(from: Veteran("Ann"));
        var start = DateTime.Now;
        foreach (var (minute, songs) in ((int, int)[])[(0, 1), (10, 0), (31, 1)])
        {
            game.Device.Now = () => start.AddMinutes(minute);
            game.Restart();
            game.Play(0.5f);
            Packs.Process("small_coins", taken: true);
            Assert.Equal(Enumerable.Repeat<(string?, string?)>((";", "purchase_bard_text;Ann;Ann"), songs), Written(game));
        }
    }

    [Fact]
    public void From_day_40_the_log_shows_the_last_ten_lines_until_the_operators_switch_it_off()
    {
        using var game = new GameFixture();
        foreach (var line in Enumerable.Range(1, 12))
            Say(game.Records, Log, ";", $"Line {line}");
        game.Play(3);
        Assert.Empty(Chat.Lines(LogType.Global));
        var list = MainCanvas.instance!.listAreas[0].list;
        var fullHeight = list.Height;

        Lands.MaxReachedDayExpeditions[0] = 40;
        game.Play(3);
        Say(game.Records, Log, ";", 5);
        Say(game.Records, Log, ";", "Line 13");
        game.Play(0.1f);
        Assert.Equal(["Line 13"], Words(game.Named("ChatButton")));
        Assert.Equal(fullHeight - ChatButton.StripHeight, list.Height);

        game.Click("ChatButton");
        game.Play(0.5f);
        Assert.Equal(Enumerable.Range(3, 11).Select(line => $"Line {line}"), Words(game.Named("Lines")));

        game.Records.Set("000-WorldEvents/ChatEnable", "False");
        game.Play(0.5f);
        Assert.Empty(MainCanvas.instance.priotyScreens);
        Assert.Equal(fullHeight, list.Height);
    }

    [Fact]
    public void After_a_change_of_language_the_old_lines_are_read_in_the_new_one()
    {
        using var game = new GameFixture(from: Veteran("Ann"));
        game.Play(3);
        Say(game.Records, Log, Ranked, "Bo;player_got;ur_hero");
        game.Play(0.1f);
        Assert.Contains("found", Words(game.Named("ChatButton")).Single());

        Hub.language = SystemLanguage.Spanish;
        game.Play(0.1f);
        Assert.Contains("encontró", Words(game.Named("ChatButton")).Single());
        game.Click("ChatButton");
        game.Play(0.5f);
        Assert.Contains("encontró", Words(game.Named("Lines")).Last());
    }

    [Fact]
    public void Finds_are_toasted_one_at_a_time_but_not_the_one_from_before_the_game_started()
    {
        using var game = new GameFixture();
        game.Play(1);
        Assert.Null(Find("Old;player_got;ur_hero"));
        Assert.Contains("Ann", Find("Ann;player_got;le_hero"));
        Assert.Contains("Ann", Find("<b>Bo"));
        Assert.Contains("Ann", Find("Cy;player_got;le_hero"));
        game.Play(4);
        Assert.Equal(ChatLine.Literal("<b>Bo"), Toast());
        game.Play(4);
        Assert.Null(Toast());

        string? Toast() => game.World.Below<ChestLogToast>().SelectMany(Words).SingleOrDefault();
        string? Find(string line)
        {
            game.Records.Set(Chest, line);
            game.Play(0.1f);
            return Toast();
        }
    }
}
