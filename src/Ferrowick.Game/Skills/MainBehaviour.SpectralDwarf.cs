namespace Ferrowick;

/// <summary>Ghosts of the dwarf stand at every building and every hero but the first, and each buys once a second what the rubies allow.</summary>
public sealed partial class MainBehaviour
{
    const int MostGhostLevels = 100; // at one strike
    const float Haunting = 2,
        Strike = 0.2f,
        Breath = 0.8f;

    IEnumerator<Wait> SpectralDwarf()
    {
        Calls.Sound(Arrives);
        yield return Wait.RealSeconds(Haunting);

        // By their places in the lists, because a building or a hero may take a new form meanwhile.
        int[] hauntedBuildings = [.. Enumerable.Range(1, buildingsList.Count - 1).Where(i => HasBuilding(buildingsList[i].originalName))];
        int[] hauntedHeroes = [.. Enumerable.Range(1, heroesList.Count - 1).Where(i => HasHero(heroesList[i].name))];
        Calls.GhostsCome();
        while (true)
        {
            Calls.GhostsStrike();
            yield return Wait.Seconds(Strike);
            if (CanInteractWithButtons)
                BuyRound(hauntedBuildings, hauntedHeroes);
            Calls.TownSound("botao_upar_construcao_e_herois_opcao1");
            yield return Wait.Seconds(Breath);
        }
    }

    /// <summary>Adds all levels first and counts the rates once.</summary>
    void BuyRound(int[] hauntedBuildings, int[] hauntedHeroes)
    {
        foreach (var place in hauntedBuildings)
            SpectralDwarfBuy(buildingsList[place]);
        foreach (var place in hauntedHeroes)
            SpectralDwarfBuy(heroesList[place]);
        ResetCachedHeroCount();
        RecalculateRates();
        UpdateUI(power: false);
        PossibilityCheck();
        UpgradesPossibilityCheck();
    }

    void SpectralDwarfBuy(Building building)
    {
        if (!HasBuilding(building.originalName) || BuildingCount(building) >= Lands.CurrentExpeditionSettings.constructionLevelLimit)
            return;
        var price = building.GetPrice(out var levels);
        if (rubiesCount < price)
            return;
        rubiesCount -= price;
        var isFirstLevel = BuildingCount(building) == 0;
        AddBuilding(building, levels, fromLoad: false, recalculate: false);
        Calls.GhostBoughtBuilding(building, isFirstLevel);
    }

    void SpectralDwarfBuy(Hero hero)
    {
        if (!HasHero(hero.name) || HeroCount(hero) >= Lands.CurrentExpeditionSettings.heroesLevelLimit)
            return;
        var price = hero.GetPrice(out var levels);
        if (rubiesCount < price)
            return;
        if (hero.name == "pescador")
            Offer("stolen_treasure_2");
        rubiesCount -= price;
        var isFirstLevel = HeroCount(hero) == 0;
        AddHero(hero, levels, fromLoad: false, recalculate: false);
        Calls.GhostBoughtHero(hero, isFirstLevel);
    }
}
