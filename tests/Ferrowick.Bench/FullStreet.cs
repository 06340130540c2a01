/*
 * Plays a battle until fifty enemies stand in the street, then times the game's frames with and
 * without that street and counts the bytes they allocate. Last it times the drawing, beside the
 * same images put straight on the canvas. Open builds and warms the game, and Run measures what
 * Open left in the shared game state. The order in Run matters: once the scene is cut down to the
 * street, no frame of the whole screen can be measured.
 */
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>
/// The fullest street: 55 heroes against 50 enemies at 90 frames a second.
/// Beside it the same pictures at the same places, drawn without a game.
/// </summary>
static class FullStreet
{
    const float Frame = 1 / 90f;

    /// <summary>Opens a game and plays it until the street is full and all who stand in it are painted.</summary>
    public static World Open(SKCanvas canvas)
    {
        var world = Game.Open(new Device(), wide: true, 1920, 1080);
        while (LoadingScreenManager.instance != null)
            world.Step(Frame);
        foreach (var hero in Hub.heroesList)
        {
            Hub.unlockedHeroes.Add(hero.name);
            Hub.LoadHero(hero, 1);
        }
        // No dialogue may hold the battle up.
        Story.finishedDialogues = [.. DialogueTable.Rows.SelectMany(row => new[] { row.dialoguePathIfMale, row.dialoguePathIfFemale })];
        Story.finishedQuests = [.. QuestTable.All.Keys];
        Hub.PossibilityCheck();
        Battle.Day = 1999;

        while (Battle.enemies.Count < 50)
            world.Step(Frame);
        // Long enough for everybody to be seen in every pose.
        for (var i = 0; i < 900; i++)
        {
            world.Step(Frame);
            if (i % 5 == 0)
                world.Stage.Draw(canvas);
            // The figures are painted apart from this thread, so the loop waits until none is
            // outstanding. Otherwise the measured frames would still meet figures that are not
            // ready.
            while (Figures.instance!.Waiting > 0)
                Thread.Sleep(5);
        }
        return world;
    }

    public static void Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        var world = Open(surface.Canvas);
        var field = MainCanvas.instance!.topView.street.field;
        Console.WriteLine($"{Battle.alies.Count} heroes against {Battle.enemies.Count} enemies");

        Measure.Line("a frame of the whole game, without drawing", () => world.Step(Frame));
        Measure.Line("the same with an empty street", Without(field, () => world.Step(Frame)));
        // Counts this thread's allocations only, so what the painters allocate beside it is left
        // out. The sum over 900 frames is divided down to whole bytes.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 900; i++)
            world.Step(Frame);
        Console.WriteLine($"garbage: {(GC.GetAllocatedBytesForCurrentThread() - before) / 900} bytes a frame");

        Measure.Line("drawing the whole screen", () => world.Stage.Draw(surface.Canvas));
        // Climbs from the field to the root and at each level switches off all children but the
        // one on the path. What remains active is the street and its ancestors.
        for (SceneObject at = field; at.Parent != null; at = at.Parent)
            foreach (var other in at.Parent.Children)
                other.Active = other == at;
        // Taken once, with no step of the game afterwards, so both ways draw the same moment.
        var pictures = Pictures();
        var shadow = Figures.instance!.GroundShadow(42).Unpack();
        Measure.Line(
            "drawing the street alone",
            () => world.Stage.Draw(surface.Canvas),
            () =>
            {
                surface.Canvas.Clear(SKColors.Black);
                foreach (var (_, x, y) in pictures)
                    surface.Canvas.DrawImage(shadow, x, y, SKSamplingOptions.Default);
                foreach (var (image, x, y) in pictures)
                    surface.Canvas.DrawImage(image, x, y, SKSamplingOptions.Default);
            }
        );
        foreach (var error in world.Errors)
            Console.WriteLine($"{error.Where}: {error.Error.Message}");
    }

    static Action Without(SceneObject part, Action work) =>
        () =>
        {
            part.Active = false;
            work();
            part.Active = true;
        };

    /// <summary>
    /// The highest Y comes first. Y is subtracted from the ground line, so a fighter at 40 stands
    /// higher on the screen than one at 10 and is drawn before him, and the nearer one covers him.
    /// Places are rounded to whole pixels.
    /// </summary>
    static List<(SKImage, float, float)> Pictures() =>
        [
            .. from fighter in Battle.alies.Values.Concat<Fighter>(Battle.enemies)
            orderby -fighter.position.Y
            let posture = Posture.Of(fighter)
            let frame = Figures.instance!.Get(
                fighter.who,
                (int)fighter.size,
                fighter.stars,
                posture.Pose,
                posture.Time,
                fighter.facesLeft,
                fighter.far
            )
            select (
                frame.Image.Unpack(),
                MathF.Round(590 + fighter.position.X + frame.X),
                MathF.Round(BattleField.Ground - fighter.position.Y + frame.Y)
            ),
        ];
}
