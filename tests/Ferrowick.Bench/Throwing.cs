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
            var throws = Enumerable.Range(0, Throws).Select(_ => Throw(town.World)).ToList();
            var ordered = throws.OrderBy(frames => frames.Max(frame => frame.Clock)).ToList();
            Measure.PrintLongest("a throw holds the frame: 95 of 100 below", ordered[Throws * 95 / 100]);
            Measure.PrintLongest("the same: worst", [.. throws.SelectMany(frames => frames)]);
            Measure.PrintLongest("the same: the program's first throw", throws[0]);
        }
        Directory.Delete(folder, recursive: true);
    }

    static FrameCost[] Throw(World world)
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
        return [press, payment];
    }

    static FrameCost Frame(World world, Action? first = null) =>
        FrameCost.Of(() =>
        {
            first?.Invoke();
            world.Step(LateTown.Frame);
        });
}
