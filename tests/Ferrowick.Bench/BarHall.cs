using Ferrowick.Cloud;
using SkiaSharp;

namespace Ferrowick.Bench;

/// <summary>The bar with a full hall: the longest frame on the way in, and a frame in the hall beside one of the main screen.</summary>
static class BarHall
{
    const float FrameTime = 1 / 60f;
    const int Visits = 5;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("ferrowick-bench").FullName;
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        using (var cloud = new LocalCloud(Path.Combine(folder, "cloud.db"), () => DateTime.UtcNow, keep: null))
        {
            new Keepers(FirebaseManager.KeeperSettingsOf(new()) with { Townsfolk = true }).Keep(cloud.Records);
            FillHall(cloud.Records);
            var town = Open(cloud, surface);
            var bar = Open(cloud, surface);

            var visits = Enumerable.Range(0, Visits).Select(_ => Visit(bar, surface)).ToList();
            var rows = BarScreenManager.instance!.Hall.AllSocialPlayerBar.Count;
            Measure.PrintLongest($"into the bar with {rows} rows, first time: longest frame", visits[0]);
            Measure.PrintLongest("the same, in all later visits", [.. visits.Skip(1).SelectMany(frames => frames)]);
            Measure.Line("a frame in the hall (plain: the main screen)", () => Frame(bar, surface), () => Frame(town, surface));
        }
        Directory.Delete(folder, recursive: true);
    }

    static void FillHall(Records records)
    {
        records.Remove("000-Bar/PlayersOnBar");
        foreach (var player in records.Get("000-Social").Children.Take(Hall.MostGuests))
            records.Push(
                "000-Bar/PlayersOnBar",
                new Dictionary<string, object?>
                {
                    ["UID"] = player.Key,
                    ["timestamp"] = ServerTime.Stamp,
                    ["total_debuffs"] = 1,
                }
            );
    }

    /// <summary>A town on day 30 whose story is told.</summary>
    static World Open(LocalCloud cloud, SKSurface surface)
    {
        var device = new Device();
        device.Preferences.Set(HQScreenManager.Seen, 1);
        device.Preferences.Set("Season_1", 1);
        var world = Game.Open(device, wide: true, 1920, 1080, cloud);
        while (!Hub.isSecureToSave)
            world.Step(0);
        Story.finishedDialogues = [.. DialogueTable.Rows.SelectMany(row => new[] { row.dialoguePathIfMale, row.dialoguePathIfFemale })];
        Story.finishedQuests = [.. QuestTable.All.Keys];
        Lands.MaxReachedDayExpeditions[0] = 30;
        Play(world, surface, () => LoadingScreenManager.instance is null && Hub.DuelSeason.Length > 0);
        return world;
    }

    /// <summary>Opens the bar and walks in. Answers with the cost of every frame.</summary>
    static List<FrameCost> Visit(World world, SKSurface surface)
    {
        BarScreenManager.instance?.Close();
        Play(world, surface, () => BarScreenManager.instance is null);
        var opening = Play(world, surface, () => true, first: MainCanvas.instance!.ShowBar);
        var bar = BarScreenManager.instance!;
        var door = bar.Below<Button>().First(button => button.Name == "Enter");
        return [.. opening, .. Play(world, surface, () => bar.Hall.AllSocialPlayerBar.Count > 0, first: door.Click)];
    }

    /// <summary>Plays at the speed of the real game until a second after the goal. Time spent compiling counts.</summary>
    static List<FrameCost> Play(World world, SKSurface surface, Func<bool> reached, Action? first = null)
    {
        List<FrameCost> frames = [];
        for (var after = 0f; after < 1; after += reached() ? FrameTime : 0)
        {
            frames.Add(
                FrameCost.Of(() =>
                {
                    first?.Invoke();
                    Frame(world, surface);
                })
            );
            first = null;
            var took = frames[^1].Clock;
            if (took.TotalSeconds < FrameTime)
                Thread.Sleep(TimeSpan.FromSeconds(FrameTime) - took);
        }
        return frames;
    }

    static void Frame(World world, SKSurface surface)
    {
        world.Step(FrameTime);
        world.Stage.Draw(surface.Canvas);
    }
}
