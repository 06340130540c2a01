using SkiaSharp;

namespace Ferrowick.Play;

/// <summary>
/// The real program on a virtual screen of its own, with a real mouse and keyboard. What it shows is read from its outline file.
/// Buttons and texts are named by the end of their path. A program that was built for Windows runs under Wine.
/// </summary>
sealed class GameWindow : IDisposable
{
    /// <summary>A picture with fewer colours than this is blank, or nearly.</summary>
    const int FewestColours = 200;

    /// <summary>A size that the screen does not change, so that the window fills it.</summary>
    const string Size = "1280x720";

    readonly string name;
    readonly string outlineFile;
    readonly string pictureFile;
    readonly Child screen;
    readonly Child game;
    readonly (string, string) display;
    readonly WindowsMachine? windows;
    string[][] outline = [];

    public GameWindow(string name, string program, string folder, string[] arguments, params (string Name, string Value)[] environment)
    {
        this.name = name;
        outlineFile = Path.Combine(Directory.CreateDirectory(folder).FullName, "outline.txt");
        pictureFile = Path.Combine(folder, "screen.png");
        File.Delete(outlineFile);
        File.Delete(pictureFile);

        // The screen finds a free number and prints it. It is as large as the window, so both count pixels from the same corner.
        screen = new("The virtual screen", "Xvfb", ["-displayfd", "1", "-nolisten", "tcp", "-noreset", "-screen", "0", $"{Size}x24"]);
        Patience.Until(() => !screen.Output.IsEmpty, () => $"There is no virtual screen.\n{screen.Log}");
        display = ("DISPLAY", $":{screen.Output.First()}");
        arguments = [.. arguments, "--data", folder, "--size", Size, "--outline", outlineFile, "--picture", pictureFile];
        environment = [("LC_ALL", "en_US.UTF-8"), ("SDL_AUDIO_DRIVER", "dummy"), .. environment];
        if (program.EndsWith(".exe"))
        {
            windows = new(folder + ".windows", display);
            game = windows.Start(name, program, arguments, environment);
        }
        else
            game = new(name, "dotnet", [program, .. arguments], [display, ("SDL_VIDEO_DRIVER", "x11"), .. environment]);
    }

    /// <summary>Buttons that put away whatever may come up unasked and lie in the way.</summary>
    public string[] Interruptions { get; init; } = [];

    public bool Offers(string button) => Find("button", button) is not null;

    /// <summary>The words of a text, or "" while it is not shown.</summary>
    public string Reads(string text) => Find("text", text)?[2] ?? "";

    /// <summary>Whether a text somewhere below that place contains these words.</summary>
    public bool Shows(string below, string words) =>
        Array.Exists(outline, line => line is ["text", var path, var value] && path.Contains(below) && value.Contains(words));

    /// <summary>Watches the screen until the condition holds.</summary>
    /// <param name="meanwhile">what the player does again and again as long as it does not</param>
    public void Await(string what, Func<bool> condition, Action? meanwhile = null) =>
        Patience.Until(
            () =>
            {
                Look();
                if (condition())
                    return true;
                if (!Interruptions.Any(TryClick))
                    meanwhile?.Invoke();
                return false;
            },
            () => $"{name} has waited in vain for {what}. The screen:\n{string.Join('\n', outline.Select(line => string.Join("  ", line)))}"
        );

    /// <summary>Presses a button once, if it can be reached.</summary>
    public bool TryClick(string button)
    {
        if (Find("button", button) is not [_, _, var x, var y])
            return false;
        Hand("mousemove", x, y, "click", "1");
        return true;
    }

    /// <summary>Presses a button until it has had its effect: a press on a screen that is still moving may miss.</summary>
    public void Click(string button, Func<bool> until) => Await($"the answer of {button}", until, () => TryClick(button));

    /// <summary>Presses a key until it has had its effect.</summary>
    public void Type(string key, Func<bool> until) => Await($"the answer of the key {key}", until, () => Hand("key", key));

    /// <summary>Closes the program, and fails if it has logged an error or shown nothing.</summary>
    public void Close()
    {
        if (windows is null)
            game.AskToEnd();
        else
            Child.Run("xdotool", ["key", "alt+F4"], display);
        game.ExpectCleanEnd();
        windows?.AwaitSilence();
        using var picture = SKBitmap.Decode(pictureFile);
        if (picture is null || picture.Pixels.Distinct().Count() < FewestColours)
            throw new PlayFailure($"{name}'s screen is blank.");
    }

    /// <summary>The player shuts his machine down without closing the game first.</summary>
    public void ShutDown()
    {
        if (windows is null)
        {
            Close();
            return;
        }
        windows.ShutDown();
        Patience.Until(() => game.HasEnded, () => $"{name}'s program has outlived the session.");
        windows.AwaitSilence();
    }

    public void Dispose()
    {
        game.Dispose();

        // The virtual screen gets SIGTERM, because it would leave its lock file behind if it were killed.
        screen.AskToEnd();
        Patience.Until(() => screen.HasEnded, () => "The virtual screen does not end.");
        screen.Dispose();
    }

    /// <summary>Sends mouse or key input through xdotool, and waits until the game has had some frames to answer.</summary>
    void Hand(params string[] movement)
    {
        const int outlinesUntilAnswered = 4;
        Child.Run("xdotool", movement, display);
        for (var i = 0; i < outlinesUntilAnswered; i++)
            Look();
    }

    /// <summary>Waits for a newer outline than the last.</summary>
    void Look()
    {
        var frame = outline.FirstOrDefault()?[1];
        Patience.Until(
            () =>
            {
                if (game.HasEnded)
                    throw new PlayFailure($"{name}'s program has ended.\n{game.Log}");
                if (File.Exists(outlineFile))
                    outline = [.. File.ReadLines(outlineFile).Select(line => line.Split('\t'))];
                return outline.FirstOrDefault()?[1] != frame;
            },
            () => $"{name}'s program hangs.\n{game.Log}"
        );
    }

    string[]? Find(string kind, string pathEnd) =>
        Array.FindLast(outline, line => line[0] == kind && $"/{line[1]}".EndsWith($"/{pathEnd}"));
}
