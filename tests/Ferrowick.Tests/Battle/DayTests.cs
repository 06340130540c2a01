/*
 * Checks the rules that hang on a day's number: which days bring a boss, how many enemies come and
 * with how much life, which sprite they wear, and what tears a day pays. xUnit builds the class
 * anew for each case, so the world, hub and battle made by the field initializers, in that order,
 * are never shared. No time is played; the battle's methods are called directly.
 */
namespace Ferrowick.Tests;

public class DayTests
{
    readonly MainBehaviour hub = new World().AddHubWithoutScreen();
    readonly BattleBehaviour battle = World.Current.Add(new BattleBehaviour());

    [Theory]
    [InlineData(0, false, 3, "120")]
    [InlineData(10, true, 1, "720")]
    [InlineData(11, false, 4, "240")]
    [InlineData(15, false, 4, "1080")]
    [InlineData(30, true, 1, "19440")]
    [InlineData(99, false, 12, "278160")]
    [InlineData(100, true, 1, "1929600")]
    [InlineData(245, false, 27, "37726080")]
    [InlineData(999, false, 50, "82644503101440")]
    [InlineData(1000, true, 1, "503341645824000")]
    [InlineData(1001, false, 50, "167780548608000")]
    public void The_number_of_a_day_decides_its_boss_its_enemies_and_their_life(int day, bool boss, int enemies, string life)
    {
        var phase = battle.GetBattlePhase(day);
        Assert.Equal((boss, enemies, BigInteger.Parse(life)), (battle.IsBossDay(day), phase.totalEnemies, phase.totalLife));
    }

    [Fact]
    public void Every_thousand_days_the_enemies_begin_anew()
    {
        string Who(int day) => battle.GetEnemySprite(day).Split('/')[^1];
        Assert.Equal(
            ["rato marrom gigante", "rato marrom", "rato marrom", "guarda real", "rato marrom gigante"],
            new[] { 10, 245, 250, 1000, 1010 }.Select(Who)
        );
        Assert.False(battle.IsBossDay(2000));
        Assert.Equal(40, Enumerable.Range(0, 1001).Count(battle.IsBossDay));
    }

    [Fact]
    public void Tears_grow_from_day_to_day()
    {
        battle.currentDiff = 0;
        // Twenty-four payments of 1 and a twenty-fifth of 2 leave 24 + 2 = 26 in the hub's rebirth
        // sum.
        Assert.All(Enumerable.Range(0, 24), _ => Assert.Equal(1, battle.PayDayTears()));
        Assert.Equal((2, 26), (battle.PayDayTears(), hub.LagrimaWinOnRebirth));
    }
}
