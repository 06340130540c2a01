namespace Ferrowick;

/// <summary>After a rebirth the mounts run ahead: the town lives through hours in a moment, and all of them are paid and fought.</summary>
public sealed partial class MainBehaviour
{
    public bool HasMount => mountEvolves.Count > 0;

    /// <summary>Once a life, and once a day.</summary>
    public bool OffersFastAdvance => canUseFastSpeed && HasMount && lastRebirthUsedFastTravel != TotalRebirths;

    /// <summary>Seconds that all mounts together run ahead.</summary>
    public double TotalMountRebirthSimulate() =>
        allPlayerEffectiveItems
            .Select(effectiveItems.GetValueOrDefault)
            .Where(item => item?.slotType == ItemType.MOUNT)
            .Sum(mount => (int)mount!.GetAttr(Attr.REBIRTH_SIMULATION));

    public void ShowFastAdvanceScreen()
    {
        if (!CanInteractWithButtons)
        {
            Calls.Warning("wait_for_rebirth_simulation");
            return;
        }
        Calls.Sound(Sfx.Press);
        MsgScreenManager.Show(
            "fast_advance",
            "fast_advance_msg_desc",
            "",
            "no",
            "fast_advance_msg_desc2",
            rebirthInfo: true,
            tapToContinue: true,
            isFastSimulation: true
        );
    }

    /// <summary>How long until the mounts have rested, by the trusted time. Unknown until that has come.</summary>
    public TimeSpan? FastAdvanceRest => fastTravelTime - TrustedNow - TimeToFastTravel * TotalStoreExtraTravelCooldownReduction;

    public void FastAdvance(bool doubleTime)
    {
        Calls.Sound("dia_noite_rebirth_fast");
        SaveGameManager.instance?.Save(uploadToCloud: true); // the next one comes when the days are over; who leaves before that may run ahead again
        canUseFastSpeed = false;
        lastRebirthUsedFastTravel = TotalRebirths;
        var seconds = (doubleTime ? 2 : 1) * TotalMountRebirthSimulate();
        if (seconds > 0)
            Start(RebirthSimulate(seconds));
    }

    IEnumerator<Wait> RebirthSimulate(double seconds)
    {
        fastAdvancing = true;
        CanInteractWithButtons = false;
        Battle.battleLocked = true;
        var show = MainCanvas.instance!.topView.street.Add(new DaysFlyBy());
        try
        {
            FutureTravellerBehaviour.instance!.Waited(seconds);
            var rubies = EarnAway(seconds);
            var battle = new DaysAtOnce(seconds);
            while (!battle.Fight(DaysInAFrame))
                yield return Wait.Frame;
            if (battle.secondsWithNewBag != null)
                FindBag();
            horns += battle.horns;
            if (battle.day > battle.firstDay)
                Battle.GoOnAt(battle.day, 0);
            AgePotions(seconds);
            AddRubies(rubies, showEffect: false);
            show.Until(battle.day);
            yield return Wait.Until(() => show.Over);
            if (!firstTimeTravelled)
                Calls.Unlocked(Novelty.MountUpgrade);
            firstTimeTravelled = true;
        }
        finally
        {
            show.Destroy();
            fastAdvancing = false;
            CanInteractWithButtons = true;
            Battle.battleLocked = false;
        }
    }
}
