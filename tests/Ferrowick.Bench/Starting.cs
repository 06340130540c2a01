using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Ferrowick.Bench;

/// <summary>
/// How long the real program takes to its first frame and to the first tap that counts, beside a program that only shows an empty
/// window. It needs a screen, such as the one of xvfb-run.
/// </summary>
static class Starting
{
    public const string EmptyWindowCommand = "empty-window";
    const int Rounds = 9;
    const int Width = 1920;
    const int Height = 1080;
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    /// <summary>Milliseconds from the start of the process.</summary>
    readonly record struct Start(double FirstFrame, double FirstTap);

    /// <param name="program">a published game; without one, the game that was built with the bench</param>
    public static void Run(string? program)
    {
        program ??= Path.Combine(AppContext.BaseDirectory, "Ferrowick");
        var empty = new List<Start>();
        var fresh = new List<Start>();
        var used = new List<Start>();
        var late = new List<Start>();
        var folder = Directory.CreateTempSubdirectory("starting").FullName;
        try
        {
            var lateGame = Path.Combine(folder, "late");
            LateTown.Write(lateGame);
            StartGame(program, lateGame);
            for (var round = 0; round < Rounds; round++)
            {
                var sign = Path.Combine(folder, $"empty{round}");
                var newGame = Path.Combine(folder, $"new{round}");
                empty.Add(Watch(Environment.ProcessPath!, [EmptyWindowCommand, sign], sign, takesTaps: _ => true));
                fresh.Add(StartGame(program, newGame));
                used.Add(StartGame(program, newGame));
                late.Add(StartGame(program, lateGame));
            }
        }
        finally
        {
            Directory.Delete(folder, true);
        }

        var emptyWindow = Median(empty, start => start.FirstFrame);
        Console.WriteLine($"{"start: an empty window", -28} first frame {emptyWindow, 5:0} ms");
        foreach (var (what, starts) in new[] { ("the very first", fresh), ("the second", used), ("a late game", late) })
        {
            var firstFrame = Median(starts, start => start.FirstFrame);
            var firstTap = Median(starts, start => start.FirstTap);
            var more = firstFrame - emptyWindow;
            Console.WriteLine($"{"start: " + what, -28} first frame {firstFrame, 5:0} ms ({more:0} more)   first tap {firstTap, 5:0} ms");
        }
    }

    /// <summary>Writes the file <paramref name="sign"/> as soon as the window is shown.</summary>
    public static unsafe void ShowEmptyWindow(string sign)
    {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        var window = SDL_CreateWindow("Empty"u8, Width, Height, 0);
        if (window == null || SDL_GetWindowSurface(window) == null || !SDL_UpdateWindowSurface(window))
            throw new InvalidOperationException($"There is no window: {SDL_GetError()}");
        File.WriteAllText(sign, "");
        SDL_Quit();
    }

    /// <summary>The game writes its first outline right after its first frame. A tap counts once the outline offers any button.</summary>
    static Start StartGame(string program, string data)
    {
        var outline = Path.Combine(Directory.CreateDirectory(data).FullName, "outline.txt");
        File.Delete(outline);
        return Watch(
            program,
            ["--data", data, "--size", $"{Width}x{Height}", "--outline", outline, "--quit-after", "3"],
            outline,
            takesTaps: lines => lines.Any(line => line.StartsWith("button"))
        );
    }

    static Start Watch(string program, string[] arguments, string file, Func<string[], bool> takesTaps)
    {
        var watch = Stopwatch.StartNew();
        using var process = Process.Start(program, arguments);
        try
        {
            return new(Until(() => File.Exists(file)), Until(() => takesTaps(File.ReadAllLines(file))));
        }
        finally
        {
            if (!process.WaitForExit(Patience))
                process.Kill();
        }

        double Until(Func<bool> condition)
        {
            for (var ended = process.HasExited; !condition(); ended = process.HasExited)
            {
                if (ended || watch.Elapsed > Patience)
                    throw new TimeoutException($"{Path.GetFileName(program)} has not shown what was awaited.");
                Thread.Sleep(1);
            }
            return watch.Elapsed.TotalMilliseconds;
        }
    }

    static double Median(List<Start> starts, Func<Start, double> figure) => Measure.Median([.. starts.Select(figure)]);
}
