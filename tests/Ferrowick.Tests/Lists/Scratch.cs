namespace Ferrowick.Tests.Lists;

public class Scratch
{
    [Fact]
    public void Look()
    {
        foreach (var wide in new[] { true, false })
        {
            using var game = new GameFixture(wide);
            game.Play(1.2f);
            game.Picture($"/tmp/lists/new-{wide}.png");
            Hub.rubiesCount = 5000000;
            Hub.unlockedHeroesMenu = true;
            Hub.PossibilityCheck();
            for (var i = 0; i < 5; i++) { Hub.AddBuilding(Hub.buildingsList[i], 12 * i + 3, false, true); Hub.PossibilityCheck(); }
            for (var i = 1; i < 10; i++) { Hub.AddHero(Hub.heroesList[i], 7 * i + 3, false, true); Hub.AddHero(Hub.heroesList[i], 7 * i + 3, false, true); Hub.PossibilityCheck(); }
            Hub.AddBuilding(Hub.buildingsList[3], 5000, false, true);
            game.Play(0.5f);
            game.Picture($"/tmp/lists/some-{wide}.png");
            game.Click("Tab1");
            game.Play(0.5f);
            game.Picture($"/tmp/lists/heroes-{wide}.png");
        }
    }
}
