namespace Ferrowick;

/// <summary>Buildings and heroes. Their levels come back when the town is built up again: see <c>MainBehaviour.Restore</c>.</summary>
public sealed partial class SaveFile
{
    void TakeTown()
    {
        foreach (var (building, level) in Hub.allBuyedBuildings) buildings[building.originalName] = level;
        TakeHeroes();
        evolvedBuildings = Hub.evolvedBuildings;
        secretEvolvedBuildings = Hub.secretEvolvedBuildings;
        evolvedHeroes = Hub.evolvedHeroes;
        unlockedHeroes = [.. Hub.unlockedHeroes];
        mainHeroAlreadyGet1000 = Hub.mainHeroAlreadyGet1000;
        extraHeroesBaseStrenghtCP = Hub.extraHeroesBaseStrenghtCP;
        b_totalDamagePerSecond = Hub.totalDamagePerSecond;
    }

    /// <summary>Nobody who was ever hired leaves, so a shorter list than the last one is a mistake and is not believed.</summary>
    void TakeHeroes()
    {
        var hired = Hub.Heroes.Where(hero => Hub.allBuyedHeroes.ContainsKey(hero.Value)).ToDictionary(hero => hero.Key, hero => Hub.HeroCount(hero.Value));
        if (hired.Count > 1 && hired.Count >= heroes.Count) heroes = hired;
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
