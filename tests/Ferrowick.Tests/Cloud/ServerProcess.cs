using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Ferrowick.Tests;

/// <summary>
/// A server as a process of its own on loopback, so that it can be killed and its memory measured. It ends when it is disposed.
/// </summary>
public sealed class ServerProcess : IDisposable
{
    /// <summary>
    /// Unless this is "0", each .NET program opens files for debuggers in the temporary folder. A killed program would leave them there.
    /// </summary>
    public const string DebuggersDoor = "DOTNET_EnableDiagnostics";

    const string Server = "Ferrowick.Server.dll";
    const int CtrlBreak = 1;
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(60);

    readonly Process process;

    /// <param name="settings">by their names, with "__" between the parts</param>
    public ServerProcess(string[] arguments, Dictionary<string, string>? settings = null, string program = Server)
    {
        var start = new ProcessStartInfo("dotnet", ["exec", Path.Combine(AppContext.BaseDirectory, program), .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        // A group of its own, so that a Ctrl+Break for the server does not end the tests too.
        if (OperatingSystem.IsWindows())
            start.CreateNewProcessGroup = true;
        start.Environment.Remove("FERROWICK_DATABASE");
        start.Environment[DebuggersDoor] = "0";
        foreach (var (name, value) in settings ?? [])
            start.Environment[$"FERROWICK_{name}"] = value;
        process = Process.Start(start)!;
        process.OutputDataReceived += Note;
        process.ErrorDataReceived += Note;
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();

        void Note(object sender, DataReceivedEventArgs line)
        {
            if (line.Data != null)
                Output.Enqueue(line.Data);
        }
    }

    /// <summary>The lines of its log and of its errors.</summary>
    public ConcurrentQueue<string> Output { get; } = [];

    public long MostMemory
    {
        get
        {
            process.Refresh();
            return process.PeakWorkingSet64;
        }
    }

    public TimeSpan ProcessorTime => process.TotalProcessorTime;

    public static string FreeUrl()
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return $"http://{socket.LocalEndPoint}";
    }

    public ServerProcess WaitUntilListening()
    {
        SpinWait.SpinUntil(() => IsListening() || process.HasExited, LongestWait);
        return IsListening() ? this : throw new InvalidOperationException($"The server did not start: {string.Join('\n', Output)}");

        bool IsListening() => Output.Any(line => line.Contains("Now listening"));
    }

    /// <summary>Sends SIGTERM. Windows has no such signal between programs, so there the server gets a Ctrl+Break.</summary>
    public void AskToEnd()
    {
        if (!OperatingSystem.IsWindows())
            Process.Start("sh", ["-c", $"kill -TERM {process.Id}"]).WaitForExit();
        else if (!GenerateConsoleCtrlEvent(CtrlBreak, process.Id))
            throw new Win32Exception();
    }

    [DllImport("kernel32", SetLastError = true)]
    static extern bool GenerateConsoleCtrlEvent(int signal, int processGroup);

    /// <summary>Sends SIGKILL.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public int WaitForExitCode()
    {
        if (!process.WaitForExit(LongestWait))
            throw new TimeoutException("The server goes on.");

        // Only a wait without a limit also waits for the last line.
        process.WaitForExit();
        return process.ExitCode;
    }

    public void Dispose()
    {
        Kill();
        process.Dispose();
    }
}
