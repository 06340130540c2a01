namespace Ferrowick;

/// <summary>Travel to another region. It begins with a rebirth in the region that is left; the progress there is kept.</summary>
public sealed partial class ExpeditionManager
{
    // Best days in the first region.
    const int KnownFrom = 200;
    public const int TravelFrom = 1000;

    const float SecondsToFirstVisitEffect = 2;

    /// <summary>The portal and the button of the regions are shown. Travelling has to wait until <see cref="CanTravel"/>.</summary>
    public bool KnowsOthers => MaxReachedDayExpeditions.GetValueOrDefault(0) >= KnownFrom;
    public bool CanTravel => MaxReachedDayExpeditions.GetValueOrDefault(0) >= TravelFrom;

    public bool HasSomethingToClaim
    {
        get
        {
            foreach (var region in expeditions)
                if (region.HasSomethingToClaim)
                    return true;
            return false;
        }
    }

    public void RebirthAndSetExpedition(int expeditionID)
    {
        if (!Hub.CanInteractWithButtons)
            Hub.Calls.RegionWarning("wait_for_rebirth_simulation");
        else if (expeditionID == CurrentExpedition)
            Hub.Calls.RegionWarning("youre_in_this_expedition");
        else
            Hub.ExpeditionRebirth(_ => Arrive(expeditionID));
    }

    void Arrive(int expeditionID)
    {
        ExpeditionInfoScreenManager.instance?.Close();
        ExpeditionScreenManager.instance?.Close();
        CurrentExpedition = expeditionID;
        if (!Hub.visitedExpeditions.Contains(expeditionID))
        {
            Hub.visitedExpeditions.Add(expeditionID);
            After(SecondsToFirstVisitEffect, ShowUnlockedUpgradesDelayed);
        }
        CurrentTimeToBattleBoss = 0;
        Hub.ResetCachedHeroCount();
        Hub.DelayedGeneralCheck();
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    /// <summary>The first visit to the forest or the snow adds a rebirth upgrade, which flies to its tab.</summary>
    void ShowUnlockedUpgradesDelayed()
    {
        Hub.Calls.Sound("claim_rubi2");
        if (CurrentExpedition != 0)
            Hub.Calls.WinEffect(CurrentExpedition == 1 ? "rebirth_up_11" : "rebirth_up_12", 1);
    }
}
