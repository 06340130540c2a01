namespace Ferrowick;

/// <summary>The return to a window that was hidden, or from the machine's sleep: the time that the town missed is simulated.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>An absence of this many seconds or fewer only brings the region boss's portal and the next use of a skill nearer.</summary>
    const float ShortAbsence = 10;

    const float SecondsToAskTimeOnReturn = 6;

    /// <summary>On a return the mounts' speed adds only about a third of the damage that it adds after a start.</summary>
    const int SpawnDivisorOnReturn = 304;

    /// <summary>Whether a return is still waiting to be simulated.</summary>
    public bool unfocusReturningTask { get; private set; }

    /// <summary>The seconds of that return.</summary>
    double unsimulatedSeconds;

    /// <summary>When the window was hidden, or null while it can be seen.</summary>
    DateTime? lastFocusTime;

    /// <summary>
    /// The moment up to which the town has been played or simulated. A save bears it as its date, so the next start pays the rest,
    /// however the game ends while its window is hidden or a return is still waiting. It is in universal time, because the player may
    /// open the save in another time zone.
    /// </summary>
    public DateTime PlayedUpTo => (lastFocusTime ?? World.Current.Device.Now()).ToUniversalTime().AddSeconds(-unsimulatedSeconds);

    /// <summary>The legendary chest for coming back has been given.</summary>
    public bool KingAwayPopup { get; set; }

    void Return(double secondsAway)
    {
        unsimulatedSeconds += Math.Max(0, secondsAway);
        if (!unfocusReturningTask)
            Start(UnfocusReturn());
    }

    IEnumerator<Wait> UnfocusReturn()
    {
        unfocusReturningTask = true;
        try
        {
            Calls.Returning(true);
            double clockLead = 0;
            yield return Wait.For(Start(MeasureClockLead(SecondsToAskTimeOnReturn, lead => clockLead = lead)));
            Calls.Returning(false);

            // A rebirth and a fast advance come first, because they decide on which day the battle goes on.
            while (rebirthing || fastAdvancing)
                yield return Wait.Frame;
            SimulateUnfocusTime(unsimulatedSeconds - clockLead);
        }
        finally
        {
            unsimulatedSeconds = 0;
            unfocusReturningTask = false;
        }
    }

    public void SimulateUnfocusTime(double passedTime)
    {
        if (passedTime <= 0)
            return;
        RestSkills((float)passedTime);
        Lands.AdvancePortal(passedTime);
        if (passedTime <= ShortAbsence)
            return;
        var finds = FindsWhileAway(passedTime);
        var seconds = Math.Min(passedTime, TotalOfflineTime);
        FutureTravellerBehaviour.instance!.Waited(seconds);
        AddRubies(EarnAway(seconds), showEffect: false);
        UpdateUI();
        if (Story.AnyHistoryOrQuest(Battle.Day))
            return;
        if (MaxReachedDay >= FirstSimulatedDay)
            FightAway(seconds, finds);
        AgePotions(seconds);
    }

    void FightAway(double seconds, int finds)
    {
        var battle = new DaysAtOnce(Math.Min(seconds, TotalOfflineTimeBattle), SpawnDivisorOnReturn);
        battle.Fight(attemptsNow: int.MaxValue);
        GiveFinds(FindsAfter(battle, finds));
        horns += battle.horns;
        if (battle.day > battle.firstDay)
            Battle.GoOnAt(battle.day, battle.damage);
        else
            Battle.Wound(battle.damage);
    }
}
