using Ferrowick.Cloud;
using SkiaSharp;

namespace Ferrowick.Tests;

/// <summary>A game without a window: time passes when the test says so, and clicks go through the real input.</summary>
public sealed class GameFixture : IDisposable
{
    public const float Frame = 1 / 60f;

    static readonly TimeSpan LongestCloudWork = TimeSpan.FromMinutes(1);

    readonly string folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
    readonly Func<World> open;

    public Device Device { get; }
    public World World { get; private set; }

    /// <summary>The operator's hand: it reads and writes any record of this game's cloud.</summary>
    public Records Records { get; }

    /// <summary>His line to the cloud, which a test can drop.</summary>
    public TestLine Line { get; }

    /// <summary>What the cloud has refused him. A test that expects a refusal clears this; else it fails.</summary>
    public List<string> Refusals { get; } = [];

    /// <summary>The player's id in the cloud.</summary>
    public string Id => Ask(() => FirebaseManager.instance!.GetUserID);

    readonly bool story;
    readonly LocalCloud? ownCloud;
    readonly CloudFixture? sharedCloud;
    readonly Action keep;

    /// <param name="from">the save that the player comes back to; without one he is new</param>
    /// <param name="story">whether it is still to be told. Else nobody speaks, and nothing is asked of the player</param>
    /// <param name="comic">the game is opened for the first time on this machine</param>
    /// <param name="cloud">the one he shares with others, for <see cref="CloudFixture.Join"/>. Else he has his own, on his device's clock</param>
    /// <param name="kept">whether all keepers run in his own cloud. Else it holds the world events alone: no season, boss or letter</param>
    /// <param name="townsfolk">whether all keepers run, and bring their forty made-up players</param>
    /// <param name="link">the invitation with which the program is started</param>
    public GameFixture(
        bool wide = true,
        int? width = null,
        int? height = null,
        SaveFile? from = null,
        bool story = false,
        bool comic = false,
        CloudFixture? cloud = null,
        bool kept = false,
        bool townsfolk = false,
        string link = ""
    )
    {
        this.story = story;
        Device = new(folder) { Cache = null, LaunchLink = link };
        sharedCloud = cloud;
        // He has joined the keepers' first season, or its invitation would cover the main screen from day 30 on.
        Device.Preferences.Set("Season_1", 1);
        if (!comic)
            Device.Preferences.Set(HQScreenManager.Seen, 1);
        if (from != null)
        {
            if (from.playtime == 0)
                from.playtime = 1; // else it is a new game
            new SaveStore(folder).Write(SaveFormat.Pack(from));
        }
        if (cloud == null)
        {
            var settings = FirebaseManager.KeeperSettingsOf(Device) with { Townsfolk = townsfolk };
            var worldEventsAlone = Rhythms.None with { Switches = settings.Every.Switches, Calendar = settings.Every.Calendar };
            var keepers = new Keepers(kept || townsfolk ? settings : settings with { Every = worldEventsAlone });
            ownCloud = new(Device.Cloud, () => Device.Now().ToUniversalTime(), keepers.Keep);
            keep = () => keepers.KeepAll(ownCloud.Records);
            Records = ownCloud.Records;
            Line = new(ownCloud);
        }
        else
        {
            Device.Now = () => cloud.Now.ToLocalTime();
            keep = cloud.Keep;
            Records = cloud.Records;
            Line = new(cloud.NextPlace());
        }
        open = () => Game.Open(Device, wide, width ?? (wide ? 1920 : 1080), height ?? (wide ? 1080 : 1920), Line);
        Open();
    }

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(World))]
    void Open()
    {
        var world = World = open();

        // Patience runs by the machine's clock, and a busy machine must not look like a silent cloud.
        FirebaseManager.instance!.cloud.Patience = LongestCloudWork;
        FirebaseManager.instance.cloud.Trouble += error =>
        {
            if (error is RefusedException)
                Refusals.Add(error.Message);
        };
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

    /// <summary>Lets every keeper of his cloud take his turn now. The game hears of it in its next frame.</summary>
    public void Keep() => keep();

    /// <summary>Makes this game the current one: the hub and every instance are now his.</summary>
    public void Enter() => World.Current = World;

    /// <summary>Looks at something in this game, and leaves the current one as it is.</summary>
    public T Ask<T>(Func<T> question)
    {
        var current = World.Current;
        Enter();
        try
        {
            return question();
        }
        finally
        {
            World.Current = current;
        }
    }

    /// <summary>The player closes the window and opens it again, on the same machine.</summary>
    public void Restart(Action? meanwhile = null)
    {
        Enter();
        World.Closing?.Invoke();
        CheckErrors();
        World.Dispose();
        meanwhile?.Invoke();
        Open();
    }

    /// <summary>A frame, and before it what the cloud, the disk and a thrown die have to say: their time is not the test's.</summary>
    public void Step(float seconds)
    {
        Enter();
        SpinWait.SpinUntil(() => FirebaseManager.instance is not { Busy: true }, LongestCloudWork);
        SaveGameManager.instance?.WaitForDisk();
        SpinWait.SpinUntil(() => DiceScreenManager.instance is not { Busy: true });
        World.Step(seconds);
    }

    public void Play(float seconds)
    {
        for (var end = World.Real.Now + seconds - 0.0001; World.Real.Now < end; )
            Step(Frame);
    }

    public bool Until(Func<bool> condition, float within)
    {
        Enter();
        for (var end = World.Real.Now + within; World.Real.Now < end && !condition(); )
        {
            Step(Frame);
            sharedCloud?.LetNewsTravel();
        }
        return condition();
    }

    /// <summary>The newest thing of that name or path that is switched on.</summary>
    public SceneObject Named(string path)
    {
        Enter();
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
        Enter();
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

    /// <summary>The player accepts the medals that his packs have brought, so that their screens are out of the way.</summary>
    public void PinMedals()
    {
        Enter();
        while (IapRankScreenManager.instance is { } medal)
        {
            medal.Close();
            Play(0.1f);
        }
    }

    /// <summary>Draws the screen, until all that it shows is painted.</summary>
    public void Look()
    {
        Enter();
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
        Enter();
        SaveGameManager.instance?.Close();
        FirebaseManager.instance?.Close();
        ownCloud?.Dispose();
        SpinWait.SpinUntil(() => ownCloud is not { Busy: true }, LongestCloudWork);
        Directory.Delete(folder, true);
        CheckErrors();
    }

    /// <summary>Any error of the game fails the test that met it, and so does the name of a sound that there is not.</summary>
    void CheckErrors()
    {
        Assert.Empty(World.Errors.Select(e => $"{e.Where}: {e.Error}"));
        Assert.Empty(Refusals);
        Assert.DoesNotContain(Missing.Lines, line => line.StartsWith("sound "));
    }
}
