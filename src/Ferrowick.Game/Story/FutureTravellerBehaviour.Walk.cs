namespace Ferrowick;

/// <summary>How a traveller comes, wanders over his row, and goes. It runs here and not on him: he walks on while his list is out of sight.</summary>
public sealed partial class FutureTravellerBehaviour
{
    const float Arrival = 1.5f,
        Departure = 4,
        Beep = 10;

    IEnumerator<Wait> Comming(TravellerController traveller)
    {
        Sound("time_machine_alert");
        var clock = World.Current.Game;
        var beep = World.Current.Game.Now + Beep;
        bool Alive()
        {
            if (traveller.Destroyed)
                return false;
            if (clock.Now >= beep)
            {
                Sound("time_machine_alert");
                beep = clock.Now + Beep;
            }
            return true;
        }

        traveller.Arrive(left: World.Current.Device.Random.Value >= 0.5f);
        for (var until = clock.Now + Arrival; clock.Now < until && !traveller.forceGoAway && Alive(); )
            yield return Wait.Frame;
        while (Alive() && !traveller.forceGoAway)
        {
            traveller.GoTo(World.Current.Device.Random.Value);
            while (Alive() && !traveller.forceGoAway && traveller.Step(clock.Delta))
                yield return Wait.Frame;
            if (traveller.Destroyed || traveller.forceGoAway)
                break;
            traveller.Rest();
            for (var until = clock.Now + World.Current.Device.Random.Range(4, 10); clock.Now < until && !traveller.forceGoAway && Alive(); )
                yield return Wait.Frame;
        }
        if (traveller.Destroyed)
            yield break;
        traveller.Leave(left: World.Current.Device.Random.Value >= 0.5f);
        while (!traveller.Destroyed && traveller.Step(clock.Delta))
            yield return Wait.Frame;
        if (traveller.Destroyed)
            yield break;
        Sound("time_machine");
        traveller.Vanish();
        yield return Wait.Seconds(Departure);
        traveller.Destroy();
    }
}
