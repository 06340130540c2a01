using System.Diagnostics;

namespace Ferrowick.Bench;

/// <summary>One line for each measured thing: the median of many short rounds, beside the plain way to do the same.</summary>
static class Measure
{
    public static void Line(string what, Action ours, Action? plain = null)
    {
        var mine = Microseconds(ours);
        Console.WriteLine(plain == null ? $"{what,-60} {mine,10:0.0} µs" : $"{what,-60} {mine,10:0.0} µs   plain {Microseconds(plain),10:0.0} µs");
    }

    static double Microseconds(Action work)
    {
        var once = Stopwatch.StartNew();
        while (once.ElapsedMilliseconds < 100) work();      // the compiler has settled
        var rounds = new double[51];
        for (var i = 0; i < rounds.Length; i++)
        {
            var watch = Stopwatch.StartNew();
            var times = 0;
            do { work(); times++; } while (watch.Elapsed.TotalMilliseconds < 2);
            rounds[i] = watch.Elapsed.TotalMicroseconds / times;
        }
        Array.Sort(rounds);
        return rounds[rounds.Length / 2];
    }
}
