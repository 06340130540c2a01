namespace Ferrowick.Bench;

/// <summary>
/// What a late game takes from the machine while nobody plays.
/// It counts time at work and resident memory, so other work on the machine changes the figures less than it would the clock.
/// </summary>
static class Idling
{
    const float Settling = 3;
    const float Watching = 6;
    const int DaysBetweenStarts = 30;
    const int Hours = 12;
    const int SecondsAnHour = 3600;

    /// <summary>Seconds of the game in one frame of the long play, and how many of those frames pass between two that are drawn.</summary>
    const float LongFrame = 0.25f;
    const int FramesUndrawn = 12;

    /// <summary>The share of one core on each screen, without the sound and without handing the picture to a screen.</summary>
    public static void OnEveryScreen(int width, int height)
    {
        InTown(WatchEveryScreen, width, height);

        void WatchEveryScreen(LateTown town)
        {
            town.Play(10 * Settling);
            while (!Battle.Cheering)
                town.Play(LateTown.Frame);
            Watch(town, $"{width}×{height}, nobody plays: the first victory");
            Console.WriteLine($"{$"{width}×{height}, nobody plays: memory, without a window", -60} {Resident(), 10} MB");
            foreach (var (name, open) in town.Screens)
            {
                open();
                town.Play(Settling);
                Watch(town, $"{width}×{height}, nobody plays: {name}");
                town.CloseScreens();
            }
        }
    }

    /// <summary>Twelve hours on the game's clock: the battle moves on, and in each hour every screen is opened once.</summary>
    public static void ForHours() =>
        InTown(town =>
        {
            town.World.Sounds.Prepare();
            var daysWon = 0;
            Hub.Calls.DayWon += () => daysWon++;
            for (var hour = 1; hour <= Hours; hour++)
            {
                // Each hour goes back to other early days, as after a rebirth, so that the heroes never get stuck.
                Battle.Day = 1 + DaysBetweenStarts * hour;
                foreach (var (_, open) in town.Screens)
                {
                    var due = town.World.Real.Now + (double)SecondsAnHour / town.Screens.Length;
                    open();
                    town.Play(Settling, LongFrame);
                    town.CloseScreens();
                    while (town.World.Real.Now < due)
                    {
                        for (var i = 0; i < FramesUndrawn; i++)
                            town.World.Step(LongFrame);
                        town.Play(LongFrame, LongFrame);
                    }
                }
                Console.WriteLine(
                    $"{$"memory after {hour} hours and {daysWon} days won", -60} {Resident(), 10} MB, at most {Highest()} MB"
                );
            }
        });

    static void Watch(LateTown town, string what)
    {
        var before = Environment.CpuUsage.TotalTime;
        town.Play(Watching);
        var share = (Environment.CpuUsage.TotalTime - before).TotalSeconds / Watching;
        Console.WriteLine($"{what, -60} {100 * share, 10:0.0} % of a core");
    }

    static void InTown(Action<LateTown> measure, int width = 1920, int height = 1080)
    {
        NativeHeap.KeepSmall();
        var folder = Directory.CreateTempSubdirectory("ferrowick-bench").FullName;
        using (var town = new LateTown(folder, width, height))
            measure(town);
        Directory.Delete(folder, recursive: true);
    }

    static long Resident() => Environment.WorkingSet >> 20;

    static long Highest()
    {
        using var self = System.Diagnostics.Process.GetCurrentProcess();
        return self.PeakWorkingSet64 >> 20;
    }
}
