namespace Ferrowick.Tests.Shell;

public class HotkeyTests
{
    sealed class First : Popup<First> { public static void Show() => Open(new()); First() : base("First", "shop", 600, 400) { } }
    sealed class Second : Popup<Second> { public static void Show() => Open(new()); Second() : base("Second", "map", 600, 400) { } }

    [Fact]
    public void Escape_closes_one_screen_after_the_other_and_then_opens_the_options()
    {
        using var game = new GameFixture();
        var options = 0;
        MainCanvas.instance!.topView.optionsButton.Opens = () => options++;
        First.Show();
        Second.Show();
        game.Play(0.5f);
        void Escape() { game.World.Input.KeyDown(Key.Escape); game.Play(0.6f); }
        Escape();
        Assert.Equal((true, null), (First.instance is { closing: false }, Second.instance));
        Escape();
        Assert.Equal((null, 0), (First.instance, options));
        Escape();
        Assert.Equal(1, options);
    }
}
