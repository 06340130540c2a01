using System.Diagnostics;
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>
/// The duel's screen at 1920 × 1080: its longest frame while it opens, and its busiest moment beside a frame of the full street.
/// </summary>
static class Duelling
{
    const float Frame = 1 / 60f;
    const int ShotsOfAVolley = 5;

    static readonly SocialPlayer Rival = new()
    {
        uid = "a_7",
        name = "Big Radish",
        totalDamage = 70_000,
        evolution = 7,
        wing = 3,
        equippedPets = "RedDragon;50;1|Sheldon;50;2|Cactus;50;3|SlimePot;50;4|Trap;50;5",
    };

    public static void Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        var street = FullStreet.Open(surface.Canvas);
        var yard = FullStreet.Open(surface.Canvas);
        void Play(World world)
        {
            world.Step(Frame);
            world.Stage.Draw(surface.Canvas);
        }

        // Opening, at the pace of a real window: the painters work beside the frames.
        var frames = new List<double>();
        for (var i = 0; i < 3 / Frame; i++)
        {
            var start = Stopwatch.GetTimestamp();
            if (i == 0)
                PvpBattleManager.Show(Rival, BarSocialPlayer.Of(Rival.uid, 1L, 0), isVastoLord: false);
            Play(yard);
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, 1000 * Frame - frames[^1])));
        }
        Console.WriteLine($"the longest frame while a duel opens: {frames.Max():0} ms (frame {frames.IndexOf(frames.Max())})");

        var stage = PvpBattleManager.instance!.Below<DuelStage>().Single();
        var rival = stage.Below<DuelFighter>().Single(fighter => fighter.Mirrored).Duellist;
        PvpBattleManager.instance.Below<Button>().Single().Click();

        // As soon as one volley has landed the next sets off with ten numbers, under skip. Nobody falls meanwhile.
        void Busiest()
        {
            World.Current = yard;
            foreach (var duellist in (Duellist[])[rival, rival.Other])
                duellist.DealDamage(duellist.curLife - 1_000_000);
            if (!stage.Below<ProjectileController>().Any())
                for (var i = 0; i < ShotsOfAVolley; i++)
                {
                    stage.Play(new(SightKind.EFFECT, rival, "Projectile"));
                    stage.Play(new(SightKind.NUMBER, rival, "", 163 + i));
                    stage.Play(new(SightKind.NUMBER, rival.Other, "", 428 + i, Critical: i == 0));
                }
            Play(yard);
        }
        void Warm()
        {
            Busiest();
            yard.Pictures.Finish();
        }
        do Warm();
        while (Figures.instance!.Waiting > 0);

        var known = yard.Pictures.Known;
        Measure.Line("the busiest moment of a duel, and a frame of the full street", Busiest, () => Play(street));
        World.Current = yard;
        Console.WriteLine(
            $"drawings that had to be read meanwhile: {yard.Pictures.Known - known}; still fighting: {PvpBattleManager.instance?.fighting}"
        );
        MainCanvas.instance!.ShowDuelResult(new(true, 30, 0, false), againstLord: false);
        yard.TimeScale = 1;
        for (var i = 0; i < 1 / Frame; i++)
        {
            Play(yard);
            yard.Pictures.Finish();
        }
        Measure.Line("drawing the result", () => yard.Stage.Draw(surface.Canvas));
        foreach (var error in yard.Errors)
            Console.WriteLine($"{error.Where}: {error.Error.Message}");
    }
}
