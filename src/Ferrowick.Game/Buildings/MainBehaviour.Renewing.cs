namespace Ferrowick;

/// <summary>Evolving a building: it takes its next form, and keeps its level and the effects of its upgrades.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>The next form that it could take, or none.</summary>
    public Building? NextForm(Building building) =>
        building.evolveLvl == 0 ? null : (IsSecondForm(building) ? buildingsLevel2 : buildingsLevel1)[building.originalName];

    public bool CanEvolve(Building building) =>
        building.evolveLvl > 0 && building.BuildingCount() >= building.evolveLvl && building.FitEvolveSpecialCondition();

    static bool IsSecondForm(Building building) => building.name != building.originalName;

    /// <summary>Returns whether the building has evolved.</summary>
    public bool TryEvolve(Building building)
    {
        Calls.Sound(Sfx.Press);
        if (!CanEvolve(building))
            return Refuse(IsSecondForm(building) ? WhatEvolvingNeeds(building) : "not_level");
        Evolve(building);
        return true;
    }

    /// <summary>The text that names the level, and the present if any, that the next form needs.</summary>
    public static string WhatEvolvingNeeds(Building building)
    {
        var texts = World.Current.Texts;
        var item = building.specialEvolveCondition.FirstOrDefault()?.Split(';')[^1];
        return item == null
            ? $"{texts["need_level"]} {building.evolveLvl}"
            : texts["secret_evolve_requeriment"]
                .Replace("item_name", texts["Viajante Futuro/" + item])
                .Replace("value", $"{building.evolveLvl}");
    }

    void Evolve(Building old)
    {
        Analytics.LogEvent($"evoluiu_construcao_{old.name}");
        (IsSecondForm(old) ? secretEvolvedBuildings : evolvedBuildings).Add(old.originalName);
        var next = Buildings[old.originalName];
        next.extraRubiPerSecond = old.extraRubiPerSecond;
        next.upgradeEffects.Clear();
        next.upgradeEffects.AddRange(old.upgradeEffects);

        allBuyedBuildings.Remove(old, out var level);
        allBuyedBuildings[next] = level;
        Calls.BuildingRow(next);
        ResetCachedHeroCount();

        ReportAchievement("achievement_evolve_building");
        ReportAllBuildingsEvolved();
    }

    void ReportAllBuildingsEvolved()
    {
        if (allBuyedBuildings.Count >= buildings.Count && allBuyedBuildings.Keys.All(IsSecondForm))
            ReportAchievement("achievement_evolve_all_buildings");
    }
}
