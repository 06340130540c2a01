namespace Ferrowick.Tests.Away;

public class ReturnTests
{
    /// <summary>A town with 1,000 rubies a second and one hero who deals 125 damage a second.</summary>
    static GameFixture Town(int day = 5)
    {
        var game = new GameFixture();
        game.Play(1.1f);
        Hub.AddBuilding(Hub.buildingsList[1], 100, false, true);
        Hub.AddHero(Hub.heroesList[0], 2000, fromLoad: false, recalculate: true);
        Battle.Day = day;
        return game;
    }

    [Fact]
    public void Debug()
    {
        using var game = Town();
        Hub.SimulateUnfocusTime(7200);
        Assert.Fail($"{Hub.GetTotalDamagerPerSecond()} {Hub.GetMediumAtkSpeed()} {Hub.HeroCount()} day {Battle.Day} {Hub.rubiesPerSecond} {string.Join(",", Enumerable.Range(0, 12).Select(d => Battle.GetBattlePhase(d)))}");
    }
}
