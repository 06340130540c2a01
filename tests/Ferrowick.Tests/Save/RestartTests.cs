namespace Ferrowick.Tests;

/// <summary>The player closes the game and comes back.</summary>
public class RestartTests
{
    [Fact]
    public void A_first_purchase_is_there_after_a_restart()
    {
        using var game = new GameFixture();
        Assert.True(game.Until(() =>
        {
            Hub.OnCookieClicked();
            if (Hub.rubiesCount >= 200) Hub.TryBuyBuilding(Hub.buildingsList[1]);
            return Hub.BuildingCount("javali") > 0;
        }, within: 60));
        var owned = Owned();
        game.Restart();
        Assert.Equal(owned, Owned());

        static string Owned() => $"""
            {Hub.rubiesCount} rubies, {Hub.touchCount} strikes, {Hub.totalRubiesProducted} ever, {Hub.DwarfHitValue()} a strike, {Hub.rubiesPerSecond} a second
            {string.Join(", ", Hub.allBuyedBuildings.Select(b => $"{b.Key.originalName} {b.Value}"))}
            {string.Join(", ", Hub.allBuyedHeroes.Select(h => $"{h.Key.name} {h.Value}"))}
            """;
    }
}
