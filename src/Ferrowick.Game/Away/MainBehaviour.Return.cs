namespace Ferrowick;

/// <summary>The window was hidden or the machine slept, and the town stood still. Now it does at once what it would have done.</summary>
public sealed partial class MainBehaviour
{
    const float ShortestAbsence = 10;
    const int QuickMountsDivisor = 304;

    public void SimulateUnfocusTime(double passedTime)
    {
        if (!finishedSimulate || passedTime <= 0)
            return;
        if (rebirthing || fastAdvancing)
        {
            Start(Later(passedTime));
            return;
        }
        Lands.AdvancePortal(passedTime);
        if (passedTime <= ShortestAbsence)
            return;
        var finds = Lands.MaxReachedDayExpeditions.GetValueOrDefault(0) >= BagDay ? FindsIn(passedTime) : 0;
        var seconds = Math.Min(passedTime, TotalOfflineTime);
        FutureTravellerBehaviour.instance!.Waited(seconds);
        AddRubies(EarnAway(seconds), showEffect: false);
        UpdateUI();
        if (Story.AnyHistoryOrQuest(Battle.Day))
            return;
        if (MaxReachedDay >= FirstBattleDay)
            FightAway(seconds, finds);
        AgePotions(seconds);
    }

    /// <summary>A rebirth and what follows it come first: they decide on which day the battle stands.</summary>
    IEnumerator<Wait> Later(double passedTime)
    {
        yield return Wait.Until(() => !rebirthing && !fastAdvancing);
        SimulateUnfocusTime(passedTime);
    }

    void FightAway(double seconds, int finds)
    {
        var battle = new DaysAtOnce(Math.Min(seconds, TotalOfflineTimeBattle), QuickMountsDivisor);
        battle.Fight();
        for (var i = FindsOf(battle, finds); i > 0; i--)
            Calls.BagFound(Bag.AddAnItem(justReturn: false));
        horns += battle.horns;
        if (battle.day > battle.firstDay)
            Battle.GoOnAt(battle.day, battle.damage);
        else
            Battle.Wound(battle.damage);
    }
}
