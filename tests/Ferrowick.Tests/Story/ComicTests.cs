namespace Ferrowick.Tests;

public class ComicTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void The_intro_comic_plays_at_the_first_start_only(bool skips)
    {
        using var game = new GameFixture(story: true, comic: true);
        Assert.NotNull(HQScreenManager.instance);
        if (skips)
            game.Click("Skip");
        Assert.True(game.Until(() => HQScreenManager.instance == null, skips ? 1 : 35));
        Assert.False(Hub.ComicShown);
        Assert.True(game.Until(() => DialogueScreenManager.instance != null, 2));
        game.Restart();
        Assert.Null(HQScreenManager.instance);
    }

    [Fact]
    public void A_paused_intro_comic_holds_its_panel_and_its_sounds_until_it_is_resumed()
    {
        using var game = new GameFixture(comic: true);
        var comic = HQScreenManager.instance!;
        game.Play(1);
        game.Click("HQScreen/Page/Pause");
        game.Play(10);
        Assert.Single(comic.Below<ComicPanel>(), panel => panel.Shown);
        Assert.Equal([true, true], comic.Below<AudioSource>().Select(source => source.Paused));

        game.Click("HQScreen/Page/Pause");
        game.Play(5);
        Assert.Equal(2, comic.Below<ComicPanel>().Count(panel => panel.Shown));
        Assert.DoesNotContain(comic.Below<AudioSource>(), source => source.Paused);
    }

    [Fact]
    public void Each_picture_of_the_intro_comic_has_its_own_sounds_however_fast_the_player_turns()
    {
        using var game = new GameFixture(comic: true);
        var effects = game.World.Sounds.Find("HQ SFX")!;
        effects.Make();
        game.World.Mixer.VolumeBGM = -80;
        game.Play(1);
        for (var taps = 0; taps < 3; taps++)
            game.Click("HQScreen");

        var alone = new Mixer();
        alone.Play(effects, volume: 0.4f, from: 15);
        Assert.Equal(Second(alone), Second(game.World.Mixer));

        static float[] Second(Mixer mixer)
        {
            // What was heard before fades out within the first hundredth.
            mixer.Read(new float[2 * 480]);
            var second = new float[2 * 48000];
            mixer.Read(second);
            Assert.Contains(second, sample => sample != 0);
            return second;
        }
    }

    [Fact]
    public void An_intro_comic_that_was_cut_short_by_quitting_is_not_shown_again()
    {
        using var game = new GameFixture(comic: true);
        game.Play(3);
        game.Restart();
        Assert.Null(HQScreenManager.instance);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Every_hero_has_a_page_of_his_own_whose_words_fit_in_every_language(bool wide)
    {
        using var game = new GameFixture(wide);
        foreach (var language in Enum.GetValues<Language>())
        {
            game.World.Texts.Language = language;
            Assert.All(Hub.heroesList.Where(hero => hero.name != "player"), CheckPage);
        }

        void CheckPage(Hero hero)
        {
            HQHistoryScreenManager.Show(locked: false, hero);
            var page = HQHistoryScreenManager.instance!;
            var cast = ComicCast.Of(hero);
            Assert.True(Cast.Recipes.Knows(cast.Figure) && Cast.Recipes.Knows(cast.Guest), hero.name);
            foreach (var text in page.Below<Text>())
            {
                var words = game.World.Texts.Find(text.Key!);
                Assert.False(
                    words is null || TextLayout.Make(words, text.Style, text.Width, text.Height).Shortened,
                    $"{text.Key}: {words}"
                );
            }
            page.Destroy();
        }
    }

    [Theory, InlineData(0, true), InlineData(3, false)]
    public void The_page_of_a_hero_opens_with_his_last_star(int stars, bool locked)
    {
        using var game = new GameFixture();
        Hub.LoadHero(Hub.Heroes["mago"], 1);
        Hub.EndOffer("stolen_treasure_4"); // or the first star would bring it up
        for (var i = 0; i < stars; i++)
            Hub.Evolve(Hub.Heroes["mago"]);
        StatsScreen.ShowStatScreen(Hub.Heroes["mago"]);
        game.Play(0.5f);
        game.Click("HQButton");
        game.Play(0.5f);
        Assert.Equal(locked, HQHistoryScreenManager.instance!.Below<Image>().Any(part => part.Name == "Lock"));
        var captions = HQHistoryScreenManager.instance.Below<Text>().Count(text => text.Key?.StartsWith("Comics/mago_") == true);
        Assert.Equal(locked ? 0 : 4, captions);
        game.Click("HQHistoryScreen/Base/Close");
        game.Play(0.6f);
        Assert.Null(HQHistoryScreenManager.instance);
    }
}
