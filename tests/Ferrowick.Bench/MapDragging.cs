/*
 * Compares frames of a dragged map with frames of another game's main screen, near and zoomed out.
 * Run opens both games, wins the inner lands in the second, and times the first view of the map.
 * Drag then moves the pointer in circles and takes one frame of each game in turn. Milliseconds
 * makes the given world current before it steps, which is what keeps the two games apart, so every
 * frame goes through it.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>
/// A frame of the map while a hand pulls it in wide circles, in turns with a frame of a second game's main screen.
/// The frames come at their real pace, so that new tiles are painted beside them as they are in play.
/// </summary>
static class MapDragging
{
    const float Frame = 1 / 60f;
    const int Frames = 360;
    const int FramesPerCircle = 180;
    const float CircleRadius = 400;
    const int NotchesToFarthest = 5;

    /// <summary>The cells up to here are won: all but the outermost ring.</summary>
    const int LastWonCell = 120;

    public static void Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        var canvas = surface.Canvas;
        using var main = OpenGame();
        Settle(main, canvas);
        using var map = OpenGame();
        // Applies to the game opened last, the map's, so this must stay behind its opening. The
        // cache is reset because the lands were written past the game's own buying.
        foreach (var land in LandUpgradeTable.Rows.Where(land => land.Cell <= LastWonCell))
            Hub.allBuyedLandUpgrades[land.upgradeName] = LandUpgrade.Steps;
        Hub.ResetConqueredLandChache();

        var opening = Stopwatch.StartNew();
        LandScreenManager.Show();
        Milliseconds(map, canvas);
        map.Pictures.Finish();
        Console.WriteLine($"{"the map's first view is painted after", -44} {opening.ElapsedMilliseconds, 6} ms");

        Drag("near", map, main, canvas);
        // Each notch gets a frame of its own, so that the map takes them one by one.
        for (var i = 0; i < NotchesToFarthest; i++)
        {
            map.Input.Wheel(-1);
            Milliseconds(map, canvas);
        }
        Drag("zoomed out", map, main, canvas);
    }

    static World OpenGame()
    {
        var device = new Device();
        device.Preferences.Set(HQScreenManager.Seen, 1);
        var world = Game.Open(device, wide: true, 1920, 1080);
        while (LoadingScreenManager.instance != null)
            world.Step(Frame);
        Story.finishedDialogues = [.. DialogueTable.Rows.SelectMany(row => new[] { row.dialoguePathIfMale, row.dialoguePathIfFemale })];
        Story.finishedQuests = [.. QuestTable.All.Keys];
        return world;
    }

    static void Settle(World world, SKCanvas canvas)
    {
        // 120 frames are two seconds of game time. Finishing the pictures after each leaves no old
        // painting to disturb what is timed next.
        for (var i = 0; i < 120; i++)
        {
            Milliseconds(world, canvas);
            world.Pictures.Finish();
        }
    }

    static void Drag(string how, World map, World main, SKCanvas canvas)
    {
        Settle(map, canvas);
        var country = LandScreenManager.instance!.Below<TiledImage>().First();
        List<double> mapFrames = [];
        List<double> mainFrames = [];
        long mostBytes = 0;
        // Pressed at the very point where the circle begins, since angle zero gives cosine 1 and
        // sine 0. The first frame therefore has no jump.
        map.Input.Move(960 + CircleRadius, 560);
        map.Input.Press();
        for (var i = 0; i < Frames; i++)
        {
            // 360 frames at 180 to a circle make two rounds. At frame 45 the angle is a quarter
            // turn and the pointer is at 960, 960.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / FramesPerCircle);
            map.Input.Move(960 + CircleRadius * cos, 560 + CircleRadius * sin);
            mapFrames.Add(Milliseconds(map, canvas));
            mainFrames.Add(Milliseconds(main, canvas));
            mostBytes = Math.Max(mostBytes, country.Bytes);
            // Sleeps for the rest of a sixtieth of a second. Frames of 5 and 4 ms leave 7 ms, and
            // frames that take longer than the whole leave none.
            Thread.Sleep((int)Math.Max(0, 1000 * Frame - mapFrames[^1] - mainFrames[^1]));
        }
        map.Input.Release();
        // Sorted only after the loop, because the pause above reads the latest frame from the end
        // of each list. Index 180 is then the median and index 342 the mark that 95 of 100 stay
        // below.
        mapFrames.Sort();
        mainFrames.Sort();
        var (ours, plain) = (mapFrames[Frames / 2], mainFrames[Frames / 2]);
        Console.WriteLine(
            $"{"a frame of the dragged map, " + how, -44} {ours, 6:0.0} ms   main screen {plain:0.0} ms   {ours / plain:0.00} times   "
                + $"95 of 100 below {mapFrames[Frames * 95 / 100]:0.0} and {mainFrames[Frames * 95 / 100]:0.0} ms   tiles {mostBytes >> 20} MB"
        );
    }

    static double Milliseconds(World world, SKCanvas canvas)
    {
        World.Current = world;
        var start = Stopwatch.GetTimestamp();
        world.Step(Frame);
        world.Stage.Draw(canvas);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
