/*
 * Fills a game with every building and hero at 1000 and times a frame at rest, then under each of
 * two skills. After each of these it also times stepping and drawing together. The skills run one
 * after the other in the same world, so each result depends on the state the steps before it left.
 */
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>The two skills that work hardest, in a town that owns everything: twenty blows a second, and eighty purchases.</summary>
static class Skills
{
    public static void Run()
    {
        var world = Game.Open(new Device { Cache = null });
        // The loading screen must be gone before the town is filled.
        while (LoadingScreenManager.instance != null)
            world.Step(1 / 60f);
        foreach (var building in Hub.Buildings.Values.ToList())
            Hub.LoadBuilding(building, 1000);
        foreach (var hero in Hub.Heroes.Values.ToList())
            Hub.LoadHero(hero, 1000);
        Hub.rubiesCount = BigInteger.Pow(10, 400);
        // Two seconds of frames let the filled town settle before the first measurement.
        for (var i = 0; i < 120; i++)
            world.Step(1 / 60f);

        Measure.Line("a frame with everything owned", () => world.Step(1 / 60f));
        Drawn();
        Hub.StartSkill(Skill.BERSERK);
        for (var i = 0; i < 180; i++)
            world.Step(1 / 60f);
        Measure.Line("the same while the dwarf rages", () => world.Step(1 / 60f));
        Frames("  the slowest of them", world);
        Drawn();
        // Ended here, so that the second skill is measured without the first.
        Hub.EndSkill(Skill.BERSERK);

        Hub.StartSkill(Skill.SPECTRAL_DWARF);
        for (var i = 0; i < 180; i++)
            world.Step(1 / 60f);
        Measure.Line("the same while ghosts buy", () => world.Step(1 / 60f));
        Frames("  the slowest of them: 84 purchases", world);
        Drawn();

        void Drawn()
        {
            using var surface = SKSurface.Create(new SKImageInfo(1280, 720));
            world.Stage.Draw(surface.Canvas);
            world.Pictures.Finish();
            // Waits until no figure is left to prepare, so that this work does not fall into the
            // measured frames.
            while (Figures.instance!.Waiting > 0)
                Thread.Sleep(10);
            Measure.Line(
                "  and to draw it",
                () =>
                {
                    // The step is part of the measured time, so the cost of drawing alone is this
                    // result less that of the frame before it.
                    world.Step(1 / 60f);
                    world.Stage.Draw(surface.Canvas);
                }
            );
        }
    }

    /// <summary>One frame in sixty does the work of a whole round, and a median would hide it.</summary>
    static void Frames(string what, World world)
    {
        List<double> slowest = [];
        for (var second = 0; second < 15; second++)
        {
            var worst = 0.0;
            for (var frame = 0; frame < 60; frame++)
            {
                var watch = System.Diagnostics.Stopwatch.StartNew();
                world.Step(1 / 60f);
                worst = Math.Max(worst, watch.Elapsed.TotalMicroseconds);
            }
            slowest.Add(worst);
        }
        // Of the 15 worst frames, one for each second, index 7 is the middle one, so a single
        // hiccup does not decide the result.
        slowest.Sort();
        Console.WriteLine($"{what, -60} {slowest[slowest.Count / 2], 10:0.0} µs");
    }
}
