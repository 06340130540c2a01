namespace Ferrowick;

/// <summary>The way to another land. It leads through a rebirth of the one that is left; what was reached there waits for the player.</summary>
public sealed partial class ExpeditionManager
{
    const int KnownFrom = 200,
        TravelFrom = 1000; // days of the first land

    /// <summary>There is talk of other lands. Going there needs a map.</summary>
    public bool KnowsOthers => MaxReachedDayExpeditions.GetValueOrDefault(0) >= KnownFrom;
    public bool CanTravel => MaxReachedDayExpeditions.GetValueOrDefault(0) >= TravelFrom;

    public bool HasSomethingToClaim
    {
        get
        {
            foreach (var land in expeditions)
                if (land.HasSomethingToClaim)
                    return true;
            return false;
        }
    }

    public void RebirthAndSetExpedition(int expeditionID)
    {
        if (!Hub.CanInteractWithButtons)
            Say("wait_for_rebirth_simulation");
        else if (expeditionID == CurrentExpedition)
            Say("youre_in_this_expedition");
        else
            Hub.ExpeditionRebirth(_ => Arrive(expeditionID));
    }

    static void Say(string key) => MainCanvas.ShowWarning(World.Current.Texts[key], Orders.OverLands);

    void Arrive(int expeditionID)
    {
        ExpeditionInfoScreenManager.instance?.Close();
        ExpeditionScreenManager.instance?.Close();
        CurrentExpedition = expeditionID;
        if (!Hub.visitedExpeditions.Contains(expeditionID))
        {
            Hub.visitedExpeditions.Add(expeditionID);
            After(2, ShowUnlockedUpgradesDelayed);
        }
        CurrentTimeToBattleBoss = 0;
        Hub.ResetCachedHeroCount();
        Hub.DelayedGeneralCheck();
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    /// <summary>Each land beyond the town knows an upgrade for tears that nobody at home has heard of.</summary>
    void ShowUnlockedUpgradesDelayed()
    {
        Hub.Calls.Sound("claim_rubi2");
        if (CurrentExpedition != 0)
            Hub.Calls.WinEffect(CurrentExpedition == 1 ? "rebirth_up_11" : "rebirth_up_12", 1);
    }
}
