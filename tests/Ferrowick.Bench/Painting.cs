/*
 * Opens a game with all buildings and heroes at a high level, plays until its pictures are ready,
 * and reports the cost of its frames. Report times single frames and counts garbage and drawn
 * frames, first for the rules, then with drawing, then with icons in flight. At the end the
 * stage's drawing is recorded once and replayed, which shows what Skia needs without the stage's
 * own work.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>
/// The main screen of a town that owns everything: what a frame costs, what it leaves to the garbage collector, and how much of the drawing
/// is Skia's own.
/// </summary>
static class Painting
{
    const int Frames = 600;
    const float Frame = 1 / 60f;

    public static void Run()
    {
        var world = Game.Open(new(), true, 1920, 1080);
        // Time stands still until the loaded state may be saved. Then frames of normal length
        // carry the loading screen to its end.
        while (LoadingScreenManager.instance != null)
            world.Step(Hub.isSecureToSave ? Frame : 0);
        foreach (var building in Hub.Buildings.Values.ToList())
            Hub.LoadBuilding(building, 4000);
        foreach (var hero in Hub.Heroes.Values.ToList())
            Hub.LoadHero(hero, 4000);
        Hub.DelayedGeneralCheck();
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080, SKColorType.Bgra8888, SKAlphaType.Premul));
        // Plays until every picture is painted.
        for (var i = 0; i < 300 || Figures.instance!.Waiting > 0; i++)
        {
            world.Step(Frame);
            world.Stage.Draw(surface.Canvas);
            if (i % 100 == 0)
                world.Pictures.Finish();
        }

        Report("a frame of the rules", () => world.Step(Frame));
        Report("a frame with its drawing", () => world.Step(Frame), () => world.Stage.Draw(surface.Canvas));
        MainCanvas.instance!.ShowWinEffect("coin", 30);
        Report("the same with 30 icons in flight", () => world.Step(Frame), () => world.Stage.Draw(surface.Canvas), 90);

        using var recorder = new SKPictureRecorder();
        world.Stage.Draw(recorder.BeginRecording(new(0, 0, 1920, 1080)));
        using var plain = recorder.EndRecording();
        Measure.Line(
            "drawing the main screen, and its calls played straight to Skia",
            () => world.Stage.Draw(surface.Canvas),
            () => surface.Canvas.DrawPicture(plain)
        );
    }

    static void Report(string what, Action step, Action? draw = null, int frames = Frames)
    {
        GC.Collect();
        var times = new double[frames];
        // Starts after the array of times is allocated, so that the array does not count as
        // garbage of the frames.
        var (garbage, drawn) = (GC.GetAllocatedBytesForCurrentThread(), 0);
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            step();
            // A frame without a change is timed without drawing, so the median covers both kinds.
            // The printed count tells how many were drawn.
            if (draw != null && World.Current.Stage.Changed)
            {
                drawn++;
                draw();
            }
            times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        garbage = (GC.GetAllocatedBytesForCurrentThread() - garbage) / frames;
        // With 600 frames the mark for 99 of 100 is index 594. With 90 it is index 89, the slowest
        // frame.
        Array.Sort(times);
        Console.WriteLine(
            $"{what, -60} {times[frames / 2], 10:0.0} µs   99 of 100 below {times[frames * 99 / 100]:0} µs, {garbage} bytes, {drawn} of {frames} frames drawn"
        );
    }
}
