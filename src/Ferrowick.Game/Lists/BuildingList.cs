namespace Ferrowick;

/// <summary>The buildings: a row for each that stands or is on offer. The dwarf is the first.</summary>
public sealed class BuildingList : RowList
{
    public BuildingList(ListArea area)
        : base(area)
    {
        area.Head(
            Counted("buildings_open", () => Hub.allBuyedBuildings.Values.Count(level => level > 0), Hub.buildings.Count),
            steps: true
        );
        Hub.Calls.BuildingRow += Row;
        Hub.Calls.BuildingGrew += (building, levels) => allBuildingItems[building.originalName].Grow(levels);
        Hub.Calls.BuildingTenth += building => allBuildingItems[building.originalName].ReachTenth();
        foreach (var building in Hub.allBuyedBuildings.Keys)
            Row(building);
    }

    public Dictionary<string, BuildingItem> allBuildingItems { get; } = [];

    void Row(Building building)
    {
        var key = building.originalName;
        if (allBuildingItems.TryGetValue(key, out var row))
            row.Build(building);
        else
            allBuildingItems[key] = Content.Add(new BuildingItem(building));
    }
}
