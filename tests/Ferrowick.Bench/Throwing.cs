using System.Diagnostics;

namespace Ferrowick.Bench;

/// <summary>How long a die's throw holds up a frame: the one of the press, or the one in which the prize is paid and saved.</summary>
static class Throwing
{
    const int Throws = 100;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("ferrowick-bench").FullName;
        using (var town = new LateTown(folder))
        {
            var longest = Enumerable.Range(0, Throws).Select(_ => Throw(town.World)).Order().ToList();
            Console.WriteLine($"{"a throw holds the frame: 95 of 100 below", -60} {longest[Throws * 95 / 100], 10:0.0} µs");
            Console.WriteLine($"{"the same: worst", -60} {longest[^1], 10:0.0} µs");
        }
        Directory.Delete(folder, recursive: true);
    }

    static double Throw(World world)
    {
        DiceScreenManager.Show(Dice.GOLD_D_DICE);
        world.Step(LateTown.Frame);
        var table = DiceScreenManager.instance!;
        var press = Frame(world, first: table.Below<Button>().Single(button => button.Name == "ThrowButton").Click);
        SpinWait.SpinUntil(() => !table.Busy);
        var payment = Frame(world);

        // Nothing that was won opens a screen of its own.
        Hub.waitingRewards.Clear();
        Hub.dieInHand = null;
        table.Destroy();
        return Math.Max(press, payment);
    }

    static double Frame(World world, Action? first = null)
    {
        var watch = Stopwatch.StartNew();
        first?.Invoke();
        world.Step(LateTown.Frame);
        return watch.Elapsed.TotalMicroseconds;
    }
}
