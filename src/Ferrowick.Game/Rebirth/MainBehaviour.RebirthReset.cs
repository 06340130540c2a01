namespace Ferrowick;

/// <summary>A rebirth resets levels and one-time upgrades. Hired heroes stay at level 1, and evolved forms and stars are kept.</summary>
public sealed partial class MainBehaviour
{
    void RebirthReset()
    {
        foreach (var skill in skillControllers)
            skill.ResetSkill();
        LoseUpgrades();
        foreach (var building in allBuyedBuildings.Keys)
            allBuyedBuildings[building] = building == buildingsList[0] ? 1 : 0;
        foreach (var hero in allBuyedHeroes.Keys)
            allBuyedHeroes[hero] = Math.Min(allBuyedHeroes[hero], 1);
        foreach (var form in (ReadOnlySpan<Dictionary<string, Building>>)[buildings, buildingsLevel1, buildingsLevel2])
        foreach (var building in form.Values)
            building.RebirthReset();
        foreach (var form in (ReadOnlySpan<Dictionary<string, Hero>>)[heroes, heroesLevel1, heroesLevel2, heroesLevel3])
        foreach (var hero in form.Values)
            hero.RebirthReset();
        levelsAtStart = AllLevels;

        rebirthingConstructionSpawn = true;
        try
        {
            foreach (var building in buildingsList)
                building.CheckRebirthStartBuilding();
        }
        finally
        {
            rebirthingConstructionSpawn = false;
        }
        ResetCachedHeroCount();
    }
}
