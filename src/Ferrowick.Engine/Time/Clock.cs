namespace Ferrowick.Engine;

/// <summary>A time and all that is due on it. Waits, delayed calls and late destruction stand in this one line, so they come in the order of their due times.</summary>
public sealed class Clock
{
    readonly PriorityQueue<(Action Call, int Frame), (long Due, long Order)> line = new();
    readonly List<((Action, int), (long, long))> early = [];
    long now,
        moment,
        order; // whole microseconds: a hundred frames of 10 ms are one second, not almost
    int frame;

    public double Now => now / 1e6;
    public float Delta { get; private set; }

    /// <summary>Calls after that time. Without a time it is the next frame, never the one that asks.</summary>
    public void After(float seconds, Action call)
    {
        var time = Micro(seconds);
        line.Enqueue((call, time > 0 ? 0 : frame + 1), (moment + Math.Max(0, time), order++));
    }

    internal void Move(float seconds)
    {
        Delta = seconds;
        moment = now += Micro(seconds);
        frame++;
    }

    /// <summary>A long frame plays everything that fell due in it, also what was asked for on the way: rhythms do not depend on the frame rate.</summary>
    internal void Ring()
    {
        while (line.TryPeek(out var next, out var at) && at.Due <= now)
        {
            line.Dequeue();
            if (next.Frame > frame)
            {
                early.Add((next, at));
                continue;
            }
            moment = next.Frame > 0 ? now : at.Due; // a wait counts from when its call was due; one for the next frame is due in that frame
            World.Current.Try(next.Call);
        }
        foreach (var (next, at) in early)
            line.Enqueue(next, at);
        early.Clear();
        moment = now;
    }

    static long Micro(float seconds) => (long)Math.Round(seconds * 1e6);
}
