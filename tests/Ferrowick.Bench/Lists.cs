/*
 * Measures the lists of buildings and heroes: their first opening, a quiet frame, a change of tab,
 * rolling, and a full rewriting of the rows. Run opens fifteen games in turn for the first figure
 * and uses the last of them for all others. Its local functions share one variable for the world,
 * so Frame steps whichever game Open made last. Plain then draws a similar load with bare Skia
 * calls, as a yardstick.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>The lists with everything owned: 31 buildings, 55 heroes.</summary>
static class Lists
{
    const int Rows = 7;
    const int PicturesInRow = 9;
    const int TextsInRow = 5;

    public static void Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        // Only a first value, so that the local functions below have a world to capture. Open
        // replaces it before any frame is made.
        var world = World.Current = new World();
        void Frame()
        {
            world.Step(1 / 90f);
            world.Stage.Draw(surface.Canvas);
        }
        void Open()
        {
            world = Game.Open(new Device(), wide: true, 1920, 1080);
            while (!Hub.isSecureToSave)
                world.Step(0.01f);
            foreach (var building in Hub.buildingsList)
                Hub.LoadBuilding(building, 1234);
            foreach (var hero in Hub.heroesList)
                Hub.LoadHero(hero, 1234);
            Hub.unlockedHeroesMenu = true;
            Hub.RecalculateRubiesPerSec();
            // The street is measured elsewhere.
            MainCanvas.instance!.topView.Opacity = 0;
            // Thirty frames with finished pictures take the painting out of the way, so that the
            // opening measured next is not charged for it.
            for (var i = 0; i < 30; i++)
            {
                Frame();
                world.Pictures.Finish();
            }
        }

        // A list is opened for the first time only once in a game, so each sample needs a new
        // game. The middle one of the fifteen sorted times, at index 7, is printed.
        var first = new double[15];
        for (var game = 0; game < first.Length; game++)
        {
            Open();
            Hub.SwitchScreen(1);
            var watch = Stopwatch.StartNew();
            Frame();
            // The rows are written in the second frame.
            Frame();
            first[game] = watch.Elapsed.TotalMicroseconds;
        }
        Console.WriteLine(
            $"{"the heroes are opened for the first time: two frames", -60} {first.Order().ElementAt(first.Length / 2), 10:0.0} µs"
        );

        var lists = MainCanvas.instance!.listAreas;
        Measure.Line(
            "dots of all rows, every 20th frame",
            () =>
            {
                foreach (var list in lists)
                    list.rows.CheckAlerts();
            }
        );
        Measure.Line("a frame in which nothing is touched: rules", () => world.Step(1 / 90f));
        Measure.Line("the same with the picture of the list", Frame);
        Measure.Line(
            "another tab is opened: rules and picture",
            () =>
            {
                // Switches between tabs 0 and 1, so each round opens the one not shown.
                Hub.SwitchScreen(1 - Hub.curScreen);
                Frame();
            }
        );
        // The rounds before may have ended on either tab. The heroes are chosen again and get
        // thirty frames to come to rest.
        Hub.SwitchScreen(1);
        for (var i = 0; i < 30; i++)
            Frame();
        var heroes = lists[1].list;
        Measure.Line(
            "rolling through the heroes: rules and picture",
            () =>
            {
                // Moves 37 on in each frame and starts over once the end is reached. With a
                // longest offset of 100 it is set to 37, 74, 111 and then 0.
                heroes.Offset = heroes.Offset >= heroes.Longest ? 0 : heroes.Offset + 37;
                Frame();
            }
        );
        Measure.Line(
            "every row written anew",
            () =>
            {
                // A new version number makes the rows out of date, so the next step has to write
                // them all.
                Hub.rowsVersion++;
                world.Step(1 / 90f);
            }
        );
        Plain(surface.Canvas);
    }

    /// <summary>As many pictures and words as seven rows have, with nothing but the library.</summary>
    static void Plain(SKCanvas canvas)
    {
        using var drawn = SKSurface.Create(new SKImageInfo(180, 110));
        drawn.Canvas.Clear(SKColors.Brown);
        using var picture = drawn.Snapshot();
        using var font = new SKFont(SKTypeface.Default, 30);
        using var paint = new SKPaint { IsAntialias = true };
        Measure.Line(
            "seven rows of ready pictures and words, plain",
            () =>
            {
                // Makes 7 × 9 = 63 pictures and 7 × 5 = 35 texts in each round. The picture, font
                // and paint are made once outside, so only the drawing is timed.
                for (var row = 0; row < Rows; row++)
                {
                    for (var i = 0; i < PicturesInRow; i++)
                        canvas.DrawImage(picture, 1200 + 50 * i, 200 + 140 * row, SKSamplingOptions.Default);
                    for (var i = 0; i < TextsInRow; i++)
                        canvas.DrawText("1.23Dvtg /s", 1220 + 60 * i, 240 + 140 * row, SKTextAlign.Left, font, paint);
                }
            }
        );
    }
}
