namespace Ferrowick;

/// <summary>The fast advance: once between rebirths the mounts skip hours of income and battle, without the limits of an absence.</summary>
public sealed partial class MainBehaviour
{
    public bool HasMount => mountEvolves.Count > 0;

    /// <summary>
    /// It can be used once per rebirth, and at most once per period of rest. As long as the story waits for the player it would get nowhere.
    /// </summary>
    public bool OffersFastAdvance =>
        canUseFastSpeed && HasMount && lastRebirthUsedFastTravel != TotalRebirths && !Story.AnyHistoryOrQuest(Battle.Day);

    /// <summary>The seconds that all owned mounts together skip.</summary>
    public double TotalMountRebirthSimulate() =>
        allPlayerEffectiveItems
            .Select(effectiveItems.GetValueOrDefault)
            .Where(item => item?.slotType == ItemType.MOUNT)
            .Sum(mount => (int)mount!.GetAttr(Attr.REBIRTH_SIMULATION));

    /// <summary>The time until the fast advance can be used again. Null until the trusted time has arrived.</summary>
    public TimeSpan? FastAdvanceRest => fastTravelTime - TrustedNow - TimeToFastTravel * TotalStoreExtraTravelCooldownReduction;

    public void FastAdvance(bool doubleTime)
    {
        Calls.Sound("dia_noite_rebirth_fast");
        // Nothing is saved during the advance. A player who closes the game meanwhile gets this state, and may advance again.
        SaveGameManager.instance?.Save(uploadToCloud: true);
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
        try
        {
            Calls.DaysFlyBy();
            FutureTravellerBehaviour.instance!.Waited(seconds);
            var rubies = EarnAway(seconds);
            var battle = new DaysAtOnce(seconds);
            while (!battle.Fight(AttemptsPerFrame))
                yield return Wait.Frame;
            if (battle.secondsWithNewBag != null)
                FindBag();
            horns += battle.horns;
            if (battle.day > battle.firstDay)
                Battle.GoOnAt(battle.day, 0);
            AgePotions(seconds);
            AddRubies(rubies, showEffect: false);
            yield return Calls.DaysFlown(battle.day);
            if (!firstTimeTravelled)
                Calls.Unlocked(Novelty.MountUpgrade);
            firstTimeTravelled = true;
        }
        finally
        {
            fastAdvancing = false;
            CanInteractWithButtons = true;
            Battle.battleLocked = false;
        }
    }
}
