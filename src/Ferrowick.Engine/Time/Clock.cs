namespace Ferrowick.Engine;

/// <summary>
/// A time, and the calls that fall due on it. Routines and delayed calls share one queue, so they run in the order of their due times.
/// </summary>
public sealed class Clock
{
    readonly PriorityQueue<(Action Call, int Frame), (long Due, long Order)> queue = new();
    readonly List<((Action, int), (long, long))> forNextFrame = [];

    /// <summary>In whole microseconds, so that a hundred frames of 10 ms add up to exactly one second.</summary>
    long now;

    /// <summary>The time from which a new wait counts. During a call that is when the call was due, so rhythms do not drift.</summary>
    long moment;
    long order;
    int frame;

    public double Now => now / 1e6;
    public float Delta { get; private set; }

    /// <summary>Calls after that time. Zero seconds mean the next frame, never the current one.</summary>
    public void After(float seconds, Action call)
    {
        var time = Micro(seconds);
        queue.Enqueue((call, time > 0 ? 0 : frame + 1), (moment + Math.Max(0, time), order++));
    }

    internal void Move(float seconds)
    {
        Delta = seconds;
        moment = now += Micro(seconds);
        frame++;
    }

    /// <summary>Runs all calls that are due, also those that they schedule meanwhile. So rhythms do not depend on the frame rate.</summary>
    internal void Ring()
    {
        while (queue.TryPeek(out var next, out var at) && at.Due <= now)
        {
            queue.Dequeue();
            if (next.Frame > frame)
            {
                forNextFrame.Add((next, at));
                continue;
            }
            moment = next.Frame > 0 ? now : at.Due;
            World.Current.Try(next.Call);
        }
        foreach (var (next, at) in forNextFrame)
            queue.Enqueue(next, at);
        forNextFrame.Clear();
        moment = now;
    }

    static long Micro(float seconds) => (long)Math.Round(seconds * 1e6);
}
