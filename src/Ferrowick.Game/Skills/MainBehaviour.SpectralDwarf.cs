namespace Ferrowick;

/// <summary>Ghosts of the dwarf stand at every building and every hero but the first, and each buys once a second what the rubies allow. Newcomers are not announced one by one: they come too fast.</summary>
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
        while (true)
        {
            Calls.GhostsStrike();
            yield return Wait.Seconds(Strike);
            if (CanInteractWithButtons && BuyAll())
                Calls.Sound("botao_upar_construcao_e_herois_opcao1");
            yield return Wait.Seconds(Breath);
        }
    }

    /// <summary>Adds all levels first and counts the rates once.</summary>
    bool BuyAll()
    {
        var bought = 0;
        for (var i = 1; i < buildingsList.Count; i++)
            if (SpectralDwarfBuy(buildingsList[i]))
                bought++;
        for (var i = 1; i < heroesList.Count; i++)
            if (SpectralDwarfBuy(heroesList[i]))
                bought++;
        if (bought == 0)
            return false;
        ResetCachedHeroCount();
        RecalculateRates();
        UpdateUI(power: false);
        PossibilityCheck();
        UpgradesPossibilityCheck();
        return true;
    }

    bool SpectralDwarfBuy(Building building)
    {
        if (!HasBuilding(building.originalName) || BuildingCount(building) >= Lands.CurrentExpeditionSettings.constructionLevelLimit)
            return false;
        var price = building.GetPrice(out var levels);
        if (rubiesCount < price)
            return false;
        rubiesCount -= price;
        AddBuilding(building, levels, fromLoad: false, recalculate: false);
        return true;
    }

    bool SpectralDwarfBuy(Hero hero)
    {
        if (!HasHero(hero.name) || HeroCount(hero) >= Lands.CurrentExpeditionSettings.heroesLevelLimit)
            return false;
        var price = hero.GetPrice(out var levels);
        if (rubiesCount < price)
            return false;
        if (hero.name == "pescador")
            Offer("stolen_treasure_2");
        rubiesCount -= price;
        AddHero(hero, levels, fromLoad: false, recalculate: false);
        return true;
    }
}
