using System.Text.RegularExpressions;

namespace Ferrowick.Play;

/// <summary>The real server on a free port of the loopback, and its operator.</summary>
sealed class Server : IDisposable
{
    readonly string program;
    readonly string folder;
    readonly Child running;

    public Server(string program, string folder)
    {
        this.program = program;
        this.folder = folder;
        running = new("The server", "dotnet", [program, "--data", folder, "--urls", "http://127.0.0.1:0"]);
        Patience.Until(() => running.HasEnded || Listening.Success, () => $"The server does not listen.\n{running.Log}");
        if (!Listening.Success)
            throw new PlayFailure($"The server has ended.\n{running.Log}");
    }

    public string Address => Listening.Value;

    Match Listening => Regex.Match(running.Log, @"http://127\.0\.0\.1:[1-9]\d*");

    /// <summary>Runs one of the operators' commands, and answers what it prints.</summary>
    public string Operate(params string[] command) => Child.Run("dotnet", [program, .. command, "--data", folder]);

    public void Stop()
    {
        running.AskToEnd();
        running.ExpectCleanEnd();
        if (running.Output.Concat(running.Complaints).Any(line => line.Contains("fail:") || line.Contains("crit:")))
            throw new PlayFailure($"The server has logged an error.\n{running.Log}");
    }

    public void Dispose() => running.Dispose();
}
