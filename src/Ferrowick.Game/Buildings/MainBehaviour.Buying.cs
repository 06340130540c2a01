namespace Ferrowick;

/// <summary>Buying buildings and adding levels to them.</summary>
public sealed partial class MainBehaviour
{
    public CostCurve Costs { get; } = new();

    /// <summary>Levels that one press buys, of buildings, heroes and rebirth upgrades alike.</summary>
    public int buyMultiplier
    {
        get;
        set
        {
            field = value;
            Calls.AllRows();
        }
    } = 1;

    /// <summary>The levels that buildings and heroes together have gained since the last rebirth.</summary>
    public int totalBuildingsHeroLevel => AllLevels - levelsAtStart;

    int AllLevels => allBuyedBuildings.Values.Sum() + allBuyedHeroes.Values.Sum();

    /// <summary>Those that a rebirth has left, or that a new game begins with. They are not saved: after a restart, all levels count.</summary>
    int levelsAtStart;

    public void TryBuyBuilding(Building building)
    {
        var level = BuildingCount(building);
        if (!AcceptPurchase(level, Lands.CurrentExpeditionSettings.constructionLevelLimit))
            return;
        var price = building.GetPrice(out var levels);
        if (!Pay(price))
            return;
        if (level == 0 && building != buildingsList[0] && !Sleeping)
            Calls.NewBuilding(building);
        AddBuilding(building, levels, fromLoad: false, recalculate: true);
        AfterPurchase();
    }

    /// <summary>
    /// Adds levels, bought or given. Levels from a save are not announced. A caller that adds to many buildings passes false for
    /// <paramref name="recalculate"/> and recalculates the rates once.
    /// </summary>
    public void AddBuilding(Building building, int buyCount, bool fromLoad, bool recalculate)
    {
        var level = BuildingCount(building);
        var tens = (level + buyCount) / 10 - level / 10;

        if (HasBuilding(building) && level == 0 && TotalRebirths == 0 && !rebirthingConstructionSpawn)
            Analytics.LogEvent($"comprou_construcao_{building.originalName}");
        allBuyedBuildings[building] = Math.Min(level + buyCount, Lands.CurrentExpeditionSettings.constructionLevelLimit);

        Calls.BuildingRow(building);
        if (fromLoad)
            return;
        Story.CountBoughtBuilding(building, buyCount);
        Calls.BuildingGrew(building, buyCount);
        if (rebirthingConstructionSpawn)
            return;
        if (tens > 0)
            Calls.BuildingTenth(building);
        if (allBuyedBuildings.Count >= buildings.Count && allBuyedBuildings.Values.All(l => l > 0))
            ReportAchievement("achievement_all_buildings");
        if (recalculate)
            RecalculateRates();
    }

    public void LoadBuilding(Building building, int quantity) => AddBuilding(building, quantity, fromLoad: true, recalculate: true);

    /// <summary>Offers a building for sale: it stands in the list at level 0.</summary>
    public void ShowBuildingPossibility(Building building)
    {
        allBuyedBuildings[building] = 0;
        Calls.BuildingRow(building);
    }

    // Steps that buildings and heroes share

    bool AcceptPurchase(int level, int limit) => level >= limit ? Refuse("max_level_reached") : AcceptPress();

    /// <summary>Accepts a press, or refuses it with a toast during the fast advance.</summary>
    public bool AcceptInteraction()
    {
        if (!CanInteractWithButtons)
            Calls.Warning("wait_for_rebirth_simulation");
        return CanInteractWithButtons;
    }

    /// <summary>Plays the sound of a buy button, or refuses the press during the fast advance.</summary>
    bool AcceptPress()
    {
        if (!AcceptInteraction())
            return false;
        Calls.Sound(Sfx.Press);
        return true;
    }

    bool Pay(BigInteger price)
    {
        if (rubiesCount < price)
            return Refuse("not_rubies");
        rubiesCount -= price;
        return true;
    }

    /// <summary>Shows a refusal and returns false. The reason is the key of a text, or the text itself.</summary>
    public bool Refuse(string reason)
    {
        Calls.Warning(reason);
        Calls.Sound(Sfx.Refused);
        return false;
    }

    void AfterPurchase()
    {
        UpdateUI();
        PossibilityCheck();
        UpgradesPossibilityCheck();
        Calls.Sound(Sfx.LevelUp);
    }
}
