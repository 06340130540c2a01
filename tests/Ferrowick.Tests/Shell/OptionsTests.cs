using Ferrowick.Cloud;

namespace Ferrowick.Tests.Shell;

public class OptionsTests
{
    [Fact]
    public void What_is_chosen_holds_at_once_and_after_a_restart()
    {
        using var game = new GameFixture();
        List<string> sounds = [];
        game.Click("Options");
        game.Play(0.4f);
        Hub.Calls.Sound += sounds.Add;
        game.Click("Spanish");
        game.Click("SFXBtn");
        game.Click("EFFECTSBtn");
        Assert.Equal((Language.Es, false, false), (game.World.Texts.Language, Hub.sfxState, Hub.effectsState));
        Assert.Equal("El pico va en pantuflas.", game.World.Texts[((Text)game.Named("SFXText")).Key!]);
        Assert.Equal([Sfx.Press, Sfx.Press, Sfx.Press], sounds);

        game.Restart();
        Assert.Equal((Language.Es, 0, false), (game.World.Texts.Language, game.Device.Preferences.Get("SFX", 1), Hub.effectsState));
    }

    [Fact]
    public void A_game_in_Korean_is_read_in_English_on_a_machine_without_a_Korean_font_and_stays_in_Korean_elsewhere()
    {
        using var game = new GameFixture(from: new() { language = SystemLanguage.Korean });
        var (read, name) = Fonts.KoreanMissing is null ? (Language.Ko, "한국어") : (Language.En, "Korean");
        Assert.Equal(read, game.World.Texts.Language);
        game.Click("Options");
        game.Play(0.4f);
        Assert.Equal(name, ((Text)game.Named("Korean/Text")).Value);

        game.Restart();
        Assert.Equal(SystemLanguage.Korean, Hub.ChosenLanguage);
    }

    [Fact]
    public void Another_layout_opens_the_game_anew()
    {
        using var game = new GameFixture();
        Hub.rubiesCount = 77;
        game.Click("Options");
        game.Play(0.4f);
        game.Click("Landscape"); // the current layout: nothing happens
        game.Play(0.4f);
        Assert.False(game.World.Again);
        game.Click("Portrait");
        Assert.True(game.Until(() => game.World.Again, 1));
        game.Restart();
        Assert.Equal((false, 77), (MainCanvas.Wide, (int)Hub.rubiesCount));
    }

    [Fact]
    public void A_backup_can_be_made_once_a_minute()
    {
        using var game = new GameFixture();
        var now = new DateTime(2030, 1, 1);
        game.Device.Now = () => now;
        List<string> told = [];
        game.Click("Options");
        game.Play(0.4f);
        Hub.Calls.Warning += told.Add;
        game.Click("Save");
        Assert.True(game.Until(() => told.Count == 1, 1));
        game.Click("Save");
        now += TimeSpan.FromSeconds(61);
        game.Click("Save");
        game.Play(0.1f);
        game.Click("Close"); // a finished backup no longer keeps the screen open
        game.Play(0.6f);
        Assert.Equal(["save_here", "wait_to_save", "save_here"], told);
        Assert.Null(OptionsScreenManager.instance);
    }

    /// <summary>In the last case the cloud holds a game that has been played longer, and the player agrees to replace it.</summary>
    [Theory]
    [InlineData(true, true, true, 0, "cloud_save_success")]
    [InlineData(true, true, false, 0, "cloud_save_error")]
    [InlineData(true, false, true, 0, "save_only_in_cloud")]
    [InlineData(true, false, false, 0, "save_nowhere")]
    [InlineData(true, true, true, 9000, "save_beside_other", "cloud_save_success")]
    [InlineData(false, true, true, 0, "save_here")]
    [InlineData(false, true, false, 0, "save_here_error")]
    [InlineData(false, false, true, 0, "save_here_only_copy")]
    public void A_save_on_request_says_what_has_come_of_it(
        bool onServer,
        bool disk,
        bool cloud,
        int cloudsPlaytime,
        params string[] expected
    )
    {
        using var game = new GameFixture();
        if (onServer)
            game.Restart(() => game.Device.Server = "https://play.example");
        game.Play(0.5f);
        if (cloudsPlaytime > 0)
            game.Records.In(Databases.MultiplayerSettings).Set($"LastSavePlaytime/{game.Id}", cloudsPlaytime);
        if (!disk)
            Directory.CreateDirectory(Path.Combine(game.Device.Folder!, "save.next.dat"));
        game.Line.Fails = call => !cloud && call.Writes.Any(write => write.Path.EndsWith(".dat"));
        List<string> told = [];
        Hub.Calls.Warning += told.Add;

        game.Click("Options");
        game.Play(0.4f);
        game.Click("Save");
        game.Play(0.5f);
        for (var agreements = expected.Length > 1 ? 2 : 0; agreements > 0; agreements--)
        {
            MsgScreenManager.instance!.Yes();
            game.Play(0.5f);
        }

        Assert.Equal(expected, told);
    }

    [Fact]
    public void A_clock_that_is_set_back_does_not_hold_up_the_next_backup()
    {
        using var game = new GameFixture();
        var now = new DateTime(2030, 1, 1);
        game.Device.Now = () => now;
        List<string> told = [];
        Hub.Calls.Warning += told.Add;
        game.Click("Options");
        game.Play(0.4f);
        game.Click("Save");
        game.Play(0.4f);
        now = now.AddHours(-1);
        game.Click("Save");
        game.Play(0.4f);
        Assert.Equal(["save_here", "save_here"], told);
    }

    [Theory]
    [InlineData("https://example.org/room"), InlineData("")]
    public void A_community_visit_pays_what_it_shows_once_and_each_press_opens_its_link_or_says_that_it_has_none(string address)
    {
        using var game = new GameFixture();
        List<string> opened = [];
        game.Device.OpenLink = link =>
        {
            opened.Add(link.AbsoluteUri);
            return true;
        };
        void PressCommunity()
        {
            Hub.Links.Community = address;
            Hub.Calls.Warning += opened.Add;
            game.Click("Options");
            game.Play(0.4f);
            game.Click("DISCORD");
            game.Play(0.6f);
        }

        PressCommunity();
        Assert.Equal("+50", ((Text)game.Named("RewardValue")).Value);
        game.Click("ButtonRate");
        game.Click("ButtonRate");
        game.Play(1.1f);
        Assert.Null(TravellerScreenManager.instance);
        game.Restart();
        PressCommunity();

        Assert.Null(TravellerScreenManager.instance);
        Assert.Equal(50, Hub.gold);
        Assert.Equal(Enumerable.Repeat(address.Length > 0 ? address : "link_not_set", 2), opened);
    }

    [Theory]
    [InlineData(99, 0, false), InlineData(100, 2, true), InlineData(100, 3, false)]
    public void The_options_button_has_a_dot_from_day_100_until_every_link_was_followed(int day, int followed, bool dot)
    {
        using var game = new GameFixture();
        Battle.battleLocked = true;
        Lands.MaxReachedDayExpeditions[0] = day;
        Hub.followedCrossPromotions.UnionWith(Enum.GetValues<CrossPromotionScreenType>().Take(followed));
        game.Play(5.1f);
        Assert.Equal(dot, MainCanvas.instance!.topView.cityThings.optionsButton.alert.Active);
    }

    [Fact]
    public void Only_web_and_mail_addresses_get_a_button()
    {
        using var game = new GameFixture();
        Hub.Links.Privacy = "https://example.org/privacy";
        Hub.Links.Contact = "mailto:town@example.org";
        Hub.Links.Feedback = "file:///bin/sh";
        OptionsScreenManager.Show();

        string[] links = ["TermsOfUse", "Inquiry", "HelpUs", "Website"];
        Assert.Equal(["TermsOfUse", "Inquiry"], links.Where(name => game.Named("Links").Find(name) is not null));
    }

    [Fact]
    public void Without_the_cloud_the_save_button_waits()
    {
        using var game = new GameFixture();
        game.Line.Drop();
        List<string> told = [];
        Hub.Calls.Warning += told.Add;
        game.Click("Options");
        game.Play(0.4f);
        game.Click("Save");
        Assert.Equal("Icons/hourglass", ((Image)game.Named("Save/Icon")).Picture);
        Assert.Equal(["save_is_saving"], told);
    }

    [Fact]
    public void A_milestone_waits_for_the_sign_in_and_is_listed_after_a_restart()
    {
        using var game = new GameFixture();
        var milestone = Milestone.Rows.Single(row => row.Id == "achievement_10000_rubies");
        game.Device.SignedIn = () => false;
        Hub.rubiesCount = 10_000;
        Assert.False(milestone.Reached);

        game.Device.SignedIn = () => true;
        Hub.rubiesCount++;
        Hub.rubiesCount = 0;
        game.Restart();
        game.Click("Options");
        game.Play(0.4f);
        game.Click("PlatformAchievements");
        Assert.True(game.Named(milestone.Id).Find("Postmark")!.Active);
    }
}
