namespace Ferrowick;

/// <summary>
/// Buildings and heroes. Their levels are loaded by <c>MainBehaviour.Restore</c>. No entry is ever removed, so one that this build does not
/// know stays in the save.
/// </summary>
public sealed partial class SaveFile
{
    void TakeTown()
    {
        foreach (var (building, level) in Hub.allBuyedBuildings)
            buildings[building.originalName] = level;
        foreach (var (hero, level) in Hub.allBuyedHeroes)
            heroes[hero.name] = level;
        evolvedBuildings = Hub.evolvedBuildings;
        secretEvolvedBuildings = Hub.secretEvolvedBuildings;
        evolvedHeroes = Hub.evolvedHeroes;
        unlockedHeroes = [.. Hub.unlockedHeroes];
        mainHeroAlreadyGet1000 = Hub.mainHeroAlreadyGet1000;
        extraHeroesBaseStrenghtCP = Hub.extraHeroesBaseStrenghtCP;
        b_totalDamagePerSecond = Hub.totalDamagePerSecond;
    }

    void GiveTown()
    {
        Hub.evolvedBuildings = evolvedBuildings;
        Hub.secretEvolvedBuildings = secretEvolvedBuildings;
        Hub.evolvedHeroes = evolvedHeroes;
        Hub.unlockedHeroes = [.. unlockedHeroes];
        Hub.mainHeroAlreadyGet1000 = mainHeroAlreadyGet1000;
        Hub.extraHeroesBaseStrenghtCP = extraHeroesBaseStrenghtCP;
    }
}
