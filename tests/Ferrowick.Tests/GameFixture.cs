using SkiaSharp;

namespace Ferrowick.Tests;

/// <summary>A game without a window: time passes when the test says so, and clicks go through the real input.</summary>
public sealed class GameFixture : IDisposable
{
    const float Frame = 1 / 60f;

    readonly string folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
    readonly Func<World> open;

    public Device Device { get; }
    public World World { get; private set; }

    readonly bool story;

    /// <param name="from">the save that the player comes back to; without one he is new</param>
    /// <param name="story">whether it is still to be told. Else nobody speaks, and nothing is asked of the player</param>
    /// <param name="comic">the game is opened for the first time on this machine</param>
    public GameFixture(
        bool wide = true,
        int? width = null,
        int? height = null,
        SaveFile? from = null,
        bool story = false,
        bool comic = false
    )
    {
        this.story = story;
        Device = new(folder) { Cache = null };
        if (!comic)
            Device.Preferences.Set(HQScreenManager.Seen, 1);
        if (from != null)
        {
            if (from.playtime == 0)
                from.playtime = 1; // else it is a new game
            new SaveStore(folder).Write(SaveFormat.Pack(from));
        }
        open = () => Game.Open(Device, wide, width ?? (wide ? 1920 : 1080), height ?? (wide ? 1080 : 1920));
        Open();
    }

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(World))]
    void Open()
    {
        var world = World = open();
        while (!Hub.isSecureToSave && world.Errors.Count == 0) // the save is read beside the frames: however long that takes, no time passes
        {
            Step(0);
            Thread.Sleep(1);
        }
        if (!story)
        {
            Story.finishedDialogues =
            [
                .. Story.finishedDialogues.Union(
                    DialogueTable.Rows.SelectMany(row => new[] { row.dialoguePathIfMale, row.dialoguePathIfFemale })
                ),
            ];
            Story.finishedQuests = [.. Story.finishedQuests.Union(QuestTable.All.Keys)];
        }
        while (LoadingScreenManager.instance != null && world.Errors.Count == 0)
            Step(Frame);
        for (var i = 0; i < 6; i++)
            Step(Frame); // and a moment more: every second has a tenth that takes no taps, and tests tap in fifths
    }

    /// <summary>The player closes the window and opens it again, on the same machine.</summary>
    public void Restart(Action? meanwhile = null)
    {
        World.Closing?.Invoke();
        CheckErrors();
        World.Dispose();
        meanwhile?.Invoke();
        Open();
    }

    /// <summary>A frame, and before it what the cloud has to say: its time is not the test's.</summary>
    void Step(float seconds)
    {
        SpinWait.SpinUntil(() => FirebaseManager.instance is not { Busy: true }, 1000);
        SaveGameManager.instance?.WaitForDisk();
        World.Step(seconds);
    }

    public void Play(float seconds)
    {
        for (var end = World.Real.Now + seconds - 0.0001; World.Real.Now < end; )
            Step(Frame);
    }

    public bool Until(Func<bool> condition, float within)
    {
        for (var end = World.Real.Now + within; World.Real.Now < end && !condition(); )
            Step(Frame);
        return condition();
    }

    /// <summary>The newest thing of that name or path that is switched on.</summary>
    public SceneObject Named(string path)
    {
        var name = path.Split('/')[0];
        return All(World)
            .Where(o => o.Running && o.Name == name)
            .Select(o => path == name ? o : o.Find(path[(name.Length + 1)..]))
            .Last(o => o is { Running: true })!;
        static IEnumerable<SceneObject> All(SceneObject top) => top.Children.SelectMany(All).Prepend(top);
    }

    /// <summary>A click as a hand makes it. Something that lies over the button fails the test.</summary>
    public void Click(string path) => Assert.True(TryClick(path), $"{path} cannot be pressed");

    /// <summary>The same, and whether it landed on the button.</summary>
    public bool TryClick(string path) => TryClick(Named(path));

    public bool TryClick(SceneObject target)
    {
        var (scale, height) = (World.Stage.Scale, World.Stage.Height);
        var at = target.Position + new Vector2((0.5f - target.Pivot.X) * target.Width, (0.5f - target.Pivot.Y) * target.Height);
        var lands = World.Stage.At(at) == target;
        World.Input.Move(at.X * scale, (height - at.Y) * scale);
        World.Input.Press();
        Step(Frame);
        World.Input.Release();
        Step(Frame);
        return lands;
    }

    /// <summary>Draws the screen, until all that it shows is painted.</summary>
    public void Look()
    {
        World.Stage.Picture().Dispose();
        World.Pictures.Finish();
        while (Figures.instance is { Waiting: > 0 })
            Thread.Sleep(2);
    }

    /// <summary>The screen as a PNG, with all its pictures ready.</summary>
    public void Picture(string file)
    {
        Look();
        using var image = World.Stage.Picture();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, data.ToArray());
    }

    public void Dispose()
    {
        SaveGameManager.instance?.Close();
        FirebaseManager.instance?.Close();
        Directory.Delete(folder, true);
        CheckErrors();
    }

    /// <summary>Any error of the game fails the test that met it, and so does the name of a sound that there is not.</summary>
    void CheckErrors()
    {
        Assert.Empty(World.Errors.Select(e => $"{e.Where}: {e.Error}"));
        Assert.DoesNotContain(Missing.Lines, line => line.StartsWith("sound "));
    }
}
