using System.Globalization;
using Ferrowick.Cloud;
using SkiaSharp;

namespace Ferrowick.Tests;

/// <summary>One player's game without a window. Time passes only when the test says so, and clicks go through the real input.</summary>
public sealed class GameFixture : IDisposable
{
    public const float Frame = 1 / 60f;

    /// <summary>
    /// The stone ignores taps in the first tenth of each second. A new game plays that tenth, so that a test's first tap counts.
    /// </summary>
    const int FramesBeforeFirstTap = 6;

    static readonly TimeSpan LongestCloudWork = TimeSpan.FromMinutes(1);

    readonly string folder = Directory.CreateTempSubdirectory("ferrowick").FullName;
    readonly Func<World> open;

    public Device Device { get; }
    public World World { get; private set; }

    /// <summary>Reads and writes any record of this game's cloud, past the players' rights, as an operator does.</summary>
    public Records Records { get; }

    /// <summary>The player's line to the cloud, which a test can slow down, stall and cut.</summary>
    public TestLine Line { get; }

    /// <summary>The calls that the cloud has refused. Any that is left fails the test, so a test that expects one clears it.</summary>
    public List<string> Refusals { get; } = [];

    /// <summary>What the player answers to the questions that come up while his game is being loaded.</summary>
    public Queue<bool> AnswersAtStart { get; } = [];

    /// <summary>The player's id in the cloud.</summary>
    public string Id => Ask(() => FirebaseManager.instance!.GetUserID);

    readonly bool story;
    readonly LocalCloud? ownCloud;
    readonly CloudFixture? sharedCloud;
    readonly Action keep;

    /// <param name="from">the save to start from; without one the player is new</param>
    /// <param name="story">whether the story runs. If not, all dialogues and quests count as finished</param>
    /// <param name="comic">whether the comic of the first start is shown</param>
    /// <param name="cloud">a shared cloud, passed by <see cref="CloudFixture.Join"/>. Without it the game has its own</param>
    /// <param name="kept">whether all keepers run in its own cloud. If not, there are world events but no season, boss or letter</param>
    /// <param name="townsfolk">whether all keepers run, and add their forty made-up players</param>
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
        string link = "",
        string machineCulture = ""
    )
    {
        this.story = story;
        Device = new(folder)
        {
            Cache = null,
            LaunchLink = link,
            Random = new(seed: 1), // or a find of one in two thousand would fail a test on some days
            Culture = new(machineCulture),
            LanguageCode = new CultureInfo(machineCulture).TwoLetterISOLanguageName,
        };
        sharedCloud = cloud;
        // The first season counts as joined. Otherwise its invitation would cover the main screen from day 30 on.
        Device.Preferences.Set("Season_1", 1);
        if (!comic)
            Device.Preferences.Set(HQScreenManager.Seen, 1);
        if (from != null)
        {
            // A save without play time would be taken for a new game.
            if (from.playtime == 0)
                from.playtime = 1;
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

        FirebaseManager.instance!.cloud.Trouble += error =>
        {
            if (error is RefusedException)
                Refusals.Add(error.Message);
        };

        // The save is read on another thread. These frames take no game time, so that every test starts at the same moment.
        // Only a slow line needs time to answer.
        while (!Hub.isSecureToSave && world.Errors.Count == 0)
        {
            Step(Line.IsSlow ? Frame : 0);
            if (MsgScreenManager.instance is { } question && AnswersAtStart.TryDequeue(out var yes))
                (yes ? (Action)question.Yes : question.No)();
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
        for (var i = 0; i < FramesBeforeFirstTap; i++)
            Step(Frame);
    }

    /// <summary>Runs every keeper of the cloud now. The game learns of the changes in its next frame.</summary>
    public void Keep() => keep();

    /// <summary>Makes this game the current one, so that <c>Hub</c> and every <c>instance</c> refer to it.</summary>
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

    /// <summary>Plays one frame. It first waits for the cloud, the disk and a thrown die, so that their work takes no game time.</summary>
    public void Step(float seconds)
    {
        Enter();
        SpinWait.SpinUntil(() => FirebaseManager.instance is not { Busy: true }, LongestCloudWork);
        SaveGameManager.instance?.WaitForDisk();
        SpinWait.SpinUntil(() => DiceScreenManager.instance is not { Busy: true });
        Line.Pass(seconds);
        World.Step(seconds);
    }

    /// <summary>The hidden window is shown again after that many seconds. No time passes while they are simulated.</summary>
    public void ComeBack(double seconds)
    {
        Enter();
        World.Away!(seconds);
        while (Hub.unfocusReturningTask)
            Step(0);
    }

    public void Play(float seconds)
    {
        // The tolerance keeps rounding errors from adding a frame.
        const double tolerance = 0.0001;
        var end = World.Real.Now + seconds - tolerance;
        while (World.Real.Now < end)
            Step(Frame);
    }

    /// <summary>Plays until the condition holds, for at most that many seconds, and returns whether it does.</summary>
    public bool Until(Func<bool> condition, float within)
    {
        Enter();
        var end = World.Real.Now + within;
        while (World.Real.Now < end && !condition())
        {
            Step(Frame);
            sharedCloud?.LetNewsTravel();
        }
        return condition();
    }

    /// <summary>The last running object in the scene with that name, or with a path such as "javali/BuyButton".</summary>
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

    /// <summary>Clicks with the mouse. The test fails if something covers the button.</summary>
    public void Click(string path) => Assert.True(TryClick(path), $"{path} cannot be pressed");

    /// <summary>Clicks with the mouse, and returns whether the click reached the button.</summary>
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

    /// <summary>Waits for the next dialogue and taps through it to its end.</summary>
    public void Listen()
    {
        Assert.True(Until(() => DialogueScreenManager.instance != null, 2));
        Play(0.5f);
        if (DialogueScreenManager.instance!.Find("SelectGender") != null)
        {
            Play(0.5f);
            Click("AcceptBtn");
            Play(0.6f);
        }
        var name = Story.currentDialogue;
        for (var taps = 0; Story.currentDialogue == name && taps < 20; taps++)
        {
            TryClick("DialogueArea");
            Play(0.3f);
        }
        Assert.Contains(name, Story.finishedDialogues);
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

    /// <summary>Any error of the game fails the test that met it, and so does a refused call or a missing sound.</summary>
    void CheckErrors()
    {
        Assert.Empty(World.Errors.Select(e => $"{e.Where}: {e.Error}"));
        Assert.Empty(Refusals);
        Assert.DoesNotContain(Missing.Lines, line => line.StartsWith("sound "));
    }
}
