namespace Ferrowick;

/// <summary>The buildings: the records of all their forms, the form that each has now, and their levels.</summary>
public sealed partial class MainBehaviour
{
    // The first, second and third forms by key, in the order in which the buildings are offered.
    public Dictionary<string, Building> buildings { get; } = BuildingForms.Make(0);
    public Dictionary<string, Building> buildingsLevel1 { get; } = BuildingForms.Make(1);
    public Dictionary<string, Building> buildingsLevel2 { get; } = BuildingForms.Make(2);

    /// <summary>The level of each building that has a row, by the form that it has now. Level 0 means that it is on offer.</summary>
    public Dictionary<Building, int> allBuyedBuildings { get; } = [];

    public List<string> evolvedBuildings { get; set; } = [];
    public List<string> secretEvolvedBuildings { get; set; } = [];
    int evolvedBuildingsCount { get; set; } = -1;
    int secretEvolvedBuildingsCount = -1;

    /// <summary>Each building in the form that the player has now. The dwarf is the first.</summary>
    public Dictionary<string, Building> Buildings
    {
        get
        {
            if (evolvedBuildingsCount == evolvedBuildings.Count && secretEvolvedBuildingsCount == secretEvolvedBuildings.Count)
                return field;
            evolvedBuildingsCount = evolvedBuildings.Count;
            secretEvolvedBuildingsCount = secretEvolvedBuildings.Count;
            field.Clear();
            foreach (var key in buildings.Keys)
                field[key] = (
                    secretEvolvedBuildings.Contains(key) ? buildingsLevel2
                    : evolvedBuildings.Contains(key) ? buildingsLevel1
                    : buildings
                )[key];
            buildingsList = [.. field.Values];
            return field;
        }
    } = [];

    public IReadOnlyList<Building> buildingsList
    {
        get
        {
            // Reading Buildings brings this list up to date.
            _ = Buildings;
            return field;
        }
        private set;
    } = [];

    public Building GetBuilding(string originalName) => Buildings[originalName];

    public int BuildingCount(Building? building) => building == null ? 0 : allBuyedBuildings.GetValueOrDefault(building);

    public int BuildingCount(string? originalName) => originalName == null ? 0 : BuildingCount(Buildings.GetValueOrDefault(originalName));

    /// <summary>Whether it has a row, built or on offer.</summary>
    bool HasBuilding(Building building) => allBuyedBuildings.ContainsKey(building);

    public bool HasBuilding(string originalName) => Buildings.TryGetValue(originalName, out var building) && HasBuilding(building);
}
