using System.Diagnostics;
using Ferrowick.Cloud;
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>Rolling through the fame board: one of 3,000 players, in some 1,500 different looks, beside one of 25.</summary>
static class Boards
{
    const int LongBoard = 3000;
    const int ShortBoard = 25;

    /// <summary>How far a list rolls in a frame: about seven rows a second.</summary>
    const float RollInAFrame = 20;

    public static void Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        using var few = new OpenBoard(ShortBoard, surface.Canvas);
        using var many = new OpenBoard(LongBoard, surface.Canvas);

        var before = Megabytes();
        many.LookAtEveryRow();
        Console.WriteLine($"{$"memory gained by looking at all {many.Rows} rows", -60} {Megabytes() - before, 10:0.0} MB");
        Measure.Line($"a frame of rolling {many.Rows} rows; plain: {few.Rows} rows", many.Roll, few.Roll);
    }

    static double Megabytes()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.WaitForPendingFinalizers();
        using var process = Process.GetCurrentProcess();
        return process.WorkingSet64 / 1048576.0;
    }

    /// <summary>A game with a cloud of its own, and its fame board open at the first page.</summary>
    sealed class OpenBoard : IDisposable
    {
        readonly int players;
        readonly SKCanvas canvas;
        readonly LocalCloud cloud = new(file: null, () => DateTime.UtcNow);
        readonly World world;
        readonly RankingList list;
        float direction = 1;

        public OpenBoard(int players, SKCanvas canvas)
        {
            this.players = players;
            this.canvas = canvas;
            var device = new Device();
            device.Preferences.Set(HQScreenManager.Seen, 1);
            cloud.Records.Set("000-WorldEvents/GlobalBossAllowedVersions_Android/Own", device.Version);
            Strangers.FillBoards(cloud.Records, players);
            world = Game.Open(device, wide: true, 1920, 1080, cloud);
            while (LoadingScreenManager.instance != null || FirebaseManager.instance!.WorldEventsSnapshot == null)
                Frame();
            LeaderboardManager.Show(0, isDayPontuation: false);
            list = LeaderboardManager.instance!.List;
            for (var frame = 0; frame < 60; frame++)
                SettledFrame();
        }

        public int Rows => list.socialItems.Count;

        /// <summary>Rolls to the end a screen at a time, and waits at each until its players are read and painted.</summary>
        public void LookAtEveryRow()
        {
            World.Current = world;
            while (list.allDownloadedPlayers.Count < players)
            {
                list.Offset += list.Viewport.Height;
                for (var frame = 0; frame < 4; frame++)
                    SettledFrame(seconds: 0.1f);
            }
        }

        /// <summary>One frame, down the list and then up again.</summary>
        public void Roll()
        {
            World.Current = world;
            if (list.Offset <= 0 || list.Offset >= list.Longest)
                direction = list.Offset <= 0 ? 1 : -1;
            list.Offset += direction * RollInAFrame;
            Frame();
        }

        public void Dispose() => cloud.Dispose();

        void SettledFrame(float seconds = 1 / 60f)
        {
            SpinWait.SpinUntil(() => !FirebaseManager.instance!.Busy);
            Frame(seconds);
            world.Pictures.Finish();
        }

        void Frame(float seconds = 1 / 60f)
        {
            world.Step(seconds);
            world.Stage.Draw(canvas);
        }
    }
}
