namespace Ferrowick.Tests.Shell;

/// <summary>What the player sees and hears of pickaxes, berserk and ghosts.</summary>
public class MineTests
{
    readonly List<string> sounds = [];

    static IEnumerable<Floating> Numbers => MainCanvas.instance!.effectArea.Children.OfType<Floating>().Where(n => n.Name == "TouchValue");

    [Fact]
    public void A_conquered_pickaxe_stands_at_the_stone_and_shows_what_it_earns()
    {
        using var game = new GameFixture();
        var ring = game.Named("Pickaxes");
        Assert.DoesNotContain(ring.Children, pickaxe => pickaxe.Active);

        Hub.allBuyedLandUpgrades[Hub.magicPickaxes[2].uid] = 8;
        Hub.Calls.Sound += sounds.Add;
        Assert.True(game.Until(() => sounds.Contains("toque_na_tela_low"), 8));

        Assert.Equal("Pickaxe2", Assert.Single(ring.Children, pickaxe => pickaxe.Active).Name);
        Assert.Equal("+1", ((Text)Assert.Single(Numbers).Find("Value")!).Value);
    }

    [Fact]
    public void The_numbers_of_nine_pickaxes_do_not_overlap()
    {
        using var game = new GameFixture();
        foreach (var pickaxe in Hub.magicPickaxes)
            Hub.allBuyedLandUpgrades[pickaxe.uid] = LandUpgrade.Steps;
        Assert.True(game.Until(() => Numbers.Any(), 10));
        var most = 0;
        for (var i = 0; i < 50; i++)
        {
            game.Play(0.1f);
            var places = Numbers.Select(number => number.Position).ToList();
            most = Math.Max(most, places.Count);
            foreach (var (index, place) in places.Index())
                Assert.DoesNotContain(places.Skip(index + 1), other => Vector2.Distance(other, place) < 90);
        }
        Assert.InRange(most, 2, 9);
    }

    [Theory]
    [InlineData(true, 1), InlineData(true, 11_470), InlineData(true, 888_880), InlineData(false, 11_470)]
    public void The_numbers_of_quick_taps_keep_apart_and_hide_no_income(bool wide, int value)
    {
        using var game = new GameFixture(wide);
        var canvas = MainCanvas.instance!;
        var rock = MainCanvas.Middle(canvas.topView.cave.rock);
        foreach (var aside in (float[])[-100, 0, 100])
        {
            for (var tap = 0; tap < 5; tap++)
                canvas.ShowTouchEffect(rock + new Vector2(aside, 0), value);
            game.Play(0.01f); // a number that has given way is gone after the frame
            var numbers = Numbers.ToList();
            Assert.InRange(numbers.Count, 2, 3);
            foreach (var (index, number) in numbers.Index())
                Assert.All(numbers.Skip(index + 1), other => Assert.True(AreApart(number, other)));
            var board = canvas.topView.rubies;
            Assert.All(numbers, number => Assert.True(number.Position.Y + Floating.Rise < MainCanvas.Middle(board).Y - board.Height / 2));
        }

        static bool AreApart(Floating one, Floating other) =>
            Math.Abs(one.Position.X - other.Position.X) >= one.InkWidth || Math.Abs(one.Position.Y - other.Position.Y) >= 50;
    }

    [Fact]
    public void In_berserk_the_blows_are_heard_and_each_shows_its_own_value_in_a_place_of_its_own()
    {
        using var game = new GameFixture();
        Hub.Calls.Sound += sounds.Add;
        Hub.StartSkill(Skill.BERSERK);
        game.Play(4);

        Assert.Contains("dwarf_hit_low", sounds);
        Assert.All(Numbers, number => Assert.Equal("+1", ((Text)number.Find("Value")!).Value));
        Assert.InRange(Numbers.Count(), 2, 6);
        Assert.Distinct(Numbers.Select(number => number.Position));

        // Behind an open screen he goes on in silence.
        CreditScreenManager.Show();
        game.Play(0.5f);
        sounds.Clear();
        Assert.True(game.Until(() => MainCanvas.instance!.topView.cave.rock.Scale.X > 1, within: 1));
        Assert.Empty(sounds);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_ghosts_first_level_is_announced_unless_a_screen_is_open(bool screenOpen)
    {
        using var game = new GameFixture();
        if (screenOpen)
            CreditScreenManager.Show();
        Hub.rubiesCount = 1_000_000;
        Hub.Calls.Sound += sounds.Add;
        Hub.StartSkill(Skill.SPECTRAL_DWARF);
        Assert.True(game.Until(() => Hub.BuildingCount("javali") == 1, 3));

        Assert.Equal(!screenOpen, NewArrivalScreen.instance is not null);
        Assert.Equal(!screenOpen, sounds.Contains("dwarf_hit"));
    }
}
