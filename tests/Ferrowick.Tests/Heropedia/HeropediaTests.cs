namespace Ferrowick.Tests.Heropedia;

public class HeropediaTests
{
    [Theory]
    [InlineData(0, "12.50% 2.00x 800 6 12.50% 7.50% 1.00% 5.00% 4.75% 0.00% 30-40")]
    [InlineData(900, "14.75% 2.00x 1500 9 14.75% 9.75% 5.50% 5.20% 7.00% 4.50% 75-85")]
    [InlineData(5000, "16.00% 2.00x 2300 20 16.00% 11.00% 8.00% 5.40% 8.25% 7.00% 100-110")]
    [InlineData(41000, "25.00% 2.00x 9300 140 25.00% 20.00% 25.75% 6.60% 17.25% 17.50% 322-333")]
    [InlineData(69000, "32.00% 2.00x 17700 240 32.00% 27.00% 33.00% 7.60% 24.25% 24.50% 537-547")]
    [InlineData(70000, "32.25% 2.00x 18050 240 32.25% 27.25% 33.25% 7.60% 24.50% 24.75% 545-555")]
    public void The_combat_power_picks_the_attributes_of_a_duellist(int power, string values)
    {
        var row = FighterTable.Row(power);
        Assert.Equal(
            (power, values),
            (FighterTable.Power(row), string.Join(' ', FighterTable.attrs.Keys.Select(attr => FighterTable.Text(attr, row))))
        );
    }

    [Fact]
    public void A_combat_power_between_two_rows_takes_the_lower() =>
        Assert.Equal(
            [0, 0, 100, 900, 1000, 1000, 70000, 70000],
            from power in (int[])[-5, 99, 100, 999, 1000, 1999, 70000, 250_000]
            select FighterTable.Power(FighterTable.Row(power))
        );

    [Fact]
    public void A_tap_on_a_biography_closes_it()
    {
        using var game = new GameFixture();
        HeroScreenManager.Show(Hub.Heroes["mago"]);
        game.Play(0.5f);
        game.TryClick("HeroDescription");
        Assert.True(HeroScreenManager.instance!.closing);
    }

    [Fact]
    public void Pages_turn_in_a_circle_and_the_row_of_the_own_combat_power_is_marked()
    {
        using var game = new GameFixture();
        HeropediaScreenManager.Show();
        game.Play(0.5f);
        game.Click("Previous");
        Assert.Equal("pets", Title());
        game.Click("Next");
        Assert.Equal("rankings", Title());
        var points = HeropediaScreenManager.instance!.Below<Text>().Select(text => text.Value).Where(text => text.StartsWith('+'));
        Assert.Equal(["+30", "+40", "+60", "+90", "+130", "+180", "+240", "+360"], points.Take(8));

        Hub.allPlayerEffectiveItems.AddRange(["ancient_dragon", "monarch"]);
        game.Click("Next");
        game.Click("Next");
        game.Play(0.1f);
        Assert.Equal("3,000", ((Text)game.Named("Own/Power")).Value);

        string Title() => ((Text)game.Named("HeropediaScreen/Base/Ribbon/Title")).Key!;
    }
}
