using System.Diagnostics;

namespace Ferrowick.Bench;

/// <summary>On a busy machine the clock also counts the waiting for a processor, and the main thread's own work does not.</summary>
readonly record struct FrameCost(TimeSpan Clock, TimeSpan? Work)
{
    public static FrameCost Of(Action frame)
    {
        var worked = Measure.WorkOfThisThread();
        var watch = Stopwatch.StartNew();
        frame();
        return new(watch.Elapsed, Measure.WorkOfThisThread() - worked);
    }
}
