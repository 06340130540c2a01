namespace Ferrowick;

/// <summary>
/// The spectral dwarf skill: a ghost stands at every building and hero but the first, and buys levels once a second if the rubies allow.
/// </summary>
public sealed partial class MainBehaviour
{
    /// <summary>The largest buy step while the ghosts are active.</summary>
    const int MostGhostLevels = 100;

    const float GhostOpeningSeconds = 2;
    const float GhostSwingSeconds = 0.2f;
    const float GhostPauseSeconds = 0.8f;

    IEnumerator<Wait> SpectralDwarf()
    {
        Calls.Sound(SkillStartSound);
        yield return Wait.RealSeconds(GhostOpeningSeconds);

        // By their places in the lists, because a building or a hero may take a new form meanwhile.
        int[] hauntedBuildings = [.. Enumerable.Range(1, buildingsList.Count - 1).Where(i => HasBuilding(buildingsList[i]))];
        int[] hauntedHeroes = [.. Enumerable.Range(1, heroesList.Count - 1).Where(i => HasHero(heroesList[i]))];
        Calls.GhostsCome();
        while (true)
        {
            Calls.GhostsStrike();
            yield return Wait.Seconds(GhostSwingSeconds);
            if (CanInteractWithButtons)
                BuyRound(hauntedBuildings, hauntedHeroes);
            Calls.TownSound(Sfx.LevelUp);
            yield return Wait.Seconds(GhostPauseSeconds);
        }
    }

    /// <summary>Makes all purchases first and recalculates the rates once, because a round can have more than eighty.</summary>
    void BuyRound(int[] hauntedBuildings, int[] hauntedHeroes)
    {
        foreach (var place in hauntedBuildings)
            SpectralDwarfBuy(buildingsList[place]);
        foreach (var place in hauntedHeroes)
            SpectralDwarfBuy(heroesList[place]);
        ResetCachedHeroCount();
        UpdateUI(power: false);
        PossibilityCheck();
        UpgradesPossibilityCheck();
    }

    void SpectralDwarfBuy(Building building)
    {
        if (!HasBuilding(building) || BuildingCount(building) >= Lands.CurrentExpeditionSettings.constructionLevelLimit)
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
        if (!HasHero(hero) || HeroCount(hero) >= Lands.CurrentExpeditionSettings.heroesLevelLimit)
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
