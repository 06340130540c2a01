using System.Collections.Concurrent;

namespace Ferrowick.Play;

/// <summary>A program that this one has started. It is ended by its id, at the latest when it is disposed.</summary>
sealed class Child : IDisposable
{
    readonly Process process;

    public Child(string name, string program, IEnumerable<string> arguments, params (string Name, string Value)[] environment)
    {
        Name = name;
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        // A killed program would leave the files in the temporary folder that wait there for a debugger.
        start.Environment["DOTNET_EnableDiagnostics"] = "0";
        foreach (var (variable, value) in environment)
            start.Environment[variable] = value;
        process = new() { StartInfo = start };
        process.OutputDataReceived += (_, line) => Keep(Output, line.Data);
        process.ErrorDataReceived += (_, line) => Keep(Complaints, line.Data);
        process.Start();
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    public string Name { get; }
    public ConcurrentQueue<string> Output { get; } = [];
    public ConcurrentQueue<string> Complaints { get; } = [];
    public bool HasEnded => process.HasExited;
    public string Log => string.Join('\n', Output.Concat(Complaints));

    /// <summary>Runs a program to its end, and answers what it has printed.</summary>
    public static string Run(string program, IEnumerable<string> arguments, params (string Name, string Value)[] environment)
    {
        using var child = new Child(program, program, arguments, environment);
        child.ExpectCleanEnd();
        return string.Join('\n', child.Output);
    }

    /// <summary>Sends SIGTERM, as a system does when it shuts down.</summary>
    public void AskToEnd() => Run("sh", ["-c", $"kill -TERM {process.Id}"]);

    public void ExpectCleanEnd()
    {
        if (!process.WaitForExit(Patience.Longest))
            throw new PlayFailure($"{Name} does not end.\n{Log}");

        // Only the wait without a limit also waits for the last lines of its output.
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new PlayFailure($"{Name} has ended with code {process.ExitCode}.\n{Log}");
    }

    public void Dispose()
    {
        if (!process.HasExited)
        {
            process.Kill();
            process.WaitForExit();
        }
        process.Dispose();
    }

    static void Keep(ConcurrentQueue<string> lines, string? line)
    {
        if (line is not null)
            lines.Enqueue(line);
    }
}
