namespace Ferrowick.Tests.Shell;

public class FlightTests
{
    sealed class BlankScreen : Popup<BlankScreen>
    {
        public static void Show() => Open(new());

        BlankScreen()
            : base("Blank", "shop", 900, 900) { }
    }

    static TopView Top => MainCanvas.instance!.topView;

    static string Shown(string counter) => ((Text)MainCanvas.instance!.Find($"ScreenArea/TopView/{counter}")!).Value;

    [Theory]
    [InlineData(true, 20), InlineData(false, 10)]
    public void A_reward_is_owned_at_once_and_counted_as_it_lands(bool effects, int icons)
    {
        using var game = new GameFixture();
        Hub.effectsState = effects;
        List<string> sounds = [];
        Hub.Calls.Sound += sounds.Add;
        Hub.gold += 805;
        Hub.Calls.WinEffect("coin", 20);
        Assert.Equal(805, Hub.gold);
        game.Play(0.4f);
        Assert.Equal("0", Shown("CityThings/Coins/Value"));

        Assert.True(game.Until(() => Top.cityThings.coins.Flying < 805, 1));
        Assert.Equal(805 - 805 / icons, Top.cityThings.coins.Flying);
        game.Play(2);
        Assert.Equal((0, "805"), (Top.cityThings.coins.Flying, Shown("CityThings/Coins/Value")));
        Assert.Equal((icons, icons), (sounds.Count(s => s == "pop"), sounds.Count(s => s == "count")));
    }

    [Theory]
    [InlineData("flight"), InlineData("burst")]
    public void A_reward_is_seen_over_the_open_screen(string effect)
    {
        using var game = new GameFixture();
        BlankScreen.Show();
        game.Play(1);
        var parchment = game.Named("Base");
        var before = MiddleOfTheScreen(game);
        game.Play(0.3f);
        Assert.Equal(before, MiddleOfTheScreen(game));

        if (effect == "flight")
            Hub.Calls.WinEffect("coin", 20);
        else
            MainCanvas.instance!.Explosion(parchment, "Icons/coin");
        game.Play(0.3f);

        var changedPixels = MiddleOfTheScreen(game).Zip(before).Count(pair => pair.First != pair.Second);
        Assert.InRange(changedPixels, 1000, int.MaxValue);
    }

    /// <summary>A square that the blank screen's parchment covers whole, so that nothing below the screen can change it.</summary>
    static SkiaSharp.SKColor[] MiddleOfTheScreen(GameFixture game)
    {
        game.Look();
        using var picture = game.World.Stage.Picture();
        using var middle = picture.Subset(SkiaSharp.SKRectI.Create(760, 340, 400, 400));
        using var pixels = SkiaSharp.SKBitmap.FromImage(middle);
        return pixels.Pixels;
    }

    [Fact]
    public void Rubies_on_their_way_do_not_disturb_the_income()
    {
        using var game = new GameFixture();
        Hub.AddRubies(1000, showEffect: true);
        game.Play(0.2f);
        Assert.Equal("0", Shown("Rubies/Value"));
        Hub.AddRubies(50, showEffect: false);
        Hub.UpdateUI();
        game.Play(3);
        Assert.StartsWith("1.05", Shown("Rubies/Value"));
        Assert.Equal(0, Top.rubies.Flying);
    }

    [Fact]
    public void The_callback_of_a_flight_comes_even_if_nothing_flies()
    {
        using var game = new GameFixture();
        var ended = 0;
        foreach (var type in new[] { "star", "orb_epico", "rebirth_up_11", "meat", "nobody knows" })
            MainCanvas.instance!.ShowWinEffect(type, 3, () => ended++);
        Assert.Equal(1, ended);
        game.Play(4);
        Assert.Equal(5, ended);
    }

    [Fact]
    public void A_tab_hops_when_something_lands_on_it()
    {
        using var game = new GameFixture();
        var heroes = MainCanvas.instance!.tabs.all[(int)MainScreens.HEROIS];
        Hub.Calls.WinEffect("fragment_raro", 1);
        Assert.True(game.Until(() => heroes.Shift.Y > 5, within: 1));
    }

    [Fact]
    public void Counters_that_stand_still_follow_a_change_of_language()
    {
        using var game = new GameFixture();
        Hub.gold = 5_000_000_000;
        game.Play(0.5f);
        Assert.Equal("5.00B", Shown("CityThings/Coins/Value"));
        Hub.language = SystemLanguage.Spanish;
        game.Play(0.1f);
        Assert.EndsWith("MM", Shown("CityThings/Coins/Value"));
    }

    [Theory, InlineData(false, 0), InlineData(true, 1)]
    public void Tears_rise_at_the_fighter_once_the_rebirth_tab_is_open(bool open, int shown)
    {
        using var game = new GameFixture();
        Hub.unlockedRebirthMenu = open;
        Hub.Calls.Gained("lagrima", 7);
        game.Play(0.1f);
        Assert.Equal(shown, MainCanvas.instance!.effectArea.Children.Count(effect => effect.Name == "Gain"));
    }
}
