namespace Ferrowick;

/// <summary>
/// How a traveller arrives, walks to and fro below his row and leaves. The routines run here and not on him, so that he walks on while his
/// list is hidden.
/// </summary>
public sealed partial class FutureTravellerBehaviour
{
    const float ArrivalSeconds = 1.5f;
    const float DepartureSeconds = 4;
    const float SecondsBetweenBeeps = 10;
    const int ShortestPause = 4;
    const int LongestPause = 9;

    static RandomSource Luck => World.Current.Device.Random;
    static Clock GameClock => World.Current.Game;

    IEnumerator<Wait> Comming(TravellerController traveller)
    {
        Start(MachineBeep(traveller));
        traveller.Arrive(left: Luck.Value >= 0.5f);
        for (var until = GameClock.Now + ArrivalSeconds; traveller.Stays && GameClock.Now < until; )
            yield return Wait.Frame;

        while (traveller.Stays)
        {
            traveller.GoTo(Luck.Value);
            while (traveller.Stays && traveller.Step(GameClock.Delta))
                yield return Wait.Frame;
            if (!traveller.Stays)
                break;
            traveller.Rest();
            for (var until = GameClock.Now + Luck.Range(ShortestPause, LongestPause + 1); traveller.Stays && GameClock.Now < until; )
                yield return Wait.Frame;
        }

        // He is destroyed together with his row, which can happen at any time.
        if (traveller.Destroyed)
            yield break;
        traveller.Leave(left: Luck.Value >= 0.5f);
        while (!traveller.Destroyed && traveller.Step(GameClock.Delta))
            yield return Wait.Frame;
        if (traveller.Destroyed)
            yield break;
        Sound("time_machine");
        traveller.Vanish();
        yield return Wait.Seconds(DepartureSeconds);
        traveller.Destroy();
    }

    static IEnumerator<Wait> MachineBeep(TravellerController traveller)
    {
        while (traveller.Stays)
        {
            Sound("time_machine_alert");
            yield return Wait.Seconds(SecondsBetweenBeeps);
        }
    }
}
