using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ferrowick.Bench;

/// <summary>
/// Prints one line for each measured thing: the median of many short rounds, beside the plain way to do the same.
/// The two take turns, so that a busy machine slows both.
/// </summary>
static class Measure
{
    const int Rounds = 51;

    public static void Line(string what, Action ours, Action? plain = null, string plainName = "plain")
    {
        var (mine, theirs) = (new double[Rounds], new double[Rounds]);
        Settle(ours);
        if (plain != null)
            Settle(plain);
        for (var i = 0; i < Rounds; i++)
        {
            mine[i] = Microseconds(ours);
            if (plain != null)
                theirs[i] = Microseconds(plain);
        }
        var (ourTime, plainTime) = (Median(mine), Median(theirs));
        Console.WriteLine(
            plain == null
                ? $"{what, -60} {ourTime, 10:0.0} µs"
                : $"{what, -60} {ourTime, 10:0.0} µs   {plainName} {plainTime, 10:0.0} µs   {ourTime / plainTime:0.00} times"
        );
    }

    /// <summary>The processor time that this thread has had so far. Only Linux tells it.</summary>
    public static TimeSpan? WorkOfThisThread()
    {
        const int ThreadClock = 3;
        return OperatingSystem.IsLinux() && ReadClock(ThreadClock, out var time) == 0
            ? TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromTicks(time.Nanoseconds / TimeSpan.NanosecondsPerTick)
            : null;
    }

    public static void PrintLongest(string what, IReadOnlyList<FrameCost> frames)
    {
        var clock = frames.Max(frame => frame.Clock).TotalMicroseconds;
        var work = frames.Max(frame => frame.Work)?.TotalMicroseconds;
        Console.WriteLine($"{what, -60} {clock, 10:0.0} µs   main thread at work {work, 10:0.0} µs");
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int ReadClock(int clock, out ClockTime time);

    readonly record struct ClockTime(long Seconds, long Nanoseconds);

    /// <summary>Runs the work until it is compiled for speed. The compiler does that only for busy code, and only in a pause.</summary>
    static void Settle(Action work)
    {
        for (var turn = 0; turn < 3; turn++)
        {
            var once = Stopwatch.StartNew();
            while (once.ElapsedMilliseconds < 50)
                work();
            Thread.Sleep(150);
        }
    }

    static double Microseconds(Action work)
    {
        var watch = Stopwatch.StartNew();
        var times = 0;
        do
        {
            work();
            times++;
        } while (watch.Elapsed.TotalMilliseconds < 2);
        return watch.Elapsed.TotalMicroseconds / times;
    }

    public static double Median(double[] rounds)
    {
        Array.Sort(rounds);
        return rounds[rounds.Length / 2];
    }
}
