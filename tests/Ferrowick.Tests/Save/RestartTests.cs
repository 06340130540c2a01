namespace Ferrowick.Tests;

/// <summary>The player closes the game and comes back.</summary>
public class RestartTests
{
    [Fact]
    public void A_first_purchase_is_there_after_a_restart()
    {
        using var game = new GameFixture();
        while (Hub.rubiesCount < 100)
        {
            Hub.OnCookieClicked();
            game.Play(0.2f);
        }
        Hub.TryBuyBuilding(Hub.buildingsList[0]);
        Hub.TryBuyBuilding(Hub.buildingsList[1]);
        var owned = Owned();
        Assert.True(Hub.BuildingCount("javali") == 1, owned);
        game.Restart();
        Assert.Equal(owned, Owned());

        static string Owned() => $"""
            {Hub.rubiesCount} rubies, {Hub.touchCount} strikes, {Hub.totalRubiesProducted} ever, {Hub.DwarfHitValue()} a strike, {Hub.rubiesPerSecond} a second
            {string.Join(", ", Hub.allBuyedBuildings.Select(b => $"{b.Key.originalName} {b.Value}"))}
            {string.Join(", ", Hub.allBuyedHeroes.Select(h => $"{h.Key.name} {h.Value}"))}
            """;
    }
}
